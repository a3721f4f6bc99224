using System.Collections.Concurrent;

namespace Tavrel.Content.Screens;

/// <summary>The face and the voice of everybody who can speak in a conversation, from speakers.tsv.</summary>
[ContentModule]
internal sealed class Speakers : IPictureSource
{
    private const string PicturePrefix = "portrait-", LidsPrefix = "eyelids-", MouthPrefix = "mouth-", GraveEnd = "-grave";

    private static readonly Lazy<Dictionary<string, TableRow>> rows = new(() =>
        Table.Read(Path.Combine(ContentFolder.Of("Screens"), "Dialogue", "speakers.tsv")).ToDictionary(row => PicturePrefix + row["who"]));

    /// <summary>All pictures of a face are drawn at once.</summary>
    private static readonly ConcurrentDictionary<string, Portrait.Pictures> faces = new();

    public IEnumerable<string> Keys =>
        from prefix in (string[])[PicturePrefix, LidsPrefix, MouthPrefix] from row in rows.Value.Values select prefix + row["who"];

    public static string PictureOf(TypeCharacter who) => PicturePrefix + who;

    public static void Register()
    {
        InterfaceAssets.Pictures.Add(new Speakers());
        foreach (var row in rows.Value.Values)
        {
            Catalogue.Add(DialogueModelsNPC.Folder + row["who"], () => Model(row, ""));
            Catalogue.Add(DialogueModelsNPC.Folder + row["who"] + DialogueModelsNPC.Grave, () => Model(row, GraveEnd));
        }
    }

    public SKPicture? Load(string key)
    {
        string prefix = key[..(key.IndexOf('-') + 1)], face = PicturePrefix + key[prefix.Length..];
        if (prefix is not (PicturePrefix or LidsPrefix or MouthPrefix)) return null;
        if (!faces.TryGetValue(face, out var drawn))
        {
            bool isGrave = face.EndsWith(GraveEnd, StringComparison.Ordinal);
            if (OutfitOf(isGrave ? face[..^GraveEnd.Length] : face) is not { } outfit) return null;
            drawn = Portrait.Of(isGrave ? outfit with { Face = outfit.Face with { Mood = Mood.Tired } } : outfit);
            faces[face] = drawn;
        }
        return prefix switch { LidsPrefix => drawn.Lids, MouthPrefix => drawn.Mouth, _ => drawn.Bust };
    }

    /// <summary>Draws somebody on another core before he speaks.</summary>
    public static void Expect(TypeCharacter who) => Task.Run(() => InterfaceAssets.Pictures.Has(PictureOf(who)));

    /// <summary>That of the hour and the weather, but always enough to read a face in.</summary>
    private static SKColor LightOnFaces()
    {
        if (World.Find<Daylight>() is not { Indoors: null } place) return SKColors.White;
        var sky = place.Sky;
        float low = Math.Clamp((sky.WarmLights - 0.5f) * 1.4f, 0, 1) * (1 - sky.Night);
        var light = Vector3.Lerp(Vector3.Lerp(Vector3.One, new(1, 0.92f, 0.82f), low), new(0.82f, 0.84f, 0.95f), sky.Night)
            * Vector3.Lerp(Vector3.One, new(0.84f, 0.91f, 0.97f), 1 - sky.ShadowStrength);
        return new((byte)(light.X * 255), (byte)(light.Y * 255), (byte)(light.Z * 255));
    }

    private static Outfit? OutfitOf(string face)
    {
        if (HeroPortrait.Outfit(face) is { } dressed) return dressed;
        return rows.Value.TryGetValue(face, out var row) ? Role.Of(row.Word<TypeCharacter>("who")).Outfit : null;
    }

    /// <param name="mood">The end of the picture's key.</param>
    private static SceneObject Model(TableRow row, string mood)
    {
        var who = row.Word<TypeCharacter>("who");
        string face = who == TypeCharacter.Hero ? HeroPortrait.Now : PictureOf(who);
        face += mood;
        var model = new SceneObject(row["who"]).Area().Fill().Object;
        var light = LightOnFaces();
        model.Add<Picture>(picture =>
        {
            picture.Color = light;
            picture.Image = face;
            picture.Style = PictureStyle.Person;
            picture.TakesPointer = false;
        });
        var voice = model.Add<SoundSource>(voice =>
        {
            voice.Clip = Audio.Clip("talk-" + row["voice"]);
            voice.Pitch = row.Real("pitch");
        });
        var mouth = Over("Mouth", MouthPrefix);
        model.Add<Mumble>(mumble => (mumble.Mouth, mumble.Voice) = (mouth, voice));
        var lids = Over("Eyelids", LidsPrefix);
        model.Add<Blink>(blink => blink.Lids = lids);
        return model;

        SceneObject Over(string name, string prefix)
        {
            var part = model.Put<Picture>(name, part => (part.Image, part.Color, part.TakesPointer) = (prefix + face[PicturePrefix.Length..], light, false));
            part.Area.Fill();
            return part.Object;
        }
    }
}
