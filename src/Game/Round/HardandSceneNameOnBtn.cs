using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>On the mark of each place that is shown while the hero is there: where it leads, and how hard it is there.</summary>
public sealed class HardandSceneNameOnBtn : Component
{
    public string nameLocation = "";
    public DifficultyType difficulty = DifficultyType.None;
}
