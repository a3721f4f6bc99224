/*
 * Decides what may be found in the fort and who walks there. Plan names its areas first, then
 * hands them to Grow for materials and to Staff for guards and animals, while containers get
 * shelves of their own.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Guards stand in pairs, as the manual says. Between two pairs there is always a hedge's length that nobody watches.</summary>
internal sealed partial class FortTidy
{
    protected override void Plan(SpawnPlan plan)
    {
        // Moving an area moves whatever shares it: corner serves kegs, paint tins and wolves.
        SpawnPoint tents = plan.Area(-27, -21.6f, 2.4f), parade = plan.Area(-6, 8, 3), barracks = plan.Area(-9.4f, -18.6f, 2),
            bar = plan.Area(-12, 21, 2.6f),
            prison = plan.Area(8, 18, 3), yard = plan.Area(13, -25, 3), shore = plan.Area(30, 8, 2.4f), corner = plan.Area(-30, 28, 3);
        plan.Grow(PowderKeg, 1, 2, yard, corner);
        plan.Grow(SteelBars, 1, 2, yard, shore);
        plan.Grow(PaintTins, 1, 2, barracks, corner);
        plan.Grow(Bottle, 1, 3, bar);

        plan.Shelves((-27, 25, 170), (-16.4f, -12, 270), (-16.6f, 18.8f, 270), (14.6f, 22, 90), (30.6f, 14, 200), (14, -20, 90), (33, -20, 250),
            (6, 30, 180));
        // The counts add up to between six and eight containers, and there are eight shelves
        // above. Raise a count and a shelf should be added with it.
        plan.Leave((WeaponCase, 1, 2), (ToolChest, 1, 2), (GreenBox, 2, 2), (SupplyCrate, 1, 1), (FoodCrate, 1, 1));

        plan.Trade = Trade.Storeman;
        plan.Staff(Breed.Guard, 2, 2, tents);
        plan.Staff(Breed.Guard, 2, 2, barracks);
        plan.Staff(Breed.Guard, 1, 2, yard);
        plan.Staff(Breed.Guard, 1, 1, prison);
        plan.Staff(Breed.Walker, 1, 1, parade);
        plan.Staff(Breed.Wolf, 1, 2, corner);
        plan.Staff(Breed.Gull, 1, 2, shore);
    }
}
