using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Names a chapter, or a task that is done and what the hero has got for it, over the game picture for a moment. When it goes, the quests that it held back may start.</summary>
public sealed class DiaryPopUp : Component
{
    public const string Template = "UI/Quests/DiaryPopUp";

    /// <summary>From its edges to the words.</summary>
    public const float Margin = 40;

    private const float SecondsToQuestCheck = 5, SecondsToSee = 1, Narrowest = 400, Widest = 800, RewardSize = 64, BetweenRewards = 8;
    private const int MostRewards = 4;

    /// <summary>There is more to read on a card with rewards, so it passes more slowly.</summary>
    private const float PaceWithRewards = 0.7f;

    private static readonly InstanceHolder<DiaryPopUp> only = new();

    private double shown;

    public Label chapterLocalize = null!, goalLocalize = null!;

    /// <summary>As wide as what is written on it.</summary>
    public Area sheet = null!;

    public Row rewards = null!;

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

    /// <param name="got">For it, the dearest last.</param>
    public void ShowTask(string title, params IReadOnlyList<ItemFace> got)
    {
        chapterLocalize.Text = Translations.Format("Diary/Completed");
        goalLocalize.Text = title;
        foreach (var thing in got.TakeLast(MostRewards))
            rewards.Put<Slot>("Reward", slot => { slot.Item = thing; slot.TakesFocus = slot.TakesPointer = false; }).Area.Preferred = new(RewardSize);
        if (got.Count > 0) Object.Need<Animator>().Speed = PaceWithRewards;
        Fit();
    }

    private void Fit()
    {
        float words = Math.Clamp(MathF.Max(goalLocalize.PreferredWidth, chapterLocalize.PreferredWidth) + 2 * Margin, Narrowest, Widest);
        int count = rewards.Object.Children.Count();
        float things = count * (RewardSize + BetweenRewards);
        rewards.Spacing = BetweenRewards;
        rewards.Area.Place(Side.Right, -Margin / 2, 0, things, RewardSize);
        goalLocalize.Area.SizeDelta = goalLocalize.Area.SizeDelta with { X = -2 * Margin - things };
        goalLocalize.Area.AnchoredPosition = goalLocalize.Area.AnchoredPosition with { X = -things / 2 };
        sheet.Width = words + things;
    }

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
