using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;

namespace Tavrel.Inventory;

/// <summary>Stands on something broken, and opens the repair window with what that needs.</summary>
public sealed class RepairTrigger : WindowTrigger
{
    public RepairOptions repairOptions = RepairOptions.Set1;

    /// <summary>The key of the picture of what is repaired.</summary>
    public string? icon;

    /// <summary>Quests hear of the repair under this name.</summary>
    public string questID = "";

    public RepairUI? repairUI => InventoryManager.instance?.repair;
    public override UIWindow? window => repairUI?.window;

    public void Show() => ShowWindow();

    /// <summary>Hands over everything each time, so that nothing is left of the window's last use.</summary>
    public override void ShowWindow()
    {
        if (repairUI is not { } repair)
        {
            Log.Warn("No Repair window set, yet there's a Repair object in the scene");
            return;
        }
        repair.blueprintID = (int)repairOptions;
        repair.icon = icon;
        repair.questID = questID;
        repair.uniqueName = uniqueName;
        repair.SetInteract(Object.Get<InteractionObject>());
        repair.window.Show();
        if (questID == "" && uniqueName == "") FoundBroken.Note(repair.interactable, repairOptions);
    }
}
