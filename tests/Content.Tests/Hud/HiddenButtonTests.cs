/*
 * Checks what a key reaches: a hidden button takes its key with it, Escape goes to a priority
 * holder before the window, and an open window blanks the HUD. Each test starts a Playthrough of
 * its own and disposes of it at the end. Keys go in through game, and the effect is read from
 * Status or InventoryWindow.
 */
namespace Tavrel.Content.Tests.Hud;

public class HiddenButtonTests
{
    [Fact]
    public void A_key_works_only_while_its_button_is_shown()
    {
        using var game = new Playthrough();
        var hud = Status.Instance!;
        hud.AttackTutorial!.SetActive(true); // the HUD's handler hides it
        SceneObject[] hidden = [hud.Object.FindDescendant("Attack")!, hud.Object.FindDescendant("BagBtn")!.Parent!];
        // Hidden comes first, because a press that works uses up the hint and opens the bag, and
        // neither is put back.
        foreach (bool isShown in (bool[])[false, true])
        {
            foreach (var button in hidden) button.SetActive(isShown);
            Assert.True(game.Sees("Interact"));
            game.Press(GameKeys.Attack);
            Assert.Equal(isShown, !hud.AttackTutorial.IsActiveSelf);
            game.Press(GameKeys.Bag);
            Assert.Equal(isShown, InventoryWindow.Instance!.window.isVisible);
        }
    }

    [Fact]
    public void Escape_serves_those_with_priority_first()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Bag);
        // Added after the bag was opened, yet it takes the one Escape and the bag stays open.
        var mode = new SceneObject("Mode").Add<EscapePriority>();
        game.Press(Key.Escape);
        Assert.False(mode.IsActive);
        Assert.True(InventoryWindow.Instance!.window.isVisible);
    }

    [Theory]
    [InlineData(GameKeys.Bag), InlineData(GameKeys.Journal), InlineData(GameKeys.Store), InlineData(GameKeys.Map), InlineData(GameKeys.Repair)]
    public void Nothing_of_the_HUD_is_seen_behind_a_window(string window)
    {
        using var game = new Playthrough();
        var hud = Status.Instance!.Object.FindDescendant("UI")!.Need<ElementGroup>();
        game.Press(window);
        game.Until(static () => Controls.IsInWindow, 2, window);
        Assert.Equal(0, hud.Opacity);
        game.Press(Key.Escape);
        game.Until(() => hud.Opacity == 1, 2, window);
    }
}
