namespace Tavrel.Content.Quests;

/// <summary>Aunt Wilma let rooms, and nobody has given the lodgers notice.</summary>
[ContentModule]
internal sealed class FormerTenants() : GuidedStory("Main_OperationCleaning")
{
    private static readonly (string Name, Trade Trade)[] lodgers = [("MrAbel", Trade.Clerk), ("MrDunn", Trade.Storeman), ("MrPike", Trade.Miner)];

    public static void Register()
    {
        foreach (var (name, trade) in lodgers) Named.Register(name, Breed.Walker, trade, also: trade == Trade.Clerk ? InsistsOnStamps : null);
    }

    protected override void Write()
    {
        StartsInStory(order: 100);

        In(SceneName.Home);
        var road = At(-25, -4.5f);
        Use("ReadRentBook", Prop("RentBook", Stock.MailSacks, At(-8.2f, -1.2f), seconds: 2));
        Defend("FirstWave", road, Lodger(0));
        WithBandages(Breathe("TenMinutes", road));
        WithBandages(Defend("SecondWave", road, Lodger(1), Lodger(2)));
        Search("Deposit", Box("Luggage", Containers.Suitcase, At(-21.6f, -4.1f)));

        Reward(experience: 120, gold: 5);
    }

    private static Squad Lodger(int index) => Named.One(lodgers[index].Name);

    private static void InsistsOnStamps(SceneObject abel)
    {
        const float Stubborn = 1.6f;
        var body = abel.Need<EnemyCharacterController>();
        body.StartHealth = (int)(body.StartHealth * Stubborn);
        abel.Add<MakesForTheCounter>();
    }

    /// <summary>He has no eyes for the hero until he is struck, finds him between himself and the counter, or has waited there for long enough.</summary>
    private sealed class MakesForTheCounter : Component
    {
        private const float SecondsBetweenLooks = 0.25f, InHisWay = 2.2f, AtTheCounter = 1.3f, SecondsToBeServed = 6, MostSeconds = 60;

        private static readonly Vector3 counter = new(PostOffice.CounterX, 0, PostOffice.CounterZ - 1.3f);

        private EnemyCharacterController abel = null!;
        private float age, waited;

        protected override void Started()
        {
            abel = Object.Need<EnemyCharacterController>();
            Every(SecondsBetweenLooks, Look);
        }

        private void Look()
        {
            if (abel.IsDead || abel.movementController is not { } legs || PlayerMainCharacterController.Instance is not { } hero) return;
            age += SecondsBetweenLooks;
            if (Vector3.Distance(Position, counter) < AtTheCounter)
            {
                if (waited == 0) Say("Stamps");
                waited += SecondsBetweenLooks;
            }
            var way = Euler.Direction(Position, counter);
            bool isBarred = waited == 0 && Vector3.Distance(Position, hero.Position) < InHisWay && Vector3.Dot(way, Euler.Direction(Position, hero.Position)) > 0.5f;
            if (!legs.isHunting && !legs.HasTakenDamage && !isBarred && waited < SecondsToBeServed && age < MostSeconds)
            {
                abel.StartPosition = counter;
                legs.NoticesNobodyUntil = GameTime.Now + 2 * SecondsBetweenLooks;
                return;
            }
            Say(isBarred ? "Queue" : "NotWilma");
            legs.NoticesNobodyUntil = 0;
            legs.HeroSpotted();
            Destroy();
        }

        private static void Say(string words) => Status.Instance?.AddQuestMessage("MrAbel/" + words);
    }
}
