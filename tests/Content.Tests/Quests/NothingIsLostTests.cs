/*
 * Checks that quests survive delay, loss, death and distance. Tests put a quest at a chosen step
 * with TestQuests.StartAt, change what the hero or the place holds, and then reload or travel,
 * because missing things are laid out when a place is entered. Where a place is visited again,
 * isNew must be false: the item then comes back into a saved place and not with a freshly made
 * one.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>What a quest needs can be lost, sold or left for later, and the quest goes on.</summary>
public sealed class NothingIsLostTests : IDisposable
{
    private readonly Playthrough game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_has_been_at_the_plane_may_take_his_time_on_the_way_home()
    {
        var quest = TestQuests.StartAt("New_Main_08_FallPoint", "Report");
        game.Date.Pass(9 * 3600);
        // Moving the clock ends nothing by itself; this check is what looks at deadlines, so it
        // has to run before the state is read.
        MiniQuestsController.Instance!.CheckScenesActivity();
        Assert.Equal(QuestState.Active, quest.State);
        Assert.Equal(QuestNodeState.Active, quest.GetNode("Report")!.State);
    }

    [Fact]
    public void A_magazine_that_was_sold_lies_in_Prop_Wood_again()
    {
        TestQuests.StartAt("Callboard_Overdue", "Return");
        Playthrough.Give(ItemName.Resources_FashionMagazine, 2);
        game.Travel("Prop Wood", "LevelJungleEasy");
        game.Wait(2);
        // This counts the slots that hold a magazine and not the pieces in them, so one stack
        // counts as 1 whatever its size.
        Assert.Equal(1, BoxTriggerCache.Instance.GetAll().Sum(box => box.items.Count(item => item?.ID == (uint)ItemName.Resources_FashionMagazine)));
    }

    [Fact]
    public void What_an_errand_seeks_lies_there_again_for_whoever_has_lost_it()
    {
        const int item = (int)ItemName.Resources_Lipstick;
        var errand = TestQuests.StartAt(AdventurerGiverController.ErrandQuest, AdventurerQuestsItemsSpawner.SpawnItem);
        errand.SetTag(AdventurerGiverController.ItemTag, $"{item}");
        errand.SetTag(AdventurerGiverController.PlaceTag, "LevelJungleEasy");
        game.Restart("LevelJungleEasy");
        game.Until(() => AdventurerQuestsItemsSpawner.HolderOf(item) != null, 10);
        var (box, owner) = AdventurerQuestsItemsSpawner.HolderOf(item)!;
        box.items = [];
        // The emptied box has to be saved, or the restart would bring the item back from the old
        // record. If the box belongs to an owner, the owner is what saves it.
        if (owner != null) owner.Save();
        else box.saveableObject!.Save();
        game.Restart();
        // Had the place been made anew, the item could have come with it and the wait below would
        // show nothing.
        Assert.False(LocationManager.Instance!.isNew);
        game.Until(() => AdventurerQuestsItemsSpawner.HolderOf(item) != null, 10);
    }

    [Theory]
    [InlineData("Callboard_Overdue", "Find", "LevelJungleEasy", ItemName.Resources_FashionMagazine)]
    [InlineData(SteelBrackets.QuestId, "FindBlueprint", "LevelRocksMedium", ItemName.Resources_BlueprintSteeldoganchor)]
    public void Where_his_remains_lie_he_finds_what_a_quest_seeks(string quest, string node, string scene, ItemName sought)
    {
        GoTo(scene);
        Playthrough.Give(ItemName.Resources_Wood);
        // He dies with wood on him, so that his remains lie in the place before the quest begins
        // to seek anything there.
        PlayerMainCharacterController.Instance!.TakeDamage(999, DamageType.None);
        game.Wait(2);
        game.Click("Resurrect");
        game.Arrive("Home");

        TestQuests.StartAt(quest, node);
        // The second visit shows that the items are not laid out again on top of the first: three
        // pieces must still be three and not six.
        for (int visit = 0; visit < 2; visit++)
        {
            GoTo(scene);
            game.Wait(2);
            Assert.False(LocationManager.Instance!.isNew);
            // Stack sizes are added up over all boxes, so it doesn't matter how the three pieces
            // are spread.
            Assert.Equal(3, BoxTriggerCache.Instance.GetAll()
                .Sum(box => box.items.Sum(item => item?.ID == (uint)sought ? item.currentStackSize : 0)));
            game.Restart("Home");
        }
    }

    [Fact]
    public void What_lies_in_the_chest_at_home_counts_for_a_task_also_from_afar()
    {
        var chest = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        chest.AddItem((int)ItemName.Resources_Bamboo, 7);
        // Saving puts the bamboo on record, from which it can still be counted when the chest's
        // scene is no longer loaded.
        chest.saveableObject!.Save();
        var quest = TestQuests.StartAt("Main_02_CraftWaterCollector", "Bamboo");
        game.Wait(1);
        Assert.Equal(7, quest.GetCounter("Bamboo")!.Value);
        // Seven pieces are counted but don't finish the step. One more in his bag, far from the
        // chest, makes eight and does, so both stores are added together.
        Assert.Equal(QuestNodeState.Active, quest.GetNode("Bamboo")!.State);
        game.Travel("Prop Wood", "LevelJungleEasy");
        Playthrough.Give(ItemName.Resources_Bamboo, 1);
        game.Until(() => quest.GetNode("Bamboo")!.State == QuestNodeState.True, 2);
    }

    /// <summary>
    /// Loads the scene directly and returns once the game has arrived there, so callers may look at
    /// its contents at once.
    /// </summary>
    private void GoTo(string scene)
    {
        GameManager.Instance!.LoadScene(scene);
        game.Arrive(scene);
    }
}
