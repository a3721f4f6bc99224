/*
 * Places the scenery of the pit besides its stone. Furnish is the way in: it passes one Site to
 * Skyline and then to a method for each small scene, and these hand nothing to one another. A
 * typical scene paints its ground, puts its models and boards on it, and adds a lamp passed
 * through LitAtNight. Models that stand on a ledge are lifted by whole multiples of
 * Quarry.StepHeight.
 */
namespace Tavrel.Content.Places;

/// <summary>What there is to see in the pit besides stone: eight things that were begun in a break.</summary>
internal sealed partial class TheSteps
{
    private static readonly Region garden = Region.Circle(27.6f, 23.4f, 4.6f).Ragged(0.5f),
        mess = Region.Box(-20.6f, -27.6f, 7.6f, 8) - Region.Patches(2.4f, 0.2f, seed: 3), carPark = Region.Box(29.4f, -30, 8.4f, 7.4f, turn: 10);

    /// <summary>Signed for, and three years late.</summary>
    private static readonly Model loadedLorry = Stock.Tall(() => Traffic.Lorry().Add(Quarry.Blocks(0), new(0, 1.1f, -1.9f), new(0, 8, 0), 0.55f),
        2.1f, 2, 5.6f);

    private static readonly Model manager = Lettering.Stencil("BOSS", 0.6f, Paints.Paper),
        strip = new(() => Traces.Pegs(Paints.Red, Paints.Mustard), shade: 1);

    private static void Furnish(Site site)
    {
        Skyline(site);
        Gate(site);
        Match(site);
        Mess(site);
        Monument(site);
        Garden(site);
        Chess(site);
        Find(site);
        Pool(site);
    }

    /// <summary>Dark and thin before all that white stone: some close to the viewer beside the road, some up on the ledges, where they rise out of mist.</summary>
    private static void Skyline(Site site)
    {
        foreach (var (index, (x, z)) in new[] { (37f, -31.6f), (20.8f, -7.2f), (6.8f, -10.2f), (-0.6f, 4.2f), (-15.6f, 2.4f) }.Index())
            site.Put(Stock.Snags[index % 2], x, z, index * 70, 1.15f);
        // The last number in each entry counts ledges, not metres. It has to suit the terrain at
        // that spot, or the model floats or sinks.
        foreach (var (model, x, z, turn, steps) in new (Model, float, float, float, int)[]
        {
            (Stock.Derrick, -36.4f, 16, 60f, 2), (Stock.Derrick, 0.4f, 32, 200, 2), (Stock.Watchtower, 20, 32.4f, 190, 1), (Stock.Snags[1], -32.4f, 5, 30, 1),
            (Stock.Snags[0], -35.6f, -5, 80, 2), (Stock.TelegraphPole, -21, 32, 40, 1), (Stock.TelegraphPole, -10, 32.6f, 50, 1), (Stock.Snags[1], 35, 29, 10, 1),
        }) site.Put(model, x, z, turn, lift: steps * Quarry.StepHeight);
    }

    /// <summary>One letter less, and nobody to climb up.</summary>
    private static void Gate(Site site)
    {
        // The sign hangs midway between the piers: (26.6, -18.9) and (24.3, -24.3) average to
        // (25.45, -21.6). They stand about 5.9 apart, so the 6.6 beam rests on both, and 113 turns
        // it along the line between them. The sign's object then becomes parent to the piers and
        // the fallen letter.
        var gate = site.Decorate(gateSign, new(25.45f, -21.6f), 113, lift: 3.2f).Object;
        foreach (var part in (SceneObject[])
        [
            site.Put(gatePier, 26.6f, -18.9f, 113), site.Put(gatePier, 24.3f, -24.3f, 113), site.Put(fallenLetter, 25.2f, -24.9f, 125),
        ]) part.SetParent(gate);

        // The manager's place is taken, and so is that of everybody who came after him.
        site.Paint(GroundCover.Gravel, carPark);
        foreach (float row in (float[])[1.6f, -1.4f, -4.4f])
            site.Lay(Stock.WhiteLine, 2, new(26.6f + row * 0.17f, -28.2f + row), new(31.4f + row * 0.17f, -29 + row));
        site.Mark(manager, 32.3f, -29.2f, 100);
        for (int i = 0; i < 4; i++) site.Put(Stock.Bicycle, 26.8f + i * 1.15f, -31.2f - i * 0.2f, 4 + i % 3 * 9);
    }

    /// <summary>Nobody has a whistle.</summary>
    private static void Match(Site site)
    {
        site.Paint(GroundCover.Earth, (Region.Circle(-7, -9, 1.3f) + Region.Circle(3, -9, 1.3f) + Region.Circle(-2, -9, 0.9f)).Ragged(0.3f));
        // One circle can't cover an oblong pitch, so four overlapping ones are taken in a row.
        // They centre on x -2 like the pitch, and 3.6 is half its width.
        foreach (float x in (float[])[-6.2f, -3.4f, -0.6f, 2.2f]) site.Take(x, -9, 3.6f);
        site.Mark(pitchLines, -2, -9, 0);
        // The goals stand 5.7 to either side of the pitch's centre at x -2, just behind the goal
        // lines at 5.6, and their turns of 90 and 270 put the nets on the outside.
        site.Put(goal, -7.7f, -9, 90);
        site.Put(goal, 3.7f, -9, 270);
        site.Put(ball, -1.4f, -9.7f);
        site.Put(score, -5, -4.3f, 155).WithRemarks("Verb/Read", "PitScore");
        site.Put(strip, 9.6f, -2.6f, 150);
        site.Put(Stock.Bench, 7.6f, -1.2f, 150);
        site.Put(Stock.Floodlight, 1.6f, -4.6f, 200);
        site.LitAtNight(site.Lamp(-1, 2.6f, -7.4f, new(3.2f, 3.3f, 2.9f), 9));
    }

    /// <summary>The crew sits down at noon, and has done so 1,096 times.</summary>
    private static void Mess(Site site)
    {
        site.Paint(GroundCover.Paving, mess);
        site.Put(messTable, -20.8f, -26.2f, 182);
        site.Put(messTable, -20.2f, -29.6f, 177);
        site.Put(Stock.Stalls[1], -21.6f, -23.4f, 178);
        site.Put(menu, -18.6f, -23.6f, 160);
        site.Put(Stock.Pots, -23.6f, -23.6f);
        site.Lay(Stock.Bulbs, 4, new(-24.4f, -31.4f), new(-16.6f, -31.4f));
        site.LitAtNight(site.Lamp(-20.6f, 2.2f, -28, new(4.2f, 2.8f, 1.2f), 8));
        site.Put(Stock.Bathtub, -16.4f, -30, 30);
        site.Put(Stock.Pails[0], -17.6f, -31);
        site.Put(Stock.Dustbins, -16.4f, -26.4f, 250);
    }

    private static void Monument(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Circle(11, -22, 3) - Region.Patches(2, 0.15f));
        site.Put(founder, 11, -22, 150);
        site.Put(restToFollow, 13.4f, -25.2f, 150);
        site.Put(Stock.Scaffold, 8.6f, -22.6f, 60);
        site.LitAtNight(site.Lamp(12.4f, 1.6f, -24.4f, new(4, 3, 1.6f), 7));
    }

    /// <summary>The tower drips, and growing things in a pit is against the rules.</summary>
    private static void Garden(Site site)
    {
        site.Paint(GroundCover.Moss, garden);
        site.Paint(GroundCover.Mud, Region.Circle(29, 22.6f, 1.5f).Ragged(0.3f));
        site.Put(Stock.VegetableBeds[0], 26.6f, 26.6f, 190);
        site.Put(Stock.VegetableBeds[1], 23.4f, 25.6f, 190);
        site.Put(hatPots, 26.8f, 20.4f, 165);
        site.Put(hatPots, 30.4f, 20.6f, 200);
        site.Put(gardener, 28, 24.2f, 150);
        site.Put(notGarden, 23.4f, 20.2f, 150);
        site.Put(Stock.Pails[0], 27.6f, 22);
        site.Lay(Stock.WhiteLine, 2, new(26, 15.5f), new(33.8f, 18.8f));
        site.Lay(Stock.YellowLine, 2, new(26.3f, 15.2f), new(34.1f, 18.5f));
        // The two telescopes stand just past the end of the double line and are turned half a
        // circle apart.
        site.Put(Stock.Telescope, 34.9f, 20.2f, 60);
        site.Put(Stock.Telescope, 35.4f, 18.6f, 240);
        site.LitAtNight(site.Lamp(27.4f, 1.8f, 21.8f, new(3.4f, 3, 1.4f), 7));
    }

    /// <summary>Somebody dug for tin, found this, and dug somewhere else.</summary>
    private static void Find(Site site)
    {
        Vector2 middle = new(26.2f, 2.2f);
        // Three circles along the diagonal follow the fossil, which lies at 135. The factor 0.7 is
        // roughly the cosine of 45 degrees, so 3 along the body becomes 2.1 on each axis.
        foreach (float along in (float[])[-3, 0, 3]) site.Take(middle.X + along * 0.7f, middle.Y + along * 0.7f, 2);
        site.Mark(fossil, middle.X, middle.Y, 135);
        site.Put(notTin, 22.6f, 3.4f, 150).WithRemarks("Verb/Read", "NotTin");
        site.Put(Stock.Barrow, 30.6f, 2.2f, 60);
        site.LitAtNight(site.Lamp(25.8f, 2, 0.6f, new(3.4f, 3, 2), 8));

        // The best seats are one step up.
        foreach (var (model, x, z, turn) in new[]
        {
            (Stock.PicnicTable, 31.6f, -4.4f, 45f), (Stock.Parasol, 33, -5.8f, 0), (Stock.Deckchair, 30.6f, -7.6f, 330),
            (Stock.Deckchair, 29, -8.6f, 320), (Stock.Pails[0], 27.2f, -8.8f, 20),
        }) site.Put(model, x, z, turn, lift: Quarry.StepHeight);
    }

    /// <summary>The pool fills when it rains. There is a rota.</summary>
    private static void Pool(Site site)
    {
        // Taking out the inner circle leaves a paved ring from 2.6 to 4, with the pool's middle
        // unpaved.
        site.Paint(GroundCover.Paving, Region.Circle(10, 22, 4) - Region.Circle(10, 22, 2.6f) - Region.Patches(1.6f, 0.12f));
        // Turned by 225, the board points towards the pool: its end, 2.7 out from the tower, comes
        // to about (9.9, 23.5), within the inner circle around (10, 22).
        site.Put(divingTower, 11.8f, 25.4f, 225);
        site.Put(staffPool, 5.4f, 23.6f, 150);
        site.Put(Stock.Parasol, 3, 21.8f);
        site.Put(Stock.Deckchair, 4.2f, 21.4f, 120);
        site.Put(Stock.Deckchair, 2.4f, 23.2f, 130);
        site.Lay(Stock.Bunting, 4, new(4.6f, 26), new(9.4f, 27.4f));
        site.LitAtNight(site.Lamp(9.4f, 2, 22.6f, new(2.4f, 3.2f, 3.4f), 8));
    }

    private static void Chess(Site site)
    {
        Vector2 middle = new(-25, -2.4f);
        site.Take(middle.X, middle.Y, 4.4f);
        site.Mark(chessboard, middle.X, middle.Y, 0);
        // Columns and rows run from 0 to 7 and use the same - 3.5 offset as the board's squares.
        // The first man, column 6 and row 0, lands at (-23, -5.2). This holds only while the board
        // is marked with turn 0, because the men's places are not rotated.
        foreach (var (men, man, column, row) in new[]
        {
            (whites, 2, 6, 0), (whites, 1, 4, 0), (whites, 0, 5, 1), (whites, 0, 7, 1), (blacks, 2, 1, 7), (blacks, 0, 0, 6), (blacks, 0, 2, 6),
            (blacks, 1, 7, 5),
        }) site.Put(men[man], middle.X + (column - 3.5f) * Square, middle.Y + (row - 3.5f) * Square, column * 20);
        site.Put(Stock.Stool, -23.6f, -7, 0);
        site.Put(Stock.Deckchair, -26.6f, 2, 170);
        site.Put(thinking, -21, -6.4f, 140);
        site.LitAtNight(site.Lamp(-25, 2.2f, -1, new(3, 2.8f, 2), 8));
    }
}
