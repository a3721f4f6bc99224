namespace Kestrin.General;

/// <summary>Knows which player is the current one.</summary>
[CreationOrder(-20)]
public sealed class PlayerManager : ManagerBase<PlayerManager>
{
    private Player? _currentPlayer;

    /// <summary>The old one and the new one.</summary>
    public event Action<Player?, Player?>? OnPlayerChanged;

    public Player? currentPlayer
    {
        get => _currentPlayer.OrNone();
        set
        {
            var old = currentPlayer;
            if (old == value) return;
            _currentPlayer = value;
            OnPlayerChanged?.Invoke(old, value);
        }
    }

    /// <summary>The hero may be there before it.</summary>
    protected override void Created() => _currentPlayer = World.Find<Player>();
}
