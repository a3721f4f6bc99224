using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>Smoke, dust, steam and gas: billows with hard edges that open quickly, break up and take the light of the place.</summary>
internal sealed unsafe partial class ParticleRenderer
{
    /// <summary>What one billow hides at most, and how much wider it is than its solid part.</summary>
    private const float Hides = 0.9f, Wider = 1.75f;

    /// <summary>In which it comes out of nothing.</summary>
    private const float Opens = 0.08f;

    /// <summary>Whatever is large and in the air isn't drawn at less than this share of the way from the lens, where it would cover people.</summary>
    private const float Large = 0.3f, TooNear = 0.45f;

    /// <summary>The share that is left of clouds before whoever fights, and the metres from his middle between which they become whole again.</summary>
    private const float LeftBeforeFighters = 0.25f, HalfABody = 0.5f, BesideFighters = 1.3f;

    /// <summary>Metres by which each is drawn nearer to the lens, or the floor that it was raised from would cut it off in a line.</summary>
    private const float BeforeTheGround = 0.22f;

    private void AddCloud(in Particle p, in CameraView view)
    {
        float t = p.Age / p.Kind.Life, size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, t * (2 - t)) * p.Size * Wider;
        float hides = p.Kind.Alpha * Hides * MathF.Min(1, p.Age / Opens) * ThicknessBeforeFighters(p.Place, view.Look, LeftBeforeFighters, BesideFighters);
        if (size > Large) hides *= Math.Clamp((Nearness(p.Depth, view) - TooNear) * 4, 0, 1);
        if (hides <= 0) return;

        var colour = new Vector4(Vector3.Lerp(p.Kind.From, p.Kind.To, t), hides);
        Vector3 place = p.Place - view.Look * BeforeTheGround, x = view.Right * size, y = view.Up * size;
        Round(place, x, y, view, new(1, 1, t, p.Kind.Glows ? -p.Form : p.Form), colour);
    }

    /// <param name="program">In the light of this moment.</param>
    private void SendClouds(ShaderProgram program, LightList lamps, int from, int to)
    {
        Blend(Rlgl.SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA);
        program.Use();
        lamps.Set(program);
        Paint(from, to);
    }
}
