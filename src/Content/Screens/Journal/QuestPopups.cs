/*
 * Supplies the catalogue with builders for two quest popups and for the sheets of the notice
 * board. Register passes functions under the template names that the components declare, and each
 * function puts together a new object when it is called. The builders bind buttons to the methods
 * of the popup's component and store slots, labels and buttons in its fields; what goes into them
 * is left to the component.
 */
namespace Tavrel.Content.Screens;

/// <summary>The popups that quests open, and the sheets of the notice board.</summary>
[ContentModule]
internal static class QuestPopups
{
    /// <summary>
    /// The first two of the eight digits are the opacity: 30 is 48 of 255, about a fifth, so the
    /// paper shows through the tint.
    /// </summary>
    private static readonly Dictionary<AnnouncementType, string> sheetTints = new()
    {
        [AnnouncementType.Beige] = "#00000000", [AnnouncementType.Beige2] = "#30B9863A", [AnnouncementType.Red] = "#48C8402A",
        [AnnouncementType.Dark_grey] = "#70605E58", [AnnouncementType.Light_gray] = "#90C4C6C2", [AnnouncementType.White] = "#A0FAF8F0",
    };

    /// <summary>Less than that of the reward, which the offer follows.</summary>
    private const float OfferHeight = 56;

    public static void Register()
    {
        Catalogue.Add(GiveQuestItemsPopup.Template, HandOver);
        Catalogue.Add(ShowQuestRewardsToMail_Popup.Template, MailedRewards);
        // Each turn of the loop has its own type, so each function keeps the one that it was made
        // for. A new enum value gets a template without further work here.
        foreach (var type in Enum.GetValues<AnnouncementType>()) Catalogue.Add(AnnouncementPanel.TemplatePrefix + type, () => Announcement(type));
    }

    private static SceneObject HandOver()
    {
        var popup = Popup.Make<GiveQuestItemsPopup>("GiveQuestItems", "HandOver/Title", "take", 680, 360);
        popup.Object.Add<PausesThePlayer>(); // whoever is after the hero waits, as he does while somebody speaks
        var recess = popup.Put<Surface>("Recess", slip => slip.Kind = SurfaceKind.Slip);
        recess.Area.Fill(Gap.Inside, 100, Gap.Inside, 100);
        popup.itemsContainer = SlotRow(recess).Area.Fill(bottom: 36).Object;
        popup.names = recess.Text("Names", TextStyle.Strong, Palette.Dust);
        popup.names.Alignment = Side.Center;
        popup.names.Area.Place(Side.Bottom, 0, 12, 600, 28);
        var buttons = popup.Object.Need<Panel>().Buttons();
        buttons.Button("No", "HandOver/NotNow", popup.OnNo, Key.Escape);
        popup.okButton = buttons.MainButton("OK", "HandOver/Give", popup.OnOk);
        popup.okButton.Key = Key.R;
        // A twin of the OK button with the same words, which cannot be pressed. The popup holds
        // both, and so can show the one or the other.
        var missing = buttons.Button("Missing", "HandOver/Give");
        missing.IsUsable = false;
        popup.unactiveButton = missing.Object;
        return popup.Object;
    }

    private static SceneObject MailedRewards()
    {
        var popup = Popup.Make<ShowQuestRewardsToMail_Popup>("RewardsToMail", "MailedReward/Title", "mail", 760, 0);
        // Make was given a height of 0, because the popup takes its height from the stack below.
        popup.Area.FitsHeight = true;
        // Popup.Make has put this child there, and the stack would otherwise lay it out as one
        // more row. Without a child of that name the line throws.
        popup.Object.Child("Close")!.Area().IgnoresLayout = true;
        var column = popup.Object.Stack(16, new(Gap.Inside, 100, Gap.Inside, Gap.Inside));
        var sent = column.Put<Surface>("Sent", slip => slip.Kind = SurfaceKind.Slip);
        sent.Area.Preferred = new(-1, 132);
        popup.parent = sent.Object;
        popup.items = SlotRow(sent).Area.Fill().Object;
        popup.end = sent.Area;
        // The stack follows the order in which its children are made, so this button stands
        // between the sent things and the two offers.
        column.MainButton("OK", "MailedReward/Close", popup.OnClose);
        (popup.additionalItemForAds, popup.adsButton) = Offer("Advert", "MailedReward/ForAdvert", "play", popup.OnClickTakeItemForAds);
        (popup.additionalItemForGold, popup.goldButton) = Offer("Gold", "MailedReward/ForGold", "coins", popup.OnClickBuyItemForGold);
        return popup.Object;

        (Slot, Button) Offer(string name, string term, string icon, Action clicked)
        {
            var line = new SceneObject(name + "Offer", popup.Object).Area();
            line.Preferred = new(-1, OfferHeight);
            var slot = line.Put<Slot>("Item", slot => slot.TakesFocus = false);
            slot.Area.Place(Side.Left, 0, 0, OfferHeight, OfferHeight);
            // Runs from 56 + 16 = 72, past the slot, to 250 from the right, which leaves 10 before
            // the button.
            line.Text("Caption", TextStyle.Caption, Palette.Ash, "MailedReward/Extra").Area.Fill(left: OfferHeight + 16, right: 250);
            var button = line.Put<Button>("For" + name, button =>
            {
                button.Term = term;
                button.Icon = icon;
                button.Kind = ButtonKind.Quiet;
                button.Clicked = clicked;
            });
            button.Area.Place(Side.Right, 0, 0, 240, Sizes.Button);
            return (slot, button);
        }
    }

    /// <summary>
    /// Returns the grid unplaced, since one caller fills the whole slip with it and the other keeps
    /// room for the names below.
    /// </summary>
    private static Grid SlotRow(Surface parent) => parent.Put<Grid>("Items", grid => grid.Alignment = Side.Center);

    private static SceneObject Announcement(AnnouncementType type)
    {
        var panel = new SceneObject("Announcement").Area().Object.Add<AnnouncementPanel>();
        var sheet = panel.Put<Surface>("Sheet", surface => { surface.Kind = SurfaceKind.Letter; surface.TakesPointer = false; });
        sheet.Area.Fill(16, 8, 16, 16);
        // A colour without an image, laid over the whole sheet. A type that the table lacks gets
        // the clear tint instead of failing.
        sheet.Icon("Tint", null, SKColor.Parse(sheetTints.GetValueOrDefault(type, "#00000000"))).Area.Fill();
        panel.HeaderText = sheet.Text("Header", TextStyle.Title, Palette.Print);
        // The anchors part the sheet at four fifths of its height: the header has the top fifth,
        // the description the rest, less 64 at the foot for the giver's name.
        panel.HeaderText.Area.Fill(32, 0, 32, 0).AnchorMin = new(0, .8f);
        panel.DescriptionText = sheet.Text("Description", TextStyle.Speech with { Size = 26 }, Palette.Print, wraps: true);
        panel.DescriptionText.Smallest = 17;
        panel.DescriptionText.Area.Fill(32, 0, 32, 64).AnchorMax = new(1, .8f);
        panel.GiverNameText = sheet.Text("Giver", TextStyle.Strong, Palette.Print);
        panel.GiverNameText.Alignment = Side.BottomRight;
        panel.GiverNameText.Area.Fill(32, 0, 32, 24);
        return panel.Object;
    }
}
