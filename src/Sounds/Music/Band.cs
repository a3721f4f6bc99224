namespace Tavrel.Sounds.Music;

/// <param name="hertz">Pitch.</param>
/// <param name="seconds">Until the player lets go; the instrument may ring on.</param>
/// <param name="force">0.2 very soft, 0.5 comfortable, 1 as strong as it gets. Changes the colour, not only the volume.</param>
/// <param name="dice">No two notes are alike.</param>
public delegate Wave Instrument(float hertz, float seconds, float force, Dice dice);

/// <summary>
/// Who plays at Lull: what was left in the harbour bar, the chapel and the post office.
/// At equal force all are about equally loud, so that the volumes in a piece mean something.
/// </summary>
public static class Band
{
    public static Wave Guitar(float hertz, float seconds, float force, Dice d)
    {
        float decay = Math.Clamp(4.4f * MathF.Pow(110 / hertz, 0.38f), 1, 5);
        var note = Pluck.String(hertz, decay, 700 + 3400 * force * force, d.Between(0.2f, 0.27f), 1, d);
        var finger = Noise.Pink(0.012f, d).Band(1900, 0.8f).Shape(Hit(0.012f)) * (0.25f * force);
        return Release(note, seconds, 0.09f).Peaking(104, 2.5f, 5).Peaking(205, 2.5f, 4).Peaking(420, 1.5f, 2).Treble(4200, -5) * force + finger;
    }

    public static Wave Bass(float hertz, float seconds, float force, Dice d)
    {
        var note = Pluck.String(hertz, Math.Clamp(2.6f * MathF.Pow(55 / hertz, 0.4f), 1, 3), 320 + 900 * force, 0.3f, 1.25f, d);
        var thump = Tone.Sine(0.09f, Glide((0, 125), (0.06f, 78))).Shape(Hit(0.08f, 0.002f)) * (0.3f * force);
        return Release(note, seconds, 0.07f).Peaking(95, 1.2f, 3).Peaking(240, 1.4f, 3).Low(1800) * force + thump;
    }

    /// <summary>A wet finger on the rim of a wine glass. Needs half a second to speak.</summary>
    public static Wave Glass(float hertz, float seconds, float force, Dice d)
    {
        float start = Math.Min(0.45f, seconds * 0.4f), all = seconds + 1.2f;
        Curve breath = new Curve(t =>
        {
            if (t < start) return MathF.Sin(t / start * MathF.PI / 2);
            return t < seconds ? 1 : MathF.Exp(-3.5f * (t - seconds)) * (1 - (t - seconds) / 1.2f);
        }) * Drift(0.7f, 0.25f, d);
        Curve pitch = new Curve(t => hertz) * Sway(4.4f, 0.0018f, d.Next());
        var tone = Tone.Sine(all, pitch) + Tone.Sine(all, pitch * 1.0016f) * 0.35f
            + Tone.Sine(all, pitch * 2) * (0.16f * force) + Tone.Sine(all, pitch * 3.01f) * (0.05f * force);
        var finger = Noise.Pink(all, d).Band(hertz * 2, 9) * 0.03f;
        return (tone * 0.2f + finger).Shape(breath) * force;
    }

    public static Wave MusicBox(float hertz, float seconds, float force, Dice d)
    {
        float decay = Math.Clamp(2.4f * MathF.Sqrt(700 / hertz), 0.8f, 3);
        var tooth = Tone.Sine(decay, hertz).Shape(Hit(decay, 0.001f))
            + Tone.Sine(decay, hertz * 1.003f).Shape(Hit(decay * 0.7f, 0.001f)) * 0.3f
            + Tone.Sine(0.3f, hertz * 4.02f).Shape(Hit(0.28f)) * (force * 0.3f)
            + Tone.Sine(0.09f, Math.Min(15000, hertz * 6.27f)).Shape(Hit(0.08f)) * 0.18f
            + Body.Wood(880, d, 0.03f).Struck(0.0004f, d) * 0.08f;
        return tooth * (0.36f * force);
    }

    /// <summary>Two reeds that disagree a little, and a bellows that breathes.</summary>
    public static Wave Accordion(float hertz, float seconds, float force, Dice d)
    {
        float all = seconds + 0.1f, apart = 1 + 1.5f / hertz;
        Curve bellows = new Curve(t => Math.Min(1, t / 0.045f) * Math.Clamp((seconds + 0.07f - t) / 0.08f, 0, 1)
            * (0.8f + 0.2f * MathF.Sin(MathF.PI * Math.Min(1, t / seconds)))) * Drift(1.1f, 0.12f, d);
        var reeds = Tone.Pulse(all, hertz, 0.32f) * 0.5f + Tone.Saw(all, hertz * apart) * 0.4f + Tone.Pulse(all, hertz / apart, 0.24f) * 0.3f;
        var air = Noise.Pink(all, d).Band(2600, 0.8f) * 0.012f;
        return (reeds.Low(900 + 3200 * force, 0.6f).Peaking(780, 1.2f, 4).High(130) * 0.25f + air).Shape(bellows) * force;
    }

    // The drummer has brushes, a soft foot and whatever stands on the counter. Pitch is ignored.

    public static Wave Kick(float hertz, float seconds, float force, Dice d) =>
        (Tone.Sine(0.3f, Glide((0, 118), (0.05f, 62), (0.3f, 50))).Shape(Hit(0.28f, 0.003f))
            + Noise.Pink(0.02f, d).Low(900).Shape(Hit(0.02f)) * 0.4f) * force;

    public static Wave Tap(float hertz, float seconds, float force, Dice d) =>
        (Noise.White(0.16f, d).Band(d.Near(2900), 0.5f).Shape(Hit(0.06f + 0.09f * force, 0.003f)) * 1.4f
            + Body.Flesh(215, d, 0.09f).Struck(0.002f, d) * 0.45f) * force;

    public static Wave Sweep(float hertz, float seconds, float force, Dice d) =>
        Noise.Pink(seconds, d).Band(Glide((0, 2200), (seconds * 0.5f, d.Near(3900)), (seconds, 2300)), 0.7f)
            .Shape(Swell(seconds, 0.55f)) * (force * 0.5f);

    public static Wave Hat(float hertz, float seconds, float force, Dice d) =>
        Noise.White(0.06f, d).High(7000).Shape(Hit(0.05f, 0.001f)) * force;

    public static Wave Rim(float hertz, float seconds, float force, Dice d) => Body.Wood(780, d, 0.05f).Struck(0.0005f, d) * (force * 1.6f);

    /// <summary>A teaspoon on a cup.</summary>
    public static Wave Spoon(float hertz, float seconds, float force, Dice d)
    {
        if (hertz == 0) hertz = 2093;
        var cup = Tone.Sine(0.5f, hertz).Shape(Hit(0.5f)) + Tone.Sine(0.4f, hertz * 1.005f).Shape(Hit(0.4f)) * 0.4f
            + Tone.Sine(0.3f, hertz * 2.32f).Shape(Hit(0.25f)) * 0.4f + Tone.Sine(0.15f, Math.Min(15000, hertz * 4.25f)).Shape(Hit(0.12f)) * 0.25f;
        return (cup * 0.3f + Parts.Click(4200, d, 0.02f) * 0.12f) * force;
    }

    /// <summary>The rubber stamp: ink pad, paper, counter.</summary>
    public static Wave Stamp(float hertz, float seconds, float force, Dice d) =>
        (Parts.Thud(84, 0.12f, d) * 0.7f + Body.Plank(170, d, 0.1f).Struck(0.0025f, d) * 0.5f + Parts.Brush(0.05f, 2400, 0.2f, d) * 0.2f) * force;

    /// <summary>The bell on the counter.</summary>
    public static Wave Bell(float hertz, float seconds, float force, Dice d)
    {
        var bell = Tone.Sine(1.6f, hertz).Shape(Hit(1.6f)) + Tone.Sine(1.6f, hertz * 1.004f).Shape(Hit(1.4f)) * 0.5f
            + Tone.Sine(0.9f, hertz * 2.74f).Shape(Hit(0.8f)) * 0.45f + Tone.Sine(0.5f, hertz * 5.38f).Shape(Hit(0.4f)) * 0.3f;
        return (bell * 0.5f + Parts.Click(3000, d, 0.02f) * 0.1f) * force;
    }

    static Wave Release(Wave note, float seconds, float damp) =>
        seconds + damp >= note.Seconds
            ? note.Fade(0, 0.02f) : note.Cut(seconds + damp).Shape(new(t => t < seconds ? 1 : MathF.Max(0, 1 - (t - seconds) / damp)));
}
