namespace Kestrin.General.UI;

/// <summary>One of several contents of a window, of which one is shown at a time.</summary>
public class UIWindowPage : UIWindow
{
    private UIWindow? _windowParent;
    private bool _isEnabled = true;

    /// <summary>The window opens with it.</summary>
    public bool isDefaultPage = true;

    /// <summary>The tab that opens this page.</summary>
    public Button? myButton;

    public UIWindow? windowParent => _windowParent.OrNone() ?? (_windowParent = Object.Parent?.GetInParent<UIWindow>());

    /// <summary>An enabled page has no button of its own that could be pressed.</summary>
    public bool isEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            if (myButton != null) myButton.Enabled = !value;
            if (!value) Hide();
        }
    }

    protected override void Created() { }

    protected override void LevelStart()
    {
        windowParent?.AddPage(this);
        base.LevelStart();
    }

    protected internal override void DoShow(bool resetCurrentPage)
    {
        if (isVisible) return;
        base.DoShow(resetCurrentPage);
        windowParent?.PageShown(this);
    }
}
