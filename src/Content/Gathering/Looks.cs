/*
 * Holds the models, sizes, sounds and chip colours from which Gatherables builds its templates.
 * There is one dictionary for each way of building, and Build looks into it with the name from the
 * table row, so a key here must be spelt as it is there. Trees and rocks go through TreeOf and
 * RockOf, which derive several models and a particle style from a few values; plants and finds are
 * written out directly. Rocks is also walked by Register, which adds one rubble template for each
 * entry.
 */
namespace Tavrel.Content.Gathering;

/// <summary>What each thing of gatherables.tsv looks like.</summary>
internal static class Looks
{
    /// <summary>
    /// LivingTree picks one of the crowns and takes both its models, so the standing and the
    /// falling one must match, and there must be at least one pair. Radius sets the collider as
    /// well as the reach.
    /// </summary>
    public sealed record Tree(Model Stump, (Model Standing, Model Falling)[] Crowns, float Radius, ParticleStyle Leaves);

    /// <param name="Stages">From whole to nearly broken.</param>
    public sealed record Rock(Model[] Stages, Model Rubble, ParticleStyle Chips);

    /// <param name="Width">Of what is in the way; 0 for a plant that one walks through.</param>
    public sealed record Plant(Model Stays, Model Crop, float Width = 0);

    /// <summary>
    /// Sound is the name of an audio clip, played when the thing is taken.
    /// </summary>
    public sealed record Find(Model Model, string Sound = "item-take");

    /// <summary>
    /// The number is the trunk's radius, and the last colour is that of the leaves which fly at a
    /// blow.
    /// </summary>
    public static readonly Dictionary<string, Tree> Trees = new()
    {
        ["Pine"] = TreeOf(Timberwood.Pine, Timberwood.PineBark, 0.17f, Paints.PineLight),
        ["Hardwood"] = TreeOf(Timberwood.Hardwood, Timberwood.HardBark, 0.27f, Paints.Autumn),
        ["CoconutPalm"] = TreeOf(Timberwood.Palm, Timberwood.PalmBark, 0.15f, Paints.LeafLight),
    };

    /// <summary>
    /// Each rock has its own seed, and so its own shape. Sandstone has no ore, so its splinters
    /// start in the colour of the rock itself.
    /// </summary>
    public static readonly Dictionary<string, Rock> Rocks = new()
    {
        ["Sandstone"] = RockOf(1, Outcrops.Sandstone, null),
        ["IronOre"] = RockOf(2, Outcrops.IronRock, Paints.Rgb(0xE0703A)),
        ["CopperOre"] = RockOf(3, Outcrops.CopperRock, Paints.Rgb(0x4FD6B0)),
        ["Coal"] = RockOf(4, Outcrops.CoalRock, Paints.Rgb(0x1E1E2A)),
        ["TitaniumOre"] = RockOf(5, Outcrops.TitaniumRock, Paints.Titanium * 1.25f),
        ["Saltpetre"] = RockOf(6, Outcrops.LimeRock, Paints.Rgb(0xF6F3E4)),
    };

    /// <summary>
    /// First what stays, then what is picked. Only the banana palm, oranges and berries give a
    /// width and so stand in the way; it also lengthens their reach, to 1.35 for a width of 0.7.
    /// </summary>
    public static readonly Dictionary<string, Plant> Crops = new()
    {
        ["BananaPalm"] = new(new(Plants.BananaPlant, tall: true, shade: 1), new(Plants.Bananas), 0.3f),
        ["Oranges"] = new(new(() => Models.Trees.Bush(3, Paints.LeafDark * 1.1f), shade: 1), new(Plants.Oranges), 0.7f),
        ["Berries"] = new(new(() => Models.Trees.Bush(4, Paints.Leaf), shade: 1), new(Plants.Berries), 0.7f),
        ["Pineapple"] = new(new(() => Plants.Rosette(Paints.PineLight, 12, 0.65f, 0.36f, 0.07f), shade: 0.6f), new(Plants.Pineapple)),
        ["FibrePlant"] = new(new(() => Plants.Rosette(Paints.GrassDry, 9, 0.42f, 0.2f, 0.06f), shade: 0.5f), new(Plants.Fibre)),
        ["Bamboo"] = new(new(() => Plants.Rosette(Paints.LeafLight, 7, 0.36f, 0.2f, 0.06f), shade: 0.7f), new(Plants.Bamboo, tall: true)),
        ["Reeds"] = new(new(() => Plants.Rosette(Paints.LeafLight, 8, 0.5f, 0.5f, 0.05f), shade: 0.6f), new(Plants.Reeds, tall: true)),
        ["SweetPotatoes"] = new(new(() => Plants.Rosette(Paints.Leaf, 11, 0.4f, 0.14f, 0.11f), shade: 0.6f), new(Plants.SweetPotatoes)),
        ["Herbs"] = new(new(() => Plants.Rosette(Paints.LeafDark, 8, 0.4f, 0.16f, 0.1f), shade: 0.5f), new(Plants.Herbs)),
    };

    /// <summary>
    /// These are taken whole, so one model is enough. An entry without a sound, such as Tyres,
    /// falls back on item-take.
    /// </summary>
    public static readonly Dictionary<string, Find> Lying = new()
    {
        ["Sticks"] = new(new(Finds.Sticks)),
        ["Driftwood"] = new(new(Finds.Log)),
        ["Stones"] = new(new(Finds.Stones)),
        ["Mushrooms"] = new(new(Finds.Mushrooms), "leaves"),
        ["Scrap"] = new(new(Finds.Scrap), "item-take-metal"),
        ["Bottle"] = new(new(Finds.Bottle), "item-take-metal"),
        ["Nest"] = new(new(Leavings.Nest), "leaves"),
        ["Tyres"] = new(new(Leavings.Tyres)),
        ["Papers"] = new(new(Leavings.Papers), "paper"),
        ["PayPackets"] = new(new(Leavings.PayPackets), "paper"),
        ["Camera"] = new(new(Leavings.Camera), "item-take-metal"),
        ["FishTrap"] = new(new(Leavings.FishTrap)),
        ["Laundry"] = new(new(Leavings.Laundry)),
        ["LeadPipes"] = new(new(Leavings.LeadPipes), "item-take-metal"),
        ["PowderKeg"] = new(new(Leavings.PowderKeg)),
        ["SteelBars"] = new(new(Leavings.SteelBars), "item-take-metal"),
        ["PaintTins"] = new(new(Leavings.PaintTins), "item-take-metal"),
        ["Glassware"] = new(new(Leavings.Glassware), "item-take-metal"),
        ["Fuses"] = new(new(Leavings.Fuses), "item-take-metal"),
    };

    /// <summary>Now and then over whatever can be taken, so that the eye finds it.</summary>
    public static readonly ParticleStyle Glint = new(Paints.Paper * 1.5f, Paints.LampLight * 1.3f, 0.2f, 0.2f, 1.5f)
        { Shape = ParticleShape.Glint, Spread = 0, Glows = true };

    /// <summary>
    /// The one radius shapes the stump and goes into the record, so the collider fits what is seen.
    /// Seeds 1 to 3 give three crowns. Each is passed on as a Lazy, so its faces are built once,
    /// when first asked for, and serve both the standing and the falling model.
    /// </summary>
    private static Tree TreeOf(Func<int, MeshKit> build, Vector3 bark, float radius, Vector3 leaf) => new(
        new(() => Timberwood.Stump(bark, radius), shade: 0.9f),
        [.. Enumerable.Range(1, 3).Select(seed => Crown(new(() => build(seed))))],
        radius,
        new(leaf, leaf * 0.8f, 0.07f, 0.05f, 1.1f) { Soft = 0.02f, Rise = 0.8f, Fall = 3, Spread = 1.2f });

    /// <summary>Both are made from one set of faces, so that nothing is worked out at the moment of the fall.</summary>
    private static (Model, Model) Crown(Lazy<MeshKit> faces) =>
        (new(() => new MeshKit().Add(faces.Value, default), tall: true), new(() => Timberwood.WithUndersides(faces.Value), tall: true, loose: true) { StaysWhole = true });

    /// <summary>
    /// Every stage is built with the same seed and differs only in its number, from 0 to
    /// Outcrops.Stages - 1, so a rock keeps its shape as it breaks. Splinters go from the ore's
    /// colour, or the rock's where there is no ore, to the rock's at 0.7 of its strength.
    /// </summary>
    private static Rock RockOf(int seed, Vector3 rock, Vector3? ore) => new(
        [.. Enumerable.Range(0, Outcrops.Stages).Select(stage => new Model(() => Outcrops.Rock(seed, stage, rock, ore), shade: 1.1f))],
        new(() => Outcrops.Rubble(rock)),
        ParticleStyle.Splinter with { From = ore ?? rock, To = rock * 0.7f });
}
