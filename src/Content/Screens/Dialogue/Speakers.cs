namespace Tavrel.Content.Screens;

/// <summary>The face and the voice of everybody who can speak in a conversation, from speakers.tsv.</summary>
[ContentModule]
internal sealed class Speakers : IPictureSource
{
    private const string PicturePrefix = "portrait-", LidsPrefix = "eyelids-";

    private static readonly Lazy<Dictionary<string, TableRow>> rows = new(() =>
        Table.Read(Path.Combine(ContentFolder.Of("Screens"), "Dialogue", "speakers.tsv")).ToDictionary(row => PicturePrefix + row["who"]));

    public IEnumerable<string> Keys => rows.Value.Keys.Concat(rows.Value.Values.Where(Portrait.Blinks).Select(row => LidsPrefix + row["who"]));

    public static string PictureOf(TypeCharacter who) => PicturePrefix + who;

    public static void Register()
    {
        InterfaceAssets.Pictures.Add(new Speakers());
        foreach (var row in rows.Value.Values) Catalogue.Add(DialogueModelsNPC.Folder + row["who"], () => Model(row));
    }

    public SKPicture? Load(string key)
    {
        bool isLids = key.StartsWith(LidsPrefix, StringComparison.Ordinal);
        string plain = HeroPortrait.PlainOf(key);
        return rows.Value.TryGetValue(isLids ? PicturePrefix + key[LidsPrefix.Length..] : plain, out var row)
            ? Portrait.Of(HeroPortrait.Dress(row, key), isLids) : null;
    }

    private static SceneObject Model(TableRow row)
    {
        var who = row.Word<TypeCharacter>("who");
        string face = PictureOf(who);
        if (who == TypeCharacter.Hero) row = HeroPortrait.Dress(row, face = HeroPortrait.Now);
        var model = new SceneObject(row["who"]).Area().Fill().Object;
        model.Add<Picture>(picture =>
        {
            picture.Image = face;
            picture.Style = PictureStyle.Person;
            picture.TakesPointer = false;
        });
        if (Portrait.Blinks(row))
        {
            var lids = model.Put<Picture>("Eyelids", lids => { lids.Image = LidsPrefix + row["who"]; lids.TakesPointer = false; });
            lids.Area.Fill();
            model.Add<Blink>(blink => blink.Lids = lids.Object);
        }
        model.Add<SoundSource>(voice =>
        {
            voice.Clip = Audio.Clip("talk-" + row["voice"]);
            voice.Pitch = row.Real("pitch");
        });
        return model;
    }
}
