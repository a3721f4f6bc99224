namespace Tavrel.Engine.Objects;

/// <summary>A place with all that stands in it. Templates wait in one that never goes live.</summary>
public sealed class Scene
{
    internal Scene(string name, bool isLive)
    {
        Name = name;
        IsLive = isLive;
    }

    public string Name { get; }

    /// <summary>False while it is being built: nobody in it has been created yet.</summary>
    public bool IsLive { get; private set; }
    public List<SceneObject> Roots { get; } = [];

    /// <summary>All objects exist; now each is created and switched on.</summary>
    internal void GoLive()
    {
        IsLive = true;
        var all = new List<Component>();
        foreach (var root in Roots) Enter(root);
        foreach (var root in Roots.ToArray()) root.Spread();
        foreach (var root in Roots) Gather(root, all);
        foreach (var component in all.OrderBy(CreationOrderAttribute.Of))
            if (!component.IsDestroyed && component.Object.IsActive) component.Wake();

        static void Enter(SceneObject living)
        {
            World.Enter(living);
            foreach (var child in living.Children) Enter(child);
        }

        static void Gather(SceneObject living, List<Component> into)
        {
            if (!living.IsActive) return;
            into.AddRange(living.Components);
            foreach (var child in living.Children) Gather(child, into);
        }
    }

    internal void End()
    {
        // All are switched off before the first is destroyed, so that each can still ask the others.
        foreach (var root in Roots.ToArray()) root.SetActive(false);
        foreach (var root in Roots.ToArray()) root.Destroy();
        IsLive = false;
    }

    public override string ToString() => Name;
}
