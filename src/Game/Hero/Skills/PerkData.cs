using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <param name="level">The hero must have reached it.</param>
/// <param name="stat_value">What the perk's stat is at this rank.</param>
public sealed record RankData(int level = 1, float stat_value = 0);

/// <summary>Something that the hero can learn, rank by rank. Each rank sets one of his stats; those who read the stat make it count.</summary>
public sealed class PerkData
{
    public const int NotLearnt = -1;

    public Perks.PerkGroup perkGroup;
    public Perks.PerkColor type;
    public string icon = "";

    /// <summary>The term of its name, below "Perks/". Its rank is stored under this key.</summary>
    public string nameKey = "";

    /// <summary>The term of its description, below "Perks/".</summary>
    public string descriptionKey = "";

    public List<RankData> rankData = [];
    public StatDefinition? stat;

    /// <summary>The place of its present rank in <see cref="rankData"/>.</summary>
    public int rank { get; set; } = NotLearnt;

    public RankData? NextRank => rank + 1 < rankData.Count ? rankData[rank + 1] : null;

    public string nameLocalize => Perks.Words(nameKey);
    public string descriptionLocalize => Perks.Words(descriptionKey);

    public float PerkStat
    {
        get => ItemUser.Stats?.Get(stat)?.currentValue ?? 0;
        set => ItemUser.Stats?.Get(stat)?.SetCurrentValueRaw(value);
    }

    /// <summary>What it does for him now, and what one more point would make of that.</summary>
    public string Effect
    {
        get
        {
            if (rank == NotLearnt) return $"{Describe(rankData[0])} {Perks.Words("NotLearnt")}";
            if (NextRank is not { } next) return Describe(rankData[rank]);
            string figure = descriptionLocalize.Split(' ').First(word => word.Contains("{value}")).TrimEnd('.', ',').Replace("{value}", $"{next.stat_value:0.##}");
            return $"{Describe(rankData[rank])} {Translations.Fill(Perks.Words("Next"), ("value", figure))}";
        }
    }

    /// <summary>What a rank does, in a sentence.</summary>
    public string Describe(RankData rank) => descriptionLocalize.Replace("{value}", $"{rank.stat_value:0.##}");
}
