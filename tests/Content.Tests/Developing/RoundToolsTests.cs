using Tavrel.Debug;
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Developing;

public class RoundToolsTests
{
    [Fact]
    public void The_damp_is_switched_and_the_first_map_leads_on()
    {
        using var play = new Playthrough(nameof(SceneName.MapTest2D), furnish: Development.Enable);
        Open(play);
        var damp = World.Find<FogOfWarPE2D>()!;
        foreach (var (words, isOn) in new[] { ("Damp -", false), ("Damp +", true) })
        {
            play.Click("onOffFogBtn");
            Assert.Equal(words, World.FindObject("onOffFogBtn")!.Need<Button>().Text);
            Assert.Equal(isOn, damp.IsActive);
        }
        play.Click("pointSHELTERS");
        var map = World.Find<Controller>()!;
        Assert.Equal(Locations.SHELTERS, map.selectedLocation);
        Assert.Equal(Locations.HOME, map.currentLocation);
        play.Click("pointROCKS");
        play.Arrive(nameof(SceneName.LevelRocksEasy));
    }

    [Fact]
    public void The_mouse_drags_the_camera_the_way_it_looks_and_not_beyond_the_place()
    {
        using var play = new Playthrough(furnish: Development.Enable);
        Open(play);
        play.Click("dragCameraBtn");
        World.Find<DebugFogController>()!.Object.SetActive(false);
        play.Press(DebugUIController.HubKey);
        var camera = CameraController.Instance!;
        var mover = camera.Object.Need<CameraMoverTest>();
        var before = camera.Position;
        Drag(new(4, 0));
        Assert.Equal(before, camera.Position);
        Drag(new(100, 0));
        var moved = camera.Position - before;
        Assert.Equal(-.71f, MathF.Round(moved.X, 2));
        Assert.Equal(0, moved.Y);
        Assert.Equal(-.71f, MathF.Round(moved.Z, 2));
        mover.dragSpeed = 1;
        Drag(new(600, 0));
        Assert.Equal(-380, camera.Position.X);
        Assert.Equal(-130, camera.Position.Z);
        mover.Enabled = false;
        play.Wait(1);
        Assert.InRange(Vector3.Distance(camera.Position, PlayerMainCharacterController.Instance!.Position), 0, 40);

        void Drag(Vector2 way)
        {
            var from = new Vector2(900, 600);
            Controls.MovePointer(from);
            play.Step();
            Controls.Press(Key.MouseLeft);
            play.Step();
            Controls.MovePointer(from + way);
            play.Step();
            Controls.Release(Key.MouseLeft);
            play.Step();
        }
    }

    private static void Open(Playthrough play)
    {
        play.Press(DebugUIController.HubKey);
        play.Click("roundBtn");
    }
}
