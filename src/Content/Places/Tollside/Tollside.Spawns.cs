using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>
/// Late drivers on the road, the cult in its dells, and crawlers in the long grass. The row and the west are left in peace.
/// </summary>
internal sealed partial class Tollside
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint cars = plan.Area(-13, -18, 5), lorry = plan.Area(6, -13.4f, 2.6f), plainWest = plan.Area(-14, 5, 4), plainEast = plan.Area(16, 0, 4), fire = plan.Area(24, -18, 3),
            busStop = plan.Area(9, 19, 2.6f), road = plan.Area(36.2f, -12, 2.6f), south = plan.Area(2, -30, 3.4f), east = plan.Area(32.6f, 6, 3), north = plan.Area(12, 23.4f, 1.8f),
            knoll = plan.Area(21, 18, 3.5f), hide = plan.Area(-23, 19, 4);

        plan.Grow(Reeds, 1, 3, plainWest, plainEast, hide);
        plan.Grow(Sandstone, 1, 3, knoll, road, north);
        plan.Grow(Berries, 1, 2, hide, east);
        plan.Grow(Herbs, 1, 2, plainEast, south);
        plan.Grow(Stones, 1, 2, fire, knoll);

        plan.Shelves((-19.4f, -19.6f, 140), (-7.4f, -21.4f, 200), (29.4f, -18, 230), (5, -33, 170), (35.6f, 9, 200), (-4, 30.6f, 140),
            (17.4f, 20, 120), (-28.4f, 18.4f, 100), (39.4f, -13.6f, 200));
        plan.Leave((Suitcase, 1, 2), (SupplyCrate, 1, 2), (ToolChest, 1, 1), (MedicineCabinet, 0, 1));

        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Walker, 2, 2, cars);
        plan.Staff(Breed.Walker, 1, 1, lorry, trade: Trade.Storeman);
        plan.Staff(Breed.Runner, 1, 2, road);
        plan.Staff(Breed.Crawler, 1, 2, plainWest);
        plan.Staff(Breed.Crawler, 1, 1, plainEast);
        plan.Staff(Breed.Probationer, 1, 1, south);
        plan.Staff(Breed.Cook, 1, 1, plan.Spot(32.8f, 8.4f, 10), turned: true); // he stirs the cult's mixture, with his back to whoever comes from the first hide
        plan.Staff(Breed.Probationer, 1, 1, east);
        plan.Staff(Breed.Wildman, 2, 2, busStop); // they live there, and throw stones: whoever walks low gets past them to the service
        plan.Staff(Breed.Wolf, 1, 2, knoll);
        plan.Staff(Breed.Goat, 1, 2, hide);
        plan.Staff(Breed.Gull, 1, 3, plan.Area(-30, -10, 3));
    }
}
