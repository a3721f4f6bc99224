using System.Globalization;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The fuel and tank of the vehicle that the hero travels with; hidden when he has none of his own.</summary>
public sealed class FuelPanelBehaviour : Component
{
    private GameManager? game;

    public SceneObject fuelPanel = null!;
    public Label fuelText = null!;

    public void ShowOrChange()
    {
        var vehicle = game?.travelTransport ?? Transport.None;
        fuelPanel.SetActive(vehicle is Transport.Boat or Transport.ATV);
        fuelText.Text = string.Create(CultureInfo.InvariantCulture, $"{game?.GetFuel(vehicle):0.#}/{game?.GetTank(vehicle):0.#}");
    }

    protected override void Started()
    {
        game = GameManager.Instance;
        game?.FuelChange += FuelChanged;
        ShowOrChange();
    }

    protected override void Destroyed() => game?.FuelChange -= FuelChanged;

    private void FuelChanged(int fuel) => ShowOrChange();
}
