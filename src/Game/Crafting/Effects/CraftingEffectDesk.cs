using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>A desk needs no snapshot: the records of its lines say whether it works.</summary>
public sealed class CraftingEffectDesk : CraftingEffectFire
{
    private InventoryAssemblyLine[] lines = [];

    public override bool IsCrafting() => Array.Exists(lines, line => line.counter > 0);
    public override bool IsFinished() => Array.Exists(lines, line => line is { Busy: true, counter: <= 0 });

    protected override void ShowEffect()
    {
        lines = Object.Need<CraftingTableTrigger>().ReadLines();
        base.ShowEffect();
    }
}
