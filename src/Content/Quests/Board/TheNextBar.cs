using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A band has practised one bar for three years, beside somebody's bedroom window in Wet Valley.</summary>
internal sealed class TheNextBar() : NoticeStory("Callboard_TheNextBar")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Red, level: 13);

        In(SceneName.LevelJungleMedium);
        Kill("Band", At(-33, 17), (Breed.Preacher, 1), (Trade.Clerk, 3), (Breed.Bruiser, 1));
        Search("Guitar", Box("Case", Containers.Suitcase, At(-31, 20), Trash_BrokenGuitar));
        HandIn("Return", Trash_BrokenGuitar);

        Reward(experience: 600, gold: 5, (Heal_Bandages, 2));
    }
}
