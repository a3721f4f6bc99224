/*
 * Plays the end of the quest at Home, where Parcel has left the story: the sign is turned, the
 * mail comes, the cheque is stamped and the late shift walks off. Both cutscenes send a message
 * when they end, and the Await step for that message goes on from there. One queue of extras
 * serves three steps; a second one, furnished apart, stands there once the quest is won.
 */
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Some weeks later, eight in the morning: there is a ferry. It plays by itself but for one key.</summary>
internal sealed partial class DangerousDelicacies
{
    /// <summary>
    /// Each is sent by a scene and awaited by a step, so both ends must use the same string or the
    /// story stops there.
    /// </summary>
    private const string MailHasCome = "TheMailHasCome", ShiftIsOver = "TheShiftIsOver";
    /// <summary>
    /// Time is a share of the day; Queue is the z of the whole line, Apart the distance in x from
    /// one place to the next.
    /// </summary>
    private const float EightInTheMorning = 8 / 24f, Queue = -3.4f, Apart = 1.6f;

    /// <summary>
    /// Static fields are set in the order of the text, so counter must come before besideCounter,
    /// which works out at (-4.6, 0, -4.2).
    /// </summary>
    private static readonly Vector3 pier = new(21, 0, -2.8f), counter = new(-6.6f, 0, -2.4f), awning = new(-4.4f, 0, -0.6f), path = new(2, 0, Queue),
        besideCounter = counter + new Vector3(2, 0, -1.8f);

    /// <summary>From the door on. Between them stand three of the late shift, and nobody is in anybody's way.</summary>
    private static readonly TypeCharacter[] neighbours = [Adventurer, Tolik, Marina, OldRoss, Observer];
    private static readonly Trade[] lateShift = [Trade.Miner, Trade.Clerk, Trade.Storeman];

    private void SomeWeeksLater()
    {
        Use("Open", Prop("Sign", EndingProps.OpenSign, At(-4.4f, -2, turn: 170), "Verb/Turn"))
            .OnDone(new TimeLapse(EightInTheMorning));
        var waiting = Extra(At(path.X, path.Z), _ => PeopleInLine());
        waiting.Vanishes = true;
        var mail = Extra(At(path.X, path.Z), _ => TheMailComes(), MailHasCome);
        mail.Vanishes = true;
        Await("Mail", MailHasCome).With(waiting, mail);
        var cheque = Prop("Cheque", QuestProps.Page, At(counter.X + 0.8f, counter.Z - 0.8f), "Verb/Stamp", seconds: 1);
        cheque.Vanishes = true;
        // He stands where TheMailComes leaves its own Johnny, so he seems to have stayed.
        var johnny = Extra(At(besideCounter.X, besideCounter.Z), _ => Npc.Person(Johnny, besideCounter, 300));
        johnny.Vanishes = true;
        Use("Stamp", cheque).With(waiting, johnny);
        var blasts = Extra(At(path.X, path.Z), _ => TwoBlasts(), ShiftIsOver);
        blasts.Vanishes = true;
        // The queue is needed here too: TwoBlasts looks for the late shift in it by name.
        Await("Blasts", ShiftIsOver).With(waiting, johnny, blasts);

        // The queue stays, and each has a word.
        Furnish(SceneName.Home, site =>
        {
            var queue = new SceneObject("People with letters", site.Ground).Off();
            foreach (var (index, who) in neighbours.Index())
            {
                // Even places, as in PeopleInLine, so the gaps of the late shift stay open.
                var place = PlaceInLine(index * 2);
                var person = site.Person(who, place.X, place.Z, 270).Listens(news: () => $"Quest/LastScene/{who}").Into(queue);
                person.Position = place; // on the boards of the pier, not on the ground below them
            }
            Cues.Put(site.Ground, cues => cues.While(new JournalQuest(QuestId).Successful, queue));
        });
    }

    /// <summary>
    /// Place 0 is at x = -3, place 1 at -1.4, and place 8, the last neighbour's, at 9.8.
    /// </summary>
    private static Vector3 PlaceInLine(int place) => new(-3 + place * Apart, 0, Queue);

    private static SceneObject PeopleInLine()
    {
        var line = new SceneObject("Queue");
        foreach (var (index, who) in neighbours.Index()) Npc.Person(who, PlaceInLine(index * 2), 270).Into(line);
        // They take places 1, 3 and 5. TwoBlasts finds them by these names, so change both
        // together.
        foreach (var (index, trade) in lateShift.Index())
            Staff.Waits(trade, index, PlaceInLine(index * 2 + 1), 270).Into(line).Name = "Late " + index;
        return line;
    }

    private static SceneObject TheMailComes()
    {
        const float Seconds = 33;
        var scene = new CutSceneBuilder(new SceneObject("Mail"), Seconds).FadeIn(1.6f, after: 5)
            .Cue(0.2f, () => Acting.Sound("radio-tune")).Caption(0.4f, "Quest/LastScene/Radio")
            .Look(4.6f, pier, 0.1f, distance: 0.75f).Cue(5.4f, () => Acting.Sound("surf")).Caption(5.6f, "Quest/LastScene/Later")
            .Look(11, path, 3).Caption(12, "Quest/LastScene/Queue")
            .Look(18, awning, 2, distance: 0.6f).Cue(19.4f, () => Acting.Sound("handbell")).Caption(20, "Quest/LastScene/One")
            .Caption(24, "Quest/LastScene/Cheque").Caption(29, "Quest/LastScene/Date");
        var johnny = Npc.Person(Johnny, pier, 270);
        // He waits until second 6, then walks until 18, when the camera turns to the awning.
        scene.Move(johnny, (0, pier), (6, pier), (18, besideCounter), (Seconds, besideCounter));
        scene.Scene.Ended += () => QuestBus.Send(scene.Root, MailHasCome);
        return scene.Root;
    }

    private static SceneObject TwoBlasts()
    {
        const float Seconds = 22;
        var scene = new CutSceneBuilder(new SceneObject("Blasts"), Seconds).Look(0, path, 1)
            .Cue(0.6f, () => Acting.Sound("siren")).Cue(3.6f, () => Acting.Sound("siren")).Caption(0.8f, "Quest/LastScene/Blasts")
            .Cue(5, () =>
            {
                // The waiting figures go in the same second as their walking doubles appear on the
                // same spots.
                for (int i = 0; i < lateShift.Length; i++) World.FindObject("Late " + i)?.SetActive(false);
            })
            .Look(10, awning, 1.6f, distance: 0.6f).Caption(10.6f, "Quest/LastScene/Seat").Caption(15, "Quest/LastScene/Open")
            .Cue(18.4f, () => Acting.Sound("handbell")).Caption(18.6f, "Quest/LastScene/ToGo");
        for (int i = 0; i < lateShift.Length; i++)
        {
            Vector3 from = PlaceInLine(i * 2 + 1), aside = from + new Vector3(0.6f, 0, -2), away = new(20, 0, -9 - i);
            var worker = Staff.Posed(lateShift[i], from, 90, Gaits.Walk, look: i).Off();
            // The second key holds each double in place until it is shown. The middle one then
            // steps from x = 1.8 to 2.4, out of the line, and is away by second 20.
            scene.Cue(5, () => worker.SetActive(true)).Move(worker, (0, from), (5, from), (6.4f, aside), (Seconds - 2, away), (Seconds, away));
            worker.SetActive(false);
        }
        scene.Scene.Ended += () => QuestBus.Send(scene.Root, ShiftIsOver);
        return scene.Root;
    }
}
