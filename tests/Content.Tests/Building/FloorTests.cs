/*
 * Checks what follows from floors that lie Builder.floorHeight above the ground: ladders as the
 * way up, what happens to the hero and to things when steps or floors go or come, and where
 * furniture is suggested. Put and PullDownSteps change the house without the building rules and
 * costs. The game then runs on or restarts, and the tests compare heights or ask whether a place
 * can be reached.
 */
using Cell = Tavrel.Game.Building.Cell;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Content.Tests.Building;

public sealed class FloorTests : AtHome
{
    private static int Ladders => Home.GetAllBuildingItems().Count(item => item.Kind == ConstructionTypes.Ladder);

    [Fact]
    public void A_house_from_the_time_of_flat_floors_is_given_steps_once()
    {
        int atFirst = Ladders;
        PullDownSteps();
        // A second floor away from the house, so that the steps given later must serve both.
        Put("Floor", 12, 3);
        Put("Floor", 12, 4);
        Assert.False(CanReach(25, 3));
        Assert.False(CanReach(12, 4));
        // The key marks a house that has already been given its steps. Without it the restart
        // treats this one as old and adds ladders; the restart at the end keeps the key and must
        // leave the count at 0.
        PlayerPrefsExtend.DeleteKey("HomeHasSteps");
        game.Restart();
        game.Wait(1);
        Assert.Equal(2, atFirst);
        Assert.Equal(2, Ladders);
        game.Until(() => Status.Instance!.PassingTalk!.line.IsActive, 30); // he is told
        Assert.True(CanReach(12, 4));
        game.WalkTo(OnFloor(22, 3));
        Assert.Equal(Builder.floorHeight, PlayerMainCharacterController.Instance!.Position.Y, 0.01f);
        game.WalkTo(OnFloor(25, 3));

        PullDownSteps();
        game.Restart();
        game.Wait(1);
        Assert.Equal(0, Ladders);
    }

    [Fact]
    public void Who_pulls_down_the_steps_below_him_comes_down_all_the_same()
    {
        game.WalkTo(OnFloor(22, 3));
        Assert.Equal(Builder.floorHeight, PlayerMainCharacterController.Instance!.Position.Y, 0.01f);
        game.Press(GameKeys.Build);
        // The steps vanish while the hero is up on the floor and building mode is on. After
        // leaving the mode he has to stand at height 0 and not be stuck above.
        PullDownSteps();
        game.Press(GameKeys.Build);
        game.Wait(1);
        Assert.Equal(0, PlayerMainCharacterController.Instance.Position.Y, 0.01f);
    }

    [Fact]
    public void A_kit_whose_floor_is_pulled_down_stands_on_the_ground()
    {
        var floor = Put("Floor", 12, 9);
        var kit = Builder.Drawn(Put("ATV", 12, 9))!.buildingItemGO;
        game.Step();
        Assert.Equal(Builder.floorHeight, kit.Position.Y);
        // Only the floor is removed. The kit stays and must sink from floorHeight to 0 within one
        // step.
        Builder.RemoveBuildingItemGameObject(floor);
        game.Step();
        Assert.Equal(0, kit.Position.Y);
    }

    [Fact]
    public void What_stands_below_the_edge_of_a_floor_he_uses_from_there_when_that_is_the_shorter_way()
    {
        var deck = new Vector3(0, 0, 6);
        var cell = Builder.CellAt(deck + new Vector3(2, 0, 0))!;
        var net = Builder.Drawn(Put(nameof(ItemName.Furniture_FishingNet), cell.mapI, cell.mapJ))!.buildingItemGO;
        // The hero starts up on the floor, two units to one side of the deck's middle, and the net
        // lies two units to the other. If he climbed down to use it, his height at the end would
        // not be floorHeight.
        game.PutHero(deck + new Vector3(-2, Builder.floorHeight, 0));
        game.Wait(1);
        PlayerMainCharacterController.Instance!.GoAllTheWayTo(net.Position);
        game.Until(static () => InventoryWindow.Instance!.window.isVisible, 2);
        Assert.Equal(Builder.floorHeight, PlayerMainCharacterController.Instance.Position.Y, 0.01f);
    }

    [Fact]
    public void Furniture_is_not_suggested_before_a_door()
    {
        Put("Floor", 12, 3);
        Put("Floor", 13, 3);
        Put("Floor", 14, 3);
        Put("Floor", 15, 3);
        Put("Door", 13, 3, Cell.Positions.Right);
        Builder.currentBlueprint = Blueprint("Box");
        var suggested = Builder.FindAvailableCells([.. Enumerable.Range(12, 4).Select(i => Builder.CellAt(i, 3)!)], 3, 13, 3);
        // The door is on the right side of 13, so it opens between 13 and 14. Those two cells drop
        // out, and 12 and 15 remain.
        Assert.Equal([12, 15], suggested.Select(cell => cell.mapI).Order());
    }

    [Fact]
    public void What_lies_where_a_floor_is_laid_is_on_top_of_it_at_the_next_visit()
    {
        Playthrough.Give(ItemName.Resources_Rope);
        game.PutHero(Builder.WorldPosition(Builder.CellAt(17, 8)!));
        PlayerMainCharacterController.Instance!.TakeDamage(500, DamageType.Hit);
        game.Until(() => Remains != null, 20);
        // The floor goes where the remains really lie, which need not be the cell in which the
        // hero was hit.
        var cell = Builder.CellAt(Remains!.Position)!;
        Put("Floor", cell.mapI, cell.mapJ);
        game.Restart();
        game.Wait(1);
        // Remains searches the scene at each use, so after the restart this is the box as it was
        // loaded and not the old object.
        Assert.Equal(Builder.floorHeight, Remains!.Position.Y, 0.01f);
    }

    /// <summary>
    /// Null as long as no box with the corpse key is in the scene; the test waits for that to
    /// change.
    /// </summary>
    private static BoxTrigger? Remains =>
        World.FindAll<BoxTrigger>().Find(box => box.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey);

    private static Vector3 OnFloor(int i, int j) => Builder.WorldPosition(Builder.CellAt(i, j)!) + new Vector3(0, Builder.floorHeight, 0);

    private static void PullDownSteps()
    {
        // FindAll makes a list of its own, so removing ladders does not disturb the loop.
        foreach (var ladder in Home.GetAllBuildingItems().FindAll(item => item.Kind == ConstructionTypes.Ladder))
            Builder.RemoveBuildingItemGameObject(ladder);
    }

    private static bool CanReach(int i, int j)
    {
        // The mesh must be renewed first, since pieces may just have been put up or pulled down.
        Builder.UpdateNavMesh();
        // The nearest walkable point has to be higher than 1, which rules out the ground under the
        // floor. Only then is a path sought to it from a fixed point on the ground.
        return NavQuery.Nearest(OnFloor(i, j), 1, out var place) && place.Y > 1 && NavQuery.Find(new(-2.8f, 0, 1.2f), place, new());
    }
}
