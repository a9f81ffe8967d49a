namespace Equipment.Items;

/// <summary>The inventory item of a firearm.</summary>
public sealed class Weapon : HandsItem
{
    private readonly WeaponLogic? Logic;

    public Weapon(MainWeaponData data, Slot slot, PlayerController player)
        : base(player, slot)
    {
        Logic = WeaponFactory.SpawnWeapon(data);
        myGameObject = Logic?.Node;
    }

    public override bool LockHandsWalkingAnimation => false;

    public override T? GetLogic<T>()
        where T : class => Logic.Alive() as T;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        if (!Logic.IsAlive())
            return;
        Logic.SetActive(true);
        await base.Equip(end, pickedUp);
    }

    public override async Task Unequip(CancellationToken end, float forceDuration)
    {
        if (Logic is not { Node.ActiveInScene: true })
        {
            PutAside(); // hidden with the arms of the dead it would stay there beside the next one
            return;
        }
        WeaponController.previousWeapon = Logic;
        Logic.SetActive(false);
        await base.Unequip(end, forceDuration);
    }
}
