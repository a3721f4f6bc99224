namespace Tavrel.Game.Interface;

/// <summary>Keeps the trusted date and time in the value "dateTime" of its label.</summary>
public sealed class TimeUpdate : Component
{
    private Routine? timeUpdater;

    protected override void SwitchedOn() => timeUpdater = StartRoutine(Update());

    protected override void SwitchedOff() => timeUpdater?.Stop();

    private IEnumerator<Wait> Update()
    {
        while (true)
        {
            Object.Need<Label>().SetValue("dateTime", TrustedClock.Now.ToString());
            yield return Wait.Seconds(1);
        }
    }
}
