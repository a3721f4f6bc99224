using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Tollside: a windy plateau beyond the bridge, with its grass combed east. The Observers stand on it in a row, and look at one tuft.
/// The bridge and the way home lie in the west, and the road to the rest of Great Lull in the east.
/// </summary>
internal sealed partial class Tollside : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Tollside", nameKey = LocationNameKey.\u0412ridgeSidePlateau, sceneToLoad = SceneName.Second_Isle_Behind_the_bridge,
        difficulty = DifficultyLevels.D4, keptFor = 4 * 3600, _iconsItems = [Resources_SweetPotatoFiber, Resources_Sandstone, Resources_Leather, Food_Berries],
    };

    /// <summary>The way of the wind, and of all that grows in it.</summary>
    private const float East = 90;

    private static readonly Vector2 roundabout = new(-14, -16);

    private static readonly Region rift = Region.Box(-66, 0, 44, 220).Ragged(1.4f), heights = Region.Box(10, 62, 130, 46).Ragged(1.4f);

    private static readonly Region road = Region.Way(3.4f, new(-44, -6), new(-34, -6.4f), new(-24, -10), new(-18.6f, -13.4f))
        + Region.Way(3.4f, new(-9.4f, -17), new(4, -14), new(20, -11.4f), new(36, -12), new(72, -13)) + Region.Circle(roundabout.X, roundabout.Y, 6);

    private static readonly Region trails = Region.Way(1.6f, new(-14, -11), new(-15, 2), new(-20, 12), new(-23, 21))
        + Region.Way(1.4f, new(-15, 3), new(-4, 1.4f), new(12, 2), new(22, 5), new(33, 6)) + Region.Way(1.4f, new(13, 2), new(17, 12), new(22, 19))
        + Region.Way(1.2f, new(-4, 1.6f), new(-12, 12), new(-6, 20), new(0, 27)) + Region.Way(1.2f, new(24, 19), new(33, 17))
        + Region.Way(1.4f, new(-11.6f, -21.4f), new(-7, -26.4f), new(2, -30), new(6.4f, -21.6f), new(5.6f, -15)) + Region.Way(1.3f, new(18, -12), new(23, -18));

    /// <summary>Down to the shore before the bridge, for those who have had enough of tolls.</summary>
    private static readonly Region homewards = Region.Way(2.6f, new(-34, -8), new(-36.6f, -13), new(-37.4f, -24));

    private static readonly Region plain = Region.Box(-1, 3, 62, 33, round: 13), dells = Region.Circle(0, 28, 6) + Region.Circle(33, 6, 6)
        + Region.Circle(2, -30, 6.5f), glades = Region.Circle(-36, -6, 7) + Region.Circle(roundabout.X, roundabout.Y, 10)
        + Region.Circle(-6.6f, -24.6f, 4.2f) + Region.Circle(24, -20, 6.5f) + Region.Circle(22, 20, 6) + Region.Circle(-24, 21, 7) + Region.Circle(33, 18, 5) + Region.Circle(36, -12, 6);

    /// <summary>Before the northern dell, where those who come late to the service are met.</summary>
    private static readonly Region forecourt = Region.Box(3, 21, 22, 11, round: 4);

    private static readonly Region open = (plain + dells + glades + forecourt).Ragged(0.8f) + road.Grown(1.8f) + trails.Grown(1.6f) + homewards.Grown(1.6f);

    public override int MinLevel => 24;

    public override Postcard Postcard => new(1.4f, 4.2f, Hour: 9, Turn: 14, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.8f, size: 144);
        site.OpenSky(Climates.Windy).Paint = new(0.94f, 1, 1.07f);
        site.Walkable(open & Region.Box(2, 0, 98, 80));
        site.Chasm(rift);
        site.Land.HasSeaBelow = true;
        site.Cliff(heights, height: 2.4f);
        site.Hill(Region.Circle(27, 30, 7), height: 2, run: 5);
        site.Paint(GroundCover.Earth, trails + homewards + Region.Circle(0.5f, 3, 2.4f).Ragged());
        site.Paint(GroundCover.Paving, road - rift);

        Bridgehead(site);
        RoadMarks(site);
        Roundabout(site);
        Observers(site);
        RadarStation(site);
        BirdHide(site);
        CooksFire(site);
        CaptainsGrave(site);
        Hides(site);
        Plain(site);
        site.Names(("Row", 0, 6), ("Roundabout", roundabout.X, roundabout.Y), ("Radar", 24, 24), ("BirdHide", -24, 24), ("Bridge", -50, -6));
        site.WindPump(-7.6f, 33.4f, 150); // behind the service, which it would hide from anywhere before it
        site.Forest(!open - rift.Grown(3) - heights.Grown(1), heath);
        site.Dress(heath, !rift, density: 0.8f);

        var place = site.Arrive(Scene, new(-36, -6.4f), new(-20, -4));
        site.NeedsRadar();
        site.Driveway(place, from: new(-44, -6), to: new(-33, -8.4f));
        site.WayOut(new(49, -12.4f), new(4, 8), sign: new(42, -9), "FREE/TOLLSIDE");
        site.WayOut(new(-37.4f, -22), new(8, 4), sign: new(-33.2f, -11.6f), "ALSO FREE/TOLLSIDE", leaves: -Vector2.UnitY);
        TheToll.FarBank(site, new(-48.5f, -6)); // out on the bridge, where nobody dodges onto it
        FirstSight.Show(site, Scene, seconds: 13, film => film.Look(0, new(-36, 0, -2.6f), seconds: 0.8f).Caption(0.2f, "Tollside/Sight_0")
            .Look(3, new(0, 0, 3.6f), seconds: 2.6f, distance: 1.25f).Caption(5, "Tollside/Sight_1").Caption(7.2f, "Tollside/Sight_2")
            .Look(9.4f, new(23.4f, 0, -19.6f), seconds: 1.8f).Caption(10.8f, "Tollside/Sight_3"));
        return site;
    }

    /// <summary>One comes off the bridge here, and sees how far it is to anywhere.</summary>
    private static void Bridgehead(Site site)
    {
        site.Crossing(Region.Box(-50, -6, 20, 5.4f));
        foreach (float x in (float[])[-49, -59, -69, -79, -89, -99]) site.Decorate(TheToll.OldSpan, new(x, -6), East, lift: -site.Land.Height(x, -6));
        site.Decorate(TheToll.WideStrait, new(-72, 0), East, lift: TheToll.SeaLevel - site.Land.Height(-72, 0)).CastsShadow = false; // wider than any view of it
        site.Put(welcome, -33.4f, -1, 150).WithRemarks("Verb/Read", "Tollside");
        site.StreetLamp(-38, -1.6f);
        site.Put(windsock, -36.8f, 1.4f, East);
        site.LeftLuggage(-36.4f, -2.2f, turn: 170); // home is a long way back
        site.Put(Stock.Telescope, -33.4f, -3.6f, 300);
        site.Put(Stock.Parasol, -37.6f, -9.9f, 60);
        foreach (var (x, z) in new[] { (-31.8f, -9.7f), (-29.4f, -10.8f), (-26.8f, -11.7f) }) site.Put(Stock.TrafficCone, x, z);
        site.Decorate(Stock.Papers[1], new(-34.2f, -9.4f), 40);
        site.Put(Stock.RoadBarrier, -39.4f, -11.4f, 60);
        site.Lookout(new(-34, -6), new(9, 8));
        site.Hum("wind", -40, 2, -6, far: 26);
    }

    /// <summary>Somebody still paints the lines. Nobody has told the posts which way is up.</summary>
    private static void RoadMarks(Site site)
    {
        foreach (var way in (Vector2[][])[[new(-39, -6.2f), new(-33.4f, -6.6f), new(-24, -10), new(-20, -12.4f)],
            [new(-8.4f, -16.8f), new(4, -14), new(20, -11.4f), new(36, -12), new(45, -12.3f)]]) site.Lay(dash, 3, way);
        foreach (var (x, z, turn) in Arrangements.Arc(roundabout, 3.9f, 0, 324, 10)) site.Mark(dash, x, z, turn, 0.7f);
        site.Later(() =>
        {
            foreach (var at in site.Along(road.Grown(0.5f), 4.4f))
                if (at.X > -38 && site.HasRoom(at.X, at.Y, 0.2f)) site.Decorate(verge, at, East);
        });
    }

    /// <summary>Three cars give way to the traffic, with their indicators on. There is none.</summary>
    private static void Roundabout(Site site)
    {
        site.Put(island, roundabout.X, roundabout.Y);
        site.Decorate(keepLeft, roundabout, 180);
        site.Put(giveWay, -21.6f, -9.4f, 130).WithRemarks("Verb/Read", "GiveWay");
        Waiting(site, Stock.Wreck, new(-21.6f, -13), 120);
        Waiting(site, Stock.Van, new(-6.2f, -15), 262);
        Waiting(site, Stock.Jeep, new(-5.4f, -21.2f), 310);
        site.Take(-5.4f, -21.2f, 3.2f); // one walks all round it
        site.Put(Stock.TrafficCone, -8.4f, -20.4f);
        site.StreetLamp(-17.6f, -9);
    }

    private static void Waiting(Site site, Model car, Vector2 at, float turn)
    {
        var light = new SceneObject("Indicator", site.Put(car, at.X, at.Y, turn)) { LocalPosition = new(0.8f, 0.7f, 1.9f) };
        light.Add<Indicator>(indicator => indicator.Lamp = light.Shows(indicatorLamp));
    }

    /// <summary>
    /// The radar isn't broken. Owen has bent it, so that no pilot sees an island. It stands east of its crank, or the dish would be above the picture
    /// while he turns it.
    /// </summary>
    private static void RadarStation(Site site)
    {
        var turning = new SceneObject("Dish", site.Put(radar, 27.2f, 22.8f, 150)) { LocalPosition = new(0, 4, -0.4f) };
        turning.Shows(dish);
        turning.Add<RadarDish>();
        site.Put(Stock.ControlDesk, 20.6f, 22.6f, 160);
        site.Lay(Stock.Cable, 2, new(21.4f, 22.8f), new(25.6f, 22.4f));
        site.Row([Stock.WireFence], 2, new(17.4f, 25.4f), new(21.4f, 26.4f));
        site.StreetLamp(18, 22.6f);
        site.Glade("Radar", new(21.4f, 20), 2.5f);
    }

    /// <summary>From here Owen waves planes off. He signs his hints "a friend".</summary>
    private static void BirdHide(Site site)
    {
        site.Put(hide, -25.4f, 25, 150).WithRemarks("Verb/LookInto", "BirdHide", reach: 2.8f);
        site.Put(windsock, -19.6f, 25.4f, East);
        foreach (var (x, z) in new[] { (-20.4f, 19.6f), (-18.8f, 21), (-17, 22.2f) }) site.Put(Stock.Stump, x, z);
        site.Put(Stock.Telescope, -28.6f, 20.4f, 120);
        site.Lantern(-22.8f, 23.4f);
        site.Glade("Owen", new(-22, 21), 2);
        site.Glade("HelpForOwen_DronePoint", new(9.8f, 8.8f), 1.5f);
        site.Glade("HelpForOwen_BoxPoint", new(-17.2f, -22.4f), 1.5f);
    }

    /// <summary>Four places are laid, and one man eats.</summary>
    private static void CooksFire(Site site)
    {
        site.Put(Stock.Tors[0], 21.6f, -16.6f, 40, 1.3f);
        site.Hearth(24, -20);
        site.Put(Stock.PicnicTable, 27.6f, -22, 100);
        Supper.Lay(site, new(27.6f, -22), 100);
        site.Ground.Emits(threadOfSmoke, 4, new(24, 2.2f, -20), always: true, push: new(1.3f, 1.9f, 0.2f));
        site.Put(Stock.Pots, 25.6f, -17.8f);
        site.Put(Stock.Tent, 20.4f, -23.4f, 60);
        site.Glade("Jack", new(26, -19.4f), 1.5f);
    }

    /// <summary>What the wind has left of the traffic: a stop with its luggage, a lorry that leans on it, and a word to whoever flies over.</summary>
    private static void Plain(Site site)
    {
        site.Mark(noLand, -24.6f, 0.6f, 135, lift: 0.03f);
        for (float along = -3.2f; along <= 3.2f; along += 0.8f) site.Take(-24.6f + along, 0.6f + along, 1.2f); // or grass covers it
        AirMail(site);
        site.Put(Stock.BusStop, 6.4f, 15, 200);
        site.Put(Stock.Bench, 3.4f, 14.8f, 190);
        site.BodyToBurn(new(-3.6f, 14.4f), 110); // he missed the last one, and lies where nobody fights
        foreach (var (x, turn) in new[] { (1.6f, 30f), (-0.8f, 50) }) site.Decorate(luggage, new(x, 14.2f - x * 0.1f), turn);
        site.Decorate(luggage, new(0.4f, 14.2f), 12).Object.WithRemarks("Verb/Look", "StopLuggage");
        site.Put(Stock.Lorry, 13, -16.6f, 82);
        site.Put(Stock.Pallets, 9.4f, -17.6f, 30);
        foreach (var (x, z) in new[] { (-25f, -15f), (3, -17.4f), (24.8f, -4.2f), (31.4f, -8) }) site.Put(Stock.TelegraphPole, x, z, 84);
        site.Put(Stock.Deckchair, -27.4f, 10.4f, 80);
        site.Put(Stock.Parasol, -29.4f, 8, 60, 0.8f);
        site.Put(Stock.Tors[1], 24.4f, 9.6f, 70);
    }

    /// <summary>The post came by balloon for a while. This one read the grass too late.</summary>
    private static void AirMail(Site site)
    {
        var middle = new Vector2(-2.6f, -7);
        site.Decorate(balloon, middle, 180).Object.Sways(new(0.4f, 0, 0.3f), seconds: 2.3f);
        site.Land.Cover(middle, new(7.4f, 2.2f));
        for (float along = -4; along <= 4; along += 1.6f) site.Take(middle.X + along, middle.Y, 2.2f);
        site.Searched(site.Put(basket, middle.X - 6.6f, middle.Y + 0.3f, 200), "AirMail", "Papers");
        site.Put(Stock.MailSacks, middle.X - 7.4f, middle.Y - 1.6f, 150).WithRemarks("Verb/Look", "AirMailSacks");
    }

    /// <summary>Captain Ripley walked in straight lines. This one ended here.</summary>
    private static void CaptainsGrave(Site site)
    {
        site.Person(TypeCharacter.Ripley, 33, 18, 60).WithRemarks("Verb/Look", "CaptainRipley");
        site.Take(33, 18, 1.6f);
        site.Footprints((23, 17.2f), (32, 17.9f)).SetParent(site.Ground);
        site.Put(Stock.Gravestones[1], 35, 20.4f, 150, 0.8f).WithRemarks("Verb/Read", "CaptainsStone");
        site.BestFind(Containers.SupplyCrate, 35.4f, 16.6f, 220, "CaptainsChest", Weapons_Harpoon, Food_CannedMeat, tier: 4);
    }

    /// <summary>The cult moves from one dell to the next, and leaves the fire on.</summary>
    private static void Hides(Site site)
    {
        Hide(site, "ThirstForEternalLife_AssistantNpc_Place1", new(2, -30), turn: 160, shelters[0],
            (Stock.Bedrolls[0], -5.4f, -0.8f, 70), (Stock.Bedrolls[2], -4.6f, -2, 100), (Stock.Pots, -0.2f, 0.9f, 0));
        site.BestFind(Containers.Suitcase, 5.7f, -28.4f, 230, "HandedIn", Clothes_SmugglerCaptainSandals, Food_CannedMeat, tier: 4);
        Hide(site, "ThirstForEternalLife_AssistantNpc_Place2", new(33, 6), turn: 200, shelters[1],
            (Stock.Bathtub, 2.4f, 0.4f, 20), (Stock.Pails[0], 2.6f, -0.9f, 0));
        site.Put(Stock.Washing, 27, 4.4f, 315).Conceals("BathersWashing", Clothes_MilitaryPants, Resources_Cloth, reach: 2);
        Hide(site, "ThirstForEternalLife_AssistantNpc_Place3", new(0, 28), turn: 150, shelters[2],
            (Stock.Bench, -4.6f, -0.6f, 60), (Stock.Bench, -4.4f, -2.6f, 50), (Stock.Books[0], -5.4f, 2.6f, 120));
        var altar = site.Put(RottenRocksChapel.ClockAltar, 3.4f, 31, 190, 0.8f);
        altar.WithRemarks("Verb/LookNamed", "ClockAltar", reach: 2.4f);
        altar.Conceals("ClockWorks", WeaponUnique_ClockworkPistolTier4, Resources_Money, reach: 2.4f);
        site.Glade("ThirstForEternalLife_Ritual_Place", new(3, 28.4f), 1.6f);
        site.Take(3.4f, 22.6f, 3.4f);
    }

    /// <param name="things">What this one lives with, seen from where its captive stands.</param>
    private static void Hide(Site site, string captive, Vector2 at, float turn, Model shelter, params (Model Model, float X, float Z, float Turn)[] things)
    {
        site.Land.Earth(at, 2.4f);
        foreach (var thing in things) site.Put(thing.Model, at.X + thing.X, at.Y + thing.Z, thing.Turn);
        site.Put(shelter, at.X - 1.6f, at.Y + 3.4f, turn);
        site.Put(Stock.CultBanner, at.X - 4.4f, at.Y + 1.4f, turn - 30);
        site.Put(Stock.Candles, at.X + 1.6f, at.Y + 2.4f);
        site.Torch(at.X - 3.4f, at.Y - 2);
        var hearth = at + new Vector2(-1.9f, -1.5f); // beside the way in, or whoever runs at the hero runs into it
        var fire = site.Put(Stock.Campfire, hearth.X, hearth.Y);
        fire.Answers("Verb/LookNamed", "Thing/CultFire");
        fire.Add<ShowCloudMessageOnApplyInteraction>(say => say.localize = "Remark/CultFire_1");
        site.Fire(hearth.X, 0.25f, hearth.Y);
        site.Glade(captive, at, 2);
    }

    /// <summary>Its lamp is on for a second, and off for the next.</summary>
    private sealed class Indicator : Component
    {
        public SceneObject Lamp = null!;

        protected override void Started() => Every(0.7f, () => Lamp.SetActive(!Lamp.IsActive));
    }

    /// <summary>It looks at the sky until its crank has been mended, and then goes down as soon as the view is free to watch it.</summary>
    private sealed class RadarDish : Component, IQuestListener
    {
        private const float ToTheSky = -38, ToTheGround = 16, DegreesASecond = 30, SecondsWatched = 2.2f;

        private float tilt, wanted, watched;

        /// <summary>The dish comes before the words about it. The window of the repair closes only at the end of this frame.</summary>
        public void Heard(QuestMessage message)
        {
            Look();
            Show();
            After(0, Show);
        }

        protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessages.StateChanged);

        protected override void SwitchedOff() => QuestBus.Leave(this);

        protected override void Started()
        {
            Look();
            Tilt(wanted);
        }

        protected override void Frame()
        {
            if (tilt == wanted || QuestAlertUI.IsWindowOpen) return;
            Show();
            if (tilt == ToTheSky && CameraController.Instance is { } view && (!view.IsWitnessing || (watched += GameTime.Delta) < CameraController.SecondsToTurn)) return;
            Tilt(MathF.Min(wanted, tilt + DegreesASecond * GameTime.Delta));
        }

        private void Show()
        {
            if (tilt == ToTheSky && wanted != tilt && CameraController.Instance is { IsWitnessing: false } view) view.Witness(Position, SecondsWatched);
        }

        private void Look()
        {
            var quest = new JournalQuest(Quests.BadSignal.QuestId);
            wanted = (quest.Successful | quest.Past("RepairRadar")).Holds ? ToTheGround : ToTheSky;
        }

        private void Tilt(float to) => Object.LocalRotation = Euler.Of(new Vector3(tilt = to, 0, 0));
    }
}
