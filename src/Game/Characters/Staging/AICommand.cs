namespace Tavrel.Game.Characters;

/// <summary>An order to somebody of a staged scene.</summary>
public sealed record AICommand(AICommand.AnimationNames commandType, CharacterCommandReceiver? target = null, Vector3 destination = default)
{
    /// <summary>Each is also the name of a trigger in the state machine of those who obey.</summary>
    public enum AnimationNames
    {
        None = -1,
        Idle = 1, Walk, Run,
        TurnRight90 = 11, TurnRight180, TurnLeft90, TurnLeft180,
        Talk = 51,
        SitDown = 61, StandUp, Sitting,
    }

    public AICommand(AnimationNames commandType, Vector3 destination) : this(commandType, null, destination) { }
}

/// <summary>One animation, from one second of the timeline to another.</summary>
public readonly record struct AICommandClip(AICommand.AnimationNames AnimationName, float From, float To);

/// <summary>Tells somebody by the time of a director what to do.</summary>
public sealed class AICommandTrack(params AICommandClip[] clips)
{
    public IReadOnlyList<AICommandClip> Clips => clips;

    /// <summary>Without one the track moves nobody.</summary>
    public CharacterCommandReceiver? Binding { get; set; }

    /// <summary>Where clips overlap, each is applied in their order.</summary>
    public void ProcessFrame(float time)
    {
        if (Binding.OrNone() is not { } receiver) return;
        foreach (var clip in clips)
            if (time >= clip.From && time < clip.To) receiver.ApplyAnimation(clip.AnimationName);
    }
}
