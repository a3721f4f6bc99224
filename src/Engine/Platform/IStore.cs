namespace Tavrel.Engine.Platform;

public enum PurchaseResult { Bought, Cancelled, Failed, NoStore }

/// <param name="Text">As the player should read it; empty where the game's own list price holds.</param>
public sealed record ProductPrice(string Text, decimal Amount, string Currency);

/// <summary>A payment that has gone through. The same one may be reported more than once.</summary>
public sealed record Purchase(string Product, string TransactionId, decimal Amount, string Currency);

/// <summary>The place where real money changes hands.</summary>
public interface IStore
{
    bool IsOpen { get; }

    /// <summary>Payments that the game has not confirmed yet, also from earlier runs.</summary>
    IReadOnlyList<Purchase> Pending { get; }

    /// <summary>Unknown products are missing from the answer.</summary>
    Task<IReadOnlyDictionary<string, ProductPrice>> Prices(IEnumerable<string> products);

    /// <summary>What is bought stands in <see cref="Pending"/> when this ends.</summary>
    Task<PurchaseResult> Buy(string product);

    /// <summary>The goods are delivered.</summary>
    void Confirm(Purchase purchase);
}

/// <summary>No store, no prices: nothing can be bought.</summary>
public sealed class ClosedStore : IStore
{
    public bool IsOpen => false;
    public IReadOnlyList<Purchase> Pending => [];

    public Task<IReadOnlyDictionary<string, ProductPrice>> Prices(IEnumerable<string> products) =>
        Task.FromResult<IReadOnlyDictionary<string, ProductPrice>>(new Dictionary<string, ProductPrice>());

    public Task<PurchaseResult> Buy(string product) => Task.FromResult(PurchaseResult.NoStore);

    public void Confirm(Purchase purchase) { }
}
