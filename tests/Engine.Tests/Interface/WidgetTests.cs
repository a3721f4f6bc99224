/*
 * Uses buttons, toggles, sliders, fields, lists, pages and windows as a player would, by mouse,
 * wheel, keys and typed text, and checks their state and the events they raise. Handlers write
 * into one list, so a single comparison covers order, number and content of the events. Input
 * takes effect as frames advance, and tests that wait for a delay or a movement run several frames
 * of 0.02 s.
 */
namespace Tavrel.Engine.Tests.Interface;

public class WidgetTests : Stage
{
    private readonly List<string> heard = [];

    [Fact]
    public void A_button_is_pressed_by_mouse_by_its_key_and_by_its_action_but_not_while_it_cant_be_used()
    {
        var button = Canvas.Put<Button>("TakeAll", button => { button.Text = "Take all"; button.Key = Key.R; });
        // The first handler throws on purpose: the second must be called all the same, and the
        // throw must not reach the test.
        button.Clicked += () => throw new InvalidOperationException("on purpose");
        button.Clicked += () => heard.Add("taken");
        Click(button);
        Tap(Key.R);
        Controls.Actions.Add("Take", Key.T);
        button.Action = "Take";
        Tap(Key.R);
        Tap(Key.T);
        // One for the click, two for R and one for T. The second R shows that a key goes on
        // working beside an action.
        Assert.Equal(4, heard.Count);

        // Sits on the canvas and so switches off the button below it in the tree.
        var group = Canvas.Object.Add<ElementGroup>(group => group.IsUsable = false);
        Click(button);
        Tap(Key.T);
        group.IsUsable = true;
        // Takes both handlers away; a click that nobody listens to must pass without an error.
        button.Clicked = null;
        Click(button);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void In_a_group_the_old_toggle_goes_off_first_and_both_tell_it()
    {
        var group = Canvas.Object.Add<ToggleGroup>();
        Toggle Add(string name) => Canvas.Put<Toggle>(name, toggle =>
        {
            toggle.Group = group;
            toggle.Changed += on => heard.Add($"{name} {on}");
        });
        var tools = Add("Tools");
        var food = Add("Food");
        tools.IsOn = true;
        // Tools is told off before Food is told on, so no listener sees two toggles on at once.
        food.IsOn = true;
        food.IsOn = false; // one always stays on
        Assert.Equal(["Tools True", "Tools False", "Food True"], heard);
        // Only now may the last toggle go off, and Chosen becomes null.
        group.AllowsNone = true;
        food.IsOn = false;
        Assert.Null(group.Chosen);
        // A destroyed toggle has to leave the group, or it would stay in the list of toggles.
        food.Object.Destroy();
        Assert.Equal([tools], group.Toggles);
    }

    [Fact]
    public void A_slider_tells_every_change_once_whoever_made_it()
    {
        var slider = Canvas.Put<Slider>("Volume", slider => slider.Changed += value => heard.Add($"{value:0.##}"));
        slider.Area.Place(Side.Center, 0, 0, 224, 32);
        slider.Value = .5f;
        // The same value again is no change and adds nothing to the list.
        slider.Value = .5f;
        // The track leaves 12 pixels free at each end, so 200 of the 224 count: 150 / 200 = 0.75.
        Point(slider, left: (12 + 150) / 224f);
        Controls.Press(Key.MouseLeft);
        Frame();
        // Twice the width lies beyond the right end, so the value stops at 1.
        Point(slider, left: 2);
        Controls.Release(Key.MouseLeft);
        // Lowering the maximum pulls the value from 1 down to 0.25, and that is told like any
        // other change.
        slider.Max = .25f;
        Assert.Equal(["0.5", "0.75", "1", "0.25"], heard);
    }

    [Fact]
    public void A_field_takes_text_up_to_its_limit_and_keeps_the_keys_from_the_game()
    {
        var field = Canvas.Put<InputField>("Name", field => { field.Limit = 6; field.Submitted = heard.Add; });
        Click(field);
        // The tab is dropped and the rest cut at six letters, which gives "Larson".
        Controls.Type("Lar\tson and more");
        // A key press alone writes nothing; letters come in through Type.
        Tap(Key.W);
        Assert.Equal("Larson", field.Text);
        Controls.Press(Key.W);
        Frame();
        // W is still held here, but the field has the focus, so the axis stays at rest.
        Assert.Equal(0, Controls.Axis("Vertical"));

        // The caret goes before the n, Backspace takes the o, and é fills the gap: "Larsn" becomes
        // "Larsén", again six letters.
        Tap(Key.Left);
        Tap(Key.Backspace);
        Controls.Type("é");
        Tap(Key.Enter);
        Assert.Equal(["Larsén"], heard);
        // Enter has ended the typing, so this letter must not arrive.
        Controls.Type("x");
        Frame();
        Assert.Equal("Larsén", field.Text);
        Assert.False(Controls.IsTyping);
    }

    [Fact]
    public void Escape_leaves_a_field_or_does_at_once_what_a_button_of_the_window_says_it_does()
    {
        var window = Canvas.Put<Panel>("Window");
        window.AddClose(() => heard.Add("closed"));
        var field = window.Put<InputField>("Name");
        field.Focus();
        // The first Escape only takes the focus from the field; the window stays open.
        Tap(Key.Escape);
        Assert.Empty(heard);
        Assert.False(field.HasFocus);

        // With a button that claims Escape, one press closes the window although the field has the
        // focus. The button has no handler here, so "closed" comes from the action given to
        // AddClose.
        window.Put<Button>("Cancel", button => button.Key = Key.Escape);
        field.Focus();
        Tap(Key.Escape);
        Assert.Equal(["closed"], heard);
    }

    [Fact]
    public void What_a_window_puts_under_a_resting_pointer_is_explained_once_that_moves()
    {
        // The pointer rests at the centre before the window appears beneath it, so nothing has
        // been pointed at on purpose yet.
        Point(Canvas);
        var window = Canvas.Put<Panel>("Window");
        window.Area.Fill();
        window.AddClose(() => { });
        window.Object.Add<Tooltip>(tip => tip.Text = "What it is");
        bool IsExplained()
        {
            // Fifty frames are one second, enough for the explanation to appear if it is going to.
            for (int i = 0; i < 50; i++) Frame();
            return World.FindObject("Tooltip")?.Child("Plate")?.IsActive == true;
        }
        Assert.False(IsExplained());
        Point(Canvas, left: .4f);
        Assert.True(IsExplained());
        Tap(Key.W);
        Assert.False(IsExplained(), "whoever goes on has read it");
    }

    [Fact]
    public void A_long_explanation_goes_on_in_the_next_line_and_stays_on_the_screen()
    {
        var button = Canvas.Put<Button>("Figure", static button => button.WhyNot = string.Join(' ', Enumerable.Repeat("explained", 60)));
        button.Area.Place(Side.BottomLeft, 0, 0, 200, 50);
        button.IsUsable = false;
        // Clicking a button that can't be used brings up its WhyNot. The button lies in the lower
        // left corner, where the plate has the least room.
        Click(button);
        Frame();
        var plate = World.FindObject("Tooltip")!.Child("Plate")!.Area();
        Assert.InRange(plate.Size.X, 100, 500);
        // Sixty words on at most 500 pixels of width need many lines, hence the height.
        Assert.True(plate.Size.Y > 100);
        Assert.True(plate.Box is { Left: >= 0, Top: >= 0 } box && box.Right <= InterfaceSystem.Current.WindowSize.X && box.Bottom <= InterfaceSystem.Current.WindowSize.Y);
    }

    [Fact]
    public void Whoever_tries_what_cant_be_used_reads_why_and_whoever_can_use_it_doesnt()
    {
        var button = Canvas.Put<Button>("Open", button => { button.WhyNot = "Locked"; button.Key = Key.E; });
        button.Area.Place(Side.Center, 0, 0, 200, 50);
        InterfaceSystem.Current.Focus.Opened(button.Object, () => { });
        bool IsExplained() => World.FindObject("Tooltip")?.Child("Plate")?.IsActive == true;
        Click(button);
        Assert.False(IsExplained());
        button.IsUsable = false;
        // The key must explain the refusal just as a click does.
        Tap(Key.E);
        Assert.True(IsExplained());
        // Four seconds, after which the explanation has gone by itself.
        for (int i = 0; i < 200; i++) Frame();
        Assert.False(IsExplained());
        Click(button);
        Assert.True(IsExplained());
    }

    [Fact]
    public void A_long_list_scrolls_by_wheel_by_drag_and_to_what_has_the_focus()
    {
        var view = Canvas.Put<ScrollView>("List");
        view.Area.Place(Side.Center, 0, 0, 200, 300);
        view.Content.Object.Add<Column>();
        // Twenty rows of 50 make 1000 pixels in a view of 300, hence the part of 0.3. Row 12
        // begins at 600, out of sight, so no point is found for it.
        for (int i = 0; i < 20; i++) view.Content.Put<Button>("Row " + i).Area.Preferred = new(-1, 50);
        Frame();
        Assert.Equal(1, view.ScrollPosition);
        Assert.Equal(.3f, view.Part);
        Assert.Null(InterfaceSystem.Current.FindPoint("Row 12"));

        Point(view);
        Controls.TurnWheel(-1);
        Frame();
        // Position 1 is the top and 0 the bottom. Of the 700 pixels that can be scrolled, one
        // notch takes 70 to 140.
        Assert.InRange(view.ScrollPosition, .8f, .9f);
        view.ScrollPosition = 0;
        Assert.NotNull(InterfaceSystem.Current.FindPoint("Row 19"));

        InterfaceSystem.Current.Focus.Current = view.Content.Object.Child("Row 14")!.Get<Button>();
        // Fourteen steps up lead from row 14 to row 0, and the list has to follow the focus to the
        // top.
        for (int i = 0; i < 14; i++) InterfaceSystem.Current.Focus.Move(new(0, 1));
        Assert.Equal("Row 0", InterfaceSystem.Current.Focus.Current!.Name);
        Assert.Equal(1, view.ScrollPosition, .02f);

        while (view.Content.Object.Children.Count > 3) view.Content.Object.Children[0].Destroy();
        // Three rows of 50 fit into 300, so the part stops at 1 and the list returns to its top.
        Frame();
        Assert.Equal(1, view.ScrollPosition);
        Assert.Equal(1, view.Part);
    }

    [Fact]
    public void Pages_are_turned_by_number_wheel_and_drag_and_one_is_always_chosen()
    {
        var view = Canvas.Put<PageView>("Board");
        view.Area.Place(Side.Center, 0, 0, 400, 300);
        var sheet = new SceneObject("Sheet");
        sheet.Put<Button>("Accept").Area.Place(Side.Top, 0, 0, 100, 40);
        // The one sheet is added three times, and each page gets a name of its own, so Add must
        // return a separate copy.
        for (int i = 0; i < 3; i++) view.Add(sheet).Name = "Offer " + i;
        var turns = new List<int>();
        view.Turned = turns.Add;

        // The marks count from 1 and the pages from 0: "Page 3" chooses index 2.
        Click(view.Pagination.Child("Page 3")!.Need<Toggle>());
        for (int i = 0; i < 30; i++) Frame();
        Assert.NotNull(InterfaceSystem.Current.FindPoint("Offer 2/Accept"));
        Assert.Null(InterfaceSystem.Current.FindPoint("Offer 1/Accept"));

        Point(view, left: .2f);
        Controls.Press(Key.MouseLeft);
        // Dragging from 0.2 to 0.6 of the width pulls the page to the right and turns back from 2
        // to 1. The wheel then turns on to 2.
        foreach (float left in (float[])[.2f, .3f, .6f]) Point(view, left);
        Controls.Release(Key.MouseLeft);
        Frame();
        Controls.TurnWheel(-1);
        Frame();
        // Removes the chosen page, so the choice falls back to 1 and is told as the fourth turn.
        view.Remove(2);
        Assert.Equal([2, 1, 2, 1], turns);
        Assert.Equal(2, view.Count);
        Assert.Equal("Offer 1", view[view.Selected].Name);
    }

    [Fact]
    public void A_dropdown_is_chosen_from_by_keys_alone_and_going_back_only_closes_its_list()
    {
        var window = Canvas.Put<Panel>("Settings");
        window.AddClose(() => window.Object.SetActive(false));
        var choice = window.Put<Dropdown>("Quality", it => it.Options.AddRange(["Low", "Medium", "High"]));
        choice.Focus();
        Tap(Key.Enter);
        // Enter has opened the list; Down goes from Low to Medium, and the second Enter takes it.
        foreach (var key in (Key[])[Key.Down, Key.Enter]) Tap(key);
        Assert.Equal("Medium", choice.Chosen);

        choice.Press();
        // The first Escape closes only the list, the second the window. After that GoBack finds
        // nothing to close and returns false.
        Tap(Key.Escape);
        Assert.True(window.IsActive);
        Tap(Key.Escape);
        Assert.False(window.IsActive);
        Assert.False(InterfaceSystem.Current.Focus.GoBack());
    }

    [Fact]
    public void Keys_stay_in_the_topmost_window()
    {
        // Both windows give their button the same key, so the list shows which of them received
        // it.
        Button Window(string name, float x)
        {
            var window = Canvas.Put<Panel>(name);
            window.Area.Place(Side.Left, x, 0, 300, 300);
            window.AddClose(() => heard.Add("close " + name));
            var button = window.Put<Button>("Button of " + name, button => button.Key = Key.E);
            button.Clicked += () => heard.Add(name);
            return button;
        }
        Assert.False(Controls.IsInWindow);
        Window("Bag", 0);
        var crate = Window("Crate", 400);
        Tap(Key.E);
        // The tilt moves the focus within the window and is kept from the game, whose axis reads
        // 0.
        Controls.Tilt("Horizontal", -1);
        Frame();
        Assert.Equal(0, Controls.Axis("Horizontal"));
        Assert.Equal("Close", InterfaceSystem.Current.Focus.Current!.Name);
        Controls.Tilt("Horizontal", 0);
        Tap(Key.Left);
        // Bag lies to the left of Crate, but the focus must not cross over to it.
        Tap(Key.Left);
        Assert.NotEqual("Button of Bag", InterfaceSystem.Current.Focus.Current!.Name);
        // With what holds Crate's button switched off, Bag is on top and gets both E and Escape.
        crate.Object.Parent!.SetActive(false);
        Tap(Key.E);
        Tap(Key.Escape);
        Assert.Equal(["Crate", "Bag", "close Bag"], heard);
    }

    [Fact]
    public void A_copy_of_a_window_lives_by_itself()
    {
        var row = Canvas.Put<Row>("Row");
        var first = row.Put<Button>("Item", button => button.Text = "Axe");
        // Hovers over the first button before it is copied, as the copy must not take over that
        // state.
        Point(first);
        var second = first.Object.Copy(row.Object).Get<Button>()!;
        second.Text = "Bow";
        Frame();
        Assert.Equal("Axe", first.Text);
        Assert.Equal("Item(Clone)", second.Name);
        Assert.True(first.IsHovered);
        Assert.False(second.IsHovered);
        Assert.True(second.Area.Box.Left >= first.Area.Box.Right);
        Click(second);
        Assert.True(second.IsHovered);
    }
}
