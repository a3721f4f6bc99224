namespace Tavrel.Game.Interface;

/// <summary>Writes another piece of advice into its label each time it is shown.</summary>
public sealed class ShowRandomUsefulHint : Component
{
    public static int Count => Translations.Count("UsefulHints");

    /// <param name="number">From 1.</param>
    public static string Term(int number) => "UsefulHints/Hint_" + number;

    protected override void SwitchedOn() => Object.Need<Label>().Term = Term(Chance.Range(1, Count + 1));
}
