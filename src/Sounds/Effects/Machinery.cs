/*
 * Makes the sounds of engines, alarms, whistles, clocks and instruments on three pages: short
 * effects, one-time signals and loops. Firing is the motor under the engine, the generator and
 * Crank; it lays single exhaust pulses on silence and then sends them through a pipe. Most loops
 * go through Steady, which makes more sound than it needs and folds it to length, while Saw and
 * Hymn place their events on a Stage instead. Siren and Piano are played through once.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Machines that should have been serviced in spring.</summary>
static class Machinery
{
    /// <summary>
    /// The second tone of "alarm" starts at 0.42, exactly when the first ends, and the filters and
    /// the room act on both together.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 2)
    {
        { "engine-fails", -26, d => Crank(d.Near(1.3f), d) + Thud(80, 0.1f, d).After(1.32f) * 0.8f },
        { "radio-tune", -32, d => Noise.White(0.8f, d).Band(2100, 0.6f).Shape(Drift(9, 0.9f, d)).Level(0.5f)
            + Tone.Sine(0.8f, Glide((0, 2600), (0.35f, 500), (0.8f, 1900))).Shape(Swell(0.8f, 0.4f)) * 0.16f },
        { "alarm", -23, d => (Tone.Pulse(0.42f, d.Near(587.33f, 0.01f), 0.3f)
            + Tone.Pulse(0.42f, d.Near(466.16f, 0.01f), 0.3f).After(0.42f))
            .Low(2300).Band(900, 0.5f).Level(0.9f).Fade(0.01f, 0.05f).In(0.8f, 0.15f) },
        { "piano", -25, Piano },
    };

    /// <summary>Each is heard once in the story.</summary>
    public static readonly Page Signals = new(Group.Effects, takes: 1)
    {
        { "whistle", -23, d => ((Tone.Sine(1.5f, Glide((0, 2350), (0.08f, 2750), (1.1f, 2700), (1.5f, 2050)) * Sway(31, 0.035f))
            + Noise.White(1.5f, d).Band(2750, 4).Level(0.35f)).Shape(Sway(31, 0.4f))).Fade(0.02f, 0.45f).In(1.2f, 0.2f) },
        { "kettle-whistle", -27, d => (Tone.Sine(3, Glide((0, 1300), (1.2f, 1950), (3, 2100)) * Sway(5, 0.008f)) * 0.7f
            + Noise.White(3, d).Band(4200, 1.2f).Level(0.25f)).Shape(Swell(3, 0.75f)).Fade(0.05f, 0.1f) },
        { "siren", -19, Siren },
        { "clock-strikes", -24, d => (Music.Band.Bell(196, 2.4f, 0.8f, d) + Music.Band.Bell(293.66f, 2, 0.4f, d) * 0.4f + Thud(90, 0.1f, d) * 0.4f)
            .In(1.4f, 0.25f) },
        { "clock-ticks", -30, d => (Click(2900, d, 0.02f) + Body.Wood(900, d, 0.04f).Struck(0.0004f, d)
            + (Click(2300, d, 0.02f) + Body.Wood(760, d, 0.04f).Struck(0.0004f, d)).After(0.46f)).In(1, 0.02f) },
        { "stone-slides", -27, d => (Body.Stone(170, d).Ring(Noise.Rub(0.7f, 55, 0.5f, d)).Level(0.7f) + Noise.Brown(0.7f, d).Level(0.5f))
            .Fade(0.04f, 0.1f) + Thud(70, 0.12f, d).After(0.6f) * 0.7f },
    };

    /// <summary>These turn as long as the game wants. Everything in them happens a whole number of times per loop.</summary>
    public static readonly Page Running = new(Group.Effects, loops: true)
    {
        { "engine", -27, d => Steady(3, t => Firing(t, 24, d)) },
        { "generator", -30, d => Steady(4, t => Firing(t, 12.5f, d) * 0.8f + Tone.Saw(t, 100).Low(420).Level(0.25f)
            + Noise.Rub(t, 50, 0, d).Band(1700, 3).Level(0.07f)) },
        { "drill", -24, d => Steady(2, t => (Tone.Saw(t, 196) * 0.4f + Tone.Pulse(t, 392, 0.2f) * 0.25f).Band(1500, 0.5f).Level(0.5f)
            + Body.Stone(950, d).Ring(Noise.Rub(t, 98, 0.08f, d)).Level(0.5f) + Noise.Pink(t, d).Band(3100, 0.8f).Level(0.3f)) },
        { "workbench", -32, Saw },
        { "cooking", -36, d => Steady(6, t => Noise.Crackle(t, 700, d).Band(5200, 0.5f).Shape(Drift(1.3f, 0.4f, d)).Level(0.5f)
            + Noise.White(t, d).Band(6500, 0.7f).Level(0.07f)
            + Noise.Strew(t, 24, d, _ => Tone.Bubble(d.Between(300, 900)) * d.Between(0.03f, 0.14f))) },
        { "gramophone", -30, Hymn },
    };

    /// <summary>Cranked by hand: two rows of ports a minor third apart come up to speed and run down.</summary>
    static Wave Siren(Dice d)
    {
        // Both saws, the noise and the last point of the glide share this length. It has to stay
        // above 4, the time of the point before.
        const float Seconds = 7;
        // Speed is the pitch in hertz: up to 460 at 4 s, then down to 110. The sway keeps the
        // cranking uneven.
        var speed = Glide((0, 70), (1.2f, 330), (2.2f, 450), (4, 460), (Seconds, 110)) * Sway(1.6f, 0.012f);
        // The second row multiplies the same curve by 1.2, so the interval holds through the whole
        // run: 552 against 460 at the top. The fade out takes the last 2.4 s and so begins at 4.6,
        // when the speed is already falling.
        return ((Tone.Saw(Seconds, speed) + Tone.Saw(Seconds, speed * 1.2f) * 0.7f).Low(1900).Level(0.8f)
            + Noise.Pink(Seconds, d).Band(1200, 0.7f).Level(0.08f)).Fade(0.9f, 2.4f).In(1.6f, 0.3f);
    }

    /// <summary>A works choir of four, through a horn.</summary>
    static Wave Hymn(Dice d)
    {
        // The length of a whole chord in seconds, not of one beat.
        const float Beat = 1.8f;
        // Semitones from 110 Hz, one row per bar and one column per voice, lowest first. 12 gives
        // 220 Hz and -5 gives 82.4.
        int[][] chords = [[0, 7, 12, 16], [5, 9, 12, 17], [7, 11, 14, 19], [0, 7, 12, 16], [-3, 4, 12, 16], [2, 9, 14, 17], [-5, 7, 11, 14], [0, 7, 12, 12]];
        // Eight chords of 1.8 s make a stage of 14.4 s.
        var song = new Stage(chords.Length * Beat);
        foreach (var (bar, chord) in chords.Index())
            foreach (var (voice, semitones) in chord.Index())
            {
                // Higher voices get smaller throats, from 1.05 for voice 0 down to 0.84 for voice
                // 3.
                var singer = new Throat(110 * MathF.Pow(2, semitones / 12f), 1.05f - voice * 0.07f, 0.05f);
                // Each note lasts 1.944 s, 0.144 longer than its bar, so the chords run into each
                // other without a gap. Bars 3 and 7 close on "mm", which ends the two phrases.
                song.Add(singer.Say(bar % 4 == 3 ? "oaaomm" : "aoooaa", Beat * 1.08f, Sway(5, 0.012f), Swell(Beat * 1.08f, 0.3f) * 0.7f, d), bar * Beat);
            }
        // The horn's filter and drive act on the choir alone; the crackle is added afterwards and
        // keeps its full range. It has the length of the stage, so both parts end together.
        return song.Left.Around(record => record.Band(1000, 0.45f).Drive(1.5f)) + Noise.Crackle(chords.Length * Beat, 9, d) * 0.12f;
    }

    /// <summary>
    /// Makes one second more than the loop needs and leaves it to Loop to bring it down to length,
    /// so a recipe must build with the t it is given: the engine asks for 3 and gets 4. Keep rate
    /// times loop length whole when changing either, as with 24 * 3 = 72 firings or 196 * 2 = 392
    /// turns of the drill.
    /// </summary>
    static Wave Steady(float seconds, Func<float, Wave> make) => make(seconds + 1).Loop(seconds, tone: true);

    /// <summary>Cylinders through an exhaust: every fourth is lazier than the others.</summary>
    static Wave Firing(float seconds, Curve perSecond, Dice d)
    {
        // The dry pulses are kept apart, because they are needed twice below.
        var pulses = Wave.Silence(seconds);
        // Counts the pulses, so that numbers 3, 7, 11 and so on get a strength of 0.62.
        int n = 0;
        // The step is read from the curve at each pulse, so the rate may change on the way but
        // must stay above zero. Stopping 0.05 s early leaves room for the 0.05 s tone. The random
        // delay goes only into the placing, not into t, so it never adds up and the beat holds.
        for (float t = 0; t < seconds - 0.05f; t += 1 / perSecond.At(t), n++)
            pulses.Add(Noise.Brown(0.035f, d).Shape(Hit(0.035f, 0.002f))
                + Tone.Sine(0.05f, Glide((0, 120), (0.05f, 55))).Shape(Hit(0.05f, 0.002f)), t + d.Between(0, 0.0012f), n % 4 == 3 ? 0.62f : 1);
        // Level comes before Drive because it decides how hard the distortion bites.
        var pipe = pulses.Comb(86, 0.55f, 0.5f).Low(1500).Level(0.8f).Drive(1.8f);
        // The rattle on top is taken from the dry pulses, since Low(1500) has dulled the pipe.
        return pipe + Noise.Pink(seconds, d).Band(2400, 0.7f).Level(0.05f) + pulses.High(1800).Level(0.06f);
    }

    /// <summary>
    /// The starter's whine sways in pitch and loudness at 8.5 a second, the rate of the firing, so
    /// it seems to strain against each cylinder. Change the three together.
    /// </summary>
    static Wave Crank(float seconds, Dice d) =>
        Firing(seconds, 8.5f, d) * 0.5f
            + Tone.Saw(seconds, new Curve(_ => 150) * Sway(8.5f, 0.14f)).Band(620, 0.8f).Shape(Sway(8.5f, 0.5f)).Level(0.45f).Fade(0.03f, 0.06f);

    /// <summary>A hand saw, four strokes to the loop.</summary>
    static Wave Saw(Dice d)
    {
        // Four strokes at 0.8 s fill the loop.
        var bench = new Stage(3.2f);
        // The last stroke starts at 2.58 at the latest and ends by 3.08, so the seam of the loop
        // falls into silence.
        for (int i = 0; i < 4; i++)
        {
            // The teeth pass fastest in the middle of the stroke, as the arm does.
            var teeth = Noise.Rub(0.5f, Glide((0, 110), (0.25f, 240), (0.5f, 130)), 0.1f, d);
            // The teeth make the wood ring and the noise is the dust. Even strokes are brighter,
            // and louder below, so push and pull can be told apart.
            var stroke = (Body.Wood(520, d, 0.03f).Ring(teeth).Level(0.7f)
                + Noise.Pink(0.5f, d).Band(i % 2 == 0 ? 2900 : 2300, 0.8f).Level(0.5f)).Shape(Swell(0.5f, 0.45f));
            bench.Add(stroke, 0.15f + i * 0.8f + d.Between(0, 0.03f), 0, i % 2 == 0 ? 1 : 0.7f);
        }
        return bench.Left;
    }

    /// <summary>The first bars of a waltz, and no more.</summary>
    static Wave Piano(Dice d)
    {
        // A third of a bar; places 0, 3 and 6 begin the bars.
        const float Beat = 0.24f;
        (float Hertz, float Place)[] notes = [(196, 0), (392, 0), (493.88f, 1), (587.33f, 2), (493.88f, 3), (440, 4), (146.83f, 4), (392, 6)];
        // Notes with the same place sound together, as at 0 and at 4. The last starts at 6 * 0.24
        // = 1.44 s, while earlier strings still ring.
        return notes.Select(note => Pluck.String(note.Hertz, 1.7f, 2400, 0.13f, 0.6f, d).After(note.Place * Beat)).Aggregate((a, b) => a + b);
    }
}
