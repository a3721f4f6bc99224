/*
 * Checks what happens between the accepted agreement and the main menu, when start parameters are
 * fetched from a list of addresses. Start saves season 7 at level 12, puts the fake Servers in
 * place of the web and clicks Accept; each test then looks at the scene reached and at the saved
 * preferences. Servers hands out its answers in order and counts the requests, so a test can tell
 * how far down the list the game went.
 */
namespace Tavrel.Content.Tests.Start;

public class StartParameterTests
{
    /// <summary>
    /// The first part that differs decides, so 2.0.3 passes 1.5.0 although 0 is below 5. A part
    /// left out counts as zero: 2.1.0 equals 2.1, and 2 is below 2.0.1. A minimum that is no
    /// version holds nobody back.
    /// </summary>
    [Theory]
    [InlineData("2.0.3", "1.5.0", false)]
    [InlineData("1.9.9", "2.0.0", true)]
    [InlineData("2.1.0", "2.1", false)]
    [InlineData("2.0.9", "2.1", true)]
    [InlineData("2", "2.0.1", true)]
    [InlineData("1.0.0", "soon", false)]
    public void Versions_are_compared_part_by_part(string version, string minimum, bool isTooOld) =>
        Assert.Equal(isTooOld, License.NeedUpdate(version, minimum));

    [Theory]
    [InlineData(null)]
    [InlineData("<html>Welcome to the hotel's network</html>")]
    [InlineData("""{"items":7}""")]
    [InlineData("""{"items":[{"key":"min_ver_android"}]}""")]
    public void After_an_answer_that_is_no_use_the_next_address_is_asked_and_none_after_that(string? first)
    {
        // The third answer is there only to show that it isn't fetched: asking for it would bring
        // Asked to 3.
        var servers = new Servers(first,
            Items(("BP_SeasonNumber_s2", "8"), ("BP_StartDate_s2", "2026-03-01 00:00:00"), ("BP_EndDate_s2", "May")), "");
        using var game = Start(servers);
        game.Until(() => game.Here == "MainMenu", 1);
        Assert.Equal(2, servers.Asked);
        Assert.Equal("8", PlayerPrefsExtend.GetString("BP_SeasonNumber"));
        Assert.Equal(new DateTime(2026, 3, 1).Ticks.ToString(), PlayerPrefsExtend.GetString("BP_StartDate"));
        // Season 8 replaces the saved 7, so the level reached in the old season has to go.
        Assert.False(PlayerPrefsExtend.HasKey("BP_Level"));
        // A date that can't be read leaves no key behind, while the valid start date is stored as
        // ticks.
        Assert.False(PlayerPrefsExtend.HasKey("BP_EndDate"));
    }

    [Theory]
    [InlineData("BP_SeasonNumber_s2")]
    [InlineData("something else")]
    public void The_same_season_or_none_keeps_what_was_reached(string key)
    {
        using var game = Start(new(Items((key, "7"))));
        game.Until(() => game.Here == "MainMenu", 1);
        Assert.Equal("7", PlayerPrefsExtend.GetString("BP_SeasonNumber"));
        Assert.Equal(12, PlayerPrefsExtend.GetInt("BP_Level"));
    }

    [Fact]
    public void A_version_that_is_too_old_goes_no_further()
    {
        using var game = Start(new(Items(("min_ver_android", "9999"), ("msg_android", "Fetch <b>9999</b>."), ("url_android", "/bin/sh"))));
        game.Wait(3);
        Assert.Equal("Init", game.Here);
        Assert.Equal("Fetch <b>9999</b>.", World.Find<ExitGameIfNeedUpdate>()!.msgLabel!.Text);
        game.Click("Quit");
        Assert.True(Session.EndAsked);
    }

    private static Playthrough Start(Servers servers)
    {
        var game = new Playthrough(GameContent.FirstScene, prepare: () =>
        {
            PlatformServices.Web = servers;
            PlayerPrefsExtend.SetString("BP_SeasonNumber", "7");
            PlayerPrefsExtend.SetInt("BP_Level", 12);
        });
        // The License component comes with the scene, so this has to follow the constructor, and
        // it must precede the click that lets the start go on.
        World.Find<License>()!.urlParamsArray = servers.Addresses;
        game.Click("Accept");
        return game;
    }

    private static string Items(params (string Key, string Value)[] items) =>
        $$"""{"items":[{{string.Join(',', items.Select(item => $$"""{"key":"{{item.Key}}","value":"{{item.Value}}"}"""))}}]}""";

    /// <summary>One for each answer; none stands for a server that is down.</summary>
    private sealed class Servers(params string?[] answers) : IWeb
    {
        public string[] Addresses => [.. answers.Select((_, number) => $"https://{number}.test/start")];
        public int Asked { get; private set; }

        public Task<WebAnswer> Send(WebRequest request)
        {
            // Asked is still the index of the current request here, so an address skipped or asked
            // twice fails at once.
            Assert.StartsWith(Addresses[Asked] + "?r=", request.Address);
            return Task.FromResult<WebAnswer>(answers[Asked++] is { } body ? new(true, 200, "", body) : new(false, 0, "No route", ""));
        }
    }
}
