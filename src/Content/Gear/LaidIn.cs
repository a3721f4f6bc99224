namespace Tavrel.Content.Gear;

/// <summary>The bolt or dart of a weapon, which is gone after a shot until the next lies in.</summary>
internal sealed class LaidIn : Component
{
    /// <summary>Parts of the model that are seen by turns.</summary>
    public const string Loaded = "Loaded", Spent = "Spent";

    private SceneObject? loaded, spent;

    public void Show(bool isLoaded)
    {
        if (loaded?.IsActiveSelf == isLoaded) return;
        loaded?.SetActive(isLoaded);
        spent?.SetActive(!isLoaded);
    }

    protected override void Created()
    {
        (loaded, spent) = (Object.FindDescendant(Loaded), Object.FindDescendant(Spent));
        spent?.SetActive(false);
    }
}
