namespace Tavrel.Engine.Objects;

/// <summary>Where a scene's components depend on each other at their creation: lower numbers come first, 0 is usual.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CreationOrderAttribute(int order) : Attribute
{
    private static readonly Dictionary<Type, int> known = [];

    public int Order => order;

    internal static int Of(Component component)
    {
        var type = component.GetType();
        if (!known.TryGetValue(type, out int found))
            known[type] = found = type.GetCustomAttributes(typeof(CreationOrderAttribute), true) is [CreationOrderAttribute own, ..] ? own.Order : 0;
        return found;
    }
}
