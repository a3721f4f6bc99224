/*
 * Builds the meshes for the bodies, lids and contents of containers, which ContainerShapes wraps
 * in models and joins with a size and a hinge. A body has its origin on the ground in the middle
 * of its footprint. A lid or door that swings is built away from an origin on its hinge, so that
 * turning it is enough to open it; loose covers are centred on their origin instead. Calls on a
 * kit run in order, and a paint holds until the next one, so moving a line can recolour what
 * follows. Measures here must agree with the hinges in ContainerShapes.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Loot;

/// <summary>The models that containers are put together from. All are hollow, since they are seen from above and open.</summary>
internal static class ContainerParts
{
    private const float Wall = 0.05f;

    private static readonly Vector3 CompanyGreen = Rgb(0x2F6048);

    // ---- Crates and cases ----

    public static MeshKit Crate(Vector3 size, Vector3 wood, Vector3 band)
    {
        // The core is a little smaller than the crate, so that the boards stand out from it and
        // its darker wood shows in the gaps between them.
        var kit = Hollow(size - new Vector3(0.06f, 0.01f, 0.06f), wood * 0.62f);
        // A board is about 0.22 high: a crate of 0.68 gets 3 boards, one of 0.46 gets 2. The
        // second from below bears the band colour, which on the lower crate makes it the top one.
        int boards = (int)MathF.Round(size.Y / 0.22f);
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                // Quarter turns swap width and depth: sides 0 and 2 are size.X wide and stand
                // size.Z / 2 out, sides 1 and 3 the other way round.
                float wide = side % 2 == 0 ? size.X : size.Z, outward = (side % 2 == 0 ? size.Z : size.X) / 2 - 0.02f, high = size.Y / boards;
                for (int i = 0; i < boards; i++)
                    kit.Paint(i == 1 ? band : wood, 0.09f).Box(new(0, (i + 0.5f) * high, outward), new(wide - 0.1f, high - 0.025f, 0.03f));
                // One post at the end of each side is enough, as the four turns bring it to all
                // four corners.
                kit.Paint(wood * 0.8f).Box(new(wide / 2 - 0.04f, size.Y / 2, outward - 0.02f), new(0.11f, size.Y, 0.11f), 0.012f);
            }
        return kit.Occlude(0.55f, 0.35f);
    }

    /// <summary>
    /// A loose lid, centred on its origin with its underside at 0. The layers overlap without
    /// sharing a plane: the planks end at 0.04, the mark at 0.046 and the label at 0.05, so that
    /// each shows on top of the one below.
    /// </summary>
    public static MeshKit Boards(float wide, float deep, Vector3 wood, Vector3 mark)
    {
        var kit = new MeshKit(2);
        for (int i = 0; i < 4; i++) kit.Paint(wood * 1.05f, 0.1f)
            .Box(new(0, 0.02f, (i - 1.5f) * deep / 4), new(wide, 0.04f, deep / 4 - 0.012f), 0.008f);
        kit.Both(() => kit.Paint(wood * 0.8f).Box(new(wide * 0.38f, 0.055f, 0), new(0.1f, 0.035f, deep), 0.008f));
        kit.Paint(mark, 0).Box(new(0, 0.042f, 0), new(0.36f, 0.008f, 0.3f));
        return kit.Paint(Paper, 0).Box(new(0, 0.046f, 0), new(0.22f, 0.008f, 0.07f));
    }

    /// <summary>White, strapped, and on a pallet: what comes down on a parachute.</summary>
    public static MeshKit AirCrate()
    {
        var kit = Hollow(new(1.7f, 1.3f, 1.7f), Linen).Paint(PlankDark).Box(new(0, 0.08f, 0), new(1.9f, 0.16f, 1.9f));
        // The straps run from the top of the pallet at 0.16 to the rim at 1.3, and lie half sunk
        // in the walls.
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
                kit.Both(() => kit.Paint(Orange).Box(new(0.5f, 0.73f, 0.85f), new(0.14f, 1.14f, 0.04f)));
        return kit.Occlude(0.55f, 0.3f);
    }

    /// <summary>
    /// Its straps have the same offset of 0.5 and width of 0.14 as those of AirCrate, so that they
    /// meet over the rim while the lid is shut. At 1.78 they are longer than the lid's 1.74, and so
    /// show at its edges.
    /// </summary>
    public static MeshKit AirCrateLid()
    {
        var kit = new MeshKit(45).Paint(Linen, 0.04f).Box(new(0, 0.05f, 0), new(1.74f, 0.1f, 1.74f), 0.03f).Paint(Orange);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            kit.Box(new(side, 0.055f, 0), new(0.14f, 0.11f, 1.78f)).Box(new(0, 0.055f, side), new(1.78f, 0.11f, 0.14f));
        return kit.Paint(Navy).Box(new(0, 0.1f, 0), new(0.6f, 0.04f, 0.6f));
    }

    public static MeshKit Tub(Vector3 size, Vector3 paint, Vector3 trim)
    {
        var kit = Hollow(size, paint);
        kit.Both(() =>
        {
            kit.Paint(trim);
            // These bands sit at 0.32 of the width, as do those in Lid; change both together, or
            // they no longer meet at the seam.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) kit.Box(new(size.X * 0.32f, size.Y / 2, side * size.Z / 2), new(0.08f, size.Y, 0.03f));
            kit.Box(new(size.X / 2 + 0.015f, size.Y * 0.68f, 0), new(0.04f, 0.04f, size.Z * 0.4f));
        });
        return kit.Occlude(0.55f, 0.3f);
    }

    /// <summary>
    /// The hinge is the origin, at the lower back edge: the lid reaches from 0 to size.Z in depth
    /// and upwards from 0. It is 0.01 larger than the tub on each side, so that its walls don't lie
    /// in the same plane.
    /// </summary>
    public static MeshKit Lid(Vector3 size, Vector3 paint, Vector3 trim)
    {
        var kit = new MeshKit(3);
        Vector3 middle = new(0, size.Y / 2, size.Z / 2);
        kit.Paint(paint * 1.08f, 0.04f).Box(middle, size + new Vector3(0.02f, 0, 0.02f), size.Y * 0.4f);
        // The lining, seen once the lid is up. It reaches 0.006 below the lid's underside, or it
        // would be hidden inside.
        kit.Paint(paint * 0.55f + Linen * 0.2f, 0).Box(middle with { Y = 0 }, new(size.X - 0.1f, 0.012f, size.Z - 0.1f));
        kit.Both(() => kit.Paint(trim)
            .Box(middle + new Vector3(size.X * 0.32f, 0.008f, 0), new(0.09f, size.Y + 0.012f, size.Z + 0.045f), size.Y * 0.35f));
        // The latch reaches 0.065 above and below the seam, and so seems to hold lid and tub
        // together.
        return kit.Paint(Brass).Box(new(0, 0, size.Z + 0.02f), new(0.12f, 0.13f, 0.035f), 0.01f);
    }

    /// <summary>Tins and packets, side by side.</summary>
    /// <param name="room">The width and depth that they fill, and the height at which they stand.</param>
    public static MeshKit Goods(int seed, Vector3 room, params Vector3[] colours)
    {
        var kit = new MeshKit(seed);
        kit.Paint(Sand * 0.75f, 0.1f).Box(new(0, room.Y - 0.02f, 0), new(room.X + 0.08f, 0.04f, room.Z + 0.08f));
        // Cells of about 0.17 by 0.15, at least one each way, then stretched to fill the room:
        // 0.36 by 0.36 gives 2 by 2, so 4 items, with the first at -0.09 in both directions.
        int across = Math.Max(1, (int)(room.X / 0.17f)), deep = Math.Max(1, (int)(room.Z / 0.15f));
        for (int i = 0; i < across * deep; i++)
            using (kit.At(new((i % across + 0.5f) / across * room.X - room.X / 2, room.Y, (i / across + 0.5f) / deep * room.Z - room.Z / 2),
                       new(0, kit.Dice(-20, 20), 0)))
            {
                float high = kit.Dice(0.07f, 0.13f);
                // The bound stays below Length, so that cutting off the fraction gives a valid
                // index: with 4 colours at most 3.99, which is 3. At least one colour is needed,
                // since an empty array has no index 0.
                kit.Paint(colours[(int)kit.Dice(0, colours.Length - 0.01f)], 0.08f);
                if (kit.Dice(0, 1) < 0.5f) kit.Lathe(7, (0, 0.07f), (high, 0.07f));
                else kit.Box(new(0, high / 2, 0), new(0.16f, high, 0.12f), 0.015f);
            }
        return kit;
    }

    /// <summary>
    /// Four chains go from the middle of the top to the middle of each side and down to the ground,
    /// 0.03 above and 0.04 outside the given size. That size must be the chest's full one, lid
    /// included.
    /// </summary>
    public static MeshKit Chains(Vector3 size)
    {
        var kit = new MeshKit(4);
        Vector3 up = new(0, size.Y + 0.03f, 0), front = new(0, 0, size.Z / 2 + 0.04f), side = new(size.X / 2 + 0.04f, 0, 0);
        foreach (var away in (ReadOnlySpan<Vector3>)[front, -front, side, -side])
        {
            Links(up, up + away);
            Links(up + away, away);
        }
        return kit.Paint(Rust * 1.2f).Box(up + front + new Vector3(0, -0.24f, 0.04f), new(0.22f, 0.2f, 0.09f), 0.03f);

        void Links(Vector3 from, Vector3 to)
        {
            // A link is at least 0.085 long, since the count is rounded down and the links stretch
            // to fit: a drop of 0.69 gets 8. Each runs a tenth into the next, which leaves no
            // gaps. A stretch shorter than 0.085 gets none.
            int count = (int)(Vector3.Distance(from, to) / 0.085f);
            for (int i = 0; i < count; i++)
                kit.Paint(i % 2 == 0 ? Steel : Iron).Tube(Vector3.Lerp(from, to, (float)i / count), Vector3.Lerp(from, to, (i + 1.1f) / count),
                    i % 2 == 0 ? 0.045f : 0.025f, i % 2 == 0 ? 0.045f : 0.025f, 4);
        }
    }

    public static MeshKit Dial(Vector3 size)
    {
        var kit = new MeshKit(5);
        // 0.36 of the full height is the middle of a tub that takes up 0.72 of it, so that the
        // dial sits centred below the lid.
        Vector3 at = new(0, size.Y * 0.36f, size.Z / 2), outward = new(0, 0, 0.03f);
        return kit.Paint(Paper, 0).Tube(at, at + outward, 0.12f, 0.12f, 10).Paint(Charcoal).Tube(at, at + outward * 2.5f, 0.06f, 0.05f, 8);
    }

    // ---- A cask ----

    public static MeshKit Cask()
    {
        const int staves = 12;
        var kit = new MeshKit(6);
        ReadOnlySpan<(float Y, float Radius)> profile =
            [(0, 0.29f), (0.13f, 0.32f), (0.2f, 0.335f), (0.44f, 0.365f), (0.68f, 0.335f), (0.75f, 0.32f), (0.88f, 0.29f)];
        // A flat stave at distance r must be 2 * r * tan(180° / staves) wide to meet its
        // neighbours edge to edge. With 12 staves half is about 0.268, so at a radius of 0.29 a
        // stave is about 0.155 wide, which is also the width of the rim piece below.
        float half = MathF.Tan(MathF.PI / staves);
        for (int stave = 0; stave < staves; stave++)
            using (kit.At(default, new(0, stave * 360f / staves, 0)))
            {
                var wood = PlankDark * kit.Dice(1, 1.25f);
                for (int i = 1; i < profile.Length; i++)
                {
                    var ((y0, r0), (y1, r1)) = (profile[i - 1], profile[i]);
                    Vector3 a = new(-r0 * half, y0, r0), b = new(r0 * half, y0, r0), c = new(r1 * half, y1, r1), d = new(-r1 * half, y1, r1);
                    // Bands 2 and 5, from 0.13 to 0.2 and from 0.68 to 0.75, are the hoops. Each
                    // face is added again with its corners in reverse order and darker, so that
                    // the inside of the cask can be seen as well.
                    kit.Paint(i is 2 or 5 ? Iron : wood, 0.02f).Face(a, b, c, d).Paint(wood * 0.55f, 0).Face(d, c, b, a);
                }
                kit.Paint(wood).Box(new(0, 0.865f, 0.275f), new(0.155f, 0.035f, 0.04f));
            }
        // The staves enclose no floor, so a dark disc from 0.2 to 0.25 closes the cask.
        return kit.Paint(BarkDark * 0.6f).Lathe(staves, (0.2f, 0.31f), (0.25f, 0.31f)).Occlude(0.45f, 0.3f);
    }

    public static MeshKit CaskLid() => new MeshKit(7).Paint(Plank, 0.08f).Lathe(12, (0, 0.31f), (0.045f, 0.31f))
        .Paint(Teal).Box(new(0, 0.06f, 0), new(0.5f, 0.04f, 0.1f), 0.01f);

    // ---- Sacks: one stands and is tied, two lie beside it ----

    public static MeshKit Sacks()
    {
        var kit = new MeshKit(8);
        kit.Paint(Sacking * 1.15f, 0.05f).Lathe(9, (0, 0.26f), (0.12f, 0.32f), (0.42f, 0.3f), (0.56f, 0.23f), (0.6f, 0.26f));
        // The dark disc ends just above the sack's rim at 0.6 and is narrower than it, and so
        // looks like an open mouth once the neck is gone.
        kit.Paint(Red, 0.03f).Lathe(9, (0.24f, 0.32f), (0.32f, 0.315f)).Paint(BarkDark, 0).Lathe(9, (0.59f, 0.21f), (0.605f, 0.21f));
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(0.46f, 0.05f, 75), (-0.45f, -0.1f, 110)])
            using (kit.At(new(x, 0.15f, z), new(0, turn, 0)))
                kit.Paint(Sacking, 0.06f).Blob(default, new(0.74f, 0.34f, 0.46f), 0.1f);
        return kit.Occlude(0.6f, 0.35f);
    }

    /// <summary>
    /// The tied top of the standing sack, which serves as its lid. It is shifted 0.12 forward
    /// because the hinge lies 0.12 behind the sack's middle; the two cancel out while it is shut.
    /// </summary>
    public static MeshKit SackNeck()
    {
        var kit = new MeshKit(9);
        using (kit.At(new(0, 0, 0.12f)))
            kit.Paint(Sacking * 1.2f, 0.06f).Lathe(9, (0, 0.25f), (0.12f, 0.07f), (0.25f, 0.14f)).Paint(Linen, 0)
                .Lathe(7, (0.1f, 0.09f), (0.14f, 0.09f));
        return kit;
    }

    public static MeshKit SackGoods()
    {
        var kit = new MeshKit(10);
        // The index is used as an angle in radians: 0 to 6 goes nearly once round, as a full turn
        // is about 6.28.
        for (int i = 0; i < 7; i++)
            kit.Paint(i % 2 == 0 ? Mustard : Orange, 0.08f)
                .Blob(new(MathF.Sin(i) * 0.12f, 0.62f, MathF.Cos(i) * 0.12f), new(0.14f, 0.11f, 0.13f), 0.1f, 0);
        return kit;
    }

    // ---- A satchel that stands, with its strap in the grass ----

    public static MeshKit SatchelBag()
    {
        var kit = new MeshKit(17).Paint(Leather * 0.85f, 0.04f).Box(new(0, 0.03f, 0), new(0.68f, 0.06f, 0.36f), 0.02f);
        kit.Both(() => kit.Box(new(0.32f, 0.2f, 0), new(0.05f, 0.34f, 0.32f), 0.02f));
        foreach (float side in (ReadOnlySpan<float>)[-0.15f, 0.15f]) kit.Paint(Leather, 0.04f).Box(new(0, 0.2f, side), new(0.66f, 0.34f, 0.05f), 0.02f);
        kit.Paint(Leather * 1.2f, 0.03f).Box(new(0, 0.13f, 0.19f), new(0.4f, 0.18f, 0.05f), 0.02f); // the outer pocket
        kit.Paint(BarkDark);
        // The later points lie at 0.03, the same as the tube's radius, so that the strap rests on
        // the ground.
        ReadOnlySpan<Vector3> strap = [new(0.34f, 0.3f, 0), new(0.5f, 0.2f, 0.05f), new(0.62f, 0.03f, 0.22f), new(0.4f, 0.03f, 0.46f), new(0, 0.03f, 0.5f)];
        for (int i = 1; i < strap.Length; i++) kit.Tube(strap[i - 1], strap[i], 0.03f, 0.03f, 5);
        return kit.Occlude(0.5f, 0.3f);
    }

    public static MeshKit SatchelFlap()
    {
        var kit = new MeshKit(18).Paint(Leather * 1.1f, 0.04f).Box(new(0, 0.02f, 0.16f), new(0.72f, 0.045f, 0.4f), 0.02f)
            .Box(new(0, -0.08f, 0.35f), new(0.7f, 0.2f, 0.04f), 0.015f);
        return kit.Both(() => kit.Paint(Brass).Box(new(0.2f, -0.13f, 0.375f), new(0.07f, 0.09f, 0.03f)));
    }

    // ---- A medicine cabinet on legs ----

    public static MeshKit Cabinet()
    {
        var kit = new MeshKit(11);
        kit.Both(() => kit.Paint(Linen, 0.03f).Box(new(0.33f, 0.85f, 0), new(0.04f, 0.9f, 0.4f))
            .Paint(Iron).Box(new(0.3f, 0.2f, 0.16f), new(0.05f, 0.4f, 0.05f)).Box(new(0.3f, 0.2f, -0.16f), new(0.05f, 0.4f, 0.05f)));
        kit.Paint(Mint * 0.8f, 0.02f).Box(new(0, 0.85f, -0.185f), new(0.64f, 0.9f, 0.03f));
        // Shelves at 0.42, 0.71 and 1.0. CabinetGoods repeats the step of 0.29, so change both
        // together.
        for (int shelf = 0; shelf < 3; shelf++) kit.Paint(Linen, 0.02f).Box(new(0, 0.42f + shelf * 0.29f, 0), new(0.64f, 0.035f, 0.38f));
        kit.Paint(Linen * 1.05f, 0.02f).Box(new(0, 1.31f, 0), new(0.74f, 0.05f, 0.46f), 0.015f);
        // The cross lies on the roof, where it is seen from above; the door bears another.
        kit.Paint(LeafDark, 0).Box(new(0, 1.337f, 0), new(0.3f, 0.008f, 0.1f)).Box(new(0, 1.337f, 0), new(0.1f, 0.008f, 0.3f));
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>
    /// The hinge is on the left edge, so the door reaches from 0 to 0.68 in width and turns about
    /// the upright axis.
    /// </summary>
    public static MeshKit CabinetDoor() => new MeshKit(12).Paint(Linen * 1.05f, 0.02f).Box(new(0.34f, 0.44f, 0), new(0.68f, 0.88f, 0.03f))
        .Paint(LeafDark, 0).Box(new(0.34f, 0.5f, 0.017f), new(0.36f, 0.12f, 0.008f)).Box(new(0.34f, 0.5f, 0.017f), new(0.12f, 0.36f, 0.008f))
        .Paint(Steel).Box(new(0.62f, 0.4f, 0.03f), new(0.03f, 0.14f, 0.04f));

    public static MeshKit CabinetGoods()
    {
        var kit = new MeshKit(13);
        Vector3[] colours = [Rust, Paper, Glass, Berry, Mustard];
        // Three rows of four, from -0.225 to 0.225, standing just above the shelves, whose lowest
        // top is at 0.4375. Five colours over rows of four shift by one each row, so that no
        // column has a single colour.
        for (int i = 0; i < 12; i++)
            using (kit.At(new(i % 4 * 0.15f - 0.225f, 0.44f + i / 4 * 0.29f, 0.1f)))
                kit.Paint(colours[i % colours.Length], 0.06f).Lathe(6, (0, 0.055f), (kit.Dice(0.1f, 0.15f), 0.055f), (0.18f, 0.025f));
        return kit;
    }

    /// <summary>It came down on one corner. Two arms are left, and the others lie about.</summary>
    public static MeshKit CrashedDrone()
    {
        var kit = Hollow(new(0.56f, 0.24f, 0.44f), Orange).Paint(Paper).Box(new(0, 0.12f, 0.225f), new(0.3f, 0.12f, 0.01f));
        // The factors scale x with its sign, so both arms reach outwards. The top of each rotor
        // uses 2.36 against 2.3 below, which tilts the disc outwards on either side.
        foreach (var (x, z, paint) in new[] { (0.24f, 0.18f, Teal), (-0.24f, -0.18f, Red) })
            kit.Paint(Steel).Tube(new(x, 0.2f, z), new(x * 2.3f, 0.34f, z * 2.4f), 0.025f, 0.025f, 5)
                .Paint(paint).Tube(new(x * 2.3f, 0.36f, z * 2.4f), new(x * 2.36f, 0.385f, z * 2.4f), 0.26f, 0.26f, 9);
        return kit.Paint(Steel).Tube(new(0.3f, 0.03f, -0.3f), new(0.68f, 0.03f, -0.42f), 0.025f, 0.025f, 5)
            .Paint(Teal * 0.8f).Tube(new(0.78f, 0.02f, -0.1f), new(0.8f, 0.045f, -0.1f), 0.25f, 0.25f, 9)
            .Paint(Teal * 0.8f).Tube(new(-0.66f, 0.02f, 0.36f), new(-0.62f, 0.14f, 0.36f), 0.24f, 0.24f, 9)
            .Paint(Humus).Blob(new(-0.05f, 0.01f, 0.1f), new(1.1f, 0.08f, 0.8f), 0.2f, 0);
    }

    /// <summary>
    /// It reaches forward from its hinge at the back edge of the hull, over the hull's whole depth
    /// of 0.44.
    /// </summary>
    public static MeshKit DroneLid() => new MeshKit(2531).Paint(Orange * 0.92f, 0.06f).Box(new(0, 0.02f, 0.22f), new(0.58f, 0.04f, 0.46f), 0.015f)
        .Paint(Mustard).Box(new(0.12f, 0.045f, 0.22f), new(0.16f, 0.015f, 0.47f));

    public static MeshKit Locker()
    {
        var kit = new MeshKit(2532).Paint(Slate, 0.03f);
        kit.Both(() => kit.Box(new(0.29f, 0.85f, 0), new(0.04f, 1.62f, 0.48f)));
        kit.Box(new(0, 0.85f, -0.225f), new(0.6f, 1.62f, 0.03f)).Box(new(0, 1.68f, 0), new(0.64f, 0.05f, 0.5f), 0.015f)
            .Box(new(0, 0.04f, 0), new(0.62f, 0.08f, 0.48f)).Paint(Steel).Box(new(0, 1.34f, 0), new(0.56f, 0.03f, 0.44f));
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>
    /// Hung at 0.06, the door covers 0.08 to 1.64, which fits between the top of the base at 0.08
    /// and the roof at 1.655.
    /// </summary>
    public static MeshKit LockerDoor()
    {
        var kit = new MeshKit(2533).Paint(Slate * 1.12f, 0.02f).Box(new(0.29f, 0.8f, 0), new(0.58f, 1.56f, 0.03f)).Paint(Charcoal);
        for (int i = 0; i < 3; i++) kit.Box(new(0.29f, 1.3f + i * 0.07f, 0.017f), new(0.34f, 0.025f, 0.008f));
        return kit.Paint(Paper).Box(new(0.29f, 1.12f, 0.017f), new(0.16f, 0.1f, 0.008f)).Paint(Steel).Box(new(0.52f, 0.8f, 0.03f), new(0.03f, 0.16f, 0.04f));
    }

    /// <summary>
    /// Placed around the shelf of Locker at 1.34: the denim ends at 1.25 below it, and the other
    /// piece sits above it. Move them along with the shelf.
    /// </summary>
    public static MeshKit LockerGoods() => new MeshKit(2534).Paint(Denim).Box(new(0, 0.9f, -0.05f), new(0.4f, 0.7f, 0.1f), 0.03f)
        .Paint(Mustard).Blob(new(0, 1.43f, 0), new(0.26f, 0.16f, 0.26f), 0, 0);

    public static MeshKit SafeBody()
    {
        var kit = new MeshKit(15).Paint(CompanyGreen, 0.03f);
        // The first box takes whatever paint is current, so the green must be set again at the
        // end, for the next run of this block and for the walls after it.
        kit.Both(() => kit.Box(new(0.47f, 0.7f, 0), new(0.1f, 1.26f, 0.8f)).Paint(Iron).Box(new(0.4f, 0.04f, 0), new(0.16f, 0.08f, 0.7f))
            .Paint(Brass).Box(new(0.47f, 1.34f, 0.32f), new(0.1f, 0.02f, 0.1f)).Paint(CompanyGreen, 0.03f));
        kit.Box(new(0, 0.7f, -0.36f), new(0.9f, 1.26f, 0.08f)).Box(new(0, 0.12f, 0), new(0.9f, 0.1f, 0.8f))
            .Paint(CompanyGreen * 1.12f, 0.02f).Box(new(0, 1.3f, 0), new(1.06f, 0.08f, 0.84f), 0.03f);
        return kit.Paint(Steel * 0.8f).Box(new(0, 0.72f, 0), new(0.86f, 0.03f, 0.64f)).Occlude(0.55f, 0.3f);
    }

    /// <summary>The door of a safe, with its hinges on the left.</summary>
    public static MeshKit SafeDoor()
    {
        // The plate starts at the hinge line and is 0.88 wide, so hung at -0.44 it covers the
        // front evenly. The two small brass blocks at 0 are the hinges themselves.
        var kit = new MeshKit(16).Paint(CompanyGreen * 1.1f, 0.02f).Box(new(0.44f, 0.57f, 0), new(0.88f, 1.12f, 0.09f), 0.02f)
            .Paint(Brass).Box(new(0.44f, 0.94f, 0.05f), new(0.46f, 0.09f, 0.02f)).Box(new(0, 0.25f, 0.03f), new(0.05f, 0.18f, 0.09f))
            .Box(new(0, 0.9f, 0.03f), new(0.05f, 0.18f, 0.09f));
        kit.Paint(Charcoal).Tube(new(0.44f, 0.56f, 0.04f), new(0.44f, 0.56f, 0.09f), 0.19f, 0.19f, 14)
            .Paint(Brass * 1.2f).Tube(new(0.44f, 0.56f, 0.09f), new(0.44f, 0.56f, 0.14f), 0.09f, 0.07f, 10);
        return kit.Paint(Steel).Tube(new(0.72f, 0.3f, 0.1f), new(0.72f, 0.5f, 0.1f), 0.025f, 0.025f).Occlude(0.4f, 0.2f);
    }

    public static MeshKit SafeGoods()
    {
        var kit = new MeshKit(17);
        // Four to a level, the lower level around 0.24 and the upper around 0.82, on either side
        // of the shelf at 0.72.
        for (int i = 0; i < 8; i++)
            kit.Paint(i % 3 == 0 ? Brass : Paper, 0.06f)
                .Box(new(i % 4 * 0.19f - 0.29f, (i / 4 == 0 ? 0.24f : 0.82f) + kit.Dice(0, 0.04f), 0.08f), new(0.15f, kit.Dice(0.1f, 0.24f), 0.3f),
                    0.01f);
        return kit;
    }

    /// <summary>
    /// No hole is cut in the ground: a dark sheet at 0.01 to 0.03 stands for the depth, with a
    /// wooden rim around it.
    /// </summary>
    public static MeshKit HatchFrame()
    {
        var kit = new MeshKit(18).Paint(Charcoal * 0.3f, 0).Box(new(0, 0.02f, 0), new(1.3f, 0.02f, 1.1f)).Paint(PlankDark);
        kit.Both(() => kit.Box(new(0.68f, 0.03f, 0), new(0.08f, 0.06f, 1.22f)));
        return kit.Box(new(0, 0.03f, 0.58f), new(1.3f, 0.06f, 0.08f)).Box(new(0, 0.03f, -0.58f), new(1.3f, 0.06f, 0.08f));
    }

    public static MeshKit HatchLid()
    {
        var kit = new MeshKit(19).Paint(PlankDark).Box(new(0, 0.01f, 0.6f), new(1.42f, 0.02f, 1.2f));
        // Two strips of 0.71 side by side cover the lid's 1.42, in two greens.
        for (int turf = 0; turf < 2; turf++)
            kit.Paint(Rgb(turf == 0 ? 0x5C8468 : 0x84A87C), 0.02f).Box(new(turf * 0.71f - 0.355f, 0.04f, 0.6f), new(0.71f, 0.04f, 1.2f), 0.01f);
        return kit;
    }

    public static MeshKit HatchGoods() => Goods(20, new(1.1f, 0.2f, 0.9f), Tin, Mustard, Red, Paper);

    /// <summary>Where the hero fell: his bag, a blanket, and a red rag on a stick to find it by.</summary>
    public static MeshKit DroppedBag()
    {
        var kit = new MeshKit(14);
        kit.Paint(Leather * 1.25f, 0.06f).Blob(new(0, 0.2f, 0), new(0.62f, 0.46f, 0.5f), 0.08f).Paint(Leather)
            .Box(new(0, 0.17f, 0.25f), new(0.32f, 0.2f, 0.1f), 0.03f);
        kit.Paint(Teal).Tube(new(-0.32f, 0.45f, -0.04f), new(0.32f, 0.45f, -0.04f), 0.1f, 0.1f, 7);
        kit.Paint(Bark).Tube(new(0.34f, 0, -0.2f), new(0.42f, 1.4f, -0.24f), 0.025f, 0.02f, 5).Occlude(0.5f, 0.3f);
        // The rag begins at the very tip of the stick, so a change to the stick's end must be made
        // here too.
        return kit.Paint(Red).Sway(0.05f).Blade(new(0.42f, 1.4f, -0.24f), new(0.4f, 1.05f, -0.23f), new(0.95f, 1.18f, -0.1f));
    }

    /// <summary>
    /// An open box whose outer faces match size. It returns with the wall paint still set, so a
    /// caller that adds parts should paint first.
    /// </summary>
    private static MeshKit Hollow(Vector3 size, Vector3 paint)
    {
        var kit = new MeshKit(1);
        kit.Paint(paint * 0.5f).Box(new(0, Wall / 2, 0), new(size.X - Wall, Wall, size.Z - Wall)).Paint(paint, 0.04f);
        // The walls at front and back take the full width, and those at the sides are shorter by
        // two wall thicknesses, so that they fit between them and don't overlap at the corners.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Box(new(0, size.Y / 2, side * (size.Z - Wall) / 2), size with { Z = Wall })
                .Box(new(side * (size.X - Wall) / 2, size.Y / 2, 0), new(Wall, size.Y, size.Z - 2 * Wall));
        return kit;
    }
}
