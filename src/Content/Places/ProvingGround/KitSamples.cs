/*
 * Registers two sample scenes, a coast and a cave, each laid out only when its scene is built.
 * Coast and Cave describe the ground as regions first, then put things on it, and return the
 * unfinished site. Both then pass through Finish, which completes the site without loot and adds a
 * camera that follows a moving guide.
 */
namespace Tavrel.Content.Places;

/// <summary>What the kit for places can do, to be looked at and copied from: <c>bench places SampleCoast SampleCave</c></summary>
[ContentModule]
public static class KitSamples
{
    public static void Register()
    {
        Catalogue.AddScene("SampleCoast", _ => Finish(Coast()));
        Catalogue.AddScene("SampleCave", _ => Finish(Cave()));
    }

    private static Site Coast()
    {
        var site = new Site(TerrainPalette.Country with { PavingStyle = PavingStyle.Cobbles, Grass = Paints.GrassLush }, size: 112);
        Region land = Region.Box(0, 0, 64, 56, round: 8).Ragged(), street = Region.Line(5, new(-30, 0), new(14, 0)) + Region.Circle(0, 0, 6);
        Region jungle = Region.Circle(-24, -20, 14), sea = Region.Box(60, 0, 72, 200).Ragged(1.5f);
        site.Light(hour: 11);
        site.Walkable(land);
        site.Water(sea, Flora.Coast, beach: 6, isStill: false);
        // The two cliffs are stepped: before the edges are made ragged, this one begins at z = 44
        // - 20 = 24 and the next at 50 - 20 = 30.
        site.Cliff(Region.Box(-20, 44, 80, 40).Ragged(1.5f));
        site.Cliff(Region.Box(-24, 50, 76, 40).Ragged(1.5f), height: 2);
        site.Chasm(Region.Way(5, new(6, 26), new(9, 17), new(5, 10)).Ragged(0.5f));
        // The bridge crosses at the chasm's middle point, (9, 17), so the two have to be moved
        // together.
        site.Bridge(new(4, 17), new(12, 17));
        site.Paint(GroundCover.Paving, street);

        site.Put(Stock.Fountain, 0, 0);
        site.Put(Stock.Shops[0], -9, 5.4f);
        site.Put(Stock.Cottages[1], -15, 5.2f);
        site.Put(Stock.Van, -19, -1, 80);
        site.Put(Stock.Stalls[0], 1, 4.6f);
        site.StreetLamp(-5.4f, 3);
        site.Put(Stock.UpturnedHull, 20, 2, 30);
        site.Put(Stock.Parasol, 20, -6);
        // Houses stand three to a row, by whole-number division. Index 4, the parlour, gets x =
        // -26 + 1 * 5 = -21 and z = 20 - 1 * 5 = 15.
        foreach (var (index, parts) in new[] { Masonry.Brick, Masonry.Concrete, Masonry.Steel, Masonry.Laboratory, Masonry.Parlour }.Index())
            new House(site, parts, -26 + index % 3 * 5, 20 - index / 3 * 5, "+w+d+", "|. t|", "+ + +", "|. t|", "+d+-+").Put(Stock.Bunk, -0.1f, 0.2f);
        site.Ruin(2, -18, 6, 6);

        // Trees fill what is not land, and the circle adds a clump inside it. The sea is taken
        // away last, so that neither part brings trees within 8 of the water.
        site.Forest((!land + Region.Circle(-22, -12, 5)) - sea.Grown(8), Flora.Rainforest);
        site.Dress(Flora.Rainforest, jungle);
        site.Dress(Flora.Coast, sea.Grown(10));
        // Meadow takes whatever the two lines above leave over; a change to either region has to
        // be made here too.
        site.Dress(Flora.Meadow, !(jungle + sea.Grown(10)));
        return site;
    }

    private static Site Cave()
    {
        var site = new Site(TerrainPalette.Cave with { Rock = Paints.Rgb(0x7C7490), Mud = Paints.Rgb(0x4C4450) }, size: 80);
        // The way starts, turns and ends in the middles of the three circles, which makes one
        // connected cave of them.
        var rooms = Region.Circle(-12, 8, 8) + Region.Circle(12, 6, 7) + Region.Circle(0, -12, 6)
            + Region.Way(3.6f, new(-12, 8), new(0, 12), new(12, 6), new(10, -8), new(0, -12));
        site.Light(indoors: new(0.07f, 0.07f, 0.1f));
        // The pool lies 2.8 from the middle of the second room; with its radius of 3 and beach of
        // 1 it reaches 6.8, just inside the room's 7.
        site.Water(Region.Circle(14, 8, 3), Flora.Underground, beach: 1);
        site.Cavern(rooms.Ragged(0.7f), Flora.Underground);
        site.Put(Stock.Crystals[0], -14, 11);
        site.Lamp(-14, 1.5f, 11, new(2.4f, 1.2f, 3.6f), 8);
        site.Hearth(0, -12);
        site.Lantern(9, 5, reach: 7);
        site.Lantern(0, 11, reach: 6);
        return site;
    }

    private static void Finish(Site site)
    {
        site.Finish(hasLoot: false);

        // The camera goes once around with a guide whom nobody sees.
        var guide = new SceneObject("Guide");
        guide.Add<PathMover>(way => { way.Points = [new(-14, 0, 8), new(0, 0, 12), new(12, 0, 6), new(0, 0, -12), default]; way.Speed = 2; })
            .StartMoving();
        // The offset is about 21 units straight back along a view of pitch 45 and yaw 315, which
        // keeps the guide in the middle. Change the angles and the offset has to follow.
        new SceneObject("Camera") { Position = new(10.5f, 15, -10.5f) }.Add<Camera>().Object.Add<FollowTarget>(rig =>
        {
            rig.target = guide;
            rig.offset = new(10.5f, 15, -10.5f);
            rig.flagSnap = true;
            rig._rotation = new(45, 315, 0);
            rig._field = 30;
        });
    }
}
