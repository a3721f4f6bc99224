/*
 * Lays out a main quest in two halves: the hero relieves Rick on the runway, sees him off and
 * wraps him in canvas, then buries him at home. OnTheRunway comes first in Write because its steps
 * lead up to those of AtHome. The way in which Rick was relieved travels between steps as a tag on
 * the running quest, and a message sent at the end of his farewell lets the story go on.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Rick stands guard on the drowned runway, and counts. He was promised that somebody would see him off.</summary>
internal sealed class ThePromise() : QuestStory(QuestId)
{
    public const string QuestId = "Main_ThePromiseShouldBeFulfilled";

    private const string AtRest = "RickIsAtRest", Way = "Way";

    private static readonly JournalQuest journal = new(QuestId);
    /// <summary>
    /// Reads the journal field, so it has to stay below it: static fields are set in the order they
    /// are written. "Bury" is the name of the step in AtHome and must change with it. A null quest
    /// or node doesn't match, which gives false.
    /// </summary>
    private static readonly QuestTest isOnHisWay = journal.Where(static quest => quest is { State: QuestState.Active } && quest.GetNode("Bury") is { State: QuestNodeState.Active });

    /// <summary>Whether Rick is wrapped, and not yet in his grave.</summary>
    public static bool IsRickOnHisWay => isOnHisWay.Holds;

    protected override void Write()
    {
        StartsByScript("Main", level: 32, after: KeepYourEyesOpen.QuestId);
        StartsInStory(order: 810, NeverByLevel, chapter: "10");
        Begins(SceneName.Flooded_Village, with: TypeCharacter.AgataMarkus);

        OnTheRunway(water: new(39, -16));
        AtHome(grave: new(-0.4f, -5.4f), door: new(-6, -0.4f), pierHead: new(22.4f, -2.6f));
        Reward(experience: 2250);
    }

    private void OnTheRunway(Vector2 water)
    {
        Go("Location", TheTower.Id);
        Vector2 sandbags = new(21, -5);
        Go("Runway", At(sandbags.X, sandbags.Y), radius: 2.6f).OnDone(new CallQuestAction(static _ => RickOnGuard.WatchHim())); // from behind the sandbags there, which he never sees
        var guard = new QuestFoes(this, "Promise", At(water.X - 8, water.Y), [Breed.Overtimer], hunts: false) { AreStaged = true };
        // The post calls back once Rick is relieved, and the way is kept as a tag for the
        // farewell. His beat runs from x 37 to x 9, so this spot at x 31 lies on it.
        Step("Promise", new Objective.Defeat(guard), On(SentryCharacterController.Relieved))
            .With(Extra(At(water.X - 8, water.Y), _ => RickOnGuard.Post(Id, water, sandbags, way => Running!.SetTag(Way, way))));

        SceneObject? body = null;
        var rick = Extra(At(water.X, water.Y), place =>
        {
            // Asked each time he is placed: at "Relieved" he is still hurt and the farewell plays,
            // while at the later steps he lies dead and no film starts again.
            bool isOver = !journal.At("Relieved").Holds;
            var rick = RickOnGuard.AtTheWater(place, isOver ? Bearing.Dead : Bearing.Hurt);
            if (!isOver) rick.SayFarewell(Running!.GetTag(Way, SentryCharacterController.Unheard), AtRest);
            // Kept outside the callback so that the canvas step can wrap this same figure later.
            return body = rick;
        }, AtRest);
        rick.Vanishes = true;
        var cap = Takeable("Cap", QuestProps.MarinesCap, At(water.X - 1.3f, water.Y + 0.7f));
        Await("Relieved", AtRest).With(rick, cap);
        Use("Cap", cap).With(rick);
        var canvas = Prop("Canvas", QuestProps.Canvas, At(water.X - 1, water.Y - 0.9f, turn: 100), "Verb/Wrap", seconds: 4);
        canvas.Vanishes = true;
        Use("Canvas", canvas).With(rick).OnDone(new CallQuestAction(_ => body.OrNone()?.IsWrapped()));

        // Nobody else has any business there that evening.
        Furnish(TheTower.Id, site =>
        {
            site.Ground.Add<QuestTurretController>(script =>
            {
                script.Turret = site.Ground.Child("Marshal")!;
                script.quests = [Id];
            });
            // The child is found by name, and the exclamation mark checks nothing, so the name
            // here must match the one in the scene.
            var approach = site.Ground.Child("End of the runway")!;
            Cues.Put(site.Ground, cues => cues.While(!journal.Active, approach));
        });
    }

    private void AtHome(Vector2 grave, Vector2 door, Vector2 pierHead)
    {
        In(SceneName.Home);
        var dug = Prop("Grave", QuestProps.DugGrave, At(grave.X, grave.Y, turn: 350), "Verb/Bury", seconds: 5);
        dug.Vanishes = true;
        // Same place and turn as the open grave, which vanishes, so the cross stands exactly where
        // the hero dug.
        var cross = Prop("Cross", QuestProps.RicksGrave, At(grave.X, grave.Y, turn: 350), "Verb/Read", seconds: 1);
        Use("Bury", dug).Leaves(cross).Awaited().OnDone(new HoldfastItemQuestAction(Resources_Remains, -1)); // which heroes of older saves carry
        Use("Letter", cross).Awaited().OnDone(new HoldfastItemQuestAction(Resources_RicksLetter, -1)); // and so with this
        Cross("There", At(door.X, door.Y), At(pierHead.X, pierHead.Y), radius: 2, startsWithin: 5).Awaited(); // anywhere before the house
        // The same line as "There" with its ends swapped, from the pier back to the door.
        Cross("Back", At(pierHead.X, pierHead.Y), At(door.X, door.Y), radius: 2).Awaited();
    }
}
