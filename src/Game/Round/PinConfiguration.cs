using GlobalMap;

namespace Tavrel.Game.Round;

/// <summary>What the chart knows of a place. It has names of its own, for places that the printed map knows by others.</summary>
public sealed class PinConfiguration : BaseMapLocationConfiguration
{
    public override string NameTerm => "Round_Name/" + name;
    public override string DescriptionTerm => "Round_Words/" + name;
}
