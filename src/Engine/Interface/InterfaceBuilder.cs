namespace Tavrel.Engine.Interface;

/// <summary>Short ways to build an interface.</summary>
public static class InterfaceBuilder
{
    /// <summary>Adds a child with a component on it. The function sets it up before it is created.</summary>
    public static T Put<T>(this SceneObject parent, string name, Action<T>? setup = null) where T : Component, new()
    {
        var child = new SceneObject(name, parent);
        child.Add<Area>();
        return child.Add(setup);
    }

    /// <inheritdoc cref="Put{T}(SceneObject, string, Action{T}?)"/>
    public static T Put<T>(this Component parent, string name, Action<T>? setup = null) where T : Component, new() => parent.Object.Put(name, setup);

    extension(Component part)
    {
        /// <summary>The rectangle of its object on a canvas.</summary>
        public Area Area => part.Object.GetOrAdd<Area>();
    }

    /// <summary>The rectangle of an object on a canvas.</summary>
    public static Area Area(this SceneObject living) => living.GetOrAdd<Area>();
}
