/*
 * Lists the benches that can be built and adds the components that make them work. There are two
 * kinds: benches with slots, made by Slots and Tiers and fitted by Fit, and desks, made by Desks
 * and fitted with a CraftingTableTrigger. Register hands item, model and Fit action to
 * BuiltTemplates; when such an action runs on a root object, Usable comes first and makes it
 * something to walk up to and use, then follow the crafting component, the signs of work and the
 * sound. The actions read ItemManager.database, which must be filled by then.
 */
using static Kestrin.Holdfast.BlueprintCategory;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Crafting;

/// <summary>A bench that can be put up at home.</summary>
/// <param name="Fit">Makes it work, and adds what moves on it.</param>
internal sealed record Bench(ItemName Item, Model Model, BlueprintCategory Category, Action<SceneObject> Fit)
{
    /// <summary>
    /// These are the four categories that All passes to Desks. A desk of a new category must be
    /// named here too.
    /// </summary>
    public bool IsDesk => Category is Weapons or BlueprintCategory.Clothes or BlueprintCategory.Resources or Found;
}

/// <summary>Every bench, with its model, its work and the signs of that work.</summary>
[ContentModule]
internal static partial class Benches
{
    /// <summary>
    /// The distance from which a bench can be used. Usable makes the trigger's range .25 larger, so
    /// 2.15.
    /// </summary>
    private const float Reach = 1.9f;

    /// <summary>
    /// Making the list only stores the actions that fit a bench. They run later, on a root they are
    /// given, so they can rely on static fields such as the arrow, whatever the order in which
    /// those are set.
    /// </summary>
    public static readonly Bench[] All =
    [
        Slots(Furniture_Bonfire, KitchenModels.Bonfire, Bonfire, "cooking", root =>
        {
            Burning(root, new(0, .2f, 0), 1);
            // A second fire at the same spot as the bench's own, but held by FirstFlames and apart
            // from the crafting effect.
            root.Add<FirstFlames>(first => first.Kindling = Kindling(root, new(0, .2f, 0)));
        }),
        Slots(Furniture_MeatDryer, KitchenModels.MeatDryer, MeatDryer, "rack-creak", root => Loaded(root, KitchenModels.Meat)),
        Slots(Furniture_SkinDryer, WorkshopModels.SkinDryer, SkinDryer, "rack-creak", Skins),
        Slots(Furniture_FishingNet, KitchenModels.Net, FishingNet, "dripping",
            root => Loaded(root, KitchenModels.Catch).Throws(BenchParticles.Drops, 14, new(0, .7f, .1f))),
        Slots(Furniture_Juicer, KitchenModels.Juicer, Juicer, "bubbling",
            root => Turning(root, KitchenModels.Screw, new(0, 1.55f, 0), new(0, 70, 0)).Throws(BenchParticles.Juice, 26, new(0, .95f, .1f))),
        Slots(Furniture_Mill, KitchenModels.Mill, Mill, "millstones",
            root => Turning(root, KitchenModels.Sails, new(0, 2, .62f), new(0, 0, 60)).Throws(BenchParticles.Dust, 6, new(.3f, .5f, .8f))),
        Slots(Furniture_Distiller, KitchenModels.Distiller, Distiller, "bubbling",
            root => Burning(root, new(-.35f, .1f, .48f), .45f).Throws(BenchParticles.Steam, 8, new(-.35f, 1.5f, 0))),
        Slots(Furniture_MedicalTable, WorkshopModels.Medical, MedicalTable, "bubbling",
            root => Burning(root, new(.45f, .95f, 0), .15f).Throws(BenchParticles.Steam with { From = Paints.Slime }, 8, new(.45f, 1.5f, 0))),
        Slots(Furniture_MeltingPlant, WorkshopModels.Furnace, Furnace, "furnace", root => Burning(root, new(0, 1.75f, 0), .8f)),
        Slots(Furniture_ImprovedMeltingPlant, WorkshopModels.BlastFurnace, BlastFurnace, "furnace",
            root => Burning(root, new(-.15f, 2.45f, 0), 1.2f)),
        Slots(Furniture_CarpentryTable, WorkshopModels.Carpentry, Carpentry, "workbench", Sawing),
        Slots(Furniture_StoneWorkbench, WorkshopModels.Stonework, Stonework, "grindstone", Grinding),
        Slots(Furniture_SewingTable, WorkshopModels.Sewing, Sewing, "sewing", Stitching),
        .. Tiers([Furniture_Garden, Furniture_GardenTier2, Furniture_GardenTier3], [Garden, GardenTier2, GardenTier3], KitchenModels.Bed,
            "dripping", Plants),
        .. Tiers([Furniture_WaterCollector, Furniture_WaterCollectorTier2, Furniture_WaterCollectorTier3],
            [WaterCollector, WaterCollectorTier2, WaterCollectorTier3], KitchenModels.Collector, "dripping",
            root => Loaded(root, KitchenModels.Bottles).Throws(BenchParticles.Drops, 20, new(0, 1.9f, 0))),
        .. Tiers([Furniture_ElectricGenerator, Furniture_ElectricGeneratorTier2, Furniture_ElectricGeneratorTier3],
            [Generator, GeneratorTier2, GeneratorTier3], WorkshopModels.Generator, "", Generating),
        .. Desks(BlueprintCategory.Clothes, TableType.Craft, WeaponType.None, DeskModels.Armour,
            Furniture_ArmorsDeskTier2, Furniture_ArmorsDeskTier3, Furniture_ArmorsDeskTier4, Furniture_ArmorsDeskTier5),
        .. Desks(Weapons, TableType.Craft, WeaponType.Melee, DeskModels.Blades, Furniture_WeaponsMeleeDeskTier2, Furniture_WeaponsMeleeDeskTier3,
            Furniture_WeaponsMeleeDeskTier4, Furniture_WeaponsMeleeDeskTier5),
        .. Desks(Weapons, TableType.Craft, WeaponType.Range, DeskModels.Guns, Furniture_WeaponsShootingDeskTier2, Furniture_WeaponsShootingDeskTier3,
            Furniture_WeaponsShootingDeskTier4, Furniture_WeaponsShootingDeskTier5),
        .. Desks(BlueprintCategory.Resources, TableType.Disassemble, WeaponType.None, DeskModels.Dismantling,
            Furniture_TableforParsingTier2, Furniture_TableforParsingTier3, Furniture_TableforParsingTier4, Furniture_TableforParsingTier5),
        .. Desks(Found, TableType.UniversalAssembly, WeaponType.None, DeskModels.Assembly, Furniture_UniversalAssemblyTable),
    ];

    public static void Register()
    {
        foreach (var bench in All) BuiltTemplates.Add(bench.Item, bench.Model, bench.Fit);
        // The greenhouse is not in All: only its fitting is given here, without a model, and Of
        // throws for it.
        BuiltTemplates.Fit(FurnitureCompleted_Greenhouse, FitGreenhouse);
    }

    /// <summary>
    /// Throws for an item that is no bench, so callers never get null.
    /// </summary>
    public static Bench Of(ItemName item) => Array.Find(All, bench => bench.Item == item) ?? throw new ArgumentException($"{item} is no bench.");

    /// <summary>Makes any object a bench with slots.</summary>
    /// <param name="uniqueName">For one that is part of a scene, and ending in a number. One that is built gets its name from the builder.</param>
    public static T Fit<T>(SceneObject root, BlueprintCategory category, string? uniqueName = null) where T : CraftingLayout, new()
    {
        // The database must know the category, as the next line already reads its name.
        var kind = ItemManager.database.Crafting(category)!;
        Usable<CraftObject>(root, kind.nameTerm);
        return root.Add<T>(bench =>
        {
            bench.craftingCategory = kind;
            bench.uniqueName = uniqueName ?? kind.name;
            // Only a bench with a name given by the caller loads itself. Without one, the name of
            // the category stands in until the builder sets another.
            bench.loadsItself = uniqueName != null;
            bench.generator = category is Generator or GeneratorTier2 or GeneratorTier3;
            // A generator has no slot for results, the FishingSpider category has two and the
            // others have one.
            if (bench.generator) bench.rewardSlots = 0u;
            else if (category == FishingSpider) bench.rewardSlots = 2u;
            else bench.rewardSlots = 1u;
        });
    }

    public static CraftingLayout Fit(SceneObject root, BlueprintCategory category, string? uniqueName = null) =>
        Fit<CraftingLayout>(root, category, uniqueName);

    /// <summary>Makes a glass house grow things, with a plant on its floor for each.</summary>
    public static void FitGreenhouse(SceneObject root)
    {
        var bed = Fit<CraftingLayoutGarden>(root, Greenhouse);
        bed.growthingYuccaScale = new(.5f);
        bed.bigYuccaScale = new(1.2f);
        // Nine plants in the places of the garden beds, all with the model that comes first in
        // KitchenModels.Ripe, so a new first entry there changes what grows here.
        bed.yuccas = [.. Spots().Select(spot => Part(root, KitchenModels.Ripe[0].Model, spot))];
        // No model is at hand to measure, as in ShowWithMark, so the height of the arrow is given.
        root.Add<CraftingEffect>(effect => effect.MarkArrows = Mark(root, 2.8f));
        root.Add<AudioCraftingEffect>(audio => audio.clipResource = "dripping");
    }

    private static void Generating(SceneObject root)
    {
        Turning(root, WorkshopModels.Wheel, new(.4f, .55f, .5f), new(0, 0, -600)).Throws(BenchParticles.Exhaust, 9, new(.45f, 1.55f, -.28f));
        var engine = new SceneObject("Engine", root);
        // Starts disabled, on an object shared with its controller. The generators pass Slots an
        // empty sound name, so no AudioCraftingEffect is added besides.
        engine.Sounds("generator", always: true).Enabled = false;
        engine.Add<GeneratorSoundController>();
    }

    private static Bench Slots(ItemName item, Func<MeshKit> build, BlueprintCategory category, string sound, Action<SceneObject> show)
    {
        // Made once for each entry of the list; the action below keeps it to find the height of
        // the arrow.
        var model = new Model(build, shade: 1.1f);
        return new(item, model, category, root =>
        {
            // Fit comes first because its layout tells whether this is a generator. Those have no
            // results to wait for and so get no arrow. For the others, show must add a
            // CraftingEffect, or ShowWithMark finds none.
            if (Fit(root, category).generator) show(root);
            else ShowWithMark(root, model, show);
            if (sound.Length > 0) root.Add<AudioCraftingEffect>(audio => audio.clipResource = sound);
        });
    }

    /// <summary>
    /// Items and categories are paired by their place, so both arrays need the same order and
    /// length. The second garden has i = 1: it gets GardenTier2 and the model of level 2.
    /// </summary>
    private static IEnumerable<Bench> Tiers(
        ItemName[] items, BlueprintCategory[] categories, Func<int, MeshKit> build, string sound, Action<SceneObject> show) =>
        items.Select((item, i) => Slots(item, () => build(i + 1), categories[i], sound, show));

    /// <param name="items">From level 2 on.</param>
    private static IEnumerable<Bench> Desks(BlueprintCategory category, TableType type, WeaponType weapons, Func<int, MeshKit> build,
        params ItemName[] items) => items.Select((item, i) =>
    {
        // The first desk of a series is of level 2, so the item at i = 3 is of level 5. The
        // assembly table, alone in its series, is of level 2 as well.
        var model = new Model(() => build(i + 2), shade: 1.1f);
        return new Bench(item, model, category, root =>
        {
            Usable<CraftTableObject>(root, "Items_Name/Item_" + (int)item);
            root.Add<CraftingTableTrigger>(desk =>
            {
                desk.item = ItemManager.database[item];
                desk.category = ItemManager.database.Crafting(category)!;
                // Furniture_ArmorsDeskTier2 becomes ArmorsDeskTier2. It comes from the item, so
                // two desks of the same item have the same name.
                desk.uniqueName = item.ToString().Replace("Furniture_", "");
                desk.tableType = type;
                desk.weaponType = weapons;
                // Counts on the values of LevelTable following one another from Level2 on, in step
                // with the level of the model.
                desk.level = LevelTable.Level2 + i;
            });
            // Desks for dismantling and assembly stop here, without effect, arrow or sound.
            if (type != TableType.Craft) return;
            ShowWithMark(root, model, Tinkering);
            root.Add<AudioCraftingEffect>(audio => audio.clipResource = category == BlueprintCategory.Clothes ? "sewing" : "tinkering");
        });
    });

    /// <summary>
    /// What benches with slots and desks have in common. T is the component that answers the
    /// player, and nameTerm is the key of the name shown for it.
    /// </summary>
    private static void Usable<T>(SceneObject root, string nameTerm) where T : BenchObject, new()
    {
        root.Mark(MarkerKind.Bench);
        root.Add<Trigger>();
        // The range sits on a child object and is wider than the distance for use, so a player is
        // within it before the bench can be used.
        new SceneObject("Range", root).Add<TriggerRangeHandler>(range => range._useRange = Reach + .25f);
        root.Add<ObjectSaverLoader>();
        root.Add<T>(use =>
        {
            use.MaximumInteractionDistance = Reach;
            use.ObjectVerb = "Verb/WorkAt";
            use.ObjectName = nameTerm;
        });
    }
}
