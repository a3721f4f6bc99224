namespace Tavrel.Content.Gathering;

/// <summary>The table of tools: which item is which tool, and what it does to trees and rocks.</summary>
internal static class WorkTools
{
    public sealed record Line(RequiredInstrument Tool, ItemName Item, string Works, int Tier, int Damage, TableRow Row);

    public static readonly Line[] All =
    [
        .. Table.Read(Path.Combine(ContentFolder.Of("Gathering"), "tools.tsv")).Select(row =>
            new Line(row.Word<RequiredInstrument>("tool"), row.Word<ItemName>("item"), row["works"], row.Whole("tier"), row.Whole("damage"), row)),
    ];

    /// <summary>The best first, the plainest last.</summary>
    public static InteractionObject.InstrumentData[] For(int leastTier, params string[] works) =>
    [
        .. All.Where(line => works.Contains(line.Works) && line.Tier >= leastTier).OrderByDescending(line => line.Tier)
            .Select(line => new InteractionObject.InstrumentData(line.Tool, line.Damage)),
    ];

    /// <summary>A model of each waits with the hero for the day that he finds the real thing.</summary>
    public static void Give(PlayerMainCharacterController hero)
    {
        var holder = hero.InstrumentsHolder = new("Tools", hero.Object);
        hero.Instruments =
            [.. All.Select(line => new PlayerMainCharacterController.Instrument(line.Tool, ItemManager.database[line.Item], Model(line, holder)))];
        (hero.ToolBreaksSound, hero.RefusalSound) = (WorkSounds.Of("item-breaks"), new() { audioClip = WorkSounds.Of("refusal") });
        hero.Object.Add<WorkSounds>();
    }

    private static SceneObject Model(Line line, SceneObject holder)
    {
        var held = Catalogue.Make(Armoury.Key(line.Item), holder)!;
        held.SetActive(false);
        return held;
    }
}
