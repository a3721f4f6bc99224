using Tavrel.Game.Core;

namespace Kestrin.Holdfast;

/// <summary>After a bite or a dose, the next one of its kind waits for a second.</summary>
public sealed partial class ConsumableInventoryItem
{
    private static readonly PerRun<Action?> lastPress = new(() => null);

    /// <summary>The part of the second that is left, from 1 to 0.</summary>
    public float Lock => isInCooldown2 && (IsFood || (ItemNameCategory?)category?.ID == ItemNameCategory.Heal) ? 1 - cooldownFactor2 : 0;

    /// <summary>Whoever presses within that second gets his dose at its end. Several presses count as one.</summary>
    /// <returns>Whether the press has to wait.</returns>
    public bool Keeps(Action press)
    {
        if (Lock <= 0 || InventoryManager.instance is not { } manager) return false;
        lastPress.Value = press;
        manager.StartRoutine(AtItsEnd(press));
        return true;
    }

    private IEnumerator<Wait> AtItsEnd(Action press)
    {
        yield return Wait.Until(() => Lock <= 0);
        if (lastPress.Value == press && GameManager.Instance is { HP: >= 1 }) press();
    }
}
