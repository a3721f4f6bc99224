using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>For what a tap of the use key is enough, and for what it has to be held.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>
    /// From farther than this, a tap leads him only to a body, or to what a task asks for and doesn't grow. The label of anything else says that the
    /// key has to be held.
    /// </summary>
    internal const float FarthestTap = 5;

    /// <summary>So long the label of what wants a longer press stands in a fight.</summary>
    private const float SecondsToReadIt = 1.6f;

    private (InteractionObject? Thing, double Until) tappedInVain;

    public AudioClipInfo? RefusalSound;

    /// <summary>A tap of the use key turns a page, or may still be for what the label named a moment ago and is gone. Whoever holds the key means what he stands at.</summary>
    public bool IgnoresTaps => PausesThePlayer.IsAnyOn || prompted.Why == Refusal.None && GameKeys.Rests(offerEndedAt);

    /// <summary>A press of the use key would begin nothing, nor end what he does.</summary>
    internal bool HasNothingToUse => !AutoFlag && State != CharacterState.Interacting && interactionTarget == null;

    /// <summary>The use key would lead him off, though a tap can't mean that. Then it has to be held.</summary>
    public bool WouldLeadHimOff => !AutoFlag && !IsMovingToInteract && State != CharacterState.Interacting && prompted.Why == Refusal.None
        && interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing && !TakesATap(thing);

    /// <summary>
    /// A tap is enough for it, and so its label always shows: for what the fight or a task asks for, for whoever has just fallen, and for what is near. Whoever
    /// stands still is also led some steps.
    /// </summary>
    private bool TakesATap(InteractionObject thing) => !HasToBeHeldFor(thing)
        && (thing.IsAskedFor || thing.IsNear || thing is MonsterLootObject { HasJustFallen: true } || IsAtRest);

    /// <summary>
    /// A tap does nothing there, so the label says that the key has to be held: it is far away, not what a tap can be for now, or would take him away from
    /// enemies who are after him.
    /// </summary>
    private bool HasToBeHeldFor(InteractionObject thing) => !AutoFlag && !IsMovingToInteract && !thing.IsForTheFight
        && (IsFarOff(thing) && !HasReadWhyOf(thing) || IsNotForATap(thing) || IsHunted && !(thing.IsGathered ? thing.IsAtHand : thing.IsNear));

    /// <summary>Nobody is led off by a tap to open, start or let loose something.</summary>
    private static bool IsFarOff(InteractionObject thing) => thing is { IsAskedFor: false, IsFreshBody: false }
        && thing.DistanceToPlayer > (thing.IsMechanism ? Reach.To(thing) + ThingsAround.AStep : FarthestTap);

    /// <summary>A tap isn't for that now, though whoever holds the key means it: nobody goes through pockets beside a lit fuse. A door may be the way out.</summary>
    private bool IsNotForATap(InteractionObject thing) => !AutoFlag && HasToRun && thing is { IsAskedFor: false } and not DoorObject;

    /// <summary>With enemies after the hero a tap doesn't take him away from them. It shows what the key would do if it were held.</summary>
    public void NameWhatHoldingIsFor()
    {
        if (interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing && (IsHunted || State == CharacterState.Moving || IsNotForATap(thing)))
            tappedInVain = (thing, GameTime.Now + SecondsToReadIt);
    }

    private bool IsTappedInVain(InteractionObject thing) => thing == tappedInVain.Thing && GameTime.Now < tappedInVain.Until;

    /// <summary>
    /// The key has been held for long enough to lead him off, and a label has said where to. If none has, one does so now, and the key has to be held
    /// on while it is read.
    /// </summary>
    /// <param name="meant">What the label named when the key went down.</param>
    internal bool MayLeadHimOff(InteractionObject? meant)
    {
        bool isNamed = meant != null && IsStillThere(meant)
            || Named is { } named && named.Object == interactionTarget && GameTime.Now - namedAt >= SecondsToReact;
        if (isNamed || !WouldLeadHimOff) return true;
        NameWhatHoldingIsFor();
        return false;
    }

    /// <summary>An enemy is coming for him and not far away.</summary>
    internal bool IsHunted
    {
        get
        {
            foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (enemy != null && !enemy.IsDead && enemy is { MovementController.IsOnHunt: true, isPathToPlayerAvailable: true }
                    && Vector3.Distance(enemy.Position, Position) < resourcesSearchRange) return true;
            return false;
        }
    }
}
