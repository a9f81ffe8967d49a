namespace BotTrees;

/// <summary>Holds when a token is in sight, and chooses the nearest.</summary>
public sealed class ConfirmatorIsVisible : ConditionalTask
{
    public Shared<Node> SourceTransformView = new();
    public Shared<bool> ShareIsVisible = new();
    public Shared<Node> ShareConfirmator = new();
    private BotData _data;

    protected override void OnStart() => _data = Owner.Get<BotController>()!.Data!;

    protected override bool Holds()
    {
        if (BattleController.CurrentMode != BattleModeType.KillConfirm)
            return false;
        Node eye = SourceTransformView.Value!;
        List<Node> tokens = TokensAIManager.GetVisibleTokens(eye, _data.Rule.FovMod, _data.Rule.RangeMod);
        ShareIsVisible.Value = tokens.Count > 0;
        if (tokens.Count == 0)
            return false;
        tokens.Reverse(); // of two that are equally near, the later one
        ShareConfirmator.Value = tokens.MinBy(token => Vector3.DistanceSquared(token.Position, eye.Position));
        return true;
    }
}
