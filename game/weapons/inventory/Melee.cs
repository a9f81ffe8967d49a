namespace Equipment.Items;

/// <summary>Base of the knife items; equipping one performs a single strike.</summary>
public abstract class Melee : HandsItem
{
    protected readonly MeleeLogic logic;

    protected Melee(short? id, PlayerController player)
        : base(player)
    {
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

    protected async Task Strike(Action strike, int milliseconds, CancellationToken end, bool pickedUp)
    {
        base.Equip(end, pickedUp).Forget();
        strike();
        await Tasks.Delay(milliseconds, end);
    }
}

public sealed class PlayerMelee(short? id, PlayerController player) : Melee(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Melee);
        return Strike(() => logic.HitMine(null), 250, end, pickedUp);
    }
}

public sealed class BotMelee(short? id, PlayerController player) : Melee(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Melee);
        return Strike(logic.HitBot, 1000, end, pickedUp);
    }
}

public sealed class CloneMelee(short? id, PlayerController player) : Melee(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp) => Strike(logic.HitClone, 700, end, pickedUp);
}
