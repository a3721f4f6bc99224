/*
 * Holds the models and lettered boards that the scenery methods of this class put into the pit,
 * each built once as a static field. A model is a function that drives a MeshKit through chained
 * calls: Paint sets the colour for the shapes after it, and At opens a local frame that lasts
 * until its using ends. Paint carries over from one shape to the next, so the order of calls
 * matters. Several sizes here are repeated as positions in the scenery methods, above all the pier
 * height, the pitch and the chess square.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What quarrymen make of stone that nobody has fetched for three years.</summary>
internal sealed partial class TheSteps
{
    /// <summary>
    /// Must stay above whites and blacks: static fields are set in the order they are written, and
    /// those two multiply this colour at once, so below them it would still be zero.
    /// </summary>
    private static readonly Vector3 limestone = Rgb(0xD8D6CC);

    /// <summary>
    /// Four blocks of 0.8 make a pier 3.2 high, the same figure Gate uses to lift the sign. The
    /// using covers one block only, so each small shift and turn is undone before the next and the
    /// pier can't creep sideways.
    /// </summary>
    private static readonly Model gatePier = Stock.Tall(() =>
    {
        var kit = new MeshKit(2300);
        for (int i = 0; i < 4; i++)
            using (kit.At(new(kit.Dice(-0.04f, 0.04f), i * 0.8f, 0), new(0, kit.Dice(-4, 4), 0)))
                kit.Paint(limestone * kit.Dice(0.86f, 1), 0.03f).Cuboid(0, 0, 0, 1.1f, 0.8f, 1.1f, 0.06f);
        return kit.Occlude();
    }, 1.1f, 2.4f, 1.1f);

    /// <summary>Its last letter has come down, and has left a mark.</summary>
    private static readonly Model gateSign = new(() =>
    {
        // The unit for the lettering; letters are 5 dots high. The two centres fit a spacing of 4
        // dots: eight letters centred on 2 run from 16 down to -12, and the ninth falls on -16.
        // Reading therefore runs towards lower x. The last S is painted in a darker Navy, so it
        // shows as a mark and not as a letter.
        const float dot = 0.15f;
        return new MeshKit(2301).Paint(Rust).Cuboid(0, 0, -0.1f, 6.6f, 0.16f, 0.2f).Cuboid(0, 1.1f, -0.1f, 6.6f, 0.1f, 0.2f)
            .Paint(Navy, 0.02f).Cuboid(0, 0.16f, 0, 5.8f, 0.94f, 0.08f)
            .Paint(Paper, 0).Letters("THE STEP", new(2 * dot, 0.63f, 0.05f), dot * 5)
            .Paint(Navy * 0.75f, 0).Letters("S", new(-16 * dot, 0.63f, 0.05f), dot * 5);
    }, tall: true);

    private static readonly Model fallenLetter = new(() =>
    {
        // Matches the sign it fell from: the plate is 0.94 high like the sign's, and the letter's
        // 0.75 is dot * 5.
        var kit = new MeshKit(2302);
        using (kit.At(new(0, 0, 0), new(-24, 0, 9)))
            return kit.Paint(Navy, 0.02f).Cuboid(0, 0, 0, 0.68f, 0.94f, 0.06f).Paint(Paper, 0).Letters("S", new(0, 0.47f, 0.04f), 0.75f);
    }, shade: 0.7f);

    private static readonly Model pitchLines = new(() =>
    {
        var kit = new MeshKit(2303).Paint(Paper * 0.95f, 0.04f);
        kit.OnGround(() =>
        {
            // The halfway line, then for each side a touchline, a goal line at 5.6 and a box from
            // 4 to 5.6. The touchlines are 11.3 long, twice 5.6 plus about one line's width, so
            // that the corners close.
            kit.Mark(default, 0.13f, 7.2f);
            foreach (float side in (float[])[-1, 1])
                kit.Mark(new(0, side * 3.6f, 0), 11.3f, 0.13f).Mark(new(side * 5.6f, 0, 0), 0.13f, 7.2f).Mark(new(side * 4, 0, 0), 0.13f, 3.6f)
                    .Mark(new(side * 4.8f, 1.8f, 0), 1.6f, 0.13f).Mark(new(side * 4.8f, -1.8f, 0), 1.6f, 0.13f);
        }, 0.07f);
        // The centre circle is made of straight dashes: 14 of 0.6 give 8.4, a little more than the
        // 8.17 round a radius of 1.3, so no gaps show.
        return kit.Around(14, _ => kit.Cuboid(0, 0.04f, 1.3f, 0.6f, 0.03f, 0.13f));
    });

    /// <summary>Survey poles, and the net from somebody's bunk.</summary>
    private static readonly Model goal = Stock.Low(() =>
    {
        var kit = new MeshKit(2304);
        for (int i = 0; i < 5; i++)
            kit.Paint(i % 2 == 0 ? Red : Linen).Column(-1.3f, i * 0.32f, 0, 0.32f, 0.05f, 5).Column(1.3f, i * 0.32f, 0, 0.32f, 0.05f, 5);
        kit.Paint(Linen).Rod(new(-1.3f, 1.58f, 0), new(1.3f, 1.58f, 0), 0.045f).Paint(Weathered);
        // Repeat centres its row: seven cords 0.43 apart run from -1.29 to 1.29, just within the
        // posts at 1.3.
        kit.Repeat(7, 0.43f, (x, _) => kit.Rod(new(x, 1.56f, 0), new(x, 0, -0.75f), 0.014f, 3));
        // The same centring gives t as -0.3, -0.1, 0.1 and 0.3. Height rises by 2t while depth
        // moves by t, so the cross cords follow the slope of the long ones: t -0.3 gives height
        // 0.2 and depth -0.67.
        return kit.Repeat(4, 0.2f, (t, _) => kit.Rod(new(-1.3f, 0.8f + t * 2, -0.37f + t), new(1.3f, 0.8f + t * 2, -0.37f + t), 0.014f, 3));
    }, 2.7f, 1, 0.7f);

    /// <summary>
    /// The board's 1578240 minutes are 1,096 days of 1,440 minutes, the count of noons given at
    /// Mess, so the two change together. The ball's centre is at half its size, which rests it on
    /// the ground.
    /// </summary>
    private static readonly Model ball = new(() => new MeshKit(2305).Paint(Leather * 1.3f).Blob(new(0, 0.16f, 0), new(0.32f), 0)),
        score = Lettering.Board("HOME 0/AWAY 0/MIN 1578240", Charcoal, Paper);

    /// <summary>Laid for six, with the soup still in the plates.</summary>
    private static readonly Model messTable = Stock.Low(() =>
    {
        var kit = new MeshKit(2306).Paint(Plank, 0.1f);
        foreach (float z in (float[])[-0.3f, 0, 0.3f]) kit.Cuboid(0, 0.72f, z, 3.6f, 0.06f, 0.29f);
        Shapes.Legs(kit.Paint(PlankDark), 1.5f, 0.35f, 0.72f, 0.06f).Both(() => kit.Cuboid(1.5f, 0.3f, 0, 0.08f, 0.08f, 1.9f));
        foreach (float z in (float[])[-0.85f, 0.85f]) kit.Paint(Plank, 0.1f).Cuboid(0, 0.42f, z, 3.5f, 0.06f, 0.32f);
        kit.Repeat(3, 1.15f, (x, i) =>
        {
            // Heights stack up: the table top ends at 0.72 + 0.06 = 0.78, where the plate starts,
            // and the soup lies on the plate at 0.81.
            foreach (float z in (float[])[-0.28f, 0.28f])
                kit.Paint(Paper).Column(x, 0.78f, z, 0.03f, 0.17f, 8).Paint(i == 1 ? LeafDark : Rust).Column(x, 0.81f, z, 0.006f, 0.12f, 7)
                    .Paint(Tin).Column(x + 0.3f, 0.78f, z, 0.13f, 0.055f, 6);
        });
        return kit.Paint(Mustard).Lathe(7, (0.78f, 0.2f), (0.9f, 0.18f), (0.96f, 0.06f)).Occlude(0.5f, 0.4f);
    }, 3.7f, 0.8f, 2);

    private static readonly Model menu = Lettering.Board("SOUP/AS ON/MONDAY", Charcoal, Paper);

    /// <summary>The feet of the founder. The masons began where one begins.</summary>
    private static readonly Model founder = Stock.Tall(() =>
    {
        var kit = new MeshKit(2307).Paint(limestone * 0.84f, 0.03f).Cuboid(0, 0, 0, 3, 0.35f, 3, 0.05f).Paint(limestone * 0.92f, 0.03f)
            .Cuboid(0, 0.35f, 0, 2.3f, 1.1f, 2.3f, 0.06f).Cuboid(0, 1.45f, 0, 2.6f, 0.2f, 2.6f, 0.04f)
            .Paint(Brass).Cuboid(0, 0.6f, 1.14f, 1.7f, 0.55f, 0.05f).Paint(Charcoal, 0).Letters("OUR FOUNDER", new(0, 0.87f, 1.18f), 0.17f);
        // The feet start at 1.65, the top of the plinth (0.35 + 1.1 + 0.2). One stands 0.35 ahead
        // of the other, and x * 24 turns them 12 degrees in opposite directions.
        foreach (float x in (float[])[-0.5f, 0.5f])
            using (kit.At(new(x, 1.65f, x < 0 ? 0.15f : -0.2f), new(0, x * 24, 0)))
            {
                kit.Paint(limestone * 0.7f).Cuboid(0, 0, 0.15f, 0.72f, 0.16f, 1.7f, 0.05f)
                    .Paint(limestone * 1.06f, 0.02f).Box(new(0, 0.42f, 0.35f), new(0.68f, 0.55f, 1.2f), 0.16f, 0.8f)
                    .Cuboid(0, 0.15f, -0.3f, 0.66f, 1.25f, 0.72f, 0.1f).Cuboid(0, 1.22f, -0.3f, 0.78f, 0.2f, 0.84f, 0.04f);
                kit.Paint(Rust).Both(() => kit.Rod(new(0.18f, 1.4f, -0.3f), new(0.2f, 1.95f, -0.26f), 0.025f));
                for (int lace = 0; lace < 3; lace++) kit.Paint(limestone * 0.6f)
                    .Cuboid(0, 0.62f + lace * 0.17f, 0.08f - lace * 0.01f, 0.4f, 0.05f, 0.06f);
            }
        return kit.Occlude(0.6f, 0.5f);
    }, 3, 2.2f, 3);

    private static readonly Model restToFollow = Lettering.Board("REST TO/FOLLOW", Paper, Red);

    /// <summary>Hard hats make good flowerpots, and nothing has fallen on them.</summary>
    private static readonly Model hatPots = Stock.Low(() =>
    {
        var kit = new MeshKit(2308);
        // Both lists are read by the index of Repeat and need an entry for each of its five pots.
        // Sway goes back to 0 for each hat, since the plant before it left 0.03 set.
        Vector3[] hats = [Mustard, Red, Mustard, Linen, Mustard], blooms = [Pink, Flame, Paper, Violet, Orange];
        return kit.Repeat(5, 0.58f, (x, i) =>
        {
            using (kit.At(new(x, 0, kit.Dice(-0.12f, 0.12f)), new(0, kit.Dice(0, 360), 0)))
                kit.Sway(0).Paint(hats[i]).Lathe(8, (0, 0.1f), (0.1f, 0.2f), (0.2f, 0.23f), (0.2f, 0.3f), (0.23f, 0.3f), (0.23f, 0.2f))
                    .Sway(0.03f).Paint(Leaf, 0.1f).Blob(new(0, 0.36f, 0), new(0.42f, 0.34f, 0.42f), 0.3f, 0)
                    .Paint(blooms[i]).Around(3, k => kit.Blob(new(0, 0.5f + k * 0.04f, 0.13f), new(0.14f), 0.1f, 0));
        });
    }, 2.8f, 0.5f, 0.5f);

    /// <summary>A scarecrow, who wears what the rules ask for.</summary>
    private static readonly Model gardener = Stock.Low(() => new MeshKit(2309).Paint(PlankDark).Column(0, 0, 0, 1.5f, 0.05f, 4)
        .Paint(Orange).Box(new(0, 1.05f, 0), new(0.56f, 0.75f, 0.28f), 0.05f, 0.85f).Rod(new(-0.75f, 1.25f, 0), new(0.75f, 1.35f, 0), 0.09f)
        .Paint(Paper).Cuboid(0, 0.95f, 0, 0.6f, 0.1f, 0.32f).Paint(Sacking).Blob(new(0, 1.62f, 0), new(0.36f), 0.1f, 0)
        .Paint(Mustard).Lathe(8, (1.7f, 0.3f), (1.73f, 0.22f), (1.9f, 0.14f), (1.93f, 0.02f)), 0.3f, 1, 0.3f);

    private static readonly Model notGarden = Lettering.Board("THIS IS NOT/A GARDEN", Paper, LeafDark);

    /// <summary>
    /// Shared by the board and by Chess, which places the men with it, so that men and squares keep
    /// the same grid.
    /// </summary>
    private const float Square = 0.8f;

    private static readonly Model chessboard = new(() =>
    {
        var kit = new MeshKit(2310);
        return kit.OnGround(() =>
        {
            kit.Paint(limestone * 0.8f).Mark(default, Square * 8 + 0.5f, Square * 8 + 0.5f);
            // Adding the row number i / 8 shifts the pattern by one in each row. Square 7 is odd
            // and light, and square 8 gives 8 + 1 = 9, light as well, so colours alternate down
            // the columns too.
            for (int i = 0; i < 64; i++)
                kit.Paint((i + i / 8) % 2 == 0 ? Slate * 0.7f : limestone * 1.05f, 0.05f)
                    .Mark(new((i % 8 - 3.5f) * Square, (i / 8 - 3.5f) * Square, 0.01f), Square, Square);
        }, 0.065f);
    });

    private static readonly Model[] whites = Chessmen(limestone * 1.08f), blacks = Chessmen(Rgb(0x4C5058));

    private static readonly Model thinking = Lettering.Board("WHITE/IS THINKING", Charcoal, Paper);

    /// <summary>Nine metres of somebody who swam here. It was given a hat, like everybody.</summary>
    private static readonly Model fossil = new(() =>
    {
        var bone = Rgb(0xF4E8C8);
        var kit = new MeshKit(2312).Paint(Rgb(0x6C5240), 0.06f).Cuboid(0.3f, 0, 0, 10.4f, 0.05f, 4)
            .Paint(Plank, 0.08f).Cuboid(0.3f, 0, 2, 10.6f, 0.12f, 0.14f).Cuboid(0.3f, 0, -2, 10.6f, 0.12f, 0.14f)
            .Cuboid(5.5f, 0, 0, 0.14f, 0.12f, 4).Cuboid(-4.9f, 0, 0, 0.14f, 0.12f, 4);
        for (int i = 0; i < 19; i++)
        {
            // The spine runs from x 2.4 back to -4.26 in a gentle wave. Bones keep size 0.36 up to
            // i 9 and then shrink by 0.03 each, down to 0.09 at i 18.
            float x = 2.4f - i * 0.37f, z = MathF.Sin(i * 0.3f) * 0.45f, size = i < 10 ? 0.36f : 0.36f - (i - 9) * 0.03f;
            kit.Paint(bone, 0.05f).Cuboid(x, 0.04f, z, 0.28f, size, size, 0.04f);
            if (i is 0 or > 9) continue;
            // Only bones 1 to 9 carry ribs. The sine makes them widest in the middle: about 1.02
            // at i 1, 1.6 at i 5 and 0.97 at i 9.
            float reach = 0.75f + MathF.Sin(i * 0.32f) * 0.85f;
            foreach (float side in (float[])[-1, 1])
                kit.Rod(new(x, 0.25f, z), new(x - 0.15f, 0.55f, z + side * reach * 0.6f), 0.085f, 4)
                    .Rod(new(x - 0.15f, 0.55f, z + side * reach * 0.6f), new(x - 0.4f, 0, z + side * reach), 0.07f, 4);
        }
        foreach (var (x, z) in new[] { (1.7f, 1.5f), (1.7f, -1.3f), (-2, 1.5f), (-2, -0.9f) })
            for (int finger = 0; finger < 3; finger++)
                kit.Rod(new(x, 0.08f, z), new(x - 0.5f - finger * 0.25f, 0.06f, z + MathF.Sign(z) * (0.95f - finger * 0.25f)), 0.08f, 4);
        using (kit.At(new(3.05f, 0, 0), new(0, 0, 6)))
            kit.Paint(Mustard).Lathe(9, (0.68f, 0.56f), (0.74f, 0.42f), (1.02f, 0.3f), (1.08f, 0.02f));
        return kit.Paint(bone, 0.03f).Blob(new(3.2f, 0.36f, 0), new(1.25f, 0.85f, 1.05f), 0.04f)
            .Tube(new(3.6f, 0.42f, 0), new(5.1f, 0.2f, 0.1f), 0.3f, 0.1f).Tube(new(3.5f, 0.1f, 0), new(4.9f, 0.02f, 0.35f), 0.18f, 0.07f, 5)
            .Paint(Charcoal).Blob(new(3.4f, 0.5f, 0.44f), new(0.34f, 0.32f, 0.2f), 0).Occlude(0.4f, 0.4f);
    }, shade: 1);

    private static readonly Model notTin = Lettering.Board("NOT TIN", Paper, Red, 0.34f);

    /// <summary>Three metres above ten centimetres of rain.</summary>
    private static readonly Model divingTower = Stock.Tall(() =>
    {
        var kit = new MeshKit(2314).Paint(Linen);
        kit.Both(() =>
        {
            foreach (float z in (float[])[-1, 1]) kit.Rod(new(0.75f, 0, z * 0.75f), new(0.5f, 2.9f, z * 0.5f), 0.07f, 5);
            kit.Rod(new(0.7f, 0.6f, -0.7f), new(0.55f, 2.3f, 0.55f), 0.035f, 4).Rod(new(0.22f, 0, -1), new(0.22f, 3.7f, -0.6f), 0.04f, 4)
                .Rod(new(0.55f, 3.75f, -0.6f), new(0.55f, 3.75f, 0.6f), 0.04f, 4).Rod(new(0.55f, 2.9f, 0.6f), new(0.55f, 3.75f, 0.6f), 0.04f, 4)
                .Rod(new(0.55f, 2.9f, -0.6f), new(0.55f, 3.75f, -0.6f), 0.04f, 4);
        });
        // The rungs lean with the rails, which move 0.4 in depth over a height of 3.7: 0.35 of
        // height gives 0.038 of depth. A changed rail needs both steps worked out again.
        for (int rung = 0; rung < 8; rung++)
            kit.Rod(new(-0.22f, 0.3f + rung * 0.35f, -0.97f + rung * 0.038f), new(0.22f, 0.3f + rung * 0.35f, -0.97f + rung * 0.038f), 0.03f, 4);
        // The board is 3.4 long around z 1, so it reaches from -0.7 to 2.7, well past the deck's
        // edge at 0.65. The red tip is slightly larger than the board and so encloses its end.
        return kit.Paint(Plank, 0.08f).Cuboid(0, 2.88f, 0, 1.3f, 0.1f, 1.3f).Paint(Teal).Cuboid(0, 2.98f, 1, 0.56f, 0.07f, 3.4f)
            .Paint(Red).Cuboid(0, 2.97f, 2.6f, 0.58f, 0.1f, 0.3f);
    }, 1.5f, 1.4f, 1.5f);

    private static readonly Model staffPool = Lettering.Board("STAFF POOL/DEPTH 10 CM", Teal, Paper);

    /// <summary>A pawn, a rook, and a king in a hard hat.</summary>
    private static Model[] Chessmen(Vector3 stone) => Stock.Variants(3, i => Stock.Low(() =>
    {
        float high = 0.45f + i * 0.25f;
        var kit = new MeshKit(2311).Paint(stone, 0.03f)
            .Lathe(8, (0, 0.3f), (0.12f, 0.3f), (0.2f, 0.2f), (high, 0.13f), (high + 0.06f, 0.22f), (high + 0.12f, 0.2f));
        if (i == 1) return kit.Blob(new(0, high + 0.2f, 0), new(0.34f), 0);
        if (i == 2) return kit.Column(0, high + 0.1f, 0, 0.16f, 0.22f, 8).Around(4, _ => kit.Cuboid(0, high + 0.26f, 0.16f, 0.15f, 0.12f, 0.1f));
        return kit.Blob(new(0, high + 0.24f, 0), new(0.34f), 0)
            .Paint(Mustard).Lathe(8, (high + 0.3f, 0.27f), (high + 0.33f, 0.2f), (high + 0.47f, 0.12f), (high + 0.5f, 0.02f));
    }, 0.5f, 0.9f, 0.5f));
}
