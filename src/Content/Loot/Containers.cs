/*
 * Builds loot containers in layers and registers them as templates. Register puts the loot tables
 * and a maker for each key into Catalogue, and a maker builds a fresh SceneObject whenever it
 * runs. Remembered gives an object the key it is saved with, Box adds the triggers and the
 * container component, and Loot adds a loot table, a look and a map marker on top of Box. Callers
 * then overwrite single settings, so such changes have to follow the Box call that adds the
 * component. FixedContainers sets place and unique name afterwards.
 */
namespace Tavrel.Content.Loot;

/// <summary>The keys of all containers, and their templates. Each is filled by the loot table of its own name.</summary>
[ContentModule]
public static class Containers
{
    /// <summary>
    /// What follows the slash names the object, picks its loot table and completes the terms of its
    /// title and name, so a renamed key needs all of these renamed too.
    /// </summary>
    public const string SupplyCrate = "Containers/SupplyCrate", FoodCrate = "Containers/FoodCrate", ToolChest = "Containers/ToolChest",
        Suitcase = "Containers/Suitcase", Barrel = "Containers/Barrel", Sacks = "Containers/Sacks", MedicineCabinet = "Containers/MedicineCabinet",
        WeaponCase = "Containers/WeaponCase", Satchel = "Containers/Satchel";

    /// <summary>The regiment's, with little in it.</summary>
    public const string GreenBox = "Containers/Item_middle_box_7";

    /// <summary>A chest whose chains have to be broken with a pickaxe.</summary>
    public const string SealedChest = "Containers/SealedChest";

    /// <summary>Empty, and the hero's own.</summary>
    public const string HomeBox = "Containers/HomeBox";

    private const string Prefix = "ObjectName/";
    /// <summary>
    /// Box gives the first number to whatever it builds; Storage overwrites it, for the hero's own
    /// box with the second.
    /// </summary>
    private const int LootSlots = 10, HomeSlots = 25;

    /// <summary>
    /// Makers and not finished objects, since each container needs components of its own. HomeBox
    /// and the corpse's key get no loot generator.
    /// </summary>
    private static readonly Dictionary<string, Func<SceneObject>> makers = new()
    {
        [SupplyCrate] = () => Searched<ContainerObject>(SupplyCrate, ContainerShapes.SupplyCrate, seconds: 2),
        [FoodCrate] = () => Searched<ContainerObject>(FoodCrate, ContainerShapes.FoodCrate, seconds: 1.5f),
        [ToolChest] = () => Searched<ContainerObject>(ToolChest, ContainerShapes.ToolChest, seconds: 2),
        [Suitcase] = () => Searched<ContainerObject>(Suitcase, ContainerShapes.Suitcase, seconds: 1.5f),
        [Barrel] = () => Searched<ContainerObject>(Barrel, ContainerShapes.Barrel, seconds: 1.2f),
        [Sacks] = () => Searched<ContainerObject>(Sacks, ContainerShapes.Sacks, seconds: 1.2f),
        [MedicineCabinet] = () => Searched<ContainerObject>(MedicineCabinet, ContainerShapes.MedicineCabinet, seconds: 2),
        [WeaponCase] = () => Searched<ContainerObject>(WeaponCase, ContainerShapes.WeaponCase, seconds: 3),
        [Satchel] = () => Searched<ContainerObject>(Satchel, ContainerShapes.Satchel, seconds: 1.2f),
        [GreenBox] = () => Searched<ContainerObject>(GreenBox, ContainerShapes.GreenBox, seconds: 1.5f),
        [SealedChest] = Sealed,
        [HomeBox] = () => Own(ContainerShapes.HomeBox),
        [LocationManager.CorpseKey] = Remains,
    };

    public static IEnumerable<string> Keys => makers.Keys;

    /// <summary>
    /// Has to run before a container with loot is made: the makers ask LootTables.Of for their
    /// table, and that throws if Catalogue has none under the key.
    /// </summary>
    public static void Register()
    {
        LootTables.Register();
        Catalogue.Add(NpcPasswordPopupContoller.Template, CodePad.Build);
        foreach (var (key, make) in makers) Catalogue.Add(key, make);
        Catalogue.Add(BoxTrigger.MarkTemplate, () =>
        {
            var mark = new SceneObject("Wanted");
            mark.Note(1.5f).SetActive(true);
            return mark;
        });
    }

    /// <summary>The term of what such a container is called after a verb.</summary>
    public static string ObjectName(string key) => Prefix + NameOf(key);

    /// <summary>The pockets of a character, switched off until he has died.</summary>
    /// <param name="table">As in tables.tsv.</param>
    public static SceneObject Corpse(SceneObject body, string table, int tier = 1, string name = "Pockets")
    {
        var pockets = new SceneObject("Loot", body);
        pockets.SetActive(false);
        Box<MonsterLootObject>(pockets, name, seconds: 0.5f);
        // Box adds nothing visible, so the outline has to go round the body instead of the
        // pockets.
        pockets.Need<ResourceController>().outlined = body;
        pockets.Add<InventoryItemPercentageLootGenerator>(generator => generator.GeneratorSettings = LootTables.Of(table, tier));
        var onMap = pockets.Mark(MarkerKind.Loot, shown: false);
        onMap.markerSize = 6;
        onMap.IsOneOfMany = true;
        return pockets;
    }

    /// <summary>
    /// Throws on a key that has no maker. Containers without a loot generator ignore the tier.
    /// </summary>
    internal static SceneObject Make(string key, int tier)
    {
        var thing = makers[key]();
        // The maker has put in the table of tier 1, which is replaced here: "Containers/Barrel" at
        // tier 3 gets "Loot/Barrel T3", and a tier of 7 is clamped to T5. The search includes
        // children because the sealed chest has its generator on "Chest".
        if (thing.GetInChildren<InventoryItemPercentageLootGenerator>() is { } generator) generator.GeneratorSettings = LootTables.Of(key, tier);
        return thing;
    }

    /// <summary>
    /// The key needs a loot table of its name but no maker: lockers and safes come straight here.
    /// Their table is that of tier 1 until the caller sets another.
    /// </summary>
    internal static SceneObject Searched<T>(string key, ContainerShape shape, float seconds) where T : ContainerObject, new()
    {
        var thing = Remembered(key);
        Loot<T>(thing, key, shape, seconds);
        return thing;
    }

    /// <summary>
    /// Only the look depends on the shape; the start box, too, is saved with the key of HomeBox.
    /// </summary>
    internal static SceneObject Own(ContainerShape shape)
    {
        var thing = Storage(NameOf(HomeBox), HomeSlots);
        Dress(thing, shape);
        return thing;
    }

    /// <summary>Room for the hero's things, with nothing to be seen of it yet.</summary>
    internal static SceneObject Storage(string name, int slots)
    {
        var thing = Remembered("Containers/" + name);
        Box<ContainerObject>(thing, name, seconds: 0).ObjectVerb = "Verb/OpenBox";
        // Box has just marked this as loot with 10 slots, so both are set anew after it.
        var box = thing.Need<BoxTrigger>();
        box.isLoot = false;
        box.BoxSize = slots;
        thing.Mark(MarkerKind.Loot);
        return thing;
    }

    /// <summary>What is searched in a piece of scenery. It keeps up with the hero as the place's other loot does.</summary>
    internal static SceneObject Contents(string name, string table)
    {
        var thing = Remembered("Containers/" + name);
        Box<ContainerObject>(thing, name, seconds: 1.2f);
        // Takes the table that is current for the hero while the thing is being made, and keeps
        // that one, not the whole set for all tiers.
        thing.Add<InventoryItemPercentageLootGenerator>(generator =>
            generator.GeneratorSettings = LootTables.ByHero(table, Atlas.IslandOf(thing.Scene)).Current);
        thing.Need<Trigger>().useAudioClip = new() { audioClip = Audio.Clip("drawer") };
        return thing;
    }

    /// <summary>What is searched in a thing that keeps the record of it.</summary>
    internal static ContainerObject Inside(SceneObject thing, string name) => Box<ContainerObject>(new("Inside", thing), name, seconds: 1);

    /// <summary>
    /// Returns the Prop and not its object, so callers reach the new child through Object.
    /// </summary>
    internal static Prop Part(SceneObject thing, string name, Model model) => new SceneObject(name, thing).Add<Prop>(prop => prop.Model = model);

    /// <summary>
    /// Two objects: the outer one is saved and carries the seal, the child "Chest" carries the
    /// container and its loot.
    /// </summary>
    private static SceneObject Sealed()
    {
        var thing = Remembered(SealedChest);
        // Made before the seal, which needs the chest itself and takes over its name.
        var chest = Loot<ContainerObject>(new SceneObject("Chest", thing), SealedChest, ContainerShapes.SealedChest, seconds: 0);
        thing.Add<ResourceController>();
        thing.Add<SealedContainerObject>(seal =>
        {
            seal.SealedChest = chest;
            seal.DestroySealObject = Part(thing, "Chains", ContainerShapes.Chains).Object;
            seal.interactionType = InteractionType.WreckingWalls;
            seal.ObjectName = chest.ObjectName;
            seal.HitCount = 18;
            seal.Exp = 4;
            // Each tool is copied by "with", so the greater wear counts for this seal and leaves
            // the entries of WorkTools as they are.
            seal.Instruments = [.. WorkTools.For(1, "Rock", "Wall").Select(tool => tool with { InstrumentDurabilityLoss = 2 })];
            seal.SoundHit = Audio.Clip("hammer-nail");
            seal.SoundDestruct = Audio.Clip("door-breaks");
            seal.ParticleHit = new SceneObject("Sparks", thing) { LocalPosition = new(0, 0.7f, 0) }
                .Add<ParticleEmitter>(sparks => { sparks.Kind = ParticleStyle.Spark; sparks.PlaysOnStart = false; });
        });
        return thing;
    }

    /// <summary>
    /// Uses Box alone, without Loot or Dress: nothing is drawn by chance, and the bag has neither
    /// lid nor collider.
    /// </summary>
    private static SceneObject Remains()
    {
        var thing = Remembered(LocationManager.CorpseKey);
        var remains = Box<ContainerObject>(thing, "Remains", seconds: 0);
        remains.ObjectVerb = "Verb/Recover";
        remains.IsErrand = true;
        thing.Need<BoxTrigger>()._destroyWhenEmpty = true;
        Part(thing, "Bag", ContainerShapes.Remains).Object.LocalPosition = new(0.5f, 0, 0);
        thing.Mark(MarkerKind.Corpse);
        return thing;
    }

    /// <summary>
    /// The whole key is saved, while the object bears only the part after the slash. The unique
    /// name stays unset until Fix gives it one.
    /// </summary>
    private static SceneObject Remembered(string key)
    {
        var thing = new SceneObject(NameOf(key)) { Tag = "Resource" };
        thing.Add<LocationSavingObject>(saving => saving.namePrefab = key);
        return thing;
    }

    private static T Loot<T>(SceneObject thing, string key, ContainerShape shape, float seconds) where T : ContainerObject, new()
    {
        var container = Box<T>(thing, NameOf(key), seconds);
        thing.Add<InventoryItemPercentageLootGenerator>(generator => generator.GeneratorSettings = LootTables.Of(key));
        Dress(thing, shape);
        thing.Mark(MarkerKind.Loot);
        return container;
    }

    /// <summary>
    /// The base of every container here. A new name needs two terms: "Suitcase" leads to
    /// "BoxTitle/Suitcase" and "ObjectName/Suitcase".
    /// </summary>
    private static T Box<T>(SceneObject thing, string name, float seconds) where T : ContainerObject, new()
    {
        thing.Add<Trigger>();
        thing.Add<BoxTrigger>(box => { box.isLoot = true; box.BoxSize = LootSlots; box.Title = "BoxTitle/" + name; });
        thing.Add<ResourceController>();
        new SceneObject("Range", thing).Add<TriggerRangeHandler>();
        return thing.Add<T>(container =>
        {
            container.interactionType = InteractionType.Chest;
            container.InteractionTime = seconds;
            container.ObjectName = Prefix + name;
        });
    }

    /// <summary>
    /// Close makes body and lid; ContainerLook then gets hold of them and of the goods, to which
    /// Close alone adds nothing.
    /// </summary>
    internal static void Dress(SceneObject thing, ContainerShape shape)
    {
        var (body, lid) = Close(thing, shape);
        thing.Add<ContainerLook>(look =>
        {
            look.Shape = shape;
            (look.Body, look.Lid) = (body, lid);
            look.Goods = Part(thing, "Goods", shape.Goods);
        });
    }

    /// <summary>A closed one of that shape, which nobody walks through.</summary>
    internal static (Prop Body, Prop Lid) Close(SceneObject thing, ContainerShape shape)
    {
        // Half the height up, so that the bottom lies at the object's origin: a shape 1.9 high has
        // its centre at 0.95.
        Vector3 centre = new(0, shape.Size.Y / 2, 0);
        thing.Add<Collider>(collider => { collider.Size = shape.Size; collider.Centre = centre; });
        // A hatch lies in the ground and may be walked over, though it keeps its collider.
        if (shape != ContainerShapes.Hatch) thing.KeepOut(shape.Size, centre);
        var (body, lid) = (Part(thing, "Body", shape.Body), Part(thing, "Lid", shape.Lid));
        // The lid turns about its own origin, so its model has to be built outwards from the
        // hinge.
        lid.Object.LocalPosition = shape.Hinge;
        return (body, lid);
    }

    /// <summary>
    /// Without a slash IndexOf gives -1, and the whole key is returned. LootTables.Key cuts at the
    /// last slash and this at the first, so a key should have just one for both to agree.
    /// </summary>
    private static string NameOf(string key) => key[(key.IndexOf('/') + 1)..];
}
