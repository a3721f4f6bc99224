/*
 * Draws the models of a mining village: the pit head with its wheel and cage, the gates, and the
 * small things on streets, doorsteps and tables. Nearly all are static fields that hand a drawing
 * routine to Model or Stock, and the rest of the class places them by name. Cottages sets out
 * steps, bins and numbers, while Hours switches plate and boots on and off and dresses the men in
 * barefoot. Arch, Boots and AtEase hold what several models share or what needs a copy. Static
 * initialisers have no guaranteed order across the parts of a partial class, so none here should
 * directly read a field set in another part.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class ShiftEnd
{
    /// <summary>Four raking legs over the shaft. The wheel turns on top of them.</summary>
    private static readonly Model headframe = Stock.Tall(() =>
    {
        var kit = new MeshKit(2360).Paint(Rgb(0x8C4C3C), 0.05f);
        kit.Both(() =>
        {
            // Two legs are listed and Both mirrors them to make four. The rear pair starts at z =
            // -2.6 and so leans further than the front pair.
            foreach (var (from, to) in new[] { (new Vector3(1.9f, 0, 1.7f), new Vector3(0.8f, 6.4f, 0.5f)),
                (new(1.9f, 0, -2.6f), new(0.8f, 6.4f, -0.5f)) }) kit.Rod(from, to, 0.17f, 4);
            // Each brace sits 2 higher and moves in by 0.34, about the lean of the legs: 1.1 over
            // a height of 6.4, or 0.17 per metre. Change the legs and these steps must change as
            // well.
            for (int brace = 0; brace < 3; brace++) kit.Rod(new(1.9f - brace * 0.34f, 0.4f + brace * 2, 1.6f - brace * 0.4f),
                new(1.6f - brace * 0.34f, 2.2f + brace * 2, -2 + brace * 0.6f), 0.07f, 4);
        });
        // The same lean again, written per metre: at y = 6.2 the bar reaches 1.9 - 1.054 = 0.846
        // to a side, close to the leg tops at 0.8.
        foreach (float y in (float[])[2.1f, 4.2f, 6.2f]) kit.Rod(new(-1.9f + y * 0.17f, y, 1.7f - y * 0.19f),
            new(1.9f - y * 0.17f, y, 1.7f - y * 0.19f), 0.1f, 4);
        kit.Paint(Stone, 0.08f); // a kerb all round, over which one looks down
        // The long stones take the corners, and the cross stones fill the 2 * (1.24 - 0.15) = 2.18
        // between them. All are centred on z = -0.3, like the dark slab that stands for the shaft.
        foreach (float side in (float[])[-1.24f, 1.24f]) kit.Cuboid(side, 0, -0.3f, 0.3f, 0.22f, 2.78f).Cuboid(0, 0, side - 0.3f, 2.18f, 0.22f, 0.3f);
        return kit.Paint(Charcoal * 0.2f).Cuboid(0, 0, -0.3f, 2.2f, 0.04f, 2.2f).Paint(Iron).Rod(new(0, 6.4f, 1.3f), new(0, 0, 0.4f), 0.035f, 3)
            .Paint(Brick, 0.06f).Cuboid(0, 0, -4.4f, 4.6f, 2.6f, 2.6f).Paint(Slate).Box(new(0, 2.9f, -4.4f), new(5, 0.7f, 3), 0, 0.4f);
    }, 4.2f, 2.4f, 5, shade: 3);

    private static readonly Model windingWheel = new(() =>
    {
        // The axle runs along x through the origin, so turning the model about x spins the wheel
        // without shifting it.
        var kit = new MeshKit(2361).Paint(Iron).Rod(new(-0.5f, 0, 0), new(0.5f, 0, 0), 0.16f, 6);
        for (int i = 0; i < 12; i++)
        {
            // Twelve straight pieces make the rim, and Rim(12) comes round to Rim(0) and closes
            // it. Even points also get a spoke, six in all.
            Vector3 from = Rim(i), to = Rim(i + 1);
            kit.Paint(Rgb(0x8C4C3C) * 1.15f).Rod(from, to, 0.13f, 4);
            if (i % 2 == 0) kit.Paint(Iron).Rod(default, from, 0.05f, 3);
        }
        return kit;

        static Vector3 Rim(int i) => new(0, MathF.Cos(i * MathF.Tau / 12) * 1.5f, MathF.Sin(i * MathF.Tau / 12) * 1.5f);
    }, tall: true, loose: true);

    /// <summary>Room for seven who stand close. It hangs on the rope.</summary>
    public static readonly Model StaffCage = new(() =>
    {
        var kit = new MeshKit(2377).Paint(Mustard).Cuboid(0, 0, 0, 2.1f, 0.1f, 1.9f).Paint(Iron);
        kit.Both(() => kit.Rod(new(1, 0, 0.9f), new(1, 2.2f, 0.9f), 0.05f, 4).Rod(new(1, 0, -0.9f), new(1, 2.2f, -0.9f), 0.05f, 4)
            .Rod(new(1, 1, 0.9f), new(1, 1, -0.9f), 0.04f, 4).Rod(new(1, 2.2f, 0.9f), new(1, 2.2f, -0.9f), 0.05f, 4)
            .Rod(new(1, 2.2f, 0), new(0, 2.8f, 0), 0.04f, 4));
        // The waist and top rails across the back are drawn here. The side at z = 0.9 gets none,
        // as CageGate closes it.
        return kit.Rod(new(-1, 1, -0.9f), new(1, 1, -0.9f), 0.04f, 4).Rod(new(-1, 2.2f, -0.9f), new(1, 2.2f, -0.9f), 0.05f, 4)
            .Rod(new(0, 2.8f, 0), new(0, 6.4f, 0), 0.035f, 3).Shine(Red).Blob(new(1, 2.3f, 0.9f), new(0.2f), 0, 0);
    }, loose: true);

    /// <summary>A lattice before its open side.</summary>
    public static readonly Model CageGate = new(() =>
    {
        // Drawn in the cage's own coordinates, 0.05 in front of its posts, so that it fits when
        // both share an origin. Nine bars at 0.25 span exactly -1 to 1.
        var kit = new MeshKit(2378).Paint(Mustard);
        foreach (float y in (float[])[0, 0.9f]) kit.Rod(new(-1, y, 0.95f), new(1, y, 0.95f), 0.045f, 4);
        return kit.Paint(Iron).Repeat(9, 0.25f, (x, _) => kit.Rod(new(x, 0, 0.95f), new(x, 0.9f, 0.95f), 0.025f, 3));
    }, loose: true);

    /// <summary>
    /// Pillar and cap end at 2.8 + 0.2 = 3, the height at which Arch begins, so keep the two in
    /// step.
    /// </summary>
    private static readonly Model gatePost = Stock.Tall(() => new MeshKit(2362).Paint(Brick, 0.08f).Cuboid(0, 0, 0, 0.9f, 2.8f, 0.9f).Paint(Stone)
        .Cuboid(0, 2.8f, 0, 1.1f, 0.2f, 1.1f, 0.05f).Shine(LampLight).Blob(new(0, 3.25f, 0), new(0.42f), 0, 1), 0.9f, 2.8f, 0.9f);

    /// <summary>From post to post, with what is behind it. The road to the pit begins elsewhere.</summary>
    private static readonly Model gateArch = Arch("STAFF CAGE"), villageArch = Arch("SHIFT END");

    private static Model Arch(string words) => new(() =>
    {
        var kit = new MeshKit(2374).Paint(Iron);
        for (int bar = 0; bar < 8; bar++) kit.Rod(Bow(bar), Bow(bar + 1), 0.07f, 4).Rod(Bow(bar) with { Y = 3 }, Bow(bar), 0.03f, 3);
        return kit.Rod(new(-4.2f, 3, 0), new(4.2f, 3, 0), 0.06f, 4).Paint(Mustard).Letters(words, new(0, 3.45f, 0.05f), 0.55f);

        // Half a sine wave: bar 0 is at (-4.2, 3), bar 4 at (0, 4.1) and bar 8 at (4.2, 3). Posts
        // therefore belong 4.2 to either side.
        static Vector3 Bow(int bar) => new(bar * 1.05f - 4.2f, 3 + MathF.Sin(bar * MathF.PI / 8) * 1.1f, 0);
    }, tall: true);

    /// <summary>Three metres of street, as two files of four leave it each morning.</summary>
    private static readonly Model inStep = new(() =>
    {
        var kit = new MeshKit(2375);
        // Four steps of 0.75 fill the length of 3 at which FrontGardens lays this model. The even
        // number also keeps left and right alternating across the joint; with three or five steps
        // a foot would repeat there.
        return kit.OnGround(() => kit.Repeat(4, 0.75f, (x, step) =>
        {
            // Each print is a sole with a separate heel 0.2 behind it, set 0.13 to one side of the
            // file's line.
            foreach (float file in (float[])[-0.8f, 0.8f])
                kit.Paint(Rgb(0x4C4248), 0.1f).Mark(new(x, file + (step % 2 == 0 ? 0.13f : -0.13f), 0), 0.27f, 0.12f)
                    .Mark(new(x - 0.2f, file + (step % 2 == 0 ? 0.13f : -0.13f), 0), 0.08f, 0.1f);
        }), 0.02f);
    });

    /// <summary>Tied up every Sunday.</summary>
    private static readonly Model[] dahlias = [.. new[] { Red, Mustard, Pink }.Select((colour, i) => new Model(() =>
    {
        var kit = new MeshKit(2376 + i).Paint(Humus, 0.05f).Cuboid(0, 0, 0, 2.3f, 0.08f, 0.7f);
        return kit.Repeat(5, 0.45f, (x, _) =>
        {
            // One draw sets both bush and flower: the bush ends at 0.85 of this height and the
            // flower sits at the full height, so they stay joined whatever is drawn.
            float high = kit.Dice(0.45f, 0.75f);
            kit.Paint(Rgb(0x4C7844), 0.1f).Blob(new(x, high * 0.45f, 0), new(0.42f, high * 0.8f, 0.42f), 0.2f, 0)
                .Paint(colour, 0.08f).Blob(new(x + 0.06f, high, -0.06f), new(0.24f, 0.2f, 0.24f), 0.1f, 0);
        });
    }))];

    /// <summary>Six, two, and nothing between.</summary>
    private static readonly Model clock = Stock.Tall(() =>
    {
        // The hands read six: the short one spans y 2.7 to 3 and the long one 3 to 3.44, meeting
        // at the centre of the dial.
        var kit = new MeshKit(2363).Paint(Navy).Lathe(7, (0, 0.26f), (0.4f, 0.14f), (2.5f, 0.1f)).Rod(new(0, 3, -0.14f), new(0, 3, 0.14f), 0.66f, 14)
            .Paint(Paper).Rod(new(0, 3, 0.1f), new(0, 3, 0.17f), 0.56f, 14).Paint(Charcoal).Mark(new(0, 2.85f, 0.18f), 0.07f, 0.3f)
                .Mark(new(0, 3.22f, 0.18f), 0.05f, 0.44f);
        // Red marks for six and two. The second is 0.42 aside and 0.22 up, about 62 degrees from
        // the top, with -x as the right-hand side for whoever faces the dial.
        return kit.Paint(Red).Mark(new(0, 2.55f, 0.19f), 0.14f, 0.12f).Mark(new(-0.42f, 3.22f, 0.19f), 0.12f, 0.14f);
    }, 0.5f, 2, 0.5f);

    private static readonly Model cellarHatch = Stock.Low(() =>
    {
        var kit = new MeshKit(2364).Paint(Brick * 0.9f, 0.08f).Cuboid(0, 0, 0, 2.2f, 0.35f, 1.9f).Paint(Charcoal * 0.4f)
            .Cuboid(0, 0.32f, 0.1f, 1.6f, 0.05f, 1.4f);
        // The origin is moved to the hinge and the lid drawn from there outwards, so the 62
        // degrees swing it about its edge and not its middle. The block ends before the glow,
        // which has to lie flat.
        using (kit.At(new(-0.8f, 0.38f, 0.1f), new(0, 0, 62))) kit.Paint(Plank, 0.1f).Cuboid(0.8f, 0, 0, 1.6f, 0.07f, 1.4f);
        return kit.Shine(LampLight * 0.7f, 0.7f).Cuboid(0.3f, 0.36f, 0.1f, 0.8f, 0.02f, 1);
    }, 2.2f, 0.5f, 1.9f);

    private static readonly Model stairs = Stock.Low(() =>
    {
        var kit = new MeshKit(2365);
        // The minus sign puts step 0, 0.28 high, at z = 1.5 and step 6, 1.96 high, at z = -1.5.
        // Each block stands on the ground and is 0.02 deeper than the spacing, which leaves no
        // gaps.
        kit.Repeat(7, 0.5f, (z, step) => kit.Paint(Stone * kit.Dice(0.9f, 1.05f), 0.04f).Cuboid(0, 0, -z, 2.6f, 0.28f * (step + 1), 0.52f, 0.03f));
        return kit.Repeat(2, 3, (x, _) => kit.Paint(StoneDark, 0.05f).Cuboid(x, 0, 0, 0.4f, 1.5f, 3.6f)).Occlude(0.5f, 0.4f);
    }, 3.4f, 1.6f, 3.4f);

    private static readonly Model cake = new(() =>
    {
        var kit = new MeshKit(2366).Paint(Pink * 1.1f).Column(0, 0, 0, 0.16f, 0.24f, 9).Paint(Paper).Column(0, 0.16f, 0, 0.03f, 0.25f, 9);
        // Candles stand on the icing at 0.16 + 0.03 = 0.19 and end at 0.31, where the flames
        // begin.
        return kit.Around(6, _ => kit.Paint(Teal).Column(0, 0.19f, 0.15f, 0.12f, 0.014f, 3).Shine(Flame)
            .Blob(new(0, 0.34f, 0.15f), new(0.04f, 0.07f, 0.04f), 0, 0));
    });

    private static readonly Model boots = new(() => Boots(new MeshKit(2373), 0), loose: true);

    /// <summary>
    /// Unlike the models around it, this is worked out during type initialisation. Hours gives it
    /// to the family once the quest is done.
    /// </summary>
    private static readonly CreatureModel barefoot = AtEase(Bestiary.SpeciesOf(Breed.Walker, Tier.T4, Trade.Miner));

    /// <summary>Stone, scrubbed on Saturdays. Beside it stand his other boots.</summary>
    private static readonly Model bareStep = new(() => new MeshKit(2369).Paint(Stone).Cuboid(0, 0, 0, 1.3f, 0.14f, 0.5f, 0.02f), loose: true),
        doorstep = new(() =>
        {
            // The same slab as bareStep, so change both. It ends at 0.65, and the boots at 0.92
            // and the items near -0.85 stand on the ground beside it.
            var kit = new MeshKit(2369).Paint(Stone).Cuboid(0, 0, 0, 1.3f, 0.14f, 0.5f, 0.02f);
            return Boots(kit, 0.92f).Paint(Paper).Column(-0.85f, 0, 0, 0.26f, 0.06f, 7).Column(-1, 0, 0.08f, 0.26f, 0.06f, 7).Paint(Teal)
                .Column(-0.85f, 0.26f, 0, 0.03f, 0.05f, 7);
        }, loose: true);

    /// <summary>Painted on the cobbles, for those who come up in the dark.</summary>
    private static readonly Model outAtSix = Lettering.Stencil("OUT 6", 1.1f, Paper * 0.9f),
        homeAtTwo = Lettering.Stencil("IN 2", 1.1f, Paper * 0.9f), queue = Lettering.Stencil("QUEUE", 1.1f, Paper * 0.9f);

    /// <summary>Chalk. The last square says "shift".</summary>
    private static readonly Model hopscotch = new(() =>
    {
        var kit = new MeshKit(2372).Paint(Paper * 0.95f, 0);
        foreach (var (x, z) in new[] { (0f, 0f), (0, 1), (-0.5f, 2), (0.5f, 2), (0, 3), (-0.5f, 4), (0.5f, 4), (0, 5) })
            foreach (float side in (float[])[-0.46f, 0.46f])
                kit.Cuboid(x + side, 0, z, 0.06f, 0.01f, 0.92f).Cuboid(x, 0, z + side, 0.92f, 0.01f, 0.06f);
        return kit;
    }, loose: true);

    private static readonly Model coalBin = new(() =>
    {
        var kit = new MeshKit(2370).Paint(PlankDark, 0.06f).Cuboid(0, 0, 0, 1.1f, 0.5f, 0.6f, 0.02f);
        // The lumps centre at 0.52, just above the bin's rim. Solid is given by hand and is 0.1
        // taller than the bin to allow for them.
        return kit.Around(6, _ => kit.Paint(Rgb(0x34303A), 0.2f).Blob(new(kit.Dice(0, 0.3f), 0.52f, kit.Dice(0, 0.16f)), new(0.26f), 0.25f, 0));
    }, loose: true) { Solid = new(1.1f, 0.6f, 0.6f) };

    /// <summary>A crate of empties, and the slate that goes with it.</summary>
    private static readonly Model milk = Stock.Low(() =>
    {
        var kit = new MeshKit(2371).Paint(Plank).Cuboid(0, 0, 0, 0.9f, 0.3f, 0.6f, 0.02f);
        // Two rows of three, by remainder and whole division. They reach 0.1 + 0.36 = 0.46 and so
        // show above the crate, which is 0.3 high.
        for (int i = 0; i < 6; i++) kit.Paint(Paper).Column(i % 3 * 0.26f - 0.26f, 0.1f, i / 3 * 0.24f - 0.12f, 0.36f, 0.07f, 7);
        using (kit.At(new(0, 0.3f, -0.4f), new(-14, 0, 0)))
            kit.Paint(Slate).Cuboid(0, 0, 0, 0.8f, 0.7f, 0.05f).Paint(Paper, 0).Letters("2 PINTS", new(0, 0.45f, 0.04f), 0.11f);
        return kit;
    }, 0.9f, 0.7f, 0.8f);

    /// <summary>
    /// The profile is pairs of height and radius; the final radius of 0 closes the top.
    /// </summary>
    private static readonly Model plate = new(() =>
        new MeshKit(2367).Paint(Paper).Lathe(10, (0, 0.1f), (0.03f, 0.19f), (0.032f, 0)).Paint(Rgb(0xC88A5A))
        .Blob(new(0.03f, 0.06f, 0), new(0.16f, 0.08f, 0.12f), 0.1f).Paint(Steel).Cuboid(0.02f, 0, 0.26f, 0.24f, 0.015f, 0.03f), loose: true);

    /// <summary>Out of the roof above the stove.</summary>
    private static readonly Model flue = new(() => new MeshKit(2368).Paint(Brick, 0.06f).Cuboid(0, 2.5f, 0, 0.7f, 1.5f, 0.7f, 0.04f).Paint(StoneDark)
        .Cuboid(0, 3.95f, 0, 0.82f, 0.14f, 0.82f).Paint(Rust).Column(0, 4.05f, 0, 0.4f, 0.15f, 7), tall: true);

    private static readonly Model onStrike = Lettering.Board("STILL ON/STRIKE", Red, Paper),
        toTheMasters = Lettering.Board("MASTERS/UP HERE", Slate, Paper);

    /// <summary>
    /// Cottage looks these up by number - 1, so there must be a digit for each cottage, five west
    /// and four east. A tenth door would run past the end.
    /// </summary>
    private static readonly Model[] doorNumbers = [.. "123456789".Select(digit => Lettering.Stencil($"{digit}", 0.8f, Paper))];

    /// <summary>
    /// Adds a pair centred on x, toes towards +z, and returns the same kit for further drawing. It
    /// leaves Charcoal as the paint, so callers set their own next.
    /// </summary>
    private static MeshKit Boots(MeshKit kit, float x)
    {
        foreach (float side in (float[])[-0.1f, 0.1f])
            kit.Paint(Charcoal).Cuboid(x + side, 0, 0.04f, 0.13f, 0.12f, 0.34f, 0.03f).Cuboid(x + side, 0.1f, -0.07f, 0.13f, 0.24f, 0.14f, 0.03f);
        return kit;
    }

    /// <summary>
    /// The with expressions make copies, so the species in the bestiary keeps its boots. Tier and
    /// size are carried over to keep the man himself unchanged. The ! checks nothing: the species
    /// passed in must have an outfit.
    /// </summary>
    private static CreatureModel AtEase(Species man) =>
        Seniority.Model(man.Nature with { Outfit = man.Nature.Outfit! with { Boots = null } }, man.Tier, man.Factor("size"));
}
