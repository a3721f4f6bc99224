namespace Tavrel.Game.Quests;

/// <summary>One quest on the progress line of a chapter. Its title shows while it is chosen.</summary>
public sealed class QuestPointController : Component
{
    public const string Template = "UI/Quests/QuestPoint";

    private const string AlchemyMark = "Island_Alchemy";
    private const float TitleOverhang = 20;

    public Button toggle = null!;
    public Label questTitleText = null!;
    public Picture pointImage = null!;

    /// <summary>Holds the title, and the pictures of what the alchemist asks for.</summary>
    public Area rectTransform = null!;
    public SceneObject arrow = null!, bonusImage = null!;

    /// <summary>What the alchemist asks for, by the last letter of the quest's id.</summary>
    public Dictionary<char, string[]> alchemyIcons = [];

    public string QuestId { get; private set; } = "";

    /// <param name="percent">Where on the line it stands.</param>
    public void FillPoint(Quest? quest, DiaryState diaryState, float percent)
    {
        QuestId = quest?.Id ?? "";
        QuestState state;
        if (quest == null) state = QuestState.WaitingToStart;
        else if (diaryState == DiaryState.Successful) state = QuestState.Successful;
        else state = quest.State;
        pointImage.Image = state switch { QuestState.Successful => "ui-check", QuestState.Active => "ui-flag", _ => "ui-lock" };
        pointImage.Color = state switch { QuestState.Successful => Palette.Good, QuestState.Active => Palette.AmberLit, _ => Palette.Ash };
        questTitleText.Text = (quest?.Title ?? "...").ToUpperInvariant();
        bonusImage.SetActive(QuestDataHelper.IsQuestWithBonus(QuestId));
        arrow.SetActive(QuestId.Contains(AlchemyMark));
        this.Area.AnchorMin = this.Area.AnchorMax = new(percent, .5f);

        // Near the ends of the line the title grows inwards. Elsewhere it stands in the middle, unless it would leave the line.
        float side = .5f;
        if (percent <= 0.1) side = 0;
        else if (percent >= 0.9) side = 1;
        rectTransform.Pivot = rectTransform.Pivot with { X = side };
        float shift = side == .5f ? ShiftOntoTheLine(percent) : (side - .5f) * 2 * TitleOverhang;
        rectTransform.AnchoredPosition = rectTransform.AnchoredPosition with { X = shift };
        if (arrow.IsActiveSelf)
            foreach (string icon in alchemyIcons.GetValueOrDefault(QuestId[^1], []))
                rectTransform.Put<Picture>(icon, item => { item.Image = icon; item.Style = PictureStyle.Item; }).Area.Preferred = new(32);
        SwitchToggle(false);
    }

    private float ShiftOntoTheLine(float percent)
    {
        float line = Object.Parent!.Area().Width, half = questTitleText.PreferredWidth / 2 - TitleOverhang;
        return MathF.Max(0, half - line * percent) - MathF.Max(0, half - line * (1 - percent));
    }

    public void SwitchToggle(bool state)
    {
        toggle.IsSelected = state;
        rectTransform.Object.SetActive(state);
    }
}
