/*
 * Gives the handlers checked access to what a client sent. Request parses its query, form and JSON
 * when they are first asked for, and Members reads single values out of a JSON object. Whatever is
 * missing, of the wrong type or out of range ends in a BadRequest, which Server.Answer turns into
 * an error reply with its status.
 */
using System.Collections.Specialized;
using System.Text.Json;
using System.Web;

namespace Tavrel.Services;

/// <summary>A request, however it arrived. Each reader throws <see cref="BadRequest"/> for what it can't accept.</summary>
/// <param name="Body">None for GET.</param>
public sealed record Request(Uri Address, string? Body, DateTime UtcNow)
{
    private const int LongestId = 64;

    /// <summary>
    /// This and the readers below parse once and keep the result. A malformed body thus fails only
    /// when something reads it, and again at each further try, as nothing was kept.
    /// </summary>
    public NameValueCollection Query => field ??= HttpUtility.ParseQueryString(Address.Query);
    public NameValueCollection Form => field ??= HttpUtility.ParseQueryString(Body ?? "");
    public Members Json => field ??= Members.Parse(Body);

    /// <summary>What the game's own protocol wraps its content in.</summary>
    public Members Envelope => field ??= Members.Parse(Form["data"]);
    /// <summary>
    /// The content is JSON written as text inside the envelope's JSON, so it is parsed a second
    /// time. It needs the larger limit, since Text takes only 200 characters by default.
    /// </summary>
    public Members Content => field ??= Members.Parse(Envelope.Text("content", Server.LongestBody));

    /// <summary>Seconds since 1970.</summary>
    public long Now => new DateTimeOffset(UtcNow, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>From the body if there is one, else from the query.</summary>
    public string PlayerId => Id(Body == null ? Query["player_id"] : Json.Text("player_id"), "player_id");

    public static string Id(string? text, string name) =>
        text is { Length: > 0 and <= LongestId } && text.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')
            ? text
            : throw new BadRequest($"{name} must be 1 to {LongestId} letters, digits, dashes or underscores");
}

/// <summary>The members of a JSON object from outside.</summary>
public sealed class Members(JsonElement element)
{
    public string Raw => element.GetRawText();

    /// <summary>
    /// A missing text fails like malformed JSON. A bare 5 is valid JSON, but Of refuses it.
    /// </summary>
    public static Members Parse(string? text)
    {
        try
        {
            return Of(JsonSerializer.Deserialize<JsonElement>(text ?? ""));
        }
        catch (JsonException)
        {
            throw new BadRequest("A JSON object is expected");
        }
    }

    public string Text(string name, int longest = 200)
    {
        try
        {
            // Get has already made sure of a string, so the exception caught below comes from text
            // that can't be decoded, such as half of a surrogate pair.
            if (Get(name, JsonValueKind.String).GetString() is { } text && text.Length <= longest) return text;
        }
        catch (InvalidOperationException)
        {
            throw new BadRequest($"{name} is not valid text");
        }
        throw new BadRequest($"{name} is longer than {longest} characters");
    }

    /// <summary>
    /// Fractions such as 1.5 and numbers too large for an int fail in TryGetInt32, before the range
    /// is tested.
    /// </summary>
    public int Whole(string name, int most) => Get(name, JsonValueKind.Number).TryGetInt32(out int number) && number >= 0 && number <= most
        ? number
        : throw new BadRequest($"{name} must be a whole number from 0 to {most}");

    /// <summary>
    /// True for a member that is null, too.
    /// </summary>
    public bool Has(string name) => element.TryGetProperty(name, out _);

    public Members Object(string name) => new(Get(name, JsonValueKind.Object));

    /// <summary>
    /// One element that isn't an object refuses the whole array.
    /// </summary>
    public Members[] Objects(string name) => [.. Get(name, JsonValueKind.Array).EnumerateArray().Select(Of)];

    private static Members Of(JsonElement element) =>
        element.ValueKind == JsonValueKind.Object ? new(element) : throw new BadRequest("A JSON object is expected");

    /// <summary>
    /// A missing member and one of the wrong type get the same message. If a name occurs twice, the
    /// last one counts. TryGetProperty throws on anything but an object, which is why Of and Object
    /// let nothing else in.
    /// </summary>
    private JsonElement Get(string name, JsonValueKind kind) => element.TryGetProperty(name, out var member) && member.ValueKind == kind
        ? member
        : throw new BadRequest($"{name} must be of type {kind.ToString().ToLowerInvariant()}");
}

/// <summary>The sender's fault. Nothing of the request is stored.</summary>
public sealed class BadRequest(string message, int status = 400) : Exception(message)
{
    public int Status => status;
}
