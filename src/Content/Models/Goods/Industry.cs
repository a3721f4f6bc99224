/*
 * Builds low-detail meshes of industrial and military props from boxes, rods and turned profiles.
 * Each builder starts its own MeshKit with a number of its own, chains shapes onto it and hands
 * the kit back, so builders share no mesh state. Within a chain, order matters: a shape takes the
 * paint set before it, and Occlude, where used, comes last. Trestle is the common base that
 * WaterTower and Watchtower build on, and WindHub fixes the height at which WindMast carries its
 * shaft.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What stands in yards, works and camps. Fences, pipes and sandbags are two metres long and run along X.</summary>
public static class Industry
{
    public static MeshKit ShippingContainer(Vector3 paint)
    {
        var kit = new MeshKit(850).Paint(paint * 0.85f).Cuboid(0, 0, 0, 2.2f, 2.3f, 5.4f);
        // Ribs are 2.3 wide against a body of 2.2, so they stand 0.05 proud on each side. About
        // one in five is blended halfway to rust; a blend of 0 leaves the others in the plain
        // paint.
        kit.Repeat(12, 0.44f, (z, _) => kit.Paint(Vector3.Lerp(paint, Rust, kit.Dice(0, 1) < 0.2f ? 0.5f : 0), 0.04f)
            .Cuboid(0, 0.1f, z, 2.3f, 2.26f, 0.24f));
        // The body ends at z = 2.7, so rods of radius 0.025 at z = 2.73 stand just clear of that
        // end.
        return kit.Paint(paint * 0.6f).Legs(1.1f, 2.68f, 2.4f, 0.11f)
            .Repeat(4, 0.45f, (x, _) => kit.Paint(Steel).Column(x, 0.1f, 2.73f, 2.1f, 0.025f, 4));
    }

    public static MeshKit Pallets()
    {
        var kit = new MeshKit(851);
        // A pallet is 0.15 high (0.12 bearer and 0.03 board), so steps of 0.16 leave a thin gap
        // between pallets. One turn per pallet keeps its boards and bearers together.
        for (int i = 0; i < 3; i++)
            using (kit.At(new(0, i * 0.16f, 0), new(0, kit.Dice(-14, 14), 0)))
                kit.Repeat(2, 0.9f, (z, _) => kit.Paint(PlankDark).Cuboid(0, 0, z, 1.2f, 0.12f, 0.1f))
                    .Repeat(5, 0.26f, (x, _) => kit.Paint(Plank, 0.12f).Cuboid(x, 0.12f, 0, 0.16f, 0.03f, 1));
        return kit.Occlude(0.6f, 0.3f);
    }

    public static MeshKit Tyres()
    {
        var kit = new MeshKit(852);
        // Three tyres stack at 0.24, the height of the profile, and the fourth lies on the ground
        // beside them. The dark inner disc ends at 0.245, just above the rubber, and stands in for
        // the hole.
        for (int i = 0; i < 4; i++)
            using (kit.At(i < 3 ? new(kit.Dice(-0.07f, 0.07f), i * 0.24f, 0) : new(0.75f, 0, 0.3f)))
                kit.Paint(Tyre * 1.2f, 0.08f).Lathe(9, (0, 0.36f), (0.12f, 0.43f), (0.24f, 0.36f)).Paint(Tyre * 0.3f)
                    .Lathe(9, (0.2f, 0.22f), (0.245f, 0.22f));
        return kit;
    }

    /// <summary>
    /// The rust collar runs to x = 1.02, past the two-metre length, so it covers the joint with the
    /// next pipe. The block is 0.45 high and the pipe's underside is at 0.34, so the pipe sits
    /// bedded in it.
    /// </summary>
    public static MeshKit Pipe() => new MeshKit(853).Paint(Teal * 0.85f, 0.06f).Rod(new(-1, 0.6f, 0), new(1, 0.6f, 0), 0.26f, 8)
        .Paint(Rust).Rod(new(0.9f, 0.6f, 0), new(1.02f, 0.6f, 0), 0.33f, 8).Paint(Stone).Cuboid(0, 0, 0, 0.3f, 0.45f, 0.7f).Occlude(0.5f, 0.4f);

    /// <summary>
    /// The band's radius is 0.91 against the barrel's 0.9, which keeps the two surfaces from
    /// coinciding. The hatch starts at 2, just under the barrel's top at 2.05, so no gap shows.
    /// </summary>
    public static MeshKit Tank() => new MeshKit(854).Paint(Linen * 0.9f, 0.04f).Rod(new(-1.7f, 1.15f, 0), new(1.7f, 1.15f, 0), 0.9f, 12)
        .Paint(Red).Rod(new(-1.1f, 1.15f, 0), new(-0.7f, 1.15f, 0), 0.91f, 12).Paint(Iron).Column(0.4f, 2, 0, 0.2f, 0.3f, 8)
        .Cuboid(-1.1f, 0, 0, 0.25f, 0.7f, 1.5f).Cuboid(1.1f, 0, 0, 0.25f, 0.7f, 1.5f).Occlude(0.6f, 0.5f);

    public static MeshKit Generator()
    {
        var kit = new MeshKit(855).Paint(Charcoal).Cuboid(0, 0, 0, 1.6f, 0.15f, 0.95f).Paint(Mustard).Cuboid(0, 0.15f, 0, 1.5f, 0.85f, 0.85f, 0.08f);
        // The housing's front is at z = 0.425; marks at 0.43 lie just before it so that they are
        // not buried.
        kit.Repeat(5, 0.12f, (y, _) => kit.Paint(Charcoal).Mark(new(-0.3f, 0.55f + y, 0.43f), 0.65f, 0.05f));
        return kit.Paint(Rust).Column(0.5f, 1, -0.2f, 0.5f, 0.06f).Shine(Slime, 0.7f).Mark(new(0.45f, 0.7f, 0.43f), 0.1f, 0.1f);
    }

    public static MeshKit CableDrum() => new MeshKit(856).Paint(Plank, 0.08f).Rod(new(-0.45f, 0.7f, 0), new(-0.37f, 0.7f, 0), 0.72f, 10)
        .Rod(new(0.37f, 0.7f, 0), new(0.45f, 0.7f, 0), 0.72f, 10).Paint(Charcoal).Rod(new(-0.4f, 0.7f, 0), new(0.4f, 0.7f, 0), 0.5f, 10)
        .Paint(Iron).Rod(new(-0.48f, 0.7f, 0), new(0.48f, 0.7f, 0), 0.1f, 6).Occlude(0.6f, 0.4f);

    /// <summary>Four braced legs and a deck.</summary>
    public static MeshKit Trestle(int seed, Vector3 colour, float half, float height)
    {
        var kit = new MeshKit(seed).Paint(colour, 0.08f).Legs(half, half, height, 0.09f);
        kit.Around(4, _ => kit.Rod(new(-half, 0.3f, half), new(half, height - 0.2f, half), 0.045f)
            .Rod(new(half, 0.3f, half), new(-half, height - 0.2f, half), 0.045f));
        // Six planks share the deck's width. With half = 0.9 the pitch is 1.1 / 3 = 0.367, six of
        // them make 2.2, and the plank length is also 2.2, so the deck is square and overhangs the
        // legs by 0.2. Its top is at height + 0.08.
        return kit.Repeat(6, (half + 0.2f) / 3, (x, _) =>
            kit.Paint(Plank, 0.12f).Cuboid(x, height, 0, (half + 0.2f) / 3 - 0.02f, 0.08f, half * 2 + 0.4f));
    }

    /// <summary>
    /// The tank stands at 2.68, the trestle's 2.6 plus its 0.08 deck, and the roof starts at 2.68 +
    /// 1.4 = 4.08. Change one height and the others must follow.
    /// </summary>
    public static MeshKit WaterTower() => Trestle(857, PlankDark, 0.9f, 2.6f).Paint(Teal, 0.08f).Column(0, 2.68f, 0, 1.4f, 1, 10)
        .Paint(Iron).Column(0, 3, 0, 0.07f, 1.02f, 10).Column(0, 3.7f, 0, 0.07f, 1.02f, 10).Paint(Rust, 0.1f)
        .Lathe(10, (4.08f, 1.12f), (4.55f, 0.05f));

    public static MeshKit Watchtower()
    {
        // The second set of legs rises from the ground through the deck to 4.6, and so ends 0.05
        // inside the roof that begins at 4.55.
        var kit = Trestle(858, PlankDark, 0.9f, 2.8f).Paint(PlankDark).Legs(0.95f, 0.95f, 4.6f, 0.05f);
        kit.Around(4, _ => kit.Paint(Olive, 0.08f).Cuboid(0, 2.9f, 1, 2, 0.75f, 0.06f));
        return kit.Paint(Rust, 0.1f).Lathe(4, (4.55f, 1.8f), (5.15f, 0.05f));
    }

    /// <summary>The mast, and the vane that holds its wheel into the wind.</summary>
    public static MeshKit WindMast()
    {
        var kit = new MeshKit(875).Paint(Weathered, 0.08f);
        // The cross-bars must lie on the leaning legs: at height 1.5 a leg is at 0.75 - 0.65 * 1.5
        // / 4.5 = 0.53, and at 3.1 it is at 0.30. Changing WindHub means working these out again.
        kit.Around(4, _ => kit.Rod(new(0.75f, 0, 0.75f), new(0.1f, WindHub, 0.1f), 0.06f, 4)
            .Rod(new(0.53f, 1.5f, 0.53f), new(-0.53f, 1.5f, 0.53f), 0.04f, 3).Rod(new(0.3f, 3.1f, 0.3f), new(-0.3f, 3.1f, 0.3f), 0.04f, 3));
        return kit.Paint(Iron).Rod(new(0, WindHub, 0.5f), new(0, WindHub, -1.1f), 0.07f, 5)
            .Paint(Red).Box(new(0, WindHub, -1.6f), new(0.05f, 0.75f, 1), 0, 0.7f);
    }

    /// <summary>
    /// Height of the shaft on the mast. WindWheel is modelled around its own origin, so whoever
    /// places the wheel has to lift it by this much.
    /// </summary>
    public const float WindHub = 4.5f;

    public static MeshKit WindWheel()
    {
        var kit = new MeshKit(876).Paint(Iron).Rod(new(0, 0, -0.1f), new(0, 0, 0.14f), 0.14f, 6);
        for (int i = 0; i < 12; i++)
            using (kit.At(default, new(0, 0, i * 30)))
                kit.Paint(i % 3 == 0 ? Red : Linen, 0.03f).Box(new(0, 0.8f, 0), new(0.3f, 1.05f, 0.03f), 0, 1.4f);
        return kit;
    }

    public static MeshKit Floodlight()
    {
        var kit = new MeshKit(859).Paint(Mustard).Column(0, 0.6f, 0, 1.9f, 0.035f);
        kit.Around(3, _ => kit.Rod(new(0, 0.8f, 0), new(0, 0, 0.55f), 0.03f));
        return kit.Both(() => kit.Paint(Charcoal).Cuboid(0.26f, 2.3f, 0, 0.44f, 0.34f, 0.2f).Shine(Neon)
            .Mark(new(0.26f, 2.47f, 0.105f), 0.36f, 0.26f));
    }

    public static MeshKit WireFence()
    {
        // Only the post at x = -1 is built; the next length of fence brings the post for this
        // one's other end. Five crossings of 0.4 fill the two metres.
        var kit = new MeshKit(860).Paint(Iron).Column(-1, 0, 0, 2, 0.045f).Rod(new(-1, 1.85f, 0), new(1, 1.85f, 0), 0.025f).Paint(Steel * 0.85f);
        return kit.Repeat(5, 0.4f, (x, _) => kit.Rod(new(x - 0.2f, 0, 0), new(x + 0.2f, 1.85f, 0), 0.02f, 3)
            .Rod(new(x + 0.2f, 0, 0), new(x - 0.2f, 1.85f, 0), 0.02f, 3));
    }

    public static MeshKit Sandbags()
    {
        var kit = new MeshKit(861);
        // Layers hold 4, 3 and 4 bags, so the middle row lies over the joints. Layers rise by 0.22
        // while a bag is 0.25 high, which beds each row slightly into the one below.
        for (int layer = 0; layer < 3; layer++)
            kit.Repeat(4 - layer % 2, 0.52f, (x, _) =>
            {
                using (kit.At(new(x, layer * 0.22f, kit.Dice(-0.03f, 0.03f)), new(0, kit.Dice(-6, 6), kit.Dice(-3, 3))))
                    kit.Paint(Sacking * kit.Dice(0.95f, 1.2f), 0.02f).Soften(0.5f, new(0, -0.1f, 0))
                        .Loft(10, new(0, 0.44f, 0.38f, 0.5f), new(0.06f, 0.54f, 0.5f, 0.5f), new(0.15f, 0.54f, 0.5f, 0.5f), new(0.25f, 0.36f, 0.3f, 0.5f));
            });
        return kit.Occlude(0.6f, 0.3f);
    }

    public static MeshKit ArmyBoxes(Vector3 paint)
    {
        var kit = new MeshKit(862);
        // The first two boxes lie side by side at z = -0.27 and 0.27, the third on top at 0.42.
        // The turns i * i * 5 give 0, 5 and 20 degrees.
        for (int i = 0; i < 3; i++)
            using (kit.At(i < 2 ? new(0, 0, i * 0.54f - 0.27f) : new(0, 0.42f, 0), new(0, i * i * 5, 0)))
                kit.Paint(paint, 0.06f).Cuboid(0, 0, 0, 1.1f, 0.42f, 0.5f, 0.03f).Paint(Mustard).Mark(new(0, 0.2f, 0.255f), 0.4f, 0.08f)
                    .Repeat(2, 0.7f, (x, _) => kit.Paint(Charcoal).Cuboid(x, 0, 0, 0.05f, 0.43f, 0.52f));
        return kit.Occlude(0.6f, 0.3f);
    }

    public static MeshKit Dish()
    {
        var kit = new MeshKit(863).Paint(Stone).Cuboid(0, 0, 0, 1.3f, 0.3f, 1.3f, 0.05f).Paint(Iron).Column(0, 0, 0, 1.9f, 0.16f);
        // Each petal spans 2 * atan(0.38 / 1.4), a little over 30 degrees, so twelve close the
        // ring. The red feed is built in the same tilted frame and keeps pointing along the dish's
        // axis.
        using (kit.At(new(0, 1.9f, 0), new(45, 0, 0)))
            kit.Around(12, _ => kit.Paint(Linen, 0.04f).Blade(new(-0.38f, 0.5f, 1.4f), new(0.38f, 0.5f, 1.4f), default)).Paint(Red)
                .Column(0, 0, 0, 1.2f, 0.04f);
        return kit;
    }

    public static MeshKit Conveyor()
    {
        var kit = new MeshKit(864).Paint(Rust).Column(-0.45f, 0, 1.3f, 1.9f, 0.06f).Column(0.45f, 0, 1.3f, 1.9f, 0.06f);
        // The tilt lifts the +Z end: at z = 1.3 the bed's underside is at 1.3 + 1.3 * tan 24 =
        // 1.88, where the 1.9 posts meet it. Tilt, post height and post position belong together.
        using (kit.At(new(0, 1.3f, 0), new(-24, 0, 0)))
            kit.Paint(Mustard).Cuboid(0, 0, 0, 1, 0.2f, 5.4f).Paint(Tyre).Cuboid(0, 0.02f, 0, 0.8f, 0.2f, 5.5f)
                .Repeat(7, 0.7f, (z, _) => kit.Paint(Plaster, 0.1f).Blob(new(kit.Dice(-0.2f, 0.2f), 0.3f, z), new(0.35f, 0.25f, 0.4f), 0.25f, 0));
        return kit;
    }
}
