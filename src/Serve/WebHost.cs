/*
 * Turns HTTP requests into calls of Server.Answer and writes its replies back. Start sets the
 * limits and the single handler, which passes every request to Answer. Answer checks the method
 * and address, has Read fetch the body of a POST, and turns failures into error replies. Large
 * bodies share a fixed number of slots across all requests.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.AspNetCore.Http.Features;
using Tavrel.Services;

namespace Tavrel.Serve;

/// <summary>Puts a <see cref="Server"/> on a port.</summary>
public static class WebHost
{
    private const int MostConnections = 2000, LargeBodiesAtOnce = 8, LeastBytesPerSecond = 4096;
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    /// <summary>Bounds the memory that copies of the progress take while they arrive.</summary>
    private static readonly SemaphoreSlim largeBodies = new(LargeBodiesAtOnce);

    /// <param name="endPoint">With port 0 the system chooses one; <c>Urls</c> of the result tells which.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public static async Task<WebApplication> Start(Server server, IPEndPoint endPoint, TimeProvider time)
    {
        // The empty builder brings no web server along, so Kestrel has to be added by name.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(endPoint);
            kestrel.AddServerHeader = false;
            // This is the ceiling for all paths; Read sets the limit of the path in question
            // before it reads.
            kestrel.Limits.MaxRequestBodySize = Server.LongestBody;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
            // A body that comes in more slowly is broken off after the grace period, so a stalled
            // sender doesn't hold one of the few slots for good.
            kestrel.Limits.MinRequestBodyDataRate = new(LeastBytesPerSecond, patience);
            kestrel.Limits.MaxRequestLineSize = 512 << 10; // log lines and layouts travel in the address
        });
        var application = builder.Build();
        application.Run(async context =>
        {
            var reply = await Answer(server, context.Request, time);
            context.Response.StatusCode = reply.Status;
            context.Response.ContentType = reply.Kind + "; charset=utf-8";
            context.Response.Headers.CacheControl = "no-store";
            await context.Response.WriteAsync(reply.Body);
        });
        // The port is bound once this returns, so a taken port fails here, and Urls then holds the
        // real one.
        await application.StartAsync();
        return application;
    }

    private static async Task<Reply> Answer(Server server, HttpRequest request, TimeProvider time)
    {
        if (request.Method is not ("GET" or "POST")) return Reply.Error("Only GET and POST are answered", 405);
        if (!Uri.TryCreate(request.GetEncodedUrl(), UriKind.Absolute, out var address)) return Reply.Error("The address can't be read", 400);
        string? body;
        try
        {
            // A GET has a null body, while a POST to a path that takes none has an empty one.
            body = request.Method == "POST" ? await Read(request, server.LongestBodyAt(address.AbsolutePath)) : null;
        }
        catch (BadHttpRequestException refusal)
        {
            // Kestrel's own status is passed on, such as 413 for a body over the limit.
            return Reply.Error(refusal.Message, refusal.StatusCode);
        }
        catch (TimeoutException)
        {
            return Reply.Error("Too many copies arrive at once", 503);
        }
        try
        {
            return server.Answer(new(address, body, time.GetUtcNow().UtcDateTime));
        }
        catch (Exception error)
        {
            // The details go to the error output only; the caller gets a general sentence.
            Console.Error.WriteLine($"{request.Path}: {error}");
            return Reply.Error("The server has failed", 500);
        }
    }

    /// <param name="longest">With 0 nothing is read.</param>
    private static async Task<string> Read(HttpRequest request, int longest)
    {
        if (longest == 0) return "";
        // This must come before the first read, after which the limit can no longer be changed.
        request.HttpContext.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = longest;
        // A request that doesn't state its length compares as false and so counts as large, since
        // it may grow up to the limit.
        bool isLarge = !(request.ContentLength <= Server.LongestOrdinaryBody);
        // The wait stands outside the try, so that a request that got no slot doesn't release one.
        // Answer makes a 503 of the exception.
        if (isLarge && !await largeBodies.WaitAsync(patience)) throw new TimeoutException();
        try
        {
            return await new StreamReader(request.Body).ReadToEndAsync();
        }
        finally
        {
            if (isLarge) largeBodies.Release();
        }
    }
}
