using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Ultimate.Cooldowners;

/// <summary>
/// Base of an ultimate's timers. Each counts its seconds down to zero and then jumps back to its maximum.
/// </summary>
public abstract class CooldownerBase(string characterName)
{
    public const float ONE_HUNDRED_PERCENT = 100;
    private const float ON_KILL_REDUCTION = 0.1f;

    private bool _cooldownNow;

    public BoundedParameter Cooldown { get; } = CreateTimer(characterName, ParameterNames.COMMON_ULTA_COOLDOWN);
    public BoundedParameter Duration { get; } = CreateTimer(characterName, ParameterNames.COMMON_ULTA_DURATION);

    private static BoundedParameter CreateTimer(string characterName, string key)
    {
        float seconds = DB.Characters.GetParameter(characterName, key);
        return new(seconds, 0, seconds);
    }

    public abstract void StartCooldown();

    public virtual void StartDuration() { }

    /// <summary>A kill shortens the cooldown, but only while the ultimate recharges.</summary>
    public void OnMyKill()
    {
        if (_cooldownNow && !Cooldown.IsMin)
            Cooldown.Minus(ON_KILL_REDUCTION * Cooldown.Max);
    }

    protected IEnumerator CountCooldown()
    {
        if (_cooldownNow)
            yield break;
        _cooldownNow = true;
        while (!Cooldown.IsMin)
        {
            Cooldown.Minus(Clock.Delta);
            yield return null;
        }
        _cooldownNow = false;
        Cooldown.ToMax();
    }
}

/// <summary>The timer of an ultimate that is over as soon as it is used.</summary>
public sealed class SimpleCooldowner(string characterName) : CooldownerBase(characterName)
{
    public override void StartCooldown() => CoroutineContainer.Start(CountCooldown());
}
