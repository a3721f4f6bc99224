namespace Tavrel.Game.Interface;

/// <summary>Shows the news that came while the game was minimised, one after the other. It outlives the scenes.</summary>
public sealed class Reminders : Component
{
    private const float SecondsToRead = 7;

    private static readonly InstanceHolder<Reminders> only = new();

    private double shownUntil;

    public Toast toast = null!;

    /// <param name="message">Its term, without the prefix that all reminders share; so is the title.</param>
    public static void Schedule(int id, double seconds, string message, string title = "All_Push_Title") =>
        PlatformServices.Notifications.Schedule(new(id, TrustedClock.UtcNow.AddSeconds(seconds), Text(title), Text(message)));

    protected override void Created() => only.Keep(this);

    protected override void Frame()
    {
        if (GameTime.RealNow < shownUntil) return;
        var due = PlatformServices.Notifications.TakeDelivered();
        while (due is { Id: < PushController.FirstOfNews }) due = PlatformServices.Notifications.TakeDelivered(); // he is back
        toast.Object.SetActive(due != null);
        if (due == null) return;
        toast.Title = due.Title;
        toast.Text = due.Text;
        shownUntil = GameTime.RealNow + SecondsToRead;
    }

    private static string Text(string term) => Translations.Format("Notification_Messages/" + term);
}
