namespace Tavrel.Content.Places;

/// <summary>Nine doors. Each cottage has a stove, a table for two and a bed, and number seven has no dust on its step.</summary>
internal sealed partial class ShiftEnd
{
    private const float Aside = 14;

    private static readonly float[] westSide = [-24, -14, -4, 6, 16], eastSide = [-20, -8, 1, 16];

    /// <summary>Where each family's table stands, from number one on.</summary>
    private static Vector2 Table(int number) => number <= westSide.Length ? new(-Aside, westSide[number - 1] - 0.9f)
        : new(Aside, eastSide[number - westSide.Length - 1] - 0.9f);

    private static void Cottages(Site site)
    {
        foreach (var (i, z) in westSide.Index()) Cottage(site, i + 1, new(-Aside, z), isEast: false);
        foreach (var (i, z) in eastSide.Index()) Cottage(site, i + 1 + westSide.Length, new(Aside, z), isEast: true);
        foreach (float z in (float[])[-29, -19, -9, 1, 11]) site.Fence(new(-18.4f, z), new(-10.6f, z));
        foreach (float z in (float[])[-26, -2.6f]) site.Fence(new(10.6f, z), new(18.4f, z));
        foreach (var (x, z) in new[] { (-3.6f, -26f), (3.6f, -14), (-3.6f, -2), (3.6f, 4), (-3.6f, 12.2f) }) site.StreetLamp(x, z, x < 0 ? 90 : 270);

        // The back shift digs perfect rows, and sows nothing.
        for (int row = 0; row < 3; row++) site.Put(Stock.VegetableBeds[0], 20.6f, 12.4f + row * 2, 90);
        site.Put(Stock.VegetableBeds[1], -19.6f, 6, 90);
        site.Put(Stock.Outhouse, -20.4f, -15, 120);
        site.Put(Stock.Outhouse, 20.4f, -20, 220);
        site.Put(Stock.Bicycle, -9.4f, -20.6f, 20);
        foreach (var (x, z, turn) in new[] { (-9f, -12f, 75f), (9.6f, -14, 105), (-9.2f, 0.8f, 80), (9.4f, 12.6f, 95) })
            site.Put(Stock.Washing, x, z, turn);
        site.Mark(outAtSix, 0.2f, -21, 135, lift: 0.03f);
        site.Mark(homeAtTwo, 1.2f, 11, 135, lift: 0.03f);
        site.Mark(hopscotch, 0.6f, -5.4f, 20, lift: 0.03f);
        site.Put(Stock.Well, -4.6f, -12.6f, 110);
        site.Put(Stock.Pails[0], -3.4f, -11, 40);
        site.Put(Stock.Bench, 4.2f, -12, 270);
        site.Put(Stock.Barrow, 3.8f, -19.6f, 200).Conceals("BuildersBarrow", ItemName.Weapons_NailGun, ItemName.Food_Sandwich, reach: 2);
        site.Put(milk, -3.3f, -28.6f, 150).WithRemarks("Verb/Read", "MilkSlate");
        site.Put(Stock.NoticeBoard, 4, -32.4f, 150).WithRemarks("Verb/Read", "NineDoors");
        site.Put(Stock.PhoneBox, 5.6f, -27, 250);
    }

    /// <summary>
    /// A path from each door to the street, with a gate that has been left open and dahlias on either side. Down the street go the prints of eight
    /// pairs of boots, black from the pit and in step.
    /// </summary>
    private static void FrontGardens(Site site)
    {
        foreach (var (x, z) in westSide.Select(z => (-1f, z)).Concat(eastSide.Select(z => (1f, z))))
        {
            float path = z - 1;
            site.Paint(GroundCover.Earth, Region.Line(1.3f, new(x * 2.7f, path), new(x * 10.6f, path)));
            foreach (float side in (float[])[-1, 1])
            {
                if (site.HasRoom(x * 4.2f, path + side * 2.1f, 0.8f)) site.Put(Stock.Fences[0], x * 4.2f, path + side * 2.1f, 90);
                foreach (float along in (float[])[5.4f, 7.9f])
                    if (site.HasRoom(x * along, path + side * 1.2f, 0.5f))
                        site.Decorate(dahlias[(int)(z + 40 + along) % dahlias.Length], new(x * along, path + side * 1.2f), 0);
            }
        }
        foreach (var (tree, z) in new[] { (2, -20.4f), (0, -9.2f), (2, 1), (0, 9.4f) }) site.Put(Stock.Oaks[tree], -5, z, z * 50, 0.62f);
        site.Lay(inStep, 3, new(0, -33), new(0, 27));
    }

    /// <summary>Of the other eight, each on a pay packet. He kept them for whoever had locked himself out.</summary>
    private static void SpareKeys(SceneObject chair) => Containers.Contents("SecondChair", "Oddments").Fix(chair, default, 0, "Second chair")
        .Holding((ItemName.Clothes_Minekickers, 1), (ItemName.Resources_Money, 24))
        .Need<ResourceController>().outlined = chair;

    private static void Cottage(Site site, int number, Vector2 at, bool isEast)
    {
        var house = new House(site, Masonry.Brick, at.X - 3, at.Y + 2,
            "+-+w+-+",
            isEast ? "|. . .|" : "|. . .|",
            "+     +",
            isEast ? "d. . .|" : "|. . .d",
            "+-+-+-+");
        var roof = house.Roof(number % 3 == 0 ? Roofs.Tiles : Roofs.Slates);
        Kettle.PutOn(house.Put(Stock.Stove, isEast ? 0 : 2, -0.1f), roof, number);
        house.Put(Stock.Bed, isEast ? 2.1f : -0.1f, 0.1f);
        float door = Door(number);
        var table = Table(number);
        site.Put(Stock.Table, table.X, table.Y, 90);
        var spare = site.Put(Stock.Chair, table.X - door * 1.1f, table.Y, 90 * door);
        if (number == 7) SpareKeys(spare);
        if (number != 7) site.Decorate(Stock.Chair, new(table.X + door * 1.05f, table.Y), -90 * door); // his own: he has to get into it
        if (number % 2 == 0) house.Put(Stock.Shelf, 1, -0.3f);
        float side = isEast ? -1 : 1;
        site.Lamp(at.X + side, 1.9f, at.Y + 0.6f, new(3.4f, 2.2f, 1), 5.5f);
        site.Mark(doorNumbers[number - 1], at.X + side * 4.6f, at.Y - 1, 135);
        site.Decorate(number == 7 ? bareStep : doorstep, new(at.X + side * 3.5f, at.Y - 1), side > 0 ? 90 : 270);
        site.Put(coalBin, at.X + side * 3.5f, at.Y + 1.2f, side > 0 ? 90 : 270);
        if (number is 3 or 8) site.Put(cake, table.X, table.Y + 0.3f, lift: 0.79f);
    }
}
