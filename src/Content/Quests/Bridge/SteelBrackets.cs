/*
 * Has the hero gather the pieces of a plan and make five brackets, then goes on with TheOtherHalf.
 * The steps Find and Make share one PlanObjective and are checked by conditions on what he holds,
 * has learnt or has mended. The chest with the pieces is added when its scene is furnished, and
 * only while one of those two steps is active and the plan isn't learnt.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Jill has a third of the plan for the bridge's brackets, and knows where the engineer left his own copy.</summary>
internal sealed class SteelBrackets() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_OperationSteelBrackets_v2";

    private const string Chest = "Engineer's chest", Find = "FindBlueprint", Make = "CraftAncords";
    private const int Blueprint = 12001, Pieces = 3, Brackets = 5;

    protected override void Write()
    {
        StartsInStory(order: 570, level: 24, after: HalfABridge.QuestId, chapter: "04");

        In(TheToll.Id);
        Search("FindKit", Box("Kit", Containers.MedicineCabinet, At(-7.2f, 9))).Gives(Heal_FirstAidKit);
        In(SceneName.Adventurer);
        Step("FindBlueprint2", new SwapObjective(Heal_FirstAidKit), On(TraderUI.ErrandPaidMessage)).WithTheWitch();
        In(SceneName.LevelRocksMedium);
        var plan = new PlanObjective(Chest, (Resources_BlueprintSteeldoganchor, Pieces), Blueprint, (Resources_SteelDogAnchor, Brackets));
        // Knowing the plan counts as well as holding three pieces, so a hero who has learnt it
        // isn't sent looking.
        Step(Find, plan, new TestQuestCondition(_ => IsLearnt || QuestItems.Count((int)Resources_BlueprintSteeldoganchor) >= Pieces));
        Anywhere();
        // A mended bridge also ends the step, so it doesn't hang on five brackets still being in
        // hand.
        var making = Step(Make, plan, new TestQuestCondition(_ => QuestItems.Count((int)Resources_SteelDogAnchor) >= Brackets || TheOtherHalf.IsMended))
            .ThenSends("RepairBridgeMessage");
        Suffix(making.Node, _ => CountOf(making.Node, (Resources_SteelDogAnchor, Brackets)));

        Reward(experience: 700, gold: 5, (Resources_SteelCable, 2));
        GoesOnWith(TheOtherHalf.QuestId);
        Furnish(SceneName.LevelRocksMedium, site =>
        {
            if (IsLearnt || !Array.Exists([Find, Make], node => Running?.GetNode(node)?.State == QuestNodeState.Active)) return;
            var chest = site.Container(Containers.ToolChest, 33.4f, 26.6f, Chest, 200, tier: 3);
            chest.Add<AddBlueprintPicesToContainerSimple>(pieces =>
            {
                pieces.QuestChest = chest.GetInChildren<BoxTrigger>()!;
                pieces.Exclamatory = ChestMark.Key;
            });
        });
    }

    /// <summary>
    /// Without a GameManager the comparison with true gives false, so the plan counts as not
    /// learnt.
    /// </summary>
    private static bool IsLearnt => GameManager.Instance?.WasLearnedFoundingBlueprint(Blueprint) == true;
}
