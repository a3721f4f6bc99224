/*
 * Turns a row of the gatherables table into the scene object that Register offers to the
 * catalogue. Build makes the root with what every kind needs, then hands it to the maker for the
 * row's kind, which adds models, map marker, obstacle and the interaction itself. Numbers and
 * items come from the row, models and sounds largely from Looks under the same name. Trees and
 * rocks share Struck; plants and finds share Glints.
 */
namespace Tavrel.Content.Gathering;

/// <summary>How each kind is put together from its line of the table and its look.</summary>
internal static partial class Gatherables
{
    /// <summary>
    /// The name must be a key in the Looks dictionary of its kind, or the lookup throws; a kind
    /// outside the five ends in row.Wrong.
    /// </summary>
    private static SceneObject Build(TableRow row)
    {
        string name = row["name"];
        var root = new SceneObject(name) { Tag = "Resource" };
        // KeyOf also gives the key under which Register adds this template, so the saved name and
        // the catalogue agree.
        root.Add<LocationSavingObject>(saving => saving.namePrefab = KeyOf(row));
        root.Add<ResourceController>();
        InteractionObject thing = row["kind"] switch
        {
            "Tree" => Tree(root, row, Looks.Trees[name]),
            "Rock" => Rock(root, row, Looks.Rocks[name]),
            "Fruit" => Plant<FruitObject>(root, row, Looks.Crops[name]),
            "Bush" => Plant<BushObject>(root, row, Looks.Crops[name]),
            "Find" => Find(root, row, Looks.Lying[name]),
            var other => throw row.Wrong($"there is no kind \"{other}\""),
        };
        thing.ObjectName = "Thing/" + name;
        return root;
    }

    /// <summary>
    /// The stump belongs to the root and the crown is a child, so the crown can fall and be removed
    /// while the stump remains.
    /// </summary>
    private static FellingObject Tree(SceneObject root, TableRow row, Looks.Tree look)
    {
        root.Add<Prop>(prop => prop.Model = look.Stump);
        // The radius is doubled into a width: a pine of 0.17 gets a box 0.34 wide.
        InTheWay(root, new(look.Radius * 2, 0.5f, look.Radius * 2));
        root.Mark(MarkerKind.Tree);

        var crown = new SceneObject("Tree", root) { LocalPosition = new(0, Timberwood.Cut, 0) };
        // LivingTree exchanges this first crown for one chosen by the spot when it starts.
        crown.Add<Prop>(prop => prop.Model = look.Crowns[0].Standing);
        var fall = crown.Add<TreeFelling>(felling => { felling.time = 1.3f; felling.leaves = look.Leaves; });
        var tree = Struck<FellingObject>(root, row, look.Radius, ParticleStyle.Chip, "axe-wood", "tree-fall");
        tree.ObjectDestroy = crown;
        tree.TimeObjectDestroy = fall.Seconds;
        // On starting, LivingTree looks for the Prop and TreeFelling beside it and the
        // FellingObject above, so all three are added before it.
        crown.Add<LivingTree>(living => living.Look = look);
        return tree;
    }

    private static MiningObject Rock(SceneObject root, TableRow row, Looks.Rock look)
    {
        InTheWay(root, new(0.95f, 1, 0.95f));
        root.Mark(MarkerKind.Rock);
        var rock = Struck<MiningObject>(root, row, 0.55f, look.Chips, "pick-stone", "rock-breaks");
        // A key such as Resources/Rubble/Coal, which Register fills from the same Looks.Rocks.
        rock.ObjectReplace = RubbleOf(row["name"]);
        Cracking.Give(root, look.Stages);
        return rock;
    }

    /// <summary>
    /// Reach grows with the radius, so a thick thing can still be struck from outside its collider:
    /// 1.27 for a pine, 1.65 for a rock.
    /// </summary>
    private static T Struck<T>(SceneObject root, TableRow row, float radius, ParticleStyle chips, string blow, string end)
        where T : StruckObject, new() =>
        root.Add<T>(thing =>
        {
            thing.HitCount = row.Whole("hits");
            thing.Exp = row.Whole("exp");
            thing.Instruments = WorkTools.For(row.Whole("tier"), row["kind"]);
            thing.LootItem = ItemManager.database[row.Word<ItemName>("gives")];
            thing.LootCount = (uint)row.Whole("count");
            thing.ParticleObject = chips;
            thing.SoundHit = Audio.Clip(blow);
            thing.SoundDestruct = Audio.Clip(end);
            thing.MaximumInteractionDistance = radius + 1.1f;
        });

    private static T Plant<T>(SceneObject root, TableRow row, Looks.Plant look) where T : PlantObject, new()
    {
        root.Add<Prop>(prop => prop.Model = look.Stays);
        // A width of 0 adds neither collider nor NavWall.
        if (look.Width > 0) InTheWay(root, new(look.Width, 0.8f, look.Width));
        var crop = new SceneObject("Crop", root);
        crop.Add<Prop>(prop => prop.Model = look.Crop);
        // The glint hangs on the crop, not the root, so it goes wherever the crop goes.
        Glints(root, crop, look.Width > 0 ? 1 : 0.6f);
        return root.Add<T>(plant =>
        {
            plant.pickupItem = ItemManager.database[row.Word<ItemName>("gives")];
            plant.itemCount = (uint)row.Whole("count");
            plant.Exp = row.Whole("exp");
            plant.BerryObject = crop;
            plant.SoundTaken = Audio.Clip("leaves");
            plant.ObjectVerb = "Verb/Pick";
            plant.MaximumInteractionDistance = 1 + look.Width / 2;
        });
    }

    private static PickUpObject Find(SceneObject root, TableRow row, Looks.Find look)
    {
        root.Add<Prop>(prop => prop.Model = look.Model);
        Glints(root, root, 0.25f);
        return root.Add<PickUpObject>(find =>
        {
            find.Exp = row.Whole("exp");
            find.SoundTaken = Audio.Clip(look.Sound);
            find.MaximumInteractionDistance = 1;
            // Entries are parted by semicolons, and an item from its number by one space. A
            // semicolon at the end leaves an empty entry, which Entry rejects as an unknown item.
            find.PickUpItems = [.. row["gives"].Split(';', StringSplitOptions.TrimEntries).Select(entry => Entry(entry.Split(' ')))];
        });

        PickUpObject.PickUpItemData Entry(string[] words)
        {
            // The item name must match ItemName in upper and lower case too. Without a second word
            // the number is 100.
            if (!Enum.TryParse(words[0], out ItemName item)) throw row.Wrong($"there is no item {words[0]}");
            return new(ItemManager.database[item], words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 100);
        }
    }

    /// <summary>On the small map, and above the part that is taken.</summary>
    private static void Glints(SceneObject root, SceneObject taken, float height)
    {
        root.Mark(MarkerKind.Pickup);
        new SceneObject("Glint", taken) { LocalPosition = new(0, height, 0) }
            .Add<ParticleEmitter>(glints => { glints.Kind = Looks.Glint; glints.Rate = 0.4f; glints.SpawnExtent = new(0.4f, 0.1f, 0.4f); });
    }

    private static void InTheWay(SceneObject root, Vector3 size)
    {
        // Raised by half its height, so the box stands on the ground: a height of 0.8 puts the
        // centre at 0.4.
        root.Add<Collider>(collider => { collider.Size = size; collider.Centre = new(0, size.Y / 2, 0); });
        root.Add<NavWall>();
    }
}
