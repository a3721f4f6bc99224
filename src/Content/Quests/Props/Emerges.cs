namespace Tavrel.Content.Quests;

/// <summary>A thing that a quest puts before the player's eyes takes shape within a moment, instead of jumping into the picture.</summary>
internal sealed class Emerges : Component
{
    private const float Seconds = 0.9f;

    private readonly List<Prop> parts = [];
    private float age;

    /// <summary>People come as they are: they mostly take the place of somebody.</summary>
    public static void Let(SceneObject thing)
    {
        if (Camera.Main is not { } camera || LocationLoader.Instance is { IsShown: true } || thing.GetInChildren<Creature>() != null) return;
        if (camera.ToView(thing.Position) is { X: > -0.1f and < 1.1f, Y: > -0.1f and < 1.1f }) thing.GetOrAdd<Emerges>();
    }

    protected override void Created()
    {
        Object.GetAllInChildren(parts);
        parts.RemoveAll(static part => part.Fade > 0);
        Show();
    }

    protected override void SwitchedOff() => End();

    protected override void Frame()
    {
        age += GameTime.SceneryDelta / Seconds;
        if (age < 1) Show();
        else End();
    }

    private void Show()
    {
        foreach (var part in parts) part.Fade = MathF.Max(0, 0.98f - age);
    }

    private void End()
    {
        foreach (var part in parts)
            if (part != null) part.Fade = 0;
        Destroy();
    }
}
