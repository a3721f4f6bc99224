namespace Tavrel.Engine.Objects;

/// <summary>
/// A thing in a scene: a name, a place, children, and the components that make it what it is.
/// It costs nothing per frame by itself.
/// </summary>
public sealed partial class SceneObject : Destroyable
{
    private static readonly List<SceneObject> none = [];

    private List<SceneObject>? children;
    private string name, tag = Untagged;
    private bool isActiveSelf = true;

    public const string Untagged = "Untagged";

    /// <summary>The object belongs to its parent's scene, or to the one that is being built, or to the active one.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        this.name = name;
        Scene = parent.OrNone()?.Scene ?? Scenes.Home;
        if (parent != null) Attach(parent, int.MaxValue);
        else Scene.Roots.Add(this);
        isStale = Parent is not null; // it stands where its parent does
        IsActive = Scene.IsLive && (Parent?.IsActive ?? true);
        if (Scene.IsLive) World.Enter(this);
    }

    public string Name
    {
        get => name;
        set
        {
            if (name == value) return;
            string before = name;
            name = value;
            if (IsInWorld) World.Renamed(this, before);
        }
    }

    public string Tag
    {
        get => tag;
        set
        {
            if (tag == value) return;
            string before = tag;
            tag = value;
            if (IsInWorld) World.Retagged(this, before);
        }
    }

    /// <summary>0 to 31; rays and cameras choose by it.</summary>
    public int Layer { get; set; }

    public Scene Scene { get; private set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children ?? none;

    /// <summary>False for templates and for scenes that are still being built.</summary>
    public bool IsInWorld { get; internal set; }

    /// <summary>The object's own switch. It only acts if those above it are on as well.</summary>
    public bool IsActiveSelf => isActiveSelf;
    public bool IsActive { get; private set; }

    public void SetActive(bool value)
    {
        if (isActiveSelf == value || IsDestroyed) return;
        isActiveSelf = value;
        Refresh();
    }

    /// <param name="keepPlace">Stay where it is in the world; otherwise the place relative to the parent is kept.</param>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        parent = parent.OrNone();
        if (parent == Parent || IsDestroyed) return;
        for (var above = parent; above != null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{name} can't stand below itself.");
        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        Detach();
        if (parent != null) Attach(parent, int.MaxValue);
        else Scene.Roots.Add(this);
        if (parent != null && parent.Scene != Scene) ChangeScene(parent.Scene);
        PlaceChanged();
        if (keepPlace)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }
        Refresh();
    }

    /// <summary>Moves a whole tree into another scene; it must have no parent.</summary>
    public void MoveTo(Scene scene)
    {
        if (scene == Scene || IsDestroyed) return;
        if (Parent != null) throw new InvalidOperationException($"{name} belongs to {Parent.Name} and can't change the scene alone.");
        Scene.Roots.Remove(this);
        scene.Roots.Add(this);
        ChangeScene(scene);
        Refresh();
    }

    /// <summary>The object's place among its siblings; the last is drawn on top.</summary>
    public int Order
    {
        get => Siblings.IndexOf(this);
        set
        {
            Siblings.Remove(this);
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            Parent?.TellOrder();
        }
    }

    /// <summary>Grows when children come, go or change their order.</summary>
    public int ChildrenVersion { get; private set; }

    /// <summary>A child by its name or by a path such as "Header/Title", switched off or not.</summary>
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (var part in path.Split('/')) at = at?.children?.Find(child => child.name == part);
        return at;
    }

    /// <summary>The first of that name anywhere below, parents before their children.</summary>
    public SceneObject? FindDescendant(string wanted)
    {
        foreach (var child in Children)
        {
            if (child.name == wanted) return child;
            if (child.FindDescendant(wanted) is { } found) return found;
        }
        return null;
    }

    /// <summary>Whether it is the other or stands somewhere below it.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other)) return true;
        return false;
    }

    /// <summary>Ends it with all below it: it leaves its parent at once, and equals <c>null</c> when this returns.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        isActiveSelf = false;
        Refresh();
        Detach();
        World.Free(this);
    }

    public void DestroyChildren()
    {
        foreach (var child in Children.ToArray()) child.Destroy();
    }

    public void Destroy(float after) => World.Calls.Add(this, after, Destroy);

    public override string ToString() => name;

    private List<SceneObject> Siblings => Parent != null ? Parent.children! : Scene.Roots;

    private void Attach(SceneObject parent, int at)
    {
        Parent = parent;
        (parent.children ??= []).Insert(Math.Min(at, parent.children.Count), this);
        parent.TellOrder();
    }

    private void Detach()
    {
        Siblings.Remove(this);
        Parent?.TellOrder();
        Parent = null;
    }

    /// <summary>
    /// A reference that is left over to one destroyed object must not keep its whole scene in memory.
    /// Whoever is just walking through the old lists comes to their end.
    /// </summary>
    internal void ForgetParts()
    {
        children = null;
        components = [];
    }

    private void TellOrder()
    {
        ChildrenVersion++;
        for (int i = 0; i < components.Count; i++) (components[i] as IWatchesChildren)?.ChildrenChanged();
    }

    private void ChangeScene(Scene scene)
    {
        Scene = scene;
        if (scene.IsLive && !IsInWorld) World.Enter(this);
        else if (!scene.IsLive && IsInWorld) World.Leave(this);
        foreach (var child in Children) child.ChangeScene(scene);
    }

    /// <summary>Works out anew who is on, and tells those for whom that changed.</summary>
    internal void Refresh()
    {
        bool was = IsActive;
        Spread();
        if (IsActive && !was) Wake();
        else if (was && !IsActive) Rest();
    }

    internal void Spread()
    {
        bool now = isActiveSelf && Scene.IsLive && (Parent?.IsActive ?? true);
        if (now == IsActive) return;
        IsActive = now;
        foreach (var child in children ?? none) child.Spread();
    }

    private void Wake()
    {
        for (int i = 0; i < components.Count && IsActive; i++) components[i].Wake();
        foreach (var child in Snapshot()) if (child.IsActive) child.Wake();
    }

    private void Rest()
    {
        for (int i = 0; i < components.Count; i++) components[i].Rest();
        World.Routines.End(this);
        foreach (var child in Snapshot()) if (!child.IsActive) child.Rest();
    }

    /// <summary>A copy of the children, since listeners may move, add and remove them.</summary>
    private SceneObject[] Snapshot() => children is { Count: > 0 } ? [.. children] : [];
}
