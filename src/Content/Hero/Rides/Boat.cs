/*
 * Puts together two rowing boats from shared static models. Build and BuildJohnnys both begin with
 * Vehicle, which makes the root, its seat, its VehicleController and a wake that doesn't play yet,
 * and then hang hulls on the root through Look. The hero's boat carries four hulls in one place,
 * handed to BoatController as its levels, while Johnny's has one. Heights are counted from the
 * root against Terrain.WaterLevel, and the stern, with the motor, lies towards negative Z.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>A rowing boat with an outboard motor: the hero's own, from a wreck to one with cargo and an awning, and Johnny's.</summary>
internal static class Boat
{
    private static readonly Model afloat = new(Things.Boat, loose: true), outboard = new(Outboard, loose: true), cargo = new(Cargo, loose: true),
        awning = new(Awning, loose: true);

    public static SceneObject Build()
    {
        var root = Vehicle("Boat", out var wake);
        var wreck = Look(root, "Wreck");
        // Look has put the hull 0.03 under the water level, so the wreck ends up 0.2 under it. The
        // roll of 0.24 radians below lists it by about 14 degrees.
        wreck.LocalPosition -= new Vector3(0, 0.17f, 0);
        wreck.LocalRotation = Quaternion.CreateFromYawPitchRoll(0.1f, -0.09f, 0.24f);
        root.Boardable(Transport.Boat);
        root.Add<BoatController>(boat =>
        {
            boat.repairCraftObject = root.Child(MechanismTrigger.Boat + 1)!.Need<CraftObject>();
            boat.boatLevels =
                [wreck, Look(root, "Level 1", outboard), Look(root, "Level 2", outboard, cargo), Look(root, "Level 3", outboard, cargo, awning)];
            boat.effectParticles = wake.Object;
        });
        // No wake is passed, so this ties only the engine's sound to the arrival. The foam goes to
        // BoatController through effectParticles.
        root.Need<VehicleController>().RunsWith(root);
        return root;
    }

    public static SceneObject BuildJohnnys()
    {
        var root = Vehicle("Johnny's boat", out var wake);
        Look(root, "Hull", outboard);
        var boat = root.Need<VehicleController>();
        boat.DisableArrivalOnEnd = true;
        boat.RunsWith(root, wake);
        // Moves the seat from the stern, at Z -0.55, to amidships. The crate in Cargo reaches from
        // Z 0.37 to 0.87 and would fill that place, so keep that fitting off this hull.
        boat.PlayerParentNode.LocalPosition = new(0, Terrain.WaterLevel + 0.03f, 0.5f);
        Ferryman.Board(root);
        return root;
    }

    private static SceneObject Vehicle(string name, out ParticleEmitter wake)
    {
        var root = new SceneObject(name);
        wake = new SceneObject("Wake", root) { LocalPosition = new(0, Terrain.WaterLevel + 0.03f, -1.3f) }.Add<ParticleEmitter>(foam =>
        {
            foam.Kind = ParticleStyle.Splash with
                { SizeFrom = 0.22f, SizeTo = 0.05f, Life = 1.6f, Alpha = 0.7f, Soft = 0.1f, Flat = 1.6f, Glows = true };
            foam.Rate = 34;
            foam.SpawnExtent = new(1.1f, 0, 0.6f);
            foam.PlaysOnStart = false;
        });
        root.Add<VehicleController>(boat =>
        {
            boat.PlayerParentNode = new("Seat", root) { LocalPosition = new(0, Terrain.WaterLevel + 0.03f, -0.55f) };
            boat.UnmountDriveAnimation = true;
        });
        return root;
    }

    private static SceneObject Look(SceneObject root, string name, params Model[] fittings)
    {
        var hull = new SceneObject(name, root) { LocalPosition = new(0, Terrain.WaterLevel - 0.03f, 0) };
        hull.Add<Prop>(prop => prop.Model = afloat);
        // Fittings hang on the hull and not on the root, so they sink and tilt with it.
        foreach (var model in fittings) new SceneObject("Fitting", hull).Add<Prop>(prop => prop.Model = model);
        return hull;
    }

    private static MeshKit Outboard()
    {
        var kit = new MeshKit(3);
        kit.Paint(Red, 0.05f).Box(new(-0.12f, 0.72f, -1.64f), new(0.28f, 0.24f, 0.38f), 0.05f);
        // The shaft reaches from -0.06 up to 0.62, so its top is hidden in the cover, which begins
        // at 0.6.
        kit.Paint(Iron).Box(new(-0.12f, 0.28f, -1.64f), new(0.1f, 0.68f, 0.16f))
            .Tube(new(-0.12f, 0.64f, -1.5f), new(0, 0.68f, -0.98f), 0.025f, 0.03f, 5);
        return kit.Occlude();
    }

    private static MeshKit Cargo()
    {
        var kit = new MeshKit(4);
        kit.Paint(PlankDark, 0.06f).Box(new(-0.1f, 0.42f, 0.62f), new(0.5f, 0.42f, 0.5f), 0.02f);
        kit.Paint(Mustard).Box(new(0.3f, 0.38f, 0.5f), new(0.17f, 0.34f, 0.3f), 0.03f);
        kit.Paint(Sacking, 0.08f).Blob(new(0, 0.42f, 1.08f), new(0.42f, 0.28f, 0.36f), 0.15f);
        return kit.Occlude();
    }

    private static MeshKit Awning()
    {
        var kit = new MeshKit(5);
        kit.Both(() => kit.Paint(Steel).Tube(new(0.52f, 0.4f, 0.1f), new(0.52f, 1.35f, 0.1f), 0.02f, 0.02f, 5)
            .Tube(new(0.36f, 0.4f, 1.1f), new(0.48f, 1.35f, 1.1f), 0.02f, 0.02f, 5));
        // The underside, at 1.345, just takes in the tops of the posts at 1.35: raise both
        // together.
        kit.Paint(Teal, 0.05f).Box(new(0, 1.38f, 0.6f), new(1.2f, 0.07f, 1.2f), 0.03f);
        return kit.Occlude();
    }
}
