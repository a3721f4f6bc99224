/*
 * Checks where the boat and the bike stand when a scene opens, depending on the stored repairs,
 * the vehicle in use and the scene they were left in. Each test plays its own game; those that
 * store such values load a scene or restart afterwards, so that the values take effect.
 */
namespace Tavrel.Content.Tests.Map;

public class ParkingTests
{
    [Fact]
    public void Who_comes_up_from_the_laboratory_finds_his_boat_where_he_got_out()
    {
        using var game = new Playthrough();
        PlayerPrefsExtend.SetInt("BoatRepaired", 1);
        GameManager.Instance!.SaveTravelTransport(Transport.Boat, "");
        GoTo(SceneName.Cargo_Ship);
        // He arrives riding and gets out by himself within 60 seconds. Where the boat then lies is
        // what the return has to match.
        Assert.True(PlayerMainCharacterController.IsRiding);
        game.Until(() => !PlayerMainCharacterController.IsRiding, 60);
        var quay = Assert.Single(World.FindAll<VehicleController>()).Position;

        GoTo(SceneName.Cargo_Ship_Inside);
        GoTo(SceneName.Cargo_Ship);
        Assert.False(PlayerMainCharacterController.IsRiding);
        Assert.Equal(quay, Assert.Single(World.FindAll<VehicleController>()).Position);
        // The boat must not have been moved to him: he comes out far from it.
        Assert.True(Vector3.Distance(quay, game.HeroObject.Position) > 20, "he stands at the hatch");

        void GoTo(SceneName scene)
        {
            GameManager.Instance!.LoadScene(GameManager.Scenes[scene]);
            game.Arrive(GameManager.Scenes[scene]);
        }
    }

    /// <summary>
    /// Sorted names, so the order in which vehicles are found doesn't matter. A boat goes by its
    /// one active look, and Single throws if none or several are active.
    /// </summary>
    private static string Parked => string.Join(' ', World.FindAll<VehicleController>().Select(vehicle =>
        vehicle.Object.Get<BoatController>()?.boatLevels.Single(look => look.IsActive).Name ?? "Bike").Order());

    [Fact]
    public void The_wreck_waits_at_home_for_leave_to_be_mended()
    {
        using var game = new Playthrough();
        Assert.Equal("Wreck", Parked);
        var boat = World.Find<BoatController>()!;
        var repair = boat.repairCraftObject ??= new SceneObject("Repair").Add<CraftObject>();
        QuestBus.Send(null, "AllowRepair:Pier");
        // Leave for another object must not unlock the boat, even when its state is checked again.
        boat.CheckCanInteractState();
        Assert.False(repair.CanInteract);
        QuestBus.Send(null, "AllowRepair:Boat");
        Assert.True(repair.CanInteract);
    }

    [Fact]
    public void Vehicles_stand_where_they_were_left()
    {
        using var game = new Playthrough();
        PlayerPrefsExtend.SetInt("BoatRepaired", 2);
        PlayerPrefsX.SetBool("IsTrasportCompleted_ATV", true);
        const SceneName Bay = SceneName.Second_Isle_Smugglers_bay;
        (SceneName LeftAt, int Bridge, Transport With, string Expected)[] cases =
        [
            (SceneName.ColdBeach, 1, Transport.None, "Bike Level 2"), (Bay, 1, Transport.None, "Bike"), (Bay, 0, Transport.None, "Bike Level 2"),
            (SceneName.Home, 1, Transport.ATV, "Bike Level 2"), (SceneName.Home, 1, Transport.Boat, "Bike Level 2"),
        ];
        // With the bridge repaired, a boat left in the bay stays there and only the bike is at
        // home. Without the bridge, both are at home.
        foreach (var (leftAt, bridge, with, expected) in cases)
        {
            PlayerPrefsExtend.SetInt("Bridge1Repaired", bridge);
            GameManager.Instance!.SaveTravelTransport(with, "");
            PlayerPrefsExtend.SetInt("TravelTransportScene_1", (int)leftAt);
            game.Restart();
            Assert.True(Parked == expected, $"left at {leftAt}, on the way with {with}: {Parked}");
        }
    }
}
