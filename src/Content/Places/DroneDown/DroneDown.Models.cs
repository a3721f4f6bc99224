/*
 * Makes the models for the fallen drone and the props around it, and assembles the drone that can
 * fly. Airframe draws the body and its arms, and Craft hangs four turning rotors on it; both ask
 * Tip where an arm ends, so mesh and rotors stay together. Craft also gives the drone an animator
 * with a resting state and one flight, whose course is a function of the moment. TakesOff and
 * Fetches are two such courses, measured from the resting place.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class DroneDown
{
    /// <summary>
    /// Reach counts along x and along z alike, so an arm's end is 1.15 times the root of 2, about
    /// 1.63, from the middle.
    /// </summary>
    private const float Reach = 1.15f, FlightSeconds = 7;

    private static readonly Model airframe = new(Airframe, loose: true),
        blades = new(() => new MeshKit().Paint(Charcoal).Box(default, new(1.3f, 0.03f, 0.13f)).Box(default, new(0.13f, 0.03f, 1.3f)), loose: true),
        pod = new(() => new MeshKit().Paint(Linen).Box(new(0, 0.3f, 0), new(0.9f, 0.6f, 0.6f), 0.08f)
            .Paint(Orange).Box(new(0, 0.31f, 0), new(0.2f, 0.62f, 0.62f)), loose: true),
        batteryPack = new(() => new MeshKit().Paint(Mustard).Box(new(0, 0.2f, 0), new(0.6f, 0.4f, 0.4f), 0.04f)
            .Paint(Red).Tube(new(-0.2f, 0.4f, 0), new(-1.2f, 0.3f, -0.5f), 0.03f, 0.03f, 4), loose: true),
        burntWires = new(() => new MeshKit().Paint(Charcoal).Box(new(0, 0.12f, 0), new(0.5f, 0.24f, 0.3f), 0.04f)
            .Shine(Ember, 0.8f).Tube(new(0, 0.2f, 0), new(0.9f, 0.45f, 0.5f), 0.03f, 0.03f, 4), loose: true);

    /// <summary>A crow has collected three years of lost drones, and sits on what still blinks.</summary>
    private static readonly Model nest = new(() =>
    {
        // The trunk ends here, both upper branches start here and the nest sits 0.25 above, so the
        // crown moves as one.
        Vector3 fork = new(0.3f, 3.1f, 0);
        var kit = new MeshKit(48).Paint(BarkDark * 1.2f, 0.1f).Tube(default, new(0.1f, 1.6f, 0.1f), 0.3f, 0.22f)
            .Tube(new(0.1f, 1.6f, 0.1f), fork, 0.22f, 0.16f)
            .Tube(fork, new(1.2f, 4.4f, 0.3f), 0.13f, 0.04f, 5).Tube(fork, new(-0.8f, 4.3f, -0.3f), 0.13f, 0.04f, 5)
            .Tube(new(0.1f, 1.7f, 0.1f), new(-1, 2.7f, 0.4f), 0.1f, 0.03f, 4);
        using (kit.At(fork + new Vector3(0, 0.25f, 0)))
        {
            kit.Paint(BarkDark, 0.15f).Lathe(9, (-0.2f, 0.5f), (0.15f, 0.95f), (0.4f, 1), (0.4f, 0.75f), (0.2f, 0.4f));
            Vector3[] wires = [Orange, Charcoal, Linen, Teal];
            // Height and colour both go by i % 4, which makes four layers of wire at 0.12 to 0.39,
            // each in one colour. Steps of 67 degrees keep the sixteen from lying over one
            // another.
            for (int i = 0; i < 16; i++)
                using (kit.At(new(0, 0.12f + i % 4 * 0.09f, 0), new(kit.Dice(-14, 14), i * 67, kit.Dice(-10, 10))))
                    kit.Paint(wires[i % 4]).Rod(new(-0.75f, 0, 0.78f), new(0.75f, 0.04f, 0.78f), 0.035f, 3);
            kit.Paint(Linen).Around(3, i => kit.Cuboid(0, 0.38f, 0.95f, 0.14f, 0.03f, 0.8f));
            kit.Around(3, i => kit.Shine(i == 0 ? Red : Violet, 0.9f).Blob(new(0, 0.45f, 0.28f), new(0.3f, 0.36f, 0.3f), 0, 0));
        }
        return kit;
    }, tall: true, shade: 1);

    private static readonly Model doNotHelp = Lettering.Board("PLEASE DO/NOT HELP", Paper, Teal);

    /// <summary>The only tree on the moor. It has been bandaged, and has taken a lawyer.</summary>
    private static readonly Model tree = Stock.Tall(() =>
    {
        // The linen band goes round the trunk from 0.75 to 1.25 with a radius of 0.27, which is
        // also how far forward the red cross is set.
        var kit = Trees.Oak(3, Autumn, Mustard).Sway(0).Paint(Linen).Column(0, 0.75f, 0, 0.5f, 0.27f, 8);
        // Cuboids are placed by their foot, so the bars need different heights to cross: 0.88 +
        // 0.13 and 0.965 + 0.045 both give 1.01.
        kit.Paint(Red).Cuboid(0, 0.88f, 0.27f, 0.09f, 0.26f, 0.03f).Cuboid(0, 0.965f, 0.27f, 0.26f, 0.09f, 0.03f)
            .Paint(PlankDark).Rod(new(1.5f, 0, 0.5f), new(0.3f, 2, 0.1f), 0.06f, 5).Rod(new(0.1f, 1.95f, -0.15f), new(0.5f, 2.1f, 0.35f), 0.08f, 5);
        return kit.Paint(Linen).Tube(new(-0.1f, 1.6f, 0.1f), new(-1.5f, 2, 0.9f), 0.1f, 0.07f).Paint(Teal)
            .Cuboid(-1.5f, 2.05f, 0.9f, 1.5f, 0.04f, 0.18f).Cuboid(-1.5f, 2.05f, 0.9f, 0.18f, 0.04f, 1.1f);
    }, 0.9f, 2, 0.9f, shade: 2), admitsNothing = Lettering.Board("THE TREE/ADMITS/NOTHING", Paper, Navy);

    private static readonly Model[] exhibits = Stock.Variants(4, i => new(() =>
    {
        var kit = new MeshKit(2330).Paint(Mustard);
        // Plate and figure lean back together within this block. The strut is drawn after it,
        // upright space again, and its top at (0.5, -0.2) meets the back of the leaning plate.
        using (kit.At(default, new(-25, 0, 0)))
            kit.Cuboid(0, 0, 0, 0.5f, 0.6f, 0.04f).Paint(Charcoal, 0).Letters($"{i}", new(0, 0.32f, 0.03f), 0.4f);
        return kit.Paint(Mustard * 0.7f).Rod(new(0, 0.5f, -0.2f), new(0, 0, -0.5f), 0.03f, 4);
    }));

    /// <summary>Where it lay, in chalk, before it was moved to where it lies.</summary>
    private static readonly Model outline = new(() =>
    {
        var kit = new MeshKit(2331).Paint(Paper);
        // Draws one arm as two sides and an end, four times round.
        return kit.Around(4, _ =>
        {
            kit.Cuboid(0.22f, 0.05f, 1.3f, 0.1f, 0.02f, 1.2f).Cuboid(-0.22f, 0.05f, 1.3f, 0.1f, 0.02f, 1.2f)
                .Cuboid(0, 0.05f, 1.9f, 0.54f, 0.02f, 0.1f);
            // Turned by 45 to lie between this arm and the next, where it closes the outline of
            // the body.
            using (kit.At(default, new(0, 45, 0))) kit.Cuboid(0, 0.05f, 0.78f, 0.62f, 0.02f, 0.1f);
        });
    });

    /// <summary>A drone below that object, at rest until its flight is played.</summary>
    /// <param name="path">Where it is at each moment of the flight, from where it rests.</param>
    private static SceneObject Craft(SceneObject parent, Vector3 rest, string flight, Func<float, Vector3> path)
    {
        // Tilted as it fell. The flight sets the angles to (0, 25, 0), which rights the drone but
        // keeps its heading.
        var body = new SceneObject("Airframe", parent) { LocalPosition = rest, LocalAngles = new(8, 25, -10) };
        body.Add<Prop>(prop => prop.Model = airframe);
        for (int arm = 0; arm < 4; arm++)
        {
            // The housing drawn in Airframe ends 0.18 above the tip, so at 0.2 the blades just
            // clear it.
            var rotor = new SceneObject("Rotor", body) { LocalPosition = Tip(arm) + new Vector3(0, 0.2f, 0) };
            rotor.Add<Prop>(prop => prop.Model = blades);
            // At rest one rotor still turns slowly and the other three stand still.
            rotor.Add<RotateObj>(spin => spin.RotationSpeed = arm == 1 ? 200 : 0);
        }
        // The cargo event comes at 3.5 seconds, when Fetches is at its lowest point. Half of
        // FlightSeconds keeps the two together if the flight is made longer or shorter.
        Clip flying = new()
        {
            Name = flight, Seconds = FlightSeconds, Events = [(FlightSeconds / 2, nameof(FlyingDrone.OnGetCargo))],
            Moves = (drone, moment) =>
            {
                // Worked out afresh from the resting place at each call, so nothing adds up from
                // frame to frame.
                drone.LocalPosition = rest + path(moment);
                drone.LocalAngles = new(0, 25, 0);
                // Brings the four rotors up to speed, and passes over a child that has no
                // RotateObj.
                foreach (var rotor in drone.Children) rotor.Get<RotateObj>()?.RotationSpeed = 1300;
            },
        };
        // Rest comes first and has no moves, so it leaves the drone as it was placed. The second
        // state bears the name given by the caller, and that is the name to play.
        body.Add<Animator>(animator => animator.Controller =
            new() { States = [new("Rest", new() { Name = "Rest", Seconds = 1 }), new(flight, flying)] });
        return body;
    }

    /// <summary>
    /// The fourth power holds back the sideways part, so the drone first rises and then darts off:
    /// at 0.5 it is about 3.1 up and 3.75 aside, at 1 it is 29 up and 60 aside. It starts from
    /// zero, without a jump.
    /// </summary>
    private static Vector3 TakesOff(float moment) => new Vector3(-60, 26, 30) * MathF.Pow(moment, 4) + new Vector3(0, 3 * moment, 0);

    /// <summary>Down to the cargo, and away with it.</summary>
    private static Vector3 Fetches(float moment)
    {
        // A square that keeps its sign: -1 at the start, -0.25 at a quarter, 0 halfway and 1 at
        // the end. The drone thus starts at (40, 6.6, -14) from its rest, slows to a halt 13.4
        // below it, and leaves by the opposite side at (-40, 6.6, 14).
        float away = (2 * moment - 1) * MathF.Abs(2 * moment - 1);
        return new(-40 * away, 20 * MathF.Abs(away) - 13.4f, 14 * away);
    }

    /// <summary>
    /// The four arms are one corner turned by 0, 90, 180 and 270 degrees.
    /// </summary>
    private static Vector3 Tip(int arm) => Vector3.Transform(new(Reach, 0.6f, Reach), Euler.Of(arm * 90));

    private static MeshKit Airframe()
    {
        var kit = new MeshKit(47).Paint(Linen).Lathe(10, (0.15f, 0.35f), (0.35f, 0.8f), (0.7f, 0.8f), (0.95f, 0.4f), (0.98f, 0));
        kit.Paint(Glass * 0.6f).Blob(new(0, 0.5f, -0.75f), new(0.5f, 0.4f, 0.3f), 0).Shine(Violet).Blob(new(0, 1.02f, 0), new(0.2f), 0, 0);
        for (int arm = 0; arm < 4; arm++)
        {
            // The second tube is a leg: it leaves the arm at 0.6 of its length and touches the
            // ground, at Y = 0, a little further out.
            kit.Paint(Steel).Tube(new(0, 0.5f, 0), Tip(arm), 0.11f, 0.08f).Tube(Tip(arm) * 0.6f, (Tip(arm) * 0.7f) with { Y = 0 }, 0.04f, 0.04f, 4);
            kit.Paint(arm == 2 ? Charcoal : Linen).Tube(Tip(arm) - new Vector3(0, 0.12f, 0), Tip(arm) + new Vector3(0, 0.18f, 0), 0.18f, 0.15f, 8);
        }
        return kit;
    }
}
