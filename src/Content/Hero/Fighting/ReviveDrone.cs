/*
 * Builds the drone that revives the hero, in two forms with one body, one hovering place and one
 * way out. The one from Make is flown by DroneController; the one from Above hangs on a body and
 * is flown by the visit clip. Both light the child "Ray" only for the dose.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>Four rotors and a syringe.</summary>
internal static class ReviveDrone
{
    private static readonly Model model = new(Build, loose: true);
    private static readonly Vector3 hover = new(0, 2.4f, 0), away = new(10, 9, 10);

    /// <summary>The drone dives in, gives the dose as the hero jolts, and is gone by the time that he stands.</summary>
    private static readonly Clip visit = new()
    {
        Name = "visit", Seconds = 3,
        Moves = (drone, t) =>
        {
            // Here t is the share of the 3 seconds. It arrives by 0.2 (0.6 s) and leaves from 0.45
            // (1.35 s); in between both values are exactly 0, which the test for the ray relies
            // on.
            float coming = MathF.Max(0, 1 - t / 0.2f), going = MathF.Max(0, (t - 0.45f) / 0.55f);
            // Squaring brakes the arrival and lets the departure gather speed. At t = 0.1 coming
            // is 0.5, so a quarter of the way in is left: (-1.75, 3.9, -1.75).
            drone.LocalPosition = hover + new Vector3(-7, 6, -7) * (coming * coming) + away * (going * going);
            drone.LocalAngles = new(30 * (going - coming), 45, 0);
            drone.Child("Ray")!.SetActive(coming == 0 && going == 0);
        },
    };

    /// <summary>One that a scene sends: it revives him when it is there.</summary>
    public static SceneObject Make()
    {
        var drone = Body(null);
        drone.Add<DroneController>(flight => { flight.offset = hover; flight.offsetOut = away; flight.effect = drone.Child("Ray"); });
        return drone;
    }

    /// <summary>The drone that comes with a reanimator. It flies whenever it is switched on.</summary>
    public static SceneObject Above(SceneObject body)
    {
        var drone = Body(body);
        // Switched off before it gets its player, so it waits for whoever owns it to switch it on.
        drone.SetActive(false);
        drone.Add<ClipPlayer>(player => player.Add(visit, visit.Name));
        return drone;
    }

    private static SceneObject Body(SceneObject? parent)
    {
        var drone = new SceneObject("ReviveDrone", parent);
        drone.Add<Prop>(prop => prop.Model = model);
        var ray = new SceneObject("Ray", drone) { LocalPosition = new(0, -0.4f, 0) };
        ray.SetActive(false);
        ray.Add<PointLight>(lamp => { lamp.Light = Slime * 4; lamp.Reach = 5; });
        ray.Add<ParticleEmitter>(drops =>
        {
            drops.Kind = new(Neon, Slime, 0.05f, 0.1f, 0.5f) { Soft = 0.5f, Spread = 0.6f, Streak = 0.04f, Glows = true };
            drops.Rate = 70;
            drops.Push = new(0, -4, 0);
        });
        return drone;
    }

    private static MeshKit Build()
    {
        var kit = new MeshKit().Paint(Paper).Box(default, new(0.36f, 0.18f, 0.46f), 0.05f);
        // The two bars of the cross differ by 0.001 in height, or their faces would flicker where
        // they overlap.
        kit.Shine(Slime).Box(new(0, 0.095f, 0), new(0.2f, 0.01f, 0.07f)).Box(new(0, 0.096f, 0), new(0.07f, 0.01f, 0.2f))
            .Tube(new(0, -0.08f, 0), new(0, -0.26f, 0), 0.05f, 0.05f).Paint(Steel).Tube(new(0, -0.26f, 0), new(0, -0.42f, 0), 0.012f, 0.002f, 4);
        // Only the arms on one side are drawn here; mirroring makes two rotors four.
        return kit.Both(() =>
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.38f, 0.38f])
                kit.Paint(Charcoal).Tube(default, new(0.38f, 0.05f, z), 0.03f, 0.025f, 4)
                    .Paint(Glass).Tube(new(0.38f, 0.08f, z), new(0.38f, 0.09f, z), 0.2f, 0.2f, 10);
        });
    }
}
