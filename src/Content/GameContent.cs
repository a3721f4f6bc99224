namespace Tavrel.Content;

/// <summary>All that an editor would have made: scenes, templates, models, pictures.</summary>
public static class GameContent
{
    /// <summary>Where the game begins.</summary>
    public const string FirstScene = "Init";

    /// <summary>Whether the catalogue knows no more than the title needs.</summary>
    private static bool isTitleAlone;

    static GameContent() => InterfaceAssets.Pictures.Add(new PictureFolder(ContentFolder.Files));

    /// <summary>Begins with the pictures of the title, on other cores.</summary>
    public static void PrepareTitle() => _ = InterfaceAssets.Prepare(Title.Background, Title.Name);

    /// <summary>Lets the game begin in any scene. A place is entered as on a journey, so that it is filled and remembered.</summary>
    public static void Begin(string scene = FirstScene)
    {
        if (scene != FirstScene && Atlas.Knows(scene)) LocationLoader.BeginIn(scene);
        else Scenes.Load(scene);
    }

    /// <summary>In place of the game, which can't begin: says why, and offers to quit.</summary>
    public static void ShowTrouble(string reason) => TroubleScreen.Show(reason);

    /// <summary>Reads a file of texts again, and shows them.</summary>
    /// <returns>Whether there are texts in it.</returns>
    public static bool ShowTextsAnew(string file)
    {
        string folder = Path.GetFileName(Path.GetDirectoryName(file)!);
        string? language = Translations.Languages.FirstOrDefault(language => folder == language || file.EndsWith($".{language}.tsv"));
        if (language != null) Translations.ShowAnew(language, file);
        return language != null;
    }

    /// <summary>Tells the catalogue of everything there is. Nothing is made before it is wanted.</summary>
    public static void Register()
    {
        RegisterTitle();
        RegisterRest();
    }

    /// <summary>Tells it what the title needs. <see cref="Complete"/> has to follow before the second frame.</summary>
    public static void RegisterTitle()
    {
        isTitleAlone = true;

        // What all the rest is made of. The items come first: their tables are read meanwhile.
        ItemWorkshop.Register();
        GameKeys.Register();
        Translations.Read(ContentFolder.Of("Texts"));
        foreach (string language in Translations.Languages.ToArray())
            foreach (string file in ContentFolder.Named($"{language}.tsv")) Translations.ReadFile(language, file);
        SoundTables.Register();
        StartScenes.Register();
    }

    /// <summary>
    /// Adds what <see cref="RegisterTitle"/> has left out. That takes longer than all before it, so the title's picture doesn't wait for it.
    /// </summary>
    public static void Complete()
    {
        if (!isTitleAlone) return;
        _ = Task.Run(ContentTypes.Compile);
        RegisterRest();
    }

    private static void RegisterRest()
    {
        isTitleAlone = false;
        Atlas.ForgetAdditions();
        foreach (var register in ContentTypes.Modules) register();
    }
}
