namespace Grimwall;

/// <summary>A token's entry in the bots' registry.</summary>
public readonly record struct TokenObject(Node Transform, int Id);

/// <summary>The registry of dropped tokens, in which bots look for one to collect.</summary>
public static class TokensAIManager
{
    private static readonly List<TokenObject> _tokens = [];

    public static bool Exist => _tokens.Count > 0;

    public static int AddToken(Token token)
    {
        int id = _tokens.Count > 0 ? _tokens[^1].Id + 1 : 1;
        _tokens.Add(new(token.Node, id));
        return id;
    }

    public static void RemoveToken(int id)
    {
        int index = _tokens.FindIndex(token => token.Id == id);
        if (index >= 0)
            _tokens.RemoveAt(index);
    }

    public static List<Node> GetVisibleTokens(Node sourceTransformView, float fov, float distance)
    {
        Vector3 eye = sourceTransformView.Position,
            ahead = sourceTransformView.Forward;
        var visible = new List<Node>();
        foreach (TokenObject token in _tokens)
            if (token.Transform.IsAlive() && IsInSight(token.Transform))
                visible.Add(token.Transform);
        return visible;

        bool IsInRange(Node token) => Vector3.DistanceSquared(eye, token.Position) <= distance * distance;
        bool IsInSight(Node token) => InAngle(token, eye, ahead, fov) && IsInRange(token) && IsTokenVisible(token, eye);
    }

    public static bool InAngle(Node target, Vector3 sourcePos, Vector3 sourceForward, float mainCameraFOV) =>
        (Space.Same(target.Position, sourcePos) ? 0 : Space.Angle(sourceForward, target.Position - sourcePos))
        < mainCameraFOV / 2;

    public static bool IsTokenVisible(Node target, Vector3 sourcePos) =>
        IsInPlainView(target.Position + Vector3.UnitY, sourcePos, Layers.Map);

    /// <summary>Asks what lies on the way rather than for the token, which the viewer's own aim zones would hide.</summary>
    public static bool IsInPlainView(Vector3 token, Vector3 eye, int obstacles) =>
        !Physics.Ray(eye, token - eye, Vector3.Distance(eye, token), obstacles);
}
