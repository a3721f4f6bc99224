namespace Tavrel.Content.Enemies;

/// <summary>What a weight does to the ground on which it lands, out to the edge of all that was marked there: cracks, stones and a wall of dust.</summary>
internal static class BrokenGround
{
    /// <summary>Of the radius: where the dust and the stones rise, and where the cracks begin.</summary>
    private const float Rises = 0.6f, Heel = 0.12f;

    /// <summary>For each metre of the radius.</summary>
    private const float Shake = 0.08f, PuffsAMetre = 12, StonesAMetre = 6;

    private const int Cracks = 9, Bends = 4;

    private static readonly ParticleStyle
        wall = ParticleStyle.Dust with { SizeFrom = 0.16f, SizeTo = 0.5f, Life = 0.75f, Alpha = 0.75f, Rise = 1.1f, Spread = 0.3f, Drag = 5 },
        stone = ParticleStyle.Splinter with { SizeFrom = 0.1f, SizeTo = 0.07f, Life = 0.8f, Rise = 4, Spread = 1, Fall = 12 },
        crack = new(Paints.Humus * 0.35f, Paints.Humus * 0.35f, 0.05f, 0.05f, 3) { Alpha = 0.85f, Soft = 0.3f, Spread = 0 };

    /// <param name="ground">In the middle of it.</param>
    /// <param name="isHalf">Only what lies before it breaks.</param>
    public static void Show(SceneObject ground, float radius, bool isHalf)
    {
        CameraController.Instance?.DoShake(Shake * radius);
        Throw(wall, PuffsAMetre, (1 - Rises) * wall.Drag);
        Throw(stone, StonesAMetre, 0.7f);
        for (int i = 0; i < Cracks; i++) Crack(Way(i, Cracks));

        void Throw(ParticleStyle kind, float aMetre, float pace)
        {
            int count = (int)(aMetre * radius);
            for (int i = 0; i < count; i++)
            {
                var way = Ahead(Way(i, count));
                ParticleQueue.Emit(kind, ground.Position + way * (Rises * radius) + 0.1f * Vector3.UnitY, 1, way * (pace * radius));
            }
        }

        void Crack(float yaw)
        {
            const float Crooked = 70, Overlap = 1.15f;
            float length = radius * (1 - Heel) / Bends;
            var from = ground.Position + Ahead(yaw) * (Heel * radius) + 0.02f * Vector3.UnitY;
            for (int i = 0; i < Bends; i++)
            {
                var way = Ahead(yaw + (Random.Shared.NextSingle() - 0.5f) * Crooked);
                float width = crack.SizeFrom * (1 - i / (Bends + 1f));
                ParticleQueue.Emit(crack with { SizeFrom = width, SizeTo = width, Flat = length * Overlap / 2 / width }, from + way * (length / 2), 1, way);
                from += way * length;
            }
        }

        static Vector3 Ahead(float yaw) => Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw));

        // Degrees to one of so many, which lie evenly round it but for a little chance.
        float Way(int number, int count) => ground.Yaw + ((number + Random.Shared.NextSingle()) / count - 0.5f) * (isHalf ? 180 : 360);
    }
}
