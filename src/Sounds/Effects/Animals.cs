/*
 * Builds animal sounds from voices, noise and struck bodies. Book finds the public static Page by
 * reflection and runs its recipes when files are missing or the source text has changed. An
 * entry's name becomes its file name, so after a renaming Book.Fill deletes the old file and makes
 * a new one.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Animals have throats too, only shorter or longer ones.</summary>
static class Animals
{
    /// <summary>
    /// Shared between recipes. The growl changes a copy made by "with", so barks and whines keep
    /// the pitch of 330.
    /// </summary>
    static readonly Throat dog = new(330, 0.62f, 0.45f, 0.3f), goat = new(270, 0.7f, 0.35f, 0.2f), gull = new(820, 0.42f, 0.3f, 0.15f);

    public static readonly Page Page = new(Group.Voices, takes: 4)
    {
        { "dog-bark", -22, d => Bark(d) + (d.Chance(0.5f) ? Bark(d).After(d.Between(0.26f, 0.34f)) * 0.9f : Wave.Silence(0.1f)) },
        { "dog-growl", -29, d => (dog with { Pitch = 62, Size = 0.75f, Rough = 1 }).Say("mn@@nm", 1.1f,
            Drift(2, 0.15f, d), Swell(1.1f, 0.6f) * 0.8f, d) },
        { "dog-whine", -31, d => dog.Say("miim", 0.6f, Line((0, 2.1f), (0.2f, 2.7f), (0.6f, 1.9f)), Swell(0.6f, 0.3f) * 0.4f, d) },
        { "rat-squeak", -32, d => Squeak(2700, d.Near(0.09f), d) + Squeak(3100, 0.07f, d).After(d.Near(0.13f)) * 0.8f },
        { "rat-hurt", -29, d => Squeak(3600, d.Near(0.24f), d) },
        { "crocodile-hiss", -27, d =>
            Noise.Pink(1.2f, d).Band(Glide((0, 900), (0.4f, 2300), (1.2f, 1100)), 0.7f).Shape(Swell(1.2f, 0.35f) * Drift(16, 0.5f, d)).Level(0.8f)
            + new Throat(31, 1.9f, 0.6f, 0.5f).Say("uo@@u", 1.2f, Drift(3, 0.1f, d), Swell(1.2f, 0.5f), d) * 0.7f },
        { "crocodile-snap", -22, d => (Body.Wood(310, d, 0.06f).Struck(0.0006f, d) + Thud(95, 0.1f, d) * 0.9f
            + Noise.White(0.02f, d).Band(1800, 0.6f).Shape(Hit(0.02f)).Level(0.7f)).After(0.1f) + Whoosh(0.13f, 900, d) * 0.25f },
        { "crocodile-hurt", -24, d =>
            new Throat(44, 1.7f, 0.9f, 0.4f).Say("@aao@", 0.7f, Line((0, 1.5f), (0.7f, 0.8f)), Line((0, 0), (0.04f, 1.2f), (0.7f, 0)), d) },
        { "goat", -28, d => goat.Say("meeeeeh", 0.9f, Line((0, 1), (0.15f, 1.2f), (0.9f, 0.95f)) * Sway(9, 0.05f),
            Swell(0.9f, 0.3f) * Sway(9, 0.45f), d) },
        { "gull", -30, d => Gull(d) + Gull(d).After(0.42f) * 0.8f + Gull(d).After(0.8f) * 0.6f },
    };

    static Wave Bark(Dice d) =>
        dog.Say("uaa@u", d.Near(0.17f), Line((0, 0.95f), (0.05f, 1.45f), (0.17f, 0.8f)), Line((0, 0), (0.012f, 1.4f), (0.09f, 1.1f), (0.17f, 0)), d)
        + Thud(120, 0.06f, d) * 0.2f;

    /// <summary>
    /// The curve's times are shares of the length, so the same chirp fits any duration. For 2700 Hz
    /// it starts at 2160, aims near 3240 after 30 percent of the time and ends at 2295.
    /// </summary>
    static Wave Squeak(float hertz, float seconds, Dice d) =>
        Tone.Fm(seconds, Glide((0, hertz * 0.8f), (seconds * 0.3f, d.Near(hertz * 1.2f)), (seconds, hertz * 0.85f)) * Drift(70, 0.05f, d), 0.5f, 0.7f)
            .Shape(Swell(seconds, 0.3f));

    /// <summary>
    /// The gull recipe calls this three times, at 0, 0.42 and 0.8 seconds, and each cry makes its
    /// own draws from the dice.
    /// </summary>
    static Wave Gull(Dice d) => gull.Say("ieau", d.Near(0.34f), Line((0, 1.3f), (0.08f, 1.75f), (0.34f, 1)), Swell(0.34f, 0.3f), d);
}
