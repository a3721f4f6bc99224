using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheTower
{
    private const float PoolRadius = 5.4f;

    private static readonly Vector3 concrete = Rgb(0xA5A8A8), coolant = Rgb(0x40E0E8);

    private static readonly Model hallWall = new(() => new MeshKit(2050).Paint(concrete).Cuboid(0, 0, 0, 2.25f, 3.4f, 0.5f, 0.05f)
        .Paint(Navy).Cuboid(0, 0, 0.02f, 2.26f, 0.9f, 0.52f).Paint(Iron).Cuboid(1.05f, 0, 0.1f, 0.2f, 3.6f, 0.6f)
        .Shine(Red, 0.9f).Mark(new(0, 2.6f, 0.26f), 0.9f, 0.14f), tall: true);

    private static readonly Model lowHallWall = new(() => new MeshKit(2051).Paint(Navy).Cuboid(0, 0, 0, 2.25f, 0.45f, 0.5f)
        .Paint(concrete).Cuboid(0, 0.45f, 0, 2.26f, 0.1f, 0.54f, 0.02f));

    /// <summary>The core in its pool.</summary>
    private static readonly Model reactor = new(() =>
    {
        var kit = new MeshKit(2052).Shine(coolant * 0.7f, 0.8f).Column(0, 0, 0, 0.06f, PoolRadius - 0.2f, 24)
            .Shine(coolant, 1).Column(0, 0, 0, 0.07f, 3, 18)
            .Paint(Steel).Lathe(12, (0, 1.7f), (0.6f, 1.6f), (0.7f, 1.1f), (2.2f, 1.1f), (2.6f, 0.6f));
        kit.Around(8, i => kit.Paint(Iron).Column(0, 0.6f, 1.3f, 2 + i % 3 * 0.3f, 0.1f).Shine(coolant).Mark(new(0.42f, 1.4f, 1.06f), 0.16f, 1));
        return kit.Around(24, i =>
        {
            if (i != 12) kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(0, 0, PoolRadius - 0.2f, 1.42f, 0.3f, 0.35f);
        });
    }, tall: true);

    private static readonly Model gangway = new(() =>
    {
        var kit = new MeshKit(2053).Paint(Iron).Cuboid(0, 0, 0, 1.8f, 0.1f, 4);
        return kit.Repeat(2, 1.8f, (x, _) => kit.Paint(Mustard).Rod(new(x, 0.9f, -2), new(x, 0.9f, 2), 0.04f)
            .Repeat(3, 2, (z, _) => kit.Column(x, 0, z, 0.9f, 0.04f, 4)));
    }, loose: true);

    private static readonly Model ladder = new(() => new MeshKit(2057).Paint(Mustard).Column(-0.25f, 0, 0, 2.6f, 0.035f, 4)
        .Column(0.25f, 0, 0, 2.6f, 0.035f, 4).Cuboid(0, 0.6f, 0, 0.5f, 0.05f, 0.05f).Cuboid(0, 1.2f, 0, 0.5f, 0.05f, 0.05f)
        .Cuboid(0, 1.8f, 0, 0.5f, 0.05f, 0.05f), loose: true), barrier = new(Street.Barrier, loose: true);

    private static readonly Model controlTower = Stock.Tall(() => new MeshKit(2054).Paint(concrete).Lathe(8, (0, 2.2f), (5, 1.6f))
        .Paint(Red).Lathe(8, (2.4f, 1.95f), (3.4f, 1.83f)).Paint(Iron).Lathe(8, (5, 1.6f), (5.6f, 2.7f))
        .Shine(Rgb(0x9CE8D8), 0.7f).Lathe(8, (5.6f, 2.5f), (6.8f, 2.9f)).Paint(Charcoal).Lathe(8, (6.8f, 3.1f), (7.3f, 0.4f))
        .Column(0, 7.3f, 0, 1.4f, 0.05f).Shine(Red).Blob(new(0, 8.7f, 0), new(0.4f), 0, 0), 3.6f, 3, 3.6f);

    private static readonly Model runwayLamp = new(() => new MeshKit(2055).Paint(Iron).Column(0, 0, 0, 0.25f, 0.07f)
        .Shine(Flame).Blob(new(0, 0.34f, 0), new(0.3f), 0, 0));

    private static readonly Model centreLine = new(() => new MeshKit(2056).Paint(Paper, 0.1f).Cuboid(0, 0, 0, 2.2f, 0.03f, 0.35f));
}
