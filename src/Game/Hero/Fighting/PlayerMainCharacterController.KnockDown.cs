using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>A heavy blow or a blast throws the hero down; a second later he gets up where he lies.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float SecondsDown = 1;

    /// <summary>Seconds in which his limbs go over from how he fell to how he gets up.</summary>
    private const float SoftlyDown = 0.15f;

    /// <summary>So long after he has got up the player sees what comes at him, and can answer it.</summary>
    private const float SecondsToFindHisFeet = 0.35f;

    /// <summary>So long after he has got up enemies strike him with no more than an ordinary blow, or among several heavy ones he would only ever lie there.</summary>
    private const float SecondsOnHisFeet = 4;

    /// <summary>After words or a film the player has the controls for so long before a blow is raised. He sees it coming, and it lands two seconds after them.</summary>
    private const float SecondsToTakeOver = 1.5f;

    private Routine? lying;
    private double risenAt = double.NegativeInfinity, addressedAt = double.NegativeInfinity;

    public bool forcedOut { get; private set; }

    /// <summary>Whether the hero lies on the ground or has only just got up. Nobody strikes him then.</summary>
    public bool IsDown => forcedOut || GameTime.Now < risenAt + SecondsToFindHisFeet;

    /// <summary>Enemies spare him what would throw him down again.</summary>
    public bool IsFreshlyUp => !forcedOut && GameTime.Now < risenAt + SecondsOnHisFeet;

    /// <summary>Or the player has only just got the controls back. Until then nothing is raised at him.</summary>
    public bool IsOffGuard => IsDown || GameTime.Now < addressedAt + SecondsToTakeOver;

    /// <summary>The player reads or watches a film, and can't answer a blow.</summary>
    public static bool IsAddressed => QuestWindows.IsTalk || CutScene.IsPlaying;

    /// <summary>The middle of his body, which a blow may have thrown away from where he stood.</summary>
    public Vector3 Resting => Object.Get<Creature>()?.Joint(Bone.Hips) ?? Position;

    private RagdollDie? ragdollDie => Object.Get<RagdollDie>();

    public void ApplyForce(Vector3 forceVector, float force)
    {
        if (IsDead || forcedOut || IsOnTheWay || ragdollDie is not { } ragdoll) return;
        if (JustStruck != null) struckAt = GameTime.Now; // once he is up he goes on with him
        if (AutoFlag)
        {
            LeftOff = (GameKeys.Auto, GameTime.Now);
            SayWithAutoKey("Fight/AutoThrown");
        }
        DropEverything();
        movementController.SetInteracting();
        forcedOut = true;
        ragdoll.EnableRagdoll(force, forceVector.X, forceVector.Y, forceVector.Z);
        lying = StartRoutine(Lie());
        FloatingTextController.CreateFloatingText(Translations.Format("Fight/Down"), Object, isBad: true); // or it would look as if the keys didn't work
    }

    private void NoteWords()
    {
        if (IsAddressed) addressedAt = GameTime.Now;
    }

    public void StandUp()
    {
        if (IsDead || !forcedOut) return;
        Rise();
        animator.SetBool("Interacting", true);
        animator.SetTrigger("StandUp");
    }

    public void StandUpCompleted()
    {
        if (forcedOut) risenAt = GameTime.Now;
        forcedOut = false;
        PickUpOrInteractionCompleted();
    }

    /// <summary>The hero's object follows his body as it flies, so that the view doesn't jump when he gets up.</summary>
    private IEnumerator<Wait> Lie()
    {
        for (float down = 0; down < SecondsDown; down += GameTime.Delta)
        {
            yield return Wait.Frame;
            FollowBody();
        }
        StandUp();
    }

    /// <summary>The hero never ends up on the far side of a fence that he was thrown over.</summary>
    private void FollowBody()
    {
        if (Object.Get<Creature>() is not { } body) return;
        if (!NavQuery.Nearest(body.Joint(Bone.Hips) with { Y = Position.Y }, 2, out var place, navAgent.Areas)) return;
        Object.Yaw = Euler.Yaw(body.Joint(Bone.Hips) - body.Joint(Bone.Head));
        NavQuery.IsClear(Position, place, out place, navAgent.Areas);
        navAgent.Warp(place);
    }

    /// <summary>The animation takes the body over from the ragdoll, lying.</summary>
    private void Rise()
    {
        ragdollDie?.DisableRagdoll(SoftlyDown);
        animator.Play("Down");
        animator.ResetTrigger("HitTrigger");
        animator.ResetTrigger("InstantSwitchTrigger");
    }

    /// <summary>Whatever he was doing or about to do has come to an end.</summary>
    private void DropEverything()
    {
        lying?.Stop();
        forcedOut = false;
        DropWork();
        interactionObject.OrNone()?.BrakeInteraction();
        StopMovingToEnemy();
        DisableAuto();
        movementController.Stop();
        ResetAttackTriggers();
        Relax();
        animator.SetBool("Attacking", false);
    }
}
