/*
 * Builds the side panels for finishing a mechanism and for running a vehicle. Each filler creates
 * its controls once, connects the buttons to the window's methods and subscribes to Repainted.
 * That handler copies the window's present state into the controls, so whatever can change while
 * the panel exists belongs there and not in the code that builds it. Several buttons share a place
 * or a key, and the handlers decide which of them is shown or answers.
 */
namespace Tavrel.Content.Workshop;

/// <summary>The panels beside the bag for a mechanism and for a vehicle.</summary>
[ContentModule]
internal static class MechanismScreens
{
    /// <summary>
    /// Half leaves 12 between two buttons in a row. Fill and Find take Half + 40 and Half - 40,
    /// which together are still Inner - 12.
    /// </summary>
    private const float Width = SidePanels.Narrow, Inner = Width - 2 * Gap.Inside, Top = SidePanels.Top, RingHeight = 540, Half = Inner / 2 - 6;
    /// <summary>
    /// The height above the panel's bottom at which the second row of buttons starts, clear of the
    /// main button below it.
    /// </summary>
    private const float SecondRow = Gap.Inside + Sizes.Button + 12;

    public static void Register()
    {
        SidePanels.Register<MechanismUI>("Mechanism", "Mechanism/Finish", "mechanism", Width, FillMechanism);
        SidePanels.Register<TransportUI>("Transport", "Transport/Boat", "boat", Width, FillTransport);
    }

    private static WindowRules FillMechanism(MechanismUI window, Panel panel)
    {
        var sheet = panel.Put<Surface>("Sheet", sheet => sheet.Kind = SurfaceKind.Paper);
        sheet.Area.At(Gap.Inside, Top, Inner, RingHeight);
        var result = sheet.Put<Picture>("Result", picture => picture.Style = PictureStyle.Item);
        result.Area.Place(Side.Center, 0, 0, 210, 210);
        // The grid fills the whole sheet, but its slots are set in a ring by the repaint handler.
        var ring = new SceneObject("Parts", sheet.Object).Area().Fill().Object.Add<SlotGrid>(slots =>
        {
            slots.collection = window.mainItemsCollection;
            slots.addSlot = place => place.Add<ItemCollectionSlotTrader>();
        });
        var note = panel.Paragraph("Note", SKRect.Create(Gap.Inside, Top + RingHeight + 14, Inner, 60));
        var fill = SidePanels.Button(panel, "Fill", "Mechanism/Fill", "take", GameKeys.Follow, window.OnFillButtonClicked);
        var fetch = SidePanels.Button(panel, "Fetch", "Mechanism/Fetch", "take", GameKeys.Follow, window.FetchAndFill);
        // Fill and Fetch lie on the same spot and answer to the same key, so the repaint must
        // leave just one of them active.
        foreach (var button in (Button[])[fill, fetch]) button.Area.Place(Side.BottomLeft, Gap.Inside, SecondRow, Half + 40, Sizes.Button);
        var find = SidePanels.Button(panel, "Find", "Mechanism/Find", "search", "", window.ShowTips);
        find.Area.Place(Side.BottomRight, -Gap.Inside, SecondRow, Half - 40, Sizes.Button);
        find.TakesFocus = true;
        var finish = panel.MainButton("Finish", "Mechanism/Finish", "mechanism", Inner);
        finish.Clicked = window.OnCraftButtonClicked;
        // The window needs its mechanism, with at least one result item, before it repaints, since
        // the first result gives the picture and the description.
        window.Repainted += () =>
        {
            var made = window.mechanism!.mechanismBlueprint.resultItems[0].item;
            panel.Term = window.TitleTerm;
            result.Image = made.icon;
            // While a pier is needed, the note says so in the warning colour and the finish button
            // is hidden; otherwise the note describes the result.
            note.Term = window.NeededPier > 0 ? "Mechanism/NeedPier" : made.descriptionKeyLocalize;
            note.SetValue("level", window.NeededPier);
            note.Color = window.NeededPier > 0 ? Palette.Bad : Palette.Dust;
            find.Object.SetActive(TipsPartsController.CheckExistsTips(window.TipsName));
            fetch.Object.SetActive(window.CanFetch());
            // Reads the state set on the line above, so the order of these two lines matters.
            fill.Object.SetActive(!fetch.Object.IsActiveSelf);
            finish.Object.SetActive(window.NeededPier == 0);
            finish.IsUsable = window.CanCraft();
            finish.WhyNot = Shortage.Of(window.currentBlueprintItems, window.mainItemsCollection.GetItemCount);
            ring.collection = window.mainItemsCollection;
            // One slot for each item of the blueprint; the same number divides the circle below.
            ring.Limit = (uint)window.currentBlueprintItems.Count;
            foreach (var (index, slot) in ring.Object.Children.Index())
            {
                // Sine serves as x and cosine as y, so the ring starts at the top and runs
                // clockwise. With four parts, index 0 lands at (0, 206), index 1 at (190, 0) and
                // index 2 at (0, -206).
                var (x, y) = MathF.SinCos(MathF.Tau * index / ring.Limit);
                slot.Area().Place(Side.Center, MathF.Round(x * 190), MathF.Round(y * 206), Sizes.Slot, Sizes.Slot);
            }
        };
        return new MechanismRules(window);
    }

    private static WindowRules FillTransport(TransportUI window, Panel panel)
    {
        window.fuelItems =
        [
            new(ItemName.Resources_GasCanister, 40), new(ItemName.Resources_Biofuels, 25), new(ItemName.Resources_Ethanol, 10),
            new(ItemName.Food_WaterBottle, 1),
        ];
        window.tareItems = [new(ItemName.Trash_EmptyBottle, 2)];
        var stand = panel.Inset("Stand", SKRect.Create(Gap.Inside, Top, Inner, 200));
        var picture = stand.Put<Picture>("Vehicle", picture => picture.Style = PictureStyle.Item);
        picture.Area.At(24, 10, 180, 180);
        var dial = stand.Put<Gauge>("Tank", gauge => { gauge.Kind = GaugeKind.Ring; gauge.Color = Palette.Energy; });
        dial.Area.At(Inner - 190, 24, 152, 152);
        var percent = dial.Put<Label>("Percent", label => { label.Style = TextStyle.Figure; label.Alignment = Side.Center; });
        percent.Area.Fill();

        Heading("Fuel", Top + 212);
        var tank = SidePanels.Slots(panel, "FuelSlot", window.storeRewardUIItemsInCollection, 1, 1, Gap.Inside, Top + 244);
        float right = Gap.Inside + Sizes.Slot + 16, rest = Inner - Sizes.Slot - 16;
        var fillUp = SidePanels.Button(panel, "FillUp", "Transport/FillUp", "fuel", GameKeys.Follow, window.OnFillUpButtonClicked);
        var pourOut = SidePanels.Button(panel, "PourOut", "Transport/PourOut", "drop", GameKeys.Follow, window.OnPourOutButtonClicked);
        // Filling up and pouring out share this place and a key; the repaint shows one or the
        // other, depending on whether the slot holds tare.
        fillUp.Area.At(right, Top + 244, rest, Sizes.Button);
        pourOut.Area.At(right, Top + 244, rest, Sizes.Button);
        var fuelWords = panel.Paragraph("FuelWords", SKRect.Create(right, Top + 298, rest, 48), "Transport/FuelWords");
        fuelWords.Style = TextStyle.Caption;
        var fromBag = SidePanels.Button(panel, "FromBag", "Transport/FromBag", "bag", GameKeys.Follow, window.FillUpFromBag);
        // Lies over the fuel words, which is why the repaint never shows both.
        fromBag.Area.At(right, Top + 300, rest, Sizes.Button);

        Heading("Baggage", Top + 360);
        var baggage = SidePanels.Slots(panel, "Baggage", window.mainItemsCollection, 5, 2, Gap.Inside, Top + 392);
        var upgrade = SidePanels.Button(panel, "Upgrade", "Transport/Upgrade", "level-up", "", window.OnUpgradeButtonClicked);
        upgrade.Area.Place(Side.BottomLeft, Gap.Inside, SecondRow, Inner, Sizes.Button);
        upgrade.TakesFocus = true;
        var travel = panel.MainButton("Travel", "Transport/Travel", "map", Inner);
        travel.Clicked = window.OnCraftButtonClicked;
        // One panel serves boat and quad bike, so title, icon and picture are set again at each
        // repaint. The vehicle has to be set before the first.
        window.Repainted += () =>
        {
            bool isBoat = window.transport == Transport.Boat;
            panel.Term = isBoat ? "Transport/Boat" : "Transport/ATV";
            panel.Icon = isBoat ? "boat" : "quad";
            // A quad bike with at least one upgrade gives "quad-bike-upgrade"; these names have to
            // match the images.
            picture.Image = (isBoat ? "motor-boat" : "quad-bike") + (window.vehicle!.Upgrades > 0 ? "-upgrade" : "");
            dial.Value = window.Fuel / window.Tank;
            percent.Text = $"{MathF.Round(window.Fuel / window.Tank * 100)}%";
            fuelWords.Term = window.ShareOfOne is null ? "Transport/FuelWords" : "Transport/FuelOfOne";
            // A share of 0.125 is written as 12.5, and one of 0.25 as 25 without a decimal. When
            // there is no share the value is empty, and the term chosen above is the plain one.
            fuelWords.SetValue("share", $"{window.ShareOfOne * 100:0.#}");
            // The collections are assigned anew here, so the slots follow the window if it has
            // changed to those of another vehicle. The icon belongs to the collection's first
            // place and has to be set after that.
            tank.collection = window.storeRewardUIItemsInCollection;
            tank.collection[0].emptyIcon = "fuel";
            baggage.collection = window.mainItemsCollection;
            baggage.Limit = window.vehicle.baggageSize;
            fillUp.Object.SetActive(!window.HoldsTare);
            pourOut.Object.SetActive(window.HoldsTare);
            fillUp.IsUsable = window.CanFillUp;
            fillUp.WhyNot = "WhyNot/NothingToPour";
            fromBag.Object.SetActive(window.CanFillUpFromBag);
            fuelWords.Object.SetActive(!window.CanFillUpFromBag);
            // The button that fills up from the bag answers to the same key, so while it is shown
            // this one gives the key up.
            fillUp.Action = window.CanFillUpFromBag ? "" : GameKeys.Follow;
            pourOut.IsUsable = window.CanPourOut;
            pourOut.WhyNot = "WhyNot/NothingToPour";
            upgrade.Object.SetActive(window.CanUpgrade);
            bool isTask = window.CanUpgrade && !isBoat && QuestBook.AsksToUpgradeTheBike; // the main key does what he has come for
            (upgrade.Kind, upgrade.Action) = isTask ? (ButtonKind.Main, GameKeys.TakeAll) : (ButtonKind.Plain, "");
            (travel.Kind, travel.Action) = isTask ? (ButtonKind.Plain, "") : (ButtonKind.Main, GameKeys.TakeAll);
            travel.IsUsable = window.Fuel > 0;
            travel.WhyNot = "WhyNot/NoFuel";
        };
        return new TransportRules(window);

        void Heading(string name, float top) =>
            panel.Text(name + "Heading", TextStyle.Overline, SKRect.Create(Gap.Inside, top, Inner, 24), "Transport/" + name).Color = Palette.Dust;
    }
}
