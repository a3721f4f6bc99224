/*
 * Works from a plan in two stages, of which one call may do only the first. Until the blueprint is
 * learned, he fetches its pieces and reads them; after that he makes what the plan yields. Play
 * calls again, through Attempt and Pursue, while the step stays active.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>The steps between the Toll and the mended bridge.</summary>
internal sealed partial class Newcomer
{
    private void WorkFromPlan(PlanObjective plan, QuestStory story, Func<bool> isOver)
    {
        if (!GameManager.Instance!.WasLearnedFoundingBlueprint(plan.Blueprint))
        {
            needed.Add(plan.Pieces.item);
            if (!QuestItems.Has([plan.Pieces]))
            {
                if (!TravelTo(nameof(SceneName.LevelRocksMedium))) return;
                Linger(3, () => QuestItems.Has([plan.Pieces]));
                if (plan.Target != null) UseOn(plan.Chest!.Object.GetInParent<ContainerObject>()!, () => IsBagOpen);
                if (IsBagOpen) Loot([plan.Pieces]);
                // The pieces are read on the next try, when the check above finds them.
                return;
            }
            Handle("right", Bag.Find((uint)plan.Pieces.item)!);
            CloseBag();
            Settle();
        }
        if (PlansAhead)
        {
            // With 4 wanted and 1 owned he produces 3; with 4 or more owned, none.
            if (plan.Made.amount - Owned(plan.Made.item) is var lacking and > 0) Produce(plan.Made.item, lacking);
            if (TravelTo("Home")) Withdraw(plan.Made); // some may lie in his boxes
        }
        else
            for (int made = 0; made < plan.Made.amount && !isOver() && !Hero.IsDead; made++) Make(plan.Made.item, story);
    }
}
