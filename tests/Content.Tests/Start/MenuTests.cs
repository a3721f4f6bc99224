namespace Tavrel.Content.Tests.Start;

public class MenuTests
{
    private static string? Top => InterfaceSystem.Current.Focus.TopWindow?.Name.Replace("(Clone)", "");

    [Fact]
    public void Escape_closes_one_window_at_a_time_and_opens_the_menu_only_over_the_bare_game()
    {
        using var play = new Playthrough();
        play.Press(GameKeys.Bag);
        Controls.Press(Key.Escape);
        play.Press(GameKeys.Bag); // both in one frame must not leave it open where Escape can't find it
        Controls.Release(Key.Escape);
        play.Press(GameKeys.Bag);
        SettingsPopup.Open();
        play.Press(Key.Escape);
        Assert.Equal("BagScreen", Top);
        play.Press(Key.Escape);
        Assert.Null(Top);

        play.Press(Key.Escape);
        foreach (string action in (string[])[GameKeys.Bag, GameKeys.Skills, GameKeys.Map]) play.Press(action);
        Assert.Equal("GameMenu", Top);
        play.Click("GameMenu(Clone)/Quit");
        Assert.Equal("Exit_popup", Top);
        Assert.Equal(2, OfferController.Instance!.CountActivePopup);
        Assert.Equal(0f, GameTime.Scale);
        Assert.False(play.Sees("Continue"), "the menu lies below the dim");
        play.Press(Key.Escape);
        Assert.Equal("GameMenu", Top);
        play.Do("double Continue");
        play.Wait(.5f);
        Assert.Null(Top);
        Assert.Equal(0, OfferController.Instance.CountActivePopup);
        Assert.Equal(1f, GameTime.Scale);
        Assert.Empty(World.FindAll<BasePopup>());

        foreach (var key in (Key[])[Key.GamepadStart, Key.GamepadDown, Key.GamepadDown, Key.GamepadDown, Key.GamepadA]) play.Press(key);
        Assert.False(Session.EndAsked);
        play.Press(Key.GamepadA);
        Assert.True(Session.EndAsked);
    }

    [Fact]
    public void Settings_count_at_once_and_outlast_a_power_cut()
    {
        Translations.Add("Deutsch", "Settings/UsualKeys", "Übliche Tasten");
        using var play = new Playthrough(GameContent.FirstScene, onDisk: true);
        try
        {
            play.Click("Agreement/Settings");
            foreach (string control in (string[])["Low", "FullScreen", "PowerSaving", "Music", "Language", "Deutsch", "Interact 1"])
                play.Click(control);
            play.Press(Key.Escape);
            Assert.Equal("Settings", Top);
            play.Click("Sneak 1");
            play.Press(Key.E);
            Assert.True(play.Sees("Übliche Tasten"), "what is not translated stays English");
            Assert.True(play.Sees("Note it"), "what is not translated stays English");
            Check();

            play.Press(Key.Escape);
            play.Wait(.3f);
            Controls.Actions.Reset();
            play.Crash();
            Check();
        }
        finally
        {
            Translations.Language = "English";
        }

        static void Check()
        {
            var display = PlatformServices.Device.Display;
            var keys = Controls.Actions;
            Assert.Equal(PictureQuality.Low, display.Quality);
            Assert.True(display.IsFullScreen);
            Assert.Equal(30, display.FramesPerSecond);
            Assert.Equal("Deutsch", Translations.Language);
            Assert.Equal(.5f, AudioSettings.Instance!.MusicVolume01, .02f);
            Assert.Equal(Key.E, keys[GameKeys.Sneak][0]);
            Assert.Equal(Key.Z, keys[GameKeys.Interact][0]);
            Assert.Equal(Key.E, keys[GameKeys.UseItem][0]);
        }
    }

    [Fact]
    public void A_report_that_cannot_be_written_stays_in_its_field()
    {
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        using var play = new Playthrough(GameContent.FirstScene, prepare: () => PlatformServices.Device = new DesktopDevice { DataFolder = folder });
        play.Click("Agreement/Settings");
        play.Click("ReportText");
        play.Do("type The rat owes me a biscuit");
        play.Click("Note it");
        var field = World.Find<InputField>()!;
        Assert.Equal("The rat owes me a biscuit", field.Text);

        Directory.CreateDirectory(folder);
        play.Click("Note it");
        string written = File.ReadAllText(Path.Combine(folder, "reports.txt"));
        Directory.Delete(folder, recursive: true);
        Assert.Contains("The rat owes me a biscuit", written);
        Assert.Equal("", field.Text);
    }
}
