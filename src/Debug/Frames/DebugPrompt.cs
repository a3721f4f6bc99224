/*
 * Lays a veil over the given layer with a panel, a text and one button per answer, and leads each
 * button and Escape through the local Answer. Callers pass the answer that changes nothing first,
 * since Escape picks it.
 */
namespace Tavrel.Debug;

/// <summary>A question over everything else. Any answer closes it; Escape gives the first.</summary>
internal static class DebugPrompt
{
    /// <returns>The label of its text.</returns>
    public static Label Show(SceneObject layer, string title, string text, params (string Name, Action Chosen)[] answers)
    {
        var veil = layer.Put<Surface>("DebugPrompt", veil => veil.Kind = SurfaceKind.Veil);
        veil.Area.Fill();
        var panel = veil.Put<Panel>("Panel", panel => { panel.Title = title; panel.Icon = "warning"; });
        panel.Area.Place(Side.Center, 0, 0, 680, 290);
        var label = panel.Put<Label>("Text", label => { label.Text = text; label.Wraps = true; label.Alignment = Side.TopLeft; });
        label.Area.Fill(Gap.Inside + 8, 100, Gap.Inside + 8, 90);
        var row = panel.Put<Row>("Answers", row => row.Spacing = 12);
        row.Area.Place(Side.Bottom, 0, Gap.Inside, 680 - 2 * Gap.Inside, Sizes.Button);
        foreach (var (name, chosen) in answers) row.Put<Button>(name, button => { button.Text = name; button.Clicked = () => Answer(chosen); });
        // Needs at least one answer; answers[0] is read only when the prompt is closed this way.
        veil.Object.Add<ClosesWithEscape>(escape => escape.Close = () => Answer(answers[0].Chosen));
        return label;

        void Answer(Action chosen)
        {
            // Closes before acting, so the prompt goes even if the answer throws.
            veil.Object.Destroy();
            chosen();
        }
    }
}
