/*
 * Makes the sounds of the player's body on one Page and of human voices on another. Voices come
 * from Throat.Say, which gets letters, a length, a pitch curve and a loudness curve; the curves
 * are laid out in seconds and have to match the length. Mumble invents a sentence for the talkers,
 * while Fall is the death cry shared by the hero and some of the LateShift staff. Eating,
 * swallowing and the heartbeat are built from small helpers called several times with fresh dice.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Your own body, whose voice is neither a man's nor a woman's, and the people you talk to.</summary>
static class Hero
{
    /// <summary>
    /// Pitch, size, roughness and breath, in that order. The breath after "drink" and both hero
    /// cries use this one throat, so they stay the same person.
    /// </summary>
    static readonly Throat you = new(158, 0.92f, 0.12f, 0.35f);

    /// <summary>
    /// Repeats are placed from the start of the sound, not from the one before: the gulps of
    /// "drink" fall at 0, about 0.33 and about 0.68 s, and the breath at 1.02.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 3)
    {
        { "eat", -30, d => Bite(1, d) + Bite(0.7f, d).After(d.Near(0.3f)) * 0.75f + Bite(0.5f, d).After(d.Near(0.58f)) * 0.5f },
        { "drink", -30, d => Gulp(d) + Gulp(d).After(d.Near(0.33f)) + Gulp(d).After(d.Near(0.68f)) * 0.8f
            + you.Say("hah", 0.35f, 0.9f, Swell(0.35f, 0.3f) * 0.4f, d).After(1.02f) * 0.14f },
        { "bandage", -30, d => Noise.Crackle(0.28f, Glide((0, 900), (0.28f, 5000)), d).Band(2700, 0.6f).Shape(Swell(0.28f, 0.7f)).Level(0.8f)
            + Brush(0.24f, 1500, 0.5f, d).After(0.42f) * 0.5f + Brush(0.24f, 1700, 0.5f, d).After(0.68f) * 0.5f
            + Brush(0.12f, 1200, 0.2f, d).After(0.96f) * 0.6f },
        { "pills", -31, d => Tablets(d).Level(0.9f) + Gulp(d).After(0.45f) * 0.25f },
        { "pill-bottles", -31, d => Tablets(d) + Body.Glass(d.Near(2100), d, 0.08f).Struck(0.0004f, d).After(d.Near(0.18f, 0.3f)) * 0.3f },
        { "syringe", -31, d => Click(2900, d, 0.02f) * 0.5f
            + Noise.Pink(0.22f, d).Band(Glide((0, 4200), (0.22f, 2600)), 2).Shape(Swell(0.22f, 0.3f)).Level(0.4f).After(0.08f) },
        { "heartbeat", -28, d => Beat(d) + Beat(d).After(d.Near(0.2f, 0.03f)) * 0.65f },
        { "body-falls", -25, d => Thud(62, 0.16f, d) + Body.Flesh(110, d).Struck(0.006f, d) * 0.6f
            + Brush(0.2f, 700, 0.2f, d) * 0.5f + Thud(80, 0.1f, d).After(d.Near(0.16f)) * 0.5f },
    };

    /// <summary>
    /// Each talker is only a different Throat given to the same Mumble.
    /// </summary>
    public static readonly Page Voice = new(Group.Voices, takes: 4)
    {
        { "talk-man", -31, d => Mumble(new(112, 1, 0.12f, 0.15f), d) },
        { "talk-woman", -31, d => Mumble(new(195, 0.86f, 0.08f, 0.18f), d) },
        { "talk-deep", -31, d => Mumble(new(82, 1.1f, 0.22f, 0.12f), d) },
        { "talk-old", -31, d => Mumble(new(124, 1.02f, 0.38f, 0.34f), d) },
        { "talk-hoarse", -31, d => Mumble(new(104, 0.98f, 0.55f, 0.26f), d) },
        { "talk-light", -31, d => Mumble(new(188, 0.9f, 0.05f, 0.24f), d) },
        { "hero-hurt", -24, d => you.Say(d.Of("a@h", "@uh", "aoh"), d.Near(0.27f), Line((0, 1.45f), (0.27f, 0.95f)),
            Line((0, 0.1f), (0.02f, 1), (0.27f, 0)), d) },
        { "hero-death", -24, d => Fall(you, d) },
    };

    /// <summary>Somebody who would rather have lived.</summary>
    public static Wave Fall(Throat throat, Dice d) =>
        throat.Say("a@oummhh", 1.3f, Line((0, 1.4f), (0.3f, 1.1f), (1.3f, 0.65f)), Line((0, 0.2f), (0.05f, 0.9f), (0.8f, 0.4f), (1.3f, 0)), d);

    /// <summary>A sentence from the next table: the melody of talk without its words. Under a line of text it is enough.</summary>
    static Wave Mumble(Throat throat, Dice d)
    {
        string letters = "";
        // The cast cuts the fraction off, so a draw of 7.9 gives 7 syllables.
        int syllables = (int)d.Between(4, 8);
        // A consonant and a vowel per turn; "@@" makes a syllable one letter longer.
        for (int i = 0; i < syllables; i++) letters += d.Of("m", "n", "u", "@") + d.Of("a", "e", "o", "@@", "i");
        // Length follows the syllables, not the letters: 5 at 0.16 s make 0.8 s. The end is the
        // last pitch factor, and only 1.3 lifts the voice above where it began.
        float seconds = syllables * d.Between(0.14f, 0.18f), end = d.Of(0.82f, 0.85f, 1.3f); // every third is a question
        // Sway at 1 / 0.16 = 6.25 per second gives about one pulse of loudness per syllable, since
        // 0.16 is the middle of the drawn range.
        return throat.Say(letters, seconds, Line((0, 1.08f), (seconds * 0.25f, 1.2f), (seconds * 0.75f, 0.95f), (seconds, end)) * Drift(3, 0.08f, d),
            Swell(seconds, 0.35f) * Sway(1 / 0.16f, 0.3f) * 0.6f, d);
    }

    /// <summary>
    /// A lower crisp means fewer and quieter crumbs: at 1 the rate falls from 260 to 60 a second,
    /// about 19 crumbs, at 0.5 from 130, about 11. The squelch is not scaled by it, so later bites
    /// sound wetter.
    /// </summary>
    static Wave Bite(float crisp, Dice d) =>
        Noise.Strew(0.12f, Line((0, 260 * crisp), (0.12f, 60)), d, _ => Body.Wood(d.Between(700, 2100), d, 0.018f)
            .Struck(0.0005f, d) * d.Between(0.1f, 0.5f)).Level(0.8f * crisp) + Squelch(0.14f, d).After(0.03f) * 0.22f;

    /// <summary>
    /// About seven tablets, 50 * 0.3 / 2, crowded towards the start.
    /// </summary>
    static Wave Tablets(Dice d) => Debris(0.3f, 50, d, () => Body.Wood(d.Between(1500, 2600), d, 0.02f).Struck(0.0004f, d));

    /// <summary>Small speakers have no bass: they get the beat by its overtones.</summary>
    static Wave Beat(Dice d) => Thud(64, 0.14f, d).Drive(4) * 0.5f + Body.Flesh(300, d, 0.05f).Struck(0.0015f, d) * 0.6f;

    /// <summary>
    /// The tone climbs to 480 Hz at 0.05 s, and the bubble enters at that peak.
    /// </summary>
    static Wave Gulp(Dice d) => Tone.Sine(0.11f, Glide((0, d.Near(210)), (0.05f, 480), (0.11f, 250))).Shape(Swell(0.11f, 0.35f)) * 0.7f
        + Tone.Bubble(d.Near(620)).After(0.05f) * 0.35f + Thud(120, 0.05f, d) * 0.3f;
}
