namespace Tavrel.Game.Locations;

/// <summary>Switches a group of effects on and off together.</summary>
public sealed class WoodHoleLitEffect : Component
{
    public SceneObject[] woodHoleLitEffects = [];

    public void StartWoodHoleLitEffect() => Switch(true);

    public void StopWoodHoleLitEffect() => Switch(false);

    private void Switch(bool isOn)
    {
        if (!Enabled) return;
        foreach (var effect in woodHoleLitEffects) effect.SetActive(isOn);
    }
}
