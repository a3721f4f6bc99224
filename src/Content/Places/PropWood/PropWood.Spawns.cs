using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>What a trip to Prop Wood finds. The west, where the hero comes in, is quiet; it gets busier towards the camp and the pond.</summary>
internal sealed partial class PropWood
{
    private static readonly Vector2[] clearings = [new(-14, 27), new(-12, -16), new(15, 4), new(-35, 2)];

    private static readonly (float X, float Z, float Turn)[] shelves =
    [
        (-24.6f, -10.4f, 150), (-29.6f, 22.2f, 140), (8.4f, 4.2f, 130), (-2.4f, 5.4f, 160), (16.6f, -17.6f, 165), (6.2f, -14.6f, 120),
        (28.6f, 20.4f, 200), (0.4f, 30.4f, 160), (22.4f, -16.4f, 150), (2.4f, -29.6f, 130), (36, -9.6f, 170),
    ];

    private static readonly (Vector2 Centre, Vector2 Size)[] stands =
    [
        (new(-23, 11), new(15, 19)), (new(-28, -22), new(15, 14)), (new(13, 18), new(8, 11)), (new(33, -28), new(12, 14)), (new(33, 6), new(8, 14)),
    ];

    /// <summary>Whatever the planters did, they did in straight lines.</summary>
    private static readonly Vector2[] rows =
    [
        .. stands.SelectMany(stand => Rows(stand.Centre, stand.Size)).Where(spot => Beyond(spot.X, spot.Y) < -1.5f
            && !Array.Exists(Trails, trail => trail.IsNear(spot, 1.2f)) && clearings.All(open => Vector2.Distance(open, spot) > 5)),
    ];

    protected override void Plan(SpawnPlan plan)
    {
        plan.Clearings(clearings);
        SpawnPoint gate = plan.Area(-30, -14, 3), west = plan.Area(-36, 14, 5), north = plan.Area(-28, 33, 7), face = plan.Area(-6, 29, 4),
            eastFace = plan.Area(16, 30, 4), middle = plan.Area(-2, -15, 5), grove = plan.Area(-12, 13, 3), shore = plan.Area(-18, -35, 5),
            farShore = plan.Area(0, -34, 5), camp = plan.Area(14, -19, 6), east = plan.Area(33, -14, 4), flag = plan.Area(33, 28, 7),
            stump = plan.Area(3, 4, 8);

        plan.Plant(Pine, 0.72f, rows);
        plan.Grow(Hardwood, 2, 4, north, flag);
        plan.Grow(BananaPalm, 1, 3, shore, farShore, grove);
        plan.Grow(CoconutPalm, 0, 2, shore, farShore);
        plan.Grow(Sandstone, 1, 3, face, eastFace);
        plan.Grow(Berries, 1, 2, west, middle, flag);
        plan.Grow(Oranges, 1, 2, east, grove);
        plan.Grow(Driftwood, 1, 2, shore, farShore);
        plan.Grow(Pineapple, 0, 2, middle, farShore);
        plan.Grow(FibrePlant, 1, 3, gate, west, middle, east);
        plan.Grow(Herbs, 0, 2, shore, grove, flag);
        plan.Grow(Mushrooms, 1, 3, north, west);
        plan.Grow(Sticks, 1, 2, gate, camp, stump, north);
        plan.Grow(Stones, 1, 2, face, stump, eastFace);
        plan.Grow(Sticks, 1, 1, plan.Spot(-33, -5));
        plan.Grow(Oranges, 1, 1, plan.Spot(-34, -12));

        plan.Shelves(shelves);
        plan.Leave(SupplyCrate, 2, 2);
        plan.Leave(FoodCrate, 1, 1);
        plan.Leave(ToolChest, 1, 1);
        plan.Leave(Sacks, 1, 1);
        plan.Leave(WeaponCase, 0, 1, plan.Spot(19.4f, -24, 180));

        plan.Trade = Trade.Woodcutter;
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-17, -2, 2), junior: true);
        plan.Staff(Breed.Walker, 1, 2, stump, junior: true);
        plan.Staff(Breed.Walker, 2, 3, camp);
        plan.Staff(Breed.Walker, 1, 1, north);
        plan.Staff(Breed.Walker, 1, 1, face);
        plan.Staff(Breed.Cook, 1, 1, camp, fromLevel: 3);
        plan.Staff(Breed.Runner, 0, 1, plan.Area(30, -6, 4));
        plan.Staff(Breed.Wolf, 1, 2, flag);
        plan.Staff(Breed.Crocodile, 1, 1, plan.Area(-16, -27, 2.5f), fromLevel: 4);
        plan.Staff(Breed.Goat, 1, 2, west);
    }

    private static IEnumerable<Vector2> Rows(Vector2 centre, Vector2 size)
    {
        var (sine, cosine) = MathF.SinCos(24 * Euler.Degree);
        for (float across = -size.X / 2; across <= size.X / 2; across += 3.7f)
            for (float along = -size.Y / 2; along <= size.Y / 2; along += 2.7f)
                yield return centre + new Vector2(across * cosine + along * sine, along * cosine - across * sine);
    }
}
