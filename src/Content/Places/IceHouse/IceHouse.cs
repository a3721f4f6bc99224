/*
 * Lays out the prison yard as one Site: Build sets the light, then the walkable ground and its
 * paint, the fence and props, the plants, and last the prison behaviour, the guard's deal and the
 * ways in and out. The regions yard, road and frost are shared by several of these steps, so
 * moving one shifts the ground, the paint and the edge of the forest together. Fence, props and
 * lamps have coordinates of their own and don't follow. The guards come from IceHouseGuards,
 * through the catalogue.
 */
namespace Tavrel.Content.Places;

/// <summary>The Ice House: old ice works in which the AGR keeps people. Each of its three buildings has the cell in its north-west corner.</summary>
internal sealed class IceHouse : Place
{
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x7E948A), GrassLush = Paints.Rgb(0x6E887E), GrassDry = Paints.Rgb(0xA9B4AC), Paving = Paints.Rgb(0xB4BEC6),
        Moss = Paints.Rgb(0xDCE8EE),
    };

    /// <summary>
    /// The yard spans x -15 to 15 and z -16 to 14. The fence in Build stands 0.4 outside these
    /// edges by its own numbers, so change both together.
    /// </summary>
    private static readonly Region yard = Region.Box(0, -1, 30, 30, round: 3), road = Region.Way(4, new(3, -60), new(3, -12)),
        frost = Region.Circle(-1.4f, -6.4f, 3).Ragged();

    private static readonly Model iceBlock = Stock.Low(() => RaidModels.Ice(new(), default, 1.2f, 1), 1.2f, 1, 1.2f),
        bootInIce = Stock.Low(BootInIce, 1.6f, 1, 1.6f);

    public override StaticMapLocationConfiguration Entry { get; } =
        new() { name = "The Ice House", sceneToLoad = SceneName.Prison, difficulty = DifficultyLevels.D2 };

    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-2, -1.6f);

    protected override Site Build()
    {
        var site = new Site(soil);
        site.Light(hour: 8).Indoors = new(0.2f, 0.26f, 0.34f); // a grey that is no time of day
        // The road begins at z = -60, but the box cuts it off at z = -24. The way out lies at z =
        // -22 and is 3 deep, so it ends at -23.5, just within the cut.
        site.Walkable(yard + (road.Grown(1) & Region.Box(0, 0, 50, 48)));
        site.Paint(GroundCover.Paving, Region.Box(-1, 2, 21, 21) + road - frost);
        // In this palette moss is nearly white, so it lies as rime. The frost is taken out of the
        // paving above and added here, which leaves the ground round the boot with one cover.
        site.Paint(GroundCover.Moss, Region.Circle(-10, -6, 6).Ragged() + Region.Circle(-11, 9, 4).Ragged() + frost);
        // The row runs from x = 0 west round the yard and back to x = 6, and the gap between its
        // ends lets the road through at x = 3.
        site.Row([Stock.WireFence], 2, new(0, -16.4f), new(-15.4f, -16.4f), new(-15.4f, 14.4f), new(15.4f, 14.4f),
            new(15.4f, -16.4f), new(6, -16.4f));
        site.Put(bootInIce, -0.4f, -6, 215).WithRemarks("Verb/LookInto", "BootInIce");
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-12, -4, 5), (-10.6f, -3.6f, 20), (-12.2f, -2.4f, 80), (-12, 7, 40)])
            site.Put(iceBlock, x, z, turn);
        site.Put(Stock.Deckchair, -3, -7.6f, 70);
        site.Put(Stock.WaterTower, -12, 12);
        site.Put(Stock.Genset, 11, 11, 180);
        site.Put(Stock.Watchtower, -12.6f, -13.4f, 135);
        site.Put(Stock.Barrow, 7.4f, -8, 60);
        site.Put(Stock.Pallets, -8, -3.4f, 15);
        site.Put(Stock.Floodlight, -2.6f, -4.4f, 120);
        // Hangs above the boot, which stands at (-0.4, -6); move one and the other has to follow.
        site.Lamp(-0.6f, 2.6f, -6, new(0.8f, 1f, 1.2f), 6);
        site.Hum("generator", 11, 0.5f, 11);
        site.Forest(!(yard.Grown(2) + road.Grown(3)), Flora.Pinewood);
        site.Dress(Flora.Heath, !Region.Box(-1, 2, 21, 21));
        site.Building<PrisonLocationBehaviour>();
        new SceneObject("Guard's deal").Add<PrisonSecurityWndControllerBehaviour>(deal => deal.questID = CaptiveQuestContoller.QuestID);
        site.Arrive(Scene, at: new(-6.2f, 7.5f), facing: new(-5, 9));
        site.WayOut(new(3, -22), size: new(8, 3), sign: new(-0.6f, -18), "THAW/ICE");
        return site;
    }

    /// <summary>A yellow wellington with a label. The ice has melted as far as its foot.</summary>
    private static MeshKit BootInIce() => RaidModels.Ice(new(), default, 1.6f, 1.1f)
        .Paint(Paints.Mustard).Loft(8, new(1, 0.42f, 0.5f, Z: -0.25f), new(1.95f, 0.5f, 0.58f, Z: -0.25f))
        .Blob(new(0, 1.2f, 0.16f), new(0.5f, 0.42f, 1.05f), 0)
        .Paint(Paints.Tyre).Loft(8, new(1.9f, 0.53f, 0.61f, Z: -0.25f), new(2, 0.53f, 0.61f, Z: -0.25f))
        .Paint(Paints.Paper).Block(-0.27f, 1.55f, -0.25f, 0.02f, 0.28f, 0.2f)
        .Add(RaidModels.Ice(new(), default, 0.55f, 0.5f), new(0.45f, 1.1f, -0.5f));
}
