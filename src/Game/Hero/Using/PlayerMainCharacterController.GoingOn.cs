using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// One hold of the use key is for what the label has named, and then for whatever else there is to take around him. If he leaves something there, he says why.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const string KnowsToGatherOn = "Hint_GatherOn";

    /// <summary>A second press sooner than that is only the other half of a double tap.</summary>
    private const float SecondsToReadWhy = 0.4f;

    /// <summary>When he was last struck, or has last said why not. A key that was down then is for nothing else.</summary>
    private double wasStoppedAt = double.NegativeInfinity;

    /// <summary>Of what he has last said that he would be noticed there. It counts until the label names something else.</summary>
    private (InteractionObject? Of, double At) warned;
    private (InteractionObject? Of, double Until, Component? By) watched;

    /// <summary>The key has been held on from one thing to the next.</summary>
    public bool HasGoneOn { get; set; }

    /// <summary>The key is still held, and there is nothing more for it. No label asks for a key that is down already.</summary>
    internal bool HasTakenAll { get; set; }

    /// <summary>What he used last he has picked up.</summary>
    internal bool HasJustPicked { get; private set; }

    /// <summary>
    /// A held key begins with what the label names. Only an empty find, and somebody who has said all, have nothing for whoever holds it.
    /// </summary>
    public bool IsAtWhatOnlyATapIsFor => (Named ?? interactionTarget.OrNone()?.Get<InteractionObject>()) is { } thing
        && thing is ContainerObject { IsSpent: true } or { IsSmallTalk: true, IsSpent: true };

    /// <summary>The key went down before there was anything to use, as at the end of a fight. Now there is something to take, with no lock before it.</summary>
    internal bool HasSomethingToTake =>
        interactionTarget.OrNone()?.Get<InteractionObject>() is { IsOnlyToTake: true, IsSpent: false, MovesATaskOn: false };

    /// <summary>He stands idle, and the key that is still held is for more to take. Enemies after him end that, and so does a blow, though whoever struck may have hidden since.</summary>
    /// <param name="heldSince">When the key went down.</param>
    /// <param name="passesOver">It went down at something that has nothing for him.</param>
    internal bool IsReadyForMore(double heldSince, bool passesOver) => State == CharacterState.Idle && CanBeAsked && !AutoFlag && !Controls.IsInWindow && wasStoppedAt < heldSince
        && !HasToRun && !IsHunted && !IsToWait && !Around.HasToWait && (passesOver || Around.IsForMore);

    /// <summary>What the held key goes on to.</summary>
    internal InteractionObject? FindNext()
    {
        var next = Around.Next();
        if (next != null && HasJustPicked) PlayerPrefsX.SetBool(KnowsToGatherOn, true);
        return next;
    }

    /// <summary>The key is held on, there is something to take, and he doesn't go there.</summary>
    /// <param name="isAtNothingToTake">It went down at something that has nothing for him.</param>
    internal void SayWhyHeStays(bool isAtNothingToTake)
    {
        var (thing, watcher) = Around.LeftUnseen();
        if (watcher != null) Warn(thing!, watcher);
        else if (isAtNothingToTake && interactionTarget.OrNone()?.Get<ContainerObject>() is { IsSpent: true }) Status.Instance?.AddQuestMessage("Bag/NothingInIt");
    }

    /// <summary>
    /// Nobody is led over the ground of a camera, or to where somebody would notice him, before the label or he himself has said so. Whoever presses the key after
    /// that means it. Where he stands at a thing, he isn't led, and whoever is hunted already has nobody to fear for.
    /// </summary>
    private bool StaysUnseen(InteractionObject thing)
    {
        if (prompted == (thing, Refusal.Watched) && GameTime.Now - namedAt >= SecondsToReadWhy || WatcherBefore(thing) is not { } watcher) return false;
        wasStoppedAt = GameTime.Now;
        if (thing != warned.Of) Warn(thing, watcher);
        return true;
    }

    /// <summary>Who or what would see him there, or on the way, unless the player knows and has had time to think better of it.</summary>
    private Component? WatcherBefore(InteractionObject thing)
    {
        if (AutoFlag || Reach.IsReadyFor(thing, 0) || IsHunted || HasReadWhyOf(thing)) return null;
        if (isUsingByPointer) return Watchers.GroundBefore(thing);
        if (!thing.IsAskedFor && (thing.DistanceToPlayer > AFewSteps || IsSneaking)) return Watchers.KnownOf(thing);
        bool getsUpToSearch = IsSneaking && thing is ContainerObject; // also for a task
        return getsUpToSearch && Watchers.KnownOf(thing) is BaseCharacterController sleeper ? sleeper : Watchers.GroundBefore(thing);
    }

    /// <summary>He has said that he would be noticed there, so one more press means it.</summary>
    private bool HasReadWhyOf(InteractionObject thing) => thing == warned.Of && GameTime.Now - warned.At >= SecondsToReadWhy;

    /// <summary>The same for the label, which need not know it in each frame.</summary>
    private bool IsWatched(InteractionObject thing)
    {
        if (thing != watched.Of || GameTime.Now >= watched.Until)
            watched = (thing, GameTime.Now + SecondsBetweenLooks, WatcherBefore(thing));
        return watched.By != null;
    }

    private void Warn(InteractionObject thing, Component watcher)
    {
        warned = (thing, GameTime.Now);
        (watcher as BaseCharacterController)?.GetResourceController?.ShowFor(SecondsToSeeHim);
        Status.Instance?.AddMessage(Translations.Fill(Translations.Format("EventShowMessage/Message_WouldBeNoticed"), ("deed", thing.Prompt), ("who", NameOf(watcher))));
    }

    /// <summary>He may be out of the picture, so the player is told who it is.</summary>
    private static string NameOf(Component? watcher) => (watcher as CreatureCharacterController)?.KindName ?? Translations.Format("Refusal/Watchers");

    /// <summary>He has picked something, there is more, and the player hasn't held the key yet. So the label says what that does.</summary>
    private bool IsOneOfMany(InteractionObject thing) =>
        HasJustPicked && thing.IsPickedUp && !PlayerPrefsX.GetBool(KnowsToGatherOn) && Around.HasMoreThan(thing);
}
