/*
 * Filters a wave sample by sample into a new array, leaving the source untouched. Low, High and
 * Band share Sweep, whose frequency may move; Peaking and Treble run a library biquad with fixed
 * settings. Each call starts from silent filter memory, which is why finished loops are filtered
 * through Around.
 */
using NWaves.Filters.Base;
using NWaves.Filters.BiQuad;

namespace Tavrel.Sounds.Kit;

public sealed partial class Wave
{
    public Wave Low(Curve hertz, float q = 0.7f) => Sweep(hertz, q, 0);
    public Wave High(Curve hertz, float q = 0.7f) => Sweep(hertz, q, 1);
    public Wave Band(Curve hertz, float q = 1) => Sweep(hertz, q, 2);

    /// <summary>More or less of what lies around one frequency.</summary>
    public Wave Peaking(float hertz, float q, float decibels) => Through(new PeakFilter(hertz / Rate, q, decibels));
    public Wave Treble(float hertz, float decibels) => Through(new HighShelfFilter(hertz / Rate, 0.7, decibels));

    /// <summary>A tube, a barrel, a corridor: one short echo that feeds itself.</summary>
    public Wave Comb(float hertz, float feedback, float damping = 0.3f)
    {
        var result = new float[Length];
        // Whole samples only, so pitch is rounded: 1000 Hz gives 44 samples, about 1002 Hz. At
        // least 1, so the echo reads only finished samples.
        int delay = Math.Max(1, (int)(Rate / hertz));
        float soft = 0;
        for (int i = 0; i < result.Length; i++)
        {
            // Low-passes the echo inside the feedback path, so each repeat is duller than the
            // last; damping 0 leaves it unchanged.
            soft += ((i >= delay ? result[i - delay] : 0) - soft) * (1 - damping);
            result[i] = samples[i] + soft * feedback;
        }
        return new(result);
    }

    Wave Through(IOnlineFilter filter)
    {
        var result = new float[Length];
        for (int i = 0; i < result.Length; i++) result[i] = filter.Process(samples[i]);
        return new(result);
    }

    /// <summary>A state variable filter (trapezoidal), which stays calm while its frequency moves.</summary>
    Wave Sweep(Curve hertz, float q, int output)
    {
        const int step = 16;
        var result = new float[Length];
        float a = 0, b = 0, damp = 1 / q, g = 0, scale = 0;
        for (int i = 0; i < result.Length; i++)
        {
            if (i == 0 || !hertz.Steady && i % step == 0)
            {
                // The upper limit keeps the tangent's argument below a quarter turn, where it
                // would blow up.
                g = MathF.Tan(MathF.PI * Math.Clamp(hertz.At((float)i / Rate), 10, Rate * 0.45f) / Rate);
                scale = 1 / (1 + g * (g + damp));
            }
            float high = (samples[i] - (damp + g) * a - b) * scale;
            float band = g * high + a, low = g * band + b;
            a = g * high + band;
            b = g * band + low;
            // Multiplying by damp (1 / q) holds the band's peak gain at 1 for any q.
            result[i] = output switch { 0 => low, 1 => high, _ => band * damp };
        }
        return new(result);
    }
}
