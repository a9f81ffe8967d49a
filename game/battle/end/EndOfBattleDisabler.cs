namespace Grimwall;

/// Not to be seen once the match is over.
public sealed class EndOfBattleDisabler : Component
{
    protected override void OnStart() => Events.OnMatchCompleted += Disable;
    protected override void OnDestroy() => Events.OnMatchCompleted -= Disable;
    private void Disable() => Node.Active = false;
}
