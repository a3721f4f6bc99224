using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>A giver whose quests can be bought off.</summary>
public interface IQuestSkipPrices
{
    /// <returns>In gold; 0 for a quest that is not his.</returns>
    int GetAmountSkipFor(string questID);
}

/// <summary>Completes the journal's selected quest at once, for gold.</summary>
public sealed class ButtonSkipQuest : Component
{
    private const string BoatErrands = "JohnnyBoat2WayAdditional";
    private const int BoatErrandPrice = 10;

    public string questID = "";
    public int price;

    /// <summary>Shows the button, if the quest is active and has a price.</summary>
    public void ShowFor(Quest? quest)
    {
        questID = quest?.Id ?? "";
        price = World.Find<IQuestSkipPrices>()?.GetAmountSkipFor(questID) ?? 0;
        if (price < 1) price = questID.StartsWith(BoatErrands, StringComparison.Ordinal) ? BoatErrandPrice : 0;
        Object.Need<Button>().Text = Translations.Fill(Translations.Format("Journal/Skip"), ("price", price));
        Object.SetActive(price > 0 && quest?.State == QuestState.Active);
    }

    public void SkipQuest()
    {
        if (GameManager.Instance is not { } game || QuestJournal.Instance?.FindQuest(questID) is not { State: QuestState.Active } quest) return;
        if (game.gold < price)
        {
            game.OpenStore("Quests", "coins");
            return;
        }

        game.SpendGold(price);
        quest.SetState(QuestState.Successful);
        quest.GetNode("Success")?.SetState(QuestNodeState.True);
        QuestJournalUI.Instance?.RefreshGold();
    }
}
