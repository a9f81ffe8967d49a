namespace Parameters.Core;

/// <summary>A character's health. Overhealing lifts it above the maximum, from where it decays.</summary>
public sealed class HealthPoint : BoundedParameter
{
    private const float OVERHEAL = 1.4f;
    private const int REDUCING_STEPS = 20;

    private readonly float _thresholdLowHp = DB.Config.GetValue("ThresholdLowHP", 0f);
    private Routine? _reducingRoutine;
    private Routine? _healOverTimeRoutine;

    public Parameter MaximumHP { get; }

    public HealthPoint(float current, float maximum, float overhealCap)
        : base(current, 0, overhealCap) => MaximumHP = new(maximum);

    public HealthPoint(float maximum)
        : this(maximum, maximum, maximum * OVERHEAL) { }

    public bool IsLow => Value < MaximumHP.Value * _thresholdLowHp;

    /// <summary>Above 100 while overhealed.</summary>
    public float HealthPointPercent => Value / MaximumHP.Value * 100;
    public bool Ended => IsMin;
    public bool IsFull => Space.Near(Value, MaximumHP.Value);
    public bool IsOverhealed => Value > MaximumHP.Value;
    public bool CanHeal => !IsFull && !IsOverhealed;

    public void RestoreToFull() => Value = MaximumHP.Value;

    /// <summary>Sets health to zero and stops running heals, which would otherwise revive the character.</summary>
    public void ResetToZero()
    {
        CoroutineContainer.Stop(_healOverTimeRoutine);
        _healOverTimeRoutine = null;
        ToMin();
    }

    /// <summary>Stops all running heals when the character is destroyed.</summary>
    public void OnDestroy()
    {
        ResetToZero(); // an earlier heal would go on, and show in the next battle
        CoroutineContainer.Stop(_reducingRoutine);
    }

    public void Heal(HealInfo info, Action? onOverheal, bool raiseEvent)
    {
        float healed = Value + info.InstantAmount;
        // healing never lowers health that is already above the maximum
        Value = info.Overheal ? healed : Math.Max(Value, Math.Min(healed, MaximumHP.Value));
        if (info.TicksCount > 0)
        {
            Routine routine = CoroutineContainer.Start(HealOverTime(info, raiseEvent));
            if (!routine.IsDone)
                _healOverTimeRoutine = routine;
        }
        if (raiseEvent)
            Events.HealthChanged(Value);
        if (IsOverhealed)
            onOverheal?.Invoke();
    }

    private IEnumerator HealOverTime(HealInfo info, bool raiseEvent)
    {
        for (int i = 0; i < info.TicksCount; i++)
        {
            yield return Yielders.WaitForSeconds(info.TickDuration);
            if (Ended) // death stops only the latest heal
                break;
            if (Value >= MaximumHP.Value)
                continue;
            Value = Math.Min(Value + info.TickAmount, MaximumHP.Value);
            if (raiseEvent)
                Events.HealthChanged(Value);
        }
        _healOverTimeRoutine = null;
    }

    /// <summary>Lets what is above the maximum go in even steps, once no heal is under way.</summary>
    public void ReduceToNormal(Action? onDone, bool raiseEvent)
    {
        CoroutineContainer.Stop(_reducingRoutine);
        _reducingRoutine = CoroutineContainer.Start(Reduce(onDone, raiseEvent));
    }

    private IEnumerator Reduce(Action? onDone, bool raiseEvent)
    {
        while (_healOverTimeRoutine is { IsDone: false })
            yield return null;
        float step = (Value - MaximumHP.Value) / REDUCING_STEPS;
        for (int i = 0; i <= REDUCING_STEPS; i++)
        {
            yield return Yielders.WaitForSeconds(0.5f);
            if (Value < MaximumHP.Value)
                break;
            bool last = Value - step < MaximumHP.Value;
            Value = last ? MaximumHP.Value : Value - step;
            if (raiseEvent)
                Events.HealthChanged(Value);
            if (last)
                break;
        }
        onDone?.Invoke();
        _reducingRoutine = null;
    }
}
