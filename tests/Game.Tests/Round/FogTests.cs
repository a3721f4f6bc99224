/*
 * Sets up a layer, a camera and the fog in a new World, puts Spot objects under the layer and
 * reads the outcome from Points and Visible. A new spot counts only after one of the static
 * FogOfWarPE2D actions has run, while ChangeState on a spot reports itself. Moving or zooming the
 * camera shows in Visible after a step of World.Advance.
 */
using Tavrel.Game.Round;

namespace Tavrel.Game.Tests.Round;

/// <summary>The damp on the chart, without a window: which circles stay dry, and which of them are in sight.</summary>
public sealed class FogTests
{
    private readonly SceneObject layer;
    private readonly GlobalMapCameraController camera;
    private readonly FogOfWarPE2D fog;

    public FogTests()
    {
        World.Begin(1);
        // Turned by 90 degrees, the layer lays the spots' local x and y on the ground plane over
        // which the camera is moved.
        layer = new("Layer") { LocalRotation = Euler.Of(new Vector3(90, 0, 0)) };
        camera = new SceneObject("Camera").Add<GlobalMapCameraController>(static camera =>
        {
            camera.MaxZoom = 8;
            camera.Zoom = 8;
        });
        camera.LookAt(Vector3.Zero);
        fog = camera.Object.Add<FogOfWarPE2D>(fog =>
        {
            fog.camera = camera;
            fog.locationParentsWrapper = layer;
        });
        World.Advance(.1f);
    }

    /// <summary>
    /// A circle goes when its distance from another plus its own radius does not exceed the other's
    /// radius: 30 + 20 = 50 goes, 31 + 20 = 51 stays.
    /// </summary>
    [Theory]
    [InlineData("0,0,50 10,0,20", "0,0,50")] // one inside another
    [InlineData("10,0,20 0,0,50", "0,0,50")]
    [InlineData("0,0,50 30,0,20", "0,0,50")] // it touches the rim from inside
    [InlineData("0,0,50 31,0,20", "0,0,50 31,0,20")]
    [InlineData("7,7,20 7,7,20 90,0,5", "7,7,20 90,0,5")] // of two alike, one stays
    [InlineData("0,0,5 3,0,5 1,0,60", "1,0,60")]
    public void No_dry_circle_lies_in_another(string spots, string dry)
    {
        foreach (string spot in spots.Split(' ')) Spot(spot);
        Assert.Empty(fog.Points); // nobody has said that anything changed
        FogOfWarPE2D.UpdateFogMapAction();
        Assert.Equal(dry, string.Join(' ', fog.Points.Select(point => $"{point.pos.X:0},{point.pos.Y:0},{point.radius}")));
    }

    [Fact]
    public void Only_what_reaches_into_the_window_is_in_sight_however_the_map_is_moved_or_enlarged()
    {
        Spot("0,0,20");
        Spot("149,0,20"); // half of the window, the circle and its rim: 120 + 20 + 10
        Spot("151,0,20");
        Spot("0,98,20").SetActive(false);
        FogOfWarPE2D.UpdateSpotsAction();
        // The fourth spot is inactive and therefore gives no point.
        Assert.Equal(3, fog.Points.Count);
        Assert.Equal([0, 149], InSight());
        Look(new(300, 0, 0));
        // Seen from 300, the spot at 151 is 149 away and within the limit of 150; the one at 149
        // is 151 away.
        Assert.Equal([151], InSight());
        Look(Vector3.Zero);
        camera.Zoom = 4;
        World.Advance(.1f);
        // Half the Zoom shows more of the map, so 151 comes into sight without any update action.
        Assert.Equal([0, 149, 151], InSight());
    }

    [Fact]
    public void Whoever_paints_it_hears_of_changes_but_not_while_it_is_switched_off()
    {
        int heard = 0;
        fog.Changed += () => heard++;
        var spot = Spot("0,0,20").Need<Spot>();
        Assert.Equal(0, heard);
        spot.ChangeState(60, new(5, 0, 0));
        Assert.Equal(1, heard);
        Assert.Equal(60f, fog.Points.Single().radius);
        FogOfWarPE2D.UpdateFogMapSettingsAction();
        Assert.Equal(2, heard);
        fog.Enabled = false;
        // Switching off is itself announced once; after that a changed spot neither raises Changed
        // nor alters the points, so the radius stays 60.
        Assert.Equal(3, heard);
        spot.ChangeState(10, default);
        Assert.Equal(3, heard);
        Assert.Equal(60f, fog.Points.Single().radius);
    }

    private float[] InSight() => [.. fog.Visible.Select(point => point.pos.X)];

    private void Look(Vector3 at)
    {
        camera.LookAt(at);
        World.Advance(.1f);
    }

    /// <param name="circle">"x,y,radius".</param>
    private SceneObject Spot(string circle)
    {
        float[] numbers = [.. circle.Split(',').Select(float.Parse)];
        // The type needs its longer name here, since the method Spot hides it in an expression.
        var thing = new SceneObject("Spot", layer) { Tag = Game.Round.Spot.Tag, LocalPosition = new(numbers[0], numbers[1], 0) };
        thing.Add<Spot>().circleRadius = numbers[2];
        return thing;
    }
}
