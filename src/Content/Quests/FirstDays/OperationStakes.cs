using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Stakes are made and set before the door.</summary>
internal sealed class OperationStakes() : GuidedStory(Stakes)
{
    private const int Poles = 4;

    protected override void Write()
    {
        StartsInFirstDays(order: 70, trainingOnly: true);
        OnStart(new MessageQuestAction("HomeTutorialOperationStakesStarted"));

        In(SceneName.Home);
        Gather("Wood", (Resources_Wood, 6), Gatherables.Pine);
        Or(Use("Bamboo", LeftLying("OldStakes", PropModels.BrokenStakes, At(-11.6f, -4.6f, turn: 20), (Resources_Bamboo, Poles))),
            () => QuestItems.Count((int)Resources_Bamboo) >= Poles).ThenSends("HomeTutorialOperationStakesResourcesFound");
        Make("CreateStakes", Furniture_Stakes, 2).ThenSends("HomeTutorialOperationStakesCrafted");
        Build("PlaceStakes", Furniture_Stakes, 2).ThenSends("StakesFinished");

        Reward(experience: 160, gold: 5);
    }
}
