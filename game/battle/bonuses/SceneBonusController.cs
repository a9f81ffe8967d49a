namespace Grimwall;

/// <summary>Creates and removes the battle's pickups on all clients. One for each battle.</summary>
public sealed class SceneBonusController : NetworkComponent
{
    private const float LIFETIME = 20;

    /// <summary>Seconds by which two players' room clocks may differ.</summary>
    private const float CLOCK_SLACK = 0.5f;

    /// <summary>Nobody dies twice within so many seconds, which bounds the number of his drops.</summary>
    private const float DROP_INTERVAL = 2;
    private const string BONUS = "Bonus";
    private const string AMMO = "AmmoBonus";
    private const string INSANITY = "InsanityBonus";
    private static int _count;

    [FromTemplate]
    private AudioClip? _pickUpSound;

    /// <summary>When each combatant last dropped a weapon, by his id.</summary>
    private readonly Dictionary<int, double> _lastDrops = [];

    public static SceneBonusController? Instance
    {
        get => field.Alive();
        private set;
    }

    /// <summary>By id.</summary>
    public static Dictionary<int, SceneBonus> AllBonuses { get; } = [];
    public static bool IsExist { get; private set; }

    /// <summary>The local player took a weapon.</summary>
    public static event Action OnBonusPickUp = delegate { };

    /// <summary>A new pickup id. It begins with the creator's actor number, so ids are unique in the room.</summary>
    public static int GeneratedId => int.Parse($"{Network.Client.LocalPlayer.ActorNumber}{_count++:000}");

    protected override void OnWake()
    {
        Instance ??= this;
        IsExist = true;
    }

    protected override void OnStart()
    {
        AllBonuses.Clear();
        StartRoutine(Listen());
    }

    private IEnumerator Listen()
    {
        yield return Yielders.WaitMainPlayer;
        Events.OnMyKill += CreateAmmoBonus;
    }

    protected override void OnDestroy()
    {
        IsExist = false;
        Events.OnMyKill -= CreateAmmoBonus;
    }

    /// <summary>Drops the dead player's primary weapon as a pickup.</summary>
    public static void CreateBonusOnDeath(PlayerController player)
    {
        if (BattleController.IsInsanity || Instance is not { } controller)
            return;
        if (player.WeaponController.CurrentWeaponData?.Primary is not { } weapon)
            return;
        weapon.ownerId = player.VirtualPlayer.Id;
        controller.NetworkView.Call(
            nameof(CallBonusCreating),
            To.All,
            new BonusInfo(weapon, player.Node.Position, BonusType.Weapon, LIFETIME, GeneratedId)
        );
    }

    public static int CreateInsanityBonus(MainWeaponData weapon, Vector3 position, float lifetime)
    {
        int id = GeneratedId;
        Instance!.Create(new(weapon, position, BonusType.Insanity, lifetime, id));
        return id;
    }

    /// <summary>Drops an ammunition box that only the killer gets.</summary>
    public void CreateAmmoBonus(VirtualPlayer target, DamageInfo damage)
    {
        if (
            BattleController.IsInsanity
            && Dice.Shared.NextSingle() > DB.Config.GetValue("InsanityAmoBonusProbability", 0f)
        )
            return;
        Create(
            new(
                null,
                target.PlayerController.Alive()?.Node.Position ?? damage.DamagePoint,
                BonusType.Ammo,
                LIFETIME,
                GeneratedId
            )
        );
    }

    [RemoteCall]
    public void CallBonusCreating(BonusInfo info)
    {
        if (!Network.Caller.IsLocal)
        {
            if (!IsHonestDrop(info))
                return;
            _lastDrops[info.WeaponData!.ownerId] = Clock.RealTime;
        }
        Create(info);
    }

    /// <summary>A peer drops only the weapon of a character that he controls, and only as a death would.</summary>
    private bool IsHonestDrop(BonusInfo? info)
    {
        if (info is not { Type: BonusType.Weapon, WeaponData: { IsInCatalog: true } weapon })
            return false;
        bool isOwn =
            weapon.ownerId == Network.Caller.ActorNumber
            || Network.Caller.IsMaster
                && Players.CurrentPlayers.Exists(bot => bot.Id == weapon.ownerId && bot.PlayerType == PlayerType.Bot);
        bool isShortLived = info.DeathTime - Network.Client.Time is > 0 and <= LIFETIME + CLOCK_SLACK;
        bool isTooSoon =
            _lastDrops.TryGetValue(weapon.ownerId, out double last) && Clock.RealTime - last < DROP_INTERVAL;
        return isOwn && isShortLived && !isTooSoon && !AllBonuses.ContainsKey(info.Id);
    }

    private void Create(BonusInfo info) =>
        CoroutineContainer.WaitMainPlayer(
            () =>
            {
                if (PrefabLoader.CreateObject(GetPrefabName(info))?.Get<SceneBonus>() is not { } bonus)
                    return;
                bonus.Init(info);
                AllBonuses[info.Id] = bonus;
            },
            this
        );

    [RemoteCall]
    public void CallBonusDeleting(int id)
    {
        if (!AllBonuses.Remove(id, out SceneBonus? bonus) || !bonus.IsAlive())
            return;
        if (bonus.BonusInfo.Type != BonusType.Ammo)
            SceneBonusUI.DestroySlot(id);
        bonus.Delete();
    }

    public static void DeleteBonus(int id)
    {
        if (Instance is { } controller)
            controller.NetworkView.Call(nameof(CallBonusDeleting), To.All, id);
        else
            Log.Error("SceneBonusController. Instance is null. Can't delete bonus.");
    }

    /// <summary>The local player takes a weapon that lies before him; the dead take nothing.</summary>
    public static void PickUpBonus(SceneBonus bonus)
    {
        if (GlobalVariables.MyPlayerController is not { IsDead: false })
            return;
        if (GlobalVariables.MyWeaponController is not { CurrentWeapon.Ammo: not null } hands)
            return;
        if (bonus.BonusInfo.WeaponData is not { } data || DB.Weapons.GetItem(data.Id) is not { } weapon)
            return;
        AnalyticsManager.LogFirstMatches("BattleWeaponUp");
        hands.ChangeWeapon((Slot)weapon.Slot, data, true, OnWeaponEquip);
        GlobalVariables.MyPlayerController?.AudioManager?.PlayLimitedSound(Instance?._pickUpSound, 1, 1);
        DeleteBonus(bonus.BonusInfo.Id);
        OnBonusPickUp();
    }

    public static void OnWeaponEquip(WeaponLogic? weapon) => weapon?.Ammo?.SetAmmoInPocketToOneClip();

    public static string GetPrefabName(BonusInfo info) =>
        info.Type switch
        {
            BonusType.Weapon => BONUS,
            BonusType.Ammo => AMMO,
            BonusType.Insanity => INSANITY,
            _ => throw new ArgumentException($"There is no bonus of type {info.Type}"),
        };
}
