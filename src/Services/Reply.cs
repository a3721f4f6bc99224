using System.Text.Json;

namespace Tavrel.Services;

public sealed record Reply(string Body, string Kind = "text/plain", int Status = 200)
{
    /// <summary>Makes the real reply after the server has let the next request in: for slow searches that read alone.</summary>
    public Func<Reply>? Later { get; init; }

    public static Reply Json(object record, int status = 200) => new(JsonSerializer.Serialize(record), "application/json", status);

    /// <summary>A refusal. With status 200 the game shows it to the player.</summary>
    public static Reply Error(string error, int status = 200) => Json(new { status = "error", error }, status);
}
