namespace Tavrel.Content.Screens;

/// <summary>The light on somebody who speaks, in the colours of his picture: that of the hour or the room, and that of the lamps beside him.</summary>
internal readonly record struct FaceLight(SKColor All, SKColor Lamps)
{
    private const float Eyes = 1.5f, FullLight = 0.5f, MostOfALamp = 0.85f;

    private static readonly List<PointLight> lamps = [];

    /// <summary>What lies over the face for a moment has no side of its own.</summary>
    public SKColor Middle
    {
        get
        {
            float share = Lamps.Alpha / 510f;
            return new(Mixed(All.Red, Lamps.Red), Mixed(All.Green, Lamps.Green), Mixed(All.Blue, Lamps.Blue));

            byte Mixed(byte a, byte b) => (byte)float.Lerp(a, b, share);
        }
    }

    /// <summary>Where the hero is, and always enough to read a face in.</summary>
    public static FaceLight Here()
    {
        if (World.Find<Daylight>() is not { } place) return new(SKColors.White, SKColors.Transparent);
        var sky = place.Sky;
        var light = place.Indoors == null ? OfTheHour(sky) : OfTheRoom(sky);
        var beside = OfLamps(sky.Night);
        if (place.Indoors == null) beside += sky.Sun * (sky.Night * MathF.Max(0, 1 - 2 * beside.X) + 0.25f * Low(sky)); // no moon beside a lantern
        float most = MathF.Max(beside.X, MathF.Max(beside.Y, beside.Z));
        if (most < 0.05f) return new(Colour(light), SKColors.Transparent);
        return new(Colour(light), Colour(Vector3.SquareRoot(beside / most)).WithAlpha((byte)(255 * MostOfALamp * most / (most + FullLight))));
    }

    /// <summary>From 0 to 1: how golden the sun is.</summary>
    private static float Low(Sky sky) => Math.Clamp((sky.WarmLights - 0.5f) * 1.4f, 0, 1) * (1 - sky.Night);

    private static Vector3 OfTheHour(Sky sky) =>
        Vector3.Lerp(Vector3.Lerp(Vector3.One, new(0.97f, 0.87f, 0.78f), Low(sky)), new(0.66f, 0.74f, 0.95f), sky.Night)
        * Vector3.Lerp(Vector3.One, new(0.84f, 0.91f, 0.97f), 1 - sky.ShadowStrength);

    private static Vector3 OfTheRoom(Sky sky)
    {
        const float Dimmest = 0.72f, Brightest = 0.97f, Lit = 0.5f;
        float most = MathF.Max(0.001f, MathF.Max(sky.Above.X, MathF.Max(sky.Above.Y, sky.Above.Z)));
        return Vector3.Lerp(Vector3.One, Vector3.SquareRoot(sky.Above / most), 0.75f) * float.Lerp(Dimmest, Brightest, MathF.Min(1, most / Lit));
    }

    private static Vector3 OfLamps(float night)
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return default;
        var sum = Vector3.Zero;
        World.FindAll(lamps);
        foreach (var lamp in lamps)
        {
            float near = 1 - Vector3.Distance(lamp.Position, hero.Position + Vector3.UnitY * Eyes) / MathF.Max(0.1f, lamp.Reach);
            if (near > 0) sum += lamp.Light * (lamp.Intensity * near * float.Lerp(lamp.ByDay, 1, night));
        }
        lamps.Clear();
        return sum;
    }

    private static SKColor Colour(Vector3 light) => new(Part(light.X), Part(light.Y), Part(light.Z));

    private static byte Part(float light) => (byte)(255 * Math.Clamp(light, 0, 1));
}
