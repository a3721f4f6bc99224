/*
 * Makes the sounds of the interface as a Page of functions from Dice to Wave: touches of wood,
 * cloth and paper for windows and slots, short tunes for news and rewards. Tune turns pairs of
 * pitch and place into notes of whichever instrument it is handed, and needs at least one pair,
 * because Aggregate without a seed throws on an empty list. Stamped is the blow shared by the
 * quest sounds and the postmark, and paper is borrowed from GearAndPaper.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>
/// The interface: canvas, paper, wood and the things on a post office counter. Where there are notes, they are
/// the theme's own (G major), so that a reward never quarrels with the music.
/// </summary>
static class Signals
{
    /// <summary>
    /// Pitches in hertz. Lower octaves come by halving, as G4 / 2 = 196 under the guitar chord; D5
    /// * 0.944 = 554.4 in "warning" is a semitone below D5.
    /// </summary>
    const float D4 = 293.66f, G4 = 392, B4 = 493.88f, D5 = 587.33f, G5 = 783.99f, A5 = 880, B5 = 987.77f, D6 = 1174.66f;

    /// <summary>
    /// A place counts steps and may be a fraction, so each tune has its own clock. In "level-up"
    /// the music box reaches its last note at 4 * 0.13 = 0.52 s, while the guitar counts in 0.035
    /// and starts at place 14, which is 0.49: the chord opens under that note. Change one step and
    /// the places of the other have to be worked out again.
    /// </summary>
    public static readonly Page Page = new(Group.Interface)
    {
        { "button", -36, d => Body.Wood(720, d, 0.035f).Struck(0.0008f, d) + Thud(210, 0.03f, d) * 0.4f },
        { "tab", -37, d => GearAndPaper.Paper(0.12f, d) * 0.5f + Body.Wood(600, d, 0.03f).Struck(0.001f, d).After(0.05f) * 0.6f },
        { "key-off", -33, d => Tune(d, Band.MusicBox, 0.1f, (D5, 0), (G4, 1)) * 0.8f + Brush(0.12f, 900, 0.3f, d) * 0.4f },
        { "window-open", -35, d => Brush(0.2f, 1300, 0.35f, d) * 0.7f + GearAndPaper.Paper(0.18f, d).After(0.06f) * 0.3f
            + Thud(150, 0.05f, d).After(0.15f) * 0.4f },
        { "window-close", -36, d => Brush(0.17f, 950, 0.3f, d) * 0.7f + (Thud(120, 0.06f, d) + Click(1500, d, 0.03f) * 0.25f).After(0.12f) * 0.6f },
        { "slot-lift", -38, d => Brush(0.08f, 2500, 0.4f, d) * 0.5f + Body.Wood(820, d, 0.025f).Struck(0.001f, d) * 0.4f },
        { "slot-drop", -36, d => Body.Wood(480, d, 0.04f).Struck(0.0014f, d) + Brush(0.07f, 1500, 0.2f, d) * 0.4f },
        { "refusal", -34, d => Body.Wood(340, d, 0.06f).Struck(0.0009f, d) + Body.Wood(300, d, 0.07f).Struck(0.0009f, d).After(0.12f) },
        { "reward", -29, d => Tune(d, Band.MusicBox, 0.1f, (B5, 0), (G5, 1), (A5, 2.4f), (D6, 3.4f)) },
        { "level-up", -27, d => Tune(d, Band.MusicBox, 0.13f, (B5, 0), (G5, 1), (A5, 2), (B5, 3), (D6, 4)) * 0.6f
            + Tune(d, Band.Guitar, 0.035f, (G4 / 2, 14), (D4, 15), (G4, 16), (B4, 17), (D5, 18), (G5, 19)).In(1.2f, 0.25f) },
        { "quest-step", -30, d => Stamped(d) + GearAndPaper.Paper(0.16f, d).After(0.1f) * 0.25f },
        { "quest-done", -28, d => Stamped(d) + Tune(d, Band.Bell, 0.19f, (B5, 0), (G5, 1)).After(0.2f) * 0.45f },
        { "warning", -28, d => Tune(d, Band.Bell, 0.16f, (D5, 0), (D5, 1), (D5 * 0.944f, 2.2f)) },
        { "message", -32, d => Tune(d, Band.MusicBox, 0.12f, (D5, 0), (G5, 1)) },
        { "chart-unfolds", -31, d => GearAndPaper.Paper(0.26f, d) * 0.7f + Thud(120, 0.05f, d).After(0.2f) * 0.25f + GearAndPaper.Paper(0.3f, d).After(0.34f)
            + Brush(0.3f, 1500, 0.3f, d).After(0.5f) * 0.5f + (GearAndPaper.Paper(0.16f, d) * 0.5f + Thud(95, 0.07f, d) * 0.4f).After(0.74f) },
        { "postmark", -33, d => Stamped(d) + GearAndPaper.Paper(0.12f, d).After(0.06f) * 0.3f },
        { "doorbell", -25, d => Tune(d, Band.Bell, 0.55f, (B4, 0), (G4, 1)).In(0.9f, 0.2f) },
    };

    /// <summary>The rubber stamp on paper that lies on oak.</summary>
    static Wave Stamped(Dice d) => Band.Stamp(0, 0, 0.6f, d) + Body.Plank(410, d, 0.07f).Struck(0.0008f, d) * 0.7f;

    /// <summary>Notes of one instrument; places are counted in steps of the given length.</summary>
    static Wave Tune(Dice d, Instrument instrument, float step, params (float Hertz, float Place)[] notes) =>
        notes.Select(n => instrument(n.Hertz, 1.4f, 0.7f, d).After(n.Place * step)).Aggregate((a, b) => a + b);
}
