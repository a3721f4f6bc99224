namespace Tavrel.Game.Interface;

/// <param name="Gain">Such as "+3"; none for a notice.</param>
/// <param name="Icon">The picture of an item, or an interface icon with its "ui-".</param>
public readonly record struct News(string Text, string? Gain = null, string? Icon = null)
{
    public override string ToString() => Gain == null ? Text : $"{Gain} {Text}";
}
