using GlobalMap;

namespace Tavrel.Game.Round;

/// <summary>What the card of a place on the chart promises: its danger from 0 to 4, and from 0 to 3 each what can be brought home.</summary>
public sealed class LocationDangerAndLootToPopup : Component
{
    public int DangerLevel, WoodLevel, RockLevel, SteelLevel, LootLevel;

    public void CalculateAndShowInPopup()
    {
        var marks = MapStatus.Instance!.LocationWindow.resourceMarks;
        marks.Levels = (WoodLevel, RockLevel, SteelLevel, LootLevel);
        marks.Object.Parent!.SetActive(marks.Levels != default);
    }
}
