using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Kestrin.Holdfast;

/// <summary>What the player was told last, the newest on top. Each notice goes by itself.</summary>
public sealed class NoticeUI : Component
{
    private const float Top = 24, Apart = 8, Width = 560;

    /// <summary>Over a window there is room between its name and the purse, and none below.</summary>
    private const float WidestInWindow = 900, LeftOfThePurse = -210;

    /// <summary>In a fight they stand at the side, below the line about the task: the middle belongs to the fighters.</summary>
    private const float SideInAFight = 32, TopInAFight = 112, WidthInAFight = 352;

    /// <summary>Who opens a window or sees a film has read what was said before, and wants to see the title or the picture. In a window, a click ends what could be read by then.</summary>
    private const float SecondsToRead = 1, SecondsToReadInWindow = 2;

    private readonly List<NoticeMessageUI> messages = [];
    private SceneObject? windowBefore;

    public int maxMessages = 4;
    public bool destroyAfterShowTime = true;
    public AudioClipInfo? onNewMessageAudioClip;

    public event Action<InventoryNoticeMessage, object[]>? OnNewMessage;

    /// <summary>A layer of its own above the windows, kept for the whole game.</summary>
    public static NoticeUI Make()
    {
        var canvas = new SceneObject("Notices").Add<Canvas>(canvas => canvas.Order = 20000);
        Scenes.Keep(canvas.Object);
        var notices = canvas.Put<NoticeUI>("Notices");
        notices.Object.Area().Place(Side.Top, 0, -Top, Width, 400); // over the bar of the windows, not over their titles
        notices.Object.Add<Column>(column => { column.Spacing = 8; column.StretchesHeight = false; });
        return notices;
    }

    public void AddMessage(InventoryNoticeMessage message)
    {
        OnNewMessage?.Invoke(message, message.parameters);
        string text = message.text;
        if (text.Length == 0) return;
        AudioManager.AudioPlayOneShot(onNewMessageAudioClip);

        // Over a window there is room for one, so what one press has done is told in one.
        if (InterfaceSystem.Current.Focus.TopWindow != null && messages.LastOrDefault() is { Age: 0, StaysTrue: true } said && said.Text != text)
        {
            said.Add(message);
            return;
        }

        // The same notice again only renews the one that is shown, as when ten things are taken into a full bag.
        if (messages.Find(row => row != null && row.Text == text) is { } known)
        {
            known.Repaint(message);
            known.Object.Order = 0;
            return;
        }
        var row = Object.Put<NoticeMessageUI>("Notice");
        row.Repaint(message);
        row.Object.Order = 0;
        messages.Add(row);
        for (int i = 0; i < messages.Count - maxMessages; i++) messages[i].Hide();
    }

    /// <summary>Where its notices stand.</summary>
    public void AddBoxesIn(Area screen, List<SKRect> boxes)
    {
        foreach (var row in messages) if (row != null) boxes.Add(row.Object.Area().BoxIn(screen));
    }

    private float WidthInWindow
    {
        get
        {
            float width = Width;
            foreach (var row in messages) if (row != null) width = MathF.Max(width, row.WidthOfALine);
            return MathF.Min(width, WidestInWindow);
        }
    }

    private static float RoomFor(UIWindow? warning) => warning is { isVisible: true } ? warning.Object.Area().Height + Apart : 0;

    protected override void Frame()
    {
        if (messages.Count == 0) return;
        var window = InterfaceSystem.Current.Focus.TopWindow;
        bool makesWay = CutScene.IsPlaying || window != null && window != windowBefore;
        if (makesWay) foreach (var old in messages) if (old != null && old.Age > SecondsToRead && (CutScene.IsPlaying || !old.IsLarge)) old.Hide();
        windowBefore = window;
        foreach (var row in messages)
        {
            if (row == null) continue;
            row.IsOfAWindow |= window != null && !row.IsForLater;
            if (window == null && row.IsOfAWindow && row.Age > SecondsToReadInWindow) row.Hide(); // it goes with the bag
        }
        if (window != null && Controls.PointerWasPressed) foreach (var old in messages) if (old != null && old.Age > SecondsToReadInWindow) old.Hide();
        bool isInWindow = window != null, isInAFight = FightWatch.IsOn;
        float top = isInWindow ? Top : MessageRoom.Top(Object.Parent!.Area());
        if (InventoryManager.instance is { } manager) top += MathF.Max(RoomFor(manager.playerDamageTaken), RoomFor(manager.pursuerComes));
        float width = isInWindow ? WidthInWindow : Width;
        if (isInAFight && !isInWindow) Object.Area().Place(Side.TopLeft, SideInAFight, -TopInAFight, WidthInAFight, 400);
        else Object.Area().Place(Side.Top, isInWindow ? MathF.Min(LeftOfThePurse, -LeftOfThePurse - width / 2) : 0, -top, width, 400);
        for (int i = messages.Count - 1; i >= 0; i--)
        {
            var row = messages[i];
            if (row == null) messages.RemoveAt(i);
            else if ((isInWindow || isInAFight) && i < messages.Count - 1) row.Hide(); // a second one would lie over the window's title, or the fight
            else if (!row.Holds) row.Hide();
            else if (destroyAfterShowTime && (row.showTime -= GameTime.RealDelta) < 0) row.Hide();
        }
    }
}

/// <summary>One notice. It comes and goes softly.</summary>
public sealed class NoticeMessageUI : Component
{
    private const float Fading = 0.2f, Padding = 20, SecondsBetweenLooks = 0.2f;

    private Label label = null!;
    private ElementGroup group = null!;
    private bool isHiding;
    private Func<bool>? isStillTrue;
    private float looked;

    public float showTime { get; set; } = 4;

    /// <summary>It was said in a window, and about that.</summary>
    public bool IsOfAWindow { get; set; }

    /// <summary>Such as of a key. It is read also by whoever goes on searching.</summary>
    public bool IsLarge { get; private set; }

    /// <summary>It says where things have gone, which he will look for once the window is shut.</summary>
    public bool IsForLater { get; private set; }

    /// <summary>Seconds since it was last said.</summary>
    public float Age { get; private set; }
    public string Text => label.Text;

    /// <summary>It tells what has been done, and not what the player can put right.</summary>
    public bool StaysTrue => isStillTrue == null;

    /// <summary>What it says is still so.</summary>
    public bool Holds { get; private set; }
    public float WidthOfALine => label.Text.Split('\n').Max(line => Painter.Measure(line, label.Style)) + 2 * Padding + 12;

    protected override void Created()
    {
        group = Object.Add<ElementGroup>(group => { group.Opacity = 0; group.TakesPointer = false; });
        Object.Add<Surface>(plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = 0.92f; plate.TakesPointer = false; });
        Object.Add<Column>(column => column.Padding = new(Padding, 10, Padding, 10));
        label = Object.Put<Label>("Text", label => { label.Wraps = true; label.Alignment = Side.Center; });
    }

    public void Repaint(InventoryNoticeMessage message)
    {
        string title = message.title;
        label.Text = title.Length > 0 ? $"{title}\n{message.text}" : message.text;
        IsLarge = message.duration == NoticeDuration.ExtraLong;
        label.Style = IsLarge ? TextStyle.Heading : TextStyle.Body;
        showTime = (float)message.duration;
        isStillTrue = message.IsStillTrue;
        IsForLater = message.duration >= NoticeDuration.Long;
        (isHiding, Holds, IsOfAWindow) = (false, true, false);
        Age = looked = 0;
    }

    /// <summary>A second notice of the same moment follows on a line of its own.</summary>
    public void Add(InventoryNoticeMessage message)
    {
        label.Text += "\n" + message.text;
        showTime = MathF.Max(showTime, (float)message.duration);
        IsForLater |= message.duration >= NoticeDuration.Long;
    }

    public void Hide() => isHiding = true;

    protected override void Frame()
    {
        Age += GameTime.RealDelta;
        if (isStillTrue != null && Age - looked > SecondsBetweenLooks)
        {
            looked = Age;
            Holds = isStillTrue();
        }
        group.Opacity += (isHiding ? -1 : 1) * GameTime.RealDelta / Fading;
        if (isHiding && group.Opacity <= 0) Object.Destroy();
    }
}
