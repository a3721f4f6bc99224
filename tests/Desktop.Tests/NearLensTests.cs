using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop.Tests;

public class NearLensTests
{
    [Theory]
    [InlineData("a crown between the lens and the hero's feet", 4, 5, true, 0.5f)]
    [InlineData("a boulder there", 5, 3, false, 0.9f)]
    [InlineData("a bush there", 4, 1.5f, true, 1)]
    [InlineData("a crown behind the hero", -5, 5, true, 1)]
    public void What_fills_the_picture_of_a_fight_from_near_the_lens_thins(string what, float before, float height, bool isLeafy, float most)
    {
        float left = Left(before, height, isLeafy, breadth: 1);
        if (most < 1) Assert.InRange(left, 0.2f, most);
        else Assert.True(left == 1, what);
    }

    [Fact]
    public void Crowns_thin_more_round_a_fight() => Assert.InRange(Left(4, 5, isLeafy: true, breadth: 0), Left(4, 5, isLeafy: true, breadth: 1) + 0.1f, 1);

    /// <param name="before">Metres from the hero towards the player.</param>
    private static float Left(float before, float height, bool isLeafy, float breadth)
    {
        World.Begin(1);
        var camera = new SceneObject("Camera") { Position = new(0, 14, -11), Angles = new(52, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 28);
        var thing = new Model(() => new MeshKit().Box(new(0, height / 2, 0), new(3, height, 3)));
        return NearLens.Left(thing, Matrix4x4.CreateTranslation(1, 0, -before), isLeafy, new CameraView(camera, 16 / 9f, 720), breadth);
    }
}
