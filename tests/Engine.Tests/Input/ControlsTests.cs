/*
 * Feeds presses and releases to Controls and checks what the game sees of them in each frame.
 * Press and Release only take note of a change; NextFrame makes it visible, and WasPressed and
 * WasReleased hold for that one frame. Some tests call NextFrame themselves, others leave it to a
 * Session, which divides a slow picture into several frames. Controls is static, so Dispose has to
 * clear it after each test.
 */
namespace Tavrel.Engine.Tests.Input;

public class ControlsTests : IDisposable
{
    public void Dispose()
    {
        // A release is visible for one frame, so the second NextFrame is needed to make it pass
        // before the next test looks.
        Controls.ReleaseAll();
        Controls.NextFrame();
        Controls.NextFrame();
        Controls.Actions.Reset();
    }

    [Fact]
    public void A_press_shorter_than_a_frame_is_not_lost()
    {
        Controls.Press(Key.E);
        Controls.Release(Key.E);
        Controls.NextFrame();
        Assert.True(Controls.WasPressed(Key.E));
        Assert.True(Controls.WasReleased(Key.E));
        Controls.NextFrame();
        Assert.False(Controls.WasPressed(Key.E));
        Assert.False(Controls.WasReleased(Key.E));
    }

    /// <summary>
    /// At 0.2 seconds a picture holds several frames, and a tap without any length of its own still
    /// has to push in four of them.
    /// </summary>
    [Theory]
    [InlineData(1 / 60.0, 1), InlineData(0.2, 4)]
    public void A_step_that_is_tapped_between_two_pictures_takes_as_long_as_a_tap(double secondsToPicture, int frames)
    {
        var session = new Session();
        int pushed = 0;
        // The axis is 1 while W is held, so the sum counts the frames in which the key was down.
        new SceneObject("legs").Add<Legs>(legs => legs.Step = () => pushed += (int)Controls.Axis("Vertical"));
        session.Advance(secondsToPicture);
        Controls.Press(Key.W);
        Controls.Release(Key.W);
        session.Advance(secondsToPicture);
        session.Advance(secondsToPicture);
        Assert.Equal(frames, pushed);
    }

    [Fact]
    public void Between_two_slow_pictures_a_key_counts_for_as_long_as_it_was_held()
    {
        var session = new Session();
        int pushed = 0;
        new SceneObject("legs").Add<Legs>(legs => legs.Step = () => pushed += (int)Controls.Axis("Vertical"));
        session.Advance(0.2, static share =>
        {
            // The share grows from frame to frame within the picture. Press is called again in
            // each later frame, and a key that is already down simply stays down.
            if (share > 0.6) Controls.Press(Key.W);
        });
        Assert.Equal(3, pushed);
        session.Advance(0.2, static share =>
        {
            if (share > 0.4) Controls.Release(Key.W);
        });
        // Three frames of the first picture came after 0.6, and two of the second come before the
        // release at 0.4.
        Assert.Equal(5, pushed);
    }

    private sealed class Legs : Component
    {
        /// <summary>
        /// The empty action lets Frame run without a check for null.
        /// </summary>
        public Action Step = delegate { };

        protected override void Frame() => Step();
    }

    [Fact]
    public void Taps_of_two_keys_within_a_slow_frame_come_one_after_the_other()
    {
        Tap(Key.Escape);
        Tap(Key.G);
        // Both taps are waiting by now, but a frame takes only the first and leaves G for the
        // next, so the game can react to Escape before it sees G.
        Controls.NextFrame();
        Assert.True(Controls.WasPressed(Key.Escape));
        Assert.False(Controls.WasPressed(Key.G));
        Controls.NextFrame();
        Assert.False(Controls.WasPressed(Key.Escape));
        Assert.True(Controls.WasPressed(Key.G));
        Controls.NextFrame();
        Assert.False(Controls.IsHeld(Key.G));

        static void Tap(Key key)
        {
            Controls.Press(key);
            Controls.Release(key);
        }
    }

    [Fact]
    public void A_key_pressed_in_the_moment_in_which_a_click_ends_comes_after_it()
    {
        Controls.Press(Key.MouseLeft);
        Controls.NextFrame();
        Controls.Release(Key.MouseLeft);
        // X goes down after another key has come up, so it waits for a frame of its own.
        Controls.Press(Key.X);
        Controls.NextFrame();
        Assert.True(Controls.WasReleased(Key.MouseLeft));
        Assert.False(Controls.WasPressed(Key.X));
        Controls.NextFrame();
        Assert.True(Controls.WasPressed(Key.X));
    }

    [Fact]
    public void A_key_pressed_again_during_a_slow_picture_doesnt_close_the_window_that_nobody_has_seen()
    {
        var session = new Session();
        int opened = 0;
        new SceneObject("Window").Add<Legs>(legs => legs.Step = () =>
        {
            // Each of the four pictures brings one tap, so this would count 4 if all of them
            // arrived. The 2 expected below means that taps made before the opened window was on a
            // picture are dropped.
            if (!Controls.WasPressed(Key.J)) return;
            opened++;
            InterfaceSystem.Current.Focus.Opened(World.FindObject("Window")!, static () => { });
        });
        for (int picture = 0; picture < 4; picture++)
        {
            Controls.Press(Key.J);
            Controls.Release(Key.J);
            session.Advance(0.2);
        }
        Assert.Equal(2, opened); // the first, and the one after two pictures
    }

    [Fact]
    public void Keys_held_together_count_together()
    {
        Controls.Press(Key.W);
        Controls.Press(Key.D);
        // Both presses come before any release, unlike two separate taps, so neither key waits for
        // a later frame.
        Controls.Release(Key.D);
        Controls.Release(Key.W);
        Controls.NextFrame();
        Assert.True(Controls.WasPressed(Key.W));
        Assert.True(Controls.WasPressed(Key.D));
    }

    [Fact]
    public void What_was_pressed_before_a_place_was_loaded_does_nothing_until_it_is_pressed_anew()
    {
        Controls.Press(Key.W);
        Controls.NextFrame();
        Controls.Press(Key.E); // while it loads
        // Forget covers the W that is already held as well as the E that no frame has seen yet.
        Controls.Forget();
        Controls.NextFrame();
        Assert.Equal(0, Controls.Axis("Vertical"));
        Assert.False(Controls.WasPressed(Key.E));
        Assert.False(Controls.IsHeld(Key.E));

        // W has to come up first: only a new press after the release counts again.
        Controls.Release(Key.W);
        Controls.NextFrame();
        Controls.Press(Key.W);
        Controls.NextFrame();
        Assert.Equal(1, Controls.Axis("Vertical"));
    }

    [Fact]
    public void A_key_given_to_another_action_leaves_the_first_and_the_choice_can_be_stored()
    {
        Controls.Actions.Add("Attack", Key.MouseLeft);
        // A belonged to Left, one side of the Horizontal axis. Choosing it for Attack takes it
        // away there, so the axis stays at 0.
        Controls.Actions.Choose("Attack", Key.A);
        Controls.Press(Key.A);
        Controls.NextFrame();
        Assert.True(Controls.WasPressed("Attack"));
        Assert.Equal(0, Controls.Axis("Horizontal"));

        var stored = Controls.Actions.Choices;
        Controls.Actions.Reset();
        Assert.Equal(Key.MouseLeft, Controls.Actions.Shown("Attack"));
        // Stored choices may name an action or a key that doesn't exist. Such entries must not
        // throw, nor spoil the valid choice for Attack.
        Controls.Actions.Choices = stored + ";Unknown=Q;Left=Nonsense";
        Assert.Equal(Key.A, Controls.Actions.Shown("Attack"));
        // Left has no key now, since A went to Attack and Nonsense names none.
        Assert.Contains("Left", Controls.Actions.WithoutKey);
    }
}
