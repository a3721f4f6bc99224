/*
 * Checks the benches that work through the book's window: assembly lines at the weapon desks, the
 * table that takes junk apart and the table for found tiers. Stand puts a bench up under a fixed
 * name so that it finds its saved records, and Open uses it, after which Book shows that bench's
 * plans and lines. A line takes its parts when it is started and goes on by the clock while the
 * hero is away. Its state is read from Book.offer, which goes from SpeedUp to PickUp when the work
 * is done.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

public sealed class DeskTests : InTheWorkshop
{
    [Fact]
    public void A_line_works_while_he_is_away_and_keeps_its_result_until_there_is_room()
    {
        var desk = StartAnAxe();
        Assert.Equal([false, true, true, true], Book.assemblyLines.Select(line => line.Disabled));
        Assert.Equal(CraftAction.SpeedUp, Book.offer.Action);
        Assert.Equal(0, Count(Resources_IronBar));
        game.Choose(Weapons_IronPickaxe);
        Assert.Equal((uint)Weapons_IronPickaxe, Book.shownBlueprint!.resultItem!.ID);
        // The first line is busy and the other three are disabled, so another plan can be looked
        // at but not begun. Digit1 goes back to the line itself.
        Assert.Equal(CraftAction.Notice, Book.offer.Action);
        game.Press(Key.Digit1);
        Assert.Equal(CraftAction.SpeedUp, Book.offer.Action);
        Assert.True(desk.Need<AudioCraftingEffect>().IsPlaying);

        StayAway(61);
        Playthrough.Wear(Weapons_Cudgel);
        FillBag();
        // The bench has to be put up again after the restart, and the same name lets it find the
        // line that was started before.
        desk = Stand(Furniture_WeaponsMeleeDeskTier2);
        game.Until(() => desk.Need<CraftingEffect>().MarkArrows!.IsActive, 3);
        Open(desk);
        // With the bag full, the first press only moves a stack of paint into a box, and the offer
        // stays PickUp. The second press takes the ax.
        game.Press(GameKeys.TakeAll);
        Assert.Equal(CraftAction.PickUp, Book.offer.Action);
        Assert.Equal((uint)Resources_Paint, Assert.Single(HomeStock.InBoxes).ID);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(1, Count(Weapons_IronAx));
        Assert.False(Book.currentLine!.Busy);
    }

    [Fact]
    public void Gold_finishes_a_line_and_is_paid_once()
    {
        State.SaveGold(10);
        StartAnAxe();
        game.Do("double SpeedUp");
        // The double click costs two gold once, not four.
        Assert.Equal(8f, State.gold);
        Assert.Equal(CraftAction.PickUp, Book.offer.Action);
        game.Choose(Weapons_IronPickaxe);
        Assert.Equal(CraftAction.PickUp, Book.offer.Action);
    }

    [Theory]
    [InlineData("num=0&catID=0&ID=119&dat=99999999999", CraftAction.SpeedUp)]
    [InlineData("num=0&catID=77&ID=119&dat=5", CraftAction.PickUp)]
    [InlineData("num=0&catID=0&ID=9999&dat=5", CraftAction.NeedLevel)]
    public void An_odd_record_starts_anew_or_is_finished_or_counts_as_free(string record, CraftAction offered)
    {
        // The key must carry the name that Stand gives to this bench, and the record must be there
        // before the bench is put up, since that is when it reads its lines.
        PlayerPrefsExtend.SetString("Bench 282_AssemblyLine_0", record);
        Open(Stand(Furniture_WeaponsMeleeDeskTier2));
        Assert.Equal(offered, Book.offer.Action);
        Assert.InRange(Book.currentLine!.counter, 0, 60);
    }

    [Fact]
    public void A_desk_lists_its_own_kind_and_makes_no_tier_above_its_level()
    {
        // High enough that no level stands in the way, so what bars the pistol can only be the
        // tier of the desk.
        GrowTo(25);
        Open(Stand(Furniture_WeaponsShootingDeskTier2));
        var listed = Book.entries.Select(entry => (ItemName)entry.blueprint.resultItem!.ID).ToArray();
        Assert.True(listed.Contains(Modifiers_BarrelTier2));
        Assert.False(listed.Contains(Weapons_IronAx));
        Assert.False(listed.Contains(Weapons_HomemadeRevolver));
        game.Choose(Weapons_Pistol);
        Assert.Equal((CraftAction.Notice, "Inventory/CraftingUpgradeNeeded_Name"), Book.offer);
    }

    /// <summary>
    /// Nothing left costs nothing, and the price steps up between whole seconds: 3000 seconds left
    /// cost 19, 3001 cost 20.
    /// </summary>
    [Theory]
    [InlineData(300, 95, 4), InlineData(300, 30, 1), InlineData(300, 0, 0), InlineData(421, 421, 14), InlineData(3600, 481, 15)]
    [InlineData(3600, 3000, 19), InlineData(3600, 3001, 20)]
    public void The_price_of_time(float duration, float left, int gold) => Assert.Equal(gold, CraftingTime.SpeedUpPrice(duration, left));

    [Fact]
    public void Wear_lessens_what_comes_back()
    {
        (ItemName, uint, float, uint, uint)[] cases =
        [
            (Resources_Nails, 4, 1, 3, 3), (Resources_Nails, 4, .5f, 1, 3), (Resources_Nails, 4, .1f, 0, 1), (Resources_WeaponParts, 4, .1f, 1, 1),
            (Resources_Nails, 2, .5f, 0, 2), (Resources_Nails, 1, 1, 1, 1),
        ];
        foreach (var (part, amount, left, least, most) in cases)
            Assert.Equal((least, most), CraftingWindowStandard.GetDisassembleAmount(new(ItemManager.database[part], amount), left));
    }

    [Fact]
    public void Junk_comes_apart_one_at_a_time_and_not_into_a_full_bag_unless_it_leaves_its_place()
    {
        Give((Trash_Chain, 2));
        FillBagWithoutBoxes();
        Open(Stand(Furniture_TableforParsingTier2));
        game.Press(GameKeys.TakeAll);
        Assert.Equal(2, Count(Trash_Chain));
        // Frees one slot. The first press fills it with the scrap of one chain, and the next press
        // does not touch the second chain.
        InventoryManager.RemoveItem(Resources_Paint, 20);
        game.Press(GameKeys.TakeAll);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(1, Count(Trash_Chain));
        Assert.Equal(2, Count(Resources_ScrapMetal));
        Assert.Equal(CraftAction.Notice, Book.offer.Action);

        InventoryManager.RemoveItem(Resources_ScrapMetal, 2);
        FillBag();
        // The bag is full again, but the last chain gives up its own slot, and the scrap goes
        // there.
        game.Choose(Trash_Chain);
        game.Press(GameKeys.TakeAll);
        Assert.Equal((0, 2), (Count(Trash_Chain), Count(Resources_ScrapMetal)));
    }

    [Fact]
    public void A_found_tier_is_assembled_at_once_and_no_other()
    {
        GrowTo(10);
        Playthrough.Give(Resources_BlueprintUnionGavelTier2).Use();
        Give((Resources_IronBar, 8), (Resources_WoodPlank, 4), (Resources_Leather, 3));
        Open(Stand(Furniture_UniversalAssemblyTable));
        Assert.Equal("Inventory/BlueprintNoLearned_Label", Book.offer.Term);
        // The first tier hasn't been learned and is refused; the second is the one whose plan he
        // used. It is in his hand without any waiting.
        game.Press(Key.Digit2);
        game.Press(GameKeys.TakeAll);
        Assert.Equal((uint?)WeaponUnique_UnionGavelTier2, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID);
        Assert.Equal(0, Count(Resources_IronBar));
    }

    private SceneObject StartAnAxe()
    {
        GrowTo(8);
        Give((Resources_IronBar, 3), (Resources_WoodPlank, 2), (Resources_Rope, 2));
        var desk = Open(Stand(Furniture_WeaponsMeleeDeskTier2));
        game.Choose(Weapons_IronAx);
        game.Click("Details/Assemble");
        return desk;
    }
}
