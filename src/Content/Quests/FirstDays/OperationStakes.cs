using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Stakes are made and set before the door.</summary>
internal sealed class OperationStakes() : GuidedStory(Stakes)
{
    protected override void Write()
    {
        StartsInFirstDays(order: 70, trainingOnly: true);
        OnStart(new MessageQuestAction("HomeTutorialOperationStakesStarted"));

        In(SceneName.Home);
        Gather("Wood", (Resources_Wood, 6), Gatherables.Pine);
        Gather("Bamboo", (Resources_Bamboo, 4), Gatherables.Bamboo).ThenSends("HomeTutorialOperationStakesResourcesFound");
        Make("CreateStakes", Furniture_Stakes, 2).ThenSends("HomeTutorialOperationStakesCrafted");
        Build("PlaceStakes", Furniture_Stakes, 2).ThenSends("StakesFinished");

        Reward(experience: 160, gold: 5);
    }
}
