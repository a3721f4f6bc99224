using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <param name="DefaultNotificationDuration">In seconds.</param>
public readonly record struct WorldNotificationPreferences(
    NotificationType NotificationType, SKColor NotificationColor, float DefaultNotificationDuration);

/// <summary>Small texts at points of the world, which drift upwards and fade. It stands on a canvas, and outlives the scenes.</summary>
public sealed class WorldSpaceNotifications : Component
{
    private static readonly InstanceHolder<WorldSpaceNotifications> only = new();

    public List<WorldNotificationPreferences> NotificationPreferences = [];

    public static WorldSpaceNotifications? Instance => only.Value;

    /// <summary>The texts over the world's things, used again and again. The list grows when all are in use.</summary>
    public List<WorldNotificationController> notificationsPoolList { get; } = [];

    /// <param name="showTime">0 or less: the duration of the type's style.</param>
    public static void ShowNotification(string notificationText, Vector3 globalPoistion, NotificationType notificationType, float showTime = -1)
    {
        if (Instance is not { } texts) return;
        int at = texts.NotificationPreferences.FindIndex(style => style.NotificationType == notificationType);
        if (at < 0) return;
        var style = texts.NotificationPreferences[at];
        var text = texts.notificationsPoolList.Find(text => !text.Object.IsActiveSelf);
        if (text == null) texts.notificationsPoolList.Add(text = texts.Put<WorldNotificationController>("Notification"));
        text.Show(notificationText, globalPoistion, showTime > 0 ? style with { DefaultNotificationDuration = showTime } : style);
    }

    protected override void Created() => only.Value = this;
}

/// <summary>One text. It is drawn where its point is seen, so it always faces the camera.</summary>
public sealed class WorldNotificationController : Component
{
    private static readonly Vector3 shiftSpeed = new(0, 0.3f, 0);

    private WorldNotificationPreferences style;
    private float showTimer;

    public Label TextField { get; private set; } = null!;
    public Vector3 WorldPosition { get; private set; }

    public void Show(string text, Vector3 position, WorldNotificationPreferences preferences)
    {
        style = preferences;
        showTimer = 0;
        WorldPosition = position;
        Object.SetActive(true);
        TextField.Text = text;
        TextField.Area.Place(Side.Center, 0, 0, TextField.PreferredWidth + 8, 40);
        Draw();
    }

    protected override void Created() => TextField = Object.Add<Label>(label =>
    {
        label.Style = TextStyle.Heading;
        label.Alignment = Side.Center;
        label.IsOnWorld = true;
    });

    protected override void LateFrame()
    {
        showTimer += GameTime.SceneryDelta; // a talk may begin meanwhile
        WorldPosition += shiftSpeed * GameTime.SceneryDelta;
        if (showTimer >= style.DefaultNotificationDuration) Object.SetActive(false);
        else Draw();
    }

    private void Draw()
    {
        TextField.Area.AnchoredPosition = Vector2.Round(WorldSign.ClearOfMessages(TextField.Area, WorldSign.Seen(WorldPosition, TextField.Area)));
        TextField.Color = style.NotificationColor.Fade(1 - showTimer / style.DefaultNotificationDuration);
    }
}
