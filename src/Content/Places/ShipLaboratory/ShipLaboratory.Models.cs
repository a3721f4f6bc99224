using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class ShipLaboratory
{
    /// <summary>Built for somebody three metres tall. Its front has been broken out from within.</summary>
    private static readonly Model slipperTank = Stock.Tall(() =>
    {
        var kit = new MeshKit(2330).Paint(Iron).Lathe(12, (0, 1.35f), (0.35f, 1.3f), (0.45f, 1.15f))
            .Shine(Rgb(0x58C8A0), 0.6f).Column(0, 0.45f, 0, 0.04f, 1.08f, 12);
        kit.Around(12, i =>
        {
            bool isBroken = i is < 3 or > 9;
            kit.Shine(Rgb(0x6CC8B0), 0.4f).Cuboid(0, 0.45f, 1.1f, 0.58f, isBroken ? kit.Dice(0.1f, 0.4f) : 2.4f, 0.05f);
            kit.Paint(Steel).Cuboid(0, 2.85f, 1.1f, 0.64f, 0.2f, 0.16f);
            if (i % 3 == 0 && i > 0) kit.Paint(Iron).Column(0, 0.4f, 1.18f, 2.5f, 0.06f);
        });
        using (kit.At(new(0, 0.5f, 0.15f), new(0, 50, 0)))
            kit.Paint(Red).Cuboid(0, 0, 0, 0.46f, 0.1f, 1.15f, 0.04f).Blob(new(0, 0.14f, 0.26f), new(0.5f, 0.36f, 0.66f), 0.03f)
                .Paint(Paper).Blob(new(0, 0.36f, 0.34f), new(0.2f)).Cuboid(0, 0.1f, -0.26f, 0.34f, 0.02f, 0.5f);
        return kit.Paint(Paper).Cuboid(0, 0.1f, 1.33f, 0.5f, 0.22f, 0.04f);
    }, 2.4f, 2.8f, 2.4f);

    private static readonly Model jarShelf = Stock.Low(() =>
    {
        var kit = new MeshKit(2331).Paint(Steel).Legs(0.95f, 0.2f, 1.9f);
        Vector3[] contents = [Slime * 0.8f, Mustard, Pink, Teal * 1.3f, Violet * 0.8f];
        for (int shelf = 0; shelf < 3; shelf++)
        {
            float y = 0.3f + shelf * 0.58f;
            kit.Paint(Steel).Cuboid(0, y, 0, 1.95f, 0.04f, 0.46f).Repeat(6, 0.3f, (x, _) =>
                kit.Shine(contents[(int)kit.Dice(0, 4.99f)], 0.3f).Column(x, y + 0.04f, 0.05f, kit.Dice(0.24f, 0.38f), 0.11f)
                    .Paint(Paper).Mark(new(x, y + 0.16f, 0.17f), 0.13f, 0.1f));
        }
        return kit;
    }, 1.95f, 1.9f, 0.5f);

    /// <summary>Its door stands open on six cups.</summary>
    private static readonly Model safe = Stock.Low(() =>
    {
        var green = Rgb(0x2F6048);
        var kit = new MeshKit(2332).Paint(green).Cuboid(0, 0.1f, -0.3f, 1.3f, 1.5f, 0.4f).Cuboid(0, 1.45f, 0, 1.34f, 0.2f, 1.04f, 0.04f)
            .Cuboid(0, 0.05f, 0, 1.34f, 0.25f, 1.04f, 0.04f).Cuboid(-0.57f, 0.1f, 0, 0.18f, 1.4f, 1).Cuboid(0.57f, 0.1f, 0, 0.18f, 1.4f, 1);
        kit.Repeat(2, 0.5f, (y, _) => kit.Paint(Steel).Cuboid(0, 0.6f + y, 0.15f, 1, 0.04f, 0.7f).Repeat(3, 0.28f, (x, _) =>
            kit.Paint(Paper).Column(x, 0.64f + y, 0.36f, 0.14f, 0.09f).Paint(Brass).Column(x, 0.78f + y, 0.36f, 0.02f, 0.095f)));
        using (kit.At(new(0.66f, 0.2f, 0.5f), new(0, -35, 0)))
            kit.Paint(green).Cuboid(0.55f, 0, 0, 1.1f, 1.3f, 0.2f, 0.04f).Paint(Brass).Cuboid(0.55f, 0.95f, 0, 0.7f, 0.16f, 0.23f)
                .Rod(new(0.55f, 0.55f, -0.15f), new(0.55f, 0.55f, 0.15f), 0.16f, 8);
        return kit;
    }, 1.35f, 1.65f, 1.05f);

    public static readonly Model Bulkhead = new(() =>
    {
        var kit = new MeshKit(2333).Paint(Steel).Cuboid(0, 0, 0, 1.8f, 1.5f, 0.16f, 0.04f).Shine(Red).Cuboid(0, 1.1f, 0, 0.4f, 0.16f, 0.2f);
        return kit.Repeat(6, 0.3f, (x, i) => kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(x, 0.5f, 0, 0.3f, 0.26f, 0.19f));
    }, tall: true, loose: true);

    /// <summary>The landing at the foot of the stairs to the deck.</summary>
    private static readonly Model stairs = new(() =>
    {
        var kit = new MeshKit(2334);
        for (int step = 0; step < 6; step++)
            kit.Paint(Iron * 1.2f).Cuboid(0, 0, 0.75f - step * 0.5f, 1.8f, 0.06f + Math.Max(0, step - 2) * 0.2f, 0.47f);
        return kit.Paint(Mustard).Repeat(2, 1.8f, (x, _) => kit.Column(x, 0, 0.9f, 0.9f, 0.04f).Rod(new(x, 0.9f, 0.9f), new(x, 1.5f, -1.9f), 0.04f));
    });
}
