/*
 * Builds the popups in which raiders and thieves speak to the player, as factories that Register
 * files under their template keys. Three notices share one builder and differ in name and buttons;
 * the list of stolen items and the dialogue have their own. Each builder makes the popup, lays out
 * its parts and stores in its fields those that change later. WordsBeside gives the notices and
 * the dialogue their common layout, and the offer of older tasks uses it too.
 */
namespace Tavrel.Content.Raids;

/// <summary>The popups of raiders and thieves.</summary>
[ContentModule]
internal static class RaiderPopups
{
    private const float Width = 760, PictureSize = 168;

    public static void Register()
    {
        Catalogue.Add(RaiderNoticePopup.Warning, () => Notice("RaiderWarning", "Raiders/Button/Agree", "Raiders/Button/Decline"));
        Catalogue.Add(RaiderNoticePopup.Survivor, () => Notice("SurvivorWarning", "Raiders/Button/Pay", "Raiders/Button/DontPay"));
        Catalogue.Add(RaiderNoticePopup.Jammer, () => Notice("JammerProtection", "Menu/OK", null));
        Catalogue.Add(RaiderStealItemsPopup.Template, StolenItems);
        Catalogue.Add(RaiderDialog.Template, Dialog);
    }

    /// <summary>A recess for a picture on the left, and words beside it.</summary>
    public static Label WordsBeside(Panel panel, out Surface recess)
    {
        recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, 100, PictureSize, PictureSize);
        var words = panel.Words(null);
        // The words begin 28 to the right of the picture and end 18 above the zone of the buttons.
        words.Area.Fill(Gap.Inside + PictureSize + 28, 100, Gap.Inside + 16, Sizes.Button + Gap.Inside + 18);
        return words;
    }

    /// <summary>
    /// A null for no gives a single main button, as for the jammer. Otherwise there are two plain
    /// buttons with keys of their own, and the player has to choose.
    /// </summary>
    private static SceneObject Notice(string name, string ok, string? no)
    {
        var popup = Popup.Make<RaiderNoticePopup>(name, "Raiders/Raids_Title", "warning", Width, 380);
        var panel = popup.Object.Need<Panel>();
        popup.description = WordsBeside(panel, out var recess);
        popup.iconRaider = recess.Put<Picture>("Badge");
        popup.iconRaider.Area.Fill(12, 12, 12, 12);
        var buttons = panel.Buttons();
        if (no != null) buttons.Button("No", no, popup.OnNo, Key.X).PadKey = Key.GamepadX; // Escape leaves it open

        // What has a price is not on the key that goes on in conversations.
        if (no == null) buttons.MainButton("OK", ok, popup.OnOk);
        else
        {
            var yes = buttons.Button("OK", ok, popup.OnOk, Key.Y);
            yes.PadKey = Key.GamepadY;
            // Goes by the popup's name, so renaming it in Register without changing this would
            // leave the price out of the text. The constant is filled in once, when the popup is
            // built.
            if (name == "SurvivorWarning") yes.Text = Translations.Fill(Translations.Format(ok), ("count", RaiderEventManager.PRICE_FOR_SURVIVOUR));
        }
        return popup.Object;
    }

    private static SceneObject StolenItems()
    {
        var popup = Popup.Make<RaiderStealItemsPopup>("StolenItems", "Raiders/Raids_Title", "skull", 680, 480);
        var recess = popup.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        // Ends 252 above the bottom edge. The advice below starts at 92 and is 144 high, so it
        // reaches 236 and leaves a gap of 16.
        recess.Area.Fill(Gap.Inside, 100, Gap.Inside, 252);
        popup.itemsContainer = recess.Put<Grid>("Items", grid => { grid.Alignment = Side.Center; grid.Columns = RaiderStealItemsPopup.Columns; })
            .Area.Fill().Object;
        // Fills the same recess as the grid, so the two would overlap if both were shown with
        // content.
        popup.nothingTaken = recess.Text("Nothing", TextStyle.Body, Palette.Dust, Side.Center, "Raiders/NothingTaken").Area.Fill().Object;
        popup.advice = popup.Text("Advice", TextStyle.Body, Palette.Bone, wraps: true);
        popup.advice.Area.Place(Side.Bottom, 0, 92, 680 - 2 * Gap.Inside, 144);
        popup.Object.Need<Panel>().Buttons().MainButton("OK", "Menu/OK", popup.OnClose);
        return popup.Object;
    }

    /// <summary>
    /// Unlike a notice, this one has a fixed face, set here once. Both buttons are kept in fields,
    /// so that the popup can handle them one by one.
    /// </summary>
    private static SceneObject Dialog()
    {
        var popup = Popup.Make<RaiderDialog>("RaiderDialog", "Raiders/Raider_Name", "talk", Width, 380);
        var panel = popup.Object.Need<Panel>();
        popup.description = WordsBeside(panel, out var recess);
        recess.Put<Picture>("Portrait", face => { face.Style = PictureStyle.Person; face.Image = Speakers.PictureOf(TypeCharacter.SmuglerSecond); })
            .Area.Fill(12, 4, 12, 0);
        var buttons = panel.Buttons();
        popup.okButton = buttons.MainButton("OK", "Menu/OK", popup.OnOk);
        popup.agreeButton = buttons.MainButton("Agree", "Raiders/Button/Agree", popup.OnAgree);
        return popup.Object;
    }
}
