using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Karst Cave: white pillars, and behind a rockfall the room where a sergeant kept his things and was shot.</summary>
internal sealed class Karst : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Karst Cave", nameKey = LocationNameKey.KarstCave, sceneToLoad = SceneName.Small_Cave_4_T1_CopyToQuest,
        difficulty = DifficultyLevels.D1, canUpdate = false, updateDelay = 6 * 3600,
        _iconsItems = [Resources_Sandstone, Food_CannedMeat, Heal_Bandages, Resources_Rope],
    };

    public override TypeScene Renewal => TypeScene.afterPastTime;

    public const string Gravedigger = "Gravedigger";

    private static readonly Vector3 chalk = Rgb(0xD8D6CC);
    private static readonly TerrainPalette soil = TerrainPalette.Bedrock(Rgb(0x9C9E9C), Rgb(0xA8A49C)) with { Moss = Rgb(0x6C7C5C) };

    private static readonly Model[] basins =
        Stock.Variants(2, i => Stock.Low(() => Grotto.Rimstone(i, chalk, Rgb(0x38544E)), 2.2f, 0.5f, 2.2f));

    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Flowstone(kit, chalk)), Hedge = Stock.Stalagmites, Middle = Stock.Stalagmites,
        Low = [Stock.Dripstones],
        Patches = [],
    };

    /// <summary>The mouth, the hall of pillars with a side pocket, the neck that the rockfall closes, and the sergeant's room.</summary>
    private static readonly Region rooms =
        (Region.Circle(10, -17, 5) + Region.Circle(4, -3, 9) + Region.Circle(19, 3, 5.5f) + Region.Circle(-14, -6, 5)
            + Region.Circle(-3, 21, 7)).Ragged(0.6f)
        + Region.Way(4, new(11, -28), new(10, -17), new(5, -6)) + Region.Way(3.6f, new(-14, -6), new(4, -3), new(19, 3))
        + Region.Box(0, 10.5f, 4.4f, 14);

    private static readonly Model pillar = Stock.Tall(() => new MeshKit(331).Rough(0.07f).Paint(Rgb(0xE4E0D2), 0.06f)
        .Lathe(8, (0, 0.95f), (0.4f, 0.7f), (0.5f, 0.52f), (1.1f, 0.5f), (1.2f, 0.34f), (2.1f, 0.24f), (2.2f, 0.3f), (3, 0.2f), (3.9f, 0.04f))
        .Tone(new(0.85f), new(1.1f)), 1.1f, 3, 1.1f);

    /// <summary>Of bare wood: the green boxes of this camp are for the taking.</summary>
    private static readonly Model roundsBoxes = Stock.Low(() => Industry.ArmyBoxes(PlankDark), 1.1f, 0.8f, 1.05f);

    private static readonly Model helmetOnRifle = Stock.Low(() =>
    {
        var kit = new MeshKit(332).Paint(Rgb(0xC8C4B6), 0.1f).Blob(new(0, 0.1f, 0.7f), new(1, 0.55f, 2), 0.25f);
        kit.Paint(Iron).Column(0, 0, -0.4f, 0.8f, 0.03f).Cuboid(0, 0.55f, -0.33f, 0.05f, 0.14f, 0.2f);
        kit.Paint(PlankDark).Cuboid(0, 0.75f, -0.4f, 0.08f, 0.6f, 0.14f);
        using (kit.At(new(0, 1.26f, -0.4f), new(10, 0, 8))) kit.Paint(Olive).Lathe(10, (0, 0.28f), (0.04f, 0.23f), (0.17f, 0.18f), (0.24f, 0));
        return kit;
    }, 0.9f, 0.6f, 1.8f);

    public override Postcard Postcard => new(-5.4f, 24, Distance: 0.75f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 96);
        site.Light(indoors: new(0.075f, 0.095f, 0.125f));
        site.Water(Region.Circle(22.6f, 5.6f, 2.2f).Ragged(0.3f), Flora.Underground, beach: 0.8f);
        site.Paint(GroundCover.Earth, Region.Way(1.3f, new(11, -28), new(10, -16), new(4, -4), new(0, 4), new(0, 16), new(-3, 21)));

        site.Sunbeam(10.6f, -21, new(1.6f, 1.55f, 1.1f), reach: 7);
        site.Paint(GroundCover.Moss, Region.Circle(10.6f, -21, 3.6f).Ragged() + Region.Circle(-4.6f, 23.4f, 2.2f).Ragged());
        site.Put(Stock.Arrows, 10.6f, -22, scale: 0.8f);
        site.Put(Stock.Ferns[0], 8.2f, -20.6f);
        site.Put(Stock.Ferns[1], 13, -19.4f);
        foreach (var (x, z) in new[] { (-0.4f, -6f), (-3, 0.4f), (5.4f, 2.6f), (10, -3.6f), (-14, -2.8f), (-8, 20), (2, 25) })
            site.Put(pillar, x, z, x * 40);
        foreach (var (i, (x, z, turn)) in new[] { (-3.2f, -3.6f, 100f), (8, 1, 200), (19.4f, -0.9f, 150), (6.6f, -15.4f, 120) }.Index())
            site.Put(basins[i % 2], x, z, turn, i < 2 ? 1 : 0.7f);
        site.Lamp(-1.6f, 2, -3.6f, new(0.6f, 1.6f, 2), 7, 0.03f);
        site.Lamp(8, 1, 0.6f, new(0.6f, 1.6f, 2), 6, 0.03f);
        site.Lantern(5, -7.6f, reach: 5);
        site.Lantern(2.6f, 3.6f, reach: 5);
        site.Put(Stock.DownedTools, -15.6f, -8.8f, 120);
        site.Put(Stock.CutBlocks[0], -11.6f, -2.6f, 160, 0.7f);
        site.Lantern(-11, -7, reach: 5);
        site.Lamp(21, 1.6f, 5, new(0.9f, 2.2f, 2.8f), 7, 0.03f);
        site.Container(Containers.Sacks, -16.6f, -5, "Quarrymen's sacks", 110).Holding((Resources_Rope, 3), (Resources_Cigars, 1));
        site.Container(Containers.ToolChest, 18, 6.4f, "Quarrymen's tools", 170).Holding((Resources_ScrapMetal, 3), (Resources_DuctTape, 1));

        site.Put(helmetOnRifle, -5, 24, 150).WithRemarks("Verb/LookInto", "SergeantsGrave");
        site.Sunbeam(-4.4f, 23, new(2.2f, 2.3f, 2.3f), reach: 6.5f, width: 1);
        site.Decorate(Stock.Flowers[0], new(-4.2f, 22.6f), 0);
        site.Put(Stock.Bedrolls[0], -8, 18.2f, 100);
        site.Put(Stock.Pots, -6.6f, 16.8f);
        site.Put(roundsBoxes, -7.4f, 23, 120).WithRemarks("Verb/LookInto", "Rounds");
        site.Container(Containers.GreenBox, -8.6f, 21.6f, "Sergeant's rations", 100)
            .Holding((Food_CannedMeat, 2), (Food_Beer, 2), (Resources_WeaponParts, 1));
        site.Put(Stock.Sandbags, -4.4f, 16.4f, 160);
        site.Put(Stock.Candles, -3.6f, 24.4f);
        site.Lantern(1.4f, 17, reach: 5);
        site.Note(26, 1.6f, 21.6f);
        SecondGrave(site);
        site.Take(0, 9, 3);
        site.Cavern(rooms, flora);

        site.Arrive(Scene, new(10, -17), new(5, -6));
        site.Exit(SceneName.MapScene, new(10.8f, -24), new(7, 1.6f));
        return site;
    }

    /// <summary>
    /// Whoever buried the sergeant has kept his place, and his spade. He digs with his back to the way in, a preacher reads over the grave, and a
    /// storeman enters it. For a hero who has met the others one by one they are the first who come together, and one has to be silenced: his bell
    /// heals the others. They can kill one who only holds the key; one who creeps up has one of them less.
    /// </summary>
    private static void SecondGrave(Site site)
    {
        site.Mark(PropModels.OpenGrave, -4.6f, 19.8f, 0);
        site.Spot("Second grave", new(-4.6f, 19.8f), 0, room: 0).Add<NavWall>(pit => pit.Size = new(1.7f, 1, 2.7f)); // wide enough for feet
        site.Put(PropModels.Heap, -6.2f, 20, 10).WithRemarks("Verb/LookInto", "SecondGrave");
        site.Lantern(-5.6f, 18.2f, reach: 5);
        // Out of their sight: whoever searches it has to get up for that, and has just been told to walk low.
        site.Container(Containers.Sacks, 1.4f, 13.4f, "Gravedigger's sack", 250).Holding((Weapons_Shovel, 1), (Resources_Lighter, 1));
        var digger = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Miner), -5.6f, 21.7f, 320, Gravedigger);
        var preacher = Bestiary.Place(Bestiary.Key(Breed.Preacher, Tier.T1), -2.6f, 22.6f, 330, "Gravedigger's clerk");
        var storeman = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Storeman), -2.3f, 20.4f, 280, "Gravedigger's storeman");
        Colleague.Join(digger, preacher, storeman);
    }

    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint hall = plan.Area(3, -1, 3.5f), pocket = plan.Area(-14, -6, 2.5f), pool = plan.Area(18, 2, 2.5f);
        plan.Grow(Sandstone, 1, 2, pocket, pool);
        plan.Grow(Stones, 2, 3, hall);
        plan.Grow(Mushrooms, 2, 3, pool);

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Rat, 2, 2, hall);
        plan.Staff(Breed.Walker, 1, 1, pocket, junior: true);
        plan.Staff(Breed.Crawler, 1, 1, pool);
    }
}
