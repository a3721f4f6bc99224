using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// How a tier shows, the same on all so that it is learnt once: the second is yellowed and grows amber crystals,
/// the third is bruised all over and grows large violet ones. The living wear the two colours on their shoulders.
/// </summary>
internal static class Seniority
{
    public static CreatureModel Model(Nature nature, Tier tier, float size)
    {
        if (nature.Outfit is { Dead: false } living)
            return People.Model(tier == Tier.T1 ? living : living with { Wear = [.. living.Wear, (kit, o) => Epaulettes(kit, o, tier)] });
        if (nature.Outfit is { } outfit)
        {
            var skin = tier == Tier.T1 ? outfit.Skin : Vector3.Lerp(outfit.Skin, tier == Tier.T2 ? Rgb(0xB0A04E) : Rgb(0x8A6CA6), 0.6f);
            return People.Model(outfit with
            {
                Skin = skin, Figure = outfit.Figure with { Height = outfit.Figure.Height * size },
                Wear = [.. outfit.Wear, (kit, o) =>
                    Mark(kit, tier, new(0.2f * o.Figure.Shoulders, 1.40f, -0.06f), new(0.55f, 1, -0.45f), new(0, -0.12f, -0.06f))],
            });
        }

        var (model, build, own, back) = nature.Beast!;
        var shoulder = model.Skeleton.Joints[(int)Bone.Neck];
        var hips = model.Skeleton.Joints[(int)Bone.Chest];
        var withers = new Vector3(0.07f, hips.Y + back, (shoulder.Z + hips.Z) / 2 + 0.06f);
        return new(model.Skeleton, () => Mark(build(), tier, withers, new(0.45f, 1, -0.3f), new(0, -0.01f, -0.17f))) { Size = own * size };
    }

    private static void Epaulettes(MeshKit kit, Outfit o, Tier tier) => kit.On(Bone.Chest).Shine(tier == Tier.T2 ? Rgb(0xFF9A2E) : Violet, 0.4f)
        .Both(() => kit.Box(new(0.27f * o.Figure.Shoulders, 1.46f, 0), new(0.2f, 0.06f, 0.22f), 0.02f));

    /// <param name="root">Of the largest crystal on the right side.</param>
    /// <param name="next">From one crystal to the next.</param>
    private static MeshKit Mark(MeshKit kit, Tier tier, Vector3 root, Vector3 way, Vector3 next)
    {
        if (tier == Tier.T1) return kit;
        var (glow, count, length, grime) = tier == Tier.T2 ? (Rgb(0xFF9A2E), 2, 0.38f, 0.15f) : (Violet, 3, 0.52f, 0.4f);
        kit.Recolour(corner => corner.Glow > 0 ? corner.Colour == EyeShine ? glow : corner.Colour
            : Vector3.Lerp(corner.Colour, tier == Tier.T2 ? Rust * 0.8f : Bruise * 0.6f, grime));
        return kit.Both(() =>
        {
            for (int i = 0; i < count; i++)
            {
                Vector3 foot = root + next * i, tip = foot + Vector3.Normalize(way + new Vector3(0, 0, -0.5f * i)) * (length * (1 - 0.18f * i));
                var waist = Vector3.Lerp(foot, tip, 0.55f);
                kit.On(Bone.Chest).Shine(glow * 0.8f, 0.2f).Tube(foot, waist, length * 0.14f, length * 0.2f, 4).Shine(glow, 0.4f)
                    .Tube(waist, tip, length * 0.2f, 0, 4);
            }
        });
    }
}
