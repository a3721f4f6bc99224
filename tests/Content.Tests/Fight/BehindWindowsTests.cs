/*
 * Puts the hero in front of an open window, the bag, the blueprints, the journal and others, and
 * checks how keys, blows and approaching enemies deal with it. The tests at the bag start from
 * BeAttackedAtTheBag, which returns with the bag open and the hero under threat; the others open
 * their window themselves. After that a test presses a key or lets a blow fall, then reads whether
 * the window is still up, what the screen announces, and what became of health, pocket or weapon.
 * Waiting is done in game time through Until and Wait, whose numbers are upper limits or pauses.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class BehindWindowsTests : InTheRing
{
    private static bool IsBagOpen => InventoryWindow.Instance!.window.isVisible;

    [Fact]
    public void Whoever_is_attacked_at_his_bag_strikes_with_the_first_press()
    {
        BeAttackedAtTheBag();
        game.Press(GameKeys.Attack);
        Assert.False(IsBagOpen);
        // The window has to be gone directly after the press, while the blow of the same press
        // needs time to land and gets up to 3.
        game.Until(() => Blows.Count > 0, 3);
    }

    [Fact]
    public void Whoever_is_attacked_at_his_bag_uses_his_pocket_with_the_first_press()
    {
        // Two bandages, so that one use leaves a stack of 1 that can still be read.
        InventoryManager.SetCurrentSkillbarItem(Give(Heal_Bandages, 2));
        BeAttackedAtTheBag();
        game.Press(GameKeys.Pocket);
        Assert.False(IsBagOpen);
        Assert.Equal(1u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
    }

    [Fact]
    public void A_key_that_stands_on_a_button_of_the_bag_does_what_it_says_though_he_is_attacked()
    {
        InventoryManager.SetCurrentSkillbarItem(Give(Heal_Bandages, 2));
        // The crutch is worn and the other weapon only lies in the bag, so the ID checked below
        // changes only if the key acted on the bag.
        Give(Weapons_Crutch).Use();
        Give(Weapons_Steelax);
        BeAttackedAtTheBag();
        game.Press(GameKeys.Wear);
        Assert.Equal((uint)Weapons_Steelax, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID);
        // The full stack shows that the press did not use up the pocket as well.
        Assert.Equal(2u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
    }

    [Fact]
    public void Whoever_is_attacked_at_his_bag_walks_away_with_the_first_step()
    {
        BeAttackedAtTheBag();
        var from = Hero.Position;
        Controls.Press(Key.S);
        game.Until(() => Vector3.Distance(Hero.Position, from) > 1, 2);
        Controls.Release(Key.S);
        Assert.False(IsBagOpen);
    }

    [Fact]
    public void In_peace_the_keys_of_a_fight_leave_the_bag_open()
    {
        game.Press(GameKeys.Bag);
        game.Wait(0.3f);
        // The same key closes the bag of a man under attack; here no enemy has been placed, so it
        // has to stay open.
        game.Press(GameKeys.Pocket);
        Assert.True(IsBagOpen);
    }

    [Theory, InlineData(GameKeys.Bag), InlineData(GameKeys.Blueprints)]
    public void Who_comes_while_a_window_is_open_is_announced_before_he_strikes(string window)
    {
        var enemy = Enemy(9);
        game.Press(window);
        game.Until(() => Controls.IsInWindow, 2);
        // The enemy is told of the hero only once the window is up, so the warning has to come
        // through an open window.
        enemy.movementController!.HeroSpotted();
        // Taken before the wait and compared right after the sign appears: a blow that lands ahead
        // of the warning makes the two differ.
        var health = GameManager.Instance!.HP;
        game.Until(() => game.Sees("PursuerComes"), 8);
        Assert.Equal(health, GameManager.Instance.HP);
        game.Press(GameKeys.Attack);
        Assert.False(Controls.IsInWindow);
    }

    [Fact]
    public void The_next_window_announces_him_too()
    {
        Enemy(3).movementController!.HeroSpotted();
        foreach (string window in (string[])[GameKeys.Bag, GameKeys.Skills, GameKeys.Map])
        {
            game.Press(window);
            game.Until(() => Controls.IsInWindow && game.Sees("PursuerComes"), 1, window);
            game.Press(Key.Escape);
            // Waits for the sign to vanish too, or the next window could pass on what the last one
            // left behind.
            game.Until(() => !Controls.IsInWindow && !game.Sees("PursuerComes"), 1, window);
        }
    }

    [Fact]
    public void Whoever_is_attacked_at_his_journal_strikes_with_the_first_press()
    {
        Enemy(1.5f).movementController!.HeroSpotted();
        game.Press(GameKeys.Journal);
        game.Until(static () => QuestWindows.IsAnyVisible, 2);
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        Assert.False(QuestWindows.IsAnyVisible);
        game.Until(() => Blows.Count > 0, 3);
    }

    [Theory, InlineData(GameKeys.Bag), InlineData(GameKeys.Blueprints)]
    public void Bag_and_book_say_that_he_is_struck_and_stay_until_he_fights_back(string window)
    {
        var enemy = Dummy(30);
        game.Press(window);
        game.Wait(0.3f);
        for (int blow = 0; blow < 2; blow++)
        {
            // The damage is dealt directly, so a blow arrives without the dummy, 30 away, having
            // to reach him.
            Hero.HurtBy(enemy, 1, DamageType.Hit);
            game.Wait(0.3f);
            Assert.True(game.Sees("PlayerDamageTaken"));
            Assert.True(Controls.IsInWindow);
        }
        // Two blows alone have left the window open; now that an enemy is after him, the attack
        // key must close it.
        enemy.movementController!.HeroSpotted();
        game.Press(GameKeys.Attack);
        Assert.False(Controls.IsInWindow);
    }

    [Theory, InlineData(GameKeys.Bag), InlineData(GameKeys.Blueprints), InlineData(GameKeys.Store), InlineData(GameKeys.Skills)]
    public void A_blow_turns_a_window_to_glass_until_he_reaches_for_it_again(string window)
    {
        game.Press(window);
        game.Until(() => Controls.IsInWindow, 2);
        Enemy(1.5f).movementController!.HeroSpotted();
        var screen = InterfaceSystem.Current.Focus.TopWindow!;
        // The pattern also fails while the window has no such group, so the wait covers both its
        // appearance and its fading.
        game.Until(() => screen.Get<ElementGroup>() is { Opacity: < 0.5f }, 8);
        // Nothing is touched meanwhile, which shows that the glass does not turn solid by itself.
        game.Wait(1.3f);
        Assert.InRange(screen.Need<ElementGroup>().Opacity, 0, 0.5f);
        Controls.MovePointer(Controls.Pointer + new Vector2(5, 0));
        game.Step();
        Assert.Equal(1, screen.Need<ElementGroup>().Opacity);
    }

    [Fact]
    public void A_blow_closes_the_journal()
    {
        game.Press(GameKeys.Journal);
        game.Until(() => Controls.IsInWindow, 2);
        // The same blow of 1 that leaves bag and blueprints open has to close the journal within
        // 0.5.
        Hero.HurtBy(Dummy(30), 1, DamageType.Hit);
        game.Until(() => !Controls.IsInWindow, 0.5f);
    }

    private void BeAttackedAtTheBag()
    {
        Set(Stats.statHP, 60);
        var enemy = Enemy(1.5f);
        enemy.movementController!.HeroSpotted();
        game.Press(GameKeys.Bag);
        // An open bag is not enough: the key pressed next is judged as that of a threatened man,
        // so the hero must be pressed as well.
        game.Until(() => IsBagOpen && Hero.IsPressed, 2);
        game.Wait(0.3f);
    }
}
