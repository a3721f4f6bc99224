/*
 * Builds closed rooms and furnishes them, and returns the region that their floors cover. Each
 * call of the local function Room lays floor, low walls and perhaps a lamp at once, adds its area
 * to floors, and hands back a function that places models in that room. So a room is always made
 * before its furniture, and floors is complete only after the last one.
 */
namespace Tavrel.Content.Places;

/// <summary>What lies behind the walls: rooms that were shut for good, each as its shift left it. The rock is cut open and shows them, and nobody gets in.</summary>
internal sealed partial class BunkerNine
{
    /// <summary>
    /// Colours of light for Room, which uses 0.55 of them: the 2.4 of cold becomes 1.32.
    /// </summary>
    private static readonly Vector3 cold = new(0.9f, 1.7f, 2.4f), glow = new(3, 1.2f, 0.5f), violet = new(2, 0.9f, 2.6f);

    /// <returns>Their floors.</returns>
    private static Region SealedRooms(Site site)
    {
        // Room adds to this captured variable, so it starts as the empty region.
        var floors = Region.Nowhere;

        // South of the lobby.
        var sleep = Room(-27, -44.1f, 4, 3, cold);
        foreach (float x in (float[])[1.2f, 3.3f, 5.4f]) sleep(Stock.Bunk, x, 2.4f, 180);
        sleep(Stock.LockerRow, 6.6f, 4.9f, 270);
        var typists = Room(-16, -44.1f, 5, 3, isTiled: true);
        // The remainder gives the column and the division the row: desks at 1.8, 4.8 and 7.8, in
        // rows at 1.9 and 4.2. The other loops here lay out their grids the same way.
        for (int desk = 0; desk < 6; desk++) typists(Stock.OfficeDesk, 1.8f + desk % 3 * 3, 1.9f + desk / 3 * 2.3f, 180);
        var overflow = Room(-3, -44.1f, 4, 3);
        // pile * 7 is worked out before % 3, so the variants go 0, 1, 2 and round again. Seven
        // piles stand in each of two rows.
        for (int pile = 0; pile < 14; pile++) overflow(piles[pile * 7 % 3], 0.9f + pile % 7 * 1.02f, 3.4f + pile / 7 * 1.3f, pile * 50);
        overflow(Stock.MailSacks, 1.6f, 1.6f, 160);
        overflow(Stock.Ladder, 5.6f, 1.4f, 70);
        var exchange = Room(15, -44.1f, 5, 3, cold);
        foreach (float x in (float[])[2, 5, 8]) exchange(Stock.ControlDesk, x, 1.6f, 180);
        exchange(Stock.CableDrum, 2, 4.4f, 30);
        exchange(Stock.Genset, 7, 4.5f, 200);

        // Between the yellow way and the red one.
        var boilers = Room(-21.9f, -24, 4, 3, glow);
        boilers(Stock.FuelTank, 3, 1.6f, 90);
        boilers(Stock.FuelTank, 3, 4, 90);
        boilers(Stock.Pipeline, 6.6f, 3, 0);
        var records = Room(-19, -33, 6, 3, isTiled: true);
        // Shelves 1, 4 and 7 are bookcases. With four to a row they fall into different columns,
        // so the two rows do not match.
        for (int shelf = 0; shelf < 8; shelf++) records(shelf % 3 == 1 ? Stock.Bookcase : Stock.FilingCabinets, 1.7f + shelf % 4 * 2.8f, 1 + shelf / 4 * 2, 180);
        var parlour = Room(-12, -22, 4, 3, isTiled: true);
        parlour(Stock.Piano, 2, 1, 180);
        parlour(Stock.Rug, 4.4f, 3.2f, 0);
        parlour(Stock.Armchair, 3, 4, 40);
        parlour(Stock.Sofa, 6, 1.6f, 180);

        // Between the red one and the green one, and east of that.
        var baths = Room(1.9f, -30, 4, 3, cold, isTiled: true);
        foreach (float x in (float[])[1.6f, 3.6f, 5.6f]) baths(Stock.Bathtub, x, 2, 0);
        baths(Stock.Washing, 4, 4.7f, 90);
        var garden = Room(12, -24, 4, 4, violet);
        for (int bed = 0; bed < 6; bed++) garden(Stock.VegetableBeds[bed % 3], 2.2f + bed % 2 * 3.4f, 1.5f + bed / 2 * 2.4f, 0);
        var stores = Room(25.9f, -24, 4, 4);
        stores(Stock.ShippingContainers[0], 5, 1.8f, 90);
        stores(Stock.ArmyBoxes, 2, 4.4f, 200);
        stores(Stock.Pallets, 4.6f, 5, 20);
        stores(Stock.BlueBarrel, 6.6f, 5.4f, 0);
        stores(Stock.BlueBarrel, 6.4f, 6.3f, 0);

        // Round the stacks.
        var cinema = Room(-29, -7, 5, 4, cold);
        cinema(Stock.DarkDisplay, 5, 0.5f, 180);
        // Three rows of four, the last at 6.2 of the room's 8, all facing the display on the north
        // side.
        for (int chair = 0; chair < 12; chair++) cinema(Stock.Chair, 2.3f + chair % 4 * 1.8f, 3 + chair / 4 * 1.6f, 0);
        var sorting = Room(17, -8.6f, 5, 3, glow);
        sorting(Stock.Conveyor, 4, 2, 90);
        sorting(Stock.MailSacks, 8, 2, 100);
        sorting(Stock.MailSacks, 7.4f, 4.4f, 220);
        var canteen = Room(-7, 22, 6, 4, isTiled: true);
        for (int table = 0; table < 4; table++) canteen(Stock.PicnicTable, 3 + table % 2 * 5, 2 + table / 2 * 3.4f, 0);
        canteen(Stock.VendingMachine, 11, 0.8f, 180);
        var ward = Room(16, 21, 5, 3, violet, isTiled: true);
        foreach (float x in (float[])[1.6f, 3.6f, 5.6f]) ward(Stock.SpecimenTank, x, 1.2f, 180);
        ward(Stock.LabBench, 5, 4.2f, 180);
        return floors;

        // Its north-west corner, and how many plates of two metres it has. What stands in it is measured from that corner. Most are lit from the corridor only.
        Action<Model, float, float, float> Room(float west, float north, int columns, int rows, Vector3? light = null, bool isTiled = false)
        {
            var parts = Masonry.Concrete;
            // z falls towards the south, so half the depth is taken off north. The first room, 4
            // by 3 plates from (-27, -44.1), is 8 by 6 with its middle at (-23, -47.1).
            Vector2 size = new(columns * House.Cell, rows * House.Cell), middle = new(west + size.X / 2, north - size.Y / 2);
            // Plates go row by row from the north-west corner, each centred 1 in from its edges.
            // In a room of four columns plate 5 lies in the second column and second row, 3 east
            // and 3 south. These steps of 2 have to match House.Cell, from which the size comes.
            for (int i = 0; i < columns * rows; i++)
                site.Decorate(isTiled ? parts.Tiles : parts.Floor, new(west + 1 + i % columns * 2, north - 1 - i / columns * 2), 0, tint: i % 5 * 0.02f).CastsShadow = false;
            // Walls stand on the edge lines of the floor, one piece to a plate: here north and
            // south, and below, turned by 90 degrees, west and east.
            for (int i = 0; i < columns; i++)
                foreach (float z in (float[])[north, north - size.Y]) site.Decorate(parts.LowWall, new(west + 1 + i * 2, z), 180).CastsShadow = false;
            for (int i = 0; i < rows; i++)
                foreach (float x in (float[])[west, west + size.X]) site.Decorate(parts.LowWall, new(x, north - 1 - i * 2), 90).CastsShadow = false;
            // Without a light the room gets no lamp of its own. The reach is 0.8 of the longer
            // side, so 6.4 for a room of 8 by 6.
            if (light is { } lit) site.Lamp(middle.X, 2.2f, middle.Y, lit * 0.55f, MathF.Max(size.X, size.Y) * 0.8f, 0.03f);
            // The region goes 0.2 past the floor on every side, so it takes in the line on which
            // the walls stand.
            floors += Region.Box(middle.X, middle.Y, size.X + 0.4f, size.Y + 0.4f);
            // Furniture is given as metres east and south of the corner, so both numbers are
            // positive inside the room, and south is subtracted because z grows northwards.
            return (model, east, south, turn) => site.Decorate(model, new(west + east, north - south), turn);
        }
    }
}
