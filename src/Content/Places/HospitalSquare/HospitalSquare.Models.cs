/*
 * Builds the meshes and colours of the square as static fields, which Build and its helpers then
 * place by coordinates. A typical model is a delegate that starts a MeshKit, chains paints and
 * shapes onto it and hands it back; a paint holds for the shapes that follow, so the order of the
 * chain matters. Y counts up from the ground, and the fronts of the tent and the General look
 * along +Z, which the turn given at placing then swings round. Some sizes are tied to other code:
 * the ambulance's 1.9 by 2 by 4.4 is also the box that AmbulanceQueue blocks.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class HospitalSquare
{
    /// <summary>Of a town that was proud of its squares: here and in Port Lull.</summary>
    public static readonly Flora Park = Flora.Meadow with
    {
        Trees = [.. Stock.Oaks, .. Stock.Birches, Stock.Oaks[0]], Hedge = Stock.Thickets, High = [], Middle = Stock.Bushes,
        Low = [Stock.LongGrass, [Stock.Flowers[0]], Stock.DryGrass], Litter = Stock.Twigs, Patches = [],
    };

    /// <summary>One of its own, so that it isn't searched as a wreck: somebody sits at the wheel.</summary>
    private static readonly Model ambulance = Stock.Tall(() => Traffic.Van(Linen, Red, hasCross: true).Shine(Rgb(0x4080FF))
        .Cuboid(0, 2.25f, 0.9f, 0.7f, 0.16f, 0.2f).Paint(DeadSkin).Mark(new(0.4f, 1.5f, 1.32f), 0.26f, 0.32f), 1.9f, 2, 4.4f);

    /// <summary>In a white coat, and late.</summary>
    public static readonly CreatureModel Doctor = People.Model(Uniforms.Assistant with { Skin = DeadSkin, Hair = Rgb(0x6F6656), Dead = true },
        seed: 2303);

    /// <summary>Under a blanket, on a trolley. The label on the toe says that he can wait.</summary>
    private static readonly Model[] patients = Stock.Variants(3, i => new(() =>
    {
        // The number picks the blanket: red for 1, teal for 2, a sandy brown for 0.
        var kit = new MeshKit(2304 + i).Paint(i switch { 1 => Red * 0.9f, 2 => Teal, _ => Rgb(0xC8A878) }, 0.03f);
        // The body lies along Z with its head at -Z. The blanket's box is 0.22 high about a centre
        // at 0.11, so its underside is at zero and Trolley can lift the whole model by the height
        // of the bed.
        kit.Box(new(0, 0.11f, 0.1f), new(0.64f, 0.22f, 1.15f), 0.07f).Box(new(0, 0.2f, 0.52f), new(0.4f, 0.2f, 0.24f), 0.06f)
            .Paint(i == 2 ? Rgb(0xD8A888) : DeadSkin).Blob(new(0, 0.17f, -0.66f), new(0.32f, 0.28f, 0.34f), 0.04f, 1)
            .Paint(Rgb(0x6F6656)).Blob(new(0, 0.2f, -0.76f), new(0.33f, 0.24f, 0.2f), 0.1f, 0);
        // A bandage for variant 1 alone. Its radius of 0.18 is just more than half the head's
        // width of 0.32, so it shows outside the head.
        if (i == 1) kit.Paint(Paper).Column(0, 0.08f, -0.7f, 0.16f, 0.18f, 7);
        // The label is 0.02 thick about 0.92 and ends at 0.93. The red stripe, 0.01 thick about
        // 0.935, starts right there, so it lies on the paper and isn't swallowed by it.
        return kit.Both(() => kit.Paint(DeadSkin).Cuboid(0.11f, 0.04f, 0.78f, 0.1f, 0.24f, 0.12f, 0.02f))
            .Paint(Paper).Box(new(0.12f, 0.2f, 0.92f), new(0.2f, 0.26f, 0.02f)).Paint(Red).Box(new(0.12f, 0.2f, 0.935f), new(0.14f, 0.05f, 0.01f));
    }));

    private static readonly Model crossing = new(() =>
    {
        var kit = new MeshKit(2300).Paint(Paper * 0.9f, 0.04f);
        // Stripes of 0.45 at steps of 0.8 leave 0.35 of bare cobbles between them, and the four
        // together are 2.85 wide.
        return kit.OnGround(() => kit.Repeat(4, 0.8f, (x, _) => kit.Mark(new(x, 0, 0), 0.45f, 3)), 0.07f);
    });

    /// <summary>Of what stands open to whoever waits: against the blue of the beacons.</summary>
    private static readonly Vector3 warm = new(4.4f, 2.8f, 1.2f);

    private static readonly Model busPanes = new(() => Traffic.LitPanes(decks: 2));

    /// <summary>A marquee that shines like a lantern. Its open front, with a counter, is at +Z.</summary>
    private static readonly Model labelTent = Stock.Tall(() =>
    {
        // Deep is half the depth: the back wall stands at -2 and the open front at +2, which gives
        // the 4 in the last line.
        const float Width = 5.6f, Deep = 2, Eaves = 2.1f, Rise = 1.4f;
        Vector3 canvas = Rgb(0xF0D4A4);
        // One side of the roof is the hypotenuse of 1.4 and 2, about 2.44, and 0.2 more for the
        // overhang. It rises at 35 degrees, but a mark starts upright, so the tilt is 35 - 90 =
        // -55.
        float slope = MathF.Sqrt(Rise * Rise + Deep * Deep) + 0.2f, tilt = MathF.Atan2(Rise, Deep) / Euler.Degree - 90;
        var kit = new MeshKit(2306).Shine(canvas * 0.7f, 0.5f).Cuboid(0, 0, -Deep, Width, Eaves, 0.05f);
        kit.Both(() => kit.Shine(canvas * 0.6f, 0.4f).Cuboid(Width / 2, 0, 0, 0.05f, Eaves, Deep * 2)
            .Blade(new(Width / 2, Eaves, -Deep), new(Width / 2, Eaves, Deep), new(Width / 2, Eaves + Rise, 0)));
        // One side of the roof is described and repeated half a turn on. The bars of the cross lie
        // at 0.03 and 0.035 above the canvas, because at one height they would flicker where they
        // overlap.
        kit.Around(2, _ =>
        {
            using (kit.At(new(0, Eaves + Rise / 2, Deep / 2), new(tilt, 0, 0)))
                kit.Shine(canvas * 0.8f, 0.35f).Mark(default, Width + 0.3f, slope)
                    .Shine(Red, 0.35f).Mark(new(0, 0, 0.03f), 1.7f, 0.55f).Mark(new(0, 0, 0.035f), 0.55f, 1.7f);
        });
        // The counter is 0.95 high, and the paper and the lamp start at that height to stand on
        // it. It is 1.6 narrower than the tent, which leaves 0.8 at either end.
        return kit.Paint(Linen).Cuboid(0, Eaves - 0.4f, Deep + 0.08f, Width + 0.3f, 0.45f, 0.04f)
            .Paint(Red).Letters("LABELS", new(0, Eaves - 0.17f, Deep + 0.12f), 0.34f)
            .Paint(Teal * 0.8f).Cuboid(0, 0, Deep - 0.3f, Width - 1.6f, 0.95f, 0.5f).Paint(Paper).Cuboid(-0.8f, 0.95f, Deep - 0.3f, 0.5f, 0.12f, 0.34f)
            .Shine(LampLight, 0.9f).Cuboid(0.9f, 0.95f, Deep - 0.3f, 0.2f, 0.32f, 0.2f);
    }, 5.6f, 2.6f, 4);

    private static readonly Model redLine = new(() => Traces.Line(Red, 0.18f)), canWait = Lettering.Board("CAN WAIT", Linen, Red);

    private static readonly Model keepClear = Lettering.Stencil("AMBULANCES/ONLY", 0.8f, Paper * 0.9f);

    private static readonly Model crutches = Stock.Tall(() =>
    {
        // The pairs of the lathe are height, then radius. The water is a disc of radius 2.7 at
        // 0.5, inside the rim of 2.8 and a little below its top at 0.6.
        var kit = new MeshKit(2301).Paint(Stone).Lathe(12, (0, 3), (0.55f, 3), (0.6f, 2.8f)).Paint(Water * 0.6f, 0)
            .Column(0, 0.5f, 0, 0.05f, 2.7f, 12)
            .Paint(Stone).Lathe(8, (0.5f, 0.6f), (1.5f, 0.35f), (1.7f, 1.3f), (1.8f, 1.1f));
        // Steps of 137 degrees (0, 137, 274, 51 and on) spread the crutches around the basin
        // without visible rows. The outer frame turns about the centre, the inner one moves out
        // and leans, so swapping them would break the ring. Every fourth is of steel with a dark
        // pad, 12 of the 46.
        for (int i = 0; i < 46; i++)
        {
            float away = kit.Dice(0.3f, 2.3f);
            using (kit.At(default, new(0, i * 137, 0)))
            using (kit.At(new(0, 0.5f, away), new(kit.Dice(8, 34) * (i % 3 == 0 ? 1 : -1), kit.Dice(0, 360), kit.Dice(-12, 12))))
                kit.Paint(i % 4 == 0 ? Steel : Plank, 0.12f).Rod(new(-0.09f, 0, 0), new(-0.13f, 1.9f, 0), 0.03f, 3)
                    .Rod(new(0.09f, 0, 0), new(0.13f, 1.9f, 0), 0.03f, 3)
                    .Paint(i % 4 == 0 ? Charcoal : Sacking).Cuboid(0, 1.9f, 0, 0.42f, 0.1f, 0.1f);
        }
        return kit;
    }, 5.6f, 1.4f, 5.6f);

    /// <summary>Five storeys of people who are no worse. The front is at +Z.</summary>
    private static readonly Model general = Stock.Tall(() =>
    {
        // The variable front is half the depth, so the face is at +4.4. The walls are 3.2 + 3 *
        // 2.5 = 10.7 high, and the parapet starts there.
        const float width = 27, storey = 2.5f, front = 4.4f;
        Vector3 tiles = Rgb(0xC4D0CC);
        var kit = new MeshKit(2302).Paint(tiles, 0.01f).Cuboid(0, 0, 0, width, 3.2f + storey * 3, front * 2)
            .Paint(Teal * 0.8f).Cuboid(0, 0, 0.03f, width, 1, front * 2).Paint(Linen).Cuboid(0, 3.1f, 0.1f, width + 0.1f, 0.18f, front * 2 + 0.1f)
            .Cuboid(0, 3.2f + storey * 3, 0.1f, width + 0.3f, 0.4f, front * 2 + 0.3f);
        for (int floor = 0; floor < 3; floor++)
            kit.Repeat(11, 2.35f, (x, i) =>
            {
                // Each window is diced for itself, and about three in ten are lit. Both branches
                // set a paint, which the pane in the next statement takes.
                if (kit.Dice(0, 1) < 0.3f) kit.Shine(Mint * 0.9f, 0.4f);
                else kit.Paint(Rgb(0x3A4C54), 0.1f);
                kit.Mark(new(x, 4.6f + floor * storey, front + 0.03f), 1.6f, 1.4f).Paint(tiles * 1.1f)
                    .Mark(new(x, 4.6f + floor * storey, front + 0.05f), 0.1f, 1.4f);
            });
        // Two groups of three windows, around -8.5 and 8.5. The innermost panes end 5.3 from the
        // middle, clear of the porch, which reaches 3.8.
        kit.Repeat(2, 17, (x, _) => kit.Repeat(3, 2.4f, (bay, _) => kit.Paint(Rgb(0x3A4C54)).Mark(new(x + bay, 1.9f, front + 0.03f), 1.6f, 1.2f)));

        // The porch, with a lit door, and a cross that is seen from the whole square.
        kit.Paint(Linen).Cuboid(0, 2.9f, front + 1, 7.6f, 0.35f, 2.2f).Column(-3.5f, 0, front + 1.8f, 2.9f, 0.16f)
            .Column(3.5f, 0, front + 1.8f, 2.9f, 0.16f)
            .Shine(Rgb(0xF0FFE8), 0.7f).Mark(new(0, 1.2f, front + 0.05f), 3, 2.4f).Paint(Iron).Mark(new(0, 1.2f, front + 0.07f), 0.1f, 2.4f)
            .Paint(Red).Letters("GENERAL", new(0, 3.5f, front + 0.9f), 0.62f);
        // The upright runs from 11.6 to 15.2 and the crossbar from 12.8 to 14, so both have their
        // middle at 13.4.
        return kit.Paint(Iron).Cuboid(0, 11, 2.6f, 0.3f, 1.2f, 0.3f).Shine(Red, 0.9f).Cuboid(0, 11.6f, 2.6f, 1.2f, 3.6f, 0.4f)
            .Cuboid(0, 12.8f, 2.6f, 3.6f, 1.2f, 0.4f);
    }, 27, 3, 8.8f, shade: 14);

    /// <summary>An arch over the rails. One walks through along Z.</summary>
    public static readonly Model TramArch = new(() =>
    {
        // The inner faces of the pillars are at 3.9 - 0.45 = 3.45, an opening of 6.9 under a beam
        // at 3.3. The beam is 7.4 long and so ends inside the pillars.
        var kit = new MeshKit(2303);
        return kit.Both(() => kit.Paint(Stone).Cuboid(3.9f, 0, 0, 0.9f, 3.6f, 0.9f, 0.08f).Shine(LampLight, 0.8f)
            .Blob(new(3.9f, 3.9f, 0), new(0.5f), 0, 0))
            .Paint(Iron).Cuboid(0, 3.3f, 0, 7.4f, 0.7f, 0.16f).Paint(Paper).Letters("PORT LULL", new(0, 3.65f, 0.1f), 0.45f);
    }, tall: true);
}
