/*
 * Performs one knife strike per Equip. Each subclass picks the hit method and the duration, and
 * Strike runs them together with the raising of the hands. The player's and the bot's items first
 * tell the remote copies, whose own item repeats the strike without sending anything on.
 */
namespace Equipment.Items;

/// <summary>Base of the knife items; equipping one performs a single strike.</summary>
public abstract class Melee : HandsItem
{
    protected readonly MeleeLogic logic;

    protected Melee(short? id, PlayerController player)
        : base(player)
    {
        // A missing id is looked up as 0.
        logic = WeaponFactory.SpawnMeleeWeapon(MeleeData.GetData(id ?? 0, player.Health.MaximumHP));
        myGameObject = logic.Node;
    }

    public override bool InstantUse => true;

    public override bool CanEquip() => !WeaponController.Hands.IsLocked;

    public override float ShowTimeFirstly => 0;
    public override float ShowTime => 0;
    public override float HideTime => 0.1f;

    public override T? GetLogic<T>()
        where T : class => logic as T;

    /// <summary>
    /// The duration is created before this call, so its time already runs while the strike is made.
    /// </summary>
    protected async Task Strike(Action strike, Task duration, CancellationToken end, bool pickedUp)
    {
        // Not awaited, so the strike doesn't wait for the hands.
        base.Equip(end, pickedUp).Forget();
        strike();
        await duration;
    }
}

public sealed class PlayerMelee(short? id, PlayerController player) : Melee(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Melee);
        return Strike(() => logic.HitMine(null), Tasks.Delay(250, end), end, pickedUp);
    }
}

public sealed class BotMelee(short? id, PlayerController player) : Melee(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Melee);
        return Strike(logic.HitBot, Tasks.Delay(1000, end), end, pickedUp);
    }
}

public sealed class CloneMelee(short? id, PlayerController player) : Melee(id, player)
{
    /// <summary>
    /// The copy's strike lasts 0.7 s at most, and a new shot by the owner can cut it short.
    /// </summary>
    public override Task Equip(CancellationToken end, bool pickedUp) =>
        Strike(logic.HitClone, UntilNextShot(0.7f, end), end, pickedUp);
}
