/*
 * Checks that the camera turns places of the world into points of the screen and back into rays.
 * The constructor fixes the screen at 1280 by 720, on which the expected pixels rest.
 */
namespace Tavrel.Engine.Tests.Scenery;

public class CameraTests
{
    private readonly Camera camera;

    public CameraTests()
    {
        World.Begin(1);
        InterfaceSystem.Current.Resize(1280, 720);
        camera = new SceneObject("Camera").Add<Camera>();
    }

    [Fact]
    public void What_lies_at_plus_x_is_on_the_right_when_one_looks_along_z()
    {
        camera.Position = new(0, 1, -10);
        Vector2 middle = camera.ToScreen(new(0, 1, 0)), right = camera.ToScreen(new(2, 1, 0)), up = camera.ToScreen(new(0, 2, 0));
        Assert.Equal(640, middle.X, 2);
        Assert.Equal(360, middle.Y, 2);
        Assert.True(right.X > 700, $"{right}, {up}");
        // The higher point has the larger Y, so the screen is counted from its lower edge.
        Assert.True(up.Y > 420, $"{right}, {up}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void A_ray_through_a_point_of_the_screen_meets_what_is_seen_there(float parallelHeight)
    {
        camera.Position = new(8, 20, -8);
        // From (8, 20, -8) this looks down almost at the origin: 11.3 away on the ground times tan
        // 60° is 19.6, close to the height of 20.
        camera.Object.Angles = new(60, 315, 0);
        camera.ParallelHeight = parallelHeight;
        var thing = new Vector3(-1.5f, 0.4f, 1.2f);
        var (from, way) = camera.Ray(camera.ToScreen(thing));
        // The cross product is zero when the thing lies on the line of the ray, and grows with its
        // distance from it.
        Assert.True(Vector3.Cross(thing - from, way).Length() < 0.001f);
        Assert.Same(camera, Camera.Main);
    }
}
