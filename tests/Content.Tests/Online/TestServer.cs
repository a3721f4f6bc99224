using Tavrel.Services;

namespace Tavrel.Content.Tests.Online;

/// <summary>The real server in memory, answering at once by the game's date. A test can put something in its way.</summary>
internal sealed class TestServer(Settings? settings = null) : IWeb, IDisposable
{
    public const string Address = "http://server.test/";

    public static readonly WebAnswer Absent = new(false, 0, "No connection", "");

    private readonly Server server = new(null, settings ?? new());

    public List<WebRequest> Requests { get; } = [];

    /// <summary>Answers in the server's place where it gives an answer.</summary>
    public Func<WebRequest, WebAnswer?> Trouble { get; set; } = _ => null;

    public void Connect()
    {
        PlatformServices.Web = this;
        PlatformServices.ServerAddress = Address;
    }

    public Task<WebAnswer> Send(WebRequest request)
    {
        Requests.Add(request);
        if (Trouble(request) is { } instead) return Task.FromResult(instead);
        var reply = server.Answer(new(new(request.Address), request.Body, TrustedClock.UtcNow));
        return Task.FromResult(new WebAnswer(reply.Status < 400, reply.Status, reply.Status < 400 ? "" : reply.Body, reply.Body));
    }

    public void Dispose() => server.Dispose();
}
