/*
 * Plays the game through Playthrough and checks what passes between it and a back end: consent,
 * tuning, event batches, crash reports, blocked players, payments and gifts. Tests that need a
 * server hand TestServer.Connect to the game, after which requests land in server.Requests and
 * server.Trouble can replace an answer. The payment and gift tests put RussianDevice in the
 * device's place, so that opening a page is noted instead of done. Waits are in game time, and an
 * answer has to be given frames to take effect before it is checked.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using System.Web;

namespace Tavrel.Content.Tests.Online;

public class BackEndTests
{
    /// <summary>
    /// Refusing leads on to Intro with nothing sent. After the restart Accept must be there to
    /// click, so the question is put again, and the stored season is the sign that agreeing took
    /// effect.
    /// </summary>
    [Fact]
    public void Nothing_is_sent_to_a_chosen_server_before_the_player_has_agreed_to_that_server()
    {
        using var server = new TestServer();
        // The licence counts as agreed from the start, so the refusal below concerns the server
        // alone.
        using var game = new Playthrough(GameContent.FirstScene, furnish: server.Connect, prepare: () => PlayerPrefsX.SetBool("LicenseAgree", true));
        game.Click("Later");
        game.Until(() => game.Here == "Intro", 5);
        // Three more seconds, so that a request made late would be on the list too.
        game.Wait(3);
        Assert.Empty(server.Requests);

        game.Restart(GameContent.FirstScene);
        game.Click("Accept");
        game.Until(() => game.Here == "MainMenu", 5);
        Assert.Equal("Season 2", PlayerPrefsExtend.GetString("BP_SeasonNumber"));
    }

    [Fact]
    public void Events_wait_for_an_absent_server_and_tuning_and_reports_get_through_unchanged()
    {
        // Extreme tuning with small effects: goldMultiplier 10 turns 10 gold into 30, not 100, and
        // tier health 5 turns 100 into 300, so the factor at work is 3 in both. A healthMultiplier
        // of 0 still leaves 100 at 100 before the level rises.
        using var server = new TestServer(new()
        {
            Tuning = JsonNode.Parse(
                """{"enemyScaling":{"healthMultiplier":0,"tierScaling":[{"tier":1,"health":5}]},"questRewards":{"goldMultiplier":10}}""")!,
        });
        using var game = new Playthrough("MapScene", furnish: server.Connect);
        game.Wait(1);
        Assert.Equal(100, EnemyScalingManager.ScaleHealth(100));
        Assert.Equal(30, QuestRewardManager.ScaleGoldReward(10));
        // Raised above zero first, so that the zero expected after SaveLVL shows that levelling up
        // empties the counter.
        GameAnaliticsManager.gold_spent += 5;
        GameManager.Instance!.SaveLVL(6);
        Assert.Equal(300, EnemyScalingManager.ScaleHealth(100));
        Assert.Equal(0, GameAnaliticsManager.gold_spent);

        // The first flush fails, so its events must be kept. The next one carries them ahead of
        // the new event, in the order in which they happened.
        server.Trouble = _ => TestServer.Absent;
        PendrixSDK.Instance!.FlushEventBatch();
        game.Wait(.2f);
        server.Trouble = _ => null;
        // A quote, a control character and NaN can't stand as they are in JSON, so the parsing
        // below would throw if the body were written without care for them.
        PendrixSDK.Instance.TrackEvent("Odd", ("text", "a\"\u0001"), ("number", float.NaN));
        PendrixSDK.Instance.FlushEventBatch();
        // No wait is needed, as TestServer.Send lists a request before it returns.
        var events = JsonNode.Parse(server.Requests[^1].Body!)!["events"]!.AsArray();
        Assert.Equal(["session_start", "LevelUp", "Odd"], events.Select(sent => (string?)sent!["eventName"]));
        Assert.Equal("T1", (string?)events[1]!["properties"]!["tierName"]);
        Assert.True((bool)events[1]!["properties"]!["tierChanged"]!);

        // The text has characters that mean something in a form body and in JSON. It is unwrapped
        // layer by layer: the form field, the JSON in it, and the JSON held as a string in
        // content.
        const string Words = "a \"door\" & a\\b\nnext line";
        ServerManager.Instance!.SetSave("", "data", Words, "1.0.0", "");
        string content = (string)JsonNode.Parse(HttpUtility.ParseQueryString(server.Requests[^1].Body!)["data"]!)!["content"]!;
        Assert.Equal(Words, (string?)JsonNode.Parse(content)!["message"]);
        game.Wait(.2f);
    }

    /// <summary>
    /// The ID stored on the device has to equal the one in BlockedPlayers. The player must get
    /// something to confirm with OK, and only then is the end of the session checked.
    /// </summary>
    [Fact]
    public void A_blocked_player_is_told_and_the_game_ends()
    {
        using var server = new TestServer(new() { BlockedPlayers = ["cheat"] });
        using var game = new Playthrough("MapScene", furnish: server.Connect, prepare: () => Preferences.SetText("DeviceId", "cheat"));
        game.Click("OK");
        Assert.True(Session.EndAsked);
    }

    [Fact]
    public void A_payment_made_after_the_game_has_closed_is_delivered_at_the_next_start_and_once()
    {
        using var server = new TestServer();
        // Made outside the furnish callback, so that one object outlives the crashes and keeps the
        // address it noted.
        var device = DispatchProxy.Create<IDevice, RussianDevice>();
        using var game = new Playthrough("MapScene", onDisk: true, furnish: () =>
        {
            server.Connect();
            PlatformServices.Device = device;
        });
        // The rouble sign follows from the language that RussianDevice reports.
        Assert.EndsWith("₽", Store.PriceText("pack_20_1"));
        Store.BuyWithMoney("pack_20_1");
        game.Wait(1);
        Assert.Equal(25, GameManager.Instance!.gold);

        // Pays straight at the server, as the opened page would. The game isn't told, so the gold
        // can come only from what it asks at a later start.
        server.Send(new(((RussianDevice)device).Opened!, "action=pay"));
        // The first start delivers the pack on top of the 25 gold; the second must leave the same
        // sum, or the payment was delivered twice.
        for (int start = 0; start < 2; start++)
        {
            game.Crash();
            game.Wait(1);
            Assert.Equal(25 + StorePacks.Instance.packs["pack_20"].gold, GameManager.Instance!.gold);
        }
    }

    /// <summary>
    /// Both popups refuse while they have no page to lead to. The levels 7 to 26 are tried in turn,
    /// and only 8 and 13 may ask, even though three stars are sent each time.
    /// </summary>
    [Fact]
    public void A_paying_player_is_asked_for_stars_twice_and_the_gift_is_paid_once()
    {
        using var game = new Playthrough("MapScene", prepare: () => PlatformServices.Device = DispatchProxy.Create<IDevice, RussianDevice>());
        Store.PurchasersCountHaveBought = 1;
        Assert.False(RateUsOnFivePopup.TryShow(), "there is no page for stars");
        RateUsOnFivePopup.Page.Value = "https://page.test/";
        // The filter plays the game as it goes, so it must run once per level and in rising order,
        // which ToArray sees to.
        Assert.Equal([8, 13], Enumerable.Range(7, 20).Where(level =>
        {
            GameManager.Instance!.SaveLVL(level, fireEvents: false);
            if (!RateUsOnFivePopup.TryShow()) return false;
            game.Click("Star3");
            game.Click("Send");
            game.Wait(.3f);
            return true;
        }).ToArray());

        Assert.False(GiftForSocialPopup.TryShow(), "there is no page to visit");
        // Both networks get a page, and two are visited below. A new game holds 25 gold, so 45
        // means one gift of 20, where a second would make 65.
        LinkToSocial.FacebookPage.Value = LinkToSocial.VkPage.Value = "https://group.test/";
        Assert.True(GiftForSocialPopup.TryShow());
        game.Click("Group");
        LinkToSocial.OpenVk();
        game.Wait(.3f);
        Assert.Equal(45f, GameManager.Instance!.gold);
        Assert.Equal(0, OfferController.Instance!.CountActivePopup);
    }

    /// <summary>Notes the page that it is asked to open.</summary>
    public class RussianDevice : DispatchProxy
    {
        /// <summary>
        /// DispatchProxy derives a class from this one at run time, so it must not be sealed and
        /// needs a constructor without parameters.
        /// </summary>
        private readonly DesktopDevice real = new();

        public string? Opened { get; private set; }

        /// <summary>
        /// A property arrives here as its getter, hence the name get_Language. Open stores the
        /// address and returns true unless it is null, without starting a browser. Other calls go
        /// to the real device by reflection, which wraps an exception from there in a
        /// TargetInvocationException.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => method!.Name switch
        {
            "get_Language" => "Russian",
            nameof(IDevice.Open) => (Opened = (string?)arguments![0]) != null,
            _ => method.Invoke(real, arguments),
        };
    }
}
