using System.Numerics;

namespace Engine;

/// <summary>A scene's ambient light, sky colours and fog. The one enabled last applies.</summary>
public sealed class Atmosphere : Component
{
    private static readonly List<Atmosphere> All = [];
    private static readonly Atmosphere Usual = new();
    public static Atmosphere Current => All.Count > 0 ? All[^1] : Usual;

    /// <summary>Ambient light from above and from below.</summary>
    public Vector3 SkyLight = new(0.74f, 0.77f, 0.92f);
    public Vector3 GroundLight = new(0.50f, 0.40f, 0.30f);

    /// <summary>Light that bounces from the sunlit ground onto walls.</summary>
    public Vector3 BounceLight = new(0.46f, 0.26f, 0.07f);

    /// <summary>The sky's colour overhead and at the horizon.</summary>
    public Vector3 Zenith = new(0.07f, 0.40f, 0.66f);
    public Vector3 Horizon = new(0.86f, 0.80f, 0.66f);

    /// <summary>The light that the sky gains round the sun.</summary>
    public Vector3 Halo = new(0.22f, 0.16f, 0.08f);

    /// <summary>Fog density: the fraction of light absorbed per metre.</summary>
    public float Fog = 0.005f;

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}
