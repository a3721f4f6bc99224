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
    public void The_first_customer_gets_two_harpoons()
    {
        using var game = new Playthrough("Adventurer");
        TestQuests.Finish(Id);
        game.Step();
        var gun = InventoryManager.Find((uint)ItemName.Weapons_HarpoonGun)!;
        Assert.Equal(2, gun.MaxDurability - gun.durability);
    }
}
