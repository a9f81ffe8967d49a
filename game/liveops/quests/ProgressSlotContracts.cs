/*
 * Shows one slot of the contract's track in one of four looks. Init can run again for a new state:
 * it stores the number, switches every look off and then switches on the one list that fits the
 * prize. A tap passes the slot itself to the ProgressContracts above it in the tree.
 */
using GameItems;

namespace Grimwall;

/// <summary>One position on the contract's track, with its prize if it has one.</summary>
public sealed class ProgressSlotContracts : Component
{
    [FromTemplate]
    private Node[] _objectsWithoutReward = [];

    /// <summary>The look of a prize that is not reached yet.</summary>
    [FromTemplate]
    private Node[] _objectsWhenClose = [];

    [FromTemplate]
    private Node[] _objectsWhenWaitForTap = [];

    [FromTemplate]
    private Node[] _objectsWhenFullComplete = [];

    [FromTemplate]
    private GameItemUI _itemUI;

    [FromTemplate]
    private Button _hasRewardButton;

    public int Number { get; private set; }

    public void Init(ProgressContract prize)
    {
        Number = prize.number;
        // SetActiveList only switches things on, so without this step the look of an earlier Init
        // would stay visible beside the new one.
        HideAll();
        SetActiveList(prize);
    }

    private void HideAll()
    {
        SetActiveObjInList(_objectsWithoutReward, false);
        SetActiveObjInList(_objectsWhenClose, false);
        SetActiveObjInList(_objectsWhenWaitForTap, false);
        SetActiveObjInList(_objectsWhenFullComplete, false);
        _hasRewardButton.Interactable = false;
    }

    private void SetActiveList(ProgressContract prize)
    {
        // No reward id and an id without an entry in DB.RewardItems are treated alike. The button
        // stays disabled from HideAll.
        if (prize.rewardId is not short id || !DB.RewardItems.TryGetValue(id, out RewardItem[]? items))
        {
            SetActiveObjInList(_objectsWithoutReward, true);
            return;
        }
        Node[] look = prize.state switch
        {
            ProgressContractState.Closed => _objectsWhenFullComplete,
            ProgressContractState.WaitForTap => _objectsWhenWaitForTap,
            _ => _objectsWhenClose,
        };
        SetActiveObjInList(look, true);
        _hasRewardButton.Interactable = prize.state == ProgressContractState.WaitForTap;
        // The view has room for one item, so the first stands for the whole prize. An empty list
        // leaves the view as it was.
        if (items.ToGameItems() is [var first, ..])
            _itemUI.Setup(first);
    }

    private static void SetActiveObjInList(Node[] objects, bool active)
    {
        foreach (Node node in objects)
            node.Active = active;
    }

    public void OnTakeClick() => Node.GetAbove<ProgressContracts>()!.OnSlotClick(this);
}
