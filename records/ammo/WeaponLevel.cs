/*
 * Holds a weapon's figures at one upgrade level and the price of that level. Two layouts stand
 * side by side: the older block comes first, and the newer one starts at Number. Both describe
 * some of the same things, such as the magazine, and no code here copies between them, so a change
 * in one block must be weighed against the other. A level belongs to the weapon in WeaponId, which
 * upgrade code reaches as ItemId.
 */
namespace Halcyon.Ammo.Weapons;

/// <summary>One upgrade level of a weapon. Distances in metres, times in seconds, spreads in degrees.</summary>
public class WeaponLevel : CatalogModel, IUpgradeForItem, IEntity
{
    // an older layout: magazine, pellets, zoom and head-shot factor are still read from it
    public int ShotBulletsCount { get; set; }
    public float Accuracy { get; set; }
    /// <summary>
    /// Magazine size of the older layout; AmmoMag is stored apart from it.
    /// </summary>
    public int AmmoInClip { get; set; }
    public int AmmoAtStart { get; set; }
    public float DistanceInScope { get; set; }
    public float ReloadAnimationSpeed { get; set; }
    public float RunMaxSpread { get; set; }
    public float ClampSpread { get; set; }
    public float ReductionRunSpread { get; set; }
    public float AccuracyInScope { get; set; }
    public float Magnification { get; set; }
    public float Damage { get; set; }
    public float RunSpread { get; set; }
    public float ClampMaxSpread { get; set; }
    public float ReductionClampSpread { get; set; }
    public float FirstShootSpread { get; set; }
    /// <summary>
    /// The head factor of the older layout; HeadModificator is a separate value.
    /// </summary>
    public float HeadShotModificator { get; set; }
    public float Recoil { get; set; }
    public float SpeedBeforeDamage { get; set; }
    public float SpeedAfterDamage { get; set; }
    public float Handling { get; set; }
    public float HitReticleDelay { get; set; }

    /// <summary>
    /// The level's place in the upgrade order. Lookups go by this and not by Id; WarItemExt takes
    /// Number 1 as the first level.
    /// </summary>
    public byte Number { get; set; }
    public byte UnlockLevel { get; set; }
    public int Power { get; set; }
    /// <summary>
    /// These five are whole numbers, while the older Damage is a float, so copying from that one
    /// would drop the fraction.
    /// </summary>
    public int Damage0 { get; set; }
    public int Damage10 { get; set; }
    public int Damage20 { get; set; }
    public int Damage30 { get; set; }
    public int Damage40 { get; set; }
    public float Sprint { get; set; }
    public float Run { get; set; }
    public float SideRun { get; set; }
    public float BackRun { get; set; }
    public float AdsRun { get; set; }
    public int AmmoMax { get; set; }
    /// <summary>
    /// Counterpart of the older AmmoAtStart, and independent of it.
    /// </summary>
    public int AmmoStart { get; set; }
    public int AmmoMag { get; set; }
    public int BulletsPerShot { get; set; }
    public int ShotsPerBurst { get; set; }
    public float Distance { get; set; }
    public float AdsDistance { get; set; }
    public float HeadModificator { get; set; }
    public float ChestModificator { get; set; }
    public float AbdomenModificator { get; set; }
    public float HandsModificator { get; set; }
    public float ArmsModificator { get; set; }
    public float LegsModificator { get; set; }
    public float FireRate { get; set; }
    public float AimingDownSight { get; set; }
    public float Burst { get; set; }
    public float ReloadEmpty { get; set; }
    public float ReloadStartAd { get; set; }
    public float ReloadAdd { get; set; }
    public float ReloadEndAdd { get; set; }
    public float FirstRise { get; set; }
    public float Rise { get; set; }
    public float Drop { get; set; }
    public float SprintOut { get; set; }
    /// <summary>
    /// From here to SpreadPerShot, Device has a factor of the same name for each value. A
    /// StandSpreadMin of 3 degrees with a factor of 0.5 comes to 1.5.
    /// </summary>
    public float StandSpreadMin { get; set; }
    public float StandSpreadMax { get; set; }
    public float RunSpreadMin { get; set; }
    public float RunSpreadMax { get; set; }
    public float JumpSpreadMin { get; set; }
    public float JumpSpreadMax { get; set; }
    public float RunJumpMin { get; set; }
    public float RunJumpMax { get; set; }
    public float SpreadPerShot { get; set; }
    /// <summary>
    /// Device calls its similar property SpreadShotCenterSpeed, so code that pairs the two classes
    /// by name will not match these.
    /// </summary>
    public float SpreadPerShotCenterSpeed { get; set; }
    public float SpreadOutSpeed { get; set; }
    public float SpreadCenterSpeed { get; set; }
    public float AdsSpread { get; set; }
    public float AdsViewKick { get; set; }
    public float AdsTime { get; set; }
    public float AdsOutTime { get; set; }
    public int AdsFov { get; set; }
    public float ViewKickTime { get; set; }
    /// <summary>
    /// Weapon names the similar limits ViewKickPitchMin to ViewKickYawMax, so they do not pair up
    /// by name either.
    /// </summary>
    public int PitchMin { get; set; }
    public int PitchMax { get; set; }
    public int YawMin { get; set; }
    public int YawMax { get; set; }
    /// <summary>
    /// An int here but a float in Weapon; moving a value over from there needs a cast that cuts the
    /// fraction.
    /// </summary>
    public int ViewKickMax { get; set; }
    public int CenterSpeedViewKick { get; set; }
    public int CenterSpeed { get; set; }
    /// <summary>
    /// Written with a Latin C and held as an int, whereas Weapon has a Cyrillic letter and a byte.
    /// The two are different names to the compiler and to a serializer.
    /// </summary>
    public int CameraShakeCurve { get; set; }
    public float CameraShakeAmplitude { get; set; }
    public float CameraShakeSpeed { get; set; }
    public short WeaponId { get; set; }
    public ItemType Price { get; set; }
    /// <summary>
    /// Nullable, as is PriceValue, so a level can be without a price; check for null before
    /// charging.
    /// </summary>
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public ItemType? ItemTypeForShards { get; set; }

    /// <summary>
    /// Upgrade code sees the owning weapon's id here; setting it changes WeaponId.
    /// </summary>
    short IUpgradeForItem.ItemId
    {
        get => WeaponId;
        set => WeaponId = value;
    }
}
