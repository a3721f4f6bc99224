/*
 * Turns the rows of two tables into the people of the world. The tables are read once, at the
 * first use of All or Of, and give one Role for each line of speakers.tsv, with the line of
 * cast.tsv under the same name if there is one. Outfit and Model are made when first asked for and
 * then kept, so a bad cell in the looks shows up there and not while loading. Dress turns the
 * cells into an Outfit, and Shape finds the drawing methods by the words in those cells, so
 * renaming such a method breaks the tables.
 */
using System.Reflection;

namespace Tavrel.Content.Npcs;

/// <summary>
/// One of the cast as he stands in the world. His face, hat and clothes come from the line of speakers.tsv that his portrait is drawn from,
/// so the two always agree; cast.tsv adds what a portrait doesn't show.
/// </summary>
internal sealed class Role
{
    /// <summary>
    /// The words allowed in the column "skin". Any other makes Dress throw.
    /// </summary>
    private static readonly Dictionary<string, int> tones = new()
    {
        ["chalk"] = 0xD9D6CA, ["pale"] = 0xE0AA86, ["ruddy"] = 0xE09C80, ["tan"] = 0xD39668, ["brown"] = 0xAC724B, ["dark"] = 0x85543A,
    };
    private static readonly Dictionary<string, int> hairs = new()
    {
        ["black"] = 0x352C26, ["brown"] = 0x60422B, ["red"] = 0xAC552C, ["blond"] = 0xCFAA60, ["grey"] = 0x948F84, ["white"] = 0xDDD8CA,
    };

    /// <summary>
    /// The body is looked up by the text of "who", so both tables must spell it alike. A name that
    /// occurs twice in one table throws, and a line of cast.tsv without its partner is passed over.
    /// </summary>
    private static readonly Lazy<Dictionary<TypeCharacter, Role>> all = new(() =>
    {
        var bodies = Table.ReadAll("cast.tsv").ToDictionary(row => row["who"]);
        return Table.ReadAll("speakers.tsv")
            .ToDictionary(row => row.Word<TypeCharacter>("who"), row => new Role(row, bodies.GetValueOrDefault(row["who"])));
    });

    private readonly TableRow face;
    /// <summary>
    /// Null if cast.tsv has no line for him. Body then gives "" for whatever column is asked.
    /// </summary>
    private readonly TableRow? body;

    private Role(TableRow face, TableRow? body)
    {
        this.face = face;
        this.body = body;
        Who = face.Word<TypeCharacter>("who");
    }

    public static IEnumerable<Role> All => all.Value.Values.Where(role => role.Who != TypeCharacter.Hero);

    public TypeCharacter Who { get; }
    public Outfit Outfit => field ??= Dress();
    /// <summary>
    /// The seed is the number of the enum member, so he looks the same each time, and renumbering
    /// TypeCharacter changes it.
    /// </summary>
    public CreatureModel Model => field ??= People.Model(Outfit, seed: (int)Who);

    /// <summary>The same with nothing on his feet, nor wound round his legs.</summary>
    public Outfit Barefoot => Outfit with { Boots = null, Wear = Outfit.Wear[..^Shoes.Length] };

    /// <summary>The same with his hat off.</summary>
    public Outfit Bareheaded => Outfit with
    {
        Face = Outfit.Face with { IsUnderHat = false }, Wear = [Outfit.Wear[0], .. Outfit.Wear[(1 + Words(face["hat"]).Length)..]],
    };

    /// <summary>Those that are more than boots of a colour.</summary>
    private string[] Shoes => HasPlainBoots ? [] : Words(Body("shoes"));

    /// <summary>
    /// True for an empty cell as well, so Dress must test for "" first. A shape spelled with just
    /// the letters a to f would be taken for a colour.
    /// </summary>
    private bool HasPlainBoots => Body("shoes").All(char.IsAsciiHexDigit);

    /// <summary>The person's name is the term "NPCs/" and this.</summary>
    public string NameKey => $"{Who}NameColor";

    /// <summary>How he is usually found.</summary>
    public Bearing Bearing => Body("bearing") is "" ? Bearing.Standing : body!.Word<Bearing>("bearing");

    /// <summary>A word of <see cref="Builds"/>.</summary>
    public string Carriage => Body("carriage");

    /// <summary>
    /// body can't be null in the second branch, as Body gives "" without a line.
    /// </summary>
    public FreeHands Hands => Body("hands") is "" ? FreeHands.Loose : body!.Word<FreeHands>("hands");

    /// <summary>How a wound has left him, as a word of <see cref="Bearings.OwnHurt"/>.</summary>
    public string Suffering => Body("hurt");

    /// <summary>The terms of his small talk: SmallTalk/, his name, and a number from 1.</summary>
    public List<string> SmallTalk =>
        [.. Enumerable.Range(1, 9).Select(i => $"SmallTalk/{Who}_{i}").TakeWhile(term => Translations.Find(term) != null)];

    public SoundClip? Voice => Audio.Clip("talk-" + face["voice"]);

    public static Role Of(TypeCharacter who) =>
        all.Value.GetValueOrDefault(who) ?? throw new ArgumentException($"speakers.tsv has no line for {who}.");

    private static Vector3 Colour(string hex) => Paints.Rgb(Convert.ToInt32(hex, 16));

    private static string[] Words(string cell) => cell is "-" ? [] : cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// No line, no value and "-" all come out as "", so callers have one case to test.
    /// </summary>
    private string Body(string column) => body?[column] is null or "-" ? "" : body[column];

    /// <summary>
    /// "-" gives the member with the value 0, which therefore has to be the ordinary shape.
    /// </summary>
    private T Own<T>(string column) where T : struct, Enum => face[column] == "-" ? default : face.Word<T>(column);

    private Outfit Dress()
    {
        string[] extras = Words(face["extras"]);
        // Either table can say so; the voice is enough for somebody without a line in cast.tsv.
        bool isWoman = Body("sex") is "f" || face["voice"] == "woman";
        var cloth = Colour(face["cloth"]);
        var trim = Colour(face["trim"]);
        var look = new Look(1, cloth, trim, trim, []);
        float width = face.Real("width"), height = isWoman ? 0.95f : 1;
        if (Body("height") is not "") height = body!.Real("height");
        // An empty cell gives leather boots, and hex digits such as 3A2B1C boots of that colour.
        // Any other word gives null, and Shoes adds the shapes instead.
        Vector3? boots = Body("shoes") switch { "" => Paints.Leather, var colour when HasPlainBoots => Colour(colour), _ => null };
        // The words taken out are traits that are read further down, not shapes: left in, Garment
        // would find no method for them and throw. A new trait has to be added here too.
        string[] trinkets = [face["clothes"], .. extras.Except(["old", "lipstick", "ears", "wry", "rolled"]), .. Words(Body("carries")),
            .. Shoes];
        // The cell is the exact name of a public static field of HandProps. An unknown name
        // throws.
        var tool = Body("holds") is "" ? null
            : (Model?)typeof(HandProps).GetField(Body("holds"))?.GetValue(null) ?? throw body!.Wrong("nothing to hold");
        // The order in Wear matters: trousers first, then one entry for each word of the hat, and
        // the shoes last. Bareheaded and Barefoot cut by these positions.
        return new()
        {
            Figure = Builds.Figure(Body("build"), width, height, isWoman), Habit = Builds.Carriage(Carriage),
            Skin = Paints.Rgb(tones[face["skin"]]), Hair = Paints.Rgb(hairs[face["hair"]]), Shirt = face["clothes"] == "vest" ? Paints.Navy : cloth,
            Trousers = Body("trousers") is "" ? Vector3.Lerp(cloth, Paints.Charcoal, 0.6f) : Colour(Body("trousers")),
            Boots = boots,
            Sleeves = face["clothes"] switch { "vest" => 0, "apron" => 1, _ => extras.Contains("rolled") ? 1 : 2 },
            Face = new(face.Word<Haircut>("cut"), face["beard"] == "-" ? Whiskers.None : face.Word<Whiskers>("beard"), face.Word<Mood>("mood"))
            {
                Head = face.Word<HeadShape>("head"), Nose = face.Word<Nose>("nose"), HasBigEars = extras.Contains("ears"),
                IsWry = extras.Contains("wry"), Eyes = Own<EyeShape>("eyes"), Mouth = Own<MouthShape>("mouth"),
                IsFine = isWoman, IsOld = extras.Contains("old"), HasLipstick = extras.Contains("lipstick"),
                IsUnderHat = face["hat"] is not ("-" or "goggles" or "bandage" or "eyeband" or "jawband" or "leaves" or "pillbox" or "nurse"),
            },
            Wear = [(kit, o) => Npcs.Trousers.Add(kit, o, face["clothes"]), .. Words(face["hat"]).Select(Hat), .. trinkets.Select(word => Garment(word, look))],
            Tool = tool, OpenHands = tool == null ? 2 : 1, FoldsArms = tool == null && Bearing == Bearing.Crossed,
        };
    }

    /// <summary>
    /// The shape is looked up at once, so an unknown word throws while he is dressed and not when
    /// the mesh is built.
    /// </summary>
    private Garment Hat(string word)
    {
        var add = Shape<GearPart>(word, typeof(Millinery));
        var colour = Colour(face["hat colour"]);
        return (kit, _) =>
        {
            using (People.OnHead(kit)) add(kit, new(1, colour, colour, colour, []));
        };
    }

    private Garment Garment(string word, Look look)
    {
        var add = Shape<Action<MeshKit, Outfit, Look>>(word, typeof(Attire), typeof(Trinkets), typeof(Footwear));
        return (kit, outfit) => add(kit, outfit, look);
    }

    /// <summary>
    /// The first class with a public static method of that name wins, whatever its case: "watch"
    /// finds Watch. A method whose parameters don't fit T throws.
    /// </summary>
    private T Shape<T>(string word, params Type[] kits) where T : Delegate =>
        kits.Select(kit => kit.GetMethod(word, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)).OfType<MethodInfo>()
            .FirstOrDefault()?.CreateDelegate<T>() ?? throw face.Wrong($"there is no shape {word}");
}
