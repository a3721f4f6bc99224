/*
 * Adds one tuft or one flower to a kit, or nothing, each time At is called for a place. At first
 * turns away places by their ground and openness, then rolls for the chance of growth, and only
 * then moves the kit to the spot with a random turn and scale. Tuft and Flower therefore build
 * around a foot at zero, and take their dice from the same kit.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>Grass and flowers, one tuft at a time, where they find light and soft ground.</summary>
internal readonly ref struct GrassBuilder(MeshKit kit, Terrain land, RegionMap open)
{
    public void At(float x, float z)
    {
        if (land.Sand(x, z) > 0.35f || land.Bare[x, z] > 0.36f || open[x, z] < 0.64f) return;
        if (land.Amount(GroundCover.Paving, x, z) + land.Amount(GroundCover.Mud, x, z) + land.Amount(GroundCover.Gravel, x, z) > 0.4f) return;
        float clump = GroundNoise.Sample(x * 0.05f, z * 0.05f, 1), tone = land.ToneAt(x, z);
        bool woodland = land.Wood[x, z] > 0.4f;
        // In the open the chance follows the square of the noise, which empties the gaps and fills
        // the clumps: 0.5 gives 0.275 and 0.9 gives 0.89. In woodland it is a flat quarter.
        if (kit.Dice(0, 1) > (woodland ? 0.25f : clump * clump * 1.1f)) return;

        using var here = kit.At(new(x, land.Height(x, z), z), new(0, kit.Dice(0, 360), 0), kit.Dice(0.7f, 1.25f));
        if (!woodland && kit.Dice(0, 1) < 0.02f) { Flower(); return; }
        Vector3 colour;
        if (woodland || tone > 0.6f) colour = land.Soil.GrassLush;
        else if (tone < 0.32f) colour = land.Soil.GrassDry;
        else colour = land.Soil.Grass;
        Tuft(colour, woodland ? 0.2f : 0.28f);
    }

    private void Tuft(Vector3 colour, float height)
    {
        const int blades = 4;
        for (int i = 0; i < blades; i++)
        {
            // Blades are a quarter turn (1.57) apart and each strays by up to 0.5, so neighbours
            // keep at least 0.57 between them.
            var (s, c) = MathF.SinCos(i * MathF.Tau / blades + kit.Dice(-0.5f, 0.5f));
            float lean = kit.Dice(0.08f, 0.2f), tall = height * kit.Dice(0.7f, 1.2f);
            Vector3 root = new(c * 0.05f, 0, s * 0.05f), side = new(-s * 0.035f, 0, c * 0.035f);
            kit.Paint(colour, 0.12f).Sway(0).Soften(1, new(0, -50, 0));
            int from = kit.Corners.Count;
            kit.Face(root - side, root + side, new(c * lean, tall, s * lean));
            for (int k = from; k < kit.Corners.Count; k++)
            {
                var corner = kit.Corners[k];
                // The tip is the third point given to Face. Counting k from the start of the list
                // finds it only while everything already in the kit came in whole triangles.
                bool tip = k % 3 == 2;
                kit.Corners[k] = corner with { Colour = corner.Colour * (tip ? 1.22f : 0.80f), Sway = tip ? 0.06f : 0 };
            }
        }
    }

    private void Flower()
    {
        var petals = kit.Dice(0, 1) < 0.6f ? Paints.Flower : Paints.Mustard;
        kit.Soften(1, new(0, -50, 0));
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(kit.Dice(-0.2f, 0.2f), kit.Dice(0.14f, 0.26f), kit.Dice(-0.2f, 0.2f));
            kit.Paint(Paints.Leaf).Face(new(at.X - 0.012f, 0, at.Z), new(at.X + 0.012f, 0, at.Z), at);
            kit.Paint(petals).Face(at + new Vector3(-0.05f, 0, 0.03f), at + new Vector3(0.05f, 0, 0.03f), at + new Vector3(0.03f, 0.01f, -0.05f),
                at + new Vector3(-0.03f, 0.01f, -0.05f));
        }
    }
}
