/*
 * ApplyModification swaps in the parts this attachment has and keeps the weapon's previous ones,
 * which CancelModification puts back. The two must alternate: a second apply in a row would store
 * the silencer's own parts as the defaults.
 */
namespace Firearm.Devices;

/// <summary>A muzzle attachment that replaces the weapon's fire point, sound and flash, where it has its own.</summary>
public sealed class Silencer : Device
{
    [FromTemplate]
    private Node? _firePoint;

    [FromTemplate]
    private Node? _shootFlare;

    [FromTemplate]
    private AudioClip? _shootSound;
    private Node? _defaultFirePoint;
    private Node? _defaultFlare;
    private AudioClip? _defaultShootSound;

    public override void ApplyModification(WeaponLogic weapon)
    {
        base.ApplyModification(weapon);
        VisualData visual = weapon.VisualData;
        // A null part leaves the weapon's own in use, and the same test in CancelModification
        // keeps a default that was not saved from overwriting it.
        if (_firePoint is not null)
        {
            _defaultFirePoint = visual.FirePoint;
            visual.FirePoint = _firePoint;
        }
        if (_shootSound is not null)
        {
            _defaultShootSound = visual.SoundShoot;
            visual.SoundShoot = _shootSound;
        }
        if (_shootFlare is not null)
        {
            _defaultFlare = visual.Flare;
            visual.Flare = _shootFlare;
        }
    }

    public override void CancelModification(WeaponLogic weapon)
    {
        VisualData visual = weapon.VisualData;
        if (_firePoint is not null)
            visual.FirePoint = _defaultFirePoint!;
        if (_shootSound is not null)
            visual.SoundShoot = _defaultShootSound;
        if (_shootFlare is not null)
            visual.Flare = _defaultFlare!;
    }
}
