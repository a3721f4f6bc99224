using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>What the chart knows of a place. It has names of its own, for places that the printed map knows by others.</summary>
public sealed class PinConfiguration : BaseMapLocationConfiguration
{
    /// <summary>Under these keys stand the names of the two neighbours, and of the place that a tip points out.</summary>
    private static readonly string[] names = ["NairborName1", "NairborName2", "currentName"];

    public override string NameTerm => "Round_Name/" + name;
    public override string DescriptionTerm => "Round_Words/" + name;

    /// <summary>Whether the place is called after somebody: its title has one of those names filled in.</summary>
    public bool NamesSomebody => Title != base.Title;

    public override string Title =>
        names.Aggregate(base.Title, (title, key) => Translations.Fill(title, (key, PlayerPrefsExtend.GetString(key, name))));
}
