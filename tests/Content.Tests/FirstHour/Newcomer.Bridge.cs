/*
 * Plays the fight with the Tollman, the work from a blueprint and the repair of the bridge. Each
 * step receives a test for its end and returns early when a journey, a purchase or a window fails,
 * leaving the quest as it stands. The fight is a loop of short actions, each cut off by a new
 * threat, so that the next round can choose again.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The steps between the Toll and the mended bridge.</summary>
internal sealed partial class Newcomer
{
    private void FaceTheTollman(QuestStory story, Func<bool> isOver)
    {
        // With a bottle in the bag he asks for just 1, which he has, and goes on. With none he
        // gets 4 if he plans ahead, otherwise 5.
        if (!Obtain([(Resources_DevilsBrew, Playthrough.Count(Resources_DevilsBrew) > 0 ? 1 : PlansAhead ? 4 : 5)], story)
            || !TravelTo($"{TheToll.Id}")) return;
        if (!IsHunted) Tend();
        for (int rounds = 0; rounds < 400 && !isOver() && !Hero.IsDead && TollmanObjective.Boss is { } boss; rounds++)
        {
            var bottleTarget = boss.Object.GetInChildren<ThrowInteractionObject>()!;
            bool IsThreatened() => boss.animator.StateTag == "WindUp" && Away(boss) < 3.4f;
            Func<bool> Moment(float seconds) => Within(seconds, () => boss.IsDead || IsThreatened());

            // The order is that of urgency: dodge, heal below 55, strike the open boss or a nearer
            // foe within 3, fetch bottles, throw, and only then walk up to him.
            if (IsThreatened()) BackAwayFrom(boss, () => !IsThreatened());
            else if (State.HP < 55 && InventoryManager.GetCurrentSkillbarItem() != null) game.Press(GameKeys.Pocket);
            else if (boss.vulnerability || Enemies.Any(other => other != boss && Away(other) < Away(boss) && Away(other) < 3))
                Hold(GameKeys.Attack, Moment(0.8f), 3, "striking");
            else if (Playthrough.Count(Resources_DevilsBrew) == 0)
            {
                if (!Obtain([(Resources_DevilsBrew, 3)], story) || !TravelTo($"{TheToll.Id}")) return;
            }
            else if (Hero.interactionTarget == bottleTarget.Object)
                Hold(GameKeys.Interact, Within(2, () => boss.vulnerability || IsThreatened()), 4, "throwing");
            else Go(() => boss.Position, Moment(0.3f), "the Tollman");
        }
        Linger(2, isOver);
    }

    private void BackAwayFrom(Component foe, Func<bool> isSafe)
    {
        // Towards the middle of the plaza, so that he isn't driven into a corner.
        var away = Vector3.Normalize(Euler.Direction(foe.Position, Hero.Position) - Hero.Position * 0.04f);
        // The pull grows with his distance from the origin: at 25 it is 25 * 0.04 = 1.
        Keep(() => game.Steer(Hero.Position + away * 3), Within(1.5f, isSafe), 3, "stepping back");
        game.Halt();
    }

    private void WorkFromPlan(PlanObjective plan, QuestStory story, Func<bool> isOver)
    {
        // An unknown plan may take two calls: one fetches its pieces and returns, the next learns
        // it from the bag and goes on to the making.
        if (!GameManager.Instance!.WasLearnedFoundingBlueprint(plan.Blueprint))
        {
            needed.Add(plan.Pieces.item);
            if (!QuestItems.Has([plan.Pieces]))
            {
                if (!TravelTo(nameof(SceneName.LevelRocksMedium))) return;
                Linger(3, () => QuestItems.Has([plan.Pieces]));
                if (plan.Target != null) UseOn(plan.Chest!.Object.GetInParent<ContainerObject>()!, () => IsBagOpen);
                if (IsBagOpen) Loot([plan.Pieces]);
                return;
            }
            Handle("right", Bag.Find((uint)plan.Pieces.item)!);
            CloseBag();
            Settle();
        }
        for (int made = 0; made < plan.Made.amount && !isOver() && !Hero.IsDead; made++) Make(plan.Made.item, story);
    }

    private void MendTheBridge(Func<bool> isOver)
    {
        var works = World.FindObject(BridgeRepairController.Site)!;
        UseOn(works.Need<CraftObject>(), () => works.Need<MechanismTrigger>().isInWindow);
        // Without the window there would be no buttons to click.
        if (!works.Need<MechanismTrigger>().isInWindow) return;
        game.Wait(0.3f);
        game.Click("Fill");
        game.Click("Finish");
        Linger(30, isOver);
    }
}
