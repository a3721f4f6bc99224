/*
 * Drives popups and place notices through the inherited game: key presses, clicks and moves of the
 * hero go in, and what is active, how many popups are counted and whether the session was asked to
 * end are read back. Volume lays a trigger box near the hero and IsShownAt takes him into it and
 * out again, so the tests of places share one idea of a visit. What a notice remembers between
 * visits is the point of several tests, so the order of their calls matters.
 */
namespace Tavrel.Content.Tests.Hud;

/// <summary>The popups that places and servers may ask for.</summary>
public sealed class NoticeTests : AtTheHud
{
    [Fact]
    public void Escape_closes_notices_from_the_highest_down_before_it_opens_the_menu()
    {
        var notices = ((int[])[2, 5]).Select(index => new SceneObject("Notice").Add<MenuExit>(exit => exit.index = index)).ToArray();
        // The first press closes index 5 and leaves index 2 open, the second closes index 2 with
        // no popup counted yet, and the third finds no notice left and raises the count to 1.
        foreach (var (isFirstOpen, popups) in new[] { (true, 0), (false, 0), (false, 1) })
        {
            game.Press(Key.Escape);
            Assert.Equal(isFirstOpen, notices[0].IsActive);
            Assert.False(notices[1].IsActive);
            Assert.Equal(popups, OfferController.Instance!.CountActivePopup);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_connection_the_game_ends_only_if_it_was_told_to(bool quits)
    {
        // The flag is set on the made popup before OK is clicked. The window must go in both
        // cases, and only the request to end the session follows the flag.
        Catalogue.Make(NoInternetConnectionPopup.Template)!.Need<NoInternetConnectionPopup>().quitApp = quits;
        game.Click("OK");
        Assert.False(game.Sees("OK"));
        Assert.Equal(quits, Session.EndAsked);
    }

    [Theory]
    [InlineData(NamePopup.Template, "NameInput")]
    [InlineData("UI/SecretBoxPreview", "Rare")]
    [InlineData(RewardsPopup.Template, "Items")]
    public void Words_end_above_what_stands_below_them(string template, string below)
    {
        var popup = OfferController.Open(template)!;
        game.Step();
        SKRect Part(string name) => popup.GetAllInChildren<Area>().First(area => area.Object.Name == name).BoxIn(popup.Area());
        // Y grows upwards here, so Top, the smaller y, is the lower edge of the words, and Bottom
        // is the upper edge of the part beneath. The 1 forgives a slight overlap: 99.5 over 100
        // passes, 99 over 100 does not.
        Assert.True(Part("Words").Top + 1 > Part(below).Bottom);
    }

    [Fact]
    public void A_new_version_whose_page_will_not_open_leaves_the_game_running()
    {
        OfferController.Open(TempUpdatePopup.Template)!.Need<TempUpdatePopup>().page = "/bin/sh";
        game.Click("Update");
        game.Press(Key.Escape);
        game.Wait(.3f);
        Assert.False(Session.EndAsked);
        Assert.Equal(0, OfferController.Instance!.CountActivePopup);
        Assert.Null(World.Find<TempUpdatePopup>());
    }

    [Fact]
    public void A_closed_place_says_so_each_time()
    {
        var notice = new SceneObject("Soon");
        var volume = Volume();
        volume.Add<ShowComingSoonPopUpOnLocation>(place => place.popUP = notice);
        // IsShownAt hides the notice before each visit, so the second pass proves that it is
        // opened anew and has not merely stayed open.
        for (int visit = 0; visit < 2; visit++) Assert.True(IsShownAt(volume, notice));
    }

    [Fact]
    public void What_a_closed_place_has_said_goes_once_he_has_gone_on()
    {
        var notice = Notices.InPlace("Soon", "MastersRow/Clockmaker", "hourglass", "MastersRow/OpeningSoon", staysBehind: true);
        notice.SetActive(true);
        game.Step();
        // He has not moved yet, so the notice must outlast a step. That leaves the move of 6 units
        // as the cause when it is gone later.
        Assert.True(notice.IsActiveSelf);
        game.PutHero(game.HeroObject.Position + new Vector3(6, 0, 0));
        game.Wait(0.1f);
        Assert.False(notice.IsActiveSelf);
    }

    [Fact]
    public void The_radio_is_explained_once_to_who_has_its_part()
    {
        var notice = new SceneObject("Radio");
        var volume = Volume();
        volume.Add<ShowRadioHintPopUp>(hint => hint.RadioHintPopUp = notice);
        // The visit without the valve must show nothing and must not use up the single showing,
        // which the next visit still gets.
        Assert.False(IsShownAt(volume, notice));
        Give(ItemName.Resources_RadioValve);
        Assert.True(IsShownAt(volume, notice));
        Assert.False(IsShownAt(volume, notice));
    }

    private SceneObject Volume()
    {
        NavQuery.Nearest(game.HeroObject.Position + new Vector3(4, 0, 0), 3, out var place);
        var volume = new SceneObject("Volume") { Position = place };
        volume.Add<Collider>(box => { box.Size = new(2); box.IsVolume = true; });
        return volume;
    }

    /// <summary>Whether a visit to the volume opens the notice.</summary>
    private bool IsShownAt(SceneObject volume, SceneObject notice)
    {
        var outside = game.HeroObject.Position;
        notice.SetActive(false);
        game.PutHero(volume.Position);
        // Read while he still stands inside. He is put back afterwards so that the next visit
        // enters the volume again.
        bool isShown = notice.IsActive;
        game.PutHero(outside);
        return isShown;
    }

    [Fact]
    public void Home_explains_a_radio_valve()
    {
        LocationLoader.Instance!.LoadScene(SceneName.Home);
        game.Arrive("Home");
        Give(ItemName.Resources_RadioValve);
        game.PutHero(new(-4, 0, 5.4f));
        game.Until(() => game.Sees("OK"), 1);
        game.Click("OK");
        Assert.False(game.Sees("OK"));
    }

    [Fact]
    public void Pieces_count_clicks_and_rows_and_tell_the_time()
    {
        var canvas = new SceneObject("Pieces").Add<Canvas>(canvas => canvas.Order = 50);
        int doubles = 0;
        canvas.Put<Button>("Twice").Area.Place(Side.Center, 0, 0, 200, 48).Object.Add<ButtonDoubleClickListener>().onDoubleClick = () => doubles++;
        var grid = canvas.Put<Grid>("List", grid => { grid.CellSize = new(40); grid.Spacing = new(10); });
        for (int i = 0; i < 5; i++) grid.Put<Label>("Cell");
        grid.Object.Add<UIElementScale>();
        var clock = canvas.Put<Label>("Clock", label => label.Text = "It is {0}");
        clock.Object.Add<DateUpdater>();

        game.Click("Twice");
        string before = clock.Text;
        // The pause keeps the single click from pairing with the double one, and it is longer than
        // a second so that the clock's text has time to change.
        game.Wait(1.1f);
        game.Do("double Twice");
        Assert.Equal(1, doubles);
        // Five cells in three rows, two to a row, give 3 × (40 + 10) = 150, with a gap counted for
        // the last row too.
        Assert.Equal(150, grid.Area.Height);
        Assert.True(clock.Text != before, clock.Text);
        Assert.True(clock.Text.StartsWith("It is 12"), clock.Text);
    }
}
