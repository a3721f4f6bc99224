/*
 * Checks the ray, line-of-sight and overlap queries against small scenes whose answers can be
 * worked out by hand. The constructor begins a World, Make puts objects with colliders into it,
 * and See shoots along +Z and turns the hit into text such as "wall 9.5". The queries get no scene
 * as an argument: they find what was made since World.Begin.
 */
namespace Tavrel.Engine.Tests.Physics;

public sealed class RayTests
{
    public RayTests() => World.Begin(seed: 1);

    private static SceneObject Make(string name, Vector3 place, Action<Collider> setup, int layer = 0)
    {
        var made = new SceneObject(name) { Position = place, Layer = layer };
        made.Add(setup);
        return made;
    }

    private static string? See(float height = 1.25f, uint layers = PhysicsQuery.Visible, bool volumesToo = false) =>
        PhysicsQuery.Ray(new(0, height, 0), Vector3.UnitZ, 20, out var hit, layers, volumesToo) ? $"{hit.Object} {hit.Distance:0.##}" : null;

    [Fact]
    public void A_ray_meets_solids_and_looks_through_characters_unless_asked()
    {
        Make("shooter", default, collider =>
        {
            collider.Radius = 0.4f;
            collider.Height = 1.8f;
            collider.Centre = new(0, 0.9f, 0);
            collider.IsVolume = true;
        });
        Make("target", new(0, 0, 5), collider =>
        {
            collider.Radius = 0.4f;
            collider.Height = 1.8f;
            collider.Centre = new(0, 0.9f, 0);
            collider.IsVolume = true;
        });
        // A sphere of radius 1.5 is met at height 1.25 by half a chord of sqrt(1.5² - 1.25²) =
        // 0.83, so the ray enters it at 3 - 0.83 = 2.17. It stands before the target, yet the
        // default layers pass it by.
        var range = Make("range", new(0, 0, 3), collider => { collider.Radius = 1.5f; collider.IsVolume = true; }, layer: 2);
        var wall = Make("wall", new(0, 1, 10), collider => collider.Size = new(4, 2, 1), layer: 8);

        Assert.Equal("wall 9.5", See());
        Assert.Equal("target 4.6", See(volumesToo: true)); // not the shooter's own body
        Assert.Equal("range 2.17", See(layers: PhysicsQuery.AllLayers, volumesToo: true));
        Assert.Null(See(layers: 1 << 24));
        // The wall reaches from 0 to 2 in height, so a ray at 2.1 goes over it.
        Assert.Null(See(height: 2.1f));
        Assert.False(PhysicsQuery.IsClear(new(0, 1, 0), new(0, 1, 12)));
        Assert.True(PhysicsQuery.IsClear(new(0, 1, 0), new(0, 1, 9)));

        wall.Yaw = 90; // seen at once, before any physics step
        // The turn brings the side of 4 along the ray, so the near face moves from 10 - 0.5 to 10
        // - 2.
        Assert.Equal("wall 8", See());
        wall.Get<Collider>()!.Enabled = false;
        Assert.Null(See());
        range.Destroy();
        Assert.Equal("target 4.6", See(layers: PhysicsQuery.AllLayers, volumesToo: true));
    }

    [Fact]
    public void Yaw_turns_a_solid_clockwise_seen_from_above()
    {
        var post = Make("arm", default, collider => { collider.Size = new(1, 1, 1); collider.Centre = new(0, 0, 5); });
        post.Yaw = 90;
        // The arm of 5 along +Z now points to +X, and the box begins half a unit earlier, at 4.5.
        Assert.True(PhysicsQuery.Ray(default, Vector3.UnitX, 10, out var hit));
        Assert.Equal(4.5f, hit.Distance, 3);
        Assert.Equal(-1, hit.Normal.X, 3);
    }

    [Fact]
    public void An_overlap_finds_who_is_near_a_place()
    {
        Make("near", new(0.9f, 0, 0), collider => collider.Radius = 0.2f);
        Make("corner", new(1.2f, 1.2f, 0), collider => collider.Size = Vector3.One); // its box touches that of the sphere, but not the sphere
        var found = new List<Collider>();
        // The nearest corner of the box is at (0.7, 0.7), 0.99 away and so just outside 0.95.
        PhysicsQuery.Overlap(default, 0.95f, found);
        Assert.Equal("near", Assert.Single(found).Name);
    }
}
