/*
 * Checks the picture of each icon named in the item tables, and gathers the faults in a list so
 * that one run shows them all.
 */
using Tavrel.Content;
using Tavrel.Content.Items;

namespace Tavrel.Game.Tests.Items;

/// <summary>Whoever looks into a bag tells its items apart by their pictures.</summary>
public class ItemPictureTests
{
    [Fact]
    public void Every_item_has_a_picture_that_also_shows_its_tier_where_tiers_share_one()
    {
        var pictures = new PictureFolder(ContentFolder.Root);
        var wrong = new List<string>();
        foreach (var icon in ItemTables.Read(ContentFolder.Of("Items")).GroupBy(item => item.Icon))
        {
            if (pictures.Load(icon.Key) is not { } picture) wrong.Add($"{icon.Key}: no picture for {icon.First().Name}");
            else if (picture.CullRect is not { Width: 64, Height: 64 }) wrong.Add($"{icon.Key}: not 64 x 64");
            // Tiers 0 and 9 are left out, as they are not steps of the ladder.
            var tiers = icon.Select(item => item.Tier).Where(tier => tier is > 0 and < 9).Distinct().ToArray();
            // Items that share an icon differ only by the tier's material, so the picture must
            // have a part that takes it; the first tier stands for the others.
            if (tiers.Length > 1 && pictures.Load($"{icon.Key}#{tiers[0]}") is null) wrong.Add($"{icon.Key}: no part takes the material of the tier");
        }
        Assert.Empty(wrong);
    }
}
