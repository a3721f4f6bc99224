/*
 * Turns one quest into a line of the journal's list, with caption, pictures, warning mark and
 * countdown. QuestTasksTab makes the line from Template, calls Assign and sets the click itself.
 * Nothing here follows later changes of the quest's state, so the list is drawn anew for those.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>The picture of the quests that carry a label.</summary>
public sealed record QuestLabel(string label, string? sprite);

/// <summary>One line of the journal's list of quests.</summary>
public sealed class QuestNameButton : Component
{
    public const string Template = "UI/Quests/QuestName";

    public Button button = null!;
    public Label caption = null!;
    public Picture icon = null!, iconQuestLabel = null!;
    public SceneObject iconeWarning = null!, gold = null!;
    public QuestCountdown countdown = null!;

    public Quest? Quest { get; private set; }

    public void Assign(Quest quest, IReadOnlyList<QuestLabel> labels)
    {
        Quest = quest;
        // The tag is a position in the item list, so "7" takes the eighth item. No number, or one
        // beyond the list, gives null, and the quest's own title and icon serve.
        var item = int.TryParse(quest.GetTag("itemID"), out int id) ? ItemManager.database.items.ElementAtOrDefault(id) : null;
        string title = item?.nameLocalize ?? quest.Title;
        bool isActive = quest.State == QuestState.Active;
        caption.Text = isActive ? title : Translations.Fill(Translations.Format($"Journal/{quest.State}"), ("title", title));
        caption.Color = isActive ? Palette.Bone : Palette.Ash;
        icon.Image = item?.icon ?? quest.Icon;
        icon.Object.SetActive(icon.Image != null);
        // The order of the quest's own labels decides, and labels without a sprite are passed
        // over.
        iconQuestLabel.Image = quest.Labels.SelectMany(name => labels.Where(known => known.label == name))
            .Select(known => known.sprite).FirstOrDefault(sprite => sprite != null);
        iconQuestLabel.Object.SetActive(iconQuestLabel.Image != null);
        bool isStory = QuestUtilities.IsOfStory(quest);
        iconQuestLabel.Color = isStory ? Palette.AmberLit : Palette.Thread;
        gold.SetActive(isStory);
        iconeWarning.SetActive(ToRobberyLeftPanel.Quests.Contains(quest.Id));
        countdown.Follow(quest);
    }
}
