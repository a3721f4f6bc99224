using System.Globalization;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

public static class CameraEvents
{
    /// <summary>Quests may send it; the camera doesn't answer.</summary>
    public const string MOVE_CAMERA_TO_GO_AND_BACK_TO_HERO = "MoveCameraToGOAndBackToHero";
    public const string MOVE_CAMERA_TO_POINT_AND_BACK_TO_HERO = "MoveCameraToPointAndBackToHero";
}

/// <summary>Leaving the hero for a while: to show something, or to listen to somebody. A new glide takes over from the last.</summary>
public sealed partial class CameraController : IQuestListener
{
    /// <summary>Seconds before a blast at which the camera sets out for it, and which it takes to come back.</summary>
    public const float SecondsToTurn = 0.7f;

    private const float FarthestLook = 32;

    /// <summary>Of the scene's usual distance, for a look at somebody, and of what it usually shows, for one at him and the hero.</summary>
    private const float CloseLook = 0.55f, LookAtBoth = 0.9f;

    /// <summary>Whoever comes from so far that he and the hero would be small in one picture is seen alone.</summary>
    private const float WidestLook = 44;

    /// <summary>Metres by which the view is raised for somebody twice as tall as a man, so that his name stays over him.</summary>
    private const float RoomOverhead = 2.2f;

    /// <summary>From farther than this nobody sees where the hero is while the camera glides back to him.</summary>
    private const float FarthestGlide = 12;

    /// <summary>The camera looks at something great, or at somebody who comes. No hint and no talk comes over it.</summary>
    public bool IsWitnessing { get; private set; }

    /// <summary>Who comes, while the view is with him.</summary>
    public SceneObject? Met { get; private set; }

    /// <summary>It looks at something and doesn't see the hero meanwhile.</summary>
    public bool IsAway => IsWitnessing && !showsBoth;

    private bool showsBoth;

    /// <summary>A way that the camera takes by itself. It doesn't follow the hero meanwhile.</summary>
    private Routine? glide;

    /// <summary>The short way of <see cref="MoveCameraToPosition"/>.</summary>
    private Routine? pan;

    /// <summary>Added to the camera's place for the close-up of a talk.</summary>
    public Vector3 dialogueOffset = new(-2, -10, -2);

    /// <summary>Added to the camera's angles for the close-up of a talk.</summary>
    public Vector3 dialogueOffsetRotation = new(-15, 0, 0);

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

    /// <summary>
    /// After a film. The keys are the player's at once, so he sees the hero at once too: from far away the camera cuts to him, and only draws back a little.
    /// </summary>
    public void ComeBackToHero(float time)
    {
        const float Nearer = 0.86f;
        if (target.OrNone() is { } hero && Vector3.Distance(Position, Home) > FarthestGlide) CutTo(hero.Position, Nearer);
        Begin(Blend(() => Home, Rotation, FOV, time, thenFollows: true, isSoft: true));
    }

    /// <summary>In a film: over that place, as the scene is usually seen.</summary>
    /// <param name="distance">As a share of the usual one.</param>
    public void GlideOver(Vector3 place, float distance, float time)
    {
        place += offset * distance;
        Begin(Blend(() => place, Rotation, FOV, time, thenFollows: false, isSoft: true));
    }

    /// <summary>
    /// For a film: that place, or one close to it from over which no edge of the picture cuts the hero. He is seen whole, or not at all. Somebody whom the
    /// film is about is in the middle.
    /// </summary>
    /// <param name="distance">As a share of the usual one.</param>
    public Vector3 FrameWhole(Vector3 place, float distance)
    {
        const float Shoulder = 0.45f, Most = 2.5f;
        var picture = new Vector2(MathF.Min(Camera.Aspect, 16 / 9f), Lens.BetweenBars) * MathF.Tan(Shown(FOV) / 2 * Euler.Degree);
        var turn = Euler.Of(Rotation);
        Vector3 right = Vector3.Transform(Vector3.UnitX, turn), up = Vector3.Transform(Vector3.UnitY, turn), ahead = Vector3.Transform(Vector3.UnitZ, turn);
        if (CutScene.InView is { } subject && subject.Get<ISpeaker>() != null)
        {
            // His middle is in the middle, however high the floor is on which he sits.
            var off = subject.Position + Vector3.UnitY * (Lens.Person / 2) - place;
            return place + right * Vector3.Dot(off, right) + up * Vector3.Dot(off, up);
        }
        if (PlayerMainCharacterController.Instance is not { } hero) return place;
        var feet = hero.Position - place - offset * distance;
        var head = feet + Vector3.UnitY * Lens.Person;
        float nearest = Vector3.Dot(head, ahead);
        if (nearest < 1) return place;

        // In metres: he is within the picture between the first edges, and out of it beyond the second. The view is moved by the shortest way to either.
        Vector2 within = picture * nearest, beyond = picture * Vector3.Dot(feet, ahead);
        Vector2 low = new(Vector3.Dot(feet, right) - Shoulder, Vector3.Dot(feet, up)), high = new(low.X + 2 * Shoulder, Vector3.Dot(head, up));
        Vector2? best = null;
        foreach (float x in (ReadOnlySpan<float>)[0, high.X - within.X, low.X + within.X, low.X - beyond.X, high.X + beyond.X])
            foreach (float y in (ReadOnlySpan<float>)[0, high.Y - within.Y, low.Y + within.Y, low.Y - beyond.Y, high.Y + beyond.Y])
            {
                var by = new Vector2(x, y);
                if (by.Length() < (best?.Length() ?? Most) && !IsCut(low - by, high - by)) best = by;
            }
        return best is { } way ? place + right * way.X + up * way.Y : place;

        bool IsCut(Vector2 from, Vector2 to)
        {
            const float Hair = 0.01f;
            bool isOut = from.X > beyond.X - Hair || from.Y > beyond.Y - Hair || to.X < Hair - beyond.X || to.Y < Hair - beyond.Y;
            return !isOut && (from.X < -within.X - Hair || from.Y < -within.Y - Hair || to.X > within.X + Hair || to.Y > within.Y + Hair);
        }
    }

    /// <summary>At once, as behind a curtain: over that place, as the scene is usually seen.</summary>
    /// <param name="distance">As a share of the usual one.</param>
    public void CutTo(Vector3 place, float distance)
    {
        isFollowTarget = false;
        DropLens();
        Position = place + offset * distance;
        Object.Angles = Rotation;
        Focus(FOV);
    }

    /// <summary>At once, over that place and through that lens, until <see cref="SetNormalMode"/>. A film that follows something calls it each frame.</summary>
    public void Show(Vector3 place, Lens lens)
    {
        glide?.Stop();
        isFollowTarget = false;
        DropLens();
        Position = place + lens.Offset(Rotation.Y);
        Object.Angles = Rotation with { X = lens.Pitch, Y = Rotation.Y + lens.Turn };
        Focus(lens.FieldOfView);
    }

    /// <summary>
    /// A short look at something great that is about to happen, such as a blast, and at the hero, who may be running from it. Not if it stays in the middle
    /// of the picture while he walks on, and not while somebody hunts him.
    /// </summary>
    /// <param name="stays">Seconds.</param>
    /// <param name="evenIfSeen">It is worth a look of its own, without the hero, wherever in the picture it is.</param>
    public void Witness(Vector3 place, float stays = 1.2f, bool evenIfSeen = false)
    {
        if (mainCamera == null || !isFollowTarget || CutScene.IsPlaying || QuestAlertUI.IsWindowOpen) return;
        if (Vector3.Distance(place, Home - offset) > FarthestLook || PlayerMainCharacterController.HasHunters) return;
        var walk = PlayerMainCharacterController.Instance?.movementController.Velocity ?? default;
        if (!evenIfSeen && IsSeenIn(SecondsToTurn) && IsSeenIn(SecondsToTurn + stays)) return;
        var behind = place - offset * ((place.Y - Home.Y + offset.Y) / offset.Y); // the ground there: so what stands high is in the middle of the picture too
        var both = evenIfSeen ? null : LensForBoth(place - walk * SecondsToTurn, Lens.Person);
        Begin(LookAt(Place, both?.FieldOfView ?? FOV, stays));
        IsWitnessing = true;
        showsBoth = both != null;

        Vector3 Place() => both is { } view && PlayerMainCharacterController.Instance is { } hero
            ? hero.Position + view.Spanning(place - hero.Position, Rotation.Y, Lens.Person, lens.Value, FreePart.InPlay).Offset(Rotation.Y) : behind + offset;

        bool IsSeenIn(float seconds) =>
            mainCamera.ToView(place + Vector3.UnitY - walk * seconds) is { X: > 0.25f and < 0.75f, Y: > 0.3f and < 0.7f };
    }

    /// <summary>Whether the view is free to turn to somebody there.</summary>
    public bool CanMeet(Vector3 place) =>
        mainCamera != null && !CutScene.IsPlaying && !QuestAlertUI.IsWindowOpen && Vector3.Distance(place, Home - offset) <= FarthestLook;

    /// <summary>
    /// A look at somebody who comes, from his first step, until the player strikes or somebody is upon the hero. He is seen too, unless the other comes
    /// from afar: then it also ends when the player sends him somewhere. Unlike <see cref="Witness"/>, it may follow a talk at once.
    /// </summary>
    public void Meet(SceneObject comer)
    {
        if (!CanMeet(comer.Position)) return;
        var both = LensForBoth(comer.Position, HeightOf(comer));
        Begin(Watch(comer, seconds: 1.7f, both));
        IsWitnessing = true;
        showsBoth = both != null;
        Met = comer;
    }

    /// <summary>Of who comes, with his name over him.</summary>
    private static float HeightOf(SceneObject comer) => Lens.Person * MathF.Max(1, comer.GetInChildren<Creature>()?.Model?.Size ?? 1) + 0.3f;

    /// <summary>The hero and somebody there, as near as that goes.</summary>
    private Lens? LensForBoth(Vector3 comer, float height)
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return null;
        var both = (Own with { FieldOfView = FOV * LookAtBoth }).Spanning(comer - hero.Position, Rotation.Y, height, lens.Value, FreePart.InPlay);
        return both.FieldOfView < WidestLook ? both : null;
    }

    /// <summary>A close look at somebody in his last moments, unless the hero walks on.</summary>
    public void StayWith(SceneObject dying, float seconds)
    {
        if (PlayerMainCharacterController.HasHunters || IsHeWalking) return;
        if (mainCamera == null || CutScene.IsPlaying || QuestAlertUI.IsWindowOpen || Vector3.Distance(dying.Position, Home - offset) > FarthestLook) return;
        Begin(Watch(dying, seconds, both: null));
        IsWitnessing = true;
    }

    /// <summary>By key or click.</summary>
    public static bool IsHeWalking => PlayerMainCharacterController.Instance is
        { movementController: { IsSteered: true } or { State: Characters.BaseMovementController.CharacterState.Moving } };

    /// <summary>
    /// Whoever fights has to see the hero, and whoever runs where he runs to. One who has just come isn't upon him before the player has seen who it is.
    /// </summary>
    private static bool IsHeBusy(float seen)
    {
        const float SecondsToKnowHim = 0.7f;
        return PlayerMainCharacterController.Instance is { } hero && (hero.IsAttacking || seen > SecondsToKnowHim && (hero.IsPressed || IsHeWalking));
    }

    /// <summary>Whoever was already walking may go on. Once the player wants something else, he has to see the hero.</summary>
    /// <param name="both">None if only the other is seen.</param>
    private IEnumerator<Wait> Watch(SceneObject comer, float seconds, Lens? both)
    {
        const float SecondsThere = 0.6f, SecondsBack = 0.5f, SecondsBackInAHurry = 0.3f;
        var last = comer.Position;
        float height = HeightOf(comer), taller = comer.GetInChildren<Creature>() is { Model: { } body } ? MathF.Max(0, body.Size - 1) : 0;
        bool wasWalking = IsHeWalking;
        float seen = 0;
        for (var there = Blend(Beside, Rotation, both?.FieldOfView ?? FOV, SecondsThere, thenFollows: false, isSoft: true); !IsHeBusy(seen) && there.MoveNext();)
            yield return there.Current;
        for (; seen < seconds && !QuestAlertUI.IsWindowOpen && !IsHeBusy(seen) && (both != null || wasWalking || !IsHeWalking); seen += GameTime.Delta)
        {
            wasWalking &= IsHeWalking;
            Position = Beside();
            yield return Wait.Frame;
        }
        float secondsBack = IsHeBusy(seen) ? SecondsBackInAHurry : SecondsBack;
        for (var back = Blend(() => Home, Rotation, FOV, secondsBack, thenFollows: true, isSoft: true); back.MoveNext();) yield return back.Current;
        IsWitnessing = false;
        Met = null;

        Vector3 Beside()
        {
            last = comer.OrNone()?.Position ?? last;
            if (both is not { } view || PlayerMainCharacterController.Instance is not { } hero) return last + offset * CloseLook + Vector3.UnitY * (taller * RoomOverhead);
            return hero.Position + view.Spanning(last - hero.Position, Rotation.Y, height, lens.Value, FreePart.InPlay).Offset(Rotation.Y);
        }
    }

    private IEnumerator<Wait> LookAt(Func<Vector3> place, float fieldOfView, float seconds)
    {
        for (var there = Blend(place, Rotation, fieldOfView, SecondsToTurn, thenFollows: false, isSoft: true); there.MoveNext();) yield return there.Current;
        for (float seen = 0; seen < seconds; seen += GameTime.Delta)
        {
            Position = place() + jitter;
            yield return Wait.Frame;
        }
        for (var back = Blend(() => Home, Rotation, FOV, SecondsToTurn, thenFollows: true, isSoft: true); back.MoveNext();) yield return back.Current;
        IsWitnessing = false;
    }

    private Vector3 Over(Vector3 point) => new(point.X + offset.X, Position.Y, point.Z + offset.Z);

    private void Begin(IEnumerator<Wait> steps)
    {
        glide?.Stop();
        pan?.Stop();
        isFollowTarget = IsWitnessing = showsBoth = false;
        Met = null;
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
