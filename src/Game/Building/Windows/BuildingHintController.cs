namespace Tavrel.Game.Building;

/// <summary>The line that says for a moment why something was not done.</summary>
public sealed class BuildingHintController : Component
{
    private const float SecondsShown = 3;

    private Routine? hiding;

    public SceneObject plate = null!;
    public Label hintText = null!;

    /// <summary>A term, or words that are shown as they are.</summary>
    public string messText = "";

    public void ShowBuildingHint(string text, float delay)
    {
        messText = text;
        After(delay, ShowBuildingHintDelay);
    }

    public void HideBuildingHint() => plate.SetActive(false);

    private void ShowBuildingHintDelay()
    {
        hintText.Text = Translations.Find(messText) ?? messText;
        plate.Area().Size = new(hintText.PreferredWidth + 56, plate.Area().Height);
        plate.SetActive(true);
        hiding?.Stop();
        hiding = StartRoutine(HideLater());
    }

    private IEnumerator<Wait> HideLater()
    {
        yield return Wait.RealSeconds(SecondsShown);
        HideBuildingHint();
    }
}

/// <summary>Says that the hero can't leave home just now.</summary>
public sealed class ExitLocationPopupController : Component
{
    public void OnShow() => Object.SetActive(true);
    public void OnHide() => Object.SetActive(false);
}
