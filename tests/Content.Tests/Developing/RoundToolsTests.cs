using Tavrel.Debug;
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Developing;

public class RoundToolsTests
{
    [Fact]
    public void The_damp_is_switched_and_the_first_map_leads_on()
    {
        using var game = new Playthrough(nameof(SceneName.MapTest2D), furnish: Development.Enable);
        Open(game);
        var damp = World.Find<FogOfWarPE2D>()!;
        foreach (var (words, isOn) in new[] { ("Damp -", false), ("Damp +", true) })
        {
            game.Click("onOffFogBtn");
            Assert.Equal(words, World.FindObject("onOffFogBtn")!.Need<Button>().Text);
            Assert.Equal(isOn, damp.IsActive);
        }
        game.Click("pointSHELTERS");
        var map = World.Find<Controller>()!;
        Assert.Equal(Locations.SHELTERS, map.selectedLocation);
        Assert.Equal(Locations.HOME, map.currentLocation);
        game.Click("pointROCKS");
        game.Arrive(nameof(SceneName.LevelRocksEasy));
    }

    [Fact]
    public void The_mouse_drags_the_camera_the_way_it_looks_and_not_beyond_the_place()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        Open(game);
        game.Click("dragCameraBtn");
        World.Find<DebugFogController>()!.Object.SetActive(false);
        game.Press(DebugUIController.HubKey);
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
        game.Wait(1);
        Assert.InRange(Vector3.Distance(camera.Position, PlayerMainCharacterController.Instance!.Position), 0, 40);

        void Drag(Vector2 way)
        {
            var from = new Vector2(900, 600);
            Controls.MovePointer(from);
            game.Step();
            Controls.Press(Key.MouseLeft);
            game.Step();
            Controls.MovePointer(from + way);
            game.Step();
            Controls.Release(Key.MouseLeft);
            game.Step();
        }
    }

    private static void Open(Playthrough game)
    {
        game.Press(DebugUIController.HubKey);
        game.Click("roundBtn");
    }
}
