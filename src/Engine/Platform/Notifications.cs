namespace Tavrel.Engine.Platform;

public sealed record Notification(int Id, DateTimeOffset Due, string Title, string Text);

/// <summary>Reminders that reach the player while the game is closed.</summary>
public interface INotifications
{
    /// <summary>Takes the place of an earlier one with the same id.</summary>
    void Schedule(Notification notification);
    void CancelAll();
}

/// <summary>Desktops have nobody who would deliver them later, so they are only kept.</summary>
public sealed class NotificationList : INotifications
{
    private readonly Dictionary<int, Notification> waiting = [];

    public IReadOnlyCollection<Notification> Waiting => waiting.Values;

    public void Schedule(Notification notification) => waiting[notification.Id] = notification;

    public void CancelAll() => waiting.Clear();
}
