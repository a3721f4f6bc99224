namespace Tavrel.Content.Quests;

/// <summary>Throw Brew at the Tollman, and strike while it works.</summary>
internal sealed record TollmanObjective : Objective
{
    public static IslandKadavrBossController? Boss => World.Find<IslandKadavrBossController>() is { IsDead: false } boss ? boss : null;

    public override Vector3? Target => Boss?.Position;
}

/// <summary>Fetch the pieces of a plan from the chest of that name, put them together, and make what they teach.</summary>
internal sealed record PlanObjective(string ChestName, ItemSet Pieces, int Blueprint, ItemSet Made) : Objective
{
    public BoxTrigger? Chest => BoxTriggerCache.Instance.FindByUniqueName(ChestName);
    public override Vector3? Target => Chest is { } chest && chest.ExistItem((int)Pieces.item) ? chest.Position : null;
}

internal sealed record BridgeObjective() : Objective.Assemble(BridgeRepairController.Site, ItemName.Mechanism_Bridge);

/// <summary>Hand this in at Jill's board.</summary>
internal sealed record SwapObjective(ItemName Item) : Objective
{
    public override ItemSet[] Needs => [Item];
    public override Vector3? Target => QuestObject.Instance?.Position;
}

/// <summary>The exclamation mark over a chest that holds pieces of a plan.</summary>
[ContentModule]
internal static class ChestMark
{
    public const string Key = "Effects/ChestMark";

    public static void Register() => Catalogue.Add(Key, () =>
    {
        var mark = new SceneObject("Chest mark");
        mark.Note(height: 1).SetActive(true);
        return mark;
    });
}
