/*
 * Fills the box from the items stored under the prison's LootKey; GenerateLoot has to run before
 * Started, which removes the box if nothing was found.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Raids;

/// <summary>Holds what was taken from the prisoner, without the cheapest third.</summary>
public sealed class PrisonPlayerLootBox : RaidBenchObject
{
    private bool isLootBoxNeedDestroy;

    public override void GenerateLoot(RaidFactions faction)
    {
        var items = ExternalLootSaverByKey.LoadByKey(PrisonLocationBehaviour.LootKey);
        isLootBoxNeedDestroy = items.Count == 0;
        Box.FillItems(items);
        if (items.Count < 4) return;
        var sorted = Box.items.OfType<InventoryItemBase>().OrderBy(item => item.Coins).ToList();
        // Rounds down, so 4 or 5 items lose 1 and 10 lose 3; fewer than 4 are all kept by the
        // return above.
        int lost = sorted.Count / 3;
        Box.items = [.. sorted.Skip(lost)];
        foreach (var item in sorted.Take(lost)) item.Object.Destroy();
    }

    protected override void Started()
    {
        if (!isLootBoxNeedDestroy)
        {
            base.Started();
            return;
        }
        Remove();
        Object.Destroy();
    }
}
