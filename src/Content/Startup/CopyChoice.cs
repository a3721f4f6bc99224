/*
 * Lays out a page with two insets, the device's progress on the left and the copy on the right,
 * and hands the parts to InitLoad, which owns them from then on and whose methods the buttons
 * call. The copy's inset holds two panels that fill the same space, one for a download by code and
 * one for a fetch by player id, each with a field and a button.
 */
using static Tavrel.Content.Online.OnlineServices;

namespace Tavrel.Content.Startup;

/// <summary>Lays out the choice between the device's progress and its copy.</summary>
internal static class CopyChoice
{
    /// <summary>
    /// The two halves, the gap between them and the margins at both sides add up to Width. Inner
    /// leaves 20 free at each side of a half.
    /// </summary>
    private const float Width = 1100, Height = 440, Half = (Width - 2 * Gap.Inside - Gap.Between) / 2, Inner = Half - 40;

    public static void Build(Canvas canvas, InitLoad choice)
    {
        // The page becomes the choice's root and is switched off at once, so nothing shows until
        // that root is activated.
        var page = canvas.Put<Panel>("CopyChoice", panel => { panel.Term = "InitLoad/Title"; panel.Icon = "cloud"; });
        page.Area.Place(Side.Left, 120, -210, Width, Height);
        (choice.root = page.Object).SetActive(false);

        var device = Part("Device", Gap.Inside);
        choice.devicePanel_HeaderTop = Line(device, "Header", TextStyle.Heading, Palette.Bone, Side.Left, 20, 14, Inner, 40);
        choice.devicePanel_DataText = Line(device, "Date", TextStyle.Count, Palette.AmberLit, Side.Left, 20, 56, Inner, 28);
        choice.devicePanel_LoadButton = Bottom(device, "UseDevice", "InitLoad/Continue_Button", choice.OnClickLoadDataSaveFromDevice, Inner);
        choice.devicePanel_LoadButton.Kind = ButtonKind.Main;
        // Escape is answered with nothing, so the page cannot be left without a choice.
        page.Object.Add<ClosesWithEscape>(escape => { escape.Close = () => { }; escape.First = () => choice.devicePanel_LoadButton; });

        var copy = Part("Copy", Gap.Inside + Half + Gap.Between);
        Line(copy, "Header", TextStyle.Heading, Palette.Bone, Side.Left, 20, 14, Inner, 40).Term = "InitLoad/Copy";
        choice.cloudPanel_DataText = Line(copy, "Date", TextStyle.Count, Palette.AmberLit, Side.Left, 20, 56, Inner, 28);
        choice.cloudPanelDescLabel = Line(copy, "Words", TextStyle.Body, Palette.Dust, Side.TopLeft, 20, 98, Inner, 130);
        choice.cloudPanelDescLabel.Wraps = true;
        // It takes the same bottom corner as the buttons of the two panels below, and the full
        // width, so it would cover their fields if shown together with them.
        choice.retryButton = Bottom(copy, "Retry", "Online/Retry", choice.CheckCloudSave, Inner);

        var download = new SceneObject("Download", copy.Object).Area().Fill();
        choice.cloudPanel = download.Object;
        choice.cloudPanel_InputField = download.Put<InputField>("Code", field => field.Limit = 8);
        // Confirming the field does the same as pressing the button beside it.
        choice.cloudPanel_InputField.Submitted = _ => choice.OnClickLoadDataSaveFromCloud();
        choice.cloudPanel_InputField.Area.Place(Side.BottomLeft, 20, 20, 150, Sizes.Button);
        // The field takes 150 and the space after it 12, hence 162; the server's wider field makes
        // it 240 and 12, hence 252.
        Bottom(download, "UseCopy", "InitLoad/UseCopy", choice.OnClickLoadDataSaveFromCloud, Inner - 162);

        var server = new SceneObject("Server", copy.Object).Area().Fill();
        choice.serverPanel = server.Object;
        choice.serverPanel_InputField = server.Put<InputField>("IdOfPlayer", field =>
        {
            field.Limit = 64;
            field.Placeholder = Translations.Format("InitLoad/IdOfPlayer");
        });
        choice.serverPanel_InputField.Submitted = _ => choice.OnClickFetchFromServer();
        choice.serverPanel_InputField.Area.Place(Side.BottomLeft, 20, 20, 240, Sizes.Button);
        Bottom(server, "Fetch", "InitLoad/Fetch", choice.OnClickFetchFromServer, Inner - 252);

        Surface Part(string name, float left)
        {
            var part = page.Put<Surface>(name, inset => inset.Kind = SurfaceKind.Inset);
            part.Area.At(left, 96, Half, Height - 96 - Gap.Inside);
            return part;
        }
    }

    private static Button Bottom(Component parent, string name, string term, Action clicked, float width)
    {
        var button = parent.Put<Button>(name, button => { button.Term = term; button.Clicked = clicked; });
        button.Area.Place(Side.BottomRight, -20, 20, width, Sizes.Button);
        return button;
    }
}
