/*
 * Fills the home window with buttons for wear, weather and visibility, then adds the shared
 * sections through base.Build. Actions given to AddTool receive the builder and show an error away
 * from home, while those that use World.Find look at the press and do nothing if it finds nothing.
 */
namespace Tavrel.Debug;

/// <summary>Home's own window: wear, weather, and wrecking and mending all that is built.</summary>
public sealed class DebugHomeController : HomeToolsWindow
{
    public override string Title => "Home";

    protected override void Build()
    {
        Section("Wear");
        AddTool("decreaseDLV", "A day more away", DecreaseDLV);
        AddButton("runTornadoBtn", "Tornado in 2 minutes", () => TornadoMarker.TornadoAppearTime = TrustedClock.UtcNow.AddMinutes(2));
        AddButton("nightGuestBtn", "Night guest", () => World.Find<NightGuestsControl>()?.startSpawnBool = true);
        AddTool("damageBuildingsBtn", "Damage all", builder => builder.DamageBuildings());
        AddTool("repairBuildingsBtn", "Repair all", builder => builder.RepairBuildings());

        Section("Show or hide");
        AddTool("switchLocObjBtn", "Buildings", builder => Switch(builder.buildingsCont));
        // XOR with true flips the flag at each press.
        AddButton("switchCloudsBtn", "Clouds", () => World.Find<EnvironmentController>()?.cloudShadow?.Enabled ^= true);
        AddButton("switchTornadoBtn", "Weather's effect", () => Switch(World.Find<EnvironmentController>()?.currEffect));
        base.Build();
    }
}
