/*
 * Decides what grows, lies and walks in the cave. Areas and shelves are given relative to the
 * ledge positions, so they move along when a ledge does.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Riggers of the late shift, who go on hanging bridges. Nobody is met on one: there is no room to step aside.</summary>
internal sealed partial class RopeCave
{
    protected override void Plan(SpawnPlan plan)
    {
        // Each area fits inside its ledge: the tents' one is about 3.2 from the camp's centre and
        // 2.6 wide, within 7.4. The landing, the outlook and the pillars get none.
        SpawnPoint ledge = plan.Area(far.X, far.Y + 1.4f, 3), tents = plan.Area(camp.X - 2.8f, camp.Y + 1.6f, 2.6f),
            stacks = plan.Area(store.X, store.Y, 2.8f),
            ore = plan.Area(seam.X - 0.4f, seam.Y, 2.6f), lost = plan.Area(corner.X, corner.Y, 2);
        plan.Grow(IronOre, 1, 2, ore);
        plan.Grow(CopperOre, 1, 2, ore);
        plan.Grow(Mushrooms, 2, 3, stacks, lost);
        plan.Grow(Sticks, 2, 3, tents, ledge);
        // A lower bound of 0 means that coal may be missing altogether.
        plan.Grow(Coal, 0, 1, ore);

        plan.Shelves((far.X - 3.6f, far.Y - 2, 120), (store.X - 3.4f, store.Y - 1, 110), (seam.X + 2.2f, seam.Y - 3, 290),
            (store.X + 2.6f, store.Y + 1, 230));
        plan.Leave((ToolChest, 1, 1), (Sacks, 1, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 1, 2, ledge);
        plan.Staff(Breed.Walker, 2, 2, tents);
        plan.Staff(Breed.Headcrab, 1, 2, stacks);
        plan.Staff(Breed.Spitter, 1, 1, ore);
        plan.Staff(Breed.Crawler, 1, 1, lost);
    }
}
