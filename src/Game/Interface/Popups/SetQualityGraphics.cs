using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The rows of the settings that concern the picture. All of it belongs to this computer, not to the progress.</summary>
public sealed class SetQualityGraphics : Component
{
    private const string PowerSavingKey = "GraphicsPowerSaving";

    /// <summary>One toggle for each <see cref="PictureQuality"/>, in their order.</summary>
    public ToggleGroup toggleGroup = null!;
    public Toggle powerSaving = null!, fullScreen = null!;

    private static Display Display => PlatformServices.Device.Display;
    private static bool SavesPower => Preferences.GetInt(PowerSavingKey) == 1;

    public static void ApplyPowerSaving() => Display.FramesPerSecond = SavesPower ? 30 : 60;

    public static void SetQuality(bool active, int level)
    {
        if (active && level != (int)Display.Quality) Display.Quality = (PictureQuality)level;
        else Log.Detail("SetQuality (didn`t change): " + level);
    }

    public static void SetPowerSaving(bool state)
    {
        Preferences.SetInt(PowerSavingKey, state ? 1 : 0);
        ApplyPowerSaving();
    }

    protected override void Created()
    {
        toggleGroup.Get((int)Display.Quality).IsOn = true;
        powerSaving.IsOn = SavesPower;
        fullScreen.IsOn = Display.IsFullScreen;
        powerSaving.Changed += SetPowerSaving;
        fullScreen.Changed += isOn => Display.IsFullScreen = isOn;
    }

    /// <summary>F11 changes it too.</summary>
    protected override void Frame() => fullScreen.IsOn = Display.IsFullScreen;
}
