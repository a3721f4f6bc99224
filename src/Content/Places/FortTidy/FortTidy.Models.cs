using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class FortTidy
{
    private static readonly Vector3 white = new(3.4f, 3.7f, 3.9f);

    private static readonly Model whiteStone = new(() => new MeshKit(2340).Paint(Rgb(0xF0F0E8), 0.02f)
        .Blob(new(0, 0.1f, 0), new(0.42f, 0.34f, 0.36f), 0.1f, 0));

    private static readonly Model flagpole = Stock.Tall(() =>
    {
        var kit = new MeshKit(2341).Paint(Stone).Cuboid(0, 0, 0, 2.4f, 0.25f, 2.4f).Cuboid(0, 0.25f, 0, 1.5f, 0.25f, 1.5f).Paint(Linen)
            .Column(0, 0.5f, 0, 7, 0.07f)
            .Paint(Brass).Blob(new(0, 7.6f, 0), new(0.3f), 0, 0);
        return kit.Repeat(3, 0.5f, (y, i) => kit.Paint(i == 1 ? Mustard : Slate).Sway(0.1f).Cuboid(1.3f, 6.4f + y, 0, 2.5f, 0.5f, 0.04f));
    }, 2.4f, 1, 2.4f);

    private static readonly Model tower = Stock.Tall(() =>
    {
        var kit = new MeshKit(2343).Paint(Rgb(0xC8CCC8), 0.02f).Box(new(0, 3.2f, 0), new(4.4f, 6.4f, 4.4f), 0, 0.86f).Paint(Slate)
            .Cuboid(0, 6.4f, 0, 5.4f, 0.3f, 5.4f)
            .Shine(Rgb(0xE8F4FF), 0.5f).Cuboid(0, 6.7f, 0, 4.2f, 1.3f, 4.2f).Paint(Slate).Cuboid(0, 8, 0, 5, 0.4f, 5, 0.1f);
        kit.Around(4, _ => kit.Paint(Linen).Cuboid(2.1f, 6.7f, 2.1f, 0.2f, 1.3f, 0.2f).Cuboid(0, 6.7f, 2.1f, 0.12f, 1.3f, 0.1f)
            .Paint(Mustard).Mark(new(0, 5.6f, 2.06f), 3.8f, 0.3f));
        return kit.Paint(Teal * 0.7f).Cuboid(0, 0, 2.1f, 1.1f, 2.1f, 0.3f).Paint(Iron).Column(1.6f, 8.4f, 1.6f, 0.7f, 0.1f).Shine(Neon)
            .Rod(new(1.6f, 9.2f, 1.4f), new(1.6f, 9.1f, 2.1f), 0.4f, 8);
    }, 4.6f, 3, 4.6f);

    private static readonly Model beer = Stock.Low(() => new MeshKit(2344).Paint(PlankDark, 0.08f)
        .Lathe(9, (0, 0.36f), (0.45f, 0.46f), (0.9f, 0.36f)).Paint(Iron)
        .Column(0, 0.2f, 0, 0.07f, 0.43f, 9).Column(0, 0.65f, 0, 0.07f, 0.43f, 9), 0.9f, 0.9f, 0.9f);

    private static readonly Model course = Lettering.Board("RUN/3 MIN", Slate, Paper);

    private static readonly Model target = Stock.Low(() =>
    {
        var kit = new MeshKit(2346).Paint(PlankDark).Column(0, 0, 0, 1.2f, 0.05f, 4);
        for (int ring = 0; ring < 3; ring++) kit.Paint(ring % 2 == 0 ? Paper : Red)
            .Rod(new(0, 1.3f, 0), new(0, 1.3f, 0.06f + ring * 0.02f), 0.6f - ring * 0.2f, 10);
        return kit;
    }, 1.1f, 1, 0.2f);

    private static readonly Model[] standHere = [.. "1234".Select(digit => Lettering.Stencil($"{digit}", 0.6f, Slate))];

    /// <summary>Watered on Mondays.</summary>
    private static readonly Model fern = Stock.Low(() =>
    {
        var kit = new MeshKit(2345).Paint(Linen).Lathe(8, (0, 0.35f), (0.5f, 0.45f), (0.55f, 0.4f)).Paint(Rgb(0x3CA050), 0.04f);
        return kit.Around(9, i => kit.Frond(new(0, 0.5f, 0), 0.9f, 0.22f, 0.5f + i % 2 * 0.2f, 0.35f));
    }, 0.8f, 0.8f, 0.8f);
}
