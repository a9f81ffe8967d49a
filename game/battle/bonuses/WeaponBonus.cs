/*
 * Shows a weapon's model on the map and lets characters take it through the trigger. Only the
 * client that controls a character reacts to its collider; the others learn of the pickup when the
 * deletion is called on all clients. A bot changes its weapon right here, while a human only gets
 * a panel, and SceneBonusController.PickUpBonus does the exchange.
 */
namespace Grimwall;

/// <summary>A dropped weapon. Bots take it at once, players when they want it.</summary>
public class WeaponBonus : SceneBonus
{
    [FromTemplate]
    private Node _modelPoint;
    private WeaponSimple? _weapon;

    protected override void OnWake()
    {
        base.OnWake();
        trigger.OnEnter += OnEnterTrigger;
        trigger.OnStay += OnStayTrigger;
        trigger.OnExit += OnExitTrigger;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        trigger.OnEnter -= OnEnterTrigger;
        trigger.OnStay -= OnStayTrigger;
        trigger.OnExit -= OnExitTrigger;
    }

    public override void Init(BonusInfo info)
    {
        base.Init(info);
        // WeaponData must not be null here, unlike for an ammunition box.
        Create(info.WeaponData!);
    }

    private void Create(MainWeaponData data)
    {
        _modelPoint.DestroyAllChildren();
        string name = data.GetNameForDropBonus();
        // A pooled model is used first; a new one is loaded only when the pool has none of that
        // name.
        _weapon =
            ObjectPooler.GetPoolTransformOrNull(name)?.Get<WeaponSimple>()
            ?? PrefabLoader.GetBonusFirearm(data, _modelPoint);
        if (_weapon is null)
            return;
        ShopParameters place = _weapon.GetShopParams();
        Node model = _weapon.Node;
        model.SetParentAndResetCoords(_modelPoint);
        model.LocalEuler = place.Rotation;
        // Dividing by the scale turns the shop's offset into one for this parent: 6 at scale 2
        // becomes 3.
        model.LocalPosition = place.Position / place.Scale;
        model.Name = name;
        model.Active = _modelPoint.Active = true;
    }

    public override void Delete()
    {
        // The model hangs below this node, so it must go back to the pool before the base destroys
        // the node and its children.
        if (_weapon.IsAlive())
            ObjectPooler.ReturnToPool(_weapon.Node);
        base.Delete();
    }

    protected virtual void OnEnterTrigger(Collider collider)
    {
        if (OwnCharacter(collider) is not { } player)
            return;
        if (player.VirtualPlayer.PlayerType == PlayerType.Bot)
        {
            PickUpByBot(player);
            return;
        }
        collector = player;
        SceneBonusUI.ShowPanel(this);
    }

    /// <summary>A bot may fire its last spare rounds while it stands at the weapon.</summary>
    private void OnStayTrigger(Collider collider)
    {
        if (OwnCharacter(collider) is { VirtualPlayer.PlayerType: PlayerType.Bot } bot)
            PickUpByBot(bot);
    }

    private void OnExitTrigger(Collider collider)
    {
        // The dead count here too, so that the panel also closes for a player who died in the
        // trigger.
        if (OwnCharacter(collider, leaves: true) is not { VirtualPlayer.PlayerType: PlayerType.Player })
            return;
        collector = null;
        SceneBonusUI.DestroySlot(BonusInfo.Id);
    }

    /// <summary>A bot takes the weapon unless it still has spare rounds.</summary>
    private void PickUpByBot(PlayerController bot)
    {
        if (BattleController.IsInsanity || bot.WeaponController.CurrentWeaponData is null)
            return;
        // With a magazine of 30, a bot with 31 spare rounds walks on and one with 30 takes the
        // weapon.
        if (bot.Inventory?.PrimaryLogic is { } primary && primary.Ammo.Total > primary.LevelData.AmmoMag)
            return;
        // Set before the deletion, so that onPickUp names the bot as the taker.
        collector = bot;
        bot.WeaponController.ChangeWeapon(Slot.Primary, BonusInfo.WeaponData!, true, LoadFully);
        bot.AudioManager.PlayLimitedSound(pickupSound, 1, 1);
        SceneBonusController.DeleteBonus(BonusInfo.Id);
        pickedUp = true;
    }

    /// <summary>Whoever takes a weapon that he has held before gets the same model, with the rounds it had.</summary>
    private static void LoadFully(WeaponLogic? weapon) => weapon?.Ammo.Reset();
}
