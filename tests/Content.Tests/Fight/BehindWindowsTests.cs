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
        game.Until(() => Blows.Count > 0, 3);
    }

    [Fact]
    public void Whoever_is_attacked_at_his_bag_uses_his_pocket_with_the_first_press()
    {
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
        Give(Weapons_Crutch).Use();
        Give(Weapons_Steelax);
        BeAttackedAtTheBag();
        game.Press(GameKeys.Pocket);
        Assert.Equal((uint)Weapons_Steelax, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID);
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
        game.Press(GameKeys.Pocket);
        Assert.True(IsBagOpen);
    }

    [Fact]
    public void Who_comes_while_the_bag_is_open_is_announced_before_he_strikes()
    {
        var enemy = Enemy(9);
        game.Press(GameKeys.Bag);
        game.Until(() => IsBagOpen, 2);
        enemy.movementController!.HeroSpotted();
        var health = GameManager.Instance!.HP;
        game.Until(() => game.Sees("PursuerComes"), 8);
        Assert.Equal(health, GameManager.Instance.HP);
        game.Press(GameKeys.Attack);
        Assert.False(IsBagOpen);
    }

    private void BeAttackedAtTheBag()
    {
        Set(Stats.statHP, 60);
        var enemy = Enemy(1.5f);
        enemy.movementController!.HeroSpotted();
        game.Press(GameKeys.Bag);
        game.Until(() => IsBagOpen && Hero.IsPressed, 2);
        game.Wait(0.3f);
    }
}
