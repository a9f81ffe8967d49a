namespace Grimwall;

/// <summary>Hides its node when the match ends.</summary>
[Dormant("Not built yet: hiding the kill feed when the match ends.")]
public sealed class EndOfBattleDisabler : Component
{
    protected override void OnStart() => Events.OnMatchCompleted += Disable;

    protected override void OnDestroy() => Events.OnMatchCompleted -= Disable;

    private void Disable() => Node.Active = false;
}
