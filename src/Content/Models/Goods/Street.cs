/*
 * Builds roadside, square and seaside props, each from a fresh MeshKit with a fixed number, so
 * nothing is shared between them; Stall alone takes an argument, its cloth colour. Most of the
 * work is one chain of calls in which a colour is set before the shapes that use it. Repeat and
 * Around call a lambda with an offset or index for rows and rings, and alternate colours come from
 * that index. Flat details are set a few thousandths to hundredths in front of the surface behind
 * them so that they stay visible.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What stands along roads, in squares and at the seaside.</summary>
public static class Street
{
    /// <summary>
    /// The arm starts at 3.35, inside the post that ends at 3.4. The glowing part comes last, after
    /// Shine, and hangs from 3.32 to the underside of the head at 3.45.
    /// </summary>
    public static MeshKit Lamp() => new MeshKit(820).Paint(Iron * 0.8f).Lathe(6, (0, 0.16f), (0.7f, 0.11f), (0.8f, 0.06f), (3.4f, 0.045f))
        .Rod(new(0, 3.35f, 0), new(0, 3.55f, 0.8f), 0.04f).Cuboid(0, 3.45f, 0.85f, 0.34f, 0.14f, 0.5f, 0.06f)
        .Shine(LampLight).Cuboid(0, 3.32f, 0.85f, 0.26f, 0.13f, 0.4f);

    public static MeshKit TelegraphPole()
    {
        var kit = new MeshKit(821).Paint(BarkDark * 1.2f).Lathe(6, (0, 0.13f), (4.4f, 0.09f)).Cuboid(0, 3.9f, 0, 0.1f, 0.1f, 1.5f);
        // The crossarm runs along Z, so the insulators do too. They stand at 4, its upper face.
        kit.Repeat(4, 0.42f, (z, _) => kit.Paint(Linen).Column(0, 4, z, 0.14f, 0.045f, 4));
        // The notice is wrapped round the pole: at 1.3 the pole is about 0.236 across and the
        // paper 0.25. Sway is set after it, just for the loose wire.
        return kit.Paint(Paper).Cuboid(0, 1.3f, 0, 0.25f, 0.36f, 0.25f).Paint(Charcoal).Sway(0.06f)
            .Rod(new(0, 4.1f, 0.6f), new(0.5f, 1.6f, 0.8f), 0.022f, 3);
    }

    public static MeshKit Barrier()
    {
        var kit = new MeshKit(822).Paint(Weathered).Legs(0.85f, 0.2f, 0.9f, 0.045f);
        // Boards as wide as their spacing, so they join into one striped bar.
        return kit.Repeat(6, 0.34f, (x, i) => kit.Paint(i % 2 == 0 ? Red : Linen).Cuboid(x, 0.7f, 0, 0.34f, 0.26f, 0.44f));
    }

    /// <summary>
    /// The white band has to stay wider than the cone beneath it. At 0.25 the cone's radius is
    /// about 0.106 and the band's 0.115; at 0.38 they are 0.078 and 0.087.
    /// </summary>
    public static MeshKit Cone() => new MeshKit(823).Paint(Orange).Cuboid(0, 0, 0, 0.4f, 0.04f, 0.4f).Lathe(6, (0, 0.16f), (0.6f, 0.03f))
        .Paint(Linen).Lathe(6, (0.25f, 0.115f), (0.38f, 0.087f));

    /// <summary>
    /// The round sign on the roof is a very short, thick rod: 0.06 long with a radius of 0.3. Its
    /// lower edge is at 2.35, just above the roof at 2.32.
    /// </summary>
    public static MeshKit BusStop() => new MeshKit(824).Paint(Iron).Legs(1.3f, 0.55f, 2.2f, 0.05f).Paint(Mustard)
        .Cuboid(0, 2.2f, 0, 2.9f, 0.12f, 1.5f, 0.06f)
        .Paint(Glass).Cuboid(0, 0.5f, -0.55f, 2.6f, 1.5f, 0.03f).Paint(Plank).Cuboid(0, 0.45f, -0.3f, 2.2f, 0.07f, 0.4f)
        .Paint(Paper).Mark(new(0.7f, 1.4f, -0.52f), 0.6f, 0.8f).Paint(Red).Rod(new(1.3f, 2.65f, 0.52f), new(1.3f, 2.65f, 0.58f), 0.3f, 8)
        .Occlude(0.5f, 0.5f);

    public static MeshKit PhoneBox()
    {
        var kit = new MeshKit(825).Paint(Red).Cuboid(0, 0, 0, 0.95f, 2.3f, 0.95f, 0.16f);
        // Each side gets three panes and a lit strip above them, 0.005 in front of the wall at
        // 0.475.
        return kit.Around(4, _ => kit.Repeat(3, 0.45f, (y, _) => kit.Paint(Glass * 0.7f).Mark(new(0, 1.2f + y, 0.48f), 0.66f, 0.38f))
            .Shine(Linen, 0.3f).Mark(new(0, 2.02f, 0.48f), 0.66f, 0.12f));
    }

    public static MeshKit Dustbins()
    {
        var kit = new MeshKit(826);
        // The first lid, at 0.3, overhangs its bin of 0.28. The second is dark and just 0.24 wide,
        // so the rim shows round it.
        kit.Repeat(2, 0.62f, (x, i) => kit.Paint(Steel * 0.8f, 0.08f).Column(x, 0, 0, 0.8f, 0.28f, 8).Paint(i == 0 ? Steel : Charcoal)
            .Column(x, 0.8f, 0, 0.04f, 0.3f - i * 0.06f, 8));
        return kit.Paint(Charcoal).Blob(new(0.1f, 0.2f, 0.45f), new(0.55f), 0.2f, 0).Occlude(0.6f, 0.4f);
    }

    public static MeshKit Stall(Vector3 cloth)
    {
        var kit = new MeshKit(827).Paint(PlankDark).Legs(1.1f, 0.55f, 2.1f, 0.05f).Paint(Plank).Cuboid(0, 0.2f, 0.2f, 2.2f, 0.65f, 0.9f);
        kit.Repeat(4, 0.5f, (x, i) => kit.Paint(i % 2 == 0 ? Orange : LeafLight, 0.15f).Blob(new(x, 0.9f, 0.35f), new(0.42f, 0.25f, 0.5f), 0.2f, 0));
        // The awning is built flat in a frame tilted by 10 degrees, so the seven stripes stay in
        // one plane. Even stripes take the given cloth, which puts it at both ends.
        using (kit.At(new(0, 2.1f, -0.15f), new(10, 0, 0)))
            kit.Repeat(7, 0.36f, (x, i) => kit.Paint(i % 2 == 0 ? cloth : Linen).Cuboid(x, 0, 0, 0.36f, 0.05f, 1.3f));
        return kit.Occlude(0.5f, 0.4f);
    }

    public static MeshKit NoticeBoard()
    {
        var kit = new MeshKit(828).Paint(PlankDark).Cuboid(-0.7f, 0, 0, 0.1f, 1.9f, 0.1f).Cuboid(0.7f, 0, 0, 0.1f, 1.9f, 0.1f)
            .Paint(Plank).Cuboid(0, 0.85f, 0, 1.4f, 0.95f, 0.06f).Paint(Slate).Cuboid(0, 1.88f, 0, 1.7f, 0.08f, 0.36f);
        // Heights are thrown between 1.15 and 1.5, which keeps sheets 0.36 high within the board's
        // 0.85 to 1.8.
        return kit.Repeat(4, 0.31f, (x, i) => kit.Paint(i == 2 ? Mustard : Paper).Mark(new(x, kit.Dice(1.15f, 1.5f), 0.04f), 0.26f, 0.36f));
    }

    /// <summary>
    /// The water's radius of 1.42 keeps it inside the basin's rim of 1.6, and the stone column is
    /// added after it, rising from 0.5.
    /// </summary>
    public static MeshKit Fountain() => new MeshKit(829).Paint(Stone).Lathe(10, (0, 1.7f), (0.5f, 1.7f), (0.55f, 1.6f))
        .Paint(Water * 0.8f, 0).Lathe(10, (0.5f, 1.42f), (0.56f, 1.42f)).Paint(Stone)
        .Lathe(8, (0.5f, 0.35f), (1.3f, 0.18f), (1.5f, 0.75f), (1.55f, 0.15f), (2.1f, 0.08f)).Occlude(0.6f, 0.5f);

    /// <summary>Two metres of them along X.</summary>
    public static MeshKit Railings()
    {
        // There is a post at the -X end and none at the other, so lengths set end to end don't
        // double their posts.
        var kit = new MeshKit(837).Paint(Charcoal * 1.1f).Cuboid(0, 0.12f, 0, 2, 0.05f, 0.05f).Cuboid(0, 0.85f, 0, 2, 0.05f, 0.05f)
            .Cuboid(-1, 0, 0, 0.12f, 1.15f, 0.12f);
        return kit.Repeat(5, 0.34f, (x, _) => kit.Tube(new(x, 0, 0), new(x, 1.1f, 0), 0.025f, 0.01f, 3));
    }

    /// <summary>Eight metres of them along X, level with the paving.</summary>
    public static MeshKit TramRails()
    {
        var kit = new MeshKit(838);
        // Inside OnGround the marks are laid flat: their Y runs across the track, and their Z of
        // 0.006 lifts the bright steel off the dark bed.
        return kit.OnGround(() => kit.Repeat(2, 1.4f, (y, _) => kit.Paint(Charcoal).Mark(new(0, y, 0), 8, 0.2f).Paint(Steel * 0.9f)
            .Mark(new(0, y, 0.006f), 8, 0.08f)), 0.07f);
    }

    public static MeshKit PicnicTable()
    {
        var kit = new MeshKit(830).Paint(PlankDark).Legs(0.7f, 0.3f, 0.72f, 0.06f).Cuboid(-0.7f, 0.36f, 0, 0.08f, 0.08f, 1.5f)
            .Cuboid(0.7f, 0.36f, 0, 0.08f, 0.08f, 1.5f);
        // Heights build on each other: the bearers end at 0.44, where the benches begin, and the
        // top ends at 0.77, where the cups and the bowl stand.
        kit.Repeat(3, 0.26f, (z, _) => kit.Paint(Plank, 0.1f).Cuboid(0, 0.72f, z, 1.9f, 0.05f, 0.24f))
            .Repeat(2, 1.36f, (z, _) => kit.Cuboid(0, 0.44f, z, 1.9f, 0.05f, 0.26f));
        return kit.Paint(Linen).Column(0.4f, 0.77f, 0.1f, 0.11f, 0.05f).Column(-0.5f, 0.77f, -0.15f, 0.11f, 0.05f).Paint(Teal)
            .Column(0, 0.77f, 0, 0.3f, 0.07f).Occlude(0.5f, 0.4f);
    }

    public static MeshKit Outhouse()
    {
        var kit = new MeshKit(831);
        // Side 0 is the door, told apart by its colour alone. The dark opening added at the end
        // lies 0.01 in front of its planks.
        kit.Around(4, side => kit.Repeat(4, 0.28f, (x, _) => kit.Paint(side == 0 ? Teal : Weathered, 0.1f).Cuboid(x, 0, 0.55f, 0.27f, 2.05f, 0.05f)));
        using (kit.At(new(0, 2.1f, 0), new(-8, 0, 0))) kit.Paint(Rust).Cuboid(0, 0, 0, 1.4f, 0.07f, 1.45f);
        return kit.Paint(Charcoal).Mark(new(0, 1.6f, 0.585f), 0.16f, 0.16f);
    }

    public static MeshKit Parasol()
    {
        var kit = new MeshKit(832).Paint(Linen).Column(0, 0, 0, 2.6f, 0.03f).Sway(0.03f);
        // A panel's outer corners at 0.42 and 1.29 span about 36 degrees, a tenth of a circle.
        // Another number of panels needs another width, or they will gape or overlap.
        return kit.Around(10, i => kit.Paint(i % 2 == 0 ? Red : Linen).Face(new(0, 2.75f, 0), new(-0.42f, 2.25f, 1.29f), new(0.42f, 2.25f, 1.29f)));
    }

    public static MeshKit Deckchair()
    {
        var kit = new MeshKit(833);
        kit.Both(() => kit.Paint(Plank).Rod(new(0.3f, 0, 0.55f), new(0.3f, 0.9f, -0.5f), 0.025f)
            .Rod(new(0.3f, 0, -0.5f), new(0.3f, 0.36f, 0.5f), 0.025f));
        // The cloth is made of rods 0.14 thick at a spacing of 0.11, so they overlap into a sheet.
        // Each strip has two, for the back and the seat, which meet at the low point of 0.24.
        return kit.Repeat(5, 0.11f, (x, i) => kit.Paint(i % 2 == 0 ? Navy * 1.3f : Linen)
            .Rod(new(x, 0.88f, -0.48f), new(x, 0.24f, 0.02f), 0.07f).Rod(new(x, 0.24f, 0), new(x, 0.36f, 0.5f), 0.07f));
    }

    public static MeshKit Buoy() => new MeshKit(834).Paint(Red).Lathe(8, (0, 0.45f), (0.35f, 0.6f), (0.55f, 0.3f)).Paint(Linen)
        .Lathe(6, (0.55f, 0.26f), (1.1f, 0.14f))
        .Paint(Red).Lathe(6, (1.1f, 0.14f), (1.5f, 0.08f)).Shine(Flame, 0.6f).Column(0, 1.5f, 0, 0.16f, 0.09f);

    public static MeshKit Hull()
    {
        var kit = new MeshKit(835);
        // The sections are stacked along the loft's own axis, and the quarter turn lays that axis
        // along Z to make the length of the boat.
        using (kit.At(default, new(90, 0, 0)))
            kit.Paint(Navy * 1.3f, 0.1f)
                .Loft(10, new(-1.9f, 1.2f, 1.2f), new(-0.8f, 1.7f, 1.6f), new(0.7f, 1.6f, 1.6f), new(1.6f, 0.9f, 1.4f), new(2.1f, 0.1f, 1.2f));
        // The keel lies on top, from 0.6 to 0.88, because the boat is upside down. The pale stripe
        // is picked by height, after the turned frame has closed.
        return kit.Stain(Linen, 0.9f, (p, _) => p.Y is > 0.2f and < 0.5f).Paint(BarkDark).Cuboid(0, 0.6f, 0, 0.1f, 0.28f, 3.8f).Occlude(0.6f, 0.4f);
    }

    /// <summary>Two metres of planks along X, level with the ground, on piles.</summary>
    public static MeshKit Boardwalk()
    {
        var kit = new MeshKit(836);
        // Planks of 0.27 at steps of 0.3 leave gaps of 0.03. The small throw on Z makes their ends
        // uneven.
        kit.Repeat(7, 0.3f, (x, _) => kit.Paint(Vector3.Lerp(Plank, Weathered, kit.Dice(0.2f, 1)), 0.04f)
            .Cuboid(x, -0.04f, kit.Dice(-0.05f, 0.05f), 0.27f, 0.08f, 2));
        // The piles go from 1.6 below the ground to 0.8 above it. The rope at 0.68 reaches 0.05
        // past the two metres at each end, so it meets that of the next length.
        return kit.Repeat(2, 2, (z, _) => kit.Paint(BarkDark).Column(0, -1.6f, z, 2.4f, 0.08f).Paint(Sacking)
            .Rod(new(-1.05f, 0.68f, z), new(1.05f, 0.68f, z), 0.025f));
    }
}
