namespace RaiderEventSystem;

/// <summary>One answer of an alert, and the message that it sends.</summary>
/// <param name="caption">A term.</param>
public sealed record AlertButtonData(string caption, string? icon, string message, string parametr = "");
