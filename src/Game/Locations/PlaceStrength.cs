namespace Tavrel.Game.Locations;

/// <summary>How strong the enemies of a place are: most of them, and whoever is stronger.</summary>
/// <param name="Usual">The highest level that is usual among them.</param>
/// <param name="Strongest">The highest of all; 0 if that isn't known.</param>
/// <param name="Who">The key of the name of the only kind that is stronger than usual, if there is just one.</param>
public readonly record struct PlaceStrength(int Usual, int Strongest, string Who)
{
    /// <summary>Those of one tier differ by less.</summary>
    private const int Alike = 4;

    public bool HasExceptions => Strongest > Usual;

    public static PlaceStrength Of(IEnumerable<(int Level, string Kind)> enemies)
    {
        (int Level, string Kind)[] all = [.. enemies.OrderBy(static one => one.Level)];
        if (all.Length == 0) return default;
        int middle = all[all.Length / 2].Level, usual = all.Last(one => one.Level < middle + Alike).Level;
        string[] stronger = [.. all.Where(one => one.Level > usual).Select(static one => one.Kind).Distinct()];
        return new(usual, all[^1].Level, stronger is [var only] ? only : "");
    }

    /// <summary>Nothing from older records, which have the highest level alone.</summary>
    public static PlaceStrength Read(ReadOnlySpan<string> words) =>
        words is [var level, var most, var who] && int.TryParse(level, out int strongest) && int.TryParse(most, out int usual) ? new(usual, strongest, who) : default;

    public override string ToString() => $"{Strongest} {Usual} {Who}";
}
