/*
 * Registers in the Catalogue what raid buildings are made of: a template for each row of
 * parts.tsv, each wall with each fitting, the roof, two containers and the step files. Register
 * hands over functions, so a part is put together, and its owner's look chosen, when its function
 * runs. Make then picks Built or Clutter for the body and adds the behaviour that the row's kind
 * asks for, with Breakable setting up what can be wrecked. Outline, HouseSteps and PrepareHouse
 * serve callers that finish a roof or want a certain house.
 */
using Neighbor;

namespace Tavrel.Content.Raids;

/// <summary>The templates of parts.tsv, the roof, and the step files that are made of them.</summary>
[ContentModule]
internal static class RaidParts
{
    /// <summary>The step files of buildings to rob. The thirty numbers take turns with them.</summary>
    public const int Stores = 6;

    /// <summary>The houses that neighbours build, each in a folder with a file for every step. They take turns under the same numbers.</summary>
    public const int Houses = 4;

    /// <summary>
    /// Keys under which Register adds the containers and Crate asks for them again, so both sides
    /// have to use these constants.
    /// </summary>
    private const string Goods = "Containers/RaidGoods", Strongbox = "Containers/RaidStrongbox";
    private const float StandOff = 0.75f;

    /// <summary>Turned by 180 degrees, it is the north-west corner of the cell.</summary>
    private static readonly Vector3 corner = new(0.53f, 0, -0.53f);

    /// <summary>
    /// The factions for which Loot prepares contents. A faction that isn't listed gets no loot
    /// settings.
    /// </summary>
    private static readonly RaidFactions[] factions = [RaidFactions.AGR, RaidFactions.Smuggler];

    public static IEnumerable<Tier> HeroTiers => Enum.GetValues<Tier>().Where(tier => tier != Tier.None);

    /// <summary>
    /// Read afresh at each use. Make, Hang and Roof choose looks by it, so
    /// NeighborLocationBuilder.Owner has to be set before a template's function runs.
    /// </summary>
    private static RaidFactions Owner => NeighborLocationBuilder.Owner;

    public static Vector3 ColourOf(RaidFactions faction) => Paints.Rgb(faction == RaidFactions.AGR ? 0x53688A : 0xD06C28);

    /// <summary>
    /// Works through the table first and the files after it, but nothing is built yet. Every row is
    /// held by its own functions, so a column that is missing or wrong may only show when the part
    /// is made.
    /// </summary>
    public static void Register()
    {
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Raids"), "Buildings", "parts.tsv")))
        {
            AddPart(row["part"], () => Make(row));
            if (row["kind"] != "wall") continue;
            // One wall row gives thirteen names, the bare one and one for each of the twelve
            // fittings, as in "X + Bulb". Each call makes a wall of its own, so a fitting never
            // ends up on the bare template.
            foreach (var (fitting, looks) in WallFittings.All) AddPart($"{row["part"]} + {fitting}", () => Hang(looks, Make(row)));
        }
        Catalogue.Add(RoofManagerBehaviour.Template, Roof);
        Catalogue.Add(Goods, () => Containers.Searched<ContainerObject>(Goods, ContainerShapes.SupplyCrate, seconds: 1));
        Catalogue.Add(Strongbox, () => Containers.Searched<ContainerObject>(Strongbox, ContainerShapes.WeaponCase, seconds: 2));
        // The place in the list, not the number itself, chooses the folder. The number at index 7
        // gets store 7 % 6 = 1 and house 7 % 4 = 3.
        foreach (var (index, number) in LocationNumberHandler.Numbers.Index())
        {
            AddFiles(NeighborLocationFromRaiders.Files, number, index % Stores);
            AddFiles(NeighborLocation.Files, number, index % Houses);
        }
        // A prison has a folder of its own for each number, so a new prison number needs a new
        // folder.
        foreach (int number in PrisonLocationNumberHandler.Numbers) AddFiles(PrisonLocationBehaviour.Files, number, number);
        AddFiles(AbandonedBuildingManagerBehaviour.Files, 0, 0);
    }

    /// <summary>Every step of every neighbour's house.</summary>
    public static IEnumerable<(int House, int Step)> HouseSteps =>
        from house in Enumerable.Range(0, Houses) from step in Enumerable.Range(0, Files(NeighborLocation.Files + house).Length) select (house, step);

    /// <summary>Lets both neighbours have that house at that step, and nothing happen to it on the next visit.</summary>
    public static void PrepareHouse(int house, int step)
    {
        foreach (string key in (string[])["NairborName1", "NairborName2"])
        {
            string name = NeighborPlot.CreateNewName();
            PlayerPrefsExtend.SetString(key, name);
            // Works because Register gives index i the house i % Houses: for a house from 0 to
            // Houses - 1 the index and the folder are the same. Building and step are stored under
            // the new name, so the name has to be made first.
            PlayerPrefsExtend.SetInt(NeighborLocation.BuildingKey + name, LocationNumberHandler.Numbers[house]);
            PlayerPrefsExtend.SetInt(NeighborLocation.StepKey + name, step);
            NeighborLocation.SetLastOpenTime(name);
        }
    }

    /// <summary>A ridge along each wall and a vent, so that the rooms can be counted from outside.</summary>
    /// <param name="own">What lies on the roof first.</param>
    public static void Outline(SceneObject roof, Vector3[] cells, RoofThing[]? own = null)
    {
        foreach (var cell in cells)
            for (int turn = 0; turn < 360; turn += 90)
            {
                // The middle of the cell that would lie on this side. A ridge is needed only where
                // no cell is found there; the distance of 1 leaves room for rounding. Two cells
                // side by side have eight edges, of which the two shared ones are left out, so six
                // ridges are laid.
                var beside = cell + Vector3.Transform(Vector3.UnitZ * BuiltTemplates.Cell, Euler.Of(turn));
                if (!Array.Exists(cells, other => Vector3.Distance(other, beside) < 1))
                    BuiltTemplates.Part(roof, "Ridge", RaidModels.Ridge, cell).Object.LocalRotation = Euler.Of(turn);
            }
        // One vent for the whole building. With no cells there is no cells[0] to put it on, hence
        // the check.
        if (cells.Length > 0) BuiltTemplates.Part(roof, "Vent", RaidModels.Vent, cells[0]);
        Rooftops.Furnish(roof.Parent, cells, own, (model, place, turn, scale) =>
        {
            var thing = BuiltTemplates.Part(roof, "On the roof", model, place + new Vector3(0, RaidModels.TopOfRoof, 0)).Object;
            (thing.LocalRotation, thing.LocalScale) = (Euler.Of(turn), new(scale));
        });
    }

    /// <summary>Once for buildings that are part of their place's record, and once for the one that has its own.</summary>
    private static void AddPart(string name, Func<SceneObject> make)
    {
        // The saving object carries the same key that the template is registered under. The two
        // entries call make separately, so they don't share an object.
        string key = NeighborLocationBuilder.Folder + name;
        Catalogue.Add(key, () => make().Add<LocationSavingObject>(saving => saving.namePrefab = key).Object);
        Catalogue.Add(AbandonedBuildingBuilderBehaviour.Folder + name, () => make().Add<AbandonedBuildingObjectBehaviour>().Object);
    }

    /// <summary>
    /// HouseSteps takes the number of files for the number of steps, so any other file in a house's
    /// folder would count as a step. A missing folder throws an exception.
    /// </summary>
    private static string[] Files(string folder) => Directory.GetFiles(Path.Combine(ContentFolder.Of("Raids"), "Buildings", folder));

    /// <summary>All steps of a building.</summary>
    private static void AddFiles(string path, int number, int folder)
    {
        // The folder is listed at registration, but the text is read when the function runs.
        foreach (string file in Files(path + folder))
            Catalogue.Add($"{path}{number}/{Path.GetFileNameWithoutExtension(file)}", () => new StepFile(File.ReadAllText(file)));
    }

    private static SceneObject Make(TableRow row)
    {
        // For smugglers "Drums" finds "DrumsSmuggler"; for AGR there is no "DrumsAGR", so "Drums"
        // itself is taken. A name that All doesn't have at all throws here. An empty cell gives
        // null, which only a row with an item may have, as Clutter needs a model.
        var model = row["model"] == "" ? null : RaidModels.All.GetValueOrDefault(row["model"] + Owner) ?? RaidModels.All[row["model"]];
        SceneObject root;
        if (row["item"] != "") root = Built(row.Word<ItemName>("item"), model);
        else root = Clutter(model!, row["kind"] == "corner" ? corner : default);
        if (row["part"] == "Guest") SitDown(root);
        if (row["part"] is "Lamp" or "Card Table") Shine(root, new(0, 1.5f, 0.3f), new(2.4f, 1.6f, 0.7f));
        switch (row["kind"])
        {
            case "wall": Wall(root, row); break;
            case "crate": Crate(root, row); break;
            // This guarded case has to stay before the plain bench. It uses another component, and
            // its loot isn't set here.
            case "bench" when row["name"] == "PrisonerBox": Bench<PrisonPlayerLootBox>(root, row); break;
            case "bench": Bench<RaidBenchObject>(root, row).LootSettingses = Loot(row["name"]); break;
            case "roof": root.Add<RaidRoofObject>(part => part.ObjectVerb = "Verb/Use"); break;
            default: root.Add<RaidEmptyObject>(part => part.ObjectVerb = "Verb/Use"); break;
        }
        return root;
    }

    /// <summary>One of the late shift who was asked to dinner. He waits for it.</summary>
    private static void SitDown(SceneObject chair)
    {
        var guest = new SceneObject("Guest", chair) { LocalPosition = new(0, 0, 0.06f) };
        guest.Add<ClipPlayer>(player => player.Add(Postures.Seated, Postures.Seated.Name));
        guest.Add<Creature>(creature => creature.Model = Catalogue.Find<CreatureModel>("Models/Clerk")!);
    }

    private static SceneObject Built(ItemName item, Model? model)
    {
        var piece = BuildingTable.Pieces[item];
        // Floors ignore the row's model and take a low one by level. Levels start at 1 and the
        // lists at 0, here as in Shut.
        var root = BuiltTemplates.Shell(item, piece.Chain == "Floor" ? HomeModels.LowFloors[piece.Level - 1] : model);
        if (piece.Chain == "Door") Shut(root.Need<BuildingController>().buildingModel, piece.Level);
        return root;
    }

    private static SceneObject Clutter(Model model, Vector3 place)
    {
        // The root stays at the origin and only the model is moved, so a thing in a corner still
        // counts from the middle of its cell.
        var root = new SceneObject("Clutter");
        root.Stand(model, place, turn: 0);
        return root;
    }

    private static SceneObject Hang(WallFittings.Fitting fitting, SceneObject wall)
    {
        var whole = wall.Need<BuildingController>().buildingModel;
        // A fitting without a smugglers' version looks the same for both: "Tins" turns into
        // parcels, "Chart" stays a chart.
        BuiltTemplates.Part(whole, "Fitting", Owner == RaidFactions.Smuggler ? fitting.Smugglers ?? fitting.Model : fitting.Model);
        if (fitting.Light != default) Shine(whole, new(0, 1.8f, 1.4f), fitting.Light);
        return wall;
    }

    private static void Shine(SceneObject source, Vector3 place, Vector3 light) =>
        new SceneObject("Light", source) { LocalPosition = place }.Add<PointLight>(lamp => { lamp.Light = light; lamp.Reach = 4.5f; });

    private static void Shut(SceneObject frame, int level)
    {
        // What is left of the cell between two jambs. The leaf is placed at the opening's -x edge,
        // and one block fills the opening up to the wall's full height.
        const float opening = BuiltTemplates.Cell - 2 * Walls.Jamb;
        BuiltTemplates.Part(frame, "Leaf", HomeModels.Leaves[level - 1], new(-opening / 2, 0, 0));
        frame.Block(new(opening, Walls.Height, 0.2f), new(0, Walls.Height / 2, 0));
    }

    private static void Wall(SceneObject root, TableRow row)
    {
        var wall = Breakable<RaidBuildingObject>(root, row, InteractionType.WreckingWalls);
        wall.ObjectPoint = new("Middle", root);
        // A place to stand on either side, 0.75 from the middle, so the wall can be worked on from
        // inside and outside.
        wall.InteractionPosition = [Side(1), Side(-1)];
        if (row.Whole("tier") == 1) root.Add<TriggerMessage>();

        InteractionPoint Side(int side) => new() { InteractionPosition = new("Stand", root) { LocalPosition = new(0, 0, side * StandOff) } };
    }

    private static void Crate(SceneObject root, TableRow row)
    {
        Breakable<RaidBuildingObject>(root, row, InteractionType.WreckingInterior);
        GeneratorSelection.LootOption plain = new(Goods, Loot("RaidGoods"));
        // Goods are listed twice against one strongbox, so an even draw would give goods two times
        // in three.
        root.Add<GeneratorSelection>(selection => selection.LootOptions = [plain, plain, new(Strongbox, Loot("RaidStrongbox"))]);
    }

    private static T Bench<T>(SceneObject root, TableRow row) where T : RaidBenchObject, new()
    {
        // The inside is made before the bench, because the setup passed to Breakable hands it
        // over. Its outline is set to the root, so the whole bench is outlined and not only the
        // container within.
        var inside = Containers.Inside(root, row["name"]);
        inside.Object.Need<ResourceController>().outlined = root;
        inside.Object.Mark(MarkerKind.Loot);
        return Breakable<T>(root, row, InteractionType.WreckingInterior, bench => bench.LootInteractionObject = inside);
    }

    private static T Breakable<T>(SceneObject root, TableRow row, InteractionType work, Action<T>? setup = null) where T : RaidBreakableObject, new()
    {
        // The wear column also decides the material. With 0.5 the part counts as wood: chips fly,
        // the axe is heard, and it has no sound of its own when it breaks. With 1 it gets sparks,
        // the pick and breaking rock.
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
            // Asked before the material, so these two shatter like glass whatever their wear.
            if (row["name"] is "ShopWindow" or "IceWall") part.SoundDestruct = Audio.Clip("glass-breaks");
            else if (isWood) part.SoundDestruct = null;
            else part.SoundDestruct = Audio.Clip("rock-breaks");
            // Comes last, so a caller's setup can replace anything set above.
            setup?.Invoke(part);
        });
    }

    private static LootSettings[] Loot(string table) => Array.ConvertAll(factions, faction =>
    {
        // Prefers a faction's own table, such as "RaidGoodsSmuggler", and falls back to the common
        // one. The Catalogue is asked when a part is made, so loot tables have to be registered by
        // then.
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
