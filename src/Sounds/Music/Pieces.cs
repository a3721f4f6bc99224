/*
 * Composes seven looping pieces as strings of notes, chords and drum strokes, and lists them on a
 * page by key. Each method makes a Song of fixed length, asks it for players, lets them write
 * notes by bar number and ends with Record, which mixes the collected notes into one recording.
 * Parts may be written in any bar order, since a note carries its own beat, but Record has to come
 * last because it reads just what has been added by then. A note's place in the list also seeds
 * its small inaccuracies, so inserting a part changes those of the notes written after it.
 */
namespace Tavrel.Sounds.Music;

/// <summary>
/// Seven pieces on one theme: the doorbell of the post office (a falling third), three steps up to see who it is,
/// the bell again, and a cadence that shuts the door. Those for the road rest for a while before they begin again.
/// </summary>
static class Pieces
{
    /// <summary>
    /// Eight bars, to match the eight of the themes sung over it: Walk and Accompany take their
    /// length from the chord string, not from the melody. Dm7 and G7 share the seventh bar, two
    /// beats each.
    /// </summary>
    const string island = "C | G/B | Am7 | F | C/G | F | Dm7 G7 | C"; // under the theme on Great Lull

    /// <summary>
    /// An entry holds a lambda, not a finished recording, so a piece is composed when its lambda is
    /// called. The argument it receives is ignored.
    /// </summary>
    public static readonly Page Page = new(Group.Music, loops: true)
    {
        { "music-home", -27, _ => Home() },
        { "music-roaming", -29.4f, _ => Roaming() },
        { "music-night", -30, _ => Night() },
        { "music-fight", -24, _ => Fight() },
        { "music-stone", -31, _ => Stone() },
        { "music-tollside", -30, _ => Tollside() },
        { "music-lowlull", -28.5f, _ => LowLull() },
    };

    /// <summary>A waltz in G for somebody who has shelves to fill. Guitar, accordion and music box take turns with the theme.</summary>
    static Recording Home()
    {
        // Each melody bar must add up to three beats, or Sing throws a FormatException: D5 E5/2
        // D5/2 B4 is 1 + 0.5 + 0.5 + 1. Chords divide their bar evenly, so Am7 is written twice in
        // "Am7 Am7 D7" to get two beats against one for D7.
        const string
            verse = "G | Am7 | G/B | D7 | Am7 | Em | Am7 Am7 D7 | G",
            bridge = "C | G/B | Am7 | G | C | Cm6 | G/D A7 A7 | D7",
            theme = "B4 G4*2 | A4 B4 C5 | D5 B4*2 | A4*3 | C5 A4*2 | B4 A4 G4 | E4 A4 F#4 | G4*3",
            answer = "B4 G4*2 | A4 B4 C5 | D5 E5/2 D5/2 B4 | A4*2 B4 | C5 A4*2 | B4/2 C5/2 B4 G4 | E4 A4 F#4 | G4*3",
            middle = "E5*2 C5 | D5*2 B4 | C5 B4 A4 | B4*3 | E5*2 C5 | Eb5*2 C5 | D5 C#5 E5 | D5*2 C5",
            under = "C5*2 G4 | B4*2 G4 | A4 G4 E4 | G4*3 | C5*2 G4 | C5*2 A4 | B4 A4 C#5 | A4*2 F#4",
            farewell = "E5 C5*2 | D5 B4*2 | C5 A4 F#4 | G4*3";

        // Four bars of introduction, four sections of eight from bars 5, 13, 21 and 29, and four
        // bars to close. In Dynamics the first number of each pair is a bar, counted from 1, so
        // moving a section means moving its points as well.
        var song = new Song(tempo: 90, beats: 3, bars: 40)
        {
            Dynamics = Curve.Line((1, 0.8f), (12, 0.95f), (21, 1.12f), (28, 1.15f), (29, 0.78f), (36, 0.85f), (40, 0.7f)),
        };
        // Melody and accompaniment are separate guitars because side, volume, lateness and ringing
        // belong to the player, not to the note.
        var rhythm = song.Player(Band.Guitar, -0.35f, 0.42f, rings: true);
        var guitar = song.Player(Band.Guitar, 0.2f, 1, late: 0.015f);
        var accordion = song.Player(Band.Accordion, 0.35f, 0.6f, late: 0.01f);
        var box = song.Player(Band.MusicBox, 0.1f, 0.9f, late: 0.01f);
        var bass = song.Player(Band.Bass, -0.05f, 0.75f);

        // Six signs in three beats give half a beat each. On G the bass string is key 43, and
        // strings 1 to 3 are keys 55, 59 and 62; a triad has no fourth tone, so string 4 is the
        // first again an octave up, 67.
        rhythm.Accompany(1, "G | C/G | G | D7", "0 2 3 4 3 2", 0.45f);
        // The dashes lengthen the root instead of striking it again: three steps of one beat,
        // times 0.92, sound for 2.76 beats.
        bass.Walk(3, "G | D7", "r - -", 0.5f);

        rhythm.Accompany(5, verse, "0 2 3 4 3 2 | 0 1 3 4 3 1", 0.42f);
        bass.Walk(5, verse, "r - - | r - 5", 0.55f);
        guitar.Sing(5, theme, 0.62f);

        // A dot places no new stroke but does not damp the old one: this player rings, so each
        // string sounds until its chord's share of the bar is over.
        rhythm.Accompany(13, verse, "0 . 24 . 24 .", 0.5f);
        // The a looks ahead to the next chord's written bass. In bar 14 that is G/B, whose B is
        // key 35, so the bass plays 34 and slides up into bar 15.
        bass.Walk(13, verse, "r - 5 | r - a", 0.62f);
        accordion.Sing(13, answer, 0.5f);
        // Sixteen bars, so the four-bar pattern runs four times, through this verse and the bridge
        // after it. A 3 is a blow of 3/9, and the last argument is the pitch in hertz.
        song.Player(Band.Spoon, 0.5f, 0.8f).Beat(13, 16, "..3 | ..2 | ..3 | .32", 2349);
        song.Player(Band.Tap, -0.2f, 0.7f).Beat(13, 16, ".43");

        rhythm.Accompany(21, bridge, "0 2 3 4 3 2", 0.5f);
        bass.Walk(21, bridge, "r - 5", 0.62f);
        accordion.Sing(21, middle, 0.58f);
        guitar.Sing(21, under, 0.42f);
        song.Player(Band.Glass, -0.5f, 0.3f).Sing(21, "G4*3 | G4*3 | E4*3 | D4*3 | G4*3 | G4*3 | G4 E4*2 | F#4*3", 0.5f);

        rhythm.Accompany(29, verse, "0 - 2 - 3 -", 0.36f);
        bass.Walk(29, verse, "r - -", 0.5f);
        // Lifts the theme an octave by rewriting its octave digits. The fives must go first, or a
        // 4 turned into 5 would be raised again to 6. It works because the lengths in this theme
        // are 2 and 3; a length of 4 or 5 would be changed too, and the bar would no longer add
        // up.
        box.Sing(29, theme.Replace("5", "6").Replace("4", "5"), 0.6f);
        // Enters halfway through the verse, so it needs the verse's last four bars as a string of
        // its own. From key 60 the lowest two tones of Am7 are C4 and E4.
        accordion.Accompany(33, "Am7 | Em | Am7 Am7 D7 | G", "12 - -", 0.22f, from: 60);

        rhythm.Accompany(37, "C | G/B | Am7 Am7 D7 | G", "0 2 3 4 3 2", 0.4f);
        bass.Walk(37, "C | G/B | Am7 Am7 D7 | G", "r - -", 0.5f);
        guitar.Sing(37, farewell, 0.5f);
        song.Player(Band.Bell, 0.45f, 0.3f).Sing(40, "- B5 G5", 0.5f);
        return song.Record("home", decay: 0.9f, room: 0.13f, bright: 3000);
    }

    /// <summary>Out with an empty bag: a walk in D with a swing in it, and a rubber stamp on the off-beat.</summary>
    static Recording Roaming()
    {
        // The joined halves need the "| " at the seam, or two bars would run into one and fail the
        // beat count. The line called high is the theme an octave up, written out: swapping digits
        // to lift B3 to B4 would also turn the length in E4*3 into 4.
        const string
            verse = "D | D/F# | Em7 | A7 | G | D/F# | Em7 A7 | D",
            bridge = "G | G | D/F# | B7 | Em7 | A7 | D B7 | Em7 A7",
            theme = "F#4 D4 -/2 E4/2 F#4/2 G4/2 | A4 F#4*2 - | G4 E4 -/2 F#4/2 G4/2 A4/2 | E4*3 - | "
                + "B4 G4 -/2 A4/2 B4/2 G4/2 | A4 F#4 D4 - | B3 E4/2 G4/2 C#4 E4 | D4*2 -*2",
            high = "F#5 D5 -/2 E5/2 F#5/2 G5/2 | A5 F#5*2 - | G5 E5 -/2 F#5/2 G5/2 A5/2 | E5*3 - | "
                + "B5 G5 -/2 A5/2 B5/2 G5/2 | A5 F#5 D5 - | B4 E5/2 G5/2 C#5 E5 | D5*2 -*2",
            middle = "D5*1.5 B4/2 G4 B4 | D5*1.5 B4/2 G4*2 | A4*1.5 F#4/2 D4 F#4 | A4 G#4/2 A4/2 F#4*2 | "
                + "G4*1.5 F#4/2 E4 G4 | B4*1.5 A4/2 G4 E4 | F#4 A4 D#4 F#4 | E4 G4 C#4 E4";

        // Nothing is written after bar 32, so the other 24 bars, about 55 seconds, are the rest
        // before the loop starts over. With Swing at 0.6 the second half of a beat falls 0.35
        // seconds into it instead of 0.29.
        var song = new Song(tempo: 104, beats: 4, bars: 56, breath: 0.02f)
        {
            Swing = 0.6f, Dynamics = Curve.Line((1, 0.78f), (5, 0.9f), (13, 1), (21, 1.15f), (28, 1.1f), (29, 0.8f), (33, 0.75f)),
        };
        var rhythm = song.Player(Band.Guitar, -0.4f, 0.5f);
        var guitar = song.Player(Band.Guitar, 0.25f, 1, late: 0.012f);
        var accordion = song.Player(Band.Accordion, 0.3f, 0.75f, late: 0.01f);
        var bass = song.Player(Band.Bass, 0, 0.7f);
        var tap = song.Player(Band.Tap, 0.15f, 0.6f);
        var stamp = song.Player(Band.Stamp, -0.25f, 0.7f);

        bass.Walk(1, "D | D/F# | G | A7", "r . 5 a");
        stamp.Beat(1, 4, "...6 | ...5");
        tap.Beat(3, 2, ".3.4");

        foreach (int start in new[] { 5, 13 })
        {
            // Two notes a bar the first time, four the second. Where two chords share a bar, the
            // signs are split between them: in bar 19 r and 3 come from Em7, 5 from A7, and a
            // leads to the D that follows, giving keys 40, 31, 40 and 37.
            bass.Walk(start, verse, start == 5 ? "r . 5 . | r . 5 a" : "r 3 5 a");
            rhythm.Accompany(start, verse, ". 234 . 234 | . 234 . 234 | . 234 . 234 | . 234 234 .", 0.5f);
            tap.Beat(start, 8, "..4...52 | ..4...5.");
            song.Player(Band.Sweep, 0.2f, 0.5f).Beat(start, 8, "5.5.");
        }
        song.Player(Band.Hat, 0.3f, 0.4f).Beat(13, 16, ".5.5");
        guitar.Sing(5, theme, 0.7f);
        accordion.Sing(13, high, 0.5f);
        // Answers while the accordion holds the long E5 of its fourth bar.
        guitar.Sing(16, "- - A4/2 B4/2 C#5", 0.5f);

        bass.Walk(21, bridge, "r 3 5 a", 0.68f);
        rhythm.Accompany(21, bridge, "0 234 0 234", 0.55f);
        tap.Beat(21, 8, "..5...5. | ..5..353");
        song.Player(Band.Kick, 0, 0.5f).Beat(21, 8, "5.4.");
        // Starts a bar late and lasts seven, so the blow falls in bars 22, 24, 26 and 28 and the
        // pattern stops with the bridge.
        stamp.Beat(22, 7, "...6 | ....");
        guitar.Sing(21, middle, 0.75f);
        // The x strikes strings 1 to 4, each 0.011 seconds after the last and at three quarters of
        // the force, so a full chord does not drown a single note.
        accordion.Accompany(21, bridge, "x - - . | . . x .", 0.24f, from: 60);

        bass.Walk(29, "D | D/F# | Em7 A7 | D", "r . 5 . | r . 5 a | r . r . | r . . .");
        rhythm.Accompany(29, "D | D/F# | Em7 A7 | D", ". 234 . 234 | . 234 . 234 | . 234 . 234 | 234 . . .", 0.42f);
        song.Player(Band.MusicBox, 0.4f, 0.85f).Sing(29, "F#5 D5 -*2 | A5 F#5 -*2 | B5 G5 E5 C#5 | D5*2 -*2", 0.55f);
        stamp.Beat(32, 1, "..7.");
        return song.Record("roaming", decay: 0.6f, room: 0.1f, bright: 3500);
    }

    /// <summary>Listening at the door, in E minor. The bass walks on its toes, a clock ticks, and somebody polite may be outside.</summary>
    static Recording Night()
    {
        const string
            verse = "Em | D/F# | Em/G | B7 | Am6 | Em/G | F#m7b5 B7 | Em",
            theme = "G5 E5*3 | F#5 G5 A5*2 | B5 G5*3 | F#5*2 -*2 | A5 F#5*3 | G5 F#5 E5*2 | C5 F#5 D#5*2 | E5*2 -*2";

        // No silent bars here: music fills all 20, about 73 seconds. A phrase of four bars makes
        // the tempo sag in bars 4, 8, 12, 16 and 20, at the end of each group of four.
        var song = new Song(tempo: 66, beats: 4, bars: 20, phrase: 4, breath: 0.06f)
        {
            Dynamics = Curve.Line((1, 0.75f), (6, 1), (9, 0.7f), (12, 0.85f), (17, 1.1f), (20, 0.7f)),
        };
        var bass = song.Player(Band.Bass, -0.15f, 0.8f);
        var box = song.Player(Band.MusicBox, 0.35f, 0.95f, late: 0.02f);
        var glass = song.Player(Band.Glass, -0.35f, 0.55f);
        var guitar = song.Player(Band.Guitar, 0.2f, 0.7f, rings: true);
        song.Player(Band.Rim, 0.5f, 0.45f).Beat(1, 20, "3.2. | 3.2. | 3.2. | 3...");

        // Dots, not dashes, keep the steps short: each note lasts 0.46 of a beat. In bar 7 the 5
        // over F#m7b5 is C, because Bass lowers the fifth for chords with a flat one. The closing
        // a takes its next chord from the start of the string, Em, which is also the chord of bar
        // 9.
        bass.Walk(1, verse, "r . . 5 . . . . | r . . 5 . . r a", 0.5f);
        box.Sing(1, theme, 0.55f);
        glass.Sing(2, "- A4*2 - | - G4*2 - | - D#4*3 | - E4*2 -", 0.5f);
        song.Player(Band.Sweep, 0.1f, 0.4f).Beat(4, 14, "..6. | .... | 5... | ....");

        // Four bars in which somebody tries the handle.
        bass.Walk(9, "Em | Em | Am6 | B7", "r 3 5 . . . . . | r 3 5 8 . . . . | r 3 5 . r . . . | r . . . . . r a", 0.6f);
        // A length after joined notes counts for both, so D#4+A4*2 holds the two for two beats.
        // G4+B4 falls on the fourth beat of bar 10, together with the spoon below.
        guitar.Sing(10, "-*2 - G4+B4 | -*4 | - D#4+A4*2 -", 0.4f);
        song.Player(Band.Stamp, -0.5f, 0.6f).Beat(9, 4, "......5. | ........ | .....4.5 | ........");
        song.Player(Band.Spoon, 0.6f, 0.6f).Beat(10, 1, "......4.", 1976);

        bass.Walk(13, verse, "r . . 5 . . 5 . | r . . 5 . . r a", 0.58f);
        guitar.Accompany(13, verse, "0 . 2 . 3 . 4 . | 0 . 2 . 4 . 3 .", 0.38f);
        // The theme an octave lower, which is why the second Replace looks for B4 and not B5. It
        // shortens the G of bar 15 by a beat and puts a rest in its place, so the bar still counts
        // four.
        glass.Sing(13, theme.Replace("5", "4").Replace("B4 G4*3", "B4 G4*2 -"), 0.75f);
        // Comes in on the third beat of bar 16, where the glass has its two beats of rest.
        box.Sing(16, "-*2 B5/2 A5/2 F#5 | -*4 | -*4 | -*4 | - G5 E5*2", 0.42f);
        return song.Record("night", decay: 2.2f, room: 0.24f, bright: 2600);
    }

    /// <summary>
    /// Under rock and among it, in A minor. Somebody far in keeps tapping, and the echo sings along, half a bar late; in the end it can't wait.
    /// </summary>
    static Recording Stone()
    {
        // Two beats in seconds, 120 / 76 or about 1.58, since a player's lateness is given in
        // seconds. Both are tied to one tempo, so the echo follows if that changes.
        const float tempo = 76, halfABar = 2 * 60 / tempo;
        const string
            verse = "Am | Am/G | Dm7/F | Am/E | F | C/G | E7 | Am",
            deep = "Am | D/F# | F | C/E | Dm7 | Am/E | E7 | Am",
            theme = "C5 A4*3 | B4 C5 D5*2 | F5 D5*3 | E5*2 -*2 | C5 A4*3 | C5 E4*2 - | B4 G#4 E4*2 | A4*2 -*2",
            bow = "A4*4 | A4*2 F#4*2 | A4*2 C5*2 | G4*4 | F4*2 A4*2 | E4*2 C5*2 | B4*2 G#4*2 | A4*3 -";

        // The last notes stand in bar 32; the ten bars after it, some 32 seconds, are the pause
        // before the loop.
        var song = new Song(tempo, beats: 4, bars: 42, breath: 0.04f)
        {
            Dynamics = Curve.Line((1, 0.7f), (5, 0.9f), (13, 0.8f), (17, 1), (21, 1.15f), (27, 1.05f), (29, 0.75f), (32, 0.65f)),
        };
        var bass = song.Player(Band.Bass, -0.1f, 0.75f);
        var guitar = song.Player(Band.Guitar, 0.2f, 0.95f, late: 0.015f);
        var strings = song.Player(Band.Guitar, -0.35f, 0.45f, rings: true);
        var glass = song.Player(Band.Glass, -0.3f, 0.6f);
        var echo = song.Player(Band.MusicBox, 0.65f, 0.4f, late: halfABar);
        var pick = song.Player(Band.Rim, -0.6f, 0.35f);
        var drops = song.Player(Band.Spoon, 0.55f, 0.35f);

        pick.Beat(1, 30, "5.4.5... | ........ | 5.4.5... | ....3...");
        // Five lines against the pick's four: the two patterns meet in the same way only every 20
        // bars, so the drops seem to fall by chance.
        drops.Beat(2, 30, "......3. | ........ | ...2.... | ........ | ........", 2637);

        bass.Walk(1, "Am | Am/G | F | E7", "r . . . 5 . . . | r . . . . . . .", 0.5f);
        strings.Accompany(3, "F | E7", "0 . 2 . 3 . 4 .", 0.36f);

        bass.Walk(5, verse, "r . . . 5 . . . | r . . . . . r .", 0.55f);
        strings.Accompany(5, verse, "0 . 2 . 3 . 2 . | 0 . 3 . 4 . 3 .", 0.38f);
        guitar.Sing(5, theme, 0.6f);
        // Written in the same bars as the guitar; the delay comes from the player's late value,
        // which Record adds to each note. The two beats of rest that end the theme leave room for
        // the echo's last A4.
        echo.Sing(5, theme, 0.45f);

        bass.Walk(13, deep, "r . . . . . . .", 0.55f);
        glass.Sing(13, bow, 0.7f);
        guitar.Sing(14, "-*2 D4 F#4 | -*4 | -*2 G4 E4 | -*4 | -*2 E4 A4 | -*4 | -*4", 0.42f);

        bass.Walk(21, verse, "r . . 5 r . . . | r . . 5 . . r a", 0.62f);
        strings.Accompany(21, verse, "0 2 3 4 3 2 3 2", 0.42f);
        song.Player(Band.Stamp, 0.1f, 0.5f).Beat(21, 8, "5....... | ....4...");
        guitar.Sing(21, theme, 0.72f);
        // The line was laid over D/F# in its second bar. Here that bar is Am/G, so its F# becomes
        // E, a tone of Am.
        glass.Sing(21, bow.Replace("F#4", "E4"), 0.4f);

        // The echo is there first.
        bass.Walk(29, "F | E7 | Am | Am", "r . . . . . . .", 0.48f);
        // A new music box without the lateness of echo, so it plays on the beat. The guitar
        // follows two beats behind by means of written rests, which turns the earlier roles round.
        song.Player(Band.MusicBox, 0.65f, 0.5f).Sing(29, "C5 A4*3 | B4 G#4*3 | -*4 | -*4", 0.5f);
        guitar.Sing(29, "-*2 C5 A4 | -*2 B4 G#4 | A4*4 | -*4", 0.45f);
        return song.Record("stone", decay: 2.8f, room: 0.3f, bright: 2800);
    }

    /// <summary>Great Lull, in C: a plateau on which the wind has been alone for years, and a doorbell that somebody remembers.</summary>
    static Recording Tollside()
    {
        const string
            bridge = "F | C/E | Dm7 | G7/B | F | C/E | D7/F# | G7",
            theme = "E5 C5*3 | D5 E5 F5*2 | G5 E5*3 | F5 E5 C5*2 | E5 C5*3 | A4 C5 F5*2 | D5 F5 B4 D5 | C5*3 -",
            sky = "G4*4 | G4*4 | E4*4 | A4*4 | G4*4 | A4*4 | F4*2 G4*2 | E4*3 -",
            middle = "A5*2 F5 C5 | G5*3 E5 | F5*2 D5 A4 | B4*3 - | A5*2 F5 C5 | G5*3 E5 | F#5*2 A5 D5 | G5*3 -",
            combed = "0 2 3 4 5 4 3 2";

        // Bars 33 to 44 stay empty, about 36 seconds of quiet before the loop.
        var song = new Song(tempo: 80, beats: 4, bars: 44, breath: 0.05f)
        {
            Dynamics = Curve.Line((1, 0.65f), (5, 0.85f), (13, 0.95f), (21, 1.15f), (27, 1.1f), (29, 0.75f), (32, 0.65f)),
        };
        var strings = song.Player(Band.Guitar, -0.4f, 0.5f, rings: true);
        var guitar = song.Player(Band.Guitar, 0.25f, 0.95f, late: 0.015f);
        var glass = song.Player(Band.Glass, -0.45f, 0.65f);
        var far = song.Player(Band.Glass, 0.6f, 0.4f);
        var box = song.Player(Band.MusicBox, 0.4f, 0.85f, late: 0.02f);
        var bass = song.Player(Band.Bass, 0, 0.7f);

        // The combed pattern needs string 5, which on a triad is the second tone an octave up. On
        // C it runs C3, then C4 E4 G4 C5 and back down, and the strings ring into each other
        // within the bar.
        strings.Accompany(1, "C | F/C | C | G7/B", combed, 0.4f);
        glass.Sing(1, "G4*4 | A4*4 | G4*4 | F4*3 -", 0.6f);

        strings.Accompany(5, island, combed, 0.42f);
        bass.Walk(5, island, "r . . .", 0.5f);
        glass.Sing(5, sky, 0.6f);
        box.Sing(5, theme, 0.6f);

        strings.Accompany(13, island, combed, 0.45f);
        bass.Walk(13, island, "r . . . | r . 5 .", 0.58f);
        guitar.Sing(13, theme, 0.68f);
        // Matching "4*" catches the octave and spares the length: G4*4 becomes G5*4. Replacing
        // each 4 would make it G5*5, a bar of five beats, and Sing would throw.
        far.Sing(13, sky.Replace("4*", "5*"), 0.5f);
        song.Player(Band.Sweep, -0.2f, 0.5f).Beat(13, 16, "6... | ..4.");

        strings.Accompany(21, bridge, "0 2 3 4 3 4 3 2", 0.5f);
        bass.Walk(21, bridge, "r . 5 . | r . . .", 0.62f);
        guitar.Sing(21, middle, 0.72f);
        glass.Sing(21, "C5*4 | C5*4 | A4*4 | G4*4 | C5*4 | C5*4 | A4*4 | B4*3 -", 0.6f);

        strings.Accompany(29, "F | C/E | Dm7 G7 | C", combed, 0.38f);
        glass.Sing(29, "A4*4 | G4*4 | F4*4 | E4*3 -", 0.55f);
        // The third bar is the theme's seventh unchanged, over the same Dm7 and G7.
        box.Sing(29, "A5 F5*3 | G5 E5*3 | D5 F5 B4 D5 | C5*3 -", 0.5f);
        return song.Record("tollside", decay: 2, room: 0.2f, bright: 4200);
    }

    /// <summary>The same tune where people live up to their knees in water and have formed a committee: a march with teaspoons.</summary>
    static Recording LowLull()
    {
        const string
            bridge = "F | C/E | G7 | C | F | C/E | D7 | G7",
            theme = "E5*1.5 C5/2 C5*2 | D5/2 E5/2 F5 D5*2 | G5*1.5 E5/2 E5*2 | F5 E5/2 D5/2 C5*2 | "
                + "E5*1.5 C5/2 C5*2 | A4/2 C5/2 F5 A5*2 | D5 F5 B4 D5 | C5*2 G4 C5",
            middle = "A5*1.5 F5/2 C5 F5 | G5*1.5 E5/2 C5*2 | F5 D5 B4 D5 | E5*3 - | A5*1.5 F5/2 C5 F5 | G5*1.5 E5/2 C5*2 | F#5 A5 F#5 D5 | G5*2 F5 D5";

        // Music ends in bar 40; the twelve empty bars after it last about 27 seconds.
        var song = new Song(tempo: 108, beats: 4, bars: 52, breath: 0.02f)
        {
            Swing = 0.56f, Dynamics = Curve.Line((1, 0.75f), (5, 0.9f), (13, 1), (21, 1.12f), (28, 1.1f), (29, 1.05f), (36, 1), (37, 0.75f), (40, 0.7f)),
        };
        var rhythm = song.Player(Band.Guitar, -0.4f, 0.5f);
        var guitar = song.Player(Band.Guitar, 0.25f, 1, late: 0.012f);
        var accordion = song.Player(Band.Accordion, 0.3f, 0.65f, late: 0.01f);
        var bass = song.Player(Band.Bass, 0, 0.72f);
        var tap = song.Player(Band.Tap, 0.15f, 0.55f);
        var gavel = song.Player(Band.Stamp, -0.25f, 0.65f);
        var spoons = song.Player(Band.Spoon, 0.55f, 0.5f);

        gavel.Beat(1, 1, "7.7.");
        // The band gathers one by one: gavel in bar 1, bass from 2, guitar from 3. Each chord
        // string is shorter by the bars missed, so both end in bar 4.
        bass.Walk(2, "C | F | G7", "r . 5 .", 0.55f);
        rhythm.Accompany(3, "F | G7", ". 234 . 234", 0.42f);

        // The same backing carries three sections, so a change here is heard in all of them. Bars
        // 21 to 28 are left out because the bridge has its own chords.
        foreach (int start in new[] { 5, 13, 29 })
        {
            bass.Walk(start, island, "r . 5 . | r . 5 a", 0.66f);
            rhythm.Accompany(start, island, ". 234 . 234", 0.5f);
            tap.Beat(start, 8, "..5...5. | ..5..354");
            gavel.Beat(start, 8, "6... | ..5.");
        }
        guitar.Sing(5, theme, 0.68f);
        accordion.Sing(13, theme, 0.55f);
        spoons.Beat(13, 8, "...4..43 | ........", 2093);

        bass.Walk(21, bridge, "r 3 5 a", 0.68f);
        rhythm.Accompany(21, bridge, "0 234 0 234", 0.52f);
        tap.Beat(21, 8, "..5...5. | ..5..353");
        song.Player(Band.Kick, 0, 0.45f).Beat(21, 8, "5.4.");
        accordion.Sing(21, middle, 0.58f);

        guitar.Sing(29, theme, 0.75f);
        accordion.Accompany(29, island, "x - - . | . . x .", 0.26f, from: 60);
        spoons.Beat(29, 8, "...4..43 | ......5.", 2093);

        // Any other business? There is some.
        bass.Walk(37, "F | G7 | C | C", "r . 5 . | r . 5 . | r . . . | . . r .", 0.55f);
        rhythm.Accompany(37, "F | G7 | C | C", ". 234 . 234 | . 234 . 234 | 234 . . . | . . 234 .", 0.42f);
        song.Player(Band.MusicBox, 0.4f, 0.8f).Sing(37, "A5 F5 -*2 | D5 B4 -*2 | C5*2 -*2 | -*4", 0.52f);
        gavel.Beat(40, 1, "..7.");
        return song.Record("low lull", decay: 0.6f, room: 0.1f, bright: 3500);
    }

    /// <summary>Short, clumsy and loud: a tango in E minor that keeps tripping over the furniture, with eight bars of false victory in G.</summary>
    static Recording Fight()
    {
        const string
            verse = "Em | Am/C | Em/B | B7 | Am | Em/G | F#7 B7 | Em",
            bridge = "G | D7/F# | G | G7 | C | Cm6 | G/D A7 | B7",
            theme = "G4/2 E4/2 - F#4/2 G4/2 A4 | A4/2 C5/2 - B4/2 A4/2 G4 | B4/2 G4/2 - A4/2 B4/2 G4 | F#4*2 - B4 | "
                + "C5/2 A4/2 - B4/2 C5/2 A4 | B4/2 G4/2 - A4/2 G4/2 E4 | A#4 F#4 D#4/2 F#4/2 A4/2 F#4/2 | E4*2 -*2",
            victory = "B4 G4*2 -/2 G4/2 | A4 B4 C5*2 | D5 B4*2 -/2 B4/2 | D5*2 F5*2 | "
                + "E5 C5*2 -/2 C5/2 | Eb5 C5*2 -/2 C5/2 | D5 B4 C#5 E5 | D#5*2 F#5*2";

        // With breath at 0 the clock runs evenly and the 40 bars last 69.6 seconds. Phrases still
        // swell, because Record shapes force by phrase whatever the breath.
        var song = new Song(tempo: 138, beats: 4, bars: 40, breath: 0)
        {
            Dynamics = Curve.Line((1, 0.85f), (5, 1), (20, 1.1f), (21, 0.95f), (28, 1.15f), (36, 1.2f), (37, 0.85f), (40, 0.9f)),
        };
        var bass = song.Player(Band.Bass, 0, 0.7f);
        var left = song.Player(Band.Accordion, -0.3f, 0.6f);
        var right = song.Player(Band.Accordion, 0.3f, 0.85f);
        var guitar = song.Player(Band.Guitar, -0.45f, 0.32f);
        var kick = song.Player(Band.Kick, 0, 0.75f);
        var tap = song.Player(Band.Tap, 0.2f, 0.7f);
        var stamp = song.Player(Band.Stamp, -0.2f, 0.9f);
        var pans = song.Player(Band.Spoon, 0.55f, 0.9f);

        // The driving pattern for the verses: accordion and kick strike the first, fourth and
        // seventh of eight half beats, a grouping of 3 + 3 + 2. It writes through the players
        // declared above, and the tune is added separately by the caller.
        void Push(int bar, string chords, float force)
        {
            // The drums know nothing of chords, so their length is counted from the bar lines: the
            // introduction gives 4, a verse 8.
            int bars = chords.Split('|').Length;
            bass.Walk(bar, chords, "r . . r 5 . r . | r . . r 5 . a .", force);
            left.Accompany(bar, chords, "x . . x . . x .", force * 0.75f, from: 55);
            kick.Beat(bar, bars, "7..5..6.");
            tap.Beat(bar, bars, "..4...7. | ..4.3.74");
        }

        Push(1, "Em | Em | Am6 | B7", 0.62f);
        stamp.Beat(1, 4, "......8. | ....8.8.");
        Push(5, verse, 0.68f);
        right.Sing(5, theme, 0.68f);
        Push(13, verse, 0.72f);
        right.Sing(13, theme.Replace("5", "6").Replace("4", "5"), 0.62f);
        guitar.Accompany(13, verse, ". 234 . 234 . 234 234 .", 0.7f);
        pans.Beat(13, 8, "....5... | ......53", 1568);

        // We are winning: oom-pah in major, until the chair breaks.
        bass.Walk(21, bridge, "r . 5 .", 0.75f);
        left.Accompany(21, bridge, ". x . x", 0.55f, from: 55);
        guitar.Accompany(21, bridge, ". 234 . 234", 0.7f);
        kick.Beat(21, 8, "7.6.");
        tap.Beat(21, 7, ".6.7");
        // The steady tap stops after seven bars to leave bar 28 to this roll, which grows from 6/9
        // to the full 9/9.
        tap.Beat(28, 1, "67678899");
        right.Sing(21, victory, 0.72f);
        // Five lines for five bars, so none repeats: single blows end bars 24 and 27, and two fall
        // in bar 28.
        stamp.Beat(24, 5, "...8 | .... | .... | ...8 | 8.8.");

        Push(29, verse, 0.78f);
        right.Sing(29, theme, 0.75f);
        // Doubles the accordion's theme on a guitar of its own, since the other one goes on
        // strumming at the far left.
        song.Player(Band.Guitar, 0.05f, 0.65f).Sing(29, theme, 0.9f);
        guitar.Accompany(29, verse, ". 234 . 234 . 234 234 .", 0.75f);
        stamp.Beat(29, 8, "........ | ......8.");

        bass.Walk(37, "Em | C | F#7 | B7", "r . . r 5 . r .", 0.62f);
        kick.Beat(37, 4, "7..5..6.");
        pans.Beat(37, 4, "..5..4.5", 1760);
        // Scraps of the theme's first two notes between long rests; the last bar spells out B7,
        // which pulls back to the Em of bar 1 when the loop begins again.
        right.Sing(37, "G4/2 E4/2 -*3 | G4/2 E4/2 -*3 | F#4/2 E4/2 C#4/2 A#3/2 -*2 | B3/2 D#4/2 F#4/2 A4/2 B4 -", 0.55f);
        return song.Record("fight", decay: 0.5f, room: 0.09f, bright: 4000);
    }
}
