using Kestrin.General.UI;

namespace Kestrin.General;

/// <summary>Stands beside a trigger and says which window it opens: a box, a trader, a stand.</summary>
public interface ITriggerWindowContainer
{
    UIWindow? window { get; }
}

/// <summary>Stands beside a trigger and hears of its use. True keeps those after it from hearing.</summary>
public interface ITriggerCallbacks
{
    bool OnTriggerUsed(Player? player);
    bool OnTriggerUnUsed(Player? player);
}

public interface ITriggerRangeHandler
{
    IReadOnlyList<Player> GetPlayersInRange();
    bool IsPlayerInRange(Player? player);
}

/// <summary>Stands above a trigger's range and hears when the hero comes near: a marker, the camera.</summary>
public interface IPlayerRangeCallbacks
{
    void PlayerIsInRange();
    void PlayerIsOutRange();
}

/// <summary>Stands on the hero or below and moves him; it rests while a window has his controls.</summary>
public interface IPlayerInputCallbacks
{
    void SetInputActive(bool active);
}
