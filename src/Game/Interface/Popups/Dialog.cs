namespace Tavrel.Game.Interface;

/// <summary>Somebody's words, with the buttons that answer them. Whoever shows it fills it and listens.</summary>
public sealed class Dialog : Component
{
    public Label? title, description;
    public Picture? avatar;
    public Button? noButton, okButton, agreeButton;

    public void Hide() => Object.SetActive(false);
}
