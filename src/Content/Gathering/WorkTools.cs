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

    private static readonly Model plan = new(() => new MeshKit().Paint(Paints.Denim).Box(default, new(0.7f, 0.012f, 0.44f))
        .Paint(Paints.Paper, 0).Box(new(-0.08f, 0.004f, 0), new(0.3f, 0.012f, 0.22f)), loose: true);

    /// <summary>The best first, the plainest last.</summary>
    public static InteractionObject.InstrumentData[] For(int leastTier, params string[] works) =>
    [
        .. All.Where(line => works.Contains(line.Works) && line.Tier >= leastTier).DistinctBy(line => line.Tool).OrderByDescending(line => line.Tier)
            .Select(line => new InteractionObject.InstrumentData(line.Tool, line.Damage)),
    ];

    public static Line? Of(InventoryItemBase item) => Array.Find(All, line => line.Item == (ItemName)item.ID);

    /// <summary>The first item of each tool. Any other is a weapon that will also do.</summary>
    public static bool IsItself(Line line) => Array.Find(All, other => other.Tool == line.Tool) == line;

    /// <summary>A model of each waits with the hero for the day that he finds the real thing.</summary>
    public static void Give(PlayerMainCharacterController hero)
    {
        var holder = hero.InstrumentsHolder = new("Tools", hero.Object);
        hero.Instruments =
        [
            .. All.Select(line => new PlayerMainCharacterController.Instrument(line.Tool, ItemManager.database[line.Item], Model(line, holder))
                { Work = IsItself(line) ? line.Works : null }),
        ];
        hero.ToolBreaksSound = Audio.Clip("item-breaks");
        hero.RefusalSound = new() { audioClip = Audio.Clip("refusal") };
        hero.Object.Add<WorkSounds>();
    }

    /// <summary>The sheet that he holds before him while he builds.</summary>
    public static SceneObject Plan(SceneObject body)
    {
        var sheet = new SceneObject("Plan", body) { LocalPosition = new(0, 1.15f, 0.48f), LocalRotation = Euler.Of(new Vector3(-30, 0, 0)) };
        sheet.Add<Prop>(prop => prop.Model = plan);
        sheet.SetActive(false);
        return sheet;
    }

    private static SceneObject Model(Line line, SceneObject holder)
    {
        var held = Catalogue.Make(Armoury.Key(line.Item), holder)!;
        held.SetActive(false);
        return held;
    }
}
