/*
 * Builds the upper right corner and the large map. MapCorner makes one MapCanvasController that
 * both the small and the large map draw from, then calls BigMap, since the small map and the map's
 * opener need its methods for their clicks. Below come the place and the hour, then the openers
 * and the purse on one plate, whose height depends on whether the hero has an address. Opener and
 * Count do the placing inside that plate, and Opener is also there for other code that adds
 * buttons.
 */
namespace Tavrel.Content.Screens;

/// <summary>The upper right corner: the small map, the place and the hour, the ways into the windows, and what is in the purse.</summary>
public static partial class HudScreen
{
    /// <summary>What holds the buttons of the windows, and the plate below them.</summary>
    public const string Openers = "Openers", Menu = Openers + "/Menu";

    /// <summary>
    /// Tops are measured down from the upper edge. OpenersTop is 276 + 36 + Apart, so a change of
    /// the place's plate moves the openers along.
    /// </summary>
    private const float Corner = 240, PlaceTop = 276, PlaceHeight = 36, OpenersTop = PlaceTop + PlaceHeight + Apart, RowOfOpeners = 66, PurseHeight = 36;
    private const int OpenersInARow = 5;

    private static void MapCorner(Status status, SceneObject ui, SceneObject window)
    {
        var map = ui.Add<MapCanvasController>();
        var big = status.BigMap = BigMap(map, window);
        var small = ui.Put<MapView>("Minimap", view => view.map = map);
        small.Area.Place(Side.TopRight, -Edge, -Edge + 4, Corner, Corner);
        // The small map is itself the button, a bare one, and opens the large map.
        small.Object.Add<Button>(button => { button.Kind = ButtonKind.Bare; button.TakesFocus = false; button.Clicked = big.BigMapShow; });

        var place = Plate(ui, "Place");
        place.Area.Place(Side.TopRight, -Edge, -PlaceTop, Corner, PlaceHeight);
        status.LocationName = place.Put<Label>("Name", label => { label.Style = TextStyle.Strong; label.Smallest = 13; });
        status.LocationName.Area.Fill(left: 12, right: 96);
        place.Put<DayClock>("Clock").Area.Place(Side.Right, -12, 0, 78, 24);

        // Store, season and Rest List come once he has an address. The last places are those of building and repairs, which only home has.
        bool hasAnAddress = !Openings.Has(ui.Scene.Name);
        // With an address there are two rows, 2 * 66 + 36 + 4 = 172, otherwise one, 106.
        float height = (hasAnAddress ? 2 : 1) * RowOfOpeners + PurseHeight + 4;
        // From here on ui means the holder of the openers. It fills the old area, so offsets from
        // the corner stay the same, and HudLayout can fade what lies in it as one. Because it is
        // as large as the screen, HudLayout measures the plate "Menu" instead.
        ui = new SceneObject(Openers, ui).Area().Fill().Object;
        var menu = Plate(ui, "Menu");
        menu.Area.Place(Side.TopRight, -Edge, -OpenersTop, Corner, height);

        // Tutorials find the bag's button by its name, and hide its frame in its place.
        status.BagButton = Opener(new SceneObject("BagFrame", ui).Area().Fill().Object, 0, GameKeys.Bag, "bag");
        // Opener has named it after its action, so the new name can only be given afterwards.
        status.BagButton.Object.Name = "BagBtn";
        status.BagButton.Object.Add<NewClothesBadge>();
        status.SkillsButton = Opener(ui, 1, GameKeys.Skills, "level-up");
        // No field of Status keeps this one, so its click is set right here.
        Opener(ui, 2, GameKeys.Map, "map").Clicked = big.BigMapShow;
        status.BlueprintsButton = Opener(ui, 3, GameKeys.Blueprints, "blueprints");
        status.BlueprintsButton.Object.Add<CraftCounterBehaviour>();
        status.CraftTutorial = Advice(ui, "Craft", Side.TopRight, -Edge - Corner - 16, -OpenersTop - 4, GameKeys.Blueprints);
        // "Menu" gives the object its name, MenuButton, and the tooltip its term, Hud/Menu. Both
        // stay when the next lines give the button fixed keys in place of an action.
        var pause = status.SettingsBtn = Opener(ui, 4, "Menu", "menu");
        pause.Action = "";
        pause.Key = Key.Escape;
        pause.PadKey = Key.GamepadStart;
        pause.OnlyShowsKey = true;

        // The three counts share the 240 of the plate with gaps of 6: 10 to 92, 98 to 182 and 188
        // to 234.
        status.BagCounter = Count(menu, "BagCounter", "bag", Palette.Dust, 10, 82);
        status.moneyText = Count(menu, "Coins", "coins", Palette.Energy, 98, 84);
        status.textReanimator = Count(menu, "Reanimators", "medicine", Palette.Bad, 188, 46);
        // Without an address ShopButton and reanimatorButton are not set here, so whoever reads
        // them has to expect null, as FirstWords does.
        if (!hasAnAddress) return;
        Opener(ui, 5, GameKeys.Season, "calendar").Object.Add<BP_RewardCounter>();
        status.ShopButton = Opener(ui, 6, GameKeys.Store, "mail");
        // This assignment replaces the handlers that are there. FirstWords adds its own with +=
        // when it starts, so the assignment has to come before that.
        status.ShopButton.Clicked = status.OnStore;
        status.ShopButton.Object.Add<MailBadge>();
        status.ShopButton.Object.Add<TellsOfGifts>();
        // Count returns only the figure; its parent is the pair with the tooltip that Explain has
        // added. The button goes on the pair, so icon and figure can both be clicked.
        var more = status.textReanimator.Object.Parent!;
        more.Need<Tooltip>().Text = "Hud/MoreReanimators";
        status.reanimatorButton = more.Add<Button>(button => { button.Kind = ButtonKind.Bare; button.TakesFocus = false; });
        OnlineHud.Put(ui, Side.TopRight, -Edge, -OpenersTop - height - Apart);
    }

    /// <summary>
    /// Places count from 0 at the upper left, five in a row. A cell is (240 - 8) / 5 = 46.4 wide,
    /// so a button of 44 has 1.2 on either side. Place 6 is the second column of the second row: 4
    /// + 1.2 + 3 * 46.4 = 144.4 left of the plate's right edge, and 66 lower than the first row.
    /// The row comes from whole division, so place / OpenersInARow has to be worked out before the
    /// multiplication.
    /// </summary>
    internal static Button Opener(SceneObject ui, int place, string action, string icon)
    {
        const float Rim = 4, Cell = (Corner - 2 * Rim) / OpenersInARow, Size = 44;
        var button = ui.Put<Button>(action + "Button", button => { button.Icon = icon; button.Action = action; button.Kind = ButtonKind.Quiet; button.TakesFocus = false; });
        button.Area.Place(Side.TopRight, -Edge - Rim - (Cell - Size) / 2 - (OpenersInARow - 1 - place % OpenersInARow) * Cell, -OpenersTop - 8 - place / OpenersInARow * RowOfOpeners, Size, Size);
        Explain(button, "Hud/" + action);
        return button;
    }

    /// <summary>
    /// Hangs on the lower edge of the plate, so the purse stays at the bottom whether there are one
    /// or two rows above it.
    /// </summary>
    private static Label Count(Surface menu, string name, string icon, SKColor color, float left, float width)
    {
        var pair = menu.Put<Picture>(name);
        pair.Area.Place(Side.BottomLeft, left, 6, width, 24);
        Explain(pair, "Hud/" + name);
        Glyph(pair, icon, color).Area.Place(Side.Left, 0, 0, 18, 18);
        var amount = Words(pair, "Amount", figures, Side.Left);
        amount.Smallest = 12;
        amount.Area.Fill(left: 22);
        return amount;
    }

    /// <summary>
    /// The controller sits on the window and not on the panel it builds, because the panel is
    /// switched off at the end and BigMapShow has to work while it is.
    /// </summary>
    private static BigMapController BigMap(MapCanvasController map, SceneObject window) => window.Add<BigMapController>(big =>
    {
        var panel = window.Put<Panel>("MapWindow", panel => { panel.Term = "Hud/Map"; panel.Icon = "map"; });
        panel.Area.Place(Side.Center, -28, 0, 1160, 1016); // between the dials and the buttons of his actions
        panel.AddClose(big.BigMapHide);
        panel.Object.Add<WindowSounds>(sounds => sounds.Opened = "paper");
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.Fill(20, 88, 20, 58);
        var foot = panel.Area.Text("Foot", TextStyle.Caption, Palette.Dust);
        foot.Term = "Hud/MapFoot";
        foot.Alignment = Side.Center;
        foot.Area.Place(Side.Bottom, 0, 20, 1000, 28);
        big.foot = foot.Object;
        const float legendWidth = 236;
        // Put in before the plan and on the same area, so that the sheet lies behind it.
        recess.Put<CustomGraphic>("Sheet", drawn => drawn.Draw = Cartography.Blank).Area.Fill(5, 5, 5, 5);
        // The plan is told how much the legend covers on its left, so the width has to be the one
        // the legend is built with.
        big.view = recess.Put<MapView>("Plan", view => { view.map = map; view.ShowsAll = true; view.Aside = legendWidth; });
        big.view.Area.Fill(5, 5, 5, 5);
        big.view.Object.Add<Button>(button => { button.Kind = ButtonKind.Bare; button.TakesFocus = false; button.Clicked = big.Click; });
        const float noteHeight = 124;
        var note = recess.Put<CustomGraphic>("NoSignal", drawn => drawn.Draw = static (painter, box) => painter.Box(box, Palette.Paper.Fade(.9f), 6));
        // Half the legend's width, 118, shifts the note to the right, into the middle of what the
        // legend leaves free.
        note.Area.Place(Side.Top, legendWidth / 2, -24, 600, noteHeight);
        big.noSignalLabel = note.Object;
        // The title takes 8 to 52 of the note's 124, and the text below it 54 to 118.
        note.Put<Label>("Words", label => { label.Term = "Hud/NoSignal"; label.Style = TextStyle.Title; label.Color = Palette.Print; label.Alignment = Side.Center; })
            .Area.Fill(16, 8, 16, noteHeight - 52);
        big.whatItTakes = note.Area.Text("WhatItTakes", TextStyle.Body, Palette.Print, wraps: true);
        big.whatItTakes.Alignment = Side.Top;
        big.whatItTakes.Area.Fill(16, 54, 16, 6);

        recess.Put<MapLegend>("Legend", legend => legend.map = map).Area.At(20, 20, legendWidth - 12, 0);
        // Has the same action as the map's opener, so the key that opens the map also closes it.
        var back = recess.Put<Button>("Back", button => { button.Term = "Hud/Close"; button.Action = GameKeys.Map; });
        back.Area.Place(Side.BottomLeft, 20, 20, 150, Sizes.Button);
        back.Clicked = big.BigMapHide;
        (big.fullMap = panel.Object).SetActive(false);
    });
}
