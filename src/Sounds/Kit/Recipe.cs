namespace Tavrel.Sounds.Kit;

/// <summary>Everything that is turned up, down or aside together.</summary>
public enum Group { Effects, Steps, Voices, Surroundings, Music, Interface }

/// <param name="Name">The key under which the game plays it.</param>
/// <param name="Loudness">In LUFS; see <see cref="Kit.Loudness"/>.</param>
/// <param name="Takes">How many variations are made.</param>
/// <param name="Source">The name of the file in which it is written, without the ending.</param>
public sealed record Recipe(string Name, Group Group, float Loudness, int Takes, bool Loops, Func<Dice, Recording> Make, string Source)
{
    public Recording Take(int take)
    {
        var raw = Make(new Dice(Name, take));
        var channels = Array.ConvertAll(raw.Channels, c => Loops ? c.Around(loop => loop.High(22)) : c.High(22));
        if (!Loops) channels = Trim(channels);
        return new(Kit.Loudness.Bring(channels, Loudness, Loops));
    }

    /// <summary>Starts at the first audible sample, ends where the ear gives up, and never with a click.</summary>
    static Wave[] Trim(Wave[] channels)
    {
        float floor = channels.Max(c => c.Peak) * 0.0015f;
        int start = channels.Min(c => Array.FindIndex(c.Samples, x => MathF.Abs(x) > floor));
        int end = channels.Max(c => Array.FindLastIndex(c.Samples, x => MathF.Abs(x) > floor)) + 1;
        return Array.ConvertAll(channels, c => new Wave(c.Samples[start..end]).Fade(0.0003f, Math.Min(0.02f, (end - start) / 4f / Wave.Rate)));
    }
}
