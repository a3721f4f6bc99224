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

    private static void Show(SceneObject popup, float part)
    {
        popup.Need<ElementGroup>().Opacity = part;
        popup.Area().AnchoredPosition = new(0, MathF.Round(-18 * (1 - part) * (1 - part)));
    }
}
