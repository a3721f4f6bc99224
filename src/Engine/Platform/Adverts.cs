namespace Tavrel.Engine.Platform;

public enum Advert
{
    /// <summary>The player starts it, and is rewarded for watching it to the end.</summary>
    Rewarded,

    /// <summary>Shown between two scenes.</summary>
    BetweenScenes,
}

public interface IAdverts
{
    bool IsReady(Advert kind);

    /// <returns>Whether it was watched to the end.</returns>
    Task<bool> Show(Advert kind);
}

/// <summary>There is never one to show.</summary>
public sealed class NoAdverts : IAdverts
{
    public bool IsReady(Advert kind) => false;
    public Task<bool> Show(Advert kind) => Task.FromResult(false);
}
