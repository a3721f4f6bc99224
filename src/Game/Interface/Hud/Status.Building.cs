using Tavrel.Game.Building;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>What the HUD has to do with the home that the hero builds.</summary>
public sealed partial class Status
{
    /// <summary>The badge beside the energy bar.</summary>
    public Label? energyBuff;

    public void HideBuildingMode() => BuildingAssistant.Instance?.LeaveBuildingMode();

    /// <summary>At home, a bed or else a sofa earns its badge.</summary>
    public void CheckEnergyBuff()
    {
        var home = Object.Scene.Name == nameof(SceneName.Home) ? GameManager.Instance?.BuildingDataModel : null;
        if (home?.GetBuiltFurnitureCount("Bed") > 0) energyBuff?.Text = "+20%";
        else if (home?.GetBuiltFurnitureCount("Sofa") > 0) energyBuff?.Text = "+10%";
        else energyBuff?.Text = "";
    }
}
