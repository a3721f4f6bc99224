namespace Tavrel.Engine.Objects;

/// <summary>The scenes that are loaded. What stands in them is told by the <see cref="Catalogue"/>.</summary>
public static class Scenes
{
    private static readonly List<LoadOperation> loading = [];
    private static Scene? building;

    /// <summary>Everybody in the new scene is created, and nobody has started yet.</summary>
    public static event Action<Scene>? SceneLoaded;
    public static event Action<Scene>? SceneUnloaded;

    /// <summary>The active scene has changed: from the first to the second.</summary>
    public static event Action<Scene, Scene>? ActiveChanged;

    public static List<Scene> All { get; } = [];
    public static Scene Active { get; private set; } = new("", true);

    /// <summary>Holds those that outlive every scene.</summary>
    public static Scene Kept { get; private set; } = new("Kept", true);

    /// <summary>Holds templates, which never live.</summary>
    internal static Scene Workshop { get; private set; } = new("Workshop", false);

    /// <summary>Where a new object without a parent belongs.</summary>
    internal static Scene Home => building ?? Active;

    internal static void Begin()
    {
        SceneLoaded = null;
        SceneUnloaded = null;
        ActiveChanged = null;
        building = null;
        loading.Clear();
        foreach (var scene in (Scene[])[.. All, Kept, Workshop]) scene.Roots.Clear();
        All.Clear();
        Active = new("", true);
        Kept = new("Kept", true);
        Workshop = new("Workshop", false);
        All.Add(Active);
    }

    /// <summary>Takes the place of all loaded scenes, with the next frame.</summary>
    public static LoadOperation Load(string name) => Add(name, beside: false);

    /// <summary>Comes beside what is loaded.</summary>
    public static LoadOperation LoadAdditive(string name) => Add(name, beside: true);

    public static void Unload(string name)
    {
        if (All.Find(scene => scene.Name == name) is { } scene) Unload(scene);
    }

    public static bool IsLoaded(string name) => All.Exists(scene => scene.Name == name);

    public static void Activate(string name)
    {
        if (All.Find(scene => scene.Name == name) is not { } scene || scene == Active) return;
        var before = Active;
        Active = scene;
        TellChange(before, scene);
    }

    /// <summary>The object and all below it outlive the scenes.</summary>
    public static void Keep(SceneObject living)
    {
        if (living.Parent != null) living.SetParent(null);
        living.MoveTo(Kept);
    }

    /// <summary>Whatever is made meanwhile is made for that scene, and lives only once that does.</summary>
    internal static T BuildIn<T>(Scene scene, Func<T> build)
    {
        var before = building;
        building = scene;
        try
        {
            return build();
        }
        finally
        {
            building = before;
        }
    }

    internal static void GoOn()
    {
        for (int i = 0; i < loading.Count; i++)
            if (loading[i].GoOn()) loading.RemoveAt(i--);
    }

    internal static void Arrive(Scene scene, bool beside)
    {
        if (!beside) foreach (var old in All.ToArray()) Unload(old);
        All.Add(scene);
        if (!beside)
        {
            var before = Active;
            Active = scene;
            GameTime.SceneBegins();
            scene.GoLive();
            TellChange(before, scene);
        }
        else scene.GoLive();
        Controls.Forget();
        Tell(SceneLoaded, scene, listener => listener(scene));
    }

    private static LoadOperation Add(string name, bool beside)
    {
        var operation = new LoadOperation(name, beside);
        loading.Add(operation);
        return operation;
    }

    private static void Unload(Scene scene)
    {
        scene.End();
        All.Remove(scene);
        if (scene == Active) Active = All.Count > 0 ? All[^1] : Kept;
        World.Tidy();
        Tell(SceneUnloaded, scene, listener => listener(scene));
    }

    private static void TellChange(Scene from, Scene to) => Tell(ActiveChanged, to, listener => listener(from, to));

    /// <summary>Calls every listener. An exception in one is logged and doesn't keep the others from being called.</summary>
    private static void Tell<T>(T? listeners, Scene scene, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                call(listener);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{scene}, coming or going");
            }
    }
}
