namespace Tavrel.Content.Hero;

/// <summary>A rowing boat with an outboard motor.</summary>
internal static class Boat
{
    private static readonly Model afloat = new(Things.Boat, loose: true), outboard = new(Outboard, loose: true);

    public static SceneObject Build()
    {
        var root = new SceneObject("Boat");
        var hull = new SceneObject("Hull", root) { LocalPosition = new(0, Terrain.WaterLevel - 0.03f, 0) };
        hull.Add<Prop>(prop => prop.Model = afloat);
        var motor = new SceneObject("Motor", hull) { LocalPosition = new(-0.12f, 0, -1.6f) };
        motor.Add<Prop>(prop => prop.Model = outboard);
        var wake = new SceneObject("Wake", root) { LocalPosition = new(0, Terrain.WaterLevel + 0.03f, -1.3f) }.Add<ParticleEmitter>(foam =>
        {
            foam.Kind = ParticleStyle.Splash with { SizeFrom = 0.22f, SizeTo = 0.05f, Life = 1.6f, Alpha = 0.7f, Soft = 0.1f, Flat = 1.6f };
            foam.Rate = 34;
            foam.SpawnExtent = new(1.1f, 0, 0.6f);
            foam.PlaysOnStart = false;
        });
        root.Add<VehicleController>(boat =>
        {
            boat.PlayerParentNode = new("Seat", hull) { LocalPosition = new(0, 0.06f, -0.55f) };
            boat.UnmountDriveAnimation = true;
            boat.RunsWith(motor, wake);
        });
        return root;
    }

    private static MeshKit Outboard()
    {
        var kit = new MeshKit(3);
        kit.Paint(Paints.Red, 0.05f).Box(new(0, 0.72f, -0.04f), new(0.28f, 0.24f, 0.38f), 0.05f);
        kit.Paint(Paints.Iron).Box(new(0, 0.28f, -0.04f), new(0.1f, 0.68f, 0.16f))
            .Tube(new(0, 0.64f, 0.1f), new(0.12f, 0.68f, 0.62f), 0.025f, 0.03f, 5);
        return kit.Occlude();
    }
}
