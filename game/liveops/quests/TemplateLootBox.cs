/*
 * Fills a storage card from two sources: the player's box gives the count, and its entry in
 * RewardInfo gives the name and loot type. UserItem keeps the box, and a tap hands the whole card
 * to the PanelLootboxes above it.
 */
namespace Grimwall;

/// <summary>The card of one kind of case in the storage.</summary>
public sealed class TemplateLootBox : Template<UserLootBox>
{
    [FromTemplate]
    private Image _backIcon;

    [FromTemplate]
    private Image _boxIcon;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private Label _count;

    [FromTemplate]
    private Color _simpleColor;

    [FromTemplate]
    private Color _offlineColor;

    [FromTemplate]
    private Color _freeColor;

    public UserLootBox UserItem { get; private set; }

    public override void Setup(UserLootBox box)
    {
        UserItem = box;
        // A box whose reward is unknown or has no loot type stops here, with UserItem already set
        // and the visuals untouched.
        if (DB.RewardInfo.GetItem(box.RewardId) is not { LootType: not null } reward)
            return;
        var item = new GameItems.LootBox(reward.Name, box.Count);
        _backIcon.Color = GetColorByType(reward.LootType);
        _boxIcon.Sprite = item.GetTexture();
        _title.Text = item.GetLocalizedTitle();
        _description.Key = "case_common_description";
        _count.Text = $"{box.Count}";
    }

    /// <summary>
    /// Null and every type other than Simple and Offline get the free colour.
    /// </summary>
    public Color GetColorByType(LootBoxType? type) =>
        type switch
        {
            LootBoxType.Simple => _simpleColor,
            LootBoxType.Offline => _offlineColor,
            _ => _freeColor,
        };

    public void OnOpenClick()
    {
        // the card stays in sight while the screen darkens for the chest
        if (!WindowsController.IsChanging)
            Node.GetAbove<PanelLootboxes>()!.OnButtonClick(this);
    }
}
