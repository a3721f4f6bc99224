namespace Tavrel.Game.Core;

public static class SceneObjectExtensions
{
    /// <summary>The components of the object, then those of each child with all below it.</summary>
    public static List<T> GetComponentsInHierarchy<T>(this SceneObject root) where T : class => root.GetAllInChildren<T>();
}

public static class SceneObjectUtilities
{
    /// <summary>All in the active scene, switched off or not.</summary>
    public static List<T> FindObjectsOfTypeAll<T>() where T : class => [.. Scenes.Active.Roots.SelectMany(root => root.GetAllInChildren<T>())];
}
