/*
 * Holds four pages of recipes, for beasts, traps, leaks and a crowd, with the helpers they share.
 * Book picks up each public static Page field by reflection; a private one would be passed over.
 * Files are named after the recipe alone, without page or group, so names must differ across all
 * pages of the game. The recipes mix voices, struck bodies and noise, and the helpers draw from
 * the same dice as the recipe that calls them.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>The rarer beasts, and what traps and leaks sound like.</summary>
static class Dangers
{
    /// <summary>
    /// The hurt hippo uses a changed copy, so its higher pitch doesn't carry over to the ordinary
    /// grunt.
    /// </summary>
    static readonly Throat hippo = new(48, 1.9f, 0.7f, 0.25f, Wet: 0.3f), pig = new(130, 0.8f, 0.9f, 0.3f);

    public static readonly Page Beasts = new(Group.Voices, takes: 3)
    {
        { "hippo-grunt", -23, d => Grunt(hippo, 0.5f, d) + Grunt(hippo, 0.22f, d).After(0.58f) + Grunt(hippo, 0.22f, d).After(0.86f) * 0.7f },
        { "hippo-hurt", -22, d => Grunt(hippo with { Pitch = 70, Rough = 1 }, d.Near(0.9f), d) },
        { "pig", -28, d => Grunt(pig, 0.16f, d) + Grunt(pig, 0.24f, d).After(d.Near(0.24f)) },
        { "insect-buzz", -32, d => Buzz(d.Near(150), 0.5f, d) },
        { "stilt-whine", -31, d => Buzz(d.Near(520), 0.9f, d) },
        { "crab-clicks", -31, d => Noise.Strew(0.4f, 22, d, _ => Body.Wood(d.Between(1100, 1700), d, 0.02f).Struck(0.0003f, d)) + Click(1500, d) },
        { "shell-cracks", -27, d => Body.Wood(d.Near(820), d, 0.04f).Struck(0.0003f, d) + Squelch(0.25f, d).After(0.02f) * 0.6f },
        { "drain-gurgle", -28, d => Noise.Strew(0.9f, 34, d, at => Tone.Bubble(d.Between(140, 420))) + Thud(70, 0.2f, d) * 0.3f },
        { "robot-beep", -29, d => Beep(d.Near(880), 0.09f) + Beep(d.Near(660), 0.16f).After(0.13f) },
        { "robot-fails", -27, d => Beep(Glide((0, d.Near(900)), (0.5f, 110)), 0.5f) + Body.Sheet(340, d, 0.3f).Struck(0.0005f, d) * 0.7f },
    };

    /// <summary>
    /// Delays set the story of a trap: the spikes' clang comes at 0.08 seconds, while the 0.1
    /// second whoosh still sounds, but the snap follows its click only after 0.35.
    /// </summary>
    public static readonly Page Traps = new(Group.Effects, takes: 2)
    {
        { "handbell", -22, Rung },
        { "spikes", -25, d => Whoosh(0.1f, 2400, d) * 0.5f
            + (Body.Bar(d.Near(1250), d, 0.25f).Struck(0.0003f, d) + Thud(100, 0.08f, d)).After(0.08f) },
        { "trap-snaps", -21, d => Click(2200, d) * 0.4f + (Body.Sheet(d.Near(480), d, 0.25f).Struck(0.0002f, d) + Thud(90, 0.1f, d)).After(0.35f) },
        { "spore-puff", -26, d => Noise.Pink(0.7f, d).Band(Glide((0, 500), (0.7f, 1900)), 0.7f).Shape(Hit(0.7f, 0.02f)).Level(0.7f)
            + Thud(120, 0.1f, d) },
        { "beam-burns", -21, d => Thud(85, 0.12f, d) + (Noise.Crackle(0.4f, 260, d).High(1800) * 1.2f
            + Tone.Saw(0.4f, Glide((0, d.Near(240)), (0.4f, 90))).Band(900, 0.6f)).Shape(Hit(0.4f, 0.01f)) },
        { "lid-whistles", -24, d => (Tone.Sine(0.7f, Glide((0, d.Near(1100)), (0.7f, 2500)) * Sway(11, 0.02f)) * 0.7f
            + Noise.White(0.7f, d).Band(4200, 1.2f).Level(0.3f)).Shape(Swell(0.7f, 0.85f)).Fade(0.02f, 0.03f) },
        { "plant-bursts", -24, d => Squelch(0.6f, d) + Thud(85, 0.15f, d) * 0.8f },
    };

    /// <summary>
    /// Each makes 4 seconds for a loop of 3, which leaves Loop a second to spare. Only the live
    /// wire, built on a steady 100 Hz saw, asks for the tone variant.
    /// </summary>
    public static readonly Page Leaks = new(Group.Effects, loops: true)
    {
        { "gas-hiss", -33, d => Noise.White(4, d).Band(4200, 0.6f).Shape(Drift(3, 0.25f, d)).Loop(3) },
        { "flame-jet", -27, d => (Noise.Brown(4, d).Low(700).Level(0.8f) + Noise.Pink(4, d).Band(1500, 0.6f).Shape(Drift(11, 0.5f, d)).Level(0.4f))
            .Loop(3) },
        { "live-wire", -32, d => (Tone.Saw(4, 100).Band(700, 0.6f).Level(0.3f) + Noise.Crackle(4, 60, d).High(2000).Level(0.8f))
            .Loop(3, tone: true) },
    };

    /// <summary>A whole shift on its way.</summary>
    public static readonly Page Crowd = new(Group.Voices, loops: true)
    {
        { "queue", -26, d => Noise.Strew(7, 5, d, _ => Grunt(new(d.Between(70, 170), d.Between(0.9f, 1.2f), 0.5f, 0.3f), d.Between(0.8f, 1.5f), d))
            .Loop(6) },
    };

    /// <summary>
    /// Serves hippo, pig and the waiting crowd alike. Times scale with the length: a grunt of 0.5
    /// seconds peaks at 0.15. Syllables are drawn anew for each call, so the grunts within one
    /// sound can differ.
    /// </summary>
    static Wave Grunt(Throat throat, float seconds, Dice d) =>
        throat.Say(d.Of("uo@u", "mo@h", "@aou"), seconds, Line((0, 0.9f), (seconds * 0.3f, d.Near(1.3f)), (seconds, 0.8f)), Swell(seconds, 0.25f), d);

    /// <summary>
    /// The pitch rises by a fifth until halfway and returns. The band follows the given pitch, not
    /// the glide: 150 Hz climbs to 180 before drift, with the band at 750.
    /// </summary>
    static Wave Buzz(float hertz, float seconds, Dice d) =>
        Tone.Saw(seconds, Glide((0, hertz), (seconds / 2, hertz * 1.2f), (seconds, hertz)) * Drift(14, 0.06f, d)).Band(hertz * 5, 0.6f)
            .Shape(Swell(seconds));

    /// <summary>
    /// Takes a curve so that one helper gives both the level beeps, from a plain number, and the
    /// failing robot's fall to 110 Hz. The short fades keep the pulse from clicking at its ends.
    /// </summary>
    static Wave Beep(Curve hertz, float seconds) => Tone.Pulse(seconds, hertz, 0.3f).Low(2600).Fade(0.005f, 0.02f) * 0.5f;

    /// <summary>One bell, which keeps its pitch from stroke to stroke.</summary>
    static Wave Rung(Dice d)
    {
        // Made once, ahead of the strokes, because making them draws from the dice: bodies made
        // within Stroke could differ from one stroke to the next. The crown lies about an octave
        // below the rim.
        Body rim = Body.Glass(1175, d, 0.8f), crown = Body.Bar(588, d, 0.9f);
        Wave Stroke() => rim.Struck(0.0003f, d) + crown.Struck(0.0005f, d) * 0.6f;
        // The strokes start at 0, 0.24 and 0.46 seconds, the middle one softer. Each is struck
        // separately, with its own draws.
        return Stroke() + Stroke().After(0.24f) * 0.8f + Stroke().After(0.46f);
    }
}
