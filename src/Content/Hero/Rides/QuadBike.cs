/*
 * Assembles the quad bike under one root: a fixed body, two axles that turn through Rolling, a
 * dust trail, a NavWall and two fittings handed to Boardable. Dust and wall are made before the
 * VehicleController because it is set up with both, and neither is active when built. The ground
 * is at height 0 and the front lies towards positive Z. Body and axles share their measures, so
 * that the mudguards stay over the wheels.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>Post office red, with the day's letters still strapped to its rack.</summary>
internal static class QuadBike
{
    /// <summary>
    /// Track and Wheelbase are counted from the middle, so the wheels stand 1.12 apart across and
    /// 1.24 along. The radius sets the height of the axles as well as how fast they turn.
    /// </summary>
    private const float WheelRadius = 0.33f, Track = 0.56f, Wheelbase = 0.62f;

    /// <summary>What the wheels leave in the air: low, thin, and drawn out behind them.</summary>
    private static readonly ParticleStyle trail = ParticleStyle.Dust with { Alpha = 0.36f, SizeFrom = 0.14f, SizeTo = 0.62f, Life = 1.1f, Rise = 0.25f, Spread = 0.4f };

    private static readonly Model body = new(Body, shade: 1.1f, loose: true), axle = new(Axle, loose: true), rack = new(Rack, loose: true),
        rollBar = new(RollBar, loose: true);

    public static SceneObject Build()
    {
        var root = new SceneObject("Quad bike");
        root.Add<Prop>(prop => prop.Model = body);
        foreach (float z in (ReadOnlySpan<float>)[-Wheelbase, Wheelbase])
            new SceneObject("Axle", root) { LocalPosition = new(0, WheelRadius, z) }.Add<Prop>(prop => prop.Model = axle).Object.Add<Rolling>();
        var dust = new SceneObject("Dust", root) { LocalPosition = new(0, 0.15f, -1) }
            .Add<ParticleEmitter>(wheels =>
            {
                wheels.Kind = trail;
                wheels.Rate = 26;
                wheels.SpawnExtent = new(1.1f, 0, 0.3f);
                wheels.PlaysOnStart = false;
            });
        var room = root.Add<NavWall>(wall => { wall.Size = new(1.4f, 1, 2); wall.Centre = new(0, 0.5f, 0); wall.Enabled = false; });
        root.Add<VehicleController>(bike =>
        {
            bike.PlayerParentNode = new("Saddle", root) { LocalPosition = new(0, 0.36f, -0.18f) };
            // The wall above ends at Z -1, so this place behind the bike lies outside it.
            bike.PushingNode = new("Behind", root) { LocalPosition = new(0, 0, -1.75f) };
            bike.NavObstacle = room;
            bike.UnmountDriveAnimation = true;
            // Sound and dust start only if the vehicle's drive is set when the arrival starts, and
            // both stop when it stops.
            bike.RunsWith(root, dust);
        });
        root.Boardable(Transport.ATV, Fitting(rack), Fitting(rollBar));
        return root;

        SceneObject Fitting(Model model) => new SceneObject("Fitting", root).Add<Prop>(prop => prop.Model = model).Object;
    }

    /// <summary>
    /// The crate's underside, at 1.07 - 0.12 = 0.95, lies exactly on top of the rack, at 0.93 +
    /// 0.02.
    /// </summary>
    private static MeshKit Rack() => new MeshKit(11).Paint(Steel).Box(new(0, 0.93f, 0.72f), new(0.8f, 0.04f, 0.36f))
        .Paint(PlankDark, 0.06f).Box(new(0, 1.07f, 0.74f), new(0.55f, 0.24f, 0.3f), 0.02f);

    private static MeshKit RollBar()
    {
        var kit = new MeshKit(12);
        // Only one half is given: the upper tube ends at X 0, where it meets its mirror image and
        // closes the bar.
        return kit.Both(() => kit.Paint(Mustard).Tube(new(0.42f, 0.8f, -1.02f), new(0.34f, 1.6f, -0.95f), 0.035f, 0.035f)
            .Tube(new(0.34f, 1.6f, -0.95f), new(0, 1.6f, -0.95f), 0.035f, 0.035f));
    }

    private static MeshKit Body()
    {
        var kit = new MeshKit(9);
        kit.Paint(Iron).Box(new(0, 0.42f, 0), new(0.5f, 0.34f, 1.5f), 0.05f).Box(new(0, 0.32f, 0), new(1.16f, 0.05f, 0.5f));
        kit.Paint(Red).Box(new(0, 0.72f, 0.42f), new(0.5f, 0.34f, 0.8f), 0.09f, 0.8f).Box(new(0, 0.64f, -0.55f), new(0.6f, 0.2f, 0.8f), 0.05f);
        kit.Paint(Leather).Box(new(0, 0.76f, -0.22f), new(0.36f, 0.16f, 0.7f), 0.06f);
        kit.Paint(Steel).Tube(new(0, 0.85f, 0.5f), new(0, 1.16f, 0.38f), 0.04f, 0.035f)
            .Tube(new(-0.3f, 1.17f, 0.37f), new(0.3f, 1.17f, 0.37f), 0.025f, 0.025f)
            .Tube(new(-0.4f, 0.5f, 1), new(0.4f, 0.5f, 1), 0.04f, 0.04f).Box(new(0, 0.8f, -0.82f), new(0.9f, 0.04f, 0.42f));
        kit.Both(() =>
        {
            // The mudguards begin at 0.675, just above the tyres, which reach 0.66. With a
            // WheelRadius over 0.345 the tyres would come through.
            foreach (float z in (ReadOnlySpan<float>)[-Wheelbase, Wheelbase])
                kit.Paint(Red * 1.08f).Box(new(0.46f, 0.72f, z), new(0.44f, 0.09f, 0.66f), 0.04f, 0.85f);
            kit.Paint(Tyre).Tube(new(0.28f, 1.17f, 0.37f), new(0.44f, 1.17f, 0.34f), 0.038f, 0.038f);
            kit.Shine(LampLight, 0.6f).Box(new(0.14f, 0.72f, 0.82f), new(0.15f, 0.12f, 0.05f), 0.02f);
        });
        // The load differs from side to side, so it is added outside Both, which would double it.
        kit.Paint(Sacking, 0.08f).Blob(new(-0.14f, 0.94f, -0.82f), new(0.52f, 0.3f, 0.38f), 0.15f);
        kit.Paint(Mustard).Box(new(0.3f, 0.97f, -0.82f), new(0.17f, 0.32f, 0.3f), 0.03f);
        return kit.Occlude(0.6f, 0.3f);
    }

    /// <summary>
    /// Built around its own origin, since Rolling turns the object about that point. A mesh drawn
    /// at wheel height would swing round in a circle instead.
    /// </summary>
    private static MeshKit Axle()
    {
        var kit = new MeshKit(10);
        return kit.Both(() => kit.Paint(Iron).Tube(default, new(Track, 0, 0), 0.05f, 0.05f)
            .Paint(Tyre, 0.22f).Tube(new(Track - 0.15f, 0, 0), new(Track + 0.15f, 0, 0), WheelRadius, WheelRadius, 10)
            .Paint(Mustard, 0.12f).Tube(new(Track, 0, 0), new(Track + 0.17f, 0, 0), 0.17f, 0.15f, 5));
    }

    /// <summary>Turns as far as it has come.</summary>
    private sealed class Rolling : Component
    {
        private Vector3 start;

        protected override void Started() => start = Position;

        /// <summary>
        /// Distance over radius gives the angle in radians: 0.33 units make 1 radian, and about
        /// 2.07 a full turn. It is worked out afresh from the start each time, so no error adds up.
        /// The distance is a straight line, which fits a way without bends, such as Driveway lays.
        /// </summary>
        protected override void LateFrame() =>
            Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Vector3.Distance(start, Position) / WheelRadius);
    }
}
