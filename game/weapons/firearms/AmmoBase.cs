namespace Grimwall;

/// <summary>The rounds of one firearm: those in its clip and those in reserve.</summary>
public class AmmoBase
{
    public ObscuredInt Total;
    public ObscuredInt InClip;
    public WeaponLogic WeaponLogic { get; }

    public AmmoBase(WeaponLogic weapon)
    {
        WeaponLogic = weapon;
        weapon.Player.CharacterEvents.onRespawn += OnRespawn;
    }

    public void Destroy() => WeaponLogic.Player.CharacterEvents.onRespawn -= OnRespawn;

    public bool Empty => Total <= 0 && InClip <= 0;
    public bool IsMyPlayer => WeaponLogic.Player.VirtualPlayer is { IsMyPlayer: true };
    private int ClipSize => WeaponLogic.LevelData.AmmoInClip;

    public virtual void Reset()
    {
        InClip = ClipSize;
        Total = WeaponLogic.LevelData.AmmoMax - InClip; // AmmoMax counts the loaded clip too
        Show();
    }

    private void OnRespawn()
    {
        if (!BattleController.IsInsanity || WeaponLogic.ItemData.Slot != SlotType.WeaponPrimary)
            Reset();
    }

    /// <summary>From the reserve into the clip.</summary>
    public void InstantReload()
    {
        int taken = Math.Min(ClipSize - InClip, Total);
        InClip += taken;
        Total -= taken;
        Show();
    }

    private void Show()
    {
        if (!IsMyPlayer || !WeaponLogic.Node.ActiveInScene)
            return;
        Events.CurrentAmmoChanged(InClip);
        Events.TotalAmmoChanged(Total);
    }

    public void SetTotal(int total)
    {
        Total = total;
        InClip = CustomExtensions.ClampAbs(total, ClipSize);
        Show();
    }

    public void AddAmmoInPocketToOneClip()
    {
        Total += ClipSize;
        Show();
    }

    public void SetAmmoInPocketToOneClip()
    {
        InClip = Total = ClipSize;
        Events.TotalAmmoChanged(Total);
    }
}

/// <summary>
/// Ammunition in the survival mode: only pistols are refilled; other weapons keep the rounds they have.
/// </summary>
public sealed class AmmoInsanity(WeaponLogic weapon) : AmmoBase(weapon)
{
    public override void Reset()
    {
        if (WeaponLogic.ItemData.Type == WeaponType.Pistol)
            base.Reset();
    }
}
