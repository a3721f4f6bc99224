using Tavrel.Game.Commerce;

namespace GlobalMap;

/// <summary>Says that the fuel is short, and leads to the store.</summary>
public sealed class Popup_replenish_fuel : Component
{
    public SceneObject window = null!;

    public void ShowWindow() => window.SetActive(true);

    public void BtnPressed() => Store.Instance?.OnTransport();
}
