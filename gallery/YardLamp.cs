namespace Grimwall;

/// <summary>Glows while somebody is in its volume.</summary>
public sealed class YardLamp : Component
{
    private int _inside;

    public int Visits { get; private set; }

    protected internal override void OnTriggerEnter(Collider other) => Count(other, 1);

    protected internal override void OnTriggerExit(Collider other) => Count(other, -1);

    private void Count(Collider other, int more)
    {
        if (other.Node.Layer is not (GameLayers.Player or GameLayers.Bot))
            return;
        _inside += more;
        Visits += Math.Max(0, more);
        if (Get<MeshRenderer>() is { } look)
            look.Tint = _inside > 0 ? "#FFFFFF" : "#56646B";
    }
}
