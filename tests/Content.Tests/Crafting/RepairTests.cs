/*
 * Checks repairs with kits, repairs of broken things with parts, and what windows, cards and signs
 * say about them. Most tests give the hero an item, set its durability by hand, open the repair
 * window with a kit and press its buttons as a player would. Durability counts wear upwards, from
 * 0 for sound to MaxDurability for broken, whereas DurabilityPercentage tells what is left. A kit
 * takes all the wear away but lowers the attainable maximum by a tenth, and many of the numbers
 * here follow from that.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

public sealed class RepairTests : InTheWorkshop
{
    [Fact]
    public void Each_repair_with_a_kit_costs_a_tenth_of_the_maximum_and_a_sound_item_takes_none()
    {
        var gun = Playthrough.Give(Weapons_AK74);
        Playthrough.Give(Clothes_Postbag);
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit, 2));
        game.Wait(.2f);
        Assert.Equal([gun], window.Listed);
        // The gun is new, so there is nothing to mend even with two kits at hand.
        Assert.False(window.CanRepair());
        game.Press(Key.Escape);

        // Each round wears the gun by 3/10 and mends it with one kit. The first repair ends at .9
        // and the second at .8, because the tenth lost to the first never comes back.
        foreach (float left in (float[])[.9f, .8f])
        {
            gun.durability = gun.MaxDurability * 3 / 10;
            window.Open(InventoryManager.Find((uint)Resources_WeaponRepairKit)!);
            game.Wait(.5f);
            Assert.True(window.CanRepair());
            game.Click("RepairButton");
            Assert.Equal(left, gun.DurabilityPercentage, .01f);
            game.Wait(.5f);
            Assert.False(window.window.isVisible); // nothing is left to mend
        }
        // The gun is worn again so that the missing kit is the one thing left that can forbid the
        // repair.
        gun.durability = gun.MaxDurability * 3 / 10;
        Assert.Equal(0, Count(Resources_WeaponRepairKit));
        Assert.False(window.CanRepair());
    }

    [Fact]
    public void The_window_lists_unique_weapons_too_and_opens_on_what_is_worn_most()
    {
        // The tenths are wear, so the second weapon, with 3/10 left, is the one to open on. It is
        // given last, and the assertion on KitFor shows that a unique weapon takes the common
        // weapon kit.
        foreach (var (weapon, tenths) in new[] { (Weapons_AK74, 4), (WeaponUnique_UnionGavelTier2, 7) })
        {
            var item = Playthrough.Give(weapon);
            item.durability = item.MaxDurability * tenths / 10;
        }
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        game.Wait(.2f);
        Assert.Equal((uint)WeaponUnique_UnionGavelTier2, window.currentItem?.ID);
        Assert.Equal(Resources_WeaponRepairKit, RepairKitUI.KitFor(window.currentItem!));
    }

    [Fact]
    public void The_key_of_the_bag_also_closes_what_has_been_opened_from_it()
    {
        game.Press(GameKeys.Bag);
        game.Wait(.3f);
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        game.Wait(.3f);
        // A single press has to close both windows, the one of the kit and the bag beneath it.
        game.Press(GameKeys.Bag);
        game.Wait(.5f);
        Assert.False(window.window.isVisible);
        Assert.False(InventoryWindow.Instance!.window.isVisible);
    }

    [Fact]
    public void Kits_for_all_that_needs_one_come_along_from_his_boxes()
    {
        // Two weapons need a kit and the third is sound, so two kits are wanted.
        foreach (var worn in (ItemName[])[Weapons_AK74, Weapons_Machete]) Wear(Playthrough.Give(worn), 7);
        Wear(Playthrough.Give(Weapons_FlareGun), 0);
        StartBox.AddItem((int)Resources_WeaponRepairKit, 3);
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        game.Wait(.5f);
        // One kit was in the bag already, so just one of the three in the box comes along: 1 + 1 =
        // 2.
        Assert.Equal(2, Count(Resources_WeaponRepairKit));
        foreach (string worn in (string[])["Listed 1", "Listed 2"])
        {
            game.Click(worn);
            game.Click("RepairButton");
            Assert.Equal(.9f, window.currentItem!.DurabilityPercentage, .01f);
        }
        // Both kits in the bag are spent by now, while two still lie in the box. Painting the
        // window again must not fetch them, so the button stays dead.
        Wear(window.currentItem!, 7);
        window.RepaintLayout();
        Assert.False(window.repairButton.IsUsable);

        static void Wear(InventoryItemBase item, int tenths) => item.durability = item.MaxDurability * tenths / 10;
    }

    /// <summary>
    /// The kit is used straight from its slot in the box, without being carried to the bag first.
    /// The final count of 0 shows that this very kit was spent.
    /// </summary>
    [Fact]
    public void A_kit_out_of_an_open_box_serves_at_once()
    {
        var gun = Playthrough.Give(Weapons_AK74);
        gun.durability = gun.MaxDurability / 2;
        StartBox.AddItem((int)Resources_WeaponRepairKit, 1);
        game.PutHero(StartBox.Position + StartBox.Object.Forward, StartBox.Object);
        game.Wait(.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => game.Sees("Box/Slot 1"), 3);
        game.Click("Box/Slot 1");
        game.Wait(.5f);
        game.Press(GameKeys.UseItem);
        game.Wait(.5f);
        game.Click("RepairButton");
        Assert.Equal(.9f, gun.DurabilityPercentage, .01f);
        Assert.Equal(0, Count(Resources_WeaponRepairKit));
    }

    /// <summary>
    /// The percentage is what the held gun has left. A first repair leads to 90, so at 82 it would
    /// bring 8 and cost 10, and the spare at 50 goes first. At 70 it brings 20, which is worth the
    /// 10, and the held gun comes first though the spare is worn more.
    /// </summary>
    [Theory, InlineData(82, false), InlineData(70, true), InlineData(19, true)]
    public void A_kit_begins_with_what_he_holds_unless_a_repair_takes_more_from_it_than_it_gives(int percent, bool isHeldFirst)
    {
        var held = Playthrough.Give(Weapons_AK74);
        held.Use();
        var spare = Playthrough.Give(Weapons_Machete);
        held.durability = held.MaxDurability * (100 - percent) / 100; // it counts up
        spare.durability = spare.MaxDurability / 2;
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        Assert.Same(isHeldFirst ? held : spare, window.currentItem);
    }

    /// <summary>
    /// With 32 lost a repair brings the sword from 68 to 90, more than the 10 it costs, so it comes
    /// first. With 0 lost there is nothing to gain and the window turns to the spare.
    /// </summary>
    [Theory, InlineData(32, true), InlineData(0, false)]
    public void A_kit_begins_with_a_dearer_spare_only_while_the_weapon_in_his_hand_is_sound(int lost, bool isHeldFirst)
    {
        var held = Playthrough.Give(Weapons_HomemadeSword);
        held.Use();
        held.durability = held.MaxDurability * lost / 100;
        var other = Playthrough.Give(Weapons_HarpoonGun);
        // The spare is worn more than the sword in both cases, so wear alone can't explain why the
        // sword is chosen.
        other.durability = other.MaxDurability * 8 / 10;
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        Assert.Same(isHeldFirst ? held : other, window.currentItem);
    }

    [Fact]
    public void A_kit_begins_with_what_the_bag_marks_for_mending()
    {
        // The percentage is what is left, so the helmet at 20 is in a worse state than the armour
        // at 45. Both are worn on the body, which leaves their condition to decide.
        var helmet = Worn(Clothes_FootballHelmet, 20);
        Worn(Clothes_MilitaryBodyArmor, 45);
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_ArmorRepairKit));
        Assert.Same(helmet, window.currentItem);

        // Takes what is left in percent and turns it into wear: 20 left becomes 80 hundredths of
        // the maximum.
        static InventoryItemBase Worn(ItemName garment, int percent)
        {
            var worn = Playthrough.Give(garment);
            worn.Use();
            worn.durability = worn.MaxDurability * (100 - percent) / 100;
            return worn;
        }
    }

    /// <summary>
    /// The rifle has 18 percent left. With nothing lost to earlier repairs a kit lifts it to 90, a
    /// gain of 72 for 10. With 70 lost the next repair could reach only 100 - 70 - 10 = 20, a gain
    /// of 2 for 10, so no kit is named.
    /// </summary>
    [Theory, InlineData(0, true), InlineData(70, false)]
    public void A_card_names_a_kit_only_where_that_brings_more_than_it_takes(int lost, bool isNamed)
    {
        var rifle = Playthrough.Give(Weapons_HuntingRifle);
        rifle.repair = lost;
        rifle.durability = rifle.MaxDurability * 82 / 100;
        Assert.Equal(isNamed, MendingTip.Of(rifle) != "");
    }

    /// <summary>
    /// The two levels lie on either side of the one from which the kit's blueprint can be learned,
    /// so a change of that level in the game data breaks this test.
    /// </summary>
    [Theory, InlineData(8, false), InlineData(9, true)]
    public void A_card_says_first_that_he_can_learn_to_make_the_kit(int level, bool canLearn)
    {
        GrowTo(level);
        var helmet = Playthrough.Give(Clothes_MilitaryHelmet);
        helmet.durability = helmet.MaxDurability * 8 / 10;
        // The expected ending is built from the same translation and the key bound at present, so
        // neither a new wording nor another binding upsets the comparison.
        string learn = Translations.Fill(Translations.Format("TipsPartsFind/Learn"), ("key", Controls.Actions.Shown(GameKeys.Blueprints).Cap()));
        Assert.Equal(canLearn, MendingTip.Of(helmet).EndsWith(learn));
    }

    [Fact]
    public void What_is_asked_for_says_how_many_more_lie_at_home()
    {
        Give((Resources_Rope, 2));
        StartBox.AddItem((int)Resources_Rope, 5);
        var rope = ItemManager.database[Resources_Rope];
        // The 2 in the bag are enough for 2, so nothing is said. For 3 the note names all that
        // lies in the box, 5, and not the 1 that is missing.
        Assert.Null(QuestItemsJournalController.FaceOf(rope, 2).Note);
        Assert.Equal("5 at home", QuestItemsJournalController.FaceOf(rope, 3).Note);
    }

    [Fact]
    public void No_card_lies_over_the_figures_of_the_chosen_thing()
    {
        var gun = Playthrough.Give(Weapons_AK74);
        var other = Playthrough.Give(Weapons_FlareGun);
        InventoryManager.instance!.repairKit!.Open(Playthrough.Give(Resources_WeaponRepairKit));
        game.Wait(.5f);
        game.Click("Listed 1");
        // The other item is pointed at first, to prove that cards do appear in this window. Only
        // then does the missing card over the chosen item mean anything.
        game.Do("move Listed 2");
        Assert.Same(other, InfoBox.Instance!.currentItem);
        game.Do("move Listed 1");
        Assert.Same(gun, InventoryManager.instance.repairKit.currentItem);
        Assert.Null(InfoBox.Instance.currentItem);
    }

    [Fact]
    public void The_sign_of_a_worn_garment_turns_sound_as_it_is_mended()
    {
        var cap = Playthrough.Give(Clothes_FlatCap);
        cap.Use();
        cap.durability = cap.MaxDurability * 9 / 10;
        // Durability was set behind the game's back, so the sign has to be told. After the repair
        // nobody calls this, which makes the last assertion a check that mending refreshes the
        // sign by itself.
        PlayerMainCharacterController.Instance!.UpdateArmorUI();
        var sign = Status.Instance!.HeadArmor!;
        Assert.Equal(UIArmorDurabilityController.State.Red, sign.state);
        InventoryManager.instance!.repairKit!.Open(Playthrough.Give(Resources_ArmorRepairKit));
        game.Wait(.5f);
        game.Click("RepairButton");
        Assert.Equal(UIArmorDurabilityController.State.Normal, sign.state);
    }

    [Fact]
    public void The_window_shows_what_a_repair_really_brings_to_a_gun_of_five_shots()
    {
        var gun = Playthrough.Give(Weapons_FlareGun);
        gun.durability = gun.MaxDurability - 1;
        var window = InventoryManager.instance!.repairKit!;
        window.Open(Playthrough.Give(Resources_WeaponRepairKit));
        game.Wait(.5f);
        // Read before the click, since the repair changes the figures in the window.
        string promised = window.readings[3].Percent.Text;
        game.Click("RepairButton");
        // Compared with what the gun really has, and not with a fixed 90: with so few shots a
        // tenth of the maximum is no whole number, and rounding shows in the result.
        Assert.Equal($"{MathF.Round(100 * gun.DurabilityPercentage)}%", promised);
    }

    [Fact]
    public void A_modification_is_only_used_up_when_it_is_installed()
    {
        // The part is searched for by what the gun accepts, in its own rarity, so the test depends
        // on no particular modification.
        var gun = Playthrough.Give(Weapons_AK74);
        var part = Playthrough.Give((ItemName)ItemManager.database.items
            .First(item => item.rarity == gun.rarity && gun.CanInstallWeaponModification(item.WeaponModificationType)).ID);
        // Name and kind are noted now, because installing uses the item up.
        var (name, kind) = ((ItemName)part.ID, part.WeaponModificationType);
        var window = InventoryManager.instance!.GetModificationWindowUI()!;
        // The first round only chooses the part and leaves, which must cost nothing. The second
        // does the same and installs it. The order matters, as the part is gone afterwards.
        foreach (bool installs in (bool[])[false, true])
        {
            window.window.Show();
            game.Wait(.2f);
            game.Click("Modify");
            game.Click("Listed 1");
            if (installs) game.Click("Install");
            game.Press(Key.Escape);
            Assert.Equal(installs ? 0 : 1, Count(name));
            Assert.Equal(installs, gun.InstalledWeaponModifications?.Contains(kind) == true);
        }
    }

    [Fact]
    public void A_broken_thing_takes_its_parts_once_and_tells_its_quest()
    {
        var pump = Beside(thing => thing.Broken("Well", "wrench", "Pumping", RepairOptions.Set1));
        var heard = game.Overhear("Pumping:Repaired", "Pumping");
        // The repair takes 4 wood and 4 nails, so this is one nail short and the window has to
        // refuse.
        Give((Resources_Wood, 5), (Resources_Nails, 3));
        pump.ApplyInteraction();
        game.Wait(.2f);
        var window = InventoryManager.instance!.repair!;
        Assert.False(window.CanRepair());

        Give((Resources_Nails, 5), (Resources_Wood, 4));
        // The hero now has 9 wood and 8 nails. One repair leaves 5 and 4, and a second that also
        // took its parts would leave 1 and 0.
        window.Repair();
        window.Repair();
        Assert.Equal(5, Count(Resources_Wood));
        Assert.Equal(4, Count(Resources_Nails));
        Assert.True(pump.isRepaired);
        Assert.False(pump.CanInteract);
        Assert.NotEmpty(heard);
    }

    [Fact]
    public void At_home_a_repair_fetches_what_lies_in_his_boxes()
    {
        var pump = Beside(thing => thing.Broken("Well", "wrench", "Pumping", RepairOptions.Set1));
        Give((Resources_Wood, 3), (Resources_Nails, 4));
        StartBox.AddItem((int)Resources_Wood, 1);
        pump.ApplyInteraction();
        game.Wait(.2f);
        // With 3 wood in the bag and 1 in the box, the window's own check still says no. It is the
        // button that fetches the missing piece and then repairs.
        Assert.False(InventoryManager.instance!.repair!.CanRepair());
        game.Click("PositiveButton");
        game.Wait(.2f);
        Assert.True(pump.isRepaired);
        Assert.Equal(0, Count(Resources_Wood));
        Assert.Equal(0u, HomeStock.Stored((uint)Resources_Wood));
    }

    [Fact]
    public void A_broken_bench_works_once_it_is_repaired()
    {
        var mixer = Beside(thing => thing.BrokenBench("Mixer 1", BlueprintCategory.ConcreteMixer, RepairOptions.Set1, "wrench"));
        Give((Resources_Wood, 4), (Resources_Nails, 4));
        mixer.ApplyInteraction();
        game.Wait(.2f);
        game.Click("PositiveButton");
        game.Wait(.2f);
        // The same interaction that opened the repair before must now open the slots of the bench.
        mixer.ApplyInteraction();
        Assert.True(Slots.window.isVisible);
    }

    /// <summary>
    /// Sets up a thing one step from the hero, within his reach. It is switched off while fit
    /// equips it, so that its parts start only when they are complete, and the wait lets them do so
    /// before the test goes on.
    /// </summary>
    private T Beside<T>(Func<SceneObject, T> fit)
    {
        var thing = new SceneObject("Thing") { Position = game.HeroObject.Position + Vector3.UnitX };
        thing.SetActive(false);
        var fitted = fit(thing);
        thing.SetActive(true);
        game.Wait(.2f);
        return fitted;
    }
}
