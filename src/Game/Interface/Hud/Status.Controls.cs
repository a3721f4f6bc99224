namespace Tavrel.Game.Interface.Hud;

/// <summary>The buttons that drive the hero and open windows.</summary>
public sealed partial class Status
{
    public ActionButton? AttackButton, InteractionButton, SneakButton, AutoButton;
    public Slot? PocketButton;
    public Button? BagButton, SkillsButton, SettingsBtn;

    private static bool IsBagOpen => false;

    private void BindButtons() { }
    private void FollowButtons() { }
}
