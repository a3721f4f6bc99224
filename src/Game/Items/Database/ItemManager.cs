namespace Kestrin.Holdfast;

/// <summary>Hands out the item database, which Content puts into the catalogue.</summary>
public static class ItemManager
{
    public const string DatabaseKey = "ItemDatabase";

    private static readonly PerRun<ItemDatabase?> chosen = new(() => null);

    public static ItemDatabase database
    {
        get => chosen.Value ??= Catalogue.Find<ItemDatabase>(DatabaseKey)
            ?? throw new InvalidOperationException("No ItemDatabase found, can't continue.");
        set => chosen.Value = value;
    }
}
