namespace Tavrel.Content.Models;

/// <summary>What is worn on the right foot, from the ground to the ankle. The left one is its mirror image.</summary>
internal static class Feet
{
    private const float Welt = 0.036f;

    /// <summary>Round at the tip and high at the instep, on a sole that shows.</summary>
    /// <param name="wide">1 for somebody of the usual build.</param>
    /// <param name="sides">The dead, who are many, do with fewer.</param>
    public static void Shoe(MeshKit kit, Vector3 colour, float wide = 1, int sides = 8)
    {
        int from = kit.Corners.Count;
        kit.Paint(colour).Loft(sides, new(0, 0.185f * wide, 0.35f, 0.3f, 0.125f, 0.057f), new(Welt, 0.182f * wide, 0.352f, 0.3f, 0.125f, 0.057f),
            new(0.09f, 0.172f * wide, 0.318f, 0.25f, 0.125f, 0.05f), new(0.165f, 0.128f * wide, 0.15f, 0.1f, 0.121f, -0.008f));
        var sole = Sole(colour);
        for (int i = from; i < kit.Corners.Count; i += 3)
        {
            if (kit.Corners.GetRange(i, 3).Exists(corner => corner.Place.Y > Welt + 0.001f)) continue;
            for (int k = i; k < i + 3; k++) kit.Corners[k] = kit.Corners[k] with { Colour = sole };
        }
    }

    /// <summary>Dark under fair leather, and fair enough to be seen under what is dark.</summary>
    private static Vector3 Sole(Vector3 leather) =>
        leather.X + leather.Y + leather.Z > 0.75f ? leather * 0.45f : Vector3.Lerp(leather, Paints.Sacking, 0.4f);
}
