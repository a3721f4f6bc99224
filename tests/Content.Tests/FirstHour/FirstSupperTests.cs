/*
 * Plays two scenes at home: a meal that ends the first task, and a well that gives a single drink.
 * Each test sets the hunger, health or water it needs, acts through keys as a player would, and
 * then reads the stats back from the game manager.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.FirstHour;

public class FirstSupperTests : WithATask
{
    private const string Task = HomeOfTheFirstDays.FirstFire;

    [Fact]
    public void Whoever_eats_what_he_has_baked_in_the_first_fire_feels_better()
    {
        using var game = At(Task, out var player);
        GameManager.Instance!.SaveHunger(50);
        Playthrough.Give(Food_CookedSweetPotato, 1);
        // Marking the nodes in this order, with a pause to settle after each, brings the quest to
        // Supper without playing the work.
        foreach (string node in (string[])["Parcel", "Bamboo", "Craft", "Place", "Walls"])
        {
            QuestJournal.Instance!.FindQuest(Task)!.GetNode(node)!.SetState(QuestNodeState.True);
            player.Settle();
        }
        game.Until(static () => IsAt(Task, "Supper"), 5);
        // Taken in full from 100 health this leaves 50, so the 80 demanded at the end can't be met
        // without healing.
        Hero.TakeDamage(50, DamageType.None);
        InventoryWindow.Instance!.Show();
        game.Wait(0.5f);
        // The use key acts on the selected item, so the window must have chosen the potato by
        // itself.
        Assert.Equal((uint)Food_CookedSweetPotato, InventoryWindow.Instance.selected?.item?.ID);
        game.Press(GameKeys.UseItem);
        InventoryWindow.Instance.Hide();
        player.Settle();
        game.Wait(25);
        Assert.True(QuestUtilities.IsQuestSuccessful(Task));
        Assert.InRange(GameManager.Instance.HP, 80, 100);
    }

    [Fact]
    public void The_well_at_home_has_one_drink_for_each_visit()
    {
        using var game = new Playthrough("Home");
        GameManager.Instance!.SaveWater(90);
        World.Find<HatOfWater>()!.OnApply(); // it waits until he is thirsty
        Assert.Equal(90, GameManager.Instance.water, 0.5f);

        GameManager.Instance.SaveWater(50);
        var well = World.FindAll<SimpleInteractionObject>().Single(static thing => thing.ObjectName == "Thing/Well");
        game.Use(well, static () => GameManager.Instance.water > 70);
        // The level after the first drink is the ceiling: thirst may lower it during the waits,
        // but a second press mustn't raise it.
        float drunk = GameManager.Instance.water;
        game.Wait(1);
        game.Press(GameKeys.Interact);
        game.Wait(2);
        Assert.True(GameManager.Instance.water <= drunk);
    }
}
