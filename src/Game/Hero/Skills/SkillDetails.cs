namespace Tavrel.Game.Hero;

/// <summary>All ranks of the chosen perk, and the buttons that raise and lower it.</summary>
public sealed class SkillDetails : Component
{
    public Picture icon = null!;
    public Label skillName = null!, saying = null!;
    public SkillStar[] stars = [];
    public Button improveButton = null!, resetButton = null!;

    public void ShowDetails(PerkData? _skill)
    {
        Object.SetActive(_skill != null);
        if (_skill is null) return;
        icon.Image = _skill.icon;
        skillName.Text = _skill.nameLocalize;
        saying.Text = Perks.Words(_skill.nameKey + "_Saying");
        for (int i = 0; i < stars.Length; i++) stars[i].Show(_skill, i);

        var hindrance = Perks.WhatHinders(_skill);
        improveButton.IsUsable = hindrance == Perks.Hindrance.None;
        string improve = hindrance == Perks.Hindrance.None ? "DefaultPattern/Improve" : $"Perks/{hindrance}";
        improveButton.Text = Translations.Fill(Translations.Format(improve), ("level", _skill.NextRank?.level));

        resetButton.IsUsable = Perks.CanReset(_skill);
        bool lacksGold = _skill.rank != PerkData.NotLearnt && !resetButton.IsUsable;
        string reset = lacksGold ? "Perks/NotEnoughGold" : "DefaultPattern/Reset";
        resetButton.Text = Translations.Fill(Translations.Format(reset), ("price", Perks.ResetPrice));
    }
}

/// <summary>The line of one rank.</summary>
public sealed class SkillStar : Component
{
    public Picture star = null!;

    /// <summary>Lies behind the rank that he has.</summary>
    public Picture glow = null!;
    public Label description = null!, LockLevelRestriction = null!;

    public static string LevelText(RankData rank) => Translations.Fill(Perks.Words("Level"), ("level", rank.level));

    /// <summary>A lock until his level allows the rank; then a star, which has the colour of his points while one would buy it, and shines once he has it.</summary>
    public static void Mark(Picture sign, PerkData perk, int index)
    {
        bool isLearnt = index <= perk.rank, isOpen = isLearnt || Perks.IsUnlocked(perk.rankData[index]);
        sign.Image = isOpen ? "ui-star" : "ui-lock";
        if (isLearnt) sign.Color = Palette.Energy;
        else if (index == perk.rank + 1 && Perks.WhatHinders(perk) == Perks.Hindrance.None) sign.Color = Palette.Experience;
        else sign.Color = Palette.Bone.Fade(isOpen ? .45f : .22f);
    }

    public void Show(PerkData perk, int index)
    {
        Object.SetActive(index < perk.rankData.Count);
        if (index >= perk.rankData.Count) return;
        var rank = perk.rankData[index];
        Mark(star, perk, index);
        glow.Enabled = index == perk.rank;
        description.Text = perk.Describe(rank);
        if (index == perk.rank) description.Color = Palette.AmberLit;
        else if (index == perk.rank + 1) description.Color = Palette.Bone;
        else description.Color = Palette.Ash;
        LockLevelRestriction.Text = Perks.IsUnlocked(rank) ? "" : LevelText(rank);
    }
}
