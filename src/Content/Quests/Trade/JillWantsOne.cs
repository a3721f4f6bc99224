/*
 * Declares one reusable errand whose item and place are read from the running quest. The steps
 * lead from travel to search to Jill's board, but the Paid counter can complete each of them, so a
 * single payment closes the whole errand. Template supplies the wishes and places to choose from,
 * and Write puts a spawner in each of those places.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.ErrandObjective;

namespace Tavrel.Content.Quests;

/// <summary>An errand from Jill's board. Its item and its place are tags; one that the hero owns already can be handed in at once.</summary>
internal sealed class JillWantsOne() : QuestStory(AdventurerGiverController.ErrandQuest)
{
    private const string Paid = "Paid";

    /// <summary>Each has its deal in trade.blueprints.tsv.</summary>
    public static readonly ItemName[] Wishes =
    [
        Resources_LocalMap, Resources_Lipstick, Resources_BankerPicture, Resources_FashionMagazine, Resources_DogCollar, Resources_PlaneTickets,
        Resources_CadaverTooth, Resources_Notes, Trash_PoliceBadge,
    ];

    /// <summary>
    /// Must stay below Wishes: static fields are initialised in textual order, and above it this
    /// would receive null.
    /// </summary>
    public static readonly AdventurerQuest Template = new(AdventurerGiverController.ErrandQuest,
        [SceneName.LevelJungleEasy, SceneName.LevelRocksEasy, SceneName.LevelJungleMedium, SceneName.LevelRocksMedium], Wishes);

    protected override void Write()
    {
        StartsByScript("Adventurer", level: 4);
        Definition.GiverId = AdventurerGiverController.GiverId;
        Definition.IsAbandonable = true;
        Definition.Counters.Add(new(Paid, max: 1) { Messages = [new(TraderUI.ErrandPaidMessage, Id)] });

        Step(AdventurerQuestsItemsSpawner.SpawnItem, new ErrandObjective(Stage.Travel), On(AdventurerQuestsItemsSpawner.SpawnItem))
            .Or(new CounterQuestCondition(Paid));
        // A negative result from ItemOf means no item, and the test fails before anything is
        // counted. Otherwise one piece in the hero's possession is enough, wherever it came from.
        Step("Find", new ErrandObjective(Stage.Search), new TestQuestCondition(quest =>
            AdventurerGiverController.ItemOf(quest) is >= 0 and var item && QuestItems.Count(item) > 0)).Or(new CounterQuestCondition(Paid));
        In(SceneName.Adventurer);
        Step("Return", new ErrandObjective(Stage.Board), new CounterQuestCondition(Paid));

        Reward(experience: 60);
        Promise(Resources_Cap, AdventurerGiverController.PayOf);
        // Goes through the template's own list, so a place added there gets its spawner too.
        foreach (var scene in Template.nameSceneArray) Furnish(scene, _ => new SceneObject(Id).Add<AdventurerQuestsItemsSpawner>());
    }
}
