using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>Something that a deal asks for or gives.</summary>
public sealed record QuestDealItemBase(InventoryItemBase item, int amount);
