/*
 * Makes the sounds of a keypad, a safe, a slot machine and a picture puzzle, again as a Page of
 * functions from Dice to Wave. Electronic keys go through Beep, which takes no dice and gives the
 * same tone for the same arguments; the mechanical parts are struck bodies that do take them. Rung
 * strings music box notes into the run that opens the jackpot.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>What the hands play with: number keys, the dial of a safe, a torn picture, a machine that was confiscated once.</summary>
static class Games
{
    /// <summary>
    /// Pitches in hertz. Other octaves come by halving, as G5 / 4 = 196 for the gong, and a factor
    /// of 0.944 lowers a note by a semitone: "keypad-wrong" falls from 293.7 to 277.2.
    /// </summary>
    const float D5 = 587.33f, G5 = 783.99f, B5 = 987.77f, D6 = 1174.66f, G6 = 1567.98f;

    /// <summary>A key is always the same key, and a dial the same dial.</summary>
    public static readonly Page Page = new(Group.Interface)
    {
        { "keypad-key", -35, d => Rubber(d) + Beep(B5, 0.06f).After(0.012f) },
        { "keypad-wrong", -30, d => Beep(D5 / 2, 0.13f) + Beep(D5 / 2 * 0.944f, 0.26f).After(0.17f) },
        { "keypad-right", -30, d => Beep(G5, 0.08f) + Beep(B5, 0.08f).After(0.1f) + Beep(D6, 0.2f).After(0.2f)
            + (Click(900, d, 0.09f) + Thud(150, 0.07f, d)).After(0.42f) * 0.8f },

        { "dial-tick", -40, d => Click(3100, d, 0.014f) + Thud(420, 0.012f, d) * 0.3f },
        { "dial-rub", -37, d => Click(2300, d, 0.02f) + Body.Sheet(760, d, 0.05f).Struck(0.0008f, d) * 0.5f },
        { "dial-drop", -29, d => Click(1500, d, 0.04f) * 0.5f + Body.Sheet(310, d, 0.16f).Struck(0.0012f, d) + Thud(125, 0.08f, d) * 0.8f },
        { "wheel-sets", -27, d => Click(1150, d, 0.06f) * 0.7f + (Body.Bar(470, d, 0.2f).Struck(0.0007f, d) + Thud(170, 0.08f, d)).After(0.07f) },
        { "bolts-draw", -24, d => Noise.Rub(0.3f, 95, 0.2f, d).Band(900, 0.8f).Shape(Swell(0.3f, 0.6f)).Level(0.35f)
            + (Body.Sheet(210, d, 0.4f).Struck(0.0016f, d) + Thud(78, 0.16f, d)).After(0.3f)
            + Creak(0.8f, 45, 80, Body.Sheet(420, d, 0.25f), d).After(0.5f) * 0.35f },

        { "reel-tick", -39, d => Body.Wood(1250, d, 0.018f).Struck(0.0003f, d) + Click(2700, d, 0.012f) * 0.4f },
        { "reel-stops", -31, d => Body.Wood(420, d, 0.05f).Struck(0.0009f, d) + Thud(150, 0.06f, d) * 0.6f + Click(1350, d, 0.04f) * 0.4f },
        { "reel-bell", -28, d => Music.Band.Bell(D6, 1.2f, 0.7f, d) },
        { "jackpot", -24, d => Rung(0.09f, d, D5, G5, B5, D6, G6, D6, G6) + Debris(1.6f, 26, d,
            () => Body.Bar(d.Between(3100, 4600), d, 0.2f).Struck(0.0002f, d)).After(0.5f) * 0.5f },
        { "jackpot-gong", -25, d => (Music.Band.Bell(G5 / 4, 2.6f, 0.9f, d) + Thud(74, 0.2f, d) * 0.5f).In(1.2f, 0.2f) },

        { "piece-lift", -38, d => GearAndPaper.Paper(0.09f, d) * 0.7f },
        { "piece-drop", -37, d => GearAndPaper.Paper(0.07f, d) * 0.5f + Body.Wood(520, d, 0.03f).Struck(0.0016f, d) * 0.5f },
        { "piece-fits", -31, d => GearAndPaper.Paper(0.12f, d) * 0.4f + Body.Wood(760, d, 0.04f).Struck(0.0007f, d)
            + (Body.Wood(980, d, 0.03f).Struck(0.0005f, d) + Thud(240, 0.03f, d) * 0.4f).After(0.05f) },
    };

    /// <summary>
    /// The press of the key itself. "keypad-key" delays its beep by 0.012 s so that the finger
    /// comes before the tone.
    /// </summary>
    static Wave Rubber(Dice d) => Thud(260, 0.02f, d) * 0.5f + Click(1700, d, 0.014f) * 0.3f;
    /// <summary>
    /// The fade at both ends keeps the tone from starting or stopping with a crack. It lies inside
    /// the given length, so "keypad-right" can start its bolt at 0.42, just after the last beep
    /// ends at 0.2 + 0.2.
    /// </summary>
    static Wave Beep(float hertz, float seconds) => Tone.Pulse(seconds, hertz, 0.3f).Low(2600).Fade(0.004f, 0.02f) * 0.4f;
    /// <summary>
    /// Note i starts at i * step and rings for 1.4 s, so the notes pile up into a chord. With seven
    /// notes at 0.09 the last enters at 0.54, just after the coins of "jackpot" begin at 0.5. At
    /// least one note is needed: Aggregate without a seed throws on an empty list.
    /// </summary>
    static Wave Rung(float step, Dice d, params float[] notes) =>
        notes.Select((hertz, i) => Music.Band.MusicBox(hertz, 1.4f, 0.7f, d).After(i * step)).Aggregate((a, b) => a + b);
}
