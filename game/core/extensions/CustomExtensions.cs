/*
 * Helpers for weapon damage, clamping, interface elements and particles. The damage lookup and the
 * clamps only compute a result; the others change the object they are given, and the label and
 * image setters write only when the value differs.
 */
namespace Grimwall;

public static class CustomExtensions
{
    /// <summary>The damage of one ray of a shot at this distance, before the shooter's modifiers.</summary>
    public static int GetDamageFromDistance(this WeaponLogic weapon, float distance)
    {
        WeaponLevel level = weapon.LevelData;
        // Past the weapon's own range the bands no longer count: with a Distance of 25, a shot at
        // 27 gives 0 for a shotgun and Damage40 for other types, not Damage20.
        if (distance > level.Distance)
            return weapon.ItemData.Type == WeaponType.Shotgun ? 0 : level.Damage40;
        // Lower bounds are inclusive: 9.9 gives Damage0, 10 gives Damage10.
        return distance switch
        {
            < 10 => level.Damage0,
            < 20 => level.Damage10,
            < 30 => level.Damage20,
            < 40 => level.Damage30,
            _ => level.Damage40,
        };
    }

    /// <summary>
    /// Limits the size and keeps the sign, and the sign of max is ignored: -7 with a max of 5 or -5
    /// gives -5.
    /// </summary>
    public static float ClampAbs(float value, float max) =>
        MathF.CopySign(MathF.Min(MathF.Abs(value), MathF.Abs(max)), value);

    public static int ClampAbs(int value, int max) =>
        System.Math.Clamp(value, -System.Math.Abs(max), System.Math.Abs(max));

    public static void SetLabel(this Label? label, string text)
    {
        if (label.IsAlive() && label.Text != text)
            label.Text = text;
    }

    public static void SetImageSprite(this Image? image, Sprite? sprite)
    {
        if (image.IsAlive() && image.Sprite != sprite)
            image.Sprite = sprite;
    }

    /// <summary>Activates the particle system and restarts it.</summary>
    public static void Show(this Particles particles)
    {
        particles.Node.Active = true;
        particles.Restart();
    }

    public static void Hide(this Particles particles)
    {
        particles.Node.Active = false;
        particles.Stop();
    }
}
