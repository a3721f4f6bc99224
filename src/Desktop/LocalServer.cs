using Microsoft.Data.Sqlite;
using Tavrel.Services;

namespace Tavrel.Desktop;

/// <summary>The server inside the game: no port is opened, and it answers on other threads. Other addresses go to the web as before.</summary>
internal sealed class LocalServer : IWeb, IDisposable
{
    private const string Address = "lull://local/";

    private readonly IWeb web = PlatformServices.Web;
    private readonly Task<Server> opening;

    /// <summary>Requests are answered in the order in which they were made.</summary>
    private Task last;

    private LocalServer(string folder) => last = opening = Task.Run(() => Open(folder));

    public static LocalServer Start(string folder)
    {
        var server = new LocalServer(folder);
        PlatformServices.Web = server;
        PlatformServices.ServerAddress = Address;
        return server;
    }

    public Task<WebAnswer> Send(WebRequest request)
    {
        if (!request.Address.StartsWith(Address)) return web.Send(request);
        var now = TrustedClock.UtcNow;
        var answering = last.ContinueWith(_ => Answer(request, now), TaskScheduler.Default);
        last = answering;
        return answering;
    }

    /// <summary>Waits a moment for the game's last requests.</summary>
    public void Dispose()
    {
        if (Task.WaitAny([last], TimeSpan.FromSeconds(2)) == 0 && opening.IsCompletedSuccessfully) opening.Result.Dispose();
    }

    /// <summary>A damaged file is put aside: it holds no progress, and without a server there would be no season.</summary>
    private static Server Open(string folder)
    {
        var settings = new Settings { PracticeRivals = true, KeptRecords = 500, SeasonZone = TimeZoneInfo.Local };
        try
        {
            return new(folder, settings);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            foreach (string file in Directory.GetFiles(folder, "server.db*"))
                File.Move(file, Path.Combine(folder, "damaged-" + Path.GetFileName(file)), true);
            return new(folder, settings);
        }
    }

    private WebAnswer Answer(WebRequest request, DateTime now)
    {
        try
        {
            var reply = opening.Result.Answer(new(new(request.Address), request.Body, now));
            return new(reply.Status < 400, reply.Status, reply.Status < 400 ? "" : $"{reply.Status} {reply.Body}", reply.Body);
        }
        catch (Exception error)
        {
            return new(false, 0, error.GetBaseException().Message, "");
        }
    }
}
