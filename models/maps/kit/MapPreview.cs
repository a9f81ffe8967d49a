using System.Numerics;

namespace Grimwall;

/// <summary>A map's picture for the loading screen, painted from the map itself.</summary>
public sealed class MapPreview : Drawing
{
    /// <summary>The template that holds the map's solids, its sun and its air.</summary>
    public Template Map = null!;
    public Vector3 Eye;
    public Vector3 Target;

    protected override Sprite Draw(string name)
    {
        if (App.IsHeadless) return new(new SkiaSharp.SKBitmap(1, 1)) { Name = name };
        // below an inactive node nothing of the map wakes
        var shelf = new Node(nameof(MapPreview)) { Active = false };
        Node map = Map.Instantiate(shelf);
        var painter = new SceneryPainter(map.Get<MapSolids>()!.Solids, map.GetBelow<Light>(inactive: true)!, map.GetBelow<Atmosphere>(inactive: true)!, Eye, Target);
        using SkiaSharp.SKBitmap picture = painter.Paint(Map.Name);
        shelf.Destroy();
        return new(picture, 1 / 3f) { Name = name };
    }
}
