/*
 * Puts the reason in a panel on a canvas of its own, and offers no way back: the main button and
 * the panel's close both call Session.AskToEnd.
 */
namespace Tavrel.Content.Startup;

/// <summary>Shown in place of the game when the progress can't be opened.</summary>
internal static class TroubleScreen
{
    public static void Show(string reason)
    {
        var canvas = new SceneObject("TroubleCanvas").Add<Canvas>();
        canvas.Put<Picture>("Bay", picture => { picture.Image = "title-bay"; picture.Covers = true; }).Area.Fill();
        var panel = canvas.Put<Panel>("Trouble", panel => { panel.Term = "Start/TroubleTitle"; panel.Icon = "warning"; });
        panel.Area.Place(Side.Center, 0, 0, 760, 320);
        // The reason arrives as finished text, while the heading is a translation key.
        panel.Put<Label>("Words", label => { label.Text = reason; label.Wraps = true; label.Alignment = Side.TopLeft; }).Area.Fill(36, 100, 36, 90);
        panel.Buttons().MainButton("Quit", "Start/TroubleQuit", Session.AskToEnd);
        panel.AddClose(Session.AskToEnd);
    }
}
