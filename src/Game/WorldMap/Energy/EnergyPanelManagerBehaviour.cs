using Tavrel.Game.Core;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>Shows the energy, unless travel is free.</summary>
public sealed class EnergyPanelManagerBehaviour : Component
{
    public SceneObject freeEnergyPanel = null!, energyPanel = null!;

    public void EnableNormalEnergyPanel()
    {
        FreeEnergyController.EndWindow();
        Show(isFree: false);
    }

    protected override void Started() => Show(FreeEnergyController.IsEnergyFree());

    private void Show(bool isFree)
    {
        freeEnergyPanel.SetActive(isFree);
        energyPanel.SetActive(!isFree);
    }
}

/// <summary>Waits, unseen, for the end of free travel, and then has the panels swapped.</summary>
public sealed class FreeEnergyTimer : Component
{
    protected override void Frame()
    {
        if (FreeEnergyController.End <= GameManager.CurrentDate) Object.GetInParent<EnergyPanelManagerBehaviour>()?.EnableNormalEnergyPanel();
    }
}
