/*
 * Declares scenery as static fields and gives much of it a solid box. Low and Tall wrap a mesh
 * builder in a Model with that box, and Tall also marks it as able to hide the hero; a plain new
 * sets no box. Variants calls its lambda with numbers from 1, which serve as seeds and choose
 * colours. Register, in the other part of the class, finds the public fields by reflection, so
 * their names and the order within an array become catalogue keys. The order in which fields of
 * the two parts are initialised is not defined, so an initialiser here must not read a field from
 * there.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The models that landscapes, towns, works and rooms are set with. <c>bench models</c> draws them all.</summary>
public static partial class Stock
{
    // ---- Woods and heaths ----

    public static readonly Model[] Firs = Variants(3, i => Tall(() => Woodland.Fir(i, 4.6f + i * 0.5f, 5), 0.5f, 3, 0.5f, shade: 2)),
        YoungFirs = Variants(2, i => Tall(() => Woodland.Fir(i + 5, 1.7f + i * 0.35f, 4), 0.6f, 1.2f, 0.6f, shade: 1.1f)),
        Snags = Variants(2, i => Tall(() => Woodland.Snag(i), 0.45f, 2.4f, 0.45f, shade: 0.8f)),
        Thickets = Variants(3, i => Low(() => PointedOrRound(i, Vector3.Lerp(Pine, Leaf, i * 0.22f - 0.1f)), 1.5f, 1, 1.5f)),
        Gorse = Variants(2, i => Low(() => Woodland.Thicket(i + 4, Rgb(0x5A6B3A), i == 1 ? Mustard : null), 1.5f, 1, 1.5f)),
        Bracken = Variants(3, i => new(() => Woodland.Bracken(i, i == 3 ? Rgb(0x4E7C48) : Rgb(0x679440)))),
        LongGrass = Variants(2, i => new(() => Woodland.Tussock(i, LeafDark, Vector3.Lerp(Leaf, LeafLight, 0.5f)))),
        DryGrass = Variants(2, i => new(() => Woodland.Tussock(i + 2, Olive, Sand))),
        Foxgloves = Variants(2, i => new(() => Woodland.Spikes(i, i == 1 ? Pink : Flower, 0.9f, 4))),
        Heather = Variants(2, i => new(() => Woodland.Spikes(i + 2, Rgb(0xA078A8), 0.55f, 7))),
        Twigs = Variants(2, i => new(() => Woodland.Twigs(i)));
    /// <summary>
    /// Without a shade of its own, a model gets one from the longer side of its box: 2.6 * 0.55 +
    /// 0.3 = 1.73 for the root plate. The trees above give theirs by hand, because their box holds
    /// only the trunk: 0.5 wide would come to 0.575 where the firs need 2. The anthill's box, 0.9,
    /// is narrower than the foot of the mound, which is 1.3 across.
    /// </summary>
    public static readonly Model RootPlate = Low(Woodland.RootPlate, 2.6f, 1, 0.9f), Anthill = Low(Woodland.Anthill, 0.9f, 0.6f, 0.9f);

    // ---- Rainforest and shore ----

    public static readonly Model[] JungleTrees = Variants(3, i => Tall(() => Tropics.Giant(i), 0.65f, 3, 0.65f, shade: 2.4f)),
        Palms = Variants(2, i => Tall(() => Tropics.Palm(i, 3.4f + i * 0.6f, Leaf, Weathered), 0.4f, 3, 0.4f, shade: 1.2f)),
        TreeFerns = Variants(2, i => Tall(() => Tropics.Palm(i + 2, 1.5f + i * 0.4f, Rgb(0x4E9450), BarkDark), 0.4f, 2, 0.4f, shade: 1.2f)),
        GiantLeaves = Variants(2, i => new(() => Tropics.Rosette(i, 1.3f, i == 1 ? Rgb(0x3C8656) : Rgb(0x5C9440)), shade: 0.8f)),
        LeafWalls = Variants(2, i => Low(() => Tropics.LeafyRock(i, i == 1 ? Rgb(0x3C8656) : Rgb(0x5C9440)), 0.9f, 1.2f, 0.9f)),
        Bromeliads = Variants(2, i => new(() => Tropics.Rosette(i + 2, 0.55f, LeafDark * 1.1f, i == 1 ? Red : Orange))),
        Shells = Variants(2, i => new(() => Tropics.Shells(i))), Seaweed = Variants(2, i => new(() => Tropics.Seaweed(i)));
    /// <summary>
    /// The box is about as long as the trunk, which runs from -1.2 to 1.3, and only 0.4 high, so it
    /// leaves out the stub that sticks up to 0.8 at one end.
    /// </summary>
    public static readonly Model BleachedLog = Low(Tropics.BleachedLog, 2.4f, 0.4f, 0.45f);

    // ---- Rock and caves ----

    public static readonly Model[] Crags = Variants(4, i => Tall(() => Cliffs.Crag(i), 2.3f, 3, 2.3f)),
        Tors = Variants(2, i => Tall(() => Cliffs.Tor(i), 1.5f, 1.8f, 1.5f)), LoneRocks = Variants(3, i => Tall(() => Cliffs.LoneRock(i), 1.6f, 1.2f, 1.2f)),
        Slabs = Variants(3, i => Low(() => Cliffs.Slab(i), 1.2f, 0.45f, 0.9f)),
        Stalagmites = Variants(2, i => Tall(() => Cliffs.Stalagmites(i, 1.5f + i * 0.5f), 0.9f, 1.6f, 0.9f)),
        Dripstones = Variants(2, i => new(() => Cliffs.Stalagmites(i + 2, 0.45f))), GlowCaps = Variants(2, i => new(() => Cliffs.GlowCaps(i))),
        Crystals = Variants(2, i => Low(() => Cliffs.Crystals(i, i == 1 ? Violet : Titanium), 1.1f, 1, 0.9f));
    /// <summary>
    /// Made with a plain new, so it gets neither a solid box nor a shade worked out from one,
    /// unlike the crags and slabs above.
    /// </summary>
    public static readonly Model Bones = new(Cliffs.Bones);

    // ---- Ruins and houses ----

    public static readonly Model[] RuinedWalls = Variants(3, i => Tall(() => Ruins.Wall(i, 7, Rgb(0xB0A690)), 2, 2, 0.4f)),
        BrokenWalls = Variants(3, i => Low(() => Ruins.Wall(i + 3, 3, Rgb(0xB0A690)), 2, 0.7f, 0.4f)),
        Rubble = Variants(2, i => Low(() => Ruins.Rubble(i), 1.1f, 0.4f, 1)),
            Gravestones = Variants(3, i => Low(() => Ruins.Gravestone(i), 0.6f, 0.8f, 0.25f)),
        Cottages = [Facades.Building(5.4f, 4, Plaster, Slate), Facades.Building(5.4f, 4, Rgb(0xD8A890), Rust), Facades.Building(4, 3.6f, Mint, Iron)],
        Shops = [Facades.Building(5.4f, 4.4f, Brick, Slate, 2, Teal), Facades.Building(5.4f, 4.4f, Khaki, Rust, 2, Red)];
    /// <summary>
    /// Select counts from 0 here, while Variants counts from 1: House gets 0 to 5, yet the
    /// catalogue calls the first one "Townhouses 1". The prefix Models. is needed because the bare
    /// name means this field inside the class, not the class that builds the houses. The box takes
    /// its width and depth from that class, so the two stay in step, and its height is 3 for three
    /// and four storeys alike.
    /// </summary>
    public static readonly Model[] Townhouses =
    [
        .. new (int Storeys, Vector3 Wall, Vector3 Roof, Vector3? Shop)[]
        {
            (3, Rgb(0xD8C8A4), Slate, Teal), (3, Rgb(0xC08C70), Iron, null), (4, Rgb(0xB8C0B0), Slate, Red),
            (3, Rgb(0xCFA878), Rgb(0x7C4A3C), Mustard), (4, Brick, Iron, null), (3, Rgb(0xA8B4BC), Slate, Navy),
        }.Select((house, i) => Tall(() => Models.Townhouses.House(i, house.Storeys, house.Wall, house.Roof, house.Shop),
            Models.Townhouses.Width, 3, Models.Townhouses.Depth)),
    ];
    /// <summary>
    /// Facades.Building already returns a finished Model, so the shed and the warehouse do not go
    /// through Tall; the chimney's builder returns a kit and does.
    /// </summary>
    public static readonly Model Chimney = Tall(Ruins.Chimney, 1.4f, 2.4f, 0.8f), Shed = Facades.Building(3, 2.6f, Weathered, Rust),
        Warehouse = Facades.Building(9, 5.4f, Slate * 1.2f, Iron);

    // ---- Roads, squares and the seaside ----

    public static readonly Model Van = Tall(() => Traffic.Van(Teal, Linen), 1.9f, 2, 4.4f), Lorry = Tall(Traffic.Lorry, 2.1f, 2, 5.6f),
        Ambulance = Tall(() => Traffic.Van(Linen, Red, hasCross: true), 1.9f, 2, 4.4f), Jeep = Low(Traffic.Jeep, 1.7f, 1.1f, 3.5f),
        Bus = Tall(() => Traffic.Bus(Paints.Sky), 2.3f, 2.5f, 8), DoubleDecker = Tall(() => Traffic.Bus(Red, decks: 2), 2.3f, 3.8f, 8),
        Bicycle = Low(Traffic.Bicycle, 0.3f, 1, 1.6f), StreetLamp = Tall(Street.Lamp, 0.25f, 2, 0.25f), TelegraphPole = Tall(Street.TelegraphPole, 0.25f, 2, 0.25f),
        RoadBarrier = Low(Street.Barrier, 2, 1, 0.45f), TrafficCone = new(Street.Cone), BusStop = Tall(Street.BusStop, 2.7f, 2.2f, 1.1f),
        PhoneBox = Low(Street.PhoneBox, 0.95f, 2.3f, 0.95f), Dustbins = Low(Street.Dustbins, 1.2f, 0.85f, 0.6f),
        NoticeBoard = Low(Street.NoticeBoard, 1.5f, 1.8f, 0.2f), Fountain = Low(Street.Fountain, 2.9f, 0.6f, 2.9f),
        PicnicTable = Low(Street.PicnicTable, 1.9f, 0.75f, 1.5f), Outhouse = Tall(Street.Outhouse, 1.15f, 2.1f, 1.15f),
        Parasol = Tall(Street.Parasol, 0.1f, 2, 0.1f), Deckchair = Low(Street.Deckchair, 0.6f, 0.6f, 1), Buoy = Low(Street.Buoy, 1, 1, 1),
        UpturnedHull = Low(Street.Hull, 1.6f, 0.8f, 3.8f), Boardwalk = new(Street.Boardwalk);
    /// <summary>
    /// The railings get a box 2 wide and only 0.15 deep, so one can stand close to them; the tram
    /// rails have none and do not stop anyone.
    /// </summary>
    public static readonly Model Railings = Low(Street.Railings, 2, 1, 0.15f), TramRails = new(Street.TramRails);
    /// <summary>
    /// Number 1 is red and number 2 teal. Tall and the height of the box are independent: the box
    /// is only 1 high, but the stall still counts as able to hide the hero.
    /// </summary>
    public static readonly Model[] Stalls = Variants(2, i => Tall(() => Street.Stall(i == 1 ? Red : Teal), 2.3f, 1, 1.2f));

    // ---- Yards, works and camps ----

    public static readonly Model[] ShippingContainers =
        Variants(3, i => Tall(() => Industry.ShippingContainer(i switch { 1 => Orange, 2 => Paints.Sky, _ => Olive }), 2.3f, 2.4f, 5.5f));
    /// <summary>
    /// The wind wheel calls the constructor itself, because neither Low nor Tall can pass on loose,
    /// and so it has no box. Scaffold and ArmyBoxes need a lambda to hand over their arguments;
    /// builders without parameters go in by name.
    /// </summary>
    public static readonly Model Pallets = Low(Industry.Pallets, 1.2f, 0.5f, 1.1f), Tyres = Low(Industry.Tyres, 0.85f, 0.7f, 0.85f),
        Pipeline = Low(Industry.Pipe, 2, 0.9f, 0.6f), FuelTank = Tall(Industry.Tank, 3.4f, 2, 1.7f), Genset = Low(Industry.Generator, 1.6f, 1, 0.95f),
        CableDrum = Low(Industry.CableDrum, 0.9f, 1.4f, 1.3f), WaterTower = Tall(Industry.WaterTower, 2, 1.4f, 2),
        Watchtower = Tall(Industry.Watchtower, 2, 1.4f, 2), WindMast = Tall(Industry.WindMast, 1.5f, 1.4f, 1.5f),
        WindWheel = new(Industry.WindWheel, tall: true, loose: true), Scaffold = Tall(() => Industry.Trestle(865, Rust, 0.9f, 2.2f), 2, 1.4f, 2),
        Floodlight = Tall(Industry.Floodlight, 0.4f, 1, 0.4f), WireFence = Tall(Industry.WireFence, 2, 1, 0.15f),
        Sandbags = Low(Industry.Sandbags, 2, 0.75f, 0.55f), ArmyBoxes = Low(() => Industry.ArmyBoxes(Olive), 1.1f, 0.8f, 1.05f),
        Dish = Tall(Industry.Dish, 1.3f, 1.4f, 1.3f), Conveyor = Tall(Industry.Conveyor, 1, 1, 4.6f);

    // ---- Rooms ----

    public static readonly Model LockerRow = Low(() => Interiors.Cabinets(Teal, 4, 1, 1.85f), 1.9f, 1.85f, 0.5f),
        FilingCabinets = Low(() => Interiors.Cabinets(Khaki, 4, 4, 1.4f), 1.9f, 1.4f, 0.55f),
            OfficeDesk = Low(Interiors.OfficeDesk, 1.55f, 0.8f, 0.8f),
        ControlDesk = Low(Interiors.Console, 1.9f, 1.2f, 0.8f), LabBench = Low(Interiors.LabBench, 1.9f, 0.9f, 0.8f),
        SpecimenTank = Tall(Interiors.SpecimenTank, 1.1f, 2.1f, 1.1f), Bunk = Low(Interiors.Bunk, 0.95f, 1.6f, 2),
        Bookcase = Low(Interiors.Bookcase, 1.4f, 1.9f, 0.4f), Stool = Low(Interiors.Stool, 0.4f, 0.42f, 0.4f),
        Armchair = Low(Interiors.Armchair, 1, 0.9f, 0.9f), Bathtub = Low(Interiors.Bathtub, 0.8f, 0.6f, 1.7f),
            Piano = Low(Interiors.Piano, 1.5f, 1.25f, 0.65f),
        Candles = new(Interiors.Candles), VendingMachine = Low(Interiors.VendingMachine, 1, 1.9f, 0.75f);

    // ---- Traces of people ----

    public static readonly Model Cable = new(() => Traces.Cable(Orange)), Duckboards = new(Traces.Duckboards),
        Ladder = new(() => Traces.Ladder(4.4f)),
        Bulbs = new(() => Traces.Festoon(isLit: true, Flame)), Bunting = new(() => Traces.Festoon(isLit: false, Red, Linen, Teal, Mustard)),
        Telescope = Low(Traces.Telescope, 0.5f, 1, 0.5f), Horn = Low(Traces.Horn, 0.5f, 1, 0.5f), Pots = new(Traces.Pots, shade: 0.6f),
        DownedTools = new(Traces.DownedTools, shade: 0.7f), CultBanner = new(Traces.CultBanner, tall: true, shade: 0.5f),
        WhiteLine = new(() => Traces.Line(Paper * 0.9f, 0.16f)), YellowLine = new(() => Traces.Line(Mustard, 0.18f)),
        Scorch = new(Traces.Scorch), Spill = new(() => Traces.Stain(2, Slime * 0.6f, glow: 0.25f));

    /// <summary>
    /// The last arm of the switch is number 3, since Variants passes 1 to 3. The two tests for the
    /// pails give three different ones: 1 is tin with false, 2 is tin with true, 3 is rust with
    /// true. None of these has a box, so one can walk over them.
    /// </summary>
    public static readonly Model[] Bedrolls = Variants(3,
        i => new(() => Traces.Bedroll(i switch { 1 => Olive, 2 => Mustard * 0.85f, _ => Red * 0.8f }), shade: 1)),
        Books = Variants(2, i => new(() => Traces.Books(i), shade: 0.6f)),
        Pails = Variants(3, i => new(() => Traces.Pail(i == 3 ? Rust : Tin, i > 1)));

    /// <summary>Plain stone, which takes the colour of a place's rock.</summary>
    public static bool IsRock(Model model) => ((Model[][])[Slabs, Tors, LoneRocks, Stalagmites, Dripstones, Pebbles]).Any(rocks => rocks.Contains(model));

    /// <summary>
    /// Thickets passes 1 to 3, so its first variant is the pointed Thicket, without blossoms, and
    /// the other two are round Shrubs. All three get the same box, so both shapes have to suit 1.5
    /// by 1 by 1.5.
    /// </summary>
    private static MeshKit PointedOrRound(int i, Vector3 leaf) => i == 1 ? Woodland.Thicket(i, leaf) : Woodland.Shrub(i, leaf);

    /// <summary>A model that is in the way, with the box that it takes.</summary>
    public static Model Low(Func<MeshKit> build, float width, float height, float depth) =>
        new(build, shade: MathF.Max(width, depth) * 0.55f + 0.3f) { Solid = new(width, height, depth) };

    /// <summary>A model that is in the way and can hide the hero, with the box that it takes.</summary>
    public static Model Tall(Func<MeshKit> build, float width, float height, float depth, float? shade = null) =>
        new(build, tall: true, shade ?? MathF.Max(width, depth) * 0.55f + 0.3f) { Solid = new(width, height, depth) };
}
