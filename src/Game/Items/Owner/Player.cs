using Kestrin.Holdfast;

namespace Kestrin.General;

/// <summary>Marks the hero for all that he can come near to and use.</summary>
public sealed class Player : Component
{
    private InventoryPlayer? _inventoryPlayer;

    /// <summary>What he could use where he stands.</summary>
    public TriggerHandler? triggerHandler { get; private set; }

    /// <summary>Chooses among several things in reach; the nearest, if it is none.</summary>
    public Func<Player, IReadOnlyList<TriggerBase>, TriggerBase?>? triggerSelector;

    public InventoryPlayer? inventoryPlayer => _inventoryPlayer.OrNone() ?? (_inventoryPlayer = Object.Get<InventoryPlayer>());

    protected override void Created()
    {
        triggerHandler = new SceneObject("_TriggerHandler", Object).Add<TriggerHandler>(handler => handler.player = this);
        InputManager.OnPlayerInputChanged += InputChanged;
        if (PlayerManager.instance is { } players) players.currentPlayer = this;
    }

    protected override void Destroyed() => InputManager.OnPlayerInputChanged -= InputChanged;

    private void InputChanged(bool isLimited)
    {
        foreach (var controls in Object.GetAllInChildren<IPlayerInputCallbacks>()) controls.SetInputActive(!isLimited);
    }
}

/// <summary>The triggers that a player is near to.</summary>
public sealed class TriggerHandler : Component
{
    public Player player = null!;

    public List<TriggerBase> triggersInRange { get; } = [];

    public TriggerBase? selectedTrigger
    {
        get
        {
            triggersInRange.RemoveAll(trigger => trigger == null);
            return player.triggerSelector is { } select ? select(player, triggersInRange)
                : triggersInRange.MinBy(trigger => Vector3.DistanceSquared(trigger.Position, player.Position));
        }
    }
}
