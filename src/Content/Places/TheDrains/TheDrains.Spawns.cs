/*
 * Plans what grows, lies about and lives in the drains: Plan marks four areas, three of them set
 * off from the junction, shrine and tank that the floor is built from, and hands them to the lines
 * that grow things and staff the place.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Rats along the channel, and what looks back out of the pipes.</summary>
internal sealed partial class TheDrains
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint outflow = plan.Area(8, -6.8f, 2), wards = plan.Area(junction.X, junction.Y - 4, 2.6f),
            ducks = plan.Area(shrine.X, shrine.Y - 3, 2.6f),
            settled = plan.Area(tank.X, tank.Y, 3.4f);
        plan.Grow(Mushrooms, 2, 4, settled, wards);
        plan.Grow(Bottle, 2, 3, outflow, ducks, settled);
        plan.Grow(Scrap, 1, 2, wards, settled);

        // Three places for the two containers left below, so one of them stays bare.
        plan.Shelves((tank.X - 4.4f, tank.Y - 0.6f, 100), (junction.X - 5, junction.Y - 2.6f, 110), (shrine.X + 5, shrine.Y + 1, 240));
        plan.Leave((Sacks, 1, 1), (MedicineCabinet, 1, 1));

        plan.Trade = Trade.Patient;
        plan.Staff(Breed.Rat, 2, 3, outflow);
        plan.Staff(Breed.Rat, 1, 2, wards);
        plan.Staff(Breed.Flush, 1, 1, settled);
        plan.Staff(Breed.Walker, 1, 1, settled);
        plan.Staff(Breed.Walker, 1, 2, ducks);
    }
}
