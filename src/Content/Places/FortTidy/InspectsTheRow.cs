/*
 * Plays the sergeant's inspection as one endless routine. Started adds the walking and collar
 * clips and starts Inspect, which waits until IsOnTheMark and IsOn both hold, walks up by calling
 * Goes once a frame, plays the collar clip, walks back, and waits for the mark to be free again.
 * Mark and IsOn are set from outside; Mark has no usable default, so it has to be there before a
 * hero is first tested.
 */
namespace Tavrel.Content.Places;

/// <summary>The sergeant. Whoever stands still on the free mark when he is told to gets his collar put straight.</summary>
internal sealed class InspectsTheRow : Component
{
    private const float Pace = 1.3f, ArmsLength = 0.95f, Row = 1.8f;

    private static readonly Pose atTheCollar = new() { Chest = 6, Head = 8, ArmL = (62, 2, -16), ElbowL = 38, ArmR = (62, 2, -16), ElbowR = 38 };

    private static readonly Clip putsItStraight = new()
    {
        Name = "put a collar straight", Seconds = 2.6f,
        Keys =
        [
            (0, new()), (0.5f, atTheCollar), (0.9f, new() { Chest = 6, Head = (8, 0, 6), ArmL = (68, 2, -12), ElbowL = 30, ArmR = (56, 2, -20), ElbowR = 46 }),
            (1.3f, new() { Chest = 6, Head = (8, 0, -6), ArmL = (56, 2, -20), ElbowL = 46, ArmR = (68, 2, -12), ElbowR = 30 }), (1.7f, atTheCollar), (2.6f, new()),
        ],
    };

    /// <summary>Whether somebody is to stand there now.</summary>
    public Func<bool> IsOn = static () => false;

    public SceneObject Mark = null!;

    protected override void Started()
    {
        var clips = Object.Need<ClipPlayer>();
        clips.Add(Gaits.Walk, Gaits.Walk.Name);
        clips.Add(putsItStraight, putsItStraight.Name);
        // The clip at index 0 is the one he waits in, and is played again once he is back.
        StartRoutine(Inspect(clips, clips.Clips[0].Name));
    }

    private IEnumerator<Wait> Inspect(ClipPlayer clips, string waits)
    {
        var (place, turn) = (Position, Object.Yaw);
        while (true)
        {
            yield return Wait.Until(() => PlayerMainCharacterController.Instance is { HuntingEnemiesCount: 0 } hero && IsOnTheMark(hero) && IsOn());
            // Taken once: he goes to where the hero stood, even if the hero has left. From a post
            // 3 away he walks 2.05 and stops 0.95 short, after about 1.6 seconds.
            var recruit = PlayerMainCharacterController.Instance!.Position;
            clips.Play(Gaits.Walk.Name);
            while (Goes(recruit + Vector3.Normalize(place - recruit) * ArmsLength)) yield return Wait.Frame;
            Object.Yaw = Euler.Yaw(recruit - Position);
            clips.Play(putsItStraight.Name);
            yield return Wait.Seconds(putsItStraight.Seconds);
            clips.Play(Gaits.Walk.Name);
            while (Goes(place)) yield return Wait.Frame;
            Object.Yaw = turn;
            clips.Play(waits);
            // One collar to a visit: nothing starts again until the hero moves or is gone, or IsOn
            // turns false.
            yield return Wait.Until(() => PlayerMainCharacterController.Instance is not { } hero || !IsOnTheMark(hero) || !IsOn());
        }
    }

    private bool IsOnTheMark(PlayerMainCharacterController hero) =>
        Vector3.Distance(hero.Position, Mark.Position) < Row && hero.movementController.State == BaseMovementController.CharacterState.Idle;

    /// <returns>Whether he isn't there yet.</returns>
    private bool Goes(Vector3 to)
    {
        var way = to - Position;
        float step = Pace * GameTime.Delta;
        // He stops up to one step short, and a way of zero length returns here before it could be
        // normalized.
        if (way.Length() <= step) return false;
        Position += Vector3.Normalize(way) * step;
        Object.Yaw = Euler.Yaw(way);
        return true;
    }
}
