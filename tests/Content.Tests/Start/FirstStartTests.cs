/*
 * Checks which scene a start leads to, for a new player, for one who returns and for a scene that
 * does not exist. The games start in the first scene, or directly in the one under test, and the
 * choice is read from the stored key NameNextScene or from the scene that is reached. Returning
 * prepares a player who has a name and has agreed, so that only the progress given to it decides.
 * Each test owns its game and disposes of it at its end.
 */
namespace Tavrel.Content.Tests.Start;

public class FirstStartTests
{
    [Fact]
    public void A_new_player_agrees_sees_the_opening_dresses_in_the_morgue_and_walks_home_for_good()
    {
        using var game = new Playthrough(GameContent.FirstScene, onDisk: true, prepare: () => PlatformServices.Device.IsOnline = false);
        game.Click("Accept");
        game.Until(() => game.Here == "Intro", 4);
        Assert.Matches(@"^Survivor\d+$", PlayerPrefsExtend.GetString("PlayerName"));
        Assert.Equal(5, PlayerPrefsExtend.GetInt("TutorialVersion"));
        Assert.Equal(1, PlayerPrefsExtend.GetInt("FreeEnergyEnabled"));

        game.Press(Key.Escape);
        Assert.False(PlayerPrefsX.GetBool("FlagPlayedIntro", false), "a key of the first moment skips nothing");
        // Escape came too early to skip; after this wait the film can be skipped by its button.
        game.Wait(1.5f);
        game.Click("Skip");
        game.Arrive("HospitalTutorial");

        var locker = World.FindObject("Porter's locker")!;
        // One unit in front of the locker, near enough for Interact to reach it.
        game.WalkTo(locker.Position + new Vector3(0, 0, -1));
        game.Press(GameKeys.Interact);
        game.Click("Take all");
        // Taking all may have closed the window already, and an Escape over the bare game would
        // open the menu instead.
        if (InterfaceSystem.Current.Focus.TopWindow != null) game.Press(Key.Escape);
        game.Leave("Exit to Home", "Home");

        game.Crash(GameContent.FirstScene);
        game.Until(() => LocationLoader.Instance is { IsWorked: true }, 4);
        // After the crash the start must not lead back to the hospital: he has left it for good,
        // so either home or the map comes next.
        Assert.Contains(PlayerPrefsExtend.GetString("NameNextScene"), (string[])["Home", "MapScene"]);
        // What was in his bag when the game crashed must be there again, neither lost nor doubled.
        Assert.Equal(2u, InventoryManager.GetItemCount(ItemName.Food_StrikeBiscuits));
    }

    [Fact]
    public void The_opening_ends_by_itself_and_all_that_it_names_is_there()
    {
        using var game = new Playthrough("Intro");
        var film = World.Find<FilmPlayer>()!.film;
        // The film names its pictures, sounds and texts by strings, so a wrong name shows only
        // here or when the film is played. The name is passed as the message, so that a failure
        // tells which one is missing.
        foreach (var shot in film.Shots)
        {
            Assert.All(shot.Layers, layer => Assert.True(InterfaceAssets.Pictures.Has(layer.Picture), layer.Picture));
            Assert.All(shot.Sounds, sound => Assert.True(Catalogue.Has(sound.Clip), sound.Clip));
            Assert.All(shot.Lines.SelectMany(line => new[] { line.Term, line.Speaker }).OfType<string>(),
                term => Assert.NotNull(Translations.Find(term)));
        }
        // No key is pressed, so the flag can come only from the film's own end; one second is
        // allowed beyond its length.
        game.Until(() => PlayerPrefsX.GetBool("FlagPlayedIntro", false), film.Seconds + 1);
        Assert.Equal("HospitalTutorial", PlayerPrefsExtend.GetString("NameNextScene"));
    }

    [Fact]
    public void A_film_among_the_furniture_waits_while_it_is_held()
    {
        using var game = new Playthrough("Intro");
        var player = World.Find<FilmPlayer>()!;
        // Hands the film to a screen of the kind that stands in the scenes, which lets Space hold
        // it and let it go.
        player.Object.Add<PlayMovieVP>(screen => screen.videoPlayer = player);
        game.Press(Key.Space);
        float heldAt = player.Time;
        game.Wait(1);
        Assert.Equal(heldAt, player.Time);
        game.Press(Key.Space);
        // No wait is needed, as the press itself takes the game on by some time.
        Assert.True(player.Time > heldAt);
    }

    /// <summary>
    /// Each row gives the expected scene, the progress in words and, where it matters, the level.
    /// The rows fix what goes before what: an opening not yet played comes before the blocked
    /// scene, and the prison before a death. With FlagTutorial alone the level decides: 1.4 leads
    /// to the hospital, 1.5 to Home. A death leads Home even if the chart was open last, but not if
    /// a scene is blocked.
    /// </summary>
    [Theory]
    [InlineData("Intro", "FlagTutorialHome FlagTutorial FlagTraining blocked")]
    [InlineData("HospitalTutorial", "FlagTutorialHome FlagPlayedIntro FlagTutorial FlagTraining blocked")]
    [InlineData("HospitalTutorial", "FlagTutorial", 1.4f)]
    [InlineData("Home", "FlagTutorial", 1.5f)]
    [InlineData("LevelJungleEasy", "FlagTraining blocked")]
    [InlineData("LevelJungleEasy", "died blocked")]
    [InlineData("Prison", "FlagTraining PrisonEventActive died")]
    [InlineData("MapScene", "FlagTraining")]
    [InlineData("MapTest2D", "FlagTraining chart")]
    [InlineData("Home", "FlagTraining chart died")]
    [InlineData("Home", "")]
    public void The_first_scene_follows_from_the_progress(string first, string progress, float level = 1)
    {
        // "blocked", "chart" and "died" stand for special settings; any other word is itself the
        // name of a flag that is set to true.
        using var game = Returning(() =>
        {
            PlayerPrefsExtend.SetFloat("LVL", level);
            PlayerPrefsExtend.SetFloat("Hunger", 20);
            foreach (string word in progress.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (word == "blocked") PlayerPrefsExtend.SetString("BlockedSceneName", "LevelJungleEasy");
                else if (word == "chart") PlayerPrefsExtend.SetString("MapOpenedLast", "MapTest2D");
                else if (word == "died") GameManager.DoRestartHeroAfterDeath = true;
                else PlayerPrefsX.SetBool(word, true);
        });
        // Waits for the decision to be stored and not for the scene, which need not be loaded for
        // this.
        game.Until(() => PlayerPrefsExtend.HasKey("NameNextScene"), 4);
        Assert.Equal(first, PlayerPrefsExtend.GetString("NameNextScene"));
        // The hunger is prepared as 20 and must stay so, unless he begins again after a death,
        // which sets it to 100.
        Assert.Equal(progress.Contains("died") ? 100 : 20, GameManager.Instance!.hunger);
    }

    [Fact]
    public void Each_entry_of_the_map_is_counted_once()
    {
        using var game = new Playthrough("MapScene");
        game.Restart();
        // One entry by the first start and one by the restart; a count made twice per entry would
        // give 4.
        Assert.Equal(2, OffersCondition.CountEnterOnGlobalMap);
    }

    [Fact]
    public void A_first_scene_that_does_not_exist_leads_home()
    {
        using var game = Returning(() => PlayerPrefsExtend.SetString("BlockedSceneName", "Atlantis"));
        game.Arrive("Home");
        // The missing scene is reported as an error that names it, and the test expects this one.
        game.ExpectError("Atlantis");
    }

    [Theory]
    [InlineData("Clean_scene", "Clean_scene")]
    [InlineData("Atlantis", "Home")]
    public void The_waiting_screen_gives_way_to_its_scene_or_to_home(string next, string reached)
    {
        using var game = new Playthrough("Resources", prepare: () => PlayerPrefsExtend.SetString("NameNextScene", next));
        game.Until(() => game.Here == reached, 5);
        // Only the row that is diverted to Home leaves an error, and it names the scene that was
        // asked for.
        if (next != reached) game.ExpectError(next);
    }

    [Fact]
    public void An_agreement_that_was_put_off_is_asked_for_again()
    {
        using var game = new Playthrough(GameContent.FirstScene);
        game.Click("Later");
        game.Until(() => game.Here == "MainMenu", 1);
        game.Restart(GameContent.FirstScene);
        // Time enough to be led on to another scene; he must still be in Init with the question
        // before him.
        game.Wait(2);
        Assert.Equal("Init", game.Here);
        Assert.True(game.Sees("Accept"));
    }

    /// <summary>
    /// The given progress is applied last, so it can also replace the name or the agreement set
    /// here.
    /// </summary>
    private static Playthrough Returning(Action progress) => new(GameContent.FirstScene, prepare: () =>
    {
        PlayerPrefsExtend.SetString("PlayerName", "Wilma");
        PlayerPrefsX.SetBool("LicenseAgree", true);
        progress();
    });
}
