using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>Tells of a new level, with what it brings and what can be learnt from now on. It waits until no window is open and no enemy is near. Whoever has read it, or opens the skills, isn't told again.</summary>
public sealed class LevelSign : Graphic
{
    private const float Stamping = 0.25f, Going = 0.6f, Seconds = 5.5f, SecondsOfCalm = 0.5f, SecondsToRead = 3;
    private const float Height = 72, Shield = 46, Words = 82, Picture = 44, Edge = 18;
    private const int MostPlans = 6;

    private static readonly TextStyle number = TextStyle.Count with { Size = 24 };

    private ElementGroup group = null!;
    private string level = "", title = "", gains = "", opens = "";
    private string[] plans = [];
    private float age, calm = SecondsOfCalm;

    public LevelSign() => TakesPointer = false;

    /// <summary>As soon as it is seen.</summary>
    public event Action? Begun;

    public bool IsRead => IsActive && age > 0;

    /// <summary>Whether the sign is new to the player, so that other things wait for their turn.</summary>
    public bool IsNew => IsActive && age < SecondsToRead;

    protected override float Bleed => 60;

    private float WidthOfPlans => MathF.Max(plans.Length * Picture, Painter.Measure(opens, TextStyle.Overline));

    public void Show(GameManager game)
    {
        level = $"{game.LVL}";
        title = Translations.Fill(Translations.Format("Hud/LevelReached"), ("level", game.LVL));
        gains = Translations.Fill(Translations.Format("Hud/LevelBrings"), ("count", HeroLevels.BlueprintPointsAt(game.LVL)));
        plans = [.. game.PlansOfLevel(game.LVL).Select(static plan => plan.resultItem?.Picture).OfType<string>().Distinct().Take(MostPlans)];
        opens = Translations.Format("Hud/LevelOpens");
        float text = MathF.Max(Painter.Measure(title, TextStyle.Heading), Painter.Measure(gains, TextStyle.Caption));
        Area.SizeDelta = new(MathF.Ceiling(Words + text + Edge + (plans.Length > 0 ? WidthOfPlans + Edge : 0)), Height);
        age = 0;
        Object.SetActive(true);
        (group = Object.GetOrAdd<ElementGroup>()).Opacity = 0;
    }

    protected override void Frame()
    {
        if (PerksWindow.Instance != null || Controls.IsInWindow && age > SecondsToRead)
        {
            Object.SetActive(false);
            return;
        }
        if (GameTime.Delta == 0 || Controls.IsInWindow || GivesWayToWindows.IsCovered || LocationLoader.Instance is { IsShown: true }) return;
        calm = QuestAlertUI.Instance is { Attention.IsInAFight: true } || Attention.IsThreatened ? 0 : calm + GameTime.Delta;
        if (calm == 0 && age > 0) MakeWay();
        if (age == 0 && calm < SecondsOfCalm) return; // nobody reads it with an enemy at his throat
        if (age == 0 && (TrackQuestHUDController.HasToTell || DiaryPopUp.IsAnyShown)) return; // what the hero has done for it comes first
        if (age == 0) Begin();
        if (age <= Stamping) Redraw();
        age += GameTime.Delta;
        group.Opacity = Math.Clamp(MathF.Min(age / Stamping, (Seconds - age) / Going), 0, 1);
        if (age >= Seconds) Object.SetActive(false);
    }

    protected override void SwitchedOff()
    {
        MessageRoom.Instance?.Remove(Area);
        base.SwitchedOff();
    }

    private void Begin()
    {
        MessageRoom.Instance?.Remove(Area);
        MessageRoom.Instance?.Add(Area, goesUp: false);
        Begun?.Invoke();
    }

    /// <summary>A fight begins under it. What hasn't been read by then comes again after that.</summary>
    private void MakeWay()
    {
        if (age < SecondsToRead) age = group.Opacity = 0;
        else age = MathF.Max(age, Seconds - Going);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box, .86f);
        painter.Text(title, box.Left + Words, box.Top + 32, TextStyle.Heading, Palette.AmberLit);
        painter.Text(gains, box.Left + Words, box.Top + 56, TextStyle.Caption, Palette.Bone);
        float left = box.Right - Edge - WidthOfPlans;
        if (plans.Length > 0) painter.Text(opens, left, box.Top + 18, TextStyle.Overline, Palette.Dust);
        for (int i = 0; i < plans.Length; i++) painter.ItemIcon(plans[i], SKRect.Create(left + i * Picture, box.Top + 25, Picture - 4, Picture - 4));

        // The shield comes down like a stamp.
        float size = 1 + 1.2f * MathF.Pow(1 - MathF.Min(1, age / Stamping), 2);
        painter.Canvas.Save();
        painter.Canvas.Scale(size, size, box.Left + Edge + Shield / 2, box.MidY);
        painter.LevelMark(box.Left + Edge, box.MidY - Shield * 0.56f, Shield);
        painter.Text(level, box.Left + Edge + Shield / 2, Painter.Baseline(box.MidY, number), number, Palette.Bone, Align.Center);
        painter.Canvas.Restore();
    }
}
