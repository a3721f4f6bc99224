using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Says that the fuel is short, and leads to the store.</summary>
public sealed class Popup_replenish_fuel : Component
{
    public SceneObject window = null!;

    public void ShowWindow() => window.SetActive(true);

    public void BtnPressed() => GameManager.Instance?.OpenStore("Replenish fuel", "transport");
}
