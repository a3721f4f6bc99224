using Tavrel.Game.Core;

namespace Kestrin.Holdfast;

/// <summary>After a bite or a dose, the next one of its kind waits for a second, and medicine until the last one has done its work.</summary>
public sealed partial class ConsumableInventoryItem
{
    private static readonly PerRun<Action?> lastPress = new(() => null);

    /// <summary>The part of that time that is left, from 1 to 0.</summary>
    public float Lock
    {
        get
        {
            if (SecondsToHeal > 0 && Regenerators?.SecondsOfHealth(ID) is > 0 and var left) return MathF.Min(left / SecondsToHeal, 1);
            return isInCooldown2 && (IsFood || (ItemNameCategory?)category?.ID == ItemNameCategory.Heal) ? 1 - cooldownFactor2 : 0;
        }
    }

    /// <summary>Whoever presses within that time gets his dose at its end. Several presses count as one.</summary>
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
