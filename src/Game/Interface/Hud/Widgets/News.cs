namespace Tavrel.Game.Interface;

/// <param name="Gain">Such as "+3"; none for a notice.</param>
/// <param name="Icon">The picture of an item, or an interface icon with its "ui-".</param>
/// <param name="Item">What the hero has found; 0 if it is no item.</param>
/// <param name="Owned">How many of those he has since then.</param>
public readonly record struct News(string Text, string? Gain = null, string? Icon = null, uint Item = 0, uint Owned = 0)
{
    /// <summary>What stands behind the words, unless he had none before.</summary>
    public string Sum => Owned == 0 || Gain == $"+{Owned}" ? "" : Translations.Fill(Translations.Format("Hud/InAll"), ("count", Owned));

    public override string ToString() => Gain == null ? Text : $"{Gain} {Text}";
}
