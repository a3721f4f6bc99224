namespace GlobalMap;

/// <summary>Tells the player, at his first free run, for how long running is free. It is gone for good once it is closed.</summary>
public sealed class FreeEnergyPopup : Component
{
    public const string Template = "UI/GlobalMapPopups/FreeEnergyPopup";

    protected override void SwitchedOff() => Object.Destroy();
}
