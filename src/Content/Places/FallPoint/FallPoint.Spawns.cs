/*
 * Says what can be gathered, searched and met at the crash site. Plan first names five areas, and
 * the Grow and Staff calls then refer to them, so those must be set up before anything else.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Mostly luggage, and those who are waiting for theirs.</summary>
internal sealed partial class FallPoint
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint rear = plan.Area(-25, 0, 3.5f), field = plan.Area(3, -7, 3.5f), fire = plan.Area(6, 16, 3.5f), edge = plan.Area(23, -4, 3),
            gap = plan.Area(-19, -15, 3);

        plan.Grow(Scrap, 2, 3, rear, field, fire);
        plan.Grow(Bottle, 0, 1, field, edge);
        plan.Grow(Sticks, 1, 2, rear, gap);
        plan.Grow(Berries, 1, 2, gap, edge);
        plan.Grow(Pine, 1, 2, gap, edge);

        plan.Shelves((-16.6f, -5, 150), (-26, 2.6f, 120), (-10, 8.4f, 200), (-1, -6, 160), (10, -8, 220), (4, 20, 140), (26, 0, 200), (9, 9, 170));
        plan.Leave((Suitcase, 4, 5), (FoodCrate, 1, 1), (MedicineCabinet, 1, 1));

        plan.Trade = Trade.Bather;
        plan.Staff(Breed.Walker, 1, 1, field, junior: true);
        plan.Staff(Breed.Crawler, 1, 1, fire);
        // Runners join from level 4 and the second walkers from 6, so a low level meets only one
        // walker and one crawler.
        plan.Staff(Breed.Runner, 1, 2, edge, fromLevel: 4);
        plan.Staff(Breed.Walker, 1, 2, rear, fromLevel: 6);
    }
}
