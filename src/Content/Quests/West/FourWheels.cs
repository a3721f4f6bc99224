/*
 * Has the hero fetch three boxes of parts from three scenes and build the quad bike at home. The
 * part lists are shared by the boxes and the Assemble step, so what is found is what is needed.
 * Wreck finds the bike in the world for that step and for AtTheWreck, which lays a trigger volume
 * around it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The aunt's quad bike stands at home without its parts. She lent them out, and kept a list.</summary>
internal sealed class FourWheels() : QuestStory("Optional_ATVRepair")
{
    /// <summary>
    /// Used for the quest's start and again in AtTheWreck, so that both ask for the same level.
    /// </summary>
    public const int FirstLevel = 10;

    private static readonly ItemSet[] engine = [Resources_ATVEngine, (Resources_EnginePart, 4), (Resources_SparkPlug, 2)];
    private static readonly ItemSet[] wheels = [(Resources_ATVWheel, 4), (Resources_RubberParts, 10), (Resources_Bolts, 20)];
    private static readonly ItemSet[] tank = [Resources_ATVGasTank, Resources_CarBattery];

    /// <summary>
    /// Searched afresh at each reading. It gives the first active kit whose name starts with "ATV",
    /// or null where there is none, as in other scenes.
    /// </summary>
    public static SceneObject? Wreck =>
        World.FindAll<MechanismTrigger>().Find(kit => kit.uniqueName.StartsWith("ATV") && kit.Object.IsActive)?.Object;

    protected override void Write()
    {
        StartsByScript(level: FirstLevel);
        StartsInStory(order: 5000, NeverByLevel, chapter: "14");

        Together(
            () => Reclaim("Engine", SceneName.LevelRocksMedium, 36, -6.4f, engine),
            () => Reclaim("Wheels", SceneName.LevelRocksEasy, 30, -14.6f, wheels),
            () => Reclaim("Tank", SceneName.LevelJungleMedium, 9, 26, tank));

        In(SceneName.Home);
        var wreck = Machine("Wreck", At(-1.5f, 0), _ => Wreck);
        // The step is done when the saved flag under CompletedKey is true, and not by the parts
        // being used up.
        Step("Assemble", new Objective.Use(wreck, [.. engine, .. wheels, .. tank]),
            new TestQuestCondition(_ => PlayerPrefsX.GetBool(ATVQuestController.CompletedKey))).With(wreck);

        Reward(experience: 400, gold: 0, (Resources_GasCanister, 4));

        Script<ATVQuestController>((script, set) =>
        {
            script.FirstQuestID = Id;
            set.Script<SimpleQuestStart>((start, own) =>
            {
                start.quest_0 = Id;
                own.Root.Add<AtTheWreck>();
            });
        });
    }

    private void Reclaim(string node, SceneName scene, float x, float z, ItemSet[] parts)
    {
        In(scene);
        Search(node, Box(node + "Box", Containers.ToolChest, At(x, z), parts));
    }

    /// <summary>Lays the volume of its object around the wreck, once the home is drawn, for a hero who can put it together.</summary>
    private sealed class AtTheWreck : Component
    {
        protected override void Started() => After(1, () =>
        {
            // With no GameManager the level is null and the comparison false, so no volume is
            // made. The same holds below level 10 or without a wreck.
            if (GameManager.Instance?.LVL >= FirstLevel && Wreck is { } wreck) Object.Volume(radius: 3).Position = wreck.Position;
        });
    }
}
