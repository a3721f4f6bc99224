/*
 * Checks which weapon the draw key brings to hand next, and what the neighbouring offers do: the
 * key that puts on new clothes, and the buttons that show an offer or a reload. The tests build up
 * a history by wearing, giving and striking, then read it back either with Draw, which presses the
 * key and so moves the turn on, or with Shown, which only looks. Order and pauses matter, since
 * what he has struck with or held for a while changes what comes next.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class NextWeaponTests : InTheRing
{
    private static ActionButton Offer => Status.Instance!.NextWeaponButton!;

    [Fact]
    public void Pressed_again_and_again_the_key_goes_through_all_weapons_and_no_tools()
    {
        Wear(Weapons_Shovel); // these three are equally strong
        // The second hatchet and the bone ax add nothing to the round: doubles count once, and the
        // ax is a tool. Four presses therefore go all the way round.
        foreach (var weapon in (ItemName[])[Weapons_Hatchet, Weapons_LetterOpener, Weapons_Hatchet, Weapons_BoneAx, Weapons_Pistol]) Give(weapon);
        ItemName?[] round = [Draw(), Draw(), Draw(), Draw()];
        Assert.Equivalent(new ItemName?[] { Weapons_Shovel, Weapons_Hatchet, Weapons_LetterOpener, Weapons_Pistol }, round);
        // The shovel was in his hand at the start, so it comes last. The check above leaves the
        // order open.
        Assert.Equal(Weapons_Shovel, round[3]);
        Assert.Equal(round, [Draw(), Draw(), Draw(), Draw()]);
    }

    [Fact]
    public void After_a_blow_the_key_leads_back_to_the_weapon_before_this()
    {
        foreach (var weapon in (ItemName[])[Weapons_Cutter, Weapons_Pistol, Weapons_Machete]) StrikeWith(weapon);
        Give(Weapons_PoliceShotgun);
        // Those he has struck with come first, latest first; the shotgun, which he has never used,
        // comes after them, and the one in hand closes the round.
        Assert.Equal([Weapons_Pistol, Weapons_Cutter, Weapons_PoliceShotgun, Weapons_Machete], [Draw(), Draw(), Draw(), Draw()]);
        Draw();
        StrikeWith(Weapons_Pistol);
        Assert.Equal(Weapons_Machete, Shown("after a shot"));
        InventoryManager.Find((uint)Weapons_Machete)!.itemCollection!.RemoveItem((uint)Weapons_Machete, 1);
        // With the machete gone the turn falls to the cutter, used before it. Its place is kept,
        // though: given back, it is next again, even after a restart.
        Assert.Equal(Weapons_Cutter, Shown("without it"));
        Give(Weapons_Machete);
        Assert.Equal(Weapons_Machete, Shown("with it"));
        game.Restart();
        Assert.Equal(Weapons_Machete, Shown("on another day"));
    }

    [Fact]
    public void One_press_leads_back_to_the_weapon_before_this_and_only_pressed_on_does_it_go_further()
    {
        foreach (var weapon in (ItemName[])[Weapons_Cutter, Weapons_Pistol, Weapons_Machete])
        {
            Wear(weapon);
            // Held this long, a weapon counts as used even without a blow.
            game.Wait(1.2f);
        }
        Assert.Equal(Weapons_Pistol, Draw());
        game.Wait(1.2f);
        // The pause has ended the round, so one press leads back and not on to the cutter. Two
        // quick presses below do reach it.
        Assert.Equal(Weapons_Machete, Draw());
        game.Wait(1.2f);
        Assert.Equal([Weapons_Pistol, Weapons_Cutter], [Draw(), Draw()]);

        game.Wait(1.2f);
        var machete = InventoryManager.Find((uint)Weapons_Machete)!;
        // Durability counts upwards, so this blade is one blow from breaking. It drops behind even
        // the new hatchet.
        machete.durability = machete.MaxDurability - 1;
        Give(Weapons_Hatchet);
        Assert.Equal([Weapons_Pistol, Weapons_Hatchet, Weapons_Machete], [Draw(), Draw(), Draw()]);
    }

    [Fact]
    public void A_blade_that_he_has_replaced_by_a_better_one_comes_after_his_gun()
    {
        foreach (var weapon in (ItemName[])[Weapons_Pistol, Weapons_Shovel, Weapons_Harpoon]) StrikeWith(weapon);
        // By last use the shovel would come first. The harpoon has taken its place, so the gun
        // goes before it.
        Assert.Equal([Weapons_Pistol, Weapons_Shovel, Weapons_Harpoon], [Draw(), Draw(), Draw()]);
    }

    [Fact]
    public void A_quicker_blade_says_what_it_loses_from_hiding()
    {
        Wear(Weapons_Shovel);
        var sword = (EquippableInventoryItem)Playthrough.Give(Weapons_HomemadeSword);
        Assert.Contains("Unseen: ", InfoBox.AgainstWorn([sword]));
    }

    [Fact]
    public void An_empty_hand_is_offered_what_he_has_fought_with_before()
    {
        Give(Weapons_PoliceShotgun);
        StrikeWith(Weapons_Pistol);
        var blade = Wear(Weapons_Machete);
        // One blow short of its end, so the strike below breaks it and leaves his hand empty.
        blade.durability = blade.MaxDurability - 1;
        StrikeWith(Weapons_Machete);
        Assert.Null(InHand);
        // The shotgun was there first, but he has never fought with it.
        Assert.Equal(Weapons_Pistol, Draw());
    }

    [Fact]
    public void Whoever_carries_only_tools_beside_his_weapon_is_told_so()
    {
        Wear(Weapons_Machete);
        Give(Weapons_BoneAx);
        game.Step();
        Assert.False(Offer.IsActive);
        // Read before the press, because the press itself adds the message.
        int said = Status.Instance!.QuestMessagesAdded;
        Assert.Equal(Weapons_Machete, Draw());
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
    }

    /// <summary>He gets it before the step that has him take it in hand.</summary>
    [Fact]
    public void A_weapon_that_a_task_wants_is_drawn_like_any_other()
    {
        Wear(Weapons_Paddle);
        InventoryManager.instance!.box!.IsWanted = static item => item == Weapons_SmugglingPistol;
        Give(Weapons_SmugglingPistol);
        Assert.Equal(Weapons_SmugglingPistol, Draw());
    }

    /// <summary>
    /// Only the first flag keeps the shoes off. Whether they were picked up or handed over, and
    /// whether an enemy is after him, makes no difference.
    /// </summary>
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

    [Theory, InlineData(false), InlineData(true)]
    public void Better_clothes_that_he_has_carried_for_long_are_put_on_by_the_same_key(bool isAskedFor)
    {
        Wear(Clothes_HospitalSlippers);
        var box = InventoryManager.instance!.box!;
        // Here the task wants the shoes to be used and not just had, so putting them on is allowed
        // in both cases.
        box.IsWanted = box.IsToBeUsed = item => isAskedFor && item == Clothes_Sneakers;
        HoldfastUtility.AddItem($"{(int)Clothes_Sneakers}", 1);
        game.Wait(16);
        // The offer for new things has run out by now, so the key has to find the shoes among what
        // he carries.
        Assert.Empty(Hero.NewGear.Offered);
        game.Press(GameKeys.PutOn);
        Assert.True(InventoryManager.IsWorn((uint)Clothes_Sneakers));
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
            // The draw key is down only during the first swing, before its blow has landed, and is
            // let go in any other frame.
            if (!IsIdle && Blows.Count == 0) Controls.Press(key);
            else Controls.Release(key);
            return Blows.Count == 3;
        });
        // The first blow still has the machete's 12; the hatchet's 16 begins with the second.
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
        // The second shot has to be waiting here, or there would be nothing for the other key to
        // call off.
        Assert.True(Hero.movementController.IsBlowOnItsWay);

        game.Press(key);
        game.Wait(0.3f);
        Assert.False(Hero.movementController.IsBlowOnItsWay);
        Assert.Equal(key == GameKeys.Draw ? Weapons_Hatchet : Weapons_FlareGun, InHand);
        game.Wait(3);
        // Three seconds would have been enough for the waiting shot, so it was dropped and not
        // just put off.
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
        // The flare gun is still next in turn, but as a weapon he has held and no longer as an
        // offer.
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
        // The pause should last Style.Seconds divided by his attack speed; the button may be ready
        // up to 0.3 seconds early or 0.1 late.
        Assert.InRange(GameTime.Now - shot - Style.Seconds / Hero.currentAttackSpeed, -0.3, 0.1);
        game.Until(() => Hero.currentWeaponGO!.FindDescendant("Loaded")!.IsActive, 0.1f);
    }

    /// <summary>
    /// Lands at least one blow with that weapon on a fresh dummy and returns when he is idle. A
    /// weapon already in hand isn't put on again.
    /// </summary>
    private void StrikeWith(ItemName weapon)
    {
        if (InHand != weapon) Wear(weapon);
        int before = Blows.Count;
        Dummy(1.4f);
        game.Hold(GameKeys.Attack, () => Blows.Count > before);
        UntilIdle(2);
    }

    private static ItemName? Shown(string when)
    {
        Assert.True(Hero.WeaponTurns.Next != null, when);
        return (ItemName)Hero.WeaponTurns.Next.ID;
    }

    /// <summary>
    /// The step before lets the game take in what he has just been given; the one after lets the
    /// change happen before the hand is read.
    /// </summary>
    private ItemName? Draw()
    {
        game.Step();
        game.Press(GameKeys.Draw);
        game.Step();
        return InHand;
    }
}
