namespace Tavrel.Game.Tutorial;

/// <param name="Control">The name or the text of a control, as <see cref="InterfaceSystem.FindArea"/> takes it.</param>
/// <param name="Term">What is said beside it.</param>
public readonly record struct Advice(string Control, string Term);
