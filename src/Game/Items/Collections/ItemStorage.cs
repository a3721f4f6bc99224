namespace Tavrel.Game.Items;

/// <summary>Where the objects of items are kept: they outlive scenes, and are easy to find for who looks for them.</summary>
public static class ItemStorage
{
    private static readonly PerRun<Dictionary<string, SceneObject>> holders = new(() => []);

    public static SceneObject General => For("");

    public static SceneObject For(string collectionName) => Holder(collectionName switch
    {
        "Inventory" or "Character" or "Skillbar" => "__INVENTORY_OBJECTS",
        "BattlePass" => "__BATTLE_PASS_OBJECTS",
        "CraftFromBox" => "__CRAFT_FROM_BOX_OBJECTS",
        _ => "__COLLECTION_OBJECTS",
    });

    private static SceneObject Holder(string name)
    {
        if (holders.Value.TryGetValue(name, out var known) && known != null) return known;
        var made = new SceneObject(name);
        Scenes.Keep(made);
        return holders.Value[name] = made;
    }
}
