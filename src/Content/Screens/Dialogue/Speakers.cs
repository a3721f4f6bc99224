/*
 * Serves the portraits of speakers and builds the scene objects that show them. Register offers
 * the pictures and adds a catalogue entry for each pair of table row and expression; Model later
 * builds the object, stacking layers whose keys differ only in their prefix. Load turns such a key
 * back into a face and an expression, has Portrait draw it, and keeps the result in faces, where
 * the other layers of that face are then found. Expect and IsDrawn ask for a plain face ahead of
 * time on a pool thread.
 */
using System.Collections.Concurrent;

namespace Tavrel.Content.Screens;

/// <summary>The face and the voice of everybody who can speak in a conversation, from speakers.tsv.</summary>
[ContentModule]
internal sealed class Speakers : IPictureSource
{
    private const string PicturePrefix = "portrait-", GlowPrefix = "lamplight-", LidsPrefix = "eyelids-", GlowOfLidsPrefix = "lidlight-", MouthPrefix = "mouth-";

    /// <summary>
    /// The keys already carry the portrait prefix, so a face can be looked up as it is.
    /// ToDictionary throws if two rows share the same "who".
    /// </summary>
    private static readonly Lazy<Dictionary<string, TableRow>> rows = new(() =>
        Table.Read(Path.Combine(ContentFolder.Of("Screens"), "Dialogue", "speakers.tsv")).ToDictionary(row => PicturePrefix + row["who"]));

    /// <summary>All pictures of a face are drawn at once.</summary>
    private static readonly ConcurrentDictionary<string, Portrait.Pictures> faces = new();

    private static readonly ConcurrentDictionary<TypeCharacter, Task> drawing = new();

    public IEnumerable<string> Keys =>
        from prefix in (string[])[PicturePrefix, GlowPrefix, LidsPrefix, GlowOfLidsPrefix, MouthPrefix] from row in rows.Value.Values select prefix + row["who"];

    public static bool HasFace(TypeCharacter who) => rows.Value.ContainsKey(PictureOf(who));

    /// <summary>
    /// The enum's name is joined on as text, so the "who" column has to spell it exactly the same.
    /// </summary>
    public static string PictureOf(TypeCharacter who) => PicturePrefix + who;

    public static void Register()
    {
        InterfaceAssets.Pictures.Add(new Speakers());
        foreach (var row in rows.Value.Values)
            foreach (var expression in Enum.GetValues<Expression>())
                Catalogue.Add(DialogueModelsNPC.KeyOf(row["who"], expression), () => Model(row, expression));
    }

    public SKPicture? Load(string key)
    {
        // "mouth-X-Glad" gives the prefix "mouth-" and the face "portrait-X-Glad". Without a
        // hyphen the prefix is empty, and the next line turns the key away.
        string prefix = key[..(key.IndexOf('-') + 1)], face = PicturePrefix + key[prefix.Length..];
        if (prefix is not (PicturePrefix or GlowPrefix or LidsPrefix or GlowOfLidsPrefix or MouthPrefix)) return null;
        if (!faces.TryGetValue(face, out var drawn))
        {
            int end = face.LastIndexOf('-');
            // What follows the last hyphen counts as an expression only if it parses as one:
            // "portrait-X-Glad" is the face "portrait-X" with Glad, while "portrait-X" stands by
            // itself and leaves the expression at the enum's default.
            bool isOwn = !Enum.TryParse<Expression>(face[(end + 1)..], out var expression);
            if (OutfitOf(isOwn ? face : face[..end]) is not { } outfit) return null;
            drawn = Portrait.Of(outfit with { Face = With(outfit.Face, expression) }, RoleOf(isOwn ? face : face[..end]), LeanFor(expression));
            faces[face] = drawn;
        }
        return prefix switch
        {
            GlowPrefix => drawn.Glow, LidsPrefix => drawn.Lids, GlowOfLidsPrefix => drawn.GlowOfLids, MouthPrefix => drawn.Mouth, _ => drawn.Bust,
        };
    }

    /// <summary>Draws somebody on another core before he speaks. That takes a dozen frames' time.</summary>
    public static void Expect(TypeCharacter who) => Draw(who);

    /// <summary>Whether his face can be shown without a wait. If not, it is being drawn from now on.</summary>
    public static bool IsDrawn(TypeCharacter who) => Draw(who).IsCompleted;

    /// <summary>
    /// Later callers get the task already stored, so asking again starts nothing new. Only the
    /// plain face is asked for; one with an expression has an entry of its own in faces.
    /// </summary>
    private static Task Draw(TypeCharacter who) => drawing.GetOrAdd(who, static one => Task.Run(() => InterfaceAssets.Pictures.Has(PictureOf(one))));

    /// <summary>His own face, but for what the expression changes. Whoever is grim or tired only smiles when he is glad.</summary>
    private static Features With(Features own, Expression expression) => expression switch
    {
        Expression.Asking => own with { IsAsking = true },
        Expression.Dry => own with { Eyes = EyeShape.Arch, Glance = 1 },
        Expression.Grave => Earnest(own) with { Mood = Mood.Tired },
        Expression.Glad => own with
        {
            Mood = own.Mood is Mood.Grim or Mood.Tired ? Mood.Smile : Mood.Beaming,
            Mouth = own.Mouth == MouthShape.Pout ? MouthShape.Usual : own.Mouth,
        },
        Expression.Worried => Earnest(own) with { Mood = Mood.Worried, Glance = -1 },
        Expression.Angry => Earnest(own) with { Mood = Mood.Grim, IsLoud = true },
        _ => own,
    };

    /// <summary>Without what would mock his words.</summary>
    private static Features Earnest(Features own) => own with
    {
        IsWry = false, Eyes = own.Eyes == EyeShape.Arch ? EyeShape.Usual : own.Eyes,
        Mouth = own.Mouth is MouthShape.Grin or MouthShape.Smirk ? MouthShape.Usual : own.Mouth,
    };

    /// <summary>
    /// Drowsy has a lean but no case in With, so the features stay his own; the rest of the
    /// difference is the Blink that Model leaves out.
    /// </summary>
    private static Bend LeanFor(Expression expression) => expression switch
    {
        Expression.Asking => (-3, 8), Expression.Dry => (2, -6, -5), Expression.Grave => (9, 4), Expression.Glad => (-7, 5), Expression.Worried => (4, -7, 6),
        Expression.Angry => (6, 0, 3), Expression.Drowsy => (8, 10), _ => default,
    };

    private static Outfit? OutfitOf(string face)
    {
        if (HeroPortrait.Outfit(face) is { } dressed) return dressed;
        // The table has to be asked first, because RoleOf answers with the hero for any face it
        // doesn't know, and a misspelt key would come back in his clothes.
        return rows.Value.ContainsKey(face) ? RoleOf(face).Outfit : null;
    }

    /// <summary>Only the hero has faces that aren't in the table: he changes his clothes.</summary>
    private static Role RoleOf(string face) => Role.Of(rows.Value.TryGetValue(face, out var row) ? row.Word<TypeCharacter>("who") : TypeCharacter.Hero);

    private static SceneObject Model(TableRow row, Expression expression)
    {
        var who = row.Word<TypeCharacter>("who");
        string face = who == TypeCharacter.Hero ? HeroPortrait.Now : PictureOf(who);
        // Own adds nothing, so it shares its drawing with the plain face that Expect prepares.
        if (expression != Expression.Own) face += $"-{expression}";
        var model = new SceneObject(row["who"]).Area().Fill().Object;
        var light = FaceLight.Here();
        model.Add<Picture>(picture =>
        {
            picture.Color = light.All;
            picture.Image = face;
            picture.Style = PictureStyle.Person;
            picture.TakesPointer = false;
        });
        model.Add<SoundSource>(voice =>
        {
            voice.Clip = Audio.Clip("talk-" + row["voice"]);
            voice.Pitch = row.Real("pitch");
        });
        // The order of these calls is the order of the layers: glow on the bust, then mouth, then
        // lids. The glow of the lids becomes a child of the lids, not of the model.
        if (light.Lamps.Alpha > 0) Over("Lamplight", GlowPrefix, light.Lamps);
        var mouth = Over("Mouth", MouthPrefix, light.Middle);
        model.Add<Mumble>(mumble => mumble.Mouth = mouth);
        var lids = Over("Eyelids", LidsPrefix, light.All);
        if (light.Lamps.Alpha > 0) Over("Lamplight", GlowOfLidsPrefix, light.Lamps, lids);
        if (expression != Expression.Drowsy) model.Add<Blink>(blink => blink.Lids = lids);
        return model;

        SceneObject Over(string name, string prefix, SKColor colour, SceneObject? on = null)
        {
            // Swaps the portrait prefix for that of the layer, so face has to begin with it, the
            // hero's too: "portrait-X-Glad" becomes "lidlight-X-Glad".
            var part = (on ?? model).Put<Picture>(name, part => (part.Image, part.Color, part.TakesPointer) = (prefix + face[PicturePrefix.Length..], colour, false));
            part.Area.Fill();
            return part.Object;
        }
    }
}
