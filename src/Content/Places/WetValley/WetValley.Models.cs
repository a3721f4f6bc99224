/*
 * Builds the scenery that belongs to this valley alone, such as the bus, rope rails and photo
 * board, as static models that Build and its helpers put on the site. Each lambda chains shapes
 * onto a MeshKit and returns it. Paint and sway stay set on the kit until changed, so the order of
 * calls decides which shape gets which. The bus and the fig are modelled round one origin, and
 * TourBus has to put both at the same point and turn.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class WetValley
{
    /// <summary>The tour bus, with the roots of a fig down both sides.</summary>
    private static readonly Model tourBus = Stock.Tall(() =>
    {
        var kit = new MeshKit(311).Add(Traffic.Bus(Mustard), new(0, 0.12f, 0), new(-4, 0, 3)).Paint(Bark, 0.1f);
        for (int i = 0; i < 8; i++)
        {
            // Even i gives side -1 and odd i gives 1, while i / 2 drops the remainder, so roots
            // come in pairs: 0 and 1 start from -3.2, 2 and 3 from -2.05, each shifted by its own
            // dice.
            float side = i % 2 * 2 - 1, along = -3.2f + i / 2 * 1.15f + kit.Dice(-0.2f, 0.2f);
            Vector3 shoulder = new(side * 1.2f, 2.55f, along);
            // The root starts at height 3.2 inside the fig's trunk, which hides its end. Both
            // tubes are 0.19 at the shoulder, so the bend shows no step.
            kit.Tube(new(0, 3.2f, -1.4f), shoulder, 0.3f, 0.19f).Tube(shoulder, new(side * 1.5f, 0, along + kit.Dice(-0.5f, 0.5f)), 0.19f, 0.13f);
        }
        kit.Paint(LeafDark, 0.15f);
        for (int i = 0; i < 5; i++) kit.Blob(new(kit.Dice(-0.7f, 0.7f), 2.7f, 0.4f + i * 0.7f), new(0.8f, 0.25f, 0.7f), 0.2f, 0);
        return kit;
    }, 2.8f, 2.6f, 8);

    /// <summary>The fig that grows through its roof. It is a thing of its own, since leaves make way for the hero otherwise than a bus does.</summary>
    private static readonly Model fig = new(() =>
    {
        var kit = new MeshKit(315);
        Vector3 fork = new(0.1f, 4.3f, -1.5f), crown = fork, leaf = Rgb(0x47854A);
        kit.Paint(Bark, 0.1f).Tube(new(0, 2, -1.4f), fork, 0.85f, 0.5f, 8);
        for (int i = 0; i < 6; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6);
            var end = fork + new Vector3(cosine * 1.6f, kit.Dice(0.6f, 1.3f), sine * 1.6f);
            // Sway is set to 0 for the branch, since the last round left 0.05 on the kit; the
            // tufts that follow get 0.05 again, as does the top one after the loop.
            kit.Sway(0).Paint(Bark).Tube(fork, end, 0.26f, 0.1f).Sway(0.05f);
            Trees.Tuft(kit, end, kit.Dice(1.05f, 1.25f), leaf * kit.Dice(0.9f, 1.08f), crown);
            Trees.Tuft(kit, end + new Vector3(cosine * 0.8f, -0.35f, sine * 0.8f), 0.8f, leaf * kit.Dice(0.84f, 1), crown);
        }
        Trees.Tuft(kit, fork + new Vector3(0, 1.7f, 0), 1.2f, leaf * 1.08f, crown);
        return kit.Tone(new(0.75f, 0.84f, 0.86f), new(1.1f)).Occlude(0.7f, 0.7f);
    }, tall: true);

    /// <summary>Posts and sagging ropes for eight metres of planks, along X.</summary>
    private static readonly Model ropeRails = new(() =>
    {
        var kit = new MeshKit(312);
        foreach (float z in (float[])[-1.05f, 1.05f])
        {
            kit.Paint(BarkDark).Column(-4, -0.4f, z, 1.9f, 0.11f).Column(4, -0.4f, z, 1.9f, 0.11f).Paint(Heartwood);
            // Eight spans join nine points. The upright at x = 4 is left out, as the post stands
            // there.
            for (int x = -4; x < 4; x++) kit.Rod(Rope(x), Rope(x + 1), 0.035f).Rod(Rope(x), new(x, 0, z), 0.02f);

            // A parabola stands in for the sag: 0.75 at mid-span, 0.91 at x = 2 and 1.39 at the
            // posts, just under their tops at 1.5.
            Vector3 Rope(int x) => new(x, 0.75f + x * x * 0.04f, z);
        }
        return kit;
    });

    /// <summary>Put your face here and be eaten. The crocodiles took it for a menu.</summary>
    private static readonly Model photoBoard = Stock.Tall(() =>
    {
        var kit = new MeshKit(313).Paint(PlankDark).Column(-1.5f, 0, -0.1f, 2.3f, 0.06f, 4).Column(1.5f, 0, -0.1f, 2.3f, 0.06f, 4)
            .Paint(Paints.Sky, 0.02f).Cuboid(0, 0.3f, 0, 3.6f, 2.3f, 0.1f)
            .Paint(Mustard).Cuboid(0, 0.3f, 0.04f, 3.6f, 0.5f, 0.1f);
        Vector3 hide = Rgb(0x5C9440), jaw = Rgb(0x48783C);
        kit.Paint(hide).Cuboid(0.95f, 0.75f, 0.05f, 1.5f, 0.75f, 0.08f, 0.03f).Cuboid(-0.45f, 1.42f, 0.05f, 1.7f, 0.36f, 0.08f, 0.03f)
            .Cuboid(0.35f, 1.3f, 0.05f, 0.7f, 0.7f, 0.08f, 0.03f).Paint(jaw).Cuboid(-0.35f, 0.72f, 0.05f, 1.7f, 0.26f, 0.08f, 0.03f);
        // Upper teeth hang from the upper jaw's lower edge at 1.42, lower ones rise from the
        // other's top at 0.98. At z 0.1 they clear the jaws' front at 0.09.
        kit.Paint(Paper).Repeat(6, 0.24f, (x, _) => kit.Blade(new(x - 0.55f, 1.42f, 0.1f), new(x - 0.35f, 1.42f, 0.1f), new(x - 0.45f, 1.22f, 0.1f))
            .Blade(new(x - 0.55f, 0.98f, 0.1f), new(x - 0.35f, 0.98f, 0.1f), new(x - 0.45f, 1.14f, 0.1f)));
        kit.Paint(Paper).Rod(new(0.3f, 1.85f, 0.06f), new(0.3f, 1.85f, 0.12f), 0.17f, 8).Paint(Charcoal)
            .Rod(new(0.26f, 1.85f, 0.1f), new(0.26f, 1.85f, 0.14f), 0.08f, 6);
        // No hole is cut for the face: it is a dark disc, 0.02 proud of the board.
        return kit.Paint(Charcoal, 0).Rod(new(-1.25f, 1.5f, 0.04f), new(-1.25f, 1.5f, 0.07f), 0.24f, 10)
            .Paint(Red).Cuboid(-1.25f, 0.62f, 0.05f, 0.5f, 0.62f, 0.07f, 0.03f).Paint(Paper, 0).Letters("SMILE", new(-0.1f, 2.35f, 0.06f), 0.3f);
    }, 3.6f, 2.2f, 0.4f);

    private static readonly Model standHere = Lettering.Stencil("STAND/HERE", 0.5f, Paper), sunHats = new(() =>
    {
        var kit = new MeshKit(314);
        Vector3[] bands = [Red, Teal, Pink];
        return kit.Around(3, i =>
        {
            // The using ends each hat's offset before the next, so they lie 0.5, 0.75 and 1 from
            // the middle. The count of 3 must match bands.
            using (kit.At(new(0, 0, 0.5f + i * 0.25f)))
                kit.Paint(Sand).Lathe(9, (0.02f, 0.1f), (0.04f, 0.36f), (0.07f, 0.34f), (0.09f, 0.18f), (0.24f, 0.14f), (0.26f, 0.02f))
                    .Paint(bands[i]).Column(0, 0.09f, 0, 0.06f, 0.185f, 8);
        });
    });
}
