using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class PortLullGeneral
{
    /// <summary>It says "going up". It isn't.</summary>
    private static readonly Model lift = Stock.Tall(() => new MeshKit(2320).Paint(Mint * 0.8f).Cuboid(0, 0, 0, 3.4f, 2.9f, 0.4f)
        .Paint(Charcoal * 0.6f)
        .Mark(new(0, 1.05f, 0.21f), 2.2f, 2.1f).Paint(Steel).Cuboid(-0.54f, 0, 0.2f, 1.02f, 2.05f, 0.06f).Cuboid(0.54f, 0, 0.2f, 1.02f, 2.05f, 0.06f)
        .Paint(Charcoal).Cuboid(0, 2.2f, 0.2f, 2.8f, 0.5f, 0.08f).Shine(Flame).Letters("GOING UP", new(0, 2.45f, 0.26f), 0.28f)
        .Paint(Brass).Mark(new(-1.4f, 1.2f, 0.21f), 0.16f, 0.34f), 3.4f, 2, 0.5f);

    private static readonly Vector3[] furs = [Orange * 0.9f, Charcoal, Linen, Weathered];

    private static readonly Model[] cots = [.. furs.Select((fur, i) => Stock.Low(() =>
    {
        var kit = new MeshKit(2321 + i).Paint(Steel).Legs(0.4f, 0.3f, 0.7f, radius: 0.02f).Paint(Linen).Cuboid(0, 0.6f, 0, 0.95f, 0.16f, 0.7f, 0.04f)
            .Paint(Paper).Cuboid(0, 0.7f, 0.36f, 0.26f, 0.3f, 0.02f);
        return kit.Paint(fur, 0.03f).Blob(new(0, 0.86f, 0), new(0.42f, 0.24f, 0.3f), 0.08f).Blob(new(0.2f, 0.94f, 0.06f), new(0.2f), 0.05f, 0)
            .Both(() => kit.Blade(new(0.2f, 1, 0.06f), new(0.28f, 1, 0.06f), new(0.25f, 1.1f, 0.06f)));
    }, 1, 0.8f, 0.8f))];
}
