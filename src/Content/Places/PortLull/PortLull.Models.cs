using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class PortLull
{
    /// <summary>How far north the rails lie.</summary>
    private const float TramLine = -3.6f;

    private static readonly Model tram = Stock.Tall(() =>
    {
        var kit = new MeshKit(2310).Paint(Charcoal).Cuboid(0, 0.2f, 0, 1.9f, 0.4f, 8.4f).Paint(Teal).Cuboid(0, 0.55f, 0, 2.2f, 1, 9, 0.05f)
            .Paint(Linen).Cuboid(0, 1.55f, 0, 2.16f, 1.2f, 8.9f).Paint(Teal * 0.8f).Cuboid(0, 2.75f, 0, 2.3f, 0.22f, 9.1f, 0.1f);
        kit.Both(() => kit.Repeat(6, 1.4f, (z, i) => kit.Shine(i % 3 == 1 ? LampLight : Rgb(0x56707C), 0.4f)
            .Cuboid(1.08f, 1.7f, z, 0.03f, 0.85f, 1.1f)))
            .Shine(LampLight * 0.8f, 0.5f).Mark(new(0, 2.1f, 4.47f), 1.8f, 0.8f).Paint(Mustard).Cuboid(0, 1.4f, 0, 2.24f, 0.1f, 9.02f);
        return kit.Paint(Iron).Rod(new(0, 2.95f, 0), new(0, 4, -1.4f), 0.04f).Rod(new(-0.7f, 4, -1.4f), new(0.7f, 4, -1.4f), 0.04f);
    }, 2.3f, 2.6f, 9);

    /// <summary>Where the line ends. The doors have rusted, and the next tram is due.</summary>
    private static readonly Model depot = Stock.Tall(() =>
    {
        var kit = new MeshKit(2311).Paint(Brick * 0.95f, 0.03f).Cuboid(0, 0, 0, 11, 5.4f, 4).Paint(Stone).Cuboid(0, 5.4f, 0, 11.3f, 0.4f, 4.3f);
        return kit.Both(() => kit.Paint(Teal * 0.7f).Cuboid(1.35f, 0, 2, 2.6f, 3.8f, 0.1f).Paint(Rust).Cuboid(1.35f, 1.8f, 2.05f, 2.6f, 0.12f, 0.06f))
            .Paint(Paper).Letters("DEPOT", new(0, 4.6f, 2.05f), 0.7f);
    }, 11, 3, 4);

    private static readonly Model positionClosed = Stock.Low(() => new MeshKit(2312).Paint(PlankDark).Cuboid(0, 0, 0, 1.9f, 1.1f, 0.1f)
        .Paint(Paper).Mark(new(0, 1, 0.06f), 1.8f, 0.5f).Paint(Red).Letters("CLOSED", new(0, 1, 0.08f), 0.24f), 1.9f, 1, 0.2f);

    private static readonly Model ferryNotice = Lettering.Board("FERRY LATE", Navy, Paper, 0.3f);
}
