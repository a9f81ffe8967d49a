using System.Numerics;

namespace Engine;

/// <summary>
/// A sun that shines along its node's forward axis, or a point light. Only the two brightest point lights near a camera
/// are rendered.
/// </summary>
public sealed class Light : Component
{
    internal static readonly List<Light> All = [];

    public LightKind Kind = LightKind.Point;

    /// <summary>The light's RGB intensity. Components may exceed 1: light adds up and is then tone mapped.</summary>
    public Vector3 Color = new(5, 3, 1.1f);

    /// <summary>Metres at which a point light has fallen to a third.</summary>
    public float Range = 1.2f;
    public bool CastsShadow = true;

    /// <summary>Off for a point light that is meant for a figure: lighting the scenery costs time for each pixel.</summary>
    public bool LightsScenery = true;

    /// <summary>Radius in metres around the camera within which moving objects cast shadows.</summary>
    public float ShadowReach = 24;

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);

    public static Light? Sun
    {
        get
        {
            foreach (Light light in All)
                if (light.Kind == LightKind.Sun)
                    return light;
            return null;
        }
    }
}
