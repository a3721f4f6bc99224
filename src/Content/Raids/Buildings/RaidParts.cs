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

    /// <summary>Turned by 180 degrees, it is the north-west corner of the cell.</summary>
    private static readonly Vector3 corner = new(0.53f, 0, -0.53f);

    private static readonly RaidFactions[] factions = [RaidFactions.AGR, RaidFactions.Smuggler];

    public static IEnumerable<Tier> HeroTiers => Enum.GetValues<Tier>().Where(tier => tier != Tier.None);

    private static RaidFactions Owner => PrisonLocationBehaviour.Instance?.CurrentFaction ?? NeighborLocationFromRaiders.CurrentFaction;

    public static Vector3 ColourOf(RaidFactions faction) => Paints.Rgb(faction == RaidFactions.AGR ? 0x53688A : 0xD06C28);

    public static void Register()
    {
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Raids"), "Buildings", "parts.tsv")))
        {
            Catalogue.Add(NeighborLocationBuilder.Folder + row["part"], () => Make(row, row["part"]));
            if (row["kind"] != "wall") continue;
            foreach (var (fitting, looks) in WallFittings.All)
            {
                string name = $"{row["part"]} + {fitting}";
                Catalogue.Add(NeighborLocationBuilder.Folder + name, () => Hang(looks, Make(row, name)));
            }
        }
        Catalogue.Add(RoofManagerBehaviour.Template, Roof);
        Catalogue.Add(Goods, () => Containers.Searched<ContainerObject>(Goods, ContainerShapes.SupplyCrate, seconds: 1));
        Catalogue.Add(Strongbox, () => Containers.Searched<ContainerObject>(Strongbox, ContainerShapes.WeaponCase, seconds: 2));
        foreach (var (index, number) in LocationNumberHandler.Numbers.Index()) AddFile(NeighborLocationFromRaiders.Files, number, index % Stores);
        foreach (int number in PrisonLocationNumberHandler.Numbers) AddFile(PrisonLocationBehaviour.Files, number, number);
    }

    /// <summary>A ridge along each wall and a vent, so that the rooms can be counted from outside.</summary>
    public static void Outline(SceneObject roof, Vector3[] cells)
    {
        foreach (var cell in cells)
            for (int turn = 0; turn < 360; turn += 90)
            {
                var beside = cell + Vector3.Transform(Vector3.UnitZ * BuiltTemplates.Cell, Euler.Of(turn));
                if (!Array.Exists(cells, other => Vector3.Distance(other, beside) < 1))
                    BuiltTemplates.Part(roof, "Ridge", RaidModels.Ridge, cell).Object.LocalRotation = Euler.Of(turn);
            }
        if (cells.Length > 0) BuiltTemplates.Part(roof, "Vent", RaidModels.Vent, cells[0]);
    }

    private static void AddFile(string path, int number, int file) => Catalogue.Add($"{path}{number}/Step0",
        () => new StepFile(File.ReadAllText(Path.Combine(ContentFolder.Of("Raids"), "Buildings", path + file, "Step0.json"))));

    private static SceneObject Make(TableRow row, string name)
    {
        var model = row["model"] == "" ? null : RaidModels.All.GetValueOrDefault(row["model"] + Owner) ?? RaidModels.All[row["model"]];
        SceneObject root;
        if (row["item"] != "") root = Built(row.Word<ItemName>("item"), model);
        else root = Clutter(model!, row["kind"] == "corner" ? corner : default);
        root.Add<LocationSavingObject>(saving => saving.namePrefab = NeighborLocationBuilder.Folder + name);
        if (row["part"] is "Lamp" or "Card Table") Shine(root, new(0, 1.5f, 0.3f), new(2.4f, 1.6f, 0.7f));
        switch (row["kind"])
        {
            case "wall": Wall(root, row); break;
            case "crate": Crate(root, row); break;
            case "bench" when row["name"] == "PrisonerBox": Bench<PrisonPlayerLootBox>(root, row); break;
            case "bench": Bench<RaidBenchObject>(root, row).LootSettingses = Loot(row["name"]); break;
            case "roof": root.Add<RaidRoofObject>(part => part.ObjectVerb = "Verb/Use"); break;
            default: root.Add<RaidEmptyObject>(part => part.ObjectVerb = "Verb/Use"); break;
        }
        return root;
    }

    private static SceneObject Built(ItemName item, Model? model)
    {
        var root = BuiltTemplates.Shell(item, model);
        if (BuildingTable.Pieces[item] is { Chain: "Door" } door) Shut(root.Need<BuildingController>().buildingModel, door.Level);
        return root;
    }

    private static SceneObject Clutter(Model model, Vector3 place)
    {
        var root = new SceneObject("Clutter");
        root.Stand(model, place, turn: 0);
        return root;
    }

    private static SceneObject Hang(WallFittings.Fitting fitting, SceneObject wall)
    {
        var whole = wall.Need<BuildingController>().buildingModel;
        BuiltTemplates.Part(whole, "Fitting", Owner == RaidFactions.Smuggler ? fitting.Smugglers ?? fitting.Model : fitting.Model);
        if (fitting.Light != default) Shine(whole, new(0, 1.8f, 1.4f), fitting.Light);
        return wall;
    }

    private static void Shine(SceneObject source, Vector3 place, Vector3 light) =>
        new SceneObject("Light", source) { LocalPosition = place }.Add<PointLight>(lamp => { lamp.Light = light; lamp.Reach = 4.5f; });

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
            if (row["name"] is "ShopWindow" or "IceWall") part.SoundDestruct = Audio.Clip("glass-breaks");
            else if (isWood) part.SoundDestruct = null;
            else part.SoundDestruct = Audio.Clip("rock-breaks");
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
        BuiltTemplates.Part(tile, "Sheet", RaidModels.Roof).Paint = ColourOf(Owner);
        return tile;
    }
}
