/*
 * Lays the journal's notes out in the scenes and makes the template of the one that is spawned.
 * Register gives Atlas a callback for each scene; notes with a fixed place go through Note, the
 * stray one through the catalogue. Both ways end in Readable, which makes an object something to
 * be read.
 */
namespace Tavrel.Content.Screens;

/// <summary>The notes of the journal, where they lie.</summary>
[ContentModule]
internal static class Letters
{
    /// <summary>The note that turns up in Wet Valley on a second visit.</summary>
    private const int Stray = 27;

    private static readonly Model letter = new(() => new MeshKit()
        .Paint(Paints.PlankDark).Box(new(0, 0.03f, 0), new(0.5f, 0.06f, 0.64f), 0.01f)
        .Paint(Paints.Paper).Box(new(0, 0.07f, -0.02f), new(0.42f, 0.02f, 0.54f))
        .Paint(Paints.Red).Box(new(0, 0.09f, 0.24f), new(0.2f, 0.04f, 0.09f)), loose: true);

    public static void Register()
    {
        Atlas.AddTo(SceneName.Home, site => site.Note(1, -7, -4));
        Atlas.AddTo(SceneName.LevelJungleEasy, site =>
        {
            site.Note(2, -22.5f, -4);
            site.Note(3, -18.4f, -30.4f);
            site.Note(4, 33, -14);
        });
        // Unlike what Note makes, this one has no HideReadLetters: the spawn count below settles
        // whether it turns up.
        Catalogue.Add(LetterSpawnController.LetterPrefab, () =>
            Readable(new SceneObject("Note").Add<Prop>(prop => prop.Model = letter).Object, Stray));
        Atlas.AddTo(SceneName.LevelJungleMedium, site => site.Ground.Add<LetterSpawnController>(letters =>
        {
            // Stray is 27 and its ID 26. Once that is found the count is 0; until then one note is
            // asked for, with three points to lie at.
            letters.LetterSpawnCount = NoteWindow.IsFound(Stray - 1) ? 0 : 1;
            letters.LetterSpawnPoints = site.Points([new(33, -13), new(11, -3), new(22, -19)]);
        }));
        Atlas.AddTo(SceneName.LevelRocksEasy, site => site.Note(15, -9.8f, -29));
        Atlas.AddTo(SceneName.Event_RottenRocks, site => site.Note(20, -0.6f, -11.6f));
        Atlas.AddTo(SceneName.HospitalTutorial, site => site.Note(32, -2.4f, -0.1f));
    }

    /// <summary>A note on a clipboard. Once it has been read, it lies there no more.</summary>
    /// <param name="number">As in its terms: from 1.</param>
    public static SceneObject Note(this Site site, int number, float x, float z) =>
        Readable(site.Put(letter, x, z, turn: 160), number).Add<HideReadLetters>().Object;

    private static SceneObject Readable(SceneObject note, int number)
    {
        note.Name = $"Note {number}";
        note.Mark(MarkerKind.Pickup);
        new SceneObject("Glint", note) { LocalPosition = new(0, 0.3f, 0) }.Emit(Looks.Glint, rate: 0.7f, extent: new(0.3f, 0.05f, 0.3f));
        note.Add<ResourceController>();
        note.Add<LetterObject>(use =>
        {
            // Terms count from 1 and IDs from 0, so note 27 has the ID 26 and the title
            // Journal/Title_27.
            use.noteID = number - 1;
            use.IgnoreAuto = true;
            use.MaximumInteractionDistance = 1.2f;
            use.ObjectVerb = "Journal/Read";
            use.ObjectName = $"Journal/Title_{number}";
        });
        return note;
    }
}
