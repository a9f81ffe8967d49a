/*
 * Turns catalog names and ids into content paths and loads or instantiates what lies there. A
 * getter joins a folder constant with a name and passes it to LoadObject, which returns icons,
 * materials and data as they are. Models go on through CreateObject, which places a copy under a
 * parent; the networked grenade is spawned by Network.Instantiate instead. Shop and dropped
 * weapons start from GetFirearm and then receive an initialised WeaponSimple. A missing asset
 * mostly comes back as null for the caller to handle, and nothing loaded is kept in a field here.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

/// <summary>Knows the content paths and loads templates, icons and materials by name, from bundles first.</summary>
public static class PrefabLoader
{
    /// <summary>
    /// Folder constants end in a slash because LoadObject joins path and name without adding one.
    /// The constants build on each other, so changing a root moves each folder derived from it.
    /// </summary>
    public const string EQUIPMENT_ROOT = "Equipment/";
    public const string EQUIPMENT_ULTIMATE = EQUIPMENT_ROOT + "Ultimate/";
    public const string FIREARM_ROOT = EQUIPMENT_ROOT + "Firearm/";
    public const string WEAPON_ROOT = FIREARM_ROOT + "Weapon/";
    public const string WEAPON_PREFAB = WEAPON_ROOT + "Prefab/";
    public const string WEAPON_ANIMATION_DATA = WEAPON_ROOT + "AnimationData/";
    public const string WEAPON_COLORED_ICON = WEAPON_ROOT + "IconColored/";
    public const string WEAPON_ICON = WEAPON_ROOT + "Icon/";
    public const string WEAPON_SKIN = WEAPON_ROOT + "Skin/Material/";
    public const string WEAPON_SKIN_ICON = WEAPON_ROOT + "Skin/Icon/";
    public const string DEVICE_ROOT = FIREARM_ROOT + "Device/";
    public const string DEVICE_PREFAB = DEVICE_ROOT + "Prefab/";
    public const string DEVICE_ICON = DEVICE_ROOT + "Icon/";
    public const string MELEE_ROOT = EQUIPMENT_ROOT + "Melee/";
    /// <summary>
    /// Start of a file name, not a folder: the melee id is appended to it, and the result also
    /// names the created node.
    /// </summary>
    public const string MELEE_TEMPLATE = "Melee_";
    public const string MELEE_SIMPLEICON = MELEE_ROOT + "Icon/";
    public const string EXPLOSIVE_ROOT = EQUIPMENT_ROOT + "Grenade/";
    public const string EXPLOSIVE_PREFAB_IN_HANDS = EXPLOSIVE_ROOT + "PrefabInHands/";
    public const string EXPLOSIVE_PROJECTILE = EXPLOSIVE_ROOT + "Projectile/";
    public const string EXPLOSIVE_ICON = EXPLOSIVE_ROOT + "Icon/";
    public const string EXPLOSIVE_SIMPLEICON = EXPLOSIVE_ROOT + "SimpleIcon/";
    public const string EXPLOSIVE_SHOP = EXPLOSIVE_ROOT + "Shop/";
    public const string MEDKIT_ROOT = EQUIPMENT_ROOT + "Medkit/";
    public const string MEDKIT_ICON = MEDKIT_ROOT + "Icon/";
    public const string MEDKIT_BATTLE = MEDKIT_ROOT + "PrefabBattle/";
    public const string MEDKIT_SHOP = MEDKIT_ROOT + "PrefabShop/";
    public const string ARMOR_ROOT = EQUIPMENT_ROOT + "Armor/";
    public const string ARMOR_COLORED_ICON = ARMOR_ROOT + "IconColored/";
    public const string ARMOR_ICON = ARMOR_ROOT + "Icon/";
    public const string CHARACTER_ROOT = "Character/";
    public const string CHARACTER_MATERIALS_ROOT = "Materials/CharacterMaterials/";
    public const string CHARACTER_ICON = CHARACTER_ROOT + "Icon/";
    public const string CHARACTER_PORTRAIT = CHARACTER_ROOT + "Portrait/";
    public const string CHARACTER_ULTA_ICON = CHARACTER_ROOT + "Icon_Ults/";
    public const string CHARACTER_ULTA_SHINE_ICON = CHARACTER_ROOT + "Icon_ShineUlts/";
    public const string CHARACTER_DATA = CHARACTER_ROOT + "Data/";
    /// <summary>
    /// Ends in the start of a file name, so the item's name completes it: an item named Knife gives
    /// Character/AnimationControllers/Arms/Arms_Knife.
    /// </summary>
    private const string ARMS_ANIMATION = CHARACTER_ROOT + "AnimationControllers/Arms/Arms_";
    private const string BODY_ANIMATION = CHARACTER_ROOT + "AnimationControllers/Body/";
    public const string MAP_SETTINGS = "Maps/MapsSettings/";
    public const string MAP_PREVIEW = "PreviewMaps/";
    public const string QUEST_ICON = "UI/Quests/";
    public const string SOUND_ROOT = "Music/";
    public const string HUD_LOCATION = "UI/Battle/";
    public const string UI_TEXTURES = "UI/Textures/";
    public const string MARKET_PATH = UI_TEXTURES + "Bank/";
    public const string DESTROYABLE = "Destroyable/";
    public const string OFFER_ROOT = "UI/Offer/";
    public const string OFFER_WIDGET_WEAPON = "OfferWidgetWeapon";
    public const string OFFER_WIDGET_COMMON = "OfferWidgetCommon";
    public static readonly string CONTROLLER_PATH = HUD_LOCATION + "GameMods/";
    private const string EMPTY_ICON = "icon_empty";

    /// <summary>
    /// Template paths below CONTROLLER_PATH, so KingOfHill resolves to
    /// UI/Battle/GameMods/SingleMods/HillKingController. Undefined and TeamClassic share one
    /// template. The TeamClassic entry must stay, since GetBattleController indexes it directly for
    /// a mode that has no entry.
    /// </summary>
    private static readonly Dictionary<BattleModeType, string> CONTROLLERS = new()
    {
        [BattleModeType.Undefined] = "TeamMods/DeathMatch",
        [BattleModeType.KillConfirm] = "TeamMods/HeadHunt",
        [BattleModeType.KingOfHill] = "SingleMods/HillKingController",
        [BattleModeType.Mayhem] = "SingleMods/MayhemController",
        [BattleModeType.TeamClassic] = "TeamMods/DeathMatch",
        [BattleModeType.TeamStandard] = "TeamMods/StandartController",
        [BattleModeType.TeamLastStand] = "TeamMods/LastStandController",
        [BattleModeType.PointCapture] = "TeamMods/PointCapture",
        [BattleModeType.Insanity] = "SingleMods/InsanityController",
        [BattleModeType.Test] = "TestRange/TestRangeController",
    };

    // ---- anything

    public static T? LoadObject<T>(string path)
        where T : class
    {
        T? asset = Content.Load<T>(path);
        if (ZQDebug.IsLogEnabled(LogContext.AssetBundles))
        {
            // Searching the files of the bundles serves only the log text, so it happens only
            // while that log context is on.
            bool bundled = Content.Bundles.Any(bundle => bundle.Assets.Any(file => file.Path == path));
            ZQDebug.Log($"Object {path} loaded from {(bundled ? "bundles" : "resources")}", LogContext.AssetBundles);
        }
        return asset;
    }

    /// <summary>
    /// A null or empty name adds nothing, so the path alone is loaded. That is how the
    /// single-argument CreateObject and GetMarketIcon without a name behave.
    /// </summary>
    public static T? LoadObject<T>(string path, string? name)
        where T : class => LoadObject<T>(path + name);

    /// <summary>
    /// Instantiates a template at its parent, or at the origin. Place, layer and name are set before it wakes.
    /// </summary>
    public static Node? CreateObject(
        Template? template,
        Node? parent = null,
        string? objectName = null,
        bool changeLayer = true
    ) =>
        template?.Instantiate(
            parent,
            copy =>
            {
                // Comes first so that the copy sits exactly at its parent; callers that want
                // another place, such as TryGetShopFirearm, set it on the returned node.
                copy.ResetPlace();
                // The copy takes its parent's layer. Without a parent, or with changeLayer false,
                // it keeps the layers of its template.
                if (parent is not null && changeLayer)
                    copy.SetLayer(parent.Layer);
                // Without an object name the copy keeps whatever name instantiation gave it.
                if (!string.IsNullOrEmpty(objectName))
                    copy.Name = objectName;
            }
        );

    /// <summary>
    /// A template that can't be loaded is passed on as null, and the overload above then returns
    /// null without creating anything.
    /// </summary>
    public static Node? CreateObject(
        string path,
        string? name,
        Node? parent = null,
        string? objectName = null,
        bool changeLayer = true
    ) => CreateObject(LoadObject<Template>(path, name), parent, objectName, changeLayer);

    /// <summary>
    /// Takes the whole path in one text, with no parent, so the copy stands at the origin.
    /// </summary>
    public static Node? CreateObject(string templateName) => CreateObject(templateName, null);

    /// <summary>Copies a component's node in the scene, such as the hidden first row of a list.</summary>
    public static T? CreateObject<T>(T? template, Node? parent)
        where T : Component => template.Alive()?.Node.Copy(parent, copy => copy.ResetPlace()).Get<T>();

    // ---- battle

    public static Template? GetHUD() => LoadObject<Template>(HUD_LOCATION, "HUD");

    /// <summary>
    /// Null when the template can't be loaded, even for a mode that is in the table; the fallback
    /// covers only modes without an entry.
    /// </summary>
    public static BaseBattleController? GetBattleController(Node? parent, BattleModeType mode)
    {
        if (!CONTROLLERS.TryGetValue(mode, out string? name))
        {
            Log.Error($"Haven't any battle controllers for mode {mode}");
            // An unlisted mode is logged and played with the TeamClassic controller, so the battle
            // still gets one.
            name = CONTROLLERS[BattleModeType.TeamClassic];
        }
        return CreateObject(CONTROLLER_PATH, name, parent)?.Get<BaseBattleController>();
    }

    /// <summary>
    /// Returns the template only; the caller has to instantiate it.
    /// </summary>
    public static Template? GetMusic(string track) => LoadObject<Template>(SOUND_ROOT, track);

    public static Texture? GetMapPreview(string map) => LoadObject<Texture>(MAP_PREVIEW, map);

    /// <summary>Loads a map's settings; without a name, those of the active scene.</summary>
    public static MapSettings? GetMapSettings(string? map = null) =>
        LoadObject<MapSettings>(MAP_SETTINGS, string.IsNullOrEmpty(map) ? Scenes.Active : map);

    // ---- characters

    public static CharacterData? GetCharacterData(string character) =>
        LoadObject<CharacterData>(CHARACTER_DATA, character);

    /// <summary>
    /// The body id is part of the file name: body 2 of a character named Hero is
    /// Character/Hero_Arms_2. The node gets the same name.
    /// </summary>
    public static Node? GetFirstPersonCharacter(string character, short bodyId, Node? parent) =>
        CreateObject(CHARACTER_ROOT, $"{character}_Arms_{bodyId}", parent, $"{character}_Arms_{bodyId}");

    public static Node? GetThirdPersonCharacter(
        string character,
        Node? parent,
        CharacterMaterialController? materialController
    )
    {
        ZQDebug.Log(
            $"GetThirdPersonCharacter {character} materialController == null {materialController == null}",
            LogContext.AssetBundles
        );
        Node? body = CreateObject(CHARACTER_ROOT, character, parent);
        // The list handed over is the controller's own CharacterMaterials, so what is collected
        // from the new body lands there. Without a live controller a throwaway list takes its
        // place, and the body is returned all the same.
        body?.CollectBelow(materialController.Alive()?.CharacterMaterials ?? [], inactive: true);
        ZQDebug.Log($"GetThirdPersonCharacter {character} result == null {body == null}", LogContext.AssetBundles);
        return body;
    }

    /// <summary>
    /// Builds the name from prefab, part and skin, in that order: prefab Hero with skin 3 gives
    /// Hero_{part}_3_Battle. Material files must follow this pattern to be found.
    /// </summary>
    public static Material? GetCharacterMaterial(Character character, short skinId, CharacterPart part) =>
        GetCharacterMaterial($"{character.Prefab}_{part}_{skinId}_Battle");

    public static Material? GetCharacterMaterial(string name) => LoadObject<Material>(CHARACTER_MATERIALS_ROOT, name);

    public static Sprite? GetCharacterIcon(string name) => LoadObject<Sprite>(CHARACTER_ICON, name);

    public static Texture? GetCharacterIcon_LEGACY(string name) => LoadObject<Texture>(CHARACTER_ICON, name);

    public static Sprite? GetCharacterPortrait(string name) => LoadObject<Sprite>(CHARACTER_PORTRAIT, name);

    public static Sprite? GetUltaIcon(string character) => LoadObject<Sprite>(CHARACTER_ULTA_ICON, $"Ulta_{character}");

    public static Sprite? GetUltaShineIcon(string character) =>
        LoadObject<Sprite>(CHARACTER_ULTA_SHINE_ICON, $"Ulta_{character}");

    /// <summary>
    /// Arms are animated per item, the body per character and kind of weapon, hence two folders and
    /// two ways to form the name.
    /// </summary>
    public static AnimatorController? GetWarriorAnimatorController(string character, CatalogModel? item, bool arms)
    {
        // A weapon goes by its prefab. Other items aren't a Weapon, so the cast gives null and
        // their catalog name is used.
        if (arms)
            return LoadObject<AnimatorController>(ARMS_ANIMATION, (item as Weapon)?.Prefab ?? item?.Name);
        // The switch binds tighter than the plus, so it yields only the suffix: Hero with a pistol
        // loads Hero_Pistol. Other weapon types, items that aren't weapons and a null item add
        // nothing and load plain Hero.
        return LoadObject<AnimatorController>(
            BODY_ANIMATION,
            character
                + (item as Weapon)?.Type switch
                {
                    WeaponType.Pistol => "_Pistol",
                    WeaponType.SMG => "_SMG",
                    WeaponType.AssaultRifle => "_AR",
                    _ => "",
                }
        );
    }

    // ---- weapons

    public static Node? GetFirearm(Weapon weapon, Node? parent) =>
        CreateObject(WEAPON_PREFAB, weapon.Prefab, parent, weapon.Prefab);

    /// <summary>
    /// The id must be in the weapon catalog: the exclamation mark only quiets the compiler, and a
    /// null weapon would throw when its prefab is read.
    /// </summary>
    public static Node? GetFirearm(short weaponId, Node? parent) => GetFirearm(DB.Weapons.GetItem(weaponId)!, parent);

    /// <summary>
    /// Takes the prefab name directly, so the weapon needs no catalog lookup here.
    /// </summary>
    public static Node? GetUltaFirearm(string name, Node? parent) => CreateObject(WEAPON_PREFAB, name, parent, name);

    /// <summary>Creates the model of a dropped weapon, with its devices attached.</summary>
    public static WeaponSimple? GetBonusFirearm(MainWeaponData data, Node? parent)
    {
        // Created without a parent, so the model is named, initialised and given its devices
        // before it joins the target node.
        if (GetFirearm(data.Id, null) is not { } model)
            return null;
        // Replaces the prefab name that GetFirearm gave the node.
        model.Name = data.GetNameForDropBonus();
        var weapon = model.Add<WeaponSimple>();
        // Init hands the component its weapon, so it comes before the devices are mounted. No
        // character holds a dropped weapon, hence null.
        weapon.Init(DB.Weapons.GetItem(data.Id)!, null);
        weapon.MountDevices(data.Mods);
        // Resets the coordinates along with the parent, so the model ends up at the parent's place
        // and not at the origin where it was made.
        model.SetParentAndResetCoords(parent);
        return weapon;
    }

    /// <summary>
    /// Shared first step of the two shop methods below. The character may be null, for a weapon
    /// shown on its own. On false the model is null, the failure has been logged and no node was
    /// created.
    /// </summary>
    public static bool TryGetShopWeaponFirearm(
        Weapon weapon,
        Character? character,
        Node? parent,
        [NotNullWhen(true)] out WeaponSimple? model
    )
    {
        model = GetFirearm(weapon, parent)?.Add<WeaponSimple>();
        if (model is null)
            Log.Error($"can't create weapon {weapon.Name}");
        else
            model.Init(weapon, character);
        return model is not null;
    }

    public static bool TryGetCharacterShopFirearm(
        Weapon weapon,
        Character character,
        Node? parent,
        [NotNullWhen(true)] out WeaponSimple? model
    )
    {
        if (!TryGetShopWeaponFirearm(weapon, character, parent, out model))
            return false;
        // Comes after Init, which has already given the model its weapon and the character.
        model.SetAnimations();
        return true;
    }

    public static bool TryGetShopFirearm(Weapon weapon, Node? parent, [NotNullWhen(true)] out WeaponSimple? model)
    {
        if (!TryGetShopWeaponFirearm(weapon, null, parent, out model))
            return false;
        // The weapon's own shop parameters replace the reset place from CreateObject. They are
        // local values, so the weapon is posed relative to its parent.
        ShopParameters place = model.GetShopParams();
        model.Node.LocalPosition = place.Position;
        model.Node.LocalEuler = place.Rotation;
        model.Node.LocalScale = new(place.Scale);
        return true;
    }

    /// <summary>
    /// Never returns null: missing data is logged as a warning and replaced by a new instance with
    /// default values, so callers need no check.
    /// </summary>
    public static WeaponAnimationData GetWeaponAnimationData(string name)
    {
        if (LoadObject<WeaponAnimationData>(WEAPON_ANIMATION_DATA, name) is { } data)
            return data;
        Log.Warning($"No WeaponAnimationData {name}");
        return new();
    }

    /// <summary>
    /// The coloured icon; GetWeaponIconSimple takes the same kind of name but looks in the plain
    /// Icon folder.
    /// </summary>
    public static Sprite? GetWeaponIcon(string name) => LoadObject<Sprite>(WEAPON_COLORED_ICON, name);

    public static Sprite? GetWeaponIconSimple(string name) => LoadObject<Sprite>(WEAPON_ICON, name);

    /// <summary>
    /// Weapon icons are filed under the prefab, not under the catalog name.
    /// </summary>
    public static Sprite? GetUserWeaponIcon(Weapon weapon) => GetWeaponIconSimple(weapon.Prefab);

    public static Node? GetDevice(Device device, Node? parent) => CreateObject(DEVICE_PREFAB, device.Prefab, parent);

    /// <summary>
    /// Id 0 gets the empty icon without its prefab being read. Skins keep their icons with the
    /// weapons' skins, other devices in the device folder.
    /// </summary>
    public static Sprite? GetDeviceIcon(Device device) =>
        device.Id == 0
            ? GetEmptyIconSimple()
            : LoadObject<Sprite>(device.Slot == WeaponDeviceSlot.Skin ? WEAPON_SKIN_ICON : DEVICE_ICON, device.Prefab);

    /// <summary>
    /// The id alone finds the model: 3 gives Equipment/Melee/Melee_3.
    /// </summary>
    public static Node? GetMelee(int id, Node? parent) =>
        CreateObject(MELEE_ROOT, MELEE_TEMPLATE + id, parent, MELEE_TEMPLATE + id);

    public static Sprite? GetMeleeIconSimple(string name) => LoadObject<Sprite>(MELEE_SIMPLEICON, name);

    // ---- other equipment

    public static Sprite? GetArmorIcon(string name) => LoadObject<Sprite>(ARMOR_COLORED_ICON, name);

    /// <summary>
    /// The plain counterpart of GetArmorIcon, from the folder without colours.
    /// </summary>
    public static Sprite? GetArmorIconSimple(string name) => LoadObject<Sprite>(ARMOR_ICON, name);

    public static Node? CreateExplosivePrefabInHands(string name, Node? parent) =>
        CreateObject(EXPLOSIVE_PREFAB_IN_HANDS, name, parent, name);

    /// <summary>Spawns a networked grenade that the local player owns.</summary>
    public static Node CreateGrenadeObject(Grenade grenade, Vector3 position, Quaternion rotation, float health) =>
        Network.Instantiate(EXPLOSIVE_PROJECTILE + grenade.Name, position, rotation, grenade.Id, health);

    public static Node? CreateGrenadeShop(string name, Node? parent) =>
        CreateObject(EXPLOSIVE_SHOP, name, parent, name);

    public static Sprite? GetGrenadeIcon(string name) => LoadObject<Sprite>(EXPLOSIVE_ICON, name);

    public static Sprite? GetGrenadeIconSimple(string name) => LoadObject<Sprite>(EXPLOSIVE_SIMPLEICON, name);

    /// <summary>
    /// The file carries the suffix Battle after the medkit's name. No parent is passed, so the
    /// caller places the node itself.
    /// </summary>
    public static Node? CreateMedkitBattle(string name) => CreateObject(MEDKIT_BATTLE, $"{name}Battle");

    /// <summary>
    /// Loads the file with the suffix Shop, but names the node after the medkit alone.
    /// </summary>
    public static Node? CreateMedkitForShop(string name, Node? parent) =>
        CreateObject(MEDKIT_SHOP, $"{name}Shop", parent, name);

    public static Sprite? GetMedkitIcon(string name) => LoadObject<Sprite>(MEDKIT_ICON, name);

    public static Node? GetEmmaSphere() => CreateObject(EQUIPMENT_ULTIMATE, "EmmaSphere");

    /// <summary>
    /// The aura keeps its template's layers instead of taking those of the parent it is attached
    /// to.
    /// </summary>
    public static Node? GetUltaAura(string character, Node parent) =>
        CreateObject(EQUIPMENT_ULTIMATE, character + "Aura", parent, changeLayer: false);

    // ---- interface

    public static Sprite? GetEmptyIconSimple() => LoadObject<Sprite>(UI_TEXTURES, EMPTY_ICON);

    public static Sprite? GetMarketIcon(string? name) => LoadObject<Sprite>(MARKET_PATH, name);

    public static Sprite? GetQuestIcon(string name) => LoadObject<Sprite>(QUEST_ICON, name);

    /// <summary>
    /// A type without a widget gives an empty name, so only the bare folder path is asked for.
    /// </summary>
    public static Node? GetOfferWidget(OfferWidgetType type, Node? parent) =>
        CreateObject(
            OFFER_ROOT,
            type switch
            {
                OfferWidgetType.Weapon => OFFER_WIDGET_WEAPON,
                OfferWidgetType.Common => OFFER_WIDGET_COMMON,
                _ => "",
            },
            parent
        );
}
