namespace Tavrel.Sounds.Kit;

/// <summary>
/// Somebody's throat. <see cref="Say"/> takes letters, each for an equal share of the time:
/// vowels <c>a e i o u</c>, <c>@</c> (as in "uh"), closed <c>m n</c>, breath <c>h</c>, silence <c>-</c>.
/// The mouth glides from one to the next, so "hmmm" hums, "uaaa" opens and "aau" sighs.
/// </summary>
/// <param name="Pitch">In hertz: 75 for a docker, 110 for a man, 200 for a woman, 400 for a dog.</param>
/// <param name="Size">Length of mouth and throat: 1 for a man, 0.85 for a woman, 0.6 for a dog.</param>
/// <param name="Rough">0 sings, 0.4 is hoarse, 1 growls.</param>
/// <param name="Breath">Air beside the tone.</param>
/// <param name="Wet">Bubbles in the throat.</param>
public sealed record Throat(float Pitch, float Size = 1, float Rough = 0.2f, float Breath = 0.12f, float Wet = 0)
{
    readonly record struct Mouth(float F1, float F2, float F3, float Voice, float Air, float Damping = 1);

    static Mouth Letter(char letter) => letter switch
    {
        'a' => new(740, 1180, 2520, 1, 1),
        'e' => new(480, 1850, 2550, 0.9f, 1),
        'i' => new(300, 2250, 3000, 0.8f, 1),
        'o' => new(500, 860, 2450, 1, 0.9f),
        'u' => new(330, 780, 2300, 0.85f, 0.8f),
        'm' => new(240, 1020, 2150, 0.45f, 0.12f, 2.2f),
        'n' => new(270, 1500, 2400, 0.45f, 0.12f, 2.2f),
        'h' => new(560, 1350, 2500, 0.02f, 2.2f, 1.4f),
        '-' => new(500, 1400, 2500, 0, 0, 1.5f),
        _ => new(560, 1300, 2450, 1, 1),
    };

    /// <param name="letters">What the mouth does.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="pitch">Relative to the throat's own: the melody of the utterance.</param>
    /// <param name="effort">0.3 mumbles, 1 calls, 1.6 screams.</param>
    /// <param name="dice">Chance.</param>
    public Wave Say(string letters, float seconds, Curve pitch, Curve effort, Dice dice)
    {
        const int step = 32;
        float[] result = new float[Wave.Count(seconds)], teeth = new float[result.Length];
        var tubes = new Tube[5];
        float size = dice.Near(Size, 0.02f), own = dice.Near(Pitch, 0.04f), force = 0, air = 0, voice = 0, tilt = 0, bend = 0;
        float phase = 0, cycle = 1, strength = 1, flow = 0, soft = 0, breath = 0;
        bool odd = false;
        var unsteady = Curve.Drift(3.7f, 0.025f + 0.03f * Rough, dice);
        for (int i = 0; i < result.Length; i++)
        {
            float t = (float)i / Wave.Rate;
            if (i % step == 0)
            {
                var mouth = MouthAt(letters, t / seconds);
                force = effort.At(t);
                voice = mouth.Voice;
                air = mouth.Air;
                tilt = 1 - MathF.Exp(-MathF.Tau * (700 + 3800 * force * force) / Wave.Rate);
                bend = pitch.At(t) * own * unsteady.At(t);
                // A louder voice opens the jaw, which lifts the first formant.
                tubes[0].Tune(mouth.F1 * (0.92f + 0.12f * force) / size, 70 * mouth.Damping);
                tubes[1].Tune(mouth.F2 / size, 90 * mouth.Damping);
                tubes[2].Tune(mouth.F3 / size, 130 * mouth.Damping);
                tubes[3].Tune(3450 / size, 230 * mouth.Damping);
                tubes[4].Tune(4400 / size, 320 * mouth.Damping);
            }

            phase += bend / cycle / Wave.Rate;
            if (phase >= 1)
            {
                // No two openings of the throat are alike; in a growl every second one half fails.
                phase -= 1;
                odd = !odd;
                cycle = 1 + dice.Bell() * (0.006f + 0.05f * Rough);
                strength = (1 + dice.Bell() * (0.03f + 0.22f * Rough)) * (odd ? 1 - 0.55f * Rough : 1);
            }
            float open = phase switch
            {
                < 0.42f => 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.42f),
                < 0.6f => MathF.Cos(MathF.PI / 2 * (phase - 0.42f) / 0.18f),
                _ => 0,
            };
            open *= strength;
            float push = open - flow; // lips radiate changes, not pressure
            flow = open;
            soft += (push - soft) * tilt;

            float hiss = dice.Next() - 0.5f;
            breath += (hiss - breath) * 0.45f;
            float x = (soft * voice * 14 + breath * air * Breath * (0.35f + open) * 2.2f) * force;
            for (int k = 0; k < tubes.Length; k++) x = tubes[k].Pass(x);
            result[i] = x;
            teeth[i] = hiss * force * (0.15f + open) * (air * Breath + voice * 0.06f);
        }
        // The mouth alone sounds as if behind a wall: what is near also has the air at the teeth.
        var said = (new Wave(result).High(60 / size).Treble(1700, 11).Level(1) + new Wave(teeth).High(3500) * 0.35f).Level(1);
        if (Rough > 0.5f) said = said.Drive(1 + Rough);
        if (Wet > 0)
            said = said.Shape(Drift(11, Wet * 0.8f, dice)) + Noise.Strew(seconds, Wet * 45, dice,
                t => Tone.Bubble(dice.Between(260, 900) / size) * dice.Between(0.1f, 0.45f)).Shape(new(t => Wet * MathF.Min(1, effort.At(t))));
        return said;
    }

    static Mouth MouthAt(string letters, float x)
    {
        float at = Math.Clamp(x * letters.Length - 0.5f, 0, letters.Length - 1);
        int i = Math.Min((int)at, Math.Max(0, letters.Length - 2));
        Mouth a = Letter(letters[i]), b = Letter(letters[Math.Min(i + 1, letters.Length - 1)]);
        float s = at - i;
        s = s * s * (3 - 2 * s);
        float Mix(float p, float q) => p + (q - p) * s;
        return new(Mix(a.F1, b.F1), Mix(a.F2, b.F2), Mix(a.F3, b.F3), Mix(a.Voice, b.Voice), Mix(a.Air, b.Air), Mix(a.Damping, b.Damping));
    }

    /// <summary>One resonance of the mouth.</summary>
    struct Tube
    {
        float a, b, c, last, before;

        public void Tune(float hertz, float width)
        {
            hertz = Math.Min(hertz, Wave.Rate * 0.45f);
            c = -MathF.Exp(-MathF.Tau * width / Wave.Rate);
            b = 2 * MathF.Exp(-MathF.PI * width / Wave.Rate) * MathF.Cos(MathF.Tau * hertz / Wave.Rate);
            a = 1 - b - c;
        }

        public float Pass(float x)
        {
            float now = a * x + b * last + c * before;
            before = last;
            last = now;
            return now;
        }
    }
}
