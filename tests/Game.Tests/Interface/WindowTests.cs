/*
 * Checks windows as the player meets them: which one takes input, how they open and close, and how
 * pages, keys and buttons act on them. Window builds a closed window that blocks both the
 * interface and the player, with one button that fills it. Click drives the real pointer, so a
 * press counts only if the input system lets it through. All windows of a test share one canvas,
 * and most tests move the world one step before the first Show so that the windows have started.
 */
namespace Tavrel.Game.Tests.Interface;

public sealed class WindowTests
{
    /// <summary>
    /// Stands on the hero and keeps the last word on whether he may move.
    /// </summary>
    private sealed class Legs : Component, IPlayerInputCallbacks
    {
        public bool CanMove = true;
        public void SetInputActive(bool active) => CanMove = active;
    }

    private readonly Canvas canvas;

    public WindowTests()
    {
        World.Begin(1);
        canvas = new SceneObject("Canvas").Add<Canvas>();
    }

    [Fact]
    public void The_last_of_two_blocking_windows_has_the_players_attention()
    {
        var hero = new SceneObject("Hero");
        var legs = hero.Add<Legs>();
        hero.Add<Player>();
        // The windows are 400 wide and 600 apart, so neither covers the other's button and only
        // the blocking rules can stop a click.
        var first = Window("First", -300);
        var second = Window("Second", 300);
        int pressed = 0;
        first.Object.Child("Button")!.Need<Button>().Clicked += () => pressed++;
        World.Advance(0.02f);
        Assert.False(first.Object.Child("Button")!.IsActive);
        first.Show();
        Assert.False(legs.CanMove);
        Click("First/Button");
        second.Show();
        // The first window is still open, but the second now has the attention, so the count stays
        // at 1.
        Click("First/Button");
        Assert.Equal(1, pressed);
        Assert.True(InputManager.CanReceiveUIInput(second.Object));
        Assert.False(InputManager.CanReceiveUIInput(first.Object));
        // The windows close in the order they opened, not the reverse; the hero has to stay
        // blocked until the second is gone too.
        first.Hide();
        Assert.False(legs.CanMove);
        Assert.False(InputManager.CanReceiveUIInput(hero));
        second.Hide();
        Assert.True(legs.CanMove);
        Assert.True(InputManager.CanReceiveUIInput(hero));
        Click("First/Button");
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_new_scene_closes_windows_and_sets_the_hero_free()
    {
        Catalogue.AddScene("Elsewhere", _ => { });
        var window = Window("Bag", 0);
        // The canvas is kept through the change of scene, so that the window is still there to be
        // looked at afterwards.
        Scenes.Keep(canvas.Object);
        World.Advance(0.02f);
        window.Show();
        Scenes.Load("Elsewhere");
        World.Advance(0.02f);
        Assert.False(window.isVisible);
        // An entry left behind here would keep limiting the player's input in the new scene.
        Assert.False(InputManager.limitPlayerInputTo.Count > 0);
        Assert.False(window.Object.Child("Button")!.IsActive);
    }

    [Fact]
    public void Opening_again_while_it_closes_keeps_it_open()
    {
        var window = Window("Bag", 0);
        // An animation of half a second leaves time to open the window again while it is still
        // closing.
        window._hideAnimation = new() { motion = new Clip { Name = "Away", Seconds = 0.5f } };
        string heard = "";
        window.OnShow += () => heard += "open ";
        window.OnHide += () => heard += "closed ";
        World.Advance(0.02f);
        window.Show();
        window.Show();
        window.Hide();
        // The second Show finds the window open and is not told again.
        Assert.Equal("open closed ", heard);
        // OnHide is told at once, but the content stays active until the animation has run.
        Assert.True(window.Object.Child("Button")!.IsActive);
        World.Advance(0.1f);
        window.Show();
        // Twenty steps of 0.1 make 2 seconds, far more than the animation's 0.5, so a closing that
        // was not called off would have switched the button off by now.
        for (int i = 0; i < 20; i++) World.Advance(0.1f);
        Assert.True(window.isVisible);
        Assert.True(window.Object.Child("Button")!.IsActive);
        window.Hide();
        for (int i = 0; i < 20; i++) World.Advance(0.1f);
        Assert.False(window.Object.Child("Button")!.IsActive);
    }

    [Fact]
    public void A_window_shows_one_page_at_a_time()
    {
        var window = Window("Book", 0);
        var first = window.Object.Put<UIWindowPage>("First");
        // Only the first page remains a default page, so it is the one that opens with the window.
        var second = window.Object.Put<UIWindowPage>("Second", page => page.isDefaultPage = false);
        World.Advance(0.02f);
        window.Show();
        Assert.True(first.isVisible);
        Assert.False(second.isVisible);
        second.Show();
        Assert.False(first.isVisible);
        Assert.True(second.isVisible);
        Assert.True(window.currentPage == second);
        window.Hide();
        window.Show();
        // Opening the window starts at the default page again, not at the one shown last.
        Assert.True(first.isVisible);
        Assert.False(second.isVisible);
        window.Hide();
        // Showing a page of a closed window opens the window as well, at this page and not at the
        // default one.
        second.Show();
        Assert.True(window.isVisible);
        Assert.True(second.isVisible);
        Assert.False(first.isVisible);
    }

    [Fact]
    public void A_key_opens_a_notice_and_its_button_closes_it()
    {
        var notice = Window("Notice", -300);
        notice.Object.Add<SkillDialog>(dialog => dialog.agreeButton = notice.Object.Child("Button")!.Need<Button>());
        new SceneObject("Keys").Add<UIWindowInputHandler>(keys => { keys.keyCode = Key.K; keys.window = notice; });
        World.Advance(0.02f);
        // The key is held during one step and released after it, so that the step sees it go down.
        Controls.Press(Key.K);
        World.Advance(0.02f);
        Controls.Release(Key.K);
        Assert.True(notice.isVisible);
        Click("Notice/Button");
        Assert.False(notice.isVisible);
    }

    [Fact]
    public void A_guarded_button_takes_two_presses()
    {
        var toggle = canvas.Put<Button>("Toggle");
        toggle.Object.SetActive(false);
        var cover = canvas.Put<Button>("Cover", button => button.Area.Place(new(0.5f), 300, 0, 400, 300));
        new SceneObject("Door").Add<WarningWindowView>(door => { door.DoorControl = cover; door.ToggleDoorState = toggle; });
        // The first press only swaps the cover for the toggle; it takes a second to reach the
        // toggle itself.
        Click("Cover");
        Assert.False(cover.IsActive);
        Assert.True(toggle.IsActive);
    }

    private UIWindow Window(string name, float x)
    {
        var panel = canvas.Put<Panel>(name);
        panel.Area.Place(new(0.5f), x, 0, 400, 300);
        panel.Put<Button>("Button", button => button.Text = name).Area.Fill();
        return panel.Object.Add<UIWindow>(window =>
        {
            // Keeps the window at the x given above when it starts.
            window.resetPositionOnStart = false;
            window.blockUIInput = true;
            window.blockPlayerInput = true;
        });
    }

    private static void Click(string name)
    {
        // Lets changes made just before take effect, so that the point is looked up in the present
        // layout.
        World.Advance(0.02f);
        // Without a point nothing is pressed and nothing is reported, so the caller has to check
        // an effect of the click.
        if (InterfaceSystem.Current.FindPoint(name) is not { } point) return;
        Controls.MovePointer(point);
        Controls.Press(Key.MouseLeft);
        // Press and release each get a step of their own, so that the input system sees both.
        World.Advance(0.02f);
        Controls.Release(Key.MouseLeft);
        World.Advance(0.02f);
    }
}
