namespace Tavrel.Content.Hero;

/// <summary>
/// What is seen for less than a tenth of a second where a blow or a shot of the hero's lands, between the weapon and the body. It is small: the body itself shows how
/// hard it was struck.
/// </summary>
internal static class BlowMarks
{
    /// <summary>
    /// They stand so many metres before the place, as the camera sees it, or whoever was hit would cover them: more if he turns it his back.
    /// </summary>
    private const float TowardsTheEye = 0.45f, BeforeABack = 0.8f;

    /// <summary>From where a blow meets a body to the other side of it, where the lint comes out.</summary>
    private const float Through = 0.75f;

    /// <summary>The rays of a blow, and the angle between two of them.</summary>
    private const int Rays = 7;
    private const float Apart = 360f / Rays;

    /// <summary>However hard the blow, its core grows no larger than this many times.</summary>
    private const float LargestCore = 1.4f;

    /// <summary>So many percent of armour ring under a weapon.</summary>
    private const int Hard = 20;

    /// <summary>White alone is lost on sand and pale clothes, so each mark has a coloured rim: so many times as wide, and so far behind it.</summary>
    private const float Rim = 2.2f, Behind = 0.06f;

    private static readonly ParticleStyle
        core = new(Paints.Paper * 1.4f, Paints.LampLight, 0.07f, 0.02f, 0.05f) { Soft = 0.5f, Spread = 0, Glows = true, IsFlash = true },
        ray = new(Paints.Paper * 1.4f, Paints.LampLight * 1.2f, 0.03f, 0.008f, 0.085f)
            { Shape = ParticleShape.Tongue, Spread = 0, Streak = 0.04f, Drag = 6, Glows = true, IsFlash = true },
        cut = new(Paints.Paper * 1.5f, Paints.Paper, 0.04f, 0.006f, 0.085f) { Soft = 0.6f, Spread = 0, Streak = 0.11f, Glows = true, IsFlash = true },
        lint = ParticleStyle.Dust with { From = Paints.Linen, To = Paints.Linen, SizeFrom = 0.05f, SizeTo = 0.15f, Spread = 0.5f, Life = 0.35f },
        chip = ParticleStyle.Splinter with { SizeFrom = 0.04f, SizeTo = 0.025f, Life = 0.4f, Rise = 1.4f, Spread = 1.6f },
        ring = new(Paints.Paper * 1.2f, Paints.LampLight, 0.3f, 1.7f, 0.34f) { Alpha = 0.7f, Spread = 0, Flat = 1, Ring = 0.1f, Glows = true },
        grit = ParticleStyle.Dust with { From = Paints.Stone, To = Paints.Stone, SizeFrom = 0.05f, SizeTo = 0.17f, Spread = 0.5f, Life = 0.45f };

    /// <param name="way">From the hero to whom he strikes.</param>
    /// <param name="swing">In which the edge goes.</param>
    /// <param name="weight">1 is an ordinary blow.</param>
    public static void Show(BaseCharacterController target, Vector3 place, Vector3 way, Vector3 swing, Impact impact, float weight)
    {
        if (Camera.Main is not { } camera) return;
        var at = place - camera.Object.Forward * (TowardsTheEye + BeforeABack * MathF.Max(0, -Vector3.Dot(way, camera.Object.Forward)));
        float size = weight * (1.05f + 1.6f * impact.Shake);
        var rim = impact.Shocks ? Paints.Sky : Paints.Ember;
        if (impact.Cuts) Mark(camera, cut with { SizeFrom = cut.SizeFrom * size }, Paints.Red, at, swing * (3 * size));
        else if (impact.Tracers == 0) Mark(camera, core with { SizeFrom = core.SizeFrom * MathF.Min(size, LargestCore) }, rim, at, default);
        Fan(camera, at, way, size, rim);
        if (impact is { Cuts: false, Tracers: 0 }) ParticleQueue.Emit(lint, place + way * Through, 4, way * 1.2f);
        var body = target.Object.Get<BodyLanguage>();
        bool isMetal = body?.sheds == ParticleStyle.Spark, isHard = isMetal || body is { StandsFirm: true } || target is EnemyCharacterController { Armor: >= Hard };
        if (isMetal && impact.Tracers == 0) SoundSource.PlayAt(Audio.Clip("blow-metal"), place);
        if (isHard || impact.Shocks) ParticleQueue.Emit(impact.Sparks, at, (int)((4 + 20 * impact.Shake) * weight), (Vector3.UnitY + way) * 1.6f);
    }

    /// <summary>The hero himself is hit.</summary>
    /// <param name="way">To him from whoever strikes.</param>
    public static void ShowOnHim(Vector3 place, Vector3 way)
    {
        const float Core = 1.8f;
        if (Camera.Main is not { } camera) return;
        var at = place - camera.Object.Forward * TowardsTheEye;
        Mark(camera, core with { SizeFrom = core.SizeFrom * Core }, Paints.Ember, at, default);
        Fan(camera, at, way, 1, Paints.Ember);
    }

    /// <summary>Nothing came through: a few grey chips fly back, and nothing shines.</summary>
    public static void ShowDull(Vector3 place, Vector3 way)
    {
        if (Camera.Main is not { } camera) return;
        var at = place - camera.Object.Forward * TowardsTheEye;
        ParticleQueue.Emit(chip, at, 9, -way * 1.4f);
        ParticleQueue.Emit(grit, at, 4, -way * 0.5f);
        SoundSource.PlayAt(Audio.Clip("blow-wood"), place);
    }

    /// <summary>A ring on the ground, for whoever falls.</summary>
    public static void Ring(Vector3 ground, float size) => ParticleQueue.Emit(ring with { SizeTo = ring.SizeTo * size }, ground + Vector3.UnitY * 0.03f);

    /// <summary>Rays that fly to all sides, the longest the way the blow went, as the camera sees it.</summary>
    private static void Fan(Camera camera, Vector3 from, Vector3 way, float size, Vector3 rim)
    {
        float turn = MathF.Atan2(Vector3.Dot(way, camera.Object.Up), Vector3.Dot(way, camera.Object.Right));
        for (int i = 0; i < Rays; i++)
        {
            var (up, right) = MathF.SinCos(turn + (i - Rays / 2) * Apart * Euler.Degree);
            var out_ = camera.Object.Right * right + camera.Object.Up * up;
            Mark(camera, ray with { SizeFrom = ray.SizeFrom * size }, rim, from, out_ * ((i == Rays / 2 ? 4.6f : i % 2 == 0 ? 3.4f : 2.4f) * size));
        }
    }

    private static void Mark(Camera camera, ParticleStyle style, Vector3 rim, Vector3 at, Vector3 speed)
    {
        ParticleQueue.Emit(style with { From = rim, To = rim, SizeFrom = style.SizeFrom * Rim, SizeTo = style.SizeTo * Rim, Streak = style.Streak * 1.2f },
            at + camera.Object.Forward * Behind, 1, speed);
        ParticleQueue.Emit(style, at, 1, speed);
    }
}
