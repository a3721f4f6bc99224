/*
 * Checks which things NearLens clears from the picture, once for a talk, where a model's mesh is
 * tested, and once for play, where a sphere stands for a crown. Each test sets up a camera and one
 * thing, and compares a single answer.
 */
using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop.Tests;

public class NearLensTests
{
    /// <param name="before">Metres from the hero towards the player.</param>
    [Theory]
    [InlineData("a crown between the lens and the hero's feet", 4, 5, true, true)]
    [InlineData("a boulder there", 5, 3, false, true)]
    [InlineData("a bush there", 4, 1.5f, true, false)]
    [InlineData("a crown behind the hero", -5, 5, true, false)]
    public void What_fills_the_picture_of_a_talk_from_near_the_lens_goes(string what, float before, float height, bool isLeafy, bool goes)
    {
        World.Begin(1);
        // Looking 52 degrees down from 14 m, the middle of the picture meets the ground 14 / tan
        // 52° = 10.9 m ahead, almost at the hero's feet at z = 0.
        var camera = new SceneObject("Camera") { Position = new(0, 14, -11), Angles = new(52, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 28);
        var thing = new Model(() => new MeshKit().Box(new(0, height / 2, 0), new(3, height, 3)));
        bool fills = NearLens.IsFilledBy(thing, Matrix4x4.CreateTranslation(1, 0, -before), isLeafy, new CameraView(camera, 16 / 9f, 720));
        Assert.True(fills == goes, what);
    }

    /// <param name="before">Metres from the middle of the picture towards the camera.</param>
    [Theory]
    [InlineData("a crown between the lens and the hero", 0, 4, 2, true)]
    [InlineData("a wood at the side", 7, 4, 2, false)]
    [InlineData("a crown behind him", 0, -4, 2, false)]
    [InlineData("a slim fir beside him", 1.5f, 4, 1.2f, false)]
    public void In_play_crowns_before_the_middle_of_the_picture_make_way(string what, float aside, float before, float radius, bool goes)
    {
        World.Begin(1);
        var camera = new SceneObject("Camera") { Position = new(0, 15, -15), LocalAngles = new(45, 0, 0) }.Add<Camera>(static one => one.FieldOfView = 30);
        // At 45 degrees the middle line passes through (0, 4, -4), the very centre of the first
        // crown. The fir, 1.5 m aside with a radius of 1.2, misses that line by 0.3 m.
        Assert.True(goes == NearLens.IsFilledInPlayBy((new(aside, 4, -before), radius), new CameraView(camera, 16 / 9f, 720)), what);
    }
}
