namespace Tavrel.Engine.Platform;

/// <summary>The platform's own way to rate the game.</summary>
public interface IReviews
{
    /// <returns>False when the platform has none, or could not show it.</returns>
    Task<bool> Ask();
}

public sealed class NoReviews : IReviews
{
    public Task<bool> Ask() => Task.FromResult(false);
}
