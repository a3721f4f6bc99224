/*
 * Describes one robbery location: its map entry, its ground and the models made for it. Build
 * works from the ground up, laying surfaces and fence, then the loading dock, the watchman's
 * corner and the yard's clutter, and last the forest, the building, the noises and the ways in and
 * out. The regions for yard, plot and road are shared by several of these steps, so a change to
 * one moves walking area, paint and trees together. Dock, Ramp and Gallows draw the meshes for the
 * three models.
 */
namespace Tavrel.Content.Places;

/// <summary>The AGR Depot or the Smugglers' Store: a yard by night with a loading ramp, and in it one of the buildings to rob.</summary>
internal sealed class RaidersStore : Place
{
    private static readonly TerrainPalette soil = TerrainPalette.Country with { Grass = Paints.Rgb(0x66805A), Paving = Paints.Rgb(0x8C8C90) };

    private static readonly Region yard = Region.Box(-1, 1, 30, 28, round: 4), plot = Region.Box(0, 3.5f, 20, 17),
        road = Region.Way(4, new(2, -60), new(3, -20), new(2, -8));

    /// <summary>
    /// The sizes are given apart from the meshes; the dock's 4.4, 1 and 3 repeat the block drawn in
    /// Dock.
    /// </summary>
    private static readonly Model dock = Stock.Low(Dock, 4.4f, 1, 3), ramp = Stock.Low(Ramp, 3, 0.6f, 2),
        gallows = Stock.Tall(Gallows, 0.2f, 2, 0.2f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Smugglers' Store", sceneToLoad = SceneName.TipOffFromRaiders, difficulty = DifficultyLevels.D3,
        _iconsItems = [ItemName.Weapons_Pistol, ItemName.Resources_IronPlate, ItemName.Heal_FirstAidKit, ItemName.Resources_Wiring],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-3, -3);

    protected override Site Build()
    {
        var site = new Site(soil);
        site.OpenSky().Paint = new(0.9f, 0.98f, 1.14f);
        // The road runs out to z = -60, but the box cuts walking off at z = -23, shortly behind
        // the way out at -21.
        site.Walkable(yard + (road.Grown(1) & Region.Box(0, 0, 56, 46)));
        site.Paint(GroundCover.Gravel, Region.Box(-1, 2, 27, 24, round: 4).Ragged());
        site.Paint(GroundCover.Earth, road);
        site.Paint(GroundCover.Paving, Region.Box(-2, -6, 22, 8));
        // The fence runs 0.4 outside the yard's edges. It is left open between its first and last
        // points, where the road comes in at about x = 2.5.
        site.Row([Stock.WireFence], 2, new(-0.4f, -13.4f), new(-16.4f, -13.4f), new(-16.4f, 15.4f), new(14.4f, 15.4f), new(14.4f, -2));

        // A delivery that was never finished, under the one bulb.
        site.Put(dock, -5.2f, -6.6f);
        // Dock and ramp meet at x = -3: the dock reaches -5.2 + 2.2 and the ramp -1.5 - 1.5. The
        // angle of 0 keeps the high end towards the dock.
        site.Put(ramp, -1.5f, -6.6f, 0);
        site.Put(gallows, -3.4f, -4.9f);
        // The light is separate from the gallows model. It sits 1.3 from the post in z because the
        // bulb hangs 1.25 out on the arm, so moving the gallows means moving this too.
        site.Lamp(-3.4f, 3.2f, -6.2f, new(3.8f, 2.5f, 0.9f), 6.5f, flicker: 0.04f);
        site.Put(Stock.Lorry, -10.4f, -6.6f, 270);
        // The lift of 1 is the height of the dock, on which this and the next two loads stand.
        site.Put(RaidModels.All["Load"], -6.4f, -6, 8, lift: 1);
        site.Put(RaidModels.All["Cartons"], -5, -5.7f, 30, lift: 1);
        site.Put(RaidModels.All["Sacks"], -6.6f, -7.5f, lift: 1);
        site.Put(Stock.Pallets, -6, -9.6f, 40);
        site.Put(Stock.Barrow, -2.6f, -9, 70);
        site.Put(Stock.Tyres, -14, -2);

        // The watchman's corner. He comes with the building.
        site.Put(Stock.Deckchair, 7, -7, 220);
        site.Put(RaidModels.All["Stove"], 5.6f, -5.9f, 150);
        site.Lamp(5.9f, 0.9f, -6.5f, new(1.9f, 1, 0.4f), 3.6f, flicker: 0.08f);
        site.Put(Stock.NoticeBoard, 4.6f, -7.6f, 160).WithRemarks("Verb/Read", "StoreNotice");
        site.Note(24, 8.4f, -5.2f);
        site.Put(Stock.Sandbags, 6.6f, -12.4f);

        site.Put(Stock.FuelTank, -13, 8, 90);
        site.Put(Stock.Watchtower, -13, 13, 135);
        site.Put(Stock.ShippingContainers[2], -13.4f, 2, 0);
        site.Put(Stock.CableDrum, 12, 9, 30);
        site.Put(Stock.Outhouse, 12.4f, 13.4f);

        // Trees keep 2 away from the yard and 3 from the road along its whole length, also where
        // nobody can walk.
        site.Forest(!(yard.Grown(2) + road.Grown(3)), Flora.Pinewood);
        // The plot and the paved strip before it stay bare; the box repeats the one painted as
        // paving above.
        site.Dress(Flora.Wasteground, !(plot + Region.Box(-2, -6, 22, 8)));
        site.Building<NeighborLocationFromRaiders>();
        site.Noise(new(3, -16), new(12, -5), new(12, 6), new(-5, 13), new(-12, -10));
        site.Arrive(Scene, at: new(1, -9.6f), facing: new(1, 0));
        site.WayOut(new(3, -21), size: new(8, 3), sign: new(-0.6f, -16), "PAY LATER/STORE");
        return site;
    }

    private static MeshKit Dock()
    {
        var kit = new MeshKit().Paint(Paints.Stone).Block(0, 0, 0, 4.4f, 1, 3, 0.04f);
        // Eleven stripes of 0.4 cover the 4.4 of the front, from x = -2 to 2, with mustard at both
        // ends. They stand out 0.01 above the block and 0.02 before it, so that no faces coincide.
        for (int stripe = 0; stripe < 11; stripe++)
            kit.Paint(stripe % 2 == 0 ? Paints.Mustard : Paints.Tyre, 0).Block(stripe * 0.4f - 2, 0.8f, 1.42f, 0.4f, 0.21f, 0.2f);
        return kit.Both(() => kit.Paint(Paints.Tyre).Tube(new(1.2f, 0.4f, 1.5f), new(1.2f, 0.4f, 1.7f), 0.34f, 0.34f, 8));
    }

    /// <summary>The ramp rises towards -X.</summary>
    private static MeshKit Ramp()
    {
        var kit = new MeshKit().Paint(Paints.Stone * 0.9f).Slab(2, new(-1.5f, 0), new(1.5f, 0), new(-1.5f, 1));
        // Moves the origin to the middle of the slope and tilts it: a rise of 1 over 3 is 18.4
        // degrees. Treads and edges can then be laid as if on flat ground, until the block ends.
        using (kit.At(new(0, 0.5f, 0), new(0, 0, -18.4f)))
        {
            for (int tread = -3; tread <= 3; tread++) kit.Paint(Paints.Iron).Block(tread * 0.4f, 0, 0, 0.1f, 0.04f, 1.6f);
            // The slope is 3.16 long, the root of 3 * 3 + 1 * 1, so edges of 3.1 just fit on it.
            kit.Paint(Paints.Mustard).Block(0, 0, 0.93f, 3.1f, 0.08f, 0.16f).Block(0, 0, -0.93f, 3.1f, 0.08f, 0.16f);
        }
        return kit;
    }

    /// <summary>
    /// The arm reaches from z = -0.15 to 1.35, and cord and bulb hang near its end at 1.25. The
    /// bulb only glows; Build sets the lamp that belongs to it.
    /// </summary>
    private static MeshKit Gallows() => new MeshKit().Paint(Paints.PlankDark).Block(0, 0, 0, 0.18f, 3.7f, 0.18f)
        .Block(0, 3.5f, 0.6f, 0.12f, 0.12f, 1.5f)
        .Tube(new(0, 2.8f, 0), new(0, 3.5f, 0.7f), 0.05f, 0.05f, 4).Paint(Paints.Tyre).Post(0, 3.1f, 1.25f, 0.02f, 0.4f)
        .Shine(Paints.LampLight).Blob(new(0, 3, 1.25f), new(0.26f, 0.3f, 0.26f), 0, 0);
}
