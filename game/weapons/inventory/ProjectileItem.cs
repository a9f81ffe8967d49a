namespace Equipment.Items;

/// <summary>Base of the throwable items, which are equipped and thrown in one go.</summary>
public abstract class ProjectileItem : HandsItem
{
    protected const float HIDE_HANDS_TIME = 0.1f;
    protected const float HIDE_CLONE = 1.5f;
    protected const string THROW_CLIP = "Throw";

    protected BaseProjectileWeaponLogic? logic;
    protected Routine? throwRoutine;
    protected bool projectileThrowDone;

    protected ProjectileItem(short? id, Slot slot, PlayerController player)
        : base(player, slot)
    {
        if (!DB.Grenades.TryGetItem(id, out Grenade? grenade))
            return;
        logic = WeaponFactory.SpawnExplosive(player, grenade);
        myGameObject = logic?.Node;
        if (!player.VirtualPlayer.IsMyPlayer)
            return; // the stock and its display are the local player's
        consumption = BattleController.IsInsanity
            ? new InsanityGrenadeConsumptionManager(player)
            : new GrenadeConsumptionManager(player);
    }

    protected ProjectileItem(PlayerController player, Slot slot)
        : base(player, slot) { }

    public override bool InstantUse => true;

    public override bool CanEquip() => logic is not null && consumption is { CanUse: true };

    public override float ShowTimeFirstly => HIDE_HANDS_TIME;
    public override float ShowTime => HIDE_HANDS_TIME;
    public override float HideTime => HIDE_HANDS_TIME;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        await base.Equip(end, pickedUp);
        logic!.PlayActionSound();
    }

    public override async Task Unequip(CancellationToken end, float forceDuration)
    {
        await base.Unequip(end, forceDuration);
        WeaponController.ExplosiveInAction = false;
    }

    /// <summary>
    /// Seconds until a throw leaves the hand, the first mark of its clip; null if the character has no such clip.
    /// </summary>
    protected float? ThrowTime => Player.animator.GetAnimationEvents(THROW_CLIP) is [var first, ..] ? first.Time : null;

    protected Task UntilThrown(CancellationToken end) => Tasks.Until(() => projectileThrowDone || Player.IsDead, end);
}

/// <summary>The grenade of a remote copy: only plays the throw, because the projectile is a networked object.</summary>
public sealed class CloneProjectile(short? id, Slot slot, PlayerController player) : ProjectileItem(id, slot, player)
{
    public override bool CanEquip() => logic is not null;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        logic!.SetActive(true);
        TakeInHand(WeaponController.WeaponPointRight);
        await Show(end, pickedUp);
        WeaponController.ThrowAnimationClone();
        CoroutineContainer.DelayAction(ThrowTime ?? 0, () => myGameObject!.Active = false, Player);
        await UntilNextShot(1.2f, end);
    }
}
