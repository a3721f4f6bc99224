namespace Tavrel.Content.Tests.Places;

public class FurnishedPlaceTests
{
    [Fact]
    public void Two_of_the_strikers_lockers_hold_something_and_the_rest_are_locked()
    {
        using var game = new Playthrough("Abandoned_observer_station");
        game.Wait(0.5f);
        var row = World.FindObject("Strikers' lockers")!.GetAllInChildren<ContainerObject>();
        Assert.Equal((5, 2), (row.Count, row.Count(locker => locker.CanInteract)));
        Assert.All(row, locker => Assert.True(locker.CanInteract || locker.boxTrigger!.IsEmpty));
    }

    [Fact]
    public void A_watched_door_opens_for_whom_its_lamp_has_seen()
    {
        using var game = new Playthrough("Station_\u0421ontrol_\u0421entre");
        game.SendEnemiesHome();
        var door = World.FindObject("Specimen room")!.Need<DoorObject>();
        Assert.False(door.Enabled);
        game.PutHero(door.Position - 1.2f * Vector3.UnitX);
        game.Use(door, () => door.IsOpen);
        Assert.Equal(0, door.Object.GetInChildren<PointLight>()!.Light.X);
    }
}
