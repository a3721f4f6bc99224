namespace Kestrin.General;

/// <summary>Notices the hero coming near a trigger and leaving it. Stands on the trigger's object or on one below it.</summary>
public sealed class TriggerRangeHandler : Component, ITriggerRangeHandler
{
    private readonly List<Player> _playersInRange = [];
    private TriggerBase? _trigger;

    /// <summary>Metres.</summary>
    public float _useRange = 10;

    public event Action? PlayerIsInRange, PlayerIsOutRange;

    /// <summary>The range in metres, for a change while the trigger lives.</summary>
    public float UseRange
    {
        get => _useRange;
        set
        {
            _useRange = value;
            if (_trigger is not null) Object.Need<Collider>().Form = ColliderShape.Sphere(value);
        }
    }

    public IReadOnlyList<Player> GetPlayersInRange() => _playersInRange;
    public bool IsPlayerInRange(Player? player) => player != null && _playersInRange.Contains(player);

    protected override void Created()
    {
        _trigger = Object.GetInParent<TriggerBase>();
        Object.Layer = PhysicsQuery.HiddenLayer;
        var sphere = Object.GetOrAdd<Collider>();
        sphere.IsVolume = true;
        sphere.Form = ColliderShape.Sphere(_useRange);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<Player>() is not { } player || _playersInRange.Contains(player)) return;
        _playersInRange.Add(player);
        if (_trigger != null)
        {
            player.triggerHandler?.triggersInRange.Add(_trigger);
            _trigger.NotifyCameInRange(player);
        }
        PlayerIsInRange.Call(this);
        foreach (var listener in Above()) listener.PlayerIsInRange();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<Player>() is { } player) Leave(player);
    }

    /// <summary>Once it is switched off, nobody counts as near to it.</summary>
    protected override void SwitchedOff()
    {
        foreach (var player in _playersInRange.ToArray()) Leave(player);
    }

    private void Leave(Player player)
    {
        if (!_playersInRange.Contains(player)) return;

        // The trigger can only be left by somebody who is still near it.
        _trigger.OrNone()?.NotifyWentOutOfRange(player);
        if (_trigger is not null) player.triggerHandler?.triggersInRange.Remove(_trigger);
        _playersInRange.Remove(player);
        PlayerIsOutRange.Call(this);
        foreach (var listener in Above()) listener.PlayerIsOutRange();
    }

    private IEnumerable<IPlayerRangeCallbacks> Above()
    {
        for (var at = Object; at is not null; at = at.Parent)
            foreach (var listener in at.GetAll<IPlayerRangeCallbacks>()) yield return listener;
    }
}
