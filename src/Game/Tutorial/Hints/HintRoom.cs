using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>Finds room for a hint's words beside the control that they are about, where they hide least.</summary>
internal sealed class HintRoom(SceneObject hint)
{
    /// <summary>That of the words' plate.</summary>
    public const float Height = 46;

    /// <summary>From a text to the edge of its plate.</summary>
    private const float Rim = 8;

    private const float LeaderWidth = 4, Clearance = 30, Margin = 12, TopEdge = 100, HudButtons = 600, KeysOfWindows = 66;

    /// <summary>Where the words would cover something on every side, they stand up to so many steps further off.</summary>
    private const int FurthestStep = 8;
    private const float StepLength = Height + 18;

    /// <summary>"It is on this page." says nothing from further off.</summary>
    private const int LettersThatPoint = 20;

    /// <summary>Words that lie over controls whole cost 1. Less is lost on another side, a step further off, or where no line can tie them to their ring.</summary>
    private const float CostOfSide = 0.05f, CostOfStep = 0.08f, CostOfKeys = 0.5f, CostOfNoLine = 0.2f, CostOfTouch = 0.1f,
        MostHidden = 0.25f,
        WeightOfIdle = 0.5f, WeightOfEmpty = 0.15f, WeightOfText = 1;

    private enum Place { Below, Left, Right, Above, AboveLeft }

    /// <summary>The best comes first.</summary>
    private static readonly Place[] anywhere = [Place.Below, Place.Left, Place.Right, Place.Above, Place.AboveLeft],
        besideTheCorner = [Place.Left, Place.Right, Place.Above], besideTheStrap = [Place.Left, Place.Below];

    private readonly List<Graphic> faces = [];
    private readonly List<SKRect> lines = [];

    /// <summary>Controls, texts and gauges, such as the health that a bandage would fill. What can't be used, and an empty slot, weigh less.</summary>
    private readonly List<(SKRect Box, float Weight)> taken = [];

    private Place side;
    private int step, letters;
    private float width;

    /// <summary>Whether a row of keys stands along the lower edge of the window.</summary>
    private bool hasKeysBelow;

    /// <summary>The words stand further off, and a line leads from them to their ring.</summary>
    public bool IsTied { get; private set; }

    /// <summary>
    /// The ring says enough: round a button of a window, which has a name and a key of its own, or where the words would hide a neighbour. Or they would
    /// hide what he has just got, and come after that.
    /// </summary>
    public bool IsWordless { get; private set; }

    /// <summary>Below the control, since what a button is about lies above it; but elsewhere if the words would cover other controls.</summary>
    /// <param name="width">That of the words' plate.</param>
    public void Find(Area control, SKRect about, float width, int letters)
    {
        (this.width, this.letters) = (width, letters);
        var screen = hint.Area();
        FindTaken(control, screen);

        // Below the buttons in the upper right corner stand the task and the card of an item. Below those of a window there may be room.
        bool isInCorner = about.Top > screen.Height - (Controls.IsInWindow ? TopEdge : HudButtons) && about.Left > screen.Width / 2;
        var sides = anywhere;
        if (isInCorner) sides = Controls.IsInWindow ? besideTheStrap : besideTheCorner;
        (side, step, IsTied) = (sides[0], 0, false);
        float least = float.MaxValue;
        for (int further = 0; further <= FurthestStep; further++)
            for (int i = 0; i < sides.Length; i++)
            {
                var (cost, isTied) = CostOf(about, sides[i], further, screen);
                cost += i * CostOfSide;
                if (cost < least) (side, step, IsTied, least) = (sides[i], further, isTied, cost);
                IsWordless = letters <= LettersThatPoint && (Controls.IsInWindow || least > MostHidden);
                if (least == 0) return;
            }
        IsWordless |= MessageRoom.Instance?.IsTold(Beside(about), screen) == true;
    }

    /// <summary>Where the words stand, with y up, so that the top is the lower edge.</summary>
    public SKRect Beside(SKRect about) => Beside(about, side, step);

    /// <summary>Words that stand further off are tied to their ring, unless the line would cross something.</summary>
    public SKRect Between(SKRect ring, SKRect words) => Between(ring, words, side);

    private void FindTaken(Area control, Area screen)
    {
        faces.Clear();
        lines.Clear();
        taken.Clear();
        hasKeysBelow = false;
        if (InterfaceSystem.Current.Focus.TopWindow is { } top) // with what is said beside it
            (top.GetInParent<Canvas>()?.Object ?? top).GetAllInChildren(faces, activeOnly: true);
        else World.FindAll(faces);
        foreach (var face in faces)
        {
            if (!face.IsActive || face.Area.Canvas == null || face.Object.IsWithin(hint)) continue;
            hasKeysBelow |= face is KeyHint && face.Area.BoxIn(screen).Top < KeysOfWindows;
            if (face is Control) AddNameBeside(face, screen);
            bool isApart = !face.Object.IsWithin(control.Object) && !control.Object.IsWithin(face.Object);
            if (face is Gauge || face is Control { TakesPointer: true } && isApart)
            {
                taken.Add((face.Area.BoxIn(screen), WeightOf(face)));
            }
            else if (face is not (Control or WorldSign or PassingLine { MakesWay: true }) && !face.Object.IsWithin(control.Object)) face.AddLinesIn(screen, lines);
        }
        foreach (var line in lines) taken.Add((SKRect.Inflate(line, Rim, 0), WeightOfText));
        if (InfoBox.Instance?.card is { IsActive: true } card) taken.Add((card.Area.BoxIn(screen), WeightOfText)); // it lies before all windows
    }

    /// <summary>A place on the map has its name below it.</summary>
    private void AddNameBeside(Graphic control, Area screen)
    {
        int first = lines.Count;
        control.AddLinesIn(screen, lines);
        var box = control.Area.BoxIn(screen);
        for (int i = lines.Count - 1; i >= first; i--) if (lines[i].IntersectsWith(box)) lines.RemoveAt(i);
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
        float cost = step * CostOfStep + (hasKeysBelow && words.Top < KeysOfWindows ? CostOfKeys : 0);
        var line = Between(about, words, side);
        bool isTied = step > 0;
        foreach (var (box, weight) in taken)
        {
            if (SKRect.Intersect(box, words) is { IsEmpty: false } hidden)
                cost += weight * (CostOfTouch + AreaOf(hidden) / MathF.Min(AreaOf(box), AreaOf(words)));
            isTied &= !box.IntersectsWith(line);
        }
        if (isTied || step == 0) return (cost, isTied);
        return (letters <= LettersThatPoint ? float.MaxValue : cost + CostOfNoLine, false);
    }

    private static float AreaOf(SKRect box) => box.Width * box.Height;

    private SKRect Beside(SKRect about, Place side, int step)
    {
        float off = step * StepLength;
        float room = hint.Area().Width, middle = (about.Top + about.Bottom - Height) / 2;
        float left = Math.Clamp(about.MidX - width / 2, Margin, MathF.Max(Margin, room - width - Margin));
        var (x, y) = side switch
        {
            Place.Left => (about.Left - Clearance / 2 - width - off, middle),
            Place.Right => (about.Right + Clearance / 2 + off, middle),
            Place.Above => (left, about.Bottom + Clearance / 2 + off),
            Place.AboveLeft => (about.Right - width, about.Bottom + Clearance / 2 + off),
            _ => (left, about.Top - Clearance - Height - off),
        };
        return SKRect.Create(x, y, width, Height);
    }

    private static SKRect Between(SKRect ring, SKRect words, Place side) => side switch
    {
        Place.Left => new(words.Right, ring.MidY - LeaderWidth / 2, ring.Left, ring.MidY + LeaderWidth / 2),
        Place.Right => new(ring.Right, ring.MidY - LeaderWidth / 2, words.Left, ring.MidY + LeaderWidth / 2),
        Place.Above or Place.AboveLeft => new(ring.MidX - LeaderWidth / 2, ring.Bottom, ring.MidX + LeaderWidth / 2, words.Top),
        _ => new(ring.MidX - LeaderWidth / 2, words.Bottom, ring.MidX + LeaderWidth / 2, ring.Top),
    };
}
