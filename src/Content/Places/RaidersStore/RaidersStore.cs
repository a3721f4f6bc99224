namespace Tavrel.Content.Places;

/// <summary>The AGR Depot or the Smugglers' Store: a yard by night with a loading ramp, and in it one of the buildings to rob.</summary>
internal sealed class RaidersStore : Place
{
    private static readonly TerrainPalette soil = TerrainPalette.Country with { Grass = Paints.Rgb(0x66805A), Paving = Paints.Rgb(0x8C8C90) };

    private static readonly Region yard = Region.Box(0, 2, 36, 34, round: 5), plot = Region.Box(0, 3.5f, 21, 20),
        road = Region.Way(4, new(2, -60), new(3, -24), new(6, -12));

    private static readonly Model ramp = Stock.Low(() =>
    {
        var kit = new MeshKit().Paint(Paints.Rgb(0x9A968C)).Box(new(0, 0.5f, -0.8f), new(4.4f, 1, 2.4f), 0.04f);
        using (kit.At(new(0, 0.42f, 1.6f), new(21, 0, 0))) kit.Paint(Paints.Steel).Box(default, new(2.4f, 0.1f, 2.8f));
        for (int stripe = 0; stripe < 11; stripe++)
            kit.Paint(Paints.Rgb(stripe % 2 == 0 ? 0xE2BE3C : 0x2A2A2E), 0).Box(new(stripe * 0.4f - 2, 0.92f, 0.41f), new(0.4f, 0.18f, 0.04f));
        return kit;
    }, 4.4f, 1, 4.6f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Smugglers' Store", sceneToLoad = SceneName.TipOffFromRaiders, difficulty = DifficultyLevels.D3,
        _iconsItems = [ItemName.Weapons_Pistol, ItemName.Resources_IronPlate, ItemName.Heal_FirstAidKit, ItemName.Resources_Wiring],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-4, -1);

    protected override Site Build()
    {
        var site = new Site(soil);
        site.Light(hour: 20);
        site.Walkable(yard + (road.Grown(1) & Region.Box(0, 0, 56, 54)));
        site.Paint(GroundCover.Gravel, Region.Box(0, 2, 29, 27, round: 4).Ragged());
        site.Paint(GroundCover.Paving, Region.Box(0, -8, 26, 6) - Region.Patches(3, 0.2f));
        site.Paint(GroundCover.Earth, road);
        site.Row([Stock.WireFence], 2, new(0, -15.4f), new(-18.4f, -15.4f), new(-18.4f, 19.4f), new(18.4f, 19.4f), new(18.4f, -2));

        // A delivery that was never finished.
        site.Put(ramp, -12, -7, 90);
        site.Put(Stock.Lorry, -13, -12, 90);
        site.Put(Stock.Pallets, -13, -7.6f, 10, lift: 1);
        site.Put(Stock.Pallets, -7.4f, -11, 40);
        site.Put(Stock.Tyres, -16, -2);
        site.StreetLamp(-9, -4.4f);

        // The watchman's corner, without the watchman.
        site.Put(Stock.Deckchair, 12.4f, -9.4f, 250);
        site.Hearth(10.6f, -10.4f);
        site.Put(Stock.NoticeBoard, 0, -13.6f).WithRemarks("Verb/Read", "StoreNotice");
        site.Put(Stock.Sandbags, 9, -13.6f);
        site.StreetLamp(1, -6.6f);

        site.Put(Stock.FuelTank, -14.6f, 12, 0);
        site.Put(Stock.Watchtower, -14, 17, 135);
        site.Put(Stock.CableDrum, 14.6f, 14, 30);
        site.Put(Stock.Outhouse, 15.6f, 17.4f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-11.4f, 5), (12.6f, 3), (0, 13.6f)]) site.LampPost(x, z);

        site.Forest(!(yard.Grown(2) + road.Grown(3)), Flora.Pinewood);
        site.Dress(Flora.Wasteground, !plot);
        site.Building<NeighborLocationFromRaiders>();
        site.Noise(new(3, -19), new(15, -4), new(14, 9), new(-6, 16), new(-15, 3));
        site.Arrive(Scene, at: new(4.6f, -16), facing: new(0, 0));
        site.WayOut(new(3, -25), size: new(8, 3), sign: new(-0.6f, -20));
        return site;
    }
}
