/*
 * Base for things a hero uses at close range. A range handler found at or below the object reports
 * arrivals and departures through NotifyCameInRange and NotifyWentOutOfRange. The methods without
 * a parameter pass the current player on to the overloads that take one, and yield false while
 * there is no PlayerManager. Being in use is not stored here but read from TriggerManager. This
 * class never calls NotifyTriggerUsed or NotifyTriggerUnUsed itself, so a subclass has to do so
 * for input to be limited and neighbours to hear.
 */
namespace Kestrin.General;

/// <summary>Something that the hero can use when he is near it.</summary>
public abstract class TriggerBase : Component
{
    private ITriggerRangeHandler? _rangeHandler;
    private bool _inRange;

    /// <summary>Coming near is enough.</summary>
    public bool useWhenPlayerComesInRange;

    /// <summary>The hero stands still while he uses it.</summary>
    public bool blockPlayerInput;

    public bool isInUse => TriggerManager.currentActiveTrigger == this;

    protected static Player? CurrentPlayer => PlayerManager.instance?.currentPlayer;

    private ITriggerRangeHandler? RangeHandler
    {
        get
        {
            // The pattern already rules out a null reference, so the comparison can only succeed
            // through Component's own equality; the ??= below would not ask that and would keep
            // the old handler.
            if (_rangeHandler is Component known && known == null) _rangeHandler = null;
            return _rangeHandler ??= Object.GetInChildren<ITriggerRangeHandler>();
        }
    }

    /// <summary>Whether the hero is near enough.</summary>
    public virtual bool inRange
    {
        // With a handler present the stored flag is ignored, so setting inRange has an effect only
        // on triggers without one.
        get => RangeHandler is { } range ? range.IsPlayerInRange(CurrentPlayer) : _inRange;
        set => _inRange = value;
    }

    // ---- By the hero of the moment ----

    public bool Use() => PlayerManager.instance is { } players && Use(players.currentPlayer);
    public bool UnUse() => PlayerManager.instance is { } players && UnUse(players.currentPlayer);
    public virtual bool Toggle() => PlayerManager.instance is { } players && Toggle(players.currentPlayer);
    public bool CanUse() => PlayerManager.instance is { } players && CanUse(players.currentPlayer);
    public bool CanUnUse() => PlayerManager.instance is { } players && CanUnUse(players.currentPlayer);

    public virtual bool Toggle(Player? player) => isInUse ? UnUse(player) : Use(player);
    public virtual bool CanUse(Player? player) => Enabled && inRange && (isInUse || InputManager.CanReceiveUIInput(Object));
    public virtual bool CanUnUse(Player? player) => Enabled && inRange && isInUse && InputManager.CanReceiveUIInput(Object);

    public abstract bool Use(Player? player);
    public abstract bool UnUse(Player? player);
    public abstract void DoVisuals();
    public abstract void UndoVisuals();

    // ---- Whom it tells ----

    public virtual void NotifyCameInRange(Player player)
    {
        inRange = true;
        if (useWhenPlayerComesInRange) Use(player);
    }

    public virtual void NotifyWentOutOfRange(Player player)
    {
        // Comes before the flag is cleared, because CanUnUse demands inRange.
        if (isInUse) UnUse(player);
        inRange = false;
    }

    public virtual void NotifyTriggerUsed(Player? player)
    {
        if (blockPlayerInput) InputManager.LimitPlayerInputTo(Object);
        Tell(receiver => receiver.OnTriggerUsed(player));
    }

    public virtual void NotifyTriggerUnUsed(Player? player)
    {
        if (blockPlayerInput) InputManager.RemovePlayerLimitInput(Object);
        Tell(receiver => receiver.OnTriggerUnUsed(player));
    }

    private void Tell(Func<ITriggerCallbacks, bool> word)
    {
        // Receivers that are switched off are passed over, and the first to return true ends the
        // round.
        foreach (var receiver in Object.GetAll<ITriggerCallbacks>())
            if (receiver is not Component { IsActive: false } && word(receiver)) return;
    }
}
