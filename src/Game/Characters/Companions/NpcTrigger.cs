/*
 * Opens the follower's window when the trigger is used and hides it when the trigger is left,
 * taking the follower from the scene object that both components sit on.
 */
using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>Stands beside a follower's trigger, and opens the followers' window for him.</summary>
public sealed class NpcTrigger : Component, ITriggerWindowContainer, ITriggerCallbacks
{
    public string uniqueName { get; set; } = "";

    public NpcUI? npcUI => ItemWindows.Get<NpcUI>();
    public UIWindow? window => npcUI?.window;

    public bool OnTriggerUsed(Player? player)
    {
        if (npcUI is not { } view)
        {
            Log.Warn("No Npc window set, yet there's a Npc object in the scene");
            return false;
        }
        view.collectionName = uniqueName;
        // Set before Show, because the window reads the controller as it opens, to fill its values
        // and to listen for changes.
        view.npcController = Object.Need<NPC_FollowerInteractable>().characterController;
        view.window.Show();
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        ItemWindows.Existing<NpcUI>()?.window.Hide();
        return false;
    }
}
