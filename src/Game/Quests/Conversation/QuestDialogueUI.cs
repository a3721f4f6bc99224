using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>A giver offers a quest, text by text. Going on after the last text accepts it; there is no way to decline.</summary>
public sealed class QuestDialogueUI : Component, IQuestDialogueWindow
{
    /// <summary>The fourth letter of its last word is a Cyrillic one.</summary>
    private const string ContinueTerms = "Quest_Popup/Tap\u0421ontinue/";

    private List<SpokenLine> lines = [];
    private Quest? offered;
    private Action<Quest>? accept;

    public ConversationView view = null!;

    /// <summary>-1 while no offer is shown.</summary>
    public int indexCurrentMessageDialogue { get; private set; } = -1;

    public bool IsVisible => indexCurrentMessageDialogue >= 0;

    /// <summary>While an alert is being read, the offer waits for its end.</summary>
    public void ShowOffer(Quest quest, Action<Quest> accept, Action<Quest>? decline = null)
    {
        if (offered != null) return;
        offered = quest;
        this.accept = accept;
        Frame();
    }

    public void Next()
    {
        if (indexCurrentMessageDialogue + 1 < lines.Count)
        {
            ShowMessageDialogue(indexCurrentMessageDialogue + 1);
            return;
        }

        var quest = offered;
        offered = null;
        indexCurrentMessageDialogue = -1;
        view.Close();
        if (quest != null) accept?.Invoke(quest);
        TypedBus.Send(NpcEvents.STOP_INTERACTION);
    }

    protected override void Created() => QuestWindows.Dialogue = this;

    protected override void Frame()
    {
        if (offered == null || view.IsOpen) return;
        QuestUtilities.UpdateTagItemInventoryFromContents(offered, offered.OfferContents);
        lines = SpokenLine.Of(offered.OfferContents);
        view.Open(Next);
        Next();
    }

    private void ShowMessageDialogue(int index)
    {
        indexCurrentMessageDialogue = index;
        var line = lines[index];
        string prefix = line.Prefix is MessagePrefix.Start or MessagePrefix.End
            ? Translations.Find($"{ContinueTerms}Quest{line.Prefix}Prefix") + " " : "";
        view.Show(line, prefix + Translations.Find(ContinueTerms + "Message"), hasHeroSide: true);
        if (index == lines.Count - 1) view.ShowCard(offered, isNew: true);
    }
}
