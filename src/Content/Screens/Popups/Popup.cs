namespace Tavrel.Content.Screens;

/// <summary>What all popups have in common: a panel in the middle, the way it comes and goes, and its sound.</summary>
internal static class Popup
{
    private static readonly StateMachine movements = new()
    {
        States =
        [
            new(BasePopup.OpenState, new()
            {
                Name = BasePopup.OpenState, Seconds = .14f, Moves = Show, Events = [(0, nameof(BasePopup.OnOpenPopupAnimation))],
            }),
            new(BasePopup.CloseState, new()
            {
                Name = BasePopup.CloseState, Seconds = .1f, Moves = (popup, moment) => Show(popup, 1 - moment),
                Events = [(.1f, nameof(BasePopup.OnEndClosePopupAnimation))],
            }),
        ],
    };

    private static readonly StateMachine fading = new()
    {
        States =
        [
            new(BasePopup.OpenState, new() { Name = BasePopup.OpenState, Seconds = .4f, Moves = Fade }),
            new(BasePopup.CloseState, new()
            {
                Name = BasePopup.CloseState, Seconds = .4f, Moves = static (notice, moment) => Fade(notice, 1 - moment),
                Events = [(.4f, nameof(BasePopup.OnEndClosePopupAnimation))],
            }),
        ],
    };

    /// <summary>The root of a popup's template, with its <see cref="Panel"/> on it; open it with <see cref="OfferController.Open"/>.</summary>
    /// <param name="closes">Whether it has the snap that closes it, and Escape does the same.</param>
    public static T Make<T>(string name, string titleTerm, string icon, float width, float height, bool closes = true) where T : BasePopup, new()
    {
        var root = new SceneObject(name).Area().Place(Side.Center, 0, 0, width, height).Object;
        var panel = root.Add<Panel>(panel => { panel.Term = titleTerm; panel.Icon = icon; });
        root.Add<ElementGroup>(group => group.Opacity = 0);
        var popup = root.Add<T>();
        popup.animator = root.Add<Animator>(animator => { animator.Controller = movements; animator.UsesRealTime = true; });
        popup.audioSource = root.Add<SoundSource>(source => source.Clip = Audio.Clip("window-open"));
        if (closes) panel.AddClose(popup.OnClose);
        root.Get<ClosesWithEscape>()?.First = () => root.GetAllInChildren<Control>(activeOnly: true).Find(control => control.Name != "Close");
        return popup;
    }

    /// <summary>Asks before something is undone. The key of use says yes.</summary>
    /// <param name="keep">The term of the button that leaves all as it is.</param>
    public static (Label Question, Button Keep, Button Undo) Asks(BasePopup popup, string keep, string undo)
    {
        var question = popup.PutNote("Question", TextStyle.Body, Side.TopLeft);
        question.Area.Fill(Gap.Inside + 16, 108, Gap.Inside + 16, 94);
        var no = popup.Put<Button>("Keep", button => button.Term = keep);
        no.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, 272, Sizes.Button);
        var yes = popup.Put<Button>("Confirm", button => { button.Term = undo; button.Kind = ButtonKind.Danger; button.Action = GameKeys.Interact; });
        yes.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, 272, Sizes.Button);
        return (question, no, yes);
    }

    /// <summary>A plate on the shelf below the map, over the keys that are named there, so that it hides nothing of the map. A click on it closes it too.</summary>
    /// <param name="right">How much of its right side is kept free of words.</param>
    public static T MakeNotice<T>(string name, string titleTerm, string icon, float right, out Label words) where T : BasePopup, new()
    {
        const float Width = 624, Edge = 4, Left = 60;
        var root = new SceneObject(name).Area().Place(Side.BottomLeft, Gap.Screen - 14, Edge, Width, MapHud.Shelf - 3 * Edge).Object;
        root.Add<Surface>(plate => plate.Opacity = .94f);
        root.Add<ElementGroup>(group => group.Opacity = 0);
        root.Add<MapNotice>();
        var popup = root.Add<T>();
        popup.animator = root.Add<Animator>(animator => { animator.Controller = fading; animator.UsesRealTime = true; });
        MapHud.Glyph(root, icon, Palette.AmberLit).Area.Place(Side.Left, 16, 0, 28, 28);
        var title = root.Put<Label>("Title", label => { label.Term = titleTerm; label.Style = TextStyle.Strong; label.Color = Palette.AmberLit; });
        title.Area.At(Left, 3, Width - Left - right, 24);
        words = root.Put<Label>("Words", label => { label.Style = TextStyle.Caption; label.Wraps = true; label.Alignment = Side.TopLeft; label.Smallest = 13; });
        words.Area.Fill(left: Left, top: 26, right: right, bottom: 1);
        var ok = root.Put<Button>("OK", all => { all.Kind = ButtonKind.Bare; all.TakesFocus = false; all.Clicked = popup.OnClose; });
        ok.Area.Fill();
        return popup;
    }

    private static void Fade(SceneObject notice, float part) => notice.Need<ElementGroup>().Opacity = part;

    private static void Show(SceneObject popup, float part)
    {
        popup.Need<ElementGroup>().Opacity = part;
        popup.Area().AnchoredPosition = new(0, MathF.Round(-18 * (1 - part) * (1 - part)));
    }
}
