using Tavrel.Game.Core;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>Shows the countdown of free travel while there is one, and the energy otherwise.</summary>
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

/// <summary>Counts down to the end of free travel. Inside the energy panels, it then has them swapped.</summary>
public sealed class FreeEnergyTimer : Component
{
    public ClockFace timer = null!;

    protected override void Frame()
    {
        timer.Seconds = FreeEnergyController.End - GameManager.CurrentDate;
        if (timer.Seconds == 0) Object.GetInParent<EnergyPanelManagerBehaviour>()?.EnableNormalEnergyPanel();
    }
}
