namespace Tavrel.Game.Tutorial;

/// <param name="Control">The name or the text of a control, as <see cref="InterfaceSystem.FindArea"/> takes it.</param>
/// <param name="Term">What is said beside it.</param>
/// <param name="IsNews">Whether it says what has come up, in place of how something is done, which is taught once.</param>
public readonly record struct Advice(string Control, string Term, bool IsNews = false);
