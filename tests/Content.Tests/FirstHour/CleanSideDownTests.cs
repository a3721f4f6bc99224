/*
 * Asks Rick for help twice before the first answer has come, and checks that this leads to one
 * bandaging, one cut scene and then his words.
 */
namespace Tavrel.Content.Tests.FirstHour;

public class CleanSideDownTests
{
    [Fact]
    public void Whoever_asks_Rick_twice_bandages_him_once_and_hears_him_right_after_it()
    {
        const string Id = "NewMain_CraftFirstAid";
        using var game = Outfitter.Begin(Id, "Dress");
        game.Restart("Home");
        InventoryManager.AddItem(ItemName.Resources_Cloth);
        InventoryManager.AddItem(ItemName.Resources_Cloth);
        InventoryManager.AddItem(ItemName.Resources_Herbs);
        var repair = InventoryManager.instance!.repair!;

        QuestBus.Send(null, "RickFirstAid");
        game.Wait(1);
        // The second request comes while the first is still under way; after the repair it must
        // not open the window again, which the two seconds of waiting would reveal.
        QuestBus.Send(null, "RickFirstAid");
        game.Until(() => repair.window.isVisible, 2);
        repair.Repair();
        game.Wait(2);
        Assert.False(repair.window.isVisible);
        Assert.NotEqual(QuestNodeState.Active, QuestBook.Find(Id)!.Running!.GetNode("Dress")!.State);

        game.Until(static () => CutScene.IsPlaying, 2);
        game.Until(static () => !CutScene.IsPlaying, 8);
        game.Until(static () => QuestAlertUI.Instance!.Speaker == TypeCharacter.Rick, 0.3f); // before a press can be for the sink beside them
    }
}
