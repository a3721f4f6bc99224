namespace Kestrin.General.UI;

/// <summary>
/// A screen of the game. Hidden, its children are switched off, but it lives on itself. It can keep the rest of the interface, or the
/// hero, from hearing the player while it is open.
/// </summary>
public partial class UIWindow : Component
{
    private readonly List<UIWindowPage> _pages = [];
    private UIWindow? _parentWindow;
    private bool isPrepared;
    private Action? shownWithParent;

    /// <summary>By which it is found; see <see cref="UIWindowUtility.FindByName"/>.</summary>
    public string windowName = "MyWindow";

    /// <summary>Whether the window is closed at the start and in each new scene.</summary>
    public bool hideOnStart = true;

    /// <summary>Begins in the middle of its parent, wherever it was built.</summary>
    public bool resetPositionOnStart = true;

    /// <summary>While it is open, nothing below it answers to pointer and keys.</summary>
    public bool blockUIInput;

    /// <summary>While it is open, the hero stands still.</summary>
    public bool blockPlayerInput;

    /// <summary>Whether the window is drawn once while the game loads, so that its first opening doesn't stutter.</summary>
    public bool isDrawnAhead;

    public Action? onShowActions, onHideActions;

    /// <summary>The window has closed, or opened. A closing movement may still run after the first.</summary>
    public event Action? OnHide, OnShow;

    public bool isVisible { get; set; }
    public UIWindowPage? currentPage { get; private set; }
    public virtual UIWindowPage? defaultPage => _pages.Find(page => page.isDefaultPage);
    public IReadOnlyList<UIWindowPage> pages => _pages;

    protected override void Created()
    {
        if (resetPositionOnStart && Object.Get<Area>() is { } area) area.AnchoredPosition = default;
        if (Object.Get<ClosesWithEscape>() is { Close: null } escape) escape.Close = Hide;
        Scenes.SceneLoaded += SceneLoaded;
    }

    protected override void Started() => Prepare();

    /// <summary>Windows inside this one come first: once it is hidden, their own start doesn't come.</summary>
    private void Prepare()
    {
        if (isPrepared) return;
        isPrepared = true;
        foreach (var inner in Object.GetAllInChildren<UIWindow>()) inner.Prepare();
        if (isVisible) JoinParent(); // whoever made it has opened it already
        else LevelStart();
        if (isDrawnAhead) InterfaceSystem.Current.Prewarm(ShowUnseen);
    }

    private void ShowUnseen(bool isShown) => SetChildrenActive(isShown || isVisible);

    protected override void Destroyed()
    {
        Scenes.SceneLoaded -= SceneLoaded;
        LeaveParent();
        ReleaseInput();
    }

    protected virtual void LevelStart()
    {
        if (hideOnStart) HideFirst();
        else isVisible = true;
        JoinParent();
    }

    private void SceneLoaded(Scene scene) => LevelStart();

    /// <summary>A window closes with the one around it, and whoever listens to it hears when that one opens.</summary>
    private void JoinParent()
    {
        LeaveParent();
        _parentWindow = Object.Parent?.GetInParent<UIWindow>();
        if (_parentWindow == null) return;
        shownWithParent = OnShow;
        _parentWindow.OnHide += Hide;
        _parentWindow.OnShow += shownWithParent;
    }

    private void LeaveParent()
    {
        if (_parentWindow is null) return;
        _parentWindow.OnHide -= Hide;
        _parentWindow.OnShow -= shownWithParent;
        _parentWindow = null;
    }

    internal void AddPage(UIWindowPage page)
    {
        if (!_pages.Contains(page)) _pages.Add(page);
    }

    /// <summary>One page at a time.</summary>
    internal void PageShown(UIWindowPage page)
    {
        currentPage = page;
        foreach (var other in _pages) if (other != page) other.Hide();
        DoShow(false);
    }
}
