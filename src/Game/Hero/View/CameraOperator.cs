using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// Says where the camera looks while the hero plays. It stays with him; for moments in which he stands still anyway, an
/// occasion (<see cref="Choose"/>) has a low and long lens of its own (<see cref="Use"/>). A turn of the wheel sends that away until the next occasion.
/// </summary>
public sealed class CameraOperator : Component
{
    /// <summary>Seconds in which the view turns to somebody who speaks and back, and in which it goes anywhere else.</summary>
    private const float Quick = 0.5f, Usual = 1.5f;

    /// <summary>
    /// Seconds for which it stays where it is, since the player may click again, or somebody may have one thing more to say; and so many at most while words
    /// wait to be said, or while the player takes aim.
    /// </summary>
    private const float Pause = 0.8f, LongPause = 3;

    /// <summary>Seconds for which whoever arrives is looked at.</summary>
    private const float OfArrival = 2;

    private enum Occasion { None, Arrival, Talk, Death }

    private CameraController rig = null!;
    private SceneObject viewpoint = null!;
    private Vector3 lead, leadSpeed, knocked;
    private readonly InView view = new();
    private Occasion now, overruled;
    private ISpeaker? inTalk;
    private Vector3? shown;

    private double arrived = double.PositiveInfinity, talked = double.NegativeInfinity, framed;
    private double clicked = double.NegativeInfinity, aimed = double.NegativeInfinity;
    private Vector2 pointer;

    /// <summary>For moments in which nothing happens.</summary>
    public Lens Still = new(27, 25, 16);

    /// <summary>For still moments in which something stands between the lens and the hero.</summary>
    public Lens Raised = new(38, 25, 16);

    public static CameraOperator? Instance => CameraController.Instance.OrNone()?.Object.Get<CameraOperator>();

    /// <summary>What a talk is about, if its words lie over it. The view makes room for it beside them.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Knocks the view in the direction of a blow. It comes back at once.</summary>
    public void Knock(Vector3 by) => knocked = by;

    protected override void Started()
    {
        rig = Object.Need<CameraController>();
        viewpoint = new("Viewpoint");
    }

    protected override void LateFrame()
    {
        const float Settles = 13;
        rig.IsHeldStill = false;
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        if (PlayerMainCharacterController.IsInPlace) Direct(hero);
        knocked *= MathF.Exp(-Settles * GameTime.RealDelta);

        // A body may lie far from where its owner will rise.
        viewpoint.Position = hero.IsDead ? hero.Resting : hero.Position;
        viewpoint.Position += lead + knocked;
        if (rig.target == hero.Object) rig.target = viewpoint;
    }

    private void Direct(PlayerMainCharacterController hero)
    {
        if (pointer != Controls.Pointer) aimed = GameTime.RealNow;
        pointer = Controls.Pointer;
        if (Controls.PointerWasPressed) clicked = GameTime.RealNow;
        if (!rig.isFollowTarget)
        {
            now = Occasion.None; // whoever has taken the camera gives it back with the scene's lens
            Rest();
            return;
        }
        if (double.IsPositiveInfinity(arrived)) arrived = GameTime.RealNow;
        float there = rig.IsWitnessing ? CameraController.SecondsToTurn : Usual;
        view.Follow(hero, rig);
        rig.Breadth = view.Breadth;
        if (now == Occasion.None) LeadTo(view.Lead + WayAhead(hero.movementController.Velocity), there);
        else LeadTo(default, Quick); // such a lens has its own place for him

        var next = Choose(hero);
        if (next != overruled) overruled = Occasion.None;
        if (Controls.Wheel != 0 && !Controls.IsInWindow) overruled = next;
        if (overruled != Occasion.None) next = Occasion.None;
        else if (next == Occasion.None && !PlayerMainCharacterController.HasHunters && IsHeldBack(hero)) return;
        if (next != now || IsAnotherLookDue(hero)) Use(next, hero);
    }

    /// <summary>To where it leads while there is nothing to see.</summary>
    private void Rest() => (lead, leadSpeed) = (HerosPlace.Lead(rig.Present, rig.Rotation.Y), default);

    /// <summary>Over his head he sees less far than to his feet: whoever goes up the picture in calm sees as much farther.</summary>
    private Vector3 WayAhead(Vector3 walk)
    {
        const float Farther = 1, Standing = 0.5f;
        if (PlayerMainCharacterController.HasHunters || walk.Length() < Standing) return default;
        var up = Vector3.Transform(Vector3.UnitZ, Euler.Of(rig.Rotation.Y));
        return up * (Farther * MathF.Max(0, 2 * Vector3.Dot(Vector3.Normalize(walk), up) - 1));
    }

    /// <summary>As a spring that doesn't swing: it sets out as gently as it arrives.</summary>
    /// <param name="goal">From the hero.</param>
    private void LeadTo(Vector3 goal, float there)
    {
        float seconds = MathF.Min(GameTime.RealDelta, 0.1f), pull = 4 / there, damping = 1 + pull * seconds;
        leadSpeed = (leadSpeed + (goal - lead) * (pull * pull * seconds)) / (damping * damping);
        lead += leadSpeed * seconds;
    }

    // ---- What happens ----

    private Occasion Choose(PlayerMainCharacterController hero)
    {
        if (hero.IsDead) return Occasion.Death;
        if (QuestWindows.IsTalk)
        {
            talked = GameTime.RealNow;

            // Thoughts and calls from afar are many: the view stays as it is, unless they lie over what they are about, or are solemn.
            bool isSeen = PlayerMainCharacterController.HasHunters
                || !IsBesideASpeaker(hero) && Subject == null && QuestAlertUI.Instance is not { IsSolemn: true };
            bool isNearerThanHeSpeaks = now == Occasion.Arrival && TalkStance.Partner != null; // whoever calls across the yard would be out of the picture
            if (isSeen) return overruled != Occasion.None ? overruled : isNearerThanHeSpeaks ? Occasion.None : now;
            arrived = double.NegativeInfinity;
            return Occasion.Talk;
        }
        if (now == Occasion.Talk && QuestWindows.IsAnyVisible) return Occasion.Talk;
        if (hero.movementController.IsSteered || hero.movementController.State != BaseMovementController.CharacterState.Idle) arrived = double.NegativeInfinity;
        return GameTime.RealNow - arrived < OfArrival && !FightWatch.IsOn ? Occasion.Arrival : Occasion.None;
    }

    /// <summary>From near by, whoever calls from the other end of the yard would be half out of the picture.</summary>
    private static bool IsBesideASpeaker(PlayerMainCharacterController hero)
    {
        const float Beside = 4.5f;
        return TalkStance.Partner is Component partner && Vector3.Distance(partner.Position, hero.Position) < Beside;
    }

    /// <summary>Whether the view doesn't go back yet: the player hits what he clicks on, and whoever has just spoken may go on.</summary>
    private bool IsHeldBack(PlayerMainCharacterController hero)
    {
        rig.IsHeldStill = GameTime.RealNow - clicked < Pause;
        return now != Occasion.None && rig.IsHeldStill
            || now == Occasion.Talk && HasJustTalked && !hero.movementController.IsSteered;
    }

    private bool HasJustTalked
    {
        get
        {
            bool isMoreToCome = QuestAlertUI.Instance is { alertMessagesList.Count: > 0 } || GameTime.RealNow - aimed < Pause;
            return GameTime.RealNow - talked < (isMoreToCome ? LongPause : Pause);
        }
    }

    /// <summary>Whether the same occasion wants another lens by now.</summary>
    private bool IsAnotherLookDue(PlayerMainCharacterController hero) => now switch
    {
        Occasion.Talk => !IsWellFramed(hero),
        Occasion.Death => GameTime.RealNow > framed + Usual,
        _ => false,
    };

    /// <summary>Whether both heads are clear of the edges and of the windows. Whoever takes the word or walks up brings the camera along.</summary>
    private bool IsWellFramed(PlayerMainCharacterController hero)
    {
        if (TalkStance.Partner is not { } speaker) return Subject == null || Subject == shown;
        if (speaker == inTalk && (rig.IsChangingLens || GameTime.RealNow < framed + Usual)) return true;
        return !rig.IsChangingLens && AreInPicture(speaker, hero);
    }

    private bool AreInPicture(ISpeaker speaker, PlayerMainCharacterController hero) =>
        IsInPicture(speaker.Position + Vector3.UnitY * (HeightOf(speaker) - 0.3f)) && IsInPicture(hero.Position + Vector3.UnitY * (Lens.Person - 0.3f));

    private bool IsInPicture(Vector3 head) => rig.mainCamera!.ToView(head) is { X: > 0.33f and < 0.76f, Y: > 0.4f and < 0.88f };

    private static float HeightOf(ISpeaker speaker) =>
        speaker is Component { Object: var person } && person.Get<Creature>()?.Model is { } model ? Lens.Person * MathF.Max(model.Size, 1) : Lens.Person;

    // ---- Through which lens ----

    private void Use(Occasion next, PlayerMainCharacterController hero)
    {
        bool hasFallen = now == Occasion.Death;
        float back = now == Occasion.Talk ? Quick : Usual; // after a talk he is about to walk on
        now = next;
        framed = GameTime.RealNow;
        switch (now)
        {
            case Occasion.None: rig.Use(null, back); break;
            case Occasion.Talk: FrameTalk(hero); break;
            case Occasion.Death: FrameBody(hero, hasFallen); break;
            default: rig.Use(StillLens(hero.Position), seconds: 0); break; // he is first seen so
        }
    }

    /// <summary>The lowest that shows him and what is round him; the scene's own where trees would fill the picture of each.</summary>
    private Lens? StillLens(Vector3 person)
    {
        if (!rig.IsBlocked(Still, person)) return Still;
        return rig.IsBlocked(Raised, person) ? null : Raised;
    }

    /// <summary>The hero and who speaks to him, or what he thinks of. When another takes the word, the camera turns to that one.</summary>
    private void FrameTalk(PlayerMainCharacterController hero)
    {
        inTalk = TalkStance.Partner;
        shown = Subject;
        var stand = inTalk is { } partner ? TalkStance.PlaceBefore(partner.Position, hero.Position) : hero.Position;
        rig.Use(rig.TalkLensFor(stand, inTalk?.Position ?? Subject, inTalk is { } tall ? HeightOf(tall) : Lens.Person) ?? Still, Quick);
    }

    /// <summary>Once as he falls, and once more when he lies.</summary>
    private void FrameBody(PlayerMainCharacterController hero, bool hasFallen)
    {
        const float AtHisSide = 5;
        if (hasFallen) framed = double.PositiveInfinity;
        if (hero.Object.Get<Creature>() is not { } body) return;
        var killers = World.FindAll<EnemyCharacterController>().FindAll(one => !one.IsDead && Vector3.Distance(one.Position, hero.Position) < AtHisSide);
        rig.Use(rig.LensForBody(Still, hero.Position, killers.ConvertAll(static one => one.Position),
            Lifted(Bone.Hips), Lifted(Bone.Head), Lifted(Bone.Neck), Lifted(Bone.FootL)), Usual);

        Vector3 Lifted(Bone bone) => body.Joint(bone) + Vector3.UnitY * 0.1f;
    }
}
