namespace Tavrel.Content.Places;

/// <summary>Nothing but the hero's gauges: the place to try out something on its own.</summary>
[ContentModule]
public static class CleanScene
{
    public static void Register() => Catalogue.AddScene("Clean_scene", Build);

    public static void Build(Scene scene)
    {
        CommonObjects.State();
        CommonObjects.Hud();
    }
}
