namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The windows in which a step's parts are put in.</summary>
internal sealed partial class Newcomer
{
    private void PutPartsIn()
    {
        if (ItemWindows.Existing<RepairUI>() is { window.isVisible: true }) game.Click("PositiveButton");
        if (ItemWindows.Existing<MechanismUI>() is not { window.isVisible: true }) return;
        game.Click("Fill");
        game.Click("Finish");
        game.Wait(1);
    }
}
