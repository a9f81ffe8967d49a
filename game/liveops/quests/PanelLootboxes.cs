/*
 * Lists the loot boxes that the player still holds and opens one on a tap. The list is rebuilt
 * from the database when the panel is switched on, when any window closes, and after a box has
 * been opened, so it follows changes made elsewhere.
 */
using GameItems;

namespace Grimwall;

/// <summary>The storage: the cases that the player has not opened yet.</summary>
public sealed class PanelLootboxes : Component
{
    [FromTemplate]
    private Node _emptyMessage;

    [FromTemplate]
    private PanelTemplates<UserLootBox> _panelTemplates;

    /// <summary>
    /// Bound to the component's life rather than to its being enabled, so a hidden panel is
    /// refreshed too.
    /// </summary>
    protected override void OnWake() => Events.OnWindowClose += SetUserLootBoxes;

    protected override void OnDestroy() => Events.OnWindowClose -= SetUserLootBoxes;

    public void SetActive(bool active)
    {
        Node.Active = active;
        if (active)
            SetUserLootBoxes();
    }

    private void SetUserLootBoxes(WindowBase? closed) => SetUserLootBoxes();

    public void SetUserLootBoxes()
    {
        // Rows with a count of 0 are used up and left out.
        List<UserLootBox> boxes = [.. DB.RewardInfo.UserItems.Where(box => box.Count > 0).OrderBy(box => box.ItemId)];
        _emptyMessage.Active = boxes.Count == 0;
        _panelTemplates.Clear();
        _panelTemplates.SetItems(boxes);
    }

    public void OnButtonClick(TemplateLootBox row) =>
        QuestsApiHandler.GetLootBox(row.UserItem.ItemId, row.UserItem.RewardId, OnSuccess);

    public void OnSuccess(LootBoxType type, List<GameItem> items)
    {
        // Takes loot boxes out of the received list itself, so the opening window shows only the
        // other items.
        items.RemoveAll(item => item.Type == ItemType.LootBox);
        WindowsController.Show(WindowType.ChestOpened, new ChestOpenedParams(items, "0350", type));
        SetUserLootBoxes();
    }
}
