/*
 * Lays out a beach between a cliff in the west and the sea in the north. The static regions at the
 * top say where there is sea, rock, path and walkable ground. Build puts these on a new Site, then
 * hands that Site to one helper for each part of the beach, and ends with the plants and the ways
 * in and out. Positions are plain x and z figures, with z growing towards the sea. Nothing ties a
 * prop to its region but these numbers, so whoever moves one must move the other.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Cold Beach: Tony's numbered holes, Mr Penny's table, and bathers in the wrong weather. The sea lies north.</summary>
internal sealed partial class ColdBeach : Place
{
    public static readonly Model Pit = new(Hole);

    private static readonly Model netTally = Lettering.Board("NETS OUT 1/NETS IN 0", Paints.Weathered, Paints.Navy, 0.16f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Cold Beach", nameKey = LocationNameKey.ColdBeach, sceneToLoad = SceneName.ColdBeach, difficulty = DifficultyLevels.D2,
        _iconsItems = [Resources_GoldBar, Food_Coconut, Resources_ScrapMetal, Resources_Cloth, Food_CannedFish],
    };

    public override int MinLevel => 8;

    /// <summary>Pale gold sand, blue-green marram and slate, here and at Sea Gifts: each is told from the next also in mist.</summary>
    public static readonly TerrainPalette Soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x5E8458), GrassLush = Paints.Rgb(0x4A7656), GrassDry = Paints.Rgb(0x94985C), Sand = Paints.Rgb(0xDCC08A),
        Rock = Paints.Rgb(0x6E7A86), Water = (Paints.Rgb(0x84C0BA), Paints.Rgb(0x4A929C), Paints.Rgb(0x306A84)),
    };

    /// <summary>
    /// Both boxes are given by middle and size, so the shore lies near z = 64 - 48 = 16 and the
    /// foot of the cliff near x = -62 + 25 = -37, give or take the ragged edge.
    /// </summary>
    private static readonly Region sea = Region.Box(0, 64, 240, 96).Ragged(1), bluff = Region.Box(-62, 0, 50, 70).Ragged();
    private static readonly Region path = Region.Way(1.8f, new(-14, -62), new(-15, -34), new(-18, -18), new(-16, -4));

    /// <summary>
    /// The path joins after Ragged, so roughening can't pinch the way in. The last box then clips
    /// the whole to x within 42 and z within 38 of the middle, and the path's southern end, which
    /// runs on to z = -62, can be seen but not walked. Static fields are set in the order they are
    /// written, so path must stay above this one.
    /// </summary>
    private static readonly Region open = ((Region.Box(0, 6, 76, 24, round: 8) + Region.Circle(-20, -14, 8) + Region.Circle(8, -12, 8)
        + Region.Circle(26, -10, 7)).Ragged(0.8f) + path.Grown(1.8f)) & Region.Box(0, 0, 84, 76);

    public override Postcard Postcard => new(11.4f, 11.4f, Hour: 16, Turn: 15);

    protected override Site Build()
    {
        var site = new Site(Soil, size: 124);
        site.OpenSky();
        site.Walkable(open);
        site.Water(sea, Flora.Coast, beach: 15, isStill: false);
        site.Cliff(bluff, height: 3.2f);
        // The 15 is the width of the beach given to Water, so that earth gives way to sand. With
        // the shore near z = 16 the cut falls near z = 1. The path ends at z = -4, and the cut
        // bites once either of them is moved.
        site.Paint(GroundCover.Earth, path - sea.Grown(15));
        // Taking the patches away leaves gaps in the paving, which lies under Mr Penny's corner in
        // Promenade.
        site.Paint(GroundCover.Paving, Region.Box(-21, -13, 9, 6, round: 1) - Region.Patches(3, 0.15f));

        Promenade(site);
        Diggings(site);
        Bathers(site);
        Outfall(site);
        NetShed(site);
        site.Names(("Diggings", -26, 5), ("Huts", 8, -7), ("Landing", -15, 20));
        Furnish(site);

        // One bather has moved as far from the water as the ground allows.
        site.Put(huts[0], -21.2f, -18.2f, 160);
        // Goes with the hut just above, a second copy of the one that begins the row in Bathers.
        site.Put(Stock.Deckchair, -19.2f, -17.4f, 150);

        // Plants go wherever none of these regions lies. The path is named again because open has
        // lost its southern end to the clip. The sea is grown by 12 and not by the beach's 15,
        // which lets dune plants come 3 down onto the sand.
        site.Forest(!(open + path.Grown(2) + sea.Grown(12)), Dunes);
        site.Dress(Dunes, density: 0.5f);
        site.Overtimer(new(28, -10), new(32, 8));

        // Arrive comes before Driveway and Landing, as both take the place that it returns.
        var place = site.Arrive(SceneName.ColdBeach, new(-16.6f, -22), new(-16, -8));
        site.Driveway(place, from: new(-15, -33), to: new(-15.4f, -25));
        // Starts on the sand at z = 13 and ends at z = 25, some 9 beyond the shore. The boat in
        // Landing stops at z = 19, alongside it and 1.8 to the east, so the two belong together.
        site.Bridge(new(-15, 13), new(-15, 25));
        site.Put(Stock.Bollard, -17, 13.4f);
        site.Landing(place, from: new(-13.2f, 40), to: new(-13.2f, 19));
        // Reaches from z = -37 to z = -33, inside the walkable ground, and the driveway begins
        // just at its northern edge. The arrival point at z = -22 is well clear of it.
        site.WayOut(new(-15, -35), new(8, 4), sign: new(-18.6f, -27), "WARM BED/COLD BEACH");
        return site;
    }

    /// <summary>Mr Penny has taken the only table that is out of the wind.</summary>
    private static void Promenade(Site site)
    {
        site.Put(Stock.Stalls[1], -23, -10.6f, 170);
        site.Person(TypeCharacter.Penny, -21.4f, -12.4f, 140).Trades<TraderTrigger, TraderUI>(TraderUI.TraderKind);
        site.Put(Stock.Bicycle, -25.4f, -12, 60);
        site.StreetLamp(-19.6f, -10.4f);
        site.Put(Stock.NoticeBoard, -13.4f, -7, 170).WithRemarks("Verb/Read", "TideTable");
        site.Put(Stock.PhoneBox, -26, -15.6f, 110).Answers("ColdBeach", TypeCharacter.Adventurer, lines: 5);
    }

    /// <summary>The Company's safe is somewhere under here.</summary>
    private static void Diggings(Site site)
    {
        // The order counts: a hole's place in this list picks its peg, so pegs needs at least as
        // many entries as there are holes here. Turning by 50 for each index gives 0 to 350 for
        // the eight, and no two pits lie the same way round.
        foreach (var (index, (x, z)) in new[] { (-26f, 5f), (-23, 9), (-28.6f, 9.4f), (-20, 3), (-30, 2), (-24, 0.4f), (-9, 4), (-6, 9) }.Index())
        {
            Dig(site, new(x, z), index * 50);
            // The peg stands at a fixed offset and turn from the hole, while the small board
            // within the pit's own mesh turns with the pit.
            site.Put(pegs[index], x - 0.7f, z + 1, 135);
        }
        site.Person(TypeCharacter.TonyPickaxe, -24.6f, 5.4f, 250).Chats(TonysLine.Name);
        site.Point("TonyHeroPoint", new(-22.4f, 5));
        site.Put(Stock.Tent, -32, -1.6f, 130);
        site.Put(Stock.Barrow, -21, 7, 40);
        site.Lantern(-27.6f, 6.6f);
    }

    /// <summary>An open hole, round which one walks.</summary>
    private static void Dig(Site site, Vector2 at, float turn)
    {
        // The pit is mere decoration, so blocking the walker and claiming the ground are calls of
        // their own. Both use 1.2, to take in the ring of spoil, whose heaps are centred 0.9 out;
        // change them together with Hole.
        site.Decorate(Pit, at, turn);
        site.Bar(at, new(1.2f));
        site.Take(at.X, at.Y, 1.2f);
    }

    /// <summary>Bathers who have paid for the whole season.</summary>
    private static void Bathers(Site site)
    {
        site.Put(Stock.Parasol, 10, 10, scale: 1.5f);
        foreach (var (x, z, turn) in new[] { (8.4f, 8.6f, 10f), (11.6f, 8.4f, 350), (18, 10, 20), (24, 7, 340), (2, 11, 0) })
            site.Put(Stock.Deckchair, x, z, turn);
        site.Put(Stock.Parasol, 19.4f, 11, 40);
        site.Put(Stock.Watchtower, 30, 11, 200);
        site.Put(Stock.Buoy, 35, 7);
        site.Dancer(new(17, 2), sword: new(9, -12));
        site.Put(Stock.UpturnedHull, 0, 1, 70);
        // The row grows eastwards with the array: hut 0 stands at x = 4, hut 1 at 6.4. A hut 4
        // would come to 13.6, close by the lamp post at 14.
        for (int hut = 0; hut < huts.Length; hut++) site.Put(huts[hut], 4 + hut * 2.4f, -6.6f);
        site.Put(Stock.Van, 26, -9, 65).WithRemarks("Verb/Read", "IceCreamVan");
        site.Put(Stock.PicnicTable, 10, -14, 20);
        site.Put(Stock.Dustbins, 22, -12);
        site.LampPost(14, -5);
        site.NowAndThen("gull", 12, 16, seconds: 9);
    }

    /// <summary>Where Saint Ada's drains reach the sea.</summary>
    private static void Outfall(Site site)
    {
        // Comes out at the foot of the cliff, x = -37, and ends at z = 18, just past the shore.
        site.Row([Stock.Pipeline], 2, new(-37, 11), new(-33, 12), new(-32, 18));
        site.Point("Outfall", new(-34.6f, 9));
    }

    /// <summary>The nets are mended. The boat that they belonged to isn't back yet.</summary>
    private static void NetShed(Site site)
    {
        // The strings draw the ground plan row by row, and must stay equally long. What goes in
        // through shed.Put is placed from the shed itself, but the chest, lantern and tally board
        // have positions on the site and must be moved by hand along with it.
        var shed = new House(site, Timber.Parts, 33, 2.6f, "+-+-+", "|. .|", "+   +", "w. .|", "+d+-+");
        shed.Roof(Roofs.Boards);
        shed.Put(Stock.Net, 0.5f, -0.2f);
        site.Container(ToolChest, 36.2f, -0.6f, "Net shed", 270, tier: 2).Treasures((Weapons_Pitchfork, 1), (Food_CannedFish, 2));
        shed.Put(Stock.Pails[0], 0, 0.4f);
        site.Lantern(36.3f, 1.6f, reach: 4);
        site.Put(netTally, 32.4f, -2.2f, 160).WithRemarks("Verb/Read", "NetTally");
    }

    /// <summary>A dark pit with its spoil and a numbered peg.</summary>
    private static MeshKit Hole()
    {
        var kit = new MeshKit(44);
        // Pairs are height and radius. Nothing is dug: this is a dark disc that lies 0.05 above
        // the ground, with a rim 0.72 wide sloping up to it.
        kit.Paint(Paints.Rgb(0x4E4638)).Lathe(9, (0, 0.72f), (0.05f, 0.7f), (0.05f, 0));
        // Steps of 0.8 radians take the six heaps from 0 to 4, about 230 degrees, and leave the
        // rest of the ring open. The peg at x = -0.9 stands in that gap, at about 4.7 radians.
        for (int heap = 0; heap < 6; heap++)
            kit.Paint(Paints.Rgb(0xB0A68C))
                .Blob(new(MathF.Sin(heap * 0.8f) * 0.9f, 0.03f, MathF.Cos(heap * 0.8f) * 0.9f), new(0.7f, kit.Dice(0.2f, 0.45f), 0.7f));
        kit.Paint(Paints.Plank).Tube(new(-0.9f, 0, 0), new(-0.9f, 0.7f, 0), 0.03f, 0.03f, 4);
        return kit.Paint(Paints.Paper).Box(new(-0.9f, 0.7f, 0), new(0.34f, 0.24f, 0.04f));
    }
}
