/*
 * Makes the surroundings as stereo loops, and thunder as a single sound. Steady builds an even bed
 * by calling its function once per ear; since both calls draw from the same Dice, the noise
 * differs between left and right. Rain, surf, fire, birds, crickets and the cave place single
 * events on a Stage by time, side and volume, add such a bed of the same length, and finish with
 * Done. Gusts supplies the moving air for several of them.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Surroundings: loops in stereo, made so that no single event in them is worth remembering.</summary>
static class Weather
{
    /// <summary>
    /// Recipes given to Steady must use the length they are handed, which is three seconds more
    /// than the loop so that Loop has material to spare. The neon hum draws no dice for its tones,
    /// so both ears get the same 100 Hz and only its drift and clicks differ; eight seconds hold
    /// exactly 800 of its periods, which lets the hum meet itself at the seam.
    /// </summary>
    public static readonly Page Page = new(Group.Surroundings, loops: true)
    {
        { "wind", -36, d => Steady(24, t => Gusts(t, 320, 0.9f, d) + Gusts(t, 950, 1.6f, d) * 0.35f) },
        { "storm", -28, d => Steady(24, t => Gusts(t, 420, 0.9f, d) + Gusts(t, 1250, 2.2f, d) * 0.5f
            + Noise.Brown(t, d).Low(160).Shape(Drift(0.3f, 0.6f, d)).Level(0.5f)) },
        { "rain", -32, Rain },
        { "surf", -33, Surf },
        { "fire", -34, Fire },
        { "birds", -38, Birds },
        { "crickets", -40, Crickets },
        { "cave", -38, Cave },
        { "neon", -42, d => Steady(8, tone: true, make: t =>
            (Tone.Saw(t, 100).Band(300, 0.7f) + Tone.Pulse(t, 100, 0.06f).High(1900) * 0.35f).Level(0.5f).Shape(Drift(0.6f, 0.1f, d))
            + Debris(t, 1.2f, d, () => Click(d.Between(3000, 5000), d, 0.02f)) * 0.08f) },
    };

    /// <summary>
    /// Thunder has its own page because it is no loop: it comes in takes and belongs to another
    /// group.
    /// </summary>
    public static readonly Page Far = new(Group.Effects, takes: 3) { { "thunder", -20, Thunder } };

    /// <summary>It breaks behind the hills and rolls from one to the next.</summary>
    static Wave Thunder(Dice d)
    {
        const float seconds = 7;
        // The attack decides how near it seems: at 0.02 s it cracks, at 0.12 s it swells up.
        var breaks = Noise.Pink(1.4f, d).Low(Glide((0, 2400), (1.4f, 300))).Shape(Hit(1.4f, d.Between(0.02f, 0.12f)) * Drift(15, 0.7f, d)).Level(0.8f);
        var rolls = Noise.Brown(seconds, d).Low(Glide((0, 500), (seconds, 110))).Shape(Hit(seconds, 0.1f) * Drift(1.9f, 0.7f, d)).Level(0.8f);
        // The hills start at about 0.7, 2.0 and 3.3 s, give or take 30%, at levels 0.5, 0.38 and
        // 0.26. The last can start at 4.29 s and lasts 2 s, so it ends within the seven seconds; a
        // fourth might not.
        for (int hill = 0; hill < 3; hill++)
            rolls.Add(Noise.Pink(2, d).Low(d.Between(350, 700)).Shape(Swell(2, 0.2f)).Level(0.5f - 0.12f * hill), d.Near(0.7f + 1.3f * hill, 0.3f));
        return breaks + rolls;
    }

    /// <summary>Made once for each ear, because wind has no place.</summary>
    static Recording Steady(float seconds, Func<float, Wave> make, bool tone = false) =>
        new(make(seconds + 3).Loop(seconds, tone), make(seconds + 3).Loop(seconds, tone));

    /// <summary>
    /// Pitch and volume wander separately, each by a slow drift times a quicker one. Drift stays
    /// within its depth around 1, so 320 Hz moves between about 141 and 538 Hz, and the volume
    /// factor between 0.28 and 1.98. Depths below 1 keep both above zero.
    /// </summary>
    static Wave Gusts(float seconds, float hertz, float narrow, Dice d) =>
        Noise.Pink(seconds, d).Band(new Curve(_ => hertz) * Drift(0.13f, 0.5f, d) * Drift(0.7f, 0.12f, d), narrow)
            .Shape(Drift(0.11f, 0.65f, d) * Drift(0.9f, 0.2f, d)).Level(0.8f);

    static Recording Rain(Dice d)
    {
        const float seconds = 16;
        var near = new Stage(seconds);
        // About 88 drops a second. The cube keeps most of them faint: a draw of 0.5 gives a volume
        // of 0.05, and only draws close to 1 come near 0.24.
        for (int i = 0; i < 1400; i++)
            near.Add(d.Chance(0.3f) ? Tone.Bubble(d.Between(900, 3200), 0.3f) : Body.Wood(d.Between(1100, 2600), d, 0.012f).Struck(0.0005f, d),
                d.Between(0, seconds), d.Between(-1, 1), 0.02f + 0.22f * MathF.Pow(d.Next(), 3));
        var far = Steady(seconds, t =>
            (Noise.Pink(t, d).Band(2600, 0.35f) + Noise.Pink(t, d).Band(700, 0.5f) * 0.6f).Shape(Drift(0.2f, 0.2f, d)).Level(0.3f));
        // The bed is already stereo and exactly as long as the stage, so it goes in as two
        // channels without a time or a side.
        near.Add(far.Channels[0], far.Channels[1]);
        return near.Done();
    }

    /// <summary>Three waves of different size: they roll in, break from one side to the other and draw back over pebbles.</summary>
    static Recording Surf(Dice d)
    {
        // The last wave starts at 17.8 s, up to 0.12 s late, and its pebbles end 7.9 s after that,
        // at 25.82 s. Moving or stretching a wave means checking this sum again.
        const float seconds = 26;
        var shore = new Stage(seconds);
        var sea = Steady(seconds, t => Noise.Pink(t, d).Band(260, 0.5f).Shape(Drift(0.2f, 0.3f, d)).Level(0.22f));
        shore.Add(sea.Channels[0], sea.Channels[1]);
        foreach (var (at, size) in new[] { (0.5f, 0.8f), (8.6f, 1f), (17.8f, 0.65f) })
        {
            float side = d.Between(-0.5f, 0.5f);
            // Three copies with their own noise stand left, middle and right, so the wave is wide
            // and not a point.
            for (int ear = -1; ear <= 1; ear++)
            {
                var roll = Noise.Pink(7.5f, d).Low(Glide((0, 240), (2.6f, 1100), (3.2f, 5200), (7.5f, 1500)))
                    .Shape(Line((0, 0), (2.5f, 0.35f), (3.1f, 1), (4.2f, 0.55f), (7.5f, 0)));
                // They start 3.9 s into the wave, after the break at 3.1 s, while the roll is
                // already fading.
                var pebbles = Noise.Crackle(4, Line((0, 200), (1, 1800), (4, 100)), d).Band(3200, 0.8f).Shape(Swell(4, 0.4f)).Level(0.16f);
                // The sign of side sets the direction. With side 0.3 the copies come at -0.12, 0
                // and 0.12 s from places -0.4, 0.3 and 1, so the break runs left to right; with
                // -0.3 it runs the other way. Clamp is needed because 0.5 + 0.7 would lie outside
                // the stage.
                shore.Add(roll.Level(0.6f) + pebbles.After(3.9f), at + ear * 0.12f * MathF.Sign(side), Math.Clamp(side + ear * 0.7f, -1, 1), size);
            }
        }
        return shore.Done();
    }

    static Recording Fire(Dice d)
    {
        const float seconds = 14;
        var hearth = new Stage(seconds);
        var flames = Steady(seconds, t => Noise.Brown(t, d).Band(210, 0.6f).Shape(Drift(2.6f, 0.5f, d)).Level(0.2f)
            + Noise.Pink(t, d).Band(1500, 0.5f).Shape(Drift(4, 0.7f, d)).Level(0.07f));
        hearth.Add(flames.Channels[0], flames.Channels[1]);
        for (int i = 0; i < 340; i++)
        {
            // One draw rules pitch, length and volume together, so a loud crack is also deeper and
            // longer. The fifth power makes big ones rare: 0.5 gives a size of 0.03 and a volume
            // of 0.07, 0.9 gives 0.59 and 0.46.
            float size = MathF.Pow(d.Next(), 5);
            hearth.Add(Body.Wood(d.Between(1300, 3600) * (1 - size * 0.6f), d, 0.012f + 0.04f * size)
                .Struck(0.0003f, d), d.Between(0, seconds), d.Between(-0.5f, 0.5f), 0.05f + 0.7f * size);
        }
        return hearth.Done();
    }

    /// <summary>Four birds, each with one phrase, a place in the trees and its own idea of when to sing.</summary>
    static Recording Birds(Dice d)
    {
        const float seconds = 32;
        var trees = new Stage(seconds);
        // Swell begins and ends at zero, so a note starts and stops without a click.
        Wave Note(float from, float to, float length) => Tone.Sine(length, Glide((0, from), (length, to))).Shape(Swell(length, 0.35f));
        // Notes fill 0.8 of a step, which leaves a gap between them. Aggregate has no starting
        // value and throws on an empty sequence, so times must be at least 1; the callers give 3,
        // or 5 to 9.
        Wave Trill(float hertz, int times, float step) =>
            Enumerable.Range(0, times).Select(i => Note(hertz * 1.15f, hertz * 0.9f, step * 0.8f).After(i * step)).Aggregate((a, b) => a + b);
        (float Side, float Far, float Every, Func<Wave> Phrase)[] singers =
        [
            // the theme's falling third, as birds do anyway
            (-0.8f, 0.32f, 5.1f, () => Note(3100, 2500, 0.16f) + Note(2500, 2550, 0.22f).After(0.2f)),
            (0.6f, 0.35f, 6.7f, () => Trill(d.Near(4300), (int)d.Between(5, 10), 0.07f)),
            (0.1f, 0.22f, 8.3f, () => Note(1850, 2300, 0.3f) + Note(2300, 1700, 0.25f).After(0.36f) + Note(2050, 2100, 0.12f).After(0.7f)),
            (-0.3f, 0.18f, 4.3f, () => Trill(d.Near(5600), 3, 0.11f)),
        ];
        // The phrase is a function so that trills draw a new pitch, and one of them a new count,
        // whenever they are sung. No phrase starts in the last second, and the longest takes 0.82
        // s, so all end before the seam.
        foreach (var (side, far, every, phrase) in singers)
            for (float t = d.Between(0, every); t < seconds - 1; t += every * d.Between(0.5f, 1.6f)) trees.Add(phrase(), t, side, far);
        // Room is called while only the birds are on the stage; the air comes in afterwards.
        trees.Room(1.1f, 0.3f, 5000);
        var air = Steady(seconds, t => Gusts(t, 700, 0.6f, d) * 0.06f);
        trees.Add(air.Channels[0], air.Channels[1]);
        return trees.Done();
    }

    static Recording Crickets(Dice d)
    {
        const float seconds = 20;
        var grass = new Stage(seconds);
        for (int i = 0; i < 7; i++)
        {
            // The first chirp comes at 0.4 s at the latest. That is less than the smallest spacing
            // of 0.55 s by more than the 0.1 s a chirp lasts, so the last one still ends inside
            // the loop.
            float hertz = d.Between(3900, 5200), every = d.Between(0.55f, 1.2f), side = d.Between(-1, 1),
                far = d.Between(0.08f, 0.4f), first = d.Between(0.1f, 0.4f);
            // The real spacing is seconds / chirps, not every: 0.7 s gives 28 chirps, 0.714 s
            // apart, and the step over the seam is as long as the others.
            int chirps = (int)(seconds / every); // a whole number, so that none is cut at the seam
            for (int n = 0; n < chirps; n++)
            {
                // The first three sing throughout. The others fall silent for about 7 of every 16
                // chirps, and adding i shifts their pauses against each other: cricket 3 rests
                // from chirp 1 to 7.
                if (i > 2 && MathF.Sin(n * 0.4f + i) < -0.2f) continue; // somebody always pauses
                for (int pulse = 0; pulse < 3; pulse++)
                    grass.Add(Tone.Sine(0.022f, hertz).Shape(Swell(0.022f, 0.4f)), first + n * seconds / chirps
                        + pulse * 0.034f + d.Between(0, 0.006f), side, far);
            }
        }
        var air = Steady(seconds, t => Gusts(t, 420, 0.6f, d) * 0.05f);
        grass.Add(air.Channels[0], air.Channels[1]);
        return grass.Done();
    }

    static Recording Cave(Dice d)
    {
        const float seconds = 28;
        var hollow = new Stage(seconds);
        for (int i = 0; i < 26; i++)
        {
            // Both bubbles of a drop take their pitch from this one draw, so the second, 20 to 60
            // ms later, sits at 1.6 times the first, wherever that lies.
            float hertz = d.Between(650, 1900);
            hollow.Add(Tone.Bubble(hertz, 0.25f) + Tone.Bubble(hertz * 1.6f).After(d.Between(0.02f, 0.06f)) * 0.4f,
                d.Between(0, seconds), d.Between(-0.9f, 0.9f), d.Between(0.1f, 0.5f));
        }
        hollow.Room(3.2f, 0.55f, 3200);
        var air = Steady(seconds, t => Noise.Brown(t, d).Band(115, 1.3f).Shape(Drift(0.12f, 0.5f, d)).Level(0.07f));
        hollow.Add(air.Channels[0], air.Channels[1]);
        return hollow.Done();
    }
}
