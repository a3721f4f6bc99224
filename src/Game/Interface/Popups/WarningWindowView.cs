namespace Tavrel.Game.Interface;

/// <summary>A door that takes two presses: the first only brings up the button that moves it.</summary>
public sealed class WarningWindowView : Component
{
    public Button DoorControl = null!, ToggleDoorState = null!;

    protected override void SwitchedOn() => DoorControl.Clicked += Uncover;

    protected override void SwitchedOff() => DoorControl.Clicked -= Uncover;

    private void Uncover()
    {
        DoorControl.Object.SetActive(false);
        ToggleDoorState.Object.SetActive(true);
    }
}
