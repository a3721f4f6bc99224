namespace Tavrel.Game.Hazards;

/// <summary>Lets scene events show and hide an effect.</summary>
public sealed class TweenEffect : Component
{
    /// <summary>Whether it obeys; not the component's own switch.</summary>
    public bool enabled;
    public SceneObject TweenEffectObject = null!;

    public void StartTweenEffect() => Show(true);
    public void StopTweenEffect() => Show(false);

    private void Show(bool isShown)
    {
        if (enabled) TweenEffectObject.SetActive(isShown);
    }
}
