/*
 * Brings the hero to a hermit, has him turn three mirrors, and plays a cut scene at a seat before
 * sending him on to a cave. Visit builds that scene, and its messages drive the steps: Comes, sent
 * at its start, ends Sit, and HasGone, sent at its end, ends Watch. Both steps hold the same
 * visit, so it is still there when the first gives way to the second.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A hermit on Crooked Ridge swears by saucers. What comes is a drone, and it knows the hero's seat.</summary>
internal sealed class DesperateUfology() : QuestStory(QuestId)
{
    public const string QuestId = "Main_DesperateUfology";

    private const string Comes = "SaucerComes", HasGone = "SaucerHasGone";
    /// <summary>
    /// Waits and Seconds are on the scene's clock. With 4 and 13 the saucer sets out at 3, hovers
    /// before the face from 8 to 11 and is away at 13. Waits + 7 has to stay below Seconds, or the
    /// last moves fall out of order.
    /// </summary>
    private const float Dusk = 0.78f, Waits = 4, Seconds = 13;

    protected override void Write()
    {
        StartsInStory(order: 300, level: 9, after: ADogCalledPostman.QuestId, chapter: "05");

        Go("Location", SceneName.LevelRocksMedium);
        var hermit = Person(Hermit, At(-23.6f, 28.6f, turn: 130));
        Talk("Meet", hermit);
        Together(() => Mirror("West", At(-28, 15)), () => Mirror("East", At(-9, 31)), () => Mirror("Arch", At(1, 5)));

        var seat = At(-20.6f, 26);
        string untilDusk = Term("UntilDusk");
        var visit = Extra(seat, place => Visit(place, untilDusk), Comes, HasGone);
        visit.Vanishes = true;
        Furnish(SceneName.LevelRocksMedium, site => site.Reserve(new(-22, 27.6f), 1));
        Go("Sit", seat, radius: 2).Until(Comes).With(hermit, visit);
        Go("Watch", seat, radius: 2).Until(HasGone).With(hermit, visit);
        Talk("Explain", hermit);
        Go("Yawn", SceneName.CaveEntrance2);

        Reward(experience: 700, gold: 5, (Resources_Lens, 1));
    }

    /// <summary>They wait until dusk. Then the saucer comes down to the height of a face, looks, and leaves.</summary>
    private static SceneObject Visit(Vector3 seat, string untilDusk)
    {
        // Both points are reckoned from the seat, so the whole flight moves along if the seat is
        // moved.
        Vector3 face = seat + new Vector3(-1.2f, 1.5f, 1.4f), outOfSight = seat + 40 * Vector3.UnitY;
        var drone = new SceneObject("Saucer").Off();
        drone.Part("Body", QuestProps.Drone);
        drone.Sounds("robot-beep");
        drone.Add<PointLight>(lamp =>
        {
            lamp.Light = new(1.6f, 3.2f, 3.6f);
            lamp.Reach = 6;
        });
        var place = new SceneObject("Watching place") { LocalPosition = seat };
        var scene = new CutSceneBuilder(new SceneObject("Visit", place).Off(), Seconds).AfterTheFight()
            .Look(0, seat + new Vector3(-1.4f, 0, 1.6f), seconds: 4, distance: 0.7f)
            .Caption(0.3f, untilDusk).LaterAt(Waits - 1, Dusk).Caption(Waits, "Quest/Saucer/Comes").Caption(Waits + 4, "Quest/Saucer/Looks")
            .Move(drone, (0, outOfSight), (Waits - 1, outOfSight), (Waits - 0.9f, seat + new Vector3(-10, 5, 6)),
                (Waits + 3, face + new Vector3(-1, 0.6f, 1)), (Waits + 4, face), (Waits + 7, face), (Seconds, seat + new Vector3(12, 16, 18)));
        // SitBack is put before Comes, so that the hero is in his seat when the step changes.
        scene.Cue(0, () => SitBack(seat)).Cue(0, () => QuestBus.Send(place, Comes)).Cue(Seconds, () => QuestBus.Send(place, HasGone));
        // The scene is built switched off, and the activator on this volume is given its root to
        // play.
        return place.Volume(2.5f).Add<TestTimelineActivator>(script => script.timeline = scene.Root).Object;
    }

    /// <summary>A fight may have taken him away from there.</summary>
    private static void SitBack(Vector3 seat)
    {
        const float Near = 2.5f;
        // Without a hero nothing happens. One within 2.5 of the seat is left where he stands,
        // which spares him a needless jump, while one 6 away is set down on it.
        if (Traveller.Hero is { } hero && Vector3.Distance(hero.Position, seat) > Near) Traveller.Place(seat);
    }

    private void Mirror(string name, Spot spot) => Use("Turn" + name, Prop(name, QuestProps.SignalMirror, spot, "Verb/Turn", seconds: 2));
}
