/*
 * Fills the views of an item, each part by its own small component. GameItemUI passes one item to
 * the elements gathered below its node, and each element writes its own label, picture, colour or
 * bar from it. The equip, rarity and rank components stand apart from that chain and are set
 * through their own methods, with ColorsContainer giving the rarity its colour.
 */
using GameItems;

namespace Grimwall;

/// <summary>A row that shows one item through its elements: title, icon, count and others.</summary>
public sealed class GameItemUI : Template<GameItem>
{
    [FromTemplate]
    private GameItemUIElement[] _uiElements = [];

    /// <summary>
    /// Inactive nodes are included because an element may have hidden itself, as GameItemUISlider
    /// does; it would otherwise drop out of the list and never be set up again.
    /// </summary>
    public void SetElements() => _uiElements = [.. Node.GetAllBelow<GameItemUIElement>(inactive: true)];

    public override void Setup(GameItem item)
    {
        foreach (GameItemUIElement element in _uiElements)
            element.Setup(item);
    }
}

public abstract class GameItemUIElement : Component
{
    /// <summary>
    /// Null is a valid argument and stands for no item, so an implementation needs an empty state
    /// for it.
    /// </summary>
    public abstract void Setup(GameItem? item);
}

public sealed class GameItemUITitle : GameItemUIElement
{
    [FromTemplate]
    private Label _title;
    /// <summary>
    /// Kept so that a change of language can write the title again without a new Setup.
    /// </summary>
    private GameItem? _item;

    /// <summary>
    /// The subscription lasts from wake to destroy, so the handler has to be removed there or Texts
    /// would go on calling a destroyed title.
    /// </summary>
    protected override void OnWake() => Texts.LanguageChanged += Show;

    protected override void OnDestroy() => Texts.LanguageChanged -= Show;

    public override void Setup(GameItem? item)
    {
        _item = item;
        Show();
    }

    private void Show() => _title.Text = _item?.GetLocalizedTitle() ?? "";
}

[Dormant("No item card shows its category.")]
public sealed class GameItemUICategory : GameItemUIElement
{
    [FromTemplate]
    private Label _category;

    public override void Setup(GameItem? item) => _category.Text = item?.GetLocalizedCategory() ?? "";
}

public sealed class GameItemUITexture : GameItemUIElement
{
    [FromTemplate]
    private Image _texture;

    public override void Setup(GameItem? item)
    {
        Sprite? picture = item?.GetTexture();
        // Without a picture the node is hidden and keeps its old sprite, which is replaced before
        // the node is next used with a picture.
        _texture.Node.Active = picture is not null;
        if (picture is not null)
            _texture.Sprite = picture;
    }
}

public sealed class GameItemUIColor : GameItemUIElement
{
    [FromTemplate]
    private Graphic[] _uiColored = [];

    [FromTemplate]
    private Color _collorGreen;

    [FromTemplate]
    private Color _collorBlue;

    [FromTemplate]
    private Color _collorViolet;

    public override void Setup(GameItem? item)
    {
        // The order matters: the MedKit type is tested first, so shards of that type turn blue and
        // other shards violet. Null and the remaining items turn green.
        Color color =
            item?.Type == ItemType.MedKit ? _collorBlue
            : item is Shards ? _collorViolet
            : _collorGreen;
        foreach (Graphic graphic in _uiColored)
            graphic.Color = color;
    }
}

public sealed class GameItemUICount : GameItemUIElement
{
    [FromTemplate]
    private Label _count;

    public override void Setup(GameItem? item)
    {
        if (item is Shards)
        {
            _count.Text = $"<sprite name=\"currency_parts\"> {item.Count}";
            return;
        }
        if (item is not null)
            _count.Text = Price.GetPriceString(item.Count, item.Type, item);
        // Comparing a null count gives false, so a missing item hides the label just as a count of
        // 1 does, while a count of 2 shows it.
        _count.Node.Active = item?.Count > 1;
    }
}

[Dormant("No item card shows its count this way.")]
public sealed class GameItemUICountHidden : GameItemUIElement
{
    [FromTemplate]
    private Node _countHiddenObject;

    public override void Setup(GameItem? item)
    {
        if (item is not Shards)
            _countHiddenObject.Active = item?.Count > 1;
    }
}

/// <summary>A progress bar of the shards that the player has collected for an item.</summary>
[Dormant("No item card shows collected shards.")]
public sealed class GameItemUISlider : GameItemUIElement
{
    [FromTemplate]
    private Slider _slider;

    [FromTemplate]
    private Label _progress;

    public override void Setup(GameItem? item)
    {
        // Only shards have progress to show, so another item or null hides the whole node and
        // leaves the bar untouched.
        Node.Active = item is Shards;
        if (item is not Shards shards)
            return;
        // The amount held comes from GameParams and the target from the shards themselves. With 30
        // held and 50 needed, the label reads 30/50 and the slider stands at 30 on a range of 0 to
        // 50.
        int have = GameParams.GetShardsCount(shards.Type, shards.DatabaseId),
            need = shards.GetNeededShards();
        _progress.Text = $"{have}/{need}";
        _slider.MinValue = 0;
        _slider.MaxValue = need;
        _slider.Value = have;
    }
}

/// <summary>The equip button, or the mark in its place once the item is equipped.</summary>
public sealed class EquipButton : Component
{
    [FromTemplate]
    private Button _equip;

    [FromTemplate]
    private Node _equipped;

    public void Setup(bool equipped)
    {
        _equip.Node.Active = !equipped;
        _equipped.Active = equipped;
    }

    public void SetupCharacter(short characterId) => Setup(Equipments.Character.ID == characterId);

    public void SetupWeapon(short weaponId) => Setup(Equipments.Weapons.IsWeaponEquipped(weaponId));

    /// <summary>
    /// If the database names a device for this weapon and slot, the given device counts as equipped
    /// when the ids match. If it names none, the empty device counts as the equipped one.
    /// </summary>
    public void SetupDevice(short weaponId, Device device) =>
        Setup(DB.Devices.GetEquipped(weaponId, device.Slot) is { } id ? id == device.Id : device.IsEmpty());
}

public static class ColorsContainer
{
    /// <summary>
    /// Each channel is a byte scaled to the range 0 to 1, so 51 / 255f is 0.2. The cast doesn't
    /// check the number, and a rarity without its own case gets white instead of an error.
    /// </summary>
    public static Color GetItemByRarityColor(int rarity) =>
        (RarityType)rarity switch
        {
            RarityType.Uncommon => new(51 / 255f, 241 / 255f, 148 / 255f),
            RarityType.Rare => new(51 / 255f, 161 / 255f, 241 / 255f),
            RarityType.Epic => new(179 / 255f, 87 / 255f, 241 / 255f),
            RarityType.Legendary => new(241 / 255f, 167 / 255f, 51 / 255f),
            RarityType.Cult => new(226 / 255f, 42 / 255f, 50 / 255f),
            _ => Color.White,
        };
}

public sealed class RarityElement : Component
{
    [FromTemplate]
    private Graphic? _image;

    [FromTemplate]
    private Label? _text;

    [FromTemplate]
    private bool _disableOnLowerLevel = true;

    [FromTemplate]
    private bool _enableOnHighLevel = true;

    public void SetRarity(int rarity)
    {
        // Each flag allows one switch of the node: with both set, rarity 0 hides it and a positive
        // rarity shows it. With a flag off, that switch is left to other code.
        if (rarity > 0 && _enableOnHighLevel)
            Node.Active = true;
        if (rarity == 0 && _disableOnLowerLevel)
            Node.Active = false;
        Color color = ColorsContainer.GetItemByRarityColor(rarity);
        if (_image.IsAlive())
            _image.Color = color;
        if (!_text.IsAlive())
            return;
        _text.Color = color;
        // The label gets a text key here and not a finished text, so rarity 3 gives "rarity_3".
        _text.Key = "rarity_" + rarity;
    }
}

public sealed class RankElement : Component
{
    [FromTemplate]
    private Label _text;

    /// <summary>
    /// The invariant culture keeps the digits independent of the player's regional settings.
    /// </summary>
    public void SetRank(int rank) => _text.Text = rank.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public void SetActive(bool active) => Node.Active = active;
}
