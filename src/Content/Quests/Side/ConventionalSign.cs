/*
 * Builds a side quest in the medium jungle: the hero takes a spade with a map on it, looks into a
 * diving helmet, gathers the corners of the map, fights the draughtsman and digs. Write lays out
 * the steps and the reward, then passes Signs to ScriptAfter, and Signs puts the objects in the
 * scene and hands them to the helper. The two halves meet by name: the string a step gives to
 * Resident must be the one Signs gives to Thing. They also share the stage and the number found,
 * which are counters of the quest.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A draughtsman hid his wages and drew a map, so as to find them again. He couldn't draw.</summary>
[ContentModule]
internal sealed class ConventionalSign() : QuestStory("Side_ConventionalSign")
{
    private const string Map = "Map on a spade", Helmet = "Diving helmet", Draughtsman = "Draughtsman";

    /// <summary>
    /// Serves the spade as well as the dig, so the map stands where its treasure lies. The fight,
    /// the heap and the tin are placed from here too, and move with it.
    /// </summary>
    private static readonly Vector2 hole = WetValley.TwelfthHole;

    /// <summary>By the boat, the watchtower and the bus.</summary>
    private static readonly Vector2[] corners = [new(7.6f, -21.8f), new(-22.4f, -20), new(14.4f, 4.4f)];

    /// <summary>The map on it shows a skull, a fish, a fork and a cow.</summary>
    private static readonly Model spade = new(() => new MeshKit(81).Paint(Paints.Plank).Column(0, 0, 0, 1.3f, 0.035f, 6).Paint(Paints.Red)
        .Cuboid(0, 1.3f, 0, 0.26f, 0.05f, 0.05f).Paint(Paints.Paper).Cuboid(0, 0.5f, 0.05f, 0.84f, 0.62f, 0.015f).Paint(Paints.Charcoal, 0)
        .Cuboid(-0.26f, 0.84f, 0.06f, 0.15f, 0.14f, 0.01f).Cuboid(-0.26f, 0.78f, 0.06f, 0.08f, 0.06f, 0.01f)
        .Cuboid(0.2f, 0.92f, 0.06f, 0.24f, 0.08f, 0.01f).Cuboid(0.34f, 0.89f, 0.06f, 0.04f, 0.14f, 0.01f)
        .Cuboid(-0.2f, 0.56f, 0.06f, 0.02f, 0.17f, 0.01f).Cuboid(-0.2f, 0.66f, 0.06f, 0.13f, 0.02f, 0.01f)
        .Cuboid(0.2f, 0.64f, 0.06f, 0.22f, 0.1f, 0.01f).Cuboid(0.12f, 0.57f, 0.06f, 0.03f, 0.08f, 0.01f)
        .Cuboid(0.28f, 0.57f, 0.06f, 0.03f, 0.08f, 0.01f), loose: true);

    private static readonly Model helmet = new(() =>
    {
        // The profile climbs from 1.02 to 1.63, and its last radius is 0, which closes the crown.
        var kit = new MeshKit(82).Paint(Paints.PlankDark).Column(0, 0, 0, 1.1f, 0.06f, 6).Paint(Paints.Brass)
            .Lathe(10, (1.02f, 0.3f), (1.1f, 0.32f), (1.16f, 0.22f), (1.3f, 0.27f), (1.48f, 0.24f), (1.6f, 0.12f), (1.63f, 0));
        foreach (float side in (float[])[-0.1f, 0.1f])
            kit.Paint(Paints.Brass * 0.7f).Tube(new(side, 1.4f, 0.2f), new(side * 1.1f, 1.4f, 0.29f), 0.075f, 0.075f, 8)
                .Paint(Paints.Pitch).Tube(new(side * 1.1f, 1.4f, 0.28f), new(side * 1.1f, 1.4f, 0.3f), 0.055f, 0.055f, 8);
        return kit.Paint(Paints.Pitch).Cuboid(0, 1.2f, 0.26f, 0.2f, 0.04f, 0.03f);
    }, loose: true);

    private static readonly Model corner = new(() => new MeshKit(83).Paint(Paints.Plank).Column(0, 0, 0, 0.8f, 0.035f, 5).Paint(Paints.Paper)
        .Cuboid(0, 0.5f, 0.05f, 0.32f, 0.28f, 0.015f).Paint(Paints.Red).Column(0, 0.74f, 0.06f, 0.04f, 0.03f, 6), loose: true);

    /// <summary>
    /// Empty until Write fetches the terms near its end. Signs reads them later, so the fetching
    /// has to stay ahead of it.
    /// </summary>
    private string mapName = "", helmetName = "", cornerName = "";

    public static void Register() => Named.Register(Draughtsman, Breed.Walker, Trade.Clerk);

    protected override void Write()
    {
        // Goes to StartsWith and to ScriptAfter, so that the offer and the objects it needs wait
        // for the same quest.
        const string Gate = "Main_adv_HuntTheHunters_1";
        In(SceneName.LevelJungleMedium);
        StartsWith(Resident(Map), level: 7, after: Gate);
        Definition.IsAbandonable = false; // the map is only there until it is taken
        Definition.Counters.Add(new(ConventionalSignQuestHelper.Stages, 3));
        // Follows the length of corners, but the three Detail calls and the three questDetail
        // fields are written out by hand. A fourth corner needs a change there too.
        Definition.Counters.Add(new(ConventionalSignQuestHelper.CountFound, corners.Length));

        Use("FindHead", Resident(Helmet)).OnStart(Reached(1));
        Together(() => Detail(1), () => Detail(2), () => Detail(3));
        // Made before the fight, because With takes the heap itself; the Dig step then uses the
        // same one.
        var earth = Heap("Hole", At(hole.X, hole.Y));
        Kill("Draughtsman", At(hole.X - 2, hole.Y - 1.4f), Named.One(Draughtsman), (Trade.Miner, 2)).With(earth);
        Use("Dig", earth);
        var tin = Box("Tin", Containers.ToolChest, At(hole.X + 1.3f, hole.Y + 1), Resources_Lens, Heal_QuickFootTier1).LooksLike(ContainerShapes.Strongbox);
        tin.IsHidden = true;
        Search("Tin", tin);

        Reward(experience: 240, gold: 5);
        (mapName, helmetName, cornerName) = (Term("Map/Name"), Term("Helmet/Name"), Term("Corner/Name"));
        ScriptAfter<ConventionalSignQuestHelper>(Gate, Signs);
    }

    /// <summary>
    /// The counter stands before the message, so that a listener to UpdateStage can find the new
    /// stage already set. The helmet passes 1, and the three corners all pass 2, which leaves the
    /// same value however many of them start.
    /// </summary>
    private static QuestAction[] Reached(int stage) =>
        [new SetCounterQuestAction(ConventionalSignQuestHelper.Stages, stage), new MessageQuestAction("ConventionalSign:UpdateStage")];

    /// <summary>
    /// Counts from 1, while the array counts from 0: corner 2 is corners[1]. Signs adds the 1 for
    /// this reason.
    /// </summary>
    private static string Corner(int number) => $"Corner {number} of the map";

    private void Detail(int number)
    {
        var step = Use($"FindDetail{number}", Resident(Corner(number))).OnStart(Reached(2)).ThenSends("ConventionalSign:FindDetail");
        // Reads the counter when it is asked, so with one corner found the line ends in 1/3. The
        // counter must have been added to the definition, or there is no value to read.
        Suffix(step.Node, quest => $"  {quest.GetCounter(ConventionalSignQuestHelper.CountFound)!.Value}/{corners.Length}");
    }

    private void Signs(ConventionalSignQuestHelper script, StageSet set)
    {
        script.quest = Id;
        script.letter = Thing(set.Root, Map, mapName, spade, hole, 150, "Verb/Take");
        // Switched off at the start, unlike the map, which has to be there for the quest to begin
        // with it.
        script.head = Thing(set.Root, Helmet, helmetName, helmet, new(-35.6f, -12.6f), 140, "Verb/LookInto").Off();
        script.details = set.Group("Corners of the map");
        // Keeps the order of corners, so found[0] is Corner(1) and goes to questDetail1.
        SceneObject[] found =
            [.. corners.Select((at, index) => Thing(script.details, Corner(index + 1), cornerName, corner, at, 150, "Verb/Take"))];
        (script.questDetail1, script.questDetail2, script.questDetail3) = (found[0], found[1], found[2]);

        SceneObject Thing(SceneObject group, string name, string term, Model model, Vector2 at, float turn, string verb)
        {
            var thing = set.Site.Spot(name, at, turn, room: 1);
            thing.Part("Model", model);
            thing.Usable<SimpleInteractionObject>(verb, term, use => (use.singleUse, use.IgnoreAuto) = (false, true));
            return thing.Into(group);
        }
    }
}
