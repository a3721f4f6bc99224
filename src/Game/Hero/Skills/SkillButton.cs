/*
 * Show paints the whole card from skillInfo, which must be set before, and has to be called again
 * when rank, level or choice changes. The first rank alone decides whether the card looks open or
 * dim, while SkillStar marks each rank by itself.
 */
namespace Tavrel.Game.Hero;

/// <summary>The card of one perk. While the hero's level is too low for it, it is dim and says which he needs.</summary>
public sealed class SkillButton : Component
{
    public const string Template = "UI/Perks/SkillButton";

    public PerkData skillInfo = null!;
    public Button button = null!;
    public Picture skillIcon = null!, buttonBG = null!;
    public Label skillName = null!, effect = null!, levelNumber = null!;

    /// <summary>One for each rank that a perk can have.</summary>
    public Picture[] star = [];

    public void Show(bool isChosen)
    {
        bool isOpen = Perks.IsUnlocked(skillInfo.rankData[0]);
        button.IsUsable = isOpen;
        button.IsSelected = isChosen;
        // The same test makes the improve button in SkillDetails usable, so badge and button
        // agree.
        button.Badge = Perks.WhatHinders(skillInfo) == Perks.Hindrance.None ? 1 : 0;
        skillIcon.Image = skillInfo.icon;
        skillIcon.Style = isOpen ? PictureStyle.Item : PictureStyle.Silhouette;
        skillIcon.Color = isOpen ? null : Palette.Webbing;
        buttonBG.Color = (skillInfo.type switch { Perks.PerkColor.Blue => Palette.Water, Perks.PerkColor.Green => Palette.Good, _ => Palette.Energy })
            .Fade(isOpen ? .26f : .05f);
        skillName.Text = skillInfo.nameLocalize;
        skillName.Color = isOpen ? Palette.Bone : Palette.Dust;
        effect.Text = skillInfo.Effect;
        effect.Color = isOpen ? Palette.Chalk : Palette.Dust;
        levelNumber.Text = isOpen ? "" : SkillStar.LevelText(skillInfo.rankData[0]);

        for (int i = 0; i < star.Length; i++)
        {
            star[i].Object.SetActive(i < skillInfo.rankData.Count);
            // Mark reads rankData at this index, so spare stars must be skipped: with five stars
            // and three ranks, stars 3 and 4 are only hidden.
            if (i < skillInfo.rankData.Count) SkillStar.Mark(star[i], skillInfo, i);
        }
    }
}
