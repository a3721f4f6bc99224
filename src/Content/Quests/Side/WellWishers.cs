/*
 * Builds a quest that begins with a thank-you letter and leads to a mailbag used as bait under a
 * propped-up crate. Write declares the steps and the two ways of settling with the lookout, and
 * its Script callback places the letters, the bag and the wave of guards. Progress travels by
 * message: Tells forms those meant for the helper, and JumpOut links the ambush step to the
 * spawner. The names Thanks, Present and Instructions tie steps to the objects placed for them.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Guards thank the post office in writing, and wait for it behind a wall. One of them means it.</summary>
internal sealed class WellWishers() : QuestStory("Side_WellWishers")
{
    private const string Thanks = "Thank-you letter", Present = "Mailbag with a bow", Instructions = "Letter from the mailbag";
    private const string JumpOut = "WellWishersJumpOut";

    /// <summary>
    /// The bait lies 0.3 and -0.9 from the trap, which is about where +Z points once the crate is
    /// turned by 160. Its mouth therefore opens on the bag; change the turn and the bait together.
    /// </summary>
    private static readonly Vector2 trap = new(34.4f, 20.8f), bait = new(34.7f, 19.9f);

    /// <summary>Tipped up, on a stick with a string to it. Its mouth is at +Z.</summary>
    private static readonly Model crateOnAStick = Stock.Low(() =>
    {
        var kit = new MeshKit(2601);
        // Inside this frame the crate is drawn as if upright, and the frame tips it by 34 about
        // its back edge. The stick and string come after the using, so they stay untilted.
        using (kit.At(new(0, 0, -0.9f), new(-34, 0, 0)))
        {
            kit.Paint(Plank, 0.08f);
            // Boards are 0.23 high and set 0.25 apart, which leaves a gap of 0.02 between them.
            for (int board = 0; board < 5; board++) kit.Box(new(0, 0.14f + board * 0.25f, 0.75f), new(1.7f, 0.23f, 1.5f), 0.02f);
            kit.Paint(PlankDark);
            foreach (float x in (float[])[-0.8f, 0.8f])
                foreach (float z in (float[])[0.06f, 1.44f]) kit.Box(new(x, 0.64f, z), new(0.16f, 1.3f, 0.16f));
            kit.Paint(Charcoal).Box(new(0, 0.01f, 0.75f), new(1.5f, 0.03f, 1.3f));
        }
        return kit.Paint(Birch).Tube(new(0.3f, 0, 0.5f), new(0.3f, 0.86f, 0.3f), 0.035f, 0.03f, 5)
            .Paint(Linen).Tube(new(0.3f, 0.3f, 0.44f), new(-1.2f, 0.04f, 0.2f), 0.018f, 0.018f, 4)
            .Tube(new(-1.2f, 0.04f, 0.2f), new(-5, 0.04f, -0.4f), 0.018f, 0.018f, 4);
    }, 1.7f, 1.2f, 1);

    private static readonly Model mailbag = new(() =>
    {
        var kit = new MeshKit(2602).Paint(Linen, 0.06f).Lathe(9, (0, 0.3f), (0.1f, 0.36f), (0.36f, 0.32f), (0.54f, 0.12f), (0.68f, 0.2f))
            .Paint(Red).Lathe(9, (0.5f, 0.15f), (0.58f, 0.14f));
        return kit.Both(() => kit.Blob(new(0.16f, 0.56f, 0.14f), new(0.26f, 0.16f, 0.08f), 0.1f, 0))
            .Paint(Navy).Box(new(0, 0.24f, 0.33f), new(0.3f, 0.2f, 0.04f));
    }, loose: true);

    protected override void Write()
    {
        In(SceneName.LevelRocksMedium);
        StartsWith(Resident(Thanks), level: 8);
        Definition.IsAbandonable = false;
        // On starting, the thank-you letter is switched off by its name, and the helper is told
        // that the quest has begun.
        OnStart(new SetActiveQuestAction(Thanks, false), new MessageQuestAction(Tells(WellWishersQuestHelper.PARAMETR_StartQuest)));

        var crate = Scenery(crateOnAStick, At(trap.X, trap.Y, turn: 160));
        var lookout = Person(TypeCharacter.AGRFighter2, At(15.8f, 22.9f, turn: 170), Bearing.Standing, name: "Lookout");
        Use("ToFindTheBag", Resident(Present)).With(crate, lookout).ThenSends(Tells(WellWishersQuestHelper.PARAMETR_FIND_BAG));
        Use("ToTakeLetter", Resident(Instructions)).With(crate, lookout);
        // JumpOut calls the wave, and the step waits for the wave's end message. That message
        // begins with Id, which is why the spawner below is given Id as its name.
        Step("ToKillAGR", new HoldOutObjective(At(bait.X, bait.Y)), On($"{Id}:{WaveSpawner.WaveEnd}")).Sends(JumpOut).With(crate, lookout);
        // Both answers end the quest, at different prices: the whistle asks for nothing and gives
        // chocolate, the beer asks for a beer and gives a weapon repair kit.
        Either(
            () => Answer("Whistle", lookout).Gives((Food_Chocolate, 2)),
            () => Answer("Beer", lookout, Food_Beer).Gives(Resources_WeaponRepairKit));

        Reward(experience: 260, gold: 5, (Heal_Bandages, 2));
        string bagName = Term("Bag/Name");
        Script<WellWishersQuestHelper>((script, set) =>
        {
            script.baseQuest = Id;
            script.letter = set.Letter(Thanks, new(-31, -27.6f));
            script.letter_2 = set.Letter(Instructions, bait);
            // The bag and the second letter share the point bait, so the letter lies where the bag
            // was once that has crumbled. The bag starts switched off.
            script.bag = set.Site.Spot(Present, bait, 160, room: 1).Into(set.Root).Off();
            script.bag.Part("Look", mailbag);
            script.bag.Reusable("Verb/Open", bagName, seconds: 1.5f);
            script.bag.Add<DissolveEnemyHelper>(crumbles =>
            {
                // Gathers the props under the bag as they are now, so the mailbag part has to be
                // added before this runs.
                crumbles.visualMeshs = [.. script.bag.GetAllInChildren<Prop>()];
                crumbles.dissolveParticles = Signs.Ashes;
                crumbles.startParticleAfter = 0;
                crumbles.timeToDissolve = 2;
            });
            script.spawner = set.Site.Wave(Id, JumpOut, [new(25, 24.6f), new(39.6f, 26.4f), new(29, 20.6f)], (Breed.Guard, 2), Breed.Wolf);
        });
    }

    private static string Tells(string parameter) => $"{WellWishersQuestHelper.MESSAGE}:{parameter}";
}
