namespace Tavrel.Game.Interface.Popups;

/// <summary>The window in which the player chooses sound, picture, language and keys.</summary>
public sealed class SettingsPopup : BasePopup
{
    public const string Template = "UI/SettingsPopup";

    /// <summary>From anywhere; there is never more than one.</summary>
    public static void Open()
    {
        if (World.Find<SettingsPopup>() == null) OfferController.Open(Template);
    }
}
