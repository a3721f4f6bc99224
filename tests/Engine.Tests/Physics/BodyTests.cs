/*
 * Checks that bodies fall, rest, and answer to forces. The constructor lays a wide ground, Drop
 * makes a crate with a collider and a body, and Step drives the physics directly in steps of 0.02
 * seconds, without frames. Tests then read position and velocity, with tolerances where the solver
 * may leave a small error.
 */
namespace Tavrel.Engine.Tests.Physics;

public sealed class BodyTests
{
    private readonly SceneObject ground;

    public BodyTests()
    {
        World.Begin(seed: 1);
        // One metre thick and centred at -0.5, so its top is at 0 and a crate one metre high rests
        // with its middle at 0.5.
        ground = new SceneObject("ground") { Position = new(0, -0.5f, 0) };
        ground.Add<Collider>(collider => collider.Size = new(40, 1, 40));
    }

    private static Body Drop(Vector3 place, Action<Body>? setup = null)
    {
        var crate = new SceneObject("crate") { Position = place };
        crate.Add<Collider>(collider => collider.Size = Vector3.One);
        return crate.Add(setup);
    }

    private static void Step(float seconds)
    {
        for (int i = 0; i < seconds / 0.02f; i++) World.StepPhysics(0.02f);
    }

    [Fact]
    public void A_crate_falls_on_the_ground_and_through_a_ground_that_is_gone()
    {
        var crate = Drop(new(0, 3, 0));
        Step(3);
        Assert.Equal(0.5f, crate.Position.Y, 1);
        // The crate has lain still by now, so taking the ground away must set a resting body
        // moving again.
        ground.SetActive(false);
        Step(1);
        Assert.True(crate.Position.Y < -2);
        crate.Position = new(0, 8, 0); // put elsewhere by the game
        ground.SetActive(true);
        Step(3);
        Assert.Equal(0.5f, crate.Position.Y, 1);
    }

    [Fact]
    public void A_force_changes_the_speed_by_its_share_of_a_step()
    {
        var crate = Drop(new(0, 5, 0), body => { body.Mass = 2; body.UsesGravity = false; body.Damping = 0; });
        crate.AddForce(new(400, 30, 0));
        // Force times step over mass: 400 * 0.02 / 2 = 4 and 30 * 0.02 / 2 = 0.3. It shows at
        // once, before any step is made.
        Assert.Equal(4, crate.Velocity.X, 3);
        Assert.Equal(0.3f, crate.Velocity.Y, 3);
        // Without gravity and damping the speed holds, so one second at 4 carries it 4 metres.
        Step(1);
        Assert.Equal(4, crate.Position.X, 1);
        crate.Velocity = default;
        crate.AddTorque(new(0, 100, 0));
        Step(0.1f);
        Assert.True(crate.Object.Yaw is > 1 and < 180, "it turns clockwise");
        crate.IsKinematic = true;
        crate.AddForce(new(400, 0, 0));
        var place = crate.Position;
        Step(0.5f);
        Assert.Equal(place, crate.Position);
    }

    [Fact]
    public void What_a_loose_thing_carries_falls_with_it()
    {
        var crate = Drop(new(0, 1, 0), body => body.Mass = 10);
        var leg = new SceneObject("leg", crate.Object) { LocalPosition = new(0, -2, 0) };
        leg.Add<Collider>(collider => collider.Size = new(1, 1, 1));
        // At a height of 1 the leg would be at -1, inside the ground; from 4 it starts at 2, clear
        // of it.
        crate.Position = new(0, 4, 0);
        Step(3);
        // The leg's collider lands first and rests at 0.5, which holds the crate two metres
        // higher.
        Assert.Equal(2.5f, crate.Position.Y, 1);
        Assert.Equal(0.5f, leg.Position.Y, 1);
    }
}
