/*
 * Equips the two wards and wears down the floors of the whole building. Wards calls Bays once for
 * each ward with that ward's curtain colour, then Race for the west ward and Queue for the east;
 * Build calls WornFloors separately once the rooms are furnished. The models are static arrays of
 * variants, which the placing methods pick by remainder so that neighbours differ. Race, Queue and
 * Bays rely on the same bed grid and ward centres as Wards, written out again as numbers.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What makes a ward of a room: a curtain, a lamp and a locker to each bed, and floors worn by trolleys.</summary>
internal sealed partial class PortLullGeneral
{
    /// <summary>
    /// Has to stay above the bays: static fields initialise from top to bottom, and a colour read
    /// too early would still be zero, which is black.
    /// </summary>
    private static readonly Vector3 ochre = Rgb(0xC0A060), rose = Rgb(0xB4706C), rubber = Rgb(0x44544E);

    /// <summary>
    /// The index becomes Bay's seed, so both wards have the same pair of shapes in different cloth.
    /// </summary>
    private static readonly Model[] ochreBays = Stock.Variants(2, i => Bay(i, ochre)), roseBays = Stock.Variants(2, i => Bay(i, rose));

    /// <summary>What visitors have left.</summary>
    private static readonly Model[] bedside = Stock.Variants(3, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2330 + i).Paint(Mint * 0.8f, 0.03f).Cuboid(0, 0, 0, 0.46f, 0.62f, 0.42f, 0.02f).Paint(Linen)
            .Cuboid(0, 0.62f, 0, 0.5f, 0.04f, 0.46f)
            .Paint(Charcoal).Mark(new(0, 0.45f, 0.215f), 0.16f, 0.03f);
        // The locker and its top are common to the variants, and the switch only adds what stands
        // on it. Things start at 0.66, which is the locker's 0.62 plus a top of 0.04. Any index
        // besides 1 and 2 gets the books and cup of the last arm.
        return i switch
        {
            1 => kit.Paint(Teal).Lathe(6, (0.66f, 0.06f), (0.8f, 0.09f), (0.92f, 0.05f)).Paint(Leaf)
                .Blob(new(0, 1, 0), new(0.26f, 0.2f, 0.26f), 0.2f, 0)
                .Paint(Red).Blob(new(0.09f, 1.12f, 0.04f), new(0.15f), 0, 0).Paint(Mustard).Blob(new(-0.08f, 1.16f, 0), new(0.15f), 0, 0),
            2 => kit.Paint(Sacking).Lathe(7, (0.66f, 0.1f), (0.76f, 0.18f)).Paint(Orange).Blob(new(0.06f, 0.8f, 0.03f), new(0.15f), 0, 0)
                .Paint(Leaf).Blob(new(-0.07f, 0.8f, 0), new(0.15f), 0, 0).Paint(Red).Blob(new(0, 0.83f, -0.08f), new(0.14f), 0, 0),
            _ => kit.Paint(Navy).Cuboid(0.05f, 0.66f, 0, 0.24f, 0.07f, 0.32f).Paint(Red * 0.8f).Cuboid(0.03f, 0.73f, 0, 0.22f, 0.06f, 0.3f)
                .Paint(Paper).Column(-0.17f, 0.66f, 0.1f, 0.14f, 0.045f, 6),
        };
    }, 0.5f, 0.7f, 0.46f));

    /// <summary>On their marks.</summary>
    private static readonly Model[] walkingFrames = Stock.Variants(3, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2333 + i).Paint(Steel * 1.1f);
        // Ends by painting steel again because the kit keeps its last colour; without that, the
        // crossbar drawn next would come out red like the grips.
        kit.Both(() => kit.Rod(new(0.3f, 0.05f, 0.24f), new(0.26f, 0.9f, 0.12f), 0.025f, 5)
            .Rod(new(0.3f, 0.05f, -0.3f), new(0.26f, 0.9f, -0.2f), 0.025f, 5)
            .Rod(new(0.26f, 0.9f, 0.12f), new(0.26f, 0.9f, -0.2f), 0.025f, 5).Paint(Tyre).Cuboid(0.3f, 0, 0.24f, 0.08f, 0.08f, 0.08f)
            .Cuboid(0.3f, 0, -0.3f, 0.08f, 0.08f, 0.08f).Paint(Red).Rod(new(0.26f, 0.92f, 0.02f), new(0.26f, 0.92f, -0.22f), 0.04f, 6)
            .Paint(Steel * 1.1f));
        return kit.Rod(new(-0.27f, 0.75f, 0.15f), new(0.27f, 0.75f, 0.15f), 0.022f).Paint(Paper).Cuboid(0, 0.42f, 0.19f, 0.42f, 0.4f, 0.02f)
            .Paint(Navy).Letters($"{i}", new(0, 0.62f, 0.21f), 0.28f);
    }, 0.6f, 0.9f, 0.55f));

    /// <summary>Nobody has been on it, and the cup is a bedpan.</summary>
    private static readonly Model podium = Stock.Low(() => new MeshKit(2337).Paint(Linen, 0.03f).Cuboid(0, 0, 0, 0.78f, 0.62f, 0.74f, 0.02f)
        .Cuboid(0.78f, 0, 0, 0.76f, 0.42f, 0.74f, 0.02f).Cuboid(-0.78f, 0, 0, 0.76f, 0.28f, 0.74f, 0.02f)
        .Paint(Navy).Letters("1", new(0, 0.34f, 0.375f), 0.34f).Letters("2", new(0.78f, 0.22f, 0.375f), 0.26f)
        .Letters("3", new(-0.78f, 0.14f, 0.375f), 0.2f)
        .Paint(Brass).Lathe(9, (0.62f, 0.13f), (0.67f, 0.05f), (0.78f, 0.05f), (0.86f, 0.22f), (0.98f, 0.25f), (0.96f, 0.2f), (0.88f, 0.05f))
        .Rod(new(0.22f, 0.95f, 0), new(0.46f, 1, 0), 0.035f), 2.34f, 0.62f, 0.74f);

    private static readonly Model startingLine = new(() =>
    {
        var kit = new MeshKit(2338);
        return kit.OnGround(() =>
        {
            for (int square = 0; square < 20; square++)
                kit.Paint((square + square / 10) % 2 == 0 ? Charcoal : Paper, 0)
                    .Mark(new((square % 10 - 4.5f) * 0.24f, square / 10 * 0.24f, 0), 0.24f, 0.24f);
        }, 0.072f);
    });

    /// <summary>They keep the place of whoever has stepped out of them.</summary>
    private static readonly Model[] queueing =
        [.. new[] { Denim, Rgb(0x9C5450), Rgb(0xA88C54), Denim * 0.7f, Rgb(0x7C7468) }.Select((felt, i) => new Model(() =>
    {
        var kit = new MeshKit(2339 + i).Paint(felt, 0.05f);
        return kit.Both(() => kit.Cuboid(0.1f, 0.06f, 0, 0.14f, 0.04f, 0.34f).Cuboid(0.1f, 0.08f, 0.07f, 0.15f, 0.08f, 0.2f, 0.02f));
    }))];

    /// <summary>Two metres of what wheels have left on the tiles, along X.</summary>
    private static readonly Model[] wheelMarks = Stock.Variants(3, i => new(() =>
    {
        var kit = new MeshKit(2344 + i).Paint(rubber, 0.1f);
        return kit.OnGround(() =>
        {
            // Streaks alternate between two wheel tracks at 0.3 and -0.3. A scatter of 0.22 keeps
            // their centres at least 0.08 from the middle, so the tracks stay apart. A streak may
            // reach 0.8 + 0.65 = 1.45 along X, past the two-metre piece, which hides the joins.
            for (int streak = 0; streak < 5; streak++)
                kit.Mark(new(kit.Dice(-0.8f, 0.8f), (streak % 2 == 0 ? 0.3f : -0.3f) + kit.Dice(-0.22f, 0.22f), 0), kit.Dice(0.3f, 1.3f),
                    kit.Dice(0.025f, 0.05f));
        }, 0.066f);
    }));

    /// <summary>Where a tile has come off.</summary>
    private static readonly Model lostTile = new(() =>
    {
        var kit = new MeshKit(2347).Paint(Rgb(0x6C6A5C), 0.03f);
        return kit.OnGround(() =>
        {
            kit.Mark(default, 0.96f, 0.96f).Paint(Rgb(0x858270), 0.06f);
            // The ridges are raised by 0.002 and the last scraps of tile by 0.004, so that the
            // layers don't share a plane and flicker.
            for (int ridge = 0; ridge < 5; ridge++) kit.Mark(new(0, (ridge - 2) * 0.18f, 0.002f), 0.86f, 0.05f);
            kit.Paint(Rgb(0x90AC9C), 0.05f).Mark(new(0.28f, 0.3f, 0.004f), 0.38f, 0.34f).Mark(new(-0.36f, -0.34f, 0.004f), 0.22f, 0.26f);
        }, 0.066f);
    });

    /// <summary>Stands at the wall and faces the ward: a lamp over the bed, and a curtain that is drawn as far as somebody wished.</summary>
    private static Model Bay(int seed, Vector3 cloth) => new(() =>
    {
        // East is negative because Bays gives the model half a turn, which brings this side of it
        // round to the east.
        const float Rail = 2.05f, East = -1.7f, Fold = 0.13f;
        var kit = new MeshKit(2350 + seed).Paint(PlankDark, 0.03f).Cuboid(0, 0.9f, 0.16f, 1.7f, 0.3f, 0.07f).Paint(Steel)
            .Cuboid(0, 1.26f, 0.14f, 1.1f, 0.05f, 0.12f)
            .Shine(LampLight, 0.9f).Cuboid(0, 1.21f, 0.25f, 1, 0.08f, 0.12f)
            .Paint(Steel).Rod(new(East, Rail, 0.1f), new(East, Rail, 2.2f), 0.025f).Rod(new(East, Rail, 2.2f), new(East, 0, 2.2f), 0.025f);
        // Seed 1 is a curtain drawn halfway: its last fold is centred at 0.22 + 4 * 0.13 = 0.74
        // from the wall, against 1.39 for ten folds. The rail runs to 2.2, so both leave part of
        // it bare.
        int folds = seed == 1 ? 5 : 10;
        for (int fold = 0; fold < folds; fold++)
            kit.Paint(cloth * (fold % 2 == 0 ? 1 : 0.82f), 0.03f)
                .Cuboid(East + (fold % 2 == 0 ? 0.04f : -0.04f), 0.3f, 0.22f + fold * Fold, 0.09f, Rail - 0.33f, Fold);
        return kit;
    });

    /// <summary>Both rows of beds, with all that belongs to them.</summary>
    private static void Bays(Site site, float middle, Model[] bays)
    {
        for (int bed = 0; bed < 4; bed++)
        {
            // The same sum as in Wards, so that curtains and lockers line up with the trolleys.
            float x = middle - 5.4f + bed * 3.4f;
            site.Decorate(bays[bed % 2], new(x, -8), 180);
            site.Put(bedside[bed % 3], x - 0.95f, -8.6f);
            // Starts one variant further on, so lockers that face each other across the ward never
            // match.
            site.Put(bedside[(bed + 1) % 3], x - 0.95f, -19.4f, 0);
        }
        // Two lamps serve four beds by hanging midway between neighbours: beds 0 and 1 are at -5.4
        // and -2 from the centre, which gives -3.7, and beds 2 and 3 give 3.1.
        foreach (float side in (float[])[-3.7f, 3.1f]) site.Lamp(middle + side, 1.7f, -10, bedLamps, 7);
    }

    /// <summary>One ward was to take exercise, and stands at the start.</summary>
    private static void Race(Site site)
    {
        const float Start = -19.6f;
        site.Mark(startingLine, Start - 0.6f, -16, 90);
        // The frames stand at z = -16.9, -16.05 and -15.2, within the 2.4 metres of the chequered
        // line, and face west towards it.
        foreach (var (i, frame) in walkingFrames.Index()) site.Put(frame, Start, -16.9f + i * 0.85f, 270);
        site.Put(podium, -20, -12.6f);
    }

    /// <summary>In the other the queue winds inwards, and whoever is next has no way out.</summary>
    private static void Queue(Site site)
    {
        // The inner round keeps 1.2 inside the outer one, so the line never crosses itself. It
        // ends at the centre of the ward's depth, z = -14.
        Vector2[] line = [new(12.6f, -11.6f), new(25.4f, -11.6f), new(25.4f, -16.4f), new(14.6f, -16.4f), new(14.6f, -12.8f), new(24.2f, -12.8f),
            new(24.2f, -15.2f), new(15.8f, -15.2f), new(15.8f, -14)];
        site.Ground.FloorLine(Teal, line);
        // Stepping by 3 through five colours uses them all before repeating: 0, 3, 1, 4, 2. The
        // slippers point along Z and so need a quarter turn to follow the line. The rest skews
        // them by -10 to 9 degrees; piece 3 gives 21 % 20 - 10 = -9.
        foreach (var (i, (at, turn)) in Arrangements.Pieces(1.9f, line).Index())
            site.Decorate(queueing[i * 3 % queueing.Length], at, turn + 90 + i * 7 % 20 - 10);
    }

    /// <summary>Trolleys have gone from the hall to the lift for years, and round each ward at seven.</summary>
    private static void WornFloors(Site site)
    {
        Vector2[][] rounds = [[new(-0.4f, -31), new(-0.4f, 20)], [new(-11, -14), new(11, -14)], [new(-13, -17.2f), new(-26, -17.2f)],
            [new(-13, -10.9f), new(-26, -10.9f)],
            [new(13, -17.2f), new(26, -17.2f)], [new(13, -10.9f), new(26, -10.9f)], [new(-13, 10), new(15, 10)]];
        // The spacing of 2 matches the length that a wheel mark is modelled for, and the variants
        // start afresh with each round.
        foreach (var round in rounds)
            foreach (var (i, (at, turn)) in Arrangements.Pieces(2, round).Index()) site.Mark(wheelMarks[i % 3], at.X, at.Y, turn);
        // Turns by whole quarters, which varies the scraps but keeps the square patch in line with
        // the tiles: x = 1.5 gives 90, and -24.5 rounds down to -25 and gives -2250, the same as
        // 270.
        foreach (var (x, z) in new[] { (-24.5f, -13.5f), (-15.5f, -17.5f), (-22.5f, -17.5f), (17.5f, -17.5f), (26.5f, -13.5f), (21.5f, -10.5f),
            (1.5f, -11.5f),
            (-1.5f, 2.5f), (1.5f, 13.5f), (-5.5f, -5.5f), (5.5f, -26.5f), (-16.5f, 8.5f) }) site.Mark(lostTile, x, z, MathF.Floor(x) * 90);
    }
}
