using System.Numerics;

namespace Engine;

public enum LightKind { Sun, Point }

/// The sun shines along its node's forward; a point light shines around it. The brightest two point lights near a camera count.
public sealed class Light : Component
{
    internal static readonly List<Light> All = [];

    public LightKind Kind = LightKind.Point;
    /// Parts may exceed 1: light adds up and is then fitted to the screen.
    public Vector3 Color = new(5, 3, 1.1f);
    /// Metres at which a point light has fallen to a third.
    public float Range = 1.2f;
    public bool CastsShadow = true;
    /// Metres round the camera in which what moves casts its shadow.
    public float ShadowReach = 24;

    protected override void OnEnable() => All.Add(this);
    protected override void OnDisable() => All.Remove(this);

    public static Light? Sun { get { foreach (Light light in All) if (light.Kind == LightKind.Sun) return light; return null; } }
}

/// Air and sky of a scene: what lies in the shade, how far one sees. The last one switched on counts.
public sealed class Atmosphere : Component
{
    private static readonly List<Atmosphere> All = [];
    private static readonly Atmosphere Usual = new();
    public static Atmosphere Current => All.Count > 0 ? All[^1] : Usual;

    /// Ambient light from above and from below.
    public Vector3 SkyLight = new(0.74f, 0.77f, 0.92f), GroundLight = new(0.50f, 0.40f, 0.30f);
    /// What the sunlit ground throws on upright walls.
    public Vector3 BounceLight = new(0.46f, 0.26f, 0.07f);
    /// The sky overhead, and the air at the horizon.
    public Vector3 Zenith = new(0.07f, 0.40f, 0.66f), Horizon = new(0.86f, 0.80f, 0.66f);
    /// Part of the light that the air takes in a metre.
    public float Fog = 0.005f;

    protected override void OnEnable() => All.Add(this);
    protected override void OnDisable() => All.Remove(this);
}
