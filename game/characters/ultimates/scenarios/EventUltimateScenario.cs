namespace Ultimate.Scenaries;

/// <summary>The scenario of an ultimate that starts at the release and ends at a mark of the hands' clip.</summary>
public class EventUltimateScenario(string characterName, UltimateComponent ultimateComponent)
    : UltimateScenario(new SimpleCooldowner(characterName), ultimateComponent)
{
    public override void UnBind()
    {
        base.UnBind();
        Events.onUltimateAnimationEvent -= OnEvent;
    }

    public override void OnStartUltimate() =>
        ultimateComponent.Activate(() => Events.onUltimateAnimationEvent += OnEvent);

    /// <summary>Spends the charge.</summary>
    public void OnEvent()
    {
        Recharge();
        Events.onUltimateAnimationEvent -= OnEvent;
        ultimateComponent.Deactivate(null);
    }

    public override void OnDurationStart() { }

    public override void OnDurationEnd() => ultimateComponent.Deactivate(null);
}
