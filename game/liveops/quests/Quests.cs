/*
 * Holds the player's quests beside their catalogue, finds one by type and state, and carries the
 * event that redraws views such as QuestBadge.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

public sealed class Quests : UserCatalog<Quest, UserQuest>
{
    /// <summary>Raised when a reply has brought the player's quests, as every profile change does.</summary>
    public static event Action Changed = delegate { };

    public static void RaiseChanged() => Changed();

    public bool TryGetQuest(QuestType type, QuestState state, [NotNullWhen(true)] out Quest? quest)
    {
        quest = null;
        foreach (UserQuest row in UserItems)
        {
            if (row.State != state)
                continue;
            if (!TryGetItem(row.QuestId, out quest))
                return false;
            if (quest.Type == type)
                return true;
        }
        // The loop may leave a quest of another type in the out value, so it is cleared before
        // reporting failure.
        quest = null;
        return false;
    }
}
