/*
 * Using the trigger shows a window and ending the use hides it. Subclasses only say which window,
 * and while there is none both calls do nothing.
 */
using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>Stands beside a trigger, and keeps one of the shared windows open while that is in use.</summary>
public abstract class WindowTrigger : Component, ITriggerWindowContainer, ITriggerCallbacks
{
    public string uniqueName = "";

    /// <summary>
    /// Subclasses look it up at each call through InventoryManager.instance, so null is a normal
    /// answer.
    /// </summary>
    public abstract UIWindow? window { get; }

    public virtual void ShowWindow() => window?.Show();

    public bool OnTriggerUsed(Player? player)
    {
        ShowWindow();
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        window?.Hide();
        return false;
    }
}

public sealed class UpgradeTrigger : WindowTrigger
{
    public override UIWindow? window => InventoryManager.instance?.upgrade?.window;
}

public sealed class ModificationTableTrigger : WindowTrigger
{
    public override UIWindow? window => InventoryManager.instance?.GetModificationWindowUI()?.window;
}
