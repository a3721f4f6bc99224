/*
 * Turns skill points into ranks and ranks into the hero's stats. At the start, Load waits for the
 * stored doses, fills the groups from the catalogue, puts the stored ranks back and makes up for
 * lost points. Improve and Reset each check first and then go through Change, which sets rank and
 * stat, moves the points and saves. The ranks themselves live in the PerkData objects, and the
 * record keeps them by nameKey.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>What the hero has learnt. A rank costs one of the points that levels bring; for some gold he gets the point back.</summary>
public sealed class Perks : Component
{
    public enum PerkGroup { Perk_1, Perk_2, Perk_3, Perk_4, Perk_5, Perk_6 }
    public enum PerkColor { Blue, Green, Yellow }

    /// <summary>Why a perk can't be improved. The names are terms.</summary>
    public enum Hindrance { None, MaxRank, NotEnoughLVL, NotEnoughPoints }

    public sealed class Perks_SavedData
    {
        public Data_Dictionary<string, PerkData_SavedData> perksRank;
    }

    public sealed class PerkData_SavedData
    {
        /// <summary>
        /// Counted from 0, as a place in the perk's rankData: 0 means that one rank is learnt.
        /// </summary>
        public int rank;
    }

    public const string keySavingPP = "PerksRankSaveKey";

    /// <summary>The key of the list of all perks in the catalogue.</summary>
    public const string Table = "Perks";
    public const int ResetPrice = 10;

    private static readonly InstanceHolder<Perks> only = new();

    public static Perks? Instance => only.Value;

    /// <summary>In the order in which they come within reach. Empty until the ranks are loaded.</summary>
    public Dictionary<PerkGroup, List<PerkData>> perks { get; } = [];

    public IEnumerable<PerkData> All => perks.Values.SelectMany(group => group);

    private static GameManager Game => GameManager.Instance!;

    protected override void Created() => only.Keep(this);

    protected override void Started() => StartRoutine(Load());

    public static string Words(string key) => Translations.Format("Perks/" + key);

    public static bool IsUnlocked(RankData rank) => Game.LVL >= rank.level;

    /// <summary>
    /// Names only the first hindrance in this order, so a perk at its last rank gives MaxRank even
    /// when no points are left.
    /// </summary>
    public static Hindrance WhatHinders(PerkData perk)
    {
        if (perk.NextRank is not { } next) return Hindrance.MaxRank;
        if (!IsUnlocked(next)) return Hindrance.NotEnoughLVL;
        if (Game.skill_points <= 0) return Hindrance.NotEnoughPoints;
        return Hindrance.None;
    }

    public static bool CanReset(PerkData perk) => perk.rank != PerkData.NotLearnt && Game.gold >= ResetPrice;

    public bool Improve(PerkData perk)
    {
        if (WhatHinders(perk) != Hindrance.None) return false;
        Change(perk, +1);
        return true;
    }

    /// <summary>Takes back the highest rank.</summary>
    public bool Reset(PerkData perk)
    {
        if (!CanReset(perk)) return false;
        Game.SpendGold(ResetPrice);
        Change(perk, -1);
        return true;
    }

    public void SavePerksData()
    {
        // Perks that aren't learnt are left out, and Load leaves those at NotLearnt. Two learnt
        // perks with the same nameKey would make ToDictionary throw.
        var ranks = All.Where(perk => perk.rank != PerkData.NotLearnt)
            .ToDictionary(perk => perk.nameKey, perk => new PerkData_SavedData { rank = perk.rank });
        var record = new Perks_SavedData { perksRank = Data_Dictionary<string, PerkData_SavedData>.Create(ranks) };
        PlayerPrefsExtend.SetString(keySavingPP, XMLHelper.Serialize(record));
    }

    /// <summary>A damaged record counts as none: the points that it held come back.</summary>
    public static Dictionary<string, PerkData_SavedData> LoadPerksData() => StoredRecord.Read(keySavingPP,
        text => Data_Dictionary<string, PerkData_SavedData>.Create(XMLHelper.Deserialize<Perks_SavedData>(text).perksRank)) ?? [];

    private void Change(PerkData perk, int ranks)
    {
        SetRank(perk, perk.rank + ranks);
        // For a reset, ranks is -1, so subtracting it gives one point back, and
        // skill_points_earned below grows by 1.
        Game.skill_points -= ranks;
        if (ranks > 0) GameAnaliticsManager.skill_points_spent += ranks;
        else GameAnaliticsManager.skill_points_earned -= ranks;
        SavePerksData();
        PlayerPrefsExtend.Save();
    }

    private static void SetRank(PerkData perk, int rank)
    {
        // A stored rank may not fit the catalogue: with three ranks in the list, a 7 becomes 2.
        perk.rank = Math.Clamp(rank, PerkData.NotLearnt, perk.rankData.Count - 1);
        // The value replaces the old one, so each stat_value is the whole effect up to that rank,
        // not an addition.
        perk.PerkStat = perk.rank == PerkData.NotLearnt ? 0 : perk.rankData[perk.rank].stat_value;
    }

    /// <summary>
    /// HPManager listens to perk stats before it sets objectWasLoader, so ranks that are set after
    /// this wait find both the stats and those listeners ready.
    /// </summary>
    private IEnumerator<Wait> Load()
    {
        while (HPManager.Instance is not { objectWasLoader: true }) yield return Wait.Frame;
        var data = Catalogue.Find<List<PerkData>>(Table) ?? [];
        foreach (var group in Enum.GetValues<PerkGroup>())
            perks[group] = [.. data.Where(perk => perk.perkGroup == group).OrderBy(perk => perk.rankData[0].level)];

        // Attached before the ranks are set, so that it hears of a stored one too. A stat of 25
        // gives a factor of 1.25.
        ItemUser.Stats?.Get(ItemManager.database.Hero.survivalPerk_ExperienceBoost)?.OnValueChanged +=
            boost => Game.perk_ExperienceBoost = 1 + MathF.Max(0, boost.currentValue) / 100;

        var saved = LoadPerksData();
        foreach (var perk in All)
            if (saved.GetValueOrDefault(perk.nameKey) is { } known) SetRank(perk, known.rank);

        // Each level after the first is worth one point. At level 5, with 1 point free and 2 ranks
        // learnt, 5 - 1 - 1 - 2 = 1 is missing. This must follow the loading of ranks, or spent
        // points would be paid out again.
        int missing = Game.LVL - 1 - Game.skill_points - All.Sum(perk => perk.rank + 1);
        if (missing <= 0) yield break;
        Game.skill_points += missing;
        Log.Warn($"Было потеряно несколько скилпоинтов из за нового сохраенния, Восстановлено {missing}");
    }
}
