/*
 * Plays keypads from finding the code to what the right code opens. Use walks to a KeypadObject
 * and waits for its CodeLock panel; codes then go in as typed keys, clicks or gamepad buttons, and
 * the result is read from the panel, the beams or the doors. An accepted code closes the panel, so
 * references to it equal null afterwards. One test builds a small scene of its own, the others use
 * scenes of the game.
 */
namespace Tavrel.Content.Tests.Games;

public sealed class KeypadTests
{
    [Fact]
    public void The_code_that_the_laboratorys_papers_tell_switches_the_beams_off_until_he_leaves()
    {
        using var game = new Playthrough("Cargo_Ship_Inside");
        game.SendEnemiesHome();
        var panel = Use(game);
        Assert.Contains("slipper", panel.note.Text);
        // Nothing at all, too few digits, and too many that begin wrongly. An empty text can't be
        // typed, so "-" stands in for it. Each try is typed straight over the ERROR of the one
        // before.
        foreach (string wrong in (string[])["", "71", "6717"])
        {
            game.Do("type " + (wrong.Length > 0 ? wrong : "-"));
            game.Press(Key.Enter);
            Assert.Equal("ERROR", panel._InputField.Text);
        }
        game.Press(Key.Backspace);
        Assert.Equal("Enter the code:", panel._InputField.Text);
        Assert.NotNull(World.Find<LazerHandler>());
        var store = World.FindAll<LocationSavingObject>().Find(static one => one.UniqueName == "Confiscated weapons")!.Position;
        // While the beams are on there must be no way to the store at all; once they are off,
        // WalkTo below goes to the nearest spot beside it.
        Assert.False(NavQuery.Find(game.HeroObject.Position, store, new())); // no key and no click leads him into the beams

        game.Do("type 7168"); // what is too much is left out
        game.Press(Key.Enter);
        Assert.Null(World.Find<LazerHandler>());
        Assert.Equal("PASSWORD ACCEPTED", panel._InputField.Text);
        game.Until(() => panel == null, 3);
        Assert.False(World.Find<KeypadObject>()!.CanInteract);
        NavQuery.Nearest(store, 2, out var before);
        game.WalkTo(before);

        game.Restart();
        game.SendEnemiesHome();
        // The beams are back after a restart, but what he has learnt of the code is still in the
        // panel's note.
        Assert.NotNull(World.Find<LazerHandler>());
        Assert.Contains("716", Use(game).note.Text); // he needn't look for the papers again
    }

    /// <summary>
    /// The same code, "4_#", once by clicks on the panel and once typed and confirmed on the
    /// gamepad. The strings of a row are gathered into deeds.
    /// </summary>
    [Theory]
    [InlineData("click Digit 4", "click _", "click #", "click Confirm")]
    [InlineData("type 4_#", "press GamepadY")]
    public void A_keypad_opens_its_own_door_and_no_other(params string[] deeds)
    {
        using var game = new Playthrough("Home", furnish: () => Catalogue.AddScene("Home", scene =>
        {
            var site = new Site(size: 48);
            site.Light(hour: 12);
            // Only "Ward" is tied to the keypad. "Other ward" is an equal door without a tie,
            // there to show that it stays shut.
            site.Keypad(new(0, 0), 180, "4_#").Opens(Doors.Plain(site.Point("Doorway", new(4, 0)), "Ward"));
            Doors.Plain(site.Point("Doorway", new(9, 0)), "Other ward");
            site.Floor(30);
            site.Arrive(SceneName.Home, new(-8, -8), new(0, 0));
        }));
        var panel = Use(game);
        foreach (string deed in deeds) game.Do(deed);
        game.Until(() => panel == null, 3);
        Assert.True(World.FindObject("Ward")!.Need<DoorObject>().IsOpen);
        Assert.False(World.FindObject("Other ward")!.Need<DoorObject>().IsOpen);
    }

    /// <summary>By each lock hangs a picture of what is measured, and the number is on the chart of the nearest bed.</summary>
    [Fact]
    public void The_chart_with_the_number_lies_on_the_nearest_bed_and_can_be_read_from_where_the_keypad_is_used()
    {
        using var game = new Playthrough(nameof(SceneName.Hospital));
        game.SendEnemiesHome();
        var keypads = World.FindAll<KeypadObject>();
        Assert.Equal(3, keypads.Count);
        foreach (var keypad in keypads)
        {
            var bed = World.FindAll<Prop>().Where(static prop => prop.Model == Stock.Trolley).MinBy(prop => Vector3.Distance(prop.Position, keypad.Position))!;
            string chart = Translations.Format(bed.Object.Get<ShowCloudMessageOnApplyInteraction>()?.localize ?? "");
            // Only the digits of the text are kept and joined, so that signs or words between them
            // don't matter: "1.2 and 3" would give "123".
            Assert.Contains(keypad.password, string.Concat(chart.Where(char.IsDigit)));
            // He stands 1.2 units from the bed on the side turned away from the keypad. The
            // direction is flattened first, so that a keypad high on the wall doesn't shift him up
            // or down.
            game.PutHero(bed.Position - 1.2f * Vector3.Normalize((keypad.Position - bed.Position) with { Y = 0 }), bed.Object);
            game.Wait(0.5f);
            Assert.Equal(bed.Object, PlayerMainCharacterController.Instance!.interactionTarget);
            // From one step in front of the keypad the chart must still be within use, and show
            // the very same text.
            game.PutHero(keypad.Position + keypad.Object.Forward);
            game.Use(bed.Object.Need<InteractionObject>(), () => Status.Instance!.QuestMessageText!.News.Text == chart);
        }
    }

    private static CodeLock Use(Playthrough game)
    {
        // The panel appears only some time after the use, so it is waited for, given 0.3 seconds
        // to settle and then looked up.
        game.Use(World.Find<KeypadObject>()!, () => World.Find<CodeLock>() != null);
        game.Wait(0.3f);
        return World.Find<CodeLock>()!;
    }
}
