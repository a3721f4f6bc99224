namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The window in which a mechanism is put together.</summary>
internal sealed partial class Newcomer
{
    private void PutPartsIn()
    {
        if (ItemWindows.Existing<MechanismUI>() is not { window.isVisible: true }) return;
        game.Click("Fill");
        game.Click("Finish");
        game.Wait(1);
    }
}
