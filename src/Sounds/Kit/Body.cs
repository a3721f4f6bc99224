namespace Tavrel.Sounds.Kit;

/// <summary>
/// What rings when a thing is struck, scraped or shaken: its natural tones, each with its own decay.
/// The lowest tone tells the size, the decay tells the material. Takes differ as if hit in another spot.
/// </summary>
public sealed class Body
{
    readonly (float Hertz, float Gain, float Decay)[] tones;

    /// <param name="hertz">The lowest tone.</param>
    /// <param name="decay">Seconds until that tone is gone.</param>
    /// <param name="damping">How much sooner the high tones die: 0 rings like glass, 1 thuds like wood.</param>
    /// <param name="dice">Chooses the spot.</param>
    /// <param name="ratios">The other tones, as multiples of the lowest.</param>
    public Body(float hertz, float decay, float damping, Dice dice, params ReadOnlySpan<float> ratios)
    {
        hertz = dice.Near(hertz, 0.03f);
        tones = new (float, float, float)[ratios.Length];
        for (int i = 0; i < ratios.Length; i++)
            tones[i] = (hertz * dice.Near(ratios[i], 0.01f), dice.Between(0.4f, 1), decay / MathF.Pow(ratios[i], damping));
    }

    public static Body Wood(float hertz, Dice dice, float decay = 0.16f) => new(hertz, decay, 0.9f, dice, 1, 2.57f, 4.35f, 6.1f, 8.9f, 12.3f);
    public static Body Plank(float hertz, Dice dice, float decay = 0.2f) =>
        new(hertz, decay, 0.8f, dice, 1, 1.47f, 2.09f, 2.56f, 3.2f, 4.1f, 5.3f, 6.7f, 8.9f);
    public static Body Sheet(float hertz, Dice dice, float decay = 0.9f) =>
        new(hertz, decay, 0.45f, dice, 1, 1.41f, 1.99f, 2.83f, 3.37f, 4.2f, 5.43f, 6.8f, 8.2f, 9.9f, 12.1f);
    public static Body Bar(float hertz, Dice dice, float decay = 1.2f) => new(hertz, decay, 0.5f, dice, 1, 2.76f, 5.4f, 8.93f, 13.3f);
    public static Body Glass(float hertz, Dice dice, float decay = 0.7f) => new(hertz, decay, 0.4f, dice, 1, 1.03f, 2.32f, 4.25f, 6.63f, 9.38f);
    public static Body Stone(float hertz, Dice dice, float decay = 0.05f) => new(hertz, decay, 0.5f, dice, 1, 1.62f, 2.5f, 3.7f, 5.2f, 7.1f);
    public static Body Flesh(float hertz, Dice dice, float decay = 0.12f) => new(hertz, decay, 0.7f, dice, 1, 1.6f, 2.3f, 3.4f);

    /// <param name="contact">Seconds of touch: 0.0002 for steel on steel, 0.004 for a boot.</param>
    /// <param name="dice">No two blows are alike.</param>
    /// <param name="grit">Roughness of the two surfaces. It gives soft blows their treble; 0 for felt.</param>
    public Wave Struck(float contact, Dice dice, float grit = 2.5f)
    {
        int touch = Math.Max(2, (int)(dice.Near(contact, 0.15f) * Wave.Rate));
        var blow = new float[Wave.Count(contact + tones.Max(t => t.Decay))];
        for (int i = 0; i <= touch; i++) blow[i] = (1 - MathF.Cos(MathF.Tau * i / touch)) / touch * (1 + grit * (dice.Next() * 2 - 1));
        return Ring(new(blow)).Level(1);
    }

    /// <summary>What the body makes of any other sound: jerks become a creak, gravel becomes a rattle.</summary>
    public Wave Ring(Wave source)
    {
        var result = new float[source.Length];
        foreach (var (hertz, gain, decay) in tones)
        {
            if (hertz > Wave.Rate * 0.45f) continue;
            float r = MathF.Exp(-6.9f / (decay * Wave.Rate)), angle = MathF.Tau * hertz / Wave.Rate;
            float a = 2 * r * MathF.Cos(angle), b = -r * r, level = gain * MathF.Sin(angle), last = 0, before = 0;
            for (int i = 0; i < result.Length; i++)
            {
                float now = source.Samples[i] * level + a * last + b * before;
                before = last;
                last = now;
                result[i] += now;
            }
        }
        return new(result);
    }
}
