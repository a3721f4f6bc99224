using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Commerce;

/// <summary>
/// A parcel for whoever has begun at the plane. It waits in the letterbox at the door; all that it shows goes to his mailbox, which then opens.
/// </summary>
public sealed class GiftBoxPopup : BasePopup
{
    public const string Template = "UI/GiftBoxPopup";

    private const string TakenKey = "GiftBoxTaken";

    public Pack pack;
    public List<Item> items_9 = [];

    public static bool IsWaiting => PlayerPrefsX.GetBool(PlayerPositionOnStart.LeftKey) && !PlayerPrefsX.GetBool(TakenKey);

    private IReadOnlyList<StoreItem> Contents => StorePacks.Instance.packs[StorePacks.KeyOf($"{pack}")].pack;

    public void OnClickTake()
    {
        if (!IsWaiting) return;
        PlayerPrefsX.SetBool(TakenKey, true);
        foreach (var entry in Contents) StoreMailBox.NewMailItem((int)entry.item, entry.number, _saveStore: false);
        StoreSaver.Current.Save();
        OnClose();
        Store.Instance?.OpenShop("Gift box", Store.MAILLIST_INDEX_TAB);
        LevelStartingTutorial.Instance?.AskTutorial();
    }

    protected override void Started() => Item.Fill(items_9, Contents);
}
