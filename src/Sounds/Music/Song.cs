using System.Globalization;

namespace Tavrel.Sounds.Music;

/// <summary>
/// A piece that begins where it ends. Players are asked for music in bars, counted from 1; nobody plays exactly on time,
/// the first beat is a little stronger, every phrase swells towards its middle and takes a breath at its end.
/// </summary>
public sealed class Song
{
    readonly record struct Note(Player Player, float Beat, float Beats, float Hertz, float Force, float Shift);

    readonly List<Note> notes = [];
    readonly float[] clock; // seconds at every eighth of a beat
    readonly int beats, phrase;

    /// <param name="tempo">Beats in a minute.</param>
    /// <param name="beats">Beats in a bar.</param>
    /// <param name="bars">Length of the loop.</param>
    /// <param name="phrase">Bars after which the music breathes.</param>
    /// <param name="breath">How much slower the end of a phrase is: 0.1 is a tenth.</param>
    public Song(float tempo, int beats, int bars, int phrase = 8, float breath = 0.05f)
    {
        this.beats = beats;
        this.phrase = phrase;
        clock = new float[bars * beats * 8 + 1];
        for (int i = 1; i < clock.Length; i++)
        {
            float bar = (i - 1) / 8f / beats % phrase, late = Math.Max(0, bar - phrase + 1);
            clock[i] = clock[i - 1] + 60 / tempo / 8 * (1 + breath * late);
        }
    }

    public float Seconds => clock[^1];

    /// <summary>Where the second half of a beat falls: 0.5 is even, 0.62 swings.</summary>
    public float Swing { get; init; } = 0.5f;

    /// <summary>Strength by bar, over the whole band.</summary>
    public Curve Dynamics { get; init; } = 1;

    /// <param name="instrument">What is played.</param>
    /// <param name="side">-1 left, 1 right.</param>
    /// <param name="volume">In the mix.</param>
    /// <param name="late">Seconds behind the beat: a singer leans back, a drummer does not.</param>
    /// <param name="rings">Strings ring on until the chord changes.</param>
    public Player Player(Instrument instrument, float side, float volume, float late = 0, bool rings = false) =>
        new(this, instrument, side, volume, late, rings);

    internal int BeatsInBar => beats;

    internal void Add(Player player, float beat, float length, float hertz, float force, float shift = 0) =>
        notes.Add(new(player, beat, length, hertz, force, shift));

    /// <param name="name">Seeds the players' small inaccuracies.</param>
    /// <param name="decay">Seconds of echo.</param>
    /// <param name="room">How much of it.</param>
    /// <param name="bright">What the walls give back, in hertz.</param>
    public Recording Record(string name, float decay, float room, float bright = 3500)
    {
        var played = notes.AsParallel().AsOrdered().Select((note, i) =>
        {
            var dice = new Dice(name, i);
            float at = Time(note.Beat), length = Time(note.Beat + note.Beats) - at;
            bool isFirstOfBar = note.Beat % beats < 0.01f, isOnBeat = note.Beat % 1 < 0.01f;
            float accent = (isFirstOfBar, isOnBeat) switch { (true, _) => 1.08f, (_, true) => 1, _ => 0.9f };
            float arch = 0.92f + 0.16f * MathF.Sin(MathF.PI * (note.Beat / beats % phrase / phrase));
            float force = note.Force * accent * arch * Dynamics.At(note.Beat / beats + 1) * (1 + 0.07f * dice.Bell());
            return (Wave: note.Player.Instrument(note.Hertz, length, Math.Clamp(force, 0.05f, 1.2f), dice),
                At: at + note.Player.Late + note.Shift + 0.006f * dice.Bell(), note.Player);
        });
        var stage = new Stage(Seconds);
        foreach (var (wave, at, player) in played) stage.Add(wave, at, player.Side, player.Volume);
        return stage.Room(decay, room, bright).Done();
    }

    float Time(float beat)
    {
        float part = beat - MathF.Floor(beat); // swing bends the time inside each beat
        beat = MathF.Floor(beat) + (part < 0.5f ? part * 2 * Swing : Swing + (part - 0.5f) * 2 * (1 - Swing));
        float rounds = MathF.Floor(beat * 8 / (clock.Length - 1)), at = beat * 8 - rounds * (clock.Length - 1);
        int i = Math.Min((int)at, clock.Length - 2);
        return rounds * Seconds + clock[i] + (clock[i + 1] - clock[i]) * (at - i);
    }
}

/// <summary>One instrument in a song.</summary>
public sealed class Player(Song song, Instrument instrument, float side, float volume, float late, bool rings)
{
    public Instrument Instrument => instrument;
    public float Side => side;
    public float Volume => volume;
    public float Late => late;

    /// <summary>
    /// A melody: <c>B4</c> lasts a beat, <c>G4*2</c> two, <c>A4/2</c> half of one, <c>-</c> rests, <c>G4+B4</c> sound together.
    /// Bars end with <c>|</c>.
    /// </summary>
    public void Sing(int bar, string melody, float force = 0.6f)
    {
        foreach (var (line, n) in melody.Split('|').Select((line, n) => (line, n)))
        {
            float start = (bar - 1 + n) * song.BeatsInBar, beat = start;
            foreach (var word in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                int cut = word.IndexOfAny(['*', '/']);
                float length = cut < 0 ? 1 : float.Parse(word[(cut + 1)..], CultureInfo.InvariantCulture);
                if (cut >= 0 && word[cut] == '/') length = 1 / length;
                if (word[0] != '-')
                    foreach (var note in (cut < 0 ? word : word[..cut]).Split('+'))
                        song.Add(this, beat, length * 0.96f, Pitch.Hertz(note), force);
                beat += length;
            }
            if (MathF.Abs(beat - start - song.BeatsInBar) > 0.01f)
                throw new FormatException($"Bar {bar + n} has {beat - start} beats instead of {song.BeatsInBar}: {line.Trim()}");
        }
    }

    /// <summary>
    /// Accompanies chords, one bar after another (<c>Am7 D7</c> share a bar). The pattern divides each bar evenly:
    /// <c>0</c> is the bass string, <c>1</c> to <c>5</c> the others, <c>24</c> two at once, <c>x</c> all, <c>-</c> holds, <c>.</c> rests.
    /// </summary>
    public void Accompany(int bar, string chords, string pattern, float force = 0.45f, int from = 54) =>
        Over(bar, chords, pattern, (word, chord, _, beat, length, end) =>
        {
            int order = 0;
            foreach (char c in word == "x" ? "1234" : word)
                song.Add(this, beat, rings ? end - beat : length * 0.9f, Pitch.Hertz(chord.String(c - '0', 40, from)),
                    force * (word.Length > 1 || word == "x" ? 0.75f : 1), 0.011f * order++);
        });

    /// <summary>
    /// A bass line: <c>r</c> root, <c>3</c>, <c>5</c>, <c>8</c> octave, <c>a</c> a half tone below the next root, <c>-</c> holds, <c>.</c> rests.
    /// </summary>
    public void Walk(int bar, string chords, string pattern, float force = 0.6f) =>
        Over(bar, chords, pattern, (word, chord, next, beat, length, _) =>
            song.Add(this, beat, length * 0.92f, Pitch.Hertz(word == "a" ? next.Bass('r', 31) - 1 : chord.Bass(word[0], 31)), force));

    /// <summary>
    /// Rhythm: each sign is an equal part of its bar, 1 to 9 a blow, <c>.</c> none. Repeats until <paramref name="bars"/> are full.
    /// </summary>
    public void Beat(int bar, int bars, string pattern, float hertz = 0)
    {
        var lines = pattern.Replace(" ", "").Split('|');
        for (int n = 0; n < bars; n++)
        {
            var line = lines[n % lines.Length];
            float step = (float)song.BeatsInBar / line.Length;
            for (int i = 0; i < line.Length; i++)
                if (line[i] != '.') song.Add(this, (bar - 1 + n) * song.BeatsInBar + i * step, step, hertz, (line[i] - '0') / 9f);
        }
    }

    void Over(int bar, string chords, string pattern, Action<string, Chord, Chord, float, float, float> play)
    {
        var bars = chords.Split('|').Select(b => b.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(c => new Chord(c)).ToArray()).ToArray();
        var patterns = pattern.Split('|').Select(p => p.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        for (int n = 0; n < bars.Length; n++)
        {
            var chord = bars[n];
            var words = patterns[n % patterns.Length];
            float start = (bar - 1 + n) * song.BeatsInBar, step = (float)song.BeatsInBar / words.Length;
            for (int i = 0; i < words.Length; i++)
            {
                if (words[i] is "." or "-") continue;
                int held = words.Skip(i + 1).TakeWhile(w => w == "-").Count() + 1, at = i * chord.Length / words.Length;
                float end = start + (float)(at + 1) * song.BeatsInBar / chord.Length;
                var next = at + 1 < chord.Length ? chord[at + 1] : bars[(n + 1) % bars.Length][0];
                play(words[i], chord[at], next, start + i * step, held * step, end);
            }
        }
    }
}
