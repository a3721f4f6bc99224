using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A miner goes to the pit three years after his last shift, and his wife would like him to sit down.</summary>
internal sealed class HeNeverEats() : NoticeStory("Callboard_HeNeverEats")
{
    private const string Lunch = "MrAbelHasHisLunch";

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.White);
        OnStart(new HoldfastItemQuestAction(Food_Sandwich, 1));

        In(SceneName.LevelRocksEasy);
        var abel = Extra(At(15.4f, 25), place => Staff.UntilTold("Mr Abel", Trade.Miner, place, 150, Idles.Sway, Lunch));
        Kill("Gang", At(11, 26), (Trade.Miner, 3)).With(abel);
        Bring("Lunch", Prop("Block", Stock.Stool, At(14, 23.8f), "Verb/Use", seconds: 1), Food_Sandwich).With(abel).ThenSends(Lunch);
        Search("Medal", Box("Things", Containers.Sacks, At(12.6f, 26.4f), Resources_CompanyMedal));
        HandIn("Return", Resources_CompanyMedal);

        Reward(experience: 350, gold: 5, (Food_MeatPie, 2));
    }
}
