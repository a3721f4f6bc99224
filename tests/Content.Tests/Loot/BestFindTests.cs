/*
 * Plays real places one at a time and checks what certain boxes in them hold. Each case starts its
 * own Playthrough, finds the box by its unique name through Looter and compares its contents with
 * an ItemName. The last test goes the other way round: he carries a find before he arrives, and
 * the box must then hold something else.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Loot;

public sealed class BestFindTests
{
    [Theory]
    [InlineData(SceneName.LevelJungleMedium, "CrocodileKeeper", Clothes_TirereinforcedBoots)]
    [InlineData(SceneName.Sewerage, "Drain keeper's chest", Weapons_HarpoonGun)]
    [InlineData(SceneName.Singing_Caves, "DesertersGun", Weapons_MP5Machine)]
    [InlineData(SceneName.AbandonedMinersVillage, "BuildersBarrow", Weapons_NailGun)]
    [InlineData(SceneName.GhostTownHospital, "Gardener", Weapons_Scythe)]
    [InlineData(SceneName.ColdBeach, "Net shed", Weapons_Pitchfork)]
    [InlineData(SceneName.Second_Isle_Behind_the_bridge, "CaptainsChest", Weapons_Harpoon)]
    [InlineData(SceneName.Second_Isle_Behind_the_bridge, "HandedIn", Clothes_SmugglerCaptainSandals)]
    [InlineData(SceneName.Second_Isle_Behind_the_bridge, "BathersWashing", Clothes_MilitaryPants)]
    [InlineData(SceneName.Second_Isle_Behind_the_bridge, "ClockWorks", WeaponUnique_ClockworkPistolTier4)]
    [InlineData(SceneName.Flooded_Village, "Hardship fund", Weapons_Mace)]
    [InlineData(SceneName.Nameless_cave, "Watchman", Weapons_StunBaton)]
    [InlineData(SceneName.Second_Isle_Smugglers_bay, "DiversBag", Weapons_DivingKnife)]
    public void A_far_corner_holds_the_best_find_of_its_place(SceneName place, string box, ItemName find)
    {
        using var game = new Playthrough($"{place}");
        var there = Looter.Box(box);
        // Assert.Single fails on no piece of equipment as well as on two, so this box may hold
        // just one. Other kinds of things beside it are filtered out and don't matter.
        Assert.Equal((uint)find, Assert.Single(there.items.OfType<EquippableInventoryItem>()).ID);
        Assert.True(Spot.IsReachable(game.HeroObject.Position, there.Position), $"No way leads to {box}.");
    }

    [Theory]
    [InlineData(SceneName.Home, "box_home_safe", Clothes_MilitaryBackpack)]
    [InlineData(SceneName.Hospital, "Dispensary shelf", Weapons_EsculapianPistol)]
    [InlineData(SceneName.Hospital, "Linen basket", Clothes_TacticalBackpack)]
    [InlineData(SceneName.Hospital, "Records crate", WeaponUnique_TinLanceTier5)]
    [InlineData(SceneName.Cargo_Ship_Inside, "Confiscated weapons", WeaponUnique_ClockworkPistolTier2)]
    public void Behind_a_code_lies_something_that_nobody_has_on_him(SceneName place, string box, ItemName find)
    {
        using var game = new Playthrough($"{place}");
        // Asks for presence alone, so other things may lie beside the find.
        Assert.True(Looter.Box(box).ExistItem((int)find));
    }

    [Fact]
    public void Whoever_carries_a_best_find_already_finds_something_else()
    {
        using var game = new Playthrough(prepare: static () => PlayerPrefsExtend.SetFloat("LVL", 7));
        // Must come before Travel, so that he already has the boots when he reaches the box which,
        // in the first test, holds them.
        Playthrough.Give(Clothes_TirereinforcedBoots);
        game.Travel(SceneName.LevelJungleMedium);
        Assert.False(Looter.Box("CrocodileKeeper").ExistItem((int)Clothes_TirereinforcedBoots));
    }
}
