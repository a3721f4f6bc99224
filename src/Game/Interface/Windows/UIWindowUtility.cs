namespace Kestrin.General.UI;

public static class UIWindowUtility
{
    public static UIWindow? FindByName(string name) => World.FindAll<UIWindow>(inactiveToo: true).Find(window => window.windowName == name);
}

/// <summary>A window that is known, or the name of one that will be there when it is needed.</summary>
[Serializable]
public sealed class UIWindowField
{
    public bool useDynamicSearch;
    public string name = "";
    public UIWindow? _window;

    public UIWindow? window => _window.OrNone() ?? (useDynamicSearch ? _window = UIWindowUtility.FindByName(name) : null);
}
