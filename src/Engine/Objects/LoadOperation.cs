namespace Tavrel.Engine.Objects;

/// <summary>A scene on its way. It can be held back when it is ready, at 0.9, until a loading screen lets go.</summary>
public sealed class LoadOperation
{
    private readonly bool beside;
    private Scene? scene;

    internal LoadOperation(string name, bool beside)
    {
        Name = name;
        this.beside = beside;
    }

    public string Name { get; }
    public float Progress { get; private set; }
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; private set; }

    /// <summary>There is no such scene, or it could not be built.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>For routines.</summary>
    public Wait Wait => Wait.Until(() => IsDone);

    /// <returns>Whether it is over.</returns>
    internal bool GoOn()
    {
        if (scene is null && !Build()) return true;
        if (!AllowActivation) return false;
        Scenes.Arrive(scene!, beside);
        Progress = 1;
        IsDone = true;
        return true;
    }

    private bool Build()
    {
        var built = new Scene(Name, isLive: false);
        try
        {
            if (Catalogue.SceneOf(Name) is not { } build) throw new InvalidOperationException($"There is no scene {Name}.");
            Scenes.BuildIn(built, () => { build(built); return built; });
            scene = built;
            Progress = 0.9f;
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error, $"Scene {Name}");
            HasFailed = true;
            IsDone = true;
            return false;
        }
    }
}
