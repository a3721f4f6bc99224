/*
 * Shows spit in two stages, each a scene object of its own: a glob for the flight and a flat
 * puddle for the ground. Flying and Puddle both go through Of, which hands over the model and sets
 * isPuddle; Created reads that flag, so it has to be set by then. From there age drives Frame: the
 * glob merely waits for its end, as nothing here moves it, while the puddle spreads, dims and
 * shrinks.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>Something spat: a thick glob with a tail while it flies, and then a puddle that dries up. It changes no outcome.</summary>
internal sealed class Spit : Component
{
    /// <summary>Seconds: at most in the air, on the ground, until the puddle has spread, for which it dries, and until its light is out.</summary>
    private const float Flies = 2, Lies = 6, Spreads = 0.12f, Dries = 1.6f, Shines = 0.5f;

    private static readonly Vector3 pale = Rgb(0xD4FFEC), thick = Rgb(0x62E6BA), wet = Rgb(0x3E9E84), deep = Rgb(0x26705E);

    /// <summary>It flies along its Z.</summary>
    private static readonly Model glob = new(() =>
    {
        var kit = new MeshKit().Shine(thick, 0.75f).Blob(default, new(0.36f, 0.34f, 0.44f), 0.08f);
        (float Z, float Radius)[] tail = [(-0.06f, 0.16f), (-0.3f, 0.12f), (-0.55f, 0.07f), (-0.95f, 0)];
        // Each tube joins a point to the one before, so four points give three tubes; they share
        // radii where they meet, and the last ends in a tip.
        for (int i = 1; i < tail.Length; i++)
            kit.Tube(new(0, 0, tail[i - 1].Z), new(0, 0, tail[i].Z), tail[i - 1].Radius, tail[i].Radius, 7);
        return kit.Shine(pale, 0.9f).Blob(new(0, 0.09f, 0.05f), new(0.2f, 0.2f, 0.26f), 0);
    }, loose: true) { StaysWhole = true };

    /// <summary>A deep rim, and glints on what is wet.</summary>
    private static readonly Model pool = new(() =>
    {
        var kit = new MeshKit();
        // Patches lie at different heights so that they don't flicker through each other. This one
        // and the next share an outline, which leaves the larger as a rim.
        Patch(deep, 0.12f, 0.014f, default, 0.44f);
        Patch(wet, 0.15f, 0.022f, default, 0.39f);
        foreach (var (x, z, radius) in ((float, float, float)[])[(0.6f, 0.14f, 0.07f), (-0.42f, -0.46f, 0.09f), (-0.6f, 0.3f, 0.05f), (0.2f, 0.62f, 0.05f)])
            Patch(wet, 0.15f, 0.018f, new(x, z), radius, ragged: 0.3f);
        foreach (var (x, z, radius) in ((float, float, float)[])[(-0.12f, 0.13f, 0.085f), (0.02f, 0.2f, 0.035f), (0.17f, -0.12f, 0.045f)])
            Patch(pale, 0.5f, 0.03f, new(x, z), radius, ragged: 0.5f);
        return kit;

        void Patch(Vector3 colour, float glow, float height, Vector2 middle, float radius, float ragged = 1)
        {
            const int Steps = 36;
            kit.Shine(colour, glow);
            for (int i = 0; i < Steps; i++) kit.Blade(At(0, 0), At(i, radius), At(i + 1, radius));

            Vector3 At(int step, float away)
            {
                // The remainder brings step 36 back to angle 0, so the last blade ends exactly
                // where the first began.
                float turn = step % Steps * MathF.Tau / Steps;
                // Whole multiples of the turn let the outline close. The waves add up to 0.41 at
                // most, so a radius of 0.44 stays between 0.26 and 0.62.
                away *= 1 + ragged * (0.2f * MathF.Sin(turn * 2 + 1) + 0.1f * MathF.Sin(turn * 3) + 0.07f * MathF.Sin(turn * 7 + 2) + 0.04f * MathF.Sin(turn * 11));
                return new(middle.X + away * MathF.Sin(turn), height, middle.Y + away * MathF.Cos(turn));
            }
        }
    }, loose: true) { StaysWhole = true };

    private PointLight light = null!;
    private float age, size;
    private bool isPuddle;

    public static SceneObject Flying() => Of(glob, isPuddle: false);
    public static SceneObject Puddle() => Of(pool, isPuddle: true);

    private static SceneObject Of(Model model, bool isPuddle)
    {
        var one = new SceneObject(isPuddle ? "Puddle of spit" : "Spit") { Layer = PhysicsQuery.HiddenLayer };
        one.Add<Prop>(prop => { prop.Model = model; prop.CastsShadow = false; });
        one.Add<Spit>(spit => spit.isPuddle = isPuddle);
        return one;
    }

    protected override void Created()
    {
        light = Object.Add<PointLight>(static lamp => { lamp.Light = new(0.9f, 3.4f, 2.5f); lamp.Reach = 3.2f; });
        if (!isPuddle) return;
        size = 0.9f + 0.3f * Random.Shared.NextSingle();
        Object.LocalAngles = new(0, Random.Shared.NextSingle() * 360, 0);
        Object.LocalScale = new(0.3f);
    }

    protected override void Frame()
    {
        age += GameTime.Delta;
        if (age > (isPuddle ? Lies : Flies)) Object.Destroy();
        else if (isPuddle)
        {
            // The smaller of growth and drying wins: full size comes after 0.084 s, shrinking
            // starts at 4.4 s, and at 5.2 s half is left. The lower bound keeps the scale above
            // zero.
            Object.LocalScale = new(size * Math.Clamp(MathF.Min(0.3f + age / Spreads, (Lies - age) / Dries), 0.01f, 1));
            light.Intensity = MathF.Max(0, 1 - age / Shines);
        }
    }
}
