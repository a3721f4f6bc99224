using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// How a tier shows, the same on all so that it is learnt once: crystals in its colour break out of whoever has stayed on, from one shoulder in the second
/// tier, and from more and more of him after that, and light up what is beside them. Clothes keep their colours, since they say who he was.
/// The living wear the colour on their shoulders.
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
    /// <param name="Places">How many of the places on a person they have come out of.</param>
    /// <param name="Skin">What the skin of the dead turns to: dull, so that the crystals stand out from it.</param>
    /// <param name="OnBeasts">Its next hue, or a man and the rats round him would be one tangle.</param>
    private sealed record Signs(Vector3 Glow, float Length, int Places, Vector3 Skin, Vector3 OnBeasts);

    /// <param name="Way">In which the largest crystal points.</param>
    /// <param name="Size">Its length, as a share of the usual.</param>
    /// <param name="Shards">Smaller ones round its foot.</param>
    private sealed record Growth(Bone Bone, Vector3 Foot, Vector3 Way, float Size, int Shards);

    private static readonly Signs?[] signs =
    [
        null,
        new(Rgb(0xFF9A2E), 0.4f, 1, Rgb(0xB8A245), Rgb(0xFFCE36)),
        new(Violet, 0.5f, 2, Rgb(0x9A74C0), Rgb(0xE070D8)),
        new(Rgb(0x35E6B6), 0.54f, 3, Rgb(0x5F8478), Rgb(0x2E9CF5)),
        new(Rgb(0xF02440), 0.58f, 4, Rgb(0xC08C84), Rgb(0xFF5A36)),
    ];

    public static CreatureModel Model(Nature nature, Tier tier, float size)
    {
        var sign = signs[(int)tier - 1];
        if (nature.Outfit is { } outfit)
            return People.Model(Promoted(outfit, sign, size), others: [.. Variants.Of(outfit).Select(other => People.Model(Promoted(other, sign, size)))]);

        var (model, build, own, back, _, setBack) = nature.Beast!;
        var shoulder = model.Skeleton.Joints[(int)Bone.Neck];
        var hips = model.Skeleton.Joints[(int)Bone.Chest];
        var withers = new Vector3(0.07f, hips.Y + back, (shoulder.Z + hips.Z) / 2 + 0.06f);
        return new(model.Skeleton, () => sign == null ? build() : Mark(build(), sign with { Glow = sign.OnBeasts }, AlongTheBack(withers, sign)))
            { Size = own * size, Habit = new() { Ahead = -setBack } };
    }

    private static Outfit Promoted(Outfit outfit, Signs? sign, float size)
    {
        if (!outfit.Dead) return sign == null ? outfit : outfit with { Wear = [.. outfit.Wear, (kit, o) => Epaulettes(kit, o, sign)] };
        var tall = outfit with { Figure = outfit.Figure with { Height = outfit.Figure.Height * size } };
        return sign == null ? tall : tall with
        {
            Skin = Vector3.Lerp(outfit.Skin, sign.Skin, 0.6f),
            Wear = [.. outfit.Wear, (kit, o) => Mark(kit, sign, OnPerson(o.Figure)[..sign.Places])],
        };
    }

    private static void Epaulettes(MeshKit kit, Outfit o, Signs sign) => kit.Shine(sign.Glow, 0.4f).Both(() =>
    {
        using var shoulder = People.OnShoulder(kit, o.Figure);
        kit.Box(new(0.06f, 0.01f, 0), new(0.2f, 0.05f, 0.2f), 0.02f);
    });

    /// <summary>Behind him and beside him: face and clothes stay free.</summary>
    private static Growth[] OnPerson(Figure figure)
    {
        float wide = figure.Shoulders, aside = People.ArmShift(figure);
        return
        [
            new(Bone.Chest, new(0.18f * wide, 1.4f, -0.07f), new(0.6f, 1, -0.45f), 1, 3),
            new(Bone.ElbowL, new(-0.3f - aside, 0.99f, -0.03f), new(-1, 0.55f, -0.5f), 0.5f, 2),
            new(Bone.Chest, new(-0.13f * wide, 1.26f, -0.13f), new(-0.75f, 0.6f, -1), 0.85f, 3),
            new(Bone.ArmL, new(-0.27f - aside, 1.4f, 0), new(-0.8f, 1, 0.1f), 0.6f, 2),
        ];
    }

    /// <summary>In pairs, from the withers backwards.</summary>
    private static Growth[] AlongTheBack(Vector3 withers, Signs sign) =>
    [
        .. from pair in Enumerable.Range(0, sign.Places < 2 ? 2 : 3) from side in (int[])[1, -1]
           let foot = withers - new Vector3(0, 0.01f, 0.17f) * pair
           select new Growth(Bone.Chest, foot with { X = foot.X * side }, new(0.45f * side, 1, -0.3f - 0.5f * pair), 1 - 0.18f * pair, 0),
    ];

    private static MeshKit Mark(MeshKit kit, Signs sign, Growth[] growths)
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
        foreach (var growth in growths) Grow(kit.On(growth.Bone), growth, sign);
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

    private static void Grow(MeshKit kit, Growth growth, Signs sign)
    {
        var way = Vector3.Normalize(growth.Way);
        float length = sign.Length * growth.Size;
        Crystal(kit, growth.Foot, growth.Foot + way * length, length * 0.15f, sign.Glow);
        Vector3 aside = Vector3.Normalize(Vector3.Cross(way, new(0.3f, 0.2f, 1))), up = Vector3.Cross(aside, way);
        for (int i = 0; i < growth.Shards; i++)
        {
            var (s, c) = MathF.SinCos(0.6f + i * MathF.Tau / growth.Shards);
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
