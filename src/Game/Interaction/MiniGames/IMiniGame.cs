namespace Tavrel.Game.Interaction;

/// <summary>A small game in a panel of its own.</summary>
public interface IMiniGame
{
    /// <summary>True when it was won.</summary>
    event Action<bool> OnMiniGameCompleted;

    void StartMiniGame(string? paramaeter);
    void WinMiniGame();
    void LoseMiniGame();
}
