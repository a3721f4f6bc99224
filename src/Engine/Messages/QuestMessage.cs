using System.Globalization;

namespace Tavrel.Engine.Messages;

/// <param name="Sender">Whoever sent it, or none.</param>
/// <param name="Values">Of any kind. No value is something else than a 0.</param>
public sealed record QuestMessage(object? Sender, string Name, string Parameter, params object?[] Values)
{
    public object? Value => Values.Length > 0 ? Values[0] : null;

    /// <summary>Reads "Name:Parameter:Value"; whole numbers become numbers.</summary>
    public static QuestMessage Parse(object? sender, string text)
    {
        string[] parts = text.Split(':');
        return new(sender, parts[0], parts.Length > 1 ? parts[1] : "", [.. parts.Skip(2).Select(ToValue)]);
    }

    /// <param name="parameter">Empty: any.</param>
    /// <param name="value">Null: any.</param>
    public bool Matches(string name, string parameter = "", string? value = null) =>
        Name == name && (parameter.Length == 0 || Parameter == parameter) && (value == null || Value?.ToString() == value);

    public override string ToString() => string.Join(':', [Name, Parameter, .. Values]);

    private static object ToValue(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : text;
}
