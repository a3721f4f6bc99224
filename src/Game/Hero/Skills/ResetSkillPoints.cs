/*
 * Asks about the perk chosen in PerksWindow and leaves the reset itself to that window once the
 * player agrees.
 */
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>Asks before a rank is taken back for gold.</summary>
public sealed class ResetSkillPoints : BasePopup
{
    public const string Template = "UI/Perks/ResetSkillPoints";

    public Label question = null!;
    public Button resetButton = null!, cancelButton = null!;

    protected override void Created()
    {
        base.Created();
        // Read once, when the popup is created; ResetRank is later called without being told which
        // perk was named here.
        question.SetValue("perk", PerksWindow.Instance?.Chosen?.nameLocalize ?? "");
        question.SetValue("price", Perks.ResetPrice);
        cancelButton.Clicked += OnClose;
        resetButton.Clicked += () =>
        {
            OnClose();
            PerksWindow.Instance?.ResetRank();
        };
    }

    protected override void Frame()
    {
        if (PerksWindow.Instance == null) OnClose();
    }
}
