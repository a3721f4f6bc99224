/*
 * Builds the keypad window and returns its object. Build sets the hint, the recessed display and
 * the keys from top to bottom, and Put lays the keys on a grid of three columns. The keys hold no
 * state: they call Append, Erase or OnConfirm on the popup.
 */
namespace Tavrel.Content.Loot;

/// <summary>The window of a combination lock.</summary>
internal static class CodePad
{
    private const float Width = 440, Margin = 28, KeyWidth = 120, KeyHeight = 60, Between = 12, KeysFrom = 286;

    public static SceneObject Build()
    {
        var popup = Popup.Make<NpcPasswordPopupContoller>("CodePad", "CodePad/Title", "lock", Width, 666);
        var panel = popup.Object.Need<Panel>();
        popup.hintLabel = panel.Put<Label>("Hint", hint => { hint.Color = Palette.Dust; hint.Wraps = true; });
        popup.hintLabel.Area.At(Margin, 92, Width - 2 * Margin, 100);
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Margin, 198, Width - 2 * Margin, 72);
        popup.display = recess.Put<Label>("Code", code => { code.Style = TextStyle.Title; code.Alignment = Side.Center; });
        popup.display.Area.Fill();

        for (int place = 0; place < 10; place++)
        {
            // Places 0 to 8 give 1 to 9, and place 9 gives 10 % 10 = 0.
            string digit = ((place + 1) % 10).ToString();
            Put(panel.Put<Button>("Digit " + digit, key => (key.Text, key.Clicked) = (digit, () => popup.Append(digit))), place, 1);
        }
        Put(panel.Put<Button>("Erase", key => { key.Term = "CodePad/Erase"; key.Clicked = popup.Erase; }), 10, 2);
        Put(panel.Put<Button>("Confirm", key =>
        {
            key.Term = "Verb/OpenBox";
            key.Kind = ButtonKind.Main;
            key.Key = Key.Enter;
            key.Clicked = popup.OnConfirm;
        }), 12, 3);
        return popup.Object;
    }

    /// <summary>
    /// A wide key also covers the gaps between its columns: Erase, at place 10 and two wide, starts
    /// at 160 and ends at 412, just at the right margin.
    /// </summary>
    private static void Put(Button key, int place, int wide) => key.Area.At(
        Margin + place % 3 * (KeyWidth + Between), KeysFrom + place / 3 * (KeyHeight + Between), wide * (KeyWidth + Between) - Between, KeyHeight);
}
