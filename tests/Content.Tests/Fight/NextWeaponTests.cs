using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class NextWeaponTests : InTheRing
{
    private static ActionButton Offer => Status.Instance!.NextWeaponButton!;

    [Fact]
    public void With_one_sort_of_weapon_the_key_changes_between_the_last_two()
    {
        Wear(Weapons_Cutter);
        Wear(Weapons_Machete);
        Wear(Weapons_Hatchet);
        Give(Weapons_AdvancedMachete);
        Assert.Equal([Weapons_Machete, Weapons_Hatchet, Weapons_Machete], [Draw(), Draw(), Draw()]);
    }

    [Fact]
    public void The_key_keeps_the_gun_that_he_held_last_whatever_becomes_of_blades()
    {
        Wear(Weapons_PoliceShotgun);
        var gun = Wear(Weapons_Pistol);
        var blade = Wear(Weapons_Machete);
        Assert.Equal(Weapons_Pistol, Shown("at first"));
        gun.durability = gun.MaxDurability - 1;
        Give(Weapons_AdvancedMachete);
        Assert.Equal(Weapons_Pistol, Shown("after a find"));
        Wear(Weapons_Hatchet);
        Assert.Equal(Weapons_Pistol, Shown("with another blade in hand"));
        Dummy(1.6f);
        InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)!.durability = blade.MaxDurability - 1;
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        UntilIdle(2);
        Assert.Null(InHand);
        Assert.Equal(Weapons_Pistol, Draw());
        Assert.Equal(Weapons_Machete, Shown("of what is left"));
    }

    [Fact]
    public void A_gun_that_comes_back_from_a_box_is_the_next_again()
    {
        Give(Weapons_PoliceShotgun);
        var gun = Wear(Weapons_Pistol);
        Wear(Weapons_Machete);
        gun.itemCollection!.RemoveItem(gun.ID, 1);
        Assert.Equal(Weapons_PoliceShotgun, Shown("without it"));
        Give(Weapons_Pistol);
        Assert.Equal(Weapons_Pistol, Shown("with it"));
        game.Restart();
        Assert.Equal(Weapons_Pistol, Shown("on another day"));
    }

    [Fact]
    public void Tools_and_what_a_task_wants_are_not_offered_to_an_armed_hero()
    {
        Wear(Weapons_Machete);
        Give(Weapons_BoneAx);
        Give(Weapons_AdvancedMachete);
        InventoryManager.instance!.box!.IsWanted = static item => item == Weapons_AdvancedMachete;
        Hero.WeaponTurns.Choose();
        game.Step();
        Assert.False(Offer.IsActive);
        int said = Status.Instance!.QuestMessagesAdded;
        Assert.Equal(Weapons_Machete, Draw());
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
    }

    [Fact]
    public void What_a_task_wants_in_his_hand_comes_first()
    {
        Wear(Weapons_Cutter);
        Wear(Weapons_Machete);
        InventoryManager.instance!.box!.IsWanted = InventoryManager.instance.box.IsToBeUsed = static item => item == Weapons_SmugglingPistol;
        Give(Weapons_SmugglingPistol);
        Assert.Equal(Weapons_SmugglingPistol, Draw());
    }

    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true), InlineData(false, false, true)]
    public void What_he_is_given_is_put_on_by_one_key_if_it_is_better_than_his_own_and_no_task_wants_it(bool isWanted, bool isLying, bool isHunted = false)
    {
        Wear(Clothes_HospitalSlippers);
        InventoryManager.instance!.box!.IsWanted = item => isWanted && item == Clothes_Sneakers;
        if (isLying) new SceneObject("Shoes").Add<PickUpQuestObject>(static shoes => shoes.pickUpQuestItems = [new(ItemManager.database[Clothes_Sneakers])]).ApplyInteraction();
        else HoldfastUtility.AddItem($"{(int)Clothes_Sneakers}", 1);
        game.Step();
        if (isHunted)
        {
            Enemy(8).movementController!.HasTakenDamage = true;
            game.Until(() => Hero.HuntingEnemiesCount > 0, 2);
        }
        game.Press(GameKeys.PutOn);
        Assert.Equal(!isWanted, InventoryManager.IsWorn((uint)Clothes_Sneakers));
    }

    [Fact]
    public void In_the_middle_of_a_blow_the_key_counts_once_that_has_landed()
    {
        Wear(Weapons_Machete);
        Give(Weapons_Hatchet);
        Dummy(1.6f);
        var key = Controls.Actions[GameKeys.Draw][0];
        game.Hold(GameKeys.Attack, () =>
        {
            if (!IsIdle && Blows.Count == 0) Controls.Press(key);
            else Controls.Release(key);
            return Blows.Count == 3;
        });
        Assert.Equal([12, 16, 16], Blows);
    }

    /// <summary>He has tapped for a second shot, and the gun isn't loaded yet.</summary>
    [Theory, InlineData(GameKeys.Draw), InlineData(GameKeys.Interact), InlineData("Left")]
    public void A_shot_that_still_waits_gives_way_to_any_other_key(string key)
    {
        Wear(Weapons_FlareGun);
        Give(Weapons_Hatchet);
        Dummy(4);
        var find = Catalogue.Template(Containers.SupplyCrate)!.Copy(Hero.Position - Vector3.UnitZ);
        find.Need<BoxTrigger>().AddItem((int)Resources_Rope, 1);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 1 && IsIdle, 2);
        game.Press(GameKeys.Attack);
        game.Wait(0.3f);
        Assert.True(Hero.movementController.IsBlowOnItsWay);

        game.Press(key);
        game.Wait(0.3f);
        Assert.False(Hero.movementController.IsBlowOnItsWay);
        Assert.Equal(key == GameKeys.Draw ? Weapons_Hatchet : Weapons_FlareGun, InHand);
        game.Wait(3);
        Assert.Single(Blows);
    }

    [Fact]
    public void What_is_handed_to_him_for_a_fight_is_on_offer_until_he_has_held_it()
    {
        Wear(Weapons_Machete);
        Hero.WeaponTurns.Offer(Give(Weapons_FlareGun));
        Assert.True(Hero.WeaponTurns.IsOffered);
        Assert.Equal(Weapons_FlareGun, Draw());
        Draw();
        Assert.Equal((uint)Weapons_FlareGun, Hero.WeaponTurns.Next?.ID);
        Assert.False(Hero.WeaponTurns.IsOffered);
    }

    [Fact]
    public void The_button_of_a_slow_gun_shows_when_it_is_ready_again()
    {
        var button = Status.Instance!.AttackButton!;
        Wear(Weapons_HomemadeCrossbow);
        Dummy(3);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        double shot = GameTime.Now;
        game.Step();
        Assert.InRange(button.Wait, 0.8f, 1);
        game.Until(() => button.Wait == 0, 3);
        Assert.InRange(GameTime.Now - shot - Style.Seconds / Hero.currentAttackSpeed, -0.3, 0.1);
        game.Until(() => Hero.currentWeaponGO!.FindDescendant("Loaded")!.IsActive, 0.1f);
    }

    private static ItemName? Shown(string when)
    {
        Assert.True(Hero.WeaponTurns.Next != null, when);
        return (ItemName)Hero.WeaponTurns.Next.ID;
    }

    private ItemName? Draw()
    {
        game.Step();
        game.Press(GameKeys.Draw);
        game.Step();
        return InHand;
    }
}
