/*
 * Compares the current quality level with workQuality on every enable and, when the level is too
 * low, turns off whichever feature the component's type selects. The LightShadows type also acts
 * when the level suffices: it halves the shared sky light, and remembers the earlier value so that
 * a later enable at a lower level can put it back.
 */
using Level = Grimwall.QualityEffectsController.QualityLevel;

namespace Grimwall;

/// <summary>Switches decoration, a light or an animation off below a quality level.</summary>
public sealed class SetupGameObjectQualityEffects : SetupGameObjectQualityBase
{
    public enum Type
    {
        ActivateGameObject = 0,
        LightShadows = 1,
        DoF = 2,
        Bloom = 3,
        OnlyShadows = 4,
        Material = 5,
        Animation = 6,
    }

    /// <summary>
    /// Squared length below which startSkyColor counts as not recorded yet; an unset vector has 0.
    /// </summary>
    private const float NO_COLOR = 1e-10f;

    public Type type;

    /// <summary>The lowest and the highest level at which the object works.</summary>
    public Level workQuality;
    /// <summary>
    /// Read for ActivateGameObject alone: with a range of Medium to High, that type also switches
    /// its node off at VeryHigh.
    /// </summary>
    public Level workQualityTo = Level.VeryHigh;

    /// <summary>The sky's light before this lamp darkened it.</summary>
    public Vector3 startSkyColor;

    protected override void OnEnable()
    {
        bool works = Current >= workQuality;
        if (type == Type.ActivateGameObject && !(works && Current <= workQualityTo))
            Node.Active = false;
        else if (type == Type.LightShadows)
            LightShadows(works);
        else if (type == Type.OnlyShadows && !works && Get<Light>() is { } light)
            light.CastsShadow = false;
        else if (type == Type.Animation && !works && Get<ClipPlayer>() is { } clips)
            clips.Enabled = false;
    }

    private void LightShadows(bool works)
    {
        Atmosphere sky = Atmosphere.Current;
        if (!works)
        {
            if (startSkyColor.LengthSquared() >= NO_COLOR)
                sky.SkyLight = startSkyColor;
            Node.Active = false;
            return;
        }
        Vector3 now = sky.SkyLight;
        // Records the sky before the first halving: a light of 0.8 per channel is kept here while
        // the sky drops to 0.4.
        if (startSkyColor.LengthSquared() < NO_COLOR)
            startSkyColor = now;
        sky.SkyLight = now / 2;
    }
}
