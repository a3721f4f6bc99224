using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Rocks that can be mined: upright, sharp-edged and full of colour, where a plain boulder is round, grey and mossy.</summary>
public static class Outcrops
{
    public const int Stages = 3;

    public static readonly Vector3 Sandstone = Rgb(0xDDAE6C), IronRock = Rgb(0x66565A), CopperRock = Rgb(0x59686A), CoalRock = Rgb(0x45424C),
        TitaniumRock = Rgb(0x4E5A72), LimeRock = Rgb(0xC9BFA6);

    /// <param name="stage">0 is whole; with each further one its blocks lean apart and lose their tops.</param>
    /// <param name="ore">Without any, it shows its layers.</param>
    public static MeshKit Rock(int seed, int stage, Vector3 rock, Vector3? ore)
    {
        var kit = new MeshKit(seed + 220);
        for (int i = 0; i < 5; i++)
        {
            float turn = i * 90 + kit.Dice(-20, 20), wide = i == 0 ? 0.72f : kit.Dice(0.45f, 0.6f);
            float high = (i == 0 ? 1.2f : kit.Dice(0.45f, 0.85f)) * (1 - stage * (i == 0 ? 0.22f : 0.1f));
            var outwards = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * (i == 0 ? 0 : 0.36f + stage * 0.06f);
            using (kit.At(outwards - Vector3.UnitY * 0.06f, new(i == 0 ? 4 : 8 + stage * 9, turn, 0)))
                Block(kit, wide, high, rock, ore);
        }
        return kit.Tone(new(0.82f, 0.82f, 0.9f), new(1.1f, 1.08f, 1.04f)).Occlude(0.7f, 0.5f);
    }

    public static MeshKit Rubble(Vector3 rock)
    {
        var kit = new MeshKit(230);
        for (int i = 0; i < 12; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            float away = 0.15f + i * 0.05f, size = kit.Dice(0.1f, 0.24f);
            kit.Paint(Vector3.Lerp(rock, StoneDark, 0.35f), 0.1f).Blob(new(c * away, 0.01f, s * away), new(size, size * 0.55f, size), 0.25f, 0);
        }
        return kit;
    }

    private static void Block(MeshKit kit, float wide, float high, Vector3 rock, Vector3? ore)
    {
        for (int layer = 0; layer < 3; layer++)
        {
            // Each begins as wide as the last one ends: a step between them would be a black gap.
            float foot = wide * (1 - layer * 0.09f), head = wide * (layer == 2 ? 0.6f : 0.91f - layer * 0.09f);
            var shade = ore == null && layer == 1 ? Vector3.Lerp(rock, Rust, 0.4f) : rock;
            kit.Paint(shade, 0.09f).Loft(5, new Ring(high * layer / 3, foot, foot), new Ring(high * (layer + 1) / 3, head, head));
        }

        for (int i = 0; ore != null && i < 3; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f + wide * 30);
            var at = i == 0 ? new Vector3(0.04f, high, 0) : new(c * wide * 0.38f, high * (0.3f + i * 0.2f), s * wide * 0.38f);
            kit.Paint(ore.Value, 0.18f).Blob(at, new(kit.Dice(0.2f, 0.3f)), 0.3f, 0);
        }
    }
}
