/*
 * Lays out the cave and what lives in it. Regions come first: ways are the paths, and rooms are
 * the chambers joined by the widened paths. Build carves the rooms, paints the paths, lets one
 * method furnish each chamber, and then sets the ways in, out and down. Plan works apart from the
 * Site and deals out ores, containers and creatures by room. The two share no positions but the
 * numbers themselves, so a chamber that moves must be moved in rooms, in its method, in Names and
 * in Plan.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The Yawn: a cave mouth with stone teeth and a wedge of day. The guards keep their cages here, out of the rain.</summary>
internal sealed partial class TheYawn : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Yawn", nameKey = LocationNameKey.Cave, sceneToLoad = SceneName.CaveEntrance2, difficulty = DifficultyLevels.D2,
        updateDelay = 2 * 3600, _iconsItems = [Resources_CopperOre, Resources_IronOre, Resources_ScrapMetal, Resources_Sandstone],
    };

    /// <summary>
    /// The main path runs from the daylight at z -38 to the throat at z 29. Both branches start at
    /// -4, 0, a point of the main path, and so cannot come loose from it.
    /// </summary>
    private static readonly Region ways = Region.Way(2, new(16, -38), new(15, -18), new(6, -8), new(-4, 0), new(-12, 10), new(-20, 20), new(-21, 29))
        + Region.Way(1.6f, new(-4, 0), new(7, 6), new(17, 10), new(12, 20), new(2, 25)) + Region.Way(1.6f, new(-4, 0), new(-13, -9), new(-23, -14));

    /// <summary>
    /// The paths are added after Ragged, so the roughened edge of a chamber cannot pinch them shut,
    /// and they are what links the chambers. It reads ways as it is set and has to stay below it.
    /// </summary>
    private static readonly Region rooms = (Region.Circle(14, -17, 9) + Region.Circle(-4, 0, 10) + Region.Circle(17, 10, 7)
        + Region.Circle(-23, -14, 7) + Region.Circle(-20, 21, 7.5f) + Region.Circle(2, 25, 6)).Ragged(0.7f) + ways.Grown(1.5f);

    /// <summary>The guards are one prisoner short of their figure.</summary>
    private static readonly Model coatOnAMop = new(() => new MeshKit(2014).Paint(Paints.Weathered).Column(0, 0, 0, 1.6f, 0.03f)
        .Rod(new(-0.42f, 1.3f, 0), new(0.42f, 1.3f, 0), 0.03f).Paint(Paints.Olive).Box(new(0, 0.9f, 0), new(0.7f, 0.9f, 0.24f), 0.05f, 0.8f)
        .Paint(Paints.Linen).Blob(new(0, 1.62f, 0), new(0.36f, 0.4f, 0.36f), 0.4f), loose: true);

    public override int MinLevel => 5;
    /// <summary>
    /// The same scene as Descend leads to at the end of Build. Change both together.
    /// </summary>
    public override SceneName? Inner => SceneName.Far_Caves;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(12, -15, Turn: 15, Distance: 1.2f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 112);
        site.Light(indoors: new(0.1f, 0.135f, 0.18f));
        // The box cuts the cave at z -34, while the main path begins at -38, so the carving stops
        // short of the path's outer end. The way out, at z -32, is still inside.
        site.Cavern(rooms & Region.Box(0, 0, 80, 68), flora);
        site.Paint(GroundCover.Earth, ways);
        Mouth(site);
        CageHall(site);
        GuardRoom(site);
        Siding(site);
        Nook(site);
        Throat(site);
        site.Names(("Teeth", 14, -13), ("Cages", -9, 2), ("GuardRoom", 18, 11), ("Siding", -23, -14));
        Furnish(site);

        // The line from here to the second point goes through the gap that Jaw leaves in the
        // teeth.
        site.Arrive(Scene, new(15.4f, -24), new(12, -14));
        site.WayOut(new(16, -32), new(7, 3), sign: new(12, -24.4f), "AWAKE/THE YAWN");
        // Those who come back up stand at z 25, well clear of the area round 29.6 that leads down.
        site.Descend(SceneName.Far_Caves, new(-21, 29.6f), new(2.6f, 1.6f), back: new(-20.6f, 25));
        return site;
    }

    private static void Mouth(Site site)
    {
        Jaw(site);
        site.Glade("Mouth", new(16, -17), 3);
    }

    private static void CageHall(Site site)
    {
        // Turns at -13, -9, where the path to the siding bends too, and ends by the cart there.
        site.Track(new(5, -7), new(-4, -2), new(-13, -9), new(-26, -15));
        site.Put(Stock.Cell, -12, 2, 100);
        site.Put(Stock.Cell, -2.6f, 8, 170);
        site.Put(Stock.NoticeBoard, 1.6f, 7.6f, 190).WithRemarks("Verb/Read", "CageRules");
        site.Note(5, 0.6f, 5.6f);
        site.Torch(-10.6f, 4.8f);
        site.Torch(3.6f, 1);
        site.Torch(-3, -7.6f);
        site.Glade("Cage", new(-6, 3.6f), 3, turn: 150);
        site.Glade("CageHall", new(-1, 0), 3);
    }

    private static void GuardRoom(Site site)
    {
        site.Put(Stock.Bunk, 20, 14.4f, 60);
        site.Put(Stock.LockerRow, 17.4f, 15.6f);
        site.Put(Stock.Table, 21, 9, 100);
        site.Put(Stock.Stool, 19.8f, 9.4f);
        site.Put(Stock.ArmyBoxes, 20, 5.6f, 200);
        // Stands on the table above, whose x and z it repeats.
        site.Lantern(21, 9, lift: 0.84f, reach: 8);
        site.Note(18, 18.6f, 12.6f);
        site.Put(QuestProps.KeyBoard, 14.6f, 11.6f, 140);
        site.Torch(9, 9);
        site.Glade("GuardRoom", new(16, 9), 2.5f);
    }

    private static void Siding(Site site)
    {
        site.Put(Stock.Cart, -25, -14.6f, 65);
        site.Put(Stock.MineProps[0], -14, -9.6f, 55);
        site.Put(Stock.TinOre, -27, -10.6f);
        site.Torch(-22, -8.6f);
        site.Note(9, -20.6f, -11.4f);
        // Names the scene of Entry once more. The two have to agree.
        HiddenPlans.Case(site, SceneName.CaveEntrance2, -26.4f, -17.6f, 60);
        site.Glade("Siding", new(-22, -17), 2.5f);
    }

    /// <summary>The Institute took samples here, and left in a hurry.</summary>
    private static void Nook(Site site)
    {
        site.Put(Stock.LabBench, 0, 29, 170);
        site.Put(Stock.SpecimenTank, -2.4f, 27, 140);
        site.Put(Stock.Floodlight, 5, 28.6f, 220);
        site.Lamp(2, 2.2f, 26.6f, new(2, 3.4f, 3), 8);
        site.Glade("SuitSecondPoint", new(3, 27.6f), 1.2f);
        site.Glade("Nook", new(2, 24), 2.5f);
    }

    private static void Throat(Site site)
    {
        // The rock round the way down: it belongs to the end of the main path at z 29 and to
        // Descend at 29.6.
        site.Put(Stock.CaveMouth, -21, 29.4f);
        site.Put(Stock.Arrows, -20.8f, 26.6f, 0, 0.8f);
        site.Put(Stock.Candles, -23.6f, 26);
        site.Torch(-17.6f, 26.4f);
        site.Torch(-14.6f, 10.6f);
        site.NowAndThen("dripping", -20, 21, seconds: 6);
        // The handle is kept because the flag, the remark and the figure inside are all set
        // through it. The figure is the coat on a mop.
        var cage = site.ForcedCage(new(-24.6f, 18.4f), 110, questID: "", "Cage twelve");
        cage.IgnoreAuto = true;
        cage.Object.Remarks("QuestCageOpened", "Yawn/CageTwelve").Part("Prisoner", coatOnAMop);
        site.Note(17, -17, 23.6f);
        site.Glade("Throat", new(-21, 20), 3.5f);
    }

    protected override void Plan(SpawnPlan plan)
    {
        // Each circle lies inside its chamber, with room for the ragged edge. The nook is the
        // tightest: its centre is 2.2 off the chamber's, and with a radius of 3 it reaches 5.2 of
        // 6.
        SpawnPoint mouth = plan.Area(17, -16, 3), hall = plan.Area(-3, -2, 4), guards = plan.Area(16, 9, 3), siding = plan.Area(-23, -14, 4),
            nook = plan.Area(3, 23, 3), throat = plan.Area(-21, 20, 4);

        plan.Grow(CopperOre, 2, 3, siding, throat);
        plan.Grow(IronOre, 1, 2, siding, nook);
        plan.Grow(Coal, 2, 3, throat, hall);
        plan.Grow(Mushrooms, 2, 3, mouth, nook);
        plan.Grow(Bottle, 2, 3, guards);

        // Six places, each with x, z and turn. The upper figures in the line below add up to five.
        plan.Shelves((-10, -3, 110), (13, 6.6f, 150), (-27.6f, -13, 100), (-23.6f, 22.4f, 130), (5.6f, 25, 220), (2, -4.6f, 170));
        plan.Leave((SupplyCrate, 1, 2), (FoodCrate, 1, 1), (ToolChest, 1, 1), (MedicineCabinet, 1, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Rat, 2, 3, hall);
        plan.Staff(Breed.Guard, 1, 1, guards, junior: true);
        plan.Staff(Breed.Walker, 2, 3, siding);
        plan.Staff(Breed.Crawler, 1, 2, throat);
        plan.Staff(Breed.Spitter, 1, 1, nook);
    }
}
