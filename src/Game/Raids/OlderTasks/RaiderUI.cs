using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Raids;

namespace Tavrel.Inventory;

/// <summary>Where the hero lays down what the raider at home demands. Every four points of worth earn one of reputation, up to five.</summary>
public sealed class RaiderUI : ItemRequestUI
{
    public const int Slots = 8;

    public RaiderUI() => initialCollectionSize = Slots;

    public float Worth => Held.Sum(item => (float)item.Coins * item.DurabilityPercentage * item.currentStackSize);
    public int currentReputation => Math.Min(5, (int)(Worth / 4));

    public string DescriptionTerm
    {
        get
        {
            const string words = "Raiders/Raider_Msg";
            if (Worth <= 0) return words + "1";
            if (currentReputation > 0) return words + (currentReputation + 2);
            return words + (Chance.Percent(50) ? "2a" : "2b");
        }
    }

    /// <summary>What is laid down is gone, also when it earns nothing.</summary>
    public void OnCraftButtonClicked()
    {
        int earned = currentReputation;
        foreach (var item in Held.ToArray()) UseUp(item, item.currentStackSize);
        GameManager.Instance!.Reputation += earned;
        GameAnaliticsManager.reputation_earned += earned;
        Settle(isShared: earned > 0);
    }

    public void OnNoShareButtonClicked() => Settle(isShared: false);

    private void Settle(bool isShared)
    {
        QuestOld.RaiderStatus = isShared ? RaiderStatus.Shared : RaiderStatus.Refused;
        RaiderVisit.Settle();
        QuestOld.Instance?.RaidersShare();
        window.Hide();
        Status.Instance?.AddQuestMessage(isShared ? "Raiders/Raider_Notification2" : "Raiders/Raider_Notification1");
    }
}
