namespace Tavrel.Engine.Platform;

public sealed record Notification(int Id, DateTimeOffset Due, string Title, string Text);

/// <summary>Reminders that reach the player while the game is closed.</summary>
public interface INotifications
{
    /// <summary>Takes the place of an earlier one with the same id.</summary>
    void Schedule(Notification notification);

    /// <summary>Drops all that are still to come. What is due already has been delivered.</summary>
    void CancelAll();

    /// <summary>The next one that the game has to show itself. None where the platform shows them.</summary>
    Notification? TakeDelivered();
}

/// <summary>Desktops have nobody who would deliver them later, so the running game shows those that came due.</summary>
public sealed class NotificationList : INotifications
{
    private readonly Dictionary<int, Notification> waiting = [];
    private readonly Queue<Notification> delivered = [];

    public IReadOnlyCollection<Notification> Waiting => waiting.Values;

    public void Schedule(Notification notification) => waiting[notification.Id] = notification;

    public void CancelAll()
    {
        foreach (var due in waiting.Values.Where(one => one.Due <= TrustedClock.UtcNow).OrderBy(one => one.Due)) delivered.Enqueue(due);
        waiting.Clear();
    }

    public Notification? TakeDelivered() => delivered.TryDequeue(out var next) ? next : null;
}
