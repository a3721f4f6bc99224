using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>What a trip to Prop Wood finds. The west, where the hero comes in, is quiet; it gets busier towards the camp and the pond.</summary>
internal sealed partial class PropWood
{
    private static readonly Vector2[] clearings = [new(-19, 29), new(-4, -17), new(15, 4), new(-35, 2)];

    /// <summary>Where no pine has taken, bamboo has: here is room for what a newcomer picks.</summary>
    private static readonly Vector2[] thickets = [new(-28, -21.5f), new(-23, 11)];

    private static readonly (float X, float Z, float Turn)[] shelves =
    [
        (-24.2f, -10.4f, 150), (-29.6f, 22.2f, 140), (8.4f, 4.2f, 130), (-2.4f, 5.4f, 160), (16.6f, -17.6f, 165), (7, -15.6f, 120),
        (29.2f, 20.2f, 200), (0.4f, 30.4f, 160), (22, -16.4f, 150), (2.4f, -29.6f, 130), (37.6f, -16.4f, 170),
    ];

    /// <summary>Whatever the planters did, they did in straight lines.</summary>
    private static Vector2[] PlantedRows =>
    [
        .. stands.SelectMany(stand => Rows(stand.Centre, stand.Size))
            .Where(spot => open.Distance(spot) < -1.4f)
            .Where(spot => (road + trails + water).Distance(spot) > 1.2f)
            .Where(spot => clearings.Concat(thickets).All(middle => Vector2.Distance(middle, spot) > 5)),
    ];

    protected override void Plan(SpawnPlan plan)
    {
        plan.Clearings(clearings);
        SpawnPoint gate = plan.Area(-32, -12, 2.5f), west = plan.Area(-34, 12, 3), north = plan.Area(-26, 25, 3.5f), face = plan.Area(-3, 28, 2),
            eastFace = plan.Area(15, 29, 2.5f), middle = plan.Area(-3, -16, 4), grove = plan.Area(-20, -3, 3), shore = plan.Area(-20, -30, 3),
            farShore = plan.Area(1, -31, 3.5f), camp = plan.Area(14, -19, 6), east = plan.Area(30, -16, 3), flag = plan.Area(27, 22, 4),
            stump = plan.Area(3, 3, 6), behindTheTrail = plan.Area(-18.5f, 29.6f, 2);
        SpawnPoint[] thicket = [.. thickets.Select(middle => plan.Area(middle.X, middle.Y, 4))];

        plan.Plant(Pine, 0.85f, PlantedRows);
        plan.Grow(Bamboo, 3, 5, thicket);
        plan.Grow(FibrePlant, 1, 2, thicket);
        plan.Grow(Herbs, 1, 2, thicket);
        plan.Grow(Hardwood, 2, 4, behindTheTrail, flag); // a wide crown before the cage in the north would hide it
        plan.Grow(BananaPalm, 1, 1, shore, farShore, grove);
        plan.Grow(CoconutPalm, 0, 1, shore, farShore);
        plan.Grow(Sandstone, 1, 3, face, eastFace);
        plan.Grow(Berries, 0, 1, west, middle, flag);
        plan.Grow(Oranges, 0, 1, east, grove);
        plan.Grow(Driftwood, 1, 2, shore, farShore);
        plan.Grow(Pineapple, 0, 1, middle, farShore);
        plan.Grow(FibrePlant, 1, 2, middle, camp, stump);
        plan.Grow(Bamboo, 1, 2, farShore, camp);
        plan.Grow(Herbs, 1, 2, flag, stump);
        plan.Grow(Mushrooms, 1, 2, stump, middle, camp);
        plan.Grow(Sticks, 1, 2, gate, camp, stump, north);
        plan.Grow(Stones, 1, 2, face, stump, eastFace);
        plan.Grow(Sticks, 1, 1, plan.Spot(-33, -5));
        plan.Grow(Oranges, 1, 1, plan.Spot(-34, -12));

        plan.Shelves(shelves);
        plan.Leave((SupplyCrate, 2, 2), (FoodCrate, 1, 1), (ToolChest, 1, 1), (Sacks, 1, 1));
        plan.Leave(WeaponCase, 0, 1, plan.Spot(19.4f, -24, 180));

        plan.Trade = Trade.Woodcutter;
        plan.Strongest = Tier.T2; // this is where a hero who has lost everything begins again
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-25, -21, 2), junior: true);
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-23, 11, 2), junior: true);
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-19, -3, 2), junior: true);
        plan.Staff(Breed.Walker, 1, 1, stump, junior: true);
        plan.Staff(Breed.Walker, 1, 1, stump, junior: true, trade: Trade.Clerk);
        plan.Staff(Breed.Spitter, 1, 1, stump, fromLevel: 5);
        plan.Staff(Breed.Crawler, 1, 1, middle);
        plan.Staff(Breed.Runner, 1, 1, middle, fromLevel: 5);
        plan.Staff(Breed.Spitter, 1, 1, middle, fromLevel: 4);
        plan.Staff(Breed.Walker, 2, 2, camp);
        plan.Staff(Breed.Preacher, 1, 1, camp, fromLevel: 2);

        // On the path to the cage, one by one and each with another answer. The first two turn their backs to whoever comes from the road.
        plan.Staff(Breed.Walker, 1, 1, plan.Spot(-35.2f, 5.4f, 0), fromLevel: 4, trade: Trade.Miner, turned: true);
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-34.6f, 10.8f, 1.2f), trade: Trade.Storeman, turned: true); // whoever fights at the cage is out of his sight
        // On his way to the cage with its soup, and out of earshot of it. Those in the cage warn of him.
        plan.Staff(Breed.Cook, 1, 1, plan.Spot(3.4f, 28, 260), fromLevel: 5, turned: true, senior: true);
        plan.Staff(Breed.Insect, 2, 3, face);
        plan.Staff(Breed.Zikhtel, 1, 1, farShore);
        plan.Staff(Breed.Cook, 1, 1, camp, fromLevel: 3);
        plan.Staff(Breed.Runner, 0, 1, plan.Area(30, -6, 2.5f));
        plan.Staff(Breed.Wolf, 1, 2, flag);
        plan.Staff(Breed.Crocodile, 1, 1, plan.Area(-18, -29, 2), fromLevel: 4);
        plan.Staff(Breed.Goat, 1, 2, eastFace); // where there is nobody to creep up to
        plan.Staff(Breed.Pig, 0, 1, east);
    }

    private static IEnumerable<Vector2> Rows(Vector2 centre, Vector2 size)
    {
        var (sine, cosine) = MathF.SinCos(24 * Euler.Degree);
        for (float across = -size.X / 2; across <= size.X / 2; across += 3.7f)
            for (float along = -size.Y / 2; along <= size.Y / 2; along += 2.7f)
                yield return centre + new Vector2(across * cosine + along * sine, along * cosine - across * sine);
    }
}
