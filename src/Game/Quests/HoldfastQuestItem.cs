/*
 * A use that the base accepts is told to the quest bus and to subscribers, then may shrink the
 * stack and applies the item's stats.
 */
using Kestrin.General;
using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>An item that tells the quests when it is used.</summary>
public sealed class HoldfastQuestItem : InventoryItemBase
{
    public string message = "", parameter = "";
    public bool reduceOnUse = true;
    public AudioClipInfo? audioClipWhenUsed;

    public event Action? onUse;

    public override int Use()
    {
        int allowed = base.Use();
        // A negative result ends the use here, before anything is sent or spent.
        if (allowed < 0) return allowed;
        QuestBus.Send(this, message, parameter);
        onUse?.Invoke();
        // Subscribers of onUse still saw the old stack size; the notification below goes out with
        // the new one.
        if (reduceOnUse) currentStackSize--;
        NotifyItemUsed(1, true);
        if (audioClipWhenUsed != null) AudioManager.AudioPlayOneShot(audioClipWhenUsed);
        return 1;
    }

    public override void NotifyItemUsed(uint amount, bool alsoNotifyCollection)
    {
        base.NotifyItemUsed(amount, alsoNotifyCollection);
        HoldfastUtility.GetInventoryPlayer("")?.stats.SetAll(stats, 1);
    }
}
