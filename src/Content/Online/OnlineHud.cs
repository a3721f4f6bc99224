/*
 * Builds the block of the HUD that shows the saving to the cloud, the tournament and the friends.
 * Put and PutRow both make an "Online" area and pass it to Fill, differing in where the kills
 * panel goes: below the buttons or to their left. Fill adds the saving picture, then leaves unless
 * the back end is remote; otherwise it adds the friends button, PutButton and PutPanel. The
 * components added to the block are given references to the parts they drive, and those parts
 * start inactive.
 */
using static Tavrel.Content.Online.OnlineServices;

namespace Tavrel.Content.Online;

/// <summary>What both HUDs show of the copy of the progress and, once he plays with others, of the tournament and the friends.</summary>
internal static class OnlineHud
{
    /// <summary>
    /// Wide is what the square friends button and a gap of 8 leave for the tournament: 240 - 54 - 8
    /// = 178.
    /// </summary>
    private const float Width = 240, Square = 54, Wide = Width - Square - 8;

    /// <param name="corner">The point of the screen that it hangs on, with <paramref name="x"/> and <paramref name="y"/>.</param>
    public static void Put(SceneObject ui, Vector2 corner, float x, float y) =>
        Fill(new SceneObject("Online", ui).Area().Place(corner, x, y, Width, 140), new(0, Square + 6));

    /// <summary>Along the lower edge, with the kills to the left of the button.</summary>
    public static void PutRow(SceneObject ui, float right, float bottom) =>
        Fill(new SceneObject("Online", ui).Area().Place(Side.BottomRight, right, bottom, Width, Square), new(-Wide - 8, 6));

    private static void Fill(Area block, Vector2 kills)
    {
        var saving =
            block.Put<Picture>("SavingToCloud", logo => { logo.Image = "ui-cloud-up"; logo.Object.Add<Tooltip>(tip => tip.Text = "Online/Copy"); });
        // The sign of kills.X tells the two layouts apart. PutRow passes -186, so the picture
        // lands at -222, left of the kills; Put passes 0, so it lands at 200, at the right end of
        // the kills line.
        saving.Area.At(kills.X < 0 ? kills.X - 36 : Width - 40, kills.Y + 4, 26, 26);
        saving.Object.SetActive(false);
        block.Object.Add<SavingToCloud>().logo = saving;
        if (!BackEnd.IsRemote) return; // until then both wait in the menu

        var friends =
            block.Put<Button>("FriendsButton", button => { button.Icon = "friends"; button.TakesFocus = false; button.Clicked = FriendsPopup.Show; });
        friends.Area.At(Width - Square, 0, Square, Square);
        friends.Object.Add<Tooltip>(tip => tip.Text = "Friends/Friends");
        PutButton(block);
        PutPanel(block, kills);
    }

    private static void PutButton(Area block)
    {
        // The component sits on the block and not on the button that it drives, so deactivating
        // the button leaves the component's own object as it is.
        var shown = block.Object.Add<TournamentButton>();
        var button = shown.button = block.Put<Button>("TournamentButton", button => button.TakesFocus = false);
        // The controller is looked up at the click, not while building, so the HUD can be built
        // before there is one; without one the click does nothing.
        button.Clicked = () => TournamentController.Instance?.ShowUI();
        button.Area.At(0, 0, Wide, Square);
        MapHud.Glyph(button.Object, "trophy", Palette.AmberLit).Area.At(12, 15, 24, 24);
        Line(button, "Title", TextStyle.Strong, Palette.Bone, Side.Left, 46, 4, Wide - 52, 24).Term = "Tournament/Title";
        shown.timerText = Line(button, "Timer", TextStyle.Count with { Size = 16 }, Palette.Dust, Side.Left, 46, 27, Wide - 52, 22);
        button.Object.SetActive(false);
    }

    private static void PutPanel(Area block, Vector2 at)
    {
        var shown = block.Object.Add<TournamentHUDPanel>();
        var plate = block.Put<Surface>("TournamentPanel", plate => plate.Opacity = .74f);
        plate.Area.At(at.X, at.Y, Wide, 42);
        plate.Object.Add<Button>(button =>
            { button.Kind = ButtonKind.Bare; button.TakesFocus = false; button.Clicked = TournamentHUDPanel.OpenLeaderboard; });
        MapHud.Glyph(plate.Object, "skull", Palette.Dust).Area.At(12, 7, 18, 18);
        shown.killsText = Line(plate, "Kills", TextStyle.Count, Palette.Bone, Side.Left, 36, 4, 70, 24);
        shown.rankText = Line(plate, "Rank", TextStyle.Count, Palette.AmberLit, Side.Right, Wide - 82, 4, 70, 24);
        // The gauge ends at 100, so progress has to be given on that scale and not as a fraction.
        shown.progressBar = plate.Put<Gauge>("Qualification", gauge => gauge.Max = 100);
        shown.progressBar.Area.At(12, 30, Wide - 24, 6);
        (shown.panel = plate.Object).SetActive(false);
    }
}
