using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Interface;

/// <summary>
/// Gives each passing line of the HUD room of its own. It stands at its place unless a hint, a panel or an earlier one of the lines is there, and
/// else beyond that. Signs on things of the world ask where all of them stand.
/// </summary>
public sealed class MessageRoom : Component
{
    private const float Apart = 8;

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
        box = new(box.Left * scale, box.Top * scale, box.Right * scale, box.Bottom * scale);
        foreach (var other in taken) if (box.IntersectsWith(other)) return false;
        return true;
    }

    /// <summary>The most important come first.</summary>
    public void Add(Area line, bool goesUp) => lines.Add(new(line, goesUp));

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
        foreach (var line in lines)
        {
            if (!line.Area.IsActive) continue;
            var box = line.Area.BoxIn(screen);
            box.Offset(0, -line.Shift);
            float shift = MathF.Round(ShiftOf(box, line.GoesUp));
            line.Area.AnchoredPosition += new Vector2(0, shift - line.Shift);
            line.Shift = shift;
            box.Offset(0, shift);
            taken.Add(box);
        }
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
        public float Shift;
    }
}
