namespace Tavrel.Content.Models;

/// <summary>The right leg. The left one is its mirror image.</summary>
public static partial class People
{
    /// <summary>Below it are the feet, which grow less in length than in breadth.</summary>
    private const float Ankle = 0.17f;

    private static void Leg(MeshKit kit, Outfit o)
    {
        float l = o.Figure.Legs;
        Vector3 thigh = o.Legs > 0 ? o.Trousers : o.Skin, calf = o.Legs > 1 ? o.Trousers : o.Skin;
        kit.On(Bone.LegR).Paint(thigh, Mottle(o)).Loft(6, new(0.93f, 0.17f * l, 0.18f * l, 0, 0.095f), new(0.82f, 0.215f * l, 0.235f * l, 0, 0.105f),
            new(0.47f, 0.165f * l, 0.175f * l, 0, 0.115f));
        if (!o.Dead) kit.On(Bone.KneeR).Paint(calf, 0).Blob(new(0.115f, 0.485f, 0.008f), new Vector3(0.135f, 0.17f, 0.145f) * l, 0, 0);
        kit.On(Bone.KneeR).Paint(calf, Mottle(o)).Loft(6, new(0.54f, 0.14f * l, 0.14f * l, 0, 0.115f, 0.006f),
            new(0.38f, 0.175f * l, 0.19f * l, 0, 0.117f, -0.01f), new(0.10f, 0.11f * l, 0.12f * l, 0, 0.12f));
        if (!o.Dead) TurnUp(kit, o, l);
        if (o.Boots is not { } boots)
        {
            // A little off the ground, or it would be seen through the sole of a low shoe.
            kit.On(Bone.FootR).Paint(o.Skin, Mottle(o)).Loft(8, new(0.014f, 0.135f, 0.28f, 0.4f, 0.125f, 0.055f), new(0.04f, 0.145f, 0.29f, 0.3f, 0.125f, 0.055f),
                new(0.09f, 0.12f, 0.19f, 0.1f, 0.122f, 0.02f), new(0.15f, 0.1f, 0.11f, 0, 0.12f));
            return;
        }
        kit.On(Bone.KneeR).Paint(boots).Loft(6, new(0.30f, 0.14f * l, 0.15f * l, 0, 0.12f), new(0.27f, 0.195f * l, 0.205f * l, 0, 0.12f),
            new(0.06f, 0.16f * l, 0.175f * l, 0, 0.12f));
        Feet.Shoe(kit.On(Bone.FootR), boots, l, sides: o.Dead ? 6 : 8);
    }

    /// <summary>Legs of a strong man, with boots, turn-ups and skirts: as much broader as they are farther apart.</summary>
    private static void SetApart(MeshKit kit, float apart)
    {
        if (apart == 1) return;
        for (int i = 0; i < kit.Corners.Count; i++)
            if (kit.Corners[i] is { Bone: >= Bone.LegL and <= Bone.FootR } corner)
                kit.Corners[i] = corner with { Place = corner.Place * new Vector3(apart, 1, corner.Place.Y < Ankle ? MathF.Sqrt(apart) : apart) };
    }

    /// <summary>The hem of a leg, which stands away from it: above the knee, or above bare ankles and low shoes.</summary>
    private static void TurnUp(MeshKit kit, Outfit o, float l)
    {
        if (o.Legs == 1)
            kit.On(Bone.LegR).Paint(o.Trousers * 1.12f, 0).Loft(8, new(0.485f, 0.185f * l, 0.2f * l, 0, 0.115f), new(0.5f, 0.205f * l, 0.22f * l, 0, 0.114f),
                new(0.545f, 0.205f * l, 0.22f * l, 0, 0.113f), new(0.55f, 0.17f * l, 0.18f * l, 0, 0.113f));
        else if (o is { Legs: > 1, Boots: null })
            kit.On(Bone.KneeR).Paint(o.Trousers * 1.12f, 0).Loft(8, new(0.125f, 0.13f * l, 0.14f * l, 0, 0.12f), new(0.135f, 0.155f * l, 0.165f * l, 0, 0.12f),
                new(0.185f, 0.16f * l, 0.17f * l, 0, 0.12f), new(0.19f, 0.13f * l, 0.14f * l, 0, 0.12f));
    }
}
