namespace Equipment.Items;

/// <summary>Base of the items that have a model in the hands.</summary>
public abstract class HandsItem : Item
{
    protected readonly PlayerController Player;
    protected readonly WeaponFactory WeaponFactory;
    protected readonly Slot Slot;

    /// <summary>Counts the uses of what is used up.</summary>
    protected ConsumptionManager? consumption;

    /// <summary>Uses left in this life.</summary>
    public int Amount => consumption?.AvailableAmount ?? 0;
    protected Node? myGameObject;

    protected HandsItem(PlayerController player)
    {
        Player = player;
        WeaponFactory = new(player);
    }

    protected HandsItem(PlayerController player, Slot slot)
        : this(player) => Slot = slot;

    protected WeaponController WeaponController => Player.WeaponController;
    private WeaponLevel? Level => WeaponController.CurrentWeapon?.LevelData;

    /// <summary>The arms stand still while it is held.</summary>
    public virtual bool LockHandsWalkingAnimation => true;

    /// <summary>Seconds, for one that was just picked up.</summary>
    public virtual float ShowTimeFirstly => Level?.FirstRise ?? 0;
    public virtual float ShowTime => Level?.Rise ?? 0;
    public virtual float HideTime => Level?.Drop ?? 0;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        TakeInHand(WeaponController.WeaponPointRight);
        await Show(end, pickedUp);
    }

    protected void TakeInHand(Node? hand)
    {
        if (LockHandsWalkingAnimation)
            Player.animator.StopWalking = true;
        if (!myGameObject.IsAlive())
            return;
        myGameObject.SetParentAndResetCoords(hand);
        myGameObject.Active = true;
    }

    protected Task Show(CancellationToken end, bool pickedUp) =>
        WeaponController.Hands.ShowHands(pickedUp ? ShowTimeFirstly : ShowTime, end);

    public override async Task Unequip(CancellationToken end, float forceDuration)
    {
        await WeaponController.Hands.HideHands(forceDuration >= 0 ? forceDuration : HideTime, end);
        PutAside();
        if (LockHandsWalkingAnimation)
            Player.animator.StopWalking = false;
    }

    /// <summary>On a copy: shows what its owner does with the item, at most until he fires again.</summary>
    protected async Task UntilNextShot(float seconds, CancellationToken end)
    {
        double over = Clock.Time + seconds;
        await Tasks.Seconds(PlayerPhotonSerialization.SHOT_DELAY, end);
        Player.photonSync.UnshownShots = 0; // those from before
        await Tasks.Until(() => Player.photonSync.UnshownShots > 0 || Clock.Time >= over - Clock.Slack, end);
    }

    protected void PutAside()
    {
        if (!myGameObject.IsAlive())
            return;
        myGameObject.SetParent(Player.weaponContainer);
        myGameObject.Active = false;
    }

    public override void Drop() => consumption?.StopListening();

    /// <summary>Makes this character's remote copies equip the same slot.</summary>
    protected void TellOthers(Slot slot) =>
        WeaponController.NetworkView.Call(nameof(PlayerController.EquipCloneItem), To.Others, slot);
}
