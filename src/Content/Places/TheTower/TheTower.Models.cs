/*
 * Shapes the hall, its reactor and the landmarks of the airfield. In a MeshKit chain the colour
 * set by Paint or Shine holds for the shapes added after it, so the order of the calls matters.
 * The two hall walls share Column, and the sizes here are matched to the positions at which Hall
 * and Airfield set the models down.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheTower
{
    /// <summary>
    /// Floor, reactor rim, barred ground and pipes are all measured from this, so they move
    /// together when it changes.
    /// </summary>
    private const float PoolRadius = 5.4f;

    private static readonly Vector3 concrete = Rgb(0xA5A8A8), coolant = Rgb(0x40E0E8);

    private static readonly Vector3 stone = Rgb(0xC4BCAE), eveningSky = Rgb(0xF09060);

    /// <summary>A part of the great hall: a tall window that looks into the evening, a column, and what is left of the roof over it.</summary>
    private static readonly Model hallWall = Stock.Tall(() =>
    {
        // Hall sets a section down every 10 degrees at radius 12.4, about 2.16 apart, so a width
        // of 2.25 makes neighbours overlap and leaves no slit. The trim is 0.01 wider still,
        // because faces in the same plane would flicker.
        var kit = new MeshKit(2050).Paint(stone).Cuboid(0, 0, 0, 2.25f, 5.6f, 0.5f)
            .Paint(Navy).Cuboid(0, 0, 0.04f, 2.26f, 1, 0.52f)
            .Paint(Rust * 0.8f).Cuboid(0, 1.35f, 0.04f, 1.5f, 3.7f, 0.5f)
            .Shine(eveningSky, 0.55f).Mark(new(0, 3.2f, 0.3f), 1.26f, 3.46f).Paint(Iron).Cuboid(0, 1.4f, 0.09f, 0.07f, 3.6f, 0.5f);
        kit.Repeat(3, 0.9f, (y, _) => kit.Cuboid(0, 3.2f + y, 0.09f, 1.3f, 0.06f, 0.5f));
        return Column(kit, 5.6f).Cuboid(0, 5.3f, 0.12f, 2.27f, 0.4f, 0.8f, 0.05f)
            .Paint(Rust).Bow(4, (new(1.12f, 5.6f, 0.3f), 0.14f), (new(1.12f, 6.7f, 0.9f), 0.13f), (new(1.12f, 7.3f, 2 + kit.Dice(0, 0.8f)), 0.1f));
    }, 2.25f, 5, 0.5f);

    /// <summary>The same towards the player, as low as it has to be for him to look in.</summary>
    private static readonly Model lowHallWall = Stock.Low(() => Column(new MeshKit(2051).Paint(Navy).Cuboid(0, 0, 0, 2.25f, 0.5f, 0.5f)
        .Paint(stone).Cuboid(0, 0.5f, 0, 2.26f, 0.1f, 0.56f, 0.02f), 0.9f), 2.25f, 0.6f, 0.5f);

    /// <summary>
    /// The column stands at x 1.12, on one edge of the section, so a joint between two sections
    /// gets one column and not two. The shaft starts on a base 0.3 high, hence the shorter length.
    /// </summary>
    private static MeshKit Column(MeshKit kit, float height) => kit.Paint(stone * 1.08f).Cuboid(1.12f, 0, 0.3f, 0.62f, 0.3f, 0.62f, 0.04f)
        .Column(1.12f, 0.3f, 0.3f, height - 0.3f, 0.23f, 8);

    /// <summary>A ring of stone slabs in two shades, from the pool to the walls.</summary>
    private static readonly Model hallFloor = new(() =>
    {
        const int Slabs = 24;
        var kit = new MeshKit(2058);
        kit.OnGround(() =>
        {
            for (int i = 0; i < Slabs * 3; i++)
            {
                // Whole-number division gives the ring: slab 30 is in ring 1, from 7.9 to 9.85.
                // The third ring ends at 11.85, just inside the hall's radius of 12.
                float inner = PoolRadius + 0.5f + i / Slabs * 2, outer = inner + 1.95f;
                // With 24 slabs to a ring, the shades would line up from ring to ring; adding the
                // ring's number shifts them into a chequered pattern.
                kit.Paint((i + i / Slabs) % 2 == 0 ? Rgb(0x908C8C) : Rgb(0x767680), 0.06f)
                    .Face(At(i + 0.01f, inner), At(i + 0.99f, inner), At(i + 0.99f, outer), At(i + 0.01f, outer));
            }
        }, height: 0.008f);
        return kit;

        static Vector3 At(float slab, float away) => new(MathF.Sin(slab * MathF.Tau / Slabs) * away, MathF.Cos(slab * MathF.Tau / Slabs) * away, 0);
    });

    /// <summary>The core in its pool.</summary>
    private static readonly Model reactor = new(() =>
    {
        var kit = new MeshKit(2052).Shine(coolant * 0.7f, 0.8f).Column(0, 0, 0, 0.06f, PoolRadius - 0.2f, 24)
            .Shine(coolant, 1).Column(0, 0, 0, 0.07f, 3, 18)
            .Paint(Steel).Lathe(12, (0, 1.7f), (0.6f, 1.6f), (0.7f, 1.1f), (2.2f, 1.1f), (2.6f, 0.6f));
        kit.Around(8, i => kit.Paint(Iron).Column(0, 0.6f, 1.3f, 2 + i % 3 * 0.3f, 0.1f).Shine(coolant).Mark(new(0.42f, 1.4f, 1.06f), 0.16f, 1));
        return kit.Around(24, i =>
        {
            // Piece 12 of 24 lies at 180 degrees, where the gangway comes in, so the rim stays
            // open there.
            if (i != 12) kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(0, 0, PoolRadius - 0.2f, 1.42f, 0.3f, 0.35f);
        });
    }, tall: true);

    private static readonly Model gangway = new(() =>
    {
        // Set down 3.4 from the middle, a length of 4 reaches from 1.4 to 5.4, exactly the edge of
        // the pool.
        var kit = new MeshKit(2053).Paint(Iron).Cuboid(0, 0, 0, 1.8f, 0.1f, 4);
        return kit.Repeat(2, 1.8f, (x, _) => kit.Paint(Mustard).Rod(new(x, 0.9f, -2), new(x, 0.9f, 2), 0.04f)
            .Repeat(3, 2, (z, _) => kit.Column(x, 0, z, 0.9f, 0.04f, 4)));
    }, loose: true);

    private static readonly Model ladder = new(() => new MeshKit(2057).Paint(Mustard).Column(-0.25f, 0, 0, 2.6f, 0.035f, 4)
        .Column(0.25f, 0, 0, 2.6f, 0.035f, 4).Cuboid(0, 0.6f, 0, 0.5f, 0.05f, 0.05f).Cuboid(0, 1.2f, 0, 0.5f, 0.05f, 0.05f)
        .Cuboid(0, 1.8f, 0, 0.5f, 0.05f, 0.05f), loose: true), barrier = new(Street.Barrier, loose: true);

    /// <summary>
    /// The pairs are height and radius. At height 2.4 the shaft has narrowed to 1.91, so the red
    /// band at 1.95 stands just proud of it.
    /// </summary>
    private static readonly Model controlTower = Stock.Tall(() => new MeshKit(2054).Paint(concrete).Lathe(8, (0, 2.2f), (5, 1.6f))
        .Paint(Red).Lathe(8, (2.4f, 1.95f), (3.4f, 1.83f)).Paint(Iron).Lathe(8, (5, 1.6f), (5.6f, 2.7f))
        .Shine(Rgb(0x9CE8D8), 0.7f).Lathe(8, (5.6f, 2.5f), (6.8f, 2.9f)).Paint(Charcoal).Lathe(8, (6.8f, 3.1f), (7.3f, 0.4f))
        .Column(0, 7.3f, 0, 1.4f, 0.05f).Shine(Red).Blob(new(0, 8.7f, 0), new(0.4f), 0, 0), 3.6f, 3, 3.6f);

    private static readonly Model runwayLamp = new(() => new MeshKit(2055).Paint(Iron).Column(0, 0, 0, 0.25f, 0.07f)
        .Shine(Flame).Blob(new(0, 0.34f, 0), new(0.3f), 0, 0));

    /// <summary>
    /// Airfield lays these 4 apart, which leaves gaps of 1.8 between the dashes.
    /// </summary>
    private static readonly Model centreLine = new(() => new MeshKit(2056).Paint(Paper, 0.1f).Cuboid(0, 0, 0, 2.2f, 0.03f, 0.35f));
}
