namespace Tavrel.Engine.Objects;

/// <summary>
/// All content by opaque keys: templates, scenes, pictures, data. Content registers how each is made; it is made when first wanted.
/// A stored key can reach nothing else than what stands here.
/// </summary>
public static class Catalogue
{
    private static readonly Dictionary<string, Func<object>> makers = [];
    private static readonly Dictionary<string, object> made = [];
    private static readonly Dictionary<string, Action<Scene>> scenes = [];

    public static IEnumerable<string> Keys => makers.Keys;
    public static IEnumerable<string> SceneNames => scenes.Keys;

    /// <summary>A template: an object with everything below it, built in the given function.</summary>
    public static void Add(string key, Func<SceneObject> build) => makers[Plain(key)] = () => Template(build);

    public static void Add<T>(string key, Func<T> make) where T : class
    {
        makers[Plain(key)] = make;
        made.Remove(Plain(key));
    }

    /// <param name="build">Places things; they belong to the scene by themselves.</param>
    public static void AddScene(string name, Action<Scene> build) => scenes[name] = build;

    public static bool Has(string? key) => key != null && makers.ContainsKey(Plain(key));

    /// <summary>Null when there is no such key, or something of another type lies under it.</summary>
    public static T? Find<T>(string? key) where T : class
    {
        if (string.IsNullOrEmpty(key)) return null;
        key = Plain(key);
        if (!made.TryGetValue(key, out var found))
        {
            if (!makers.TryGetValue(key, out var make)) return null;
            made[key] = found = make();
        }
        return found as T;
    }

    /// <summary>To be copied; it never lives itself.</summary>
    public static SceneObject? Template(string? key) => Find<SceneObject>(key);

    /// <summary>A copy of a template, or nothing with a line in the log.</summary>
    public static SceneObject? Make(string? key, SceneObject? parent = null)
    {
        if (Template(key) is { } template) return template.Copy(parent);
        Log.Error($"There is no template {key}.");
        return null;
    }

    internal static Action<Scene>? SceneOf(string name) => scenes.GetValueOrDefault(name);

    internal static void ForgetTemplates()
    {
        foreach (var (key, thing) in made.ToArray()) if (thing is Destroyable) made.Remove(key);
    }

    private static SceneObject Template(Func<SceneObject> build)
    {
        var template = Scenes.BuildIn(Scenes.Workshop, build);
        template.Maker = build;
        return template;
    }

    /// <summary>Keys were written with both slashes.</summary>
    private static string Plain(string key) => key.Contains('\\') ? key.Replace('\\', '/') : key;
}
