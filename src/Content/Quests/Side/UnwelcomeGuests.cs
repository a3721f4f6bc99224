/*
 * Sets two guards behind a desk and lets the player answer as staff or as a visitor. Write
 * declares the steps: reaching the desk opens the talk, then one branch brings iron ore and sends
 * the guards away, while the other turns them into enemies. Scenery and people are passed to steps
 * through With, so what stands at the desk depends on which lists a step is given. SeeEachOtherOff
 * ends the staff branch by message.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Two guards ask whoever comes by whether he is staff or a visitor, and have never asked each other.</summary>
internal sealed class UnwelcomeGuests() : QuestStory("LocationQuest_UnwelcomeGuests")
{
    private static readonly Vector2 desk = new(-20.2f, -19.8f), gate = new(-35, -38);

    private static readonly Model deskWithForms = Stock.Low(() =>
    {
        var kit = new MeshKit(2621).Paint(Plank).Legs(0.7f, 0.35f, 0.74f).Box(new(0, 0.76f, 0), new(1.7f, 0.07f, 0.9f), 0.02f);
        // The stacks grow taller but share one base. Boxes are placed by their centre, so the
        // heights 0.14, 0.24 and 0.34 at y 0.86, 0.91 and 0.96 all reach down to 0.79, just into
        // the desk top at 0.795.
        for (int stack = 0; stack < 3; stack++)
            kit.Paint(stack == 1 ? Mint : Paper).Box(new(stack * 0.42f - 0.5f, 0.86f + stack * 0.05f, 0.05f), new(0.3f, 0.14f + stack * 0.1f, 0.4f));
        return kit.Paint(Red).Column(0.72f, 0.8f, 0.2f, 0.1f, 0.06f, 7).Paint(BarkDark).Column(0.72f, 0.9f, 0.2f, 0.12f, 0.03f, 6)
            .Shine(Brass, 0.3f).Blob(new(0.7f, 0.82f, -0.2f), new(0.16f, 0.12f, 0.16f), 0, 0);
    }, 1.7f, 0.9f, 0.9f);

    private static readonly Model sign = Lettering.Board("VISITORS/UNWELCOME", Slate, Mustard, letters: 0.22f);

    protected override void Write()
    {
        StartsInFreshPlace(needsScript: true, level: 8);
        Furnish(SceneName.LevelRocksMedium, _ => new SceneObject(Id).Add<InterestPlaceQuestHelper>(place => place.questsCanActivate = [Id]));

        In(SceneName.LevelRocksMedium);
        var forms = Prop("Forms", deskWithForms, At(desk.X, desk.Y, turn: 160), "Verb/Read", seconds: 1.5f);
        var clerk = Person(AGRFighter2, At(desk.X - 0.4f, desk.Y + 1.1f, turn: 160), Bearing.Akimbo, name: "Clerk");
        var second = Person(AGRFighter, At(desk.X + 1.7f, desk.Y + 0.7f, turn: 190), name: "Second");
        // The full scene at the desk, kept in one array so that the steps before the guards turn
        // show the same things.
        Staged[] post = [forms, clerk, second, Scenery(sign, At(desk.X - 3, desk.Y - 0.3f, turn: 150)),
            Scenery(Stock.TrafficCone, At(desk.X - 1.6f, desk.Y - 1.3f), At(desk.X + 1.4f, desk.Y - 1))];

        // Built from a callback at the step's place: a volume of 4 that carries the helper. It
        // belongs to the Gate step alone, so the arrival is not watched for later.
        var arrival = Extra(At(desk.X, desk.Y - 1.4f), place =>
            new SceneObject("Before the desk") { LocalPosition = place }.Volume(4).Add<UnwelcomeGuestsHelper>().Object);
        Go("Gate", At(desk.X, desk.Y - 1.4f)).Until("ShowDialog_AGR").With(post).With(arrival);
        Either(
            () =>
            {
                Answer("Staff", clerk).With(post);
                Bring("Ore", clerk, (Resources_IronOre, 4)).FoundNear(At("IronCut")).With(post).Gives((Food_Sandwich, 2))
                    .OnDone(new CallQuestAction(_ => SeeEachOtherOff(clerk, second)));
            },
            () =>
            {
                Answer("Visitor", clerk).With(forms);
                // The friendly clerk and second are left out here, because turned fighters of the
                // same types take their place. Passing post would stand both pairs at the desk.
                Kill("Removal", At(desk.X, desk.Y + 1), Turncoats.Turned(AGRFighter2, (Food_Sandwich, 2)), Turncoats.Turned(AGRFighter)).With(forms);
                Use("Read", forms);
            });

        Reward(experience: 200, gold: 5);
    }

    /// <summary>
    /// Every guard must be told what to wait for before the single message goes out; sent first, it
    /// would find nobody listening. Guards without an object are skipped.
    /// </summary>
    private static void SeeEachOtherOff(params QuestThing[] guards)
    {
        const string Leave = "UnwelcomeGuestsLeave";
        foreach (var guard in guards) guard.Object?.RunsOff(Leave, gate);
        QuestBus.Send(null, Leave);
    }
}
