/*
 * Searches the followed quest's active steps afresh on every read for an expected item that the
 * inventory counts none of and the mail holds, then picks hints by whether that item would fit.
 */
namespace Tavrel.Content.Tutorial;

/// <summary>What the followed task needs has come when the bag was full, and waits in the letterbox.</summary>
internal static class WaitingPost
{
    private static readonly Advice[] fetching = [TutorialScreen.News(GameKeys.Store + "Button", "Waiting")],
        makingRoom = [TutorialScreen.News("BagBtn", "WaitingForRoom")];

    /// <summary>
    /// Check IsAwaited first, since with nothing awaited this still gives the fetching hints.
    /// </summary>
    public static Advice[] Hints => Awaited is not { } item || InventoryManager.CanAddItemLight(ItemManager.database[item]) ? fetching
        : Controls.IsInWindow ? RoomInBag.Hints : makingRoom;

    public static bool IsAwaited => Awaited != null;

    private static ItemName? Awaited
    {
        get
        {
            if (!PlayerMainCharacterController.IsInPlace || QuestJournal.Instance?.FindQuest(Guide.Followed ?? "") is not { State: QuestState.Active } quest) return null;
            foreach (var node in quest.Nodes)
            {
                if (node is not { State: QuestNodeState.Active, Objective: Objective objective }) continue;
                // One piece already held rules an item out, whatever the pair's second value; the
                // first match in node order wins.
                foreach (var (item, _) in objective.Expected)
                    if (InventoryManager.GetItemCount((uint)item) == 0 && IsInLetterbox(item)) return item;
            }
            return null;
        }
    }

    private static bool IsInLetterbox(ItemName item) => Array.Exists(StoreSaver.Current.GetMails(), mail => mail.idItem == (int)item);
}
