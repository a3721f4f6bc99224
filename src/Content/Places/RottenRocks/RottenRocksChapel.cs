/*
 * Builds the ring of stones with its altar and pit, a camp, a graveyard and a hole where
 * applicants queue. Build paints the ground first, then sets the props through Ring and
 * Interviews, and lets the dead wood grow only outside the open ground and the approach. Plan
 * names the spots for plants, shelves and enemies, which have to lie on that same open ground.
 * Ring also carries the quest: a hidden point at the pit is handed to the controller of the
 * service, and a spot before the stone heads takes the time card.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Rotten Rocks: a ring of stones round a green pit, rows of candles, and a time clock on the altar.</summary>
internal sealed class RottenRocksChapel : EventPlace
{
    /// <summary>
    /// Ring uses this for the controller's QuestID, for the hiding of the offering and for its
    /// container. With "_Called" added it becomes the controller's QuestName.
    /// </summary>
    public const string Quest = "Event_RottenRocks";

    /// <summary>With a time clock on it. The cultists have such a one wherever they meet.</summary>
    public static readonly Model ClockAltar = Stock.Tall(Altar, 2.4f, 2, 1.1f);

    private static readonly Model heads = Stock.Tall(Heads, 3.6f, 1.8f, 1.1f), pit = new(Pit);

    /// <summary>
    /// What isn't named here stays as in TerrainPalette.Country, and the with expression leaves
    /// that palette itself untouched.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x6C606C), GrassLush = Rgb(0x5C5C60), GrassDry = Rgb(0x84707C), Rock = Rgb(0x78727E), Paving = Rgb(0x948894),
        PavingStyle = PavingStyle.Cobbles, Mud = Rgb(0x403844), Moss = Rgb(0x5C6450), Water = (Slime, Rgb(0x708C34), Olive),
    };

    /// <summary>The pit has killed the wood.</summary>
    private static readonly Flora blight = Flora.Heath with
    {
        Trees = [.. Stock.Snags, .. Stock.Snags, .. Stock.Tors], Hedge = [.. Stock.Tors, .. Stock.Slabs, Stock.RootPlate, Stock.Gorse[0]],
        Middle = [Stock.Slabs[0], Stock.Stump, new(() => Grotto.GiantCaps(3, Slime * 0.7f), shade: 0.6f)],
        Low = [Stock.DryGrass, Stock.GlowCaps, Stock.DryGrass],
        Litter = [Stock.Bones, .. Stock.Twigs], Patches = [GroundCover.Gravel, GroundCover.Mud],
    };

    private static readonly Model sheets = new(() => Traces.Pegs(Mustard * 0.9f, Mustard), shade: 1);

    /// <summary>The way in for new staff.</summary>
    private static readonly Model vacancy = Stock.Low(() =>
    {
        var kit = new MeshKit(51);
        // The glowing patch lies 0.01 in front of the dark one, so it shows as light deep in the
        // hole.
        kit.OnGround(() => kit.Paint(Rgb(0x221C1C), 0).Mark(default, 2.3f, 2.5f)
            .Shine(Flame * 0.5f, 0.5f).Mark(new(0, -0.2f, 0.01f), 1.1f, 1.1f), 0.05f);
        kit.Around(14, i =>
        {
            // True for i = 2, 3, 4, 9, 10 and 11. These six stones move in to 1.15 on two opposite
            // sides while the other eight stay at 1.65, which makes the rim oblong.
            float far = i % 7 is 2 or 3 or 4 ? 1.15f : 1.65f;
            kit.Paint(Rgb(0x6C5C44), 0.15f).Blob(new(0, 0.1f, far), new(0.8f, kit.Dice(0.35f, 0.6f), 0.6f), 0.2f, 0);
        });
        foreach (float x in (float[])[-0.25f, 0.25f]) kit.Paint(Plank).Rod(new(x, -0.1f, 0.5f), new(x, 1.7f, -0.75f), 0.045f);
        // The rungs follow the slope of the rails: 0.28 back for every 0.4 up, against 1.25 for
        // 1.8. Rung 3 is at height 1.45 and z = -0.58, just where the rails pass. Tilt the rails
        // and these numbers must follow.
        for (int rung = 0; rung < 4; rung++)
            kit.Rod(new(-0.25f, 0.25f + rung * 0.4f, 0.26f - rung * 0.28f), new(0.25f, 0.25f + rung * 0.4f, 0.26f - rung * 0.28f), 0.03f, 3);
        return kit;
    }, 3, 0.5f, 3), applyWithin = Lettering.Board("APPLY/WITHIN", Mustard, Charcoal);

    /// <summary>
    /// The ring in the middle, then the camp, the graves and the applicants' corner. The three
    /// smaller circles overlap the big one, so one can walk from each to the others by way of the
    /// ring. Walkable and Forest both use this region, which keeps trees off the ground one walks
    /// on.
    /// </summary>
    private static readonly Region open = OpenGround(
        Region.Circle(0, 2, 13) + Region.Circle(-16, 5, 6.5f) + Region.Circle(17, 0, 7) + Region.Circle(-9, -12, 6));

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Rotten Rocks", nameKey = LocationNameKey.RottenRocks, sceneToLoad = SceneName.Event_RottenRocks, canUpdate = false,
        difficulty = DifficultyLevels.D3, _iconsItems = [Resources_CompanyMedal, Resources_TimeCard, Heal_PainkillerSyringe, Resources_AnimalBones],
    };

    public override Postcard Postcard => new(0, 7.6f, Hour: 20.2f, Turn: 20);

    protected override Site Build()
    {
        var site = new Site(soil, size: 108);
        // The same hour as in Postcard. The two are separate numbers, so change both if picture
        // and place are to agree.
        site.Light(hour: 20.2f);
        site.Walkable(open);
        // The box is given by its middle and size, so the cliff begins near z = 17, two units
        // behind the northern edge of the ring's open circle.
        site.Cliff(Region.Box(-10, 38, 100, 42).Ragged(), height: 3.6f);
        site.Paint(GroundCover.Earth, Approach + Region.Circle(-15, 5, 3.6f).Ragged());
        // The patches are cut out of the circle, and there the ground below shows between the
        // cobbles.
        site.Paint(GroundCover.Paving, Region.Circle(0, 3, 8.4f) - Region.Patches(2, 0.1f));
        // Centred on the pit. It lies wholly within the paving circle (4.1 + 2.6 is less than
        // 8.4), so it is painted after it.
        site.Paint(GroundCover.Mud, Region.Circle(-3.6f, 5, 2.6f));
        site.Ground.Add<FogEffect>(fog =>
        {
            fog.fogBlockList = [new("Bank", site.Ground) { LocalScale = new(200, 1, 200) }];
            fog.fogColor = new(0.9f, 0.75f, 0.95f);
            fog.fogTransparency = 0.5f;
        });

        Ring(site);
        site.Put(Stock.Tent, -18, 7.6f, 130);
        site.Put(sheets, -17, 1, 160);
        site.Put(Stock.Bedrolls[1], -14.6f, 8.6f, 150);
        foreach (var (x, z) in new[] { (-2.4f, 11f), (2.4f, 11), (1, -16), (6, -14), (13, 4.6f) }) site.Put(Stock.CultBanner, x, z, 160);
        // The arc runs evenly to both sides of 180 degrees, which is south of the altar, so the
        // benches stand where the congregation would.
        foreach (var (x, z, turn) in Arrangements.Arc(new(0, 9), 13, 150, 210, 2)) site.Put(Stock.Bench, x, z, turn);
        site.Put(Stock.DownedTools, 21, 0.6f, 120);
        site.Torch(-12.6f, 7);
        site.Put(Stock.NoticeBoard, -2.6f, -11, 160).WithRemarks("Verb/Read", "Vacancies");
        // Whole-number division makes two rows of three. Grave 4 is in column 1 and row 1, so it
        // stands at x = 16.4, z = 3 - 3 = 0, turned by 190.
        for (int grave = 0; grave < 6; grave++) site.Put(Stock.Gravestones[grave % 3], 14 + grave % 3 * 2.4f, 3 - grave / 3 * 3, 170 + grave * 5);

        Interviews(site);

        // The approach is widened by 2, so no trunk stands hard against the path.
        site.Forest(!(open + Approach.Grown(2)), blight);
        site.Dress(blight);
        ArriveFromTheSouth(site);
        return site;
    }

    protected override void Plan(SpawnPlan plan)
    {
        // Both areas, with their radius of 2.5, fit inside the smaller circles of the open ground.
        // Keep it so when moving them, or things may appear among the trees.
        SpawnPoint graves = plan.Area(18, -3, 2.5f), gate = plan.Area(-7, -9.6f, 2.5f);
        plan.Grow(Gatherables.Mushrooms, 2, 3, graves, gate);
        plan.Grow(Gatherables.Herbs, 1, 2, gate);
        plan.Grow(Gatherables.Coal, 1, 2, graves);
        // One in the graveyard, one by the applicants and one in the camp.
        plan.Shelves((20, 3, 200), (-11, -10, 150), (-19, 3.6f, 120));
        plan.Leave((Containers.Suitcase, 1, 2));
        // Only the graves are named, so the applicants' corner gets no crawlers from this line.
        plan.Staff(Breed.Crawler, 1, 2, graves, junior: true);
    }

    /// <summary>Three applicants wait their turn. One hole, one post.</summary>
    private static void Interviews(Site site)
    {
        site.Paint(GroundCover.Earth, Region.Way(1.4f, new(-1, -12), new(-6, -14), new(-10.4f, -13)) + Region.Circle(-11, -13, 2.2f).Ragged(0.4f));
        site.Put(vacancy, -11.4f, -12.8f, 140);
        site.Put(applyWithin, -9, -10.6f, 150);
        site.Put(Stock.CultBanner, -13.4f, -10.8f, 150);
        // The chairs stand 1.1 apart in a slightly slanting row. Their turns are 350, 359 and 368,
        // and the last is the same as 8, so they fan out around straight north.
        for (int i = 0; i < 3; i++) site.Put(Stock.Chair, -8.6f + i * 1.1f, -15.4f + i * 0.2f, 350 + i * 9);
        site.Put(Stock.Candles, -9.2f, -13.6f);
        // Low over the hole and mostly red, so the flicker seems to come from the fiery patch in
        // the model.
        site.Lamp(-11.4f, 0.9f, -13, new(4.4f, 2.4f, 0.8f), 7, flicker: 0.12f);
    }

    private static void Ring(Site site)
    {
        site.Take(0, 3, 8);
        foreach (int degrees in (int[])[-115, -60, -35, 35, 65, 110])
        {
            // The stones stand 9.6 from (0, 3), which is why 3 is added to Z below. At 65 degrees
            // that gives about (8.7, 7.1). No angle is near 0 or 180, so the ring is open before
            // the altar and to the south.
            var at = Vector3.Transform(new(0, 0, 9.6f), Euler.Of(degrees));
            // In C# the remainder of a negative number is negative, so without Abs the index for
            // -115 would be -1. The size goes by the signed angle: only the stones at 65 and 110
            // are small.
            site.Put(Stock.Tors[Math.Abs(degrees) % 2], at.X, at.Z + 3, degrees, degrees > 60 ? 0.7f : 1.1f);
        }
        site.Put(ClockAltar, 0, 9.6f);
        site.Put(Stock.Tors[0], 0.4f, 14.4f, 20, 1.9f);
        for (int row = 0; row < 5; row++)
        {
            // Rows run from z = 1 to z = -7 in steps of 2, and each shifts 0.2 to the side, so the
            // lane between the candles slants a little.
            foreach (float side in (float[])[-2.2f, 2.6f]) site.Put(Stock.Candles, side + 0.2f * row, -row * 2 + 1, row * 70);
            // Only rows 0, 2 and 4 have a lamp, set between the two sides: three lights for ten
            // groups of candles.
            if (row % 2 == 0) site.Lamp(0.4f, 0.8f, -row * 2 + 1, new(2.6f, 1.9f, 0.7f), 5, flicker: 0.1f);
        }
        site.Decorate(pit, new(-3.6f, 5), 0);
        site.Lamp(-3.6f, 0.7f, 5, new(0.9f, 2.4f, 0.5f), 5.5f, flicker: 0.08f);

        // Holds all that belongs to the ritual. The fumes sit on this point and the stronger green
        // lamp is made its child, so that one switch turns them on and off together. The weaker
        // lamp above stays outside and burns from the start.
        var ritual = site.Point("Ritual", new(-3.6f, 5));
        ritual.Add<ParticleEmitter>(fumes => { fumes.Kind = ParticleStyle.Poison; fumes.Rate = 8; fumes.SpawnExtent = new(1.2f, 0, 1.2f); });
        site.Lamp(-3.6f, 1, 5, new(1.6f, 4, 0.8f), 7, flicker: 0.15f).Object.SetParent(ritual);
        // Comes after fumes and lamp are attached, and the controller below gets the point while
        // it is off.
        ritual.SetActive(false);
        // Shares its middle with the ring of stones, and its volume of 18 by 18 covers most of the
        // paving.
        site.Point("Service", new(0, 3)).WithVolume(18, 18).Add<QuestRottenPrayers3Controller>(script =>
        {
            script.QuestID = Quest;
            script.QuestName = Quest + "_Called";
            // One point serves for both, so what the controller spawns there comes out of the pit.
            script.Effects = script.KadavrSpawnPosition = ritual;
            script.delay = 10;
            script.SpawnPrefabArray = site.Called(Trade.Miner);
        });

        site.Put(heads, 6.4f, 7.4f, 215);
        // About 1.3 from the heads, in the direction they face, so the hero stands before the
        // mouths when he gives the card.
        var offering = site.Point("Stone heads", new(5.7f, 6.3f));
        offering.Add<ResourceController>();
        offering.Add<HideObjectWithInactiveQuest>(hide => hide.QuestID = Quest);
        offering.Add<QuestContainerObject>(spot =>
        {
            // The bare quest here, not the "_Called" name that the controller gets; the two
            // strings mustn't be mixed up.
            spot.QuestName = Quest;
            spot.QuestItems = [Resources_TimeCard];
            spot.ObjectVerb = "Verb/LookInto";
            spot.ObjectName = "Thing/StoneHeads";
            spot.MaximumInteractionDistance = 2;
            spot.IgnoreAuto = true;
        });
    }

    private static MeshKit Pit()
    {
        // The profile gives height and radius in pairs and ends at radius 0, which closes it to a
        // glowing disc at height 0.06. The pit is thus a flat thing on the ground, and the terrain
        // needs no hole.
        var kit = new MeshKit(50).Shine(Slime * 0.42f, 0.5f).Lathe(11, (0, 1.7f), (0.06f, 1.6f), (0.06f, 0));
        for (int stone = 0; stone < 13; stone++)
        {
            var rim = Vector3.Transform(new(0, 0.06f, 1.7f), Euler.Of(stone * 360f / 13));
            kit.Paint(StoneDark, 0.12f).Blob(rim, new(kit.Dice(0.6f, 0.95f), kit.Dice(0.25f, 0.4f), 0.7f), detail: 0);
            // The same ray as the rim stone, shortened to between a tenth and seven tenths, so the
            // bubbles stay 0.17 to 1.19 from the middle and inside the rim.
            kit.Shine(Slime * 0.7f, 0.7f).Blob(rim * kit.Dice(0.1f, 0.7f), new(kit.Dice(0.15f, 0.4f)), 0, 0);
        }
        return kit;
    }

    private static MeshKit Altar()
    {
        // Box is placed by its middle, unlike Cuboid, which is placed by its foot. The block
        // reaches from 0 to 0.8 and the slab from 0.79 to 1.01, so they overlap and leave no
        // crack.
        var kit = new MeshKit(48).Paint(Stone).Rough(0.04f).Box(new(0, 0.4f, 0), new(2, 0.8f, 0.9f))
            .Box(new(0, 0.9f, 0), new(2.5f, 0.22f, 1.2f), 0.05f);
        // Roughness stays on the kit until it is set back, so it is cleared before the cloth and
        // clock. The cloth ends 0.02 above the slab and 0.05 in front of it, and would vanish in
        // the stone if it were smaller.
        kit.Rough(0).Paint(Mustard).Box(new(0, 0.8f, 0.1f), new(0.9f, 0.46f, 1.1f))
            .Paint(PlankDark).Box(new(0, 1.65f, 0), new(0.8f, 1.25f, 0.45f), 0.05f);
        kit.Shine(Paper, 0.5f).Tube(new(0, 1.85f, 0.2f), new(0, 1.85f, 0.25f), 0.3f, 0.3f, 12);
        // Both hands start at the middle of the face, height 1.85. One points up and one to +x,
        // and they lie just in front of the face so as not to sink into it.
        kit.Paint(Charcoal).Box(new(0, 1.95f, 0.26f), new(0.04f, 0.22f, 0.02f)).Box(new(0.07f, 1.85f, 0.26f), new(0.16f, 0.04f, 0.02f));
        return kit.Paint(Brass).Box(new(0, 1.3f, 0.26f), new(0.4f, 0.12f, 0.12f)).Blob(new(0, 2.34f, 0), new(0.34f, 0.24f, 0.34f), 0).Occlude();
    }

    /// <summary>Three foremen, each with a slot for a mouth.</summary>
    private static MeshKit Heads()
    {
        var kit = new MeshKit(49);
        // Squaring head puts both outer heads 0.15 back, whichever side they are on. Their turns
        // are 14 and -14, so they look inward, and the middle one is larger.
        for (int head = -1; head <= 1; head++)
            using (kit.At(new(head * 1.25f, 0, -0.15f * head * head), new(0, head * -14, 0), head == 0 ? 1.15f : 0.95f))
            {
                kit.Paint(Stone * 0.9f).Rough(0.04f).Box(new(0, 0.75f, 0), new(1, 1.5f, 0.9f), 0.14f, 0.85f)
                    .Box(new(0, 0.85f, 0.47f), new(0.22f, 0.5f, 0.22f), 0.04f).Box(new(0, 1.42f, 0.16f), new(1, 0.14f, 1.1f), 0.04f);
                kit.Rough(0).Paint(Charcoal).Box(new(0, 0.4f, 0.43f), new(0.5f, 0.08f, 0.08f))
                    .Both(() => kit.Box(new(0.24f, 1.1f, 0.39f), new(0.2f, 0.1f, 0.08f)));
            }
        return kit.Occlude();
    }
}
