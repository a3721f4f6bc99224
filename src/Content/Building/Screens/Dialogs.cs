namespace Tavrel.Content.Building;

internal static class Dialogs
{
    /// <summary>A panel on a veil of its own, which is switched off. Its snap and Escape switch the veil off again.</summary>
    public static Panel Make(SceneObject parent, string name, string term, string icon, float width, float height, Action? close = null)
    {
        var veil = parent.PutVeil(name, .5f).Object;
        veil.SetActive(false);
        var panel = veil.Put<Panel>("Panel", panel => { panel.Term = term; panel.Icon = icon; });
        panel.Area.Place(Side.Center, 0, 0, width, height);
        panel.AddClose(close ?? (() => veil.SetActive(false)));
        return panel;
    }
}
