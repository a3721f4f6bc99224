/*
 * Builds the popups for deals with people and the side panel of a follower. Register hands the
 * Catalogue one factory per popup template, and SidePanels the builder of the panel, so the popups
 * are made when their factory is called. Deal and the test popup share Answers for their two
 * buttons; Deal adds a row for items and hands the controller its parts. Follower lays out the
 * panel from top to bottom, stores in the NpcUI view the controls it made, and passes that view to
 * the FollowerRules it returns.
 */
namespace Tavrel.Content.Npcs;

/// <summary>The popups of deals, and the panel of a follower.</summary>
[ContentModule]
internal static class NpcWindows
{
    private const float DealWidth = 520, Inner = SidePanels.Narrow - 2 * Gap.Inside;

    public static void Register()
    {
        Catalogue.Add(NpcDealPopupContoller.Template, () => Deal<NpcDealPopupContoller>("NPC_Popup/Deal/Title"));
        Catalogue.Add(PrisonSecurityDealPopupBehaviour.Template, () => Deal<PrisonSecurityDealPopupBehaviour>("NPC_Popup/Deal/Guard"));
        Catalogue.Add(NpcTestPopupContoller.Template, () =>
        {
            // Half as high as a deal, since it has no row of items. The confirm button that
            // Answers returns isn't kept here.
            var popup = Popup.Make<NpcTestPopupContoller>("NpcTest", "NPC_Popup/Deal/Title", "talk", DealWidth, 200);
            Answers(popup);
            return popup.Object;
        });
        SidePanels.Register<NpcUI>("Follower", "", "friends", SidePanels.Narrow, Follower);
    }

    /// <summary>
    /// T picks the controller, and both kinds of deal get the same layout. The three fields set
    /// below are how the controller reaches its row, its least width and its confirm button.
    /// </summary>
    private static SceneObject Deal<T>(string title) where T : NpcDealPopupContoller, new()
    {
        var popup = Popup.Make<T>("NpcDeal", title, "swap", DealWidth, 400);
        var items = popup.Put<Row>("Items", row =>
        {
            row.Spacing = 12;
            row.Alignment = Side.Top;
        });
        items.Pack();
        items.Area.Fill(Gap.Inside, 108, Gap.Inside, 96);
        popup.itemsContainer = items.Object;
        popup.minPopupWidth = DealWidth;
        popup.confirmButton = Answers(popup);
        return popup.Object;
    }

    /// <summary>
    /// Takes the base type, so that deals and the test popup can share it. Both buttons call the
    /// popup's own handlers; Cancel is on Escape and Confirm on R.
    /// </summary>
    private static Button Answers(NpcPopup popup)
    {
        var buttons = popup.Put<Row>("Buttons", row => row.Spacing = 12);
        buttons.Area.Place(Side.Bottom, 0, Gap.Inside, DealWidth - 2 * Gap.Inside, Sizes.Button);
        buttons.Button("Cancel", "NPC_Popup/Deal/Cancel", popup.OnClose, Key.Escape);
        var confirm = buttons.MainButton("Confirm", "NPC_Popup/Deal/Confirm", popup.OnConfirm);
        confirm.Key = Key.R;
        return confirm;
    }

    private static WindowRules Follower(NpcUI view, Panel panel)
    {
        // Heights add up from the top: the gauge takes 32 from Below, the two figures 32 from
        // Below + 52, which leaves 32 free before the slot at Below + 116. Beside is the left edge
        // of the hint, 20 past the slot.
        const float StageHeight = 400, Below = SidePanels.Top + StageHeight + 20, SlotTop = Below + 116, Beside = Gap.Inside + Sizes.Slot + 20;
        view.title = panel;
        var stage = panel.Put<Surface>("Stage", stage => stage.Kind = SurfaceKind.Inset);
        stage.Area.At(Gap.Inside, SidePanels.Top, Inner, StageHeight);
        stage.Object.Add<Surface>(spot => spot.Kind = SurfaceKind.Spot);
        view.portrait = stage.Object.Add<CreatureView>(figure =>
        {
            figure.Stance = HeroClips.Portrait;
            figure.Height = 2.35f;
            figure.Yaw = -14;
        });

        view.HealthSlider = panel.Put<Gauge>("Health", gauge =>
        {
            gauge.Icon = "heart";
            gauge.Color = Palette.Health;
        });
        // The gauge ends 120 short of the inner width, and the number takes the last 110, so 10
        // stay free between them.
        view.HealthSlider.Area.At(Gap.Inside, Below, Inner - 120, 32);
        view.HealthValueText = Value(panel, "HealthValue", Gap.Inside + Inner - 110, Below, 110);
        view.DamageValueText = Figure(panel, "Damage", "damage", Palette.Bad, Gap.Inside, Below + 52);
        // A figure is Inner / 2 - 12 wide. Starting this one at Inner / 2 + 12 makes it end at the
        // right margin, with 24 between the two.
        view.AttackSpeedValueText = Figure(panel, "Speed", "fast", Palette.Energy, Gap.Inside + Inner / 2 + 12, Below + 52);

        SidePanels.Slots(panel, "Weapon", view, 1, 1, Gap.Inside, SlotTop);
        view.hint = panel.Put<Label>("Hint", label =>
        {
            label.Color = Palette.Dust;
            label.Wraps = true;
        });
        view.hint.Area.At(Beside, SlotTop, SidePanels.Narrow - Beside - Gap.Inside, Sizes.Slot);

        // Follow and Stop have the same key and the same place, so they need to be shown in turn:
        // together, one would cover the other.
        view.followButton = Button("Follow", "walk", GameKeys.Follow, view.Follow, Side.BottomLeft, Gap.Inside);
        view.stopButton = Button("Stop", "pause", GameKeys.Follow, view.Stop, Side.BottomLeft, Gap.Inside);
        view.giveButton = Button("Give", "blade", GameKeys.TakeAll, view.Give, Side.BottomRight, -Gap.Inside);
        view.giveButton.Kind = ButtonKind.Main;
        return new FollowerRules(view);

        // The name serves twice, as the object's name and as the end of its term under
        // "Follower/". Two buttons side by side fill the inner width with 12 between them.
        Button Button(string name, string icon, string key, Action deed, Vector2 side, float x)
        {
            var button = SidePanels.Button(panel, name, "Follower/" + name, icon, key, deed);
            button.Area.Place(side, x, Gap.Inside, (Inner - 12) / 2, Sizes.Button);
            return button;
        }
    }

    private static Label Figure(Panel panel, string name, string icon, SKColor colour, float left, float top)
    {
        // The sign takes 28 and 12 stay free, so the label starts at 40. It ends at Width - 70,
        // just where the value begins, and the value ends at Width.
        const float Width = Inner / 2 - 12;
        panel.Put<Picture>(name + "Sign", sign =>
        {
            sign.Image = icon;
            sign.Color = colour;
        }).Area.At(left, top + 2, 28, 28);
        panel.Put<Label>(name, label =>
        {
            label.Term = "Follower/" + name;
            label.Color = Palette.Dust;
        }).Area.At(left + 40, top, Width - 110, 32);
        return Value(panel, name + "Value", left + Width - 70, top, 70);
    }

    private static Label Value(Panel panel, string name, float left, float top, float width)
    {
        var value = panel.Put<Label>(name, label =>
        {
            label.Style = TextStyle.Heading;
            label.Alignment = Side.Right;
        });
        value.Area.At(left, top, width, 32);
        return value;
    }
}
