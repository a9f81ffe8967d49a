namespace Grimwall;

/// <summary>Gives access to the menu's display models: the character, a weapon, and a medkit or grenade.</summary>
public sealed class ShopModels : Component
{
    private static ShopModels? _instance;

    [FromTemplate]
    private ShopWeapon _weapon;

    [FromTemplate]
    private ShopCharacter _character;

    [FromTemplate]
    private ShopOther _other;

    [FromTemplate]
    private Workbench _workbench;

    public static bool IsExist => _instance.IsAlive();
    public static ShopWeapon Weapon => _instance!._weapon;
    public static ShopCharacter Character => _instance!._character;
    public static ShopOther Other => _instance!._other;

    protected override void OnWake() => _instance = this;

    /// <summary>Lights the wall behind the shown item in the colour of its rarity, if there is a showroom.</summary>
    public static void ShowRarity(RarityType rarity) => _instance.Alive()?._workbench.ShowRarity(rarity);
}

/// <summary>The menu's display model of a medkit or a grenade.</summary>
public sealed class ShopOther : ShopObject
{
    [FromTemplate]
    private Node _container;

    [FromTemplate]
    private Node _rotate;
    private readonly List<Node> _loadedModels = [];

    public Node RotationObject => _rotate;

    public void SetMedkit(MedKit medkit) =>
        Show(_loadedModels, medkit.Name, () => PrefabLoader.CreateMedkitForShop(medkit.Name, _container));

    public void SetGrenade(Grenade grenade) =>
        Show(_loadedModels, grenade.Name, () => PrefabLoader.CreateGrenadeShop(grenade.Name, _container));
}
