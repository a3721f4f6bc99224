using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tavrel.Content;

/// <summary>Finds content by its class, so that nothing needs a line in a central list. The order is that of the names.</summary>
public static class ContentTypes
{
    private static readonly Type[] types =
        [.. typeof(ContentTypes).Assembly.GetTypes().Where(type => !type.IsNested).OrderBy(type => type.FullName, StringComparer.Ordinal)];

    /// <summary>The Register methods of all classes with a <see cref="ContentModuleAttribute"/>.</summary>
    public static IReadOnlyList<Action> Modules { get; } =
    [
        .. types.Where(type => type.IsDefined(typeof(ContentModuleAttribute), inherit: false)).Select(type =>
            type.GetMethod("Register", [])?.CreateDelegate<Action>() ?? throw new MissingMethodException(type.Name, "Register")),
    ];

    /// <summary>A new instance of each class that is made from this one, but for those that must be told what they are.</summary>
    public static IEnumerable<T> Instances<T>() =>
        Of<T>().Where(type => type.GetConstructor([]) != null).Select(type => (T)Activator.CreateInstance(type)!);

    /// <summary>
    /// What registers content and writes quests runs once, and takes longer to compile than to run. Here it is compiled on all cores,
    /// while the game starts.
    /// </summary>
    public static void Compile()
    {
        var writing = Of<QuestStory>().Select(story => story.GetMethod("Write", BindingFlags.NonPublic | BindingFlags.Instance)!);
        Parallel.ForEach(writing.Concat(Modules.Select(register => register.Method)), method => RuntimeHelpers.PrepareMethod(method.MethodHandle));
    }

    /// <summary>The classes that are made from this one.</summary>
    public static IEnumerable<Type> Of<T>() => types.Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));
}
