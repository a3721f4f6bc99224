namespace Tavrel.Content.Gathering;

/// <summary>The keys of all that can be gathered, for spawn settings and for <see cref="Gatherable"/>.</summary>
[ContentModule]
internal static partial class Gatherables
{
    public const string Folder = "Resources/";

    public const string Pine = Folder + "Pine", Hardwood = Folder + "Hardwood", CoconutPalm = Folder + "CoconutPalm";
    public const string Sandstone = Folder + "Sandstone", IronOre = Folder + "IronOre", CopperOre = Folder + "CopperOre", Coal = Folder + "Coal";
    public const string BananaPalm = Folder + "BananaPalm", Oranges = Folder + "Oranges", Pineapple = Folder + "Pineapple";
    public const string Berries = Folder + "Berries", FibrePlant = Folder + "FibrePlant", Herbs = Folder + "Herbs";
    public const string Bamboo = Folder + "Bamboo";
    public const string Sticks = Folder + "Sticks", Driftwood = Folder + "Driftwood", Stones = Folder + "Stones";
    public const string Mushrooms = Folder + "Mushrooms", Scrap = Folder + "Scrap", Bottle = Folder + "Bottle";

    // Great Lull
    public const string TitaniumOre = Folder + "TitaniumOre", Saltpetre = Folder + "Saltpetre";
    public const string Reeds = Folder + "Reeds", SweetPotatoes = Folder + "SweetPotatoes";
    public const string Nest = Folder + "Nest", FishTrap = Folder + "FishTrap", Laundry = Folder + "Laundry", Tyres = Folder + "Tyres";
    public const string Papers = Folder + "Papers", PayPackets = Folder + "PayPackets", Camera = Folder + "Camera", Fuses = Folder + "Fuses";
    public const string LeadPipes = Folder + "LeadPipes", SteelBars = Folder + "SteelBars", PowderKeg = Folder + "PowderKeg";
    public const string PaintTins = Folder + "PaintTins", Glassware = Folder + "Glassware";

    public static readonly TableRow[] Rows = [.. Table.ReadAll("gatherables.tsv")];

    public static string KeyOf(TableRow row) => Folder + row["name"];

    public static void Register()
    {
        foreach (var row in Rows) Catalogue.Add(KeyOf(row), () => Build(row));
        foreach (var (name, rock) in Looks.Rocks) Catalogue.Add(RubbleOf(name), () => Debris.Of(rock.Rubble, rock.Chips));
        Doors.Register();
    }

    /// <summary>One that belongs to the scene. Once it is used up, it stays away until the place begins anew.</summary>
    /// <param name="uniqueName">In its scene, for ever. Left out, it is named after the spot where it stands.</param>
    public static SceneObject Gatherable(this Site site, string key, float x, float z, string? uniqueName = null, float turn = 0)
    {
        site.Take(x, z, 0.8f);
        return Catalogue.Template(key)!.Copy(new(x, site.Land.Height(x, z), z), Euler.Of(turn), site.Ground,
            made => made.Need<LocationSavingObject>().UniqueName = uniqueName ?? FormattableString.Invariant($"{key} {x:0.0} {z:0.0}"));
    }

    private static string RubbleOf(string rock) => $"{Folder}Rubble/{rock}";
}
