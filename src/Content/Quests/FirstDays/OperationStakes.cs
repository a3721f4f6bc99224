/*
 * Writes the quest from wood and bamboo to two rows of stakes set up at home. The wood step has
 * two branches: felling pines can bring down luggage, while going for the pile puts two
 * woodcutters beside it. These two are known by their object name alone, through which they are
 * found again and sent out once the stakes stand.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Stakes are made and set before the door. Their wood comes from the pines, or from under the eyes of two woodcutters.</summary>
internal sealed class OperationStakes() : GuidedStory(Stakes)
{
    private const int Logs = 6, Poles = 4, Rows = 2;
    private const string Owner = "Owner of the pile";

    private static readonly Vector2 pines = new(-12.4f, -20);

    /// <summary>Those of them who are still up.</summary>
    private static List<EnemyCharacterController> Owners => World.FindAll<EnemyCharacterController>().FindAll(static one => one is { IsDead: false, Object.Name: Owner });

    protected override void Write()
    {
        StartsInFirstDays(order: 70, trainingOnly: true);
        OnStart(new MessageQuestAction("HomeTutorialOperationStakesStarted"));

        In(SceneName.Home);
        Step wood = null!;
        // The first branch has to run at once, since Has(wood) below reads the variable it sets.
        Either(
            () => wood = WithBackpack(Gather("Wood", (Resources_Wood, Logs), Gatherables.Pine)).OnDone(new CallQuestAction(_ => ShakeTree())),
            () => Use("Pile", LeftLying("Pile", Stock.Firewood, At(0.4f, -15.4f, turn: 200), (Resources_Wood, 2 * Logs), (Heal_FirstAidKit, 1)))
                .OnStart(new CallQuestAction(static _ => PutOwners()))
                .OnDone(new CallQuestAction(static _ => Status.Instance?.AddQuestMessage("Quest_Popup/Home/Pile"))));
        // Bamboo stored at home counts too: with 4 in all, the old stakes can be left alone.
        Or(Use("Bamboo", LeftLying("OldStakes", PropModels.BrokenStakes, At(-11.6f, -4.6f, turn: 20), (Resources_Bamboo, Poles))),
            () => QuestItems.Count((int)Resources_Bamboo, withHome: true) >= Poles).ThenSends("HomeTutorialOperationStakesResourcesFound");
        InPlaceOf("Start/1", "HasWood/1", Has(wood));
        InPlaceOf("Start/1", "HasStakes/1", static () => CountOwned(Furniture_Stakes) >= Rows);
        Make("CreateStakes", Furniture_Stakes, Rows).ThenSends("HomeTutorialOperationStakesCrafted");
        // Owners is read when the rows are placed, not when the quest is written.
        Build("PlaceStakes", Furniture_Stakes, Rows, site: At(-8, 2)).ThenSends("StakesFinished")
            .OnDone(new CallQuestAction(static _ => Visitors.SetOut(Owners, "Quest_Popup/Home/Trees")));

        Reward(experience: 160, gold: 5);
        // Puts the woodcutters back for a hero who enters the scene in the middle of the pile
        // step.
        Furnish(SceneName.Home, _ => Cues.Put(new SceneObject(Id), cues => cues.AtStart.If(new JournalQuest(Id).At("Pile")).Do(PutOwners)));
    }

    /// <summary>They have their backs to the garden and to their pile.</summary>
    private static void PutOwners()
    {
        // Both the step's start and the scene's start call this, so one living owner is enough to
        // stop a second pair.
        if (Scenes.Active.Name != nameof(SceneName.Home) || Owners.Count > 0) return;
        string key = Bestiary.Key(Breed.Walker, Bestiary.TierAtHome(GameManager.Instance!.Tier), Trade.Woodcutter);
        // Without this name Owners wouldn't find them.
        foreach (var (x, z, turn) in new[] { (4.9f, -14.2f, 110), (4.8f, -17, 70) }) Visitors.Put(key, new(x, 0, z), turn: turn).Object.Name = Owner;
    }

    /// <summary>The last log brings down a suitcase with it, if the hero has felled a tree for it.</summary>
    private static void ShakeTree()
    {
        const float AmongPines = 9;
        // From the pines at (-12.4, -20), a hero at (-12.4, -12) is 8 away and gets the suitcase;
        // at (-12.4, -10) he is 10 away and gets nothing.
        if (PlayerMainCharacterController.Instance is not { Position: var at } || Vector2.Distance(new(at.X, at.Z), pines) > AmongPines) return;
        LostLuggage.Falls(Clothes_NotFortheWeatherBreeches, Food_RumBottle, Food_AirlineMeal);
        Status.Instance?.AddQuestMessage("Quest_Popup/Home/Luggage");
    }
}
