using Tavrel.Game.Characters;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// Chooses a lens for what happens to the hero: nearer while he fights, and low and long for the moments in which he stands still.
/// A turn of the wheel sends it away until the next occasion.
/// </summary>
public sealed class CameraOperator : Component
{
    private const float SecondsOfFight = 0.5f, SecondsOfStill = 0.9f, SecondsBack = 1.5f, SecondsBetweenFrames = 1.5f;
    private const float Near = 6, InRangeOfGuns = 10, GunsReach = 3, Giant = 3.2f, AfterTheLast = 2, OfVictory = 1.8f, OfArrival = 2;

    /// <summary>Seconds after a click for which the view doesn't go back by itself: the next click may already be on its way.</summary>
    private const float AfterAClick = 0.7f;

    /// <summary>The share of the way to those who fight him by which the view leads, at most so far, and how fast.</summary>
    private const float Leads = 0.45f, FarthestLead = 1.8f, LeadSpeed = 2.5f;

    private enum Occasion { None, Fight, Victory, Arrival, Talk, Death }

    private CameraController rig = null!;
    private Occasion now, overruled;
    private double hunted = double.NegativeInfinity, won = double.NegativeInfinity, arrived = double.PositiveInfinity, clicked = double.NegativeInfinity;
    private double nextFrame;
    private int standing;
    private ISpeaker? inTalk;

    /// <summary>From so high that neither of two who strike at each other hides the other, whichever way they stand.</summary>
    public Lens Fight = new(52, 17.3f, 24.9f, Height: 1.2f);

    /// <summary>For moments in which nothing happens.</summary>
    public Lens Still = new(27, 25, 16);

    /// <summary>For still moments in which something stands between the lens and the hero.</summary>
    public Lens Raised = new(38, 25, 16);

    protected override void Created() => rig = Object.Need<CameraController>();

    protected override void LateFrame()
    {
        rig.IsHeldStill = false;
        if (PlayerMainCharacterController.Instance is not { } hero || !PlayerMainCharacterController.IsInPlace) return;
        if (!rig.isFollowTarget)
        {
            rig.Lean = default;
            now = Occasion.None; // whoever has taken the camera gives it back with the scene's lens
            return;
        }

        Look(hero);
        var next = Choose(hero);
        rig.Body = next == Occasion.Death ? hero.Object.Get<RagdollDie>()?.Middle : null;
        if (next != overruled) overruled = Occasion.None;
        if (Controls.Wheel != 0 && !Controls.IsInWindow) overruled = next;
        if (overruled != Occasion.None) next = Occasion.None;
        if (Controls.PointerWasPressed) clicked = GameTime.RealNow;
        bool goesBack = next == Occasion.None && overruled == Occasion.None && standing == 0;
        rig.IsHeldStill = goesBack && GameTime.RealNow - clicked < AfterAClick;
        if (goesBack && rig.IsHeldStill && now != Occasion.None) return;
        bool hasFallen = now == Occasion.Death && GameTime.RealNow > nextFrame;
        if (next == now && !hasFallen && (now != Occasion.Talk || IsWellFramed(hero))) return;
        now = next;
        switch (now)
        {
            case Occasion.None: rig.Use(null, SecondsBack); break;
            case Occasion.Fight: rig.Use(Fight, SecondsOfFight); break;
            case Occasion.Talk: Frame(hero); break;
            case Occasion.Death: FrameBody(hero, hasFallen); break;
            default: rig.Use(StillLens(hero.Position), SecondsOfStill); break;
        }
    }

    /// <summary>The lowest that shows him and what is round him; the scene's own where trees would fill the picture of each.</summary>
    private Lens? StillLens(Vector3 person)
    {
        if (!rig.IsBlocked(Still, person)) return Still;
        return rig.IsBlocked(Raised, person) ? null : Raised;
    }

    /// <summary>Whether both heads are clear of the edges and of the windows. Whoever takes the word or walks up brings the camera along.</summary>
    private bool IsWellFramed(PlayerMainCharacterController hero)
    {
        if (TalkStance.Partner is not { } speaker) return true;
        if (speaker == inTalk && (rig.IsChangingLens || GameTime.RealNow < nextFrame)) return true;
        return !rig.IsChangingLens && IsInPicture(speaker.Position + Vector3.UnitY * (HeightOf(speaker) - 0.3f))
            && IsInPicture(hero.Position + Vector3.UnitY * (Lens.Person - 0.3f));
    }

    private bool IsInPicture(Vector3 head) => rig.mainCamera!.ToView(head) is { X: > 0.33f and < 0.76f, Y: > 0.4f and < 0.95f };

    private static float HeightOf(ISpeaker speaker) =>
        speaker is Component { Object: var person } && person.Get<Creature>()?.Model is { } model ? Lens.Person * MathF.Max(model.Size, 1) : Lens.Person;

    /// <summary>Once as he falls, and once more when he lies.</summary>
    private void FrameBody(PlayerMainCharacterController hero, bool hasFallen)
    {
        nextFrame = hasFallen ? double.PositiveInfinity : GameTime.RealNow + SecondsBetweenFrames;
        if (hero.Object.Get<Creature>() is not { } body) return;
        rig.Use(rig.LensForBody(Still, hero.Position, Lifted(Bone.Hips), Lifted(Bone.Head), Lifted(Bone.Neck), Lifted(Bone.FootL)), SecondsOfStill);

        Vector3 Lifted(Bone bone) => body.Joint(bone) + Vector3.UnitY * 0.1f;
    }

    /// <summary>The hero and who speaks to him. When another takes the word, the camera turns to that one.</summary>
    private void Frame(PlayerMainCharacterController hero)
    {
        inTalk = TalkStance.Partner;
        nextFrame = GameTime.RealNow + SecondsBetweenFrames;
        var stand = inTalk is { } partner ? TalkStance.PlaceBefore(partner.Position, hero.Position) : hero.Position;
        rig.Use(rig.TalkLensFor(stand, inTalk?.Position, inTalk is { } tall ? HeightOf(tall) : Lens.Person) ?? Still, SecondsOfFight);
    }

    /// <summary>Who is after him, and whether the last of them has just fallen. Whoever shoots or towers over him is better seen from afar.</summary>
    private void Look(PlayerMainCharacterController hero)
    {
        if (double.IsPositiveInfinity(arrived)) arrived = GameTime.RealNow;
        int hunters = 0, seen = 0;
        Vector3 fight = default;
        bool needsRoom = false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            float away = Vector3.Distance(enemy.Position, hero.Position);
            needsRoom |= away < InRangeOfGuns && (legs.CloseAttackRange > GunsReach
                || enemy is EnemyCharacterController { DetectedIconPoint.LocalPosition.Y: > Giant });
            if (away < Near) hunters++;
            if (away > InRangeOfGuns) continue;
            fight += enemy.Position - hero.Position;
            seen++;
        }

        if (hunters == 0 && standing > 0 && hero.enemyTarget == null) won = GameTime.Now;
        standing = hunters;
        LeadTo(seen > 0 && !hero.IsDead && !QuestWindows.IsAnyVisible ? fight / seen * Leads : default);
        if (needsRoom || won == GameTime.Now) hunted = double.NegativeInfinity;
        else if (hunters > 0) hunted = GameTime.Now;
    }

    /// <summary>The middle of a fight is the middle of the picture, so that nobody strikes from behind the words or the buttons.</summary>
    private void LeadTo(Vector3 lead)
    {
        lead.Y = 0;
        if (lead.Length() > FarthestLead) lead *= FarthestLead / lead.Length();
        rig.Lean = Vector3.Lerp(rig.Lean, lead, MathF.Min(LeadSpeed * GameTime.RealDelta, 1));
    }

    private Occasion Choose(PlayerMainCharacterController hero)
    {
        if (hero.IsDead) return Occasion.Death;
        if (QuestWindows.Alert is { IsVisible: true }) return Occasion.Talk;
        if (hero.movementController.State != BaseMovementController.CharacterState.Idle) arrived = double.NegativeInfinity;
        if (hero.movementController.IsSteered) won = arrived = double.NegativeInfinity;
        if (GameTime.Now - won < OfVictory) return Occasion.Victory;
        if (GameTime.Now - hunted < AfterTheLast) return Occasion.Fight;
        return GameTime.RealNow - arrived < OfArrival ? Occasion.Arrival : Occasion.None;
    }
}
