using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>A short look at something great, or at somebody who comes, from which it goes back to the hero by itself.</summary>
public sealed partial class CameraController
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

    /// <summary>The camera looks at something great, or at somebody who comes. No hint and no talk comes over it.</summary>
    public bool IsWitnessing { get; private set; }

    /// <summary>Who comes, while the view is with him.</summary>
    public SceneObject? Met { get; private set; }

    /// <summary>It looks at something and doesn't see the hero meanwhile.</summary>
    public bool IsAway => IsWitnessing && !showsBoth;

    private bool showsBoth;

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
}
