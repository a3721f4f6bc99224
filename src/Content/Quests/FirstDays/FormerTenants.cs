using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Aunt Wilma let rooms, and nobody has given the lodgers notice.</summary>
internal sealed class FormerTenants() : GuidedStory("Main_OperationCleaning")
{
    protected override void Write()
    {
        StartsInStory(order: 100);

        In(SceneName.Home);
        var road = At(-25, -4.5f);
        Use("ReadRentBook", Prop("RentBook", Stock.MailSacks, At(-13, -2.4f), seconds: 2));
        Defend("FirstWave", road, Trade.Clerk);
        WithBandages(Defend("SecondWave", road, Trade.Storeman, Trade.Miner));
        Search("Deposit", Box("Luggage", Containers.Suitcase, At(-22, -2)));

        Reward(experience: 120, gold: 5, (Heal_Bandages, 2));
    }
}
