using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// How a tier shows: crystals in its colour, the same on all so that it is learnt once, have grown on whoever has stayed on. They come out of what he is
/// known by, so that each trade keeps an outline of its own, and are longer and more with each tier. They light up what is beside them. Clothes keep their
/// colours, since they say who he was. The living wear the colour on their shoulders.
/// </summary>
internal static class Seniority
{
    /// <summary>Dark cloth is lightened this far, or its wearer would be lost on dark ground.</summary>
    private const float Darkest = 0.33f;

    /// <summary>
    /// Metres from the foot of the largest crystals at which half of their light is left, and how much of it shines by itself. A body that is lit further
    /// than that looks like glass.
    /// </summary>
    private const float LitWithin = 0.09f, Shines = 0.45f;

    /// <param name="Length">Of the largest crystal.</param>
    /// <param name="Count">How many there are, on a person or along the back of a beast.</param>
    /// <param name="Skin">What the skin of the dead turns to: dull, so that the crystals stand out from it.</param>
    /// <param name="OnBeasts">Its next hue, or a man and the rats round him would be one tangle.</param>
    private sealed record Signs(Vector3 Glow, float Length, int Count, Vector3 Skin, Vector3 OnBeasts);

    /// <param name="Way">In which the largest crystal points.</param>
    /// <param name="Size">Its length, as a share of the usual.</param>
    private sealed record Growth(Bone Bone, Vector3 Foot, Vector3 Way, float Size);

    private static readonly Signs?[] signs =
    [
        null,
        new(Rgb(0xFFD63C), 0.4f, 2, Rgb(0xB8A245), Rgb(0xFF9A2E)),
        new(Violet, 0.5f, 3, Rgb(0x9A74C0), Rgb(0xE070D8)),
        new(Rgb(0xFF7A1E), 0.54f, 4, Rgb(0xA8926E), Rgb(0xFFD03A)),
        new(Rgb(0xF02440), 0.58f, 5, Rgb(0xC08C84), Rgb(0xFF5A36)),
    ];

    /// <summary>What tells a trade from above, and how crystals grow out of it. On anybody else they grow out of a shoulder.</summary>
    private static readonly (Garment Worn, Func<Figure, Growth> Growth)[] outOf =
    [
        (Hats.Helmet, static _ => new(Bone.Head, new(0.1f, 2, -0.06f), new(0.55f, 1, -0.3f), 0.8f)),
        (Hats.Toque, static _ => new(Bone.Head, new(0.13f, 2.18f, -0.04f), new(0.45f, 1, -0.3f), 0.8f)),
        (Clothes.InTray, static figure => new(Bone.HandL, new(-0.25f - People.ArmShift(figure), 0.8f, 0.1f), new(-0.5f, 1, 0.4f), 0.8f)),
        (Clothes.FlyingTie, static figure => new(Bone.HandR, new(0.32f + People.ArmShift(figure), 0.52f, -0.1f), new(1, 0.7f, -0.7f), 0.8f)), // out of the briefcase
        (Clothes.Parcel, static _ => new(Bone.Chest, new(0.1f, 1.47f, -0.28f), new(0.3f, 1, -0.4f), 0.9f)),
        (Clothes.RubberRing, static _ => new(Bone.Hips, new(-0.24f, 1.03f, -0.16f), new(-1, 0.8f, -0.5f), 0.9f)),
        (Clothes.Gown, static figure => new(Bone.ElbowL, new(-0.3f - People.ArmShift(figure), 0.99f, -0.03f), new(-1, 0.7f, -0.4f), 0.8f)),
        (Clothes.Slime, static _ => new(Bone.Chest, new(0, 1.25f, -0.14f), new(0, 0.7f, -1), 0.9f)),
    ];

    public static CreatureModel Model(Nature nature, Tier tier, float size)
    {
        var sign = signs[(int)tier - 1];
        if (nature.Outfit is { } outfit)
        {
            var growth = Array.Find(outOf, of => outfit.Wear.Contains(of.Worn)).Growth ?? OnShoulder;
            return People.Model(Promoted(outfit, sign, size, growth), others: [.. Variants.Of(outfit).Select(other => People.Model(Promoted(other, sign, size, growth)))]);
        }

        var (model, build, own, back, _, setBack) = nature.Beast!;
        var shoulder = model.Skeleton.Joints[(int)Bone.Neck];
        var hips = model.Skeleton.Joints[(int)Bone.Chest];
        var withers = new Vector3(0.07f, hips.Y + back, (shoulder.Z + hips.Z) / 2 + 0.06f);
        return new(model.Skeleton, () => sign == null ? build() : Mark(build(), sign with { Glow = sign.OnBeasts }, AlongTheBack(withers, sign)))
            { Size = own * size, Habit = new() { Ahead = -setBack } };
    }

    private static Outfit Promoted(Outfit outfit, Signs? sign, float size, Func<Figure, Growth> growth)
    {
        if (!outfit.Dead) return sign == null ? outfit : outfit with { Wear = [.. outfit.Wear, (kit, o) => Epaulettes(kit, o, sign)] };
        var tall = outfit with { Figure = outfit.Figure with { Height = outfit.Figure.Height * size } };
        return sign == null ? tall : tall with
        {
            Skin = Vector3.Lerp(outfit.Skin, sign.Skin, 0.6f),
            Wear = [.. outfit.Wear, (kit, o) => Mark(kit, sign, [growth(o.Figure)], shards: sign.Count - 1)],
        };
    }

    private static void Epaulettes(MeshKit kit, Outfit o, Signs sign) => kit.Shine(sign.Glow, 0.4f).Both(() =>
    {
        using var shoulder = People.OnShoulder(kit, o.Figure);
        kit.Box(new(0.06f, 0.01f, 0), new(0.2f, 0.05f, 0.2f), 0.02f);
    });

    private static Growth OnShoulder(Figure figure) => new(Bone.Chest, new(0.18f * figure.Shoulders, 1.4f, -0.07f), new(0.6f, 1, -0.45f), 1);

    /// <summary>One behind the other, from the withers backwards.</summary>
    private static Growth[] AlongTheBack(Vector3 withers, Signs sign) =>
    [
        .. from i in Enumerable.Range(0, Math.Min(3, sign.Count)) let side = i % 2 == 0 ? 1 : -1
           let foot = withers - new Vector3(0, 0.01f, 0.15f) * i
           select new Growth(Bone.Chest, foot with { X = foot.X * side }, new(0.35f * side, 1, -0.3f - 0.5f * i), 1 - 0.18f * i),
    ];

    /// <param name="shards">Smaller ones round the foot of each.</param>
    private static MeshKit Mark(MeshKit kit, Signs sign, Growth[] growths, int shards = 0)
    {
        for (int i = 0; i < kit.Corners.Count; i++)
        {
            var corner = kit.Corners[i];
            if (corner.Glow > 0)
            {
                if (corner.Colour == EyeShine) kit.Corners[i] = corner with { Colour = sign.Glow };
                continue;
            }
            float lit = MathF.Min(0.8f, growths.Sum(growth => LightFrom(growth, corner)));
            kit.Corners[i] = corner with { Colour = Vector3.Lerp(Lightened(corner.Colour), sign.Glow, lit), Glow = lit * Shines };
        }
        foreach (var growth in growths) Grow(kit.On(growth.Bone), growth, sign, shards);
        return kit;
    }

    private static Vector3 Lightened(Vector3 cloth)
    {
        float brightness = Vector3.Dot(cloth, new(0.3f, 0.59f, 0.11f));
        return brightness < Darkest ? cloth * (Darkest / MathF.Max(brightness, 0.1f)) : cloth;
    }

    private static float LightFrom(Growth growth, MeshKit.Corner corner)
    {
        if (corner.Bone == Bone.Head) return 0;
        var way = growth.Foot + Vector3.Normalize(growth.Way) * 0.04f - corner.Place;
        float distance = way.Length() / (LitWithin * growth.Size), facing = Vector3.Dot(corner.Normal, Vector3.Normalize(way));
        return MathF.Max(0, 0.4f + 0.6f * facing) / (1 + distance * distance);
    }

    private static void Grow(MeshKit kit, Growth growth, Signs sign, int shards)
    {
        var way = Vector3.Normalize(growth.Way);
        float length = sign.Length * growth.Size;
        Crystal(kit, growth.Foot, growth.Foot + way * length, length * 0.15f, sign.Glow);
        Vector3 aside = Vector3.Normalize(Vector3.Cross(way, new(0.3f, 0.2f, 1))), up = Vector3.Cross(aside, way);
        for (int i = 0; i < shards; i++)
        {
            var (s, c) = MathF.SinCos(0.6f + i * MathF.Tau / shards);
            var round = aside * c + up * s;
            var foot = growth.Foot + round * (length * 0.13f);
            Crystal(kit, foot, foot + Vector3.Normalize(way + round * 0.75f) * (length * (0.66f - 0.12f * i)), length * 0.1f, sign.Glow);
        }
    }

    /// <summary>
    /// A column cut to a short point, with dark and pale faces along all of it: one that tapers from the foot, in one colour, would pass for a flame.
    /// </summary>
    private static void Crystal(MeshKit kit, Vector3 foot, Vector3 tip, float radius, Vector3 colour)
    {
        const int Sides = 5;
        int first = kit.Corners.Count;
        var shoulder = Vector3.Lerp(foot, tip, 0.7f);
        kit.Shine(colour, 0.35f).Tube(foot, shoulder, radius * 0.7f, radius, Sides).Tube(shoulder, tip, radius, 0, Sides);
        var aside = Vector3.Normalize(Vector3.Cross(tip - foot, new(0.3f, 0.2f, 1)));
        for (int i = first; i < kit.Corners.Count; i++)
        {
            var corner = kit.Corners[i];
            float along = Math.Clamp(1.4f * Vector3.Dot(corner.Place - foot, tip - foot) / (tip - foot).LengthSquared(), 0, 1);
            float pale = Vector3.Dot(corner.Normal, aside);
            var face = pale > 0.35f ? Vector3.Lerp(colour, Vector3.One, 0.4f * pale * along) : colour * (0.85f + 0.35f * pale);
            kit.Corners[i] = corner with { Colour = face * float.Lerp(0.5f, 1.2f, along) };
        }
    }
}
