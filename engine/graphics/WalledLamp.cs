using System.Numerics;

namespace Engine;

/// <summary>A lamp with the walls and floors in its reach, which keep its light from the moving things behind them.</summary>
internal sealed class WalledLamp(Lamp lamp, Occluder[] occluders)
{
    private readonly Occluder[] _walls = Array.FindAll(
        occluders,
        wall => Vector3.Distance(lamp.Position, Vector3.Clamp(lamp.Position, wall.Min, wall.Max)) < lamp.Reach
    );

    /// <summary>The light that arrives at a point.</summary>
    public Vector3 At(Vector3 point)
    {
        Vector3 light = lamp.At(point);
        if (light == default)
            return light;
        Vector3 bulb = lamp.Position + Space.Normal(point - lamp.Position) * Lamplight.Bulb;
        foreach (ref readonly Occluder wall in _walls.AsSpan())
            if (wall.IsBetween(bulb, point))
                return light * Lamplight.InShadow;
        return light;
    }
}
