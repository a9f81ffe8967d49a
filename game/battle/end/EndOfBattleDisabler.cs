namespace Grimwall;

/// <summary>Hides its node when the match ends.</summary>
public sealed class EndOfBattleDisabler : Component
{
    protected override void OnStart() => Events.OnMatchCompleted += Disable;

    protected override void OnDestroy() => Events.OnMatchCompleted -= Disable;

    private void Disable() => Node.Active = false;
}
