namespace Grimwall;

/// <summary>A device as it stands for one weapon: devices are owned and mounted for each weapon on its own.</summary>
public sealed class ElementDevice : Element<Device>
{
    /// <summary>The graphics that keep their colour when the row is selected.</summary>
    private static readonly List<int> _unchanged = [0, 2, 3, 4];

    [FromTemplate]
    private Image _skinIcon;

    /// <summary>Every skin has the same title, so its own name stands below.</summary>
    [FromTemplate]
    private Label _skinName;

    [FromTemplate]
    private List<RarityElement> _rarityObjects = [];

    [FromTemplate]
    private Node _noDevice;
    private short _weaponID;

    public void SetItem(short weaponId, Device device)
    {
        _weaponID = weaponId;
        SetItem(device);
    }

    public static string TitleKey(Device device) =>
        device.Slot == WeaponDeviceSlot.Skin ? "Skin_Title" : device.Prefab + "Title";

    protected override string GetTitle() => Texts.Get(TitleKey(Item));

    protected override Sprite? GetIcon() => PrefabLoader.GetDeviceIcon(Item);

    protected override bool Equipped() => DB.Devices.GetEquippedModel(_weaponID, Item.Slot).Id == Item.Id;

    protected override bool Owned() => DB.Devices.IsUserHaveItem(_weaponID, Item.Id);

    protected override void SetParameters()
    {
        base.SetParameters();
        bool isSkin = Item.Slot == WeaponDeviceSlot.Skin;
        _noDevice.Active = Item.IsEmpty();
        Icon.Node.Active = !Item.IsEmpty() && !isSkin;
        _skinIcon.Node.Active = !Item.IsEmpty() && isSkin;
        _skinIcon.Sprite = Icon.Sprite;
        _skinName.Node.Active = isSkin;
        _skinName.Key = Item.Prefab + "Title";
        foreach (RarityElement rarity in _rarityObjects)
            rarity.SetRarity((int)RarityType.Common);
    }

    public override void SetSelected(bool selected) => ShowFrame(selected);

    protected override string GetPrice() =>
        Item.IsEmpty()
            ? ""
            : Price.GetPriceString(Item.PriceValue ?? 0, Item.Price, new GameItems.WeaponDevice(Item.Id));

    protected override void HandleSelected() => ColorChanger.Change(SELECTED, _unchanged);
}
