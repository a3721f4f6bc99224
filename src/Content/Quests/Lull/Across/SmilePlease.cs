/*
 * Builds a side quest in which the hero stands before three cameras, takes a print, fights the
 * visitors it brings and carries the portrait back to the observer who gave the quest. The steps
 * send Printed and Leaving, which the helper script holds as its two messages. The siren group
 * carries sound, lamp and Wail, and when the helper's SirenActivated arrives, CallTheNeighbours
 * alerts the enemies around the printer.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The Observers' cameras have filed 700 reports, and not one portrait. Somebody sits for them, and is announced ever after.</summary>
internal sealed class SmilePlease() : QuestStory(QuestId)
{
    public const string QuestId = "Side_CaveWithCameras";

    private const string Printed = "PortraitIsPrinted", Leaving = "PortraitIsTaken";

    /// <summary>Where one stands for each of them, by its number.</summary>
    private static readonly (int Camera, Vector2 At)[] sittings = [(3, new(-0.6f, 10.4f)), (5, new(20, -2.4f)), (6, new(-18.6f, 21.6f))];

    protected override void Write()
    {
        In(SceneName.Second_Isle_Behind_the_bridge);
        var observer = Person(Observer, At(-12.4f, 2, turn: 140), name: "Sitter");
        StartsWith(observer, level: 24, after: BadSignal.QuestId);

        Go("Location", SceneName.Nameless_cave);
        // Each sitting becomes a step of its own, named and ended by its number: 3 gives the step
        // "Camera3", which lasts until "Triggered:Camera 3" is sent.
        Together([.. sittings.Select(sitting => (Action)(() =>
            Go($"Camera{sitting.Camera}", At(sitting.At.X, sitting.At.Y), radius: 2).Until($"Triggered:Camera {sitting.Camera}")))]);
        Use("Print", Prop("Printer", QuestProps.Printer, At(18.8f, 19.4f, turn: 170), "Verb/Take", seconds: 2).InSight()).ThenSends(Printed);
        Defend("Visitors", At(3, 9), (Trade.Miner, 2), (Breed.Runner, 1), (Breed.Robot, 1)).ThenSends(Leaving);
        Go("Leave", At(StrayedOut.WayOut.X, StrayedOut.WayOut.Y), radius: 4);
        Talk("Portrait", observer);

        Reward(experience: 1350, gold: 10, Resources_ObserversNotebook);
        In(SceneName.Nameless_cave);
        Script<EscapeFromCaveWithCamerasQuestHelper>((script, set) =>
        {
            script.QuestMessage = Leaving;
            // The second message is the first to be sent: Printed comes with the print, Leaving
            // only after the fight.
            script.SecondQuestMessage = Printed;
            script.Siren = set.Group("Siren");
            script.Siren.Sounds("alarm", loops: true);
            script.Siren.Add<Wail>(wail => wail.Script = script);
            set.Root.Upon(EscapeFromCaveWithCamerasQuestHelper.SirenActivated, CallTheNeighbours);
            set.Site.Lamp(21, 3, 21, new(9, 0.7f, 0.5f), 12, 0.8f).Object.Into(script.Siren);
        });

        // From now on every visitor is announced.
        Furnish(SceneName.Nameless_cave, site => Cues.Put(site.Point("Announcer", new(0, -27)), cues =>
            cues.AtStart.If(new JournalQuest(Id).Successful).Wait(2).Say(Term("Announced"))));
    }

    /// <summary>Whoever works near the screens comes to see who has sat for them.</summary>
    private static void CallTheNeighbours()
    {
        const float Earshot = 16;
        // Without location settings the loop has nothing to go through, and whoever has another
        // kind of movement controller is passed over. The distance is taken from (21, 0, 20): an
        // enemy at (3, 0, 9) is about 21.1 away and hears nothing.
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (Vector3.Distance(one.Position, new(21, 0, 20)) < Earshot) (one.MovementController as EnemyMovementController)?.HeroSpotted();
    }

    private sealed class Wail : Component
    {
        public EscapeFromCaveWithCamerasQuestHelper Script = null!;

        /// <summary>
        /// The helper's message waits one second after the component has started.
        /// </summary>
        protected override void Started() => After(1, Script.SendMessage);
    }
}
