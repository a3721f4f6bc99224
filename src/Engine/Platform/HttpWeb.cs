/*
 * Sends web requests through one shared client and turns answers and the expected failures alike
 * into a WebAnswer. Send counts the request and hands it to a pool thread, where Exchange runs it
 * under its own time limit and counts it down again. WaitForAnswers blocks until that count is
 * zero or its time is up.
 */
using System.Text;

namespace Tavrel.Engine.Platform;

public sealed class HttpWeb : IWeb
{
    private const int LongestAnswer = 8 << 20;

    /// <summary>
    /// The client's own limit is off because it would cut short any request that allows itself more
    /// time.
    /// </summary>
    private static readonly Lazy<HttpClient> client =
        new(() => new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestAnswer });

    private int unanswered;

    /// <summary>All of the work is done on other threads: setting up the first connection takes longer than a frame.</summary>
    public Task<WebAnswer> Send(WebRequest request)
    {
        if (!PlatformServices.Device.IsOnline) return Task.FromResult(new WebAnswer(false, 0, "No connection", ""));
        // Counted before the task is queued, so that WaitForAnswers also sees a request that no
        // thread has taken up yet.
        Interlocked.Increment(ref unanswered);
        return Task.Run(() => Exchange(request));
    }

    /// <summary>For the end of the program, which would cut the last requests off.</summary>
    public void WaitForAnswers(TimeSpan longest) => SpinWait.SpinUntil(() => Volatile.Read(ref unanswered) == 0, longest);

    private async Task<WebAnswer> Exchange(WebRequest request)
    {
        try
        {
            using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(request.TimeoutSeconds));
            using var message = new HttpRequestMessage(request.Body == null ? HttpMethod.Get : HttpMethod.Post, request.Address);
            if (request.Body != null) message.Content = new StringContent(request.Body, Encoding.UTF8, request.BodyKind);
            // This buffers the whole body, so an answer above 8 MiB throws here and is reported
            // with status 0.
            using var answer = await client.Value.SendAsync(message, timeout.Token).ConfigureAwait(false);
            string body = await answer.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false);
            // A refusal is still an answer: a 404 keeps its status and body, with "404 Not Found"
            // as the error.
            string error = answer.IsSuccessStatusCode ? "" : $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
            return new(answer.IsSuccessStatusCode, (int)answer.StatusCode, error, body, answer.Headers.Date);
        }
        catch (OperationCanceledException)
        {
            return new(false, 0, $"No answer within {request.TimeoutSeconds} s", "");
        }
        catch (Exception error) when (error is HttpRequestException or InvalidOperationException or UriFormatException or NotSupportedException)
        {
            return new(false, 0, error.Message, "");
        }
        finally
        {
            Interlocked.Decrement(ref unanswered);
        }
    }
}
