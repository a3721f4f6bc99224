namespace Tavrel.Content.Tests.Start;

public class FirstStartTests
{
    [Fact]
    public void A_new_player_agrees_sees_the_opening_dresses_in_the_morgue_and_walks_home_for_good()
    {
        using var play = new Playthrough(GameContent.FirstScene, onDisk: true, prepare: () => PlatformServices.Device.IsOnline = false);
        play.Click("Accept");
        play.Until(() => play.Here == "Intro", 4);
        Assert.Matches(@"^Survivor\d+$", PlayerPrefsExtend.GetString("PlayerName"));
        Assert.Equal(5, PlayerPrefsExtend.GetInt("TutorialVersion"));
        Assert.Equal(1, PlayerPrefsExtend.GetInt("FreeEnergyEnabled"));

        play.Press(Key.Escape);
        Assert.False(PlayerPrefsX.GetBool("FlagPlayedIntro", false), "a key of the first moment skips nothing");
        play.Wait(1.5f);
        play.Click("Skip");
        play.Arrive("HospitalTutorial");

        var locker = World.FindObject("Porter's locker")!;
        play.WalkTo(locker.Position + new Vector3(0, 0, -1));
        play.Press(GameKeys.Interact);
        play.Click("Take all");
        if (InterfaceSystem.Current.Focus.TopWindow != null) play.Press(Key.Escape);
        play.Leave("Exit to Home", "Home");

        play.Crash(GameContent.FirstScene);
        play.Until(() => LocationLoader.Instance is { IsWorked: true }, 4);
        Assert.Contains(PlayerPrefsExtend.GetString("NameNextScene"), (string[])["Home", "MapScene"]);
        Assert.Equal(2u, InventoryManager.GetItemCount(ItemName.Food_StrikeBiscuits));
    }

    [Fact]
    public void The_opening_ends_by_itself_and_all_that_it_names_is_there()
    {
        using var play = new Playthrough("Intro");
        var film = World.Find<FilmPlayer>()!.film;
        foreach (var shot in film.Shots)
        {
            Assert.All(shot.Layers, layer => Assert.True(InterfaceAssets.Pictures.Has(layer.Picture), layer.Picture));
            Assert.All(shot.Sounds, sound => Assert.True(Catalogue.Has(sound.Clip), sound.Clip));
            Assert.All(shot.Lines.SelectMany(line => new[] { line.Term, line.Speaker }).OfType<string>(),
                term => Assert.NotNull(Translations.Find(term)));
        }
        play.Until(() => PlayerPrefsX.GetBool("FlagPlayedIntro", false), film.Seconds + 1);
        Assert.Equal("HospitalTutorial", PlayerPrefsExtend.GetString("NameNextScene"));
    }

    [Fact]
    public void A_film_among_the_furniture_waits_while_it_is_held()
    {
        using var play = new Playthrough("Intro");
        var player = World.Find<FilmPlayer>()!;
        player.Object.Add<PlayMovieVP>(screen => screen.videoPlayer = player);
        play.Press(Key.Space);
        float heldAt = player.Time;
        play.Wait(1);
        Assert.Equal(heldAt, player.Time);
        play.Press(Key.Space);
        Assert.True(player.Time > heldAt);
    }

    [Theory]
    [InlineData("Intro", "FlagTutorialHome FlagTutorial FlagTraining blocked")]
    [InlineData("HospitalTutorial", "FlagTutorialHome FlagPlayedIntro FlagTutorial FlagTraining blocked")]
    [InlineData("HospitalTutorial", "FlagTutorial", 1.4f)]
    [InlineData("Home", "FlagTutorial", 1.5f)]
    [InlineData("LevelJungleEasy", "FlagTraining blocked")]
    [InlineData("LevelJungleEasy", "died blocked")]
    [InlineData("MapScene", "FlagTraining")]
    [InlineData("MapTest2D", "FlagTraining chart")]
    [InlineData("Home", "FlagTraining chart died")]
    [InlineData("Home", "")]
    public void The_first_scene_follows_from_the_progress(string first, string progress, float level = 1)
    {
        using var play = Returning(() =>
        {
            PlayerPrefsExtend.SetFloat("LVL", level);
            PlayerPrefsExtend.SetFloat("Hunger", 20);
            foreach (string word in progress.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (word == "blocked") PlayerPrefsExtend.SetString("BlockedSceneName", "LevelJungleEasy");
                else if (word == "chart") PlayerPrefsExtend.SetString("MapOpenedLast", "MapTest2D");
                else if (word == "died") GameManager.DoRestartHeroAfterDeath = true;
                else PlayerPrefsX.SetBool(word, true);
        });
        play.Until(() => PlayerPrefsExtend.HasKey("NameNextScene"), 4);
        Assert.Equal(first, PlayerPrefsExtend.GetString("NameNextScene"));
        Assert.Equal(progress.Contains("died") ? 100 : 20, GameManager.Instance!.hunger);
    }

    [Fact]
    public void Each_entry_of_the_map_is_counted_once()
    {
        using var play = new Playthrough("MapScene");
        play.Restart();
        Assert.Equal(2, OffersCondition.CountEnterOnGlobalMap);
    }

    [Fact]
    public void A_first_scene_that_does_not_exist_leads_home()
    {
        using var play = Returning(() => PlayerPrefsExtend.SetString("BlockedSceneName", "Atlantis"));
        play.Arrive("Home");
        play.ExpectError("Atlantis");
    }

    [Theory]
    [InlineData("Clean_scene", "Clean_scene")]
    [InlineData("Atlantis", "Home")]
    public void The_waiting_screen_gives_way_to_its_scene_or_to_home(string next, string reached)
    {
        using var play = new Playthrough("Resources", prepare: () => PlayerPrefsExtend.SetString("NameNextScene", next));
        play.Until(() => play.Here == reached, 5);
        if (next != reached) play.ExpectError(next);
    }

    [Fact]
    public void An_agreement_that_was_put_off_is_asked_for_again()
    {
        using var play = new Playthrough(GameContent.FirstScene);
        play.Click("Later");
        play.Until(() => play.Here == "MainMenu", 1);
        play.Restart(GameContent.FirstScene);
        play.Wait(2);
        Assert.Equal("Init", play.Here);
        Assert.True(play.Sees("Accept"));
    }

    private static Playthrough Returning(Action progress) => new(GameContent.FirstScene, prepare: () =>
    {
        PlayerPrefsExtend.SetString("PlayerName", "Wilma");
        PlayerPrefsX.SetBool("LicenseAgree", true);
        progress();
    });
}
