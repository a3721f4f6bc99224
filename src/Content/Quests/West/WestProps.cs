/*
 * Holds models as static fields, each made from a function that fills a MeshKit with simple solids
 * and returns it. The calls are chained and their order matters: a Paint or Shine colours the
 * shapes after it until the next one. Where a part repeats or leans, a using block around kit.At
 * moves or turns the frame for the shapes inside it and ends that frame on leaving. Boxes are
 * given by centre and size, tubes by two end points and their radii, and lathes by pairs of height
 * and radius.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the story between the fence and the Toll.</summary>
internal static partial class QuestProps
{
    /// <summary>The AGR's: slate blue, with a yellow strap and its papers half out.</summary>
    public static readonly Model DispatchCase = new(() => new MeshKit(41).Paint(Slate).Box(new(0, 0.1f, 0), new(0.62f, 0.2f, 0.46f), 0.04f)
        .Paint(Mustard).Box(new(0, 0.11f, 0), new(0.1f, 0.23f, 0.48f)).Shine(Paper, 0.3f).Box(new(0.12f, 0.03f, 0.42f), new(0.36f, 0.02f, 0.46f))
        .Box(new(-0.3f, 0.02f, 0.6f), new(0.4f, 0.02f, 0.3f)), loose: true);

    /// <summary>A steel cabinet under a mast, with a red lamp.</summary>
    public static readonly Model Relay = new(() =>
    {
        // The cabinet's top is at 0.55 + 1.1 / 2 = 1.1, and the mast starts at 1, so its foot is
        // sunk in the steel and no gap shows.
        var kit = new MeshKit(42).Paint(Olive).Box(new(0, 0.55f, 0), new(0.8f, 1.1f, 0.5f), 0.03f)
            .Paint(Charcoal).Box(new(0, 0.6f, 0.25f), new(0.6f, 0.7f, 0.03f)).Paint(Steel).Tube(new(0.25f, 1, 0), new(0.25f, 3.6f, 0), 0.05f, 0.03f);
        // Four crossbars in the mast's steel, shorter towards the top: heights 2.3, 2.62, 2.94 and
        // 3.26 with widths 1.2, 0.98, 0.76 and 0.54. A fifth would sit at 3.58, just under the
        // mast's end at 3.6.
        for (int i = 0; i < 4; i++) kit.Box(new(0.25f, 2.3f + i * 0.32f, 0), new(1.2f - i * 0.22f, 0.04f, 0.04f));
        return kit.Shine(Red).Blob(new(0.25f, 3.7f, 0), new(0.22f), 0, 0).Paint(BarkDark).Blob(new(-0.15f, 1.16f, 0), new(0.5f, 0.2f, 0.45f), 0.3f);
    }, loose: true);

    /// <summary>The Observers': white, with four rotors and one lens.</summary>
    public static readonly Model Drone = new(() =>
    {
        // The hull is widest at height 0.3, with radius 0.55, and the lens sits at that height on
        // the front.
        var kit = new MeshKit(43).Paint(Ivory).Lathe(10, (0.15f, 0.2f), (0.3f, 0.55f), (0.45f, 0.4f), (0.58f, 0.1f))
            .Shine(Neon).Blob(new(0, 0.3f, 0.5f), new(0.24f), 0, 0);
        // The arms stand at 45, 135, 225 and 315 degrees, so the lens, which faces along z, looks
        // out between two of them.
        for (int arm = 0; arm < 4; arm++)
            using (kit.At(default, new(0, 45 + arm * 90, 0)))
            {
                // The first tube is the arm, the second a leg that reaches down to height 0, on
                // which the drone stands.
                kit.Paint(Steel).Tube(new(0, 0.35f, 0.4f), new(0, 0.42f, 0.95f), 0.05f, 0.04f)
                    .Tube(new(0, 0.35f, 0.5f), new(0, 0, 0.65f), 0.025f, 0.025f);
                // A tube only 0.02 long with a radius of 0.36 makes a flat disc, which passes for
                // a turning rotor. Steel has to be chosen again for each arm because this colour
                // would carry over.
                kit.Paint(Paints.Sky).Tube(new(0, 0.46f, 0.95f), new(0, 0.48f, 0.95f), 0.36f, 0.36f, 10);
            }
        return kit;
    }, loose: true) { StaysWhole = true };

    /// <summary>The soot where a drone came down, and the earth that it threw up.</summary>
    public static readonly Model Furrow = new(() => new MeshKit(55).Paint(Charcoal, 0.15f).Blob(default, new(3, 0.08f, 3.2f), 0.2f)
        .Blob(new(0, 0, 2.2f), new(1.3f, 0.07f, 3.4f), 0.2f).Paint(BarkDark, 0.15f).Blob(new(0, 0, -1.4f), new(1.9f, 0.5f, 0.7f), 0.3f), loose: true);

    /// <summary>What comes off a drone.</summary>
    public static readonly Model DroneParts = new(() => new MeshKit(44)
        .Paint(Paints.Sky).Tube(new(0, 0.04f, 0), new(0, 0.06f, 0), 0.36f, 0.36f, 10)
        .Paint(Ivory).Box(new(0.6f, 0.04f, 0.3f), new(0.5f, 0.06f, 0.34f), 0.02f).Paint(Copper)
        .Tube(new(-0.5f, 0.04f, 0.2f), new(-0.1f, 0.04f, 0.6f), 0.03f, 0.03f),
        loose: true);

    /// <summary>A surveyor's peg, flagged in two colours.</summary>
    public static readonly Model Benchmark = new(() => new MeshKit(45).Paint(Stone).Box(new(0, 0.3f, 0), new(0.5f, 0.6f, 0.5f), 0.04f, 0.7f)
        .Shine(Brass, 0.4f).Tube(new(0, 0.6f, 0), new(0, 0.66f, 0), 0.12f, 0.12f, 8).Paint(Paper)
        .Tube(new(0.3f, 0, 0), new(0.3f, 1.7f, 0), 0.03f, 0.03f)
        .Paint(Red).Box(new(0.48f, 1.58f, 0), new(0.34f, 0.2f, 0.02f)).Paint(Navy).Box(new(0.48f, 1.34f, 0), new(0.34f, 0.2f, 0.02f)), loose: true);

    /// <summary>On a camping stove, and still lit.</summary>
    public static readonly Model Kettle = new(() => new MeshKit(46).Paint(Iron).Box(new(0, 0.2f, 0), new(0.5f, 0.4f, 0.5f), 0.03f)
        .Shine(Flame).Tube(new(0, 0.4f, 0), new(0, 0.46f, 0), 0.16f, 0.2f, 8).Paint(Teal).Lathe(9, (0.46f, 0.24f), (0.66f, 0.24f), (0.8f, 0.08f))
        .Tube(new(0, 0.56f, 0.2f), new(0, 0.76f, 0.38f), 0.05f, 0.03f).Paint(Charcoal).Box(new(0, 0.9f, 0), new(0.05f, 0.04f, 0.34f)), loose: true);

    /// <summary>The pit's own, on a tripod, with a crank.</summary>
    public static readonly Model Siren = new(() =>
    {
        // Iron is set before the loop and holds for all three legs.
        var kit = new MeshKit(47).Paint(Iron);
        // Legs at 0, 120 and 240 degrees. Their feet stand 0.5 out and their tops meet on the axis
        // at height 1.1.
        for (int leg = 0; leg < 3; leg++)
            using (kit.At(default, new(0, leg * 120, 0))) kit.Tube(new(0, 0, 0.5f), new(0, 1.1f, 0), 0.04f, 0.04f);
        // The drum's underside is at 1.3 - 0.28 = 1.02, below the tops of the legs, so it rests in
        // them. The horn starts where the drum ends, at z 0.1, and widens from 0.14 to 0.48. The
        // crank's handle likewise starts at the end of its arm, so shift such pairs together.
        return kit.Paint(Red).Tube(new(0, 1.3f, -0.3f), new(0, 1.3f, 0.1f), 0.28f, 0.28f, 10)
            .Tube(new(0, 1.3f, 0.1f), new(0, 1.3f, 0.8f), 0.14f, 0.48f, 10)
            .Paint(Brass).Tube(new(0, 1.3f, -0.36f), new(0.3f, 1.1f, -0.36f), 0.03f, 0.03f)
            .Tube(new(0.3f, 1.1f, -0.36f), new(0.3f, 1.1f, -0.6f), 0.04f, 0.04f);
    }, loose: true);

    /// <summary>
    /// A hut with a tapered roof, a dark doorway and a steel bowl in front. Solid is set by hand to
    /// the 0.9 by 1.1 footprint of the walls, which leaves out the roof's overhang and the bowl at
    /// z 0.9.
    /// </summary>
    public static readonly Model Kennel = new(() => new MeshKit(48).Paint(Plank).Box(new(0, 0.4f, 0), new(0.9f, 0.8f, 1.1f))
        .Paint(Red).Box(new(0, 1, 0), new(1.1f, 0.42f, 1.3f), taper: 0.15f).Paint(Pitch).Box(new(0, 0.3f, 0.55f), new(0.42f, 0.56f, 0.03f))
        .Paint(Steel).Tube(new(0.5f, 0, 0.9f), new(0.5f, 0.1f, 0.9f), 0.16f, 0.2f, 8), loose: true) { Solid = new(0.9f, 1.1f, 1.1f) };

    /// <summary>A dustbin lid on a pole, polished.</summary>
    public static readonly Model SignalMirror = new(() =>
    {
        // The pole ends at 1.5, which is also where the lid's frame is set below; change both or
        // the lid comes off its pole.
        var kit = new MeshKit(49).Paint(Weathered).Tube(default, new(0, 1.5f, 0), 0.05f, 0.04f).Paint(Stone).Blob(default, new(0.5f, 0.35f, 0.5f));
        // Inside this frame, tipped by 40 degrees, height runs along the lid's own axis. The rings
        // follow one another: iron up to 0.03, steel from there to 0.1, paper from 0.1 to 0.13,
        // each narrower than the last, and so the lid bulges.
        using (kit.At(new(0, 1.5f, 0.04f), new(40, 0, 0)))
            kit.Paint(Iron).Lathe(12, (-0.05f, 0.48f), (0.03f, 0.48f)).Shine(Steel, 0.35f).Lathe(12, (0.03f, 0.43f), (0.09f, 0.3f), (0.1f, 0.26f))
                .Shine(Paper, 0.4f).Lathe(12, (0.1f, 0.22f), (0.13f, 0.1f)).Paint(Charcoal).Box(new(0, 0.18f, 0), new(0.28f, 0.07f, 0.06f));
        return kit;
    }, loose: true);

    /// <summary>Tolik's, hung from a tripod over a camp fire, with the ladle in it.</summary>
    public static readonly Model Stewpot = new(() =>
    {
        var kit = new MeshKit(52).Paint(BarkDark);
        // Each pole leans slightly past the axis, to z -0.1 at its top, so the three cross there
        // instead of meeting in a point.
        for (int leg = 0; leg < 3; leg++)
            using (kit.At(default, new(0, leg * 120, 0))) kit.Tube(new(0, 0, 0.85f), new(0, 1.9f, -0.1f), 0.045f, 0.035f);
        // The chain hangs down to 1.1, just below the pot's rim at 1.12. The stew starts at that
        // rim with radius 0.29 against the pot's 0.34, which leaves an edge of iron round it.
        return kit.Paint(Iron).Tube(new(0, 1.7f, 0), new(0, 1.1f, 0), 0.015f, 0.015f)
            .Paint(Charcoal).Lathe(10, (0.7f, 0.2f), (0.85f, 0.38f), (1.12f, 0.34f)).Paint(Mustard).Lathe(10, (1.12f, 0.29f), (1.14f, 0.27f))
            .Paint(Steel).Tube(new(0.1f, 1.1f, 0), new(0.5f, 1.45f, 0.1f), 0.025f, 0.025f);
    }, loose: true);

    /// <summary>The guardroom's: twelve hooks, and a key on all but the fourth.</summary>
    public static readonly Model KeyBoard = new(() =>
    {
        // The last Paint here is meant for the posts on the next line, not for the board.
        var kit = new MeshKit(53).Paint(BarkDark).Box(new(0, 1.35f, 0.05f), new(1.6f, 1, 0.06f)).Paint(Weathered);
        // Only the post at x 0.7 is written out; Both supplies its twin on the other side.
        kit.Both(() => kit.Box(new(0.7f, 0.95f, 0), new(0.08f, 1.9f, 0.08f)));
        // Two rows of six. The remainder gives the column and the whole-number division the row:
        // hook 0 is at (0.6, 1.68), hook 5 at (-0.6, 1.68) and hook 6 at (0.6, 1.24). Dividing by
        // 6f would make the rows slant.
        for (int hook = 0; hook < 12; hook++)
            using (kit.At(new(0.6f - hook % 6 * 0.24f, 1.68f - hook / 6 * 0.44f, 0.1f)))
            {
                // Counting from 0, hook 3 is the fourth, at x -0.12 in the upper row. A slip of
                // paper hangs there in place of a key.
                if (hook == 3) kit.Shine(Paper, 0.4f).Box(new(0, -0.1f, 0), new(0.18f, 0.28f, 0.02f));
                else kit.Shine(Brass, 0.3f).Box(default, new(0.12f, 0.11f, 0.03f)).Box(new(0, -0.14f, 0), new(0.05f, 0.2f, 0.03f));
            }
        return kit;
    }, loose: true);

    /// <summary>Blocks of the quarry face, enough to bury a man's legs. The heap lies behind the spot from which it is cleared.</summary>
    public static readonly Model Rockfall = new(() =>
    {
        // Each block below is a centre and one size, from which the loop makes its width, height
        // and depth. The order of the list also decides the colour.
        var kit = new MeshKit(54);
        (float X, float Y, float Z, float Size)[] blocks =
        [
            (0, 0.3f, -1.2f, 1.2f), (0.8f, 0.25f, -1.3f, 1.1f), (-0.8f, 0.3f, -1.4f, 1.2f), (0.1f, 0.15f, -0.4f, 0.8f), (-0.7f, 0.1f, -0.5f, 0.6f),
            (1.3f, 0.3f, -2.3f, 1.4f), (-1.5f, 0.4f, -2.4f, 1.6f), (1.6f, 0.1f, -0.8f, 0.5f), (-1.7f, 0.1f, -1, 0.55f), (0.9f, 0.05f, 0.1f, 0.35f),
        ];
        // Blocks 1, 4 and 7 come out dark and the others light. Height is three quarters of the
        // size, so a block of 1.2 is 0.9 high and looks settled.
        foreach (var (index, (x, y, z, size)) in blocks.Index())
            kit.Paint(index % 3 == 1 ? StoneDark : Stone, 0.08f).Blob(new(x, y, z), new(size, size * 0.75f, size), 0.25f, 0);
        return kit;
    }, loose: true);

    /// <summary>A coil of wire on a stake.</summary>
    public static readonly Model Aerial = new(() => new MeshKit(50).Paint(Weathered).Tube(default, new(0, 1.7f, 0), 0.04f, 0.03f)
        .Paint(Copper).Lathe(8, (1, 0.13f), (1.4f, 0.13f)).Shine(Red).Blob(new(0, 1.76f, 0), new(0.14f), 0, 0), loose: true);

    /// <summary>A striker's red helmet and his sandwich tin.</summary>
    public static readonly Model StrikersKit = new(() => new MeshKit(51)
        .Paint(Red).Lathe(9, (0.02f, 0.3f), (0.06f, 0.22f), (0.22f, 0.17f), (0.28f, 0))
        .Paint(Steel).Box(new(0.45f, 0.06f, 0.1f), new(0.32f, 0.12f, 0.22f), 0.02f), loose: true);
}
