/*
 * Holds models as static fields and enters them in the catalogue. A Model here wraps a delegate
 * that builds its mesh, and Variants fills an array with numbered ones. Register walks over the
 * public fields by reflection and makes the keys from their names, so a new field of a known type
 * needs no further entry, and renaming one changes its key. It sees both parts of the class, since
 * they are one type.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>
/// All models that places are set with. Each also stands in the catalogue, as "Models/" and its name here;
/// one of several as "Models/Spruces 1".
/// </summary>
[ContentModule]
public static partial class Stock
{
    // ---- What grows and lies about ----

    public static readonly Model[] Spruces = Variants(3, i => new(() => Trees.Spruce(i), tall: true, shade: 1.6f));
    /// <summary>
    /// The place in the array gives the number in the catalogue, so a new oak belongs at the end:
    /// put in earlier, it would renumber those after it.
    /// </summary>
    public static readonly Model[] Oaks =
    [
        new(() => Trees.Oak(1, Leaf, LeafLight), tall: true, shade: 2.2f), new(() => Trees.Oak(2, LeafDark * 1.1f, Leaf), tall: true, shade: 2.2f),
        new(() => Trees.Oak(3, Autumn, Mustard), tall: true, shade: 2.2f),
    ];
    /// <summary>
    /// Number 1 is light green and number 2 mustard.
    /// </summary>
    public static readonly Model[] Birches = Variants(2, i => new(() => Trees.Birch(i, i == 1 ? LeafLight : Mustard), tall: true, shade: 1.3f));
    public static readonly Model[] Bushes =
        [new(() => Trees.Bush(1, Leaf), shade: 1), new(() => Trees.Bush(2, LeafDark * 1.15f, blossoms: true), shade: 1)];
    public static readonly Model[] Ferns = Variants(2, i => new(() => Trees.Fern(i)));
    public static readonly Model[] Boulders = Variants(3, i => new(() => Rocks.Boulder(i), shade: 1.3f));
    public static readonly Model[] Pebbles = Variants(2, i => new(() => Rocks.Pebbles(i)));
    /// <summary>
    /// Flowers takes its third colour from the last arm, as the numbers run from 1 to 3.
    /// </summary>
    public static readonly Model[] Brambles = Variants(3, i => new(() => Undergrowth.Bramble(i), shade: 1.5f)),
        Reeds = Variants(2, i => new(() => Undergrowth.Reeds(i))), Lilies = Variants(2, i => new(() => Undergrowth.Lilies(i))),
        Flowers = Variants(3, i => new(() => Undergrowth.Flowers(i, i switch { 1 => Flower, 2 => Flame, _ => Rgb(0xA9A0D8) })));
    /// <summary>
    /// The same builder as for Boulders, with another colour and seed 5, which those do not use:
    /// they take 1 to 3.
    /// </summary>
    public static readonly Model Ore = new(() => Rocks.Boulder(5, Rust * 1.3f), shade: 1.3f);
    public static readonly Model Stump = new(() => Trees.Stump(1), shade: 0.7f), Log = new(() => Trees.Log(1), shade: 1.2f);

    // ---- Outdoors ----

    public static readonly Model[] Fences = Variants(2, i => new(() => Things.Fence(i), shade: 0.6f));
    /// <summary>
    /// Both barrels come from one builder and differ only in paint.
    /// </summary>
    public static readonly Model Crate = new(Things.Crate, shade: 0.8f), Barrel = new(() => Things.Barrel(Rust * 1.1f), shade: 0.6f),
        BlueBarrel = new(() => Things.Barrel(Teal), shade: 0.6f), Campfire = new(Things.Campfire, shade: 0.9f),
        Wreck = new(Wrecks.Saloon, shade: 2.4f), Tent = new(Things.Tent, shade: 1.9f), Boat = new(Things.Boat, shade: 1.4f),
        Lantern = new(Things.Lantern), Letterbox = new(Things.Letterbox, shade: 0.6f), Firewood = new(Things.Firewood, shade: 1);

    // ---- At home ----

    public static readonly Model Bed = new(Furniture.Bed), Table = new(Furniture.Table), Chair = new(Furniture.Chair), Stove = new(Furniture.Stove),
        Shelf = new(Furniture.Shelf), Workbench = new(Furniture.Workbench), Chest = new(Furniture.Chest), Rug = new(() => Furniture.Rug(Teal, Linen)),
        Plant = new(Furniture.Plant), Counter = new(Furniture.Counter), PostCounter = new(Furniture.PostCounter), Sofa = new(Furniture.Sofa);

    // ---- Wards and mines ----

    public static readonly Model Drawers = new(() => Ward.Drawers(open: false)), OpenDrawer = new(() => Ward.Drawers(open: true)),
        Trolley = new(Ward.Trolley), Wheelchair = new(Ward.Wheelchair), NeonTube = new(Ward.NeonTube), DarkDisplay = new(() => Ward.DarkDisplay()),
        Display = new(() => Ward.Display(37, Paints.Rgb(0xFF5A3C))), // "now serving", for three years
        Drip = new(Ward.Drip), Files = new(Ward.Files), TicketPost = new(WaitingRoom.TicketPost),
        BedScreen = new(WaitingRoom.Screen), FloorArrow = new(WaitingRoom.Arrow), SunnyDoor = new(WaitingRoom.SunnyDoor),
        Desk = new(WaitingRoom.Desk);
    public static readonly Model[] Seats = Variants(3, i => new(() => WaitingRoom.Seats(i))), Papers = Variants(4, i => new(() => WaitingRoom.Papers(i)));
    public static readonly Model[] MineProps = Variants(2, i => new(() => Mine.Prop(i), tall: true));
    public static readonly Model Rails = new(Mine.Rails), Cart = new(Mine.Cart, shade: 1), TinOre = new(Mine.TinOre, shade: 1.1f),
        WallTorch = new(Mine.Torch), Cage = new(Mine.Cage);

    // ---- A yard by the water ----

    public static readonly Model MillWheel = new(Yard.MillWheel, tall: true, loose: true), MillTrestle = new(Yard.MillTrestle), Pier = new(Yard.Pier),
        Bollard = new(Yard.Bollard), Well = new(Yard.Well, shade: 1.2f), Washing = new(Yard.Washing), LampPost = new(Yard.LampPost, shade: 0.4f),
        Arrows = new(Yard.Arrows), MailSacks = new(Yard.MailSacks, shade: 0.8f), Bench = new(Yard.Bench, shade: 0.8f);
    public static readonly Model Dovecote = new(Smallholding.Dovecote, tall: true, shade: 0.9f), Beehive = new(Smallholding.Beehive, shade: 0.6f),
        Net = new(Smallholding.Net);
    /// <summary>
    /// VegetableBed gets 0 to 2, while the catalogue still counts from 1, so "VegetableBeds 1" is
    /// bed 0.
    /// </summary>
    public static readonly Model[] VegetableBeds = Variants(3, i => new(() => Yard.VegetableBed(i - 1), shade: 1.3f));

    // ---- Planted woods ----

    public static readonly Model TippedCart = new(Logging.TippedCart, shade: 1.8f), PropStack = new(Logging.PropStack, shade: 1.8f),
        SawHorse = new(Logging.SawHorse, shade: 0.9f), Flag = new(Logging.Flag, tall: true, shade: 0.5f),
        Cell = new(Logging.Cell, tall: true, shade: 1.7f),
        GreatStump = new(Logging.GreatStump, shade: 4.2f);
    /// <summary>
    /// Inside this class the bare name Bananas means the field, so the class with the builders
    /// needs the prefix Models.
    /// </summary>
    public static readonly Model[] Bananas = Variants(3, i => new(() => Models.Bananas.Plant(i), tall: true, shade: 1.2f)),
        Saplings = Variants(2, i => new(() => Models.Bananas.Sapling(i), shade: 0.5f));

    // ---- Open pits ----

    public static readonly Model Digger = new(Quarry.Digger, tall: true, shade: 3), Barrow = new(Quarry.Barrow, shade: 0.7f),
        Parachute = new(Quarry.Parachute);
    public static readonly Model Derrick = new(Quarry.Derrick, tall: true, shade: 1.6f), SurveyPole = new(Quarry.SurveyPole, shade: 0.25f);
    public static readonly Model[] CutBlocks = Variants(2, i => new(() => Quarry.Blocks(i), shade: 1.6f)),
        Offcuts = Variants(3, i => new(() => Quarry.Offcuts(i), shade: 1.1f)),
        SpoilHeaps = Variants(2, i => new(() => Quarry.SpoilHeap(i), shade: 2.5f));

    // ---- Stores in the rock ----

    public static readonly Model[] RockShelves = Variants(3, i => new(() => Stores.RockShelf(i), tall: true, shade: 1.2f));
    public static readonly Model Sacks = new(Stores.Sacks, shade: 1), SmokePole = new(Stores.SmokePole, tall: true),
        CaveMouth = new(Stores.CaveMouth, tall: true, shade: 3.6f);

    // ---- Beasts ----

    public static readonly CreatureModel Wolf = Models.Wolf.Model, Rat = Models.Rat.Model, Crocodile = Models.Crocodile.Model;

    /// <summary>Puts everything above into the catalogue, with the people of <see cref="Cast"/> and the <see cref="Tools"/>.</summary>
    public static void Register()
    {
        // GetFields returns public fields only, so a private one stays out of the catalogue. They
        // are static, which is why GetValue takes null. A value of a type not listed below is
        // passed over without a message.
        foreach (var field in new[] { typeof(Stock), typeof(Tools) }.SelectMany(type => type.GetFields()))
            switch (field.GetValue(null))
            {
                // The catalogue gets a delegate that returns this same object at each call, not a
                // new one.
                case Model model: Catalogue.Add("Models/" + field.Name, () => model); break;
                case CreatureModel model: Catalogue.Add("Models/" + field.Name, () => model); break;
                case Model[] models:
                    for (int i = 0; i < models.Length; i++)
                    {
                        // The copy is needed: a for loop has one i for all its passes, so a
                        // delegate that read models[i] later would find i at models.Length, past
                        // the end.
                        var one = models[i];
                        Catalogue.Add($"Models/{field.Name} {i + 1}", () => one);
                    }
                    break;
            }
        // Here the delegate does the work itself: People.Model runs when the delegate is called,
        // once for the outfit and once for each of its enemy variants. Stock, Tools and Cast share
        // the prefix "Models/", so a name used in two of them would give the same key twice.
        foreach (var field in typeof(Cast).GetFields())
            if (field.GetValue(null) is Outfit outfit) Catalogue.Add("Models/" + field.Name, () => People.Model(outfit, others: [.. Enemies.Variants.Of(outfit).Select(other => People.Model(other))]));
    }

    /// <summary>
    /// Calls make with 1 to count, at once and in order; the mesh builders inside the models are
    /// only stored. Each call has its own i, so a lambda can safely keep it. A count of 0 gives an
    /// empty array, and a negative one throws.
    /// </summary>
    public static Model[] Variants(int count, Func<int, Model> make) => [.. Enumerable.Range(1, count).Select(make)];
}
