using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Wet Valley: rainforest on a river that drank Return, and the last bus tour, which has not moved since.</summary>
internal sealed partial class WetValley : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Wet Valley", nameKey = LocationNameKey.RainForests, sceneToLoad = SceneName.LevelJungleMedium, difficulty = DifficultyLevels.D2,
        _iconsItems = [Resources_Bamboo, Resources_Wood, Food_Bananas, Food_RawMeat, Resources_AnimalBones],
    };

    public override int MinLevel => 3;

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x5E9050), GrassLush = Paints.Rgb(0x4A804C), GrassDry = Paints.Rgb(0x86A052), Litter = Paints.Rgb(0x4C5634),
        Moss = Paints.Rgb(0x44804A), Sand = Paints.Rgb(0x7C7050), Earth = Paints.Rgb(0x94663E), Trodden = Paints.Rgb(0xBC8C58),
        PavingStyle = PavingStyle.Cobbles, Paving = Paints.Rgb(0x76806E), Mud = Paints.Rgb(0x87725C),
        Water = (Paints.Rgb(0x80C0A4), Paints.Rgb(0x4C9C90), Paints.Rgb(0x486494)),
    };

    /// <summary>The tour's route: in from the east, as far as the tree.</summary>
    private static readonly Region road = Region.Way(2.3f, new(68, -13), new(44, -12), new(30, -10), new(20, -4), new(15, 3));

    private static readonly Region trails =
        Region.Way(1.4f, new(20, -4), new(8, -4), new(-4, -3), new(-12, 2), new(-13, 12), new(-12, 26), new(-24, 28), new(-33, 18))
        + Region.Way(1.3f, new(19, 0), new(24, 10), new(28, 21)) + Region.Way(1.3f, new(24, 24), new(12, 28), new(-12, 26))
        + Region.Way(1.3f, new(28, -10), new(24, -20), new(12, -25), new(-4, -27), new(-20, -25), new(-33, -14), new(-36, 2), new(-33, 18))
        + Region.Way(1.4f, new(-12, 2), new(-36, 0), new(-68, 1));

    /// <summary>Where somebody has dug by a map of his own.</summary>
    private static readonly Vector2 holes = new(-24, 31.4f);

    /// <summary>The one that he hasn't dug yet.</summary>
    public static readonly Vector2 TwelfthHole = HoleAt(11);

    private static readonly Region glades =
        Region.Circle(35, -11, 6) + Region.Circle(15, 3, 9) + Region.Circle(28, 22, 8) + Region.Circle(8, 28, 5.5f) + Region.Circle(-12, 2, 8)
        + Region.Circle(-14, 27, 6.5f) + Region.Circle(-33, 17, 7) + Region.Circle(-35, -8, 6) + Region.Circle(-20, -25, 8)
        + Region.Circle(2, -25, 7.5f) + Region.Circle(23, -22, 6.5f)
        + Region.Circle(holes.X, holes.Y, 5.2f);

    private static readonly Region open = (glades.Ragged(0.8f) + road.Grown(2) + trails.Grown(1.5f)) & Region.Box(0, 0, 100, 100);

    /// <summary>The river leaves the falls, goes round the island with the picnic place, and nearly meets itself.</summary>
    private static readonly Region river = (Region.Way(3.4f, new(-2, 40), new(-1, 28), new(1, 14), new(1, 2), new(0, -9), new(-8, -15), new(-19, -13),
        new(-25, -2), new(-23, 11), new(-20, 17)) + Region.Circle(-2, 37, 4.5f) + Region.Circle(-6, -17, 4.6f)).Ragged(0.35f);

    private static readonly Region rock = Region.Box(-10, 60, 150, 42).Ragged(0.7f);

    public override Postcard Postcard => new(12, 8.5f, Hour: 16, Distance: 1.35f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 140);
        site.OpenSky(Climates.Wet);
        site.Walkable(open);
        site.Water(river, Flora.Rainforest, beach: 1.4f);
        site.Cliff(rock, height: 4);
        site.Hill(Region.Circle(-60, 30, 18), height: 5);
        site.Paint(GroundCover.Earth, road + trails);
        site.Paint(GroundCover.Mud, Region.Circle(2, -23, 4.4f).Ragged() + Region.Circle(27, -8.6f, 2.2f) + Region.Circle(-20, -23, 3.6f).Ragged()
            + Region.Circle(-17, -27.6f, 2.6f).Ragged());
        site.Bridge(new(-3.6f, -3.2f), new(4.8f, -3.8f));
        site.Bridge(new(-5, 26.6f), new(3.4f, 27.2f));
        site.Bridge(new(-28.6f, 0.6f), new(-20.2f, 1.3f));
        site.Put(ropeRails, 0.6f, -3.5f, 4, lift: -site.Land.Height(0.6f, -3.5f));
        site.Put(ropeRails, -0.8f, 26.9f, -4, lift: -site.Land.Height(-0.8f, 26.9f));
        site.Put(ropeRails, -24.4f, 0.95f, -4, lift: -site.Land.Height(-24.4f, 0.95f));

        Terminus(site);
        TourBus(site);
        ToliksCamp(site);
        Island(site);
        PumpHouse(site);
        Wallow(site);
        for (int hole = 0; hole < 11; hole++) site.Put(ColdBeach.Pit, HoleAt(hole).X, HoleAt(hole).Y, hole * 50, 0.8f);
        site.Names(("TourBus", 13, 8), ("Camp", 28, 23), ("PumpHouse", -36, 20), ("Wallow", -20, -25));

        site.Forest(!(open + river.Grown(0.6f) + road.Grown(2)), Flora.Rainforest);
        site.Paint(GroundCover.Mud, Region.Patches(5, 0.1f, seed: 2) - (road + trails).Grown(0.8f) - Region.Circle(28, 24, 5));
        site.Dress(Flora.Rainforest with { Patches = [GroundCover.Moss] });
        site.Later(() => Glow(site));

        site.Overtimer(new(-33, 17), new(28, 22), new(-20, -25));
        site.Driveway(site.Arrive(SceneName.LevelJungleMedium, new(37, -11), new(24, -7)), from: new(45, -12), to: new(35, -10.4f));
        site.WayOut(new(47, -12), new(4, 8), sign: new(40, -8.8f), "DRIER/WETTER");
        site.WayOut(new(-47, 0.4f), new(4, 8), sign: new(-41, 2.8f), "UMBRELLAS/TOO LATE");
        return site;
    }

    /// <summary>What grows where the river has soaked in has had its dose as well, and shines by night.</summary>
    private static void Glow(Site site)
    {
        foreach (var (index, at) in site.Along(river.Grown(1.3f), 8).Index())
        {
            if (!site.Land.IsUntrodden(at.X, at.Y)) continue;
            bool isViolet = index % 3 == 2;
            for (int i = 0; i < 3; i++)
                site.Decorate(Stock.GlowCaps[(index + i) % 2], at + new Vector2(i - 1, i % 2) * 0.6f, index * 70 + i * 130, 1.2f - i * 0.2f);
            site.LitAtNight(site.Lamp(at.X, 0.9f, at.Y, isViolet ? new(1.5f, 0.8f, 2.6f) : new(0.5f, 2, 1.8f), 5.5f));
        }
    }

    /// <summary>Where the tours began, with tickets and advice.</summary>
    private static void Terminus(Site site)
    {
        site.Put(Stock.BusStop, 34, -6.6f, 170);
        site.Put(Stock.NoticeBoard, 30.4f, -6.4f, 150).WithRemarks("Verb/Read", "TourTimes");
        site.Put(Stock.Dustbins, 37, -6.8f, 170);
        site.Put(Stock.RoadBarrier, 26, -11.4f, 120);
        site.Put(Stock.TrafficCone, 24.4f, -9.6f);
        site.LitAtNight(site.Lamp(33.4f, 1.8f, -7.8f, new(2.2f, 3.2f, 3), 6, 0.1f));
    }

    private static void TourBus(Site site)
    {
        site.Searched(site.Put(tourBus, 12.6f, 8, 118), "TourBus", "Belongings");
        site.Decorate(fig, new(12.6f, 8), 118);
        site.Put(Stock.Seats[0], 19.6f, 6.4f, 215);
        site.Put(Stock.Washing, 9.4f, 0.4f, 150); // it has been drying since the bus came
        site.Lantern(16.4f, 3.6f, reach: 6);
        site.LitAtNight(site.Lamp(11.4f, 1.9f, 5.6f, new(3.8f, 2.4f, 0.9f), 6));
        site.Note(6, 17.4f, 3);
        site.LampPost(6, -1.8f);
    }

    /// <summary>Tolik cooks, Marina shoots, and the dog has a bowl of his own.</summary>
    private static void ToliksCamp(Site site)
    {
        site.Hearth(28, 23);
        site.Put(QuestProps.Stewpot, 28, 23, 20);
        site.Put(Stock.Tent, 26, 27.4f, 165);
        site.Put(Stock.SmokePole, 31.4f, 26.4f, 200);
        site.Put(Stock.Washing, 33.6f, 21, 100);
        site.Put(Stock.Table, 22.6f, 26.4f, 150);
        site.Torch(25.8f, 15.4f);
        site.Note(7, 8.6f, 31);
    }

    /// <summary>The tour stopped here for lunch.</summary>
    private static void Island(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Circle(-14.6f, 4.4f, 3) - Region.Patches(3, 0.3f));
        site.Put(Stock.PicnicTable, -16, 5, 30);
        site.Put(Stock.Stalls[1], -8.4f, 7, 200);
        site.Put(Lettering.Signpost("DO NOT/FEED"), -7, -5.4f, 160).WithRemarks("Verb/Read", "DoNotFeed");
        site.Lantern(-16, 5, lift: 0.8f, reach: 6);
        site.Fireflies(new(-15, 6), new(-12, -1), new(-19, -24), new(2, -22), new(9, 2), new(30, 20));
        site.Note(12, -13, 31.4f);
    }

    /// <summary>The Institute's outfall, from which the river got its dose.</summary>
    private static void PumpHouse(Site site)
    {
        site.Ruin(-36, 20, 6, 6);
        site.Put(Stock.FuelTank, -36.6f, 21, 90, 0.7f);
        site.Row([Stock.Pipeline], 2, new(-31, 14.6f), new(-23.4f, 13));
        site.Put(Stock.BlueBarrel, -31.4f, 22.4f);
        site.Lamp(-24, 0.8f, 13, new(1.8f, 0.7f, 2.8f), 6, 0.1f);
        site.SporePlant(new(-38.6f, -10)); // the only one: they grow again with every visit, so none stands on a road or at a cave mouth
        site.Note(16, -35, 18.6f);
    }

    /// <summary>Where the animals come down to the water, and a boat that went too near.</summary>
    private static void Wallow(Site site)
    {
        site.Arena(new(1, -25), 9);
        site.Put(Stock.UpturnedHull, 4.6f, -21.4f, 60);
        site.Put(Stock.Bones, 0.4f, -22.4f, 40);
        site.BestFind(Containers.ToolChest, -1.6f, -30, 190, "CrocodileKeeper", Clothes_TirereinforcedBoots, Food_RawMeat, tier: 2);
        site.Put(Stock.Bones, -18, -22, 200);
        site.Put(Stock.Watchtower, -25, -21, 30);
        site.Jaws(new(-13, -24));
        site.Put(Stock.Jeep, 26, -24.6f, 250);
        PhotoShoot.Set(site, new(22.4f, -26.2f));
        site.Torch(-22.6f, -22.4f);
        site.NowAndThen("gull", -6, -17, seconds: 17);

        // The last stop on the tour. Three hats were never asked for again.
        site.Put(photoBoard, -25.6f, -25.4f, 125);
        site.Mark(standHere, -23.5f, -26.9f, 125);
        TakePicture(site, of: new(-23.5f, -26.9f));
        site.Mark(sunHats, -19.4f, -22.6f, 40);
        site.Put(Stock.Telescope, -21.6f, -29.6f, 330);
        site.Reserve(new(-19.4f, -22.6f), 1);
    }

    /// <summary>The tour's camera still works. It takes whoever stands on the mark, once in a visit, unless he has other things to do.</summary>
    private static void TakePicture(Site site, Vector2 of)
    {
        const float OverHim = 2.4f;
        var mark = site.Spot("Tour picture", of, 0, room: 0).Volume(radius: 1.6f);
        var light = new SceneObject("Flash", mark) { LocalPosition = new(0, OverHim, 0) }.Add<MuzzleLight>(static flash =>
            (flash.Strength, flash.Reach, flash.ByDay, flash.Colour) = (1.5f, 9, 1, new(6, 6.4f, 7)));
        Cues.Put(mark, cues => cues.OnHeroEnter.If(static () => PlayerMainCharacterController.Instance is { IsPressed: false }).Wait(0.5f)
            .Do(() => Acting.Sound("switch")).Do(light.Flash).Say("Remark/TourPicture").Wait(1).DestroySelf());
    }

    /// <summary>In three tidy rows of four.</summary>
    private static Vector2 HoleAt(int number) => holes + 2.1f * new Vector2(number % 4 - 1.5f, 1 - number / 4);
}
