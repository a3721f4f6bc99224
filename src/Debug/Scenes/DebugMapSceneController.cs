/*
 * Fills a window with buttons for the map scene, which set energy and gold, bring the tornado's
 * time near and switch layers of the map. The game and the map's objects are looked up at the
 * press, so the energy and gold buttons do nothing while there is no GameManager.
 */
namespace Tavrel.Debug;

/// <summary>The map's own window: energy, gold, the tornado, and its layers.</summary>
public sealed class DebugMapSceneController : DebugWindow
{
    private const float HoursToHome = 1.99f;

    public override string Title => "Map";

    public static void ResetTornadoOnMap()
    {
        // The time is set before Init is called, so that the marker starts from the new one; it is
        // set even when the scene has no marker. Pressed at 12:00:00 UTC, 1.99 hours give
        // 13:59:24.
        TornadoMarker.TornadoAppearTime = TrustedClock.UtcNow.AddHours(HoursToHome);
        World.Find<TornadoMarker>()?.Init();
    }

    protected override void Build()
    {
        AddButton("addEnergyBtn", "Energy 100", () => GameManager.Instance?.Energy = 100);
        AddButton("takeAwayEnergyBtn", "Energy 0", () => GameManager.Instance?.Energy = 0);
        AddButton("goldBtn", "Gold 50", () => GameManager.Instance?.SaveGold(50));
        AddButton("resetTornadoOnMap", "Send the tornado", ResetTornadoOnMap);
        AddButton("testBtn", "Log a line", () => Log.Info("Some test action"));

        Section("Show or hide");
        AddButton("shLand", "Paper", () => SwitchLayer("Sheet"));
        AddButton("shDecor", "Traffic", () => SwitchLayer("Traffic"));
    }

    private static void SwitchLayer(string name) => Switch(World.Find<MapControls>()?.Object.Child(name));
}
