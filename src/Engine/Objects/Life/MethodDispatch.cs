/*
 * Finds a component's method by name through reflection and invokes it with at most one argument.
 * Run looks it up by runtime type and name, turning to Find on a cache miss, and Arguments fits
 * the given value to the parameters. An exception is logged and doesn't reach the caller.
 */
using System.Reflection;

namespace Tavrel.Engine.Objects;

/// <summary>Calls operations by their name: how clips, delayed messages and scene data reach components that they don't know.</summary>
internal static class MethodDispatch
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<(Type, string), MethodInfo?> known = [];

    public static bool Run(Component component, string name, object? argument)
    {
        var type = component.GetType();
        // A failed search is cached too, as null, so an unknown name costs only one search per
        // type.
        if (!known.TryGetValue((type, name), out var method)) known[(type, name)] = method = Find(type, name);
        if (method is null) return false;
        try
        {
            method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, Arguments(method, argument), null);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{component}, {name}");
        }
        // True means that the method was found, even if it threw.
        return true;
    }

    private static object?[]? Arguments(MethodInfo method, object? given)
    {
        var wanted = method.GetParameters();
        if (wanted.Length == 0) return null;
        return [given ?? (wanted[0].HasDefaultValue ? wanted[0].DefaultValue : null)];
    }

    /// <summary>Private operations of base classes count as well.</summary>
    private static MethodInfo? Find(Type? type, string name)
    {
        // Goes class by class, derived first, because GetMethods on a derived type leaves out the
        // private methods of its bases.
        for (; type != null && type != typeof(Component); type = type.BaseType)
            foreach (var method in type.GetMethods(Own))
                if (method.Name == name && method.GetParameters().Length <= 1 && !method.IsGenericMethod) return method;
        return null;
    }
}
