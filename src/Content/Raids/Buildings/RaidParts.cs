using Neighbor;

namespace Tavrel.Content.Raids;

/// <summary>The templates of parts.tsv, the roof, and the step files that are made of them.</summary>
[ContentModule]
internal static class RaidParts
{
    /// <summary>The step files of buildings to rob. The thirty numbers take turns with them.</summary>
    public const int Stores = 6;

    private const string Goods = "Containers/RaidGoods", Strongbox = "Containers/RaidStrongbox";
    private const float StandOff = 0.75f;

    private static readonly RaidFactions[] factions = [RaidFactions.AGR, RaidFactions.Smuggler];

    private static readonly Model roof = new(() =>
    {
        var kit = new MeshKit().Paint(new(0.8f), 0.02f).Box(new(0, 0.05f, 0), new(2, 0.1f, 2));
        for (int rib = 0; rib < 5; rib++) kit.Paint(new(0.92f), 0.05f).Box(new(rib * 0.4f - 0.8f, 0.13f, 0), new(0.14f, 0.07f, 2));
        return kit;
    });

    public static IEnumerable<Tier> HeroTiers => Enum.GetValues<Tier>().Where(tier => tier != Tier.None);

    public static Vector3 ColourOf(RaidFactions faction) => Paints.Rgb(faction == RaidFactions.AGR ? 0x53688A : 0xD06C28);

    public static void Register()
    {
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Raids"), "Buildings", "parts.tsv")))
            Catalogue.Add(NeighborLocationBuilder.Folder + row["part"], () => Make(row));
        Catalogue.Add(RoofManagerBehaviour.Template, Roof);
        Catalogue.Add(Goods, () => Containers.Searched<ContainerObject>(Goods, ContainerShapes.SupplyCrate, seconds: 1));
        Catalogue.Add(Strongbox, () => Containers.Searched<ContainerObject>(Strongbox, ContainerShapes.WeaponCase, seconds: 2));
        foreach (var (index, number) in LocationNumberHandler.Numbers.Index()) AddFile(NeighborLocationFromRaiders.Files, number, index % Stores);
        foreach (int number in PrisonLocationNumberHandler.Numbers) AddFile(PrisonLocationBehaviour.Files, number, number);
    }

    private static void AddFile(string path, int number, int file) => Catalogue.Add($"{path}{number}/Step0",
        () => new StepFile(File.ReadAllText(Path.Combine(ContentFolder.Of("Raids"), "Buildings", path + file, "Step0.json"))));

    private static SceneObject Make(TableRow row)
    {
        var item = row.Word<ItemName>("item");
        var root = BuiltTemplates.Shell(item);
        var whole = root.Need<BuildingController>().buildingModel;
        root.Add<LocationSavingObject>(saving => saving.namePrefab = NeighborLocationBuilder.Folder + row["part"]);
        if (BuildingTable.Pieces[item] is { Chain: "Door" } door) Shut(whole, door.Level);
        if (row["part"] == "Lamp")
            new SceneObject("Light", whole) { LocalPosition = new(0, 1.5f, 0.3f) }
                .Add<PointLight>(lamp => { lamp.Light = new(2.8f, 1.9f, 0.9f); lamp.Reach = 5; });
        switch (row["kind"])
        {
            case "wall": Wall(root, row); break;
            case "crate": Crate(root, row); break;
            case "bench" when row["name"] == "PrisonerBox": Bench<PrisonPlayerLootBox>(root, row); break;
            case "bench": Bench<RaidBenchObject>(root, row).LootSettingses = Loot(row["name"]); break;
            default: root.Add<RaidEmptyObject>(part => part.ObjectVerb = "Verb/Use"); break;
        }
        return root;
    }

    private static void Shut(SceneObject frame, int level)
    {
        const float opening = BuiltTemplates.Cell - 2 * Walls.Jamb;
        BuiltTemplates.Part(frame, "Leaf", HomeModels.Leaves[level - 1], new(-opening / 2, 0, 0));
        frame.Block(new(opening, Walls.Height, 0.2f), new(0, Walls.Height / 2, 0));
    }

    private static void Wall(SceneObject root, TableRow row)
    {
        var wall = Breakable<RaidBuildingObject>(root, row, InteractionType.WreckingWalls);
        wall.ObjectPoint = new("Middle", root);
        wall.InteractionPosition = [Side(1), Side(-1)];
        if (row.Whole("tier") == 1) root.Add<TriggerMessage>();

        InteractionPoint Side(int side) => new() { InteractionPosition = new("Stand", root) { LocalPosition = new(0, 0, side * StandOff) } };
    }

    private static void Crate(SceneObject root, TableRow row)
    {
        Breakable<RaidBuildingObject>(root, row, InteractionType.WreckingInterior);
        GeneratorSelection.LootOption plain = new(Goods, Loot("RaidGoods"));
        root.Add<GeneratorSelection>(selection => selection.LootOptions = [plain, plain, new(Strongbox, Loot("RaidStrongbox"))]);
    }

    private static T Bench<T>(SceneObject root, TableRow row) where T : RaidBenchObject, new()
    {
        var inside = Containers.Inside(root, row["name"]);
        inside.Object.Need<ResourceController>().outlined = root;
        inside.Object.Mark(MarkerKind.Loot);
        return Breakable<T>(root, row, InteractionType.WreckingInterior, bench => bench.LootInteractionObject = inside);
    }

    private static T Breakable<T>(SceneObject root, TableRow row, InteractionType work, Action<T>? setup = null) where T : RaidBreakableObject, new()
    {
        bool isWood = row.Number("wear") < 1;
        root.Add<ResourceController>();
        return root.Add<T>(part =>
        {
            part.interactionType = work;
            part.ObjectName = "ObjectName/" + row["name"];
            part.HitCount = row.Whole("hits");
            part.Noise = row.Whole("noise");
            part.InstrumentsFloat = [.. WorkTools.For(row.Whole("tier"), "Tree", "Rock", "Wall")
                .Select(tool => new InstrumentDataFloat(tool.Instrument, 1, (float)row.Number("wear")))];
            part.ParticleObject = isWood ? ParticleStyle.Chip : ParticleStyle.Spark;
            part.SoundHit = Audio.Clip(isWood ? "axe-wood" : "pick-stone");
            part.SoundDestruct = row["name"] == "ShopWindow" ? Audio.Clip("glass-breaks") : isWood ? null : Audio.Clip("rock-breaks");
            setup?.Invoke(part);
        });
    }

    private static LootSettings[] Loot(string table) => Array.ConvertAll(factions, faction =>
    {
        string own = Catalogue.Has(LootTables.Key(table + faction)) ? table + faction : table;
        return new LootSettings(faction, [.. HeroTiers.Select(tier => new TierLoot(tier, LootTables.Of(own, (int)Bestiary.TierFor(tier))))]);
    });

    private static SceneObject Roof()
    {
        var tile = new SceneObject("Roof");
        BuiltTemplates.Part(tile, "Sheet", roof, new(0, Walls.Height, 0)).Paint =
            ColourOf(PrisonLocationBehaviour.Instance?.CurrentFaction ?? NeighborLocationFromRaiders.CurrentFaction);
        return tile;
    }
}
