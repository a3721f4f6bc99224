namespace Tavrel.Engine.Animation;

/// <summary>Plays single clips, with their events. Switching it on starts the first one.</summary>
public sealed class ClipPlayer : Component, IPoser
{
    private readonly Playhead head = new();

    /// <summary>The first is played when no name is given.</summary>
    public List<(string Name, Clip Clip)> Clips { get; init; } = [];
    public bool PlaysOnStart { get; set; } = true;
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game stands still, as windows do.</summary>
    public bool UsesRealTime { get; set; }

    public bool IsPlaying => head.Clip != null && !head.HasEnded;

    /// <summary>Adds a clip, or replaces the one of that name.</summary>
    public void Add(Clip clip, string name)
    {
        Clips.RemoveAll(known => known.Name == name);
        Clips.Add((name, clip));
    }

    /// <returns>False when there is no such clip.</returns>
    public bool Play(string? name = null)
    {
        foreach (var (known, clip) in Clips)
            if (name is null || known == name)
            {
                head.Begin(clip);
                return true;
            }
        return false;
    }

    /// <summary>Stays where it is.</summary>
    public void Stop() => head.Begin(null);

    public void Fill(Pose pose) => head.Clip?.Sample(head.Time, pose);

    protected internal override void Created() => World.System<AnimationSystem>();

    protected internal override void SwitchedOn()
    {
        if (PlaysOnStart) Play();
    }

    internal void Advance() => head.GoOn(this, (UsesRealTime ? GameTime.RealDelta : GameTime.Delta) * Speed);
}
