using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Stakes are made and set before the door.</summary>
internal sealed class OperationStakes() : GuidedStory(Stakes)
{
    private const int Poles = 4, Rows = 2;

    private static readonly Vector2 pines = new(-12.4f, -20);

    protected override void Write()
    {
        StartsInFirstDays(order: 70, trainingOnly: true);
        OnStart(new MessageQuestAction("HomeTutorialOperationStakesStarted"));

        In(SceneName.Home);
        var wood = WithBackpack(Gather("Wood", (Resources_Wood, 6), Gatherables.Pine)).OnDone(new CallQuestAction(_ => ShakeTree()));
        Or(Use("Bamboo", LeftLying("OldStakes", PropModels.BrokenStakes, At(-11.6f, -4.6f, turn: 20), (Resources_Bamboo, Poles))),
            () => QuestItems.Count((int)Resources_Bamboo, withHome: true) >= Poles).ThenSends("HomeTutorialOperationStakesResourcesFound");
        InPlaceOf("Start/1", "HasWood/1", Has(wood));
        InPlaceOf("Start/1", "HasStakes/1", static () => CountOwned(Furniture_Stakes) >= Rows);
        Make("CreateStakes", Furniture_Stakes, Rows).ThenSends("HomeTutorialOperationStakesCrafted");
        Build("PlaceStakes", Furniture_Stakes, Rows, site: At(-8, 2)).ThenSends("StakesFinished")
            .OnDone(new CallQuestAction(static _ => Visitors.ComeHome(new(-25, -4.8f), "Quest_Popup/Home/Trees", Trade.Woodcutter)));

        Reward(experience: 160, gold: 5);
    }

    /// <summary>The last log brings down a suitcase with it, if the hero has felled a tree for it.</summary>
    private static void ShakeTree()
    {
        const float AmongPines = 9;
        if (PlayerMainCharacterController.Instance is not { Position: var at } || Vector2.Distance(new(at.X, at.Z), pines) > AmongPines) return;
        LostLuggage.Falls(Clothes_NotFortheWeatherBreeches, Food_RumBottle, Food_AirlineMeal);
        Status.Instance?.AddQuestMessage("Quest_Popup/Home/Luggage");
    }
}
