/*
 * Looks for a token and remembers it between calls. GetProbability first drops a remembered token
 * that is gone or out of range, searches only if none is left, and then hands the result to the
 * GoToToken action as its target. The score and that target thus come from the same call.
 */
namespace BotLogic;

/// <summary>True when the bot has seen a token, which it remembers until it is gone or too far away.</summary>
public sealed class IsTokenNear : Condition
{
    private const string MAX_DISTANCE = "_maxDistance";

    /// <summary>A token that lies farther from the bots' ways, on a crate say, is left alone.</summary>
    private const float REACH = 0.9f;
    private static readonly string[] Strings = ["_bonusIds"];
    private static readonly string[] Floats = [MAX_DISTANCE];
    private float _maxDistance = 10;
    private Token? _nearBonus;

    public override string[] StringVariableNames => Strings;
    public override string[] FloatVariableNames => Floats;

    public override void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        base.Init(controller, logicController, action, container);
        _maxDistance = container.GetFloatVariable(MAX_DISTANCE);
    }

    public override float GetProbability()
    {
        // The target can only be handed to a GoToToken, so under any other action the answer is
        // false.
        if (action is not GoToToken go)
            return Record(false);
        if (!_nearBonus.IsAlive() || !IsNear(_nearBonus.Node))
            _nearBonus = null;
        // A remembered token is kept even if a nearer one appears: with one at 8 metres, another
        // at 3 is not looked for.
        if (_nearBonus is null)
            FindToken();
        // Also clears the action's target when no token was found.
        go.target = _nearBonus?.Node;
        return Record(_nearBonus is not null);
    }

    private float DistanceTo(Node token) => Vector3.Distance(token.Position, controller.Node.Position);

    private bool IsNear(Node token) => DistanceTo(token) < _maxDistance;

    private void FindToken()
    {
        if (!TokensAIManager.Exist)
            return;
        foreach (Node token in TokensAIManager.GetVisibleTokens(controller.PlayerCamera.Node, 360, _maxDistance))
            if (token.Get<Collider>() is { } collider)
                OnEnterTrigger(collider);
    }

    public void OnEnterTrigger(Collider collider)
    {
        // The range is checked again here, because this method is public and can be given any
        // collider.
        if (!IsNear(collider.Node) || collider.Get<Token>() is not { } token)
            return;
        bool isNearer = _nearBonus is null || DistanceTo(token.Node) < DistanceTo(_nearBonus.Node);
        // The navigation mesh is queried only for a token that would win by distance.
        if (isNearer && Navigation.NearestPoint(token.Node.Position, REACH, out _))
            _nearBonus = token;
    }
}
