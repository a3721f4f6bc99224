using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A miner goes to the pit three years after his last shift, and his wife would like him to sit down.</summary>
internal sealed class HeNeverEats() : NoticeStory("Callboard_HeNeverEats")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.White);

        In(SceneName.LevelRocksEasy);
        Kill("Gang", At(15, 25), (Trade.Miner, 4));
        Search("Tin", Box("Tin", Containers.Sacks, At(12.6f, 26.4f), Resources_CompanyMedal));
        HandIn("Return", Resources_CompanyMedal);

        Reward(experience: 350, gold: 10, (Food_MeatPie, 2));
    }
}
