/*
 * Checks the menus as a player works them, by key, click and gamepad: the order in which windows
 * close, settings that outlast a crash, the scrolling list of keys and the report field. Top names
 * the window that has the focus, and most checks of the order rest on it.
 */
namespace Tavrel.Content.Tests.Start;

public class MenuTests
{
    /// <summary>
    /// Null when no window is open; the "(Clone)" that instances carry in their names is cut off.
    /// </summary>
    private static string? Top => InterfaceSystem.Current.Focus.TopWindow?.Name.Replace("(Clone)", "");

    [Fact]
    public void Escape_closes_one_window_at_a_time_and_opens_the_menu_only_over_the_bare_game()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Bag);
        Controls.Press(Key.Escape);
        game.Press(GameKeys.Bag); // both in one frame must not leave it open where Escape can't find it
        Controls.Release(Key.Escape);
        game.Press(GameKeys.Bag);
        SettingsPopup.Open();
        game.Press(Key.Escape);
        Assert.Equal("BagScreen", Top);
        game.Press(Key.Escape);
        Assert.Null(Top);

        game.Press(Key.Escape);
        // While the menu is open, the keys of the other windows must do nothing.
        foreach (string action in (string[])[GameKeys.Bag, GameKeys.Skills, GameKeys.Map]) game.Press(action);
        Assert.Equal("GameMenu", Top);
        game.Click("GameMenu(Clone)/Quit");
        Assert.Equal("Exit_popup", Top);
        // The menu and the question over it both count, and the game stands still as long as they
        // are open.
        Assert.Equal(2, OfferController.Instance!.CountActivePopup);
        Assert.Equal(0f, GameTime.Scale);
        Assert.False(game.Sees("Continue"), "the menu lies below the dim");
        game.Press(Key.Escape);
        Assert.Equal("GameMenu", Top);
        // The second click of the two must not close anything more: the count has to end at 0 and
        // the time run again at 1.
        game.Do("double Continue");
        game.Wait(.5f);
        Assert.Null(Top);
        Assert.Equal(0, OfferController.Instance.CountActivePopup);
        Assert.Equal(1f, GameTime.Scale);
        Assert.Empty(World.FindAll<BasePopup>());

        // Start opens the menu, three steps down reach Quit, and A chooses it. That only brings up
        // the question; the game is asked to end by the second A.
        foreach (var key in (Key[])[Key.GamepadStart, Key.GamepadDown, Key.GamepadDown, Key.GamepadDown, Key.GamepadA]) game.Press(key);
        Assert.False(Session.EndAsked);
        game.Press(Key.GamepadA);
        Assert.True(Session.EndAsked);
    }

    [Fact]
    public void Settings_count_at_once_and_outlast_a_power_cut()
    {
        // The only text given to this language, so the other labels show whether a missing one
        // falls back to English.
        Translations.Add("Deutsch", "Settings/UsualKeys", "Übliche Tasten");
        using var game = new Playthrough(GameContent.FirstScene, onDisk: true);
        try
        {
            game.Click("Agreement/Settings");
            foreach (string control in (string[])["Low", "FullScreen", "PowerSaving", "Music", "Language", "Deutsch", "Interact 1"])
                game.Click(control);
            // "Interact 1" is waiting for its new key, so this Escape only ends the waiting and
            // leaves the settings open.
            game.Press(Key.Escape);
            Assert.Equal("Settings", Top);
            game.Click("Sneak 1");
            // Sneak gets E and Interact is left with Z, while TakeAll has E as well: a key is kept
            // apart between some actions and shared between others.
            game.Press(Key.E);
            Assert.True(game.Sees("Übliche Tasten"), "what is not translated stays English");
            Assert.True(game.Sees("Note it"), "what is not translated stays English");
            Check();

            game.Press(Key.Escape);
            game.Wait(.3f);
            // Clears the keys in memory, so the second check can pass only if they are read back
            // from what was stored.
            Controls.Actions.Reset();
            game.Crash();
            Check();
        }
        finally
        {
            Translations.Language = "English";
        }

        // Run before and after the crash with the same expectations, so nothing may have been kept
        // in memory alone.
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
            Assert.Equal(Key.E, keys[GameKeys.TakeAll][0]);
        }
    }

    [Fact]
    public void The_list_of_keys_scrolls_to_its_last_row()
    {
        using var game = new Playthrough();
        SettingsPopup.Open();
        game.Wait(.5f);
        var list = World.FindAll<ScrollView>().First(view => view.Object.Name == "Page");
        var last = list.Content.Object.Children[^1].Area();
        // Without this the test would pass on a list so short that its last row is in view from
        // the start.
        Assert.True(last.Box.Bottom > list.Viewport.Box.Bottom, "there is nothing to scroll to");
        // 0 is the lower end of the list.
        list.ScrollPosition = 0;
        game.Wait(.1f);
        Assert.InRange(last.Box.Bottom, list.Viewport.Box.Top, list.Viewport.Box.Bottom + 1);
    }

    [Fact]
    public void A_report_that_cannot_be_written_stays_in_its_field()
    {
        // Only a name: the folder is not created yet, so the first attempt to write has to fail.
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        using var game = new Playthrough(GameContent.FirstScene, prepare: () => PlatformServices.Device = new DesktopDevice { DataFolder = folder });
        game.Click("Agreement/Settings");
        game.Click("ReportText");
        game.Do("type The rat owes me a biscuit");
        game.Click("Note it");
        var field = World.Find<InputField>()!;
        Assert.Equal("The rat owes me a biscuit", field.Text);

        // Now the same click can succeed, with the text that was kept. The field is emptied only
        // after this.
        Directory.CreateDirectory(folder);
        game.Click("Note it");
        string written = File.ReadAllText(Path.Combine(folder, "reports.txt"));
        Directory.Delete(folder, recursive: true);
        Assert.Contains("The rat owes me a biscuit", written);
        Assert.Equal("", field.Text);
    }
}
