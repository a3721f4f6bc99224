namespace Tavrel.Content.Quests;

/// <summary>Aunt Wilma let rooms, and nobody has given the lodgers notice.</summary>
[ContentModule]
internal sealed class FormerTenants() : GuidedStory("Main_OperationCleaning")
{
    private static readonly (string Name, Trade Trade)[] lodgers = [("MrAbel", Trade.Clerk), ("MrDunn", Trade.Storeman), ("MrPike", Trade.Miner)];

    public static void Register()
    {
        foreach (var (name, trade) in lodgers) Named.Register(name, Breed.Walker, trade);
    }

    protected override void Write()
    {
        StartsInStory(order: 100);

        In(SceneName.Home);
        var road = At(-25, -4.5f);
        Use("ReadRentBook", Prop("RentBook", Stock.MailSacks, At(-8.2f, -1.2f), seconds: 2));
        Defend("FirstWave", road, Lodger(0));
        WithBandages(Defend("SecondWave", road, Lodger(1), Lodger(2)));
        Search("Deposit", Box("Luggage", Containers.Suitcase, At(-21.6f, -4.1f)));

        Reward(experience: 120, gold: 5);
    }

    private static Squad Lodger(int index) => Named.One(lodgers[index].Name);
}
