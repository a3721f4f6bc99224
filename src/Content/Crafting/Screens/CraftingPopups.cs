/*
 * Builds five popups in code and registers each builder under a template name, the one that
 * OfferController.Open is given, as BookPages does for the reset and the disassembly list. Each
 * builder starts with Make, lays out the controls and returns the popup's SceneObject. Reset, Junk
 * and Fuels fill in their contents themselves, while Tips and Offer mainly hand their controls to
 * the popup's members. Tips also gives it a callback, addRow, which adds one TipRow for a part and
 * fits the popup's height to the list.
 */
using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>What opens over the crafting windows: the reset of points, the tips for parts, what junk gives, and what burns.</summary>
[ContentModule]
internal static class CraftingPopups
{
    public const string DisassembleInfo = "UI/DisassembleInfoDialog", FuelHelp = "UI/FuelHelp";

    /// <summary>
    /// WayWidth is the strip at a row's right end for bench, arrow and place name; TipRow's drawing
    /// and its text margin both use it, so that they stay clear of each other.
    /// </summary>
    private const float Top = SidePanels.Top, TipHeight = 96, WayWidth = 190;

    public static void Register()
    {
        Catalogue.Add(ResetPointsWindow.Template, Reset);
        Catalogue.Add(TipsPartsPopup.Template, Tips);
        Catalogue.Add(TipsPartsStorePopup.Template, Offer);
        Catalogue.Add(DisassembleInfo, Junk);
        Catalogue.Add(FuelHelp, Fuels);
    }

    /// <summary>
    /// The popups here are all made through this, so that each is tied to ItemWindows with its own
    /// OnClose as the way to close it.
    /// </summary>
    private static T Make<T>(string name, string term, string icon, float width, float height) where T : BasePopup, new()
    {
        var popup = Popup.Make<T>(name, term, icon, width, height);
        ItemWindows.CloseWithOthers(popup, popup.OnClose);
        return popup;
    }

    private static SceneObject Reset()
    {
        var popup = Make<ResetPointsWindow>("ResetPoints", "Crafting/Reset", "undo", 620, 290);
        var (question, keep, undo) = Popup.Asks(popup, "Crafting/Keep", "Crafting/Reset");
        // Price and points spent are read once, while the popup is built; without a GameManager
        // the price reads 0.
        question.Text = Words("ResetQuestion", GameManager.Instance?.costResetPoints ?? 0, Points(ResetPointsWindow.PointsSpent));
        keep.Clicked = popup.OnClose;
        undo.Clicked = popup.ResetButton;
        return popup.Object;
    }

    private static SceneObject Tips()
    {
        const float width = 880, head = Top + 100, most = 6 * (TipHeight + 8);
        var popup = Make<TipsPartsPopup>("TipsParts", "TipsPartsFind/Title", "search", width, head + Gap.Inside);
        popup.Object.Child("Close")!.Need<Button>().Action = GameKeys.SplitItem;
        popup.IconSetParts = popup.Put<Picture>("Picture", picture => picture.Style = PictureStyle.Item);
        popup.IconSetParts.Area.At(Gap.Inside + 8, Top, 84, 84);
        popup.NameLoc = popup.Text("Name", TextStyle.Heading, Palette.Bone, Side.Left);
        popup.NameLoc.Area.At(136, Top + 8, 480, 34);
        popup.DescriptionLoc = popup.Text("Description", TextStyle.Caption, Palette.Dust, Side.Left);
        popup.DescriptionLoc.Area.At(136, Top + 44, 480, 28);
        popup.ButtonStore = popup.Put<Button>("Store", button => { button.Term = "TipsPartsFind/Store"; button.Icon = "store"; });
        popup.ButtonStore.Area.At(width - Gap.Inside - 200, Top + 18, 200, Sizes.Button);
        var list = popup.List("Parts", spacing: 8);
        list.Area.Fill(Gap.Inside, head, Gap.Inside - 8, Gap.Inside);
        popup.addRow = part =>
        {
            TipRow(list.Content, part);
            // Counted after the new row is in, at 96 + 8 = 104 a row: two parts add 208 to the
            // height, while eight would need 832 and stop at 624, six rows, where the list
            // scrolls.
            popup.Object.Area().Height = head + Gap.Inside + Math.Min(most, list.Content.Object.Children.Count * (TipHeight + 8));
        };
        return popup.Object;
    }

    private static SceneObject Offer()
    {
        const int columns = 7;
        float inner = Sizes.Slots(columns);
        var popup = Make<TipsPartsStorePopup>("TipsStore", "TipsPartsFind/Store", "store", inner + 2 * Gap.Inside, 520);
        popup.IconSetParts = popup.Put<Picture>("Picture", picture => picture.Style = PictureStyle.Item);
        popup.IconSetParts.Area.At(Gap.Inside + 8, Top, 84, 84);
        popup.HeaderText = popup.Text("Name", TextStyle.Heading, Palette.Bone, Side.Left);
        popup.HeaderText.Area.At(136, Top + 4, inner - 108, 34);
        popup.Description = popup.Text("Description", TextStyle.Caption, Palette.Dust, Side.TopLeft);
        popup.Description.Wraps = true;
        popup.Description.Area.At(136, Top + 42, inner - 108, 60);
        popup.content = popup.Put<Grid>("Goods", grid => grid.Columns = columns).Area.At(Gap.Inside, Top + 116, inner, Sizes.Slots(2)).Object;
        popup.ButtonBuy = popup.Put<Button>("Buy", button => { button.Icon = "store"; button.Clicked = popup.OnClickToShop; });
        popup.ButtonBuy.Area.Place(Side.Bottom, 0, Gap.Inside, 300, 56);
        return popup.Object;
    }

    /// <summary>
    /// Works out the target, its place and the bench icon once, when the row is made; the face and
    /// the click handler reuse them, so a redraw doesn't search again.
    /// </summary>
    private static void TipRow(Area list, CurrentFindPart part)
    {
        var item = ItemManager.database.items[part.ID];
        var row = list.Put<Surface>(item.name, slip => slip.Kind = SurfaceKind.Slip);
        row.Area.Preferred = new(0, TipHeight);
        // Null when enough is owned, which leaves out arrow and button alike. With 5 of 5 no
        // search is made; with 3 of 5 FirstFor is asked for the full 5, not the missing 2.
        var first = part.have < part.amount ? Workplaces.FirstFor((ItemName)part.ID, part.amount) : null;
        var way = first is { } wanted ? Workplaces.WayTo(wanted.Item) : null;
        string? thing = way is { } spot ? Targets.NameAt(spot) : null;
        string? bench = TipsPartsController.WaysTo(part.ID).Select(way => way.Icon).FirstOrDefault(icon => icon != null);
        row.Face((painter, box) =>
        {
            painter.ItemIcon(item.Picture, SKRect.Create(box.Left + 20, box.Top + 6, 60, 60));
            painter.HaveAndNeed(box.Left + 50, box.Bottom - 10, part.have, part.amount, TextStyle.Count);
            painter.Text(item.nameLocalize, box.Left + 108, box.Top + 30, TextStyle.Strong, Palette.Bone);
            // Something may be wanted without a known place: then there is no arrow, and a bench
            // icon, if there is one, is drawn larger and alone.
            if (way == null)
            {
                if (bench != null) painter.ItemIcon(bench, SKRect.Create(box.Right - 84, box.MidY - 34, 68, 68));
                return;
            }
            float middle = box.Right - WayWidth / 2;
            if (bench != null) painter.ItemIcon(bench, SKRect.Create(middle - 56, box.MidY - 42, 50, 50));
            // Beside a bench icon, which ends at middle - 6, the arrow moves 26 to the right;
            // without one it stands in the middle.
            painter.MapArrow(bench == null ? middle : middle + 26, box.MidY - 14, 28, 90, Palette.Energy);
            if (thing != null) painter.Text(thing, new SKRect(box.Right - WayWidth, box.MidY + 6, box.Right - 8, box.Bottom - 10), TextStyle.Caption, Palette.Energy, Align.Center);
        });
        // Tells what the bench lacks when the arrow's target isn't the part itself, otherwise
        // where the part comes from.
        var where = row.Text("Where", TextStyle.Caption, Palette.Dust, Side.TopLeft);
        where.Wraps = true;
        where.Text = first is var (lacking, of) && lacking != (ItemName)part.ID ? WhatTheBenchLacks(part.ID, lacking, of) : TipsPartsController.WhereFrom(part.ID);
        where.Area.Fill(108, 40, way == null ? 124 : WayWidth + 8, 4);
        if (first is not var (gives, count)) return;
        // Has to be asked before this row's button is added, or it would find itself. Only the
        // first such button in the list gets the Interact key and draws it.
        bool isFirst = list.Object.FindDescendant("ShowTheWay") == null;
        row.Put<Button>("ShowTheWay", button =>
        {
            button.Kind = ButtonKind.Bare;
            if (isFirst)
            {
                button.Action = GameKeys.Interact;
                button.Face((painter, box) => painter.Key(Controls.Actions.Shown(GameKeys.Interact).Cap(), box.Right - WayWidth + 4, box.MidY - 30));
            }
            button.Clicked = () =>
            {
                Guide.LeadTo(gives, count);
                InterfaceSystem.Current.Focus.CloseAll();
                // A tree less than 1 away from the target counts as the target and changes the
                // message; with no known place the answer is false.
                bool isToTree = way is { } place && World.FindAll<FellingObject>().Any(tree => Vector3.Distance(tree.Position, place) < 1);
                Status.Instance?.AddQuestMessage(Words(isToTree ? "WayToTree" : "WayShown", Controls.Actions.Shown(GameKeys.Blueprints).Cap()));
            };
        }).Area.Fill();
    }

    /// <summary>The arrow leads to something else than the part: to what a bench needs to make it. So that comes first.</summary>
    private static string WhatTheBenchLacks(uint part, ItemName lacking, uint amount)
    {
        string bench = Workplaces.BenchFor((ItemName)part) is { } place ? Targets.NameAt(place) ?? "" : "";
        // The number is what is still missing at home: an amount of 10 with 4 in stock gives 6.
        string words = Words("Lacks", bench, amount - HomeStock.Count((uint)lacking), ItemManager.database[lacking].nameLocalize);
        // The bench is named already, so the MadeAt way is passed over; the first other way, if
        // any, is added after it.
        var other = TipsPartsController.WaysTo(part).FirstOrDefault(static way => way.DescriptionTerm != "TipsPartsFind/MadeAt");
        return other == null ? words : $"{words} {other.Text}";
    }

    private static SceneObject Junk()
    {
        var popup = Make<BasePopup>("DisassembleInfo", "Crafting/Info", "repair", 720, 860);
        var list = popup.List("Recipes");
        list.Area.Fill(Gap.Inside, Top, Gap.Inside - 8, Gap.Inside);
        foreach (var blueprint in ItemManager.database.Crafting(BlueprintCategory.Salvage)!.Offered)
        {
            var row = list.Content.Put<Button>(blueprint.name, row => row.Kind = ButtonKind.Row);
            row.Area.Preferred = new(0, 74);
            // Recipe sets its parts inward from the right edge, 64 each, so three parts take 192
            // and the name gets what is left.
            row.Face((painter, box) => painter.Recipe(box, blueprint));
        }
        return popup.Object;
    }

    private static SceneObject Fuels()
    {
        const int columns = 5;
        var popup = Make<BasePopup>("FuelHelp", "Crafting/Fuel", "fire", Sizes.Slots(columns) + 2 * Gap.Inside, Top + Sizes.Slots(2) + 92);
        // An absent window and a missing list both give an empty array, so the popup still opens,
        // with blank slots.
        ItemAmountRow[] fuels = [.. ItemWindows.Existing<CraftingWindowLayout>()?.Fuels ?? []];
        var grid = popup.Put<Grid>("Fuels", grid => grid.Columns = columns);
        grid.Area.At(Gap.Inside, Top, Sizes.Slots(columns), Sizes.Slots(2));
        // Makes ten slots whatever the number of fuels: with three, the last seven stay blank and
        // get no tooltip.
        for (int i = 0; i < 2 * columns; i++)
        {
            var slot = grid.Put<Slot>($"Fuel {i + 1}");
            if (i >= fuels.Length) continue;
            slot.Item = fuels[i].item.Face() with { Amount = $"{fuels[i].amount}" };
            slot.Object.Add<Tooltip>().Text = fuels[i].item.nameKeyLocalize;
        }
        var note = popup.Text("Note", TextStyle.Caption, Palette.Dust, Side.Center, "Crafting/FuelNote");
        note.Wraps = true;
        note.Area.Place(Side.Bottom, 0, Gap.Inside, 470, 44);
        return popup.Object;
    }
}
