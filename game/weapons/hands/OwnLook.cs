namespace Grimwall;

/// <summary>Switches a weapon's model between its first-person and third-person parts, such as the stock.</summary>
public sealed class OwnLook : Component
{
    [FromTemplate]
    private List<Node> _others = [];

    [FromTemplate]
    private List<Node> _own = [];
    private int _layer = -1;

    protected override void OnEnable() => FollowLayer();

    protected override void OnLateFrame() => FollowLayer();

    private void FollowLayer()
    {
        if (_layer == Node.Layer)
            return;
        _layer = Node.Layer;
        foreach (Node part in _others)
            part.Active = _layer != GameLayers.Arms;
        foreach (Node part in _own)
            part.Active = _layer == GameLayers.Arms;
    }
}
