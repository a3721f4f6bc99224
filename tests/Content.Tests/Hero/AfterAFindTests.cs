using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

public sealed class AfterAFindTests : AmongThings
{
    [Fact]
    public void An_empty_box_of_his_own_that_he_has_just_shut_gives_way_to_what_lies_beside_it()
    {
        using var game = Among("own crate 0 1.2, crate 2 2.4");
        game.Wait(0.5f);
        var own = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        game.Until(static () => Controls.IsInWindow, 4);
        game.Press(Key.Escape);
        game.Do("hold D 0.1");
        game.Wait(0.5f);
        Assert.NotEqual(own, TheHero.interactionTarget);
        Assert.NotNull(TheHero.interactionTarget);
    }

    [Fact]
    public void With_a_full_bag_an_empty_box_of_his_own_is_offered_as_any_other()
    {
        using var game = Among("own 0 3.4");
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionTarget);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Playthrough.Give(ItemName.Clothes_HospitalSlippers);
        game.Wait(0.5f);
        Assert.NotNull(TheHero.interactionTarget);
    }

    [Fact]
    public void An_emptied_find_opens_at_a_tap_after_a_moment_and_never_for_a_held_key()
    {
        using var game = Among("crate 0 1");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 4);
        for (int tap = 0; tap < 3; tap++)
        {
            game.Press(GameKeys.Interact); // the first takes all
            game.Wait(0.4f);
            Assert.False(IsOpen());
        }
        game.Until(static () => Prompted.StartsWith("Open empty"), 2);
        int said = Status.Instance!.QuestMessagesAdded;
        game.Do("hold E 1.5");
        Assert.False(IsOpen());
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 1);

        static bool IsOpen() => InventoryManager.instance!.box!.Shown != null;
    }

    [Fact]
    public void A_key_held_at_an_emptied_find_goes_on_to_the_next_one()
    {
        using var game = Among("emptied crate 0 1.2, crate -2.6 1");
        var next = World.FindAll<ContainerObject>().Find(static box => !box.IsCheked)!;
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.PutHero(new(0.3f, 0, 0));
        game.Hold(GameKeys.Interact, () => next.boxTrigger!.IsEmpty, 6);
        game.Until(static () => InventoryManager.instance!.box!.Shown == null, 1);
    }

    [Fact]
    public void What_he_keeps_in_a_find_comes_out_at_a_press_and_never_for_a_held_key()
    {
        using var game = Among("emptied crate 0 1.2, crate -2.6 1");
        var boxes = World.FindAll<ContainerObject>();
        var (locker, next) = (boxes.Find(static box => box.IsCheked)!, boxes.Find(static box => !box.IsCheked)!);
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        Playthrough.Give(ItemName.Resources_Rope);
        locker.ApplyInteraction();
        var window = InventoryManager.instance!.box!;
        game.Until(() => window.Shown == locker.boxTrigger, 4);
        var rope = InventoryManager.FindItemInventory(ItemName.Resources_Rope)!;
        rope.itemCollection!.SwapOrMerge(rope.index, window, 0);
        game.Press(Key.Escape);
        game.PutHero(new(-2.4f, 0, -0.2f), next.Object);
        game.Wait(0.5f);
        game.Do("hold E 8");
        Assert.True(next.boxTrigger!.IsEmpty);
        Assert.False(locker.boxTrigger!.IsEmpty);

        game.PutHero(default, locker.Object);
        game.Wait(0.5f);
        game.Do("hold E 2");
        Assert.Equal(locker.boxTrigger, window.Shown);
        Assert.False(locker.boxTrigger.IsEmpty);
    }

    [Fact]
    public void A_held_key_leaves_what_moves_a_task_on_to_a_press_of_its_own()
    {
        using var game = Among("crate 0 1.2, crate -2.6 1");
        var boxes = World.FindAll<ContainerObject>();
        foreach (var box in boxes) box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        Controls.Press(Key.E);
        game.Until(() => boxes.Exists(static box => box.boxTrigger!.IsEmpty), 5);
        var errand = boxes.Find(static box => !box.boxTrigger!.IsEmpty)!;
        errand.IsErrand = true;
        game.Wait(5);
        Assert.False(errand.boxTrigger!.IsEmpty);
        Controls.Release(Key.E);
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, () => errand.boxTrigger!.IsEmpty, 5);
    }

    [Fact]
    public void What_he_has_left_in_a_find_a_held_key_takes_before_it_goes_on()
    {
        using var game = Among("left crate 0 1.2, crate -6 6");
        var boxes = World.FindAll<ContainerObject>();
        var next = boxes.Find(static box => !box.IsCheked)!;
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => InventoryManager.instance!.box!.Shown != null, 0.4f);
        game.Press(Key.Escape);
        game.Do("hold D 0.1");
        game.Wait(0.5f);
        Assert.StartsWith("Open supply crate", Prompted);
        game.Hold(GameKeys.Interact, () => next.boxTrigger!.IsEmpty, 8);
        Assert.DoesNotContain(boxes, static box => !box.boxTrigger!.IsEmpty);
    }

    [Theory]
    [InlineData("emptied crate 0 1.2, sticks 2.6 0")]
    [InlineData("fire 0 1.2, sticks 2.6 0")]
    [InlineData("fire 0 1.2, crate 3 0")]
    public void A_key_held_at_what_is_empty_or_only_to_be_looked_at_goes_on_to_whatever_there_is_to_take(string scenery)
    {
        using var game = Among(scenery);
        var box = World.FindAll<ContainerObject>().Find(static box => !box.IsCheked);
        box?.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        int had = InventoryManager.GetItemInventory().Count();
        game.Hold(GameKeys.Interact, () => InventoryManager.GetItemInventory().Count() > had, 6);
    }

    [Fact]
    public void After_a_find_no_seat_is_offered_until_he_takes_a_step()
    {
        using var game = Among("crate 0 1.2, seat 1.4 0");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => InventoryManager.GetItemCount((uint)ItemName.Heal_Bandages) > 0, 5);
        game.Wait(1);
        Assert.False(TheHero.interactionTarget?.Get<SitObject>() != null);
        game.Do("hold D 0.1");
        game.Until(static () => Prompted.StartsWith("Sit"), 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_box_that_he_has_just_shut_comes_after_what_the_task_asks_for(bool holdsSomething)
    {
        using var game = Among("crate 0 1.2, errand crate -2.4 -3");
        var boxes = World.FindAll<ContainerObject>();
        var (own, errand) = (boxes.Find(box => !box.IsErrand)!, boxes.Find(box => box.IsErrand)!);
        own.boxTrigger!.isLoot = false; // like the chest at home
        if (holdsSomething) own.boxTrigger.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Until(() => TheHero.interactionTarget == own.Object, 2);
        game.Press(GameKeys.Interact);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 8);
        game.Press(Key.Escape);
        game.Until(() => TheHero.interactionTarget == errand.Object, 2);
    }

    [Fact]
    public void A_press_during_a_search_is_for_what_he_finds_whatever_a_task_asks_for_by_now()
    {
        using var game = Among("crate 0 1.2, crate 0 -4");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.IsSearching, 2);
        World.FindAll<ContainerObject>().MaxBy(box => Vector3.Distance(box.Position, TheHero.Position))!.IsErrand = true;
        game.Wait(0.7f);
        game.Press(GameKeys.Interact);
        game.Wait(0.2f);
        Assert.True(TheHero.IsSearching);
    }
}
