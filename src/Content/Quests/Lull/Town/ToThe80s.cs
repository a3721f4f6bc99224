/*
 * Lays out a side quest round one door in Port Lull: the hero knocks, answers, brings a magazine
 * and batteries, and is let in to meet Keith. Write declares the steps and gives the helper two
 * doors for the same doorway, a plain one and the one that Shut builds with its voice and hinge.
 * The message in Opens links the steps to the helper.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Behind one door in Port Lull it is still 1984. It opens for somebody who brings what a quiet evening needs.</summary>
internal sealed class ToThe80s() : QuestStory("Side_ToThe80s")
{
    private const string Door = "Door with a date", Opens = "DoorOf1984Opens";

    private static readonly Vector2 doorway = new(27, 23);

    private static readonly Model leaf = new(() =>
    {
        var kit = Joinery.Leaf(Paints.Pink).Paint(Paints.Paper);
        // The navy strip sits 0.015 further out than the paper plate, or it would be buried in it.
        return kit.Cuboid(Joinery.LeafWidth / 2, 1.2f, -0.06f, 0.4f, 0.3f, 0.02f).Paint(Paints.Navy)
            .Cuboid(Joinery.LeafWidth / 2, 1.3f, -0.075f, 0.24f, 0.1f, 0.01f);
    }, tall: true);

    /// <summary>
    /// The leaf turns by -100 * t * (2 - t) degrees: -75 at t 0.5 and -100 at t 1, slowing towards
    /// the end. It moves the child named "Leaf", which Shut adds.
    /// </summary>
    private static readonly StateMachine hinge = new()
    {
        States =
        [
            new("Shut", null),
            new("Door_Open", new()
            {
                Name = "open", Seconds = 1.2f, Moves = (door, t) => door.Child("Leaf")!.LocalAngles = new(0, -100 * t * (2 - t), 0),
            }),
        ],
    };

    protected override void Write()
    {
        In(PortLull.Id);
        var door = Resident(Door);
        StartsWith(door, level: 28);

        Either(() => Answer("Honest", door), () => Answer("Polite", door));
        Bring("Reading", door, Resources_FashionMagazine)
            .From(Box("Stand", Containers.Suitcase, At(20.6f, 21.4f, turn: 160), Resources_FashionMagazine));
        // The chest holds just the two batteries asked for, so change both numbers together.
        Bring("Batteries", door, (Resources_Battery, 2)).From(Box("Bank", Containers.ToolChest, At(14, 22, turn: 190), (Resources_Battery, 2)));
        var opened = Cue(PortLull.Id, Opens); // on each visit, until it stays open by itself
        Go("Inside", At("Eighties"), radius: 2).With(opened);
        Talk("Keith", Person(Keith, At(25, 26.4f, turn: 150))).With(opened);

        Reward(experience: 1100, gold: 5, HomeFurniture_Gramophone, (Food_SodaBottle, 3));
        Script<ToThe80sQuestHelper>((script, set) =>
        {
            script.QuestMessage = Opens;
            script.quest = Id;
            var frame = set.Site.Point("Doorway of 1984", doorway);
            var plain = Doors.Plain(frame, "Door of 1984");
            // Covers x 22.15 to 29.85 and y 23.15 to 28.85, which takes in Keith at (25, 26.4) but
            // not the doorway at y 23.
            plain.Hides(set.Site, middle: new(26, 26), size: new(7.7f, 5.7f));
            script.ussualDoor = plain.Object;
            script.eventDoor = Shut(set.Root);
        });
    }

    private static SceneObject Shut(SceneObject root)
    {
        var door = root.Barrier(QuestProps.DoorStep, doorway, 0, new(1.1f, 2, 0.2f));
        door.Name = Door;
        // The leaf is modelled from its hinged edge, so half a width to the side centres it while
        // it still turns about that edge.
        door.Part("Leaf", leaf).LocalPosition = new(-Joinery.LeafWidth / 2, 0, 0);
        door.Add<Animator>(animator => animator.Controller = hinge);
        door.Add<UnseenSpeaker>(voice => voice.Who = Keith);
        return door.Usable<SimpleInteractionObject>("Verb/Knock", "Thing/DoorWithADate", knock =>
        {
            knock.interactionType = InteractionType.None;
            // The start, the answers and both deliveries go through this door, so it must bear
            // more than one knock.
            knock.singleUse = false;
            knock.ObjectPoint = new SceneObject("Doormat", door) { LocalPosition = new(0, 0, -1) };
        }).Object;
    }
}
