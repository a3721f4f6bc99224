using static Tavrel.Game.Characters.AICommand;

namespace Tavrel.Content.Npcs;

/// <summary>People who go about their day, from one stop to the next and back to the first. They wait while the hero stands by them.</summary>
internal static class Rounds
{
    private const float Pace = 1.25f, SecondsToTurn = 0.5f, Notices = 1.7f;

    /// <summary>One state for each command, reached from anywhere by the trigger of its name.</summary>
    public static readonly StateMachine Machine = new()
    {
        States =
        [
            .. Enum.GetValues<AnimationNames>().Where(name => name != AnimationNames.None).Select(name => new ClipState($"{name}", ClipOf(name))
            {
                Tag = name is AnimationNames.Walk or AnimationNames.Run ? "" : "Idle", Speed = name == AnimationNames.Walk ? Pace / 1.5f : 1,
            }),
        ],
        Transitions =
        [
            .. Enum.GetValues<AnimationNames>().Where(name => name != AnimationNames.None)
                .Select(name => new Transition("*", $"{name}", $"{name}", name == AnimationNames.SitDown ? 0.7f : 0.25f)),
        ],
        Triggers = [.. Enum.GetNames<AnimationNames>()],
        Values = [("WeaponState", 0), ("IdleVariant", 0)],
    };

    /// <param name="stops">Where he goes, what he does there for how many seconds, and which way he looks. With 0 seconds he only passes.</param>
    public static SceneObject GoesRound(this SceneObject person, params (float X, float Z, AnimationNames Does, float Seconds, float Turn)[] stops)
    {
        List<AICommandClip> clips = [];
        List<Leg> legs = [];
        float time = 0;
        var from = Place(stops[^1]);
        foreach (var stop in stops)
        {
            var to = Place(stop);
            float arrives = time + Vector3.Distance(from, to) / Pace;
            clips.Add(new(AnimationNames.Walk, time, arrives));
            legs.Add(new(time, arrives, from, to, stop.Seconds > 0 ? stop.Turn : null));
            if (stop.Seconds > 0) clips.Add(new(stop.Does, arrives, arrives + stop.Seconds));
            time = arrives + stop.Seconds;
            from = to;
        }

        person.Need<NavObstacle>().Enabled = false;
        person.Need<Animator>().Controller = Machine;
        person.Add<Collider>(volume =>
        {
            volume.Form = ColliderShape.Sphere(Notices);
            volume.IsVolume = true;
        });
        var track = new AICommandTrack([.. clips]) { Binding = person.Add<CharacterCommandReceiver>() };
        person.Add<TimelineDirector>(director =>
        {
            director.Duration = time;
            director.Played += track.ProcessFrame;
            director.Played += now => Walk(person, legs, now);
        });
        return person;

        Vector3 Place((float X, float Z, AnimationNames, float, float) stop) => new(stop.X, person.Position.Y, stop.Z);
    }

    private static Clip ClipOf(AnimationNames name) => name switch
    {
        AnimationNames.Walk => Gaits.Walk,
        AnimationNames.Run => Gaits.Run,
        AnimationNames.SitDown or AnimationNames.Sitting => Postures.Seated,
        _ => Postures.Idle,
    };

    /// <summary>At a stop he is left alone, so that he can turn to the hero.</summary>
    private static void Walk(SceneObject person, List<Leg> legs, float now)
    {
        if (legs.Find(leg => now >= leg.Leaves && now < leg.Arrives) is not { } way) return;
        person.Position = Vector3.Lerp(way.From, way.To, (now - way.Leaves) / (way.Arrives - way.Leaves));
        float heading = Euler.Yaw(way.To - way.From), turned = way.Turn is { } turn ? Math.Clamp(1 - (way.Arrives - now) / SecondsToTurn, 0, 1) : 0;
        person.Yaw = heading + turned * MathF.IEEERemainder((way.Turn ?? 0) - heading, 360);
    }

    /// <param name="Turn">Which way he looks when he arrives; null where he only passes.</param>
    private sealed record Leg(float Leaves, float Arrives, Vector3 From, Vector3 To, float? Turn);
}
