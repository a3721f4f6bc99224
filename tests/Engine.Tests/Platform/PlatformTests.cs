/*
 * Checks what the platform services refuse and how they fail: addresses that are not web pages,
 * slot names that lead out of the folder, and requests that get no answer. Each test makes its own
 * device, folder or listener, so they share no state.
 */
namespace Tavrel.Engine.Tests.Platform;

public sealed class PlatformTests
{
    [Theory]
    [InlineData("/usr/bin/xcalc")]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:alert(1)")]
    [InlineData("www.example.org")]
    [InlineData("")]
    public void Only_web_pages_are_opened(string address) => Assert.False(new DesktopDevice().Open(address));

    [Fact]
    public async Task A_saved_game_can_reach_nothing_but_its_slot()
    {
        using var folder = new TemporaryFolder();
        var games = new FolderOfSavedGames(folder["games"]);
        Assert.Null(await games.Read("MainSaveSlot"));
        await games.Write("MainSaveSlot", [1, 2]);
        // The second, shorter write must replace the first whole, with no byte of it left behind.
        await games.Write("MainSaveSlot", [3]);
        Assert.Equal([3], (await games.Read("MainSaveSlot"))!);
        Assert.Equal(["MainSaveSlot"], await games.List());
        await Assert.ThrowsAsync<ArgumentException>(() => games.Write("../progress", [1]));
    }

    [Fact]
    public async Task A_request_always_answers()
    {
        // Port 0 lets the system pick a free one. The listener takes connections but nobody
        // replies, so the time limit alone ends the request.
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        var web = new HttpWeb();
        var late = await web.Send(new($"http://{silent.LocalEndpoint}/", TimeoutSeconds: 0.2f));
        Assert.False(late.Succeeded);
        Assert.Equal(0, late.Status);
        Assert.Equal("No answer within 0.2 s", late.Error);
        // A malformed address, too, comes back as a failed answer and not as an exception.
        Assert.False((await web.Send(new("not an address"))).Succeeded);
    }
}
