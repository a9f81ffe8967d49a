namespace Grimwall;

/// <summary>The HUD button that picks up the dropped weapon in front of the player.</summary>
public sealed class SceneBonusUI : Component
{
    private const int DEFAULT_ID = -1;

    private static SceneBonusUI? _instance;

    [FromTemplate]
    private Node _slotTemplate;

    [FromTemplate]
    private SlotBonus _slotBonus;

    protected override void OnWake() => _instance = _instance.Alive() ?? this;

    public static void ShowPanel(SceneBonus bonus)
    {
        if (_instance.Alive() is not { } panel)
            return;
        panel._slotBonus.Init(bonus);
        panel._slotTemplate.Active = true;
    }

    /// <summary>Hides the button if it shows that pickup; without an id, hides it in any case.</summary>
    public static void DestroySlot(int id = DEFAULT_ID)
    {
        if (_instance.Alive() is not { } panel || id != DEFAULT_ID && !panel._slotBonus.Equals(id))
            return;
        panel._slotBonus.Reset();
        panel._slotTemplate.Active = false;
    }
}
