/*
 * Holds the palette, the plants, the signs and the loose furnishing of the cave. Build takes rock
 * and flora for the ground and the walls, Mouth calls Jaw for the teeth and the greenery in the
 * daylight, and Build calls Furnish once the rooms have their main pieces. Much of what Furnish
 * sets belongs to things placed by those room methods, such as the cells and cage twelve, and is
 * tied to them only by coordinates.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Blue slate that dips to one side, roots from the hill above, and the regiment's tidiness.</summary>
internal sealed partial class TheYawn
{
    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x5C6874), Rgb(0x7E7C78)) with { Moss = Rgb(0x4A7040) };
    /// <summary>
    /// Must stay above flora, whose initializer spreads this array at once: static fields are set
    /// in the order of the text, and spreading a null would throw.
    /// </summary>
    private static readonly Model[] roots = Stock.Variants(2, i => new(() => Grotto.Roots(i)));

    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Beds(kit, Rgb(0x667686))), Hedge = [.. roots, .. Stock.Stalagmites, .. Stock.Slabs],
    };

    /// <summary>
    /// Three heights of the same tooth: the tip is at 2.8, 3.4 and 4.0, while the widths of the
    /// sections stay as they are. The Z offsets grow towards the tip and make it lean.
    /// </summary>
    private static readonly Model[] teeth = [.. Enumerable.Range(0, 3).Select(i => Stock.Tall(() => new MeshKit(2010 + i).Rough(0.06f)
        .Paint(Ivory * 0.85f, 0.05f).Loft(7, new(0, 1.5f, 1.3f), new(0.9f, 1.35f, 1.1f), new(1.9f + i * 0.4f, 0.8f, 0.6f, Z: 0.15f),
            new(2.8f + i * 0.6f, 0.1f, 0.1f, Z: 0.5f)).Tone(new(0.6f, 0.58f, 0.5f), new(1.1f))
        .Paint(Rgb(0x8C5C5C), 0.08f).Blob(new(0, 0.05f, 0), new(2.4f, 0.9f, 1.9f), 0.12f, 0), 1.2f, 2, 1.1f))];

    private static readonly Model regiment = Lettering.Board("AGR/HALT", Slate, Mustard), capsOnPegs = new(() => Traces.Pegs(Slate, Navy), shade: 1),
        waitHere = Lettering.Stencil("WAIT HERE", 0.5f, Mustard), keepOut = Lettering.Board("NO/EXIT", Paper, Red);

    /// <summary>
    /// One stencil for each character, so index 0 holds the figure 1. A bay 10 could not be added
    /// to this string, as it would come out as two models.
    /// </summary>
    private static readonly Model[] bayNumbers = [.. "123".Select(digit => Lettering.Stencil($"{digit}", 0.8f, Paper * 0.9f))];

    /// <summary>A row of teeth around the last daylight, and what grows in it.</summary>
    private static void Jaw(Site site)
    {
        site.Paint(GroundCover.Moss, (Region.Line(7, new(16, -30), new(13, -18)) + Region.Circle(15, -21, 6)).Ragged(1.4f));
        site.Sunbeam(15.6f, -25, new(3.4f, 3.1f, 1.9f), reach: 9, width: 2.4f);
        site.Sunbeam(13, -16, new(3, 3, 2.3f), reach: 10, width: 2.4f);
        site.Hum("wind", 14, 2, -20, far: 18);
        // Places are numbered before the two are left out, so the gap stays at 3 and 4 and the
        // other teeth keep their shapes. Another count or angle would move the gap off the path.
        foreach (var (i, (x, z, turn)) in Arrangements.Arc(new(14, -17), 7, -100, 62, 10).Index())
            if (i is not (3 or 4)) site.Put(teeth[i % 3], x, z, turn); // the way passes through the gap
        // Odd and even plants go to either side of x 15, at least 2.4 away, which keeps the middle
        // clear. Plant 7 is a bracken at x 15 + 3.6, z -22.06, scaled by 1.35.
        for (int i = 0; i < 22; i++)
        {
            Model[] kinds = (i % 3) switch { 0 => Stock.Ferns, 1 => Stock.Bracken, _ => Stock.LongGrass };
            site.Decorate(kinds[i % 2], new(15 + (i % 2 * 2 - 1) * (2.4f + i % 5 * 0.6f), -25 + i * 0.42f), i * 50, 0.9f + i % 4 * 0.15f);
        }
        site.Put(regiment, 10.4f, -15.6f, 140);
    }

    private static readonly Model sampleFour = Lettering.Board("SAMPLE 4 ATE/SAMPLE 3", Paints.Paper, Paints.Teal),
        lowRoof = Lettering.Board("LOW ROOF/9 KNOW", Paints.Mustard, Paints.Charcoal);

    private static void Furnish(Site site)
    {
        site.Put(sampleFour, -2.6f, 25.4f, 140);
        site.Put(Stock.SpecimenTank, -3.2f, 21.8f, 120);
        site.Lamp(-2, 1.6f, 21.8f, new(0.8f, 3.4f, 1.4f), 6);
        site.Mark(Stock.Spill, -1.4f, 22, 60, 0.9f);
        site.Decorate(lowRoof, new(-13.8f, 9.7f), 140);

        // Numbered bays for the cages, and a line for those who are to go into them.
        site.Put(Stock.Cell, -12.6f, -1.8f, 85);
        // Each number lies about 2.2 metres before its cell and shares the cell's turn. Bay 1
        // belongs to the cell just above, bays 2 and 3 to those in CageHall: move a cell and its
        // number must go along.
        foreach (var (bay, (x, z, turn)) in new[] { (-10.4f, -2f, 85f), (-9.8f, 1.6f, 100), (-2.3f, 5.8f, 170) }.Index())
            site.Mark(bayNumbers[bay], x, z, turn);
        site.Lay(Stock.YellowLine, 2, new(-9, -3.4f), new(-8.6f, 0.6f));
        site.Mark(waitHere, 0.4f, -1.6f, 135);
        site.Mark(Stock.Bedrolls[0], -5.4f, 7.8f, 160);
        site.Decorate(Stock.Pails[0], new(-4.4f, 6.6f), 0);
        site.Put(Stock.OfficeDesk, 4, 3.6f, 215);
        site.Row([Stock.Sandbags], 2, new(6.4f, -5), new(8.6f, -7.4f));

        site.Put(capsOnPegs, 14, 14.4f, 150);
        site.Put(Stock.Stove, 22.6f, 12, 235);
        site.Lamp(21.8f, 0.7f, 11.4f, new(3.4f, 1.3f, 0.4f), 4.5f, 0.2f);
        site.Put(Stock.Stool, 21.2f, 7.6f);
        site.Put(Stock.Pots, 22.8f, 10.2f);
        site.Mark(Stock.Rug, 18.4f, 11.4f, 150);
        site.Lay(Stock.Bulbs, 4, new(4.4f, 7), new(12, 10.6f));
        site.Lay(Stock.Duckboards, 2, new(5, 5), new(13, 8.6f));

        site.Put(Stock.MineProps[1], -17.6f, -11.2f, 62);
        site.Put(Stock.PropStack, -19.4f, -19, 30, 0.7f);
        site.Put(Stock.DownedTools, -25, -9, 150);
        site.Put(Stock.Barrow, -23.6f, -19.4f, 70);
        site.Lantern(-24.4f, -16.4f, reach: 6);

        // The Institute drew its current from the guards.
        site.Lay(Stock.Cable, 2, new(15, 14), new(12.6f, 19), new(7.6f, 24), new(5, 28));
        site.Put(Stock.Horn, -2.6f, 23.6f, 110);
        site.Mark(Stock.Spill, -1.4f, 26, 0, 1.3f);
        site.Mark(Stock.Papers[0], 1, 27, 30);
        site.Lantern(13.6f, 19.6f, reach: 6);

        site.Put(keepOut, -25.4f, 24.6f, 130);
        site.Put(Stock.CultBanner, -26.4f, 21, 110);
        site.Paint(GroundCover.Mud, Region.Circle(-23, 18, 2.6f).Ragged() + Region.Circle(-5, -6.4f, 2).Ragged());
        // Lamp and mud share a centre beside cage twelve, which Throat places.
        site.Lamp(-23, 2.4f, 18, new(0.9f, 1.8f, 2.6f), 7);
    }
}
