using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>Who was on the flight and has stayed in his seat, dressed for a holiday, a meeting or a long sleep.</summary>
internal static class Passengers
{
    private static readonly Vector3 straw = Rgb(0xE2BC6A), pillow = Rgb(0x2FA39A);

    private static readonly Outfit[] outfits =
    [
        Dressed(HeadShape.Round, Rgb(0xF0A21E), Rgb(0xCDBB90), Clothes.Stripes, SunHat) with
            { Figure = new(Shoulders: 1.1f, Belly: 1.6f), Sleeves = 1, Legs = 1 },
        Dressed(HeadShape.Pointed, Rgb(0x2C3A5C), Rgb(0x2A2C36), Clothes.Coat, Clothes.Tie, Hats.Bowler) with { Figure = new(Height: 1.06f) },
        Dressed(HeadShape.Oval, Rgb(0xE9DFC8), Rgb(0x7A4A66), NeckPillow, SleepMask) with { Figure = new(Shoulders: 0.88f, Height: 0.94f) },
        Dressed(HeadShape.Heavy, Paper, Denim, Clothes.LifeVest) with { Figure = new(Shoulders: 1.15f) },
        Dressed(HeadShape.Long, Rgb(0x3F8F52), Rgb(0x5A4636), Clothes.Checks, Hats.Bobble) with { Figure = new(Shoulders: 0.92f, Belly: 0.85f) },
        Dressed(HeadShape.Square, Rgb(0x8E4A7C), Rgb(0x3C2E38), Clothes.Coat, Hats.Headscarf) with { Figure = new(Belly: 1.3f, Height: 0.93f) },
    ];

    private static readonly CreatureModel[] models = Array.ConvertAll(outfits, outfit => People.Model(outfit));

    private static readonly Clip[] poses =
    [
        Postures.Sunk,
        Postures.Still("braced for landing", new()
        {
            Hips = 14, Chest = 30, Neck = 16, Head = 24, ArmL = (128, 12), ElbowL = 104, ArmR = (128, 12), ElbowR = 104, LegL = (70, 5), KneeL = 84,
            LegR = (70, 8), KneeR = 78,
        }),
        Postures.Still("leaning on the neighbour", new()
        {
            Hips = -14, Chest = (-14, 12), Neck = (6, 14), Head = (22, 16), ArmL = (14, 2), ElbowL = 46, ArmR = (30, 2), ElbowR = 52, LegL = (98, 5),
            KneeL = 84, LegR = (96, 8), KneeR = 78,
        }),
        Postures.Still("holding on", new()
        {
            Hips = -14, Chest = -16, Neck = 4, Head = -2, ArmL = (2, 18), ElbowL = 74, ArmR = (2, 18), ElbowR = 74, LegL = (98, 10), KneeL = 84,
            LegR = (98, 10), KneeR = 84,
        }),
        Postures.Still("looking out", new()
        {
            Hips = -14, Chest = (-14, 0, -16), Neck = (4, 0, -20), Head = (12, 0, -36), ArmL = (22, 6), ElbowL = 46, ArmR = (20, 4), ElbowR = 52,
            LegL = (98, 5), KneeL = 84, LegR = (96, 8), KneeR = 78,
        }),
    ];

    /// <summary>Each number is somebody else, and neighbours sit differently.</summary>
    public static void Passenger(this Site site, int number, float x, float z, float turn) =>
        site.Put(models[number % models.Length], x, z, turn, poses[number % poses.Length]);

    private static Outfit Dressed(HeadShape head, Vector3 shirt, Vector3 trousers, params Garment[] wear) =>
        Cast.Clerk with { Face = new() { Head = head }, Shirt = shirt, Trousers = trousers, Wear = wear };

    private static void SunHat(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(straw).Lathe(12, (1.765f, 0.36f), (1.79f, 0.34f)).Lathe(8, (1.78f, 0.185f), (1.9f, 0.165f), (1.94f, 0.1f))
            .Paint(Red, 0).Lathe(8, (1.79f, 0.2f), (1.83f, 0.192f));
    }

    private static void NeckPillow(MeshKit kit, Outfit o) =>
        kit.On(Bone.Chest).Paint(pillow).Loft(10, new(1.41f, 0.36f, 0.33f, 0.1f), new(1.46f, 0.46f, 0.42f, 0.1f), new(1.53f, 0.36f, 0.33f, 0.1f));

    private static void SleepMask(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Pink, 0).Loft(8, new(1.64f, 0.325f, 0.35f, 0.3f), new(1.705f, 0.325f, 0.35f, 0.3f));
    }
}
