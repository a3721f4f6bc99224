using System.Globalization;

namespace Tavrel.Game.Hero;

public static class CameraEvents
{
    /// <summary>Quests may send it; the camera doesn't answer.</summary>
    public const string MOVE_CAMERA_TO_GO_AND_BACK_TO_HERO = "MoveCameraToGOAndBackToHero";
    public const string MOVE_CAMERA_TO_POINT_AND_BACK_TO_HERO = "MoveCameraToPointAndBackToHero";
}

/// <summary>Leaving the hero for a while, to show a place or to listen to somebody. A new glide takes over from the last.</summary>
public sealed partial class CameraController : IQuestListener
{
    /// <summary>A way that the camera takes by itself. It doesn't follow the hero meanwhile.</summary>
    private Routine? glide;

    /// <summary>The short way of <see cref="MoveCameraToPosition"/>.</summary>
    private Routine? pan;

    /// <summary>Added to the camera's place for the close-up of a talk.</summary>
    public Vector3 dialogueOffset = new(-2, -10, -2);

    /// <summary>Added to the camera's angles for the close-up of a talk.</summary>
    public Vector3 dialogueOffsetRotation = new(-15, 0, 0);

    /// <summary>A film or a talk has it, until it is on its way back to the hero.</summary>
    private bool isLent;

    /// <summary>Where the camera stands while it follows the hero.</summary>
    private Vector3 Home => target != null ? target.Position + offset : Position;

    protected override void SwitchedOn() => QuestBus.Listen(this, CameraEvents.MOVE_CAMERA_TO_POINT_AND_BACK_TO_HERO);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    public void Heard(QuestMessage message)
    {
        if (StringToVector3(message.Parameter) is { } point) MoveCameraToPointAndBackToHero(point, 4);
        else Log.Warn($"{message} names no point.");
    }

    /// <summary>Reads "(1, 2, 3)", with or without the brackets; none for anything else.</summary>
    public static Vector3? StringToVector3(string text)
    {
        string[] parts = (text is ['(', .. var inner, ')'] ? inner : text).Split(',');
        if (parts.Length < 3) return null;
        bool isPoint = Read(parts[0], out float x) & Read(parts[1], out float y) & Read(parts[2], out float z);
        return isPoint ? new(x, y, z) : null;

        static bool Read(string part, out float number) =>
            float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
    }

    /// <param name="speed">The share of the remaining way that it goes in a second.</param>
    public void MoveCameraToPointAndBackToHero(Vector3 pos, float speed) => Begin(Visit(Over(pos), speed));

    /// <summary>Leaves following and other glides alone, so it only shows while the camera doesn't follow or is switched off.</summary>
    public void MoveCameraToPosition(Vector3 pos)
    {
        pan?.Stop();
        pan = StartRoutine(Pan(Position, Over(pos)));
    }

    public void SetDialogueMode(float time) => SetDialogueMode(dialogueOffset, dialogueOffsetRotation, time);

    /// <summary>The camera stays there until <see cref="SetNormalMode"/>. An offset that is none is the camera's own, which fits its angle.</summary>
    public void SetDialogueMode(Vector3? dOffset, Vector3? dOffsetRotation, float time)
    {
        // Always from the hero: close-ups must not add up, and he is in the middle of them.
        var place = (PlayerMainCharacterController.Instance?.Position + offset ?? Home) + (dOffset ?? dialogueOffset);
        Begin(Blend(() => place, Rotation + (dOffsetRotation ?? dialogueOffsetRotation), FOV, time, thenFollows: false));
    }

    /// <summary>Both of them in the scene's lens for talks, if it has one; otherwise its usual close-up.</summary>
    public void SetDialogueMode(Vector3 speaker, float time)
    {
        var hero = PlayerMainCharacterController.Instance;
        var stand = hero == null ? default : TalkStance.PlaceBefore(speaker, hero.Position);
        if (hero == null || TalkLensFor(stand, speaker) is not { } lens)
        {
            SetDialogueMode(time);
            return;
        }
        var place = stand + lens.Offset(Rotation.Y);
        Begin(Blend(() => place, Rotation with { X = lens.Pitch, Y = Rotation.Y + lens.Turn }, lens.FieldOfView, time, thenFollows: false, isSoft: true));
    }

    public void SetNormalMode(float time) => Begin(Blend(() => Home, Rotation, FOV, time, thenFollows: true));

    private Vector3 Over(Vector3 point) => new(point.X + offset.X, Position.Y, point.Z + offset.Z);

    private void Begin(IEnumerator<Wait> steps)
    {
        glide?.Stop();
        pan?.Stop();
        isFollowTarget = isLent = false;
        DropLens();
        glide = StartRoutine(steps);
    }

    private IEnumerator<Wait> Pan(Vector3 from, Vector3 to)
    {
        const float Seconds = 0.2f;
        yield return Wait.Frame;
        for (float elapsed = 0; elapsed < Seconds; elapsed += GameTime.Delta)
        {
            Position = Vector3.Lerp(from, to, elapsed / Seconds);
            yield return Wait.Frame;
        }
        Position = to;
    }

    private IEnumerator<Wait> Visit(Vector3 place, float speed)
    {
        while (Vector3.DistanceSquared(Position, place) > 0.01f)
        {
            Position = Vector3.Lerp(Position, place, MathF.Min(GameTime.Delta * speed, 1));
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(0.5f);

        // The hero may be walking meanwhile: it is the way to him that shrinks.
        for (var away = Position - Home; away.LengthSquared() > 0.01f; away *= 1 - MathF.Min(GameTime.Delta * speed, 1))
        {
            Position = Home + away;
            yield return Wait.Frame;
        }
        isFollowTarget = true;
    }

    /// <summary>In real time: the game all but stands still while people talk.</summary>
    /// <param name="isSoft">It sets out and comes to rest slowly.</param>
    private IEnumerator<Wait> Blend(Func<Vector3> place, Vector3 angles, float fieldOfView, float time, bool thenFollows, bool isSoft = false)
    {
        isLent = !thenFollows;
        yield return Wait.Frame;
        var from = Position;
        var turnFrom = Object.Rotation;
        var turnTo = Euler.Of(angles);
        float widthFrom = lastFieldOfView;
        for (float elapsed = 0; elapsed < time; elapsed += GameTime.RealDelta)
        {
            float share = elapsed / time;
            if (isSoft) share *= share * (3 - 2 * share);
            Position = Vector3.Lerp(from, place(), share);
            Object.Rotation = Quaternion.Slerp(turnFrom, turnTo, share);
            Focus(float.Lerp(widthFrom, fieldOfView, share));
            yield return Wait.Frame;
        }
        Position = place();
        Object.Rotation = turnTo;
        Focus(fieldOfView);
        isFollowTarget = thenFollows;
    }
}
