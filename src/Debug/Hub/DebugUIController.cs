namespace Tavrel.Debug;

/// <summary>The developer layer: opens the hub at its key, and opens and closes every developer window.</summary>
public sealed class DebugUIController : Component
{
    public const Key HubKey = Key.F1;
    private static readonly InstanceHolder<DebugUIController> instance = new();

    public static DebugUIController? Instance => instance.Value;
    public DebugPanelController Hub { get; private set; } = null!;

    /// <summary>Shows a hidden window, in front of the others, and hides a shown one.</summary>
    public static void OpenWnd(SceneObject? window)
    {
        if (window == null) return;
        window.Order = window.Parent!.Children.Count - 1;
        window.SetActive(!window.IsActiveSelf);
    }

    public static void CloseWnd(SceneObject? window) => window.OrNone()?.SetActive(false);

    protected override void Created()
    {
        instance.Claim(this);
        Object.Add<LogRecorder>();
        Object.Add<DebugActivate>();
        Hub = DebugWindow.Make<DebugPanelController>(Object);
    }

    protected override void Frame()
    {
        if (Controls.WasPressed(HubKey)) OpenWnd(Hub.Object);
    }
}
