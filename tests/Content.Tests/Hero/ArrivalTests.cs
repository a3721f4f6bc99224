/*
 * Checks how the hero enters a scene when he travels by vehicle. The means of travel is stored in
 * the preferences before the scene starts, or saved in the running game before Travel, and the
 * scene then plays his arrival while IsArriving is true. The tests wait for that to end, then look
 * at where he and the vehicle stand, at his animation and at whether he can move on.
 */
namespace Tavrel.Content.Tests.Hero;

public sealed class ArrivalTests
{
    private const string Forest = "LevelJungleEasy", Cave = "Small_Cave_1_T1";

    /// <summary>
    /// Read anew at each use, so it still gives the current hero after a change of scene.
    /// </summary>
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    private static Playthrough ByQuadBike(string scene, bool hasFuel = true) => new(scene, prepare: () =>
    {
        PlayerPrefsExtend.SetInt("TravelTransport", (int)Transport.ATV);
        PlayerPrefsExtend.SetInt("TravelTransportDiveState", hasFuel ? 1 : 0);
    });

    [Fact]
    public void He_comes_home_by_boat_and_walks_on_from_the_pier()
    {
        using var game = new Playthrough("Home", prepare: () => PlayerPrefsExtend.SetInt("TravelTransport", (int)Transport.Boat));
        var boat = World.Find<VehicleController>()!;
        // Walking keys must have no effect yet: he is still exactly at the boat's seat afterwards.
        game.Do("hold W 1");
        Assert.True(PlayerMainCharacterController.IsArriving);
        Assert.Equal("Ride", Hero.animator.StateName);
        Assert.Equal(boat.PlayerParentNode.Position, Hero.Position);

        game.Until(() => !PlayerMainCharacterController.IsArriving, 10);
        Assert.Equal(Transport.None, GameManager.Instance!.travelTransport);
        var camera = CameraController.Instance!;
        // The camera has to be fully zoomed in soon after landing, and zoomed out again only once
        // he has walked to the spawn position.
        game.Until(() => camera.offset.Y == camera.offsetY_zoomIn, 1);
        game.WalkTo(LocationSettings.Instance!.PlayerSpawnPosition!.Position);
        Assert.Equal(camera.offsetY_zoomOut, camera.offset.Y);
    }

    [Theory]
    [InlineData("Home", true, "Drive")]
    [InlineData(Forest, false, "Push")]
    [InlineData("LevelRocksEasy", true, "Drive")]
    public void The_quad_bike_brings_him_in_past_the_way_out_and_leaves_it_open(string scene, bool hasFuel, string clip)
    {
        using var game = ByQuadBike(scene, hasFuel);
        game.SendEnemiesHome();
        Assert.Equal(clip, Hero.animator.StateName);
        // Pushing a bike without fuel is slower than driving it, hence 9 seconds instead of 4.
        game.Until(() => !PlayerMainCharacterController.IsArriving, hasFuel ? 4 : 9);
        game.Wait(0.5f);
        // At least 0.8 away shows that he has got off, at most 2 that he stands beside it.
        Assert.InRange(Vector3.Distance(Hero.Position, World.Find<VehicleController>()!.Position), 0.8f, 2);
        // Riding in past the exit must not have sent him out again; Leave then proves that the
        // exit still works.
        Assert.Equal(scene, game.Here);
        Assert.Equal("Idle", Hero.animator.StateName);
        game.Leave("Exit to MapScene", "MapScene");
    }

    [Fact]
    public void It_waits_where_it_stopped_while_he_is_below()
    {
        using var game = ByQuadBike(Forest);
        game.Until(() => !PlayerMainCharacterController.IsArriving);
        var parked = World.Find<VehicleController>()!.Position;
        game.PutHero(World.FindObject("Return")!.Position);
        game.Leave("Way down to The Pantry", Cave);
        game.Leave("Exit to " + Forest, Forest);
        Assert.False(PlayerMainCharacterController.IsArriving);
        // Compared exactly, so the bike may not ride in a second time; he himself comes out at the
        // way down, not beside the bike.
        Assert.Equal(parked, World.Find<VehicleController>()!.Position);
        Assert.InRange(Vector3.Distance(World.FindObject("Return")!.Position, Hero.Position), 0, 0.5f);
    }

    [Fact]
    public void Without_a_template_for_his_vehicle_he_is_there_on_foot()
    {
        using var game = new Playthrough();
        // Has to be in place before Travel, so that the saved quad bike finds no template and he
        // arrives without riding.
        Hero.Vehicles = [new(Transport.ATV, "Transport/Lost")];
        GameManager.Instance!.SaveTravelTransport(Transport.ATV, "");
        game.Travel("Prop Wood", Forest);
        Assert.False(PlayerMainCharacterController.IsArriving);
        Assert.Null(World.Find<VehicleController>());
    }
}
