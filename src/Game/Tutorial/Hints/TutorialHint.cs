using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>
/// A ring round a control, and beside it the control's own key and a few words. Of all hints whose control is in sight, only the one
/// switched on last is shown. It stands on a canvas of its own.
/// </summary>
public sealed class TutorialHint : Component
{
    private const float SecondsBetweenLooks = 0.2f, Rim = 7, PlateHeight = 46, LeaderWidth = 4, Clearance = 30, Margin = 12, TopEdge = 100, KeysOfWindows = 66;

    /// <summary>Where the words would cover something on every side, they stand up to so many steps further off.</summary>
    private const int FurthestStep = 8;
    private const float StepLength = PlateHeight + 18;

    /// <summary>"It is on this page." says nothing from further off.</summary>
    private const int LettersThatPoint = 20;

    private const float SecondsAfterAFight = 3;

    private enum Place { Below, Left, Right, Above }

    /// <summary>The best comes first.</summary>
    private static readonly Place[] anywhere = [Place.Below, Place.Left, Place.Right, Place.Above],
        besideTheCorner = [Place.Left, Place.Right, Place.Above], besideTheStrap = [Place.Left, Place.Below];

    private static readonly PerRun<List<TutorialHint>> waiting = new(() => []);

    private static readonly SKColor ink = SKColor.Parse("#241C10");

    /// <summary>Words that lie over controls whole cost 1. Less is lost on another side, a step further off, or where no line can tie them to their ring.</summary>
    private const float CostOfSide = 0.05f, CostOfStep = 0.08f, CostOfKeys = 0.5f, CostOfNoLine = 0.2f, MostHidden = 0.6f,
        WeightOfIdle = 0.5f, WeightOfEmpty = 0.15f, WeightOfText = 1;

    private readonly List<Graphic> faces = [];
    private readonly List<SKRect> lines = [];

    /// <summary>Controls, texts and gauges, such as the health that a bandage would fill. What can't be used, and an empty slot, weigh less.</summary>
    private readonly List<(SKRect Box, float Weight)> taken = [];

    private (Place Side, int Step, bool IsTied) place;
    private CustomGraphic ring = null!, plate = null!, leader = null!;
    private Area? target;

    /// <summary>Its words would hide a neighbour, and the ring says enough.</summary>
    private bool isWordless;

    /// <summary>The control that was ringed last, and the list in which it lies.</summary>
    private Area? lastRinged;
    private ScrollView? list;
    private float untilLook, age;
    private double peaceFrom;
    private string key = "", words = "";

    /// <summary>The first whose control is in sight is shown.</summary>
    public Func<IEnumerable<Advice>> Choices = () => [];

    /// <summary>For how long the hint is shown before it switches itself off.</summary>
    public float Seconds = float.PositiveInfinity;

    /// <summary>What the player sees now, if anything.</summary>
    public static Advice? Current => Foremost?.Chosen;

    /// <summary>Where its words stand now, if it is shown.</summary>
    public static Area? Plate => Foremost is { plate: { IsActive: true } words } ? words.Area : null;

    /// <summary>It is not shown while anybody is about to strike at the hero, nor right after that.</summary>
    public bool WaitsForPeace;

    private Advice? Chosen { get; set; }

    private static TutorialHint? Foremost => waiting.Value.FindLast(static hint => hint.target != null);

    /// <summary>Talk, cut scenes and the HUD's own first hints go before it, and the dead need none.</summary>
    private static bool HasToWait => QuestWindows.IsAnyVisible || CutScene.IsPlaying || LocationLoader.Instance is { IsShown: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } || CameraController.Instance is { IsWitnessing: true }
        || !Controls.IsInWindow && Status.Instance is { JoysticTutorial.IsActiveSelf: true } or { AttackTutorial.IsActiveSelf: true };

    protected override void Created()
    {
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
        if ((untilLook -= GameTime.RealDelta) <= 0) Look();
        bool isShown = Foremost == this && target!.IsActive;
        ring.Object.SetActive(isShown);
        plate.Object.SetActive(isShown && !isWordless);
        leader.Object.SetActive(isShown && !isWordless && place.IsTied);
        if (!isShown) return;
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

    private void Look()
    {
        untilLook = SecondsBetweenLooks;
        target = null;
        if (HasToWait || WaitsForPeace && IsThreatened()) return;
        foreach (var advice in Choices())
        {
            if ((target = InterfaceSystem.Current.FindArea(advice.Control)) == null) continue;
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
            plate.Area.Size = new(MathF.Ceiling(2 * Margin + keyWidth + Painter.Measure(words, TextStyle.Strong)), PlateHeight);
            place = FreestPlace(target);
            return;
        }
    }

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
        if (InventoryWindow.Instance is not { selected: null } bag || control.Object.Get<ItemCollectionSlot>() is not { item: { } wanted } slot
            || slot.itemCollection != bag.inventory) return;
        slot.Select();
        Lessons.Tell(lesson => lesson.ItemChosen(wanted));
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
        var words = Beside(about, place.Side, place.Step);
        plate.Area.AnchoredPosition = new(words.Left, words.Top);
        if (!place.IsTied) return;
        var line = Between(SKRect.Inflate(about, rim, rim), words, place.Side);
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

    /// <summary>Words that stand further off are tied to their ring, unless the line would cross something.</summary>
    private static SKRect Between(SKRect ring, SKRect words, Place side) => side switch
    {
        Place.Left => new(words.Right, ring.MidY - LeaderWidth / 2, ring.Left, ring.MidY + LeaderWidth / 2),
        Place.Right => new(ring.Right, ring.MidY - LeaderWidth / 2, words.Left, ring.MidY + LeaderWidth / 2),
        Place.Above => new(ring.MidX - LeaderWidth / 2, ring.Bottom, ring.MidX + LeaderWidth / 2, words.Top),
        _ => new(ring.MidX - LeaderWidth / 2, words.Bottom, ring.MidX + LeaderWidth / 2, ring.Top),
    };

    /// <summary>Below the control, since what a button is about lies above it; but elsewhere if the words would cover other controls.</summary>
    private (Place, int, bool) FreestPlace(Area control)
    {
        var screen = Object.Area();
        var about = BoxOf(control);
        FindTaken(control, screen);

        // Below the buttons in the upper right corner stand the task and the card of an item. Below those of a window there may be room.
        bool isInCorner = about.Top > screen.Height - TopEdge && about.Left > screen.Width / 2;
        Place[] sides = isInCorner ? Controls.IsInWindow ? besideTheStrap : besideTheCorner : anywhere;
        var best = (sides[0], 0, false);
        float least = float.MaxValue;
        for (int step = 0; step <= FurthestStep; step++)
            for (int i = 0; i < sides.Length; i++)
            {
                var side = sides[i];
                var (cost, isTied) = CostOf(about, side, step, screen);
                cost += i * CostOfSide;
                if (cost < least) (best, least) = ((side, step, isTied), cost);
                isWordless = least > MostHidden && words.Length <= LettersThatPoint;
                if (least == 0) return best;
            }
        return best;
    }

    private void FindTaken(Area control, Area screen)
    {
        faces.Clear();
        lines.Clear();
        taken.Clear();
        if (InterfaceSystem.Current.Focus.TopWindow is { } top) // with what is said beside it
            (top.GetInParent<Canvas>()?.Object ?? top).GetAllInChildren(faces, activeOnly: true);
        else World.FindAll(faces);
        foreach (var face in faces)
        {
            if (!face.IsActive || face.Area.Canvas == null || face.Object.IsWithin(Object)) continue;
            bool isApart = !face.Object.IsWithin(control.Object) && !control.Object.IsWithin(face.Object);
            if (face is Gauge || face is Control { TakesPointer: true } && isApart)
            {
                taken.Add((face.Area.BoxIn(screen), WeightOf(face)));
            }
            else if (face is not (Control or WorldSign or PassingLine { MakesWay: true }) && !face.Object.IsWithin(control.Object)) face.AddLinesIn(screen, lines);
        }
        foreach (var line in lines) taken.Add((line, WeightOfText));
    }

    private static float WeightOf(Graphic face) => face switch
    {
        Slot { Item: null } => WeightOfEmpty,
        Control { IsUsable: false } => WeightOfIdle,
        _ => 1,
    };

    /// <summary>How much of the words would lie over something else, how far off they would be, and whether a line ties them to their ring.</summary>
    private (float, bool) CostOf(SKRect about, Place side, int step, Area screen)
    {
        var words = Beside(about, side, step);
        if (words.Left < Margin || words.Top < Margin || words.Right > screen.Width - Margin || words.Bottom > screen.Height - Margin)
            return (float.MaxValue, false);
        float cost = step * CostOfStep + (Controls.IsInWindow && words.Top < KeysOfWindows ? CostOfKeys : 0);
        var line = Between(about, words, side);
        bool isTied = step > 0;
        foreach (var (box, weight) in taken)
        {
            if (SKRect.Intersect(box, words) is { IsEmpty: false } hidden) cost += weight * AreaOf(hidden) / MathF.Min(AreaOf(box), AreaOf(words));
            isTied &= !box.IntersectsWith(line);
        }
        if (isTied || step == 0) return (cost, isTied);
        return (this.words.Length <= LettersThatPoint ? float.MaxValue : cost + CostOfNoLine, false);
    }

    private static float AreaOf(SKRect box) => box.Width * box.Height;

    /// <summary>Where the words stand, with y up, so that the top is the lower edge.</summary>
    private SKRect Beside(SKRect about, Place side, int step)
    {
        float off = step * StepLength;
        float width = plate.Area.Width, room = Object.Area().Width, middle = (about.Top + about.Bottom - PlateHeight) / 2;
        float left = Math.Clamp(about.MidX - width / 2, Margin, MathF.Max(Margin, room - width - Margin));
        var (x, y) = side switch
        {
            Place.Left => (about.Left - Clearance / 2 - width - off, middle),
            Place.Right => (about.Right + Clearance / 2 + off, middle),
            Place.Above => (left, about.Bottom + Clearance / 2 + off),
            _ => (left, about.Top - Clearance - PlateHeight - off),
        };
        return SKRect.Create(x, y, width, PlateHeight);
    }
}
