namespace Tavrel.Content.Tests.Loot;

/// <summary>A yard in the place of Home with one container of each kind, and what a player does with them.</summary>
internal static class Looter
{
    /// <summary>The unique name of a suitcase whose things are drawn one by one, and not from a table.</summary>
    public const string Offered = "offered";

    public const string Code = "4112";

    public static readonly string[] Plain =
    [
        Containers.SupplyCrate, Containers.FoodCrate, Containers.ToolChest, Containers.Suitcase, Containers.Barrel, Containers.Sacks,
        Containers.MedicineCabinet, Containers.WeaponCase,
    ];

    public static BoxUI Window => InventoryManager.instance!.box!;

    public static Playthrough InYard(bool onDisk = false) => new("Home", onDisk: onDisk, furnish: () => Catalogue.AddScene("Home", Yard));

    public static BoxTrigger Box(string name) => BoxTriggerCache.Instance.FindByUniqueName(name)!;

    /// <summary>Everything about each stack, and its slot.</summary>
    public static string Contents(this BoxTrigger box) => JsonHelper.WriteRecord(box.CreateSaveItemsFrom());

    public static void StepUpTo(this Playthrough game, SceneObject thing)
    {
        game.PutHero(thing.Position - Vector3.UnitZ);
        game.Wait(0.5f);
    }

    public static void Open(this Playthrough game, BoxTrigger box)
    {
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == box, 5);
        game.Wait(0.3f);
    }

    private static void Yard(Scene scene)
    {
        var site = new Site(size: 48);
        site.Light(hour: 12);
        string[] keys = [.. Plain, Containers.SealedChest];
        for (int i = 0; i < keys.Length; i++) site.Container(keys[i], i % 5 * 4 - 8, i / 5 * 5, keys[i]);
        site.Container(Containers.Suitcase, 8, 10, Offered).Offering(2, (ItemName.Resources_Rope, 1, 6), (ItemName.Heal_Bandages, 1, 2));
        site.Strongbox(8, 5, "safe", Code, "CodePad/Hint_Policies");
        site.StartBox(0, -5);
        site.Floor(30);
        site.Arrive(SceneName.Home, new(-8, -8), new(0, 0));
    }
}
