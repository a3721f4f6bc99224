/*
 * Lets the player type the hero's name, starting from the one typed before; submitting the field
 * stores it and closes the popup.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Asks for the hero's name.</summary>
public sealed class NamePopup : BasePopup
{
    public const string Template = "UI/NamePopup";
    private const int Longest = 20;

    public InputField nameInput = null!;

    public static void Open()
    {
        if (World.Find<NamePopup>() == null) OfferController.Open(Template);
    }

    public void SetPlayerName()
    {
        HeroName.Value = nameInput.Text;
        PlayerPrefsExtend.Save();
        OnClose();
    }

    protected override void Created()
    {
        // Without the base call the popup would neither count as open nor play its opening clip.
        base.Created();
        nameInput.Limit = Longest;
        nameInput.Text = HeroName.Typed ?? "";
        nameInput.Submitted = _ => SetPlayerName();
    }

    protected override void Started() => nameInput.Focus();
}
