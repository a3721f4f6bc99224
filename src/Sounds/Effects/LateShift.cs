namespace Tavrel.Sounds.Effects;

/// <summary>
/// The late shift. They are people interrupted at work: they hum over it, ask "hm?", lose patience,
/// and go with a sigh of relief. Nobody moans in the dark for effect.
/// </summary>
static class LateShift
{
    // Pitch, size, roughness, breath, wetness.
    static readonly (string Who, Throat Throat)[] staff =
    [
        ("cadaver", new(96, 1.02f, 0.3f, 0.3f)),
        ("clerk", new(172, 0.87f, 0.28f, 0.35f)),
        ("crawler", new(118, 0.95f, 0.7f, 0.9f)),
        ("runner", new(150, 0.93f, 0.4f, 0.55f)),
        ("docker", new(58, 1.28f, 0.55f, 0.2f)),
        ("cook", new(84, 1.15f, 0.25f, 0.15f, Wet: 0.35f)),
        ("drowned", new(104, 1.05f, 0.35f, 0.4f, Wet: 1)),
        ("preacher", new(122, 1, 0.1f, 0.2f)),
        ("overtimer", new(66, 1.2f, 0.85f, 0.3f)),
        ("raider", new(121, 1, 0.16f, 0.12f)), // not dead yet, but the same manners
        ("assistant", new(158, 0.9f, 0.08f, 0.3f)),
        ("wildman", new(138, 1.05f, 0.5f, 0.35f)),
        ("guest", new(196, 0.84f, 0.2f, 0.5f)),
    ];

    public static readonly Page Page = Roster();

    static Page Roster()
    {
        var page = new Page(Group.Voices, takes: 3);
        foreach (var (who, throat) in staff)
        {
            page.Add($"{who}-idle", -27, d => who == "preacher" ? Chant(throat, d) : Hum(throat, d));
            page.Add($"{who}-notice", -27, d => Ask(throat, d));
            page.Add($"{who}-attack", -22, d => who == "runner" ? Late(throat, d) : Complain(throat, d));
            page.Add($"{who}-hurt", -24, d => Oof(throat, d));
            page.Add($"{who}-death", -25, d => who is "raider" or "assistant" or "wildman" ? Hero.Fall(throat, d) : Rest(throat, d));
        }
        return page;
    }

    /// <summary>Somebody busy with a long form.</summary>
    static Wave Hum(Throat throat, Dice d)
    {
        float seconds = d.Between(0.9f, 1.5f), end = d.Between(0.74f, 0.9f);
        return throat.Say(d.Of("hmmmm@", "mm@@hh", "h@ommm", "mmnnmm"), seconds,
            Line((0, 0.95f), (seconds * 0.3f, d.Between(1, 1.12f)), (seconds, end)), Swell(seconds, 0.35f) * 0.5f, d);
    }

    /// <summary>"Hm? Can I help you?"</summary>
    static Wave Ask(Throat throat, Dice d)
    {
        float seconds = d.Between(0.4f, 0.6f);
        return throat.Say(d.Of("hm@", "mmea", "@hu@"), seconds,
            Line((0, 0.95f), (seconds * 0.4f, 0.9f), (seconds, d.Between(1.35f, 1.6f))), Swell(seconds, 0.6f) * 0.75f, d);
    }

    /// <summary>Patience ends.</summary>
    static Wave Complain(Throat throat, Dice d)
    {
        float seconds = d.Between(0.65f, 0.95f);
        return (throat with { Rough = Math.Min(1, throat.Rough + 0.3f) }).Say(d.Of("m@aaaoh", "uoaao@h", "neaae@h", "maooaah"), seconds,
            Line((0, d.Between(0.85f, 1.1f)), (seconds * d.Between(0.2f, 0.6f), d.Between(1.35f, 1.8f)), (seconds, d.Between(0.8f, 1.1f))),
            Line((0, 0.2f), (0.12f, 1), (seconds * 0.6f, 1.25f), (seconds, 0)), d);
    }

    /// <summary>Runs, pants, shrieks: the tram has left.</summary>
    static Wave Late(Throat throat, Dice d)
    {
        var pant = throat.Say("h@h", 0.2f, 1.2f, Swell(0.2f) * 0.7f, d) * 0.35f;
        float seconds = d.Between(0.6f, 0.8f);
        var cry = (throat with { Rough = 0.75f }).Say("eiaaeh", seconds,
            Line((0, 1.5f), (seconds * 0.3f, d.Between(2.3f, 2.7f)), (seconds, 1.4f)),
            Line((0, 0.3f), (0.06f, 1.5f), (seconds * 0.7f, 1.3f), (seconds, 0)), d);
        return pant + pant.After(0.24f) * 0.9f + cry.After(0.46f);
    }

    static Wave Oof(Throat throat, Dice d)
    {
        float seconds = d.Between(0.22f, 0.34f);
        return throat.Say(d.Of("@uh", "aoh", "o@m"), seconds, Line((0, 1.5f), (seconds, 0.85f)), Line((0, 0.2f), (0.02f, 1.1f), (seconds, 0)), d);
    }

    /// <summary>End of the shift: the chair, the shoes, a long breath out.</summary>
    static Wave Rest(Throat throat, Dice d)
    {
        float seconds = d.Between(1.6f, 2.2f);
        return (throat with { Rough = throat.Rough * 0.6f, Breath = throat.Breath + 0.3f }).Say(d.Of("haaa@@ummhh",
            "aaao@ummhhh", "@aa@ohhhmm", "hooaa@hhh"), seconds,
            Line((0, d.Between(1.1f, 1.35f)), (0.25f, d.Between(1.2f, 1.45f)), (seconds * d.Between(0.45f, 0.7f), 0.9f), (seconds, 0.62f)),
            Line((0, 0.2f), (0.1f, 0.9f), (seconds * 0.5f, d.Between(0.35f, 0.6f)), (seconds, 0)), d);
    }

    /// <summary>Two notes of the theme, sung to nobody: falling third, then up a step.</summary>
    static Wave Chant(Throat throat, Dice d) =>
        throat.Say("oooaaammm", 2, Line((0, 1.26f), (0.6f, 1.26f), (0.68f, 1), (1.3f, 1), (1.38f, 1.12f), (2, 1.12f)) * Sway(5.2f, 0.012f),
            Swell(2, 0.4f) * 0.7f, d).In(1.2f, 0.2f, 2500);
}
