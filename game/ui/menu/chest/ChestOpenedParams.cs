using GameItems;

namespace Grimwall;

/// <summary>What a loot box held. The title is a text key.</summary>
public readonly record struct ChestOpenedParams(List<GameItem> GameItems, string Title, LootBoxType ChestType);
