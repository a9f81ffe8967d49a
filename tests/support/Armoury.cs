/*
 * Sets up a small world for weapon tests: prefabs written as text, an offline room, and a fighter
 * instantiated from them. The constructor must write the content, open the room and register the
 * types before it creates the fighter, whose Init then fills in by hand what the game would
 * otherwise load. Tests call Take to put a weapon in his hands and Stand to place something to
 * hit. Dispose removes the nodes first, then the room and the content they came from.
 */
using Tests.Data;

/// <summary>A fixture with the local player's hands and weapons, without a figure, alone in a room.</summary>
public sealed class Armoury : IDisposable
{
    private readonly OwnContent _content;
    private readonly OfflineRoom _room;
    public Fighter Fighter { get; }

    public Armoury(params ReadOnlySpan<(string Path, string Text)> more)
    {
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        _content = new();
        _room = new();
        // Makes the Fighter class below known by name, so that the <Fighter> element can become
        // one.
        TypeRegistry.Add(typeof(Fighter).Assembly);
        foreach (int id in (int[])[1, 8, 18])
            _content.Write(
                "Equipment/Firearm/Weapon/Prefab/Weapon_" + id,
                """
                <VisualData FirePoint="@Muzzle" AimPoint="@Eye" Flare="@Flare">
                  <ClipPlayer><Clips><AnimationClip Name="reload" Length="2"/><AnimationClip Name="shoot" Length="0.1"/><AnimationClip Name="idle" Length="1"/></Clips></ClipPlayer>
                  <Object Name="Muzzle" Position="0 0 0.7"/><Object Name="Eye" Position="0 0.1 -0.2"/><Object Name="Flare" Active="false"/>
                  <Object Name="Top"><WeaponDeviceExtend _slot="Sight" _diactivateSight="@Irons"/></Object><Object Name="Irons"/>
                </VisualData>
                """
            );
        _content.Write("Equipment/Melee/Melee_1", "<Object/>");
        _content.Write("Equipment/Grenade/PrefabInHands/ForceShield", "<ForceShieldInHands/>");
        _content.Write(
            "Fighter",
            """
            <Fighter Name="Fighter" characterLoader="@Fighter" animator="@Fighter" photonSync="@Fighter" materialController="@Fighter" PlayerCamera="@Eyes" camerasHandler="@Fighter" weaponContainer="@Container" WeaponController="@Fighter">
              <AudioManager _limitedAudioSource="@Voice" _unlimitedAudioSource="@Voice"/>
              <NetworkView/><CharacterLoader/><CharacterMaterialController/><CharacterAnimator/><PlayerPhotonSerialization _cameraParent="@Eyes"/><WeaponController _player="@Fighter"/>
              <PlayerCameras playerCamera="@Eyes" weaponCamera="@Lens"/>
              <Object Name="Eyes" Position="0 1.6 0">
                <Camera/>
                <Object Name="Lens"><Camera Clear="Depth" FieldOfView="42"/></Object>
                <Object Name="Point"><Object Name="Arms"><HandsController _cameraPoint="@Head"/><Object Name="Head"/><Object Name="WeaponPointRight" Position="0.16 -0.15 0.6"/><Object Name="WeaponPointLeft"/></Object></Object>
              </Object>
              <Object Name="Container" Active="false"/>
              <Object Name="Voice"><AudioSource/></Object>
            </Fighter>
            """
        );
        // Written before the fighter is created, so that a test's own prefabs are there from the
        // start.
        foreach ((string path, string text) in more)
            _content.Write(path, text);
        Fighter = Network.Instantiate("Fighter", Vector3.Zero, Quaternion.Identity).Get<Fighter>()!;
        Fighter.WeaponController.OnSkinChanged(Fighter);
    }

    public void Dispose()
    {
        Fighter.Node.Root.Destroy();
        // A frame passes so that the destruction can finish while the room and the content still
        // exist.
        Loop.Frame(0.02f);
        _room.Dispose();
        _content.Dispose();
    }

    /// <summary>In his hands, with the figures of the test.</summary>
    public WeaponLogic Take(
        WeaponLevel level,
        WeaponType type = WeaponType.AssaultRifle,
        bool bursts = false,
        params short[] devices
    )
    {
        // Changes the object the caller passed in, so a level used for two weapons is the same
        // object in both.
        level.Number = 1;
        var weapon = new Weapon
        {
            Id = 1,
            Name = "Weapon_1",
            Prefab = "Weapon_1",
            Type = type,
            Slot = SlotType.WeaponPrimary,
            HasBurstMode = bursts,
            Levels = [level],
        };
        // Id and prefab name belong to Weapon_1, which the constructor has written; the type,
        // burst mode and figures are the test's own.
        WeaponLogic logic = new WeaponFactory(Fighter).SpawnWeapon(weapon, new MainWeaponData([.. devices], 1, 1))!;
        logic.Node.SetParent(Fighter.Node.Find("WeaponPointRight"));
        logic.SetActive(true);
        return logic;
    }

    /// <summary>A box that notes its hits.</summary>
    public static Target Stand(Vector3 at, GetterType type = GetterType.Common, bool isEnemy = true)
    {
        var node = new Node("target") { LocalPosition = at };
        node.Add<BoxCollider>();
        // The target sits on the same node as the collider, so a hit on the box can be led back to
        // it.
        return node.Add<Target>(t =>
        {
            t.TargetType = type;
            t.Enemy = isEnemy;
        });
    }
}

public sealed class Fighter : PlayerController
{
    /// <summary>
    /// The least a character needs here: the base class with an inventory.
    /// </summary>
    private sealed class Role : CharacterBase
    {
        public Role(PlayerController player)
            : base(player) => Inventory = new PlayerInventory(player);
    }

    protected override void Init()
    {
        CharacterEvents = new(this);
        // The owner exists once the fighter has been instantiated in a room, which is why the room
        // is opened first.
        VirtualPlayer = Players.GetPlayer(NetworkView.Owner!.ActorNumber)!;
        DamageResister = new(this, new());
        Health = new(1000);
        Set(nameof(CharacterLoader.Character), DB.Characters.GetItemByName("Recruit"));
        Set(nameof(CharacterLoader.CharacterBody), Node.Find("Arms"));
        // Goes by reflection, which also reaches setters that aren't public, so the loader holds a
        // character and a body without having loaded them.
        void Set(string name, object? value) =>
            typeof(CharacterLoader).GetProperty(name)!.SetValue(characterLoader, value);
        // Comes last, when the events, health and loader values are there for the role and its
        // inventory to use.
        character = new Role(this);
    }
}
