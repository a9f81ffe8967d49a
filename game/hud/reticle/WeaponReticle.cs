/*
 * Groups the six parts of one crosshair and passes each request to the part concerned. Init
 * gathers the parts into one array and gives them their host, and the disable and destroy calls
 * then go through that array. Hits and kills each have a normal and a critical marker, chosen by
 * whether the head was struck.
 */
namespace Grimwall;

/// <summary>The crosshair of one family of weapons, with its hit, kill and armour-break markers.</summary>
public class WeaponReticle
{
    public ReticleMainGUI main;
    public ReticleHitGUI hit;
    public ReticleHitGUI hitCritical;
    public ReticleArmorGUI armorDestruction;
    public ReticleKillGUI kill;
    public ReticleKillGUI killCritical;
    /// <summary>
    /// Empty until Init, so OnDisable and OnDestroy reach no part before then.
    /// </summary>
    public ReticleGUI[] all = [];

    public ReticleHitGUI Hit => hit;
    public ReticleHitGUI HitCritical => hitCritical;
    public ReticleKillGUI Kill => kill;
    public ReticleKillGUI KillCritical => killCritical;

    public virtual void SetPosition(float value) => main.SetPosition(value);

    public virtual void Init(Component host)
    {
        all = [main, hit, hitCritical, armorDestruction, kill, killCritical];
        foreach (ReticleGUI part in all)
            part.Init(host);
    }

    public virtual void OnDisable()
    {
        foreach (ReticleGUI part in all)
            part.OnDisable();
    }

    public virtual void OnDestroy()
    {
        foreach (ReticleGUI part in all)
            part.OnDestroy();
    }

    /// <summary>
    /// Affects the main part alone; the markers appear through their own Enable and hide themselves
    /// when their fade ends.
    /// </summary>
    public virtual void SetActive(bool active) => main.SetActive(active);

    /// <summary>
    /// True shows the crosshair and false hides it.
    /// </summary>
    public virtual void SetScopeMode(bool shown) => main.SetActive(shown);

    public virtual void PaintOnAiming(bool state) => main.PaintOnAiming(state);

    public virtual void OnArmorDestruction() => armorDestruction.Enable();

    public virtual void OnHit(GetterType type)
    {
        (ReticleHitGUI shown, ReticleHitGUI other) = type == GetterType.Head ? (hitCritical, hit) : (hit, hitCritical);
        // Hides the other variant, so a body hit soon after a headshot does not leave both markers
        // on screen.
        other.SetActive(false);
        shown.Enable();
    }

    public virtual void OnKill(DamageInfo info)
    {
        (ReticleKillGUI shown, ReticleKillGUI other) =
            info.GetterType == GetterType.Head ? (killCritical, kill) : (kill, killCritical);
        other.SetActive(false);
        shown.Enable();
    }
}

public sealed class AutomaticReticle : WeaponReticle;

public sealed class ShotgunReticle : WeaponReticle;

public sealed class PistolReticle : WeaponReticle
{
    public override void Init(Component host)
    {
        // Must come before base.Init, which puts main into the array and initialises it. The
        // replaced object is never initialised, so it holds no event subscription that would need
        // releasing.
        main = new ReticleMainPistolGUI(main);
        base.Init(host);
    }
}
