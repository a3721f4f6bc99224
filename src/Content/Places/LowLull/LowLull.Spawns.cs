using static Tavrel.Content.Gathering.Gatherables;

namespace Tavrel.Content.Places;

/// <summary>What the water brings. The rest belongs to somebody, and has been minuted.</summary>
internal sealed partial class LowLull
{
    protected override void Plan(SpawnPlan plan)
    {
        plan.Grow(FishTrap, 1, 2, plan.Area(-26, 18, 2.5f), plan.Area(21, 13, 2));
        plan.Grow(Driftwood, 1, 2, plan.Area(-1.8f, -29, 1.2f), plan.Area(5, 21.6f, 1.5f));
        plan.Grow(Herbs, 1, 1, plan.Area(-15.8f, -4.6f, 1));
    }
}
