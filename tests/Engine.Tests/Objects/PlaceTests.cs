/*
 * Checks where objects stand, turn and scale in the world when they hang under a parent. The tests
 * set local or world values on one object and read the derived ones on another, comparing through
 * Near because the results carry rounding errors. The expected values also fix the directions:
 * with a yaw of 90 forward is +X and right is -Z.
 */
namespace Tavrel.Engine.Tests.Objects;

public sealed class PlaceTests
{
    public PlaceTests() => World.Begin(seed: 1);

    [Fact]
    public void A_new_child_stands_where_its_parent_does()
    {
        var parent = new SceneObject("Parent") { Position = new(1, 2, 3) };
        Assert.Equal(parent.Position, new SceneObject("Child", parent).Position);
    }

    [Fact]
    public void Yaw_turns_clockwise_seen_from_above()
    {
        var hero = new SceneObject("hero") { Yaw = 90 };
        Near(Vector3.UnitX, hero.Forward);
        Near(-Vector3.UnitZ, hero.Right);
        // One metre down and one ahead gives a pitch of 45, so a positive pitch looks down; the
        // earlier yaw of 90 is replaced by 0.
        hero.LookAt(hero.Position + new Vector3(0, -1, 1));
        Near(new(45, 0, 0), hero.Angles);
    }

    [Theory]
    [InlineData(0, 270, 0)]
    [InlineData(30, 45, 0)]
    [InlineData(330, 100, 20)]
    public void Angles_come_back_from_0_to_360(float pitch, float yaw, float roll) =>
        Near(new(pitch, yaw, roll), Euler.Angles(Euler.Of(new Vector3(pitch, yaw, roll))));

    [Fact]
    public void A_child_goes_where_its_parent_goes_and_keeps_its_place_when_it_is_handed_on()
    {
        var car = new SceneObject("car") { Position = new(10, 0, 0), Yaw = 90, LocalScale = new(2) };
        var wheel = new SceneObject("wheel", car) { LocalPosition = new(0, 0, 1) };
        // The local (0, 0, 1) is doubled by the scale, turned by 90 degrees to (2, 0, 0) and added
        // to the car's (10, 0, 0).
        Near(new(12, 0, 0), wheel.Position);
        int moves = wheel.Moves;
        car.Position = default;
        Near(new(2, 0, 0), wheel.Position);
        // The count must grow although only the parent was moved.
        Assert.True(wheel.Moves > moves);
        // World position, angles and scale stay as they were, so the local values have to be
        // worked out anew against the shed.
        wheel.SetParent(new SceneObject("shed") { Position = new(5, 5, 5), Yaw = 30 });
        Near(new(2, 0, 0), wheel.Position);
        Near(new(0, 90, 0), wheel.Angles);
        Near(new(2), wheel.Scale);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");
}
