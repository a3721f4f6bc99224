/*
 * Plays the quest that brings the hero to the Magpie's counter and to Jill, from the order of talk
 * and trade to the reward at its end. The tests put the quest at a step with TestQuests.StartAt
 * while the game is already running, and what they look at must follow that step without a reload.
 * Only the test of Jill's stories restarts the scene afterwards, and then has to look up her
 * controller again.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Quests;

public class TheSaltyWitchTests
{
    private const string Id = "Main_MeetJill";

    [Fact]
    public void What_the_task_has_to_say_comes_before_the_counter()
    {
        using var game = new Playthrough("Adventurer");
        game.Wait(1);
        TestQuests.StartAt(Id, "Sell");
        var magpie = World.Find<ScavengerTrigger>()!.Object;
        game.PutHero(magpie.Position + new Vector3(0.8f, 0, -0.8f), facing: magpie);
        var talk = QuestAlertUI.Instance!;
        // Two texts are queued before the trader is spoken to, so the counter has to stay away
        // until Next has gone through both.
        talk.ShowAlert(Id, [new BodyContent("Quest/NotYet"), new BodyContent("Quest/NotNow")]);
        magpie.Need<TraderObject>().ApplyInteraction();
        game.Until(() => talk.IsVisible);
        Assert.False(game.Sees("Row 1/Sell"));

        while (talk.IsVisible) talk.Next();
        game.Until(() => game.Sees("Row 1/Sell"));
        game.Press(Key.Escape);
        game.Until(() => !game.Sees("Row 1/Sell"));
    }

    [Fact]
    public void Jill_tells_no_story_to_whoever_comes_for_a_task()
    {
        using var game = new Playthrough("Adventurer");
        // The chance must be above or below zero without the quest, or the zero at the end would
        // prove nothing.
        Assert.NotEqual(0, World.Find<TraderAlertsController>()!.chanceTalkStory);
        TestQuests.StartAt(Id, "Sell");
        game.Restart();
        Assert.Equal(0, World.Find<TraderAlertsController>()!.chanceTalkStory);
    }

    [Fact]
    public void Whoever_had_no_room_for_the_spoons_is_shown_to_his_bag_and_then_to_the_letterbox()
    {
        using var game = new Playthrough("Adventurer");
        game.Wait(1);
        // Leaves no room in the bag, so that the four spoons have to wait in the letterbox.
        LeaveRoom(ItemName.Resources_Rope, 0);
        TestQuests.StartAt(Id, "Sell");
        StoreMailBox.NewMailItem((int)ItemName.Resources_SilverSpoon, 4, true);
        Status.Instance!.DisableJoysticHint();
        // The condition is asked again and again, and each time it also moves on a talk that is
        // up, so that the hint gets its turn.
        game.Until(() =>
        {
            if (QuestAlertUI.Instance!.IsVisible) QuestAlertUI.Instance.Next();
            return TutorialHint.Current?.Term == "Tutorial/Hint_WaitingForRoom";
        }, 8);
        InventoryManager.RemoveAllItemsInventory();
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Waiting", 3);
        game.Press(GameKeys.Store);
        game.Click("TakeAll");
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.NotEqual("Tutorial/Hint_Waiting", TutorialHint.Current?.Term);
    }

    [Fact]
    public void Whoever_is_to_take_along_what_sells_reads_its_price_at_home()
    {
        using var game = new Playthrough("Home");
        game.Wait(1);
        InventoryManager.AddItem(ItemName.Resources_Rope);
        game.Press(GameKeys.Bag);
        Assert.DoesNotContain(Facts(), IsPrice);
        TestQuests.StartAt(Id, "Location");
        Assert.Contains(Facts(), IsPrice);

        static bool IsPrice(ItemFact fact) => fact.Name == "Caps from Magpie";
        static ItemFact[] Facts()
        {
            // Showing nothing first makes the box fill its card anew for the rope, so the facts
            // read are those of the present step.
            InfoBox.Instance!.HandleInfoBox2(null);
            InfoBox.Instance.HandleInfoBox2(InventoryManager.Find((uint)ItemName.Resources_Rope));
            return InfoBox.Instance.card.Facts;
        }
    }

    [Fact]
    public void The_first_customer_gets_five_harpoons()
    {
        using var game = new Playthrough("Adventurer");
        TestQuests.Finish(Id);
        game.Step();
        var gun = InventoryManager.Find((uint)ItemName.Weapons_HarpoonGun)!;
        // Harpoons are counted as the durability missing from the maximum, so five of them mean
        // five below it.
        Assert.Equal(5, gun.MaxDurability - gun.durability);
    }
}
