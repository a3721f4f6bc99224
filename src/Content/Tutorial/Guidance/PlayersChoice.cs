namespace Tavrel.Content.Tutorial;

/// <summary>To what the player has asked the way: a task, or a part that the open place has.</summary>
internal static class PlayersChoice
{
    private const float SecondsOfRings = 30;

    private static readonly Advice[] mending =
    [
        TutorialScreen.Advice("Mend", "Mend"), TutorialScreen.Advice("Fetch", "MendWith"), TutorialScreen.Advice("ForResources", "MendWith"),
        TutorialScreen.Advice(GameKeys.Repair + "Button", "Mend"),
    ];

    private static readonly PerRun<(string? Task, Scene? Scene, double At)> chosen = new(() => (null, null, double.NegativeInfinity));
    private static readonly PerRun<(Scene? Scene, ItemName Item, uint Amount)> asked = new(() => default);

    public static string? Task => chosen.Value.Task;

    /// <summary>When he asked the way to a task.</summary>
    public static double At => chosen.Value.At;

    /// <summary>Whether the task was chosen in the open place.</summary>
    public static bool IsTaskOfHere => chosen.Value.Scene == Scenes.Active;

    /// <summary>The next plant, tree or find that gives the part, or the bench for it. It goes before any task, until the hero has as many.</summary>
    public static Vector3? Place
    {
        get
        {
            if (asked.Value is not ({ } scene, var item, var amount) || scene != Scenes.Active) return null;
            if (HomeStock.Count((uint)item) < amount) return Workplaces.WayTo(item);
            asked.Value = default; // what he uses of them later sends him nowhere
            return null;
        }
    }

    public static void Choose(string task)
    {
        chosen.Value = (task, Scenes.Active, GameTime.RealNow);
        asked.Value = default;
    }

    /// <summary>A step of it is done, and the rings lead to the next.</summary>
    public static void GoOn() => chosen.Value = chosen.Value with { At = GameTime.RealNow };

    public static void Choose(ItemName item, uint amount) => asked.Value = (Scenes.Active, item, amount);

    /// <summary>At a bench he is led no further. From a tree or find he may need more.</summary>
    public static void Arrive()
    {
        if (asked.Value.Scene != null && Workplaces.SourceOf(asked.Value.Item) == null) asked.Value = default;
    }

    /// <summary>For a while rings lead to a task that is done in a window.</summary>
    public static IEnumerable<Advice> Hints()
    {
        if (GameTime.RealNow - chosen.Value.At > SecondsOfRings || !PlayerMainCharacterController.IsInPlace
            || QuestJournal.Instance?.FindQuest(Task ?? "") is not { State: QuestState.Active } quest) return [];
        bool isAtHome = Scenes.Active.Name == nameof(SceneName.Home);
        return quest.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective })?.Objective switch
        {
            Objective { HasToWait: true } => [],
            Objective.Craft { Item.item: var item } when Workplaces.IsMadeByHand(item) => CraftingAdvice.Crafting(item),
            Objective.Build { Item.item: var item } when isAtHome && Workplaces.IsMadeByHand(item) => CraftingAdvice.Placing(item),
            Objective.MendHouse when isAtHome => mending,
            Objective.Apply { Item: var item } when InventoryManager.Find((uint)item) is { } piece => InventoryWindow.Instance?.selected?.item == piece
                ? [TutorialScreen.Advice("Use", "Use")] : [TutorialScreen.Advice($"Inventory/Slot {piece.index + 1}", "Choose"), TutorialScreen.Advice("BagBtn", "Bag")],
            _ => [],
        };
    }
}
