namespace Tavrel.Engine.Platform;

public enum PurchaseResult { Bought, Cancelled, Failed, NoStore }

/// <summary>The place where real money changes hands.</summary>
public interface IStore
{
    bool IsOpen { get; }

    /// <summary>The price of each product as the player should read it. Unknown products are missing.</summary>
    Task<IReadOnlyDictionary<string, string>> Prices(IEnumerable<string> products);
    Task<PurchaseResult> Buy(string product);

    /// <summary>What was bought before and belongs to the player for good.</summary>
    Task<IReadOnlyList<string>> Restore();
}

/// <summary>No store, no prices: nothing can be bought.</summary>
public sealed class ClosedStore : IStore
{
    public bool IsOpen => false;
    public Task<IReadOnlyDictionary<string, string>> Prices(IEnumerable<string> products) =>
        Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>());
    public Task<PurchaseResult> Buy(string product) => Task.FromResult(PurchaseResult.NoStore);
    public Task<IReadOnlyList<string>> Restore() => Task.FromResult<IReadOnlyList<string>>([]);
}
