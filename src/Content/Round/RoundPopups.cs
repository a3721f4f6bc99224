/*
 * Builds the popups of the round's chart: one for a new place, and one form of threat used for
 * both raiders and robbers. Register files the factories under the templates' keys. Sign makes the
 * drawing and the words that all of them share, while each builder adds its buttons and stores the
 * changing parts in the popup's fields.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>What the chart has to say when it is opened: who is new on it, and who is coming.</summary>
[ContentModule]
internal static class RoundPopups
{
    private const float Width = 700, SignSize = 132;

    /// <summary>Gold, for somebody who would have done no harm.</summary>
    private const int Peace = 10;

    public static void Register()
    {
        Catalogue.Add(EventPopup.Template, NewPlace);
        Catalogue.Add(ThreatPopup.Raiders, () => Threat("Raiders", "skull", "callers"));
        Catalogue.Add(ThreatPopup.Robbery, () => Threat("Robbery", "warning", "grumpy-ed"));
    }

    private static SceneObject NewPlace()
    {
        var popup = Popup.Make<EventPopup>("NewPlace", "Round/NewPlace", "map", Width, 340);
        var panel = popup.Object.Need<Panel>();
        // The label goes straight into the popup through out, which works only as long as words is
        // a field and not a property.
        popup.icon = Sign(panel, out popup.words);
        var buttons = panel.Buttons();
        buttons.Button("Later", "Round/Later", popup.OnClose, Key.Escape);
        buttons.MainButton("Show", "Round/Show", popup.CameraGoToNewLock);
        return popup.Object;
    }

    /// <summary>
    /// The name also forms the translation keys: "Raiders" gives the title "Round/Raiders" and the
    /// words "Round/RaidersWords". A new threat needs both, and a drawing whose name starts with
    /// "sketch-".
    /// </summary>
    private static SceneObject Threat(string name, string icon, string drawing)
    {
        var popup = Popup.Make<ThreatPopup>(name, $"Round/{name}", icon, Width, 380);
        // The same constant fills the label of the Pay button below, so the price shown and the
        // price held by the popup agree.
        popup.CoinPrice = Peace;
        var panel = popup.Object.Need<Panel>();
        Sign(panel, out var words).Image = "sketch-" + drawing;
        words.Term = $"Round/{name}Words";
        popup.timer = panel.Put<ClockFace>("Left", face => { face.HasHours = true; face.Color = Palette.AmberLit; });
        // At 100 + 132 = 232 from the top, the clock sits directly under the recess and is just as
        // wide.
        popup.timer.Area.At(Gap.Inside, 100 + SignSize, SignSize, 34);
        popup.gold = panel.Text("Gold", TextStyle.Caption, Palette.Dust, Side.Right, "Round/YourGold");
        popup.gold.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside + Sizes.Button + 8, 260, 24);
        var buttons = panel.Buttons();
        // Letting them come is no more than closing the popup; only Pay calls anything else.
        buttons.MainButton("Let", "Round/LetThemCome", popup.OnClose);
        buttons.Put<Button>("Pay", pay => pay.Clicked = popup.Pay).Text = Translations.Fill(Translations.Format("Round/Pay"), ("count", Peace));
        return popup.Object;
    }

    /// <summary>A recess with one of Aunt Wilma's drawings on the left, and words beside it.</summary>
    private static Picture Sign(Panel panel, out Label words)
    {
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, 100, SignSize, SignSize);
        var sign = recess.Put<Picture>("Sign", static drawing => drawing.TakesPointer = false);
        sign.Area.Fill(6, 6, 6, 6);
        words = panel.Words(null);
        // The left inset adds 132 for the drawing and 28 of space, so changing SignSize moves the
        // words along.
        words.Area.Fill(Gap.Inside + SignSize + 28, 100, Gap.Inside + 16, Sizes.Button + Gap.Inside + 18);
        return sign;
    }
}
