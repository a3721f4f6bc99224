namespace Tavrel.Content.LiveOps;

/// <summary>What the season gives.</summary>
internal sealed class SeasonSupplier : Supplier
{
    /// <summary>Later than anything else, so that no blueprint counts on a running season.</summary>
    private const int Level = 100;

    public override IEnumerable<Supply> Supplies() =>
        from reward in LiveOpsTables.Read().BattlePass.battlePassRewardList
        from entry in reward.itemListFree.Concat(reward.itemListPremium)
        select new Supply(entry.item, Level, Tip: "", Source: "");
}
