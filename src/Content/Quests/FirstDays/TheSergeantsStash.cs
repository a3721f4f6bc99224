/*
 * Leads the hero past two blasted walls to a sergeant's chest, then home to report. Write lists
 * the steps in order and furnishes two scenes, home and the cave, whose cues answer to messages
 * and to the quest's current step. One message, KarstCaveRock:Exploded, ties them together: it
 * ends both blasting steps, brings a customer out at home, and has SmokedOut finish off its rats
 * in the cave.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Through a rockfall and a barricade to the arms of a sergeant who was shot. Cadavers don't shoot.</summary>
internal sealed class TheSergeantsStash() : GuidedStory(Stash)
{
    /// <summary>
    /// Both blasting steps wait for the same Exploded message, so the text alone doesn't tell which
    /// wall blew; the step and the scene do. The cues below spell it in two halves, which must
    /// change along with it.
    /// </summary>
    private const string Exploded = "KarstCaveRock:Exploded", SecondWall = "Cave rockfall", Chest = "Sergeant's stash";
    private const int Rounds = 12;

    private static readonly ItemName[] parcel = [Clothes_BootsReinforced, Food_PeachJam];

    /// <summary>Whoever has spent a point on that plan finds what it takes, and sews his own.</summary>
    private static bool KnowsBackpacks => GameManager.Instance is { } game
        && ItemManager.database.Crafting(BlueprintCategory.Clothes)?.Making((uint)Clothes_RegularBackpack) is { } plan && game.blueprintPoints.ContainsKey($"{plan._ID}");

    protected override void Write()
    {
        StartsInFirstDays(order: 80);
        OnStart(new MessageQuestAction("DestroyBag"));

        In(SceneName.Home);
        HearRick(Summons);
        Go("ReachCave", At(-25.6f, -5.4f), radius: 6).Sends("RickStaffMove");
        // Blown rock changes where one can walk, so the navigation mesh is rebuilt once the step
        // is done.
        Use("DestroyStones", Resident(Rockfall)).Until(Exploded).OnDone(new BuildNavMeshQuestAction());
        Travel("Location", SceneName.Small_Cave_4_T1_CopyToQuest, "MapArrowActivated").Sends("RickStaff").ThenSends("ArrivedToKarstCave");
        Use("SecondWall", Resident(SecondWall)).Until(Exploded).OnDone(new BuildNavMeshQuestAction());
        Go("FindSergeant", At(-3.4f, 22)).ThenSends("ChestFound");
        Take("OpenStash", Chest, Weapons_HomemadeRifle).ThenSends("RickStaff_Opened");
        Travel("ReturnHome", SceneName.Home, "HomeArrowSergeant").ThenSends("ArrivedHomeSergeant");
        WithBackpack(Talk("Report", Resident(WoundedRick)));

        Reward(experience: 250, gold: 5);
        Furnish(SceneName.Home, _ => Cues.Put(new SceneObject("Behind the rockfall"), PutCustomer));
        Furnish(SceneName.Small_Cave_4_T1_CopyToQuest, site =>
        {
            var quest = new JournalQuest(Id);
            // Starts hidden, and the cue below shows it only at Location or SecondWall. Whoever
            // enters at FindSergeant finds the way open.
            var wall = site.Barricade(new(0, 9), 180).Object.Off();
            wall.Name = SecondWall;
            var rats = wall.Add<SmokedOut>();
            // The contents are settled when the cave is furnished: six cloth for whoever knows the
            // backpack plan, one finished backpack for anyone else.
            site.Container(Containers.WeaponCase, -1.6f, 24.6f, Chest, 170)
                .Holding((Weapons_HomemadeRifle, 1), (Clothes_FootballHelmet, 1), KnowsBackpacks ? (Resources_Cloth, 6u) : (Clothes_RegularBackpack, 1u), (Heal_Bandages, 1))
                .Worn(Weapons_HomemadeRifle, left: Rounds)
                .Add<SealedChestDestroyer>(script => script.QuestMessage = "StashIsGone");
            // Speaks only while nobody hunts the hero and the gravedigger still stands, as the
            // hint to sneak is of no use otherwise.
            Cues.Put(site.Spot("Neck", new(-0.2f, 10.4f), 0, room: 0).Volume(2), cues => cues.OnHeroEnter
                .If(quest.At("FindSergeant")).If(static () => PlayerMainCharacterController.Instance is { HuntingEnemiesCount: 0 }
                    && QuestFoes.FindStanding(Places.Karst.Gravedigger) != null)
                .Say("Quest_Popup/Karst/Digging").Do(HintTrigger.ToSneakUp).DestroySelf());
            Cues.Put(new SceneObject(Id), cues =>
            {
                cues.AtStart.If(quest.At("Location", "SecondWall")).Show(wall);
                // The chest's SealedChestDestroyer is given this same text, so the two have to
                // change together.
                cues.AtStart.If(quest.Successful).Send("StashIsGone");
                cues.On("KarstCaveRock", "Exploded").Do(rats.Blown);
            });
        });
    }

    /// <summary>
    /// The first charge only has to be left in time. The smoke of the second drives the rats out of the planks, at whoever has lit it, and those whom he
    /// leaves in the ring go with the wall.
    /// </summary>
    private sealed class SmokedOut : Component
    {
        private const float BeforeThePlanks = 1.3f;

        /// <summary>
        /// Sideways offsets in the wall's own space, one rat for each.
        /// </summary>
        private static readonly float[] holes = [-1.8f, 0.3f, 1.7f];

        private readonly List<EnemyCharacterController> rats = [];
        private KarstCaveExplodeObject wall = null!;

        protected override void Created() => wall = Object.Need<KarstCaveExplodeObject>();

        /// <summary>
        /// Polls until the wall has been touched, then puts the rats out. Switching itself off at
        /// the end matters: without it, each further frame with the wall touched would add three
        /// more.
        /// </summary>
        protected override void Frame()
        {
            if (wall.IsUntouched) return;
            var rat = Catalogue.Template(Bestiary.Key(Breed.Rat, Tier.T1))!;
            foreach (float aside in holes)
            {
                rats.Add(ComesIn.PutAt(rat, Object.ToWorld(new(aside, 0, BeforeThePlanks)), Object.Rotation).Need<EnemyCharacterController>());
                rats[^1].movementController!.HeroSpotted();
            }
            Status.Instance?.AddQuestMessage("Quest_Popup/Karst/Rats");
            Enabled = false;
        }

        /// <summary>
        /// The reach is the radius of the wall's own blast marker. A rat exactly at that distance
        /// is spared, dead or destroyed ones are skipped, and the others take damage equal to their
        /// present health.
        /// </summary>
        public void Blown()
        {
            float reach = wall.look.markerAOE!.Need<BlastArea>().Radius;
            foreach (var rat in rats)
                if (rat is { IsDestroyed: false, IsDead: false } && Vector3.Distance(rat.Position, Position) < reach) rat.TakeDamage(rat.Health, DamageType.Hit);
        }
    }

    /// <summary>He has stood behind the rockfall with a parcel, and comes through the dust.</summary>
    private void PutCustomer(Cues cues)
    {
        // Shared by the two delayed steps below: the first fills it, the second reads it.
        SceneObject? customer = null;
        // He is placed 0.7 seconds after the blast and gets his parcel 0.8 later, 1.5 in all.
        cues.On("KarstCaveRock", "Exploded").Wait(0.7f)
            .Do(() => customer = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Clerk), -28.8f, -5.4f, 90, Id))
            .Wait(0.8f).Do(() =>
            {
                // He may have been killed or removed during the wait. The return then skips both
                // the parcel and the chase.
                if (customer.OrNone()?.Get<EnemyCharacterController>() is not { IsDead: false } awake) return;
                foreach (var item in parcel) awake.boxTrigger?.AddItem((int)item, 1);
                awake.movementController?.HeroSpotted();
            }).Say("Quest_Popup/Home/BehindTheRockfall");
    }
}
