namespace Tavrel.Content.Screens;

/// <summary>The reminders, and the corner of the screen in which they appear.</summary>
internal static class ReminderLayer
{
    public static void Place()
    {
        var canvas = new SceneObject("Reminders").Add<Canvas>(canvas => canvas.Order = PopupLayer.Order + 1);
        var toast = canvas.Put<Toast>("Reminder", toast => { toast.Icon = "bell"; toast.TakesPointer = false; });
        toast.Area.Place(Side.Top, 0, -18, 520, 76); // over the bar of the windows, not over their titles
        toast.Object.SetActive(false);
        canvas.Object.Add<Reminders>(reminders => reminders.toast = toast);
        canvas.Object.Add<PushController>();
    }
}
