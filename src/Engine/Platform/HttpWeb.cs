using System.Text;

namespace Tavrel.Engine.Platform;

public sealed class HttpWeb : IWeb
{
    private static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

    public async Task<WebAnswer> Send(WebRequest request)
    {
        if (!PlatformServices.Device.IsOnline) return new(false, 0, "No connection", "");
        try
        {
            using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(request.TimeoutSeconds));
            using var message = new HttpRequestMessage(request.Body == null ? HttpMethod.Get : HttpMethod.Post, request.Address);
            if (request.Body != null) message.Content = new StringContent(request.Body, Encoding.UTF8, request.BodyKind);
            using var answer = await client.SendAsync(message, timeout.Token).ConfigureAwait(false);
            string body = await answer.Content.ReadAsStringAsync(timeout.Token).ConfigureAwait(false);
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
    }
}
