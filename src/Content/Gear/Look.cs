using System.Reflection;

namespace Tavrel.Content.Gear;

/// <summary>One of the shapes that gear is put together from.</summary>
public delegate void GearPart(MeshKit kit, Look look);

/// <summary>What a weapon or a garment looks like: a line of weapons.tsv or clothes.tsv, in the materials of an item's tier.</summary>
public sealed record Look(float Size, Vector3 First, Vector3 Second, Vector3 Trim, GearPart[] Parts)
{
    private static readonly Vector3[] tiers = [Paints.Weathered, Paints.Sacking, Paints.Iron, Paints.Tin, Paints.Titanium, Paints.Orange];

    /// <param name="kits">The classes whose shapes the line may name.</param>
    public static Look Of(TableRow row, int tier, params Type[] kits)
    {
        return new(row.Real("size"), Colour("first"), Colour("second"), Colour("trim"), Array.ConvertAll(row["parts"].Split(' '), Part));

        Vector3 Colour(string column) => row[column] == "Tier" ? tiers[Math.Min(tier, tiers.Length - 1)]
            : typeof(Paints).GetField(row[column])?.GetValue(null) as Vector3? ?? throw row.Wrong($"there is no paint {row[column]}");

        GearPart Part(string name) => kits.Select(kit => kit.GetMethod(name, BindingFlags.Public | BindingFlags.Static)).OfType<MethodInfo>()
            .FirstOrDefault()?.CreateDelegate<GearPart>() ?? throw row.Wrong($"there is no shape {name}");
    }

    /// <summary>The lines of one of the two tables, by picture.</summary>
    public static Dictionary<string, TableRow> Read(string table) =>
        Table.Read(Path.Combine(ContentFolder.Of("Gear"), table)).ToDictionary(row => row["picture"]);

    public bool Has(GearPart part) => Parts.Contains(part);

    public Look Without(GearPart[] parts) => this with { Parts = Array.FindAll(Parts, part => !parts.Contains(part)) };

    public MeshKit AddTo(MeshKit kit)
    {
        foreach (var part in Parts) part(kit, this);
        return kit;
    }
}
