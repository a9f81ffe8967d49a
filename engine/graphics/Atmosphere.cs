using System.Numerics;

namespace Engine;

/// A scene's ambient light, sky colours and fog. The one enabled last applies.
public sealed class Atmosphere : Component
{
    private static readonly List<Atmosphere> All = [];
    private static readonly Atmosphere Usual = new();
    public static Atmosphere Current => All.Count > 0 ? All[^1] : Usual;

    /// Ambient light from above and from below.
    public Vector3 SkyLight = new(0.74f, 0.77f, 0.92f);
    public Vector3 GroundLight = new(0.50f, 0.40f, 0.30f);
    /// Light that bounces from the sunlit ground onto walls.
    public Vector3 BounceLight = new(0.46f, 0.26f, 0.07f);
    /// The sky's colour overhead and at the horizon.
    public Vector3 Zenith = new(0.07f, 0.40f, 0.66f);
    public Vector3 Horizon = new(0.86f, 0.80f, 0.66f);
    /// Fog density: the fraction of light absorbed per metre.
    public float Fog = 0.005f;

    protected override void OnEnable() => All.Add(this);
    protected override void OnDisable() => All.Remove(this);
}
