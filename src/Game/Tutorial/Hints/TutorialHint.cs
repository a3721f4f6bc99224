using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>
/// A ring round a control, and beside it the control's own key and a few words. Of all hints whose control is in sight, only the one
/// switched on last is shown. It stands on a canvas of its own.
/// </summary>
public sealed class TutorialHint : Component
{
    private const float SecondsBetweenLooks = 0.2f, Rim = 7, Margin = 12;

    private const float SecondsAfterAFight = 3;

    /// <summary>Whoever has seen a passing hint for so long has read it. It doesn't come back after whatever covered it.</summary>
    private const float SecondsToTakeIn = 2;

    /// <summary>What is done with these helps in a fight. All other hints on the HUD wait until nobody is near who could come for the hero.</summary>
    private static readonly string[] controlsOfFights = ["Attack", "Interact", "Hide", "Belt/Pocket", "NextWeapon"];

    /// <summary>What the player has been shown once is shown again after so many seconds in which he gets no further.</summary>
    private const float SecondsToFindIt = 12;

    /// <summary>The terms of what he has been shown, and has gone on from.</summary>
    private static readonly PerRun<HashSet<string>> known = new(() => []);

    private static readonly PerRun<List<TutorialHint>> waiting = new(() => []);

    private static readonly SKColor ink = SKColor.Parse("#241C10");

    private HintRoom room = null!;
    private CustomGraphic ring = null!, plate = null!, leader = null!;
    private Area? target;

    /// <summary>The control that was ringed last, and the list in which it lies.</summary>
    private Area? lastRinged;
    private ScrollView? list;
    private float untilLook, age;
    private bool wasInWindow;
    private double peaceFrom;
    private string key = "", words = "";

    /// <summary>What he is to do next, and for how many seconds he could have done so.</summary>
    private (Advice What, float For) next;

    /// <summary>The first whose control is in sight is shown.</summary>
    public Func<IEnumerable<Advice>> Choices = () => [];

    /// <summary>For how long the hint is shown before it switches itself off.</summary>
    public float Seconds = float.PositiveInfinity;

    /// <summary>What the player sees now, if anything.</summary>
    public static Advice? Current => Foremost?.Chosen;

    /// <summary>Where its words stand now, if it is shown.</summary>
    public static Area? Plate => Foremost is { plate: { IsActive: true } words } ? words.Area : null;

    /// <summary>Whether what the player has been shown once is left to him at first.</summary>
    public bool TeachesOnce;

    /// <summary>Whether the hint is held back while anybody is about to strike at the hero, and right after that.</summary>
    public bool WaitsForPeace;

    /// <summary>Whoever asks the way is shown everything again.</summary>
    public static void TeachAgain() => known.Value.Clear();

    private Advice? Chosen { get; set; }

    private static TutorialHint? Foremost => waiting.Value.FindLast(static hint => hint.target != null);

    /// <summary>Talk, cut scenes and the HUD's own first hints go before it, and the dead need none.</summary>
    private static bool HasToWait => QuestWindows.IsAnyVisible || CutScene.IsPlaying || LocationLoader.Instance is { IsShown: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } || CameraController.Instance is { IsWitnessing: true }
        || !Controls.IsInWindow && Status.Instance is { JoysticTutorial.IsActiveSelf: true } or { AttackTutorial.IsActiveSelf: true };

    /// <summary>What has just been done or reached is told first, and the tasks unfold after a fight.</summary>
    private static bool IsReadingNews => DiaryPopUp.IsAnyShown || TrackQuestHUDController.HasToTell || TrackQuestHUDController.IsUnfolding
        || Status.Instance?.LevelSign is { IsNew: true };

    protected override void Created()
    {
        room = new(Object);
        ring = Part("Ring", (painter, box) => painter.Frame(SKRect.Inflate(box, -2, -2), Palette.AmberLit, 4, 12));
        leader = Part("Leader", (painter, box) => painter.Box(box, Palette.Amber, 0));
        plate = Part("Words", (painter, box) =>
        {
            painter.Box(box, Palette.Bone, Corner.Button);
            painter.Frame(box, Palette.Amber, 3, Corner.Button);
            float left = box.Left + Margin + (key.Length > 0 ? painter.Key(key, box.Left + Margin, box.MidY - Sizes.Key / 2) + 8 : 0);
            painter.Text(words, left, Painter.Baseline(box.MidY, TextStyle.Strong), TextStyle.Strong, ink);
        });
    }

    protected override void SwitchedOn()
    {
        waiting.Value.Add(this);
        untilLook = age = 0;
        peaceFrom = GameTime.Now + SecondsAfterAFight;
    }

    protected override void SwitchedOff()
    {
        waiting.Value.Remove(this);
        target = null;
    }

    protected override void LateFrame()
    {
        bool isInWindow = Controls.IsInWindow || QuestWindows.IsAnyVisible;
        if ((untilLook -= GameTime.RealDelta) <= 0 || isInWindow != wasInWindow) Look(); // a window covers what was ringed, or uncovers it
        wasInWindow = isInWindow;
        bool isShown = Foremost == this && target!.IsActive;
        if (isShown)
            foreach (var other in waiting.Value) if (other != this) other.Show(false); // one of them may have been seen until this moment
        Show(isShown);
        if (!isShown)
        {
            if (age > SecondsToTakeIn && Seconds < float.PositiveInfinity) Object.SetActive(false);
            return;
        }
        Choose(target!);
        if (target is null) return; // what is chosen has a hint of its own
        Follow(target);
        if ((age += GameTime.RealDelta) > Seconds) Object.SetActive(false);
    }

    private CustomGraphic Part(string name, Action<Painter, SKRect> draw)
    {
        var part = Object.Put<CustomGraphic>(name, graphic =>
        {
            graphic.Draw = draw;
            graphic.TakesPointer = false;
        });
        part.Area.Place(Side.BottomLeft, 0, 0, 1, 1);
        part.Object.SetActive(false);
        return part;
    }

    private void Show(bool isShown)
    {
        ring.Object.SetActive(isShown);
        plate.Object.SetActive(isShown && !room.IsWordless);
        leader.Object.SetActive(isShown && room is { IsWordless: false, IsTied: true });
    }

    private void Look()
    {
        float since = SecondsBetweenLooks - untilLook;
        untilLook = SecondsBetweenLooks;
        target = null;
        if (HasToWait || WaitsForPeace && IsThreatened()) return;
        bool hasOtherCares = !Controls.IsInWindow && (FightWatch.IsOn || Attention.IsThreatened || IsReadingNews);
        foreach (var advice in Choices())
        {
            if (hasOtherCares && !controlsOfFights.Contains(advice.Control)) continue;
            target = InterfaceSystem.Current.FindArea(advice.Control);
            if (target != null && IsBehindAFind(target)) target = null;
            if (target == null) continue;
            if (IsLeftToHim(advice, since))
            {
                target = null;
                return;
            }
            Chosen = advice;
            if (target != lastRinged)
            {
                lastRinged = target;
                list = target.Object.GetInParent<ScrollView>();
                list?.Show(target); // it may have been half out of view
            }
            string cap = KeyOf(target, advice).Cap(), text = Translations.Format(advice.Term);
            if (cap != key || text != words) plate.Redraw();
            key = cap;
            words = text;
            float keyWidth = key.Length > 0 ? Painter.KeyWidth(key) + 8 : 0;
            plate.Area.Size = new(MathF.Ceiling(2 * Margin + keyWidth + Painter.Measure(words, TextStyle.Strong)), HintRoom.Height);
            room.Find(target, BoxOf(target), plate.Area.Width, words.Length);
            return;
        }
    }

    /// <summary>Whether he knows how that is done, and still has time to see for himself that it is due.</summary>
    private bool IsLeftToHim(Advice advice, float since)
    {
        if (next.What != advice)
        {
            if (Chosen is { } shown) known.Value.Add(shown.Term);
            next = (advice, 0);
        }
        next.For += since;
        return TeachesOnce && next.For < SecondsToFindIt && !advice.IsNews && !controlsOfFights.Contains(advice.Control) && known.Value.Contains(advice.Term);
    }

    /// <summary>A small find lies beside the HUD. What is in it is dealt with first, and no hint for the HUD's buttons lies over it.</summary>
    private static bool IsBehindAFind(Area control) => InterfaceSystem.Current.Focus.TopWindow is { } find
        && find.Get<ClosesWithEscape>() is { SharesKeys: true } && !control.Object.IsWithin(find.GetInParent<Canvas>()?.Object ?? find);

    /// <summary>What has no key of its own is clicked on, or reached with the focus.</summary>
    private static Key KeyOf(Area control, Advice advice)
    {
        if (control.Object.Get<Button>() is { ShownKey: not Key.None } button) return button.ShownKey;
        if (control.Object.Get<Slot>() is { Key: not Key.None } slot) return slot.Key;
        if (advice.Control == "Close") return Controls.UsesGamepad ? Key.GamepadB : Key.Escape;
        return Controls.UsesGamepad ? Key.GamepadA : Key.MouseLeft;
    }

    /// <summary>What he is to do something with is chosen for him, unless he has chosen something himself.</summary>
    private static void Choose(Area control)
    {
        if (InventoryWindow.Instance is { selected: null } bag && control.Object.Get<ItemCollectionSlot>() is { item: not null } slot
            && slot.itemCollection == bag.inventory) slot.Choose();
    }

    private bool IsThreatened()
    {
        if (PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 0 } or { enemyTargetCharacterController.IsDead: false })
            peaceFrom = GameTime.Now + SecondsAfterAFight;
        return GameTime.Now < peaceFrom;
    }

    private void Follow(Area control)
    {
        var about = BoxOf(control);
        float rim = MathF.Round(Rim + 2 * MathF.Sin(age * 6));
        ring.Area.Size = new Vector2(about.Width, about.Height) + new Vector2(2 * rim);
        ring.Area.AnchoredPosition = new(about.Left - rim, about.Top - rim);
        var words = room.Beside(about);
        plate.Area.AnchoredPosition = new(words.Left, words.Top);
        if (!room.IsTied) return;
        var line = room.Between(SKRect.Inflate(about, rim, rim), words);
        leader.Area.Size = new(line.Width, line.Height);
        leader.Area.AnchoredPosition = new(line.Left, line.Top);
    }

    /// <summary>With the key that hangs below it. Up is up here, so its lower edge is the top.</summary>
    private SKRect BoxOf(Area control)
    {
        var box = control.BoxIn(Object.Area());
        if (list != null && SKRect.Intersect(box, list.Viewport.BoxIn(Object.Area())) is { IsEmpty: false } seen) return seen;
        return box with { Top = box.Top - (control.Object.Get<Button>()?.KeyBelow ?? 0) };
    }
}
