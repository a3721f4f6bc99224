/*
 * Builds the meshes for a stone pit: cut ledges, loose stone, a crane, a digger and smaller props.
 * A public method makes its own MeshKit, adds shapes to it through chained calls and returns it,
 * so no mesh is shared between calls. Paint, Rough and Sway are set ahead of the shapes they are
 * meant for, and a frame opened with At lasts until its using ends, so the order of calls matters.
 * Tone, Stain and Occlude come after the shapes. Digger hands its kit to Cab and Arm inside a
 * turned frame, while SpoilHeap and Parachute get their surface points from a local function.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What an open pit is made of, and what was left standing in it.</summary>
public static class Quarry
{
    /// <summary>
    /// Nominal sizes. The blocks of a ledge are shifted and oversized at random, so they can reach
    /// about 2.2 from the centre instead of 2, and the top can lie 0.08 above or 0.24 below steps *
    /// StepHeight.
    /// </summary>
    public const float LedgeSize = 4, StepHeight = 1.15f;

    private static readonly Vector3 limestone = Rgb(0xD0CEC4), yellow = Rgb(0xF0B030);

    /// <summary>Rock as the saws left it: four blocks a layer, each a little out of line, with the marks of the drill on the top one.</summary>
    public static MeshKit Ledge(int steps, int seed)
    {
        // The number of steps goes into the seed as well, so ledges of different height with the
        // same seed don't repeat each other's blocks.
        var kit = new MeshKit(seed * 7 + steps);
        for (int step = 0; step < steps; step++)
            for (int block = 0; block < 4; block++)
            {
                bool isTop = step == steps - 1;
                // Height varies on the top layer alone. Lower layers keep exactly StepHeight,
                // because the next layer starts at a multiple of it.
                float height = StepHeight + (isTop ? kit.Dice(-0.12f, 0.08f) : 0), wide = LedgeSize / 2 + kit.Dice(-0.02f, 0.22f);
                // The four blocks have their centres at -1 or 1 on X and Z: block 2 gives 2 % 2 *
                // 2 - 1 = -1 on X and 2 / 2 * 2 - 1 = 1 on Z. Half the height is added so that the
                // underside stays on the layer below.
                Vector3 middle =
                    new(block % 2 * 2 - 1 + kit.Dice(-0.07f, 0.07f), step * StepHeight + height / 2, block / 2 * 2 - 1 + kit.Dice(-0.07f, 0.07f));
                bool isBroken = isTop && kit.Dice(0, 1) < 0.3f;
                if (isBroken)
                {
                    // Lowering the centre by 0.06 and the height by 0.12 takes the whole loss off
                    // the top and leaves the underside where it was.
                    middle.Y -= 0.06f;
                    height -= 0.12f;
                }
                kit.Rough(0.03f).Paint(limestone * kit.Dice(0.86f, 1.04f), 0.025f).Box(middle, new(wide, height, wide), isTop ? 0.09f : 0).Rough(0);
                // A band of darker stone round the foot of the block, rust and slate by turns from
                // layer to layer. It is 0.1 wider than the block, so it stands out 0.05 on each
                // side instead of flickering in the same plane.
                kit.Paint(Vector3.Lerp(limestone, step % 2 == 0 ? Rust : Slate, 0.3f), 0.04f)
                    .Box(middle with { Y = step * StepHeight + 0.24f }, new(wide + 0.1f, kit.Dice(0.12f, 0.3f), wide + 0.1f));
                if (!isTop) continue;
                // Taken after the cut for broken blocks, so that whatever lies on the block meets
                // its real upper face.
                float top = middle.Y + height / 2;
                if (isBroken)
                {
                    // What is left of its upper part lies on it.
                    for (int chunk = 0; chunk < 7; chunk++)
                    {
                        // The chunk is 0.6 of this size high but its centre lies only 0.22 of it
                        // above the block, so it sinks in a little and its tilted corners don't
                        // hover.
                        float size = kit.Dice(0.16f, 0.62f);
                        using (kit.At(new(middle.X + kit.Dice(-0.7f, 0.7f), top + size * 0.22f, middle.Z + kit.Dice(-0.7f, 0.7f)),
                            new(kit.Dice(-14, 14), kit.Dice(0, 90), kit.Dice(-14, 14))))
                            kit.Paint(limestone * kit.Dice(0.8f, 1), 0.04f).Box(default, new(size, size * 0.6f, size * 0.8f), size * 0.1f, 0.86f);
                    }
                    // A broken block has lost its sawn face, so it gets no rows, drill marks or
                    // moss.
                    continue;
                }
                // The saw went over it in rows.
                int rows = kit.Dice(0, 1) < 0.6f ? 5 : 0;
                // Turns the rows by a quarter, so that neighbouring blocks need not be sawn in the
                // same direction. With five rows they lie at -1/3, -1/6, 0, 1/6 and 1/3 of the
                // marked width.
                bool isAcross = kit.Dice(0, 1) < 0.5f;
                for (int row = 1; row <= rows; row++)
                    using (kit.At(middle with { Y = top }, new(0, isAcross ? 90 : 0, 0)))
                        kit.Paint(limestone * 0.84f, 0).OnGround(() => kit.Mark(new(0, (row / (rows + 1f) - 0.5f) * (wide - 0.3f), 0), wide - 0.3f, 0.035f), 0.012f);
                // Three places for a drill mark on each of the four sides, each filled six times
                // in ten. The marks sit 0.006 in front of the face so that they aren't lost in it.
                for (int side = 0; side < 4; side++)
                    using (kit.At(middle, new(0, side * 90, 0)))
                        for (int mark = -1; mark <= 1; mark++)
                            if (kit.Dice(0, 1) < 0.6f) kit.Paint(limestone * 0.68f).Mark(new(mark * 0.55f, 0.16f, wide / 2 + 0.006f), 0.06f, 0.6f);
                if (kit.Dice(0, 1) < 0.2f)
                    kit.Paint(Vector3.Lerp(Moss, LeafDark, 0.4f), 0.1f)
                        .Blob(middle + new Vector3(kit.Dice(-0.5f, 0.5f), height / 2, kit.Dice(-0.5f, 0.5f)), new(1.2f, 0.14f, 0.9f), 0.25f);
            }
        // Grass has come up between the blocks.
        for (int tuft = 0; tuft < 7; tuft++)
        {
            // The value across is -1.9, 0 or 1.9, which is the middle joint or close to an outer
            // edge. Even tufts run along X; odd ones swap the two coordinates and turn by 90
            // degrees to follow the joints along Z.
            float along = kit.Dice(-1.8f, 1.8f), across = tuft % 3 * 1.9f - 1.9f, wide = kit.Dice(0.2f, 0.42f);
            using (kit.At(tuft % 2 == 0 ? new(along, steps * StepHeight - 0.1f, across) : new(across, steps * StepHeight - 0.1f, along), new(0, tuft % 2 * 90, 0)))
                for (int blade = 0; blade < 5; blade++)
                {
                    // Five blades from -0.8 to 0.8 of the tuft's width. Their tips lie at twice
                    // that distance, so the tuft fans out.
                    float x = (blade - 2) * wide * 0.4f;
                    kit.Paint(Vector3.Lerp(Leaf, Sand, kit.Dice(0, 0.6f)), 0.06f)
                        .Blade(new(x - 0.06f, 0, 0), new(x + 0.06f, 0, 0), new(x * 2, kit.Dice(0.3f, 0.5f), kit.Dice(-0.16f, 0.16f)));
                }
        }
        return kit.Tone(new(0.84f, 0.8f, 0.8f), new(1.04f, 1.03f, 1));
    }

    /// <summary>Cut to order, numbered, and never fetched.</summary>
    public static MeshKit Blocks(int seed)
    {
        var kit = new MeshKit(seed + 210);
        foreach (float z in (ReadOnlySpan<float>)[-0.4f, 0.4f]) kit.Paint(PlankDark).Box(new(0, 0.05f, z), new(2.3f, 0.1f, 0.16f));
        // An even seed gives two blocks side by side, a positive odd one a third on top. The lower
        // two are centred at 0.42 and are 0.63 high, so they end at 0.735, just where the third
        // begins: 1.05 - 0.315.
        for (int i = 0; i < 2 + seed % 2; i++)
            using (kit.At(i < 2 ? new(i * 1.06f - 0.53f, 0.42f, 0) : new(0.1f, 1.05f, 0), new(0, kit.Dice(-7, 7), 0)))
            {
                kit.Paint(limestone * kit.Dice(0.98f, 1.1f), 0.03f).Box(default, new(0.96f, 0.63f, 1.15f), 0.05f);
                // Two strokes, 0.005 in front of the block's face at 0.575.
                kit.Paint(Red).Mark(new(-0.15f, 0.03f, 0.58f), 0.06f, 0.26f).Mark(new(0, 0.03f, 0.58f), 0.06f, 0.26f);
            }
        return kit.Occlude(0.6f, 0.4f);
    }

    /// <summary>What broke the wrong way.</summary>
    public static MeshKit Offcuts(int seed)
    {
        var kit = new MeshKit(seed + 230);
        for (int i = 0; i < 5; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep the pieces from lining up; the seed
            // turns the whole ring.
            var (sine, cosine) = MathF.SinCos(i * 2.4f + seed);
            // The first piece is the large one and stays in the middle. The other four lie 0.65 to
            // 1 away from it.
            float size = i == 0 ? kit.Dice(0.8f, 1) : kit.Dice(0.2f, 0.48f), away = i == 0 ? 0 : kit.Dice(0.65f, 1);
            using (kit.At(new(sine * away, size * 0.22f, cosine * away), new(kit.Dice(-16, 16), kit.Dice(0, 90), kit.Dice(-12, 12))))
                kit.Paint(limestone * kit.Dice(0.9f, 1.08f), 0.04f).Box(default, new(size, size * 0.7f, size * 0.8f), size * 0.08f, 0.88f);
        }
        return kit.Occlude(0.6f, 0.4f);
    }

    /// <summary>The last block of the day still hangs from it.</summary>
    public static MeshKit Derrick()
    {
        var kit = new MeshKit(240);
        // The mast's head and the end of the jib. The ropes and the hanging block are placed from
        // these two, so they follow if either is moved.
        Vector3 top = new(0, 3.7f, 0), tip = new(0, 3.3f, 2.5f);
        kit.Paint(limestone * 0.9f).Box(new(0, 0.2f, -0.3f), new(1.7f, 0.4f, 1.9f), 0.06f);
        kit.Paint(PlankDark).Tube(default, top, 0.14f, 0.1f).Paint(Plank).Tube(new(0, 0.7f, 0.1f), tip, 0.1f, 0.07f);
        kit.Both(() => kit.Paint(PlankDark).Tube(new(0.7f, 0.4f, -1.1f), top, 0.07f, 0.06f, 5)
            .Paint(Rust).Tube(new(0.28f, 0.85f, -0.35f), new(0.34f, 0.85f, -0.35f), 0.36f, 0.36f, 9));
        // The drum fills the gap between the two rust discs, from -0.28 to 0.28. Sway comes after
        // the fixed timber and the rope to the jib, and before the part that hangs free.
        kit.Paint(Sacking).Tube(new(-0.28f, 0.85f, -0.35f), new(0.28f, 0.85f, -0.35f), 0.18f, 0.18f).Tube(top, tip, 0.022f, 0.022f, 4)
            .Sway(0.04f).Tube(tip, tip with { Y = 2.6f }, 0.022f, 0.022f, 4);
        // The block's upper face is at 2.625, so the rope that ends at 2.6 reaches just into it.
        // The iron strap is slightly higher and deeper than the block and shows on its outside.
        kit.Paint(limestone).Box(tip with { Y = 2.35f }, new(0.9f, 0.55f, 0.7f), 0.05f).Paint(Iron)
            .Box(tip with { Y = 2.36f }, new(0.08f, 0.6f, 0.74f));
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit SurveyPole()
    {
        var kit = new MeshKit(250);
        // Five lengths of 0.3, red at both ends because even ones are red.
        for (int i = 0; i < 5; i++) kit.Paint(i % 2 == 0 ? Red : Linen).Tube(new(0, i * 0.3f, 0), new(0, i * 0.3f + 0.3f, 0), 0.035f, 0.035f, 5);
        return kit;
    }

    /// <summary>Tipped load beside load, each as steep as gravel lies. The larger stones have rolled to the foot.</summary>
    public static MeshKit SpoilHeap(int seed)
    {
        const int rings = 11, sides = 26;
        const float radius = 2.1f, steepness = 0.78f, buried = -0.05f;
        var kit = new MeshKit(seed + 220);
        // The tips of four overlapping cones: a high one near the middle and three at 0.75 around
        // it, about 120 degrees apart. ToArray is needed because On goes through the loads for
        // every point; a lazy query would throw the dice again each time and the surface would not
        // hold together.
        var loads = Enumerable.Range(0, 4).Select(i => new Vector3(MathF.Sin(i * 2.1f + seed) * 0.75f, i == 0 ? 1.25f : kit.Dice(0.7f, 1.1f),
            MathF.Cos(i * 2.1f + seed) * 0.75f) * (i == 0 ? new Vector3(0.2f, 1, 0.2f) : Vector3.One)).ToArray();
        var ground = new Vector3[rings + 1, sides + 1];
        // A net of rings, every other one turned by half a side. The last column copies the first,
        // so the seam closes in spite of the random lift. The centre gets no lift, since all its
        // points must coincide, and neither does the rim.
        for (int ring = 0; ring <= rings; ring++)
            for (int side = 0; side <= sides; side++)
                ground[ring, side] = side == sides ? ground[ring, 0]
                    : On(radius * ring / rings, (side + ring % 2 * 0.5f) / sides * MathF.Tau, ring is 0 or rings ? 0 : kit.Dice(-0.04f, 0.04f));
        for (int ring = 0; ring < rings; ring++)
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = ground[ring, side], b = ground[ring, side + 1], c = ground[ring + 1, side + 1], d = ground[ring + 1, side];
                if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)) <= buried) continue;        // it would still cast a shadow
                kit.Paint(limestone * 0.84f, 0.07f).Face(a, c, d).Face(a, b, c);
            }
        for (int i = 0; i < 70; i++)
        {
            // The square root spreads the stones evenly over the area instead of crowding them in
            // the middle. Beyond 1.5, which is the case for the last 34 of the 70, up to 0.2 is
            // added to the size.
            float away = radius * MathF.Sqrt((i + 0.5f) / 70), size = kit.Dice(0.07f, 0.15f) + (away > 1.5f ? kit.Dice(0, 0.2f) : 0);
            kit.Paint(limestone * kit.Dice(0.72f, 1.06f)).Blob(On(away, i * 2.4f, 0), new Vector3(1, 0.75f, 0.9f) * size, 0.25f, 0);
        }
        return kit.Occlude(0.5f, 0.4f);

        // Puts a point on the heap: the highest cone wins, and nothing goes below buried. The 0.06
        // under the root rounds the tips, so the middle load of 1.25 peaks at about 1.25 - 0.78 *
        // 0.245 = 1.06. Further out the slope nears 0.78, about 38 degrees.
        Vector3 On(float away, float turn, float lift)
        {
            var (z, x) = MathF.SinCos(turn);
            (x, z) = (x * away, z * away);
            float top = loads.Max(load => load.Y - steepness * MathF.Sqrt((x - load.X) * (x - load.X) + (z - load.Z) * (z - load.Z) + 0.06f));
            return new(x, MathF.Max(buried, top + lift), z);
        }
    }

    /// <summary>The digger stopped with its shovel in the air, and a gull moved in.</summary>
    public static MeshKit Digger()
    {
        var kit = new MeshKit(230);
        kit.Both(() =>
        {
            kit.Paint(Tyre, 0.06f).Box(new(1.05f, 0.38f, 0), new(0.62f, 0.76f, 3), 0.06f);
            // Rollers with the radius of half the track's height round off both its ends.
            foreach (float z in (ReadOnlySpan<float>)[-1.5f, 1.5f]) kit.Tube(new(0.74f, 0.38f, z), new(1.36f, 0.38f, z), 0.38f, 0.38f, 8);
            for (int i = -3; i <= 3; i++) kit.Paint(Iron * 0.8f).Box(new(1.05f, 0.78f, i * 0.44f), new(0.66f, 0.05f, 0.1f));
            for (int i = -2; i <= 2; i++) kit.Paint(Rust, 0.1f).Tube(new(1.3f, 0.36f, i * 0.72f), new(1.39f, 0.36f, i * 0.72f), 0.24f, 0.2f, 7);
        });
        kit.Paint(Charcoal).Lathe(8, (0.5f, 0.8f), (1, 0.7f));
        // The upper part stands turned by 18 degrees on its tracks. Cab and Arm have to be called
        // inside this frame, or they would stay behind when the angle is changed.
        using (kit.At(new(0, 1, 0), new(0, 18, 0)))
        {
            kit.Paint(yellow, 0.04f).Box(new(0, 0.18f, -0.1f), new(2.3f, 0.36f, 2.7f), 0.04f).Box(new(0, 0.7f, -0.85f), new(2.2f, 0.72f, 1.2f), 0.1f);
            kit.Paint(Charcoal).Box(new(0, 0.45f, -1.55f), new(2.1f, 0.7f, 0.3f), 0.08f)
                .Tube(new(0.7f, 1, -0.8f), new(0.7f, 1.8f, -0.8f), 0.08f, 0.08f);
            for (int i = 0; i < 4; i++) kit.Box(new(-0.6f + i * 0.22f, 1.065f, -0.85f), new(0.1f, 0.02f, 0.7f));
            Cab(kit);
            Arm(kit);
        }
        // Rust where the noise passes 0.72. Height is added to Z in the sample, so the patches
        // change up a wall too instead of running down it as straight stripes.
        return kit.Stain(Rust, 0.7f, (p, _) => p.Y is > 0.9f and < 3 && GroundNoise.Sample(p.X * 0.4f, (p.Z + p.Y) * 0.3f) > 0.72f)
            .Occlude(0.7f, 0.5f);
    }

    /// <summary>
    /// Works in the frame of the caller and moves it to the deck's upper face at 0.36. The using
    /// declaration gives the frame back when the method returns.
    /// </summary>
    private static void Cab(MeshKit kit)
    {
        using var cab = kit.At(new(-0.58f, 0.36f, 0.5f));
        kit.Paint(yellow).Box(new(0, 0.22f, 0), new(1.1f, 0.44f, 1.35f)).Box(new(0, 1.36f, -0.03f), new(1.14f, 0.1f, 1.3f), 0.04f);
        kit.Paint(Glass * 0.55f, 0.1f).Box(new(0, 0.88f, 0), new(1.02f, 0.9f, 1.25f), taper: 0.94f);
        foreach (float z in (ReadOnlySpan<float>)[-0.62f, 0.6f])
            kit.Both(() => kit.Paint(yellow * 0.92f).Box(new(0.5f, 0.88f, z), new(0.1f, 0.9f, 0.1f)));
        kit.Paint(Orange).Lathe(6, (1.4f, 0.11f), (1.58f, 0.08f));
    }

    private static void Arm(MeshKit kit)
    {
        // The three joints share one X, so the arm bends in an upright plane. The rams and the
        // shovel are set to match them.
        Vector3 shoulder = new(0.45f, 0.4f, 0.7f), elbow = new(0.45f, 2.7f, 2.5f), wrist = new(0.45f, 1.5f, 4.1f);
        kit.Paint(yellow, 0.04f).Tube(shoulder, elbow, 0.3f, 0.24f, 4).Tube(elbow, wrist, 0.23f, 0.16f, 4);
        kit.Paint(Steel).Tube(new(0.45f, 0.3f, 1.25f), new(0.45f, 1.7f, 1.9f), 0.09f, 0.06f)
            .Tube(new(0.45f, 2, 1.6f), elbow + new Vector3(0, 0.4f, 0), 0.08f, 0.06f);
        kit.Paint(Charcoal).Tube(elbow - Vector3.UnitX * 0.28f, elbow + Vector3.UnitX * 0.28f, 0.2f, 0.2f, 8);
        // From here to the end of the method positions count from the shovel, so shoulder, elbow
        // and wrist no longer fit.
        using var shovel = kit.At(wrist + new Vector3(0, -0.6f, 0.5f));
        kit.Paint(Iron, 0.08f).Box(new(0, 0.2f, 0), new(0.95f, 0.7f, 0.8f), taper: 1.35f);
        for (int i = -2; i <= 2; i++) kit.Paint(Steel).Box(new(i * 0.26f, 0.62f, 0.56f), new(0.12f, 0.24f, 0.08f), taper: 0.3f);
        // The nest's outline climbs to a rim at 0.72 and then falls inwards to 0.6, which leaves a
        // hollow. Roughness goes back to 0 before the gull is added.
        kit.Paint(Sacking, 0.15f).Rough(0.04f).Lathe(9, (0.55f, 0.5f), (0.72f, 0.48f), (0.72f, 0.32f), (0.6f, 0.2f)).Rough(0);
        kit.Paint(Paper * 1.05f).Blob(new(0, 0.78f, 0), new(0.36f, 0.3f, 0.56f), 0.05f).Blob(new(0, 1, 0.2f), new(0.2f), 0.05f, 0);
        kit.Paint(Stone).Blob(new(0, 0.86f, -0.12f), new(0.38f, 0.18f, 0.5f), 0.05f, 0).Paint(Orange)
            .Tube(new(0, 1, 0.27f), new(0, 0.98f, 0.44f), 0.04f, 0.005f, 4);
    }

    public static MeshKit Barrow()
    {
        var kit = new MeshKit(231);
        kit.Paint(Teal, 0.08f).Box(new(0, 0.5f, 0), new(0.5f, 0.3f, 0.7f), taper: 1.4f);
        kit.Paint(limestone, 0.1f).Blob(new(0, 0.66f, 0), new(0.55f, 0.3f, 0.75f), 0.25f, 0);
        // Radius and height of the axle are both 0.2, so the wheel just touches the ground, as do
        // the legs that end at 0.
        kit.Paint(Tyre).Tube(new(-0.05f, 0.2f, 0.6f), new(0.05f, 0.2f, 0.6f), 0.2f, 0.2f, 8);
        kit.Both(() => kit.Paint(PlankDark).Tube(new(0.08f, 0.22f, 0.6f), new(0.3f, 0.52f, -0.95f), 0.03f, 0.03f, 4)
            .Tube(new(0.24f, 0.4f, -0.3f), new(0.26f, 0, -0.36f), 0.03f, 0.03f, 4));
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>The Insurer's colours, spread where the wind left them, with the cords still running to one spot.</summary>
    public static MeshKit Parachute()
    {
        var kit = new MeshKit(232);
        const int gores = 10;
        Vector3 top = new(0, 0.4f, -2.8f);
        for (int i = 0; i < gores; i++)
        {
            kit.Paint(i % 2 == 0 ? Linen : Red, 0.06f).Face(top, At(i, 0.6f), At(i + 1, 0.6f));
            kit.Face(At(i, 0.6f), At(i, 1), At(i + 1, 1)).Face(At(i, 0.6f), At(i + 1, 1), At(i + 1, 0.6f));
            // Cords start only from the hem on the near side, where Z is above -2.9. That leaves
            // gores 0, 1, 2, 8 and 9.
            if (At(i, 1).Z > -2.9f) kit.Paint(Linen).Tube(At(i, 1), new(0, 0.3f, -0.3f), 0.02f, 0.02f, 3);
        }
        return kit;

        // A point of the cloth, from the gore's edge and its distance from the middle. The
        // remainder makes edge 10 the same as edge 0, which closes the ring. Folds come from the
        // index and not from dice, so faces that share a corner agree: edges 0 to 3 lie at 0.16,
        // 0.37, 0.30 and 0.23.
        static Vector3 At(int gore, float part)
        {
            var (sine, cosine) = MathF.SinCos(gore % gores * MathF.Tau / gores);
            return new(sine * part * 1.7f, part < 1 ? 0.16f + gore % gores * 7 % 4 * 0.07f : 0.04f, cosine * part * 1.2f - 2.8f);
        }
    }
}
