/*
 * Builds the meshes of single ornaments and festive pieces, each in one method that chains painted
 * shapes. HomeModels finds the public static methods of both classes by reflection and matches
 * their names to items, so renaming one cuts it from its item. Pedestal is the small table under
 * several pieces, and PumpkinLantern also hangs from the skeleton's hands. A paint holds for the
 * shapes after it, so the order within a chain matters.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Single pieces that make a home, each named after its item.</summary>
internal static class Ornaments
{
    public static MeshKit FlowerInPot() => Furniture.Plant();
    public static MeshKit RedLetterbox() => Things.Letterbox();
    /// <summary>
    /// The Furniture prefix matters: without it the method would call itself. The counter is shrunk
    /// to 0.48 and starts at 0.5, on top of the red base.
    /// </summary>
    public static MeshKit PostCounter() =>
        new MeshKit().Paint(Red * 0.8f).Block(0, 0, 0, 1.8f, 0.5f, 0.36f).Add(Furniture.PostCounter(), new(0, 0.5f, 0), default, 0.48f);

    /// <summary>
    /// The layers come forward from the wall at z 0: the case to 0.08, the face to 0.09, the hands
    /// from 0.095, so that none hides the next.
    /// </summary>
    public static MeshKit WallClock() => new MeshKit().Paint(Bark).Tube(new(0, 0.25f, 0), new(0, 0.25f, 0.08f), 0.27f, 0.27f, 12)
        .Paint(Paper).Tube(new(0, 0.25f, 0.08f), new(0, 0.25f, 0.09f), 0.22f, 0.22f, 12)
        .Paint(Charcoal).Block(0, 0.24f, 0.1f, 0.03f, 0.19f, 0.01f).Block(0.06f, 0.235f, 0.1f, 0.14f, 0.03f, 0.01f);

    public static MeshKit Piano()
    {
        var kit = new MeshKit().Paint(BarkDark).Block(0, 0, -0.14f, 1.45f, 1.25f, 0.36f, 0.03f).Block(0, 0.6f, 0.15f, 1.45f, 0.12f, 0.34f)
            .Legs(0.66f, 0.27f, 0.6f, 0.08f);
        kit.Paint(Ivory).Block(0, 0.72f, 0.2f, 1.3f, 0.03f, 0.2f).Paint(Paper).Block(0, 0.88f, 0.05f, 0.4f, 0.26f, 0.02f).Paint(Charcoal * 0.6f);
        // Black keys in groups of two and three: 2, 6, 9 and 13 are left out and ten are drawn.
        // The brackets are needed, as "not 2 or 6" would let 6 through.
        for (int i = 0; i < 14; i++) if (i % 7 is not (2 or 6)) kit.Block(-0.58f + i * 0.09f, 0.75f, 0.16f, 0.045f, 0.02f, 0.12f);
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Gramophone() => Pedestal(0.55f).Paint(Bark).Block(0, 0.7f, 0, 0.42f, 0.16f, 0.42f).Paint(Charcoal)
        .Post(0, 0.86f, 0, 0.17f, 0.015f, 10)
        .Paint(Brass).Post(0, 0.86f, -0.18f, 0.03f, 0.22f).Tube(new(0, 1.06f, -0.18f), new(0, 1.2f, 0.02f), 0.03f, 0.1f, 8)
            .Tube(new(0, 1.2f, 0.02f), new(0, 1.28f, 0.16f), 0.1f, 0.27f, 8);

    public static MeshKit Bathtub() => new MeshKit().Paint(Brass).Legs(0.55f, 0.22f, 0.16f, 0.08f).Post(0.74f, 0.55f, 0, 0.03f, 0.3f)
        .Paint(Linen * 1.05f).Loft(12, new(0.12f, 1.25f, 0.52f, 0.5f), new(0.55f, 1.55f, 0.72f, 0.5f), new(0.62f, 1.66f, 0.82f, 0.5f))
        .Paint(Shallow).Loft(12, new(0.6f, 1.4f, 0.6f, 0.5f), new(0.63f, 1.4f, 0.6f, 0.5f)).Paint(Mustard)
            .Blob(new(-0.2f, 0.68f, 0), new(0.16f, 0.12f, 0.12f), 0, 0);

    public static MeshKit ShipInBottle() => Pedestal(0.7f).Paint(Glass).Tube(new(-0.3f, 0.85f, -0.08f), new(0.18f, 0.85f, -0.08f), 0.14f, 0.14f, 8)
        .Tube(new(0.18f, 0.85f, -0.08f), new(0.38f, 0.85f, -0.08f), 0.1f, 0.04f, 8).Paint(Bark).Block(-0.06f, 0.78f, 0.06f, 0.3f, 0.05f, 0.03f)
        .Paint(Linen).Blade(new(-0.18f, 0.84f, 0.065f), new(0.06f, 0.84f, 0.065f), new(-0.05f, 0.98f, 0.03f));

    public static MeshKit StuffedCrocodile()
    {
        var kit = new MeshKit().Paint(Bark).Block(0, 0, 0, 1.7f, 0.12f, 0.6f, 0.03f).Paint(Olive, 0.1f)
            .Blob(new(0, 0.34f, 0), new(0.85f, 0.26f, 0.38f))
            .Tube(new(-0.3f, 0.34f, 0), new(-0.88f, 0.22f, 0.15f), 0.12f, 0.01f).Block(0.6f, 0.27f, 0, 0.5f, 0.06f, 0.17f)
                .Tube(new(0.35f, 0.38f, 0), new(0.84f, 0.5f, 0), 0.11f, 0.05f, 4);
        // One counter serves legs and spikes: i = 3 gives a leg at x 0.22, z 0.2 and a spike at x
        // 0.24. i / 2 is a whole number, so the legs stand in pairs.
        for (int i = 0; i < 4; i++) kit.Paint(LeafDark).Post(i / 2 * 0.44f - 0.22f, 0.12f, i % 2 * 0.4f - 0.2f, 0.06f, 0.2f)
            .Post(-0.27f + i * 0.17f, 0.44f, 0, 0.05f, 0.1f, 4, 0.005f);
        return kit.Paint(EyeShine).Blob(new(0.42f, 0.49f, 0.07f), new(0.06f), 0, 0);
    }

    public static MeshKit Aquarium()
    {
        var kit = Pedestal(1.1f).Shine(Shallow * 0.7f, 0.3f).Block(0, 0.78f, 0, 1, 0.5f, 0.42f).Paint(Sand).Block(0, 0.7f, 0, 1.02f, 0.09f, 0.44f);
        for (int i = 0; i < 3; i++) kit.Paint(Orange).Blob(new(-0.3f + i * 0.28f, 0.95f + i % 2 * 0.17f, 0.21f), new(0.16f, 0.08f, 0.03f), 0, 0);
        return kit.Paint(Charcoal).Block(0, 1.28f, -0.14f, 1.04f, 0.05f, 0.16f);
    }

    /// <summary>
    /// All three layers start at 0 and the smaller ones are thicker, so no two tops share a plane.
    /// </summary>
    public static MeshKit Doormat() => new MeshKit().Paint(Bark).Block(0, 0, 0, 1.1f, 0.02f, 0.7f).Paint(Sacking).Block(0, 0, 0, 0.96f, 0.03f, 0.56f)
        .Paint(Red).Block(0, 0, 0, 0.6f, 0.035f, 0.12f);

    public static MeshKit Pigeonholes()
    {
        var kit = new MeshKit().Paint(PlankDark).Block(0, 0, -0.03f, 1.4f, 1.7f, 0.34f, 0.02f);
        for (int i = 0; i < 20; i++)
        {
            // Five columns and four rows, counted from the bottom: i = 7 is column 2, row 1, so x
            // 0 and y 0.98. The cabinet's front is at z 0.14, and the hole lies 0.005 before it.
            Vector3 hole = new(-0.52f + i % 5 * 0.26f, 0.72f + i / 5 * 0.26f, 0.145f);
            kit.Paint(BarkDark * 0.5f).Mark(hole, 0.21f, 0.21f);
            // 7 has no factor 3, so this skips each i divisible by 3: seven holes stay empty and
            // thirteen get a letter.
            if (i * 7 % 3 != 0) kit.Paint(Paper).Box(hole - new Vector3(0, 0.06f, 0), new(0.16f, 0.06f, 0.12f));
        }
        return kit;
    }

    public static MeshKit Parasol()
    {
        var kit = new MeshKit().Paint(Stone).Post(0, 0, 0, 0.24f, 0.12f, 8).Paint(Linen).Post(0, 0, 0, 0.03f, 2.5f);
        // Neighbouring panels share a rim point, and Rim(10) comes round to Rim(0), which closes
        // the canopy. The count must match the 10 in Rim, and be even for the colours to alternate
        // all the way round.
        for (int i = 0; i < 10; i++) kit.Paint(i % 2 == 0 ? Red : Linen).Blade(Rim(i), Rim(i + 1), new(0, 2.45f, 0));
        return kit;

        static Vector3 Rim(int i) => new(0.95f * MathF.Sin(i * MathF.Tau / 10), 2.1f, 0.95f * MathF.Cos(i * MathF.Tau / 10));
    }

    public static MeshKit GardenGnome() => new MeshKit().Paint(Denim).Post(0, 0, 0, 0.18f, 0.36f, 8, 0.12f).Paint(Skin)
        .Blob(new(0, 0.44f, 0), new(0.22f), 0)
        .Paint(Linen).Tube(new(0, 0.42f, 0.08f), new(0, 0.2f, 0.17f), 0.09f, 0.01f).Paint(Red).Post(0, 0.49f, 0, 0.13f, 0.3f, 8, 0.01f);

    /// <summary>
    /// The top is at 0.64 + 0.06 = 0.7, the height from which its users here and in Apparatus
    /// build. Internal, so that HomeModels doesn't look for an item of that name.
    /// </summary>
    internal static MeshKit Pedestal(float width) => new MeshKit().Paint(PlankDark).Legs(width / 2 - 0.05f, 0.2f, 0.65f, 0.07f).Paint(Plank)
        .Block(0, 0.64f, 0, width, 0.06f, 0.52f, 0.015f);
}

/// <summary>For the feasts of the year, each named after its item.</summary>
internal static class Festive
{
    public static MeshKit PumpkinLantern() => new MeshKit().Paint(Orange, 0.08f).Blob(new(0, 0.24f, 0), new(0.62f, 0.5f, 0.62f), 0.05f)
        .Paint(LeafDark).Post(0, 0.46f, 0, 0.04f, 0.12f)
        .Shine(Flame).Block(0.11f, 0.28f, 0.27f, 0.09f, 0.08f, 0.06f).Block(-0.11f, 0.28f, 0.27f, 0.09f, 0.08f, 0.06f)
            .Block(0, 0.14f, 0.28f, 0.26f, 0.06f, 0.06f);

    public static MeshKit SkeletonwithJackolanterns()
    {
        var kit = new MeshKit().Paint(Ivory).Post(0, 0.8f, 0, 0.03f, 0.65f).Blob(new(0, 1.56f, 0), new(0.26f, 0.3f, 0.26f), 0)
            .Block(0, 0.76f, 0, 0.32f, 0.1f, 0.14f);
        for (int i = 0; i < 4; i++) kit.Block(0, 1.04f + i * 0.09f, 0, 0.26f + i * 0.04f, 0.04f, 0.18f);
        // The lantern's stem ends at 0.58, which scaled by 0.6 is 0.35; placed at 0.72 it reaches
        // 1.07, and the hand is at 1.05. The lambda sets Ivory itself, since it ends on another
        // paint.
        return kit.Both(() => kit.Paint(Ivory).Post(0.11f, 0, 0, 0.035f, 0.8f).Tube(new(0.2f, 1.33f, 0), new(0.5f, 1.05f, 0.15f), 0.03f, 0.03f)
            .Paint(Charcoal).Block(0.06f, 1.55f, 0.115f, 0.06f, 0.06f, 0.03f).Add(PumpkinLantern(), new(0.5f, 0.72f, 0.15f), default, 0.6f));
    }

    /// <summary>
    /// The round top is a cylinder along Z whose radius, 0.32, is half the slab's width. It stands
    /// out 0.005 on each side, so that its faces don't flicker against the slab's.
    /// </summary>
    public static MeshKit HalloweenTombstone() => new MeshKit().Paint(Humus).Blob(new(0, 0, 0.2f), new(0.7f, 0.3f, 0.9f)).Paint(Stone)
        .Block(0, 0, -0.3f, 0.64f, 0.7f, 0.16f)
        .Tube(new(0, 0.7f, -0.385f), new(0, 0.7f, -0.215f), 0.32f, 0.32f, 12).Paint(Charcoal).Block(0, 0.4f, -0.21f, 0.06f, 0.44f, 0.02f)
            .Block(0, 0.66f, -0.21f, 0.28f, 0.06f, 0.02f);

    public static MeshKit BatGarland()
    {
        var kit = new MeshKit().Paint(Orange).Tube(new(-0.9f, 0.3f, 0), new(0.9f, 0.3f, 0), 0.012f, 0.012f, 4).Paint(Charcoal);
        // Five bats, from -0.72 to 0.72. The bound is 0.8 because adding 0.36 repeatedly isn't
        // exact, and a bound at 0.72 itself could lose the last one.
        for (float x = -0.72f; x < 0.8f; x += 0.36f)
            kit.Blade(new(x, 0.28f, 0.02f), new(x, 0.1f, 0.02f), new(x - 0.17f, 0.24f, 0.05f))
                .Blade(new(x, 0.28f, 0.02f), new(x, 0.1f, 0.02f), new(x + 0.17f, 0.24f, 0.05f));
        return kit;
    }

    public static MeshKit ChristmasTree()
    {
        var kit = new MeshKit().Paint(Red).Post(0, 0, 0, 0.24f, 0.3f, 8);
        for (int i = 0; i < 4; i++) kit.Paint(Pine * (1 + i * 0.08f)).Post(0, 0.3f + i * 0.38f, 0, 0.7f - i * 0.14f, 0.62f, 8, 0.06f);
        // The lights climb in a spiral: each is 0.1 higher, 0.035 nearer the trunk and 2.4
        // radians, about 137.5 degrees, further round, so neighbours don't line up.
        for (int i = 0; i < 14; i++)
            kit.Shine(i % 2 == 0 ? Flame : Berry, 0.7f).Blob(new((0.66f - i * 0.035f) * MathF.Sin(i * 2.4f), 0.38f + i * 0.1f,
                (0.66f - i * 0.035f) * MathF.Cos(i * 2.4f)), new(0.12f), 0, 0);
        return kit.Shine(Flame).Blob(new(0, 2.12f, 0), new(0.2f), 0.4f, 0);
    }

    public static MeshKit ChristmasFireplace()
    {
        var kit = new MeshKit().Paint(Brick, 0.08f).Block(0, 0, 0, 1.4f, 1.1f, 0.55f).Paint(PlankDark).Block(0, 1.1f, 0, 1.55f, 0.08f, 0.66f)
            .Paint(Pine).Blob(new(0, 1.22f, 0), new(1.3f, 0.16f, 0.3f), 0.3f);
        kit.Paint(Charcoal * 0.5f).Mark(new(0, 0.38f, 0.28f), 0.8f, 0.7f).Shine(Ember).Post(0, 0.05f, 0.28f, 0.2f, 0.45f, 5, 0.01f);
        return kit.Both(() => kit.Paint(Red * 1.2f).Block(0.55f, 0.7f, 0.31f, 0.13f, 0.3f, 0.05f).Paint(Linen)
            .Block(0.55f, 1, 0.31f, 0.16f, 0.08f, 0.07f));
    }

    public static MeshKit Snowman() => new MeshKit().Paint(Neon, 0.02f).Blob(new(0, 0.36f, 0), new(0.85f), 0.04f)
        .Blob(new(0, 0.92f, 0), new(0.6f), 0.04f).Blob(new(0, 1.34f, 0), new(0.42f), 0.04f)
        .Paint(Red).Post(0, 1.13f, 0, 0.22f, 0.09f, 8).Paint(Orange).Tube(new(0, 1.34f, 0.18f), new(0, 1.33f, 0.42f), 0.04f, 0.005f).Paint(Navy)
            .Post(0, 1.5f, 0, 0.19f, 0.14f, 8);

    public static MeshKit ChristmasWreath()
    {
        var kit = new MeshKit();
        // Ten steps of 0.63 radians make 6.3, nearly the full turn of 6.28. i = 5 comes to the
        // bottom, at y 0.06, and is the red one.
        for (int i = 0; i < 10; i++) kit.Paint(i == 5 ? Red : Pine, 0.12f)
            .Blob(new(0.2f * MathF.Sin(i * 0.63f), 0.26f + 0.2f * MathF.Cos(i * 0.63f), 0.05f), new(0.17f), 0.3f, 0);
        return kit;
    }
}
