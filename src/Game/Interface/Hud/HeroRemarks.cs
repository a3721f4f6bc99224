using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>
/// Chooses the words of the hero's passing remarks. A term has numbered variants, and further ones for each subject: Term_1, Term_Rat_1.
/// No line comes twice within half an hour; when all that fit are spent, he keeps quiet.
/// </summary>
public static class HeroRemarks
{
    public const string Kill = "EventShowMessage/Message_GoToHell", FullBox = "EventShowMessage/Message_Bingo",
        EmptyBox = "EventShowMessage/Message_Hmm";

    private const float SecondsUntilAgain = 1800, SecondsBetweenBoxes = 75;
    private const string AnyBox = "Box";

    private static readonly PerRun<Dictionary<string, double>> saidAt = new(() => []);
    private static readonly PerRun<double> quietUntil = new(() => 0);

    /// <summary>Not the game's chance: what he says changes no outcome.</summary>
    private static readonly PerRun<Random> dice = new(() => new(unchecked((int)GameManager.CurrentDate)));

    /// <summary>For so many seconds he has nothing to say about what he finds.</summary>
    public static void KeepQuiet(float seconds) => quietUntil.Value = Math.Max(quietUntil.Value, GameTime.Now + seconds);

    /// <summary>The lines of the first subject that has any fit; without such a subject, the general ones.</summary>
    /// <returns>A term, or none.</returns>
    public static string? Pick(string term, params IEnumerable<string> subjects)
    {
        if (GameTime.Now < quietUntil.Value) return null;
        var lines = subjects.Select(subject => Variants($"{term}_{subject}")).FirstOrDefault(some => some.Count > 0) ?? [term, .. Variants(term)];
        lines.RemoveAll(line => IsWithin(line, SecondsUntilAgain));
        if (lines.Count == 0) return null;
        string chosen = lines[dice.Value.Next(lines.Count)];
        saidAt.Value[chosen] = GameTime.Now;
        return chosen;
    }

    /// <summary>A remark that must be said, such as that of hunger: the plain term when the others are spent.</summary>
    public static string Vary(string term) => Pick(term) ?? term;

    /// <summary>For a box that has just been opened; none when he has spoken of another one lately.</summary>
    /// <param name="kind">Such as "Pockets".</param>
    public static string? OfBox(bool isEmpty, string kind)
    {
        if (IsWithin(AnyBox, SecondsBetweenBoxes)) return null;
        saidAt.Value[AnyBox] = GameTime.Now;
        return Pick(isEmpty ? EmptyBox : FullBox, kind);
    }

    private static bool IsWithin(string line, float seconds) => saidAt.Value.TryGetValue(line, out double then) && GameTime.Now - then < seconds;

    private static List<string> Variants(string term) =>
        [.. Enumerable.Range(1, int.MaxValue).Select(number => $"{term}_{number}").TakeWhile(line => Translations.Find(line) != null)];
}
