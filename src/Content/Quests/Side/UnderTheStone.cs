/*
 * Stages a quest on rocky ground about a man under a fallen block and the ticking bag he left.
 * Write sets the steps with a fork, to open the bag or leave it, and both branches rejoin at the
 * search for lunch. Accident builds the block, the skeleton, the letter and the bag, and ties the
 * last two to quest progress through cues. QuestProps holds the meshes. The names Letter, Moss and
 * Bag link steps to scene objects, so they must match on both sides.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The safety officer of the Steps gives good advice. The first piece came too late for himself.</summary>
internal sealed class UnderTheStone() : QuestStory("Side_UnderTheStone")
{
    private const string Letter = "Good advice", Moss = "Mr Moss", Bag = "MossBag";

    /// <summary>
    /// Shared by the block and the skeleton, which also share the point stone. The two models are
    /// built to fit one frame, so turning or moving one alone would pull the body out from under
    /// the block.
    /// </summary>
    private const float Turn = 140;

    private static readonly Vector2 letter = new(17.4f, -17), stone = new(-27.6f, -17.4f), bag = new(-25.2f, -18.4f);

    protected override void Write()
    {
        In(SceneName.LevelRocksEasy);
        StartsWith(Resident(Letter), level: 7);

        // Reaching the stone shows the skeleton group and the bag, by the names under which
        // Accident registers them.
        Go("Find", At(stone.X, stone.Y), radius: 3.5f).Shows(Moss, Bag);
        var ticking = Resident(Bag);
        Either(
            () =>
            {
                // The alarm sounds when the answer is done, just ahead of the Break fight. Leaving
                // the bag plays no sound and leads to rats behind instead.
                Answer("Open", ticking).OnDone(new CallQuestAction(_ => Acting.Sound("alarm")));
                Defend("Break", At(-24, -9), (Trade.Miner, 3));
            },
            () =>
            {
                Answer("Leave", ticking);
                Kill("Behind", At(-30, -14.6f), (Breed.Rat, 3));
            });
        Search("Lunch", Box("Lunch", Containers.ToolChest, At(-6.4f, 5.4f, turn: 150), Clothes_MinersHelmet, (Food_PeachJam, 2)));

        Reward(experience: 190, gold: 5);
        Script<UnderTheStoneQuestHelper>(Accident);
    }

    private void Accident(UnderTheStoneQuestHelper script, StageSet set)
    {
        var site = set.Site;
        var quest = new JournalQuest(Id);
        script.quest = Id;
        site.Put(QuestProps.FallenBlock, stone.X, stone.Y, Turn);
        script.skeleton = set.Group(Moss, (QuestProps.SafetyOfficer, stone.X, stone.Y, Turn));

        // Starts switched off; the cue below shows it while the quest is on offer.
        script.letter = site.Spot(Letter, letter, 20, room: 1).Into(set.Root).Off();
        script.letter.Part("Envelope", PropModels.Letter);
        // Not single use, so the letter can be read again if the offer was not taken up the first
        // time.
        script.letter.Usable<SimpleInteractionObject>("Verb/Read", "Thing/LooseLetter", read => read.singleUse = false);

        // Also starts switched off, but it has no cue to show it: the Find step does that through
        // Shows.
        script.bag = site.Spot(Bag, bag, 160, room: 1).Into(set.Root).Off();
        script.bag.Part("Canvas", QuestProps.TickingBag);
        var ticking = script.bag.Usable<SimpleInteractionObject>("Verb/LookInto", Term(Bag + "/Name"), use => use.singleUse = false);
        Cues.Put(set.Root, cues =>
        {
            cues.While(new(() => IsOnOffer), script.letter);
            // The bag can be used only while one of its two answers is open, so it is dead to the
            // player during the fights and afterwards.
            cues.Always(row => row.Do(() => ticking.CanInteract = quest.At("Open", "Leave").Holds));
        });
    }
}

internal static partial class QuestProps
{
    /// <summary>The block has come down from the ledge behind it, number and all.</summary>
    public static readonly Model FallenBlock = Stock.Low(() => new MeshKit(2410).Paint(Paints.Rgb(0xD0CEC4), 0.03f)
        .Box(new(0, 0.62f, 0), new(2, 1.3f, 1.5f), 0.07f, 0.96f).Paint(Paints.Red, 0).Letters("412", new(0, 0.66f, 0.77f), 0.44f).Occlude(),
        2, 1.3f, 1.5f);

    /// <summary>As much of him as the block has left free: one end with a helmet, and one with boots.</summary>
    public static readonly Model SafetyOfficer = new(() =>
    {
        // The block is 1.5 deep about z 0, so it covers z -0.75 to 0.75. The spine starts at 0.7,
        // just inside that edge, and the skull at 1.55 and the boots at -0.95 lie clear of it on
        // either side.
        var bone = Paints.Rgb(0xF0E6CC);
        var kit = new MeshKit(2411).Paint(bone, 0.03f).Rod(new(0, 0.08f, 0.7f), new(0, 0.1f, 1.3f), 0.05f);
        // Three pairs of ribs, 0.13 apart, at z 0.86, 0.99 and 1.12 on the spine. Each rib is two
        // rods that meet at the same point, out to the side and then down to the ground.
        for (int rib = 0; rib < 3; rib++)
            foreach (float side in (float[])[-1, 1])
                kit.Rod(new(0, 0.2f, 0.86f + rib * 0.13f), new(side * 0.24f, 0.14f, 0.84f + rib * 0.13f), 0.026f, 4)
                    .Rod(new(side * 0.24f, 0.14f, 0.84f + rib * 0.13f), new(side * 0.2f, 0, 0.84f + rib * 0.13f), 0.026f, 4);
        kit.Rod(new(-0.3f, 0.06f, 1.2f), new(-0.75f, 0.05f, 1), 0.035f).Rod(new(-0.75f, 0.05f, 1), new(-0.95f, 0.05f, 1.35f), 0.03f)
            .Rod(new(0.3f, 0.06f, 1.2f), new(0.7f, 0.05f, 1.4f), 0.035f).Rod(new(0.7f, 0.05f, 1.4f), new(0.75f, 0.05f, 1.8f), 0.03f)
            .Blob(new(0, 0.2f, 1.55f), new(0.36f, 0.36f, 0.42f), 0.04f)
            .Paint(Paints.Charcoal, 0).Both(() => kit.Blob(new(0.08f, 0.35f, 1.5f), new(0.1f, 0.06f, 0.1f), 0, 0));
        // The helmet is drawn in its own tilted frame, which ends with the using, so the boots
        // below are back in the model's frame.
        using (kit.At(new(-0.5f, 0.02f, 1.75f), new(-14, 0, 10)))
            kit.Paint(Paints.Mustard).Lathe(9, (0, 0.3f), (0.04f, 0.24f), (0.2f, 0.16f), (0.24f, 0.02f));
        return kit.Paint(Paints.Leather).Both(() => kit.Cuboid(0.2f, 0, -0.95f, 0.18f, 0.36f, 0.14f, 0.03f)
            .Cuboid(0.2f, 0.2f, -0.95f, 0.17f, 0.14f, 0.32f, 0.03f));
    }, loose: true);

    /// <summary>Buckled twice, with a label.</summary>
    public static readonly Model TickingBag = new(() => new MeshKit(2412)
        .Paint(Paints.Sacking).Box(new(0, 0.22f, 0), new(0.7f, 0.44f, 0.4f), 0.08f, 0.9f)
        .Paint(Paints.Leather).Cuboid(-0.18f, 0, 0, 0.07f, 0.47f, 0.43f).Cuboid(0.18f, 0, 0, 0.07f, 0.47f, 0.43f)
        .Tube(new(-0.2f, 0.44f, 0), new(0, 0.6f, 0), 0.025f, 0.025f).Tube(new(0, 0.6f, 0), new(0.2f, 0.44f, 0), 0.025f, 0.025f)
        .Paint(Paints.Paper).Cuboid(0, 0.12f, 0.22f, 0.2f, 0.16f, 0.02f), loose: true);
}
