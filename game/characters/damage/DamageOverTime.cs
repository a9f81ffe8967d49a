namespace DamageSystem;

/// <summary>The running effects of one damage type on one character.</summary>
public sealed class DamageOverTime(DamageOverTimeController controller, DamageType damageType, bool isStackable)
{
    private readonly DamageOverTimeController _controller = controller;
    private readonly bool _isStackable = isStackable;

    public List<Routine> DOTList { get; } = [];
    public DamageType DamageType { get; } = damageType;

    /// <summary>The game time before which no further tick falls.</summary>
    public double NextTick { get; set; }

    public bool HasRoom => _isStackable || DOTList.Count == 0;

    /// <summary>Returns false if an effect runs already and the type doesn't stack.</summary>
    public bool AddDOT(Routine routine)
    {
        if (!HasRoom)
            return false;
        DOTList.Add(routine);
        return true;
    }

    public void RemoveAllDOTs()
    {
        foreach (Routine routine in DOTList)
            routine.Stop();
        DOTList.Clear();
        _controller.SwitchSideEffects(DamageType, false);
    }
}
