/*
 * Plays with keys alone, once on the keyboard and once on the gamepad, to show that nothing needs
 * a pointer. One test goes from the agreement through the intro, map, menu and settings to a death
 * and revival; the other walks the focus through the settings window.
 */
namespace Tavrel.Content.Tests.Start;

public class WithoutMouseTests
{
    private static FocusRouter Focus => InterfaceSystem.Current.Focus;

    [Theory]
    [InlineData(Key.Enter, Key.Escape, Key.Escape, Key.M, Key.Down)]
    [InlineData(Key.GamepadA, Key.GamepadB, Key.GamepadStart, Key.GamepadBack, Key.GamepadDown)]
    public void From_the_agreement_to_the_first_death_and_up_again(Key yes, Key back, Key menu, Key map, Key down)
    {
        using var game = new Playthrough(GameContent.FirstScene);
        game.Wait(1);
        game.Press(yes);
        Assert.True(PlayerPrefsX.GetBool("LicenseAgree"));
        game.Until(() => game.Here == "Intro", 4);
        game.Wait(2);
        game.HoldToSkip(menu);
        game.Arrive("HospitalTutorial");

        game.Press(map);
        Assert.True(game.Sees("MapWindow"));
        // Back closes the map before menu is pressed; two steps down and a confirmation then open
        // the settings.
        foreach (var key in (Key[])[back, menu, down, down, yes]) game.Press(key);
        Assert.NotNull(World.Find<SettingsPopup>());
        // Key hints must match the device in use; a button without a hint passes.
        Assert.All(World.FindAll<Button>(), button => Assert.True(button.ShownKey == Key.None || button.ShownKey.IsGamepad() == yes.IsGamepad()));
        foreach (var key in (Key[])[back, back]) game.Press(key);
        Assert.Equal(1, GameTime.Scale);

        // The one reanimator is what the revival below uses up, hence the zero at the end.
        GameManager.Instance!.reanimator = 1;
        var hero = PlayerMainCharacterController.Instance!;
        hero.TakeDamage(999, DamageType.None);
        game.Wait(2);
        foreach (var key in (Key[])[down, yes]) game.Press(key);
        game.Until(() => !hero.IsDead, 8);
        Assert.Equal(0, GameManager.Instance.reanimator);
    }

    [Theory]
    [InlineData(Key.Up, Key.Down, Key.Left, Key.Right)]
    [InlineData(Key.GamepadUp, Key.GamepadDown, Key.GamepadLeft, Key.GamepadRight)]
    public void Every_setting_can_be_reached_and_left_again(params Key[] arrows)
    {
        using var game = new Playthrough();
        SettingsPopup.Open();
        game.Wait(.3f);
        game.Press(arrows[0]);
        List<Control> reached = [Focus.Current!];
        // The list grows while it is walked, so this searches outwards from the first control
        // until no arrow leads to a new one.
        for (int i = 0; i < reached.Count; i++)
        {
            bool wasLeft = false;
            foreach (var arrow in arrows)
            {
                // The arrow before may have moved the focus away, so each one starts from the same
                // control again.
                reached[i].Focus();
                game.Press(arrow);
                wasLeft |= !reached[i].HasFocus;
                if (!reached.Contains(Focus.Current!)) reached.Add(Focus.Current!);
            }
            Assert.True(wasLeft, reached[i].Name);
        }
        // Whatever is active but was never reached is listed by name in the failure; scroll bars
        // are exempt.
        Assert.Empty(Focus.TopWindow!.GetAllInChildren<Control>(activeOnly: true).Except(reached)
            .Where(control => control is not ScrollBar).Select(control => control.Name));
    }
}
