using Tavrel.Game.Quests;

namespace Tavrel.Game.Characters;

/// <summary>What spawners ask of the hero's journal, by quest id.</summary>
internal static class SpawnerQuests
{
    public static bool IsKnown(string id) => MiniQuestsController.Instance?.GetActualQuest(id) != null;

    public static bool IsActive(string id) => MiniQuestsController.Instance?.GetActualQuest(id) is { State: QuestState.Active };
}
