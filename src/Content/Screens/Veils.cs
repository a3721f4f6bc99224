/*
 * Fills the whole parent with a veil; the overload for components passes its scene object on to
 * the other, so both give the same surface.
 */
namespace Tavrel.Content.Screens;

/// <summary>What darkens the game behind a window.</summary>
internal static class Veils
{
    public static Surface PutVeil(this Component parent, string name = "Veil", float opacity = .62f) => parent.Object.PutVeil(name, opacity);

    public static Surface PutVeil(this SceneObject parent, string name = "Veil", float opacity = .62f)
    {
        var veil = parent.Put<Surface>(name, veil =>
        {
            veil.Kind = SurfaceKind.Veil;
            veil.Opacity = opacity;
        });
        veil.Area.Fill();
        return veil;
    }
}
