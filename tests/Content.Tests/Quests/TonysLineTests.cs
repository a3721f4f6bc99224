/*
 * Plays Tony's quests one after another with a Newcomer at the controls, in the order of the
 * controller's own list, and then tries the boat that they lead to. Between two quests the scene
 * is restarted, time passes and the player goes by way of the map, after which the next quest must
 * already be running. The pier, the boat's level and the blueprint are checked only when the whole
 * line is done.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class TonysLineTests
{
    /// <summary>Nothing is written into the progress between the quests: each is launched, and opens what it needs, as in the game.</summary>
    [Fact]
    public void The_line_leads_from_the_first_visit_to_a_boat_that_lands_wherever_it_may_sail()
    {
        using var game = new Playthrough(story: true, furnish: () => QuestSchedule.Current = new(), prepare: () =>
        {
            Outfitter.WriteProgress(QuestBook.Find(HoleNumberOne.QuestId)!);
            PlayerPrefsExtend.SetFloat("LVL", 12);
        });
        var player = new Newcomer(game, isCareful: true) { Hand = Outfitter.Hand, Woken = Outfitter.Equip };
        Playthrough.Wear(ItemName.Clothes_TacticalBackpack);
        // The pier's first trigger must still be off, so that the repair found at the end is the
        // work of this line.
        Assert.False(World.Find<HomePierController>()!.peirLevel0Triger.IsActive);
        player.TravelTo(nameof(SceneName.ColdBeach));
        foreach (var story in NPC_QuestController.questDatabases.Single().questList.Select(essence => QuestBook.Find(essence.quest)!))
        {
            Assert.Equal(QuestState.Active, story.Running?.State);
            Outfitter.Equip();
            // The hook stays set for later quests too, but it holds on to this story and does
            // nothing unless its "Fetch" step is active.
            if (story is ASwapOnTheConstant) player.StepBegins = () => LetTheShipSail(game, player, story);
            player.Play(story);
            Assert.False(World.Find<TonyPickaxeController>()!.exclamationNote.IsActive);
            game.Restart();
            // No further quest may be on offer straight after the restart; it has to open by the
            // time that passes and the journey below.
            Assert.Null(NPC_QuestController.Instance!.GetCurrentQuest(TonysLine.Name));
            game.Date.Pass(900);
            player.TravelTo("MapScene");
            player.Settle();
        }
        Assert.Equal(1, MechanismTrigger.PierRepaired);
        Assert.Equal(1, BoatController.Level);
        Assert.True(GameManager.Instance!.WasLearnedFoundingBlueprint(
            ItemManager.database.Crafting(BlueprintCategory.Found)!.Making((uint)ItemName.Resources_Biofuels)!._ID));

        // A spot without a configuration doesn't match the pattern and drops out, as does one that
        // isn't built or can't be reached by boat.
        var harbours = Chart.Spots.Where(spot => spot.Configuration() is { isCanGoByBoat: true, IsBuilt: true }).Select(spot => spot.Scene);
        Assert.All(harbours, scene =>
        {
            GameManager.Instance!.SaveTravelTransport(Transport.Boat, TransportTrigger.BoatName);
            game.Restart(GameManager.Scenes[scene]);
            // Landing needs walkable ground within two metres of where the boat stops, and a way
            // from there to the exit.
            Assert.True(NavQuery.Nearest(World.FindObject("Boat stops")!.Position, 2, out var shore));
            Assert.True(Spot.IsReachable(shore, World.Find<LocationExit>()!.Position));
        });
    }

    /// <summary>Once the hatch is open he goes home for so long that the ship is dropped from the map.</summary>
    private static void LetTheShipSail(Playthrough game, Newcomer player, QuestStory story)
    {
        // Called as each step begins, so every step but the active "Fetch" is let through
        // untouched.
        if (story.Running?.GetNode("Fetch")?.State != QuestNodeState.Active) return;
        player.TravelTo("Home");
        game.Date.Pass(3 * 3600);
    }
}
