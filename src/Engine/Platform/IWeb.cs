namespace Tavrel.Engine.Platform;

/// <param name="Body">None for a plain question, which is then asked with GET; else sent with POST.</param>
public sealed record WebRequest(string Address, string? Body = null, string BodyKind = "application/json", float TimeoutSeconds = 20);

/// <param name="Status">As the server gave it; 0 when there was no answer.</param>
/// <param name="Date">The server's own date, when it told one.</param>
public sealed record WebAnswer(bool Succeeded, int Status, string Error, string Body, DateTimeOffset? Date = null);

public interface IWeb
{
    /// <summary>Never fails by itself: what went wrong stands in the answer. Routines wait with <c>Wait.For(task)</c>.</summary>
    Task<WebAnswer> Send(WebRequest request);
}
