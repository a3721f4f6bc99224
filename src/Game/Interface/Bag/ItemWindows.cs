using Kestrin.General.UI;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>The windows of which the game has one each: benches, shops, the radio. Each is made when it is first asked for, and then kept.</summary>
public static class ItemWindows
{
    private static readonly PerRun<Dictionary<Type, Func<Component>>> makers = new(() => []);
    private static readonly PerRun<Dictionary<Type, Component>> made = new(() => []);
    private static readonly PerRun<List<(Component Owner, Action Close)>> closers = new(() => []);

    /// <param name="make">Builds it. A <see cref="UIWindow"/> on the same object closes with the others.</param>
    public static void Register<T>(Func<T> make) where T : Component => makers.Value[typeof(T)] = make;

    /// <summary>None only while the game has no bag yet, or nobody has registered it.</summary>
    public static T? Get<T>() where T : Component
    {
        if (Existing<T>() is { } known) return known;
        if (InventoryMain.Instance?.uiRoot == null || !makers.Value.TryGetValue(typeof(T), out var make)) return null;
        var window = made.Value[typeof(T)] = make();
        if (window.Object.Get<UIWindow>() is { } own) CloseWithOthers(own, own.Hide);
        return (T)window;
    }

    /// <summary>For callers who only ask whether the window is open. It isn't made for that.</summary>
    public static T? Existing<T>() where T : Component => (T?)made.Value.GetValueOrDefault(typeof(T)).OrNone();

    /// <summary>For a dialog or a window that is made elsewhere, as long as its owner lives.</summary>
    public static void CloseWithOthers(Component owner, Action close)
    {
        closers.Value.RemoveAll(closer => closer.Owner == null);
        closers.Value.Add((owner, close));
    }

    public static void CloseAll()
    {
        InventoryWindow.Instance?.Hide();
        foreach (var (owner, close) in closers.Value.ToArray())
            if (owner != null) close();
    }
}
