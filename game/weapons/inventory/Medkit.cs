/*
 * Raises a medkit, spends one use and heals, all within one Equip, after which the inventory puts
 * it away because InstantUse is true. The player's and the bot's items share Use and differ in its
 * timing. The remote copy goes through Take alone, so it spends and heals nothing.
 */
using Logic.Medkits;

namespace Equipment.Items;

/// <summary>Base of the medkit items, which are equipped, used and put away in one go.</summary>
public abstract class Medkit : HandsItem
{
    protected readonly BaseMedkitLogic? logic;

    protected Medkit(short? id, PlayerController player)
        : base(player)
    {
        // An unknown id leaves logic and consumption null, and CanEquip then refuses the item.
        if (!DB.MedKits.TryGetItem(id, out MedKit? medkit))
            return;
        consumption = BattleController.IsInsanity
            ? new InsanityMedkitConsumptionManager(medkit, player)
            : new MedkitConsumptionManager(medkit, player);
        logic = WeaponFactory.SpawnMedkit(medkit);
        myGameObject = logic?.Node;
    }

    public override bool InstantUse => true;

    public override bool CanEquip() => consumption is { CanUse: true } && logic is { IsNeeded: true } && AreHandsFree;

    /// <summary>
    /// Having no current weapon also counts as not free, because the pattern fails on null.
    /// </summary>
    private bool AreHandsFree =>
        !WeaponController.Hands.IsLocked && WeaponController.CurrentWeapon is { Reloading: false };
    private bool EnoughToUse => consumption is { EnoughToUse: true };
    public bool IsNeeded => EnoughToUse && logic is { IsNeeded: true };
    public bool IsUrgent => EnoughToUse && logic is { IsUrgent: true };
    public override float ShowTimeFirstly => 0;
    public override float ShowTime => 0.1f;
    public override float HideTime => 0.1f;

    protected async Task Take(CancellationToken end, bool pickedUp)
    {
        logic!.SetActive(true);
        Player.animator.MedkitAnimation();
        await base.Equip(end, pickedUp);
    }

    /// <summary>
    /// The time is spent twice, before and after healing: with 500, health comes 0.5 s after the
    /// sound and the use ends at 1 s.
    /// </summary>
    protected async Task Use(int milliseconds, CancellationToken end, bool pickedUp)
    {
        TellOthers(Slot.Medkit);
        await Take(end, pickedUp);
        // Whoever dies while the hands rise keeps the use, as it is spent below.
        if (Player.IsDead)
            return;
        consumption!.Apply();
        logic!.PlayActionSound();
        await Tasks.Delay(milliseconds, end);
        logic.Heal();
        await Tasks.Delay(milliseconds, end);
    }
}

public sealed class PlayerMedkit(short? id, PlayerController player) : Medkit(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp) => Use(500, end, pickedUp);
}

public sealed class BotMedkit(short? id, PlayerController player) : Medkit(id, player)
{
    public override Task Equip(CancellationToken end, bool pickedUp) => Use(600, end, pickedUp);
}

/// <summary>The medkit of a remote copy: only visual, because the owner's client does the healing.</summary>
public sealed class CloneMedkit(short? id, PlayerController player) : Medkit(id, player)
{
    /// <summary>
    /// Stock, need and busy hands are not checked here: the owner's client did that before it sent
    /// the call.
    /// </summary>
    public override bool CanEquip() => logic is not null;

    public override async Task Equip(CancellationToken end, bool pickedUp)
    {
        await Take(end, pickedUp);
        logic!.PlayActionSound();
        // Holds the medkit for about 1.2 s, or less if the owner fires sooner.
        await UntilNextShot(1.2f, end);
    }
}
