/*
 * Builds the meshes of stands, devices and building kits, and of the structures that go with the
 * kits, by chaining shapes that take the paint set before them. HomeModels finds the public static
 * methods by reflection and files each under the item whose name ends in an underscore and the
 * method's name. A new public method therefore needs such an item, no parameters and a MeshKit as
 * its result. Bench and Pile are shared bases, kept internal so that the search passes them by.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Stands, devices, kits and what they become, each named after its item.</summary>
internal static class Apparatus
{
    public static MeshKit ArmorStand() => new MeshKit().Paint(PlankDark).Post(0, 0, 0, 0.45f, 0.08f, 10).Paint(Plank)
        .Post(0, 0.08f, 0, 0.38f, 0.06f, 10).Paint(Iron).Post(0, 0, -0.2f, 0.025f, 1.3f);

    public static MeshKit ShootingStand()
    {
        var kit = new MeshKit().Paint(PlankDark).Block(0, 0, 0, 1.65f, 0.28f, 0.44f, 0.02f).Block(0, 1.45f, -0.12f, 1.7f, 0.08f, 0.22f)
            .Paint(LeafDark).Block(0, 0.28f, -0.17f, 1.56f, 1.2f, 0.05f);
        return kit.Both(() => kit.Paint(PlankDark).Block(0.8f, 0, -0.12f, 0.07f, 1.45f, 0.2f)).Paint(Brass).Block(0, 0.95f, -0.1f, 1.56f, 0.04f, 0.1f)
            .Occlude(0.6f, 0.4f);
    }

    public static MeshKit AlarmBell()
    {
        var kit = new MeshKit().Paint(PlankDark).Block(0, 1.7f, 0, 1, 0.12f, 0.14f);
        // The bell's profile is given as pairs of height and radius: the mouth is at 1.15, and the
        // top meets the underside of the beam at 1.7. The rope ends at 1.2, just inside the mouth.
        return kit.Both(() => kit.Block(0.42f, 0, 0, 0.11f, 1.7f, 0.11f).Block(0.42f, 0, 0, 0.14f, 0.1f, 0.6f))
            .Paint(Brass).Lathe(10, (1.15f, 0.27f), (1.24f, 0.19f), (1.55f, 0.14f), (1.7f, 0.03f)).Paint(Sacking).Post(0, 0.6f, 0, 0.015f, 0.6f);
    }

    /// <summary>Its aerials turn, so they are a model of their own.</summary>
    public static MeshKit SignalJammer()
    {
        var kit = new MeshKit().Paint(Charcoal).Block(0, 0, 0, 1.2f, 0.72f, 0.5f, 0.04f)
            .Paint(Charcoal * 1.8f).Block(0, 0.66f, 0, 1.22f, 0.08f, 0.52f, 0.02f)
            .Paint(LeafDark).Block(-0.21f, 0.14f, 0.25f, 0.62f, 0.42f, 0.03f);
        (float X, float Y)[] wave = [(-0.48f, 0.35f), (-0.36f, 0.35f), (-0.3f, 0.46f), (-0.2f, 0.22f), (-0.12f, 0.42f), (-0.07f, 0.35f), (0.06f, 0.35f)];
        kit.Shine(Slime);
        // Each point is joined to the next, so seven points give six strokes. The screen's face is
        // at z 0.265 and a stroke's radius is 0.014, so at 0.285 they stay clear of it.
        foreach (var (from, to) in wave.Zip(wave.Skip(1))) kit.Tube(new(from.X, from.Y, 0.285f), new(to.X, to.Y, 0.285f), 0.014f, 0.014f, 4);
        kit.Shine(LampLight);
        foreach (float x in (ReadOnlySpan<float>)[0.27f, 0.45f]) kit.Tube(new(x, 0.48f, 0.24f), new(x, 0.48f, 0.29f), 0.06f, 0.06f, 8);
        return kit.Paint(Red).Block(0.36f, 0.16f, 0.25f, 0.28f, 0.1f, 0.05f, 0.01f);
    }

    /// <summary>
    /// A field and not a method, so the search for items doesn't see it. The hub stands on the
    /// origin, so that a turn about Y keeps it in place.
    /// </summary>
    public static readonly Model JammersAerials = new(() =>
    {
        var kit = new MeshKit().Paint(Charcoal * 1.8f).Post(0, 0, 0, 0.09f, 0.05f, 8).Block(0, 0.04f, 0, 0.86f, 0.04f, 0.06f);
        foreach (float x in (ReadOnlySpan<float>)[-0.38f, 0, 0.38f])
            kit.Paint(Steel).Post(x, 0.08f, 0, 0.025f, 0.6f).Paint(Red).Blob(new(x, 0.74f, 0), new(0.18f), 0);
        return kit;
    });

    public static MeshKit HomeRadio() => Ornaments.Pedestal(0.95f).Paint(Bark).Block(0, 0.7f, 0, 0.7f, 0.42f, 0.34f, 0.06f).Paint(Khaki)
        .Block(-0.14f, 0.76f, 0.17f, 0.32f, 0.28f, 0.02f)
        .Shine(LampLight * 0.7f).Block(0.19f, 0.94f, 0.17f, 0.2f, 0.08f, 0.02f).Paint(Steel)
            .Tube(new(0.25f, 1.1f, -0.1f), new(0.45f, 1.75f, -0.1f), 0.012f, 0.012f, 4);

    public static MeshKit Refrigerator() => new MeshKit().Paint(Mint).Block(0, 0.05f, 0, 0.8f, 1.6f, 0.68f, 0.08f).Paint(Mint * 1.1f)
        .Block(0, 0.12f, 0.34f, 0.72f, 0.95f, 0.05f)
        .Block(0, 1.11f, 0.34f, 0.72f, 0.42f, 0.05f).Paint(Steel).Block(0.27f, 0.7f, 0.39f, 0.04f, 0.6f, 0.05f).Paint(Paper)
            .Block(-0.1f, 0.7f, 0.37f, 0.2f, 0.26f, 0.01f);

    /// <summary>
    /// Recolour comes before the added parts, so only the armchair turns to lead: a corner's colour
    /// becomes a grey of half its length, plus some slate. (0.6, 0.8, 0) has length 1 and gives 0.5
    /// in each channel before the slate.
    /// </summary>
    public static MeshKit LeadArmchair() => Suites.Armchair(3).Recolour(corner => new Vector3(corner.Colour.Length() * 0.5f) + Slate * 0.3f)
        .Paint(Iron).Post(0, 0.8f, -0.4f, 0.04f, 0.75f).Paint(Mustard).Post(0, 1.35f, -0.15f, 0.28f, 0.24f, 8, 0.08f);

    public static MeshKit WeaponModificationTable() => Bench(Olive).Paint(Charcoal).Block(0, 0.98f, 0.05f, 0.9f, 0.07f, 0.06f)
        .Block(-0.1f, 1.05f, 0.05f, 0.26f, 0.06f, 0.06f)
        .Paint(Red).Block(0.2f, 0.86f, 0.05f, 0.16f, 0.13f, 0.2f).Paint(Sacking).Block(0, 0.86f, -0.34f, 1.5f, 0.7f, 0.04f).Paint(Steel)
            .Block(-0.4f, 1.1f, -0.3f, 0.06f, 0.34f, 0.03f);

    public static MeshKit UpgradeTable() => Bench(Slate).Paint(Stone).Tube(new(0.2f, 1.14f, 0), new(0.34f, 1.14f, 0), 0.27f, 0.27f, 12)
        .Paint(Teal).Block(-0.1f, 0.86f, 0, 0.5f, 0.38f, 0.3f, 0.06f).Paint(Steel).Block(-0.55f, 0.86f, 0.15f, 0.08f, 0.02f, 0.4f);

    public static MeshKit ATVKit()
    {
        var kit = new MeshKit().Paint(Brick, 0.1f).Legs(0.5f, 0.3f, 0.3f, 0.22f).Paint(Iron).Block(0, 0.3f, 0, 1.5f, 0.1f, 0.7f).Paint(Red)
            .Block(0.5f, 0.5f, 0, 0.6f, 0.18f, 0.9f, 0.07f)
            .Block(-0.55f, 0.5f, 0, 0.5f, 0.16f, 0.9f, 0.07f).Paint(Tyre).Block(-0.15f, 0.6f, 0, 0.7f, 0.16f, 0.34f, 0.05f).Paint(Steel)
                .Post(0.4f, 0.6f, 0, 0.03f, 0.42f)
            .Tube(new(0.4f, 1.02f, -0.34f), new(0.4f, 1.02f, 0.34f), 0.025f, 0.025f);
        return kit.Paint(Tyre).Post(0.3f, 0, 0.66f, 0.26f, 0.18f, 10).Occlude(0.6f, 0.4f);
    }

    public static MeshKit BathhouseKit() => Pile(Bark, 3);
    public static MeshKit GreenhouseKit() => Pile(Glass, 3);
    public static MeshKit ImprovedRadioKit() => Pile(Steel, 1.5f);

    public static MeshKit Bathhouse()
    {
        var kit = new MeshKit();
        for (int i = 0; i < 7; i++) kit.Paint(Bark * 1.25f, 0.1f).Block(0, i * 0.27f, 0, 3, 0.27f, 3, 0.07f);
        // The seven courses end at 1.89 and the roof begins at 1.875, so no gap shows between
        // them.
        return kit.Paint(Moss).Box(new(0, 2.3f, 0), new(3.5f, 0.85f, 3.5f), 0, 0.25f).Paint(Brick).Block(0.8f, 2, -0.6f, 0.4f, 1.1f, 0.4f)
            .Paint(Red).Block(-0.5f, 0, 1.5f, 0.8f, 1.65f, 0.06f).Shine(LampLight * 0.7f, 0.5f).Block(0.7f, 1, 1.5f, 0.5f, 0.4f, 0.05f);
    }

    public static MeshKit Greenhouse()
    {
        var kit = new MeshKit().Paint(Brick).Block(0, 0, 0, 3, 0.45f, 3).Paint(Mint * 0.95f).Block(0, 0.45f, 0, 2.9f, 1.3f, 2.9f).Paint(Glass * 1.15f)
            .Box(new(0, 2.1f, 0), new(3, 0.7f, 3), 0, 0.2f);
        // Four pieces for each of four sides: i / 4 picks the turn and i % 4 the place, so i = 6
        // is the third post, at x 0, of the side turned by 90 degrees. The division must come
        // first, in whole numbers. No post is set at x 1.46, since a neighbouring side's first
        // post fills that corner.
        for (int i = 0; i < 16; i++)
            using (kit.At(default, new(0, i / 4 * 90, 0)))
                kit.Paint(Linen).Block(-1.46f + i % 4 * 0.73f, 0.45f, 1.46f, 0.07f, 1.34f, 0.07f).Paint(Leaf)
                    .Blob(new(-1.1f + i % 4 * 0.73f, 0.7f, 1.42f), new(0.5f, 0.6f, 0.12f), 0.3f, 0);
        return kit;
    }

    public static MeshKit ImprovedRadio()
    {
        var kit = new MeshKit().Paint(Stone).Block(0, 0, 0, 1.3f, 0.2f, 1.3f).Paint(Olive).Block(0, 0.2f, 0.3f, 0.6f, 0.6f, 0.4f, 0.04f);
        // Each quarter turn adds one leg, in two lengths that meet at height 2, and one brace. The
        // brace starts halfway up the lower length of the neighbouring leg.
        for (int i = 0; i < 4; i++)
            using (kit.At(default, new(0, i * 90, 0)))
                kit.Paint(Linen).Tube(new(0.55f, 0.2f, 0.55f), new(0.28f, 2, 0.28f), 0.04f, 0.035f, 4).Paint(Red)
                    .Tube(new(0.28f, 2, 0.28f), new(0, 3.8f, 0), 0.035f, 0.03f, 4)
                    .Tube(new(-0.42f, 1.1f, 0.42f), new(0.28f, 2, 0.28f), 0.02f, 0.02f, 4);
        return kit.Shine(Red * 1.3f).Blob(new(0, 3.85f, 0), new(0.16f), 0, 0);
    }

    /// <summary>
    /// The top is at 0.78 + 0.08 = 0.86, where the two tables that use it set their tools; change
    /// it and those float or sink.
    /// </summary>
    internal static MeshKit Bench(Vector3 paint) => new MeshKit().Paint(paint).Legs(0.68f, 0.28f, 0.8f, 0.09f)
        .Block(0.42f, 0.25f, 0, 0.5f, 0.55f, 0.6f)
        .Paint(Plank).Block(0, 0.78f, 0, 1.55f, 0.08f, 0.74f, 0.015f);

    /// <summary>A pegged-out plot with the materials waiting on it.</summary>
    internal static MeshKit Pile(Vector3 paint, float side)
    {
        var kit = new MeshKit().Paint(Heartwood).Legs(side / 2, side / 2, 0.6f, 0.08f).Paint(Earth).Block(0, 0, 0, side, 0.04f, side)
            .Add(Things.Crate(), new(0, 0, -side / 4), default, 0.8f);
        // Three layers of two boards: i = 5 lies at height 0.28 in the second row. Steps of 0.14
        // and 0.24 leave gaps of 0.01 and 0.02, and Dice shifts boards only lengthwise, so they
        // don't run into each other.
        for (int i = 0; i < 6; i++)
            kit.Paint(paint, 0.1f).Block(kit.Dice(-0.1f, 0.1f), i / 2 * 0.14f, side / 5 + i % 2 * 0.24f, side * 0.75f, 0.13f, 0.22f, 0.02f);
        return kit;
    }
}
