using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// How a tier shows, the same on all so that it is learnt once: the second is yellowed and grows amber crystals,
/// the third is bruised all over and grows large violet ones, the fourth has gone a pale green like old copper, and the fifth is burnt to pale ash and glows red.
/// Nobody turns darker than the ground he stands on.
/// The living wear the colour on their shoulders.
/// </summary>
internal static class Seniority
{
    /// <param name="Skin">What the skin of the dead turns to.</param>
    /// <param name="Grime">What all that they wear turns to, by this share.</param>
    private sealed record Signs(Vector3 Glow, int Crystals, float Length, Vector3 Skin, Vector3 Grime, float Share);

    private static readonly Signs?[] signs =
    [
        null,
        new(Rgb(0xFF9A2E), 2, 0.38f, Rgb(0xB0A04E), Rust * 0.8f, 0.15f),
        new(Violet, 3, 0.52f, Rgb(0x9A7CB6), Rgb(0x9A86A8), 0.4f),
        new(Rgb(0x35E6B6), 3, 0.55f, Rgb(0x8CC4AE), Rgb(0x9CC8BC), 0.38f),
        new(Rgb(0xF02440), 3, 0.58f, Rgb(0xB6A49C), Rgb(0xDCCAC0), 0.42f),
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
        return new(model.Skeleton, () => Mark(build(), sign, withers, new(0.45f, 1, -0.3f), new(0, -0.01f, -0.17f)))
            { Size = own * size, Habit = new() { Ahead = -setBack } };
    }

    private static Outfit Promoted(Outfit outfit, Signs? sign, float size)
    {
        if (!outfit.Dead) return sign == null ? outfit : outfit with { Wear = [.. outfit.Wear, (kit, o) => Epaulettes(kit, o, sign)] };
        return outfit with
        {
            Skin = sign == null ? outfit.Skin : Vector3.Lerp(outfit.Skin, sign.Skin, 0.6f),
            Figure = outfit.Figure with { Height = outfit.Figure.Height * size },
            Wear = [.. outfit.Wear, (kit, o) =>
                Mark(kit, sign, new(0.16f * o.Figure.Shoulders, 1.3f, -0.12f), new(0.8f, 0.3f, -0.8f), new(-0.02f, -0.12f, 0))], // behind him: face and clothes say who he was
        };
    }

    private static void Epaulettes(MeshKit kit, Outfit o, Signs sign) => kit.On(Bone.Chest).Shine(sign.Glow, 0.4f)
        .Both(() => kit.Box(new(0.27f * o.Figure.Shoulders, 1.46f, 0), new(0.2f, 0.06f, 0.22f), 0.02f));

    /// <param name="root">Of the largest crystal on the right side.</param>
    /// <param name="next">From one crystal to the next.</param>
    private static MeshKit Mark(MeshKit kit, Signs? sign, Vector3 root, Vector3 way, Vector3 next)
    {
        if (sign == null) return kit;
        kit.Recolour(corner =>
        {
            if (corner.Glow <= 0) return Vector3.Lerp(corner.Colour, sign.Grime, sign.Share);
            return corner.Colour == EyeShine ? sign.Glow : corner.Colour;
        });
        return kit.Both(() =>
        {
            for (int i = 0; i < sign.Crystals; i++)
            {
                Vector3 foot = root + next * i, tip = foot + Vector3.Normalize(way + new Vector3(0, 0, -0.5f * i)) * (sign.Length * (1 - 0.18f * i));
                Crystal(kit.On(Bone.Chest), foot, tip, sign.Length * 0.16f, sign.Glow);
            }
        });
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
            var face = pale > 0.35f ? Vector3.Lerp(colour, Vector3.One, 0.55f * pale * along) : colour * (0.9f + 0.3f * pale);
            kit.Corners[i] = corner with { Colour = face * float.Lerp(0.5f, 1.2f, along) };
        }
    }
}
