namespace Tavrel.Debug;

/// <summary>A store that takes no money: the developer chooses how each purchase ends.</summary>
internal sealed class TestStore(SceneObject layer) : IStore
{
    public bool IsOpen => true;

    public Task<IReadOnlyDictionary<string, string>> Prices(IEnumerable<string> products) =>
        Task.FromResult<IReadOnlyDictionary<string, string>>(products.Distinct().ToDictionary(product => product, _ => "Test"));

    public Task<PurchaseResult> Buy(string product)
    {
        var result = new TaskCompletionSource<PurchaseResult>();
        DebugPrompt.Show(layer, "Test store", $"{product}\nNo money is taken.",
            ("Cancel", () => result.SetResult(PurchaseResult.Cancelled)),
            ("Fail", () => result.SetResult(PurchaseResult.Failed)),
            ("Buy", () => result.SetResult(PurchaseResult.Bought)));
        return result.Task;
    }

    /// <summary>Test purchases are used up; none is kept.</summary>
    public Task<IReadOnlyList<string>> Restore() => Task.FromResult<IReadOnlyList<string>>([]);
}
