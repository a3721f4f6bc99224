namespace Tavrel.Game.Quests;

/// <summary>Names a chapter over the game picture. When it goes, the quests that it held back may start.</summary>
public sealed class DiaryPopUp : Component
{
    private const float SecondsToQuestCheck = 5;

    public Label chapterLocalize = null!, goalLocalize = null!;

    public void SetField(string keyGoal, string keyChapter, bool isRTL)
    {
        chapterLocalize.Term = keyChapter;
        goalLocalize.Term = keyGoal;
        goalLocalize.Alignment = isRTL ? Side.Right : Side.Left;
    }

    protected override void SwitchedOff() => MiniQuestsController.Instance?.CheckRunQuestInvoke(SecondsToQuestCheck);
}
