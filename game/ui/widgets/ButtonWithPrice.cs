/*
 * Fills a buy button in one of two looks: a plain price with a caption, or a shard price with a
 * slider of shards owned against shards needed. Setup picks the look by the currency, while
 * CustomPriceText writes any text and goes back to the plain look. The shard elements are optional
 * in a template, so they are checked before use.
 */
using GameItems;

namespace Grimwall;

/// <summary>A buy button with its price or shard progress. It doesn't check whether the player can pay.</summary>
public sealed class ButtonWithPrice : Component
{
    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private Label _buttonText;

    [FromTemplate]
    private Button _button;

    [FromTemplate]
    private Label? _shardPrice;

    [FromTemplate]
    private Label? _shardProgress;

    [FromTemplate]
    private Slider? _shardSlider;

    public Button Button => _button;
    public Price? Price { get; private set; }
    /// <summary>
    /// The shard look needs both the label and the slider; the progress label may be missing on its
    /// own.
    /// </summary>
    private bool NoShardElements => !_shardPrice.IsAlive() || !_shardSlider.IsAlive();

    public void Setup(int value, ItemType currency, GameItem? item, bool interactable) =>
        Setup(Price.GetPrice(value, currency), item, interactable);

    public void Setup(Price price, GameItem? item, bool interactable)
    {
        Price = price;
        _price.Text = price.ToString();
        _button.Interactable = interactable;
        // Such a button keeps the plain price text even for a shard price.
        if (NoShardElements)
            return;
        bool shards = price.Currency == ItemType.Shards;
        ShowShards(shards);
        if (!shards)
            return;
        int have = item is null ? 0 : GameParams.GetShardsCount(item.Type, item.DatabaseId);
        _shardPrice!.Text = $"<sprite name=\"currency_parts\"> {Texts.Get("0120")}";
        // With 12 shards owned and a price of 30 this reads 12/30.
        if (_shardProgress.IsAlive())
            _shardProgress.Text = $"{have}/{price.Value}";
        _shardSlider!.MinValue = 0;
        _shardSlider.MaxValue = price.Value;
        _shardSlider.Value = have;
    }

    private void ShowShards(bool shards)
    {
        _price.Node.Active = _buttonText.Node.Active = !shards;
        _shardPrice!.Node.Active = _shardSlider!.Node.Active = shards;
        if (_shardProgress.IsAlive())
            _shardProgress.Node.Active = shards;
    }

    public void CustomPriceText(string text)
    {
        _price.Text = text;
        if (!NoShardElements)
            ShowShards(false);
    }

    /// <summary>Sets a fixed caption, which no longer follows language changes.</summary>
    public void CustomButtonText(string text) => _buttonText.Text = text;
}
