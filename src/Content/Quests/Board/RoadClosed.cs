using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A roadblock came with charges to open it again, and with nobody to light them.</summary>
internal sealed class RoadClosed() : NoticeStory("Callboard_RoadClosed")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Red, level: 24, after: BadSignal.QuestId);
        OnStart(new SetPlayerPrefsIntValueQuestAction(RoadblockExplodeObject.Armed, 1));

        Go("Location", SceneName.AbandonedMinersVillage);
        Use("Open", Resident("Roadblock")).Until("RoadBlockExploded");

        Reward(experience: 800, gold: 5, (Food_Cocoa, 2));
    }
}
