namespace Tavrel.Game.Interface;

/// <param name="Gain">Such as "+3"; none for a notice.</param>
/// <param name="Icon">The picture of an item, or an interface icon with its "ui-".</param>
/// <param name="Found">How many of them have been found, with those that the same line told of before.</param>
public readonly record struct News(string Text, string? Gain = null, string? Icon = null, uint Found = 0)
{
    /// <summary>What stands behind the words once there have been several finds.</summary>
    public string Sum => Found == 0 || Gain == $"+{Found}" ? "" : Translations.Fill(Translations.Format("Hud/InAll"), ("count", Found));

    public override string ToString() => Gain == null ? Text : $"{Gain} {Text}";
}
