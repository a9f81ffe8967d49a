/*
 * Creates slots from a template and keeps them for later calls. CreateSlots numbers them from 1 in
 * the list's order. SetSlotsGotten then compares those numbers with the ladder's progression.
 */
namespace Grimwall;

/// <summary>Keeps the slots of the survival ladder, one for each reward.</summary>
public sealed class WindowInsanityRewardSlotsController
{
    private readonly List<InsanityGameItemUI> _createdList = [];

    public void CreateSlots(InsanityGameItemUI template, Node holder, List<InsanityReward> rewards)
    {
        for (int i = 0; i < rewards.Count; i++)
        {
            InsanityReward reward = rewards[i];
            // Points identify a slot, so showing the ladder again refills existing slots instead
            // of adding more.
            InsanityGameItemUI? slot = _createdList.Find(made => made.Reward.Points == reward.Points);
            if (slot is null)
            {
                slot = PrefabLoader.CreateObject(template, holder)!;
                slot.Node.Active = true;
                _createdList.Add(slot);
            }
            slot.Init(i + 1, reward);
        }
    }

    public void SetSlotsGotten(float progression)
    {
        foreach (InsanityGameItemUI slot in _createdList)
            slot.SetGotten(progression >= slot.Number);
    }
}
