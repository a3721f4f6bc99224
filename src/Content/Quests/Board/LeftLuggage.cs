using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A travel bag was left on Cold Beach, in the season that didn't end.</summary>
internal sealed class LeftLuggage() : NoticeStory("Callboard_LeftLuggage")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Beige2, after: "BadSignal1Isle");

        In(SceneName.ColdBeach);
        Search("Bag", Box("Bag", Containers.Suitcase, At(27, 4), Resources_PearlNecklace));
        Defend("Owners", Around(14), (Trade.Bather, 3), (Breed.Runner, 1));
        HandIn("Return", Resources_PearlNecklace);

        Reward(experience: 350, gold: 5, (Food_RumBottle, 1));
    }
}
