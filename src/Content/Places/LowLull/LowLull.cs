/*
 * Builds a flooded village whose roofs are the walkable ground. Build makes the site, lets Flood
 * shape land and water, marks where one can walk, and then calls one method for each roof or theme
 * before it sets arrivals and the way out. The table of roofs is shared: it gives the region dry,
 * the boards that Flood lays and the shoreline round them. Flood has to run before the methods
 * that read the height of the land, because they lift boats and the steeple by it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Low Lull: the village is under water, and the strikers live on its roofs. Nobody fights the hero here. One comes in over the gate roof
/// in the south, between two guns, and goes from roof to roof over seven planks.
/// </summary>
internal sealed partial class LowLull : Place
{
    /// <summary>
    /// The delay comes to 14400, and goes with the Renewal below, which makes the place anew after
    /// time has passed.
    /// </summary>
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Low Lull", nameKey = LocationNameKey.RebelCamp, sceneToLoad = SceneName.Flooded_Village, difficulty = DifficultyLevels.D1,
        updateDelay = 4 * 3600, _iconsItems = [Heal_FirstAidKit, Food_RawFish, Resources_Wood],
    };

    /// <summary>The boards that were laid over each: its middle, its size, and the colour of its tiles.</summary>
    private static readonly (Vector2 Middle, Vector2 Size, Vector3 Tiles)[] roofs =
    [
        (new(0, -30), new(13, 8), Paints.Rust), (new(-20, -4), new(12, 9), Paints.Slate), (new(0, 3), new(23, 9), Paints.Rust * 1.1f),
        (new(23, -2), new(10, 8), Paints.Brick), (new(4, 24), new(14, 9), Paints.Slate * 0.9f), (new(-26, 18), new(9, 8), Paints.Weathered),
        (new(21, 15), new(9, 8), Paints.Rust),
    ];

    /// <summary>Where she takes things apart, and sometimes people.</summary>
    public static readonly Vector2 TamsinsTable = new(-18.4f, -0.9f);

    /// <summary>
    /// Adds the roofs up into one region; without a seed, Aggregate throws on an empty table, so at
    /// least one roof must remain. Static fields are set in the order they are written, so roofs
    /// has to stand above this. The causeway ends at z -33, one unit inside the gate roof's edge at
    /// -34, so that the two join.
    /// </summary>
    private static readonly Region dry = roofs.Select(roof => Region.Box(roof.Middle.X, roof.Middle.Y, roof.Size.X, roof.Size.Y))
        .Aggregate((all, one) => all + one), causeway = Region.Line(4.8f, new(0, -80), new(0, -33)).Ragged(0.22f);

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    /// <summary>
    /// The same scene that the hatch in Church descends to; change both together.
    /// </summary>
    public override SceneName? Inner => SceneName.Old_Ross_Cave;
    protected override bool HasLoot => false;
    public override Postcard Postcard => new(1.6f, -3, Hour: 16.6f, Turn: 12, Distance: 2);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.5f, size: 136);
        site.OpenSky(Climates.Dry).Paint = new(1.1f, 1.02f, 0.88f);
        // Comes before everything that is placed, since it sets the shore from which the land gets
        // its height.
        Flood(site);
        // Both regions are drawn in a little, to keep the hero off the very edge, and still
        // overlap at the gate. The box runs from z -58 to 31, so the causeway, drawn on to -80,
        // can't be walked beyond the way out.
        site.Walkable((dry.Grown(-0.2f) + causeway.Grown(-0.5f)) & Region.Box(0, -13.5f, 100, 89));
        site.Paint(GroundCover.Earth, causeway);

        Causeway(site);
        Gate(site);
        LongRoof(site);
        Loft(site);
        Charts(site);
        Church(site);
        Moorings(site);
        Skylight(site);
        Planks(site);
        Drowned(site);
        HighStreet(site);
        Strikers(site);
        Vote(site);
        site.Names(("GateRoof", 0, -30), ("Loft", -20, -4), ("Kitchen", 0, 3), ("Charts", 23, -2), ("Church", 4, 24), ("Boats", -26, 18));

        // The hero arrives on the causeway, 2.4 units short of the gate roof, and looks north
        // between the sandbags.
        var place = site.Arrive(Scene, new(0, -36.4f), new(0, -28));
        site.Driveway(place, from: new(0.9f, -47), to: new(0.9f, -41.6f));
        // For the quests listed below, the hero starts on the church roof instead of at the gate,
        // looking north to the hatch. Both points are shared by the four entries.
        SceneObject atTheCellar = site.Point("Arrival at the cellar", new(5, 21.2f)), cellar = site.Point("Arrival at the cellar, view", new(5, 25));
        foreach (string quest in (string[])[StillOnStrike.QuestId, ThreeAltars.QuestId, TheRoadBack.QuestId, BreakingTheBlockade.QuestId]) // Ross alone waits for their end
            place.QuestSpawnPositions.Add(new(quest, atTheCellar, cellar));
        // The zone covers z -58 to -54, right up to the end of the walkable ground, and the
        // bollards stand just behind it.
        site.WayOut(new(0, -56), new(6, 4), sign: new(-1.9f, -50), "HIGHER/LOWER"); // the road before it has room for an attack
        foreach (float x in (float[])[-1.9f, 1.9f]) site.Decorate(Stock.Bollard, new(x, -58.4f), 0);
        return site;
    }

    /// <summary>The water comes up to the eaves, and the ground falls away at once below them.</summary>
    private static void Flood(Site site)
    {
        // Drawn in by 0.3, the land ends beneath the boards, and they jut out over the water. Both
        // regions are cached because the shore function measures its distance to them for each
        // point it is asked about.
        Region land = (dry.Grown(-0.3f) + causeway).Cached, village = streets.Cached;
        // The smaller of two depths counts. From the edge of the land it grows by 14 a unit, so
        // half a unit out gives 7, until the street level takes over; outside the village that
        // level sinks by a further 5 a unit. The clamp keeps far points within 100.
        site.Land.Shore = (x, z) =>
            Math.Clamp(MathF.Min(land.Distance(x, z) * 14, StreetDepth + MathF.Max(0, village.Distance(x, z)) * 5), -100, 100);
        site.Paint(GroundCover.Paving, streets);
        site.Land.Beach = 0.2f;
        foreach (var (middle, size, tiles) in roofs)
        {
            // Taking away the height of the land puts each floor at level 0, whatever the ground
            // does there. The height must therefore be read after the shore is set.
            site.Decorate(Boards(size, tiles), middle, 0, lift: -site.Land.Height(middle.X, middle.Y));
            site.Land.Cover(middle, size);
        }
    }

    /// <summary>Rid asks for the password, and then what it was.</summary>
    private static void Gate(Site site)
    {
        // The two rows leave a gap from x -2 to 2, where the causeway comes in.
        site.Row([Stock.Sandbags], 2, new(-5.6f, -33.2f), new(-2, -33.2f));
        site.Row([Stock.Sandbags], 2, new(2, -33.2f), new(5.6f, -33.2f));
        // Talking to Rid also sends a quest message, made of a name and a parameter with a colon
        // between them; the quest helper's constants keep both in step with it.
        site.Person(TypeCharacter.RebelRid, 1.8f, -30.6f, 190).IsNeighbour()
            .Add<SendMessageOnApplyInteraction>(talk => talk.sendMessages =
                [$"{KyleQuestHelper.MESSAGE_KYLE_QUESTS}:{KyleQuestHelper.PARAMETR_SPEAK_WITH_RID}"]);
        site.Put(Stock.Stool, 3.4f, -29.6f);
        site.Put(password, -2.8f, -31.4f, 160).WithRemarks("Verb/Read", "Password");
        site.LampPost(4.8f, -32);
        site.Put(Stock.Crate, -5, -28, 15).Name = Stores[0];
        site.Put(Stock.Sacks, -3.6f, -27.6f, 170).Name = Stores[1];
        site.Put(Stock.Barrel, 5.4f, -27.6f);
        site.LeftLuggage(3.4f, -27.3f, turn: 180);
        Guns(site);
    }

    /// <summary>The kitchen, the vote on the washing-up, and the banner over both.</summary>
    private static void LongRoof(Site site)
    {
        site.Put(banner, -1, 6.9f);
        site.Put(Stock.Stove, -9.6f, 6.2f, 170);
        site.Put(Stock.Counter, -7.2f, 6.6f);
        site.Put(Stock.Pots, -8, 4.4f);
        site.Put(Stock.PicnicTable, -5.4f, 2.6f, 80);
        site.Put(Stock.PicnicTable, -1.6f, 2.4f, 80);
        Rota(site);
        site.Put(Stock.Chimney, 10.6f, 6.4f);
        site.Fire(10.6f, 0.5f, 5.7f, new(5, 2.2f, 0.7f), 7);
        site.Put(Stock.Net, 6.4f, 0.2f, 190);
        site.Lay(Stock.Bulbs, 4, new(-9.2f, -1), new(-1.4f, -1));
        site.LitAtNight(site.Lamp(-5.3f, 2.2f, -1, new(3.4f, 2.1f, 0.8f), 6));
        site.Lay(Stock.Bunting, 4, new(7.3f, 6.9f), new(11.2f, 6.9f));
        site.Decorate(innSign, new(2.9f, 2.5f), 180);
        // The turn comes from x, so that the three plants don't look alike: 560, 623 and 595
        // degrees, which is 200, 263 and 235.
        foreach (var (x, z) in new[] { (8, -1), (8.9f, -1), (8.5f, -0.3f) }) site.Decorate(Stock.Plant, new(x, z), x * 70);
        site.Put(Stock.Firewood, 10.7f, 4.7f, 90);
        site.LitAtNight(site.Lamp(-6, 2.3f, 1, new(4, 2.7f, 1.3f), 8));
        // Steam rises 2.2 above the ground at the place of the stove, so it has to move when the
        // stove does.
        site.Point("Soup", new(-9.6f, 6.2f)).Emits(ParticleStyle.Steam, 4, new(0, 2.2f, 0), always: true, push: new(0.5f, 0.3f, 0.1f));
        site.Person(TypeCharacter.Dora, -8.8f, 5.2f, 160).IsNeighbour();
        site.Glade("RossFloodedVillage", new(3, 2.4f), 1.6f);
    }

    /// <summary>Seven days of Ross, until somebody else writes himself down.</summary>
    private static void Rota(Site site)
    {
        var quest = new JournalQuest(AnyOtherBusiness.QuestId);
        // Asked once, while the site is built: the shared list hangs here if the quest has been
        // won or is past its Rota stage. If not, the first list hangs, and the handler below waits
        // for the signing.
        bool hasHelp = quest.Successful.Holds || quest.Past("Rota").Holds;
        var board = site.Put(hasHelp ? sharedRota : rota, -10.6f, 3.4f, 130);
        board.Name = AnyOtherBusiness.Rota;
        board.WithRemarks("Verb/Read", hasHelp ? "SharedRota" : "KitchenRota");
        // Changes the board in the scene the hero stands in, without building it again. Need
        // relies on the board already having its prop and its remark, so this follows Put and
        // WithRemarks.
        board.Upon(AnyOtherBusiness.Signed, () =>
        {
            board.Need<Prop>().Model = sharedRota;
            board.Need<ShowCloudMessageOnApplyInteraction>().localize = "Remark/SharedRota_1";
        });
    }

    private static void Loft(Site site)
    {
        site.Put(Stock.Tent, -24.5f, -3.2f, 120);
        site.Put(Stock.Bedrolls[0], -19.4f, -7.2f, 90);
        site.Put(Stock.Bedrolls[2], -16.6f, -7.2f, 90);
        site.Put(Stock.BedScreen, -18, -6, 180);
        site.Put(Stock.Table, -22, -7.6f, 170);
        site.Put(bench, TamsinsTable.X, TamsinsTable.Y);
        site.Decorate(redCross, new(-19.4f, -4.2f), 180);
        site.Lay(Stock.Bunting, 4, new(-25.7f, -8.2f), new(-25.7f, -0.2f));
        site.Person(TypeCharacter.Medic, -19.6f, -3.8f, 150).IsNeighbour();
        // A bare model in a lying pose, with neither talk nor behaviour. It shares place and turn
        // with the first bedroll, so the two must be moved together.
        site.Put(Role.Of(TypeCharacter.WoundedRebelSet4).Model, -19.4f, -7.2f, 90, Bearings.Of(Bearing.Dead));
        site.LampPost(-24.6f, -6.6f);
        site.SupplyCounter(WindowsUITrigger.Medic, new(-15.7f, -5.2f), turn: 200, near: 1.5f, nameof(TypeCharacter.Medic)); // clear of the way to her
    }

    /// <summary>Pierre knows exactly where they are.</summary>
    private static void Charts(Site site)
    {
        site.Put(Stock.Table, 24, 0.6f, 170);
        site.Put(Stock.Telescope, 26.4f, 0.4f, 30);
        site.Put(Stock.Books[1], 25.8f, -2.6f);
        site.Put(Stock.Deckchair, 20.4f, -4, 120);
        site.Decorate(seaChart, new(23.6f, -1.6f), 180);
        site.Put(Stock.Deckchair, 22.2f, -3.6f, 60); // for whoever he is about to find
        site.Put(Stock.Sacks, 22.2f, -5, 100);
        site.Person(TypeCharacter.Pierre, 24.4f, -1, 160).IsNeighbour();
        site.LampPost(26.6f, -4.6f);
    }

    private static void Church(Site site)
    {
        // This spot is 2.4 units west of the roof, over the water. The lift cancels the height of
        // the ground and sets the foot one unit below the level of the boards.
        site.Decorate(steeple, new(-5.4f, 28), 180, lift: -site.Land.Height(-5.4f, 28) - 1);
        site.Put(hatch, 5, 26.4f);
        // The railings stand 2.1 apart and the zone of the descent is 1.6 wide, so it fits between
        // them.
        foreach (float x in (float[])[3.95f, 6.05f]) site.Put(Stock.Railings, x, 24.9f, 90); // whoever goes past stays up
        site.Lamp(5, 1, 25.6f, new(3.6f, 2, 0.9f), 5);
        foreach (float z in (float[])[26.6f, 25.1f, 23.6f]) site.Put(Stock.Bench, 0, z);
        site.Put(Stock.Books[0], 1.6f, 25.4f).WithRemarks("Verb/Read", "ParishRegister");
        site.Put(Stock.Bench, 7.3f, 27.8f, 180);
        site.Put(Stock.VegetableBeds[1], 1.9f, 20.35f);
        site.Put(Stock.Pails[0], 3.6f, 20.6f);
        site.Put(Stock.BlueBarrel, 8.3f, 19.9f); // out of the way from the hatch to the boat
        site.LampPost(8.8f, 27.8f);
        // Whoever comes back stands at z 22.4, about two units south of the zone, which begins at
        // 24.55, and so isn't sent down again at once.
        site.Descend(SceneName.Old_Ross_Cave, new(5, 25.4f), new(1.6f, 1.7f), back: new(5, 22.4f));
        Ferry(site);
    }

    /// <summary>Whoever comes up from the meeting is rowed to the road, and needn't go back over three roofs.</summary>
    private static void Ferry(Site site)
    {
        // Landing stage, exit, boat and signpost share this line, so the ferry can be shifted
        // along the roof by one number.
        const float Z = 26.2f;
        // The stage starts just inside the roof's edge at x 11, and is lowered piece by piece to
        // lie beneath the level of the boards.
        foreach (var piece in site.Bridge(new(10.9f, Z), new(14.9f, Z))) piece.LocalPosition -= new Vector3(0, BelowTheRoofs, 0);
        site.Exit(SceneName.MapScene, new(14.2f, Z), new(1.6f, 2));
        // The height of the bed cancels out, and the boat's origin lies 0.06 below the surface,
        // however deep the water is.
        site.Decorate(Stock.Boat, new(16.3f, Z), 0, lift: Terrain.WaterLevel - site.Land.Height(16.3f, Z) - 0.06f);
        site.Put(Lettering.Signpost("DRY LAND/BOATS"), 10.4f, Z + 1.6f, 150);
    }

    private static void Moorings(Site site)
    {
        site.Put(Stock.Bollard, -29.4f, 15.4f);
        site.Put(Stock.Bollard, -29.4f, 20);
        site.Put(Stock.UpturnedHull, -24, 20.4f, 70);
        site.Put(Stock.Buoy, -28.4f, 21);
        // Both boats lie outside the roof, which spans x -30.5 to -21.5 and z 14 to 22, and float
        // by the same sum as the ferry.
        foreach (var (x, z, turn) in new[] { (-36f, 21f, 350f), (-27, 11.6f, 80) })
            site.Decorate(Stock.Boat, new(x, z), turn, lift: Terrain.WaterLevel - site.Land.Height(x, z) - 0.06f);
        site.LampPost(-23, 16);
    }

    /// <summary>A girl fishes through it into her own room, and has caught a shoe.</summary>
    private static void Skylight(Site site)
    {
        site.Put(skylight, 21.6f, 15.6f, 170).WithRemarks("Verb/LookInto", "Skylight");
        site.Lamp(21.6f, 0.9f, 15, new(0.8f, 1.9f, 2), 4.5f);
        site.Put(Stock.Pails[0], 19.2f, 14.2f);
        site.Put(Stock.Stool, 19.6f, 15.6f);
        site.Put(Stock.Washing, 23.7f, 12, 0);
        site.Decorate(catches, new(18.3f, 13), 180);
        site.Person(TypeCharacter.Pip, 20, 16.8f, 120).IsNeighbour();
    }
}
