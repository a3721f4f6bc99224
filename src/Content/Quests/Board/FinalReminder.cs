using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The guards have parked where they mustn't, and the last letter about it has a fuse.</summary>
internal sealed class FinalReminder() : NoticeStory("Callboard_FinalReminder")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Light_gray);
        OnStart(new SetPlayerPrefsIntValueQuestAction(CarExplodeObject.Armed, 1));

        Go("Location", SceneName.LevelRocksMedium);
        Use("Reminder", Resident(CrookedRidge.RiggedPickup)).Until("PickupExploded:" + CrookedRidge.RiggedPickup);
        Defend("Called", Around(14), (Trade.Miner, 3));

        Reward(experience: 350, gold: 5, (Resources_ScrapMetal, 4));
    }
}
