/*
 * Plays the weekly tournament from the game's side: counting kills, joining, ranking and claiming
 * prizes. One test runs a hosted server on the loopback address and lets two players visit it in
 * turn; others use TestServer and spoil chosen answers through Trouble. List reaches the
 * controller of the running game, and its CheckStatus and SyncNow start the exchange that a short
 * wait then completes. PlayAWeek takes a game to the end of its week, where the tests about prizes
 * begin.
 */
using Tavrel.Serve;
using IPAddress = System.Net.IPAddress;
using Server = Tavrel.Services.Server;

namespace Tavrel.Content.Tests.Online;

public class TournamentTests
{
    /// <summary>
    /// Read afresh at each use, because a restart or a second Playthrough brings another
    /// controller.
    /// </summary>
    private static TournamentController List => TournamentController.Instance!;

    /// <summary>
    /// One game runs at a time, each new one under a player's device ID. Requests, friendship, rank
    /// and claimed prizes therefore have to come back from the server.
    /// </summary>
    [Fact]
    public void Two_games_on_a_hosted_server_become_friends_meet_on_the_list_and_claim_their_prizes_once()
    {
        // The server goes by this clock, so the test can end the week at a stroke.
        var time = new SettableTime(new(2026, 3, 3, 12, 0, 0));
        using var server = new Server(null, new());
        // Port 0 lets the system pick a free one, and Join reads the real address from host.Urls.
        using var host = OffThisThread(() => WebHost.Start(server, new(IPAddress.Loopback, 0), time));

        using (var anna = Join("anna")) Enter(anna, "Anna", kills: 12);
        using (var ben = Join("ben"))
        {
            Enter(ben, "Ben", kills: 30);
            // Labels that still read "Player" are not entrants and are left out. Ben comes first
            // with 30 kills against Anna's 12.
            Assert.Equal(["Ben", "Anna"], Texts("Player").Where(text => text != "Player"));
            ben.Press(Key.Escape);
            ben.Wait(.3f);
            ben.Click("FriendsButton");
            ben.Click("SearchTabButton");
            ben.Do("type ann");
            ben.Click("SearchButton");
            ben.Click("AddButton");
        }
        using (var anna = Join("anna"))
        {
            anna.Click("FriendsButton");
            anna.Click("RequestsTabButton");
            anna.Click("AcceptButton");
            anna.Click("FriendsTabButton");
            anna.Until(() => Texts("NicknameText").SequenceEqual(["Ben"]), 2);
        }

        time.Pass(TimeSpan.FromDays(7));
        // First place pays 300 and second 200. Two clicks on ClaimButton must pay once, so Ben
        // ends at 25 + 300 = 325, and on a further visit no reward may be waiting.
        foreach (var (id, gold) in new[] { ("ben", 300), ("anna", 200) })
        {
            using (var game = Join(id))
            {
                game.Click("ClaimButton");
                game.Click("ClaimButton");
                Assert.Equal(25 + gold, GameManager.Instance!.gold);
                game.Until(() => World.Find<TournamentRewardsPopup>() != null, 3);
                Assert.Contains(StoreSaver.Current.GetMails(), mail => mail.idItem == (int)ItemName.Heal_FirstAidKit);
            }
            using (Join(id)) Assert.Null(List.WaitingReward);
        }

        Playthrough Join(string id)
        {
            var game = new Playthrough("MapScene", prepare: () =>
            {
                Preferences.SetText("DeviceId", id);
                PlatformServices.Web = new WaitingWeb();
                PlatformServices.ServerAddress = host.Urls.First() + "/";
            });
            game.Until(() => List.IsActive, 5);
            return game;
        }

        // The kills are made before the player takes part and must count all the same. Typing goes
        // to the field in focus, hence the wait for it, and the nickname needs more than two
        // letters for the split to test anything.
        static void Enter(Playthrough game, string nickname, int kills)
        {
            for (int kill = 0; kill < kills; kill++) List.RegisterKill();
            game.Click("TournamentButton");
            game.Click("ParticipateBtn");
            game.Until(() => World.Find<TournamentNicknamePopup>()?.nicknameInput.HasFocus == true, 2);
            game.Do("type " + nickname[..2]);
            game.Press(Key.Enter); // too short, so the player goes on typing
            game.Do("type " + nickname[2..]);
            game.Click("Save");
            game.Until(() => List.HasNickname && World.Find<TournamentNicknamePopup>() == null, 2);
            game.Wait(.3f);
        }
    }

    /// <summary>
    /// One real kill, then three kinds of trouble, then one kill registered while the server is
    /// away: the total must be 2. The save on disk carries the count over the restart.
    /// </summary>
    [Fact]
    public void A_kill_counts_once_and_none_is_lost_while_the_server_is_away_or_talks_nonsense()
    {
        using var server = new TestServer();
        using var game = new Playthrough(onDisk: true, furnish: server.Connect);
        game.Until(() => List.IsActive, 5);
        var at = PlayerMainCharacterController.Instance!.Position;
        // Placed right beside the hero and left with 3 health, so that holding the attack key soon
        // kills it.
        var foe = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), at.X + 1, at.Z, 180, "Walker").Need<EnemyCharacterController>();
        game.Step();
        foe.SetHealth(3);
        game.Hold(GameKeys.Attack, () => foe.IsDead);
        // Time enough for a second count of the same death to show.
        game.Wait(2);
        Assert.Equal(1, List.CurrentKills);

        // Each kind of nonsense is well-formed and reports success: first an empty object, then
        // the largest int as the number of kills. Neither may replace the count kept here. The
        // wait lets each answer be handled before the next trouble is set.
        server.Trouble = request => request.Address.Contains("tournament") ? new WebAnswer(true, 200, "", "{}") : null;
        List.SyncNow();
        game.Wait(.2f);
        server.Trouble = request => request.Address.Contains("submit") ? new WebAnswer(true, 200, "", """{"kills":2147483647}""") : null;
        List.SyncNow();
        game.Wait(.2f);
        server.Trouble = request => request.Address.Contains("tournament") ? TestServer.Absent : null;
        game.Restart();
        game.Wait(3);
        List.RegisterKill();

        // The status is asked for before the sync, each with time for its answer, so that the kill
        // made meanwhile is sent to a tournament known again.
        server.Trouble = _ => null;
        List.CheckStatus();
        game.Wait(.2f);
        List.SyncNow();
        game.Wait(.2f);
        Assert.Equal(2, List.CurrentKills);
        Assert.Equal(1, List.CurrentRank);
    }

    /// <summary>
    /// Three things are due at level 7, and each visit may open only one. The progress on disk
    /// remembers what was shown, so the next visit goes on to the next.
    /// </summary>
    [Fact]
    public void A_visit_to_the_map_opens_one_thing_at_most_by_itself()
    {
        using var server = new TestServer();
        using var game = new Playthrough("MapScene", onDisk: true, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 7), furnish: () =>
        {
            LiveOpsTables.Register();
            server.Connect();
        });
        List<string> opened = [];
        for (int visit = 0; visit < 3; visit++)
        {
            game.Wait(4);
            var shown = World.FindAll<BasePopup>().ToArray();
            Assert.InRange(OfferController.Instance!.CountActivePopup, 0, 1);
            // Names are sorted and joined, so two popups at once would give "A, B" and fail the
            // comparison at the end, whatever order they were found in.
            opened.Add(string.Join(", ", shown.Select(popup => popup.Name).Order()));
            foreach (var popup in shown) popup.OnClose();
            // Closing one popup must not bring up the next within the same visit.
            game.Wait(4);
            Assert.Empty(World.FindAll<BasePopup>());
            game.Restart("MapScene");
        }
        Assert.Equal(["Attendance", "StartBattlePassPopup", "TournamentWelcomePopup(Clone)"], opened);
    }

    /// <summary>
    /// The prize is paid on the device at once, though the claim gets no answer. After the restart
    /// the claim is sent again, but neither the popup nor the gold may come a second time.
    /// </summary>
    [Fact]
    public void Kills_stay_in_their_week_and_a_prize_whose_claim_was_lost_is_not_paid_again()
    {
        using var server = new TestServer(new() { PracticeRivals = true });
        using var game = new Playthrough("MapScene", furnish: server.Connect);
        PlayAWeek(game, kills: 5000);

        game.Date.Pass(120);
        // Only claims are lost; the status still gets through, or there would be no prize to
        // click.
        server.Trouble = request => request.Address.Contains("claim") ? TestServer.Absent : null;
        List.CheckStatus();
        game.Click("ClaimButton");
        Assert.Equal(0, List.CurrentKills);
        Assert.Equal(325f, GameManager.Instance!.gold);

        server.Trouble = _ => null;
        game.Restart();
        game.Wait(5);
        Assert.Null(World.Find<TournamentCompletionPopup>());
        // The lost claim and its repeat. TestServer lists a request before Trouble answers it, so
        // the lost one counts too.
        Assert.Equal(2, server.Requests.Count(request => request.Address.Contains("claim")));
        Assert.Equal(325, GameManager.Instance!.gold);
    }

    [Fact]
    public void A_prize_opens_on_the_map_also_over_the_card_of_a_place()
    {
        using var server = new TestServer();
        using var game = new Playthrough("MapScene", furnish: server.Connect);
        PlayAWeek(game, kills: 10);

        game.Date.Pass(120);
        // The card is open before the status is asked for, so the popup has to appear in spite of
        // it.
        game.ReadCard("Prop Wood");
        List.CheckStatus();
        game.Until(() => World.Find<TournamentCompletionPopup>() != null, 2);
    }

    /// <summary>
    /// One kill falls in the first week, one in the second and two in the third. Only the third is
    /// running when the server is back, so 2 is right, and 4 or 3 would mean that older kills were
    /// carried over.
    /// </summary>
    [Fact]
    public void Kills_of_a_week_that_began_while_the_server_was_away_count_when_it_is_back()
    {
        using var server = new TestServer();
        using var game = new Playthrough("MapScene", furnish: server.Connect);
        game.Until(() => List.IsActive, 5);
        List.RegisterKill();
        server.Trouble = request => request.Address.Contains("tournament") ? TestServer.Absent : null;
        // Lands one hour into the next week. Seven more days then lead to the same hour of the
        // week after.
        game.Date.Pass(List.SecondsLeft + 3600);
        List.RegisterKill(); // this week ends before the server is back
        game.Date.Pass(7 * GameManager.SECONDS_IN_DAY);
        List.RegisterKill();
        List.RegisterKill();

        server.Trouble = _ => null;
        game.Restart();
        game.Until(() => List.IsActive, 5);
        List.SyncNow();
        game.Wait(.2f);
        Assert.Equal(2, List.CurrentKills);
        Assert.Equal(1, List.CurrentRank);
    }

    /// <summary>
    /// The flag belongs to the server address in force when it is set, so the same week reads as
    /// unclaimed once the address changes.
    /// </summary>
    [Fact]
    public void A_prize_claimed_on_one_server_does_not_cancel_that_week_s_prize_on_another()
    {
        using var game = new Playthrough("MapScene");
        TournamentFlags.Set(TournamentFlags.Claimed, "2026-W07");
        PlatformServices.ServerAddress = TestServer.Address;
        Assert.False(TournamentFlags.IsSet(TournamentFlags.Claimed, "2026-W07"));
    }

    private static IEnumerable<string> Texts(string name) => World.FindAll<Label>().Where(label => label.Name == name).Select(label => label.Text);

    /// <summary>Frames pass much faster here than answers come, so each is waited for. The server's date would move the game's clock.</summary>
    private sealed class WaitingWeb : IWeb
    {
        /// <summary>
        /// Blocks until the answer is there and returns a finished task, so no frame passes
        /// meanwhile.
        /// </summary>
        public Task<WebAnswer> Send(WebRequest request)
        {
            var patient = request with { TimeoutSeconds = 600 }; // a busy machine may take its time
            return Task.FromResult(new HttpWeb().Send(patient).GetAwaiter().GetResult() with { Date = null });
        }
    }

    /// <summary>The game has to stay on the test's own thread, so the test can't await.</summary>
    private static T OffThisThread<T>(Func<Task<T>> work) => Task.Run(work).GetAwaiter().GetResult();

    /// <summary>
    /// Leaves the date right at the end of the week, with the list inactive. Callers pass another
    /// 120 seconds before they ask for the result.
    /// </summary>
    private static void PlayAWeek(Playthrough game, int kills)
    {
        game.Until(static () => List.IsActive, 5);
        for (int kill = 0; kill < kills; kill++) List.RegisterKill();
        game.Date.Pass(List.SecondsLeft);
        game.Until(static () => !List.IsActive, 5);
    }
}
