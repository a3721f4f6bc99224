namespace Tavrel.Game.Locations;

/// <summary>How hard the enemies of a place strike: most of them, and whoever strikes harder.</summary>
/// <param name="Usual">The hardest blow that is usual among them.</param>
/// <param name="Hardest">The hardest of all; 0 if that isn't known.</param>
/// <param name="Who">The key of the name of the only kind that strikes harder than usual, if there is just one.</param>
public readonly record struct PlaceStrength(int Usual, int Hardest, string Who)
{
    /// <summary>Blows that are harder by less than this share feel alike.</summary>
    private const float Alike = 0.3f;

    /// <summary>Older records tell of levels.</summary>
    private const string OfBlows = "Blows";

    public static PlaceStrength Of(IEnumerable<(int Blow, string Kind)> enemies)
    {
        (int Blow, string Kind)[] all = [.. enemies.Where(static one => one.Blow > 0).OrderBy(static one => one.Blow)];
        if (all.Length == 0) return default;
        float middle = all[all.Length / 2].Blow;
        int usual = all.Last(one => one.Blow <= middle * (1 + Alike)).Blow;
        string[] stronger = [.. all.Where(one => one.Blow > usual).Select(static one => one.Kind).Distinct()];
        return new(usual, all[^1].Blow, stronger is [var only] ? only : "");
    }

    /// <summary>Nothing from older records.</summary>
    public static PlaceStrength Read(ReadOnlySpan<string> words) =>
        words is [OfBlows, var most, var common, var who] && int.TryParse(most, out int hardest) && int.TryParse(common, out int usual) ? new(usual, hardest, who) : default;

    public override string ToString() => $"{OfBlows} {Hardest} {Usual} {Who}";
}
