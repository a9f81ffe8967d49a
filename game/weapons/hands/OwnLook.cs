namespace Grimwall;

/// A rifle ends before the eye of the one who holds it: others see parts of it that he doesn't, and the other way round.
public sealed class OwnLook : Component
{
    private List<Node> _others = [], _own = [];
    private int _layer = -1;

    protected override void OnEnable() => Look();
    protected override void OnLateFrame() => Look();
    private void Look()
    {
        if (_layer == Node.Layer) return;
        _layer = Node.Layer;
        foreach (Node part in _others) part.Active = _layer != GameLayers.Arms;
        foreach (Node part in _own) part.Active = _layer == GameLayers.Arms;
    }
}
