namespace Tavrel.Game.Interface.Hud;

/// <summary>The end of a life, and the two ways on from there.</summary>
public sealed partial class Status
{
    public SceneObject? deathPopUp;
    public Label? textReanimator;

    public void ShowDeathPopup() => deathPopUp?.SetActive(true);

    public void SetCountReanimator(int _count) => textReanimator?.Text = _count.ToString();
}
