/*
 * Furnishes and upgrades the hero's home, by clicks in the game's windows or direct calls to
 * Builder, and reads the outcome from building items, drawn objects and the inventory. A restart
 * or a trip in the middle of a test makes the later assertions speak of what was stored, so pieces
 * are then fetched again by their unique name.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Building;

public sealed class FurnitureTests : AtHome
{
    [Fact]
    public void A_box_is_labelled_and_upgraded_from_its_window_and_keeps_all_that_it_had()
    {
        // The planks lie in the box that is to be upgraded, the nails in the bag, and both must
        // count towards the cost. Of 7 planks 1 is left and of 4 nails none, while the spare box
        // in the bag must not be used up.
        Fill(BoxOf(Named(HallBox)), Resources_WoodPlank, 7);
        Playthrough.Give(Resources_Nails, 4);
        Playthrough.Give(Furniture_Box);
        Open(Named(HallBox));
        game.Click("Sticker");
        game.Click("AirMail");
        game.Click("Choices/Tools");
        game.Click("Apply");
        game.Click("Box/Upgrade");
        game.Click("UpgradeNow");
        game.Wait(1);
        // Checked before the restart, since the window that is already open must take on the
        // larger size without being opened again.
        Assert.Equal(20u, InventoryManager.instance!.box!.collectionSize);

        game.Restart();
        var box = BoxOf(Named(HallBox));
        Assert.Equal("Middle Box", Named(HallBox).blueprintName);
        Assert.Equal(new BoxStickerData(2, 6), box.sticker);
        Assert.Equal(1u, box.items[0]!.currentStackSize);
        Assert.Equal(20, GameManager.Instance!.gold);
        Assert.Equal(0, Playthrough.Count(Resources_Nails));
        Assert.Equal(1, Playthrough.Count(Furniture_Box));
    }

    [Theory]
    [InlineData(Furniture_ArmorStand, Clothes_Sneakers, 3)]
    [InlineData(Furniture_ShootingStand, Weapons_HuntingRifle, 0)]
    public void A_stand_takes_only_what_it_can_show_and_keeps_it(ItemName kind, ItemName fitting, int slot)
    {
        string name = Put(kind.ToString(), 18, 3).uniqueName;
        Playthrough.Give(Weapons_Cudgel);
        Playthrough.Give(fitting);
        game.Wait(0.2f);
        Open(Named(name));
        // The cudgel must be refused here and again by GiveAll; Assert.Single below would find it
        // beside the fitting piece.
        game.Do("drag Inventory/Slot 1 to Stand/Slot 2");
        game.Click("GiveAll");
        game.Restart();
        var held = Builder.Drawn(Named(name))!.buildingItemGO.Need<StandTrigger>().items;
        Assert.Equal((uint)fitting, held[slot]!.ID);
        Assert.Single(held, item => item != null);

        Open(Named(name));
        game.Click("Stand/TakeAll");
        Assert.Contains(InventoryManager.GetAllCurrentEquippableItemsInventory(), item => item.ID == (uint)fitting);
    }

    [Fact]
    public void A_task_counts_what_was_improved_since()
    {
        // Taken first because the count is compared as a difference. The improved stakes must
        // raise the count for the basic kind, but not the one for tier 3.
        int stood = QuestBuildings.CountByResult(Furniture_Stakes);
        Put(Home.GetNextLevelBuildingBleprint(Blueprint("Stakes"))!.name, 5, 9);
        Assert.Equal(stood + 1, QuestBuildings.CountByResult(Furniture_Stakes));
        Assert.Equal(0, QuestBuildings.CountByResult(Furniture_StakesTier3));
    }

    [Fact]
    public void Comfort_counts_the_pieces_that_stand_however_often_they_are_redrawn_and_lasts_on_a_trip()
    {
        var hunger = InventoryMain.Instance!.areaAffector!.GetAllInChildren<AreaStatAffector>()
            .First(one => one.stat == ItemManager.database.Hero.statHunger);
        // Repairing redraws the pieces. If a redraw added their comfort once more, the ratio would
        // climb above 1.06.
        Builder.RepairBuildings();
        game.Step();
        Assert.Equal(1.06f, hunger.onStayChangeInterval / hunger.onStayChangeIntervalBase, 3);
        game.Travel(SceneName.LevelJungleEasy);
        Assert.Equal(1.06f, hunger.onStayChangeInterval / hunger.onStayChangeIntervalBase, 3);
    }

    [Fact]
    public void Whoever_comes_home_stands_clear_of_his_own_stakes()
    {
        game.Travel(SceneName.LevelJungleEasy);
        game.Travel(SceneName.Home);
        var arrival = game.HeroObject.Position;
        // Searches the 26 by 26 grid for the existing cell nearest to the arrival point, so that
        // the stakes stand where he would appear.
        var (i, j) = (from x in Enumerable.Range(0, 26) from y in Enumerable.Range(0, 26) where Builder.CellAt(x, y) != null select (x, y))
            .MinBy(cell => Vector3.Distance(Builder.WorldPosition(Builder.CellAt(cell.x, cell.y)!), arrival));
        Put("Stakes", i, j);
        game.Travel(SceneName.LevelJungleEasy);
        game.Travel(SceneName.Home);
        // At least 0.1 shows that he was moved aside, at most 2 that he still arrives nearby.
        Assert.InRange(Vector3.Distance(arrival, game.HeroObject.Position), 0.1f, 2);
        Assert.True(NavQuery.Nearest(game.HeroObject.Position, 0.05f, out _, NavQuery.Walkable, keepsClear: true));
    }
}
