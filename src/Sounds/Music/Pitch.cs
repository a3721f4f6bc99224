namespace Tavrel.Sounds.Music;

/// <summary>Names of notes and chords, as musicians write them.</summary>
static class Pitch
{
    /// <summary>"A4" is 440 Hz; "F#3", "Eb5".</summary>
    public static float Hertz(string note)
    {
        int octave = note[^1] - '0';
        return Hertz(Step(note[..^1]) + 12 * (octave + 1));
    }

    public static float Hertz(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);

    /// <summary>Half tones above C.</summary>
    static int Step(string name) => "C D EF G A B".IndexOf(name[0]) + name.Skip(1).Sum(c => c == '#' ? 1 : -1);
}

/// <summary>"Am7", "D7", "G/B": what each of the accompanying instruments makes of it.</summary>
public sealed class Chord
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9], ["dim"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["sus"] = [0, 5, 7, 10],
        ["9"] = [0, 4, 10, 14], ["7b9"] = [0, 4, 10, 13],
    };

    readonly int root, bass;
    readonly int[] kind;

    public Chord(string name)
    {
        var halves = name.Split('/');
        int letters = halves[0].Length > 1 && halves[0][1] is '#' or 'b' ? 2 : 1;
        root = Key(halves[0][..letters]);
        kind = kinds[halves[0][letters..]];
        bass = halves.Length > 1 ? Key(halves[1]) : root;
    }

    static int Key(string name) => (int)MathF.Round(69 + 12 * MathF.Log2(Pitch.Hertz(name + "4") / 440)) % 12;

    /// <summary>
    /// String 0 is the lowest bass note from <paramref name="low"/> up; 1 to 5 are the chord's tones above <paramref name="from"/>, so that chords
    /// follow each other with small steps.
    /// </summary>
    public int String(int number, int low, int from)
    {
        if (number == 0) return Up(bass, low);
        var tones = kind.Select(k => Up(root + k, from)).Order().ToArray();
        return tones[(number - 1) % tones.Length] + 12 * ((number - 1) / tones.Length);
    }

    /// <summary>r root (or the written bass), 3 third, 5 fifth, 8 octave.</summary>
    public int Bass(char degree, int low) => degree switch
    {
        '3' => Up(root + kind[1], low),
        '5' => Up(root + 7 - (kind[2] == 6 ? 1 : 0), low),
        '8' => Up(bass, low) + 12,
        _ => Up(bass, low),
    };

    static int Up(int key, int from) => from + ((key - from) % 12 + 12) % 12;
}
