/*
 * Stages the clearing out of three former lodgers, who come up the road in two waves after the
 * rent book is read. One table of names and trades feeds both Register, which makes them known as
 * named foes, and Lodger, which picks them for the waves. The clerk also gets more health and two
 * components: MakesForTheCounter walks him past the hero until something provokes him, and
 * FullInTray blunts one blow from the front.
 */
namespace Tavrel.Content.Quests;

/// <summary>Aunt Wilma let rooms, and nobody has given the lodgers notice.</summary>
[ContentModule]
internal sealed class FormerTenants() : GuidedStory("Main_OperationCleaning")
{
    /// <summary>
    /// The order counts: entry 0 comes alone in the first wave, 1 and 2 together in the second. Any
    /// entry with the trade Clerk gets the special behaviour.
    /// </summary>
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
        // The product is cut to a whole number: 100 becomes 160, and 33 becomes 52.
        body.StartHealth = (int)(body.StartHealth * Stubborn);
        abel.Get<RushAttack>()?.IsAnswer = false; // in the second tier he throws files at everybody anyway
        abel.Add<MakesForTheCounter>();
        abel.Add<FullInTray>();
    }

    private static void Say(string words) => Status.Instance?.AddQuestMessage("MrAbel/" + words);

    /// <summary>
    /// He takes the hero for his landlady, and has no eyes for him until he is struck, finds him between himself and the counter, or has waited there for
    /// long enough.
    /// </summary>
    private sealed class MakesForTheCounter : Component
    {
        private const float SecondsBetweenLooks = 0.25f, InHisWay = 2.2f, AtTheCounter = 1.3f, SecondsToBeServed = 6, MostSeconds = 60, Greets = 11;

        private static readonly Vector3 counter = new(PostOffice.CounterX, 0, PostOffice.CounterZ - 1.3f);

        private EnemyCharacterController abel = null!;
        private float age, waited;
        private bool hasGreeted;

        protected override void Started()
        {
            abel = Object.Need<EnemyCharacterController>();
            Every(SecondsBetweenLooks, Look);
        }

        /// <summary>
        /// Every quarter second he is either kept on his way or, once provoked, let loose for good.
        /// Looks made while he is dead or there is no hero don't count towards his age.
        /// </summary>
        private void Look()
        {
            if (abel.IsDead || abel.movementController is not { } legs || PlayerMainCharacterController.Instance is not { } hero) return;
            age += SecondsBetweenLooks;
            if (Vector3.Distance(Position, counter) < AtTheCounter)
            {
                // True only on the first look at the counter, since the next line raises it; 24
                // such looks make the six seconds. Time is not reset if he is pushed away.
                if (waited == 0) Say("Stamps");
                waited += SecondsBetweenLooks;
            }
            var way = Euler.Direction(Position, counter);
            // Being barred counts only before he has reached the counter; after that the hero may
            // stand close to him.
            bool isBarred = waited == 0 && Vector3.Distance(Position, hero.Position) < InHisWay && Vector3.Dot(way, Euler.Direction(Position, hero.Position)) > 0.5f;
            if (!legs.isHunting && !legs.HasTakenDamage && !isBarred && waited < SecondsToBeServed && age < MostSeconds)
            {
                if (!hasGreeted && Vector3.Distance(Position, hero.Position) < Greets) Greet();
                abel.StartPosition = counter;
                // Reaches two looks ahead, so each look renews it before it lapses.
                legs.NoticesNobodyUntil = GameTime.Now + 2 * SecondsBetweenLooks;
                return;
            }
            Say(isBarred ? "Queue" : "NotWilma");
            // Lifts what is left of that half second, or he would go on overlooking the hero he is
            // now set on.
            legs.NoticesNobodyUntil = 0;
            legs.HeroSpotted();
            Destroy();
        }

        private void Greet()
        {
            hasGreeted = true;
            Say("HomeFirst");
        }
    }

    /// <summary>Three years of his post lie in the tray on his chest. It stops the hero's first blow or shot from the front.</summary>
    private sealed class FullInTray : Component
    {
        private const int PercentStopped = 95, Letters = 16;
        private const float Chest = 1.1f;

        private EnemyCharacterController abel = null!;
        /// <summary>
        /// health starts at 0, so the first frame can't take his full health for a blow.
        /// </summary>
        private int own, health;

        protected override void Started()
        {
            abel = Object.Need<EnemyCharacterController>();
            own = abel.Armor;
        }

        protected override void Frame()
        {
            // Compares with the last frame before the armour is set anew, so the armour still
            // tells whether the tray was up when the blow fell. A blow from behind meets his own
            // armour and leaves the tray for later.
            bool isStruck = abel.Health < health;
            health = abel.Health;
            if (isStruck && abel.Armor > own) Spill();
            else abel.Armor = IsHeldOut ? PercentStopped : own;
        }

        /// <summary>
        /// Up only while the hero is attacking from somewhere in the half circle before him.
        /// </summary>
        private bool IsHeldOut => PlayerMainCharacterController.Instance is { movementController.State: BaseMovementController.CharacterState.Attacking } hero
            && Vector3.Dot(Object.Forward, Euler.Direction(Position, hero.Position)) > 0;

        private void Spill()
        {
            var tray = Position + Vector3.UnitY * Chest;
            SoundSource.PlayAt(Audio.Clip("paper"), tray);
            ParticleQueue.Emit(Signs.Sheets, tray, Letters);
            ParticleQueue.Emit(Signs.LoosePage, Position, Letters / 2);
            Say("Post");
            // Must come before the component goes, since nothing would lower the armour from 95
            // afterwards.
            abel.Armor = own;
            Destroy();
        }
    }
}
