/*
 * Keeps one list of all objects and one of all components in the world, and makes a further list
 * for a type, name or tag when it is first asked for. Enter and Leave then switch IsInWorld and
 * tell the lists concerned as objects go live, change scene or are destroyed; SceneObject reports
 * new names and tags through Renamed and Retagged. Each list carries a rule that reads the present
 * state of its members, so that state has to change before the list is told.
 */
namespace Tavrel.Engine.Objects;

/// <summary>
/// Everybody in the loaded scenes, found by type, name or tag. A question asked once is answered from a list
/// that is kept from then on.
/// </summary>
public static partial class World
{
    private static readonly LiveList<SceneObject> objects = new(living => living.IsInWorld);
    private static readonly LiveList<Component> everybody = new(component => component.IsInWorld);
    private static readonly Dictionary<Type, LiveList<Component>> byType = [];
    /// <summary>
    /// From a component's own class to those lists of byType it belongs in, so that entering and
    /// leaving need not test every type that was ever asked for.
    /// </summary>
    private static readonly Dictionary<Type, LiveList<Component>[]> listsOf = [];
    private static readonly Dictionary<string, LiveList<SceneObject>> byName = [], byTag = [];

    /// <summary>The first one that is switched on.</summary>
    public static T? Find<T>(bool inactiveToo = false) where T : class
    {
        // T may be an interface, which is why the component is cast by way of object.
        foreach (var component in OfType(typeof(T)))
            if (inactiveToo || component.IsActive) return (T)(object)component;
        return null;
    }

    public static List<T> FindAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        FindAll(found, inactiveToo);
        return found;
    }

    /// <summary>Fills a list of the caller's, for questions that are asked every frame.</summary>
    public static void FindAll<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        into.Clear();
        foreach (var component in OfType(typeof(T)))
            if (inactiveToo || component.IsActive) into.Add((T)(object)component);
    }

    /// <summary>An object by its name: an active one first.</summary>
    public static SceneObject? FindObject(string name, bool inactiveToo = false)
    {
        // Gather takes in those who are in the world by now; Enter and Renamed add the later ones.
        if (!byName.TryGetValue(name, out var named)) byName[name] = named = Gather(living => living.Name == name);
        foreach (var living in named) if (living.IsActive) return living;
        // Nobody of that name is active if this is reached, so the first in the list will do.
        if (inactiveToo) foreach (var living in named) return living;
        return null;
    }

    public static SceneObject? FindTagged(string tag)
    {
        foreach (var living in Tagged(tag)) if (living.IsActive) return living;
        return null;
    }

    public static List<SceneObject> FindAllTagged(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var living in Tagged(tag)) if (living.IsActive) found.Add(living);
        return found;
    }

    private static LiveList<SceneObject> Tagged(string tag)
    {
        if (!byTag.TryGetValue(tag, out var tagged)) byTag[tag] = tagged = GatherTagged(tag);
        return tagged;
    }

    /// <summary>Apart, so that only the first look for a tag allocates the closure.</summary>
    private static LiveList<SceneObject> GatherTagged(string tag) => Gather(living => living.Tag == tag);

    private static LiveList<SceneObject> Gather(Func<SceneObject, bool> belongs)
    {
        // Leaving the world breaks this rule, and so does losing the name or tag.
        var found = new LiveList<SceneObject>(living => living.IsInWorld && belongs(living));
        foreach (var living in objects) if (belongs(living)) found.Add(living);
        return found;
    }

    private static LiveList<Component> OfType(Type type)
    {
        if (byType.TryGetValue(type, out var known)) return known;
        byType[type] = known = new(component => component.IsInWorld);
        foreach (var component in everybody) if (type.IsInstanceOfType(component)) known.Add(component);
        // The arrays kept here don't know the new list. If Door was cached before anybody asked
        // for an interface it implements, the next Door to enter would be missing from the
        // interface's list.
        listsOf.Clear();
        return known;
    }

    private static LiveList<Component>[] ListsOf(Component component)
    {
        // Base classes and interfaces count as well, so one component can stand in several lists.
        // The search through byType runs once per class, until OfType clears the result.
        if (!listsOf.TryGetValue(component.GetType(), out var lists))
            listsOf[component.GetType()] = lists = [.. byType.Where(pair => pair.Key.IsInstanceOfType(component)).Select(pair => pair.Value)];
        return lists;
    }

    /// <summary>
    /// Takes in the object and its components but not its children; Scene.GoLive and
    /// SceneObject.ChangeScene walk the tree themselves. Entering twice does nothing.
    /// </summary>
    internal static void Enter(SceneObject living)
    {
        if (living.IsInWorld) return;
        living.IsInWorld = true;
        objects.Add(living);
        // A name or tag nobody has asked for has no list, and needs none: Gather will find the
        // object among all.
        byName.GetValueOrDefault(living.Name)?.Add(living);
        byTag.GetValueOrDefault(living.Tag)?.Add(living);
        for (int i = 0; i < living.Components.Count; i++) Enter(living.Components[i]);
    }

    internal static void Enter(Component component)
    {
        if (component.IsInWorld) return;
        component.IsInWorld = true;
        everybody.Add(component);
        foreach (var list in ListsOf(component)) list.Add(component);
    }

    internal static void Leave(SceneObject living)
    {
        if (!living.IsInWorld) return;
        // Comes first, because Forget isn't told who left: only the list's rule can show it.
        living.IsInWorld = false;
        objects.Forget();
        if (byName.TryGetValue(living.Name, out var named)) named.Forget();
        if (byTag.TryGetValue(living.Tag, out var tagged)) tagged.Forget();
        for (int i = 0; i < living.Components.Count; i++) Leave(living.Components[i]);
    }

    private static void Leave(Component component)
    {
        if (!component.IsInWorld) return;
        component.IsInWorld = false;
        everybody.Forget();
        foreach (var list in ListsOf(component)) list.Forget();
    }

    internal static void Renamed(SceneObject living, string before) => Relist(byName, living, before, living.Name);

    internal static void Retagged(SceneObject living, string before) => Relist(byTag, living, before, living.Tag);

    /// <summary>
    /// Expects the object to bear its new name or tag already, so that it no longer fits the old
    /// list.
    /// </summary>
    private static void Relist(Dictionary<string, LiveList<SceneObject>> lists, SceneObject living, string from, string to)
    {
        lists.GetValueOrDefault(from)?.Forget();
        // An object can come back to a name it had before, as from A to B to A, and so to a list
        // that has held it.
        lists.GetValueOrDefault(to)?.AddAgain(living);
    }

    /// <summary>The end of an object and all below it: they hear of it while they are still whole, then they are gone.</summary>
    internal static void Free(SceneObject root)
    {
        // Two passes over the whole tree: every component hears of the end before the first object
        // is marked as destroyed.
        EndAll(root);
        Mark(root);

        static void EndAll(SceneObject living)
        {
            // Going by index lets the list change while End runs; a foreach would throw.
            for (int i = 0; i < living.Components.Count; i++) living.Components[i].End();
            for (int i = 0; i < living.Children.Count; i++) EndAll(living.Children[i]);
        }

        static void Mark(SceneObject living)
        {
            // Needs the components, so it has to come before ForgetParts. For a template, which
            // isn't in the world, it does nothing, and only the marks below take effect.
            Leave(living);
            living.IsDestroyed = true;
            foreach (var component in living.Components) component.IsDestroyed = true;
            foreach (var child in living.Children) Mark(child);
            // Last, since it drops the lists of children and components that the loops above walk
            // through.
            living.ForgetParts();
        }
    }

    /// <summary>
    /// Doesn't take the component out of its object's own list; that is what SceneObject.Drop does.
    /// </summary>
    internal static void Free(Component component)
    {
        component.End();
        Leave(component);
        component.IsDestroyed = true;
    }

    /// <summary>After a scene is gone.</summary>
    internal static void Tidy()
    {
        objects.Tidy();
        everybody.Tidy();
        foreach (var list in byType.Values) list.Tidy();
        foreach (var list in byName.Values.Concat(byTag.Values)) list.Tidy();
        StaticState.ForgetEnded();
    }

    private static void ForgetAll()
    {
        objects.Clear();
        everybody.Clear();
        byType.Clear();
        // Goes together with byType; otherwise new components would be added to lists that no
        // question reads any more.
        listsOf.Clear();
        byName.Clear();
        byTag.Clear();
    }
}
