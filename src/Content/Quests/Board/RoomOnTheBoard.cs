/*
 * Asks the hero to use the notice board at Home, found by its shared name, and gives the quest's
 * id to Jill's board script.
 */
namespace Tavrel.Content.Quests;

/// <summary>The notice board of the post office opens again.</summary>
internal sealed class RoomOnTheBoard() : GuidedStory(CallboardController.OpeningQuest)
{
    protected override void Write()
    {
        StartsInStory(order: 305, level: CallboardDynamicContent.LevelNamed);

        In(SceneName.Home);
        Use("Board", Resident(NoticeBoard.Name));

        Reward(experience: 120);
        Script<JillNoticeBoardController>((script, _) => script.secondOptionalQuest = Id);
    }
}
