namespace Tavrel.Engine.Animation;

/// <summary>At a time of its clip, the operation of this name is called on every component of the object that plays it.</summary>
public readonly record struct ClipEvent(float Time, string Name, object? Argument = null)
{
    public static implicit operator ClipEvent((float Time, string Name) e) => new(e.Time, e.Name);
    public static implicit operator ClipEvent((float Time, string Name, object Argument) e) => new(e.Time, e.Name, e.Argument);
}

/// <summary>A movement: a duration, what moves, and the events that make it count.</summary>
public sealed class Clip
{
    private readonly ClipEvent[] events = [];

    public required string Name { get; init; }
    public required float Seconds { get; init; }
    public bool Loops { get; init; }

    /// <summary>Leaves the legs to whatever the body is doing below, so that one can strike while walking.</summary>
    public bool UpperBody { get; init; }

    public ClipEvent[] Events { get => events; init => events = [.. value.OrderBy(e => e.Time)]; }

    /// <summary>Key poses of a body, at their times in seconds.</summary>
    public (float Time, Pose Pose)[] Keys { get; init; } = [];

    /// <summary>Instead of keys: fills a pose for a moment from 0 to 1.</summary>
    public Action<float, Pose>? Motion { get; init; }

    /// <summary>For all that has no body: doors, lids, windows. Sets the object that plays it to a moment from 0 to 1.</summary>
    public Action<SceneObject, float>? Moves { get; init; }

    /// <summary>Whether it says anything about a body.</summary>
    public bool HasPose => Motion != null || Keys.Length > 0;

    /// <summary>A copy of this clip with other events: one swing serves an axe and a rake.</summary>
    public Clip With(params ClipEvent[] events) => With(Seconds, events);

    /// <summary>A copy of this clip that takes that many seconds.</summary>
    public Clip With(float seconds, params ClipEvent[] events)
    {
        float stretch = seconds / Seconds;
        return new()
        {
            Name = Name, Seconds = seconds, Loops = Loops, UpperBody = UpperBody, Motion = Motion, Moves = Moves, Events = events,
            Keys = stretch == 1 ? Keys : Array.ConvertAll(Keys, key => (key.Time * stretch, key.Pose)),
        };
    }

    /// <summary>A copy of this clip in which the events of one name have another.</summary>
    public Clip Renaming(string from, string to) => With([.. events.Select(moment => moment.Name == from ? moment with { Name = to } : moment)]);

    /// <summary>The rest of the movement from a time on, with its events.</summary>
    public Clip From(float time) => new()
    {
        Name = Name, Seconds = Seconds - time, UpperBody = UpperBody,
        Events = [.. events.Where(moment => moment.Time >= time).Select(moment => moment with { Time = moment.Time - time })],
        Motion = (moment, pose) => Sample(time + moment * (Seconds - time), pose),
    };

    /// <summary>A copy of this clip that stands still for a while. Whatever comes after that moment is delayed as long.</summary>
    public Clip Held(float at, float seconds) => new()
    {
        Name = Name, Seconds = Seconds + seconds, UpperBody = UpperBody,
        Events = [.. events.Select(moment => moment.Time > at ? moment with { Time = moment.Time + seconds } : moment)],
        Motion = (moment, pose) =>
        {
            float time = moment * (Seconds + seconds);
            Sample(time < at ? time : MathF.Max(at, time - seconds), pose);
        },
    };

    /// <summary>From 0 to 1, for a playing time of any length.</summary>
    public float Moment(float time)
    {
        if (Seconds <= 0) return 1;
        if (Loops) return time / Seconds - MathF.Floor(time / Seconds);
        return Math.Clamp(time / Seconds, 0, 1);
    }

    public void Sample(float time, Pose into)
    {
        float moment = Moment(time);
        if (Motion != null) { Motion(moment, into); return; }
        if (Keys.Length == 0) return;
        time = moment * Seconds;
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        var before = Keys[Math.Max(next - 1, 0)];
        var after = Keys[Math.Min(next, Keys.Length - 1)];
        float span = after.Time - before.Time, t = span > 0 ? (time - before.Time) / span : 0;
        into.Mix(before.Pose, after.Pose, t * t * (3 - 2 * t));
    }
}
