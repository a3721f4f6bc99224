/*
 * Covers the building grid with wild plants when the place is built, then shows or hides them as
 * the hero builds. Grow paints the ground, picks plants with a seeded random sequence and hangs
 * everything it lays under one object that carries this component. LateFrame compares the number
 * of built items and the building mode with what was last shown, and calls Show only when either
 * differs. Show goes through the children of that object, so whatever should give way must be laid
 * through Lay.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The aunt's field, gone wild: what grows on the building grid. It is in nobody's way, lies down while the hero builds,
/// and stays away from every cell on or beside which something stands.
/// </summary>
internal sealed class Fallow : Component
{
    private static readonly Model[] sunflowers = Stock.Variants(2, i => new(() =>
    {
        float high = 0.8f + i * 0.25f;
        var kit = new MeshKit(60 + i).Sway(0.04f).Paint(LeafDark).Column(0, 0, 0, high, 0.025f, 3);
        kit.Around(3, leaf => kit.Paint(Leaf, 0.1f).Frond(new(0, 0.15f + leaf * 0.2f, 0), 0.45f, 0.28f, 0.12f, 0.1f));
        using (kit.At(new(0, high, 0), new(45, 0, 0)))
            return kit.Paint(Flame * 0.92f).Lathe(7, (0, 0.24f), (0.04f, 0)).Paint(BarkDark).Lathe(5, (0.02f, 0.12f), (0.08f, 0));
    }));

    /// <summary>In a postman's coat.</summary>
    private static readonly Model scarecrow = new(() => new MeshKit(63).Paint(PlankDark).Column(0, 0, 0, 1.4f, 0.04f, 4)
        .Paint(Navy).Box(new(0, 1, 0), new(0.5f, 0.7f, 0.22f), 0.04f, 0.8f).Rod(new(-0.7f, 1.2f, 0), new(0.7f, 1.3f, 0), 0.09f)
        .Paint(Sacking).Blob(new(0, 1.55f, 0), new(0.36f), 0.1f, 0)
        .Paint(Red).Column(0, 1.66f, 0, 0.12f, 0.2f).Cuboid(0, 1.66f, 0.2f, 0.26f, 0.03f, 0.16f));

    /// <summary>
    /// No count is -1, so the first frame that finds a builder is sure to call Show.
    /// </summary>
    private (int Pieces, bool IsBuilding) shownFor = (-1, false);

    public static void Grow(Site site)
    {
        var field = new Region(HomeGrid.Outside);
        var tracks = Region.Way(1, new(-12, 1), new(-20, 8), new(-27, 22), new(-24, 38), new(-32, 54)) + Region.Way(0.9f, new(-27, 22), new(-44, 27));
        Region[] plots = [Region.Box(-38, 12, 11, 7), Region.Box(-12, 32, 12, 8), Region.Box(-40, 44, 9, 9)];
        var bare = tracks + AuntsField.Ground;
        site.Paint(GroundCover.Earth, bare);
        site.Paint(GroundCover.Gravel, field.Grown(-2) & Region.Patches(2.6f, 0.03f, seed: 5));
        site.Paint(GroundCover.Litter, field.Grown(-2) & Region.Patches(5, 0.12f, seed: 6));
        // Strips 0.7 wide, one every 1.8 along z: the value is below zero within 0.35 of a row's
        // middle. Adding 100 keeps the remainder from going negative for z down to -100.
        foreach (var plot in plots)
            site.Paint(GroundCover.Earth, plot & new Region((_, z) => MathF.Abs((z + 100) % 1.8f - 0.9f) - 0.35f));

        var fallow = new SceneObject("Fallow", site.Ground).Add<Fallow>();
        Model[][] drifts = [Stock.LongGrass, Stock.Flowers, Stock.Bracken, Stock.LongGrass, Stock.Foxgloves, Stock.DryGrass, Stock.Ferns];
        var random = new Random(12);
        foreach (var at in site.Spots(1.1f, random).Where(at => field.Distance(at) < -0.3f && site.Land.Sand(at.X, at.Y) < 0.3f))
        {
            bool isSown = plots.Any(plot => plot.Distance(at) < 0);
            bool isDrift = !isSown && Region.Noise(at.X, at.Y, 3.5f, 5) > 0.55f;
            float chance = (isSown, isDrift) switch { (true, _) => 0.4f, (_, true) => 0.7f, _ => 0.07f };
            // The draw comes first, so it uses up a number even where the ground turns out to be
            // taken. The seed is fixed, so changing these tests shifts the draws of the plants
            // that follow.
            if (random.NextSingle() > chance || bare.Distance(at) < 0.4f || !site.HasRoom(at.X, at.Y, 0.2f)) continue;
            // Noise picks the kind, so that neighbours tend to match: 0.5 gives 8, and 8 % 7 is 1,
            // Flowers.
            var kinds = isSown ? sunflowers : drifts[(int)(Region.Noise(at.X, at.Y, 9, 6) * 16) % drifts.Length];
            Add(random.Next(22) == 0 ? Stock.Saplings[0] : random.OneOf(kinds), at, isSown ? random.Between(110, 170) : random.Next(360));
        }
        Add(scarecrow, new(-36, 12.6f), 140);
        Add(scarecrow, new(-13, 32), 120);
        Add(Stock.DownedTools, new(-25, 21), 100);
        AuntsField.Set(site, (model, at, turn) => Lay(model, at, turn, 1));

        void Add(Model model, Vector2 at, float turn) => Lay(model, at, turn, random.Between(1, 1.35f));

        SceneObject Lay(Model model, Vector2 at, float turn, float scale)
        {
            var thing = site.Decorate(model, at, turn, scale).Object;
            thing.SetParent(fallow.Object);
            return thing;
        }
    }

    protected override void LateFrame()
    {
        if (BuildingAssistant.Instance is not { } builder || shownFor == (builder.buildedItemsGO.Count, builder.isBuildingMode)) return;
        shownFor = (builder.buildedItemsGO.Count, builder.isBuildingMode);
        Show(builder);
    }

    private void Show(BuildingAssistant builder)
    {
        // Each item takes its own cell and the eight round it: near = 5 gives the offsets 1 and 0.
        // The set folds overlaps together.
        HashSet<(int, int)> used = [.. builder.BuildingDataModel.GetAllBuildingItems().SelectMany(item =>
            Enumerable.Range(0, 9).Select(near => (item.cellI + near % 3 - 1, item.cellJ + near / 3 - 1)))];
        // A plant for which CellAt gives no cell is hidden too, since the pattern then fails.
        foreach (var plant in Object.Children)
            plant.SetActive(!builder.isBuildingMode && builder.CellAt(plant.Position) is { } cell && !used.Contains((cell.mapI, cell.mapJ)));
    }
}
