namespace Tavrel.Engine.Objects;

/// <summary>The components on it, and those near it in the tree. An interface can be asked for as well.</summary>
public sealed partial class SceneObject
{
    private List<Component> components = [];

    public IReadOnlyList<Component> Components => components;

    /// <param name="setup">Runs before the component is created, as if its values had always been there.</param>
    public T Add<T>(Action<T>? setup = null) where T : Component, new()
    {
        var component = new T();
        Take(component);
        setup?.Invoke(component);
        Begin(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Take(component);
        Begin(component);
        return component;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsDestroyed) return found;
        return null;
    }

    /// <summary>For what must be there: says what is missing and where.</summary>
    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{name} has no {typeof(T).Name}.");

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        Gather(found);
        return found;
    }

    /// <summary>On itself or below it, parents before their children.</summary>
    public T? GetInChildren<T>(bool activeOnly = false) where T : class
    {
        if (activeOnly && !IsActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in Children)
            if (child.GetInChildren<T>(activeOnly) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool activeOnly = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, activeOnly);
        return found;
    }

    public void GetAllInChildren<T>(List<T> into, bool activeOnly = false) where T : class
    {
        if (activeOnly && !IsActive) return;
        Gather(into);
        for (int i = 0; i < Children.Count; i++) Children[i].GetAllInChildren(into, activeOnly);
    }

    /// <summary>On itself or on the nearest one above that has it.</summary>
    public T? GetInParent<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Runs the operation of that name on every component that has one, as the events of clips do.</summary>
    /// <returns>Whether anybody had it.</returns>
    public bool Call(string operation, object? argument = null)
    {
        bool any = false;
        for (int i = 0; i < components.Count; i++)
            if (!components[i].IsDestroyed) any |= MethodDispatch.Run(components[i], operation, argument);
        return any;
    }

    internal void Take(Component component)
    {
        component.Object = this;
        components.Add(component);
    }

    internal void Begin(Component component)
    {
        if (IsInWorld) World.Enter(component);
        if (IsActive) component.Wake();
    }

    internal void Drop(Component component) => components.Remove(component);

    private void Gather<T>(List<T> into) where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsDestroyed) into.Add(found);
    }
}
