using Tavrel.Game.Backend;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Core;

/// <summary>The hero's experience and level, and the points that a new level brings: for blueprints, and for perks.</summary>
public sealed partial class GameManager
{
    /// <summary>From the survival perk.</summary>
    public float perk_ExperienceBoost = 1;

    /// <summary>How much was added, with all that multiplies it, and what for, if the player hasn't seen that.</summary>
    public event Action<int, string?>? ExperienceAdded;

    public int LVL { get; private set; }

    /// <summary>For his first two hours, nobody but the story speaks to the player unasked.</summary>
    public bool IsNewcomer => LVL < 7;
    public int Experience { get; private set; }

    /// <summary>To learn blueprints with.</summary>
    public int points { get; private set; }

    /// <summary>To learn perks with.</summary>
    public int skill_points
    {
        get => PlayerPrefsExtend.GetInt("SkillPoints", LVL - 1);
        set => PlayerPrefsExtend.SetInt("SkillPoints", value);
    }

    /// <summary>
    /// The hero has reached a level that the player hasn't been told of. The map has nowhere to tell it, so the next HUD does, and clears this.
    /// </summary>
    public bool HasNewsOfLevel { get; set; }

    public Tier Tier => LVL switch
    {
        < 6 => Tier.T0,
        < 13 => Tier.T1,
        < 23 => Tier.T2,
        < 33 => Tier.T3,
        < 43 => Tier.T4,
        < 53 => Tier.T5,
        _ => Tier.T6,
    };

    /// <param name="source">Named to a player who can't see what it is for.</param>
    public void AddExperience(float deltaExp, string? source = null)
    {
        if (deltaExp < 0) return;
        float factor = TrustedClock.Now < ExperienceTime ? 2 : 1;
        int added = (int)(perk_ExperienceBoost * (deltaExp * factor));
        SaveExperience(Experience + added);
        ExperienceAdded?.Invoke(added, source);
    }

    /// <summary>Enough of it brings a level.</summary>
    public void SaveExperience(float value, bool fireEvents = true)
    {
        KeepExperience(value, fireEvents);
        RiseIfDue();
    }

    /// <summary>One level at a time: what is left over counts with the next experience, or in the next place.</summary>
    public void RiseIfDue()
    {
        float needed = HeroLevels.ExperienceFrom(LVL);
        if (Experience < needed) return;
        KeepExperience(Experience - (int)MathF.Round(needed));
        if (LVL >= 1)
        {
            skill_points++;
            GameAnaliticsManager.skill_points_earned++;
        }
        HasNewsOfLevel = true;
        if (HP > 0) SaveHP(GetMaxHP()); // the dead stay as they are, though their traps and companions go on killing
        SaveLVL(LVL + 1);
    }

    /// <summary>A new level brings blueprint points.</summary>
    public void SaveLVL(float level, bool fireEvents = true)
    {
        LVL = (int)level;
        Keep(HeroValue.LVL, "LVL", level, fireEvents);
        ChangePoints(HeroLevels.BlueprintPointsAt((int)level));
        EventManager.TriggerEvent("ChangeCountBlueprintsNotLearning");
        GameAnaliticsManager.Instance?.LevelUp((int)level);
    }

    public void ChangePoints(int delta)
    {
        points = Math.Max(0, points + delta);
        PlayerPrefsExtend.SetInt("Points", points);
        Announce(HeroValue.Points, points);
        if (delta < 0) GameAnaliticsManager.points_spent -= delta;
        else GameAnaliticsManager.points_earned += delta;
    }

    private void KeepExperience(float value, bool fireEvents = true)
    {
        Experience = (int)value;
        Keep(HeroValue.Experience, "Experience", value, fireEvents);
    }

    private void LoadGrowth()
    {
        LVL = (int)MathF.Round(StoredRecord.ReadNumber("LVL", 1, least: 1, most: 1000));
        Experience = (int)MathF.Round(StoredRecord.ReadNumber("Experience", 0, least: 0, most: 1e9f));
        points = PlayerPrefsExtend.GetInt("Points", 1);
    }
}
