/*
 * On start it has the quest controller launch whatever is due in questLineName, and only then
 * reads the line's current quest. That one result decides whether the swap quest is restored,
 * which dialogue message goes out and whether the mark shows. From then on TOGGLE_EXCLAMATION_NOTE
 * events for the same line switch the mark, for as long as the component is switched on.
 */
using Tavrel.Game.Characters;

namespace Tavrel.Game.Quests;

/// <summary>Stands at Tony. When the scene starts it launches his next quest if that is due, and it shows the mark over him.</summary>
public sealed class TonyPickaxeController : Component
{
    public const string SwapQuest = "TonyPickaxeQuest_BreakingBad", LastDealNode = "DealComplete2", LessonNode = "LearnBlueprint";

    public string questLineName = "";
    public SceneObject exclamationNote = null!;

    protected override void Started()
    {
        var lines = NPC_QuestController.Instance;
        lines?.LaunchIfDue(questLineName);
        var current = lines?.GetCurrentQuest(questLineName);
        if (current?.quest == SwapQuest) RestoreSwap(QuestJournal.Instance!.FindQuest(SwapQuest)!);
        if (current != null) QuestBus.Send(this, "ShowStartDialogue:" + current.quest);
        // Without a quest controller current is null as well, so the mark is hidden.
        exclamationNote.SetActive(current != null);
    }

    protected override void SwitchedOn() => TypedBus.Listen<string, bool>(NpcEvents.TOGGLE_EXCLAMATION_NOTE, Toggle);

    /// <summary>
    /// Leaves with the same type arguments, event and method with which SwitchedOn listens.
    /// </summary>
    protected override void SwitchedOff() => TypedBus.Leave<string, bool>(NpcEvents.TOGGLE_EXCLAMATION_NOTE, Toggle);

    private static void RestoreSwap(Quest quest)
    {
        quest.GetNode("Location1PreLoaded")?.SetState(QuestNodeState.Active);
        quest.GetNode("Location2PreLoaded")?.SetState(QuestNodeState.Active);
        if (quest.GetNode(LastDealNode)?.State == QuestNodeState.True) quest.GetNode(LessonNode)?.SetState(QuestNodeState.True);
    }

    private void Toggle(string line, bool isShown)
    {
        if (line == questLineName) exclamationNote.SetActive(isShown);
    }
}
