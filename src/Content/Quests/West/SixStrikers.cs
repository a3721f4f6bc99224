/*
 * Leads the hero from striker to striker, through a second scene for the fifth, and back to the
 * one who sold them. Write orders the steps, and Station and an inline callback fill the same
 * helper type for the two scenes. Figures and groups are given names that steps later pass to
 * Shows, which is how a step brings its part of the scene into view. Messages sent by steps set
 * the scripts going, so both kinds of string have to agree on either side.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Six strikers crossed by boat and vanished in Old Station. The sixth sold the rest.</summary>
internal sealed class SixStrikers() : QuestStory("Main_SearchForRebelsAbandonedStation")
{
    /// <summary>
    /// Names of figures and groups in the scene. Steps use them in Resident and Shows, and Station
    /// must place an object under each name meant for its scene.
    /// </summary>
    private const string First = "First striker", Second = "Second striker", Wounded = "Fourth striker", Young = "Billy on the tower";
    private const string Fifth = "Fifth striker", FifthsTrail = "Fifth striker's trail", Sixth = "Sixth striker", Guards = "Guards in the canteen";
    private const string BillyGoes = "BillyTakesTheNews", FifthDies = "FifthStrikerDies", Counted = "FourStrikersCounted";

    /// <summary>The experience for each of them.</summary>
    private const int ForEach = 200;

    /// <summary>They lie beside the drag marks as if they were what had been dragged.</summary>
    private static readonly (float X, float Z)[] trailSleepers = [(12, -22.4f), (19, -25.8f)];

    /// <summary>They have come back for the van in which they took him away, whoever else has been cleared from the place.</summary>
    private static readonly (float X, float Z, float Turn)[] vanGuards = [(20.4f, -21.6f, 300), (26.4f, -22.4f, 240)];

    protected override void Write()
    {
        StartsInStory(order: 440, level: 19, after: AndNeverthelessItExistsController.Id, chapter: "07");

        Go("FirstLocation", SceneName.Abandoned_observer_station);
        // Find adds experience to a step and returns it, so Shows, With and ThenSends can still
        // follow. Five steps go through it, which makes 5 times 200, or 1000, besides the 700 of
        // the final reward.
        Find(Talk("FindFirstRebel", Resident(First)));
        Find(Use("FindSecondRebel", Prop("Helmet", QuestProps.StrikersKit, At(-25, -1.6f), "Verb/LookInto", seconds: 1.5f))).Shows(Second);
        var wounded = Resident(Wounded);
        Find(Talk("FindFourthRebel", wounded)).Shows(Wounded, Guards);
        Bring("GiveFirstAid", wounded, Heal_FirstAidKit).From(Box("Kit", Containers.MedicineCabinet, At(-1, 27), Heal_FirstAidKit));
        // Two listeners are told here: BillyGoes is for the script that makes Billy run, and
        // Counted is the station helper's SecondMessage.
        Find(Talk("FindBilly", Resident(Young))).Shows(Young).ThenSends(BillyGoes).ThenSends(Counted)
            .With(Guarded("Tower", At(27, 20), (Breed.Guard, 28.6f, 19, 190), (Breed.Runner, 25, 20.4f, 150)));
        // This step is left out of Find because it turns up a trail and not a man. The fifth
        // striker's experience comes with FindFifthNpcSecondLocation.
        Use("FindFifthNpc", Prop("Trail", QuestProps.StrikersKit, At(26, -26, turn: 40), "Verb/LookInto", seconds: 1.5f)).Shows(FifthsTrail);
        Script<SearchForRebelsQuestHelper>(Station);

        In(SceneName.LevelRocksMedium);
        var moss = Resident(Fifth);
        Find(Talk("FindFifthNpcSecondLocation", moss)).InPeace()
            .With(Guarded("Jeep", At(-9, -17), (Breed.Guard, -10.6f, -18.6f, 240)));
        SitWith("LastWords", moss, FifthDies, "ActivateAgrMessage");
        // In this scene FifthRebel is Moss himself, while in Station the same field holds the
        // group with his trail.
        Script<SearchForRebelsQuestHelper>((script, set) =>
        {
            script.QuestMessage = FifthDies;
            script.FifthRebel = set.Figure(Fifth, Moss, new(-8, -16), 150, Bearing.Hurt);
        });

        Go("DialogueSixthNpc", SceneName.Abandoned_observer_station);
        Talk("FindSixthNpc", Resident(Sixth));
        // Clegg is met as a figure in the step before and fought here as an enemy made by
        // Turncoats, who is given the buttons and the tickets.
        Kill("KillSixthNpc", At("Lawn"), Turncoats.Turned(Clegg, (Resources_BrassButton, 4), Resources_PlaneTickets), Breed.Guard).Shows(Wounded);
        Talk("TalkWithObserver", Person(Observer, At(7, -3)));
        Use("AgataDialogue", Prop("Radio", QuestProps.FieldRadio, At(6.4f, 4.6f), "Verb/Use", seconds: 1));

        Reward(experience: 700, gold: 10, (Food_StrikeBiscuits, 4), Resources_TowerKeyCard);
        GoesOnWith(TheGuide.QuestId); // Agata is on the radio already
    }

    /// <summary>Each striker counts, and not only all six.</summary>
    private static Step Find(Step striker) => striker.OnDone(new HeroExperienceQuestAction(ForEach));

    private static void Station(SearchForRebelsQuestHelper script, StageSet set)
    {
        script.SecondMessage = Counted;
        script.FirstRebel = set.Figure(First, LostRebel, new(-22, -21), 130, Bearing.Crossed);
        script.SecondRebel = set.Mute(Second, SecondLostRebel, new(-26.4f, -0.8f), 60, Bearing.Dead);
        script.ThirdRebel = set.Figure(Young, Billy, new(26, 25), 200);
        script.FourthRebel = set.Figure(Wounded, WoundedRebel, new(-8, 23.6f), 140, Bearing.Hurt);
        script.Bodies = set.Bodies(AGRFighter, new(-5.6f, 21.6f), new(-1, 22));
        // The group of bodies gets its name by hand, because the step FindFourthRebel shows it
        // under Guards along with the wounded man.
        script.Bodies.Name = Guards;
        // Footprints, sleepers and van guards are all put into this one group, so that showing
        // FifthsTrail brings them up together. Anything new that belongs to the trail should be
        // put in it too.
        script.FifthRebel = set.Group(FifthsTrail);
        set.Site.Footprints((2, -24), (14, -24), (25, -25.6f)).Into(script.FifthRebel);
        // Index pairs each place with its number, and the number picks the tier: the sleeper at 12
        // is number 0 and gets ForStaff, the one at 19 is number 1 and gets at least T3. The x in
        // the name keeps the two apart.
        foreach (var (i, (x, z)) in trailSleepers.Index())
            set.Site.Ambush(Bestiary.Key(Breed.Walker, TierOf(i), Trade.Clerk), x, z, 60, $"Clerk by the drag marks {x}").Object.Into(script.FifthRebel);
        // The guards are placed by scene coordinates first and parented afterwards, so keepPlace
        // is needed to leave them where they were put.
        foreach (var (i, (x, z, turn)) in vanGuards.Index())
            Bestiary.Place(Bestiary.Key(Breed.Guard, TierOf(i)), x, z, turn, $"Guard by the van {x}").SetParent(script.FifthRebel, keepPlace: true);
        script.SixthRebel = set.Figure(Sixth, Clegg, new(5, 3), 170, Bearing.Akimbo);
        set.Script<BillyRunController>((run, own) =>
        {
            run.QuestMessage = BillyGoes;
            run.NPC = script.ThirdRebel;
            // A second Billy stands where the first does, and this is the one given a place to run
            // to. The script holds both.
            run.SecondNPC = own.Mute("Billy, early", Billy, new(26, 25), 200).RunsOff("Survivall", new(27, 0));
        });

        Tier TierOf(int number) => number == 0 ? set.Site.ForStaff() : set.Site.AtLeast(Tier.T3); // as among the staff, every second suits a hero who has grown
    }
}
