using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Interface;

/// <summary>
/// Keeps messages from covering each other. What the game tells stands under the upper edge, what is said and felt over the belt, and between
/// them there is only the fight. Where its place is taken, a message moves on to the next free one.
/// </summary>
public sealed class MessageRoom : Component
{
    private const float Edge = 24, Apart = 8;

    private static readonly InstanceHolder<MessageRoom> only = new();

    private readonly List<SKRect> taken = [];
    private readonly List<Moving> lines = [];

    /// <summary>What never makes way.</summary>
    public Area[] Settled = [];
    public Feed[] Feeds = [];

    public static MessageRoom? Instance => only.Value;

    /// <summary>Whether no message and no hint stands there on another canvas that fills the screen.</summary>
    public bool IsFree(SKRect box, Area on)
    {
        float scale = Object.Area().Width / on.Width; // this one has a size of its own
        return IsClear(new(box.Left * scale, box.Top * scale, box.Right * scale, box.Bottom * scale));
    }

    /// <summary>Whether it is told there what the hero has just got or done.</summary>
    /// <param name="on">Another canvas that fills the screen.</param>
    public bool IsTold(SKRect box, Area on) =>
        Array.Exists(Feeds, feed => feed.Pool.Any(line => line.IsActive && line.Area.BoxIn(on).IntersectsWith(box)));

    /// <summary>How far below the upper edge of that canvas a message of a window or the bag begins: under the enemy's plate, while that is seen.</summary>
    public static float Top(Area on)
    {
        if (GivesWayToWindows.IsCovered || Status.Instance?.EnemyPanel is not { IsActive: true } enemy) return Edge;
        return on.Height - enemy.Object.Area().BoxIn(on).Top + Apart;
    }

    /// <summary>The most important come first, and of those under the upper edge whichever was there first.</summary>
    /// <param name="goesUp">From the lower edge. Others go down from the upper one, and stay where they began while they are read.</param>
    public void Add(Area line, bool goesUp) => lines.Add(new(line, goesUp));

    /// <summary>Forgets a line that is back at its own place.</summary>
    public void Remove(Area line)
    {
        int index = lines.FindIndex(known => known.Area == line);
        if (index < 0) return;
        lines[index].MoveTo(0);
        lines.RemoveAt(index);
    }

    protected override void Created() => only.Value = this;

    protected override void LateFrame()
    {
        var screen = Object.Area();
        taken.Clear();
        foreach (var area in Settled) if (area.IsActive) taken.Add(area.BoxIn(screen));
        foreach (var feed in Feeds)
            for (int i = 0; i < feed.Pool.Count; i++)
                if (feed.Pool[i].IsActive) taken.Add(feed.Pool[i].Area.BoxIn(screen));
        if (TutorialHint.Plate is { } plate) taken.Add(plate.BoxIn(screen));
        if (Tooltip.Plate is { } tooltip) taken.Add(tooltip.BoxIn(screen));
        InventoryManager.instance?.notice?.AddBoxesIn(screen, taken);
        Keep(InventoryManager.instance?.pursuerComes);
        Keep(InventoryManager.instance?.playerDamageTaken);
        foreach (var line in lines)
        {
            if (!line.Area.IsActive)
            {
                line.MoveTo(0);
                continue;
            }
            var box = line.Area.BoxIn(screen);
            float unit = box.Height / line.Area.Height; // it may lie on a canvas with a size of its own
            if (line.GoesUp || !IsClear(box))
            {
                box.Offset(0, -line.Shift * unit);
                float shift = MathF.Round(ShiftOf(box, line.GoesUp));
                line.MoveTo(shift / unit);
                box.Offset(0, shift);
            }
            taken.Add(box);
        }

        void Keep(UIWindow? warning)
        {
            if (warning is { isVisible: true }) taken.Add(warning.Object.Area().BoxIn(screen));
        }
    }

    private bool IsClear(SKRect box)
    {
        foreach (var other in taken) if (box.IntersectsWith(other)) return false;
        return true;
    }

    /// <summary>Up is up here, so the top of a box is its lower edge.</summary>
    private float ShiftOf(SKRect box, bool goesUp)
    {
        float shift = 0;
        for (int i = 0; i < taken.Count; i++)
        {
            var (other, here) = (taken[i], box);
            here.Offset(0, shift);
            if (!here.IntersectsWith(other)) continue;
            shift = goesUp ? other.Bottom + Apart - box.Top : other.Top - Apart - box.Bottom;
            i = -1; // it may have come upon one that it had passed
        }
        return shift;
    }

    private sealed class Moving(Area area, bool goesUp)
    {
        public Area Area => area;
        public bool GoesUp => goesUp;

        /// <summary>How far it stands from its own place.</summary>
        public float Shift { get; private set; }

        public void MoveTo(float shift)
        {
            if (shift == Shift) return;
            area.AnchoredPosition += new Vector2(0, shift - Shift);
            Shift = shift;
        }
    }
}
