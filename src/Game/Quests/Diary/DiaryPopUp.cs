using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Names a chapter, or a task that is done, over the game picture for a moment. When it goes, the quests that it held back may start.</summary>
public sealed class DiaryPopUp : Component
{
    public const string Template = "UI/Quests/DiaryPopUp";

    /// <summary>From its edges to the words.</summary>
    public const float Margin = 40;

    private const float SecondsToQuestCheck = 5, SecondsToSee = 1, Narrowest = 400, Widest = 800;

    private static readonly InstanceHolder<DiaryPopUp> only = new();

    private double shown;

    public Label chapterLocalize = null!, goalLocalize = null!;

    /// <summary>As wide as what is written on it.</summary>
    public Area sheet = null!;

    public static bool IsAnyShown => only.Value != null;

    /// <summary>Another one, or a new level, is being read in its place.</summary>
    public static bool HasToWait => IsAnyShown || CutScene.IsPlaying || CutScene.IsAhead || Status.Instance?.LevelSign is { IsRead: true };

    public void SetField(string keyGoal, string keyChapter, bool isRTL)
    {
        chapterLocalize.Term = keyChapter;
        goalLocalize.Term = keyGoal;
        goalLocalize.Alignment = isRTL ? Side.Right : Side.Left;
        Fit();
    }

    public void ShowTask(string title)
    {
        chapterLocalize.Text = Translations.Format("Diary/Completed");
        goalLocalize.Text = title;
        Fit();
    }

    private void Fit() => sheet.Width = Math.Clamp(MathF.Max(goalLocalize.PreferredWidth, chapterLocalize.PreferredWidth) + 2 * Margin, Narrowest, Widest);

    protected override void SwitchedOn()
    {
        only.Value = this;
        shown = GameTime.Now;
        MessageRoom.Instance?.Add(sheet, goesUp: false);
    }

    /// <summary>What has been seen doesn't come again after a talk, and makes way for whoever comes to fight him.</summary>
    protected override void Frame()
    {
        bool isDisturbed = PausesThePlayer.IsAnyOn || CutScene.IsPlaying || QuestAlertUI.Instance is { Attention.IsInAFight: true } || Attention.IsThreatened;
        if (isDisturbed && GameTime.Now - shown > SecondsToSee) Object.Destroy();
    }

    protected override void SwitchedOff()
    {
        MessageRoom.Instance?.Remove(sheet);
        MiniQuestsController.Instance?.CheckRunQuestInvoke(SecondsToQuestCheck);
    }
}
