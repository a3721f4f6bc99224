namespace Tavrel.Content.Screens;

/// <summary>The hero's portrait in what he wears: his line of speakers.tsv with another hat and other clothes. Its key says which.</summary>
internal static class HeroPortrait
{
    private const char Separator = '|';

    private static readonly string[] worn = ["hat", "hat colour", "clothes", "cloth", "trim", "extras"];

    /// <summary>By a shape of his hat and by one of his clothes, the first that fits.</summary>
    private static readonly (string Shape, string Drawn)[]
        hats =
        [
            ("Brim", "brim"), ("Stovepipe", "brim"), ("Hood", "hood"), ("Gourd", "hood"), ("Dome", "helmet"), ("Goggles", "goggles"), ("Plate", "cap"),
            ("Knot", "bandana"), ("Peak", "flatcap"), ("Cone", "beanie"),
        ],
        clothes =
        [
            ("Epaulettes", "uniform"), ("Vest", "quilted"), ("Bib", "quilted"), ("Shoulders", "quilted"), ("Collar", "jacket"), ("Skirt", "robe"),
        ],
        masks = [("Visor", "visor"), ("Eyes", "shades")];

    /// <summary>As he is dressed at this moment.</summary>
    public static string Now => PlayerMainCharacterController.Instance?.iPlayer?.characterUI is { } worn
        ? PictureOf(Speakers.PictureOf(TypeCharacter.Hero), worn.Held.OfType<EquippableInventoryItem>()) : Speakers.PictureOf(TypeCharacter.Hero);

    /// <param name="plain">His picture with nothing on.</param>
    public static string PictureOf(string plain, IEnumerable<EquippableInventoryItem> items)
    {
        string[] cells = ["-", "-", "plain", Hex(Paints.Paper), Hex(Paints.Linen), "-"];
        bool hasBag = false;
        foreach (var item in items)
        {
            hasBag |= item.equipmentType?.equipmentName == EquipmentName.Bag;
            if (Wardrobe.LookOf(item) is not { } look) continue;
            if (item.equipmentType?.equipmentName == EquipmentName.Head)
                (cells[0], cells[1], cells[5]) = (Drawn(hats, look) ?? "flatcap", Hex(look.First), Drawn(masks, look) ?? "-");
            else if (item.equipmentType?.equipmentName == EquipmentName.Body)
                (cells[2], cells[3], cells[4]) = (Drawn(clothes, look) ?? "plain", Hex(look.First), Hex(look.Second == look.First ? look.Trim : look.Second));
        }
        if (hasBag) cells[5] = cells[5] == "-" ? "strap" : "strap " + cells[5];
        return string.Join(Separator, cells.Prepend(plain));
    }

    /// <summary>The key of the picture with nothing on.</summary>
    public static string PlainOf(string key) => key.Split(Separator)[0];

    /// <summary>The line of the table with what a key says.</summary>
    public static TableRow Dress(TableRow row, string key) => key.Split(Separator) is not [_, .. { Length: > 0 } cells] ? row : row with
    {
        Cells = [.. row.Columns.Select(column => Array.IndexOf(worn, column) is >= 0 and var at && at < cells.Length ? cells[at] : row[column])],
    };

    private static string? Drawn((string Shape, string Drawn)[] table, Look look) =>
        table.FirstOrDefault(entry => Array.Exists(look.Parts, part => part.Method.Name == entry.Shape)).Drawn;

    private static string Hex(Vector3 paint) => $"{(int)(paint.X * 255):X2}{(int)(paint.Y * 255):X2}{(int)(paint.Z * 255):X2}";
}
