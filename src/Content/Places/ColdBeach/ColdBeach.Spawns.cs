/*
 * Fills the beach's spawn plan. Seven named areas are shared out among the gatherables, while the
 * staff get areas and spots of their own, so moving a named area does not move anybody. Shelves
 * and staff keep to positive x, apart from the gulls at x = -6.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The west, with Tony, Mr Penny and the landing, is left in peace. The bathers have the east.</summary>
internal sealed partial class ColdBeach
{
    protected override void Plan(SpawnPlan plan)
    {
        // The local huts is a spawn area and hides the class's array of hut models inside this
        // method.
        SpawnPoint chairs = plan.Area(14, 6, 4), tower = plan.Area(29, 4, 3.5f), huts = plan.Area(8, -12, 3.5f), van = plan.Area(27, -6, 2.5f),
            tideline = plan.Area(-2, 9, 3.5f), dunes = plan.Area(-6, -1, 3), diggings = plan.Area(-28, -1, 2);
        plan.Grow(CoconutPalm, 1, 2, dunes, huts, van);
        plan.Grow(Driftwood, 2, 3, tideline, chairs, tower);
        // The lower number is 0, so a visit may have no bottle; the spitter below is entered the
        // same way.
        plan.Grow(Bottle, 0, 1, tideline, chairs);
        plan.Grow(Scrap, 1, 2, diggings, van, tower);
        plan.Grow(Sandstone, 1, 2, diggings, dunes);
        plan.Grow(FibrePlant, 1, 3, dunes, huts);

        plan.Shelves((6.6f, 10, 150), (20.6f, 8.6f, 200), (32, 8.6f, 160), (13.6f, -8, 170), (20.6f, -5.6f, 140), (2.6f, -1, 160), (6, -15, 130));
        plan.Leave((Suitcase, 2, 2), (FoodCrate, 1, 1), (Barrel, 1, 1), (SupplyCrate, 1, 2));

        plan.Trade = Trade.Bather;
        plan.Staff(Breed.Walker, 2, 3, plan.Area(17, -8, 3.5f)); // out of sight of the volleyball court
        plan.Staff(Breed.Walker, 1, 2, plan.Area(6, -2, 3), junior: true);
        plan.Staff(Breed.Cook, 1, 1, plan.Spot(28, -12));
        plan.Staff(Breed.Crawler, 1, 1, plan.Spot(13, -12));
        plan.Staff(Breed.Runner, 1, 1, plan.Spot(27, 11));
        plan.Staff(Breed.Headcrab, 1, 2, plan.Area(22, 13, 2), junior: true);
        plan.Staff(Breed.Spitter, 0, 1, plan.Spot(34, 11), fromLevel: 10);
        plan.Staff(Breed.Gull, 2, 3, plan.Area(-6, 12, 3));
    }
}
