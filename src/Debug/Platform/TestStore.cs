/*
 * Asks the developer through a prompt how a purchase ends, and keeps each bought one in Pending
 * until Confirm removes it.
 */
namespace Tavrel.Debug;

/// <summary>A store that takes no money: the developer chooses how each purchase ends.</summary>
internal sealed class TestStore(SceneObject layer) : IStore
{
    private readonly List<Purchase> pending = [];

    public bool IsOpen => true;
    public IReadOnlyList<Purchase> Pending => pending;

    /// <summary>
    /// Each product may be named only once, as ToDictionary throws on a repeat.
    /// </summary>
    public Task<IReadOnlyDictionary<string, ProductPrice>> Prices(IEnumerable<string> products) =>
        Task.FromResult<IReadOnlyDictionary<string, ProductPrice>>(products.ToDictionary(product => product, _ => new ProductPrice("", 0, "USD")));

    public Task<PurchaseResult> Buy(string product)
    {
        var result = new TaskCompletionSource<PurchaseResult>();
        DebugPrompt.Show(layer, "Test store", $"{product}\nNo money is taken.",
            ("Cancel", () => result.SetResult(PurchaseResult.Cancelled)),
            ("Fail", () => result.SetResult(PurchaseResult.Failed)),
            ("Buy", Pay));
        return result.Task;

        void Pay()
        {
            // Added before the result is set, so that whoever awaits Buy finds the purchase in
            // Pending.
            pending.Add(new(product, $"test-{Guid.NewGuid():N}", 0, "USD"));
            result.SetResult(PurchaseResult.Bought);
        }
    }

    public void Confirm(Purchase purchase) => pending.Remove(purchase);
}
