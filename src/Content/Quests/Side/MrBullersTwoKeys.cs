/*
 * Builds the quest of the humming container, from Mr Buller's empty bay in the medium rocks to the
 * cave where the container stands now. Write lists the steps and gives Script a block for each
 * place; the second calls Cave, which sets out the assistants, the container and its drone. Steps
 * find them by the name constants, and the two sides talk through Told and the messages made by
 * Tells. The flight animation reaches for parts by the names Cave gives them.
 */
using static Tavrel.Engine.Models.Paints;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A container that hums, two keys to it, and the assistants who hold them: one alive, and one whom nobody has told.</summary>
internal sealed class MrBullersTwoKeys() : QuestStory("Side_ContainerOfDoom")
{
    private const string Owner = "Mr Buller", Living = "Assistant with a key", Late = "Late assistant", Humming = "Container that hums";
    /// <summary>
    /// KeyIsMissing is the name of a node in the quest, while Told is a message.
    /// </summary>
    private const string KeyIsMissing = "ToFindTheKeys", Told = "LateAssistantIsTold";

    private static readonly Vector2 container = new(8.8f, -21.2f), samples = new(-15.2f, 19.2f);

    /// <summary>Where the container stood until the guards tidied up.</summary>
    private static readonly Model emptyBay = new(() =>
    {
        var kit = new MeshKit(2611).Paint(Humus).Box(new(0, 0.01f, 0), new(1.9f, 0.05f, 1.3f));
        (float X, float Z)[] corners = [(-1.3f, -1), (1.3f, -1), (1.3f, 1), (-1.3f, 1)];
        foreach (var (i, (x, z)) in corners.Index())
        {
            // The remainder leads from the last corner back to the first, so the tape closes the
            // square.
            var next = corners[(i + 1) % 4];
            kit.Paint(Red).Column(x, 0, z, 0.9f, 0.035f, 5);
            for (int part = 0; part < 6; part++)
                kit.Paint(part % 2 == 0 ? Mustard : Charcoal).Tube(Tape(part / 6f), Tape((part + 1) / 6f), 0.03f, 0.03f, 4);

            // Runs straight from post to post but sags between them: t * (1 - t) is 0 at both ends
            // and 0.25 in the middle, so the tape hangs from 0.8 down to 0.675.
            Vector3 Tape(float t) => new(float.Lerp(x, next.X, t), 0.8f - 0.5f * t * (1 - t), float.Lerp(z, next.Z, t));
        }
        return kit;
    }, loose: true);

    private static readonly Model safe = Lettering.Board("PERFECTLY/SAFE", Paper, Teal, letters: 0.2f);

    private static readonly Model box = new(() =>
    {
        var kit = new MeshKit(2612).Paint(Steel).Box(new(0, 0.45f, 0), new(1.9f, 0.9f, 1.3f), 0.04f)
            .Paint(Charcoal).Box(new(0, 0.9f, 0), new(1.7f, 0.02f, 1.1f));
        // Seven stripes of 0.26, with their middles from -0.78 to 0.78, cover 1.82 of the box's
        // 1.9.
        for (int stripe = 0; stripe < 7; stripe++)
            kit.Paint(stripe % 2 == 0 ? Mustard : Charcoal).Box(new(stripe * 0.26f - 0.78f, 0.14f, 0.66f), new(0.26f, 0.16f, 0.03f));
        // Lays the letters in rows of five: the remainder gives the column and the whole-number
        // division the row, so letter 13 lies in column 3 of row 2, both counted from 0. The
        // heights differ by 0.01 in turn, which keeps overlapping sheets out of one plane.
        for (int letter = 0; letter < 14; letter++)
            using (kit.At(new(letter % 5 * 0.34f - 0.68f, 0.92f + letter % 3 * 0.01f, letter / 5 * 0.34f - 0.34f), new(0, letter * 50, 0)))
                kit.Paint(Paper, 0.08f).Box(default, new(0.34f, 0.02f, 0.22f));
        foreach (float side in (float[])[-0.72f, 0.72f])
            kit.Paint(Brass).Box(new(side, 0.56f, 0.67f), new(0.2f, 0.28f, 0.04f)).Shine(Slime).Blob(new(side, 0.78f, 0.68f), new(0.08f), 0, 0);
        return kit;
    }, loose: true);

    /// <summary>Its hinge is the origin.</summary>
    private static readonly Model lid = new(() => new MeshKit(2613).Paint(Steel * 1.08f).Box(new(0, 0.06f, 0.65f), new(1.96f, 0.12f, 1.36f), 0.03f)
        .Paint(Teal).Box(new(0, 0.13f, 0.65f), new(0.8f, 0.02f, 0.5f)), loose: true);

    private static readonly StateMachine flight = new()
    {
        States =
        [
            new("Shut", null),
            new("Fly", new()
            {
                Name = "fly", Seconds = 7, Moves = (thing, t) =>
                {
                    // The climb begins at t = 0.08 and is complete at 0.28; the departure begins
                    // at 0.55, and between the two the drone hovers.
                    float rise = Math.Clamp(t * 5 - 0.4f, 0, 1), away = MathF.Max(0, t - 0.55f) * 2.2f;
                    // Open to the full 115 degrees by t = 1/9, just after the drone begins to
                    // climb. Box, Lid and Drone must exist under these names, or the lookup yields
                    // null here.
                    thing.Child("Box")!.Child("Lid")!.LocalAngles = new(-115 * MathF.Min(1, t * 9), 0, 0);
                    // rise * (2 - rise) slows towards the top: half the climb already gives 0.75.
                    // So the drone goes from 0.3, where Cave puts it, to 2, and at t = 1 it is at
                    // about (9.9, 6.9, -23.8).
                    thing.Child("Drone")!.LocalPosition = new(10 * away, 0.3f + 1.7f * rise * (2 - rise) + 5 * away * away, -24 * away);
                    // It swings from side to side while it hovers; Min freezes the swing at t =
                    // 0.55, so it flies off on a steady heading with its nose tilted.
                    thing.Child("Drone")!.LocalAngles = new(12 * MathF.Min(1, away * 3), 150 + 60 * MathF.Sin(MathF.Min(t, 0.55f) * 23), 0);
                },
            }),
        ],
        Transitions = [new("Shut", "Fly", "x", 0)],
    };

    protected override void Write()
    {
        In(SceneName.LevelRocksMedium);
        StartsWith(Resident(Owner), level: 9);
        Script<ContainerOfDoomQuestHelper>((script, set) =>
        {
            script.quest = Id;
            script.scientist_MrBuller = set.Group("His empty bay", (emptyBay, -10, -5.4f, 150), (safe, -11.6f, -4.6f, 150));
            set.Figure(Owner, Buller, new(-8.2f, -6.4f), 160).Into(script.scientist_MrBuller);
        });

        Go("Location", SceneName.CaveEntrance2);
        // Opens the reminder about the keys once the container has been reached, not when the
        // quest starts.
        Go("Container", At(container.X, container.Y)).OnDone(new SetNodeStateQuestAction(KeyIsMissing, QuestNodeState.Active));
        Talk("FoundKey1", Resident(Living));
        Kill("Trolley", At(samples.X, samples.Y - 2), Breed.Robot);
        Use("FoundKey2", Resident(Late)).ThenSends(Told);
        Use("Open", Resident(Humming)).Sends(Tells(ContainerOfDoomQuestHelper.PARAMETR_FOUND_KEYS))
            .ThenSends(Tells(ContainerOfDoomQuestHelper.PARAMETR_CONTAINER_USED));

        Reminders(KeyIsMissing);
        // Reminders has to come first, because it makes the node looked up here. The condition
        // waits for the same message that is given to the Open step.
        Definition.GetNode(KeyIsMissing)!.Conditions.Add(On(Tells(ContainerOfDoomQuestHelper.PARAMETR_FOUND_KEYS)));

        Reward(experience: 300, gold: 5, Kestrin.Holdfast.ItemName.Resources_ArmorRepairKit, Kestrin.Holdfast.ItemName.Resources_Battery);
        string containerName = Term("Container/Name"), lateName = Term("Late/Name");
        Script<ContainerOfDoomQuestHelper>((script, set) => Cave(script, set, containerName, lateName));
    }

    private static string Tells(string parameter) => $"{ContainerOfDoomQuestHelper.MESSAGE}:{parameter}";

    private void Cave(ContainerOfDoomQuestHelper script, StageSet set, string containerName, string lateName)
    {
        script.quest = Id;
        script.laborant1 = set.Figure(Living, Assistant, new(0.6f, 27.2f), 160);
        script.laborant1.SetActive(true);

        var place = set.Site.Spot("Samples", samples, 0, room: 2).Position;
        set.Group("His samples", (Stock.LabBench, samples.X + 0.3f, samples.Y + 1.2f, 170)).SetActive(true);
        script.laborant2 = Staff.UntilTold(Late, Trade.Clerk, place, 200, Idles.Count, Told).Into(set.Root);
        var talk = script.laborant2.Usable<SimpleInteractionObject>("Verb/TalkTo", lateName, talk =>
        {
            talk.interactionType = InteractionType.None; // or the hero stoops to him as to a find
            talk.singleUse = false;
            talk.IgnoreAuto = true;
        });
        // The FoundKey2 step sends Told. Since singleUse is false, he could otherwise be spoken to
        // again afterwards.
        script.laborant2.Upon(Told, () => talk.CanInteract = false);

        script.droneContainer = set.Site.Spot(Humming, container, 0, room: 2).Into(set.Root);
        var body = script.droneContainer.Part("Box", box);
        body.LocalRotation = Euler.Of(140);
        body.Block(new(1.9f, 1, 1.3f), new(0, 0.5f, 0));
        // The lid's origin is its hinge, so it sits on the rear edge of the box: 0.9 is the box's
        // height and 0.65 half its depth. Turned there, it opens from the front.
        body.Part("Lid", lid).LocalPosition = new(0, 0.9f, -0.65f);
        // Hangs beside the box and not inside it, for the animation looks for both directly under
        // this object and moves the drone alone.
        var drone = script.droneContainer.Part("Drone", QuestProps.Drone);
        drone.LocalPosition = new(0, 0.3f, 0);
        drone.LocalScale = new(0.5f);
        HazardParts.Sounds(drone, "neon", always: true);
        script.animator = script.droneContainer.Add<Animator>(animator => animator.Controller = flight);
        script.container = script.droneContainer.Usable<UseInteractionObject>("Verb/Unlock", containerName, use =>
        {
            use.MaximumInteractionDistance = 2.2f;
            use.IgnoreAuto = true;
            use.CanInteract = false;
        });
        // A separate zone, so the hero's approach is noticed even while the container itself can't
        // be used.
        var front = set.Site.Spot("Before the container", container, 0, room: 0).Volume(2.6f).Into(set.Root);
        Cues.Put(front, cues => cues.OnHeroEnter.Do(script.OnNeedKeysShowMessage));
    }
}
