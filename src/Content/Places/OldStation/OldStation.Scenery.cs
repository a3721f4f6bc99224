/*
 * Makes the grounds and the rooms of the station look kept. The fields hold the trees, hedges,
 * signs and marks on the lawn, and the two Furnish methods put them out: the first over the
 * grounds, the second in the house. The second also sets the groundsman's store, which stays
 * hidden until the torn plan on the table is solved. The hedges, poplars and stones draw on a
 * small set of pale colours, with red kept for what should catch the eye.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Grounds that are kept as an office is: clipped, numbered, and watched from every corner.</summary>
internal sealed partial class OldStation
{
    /// <summary>
    /// These stand first because the signs further down read them while the fields are being
    /// filled. In the same way poplars has to stay above flora.
    /// </summary>
    private static readonly Vector3 box = Rgb(0x4C7058), white = Rgb(0xE4E8E4);

    private static readonly Model[] poplars = Stock.Variants(2, i => new(() =>
    {
        var kit = new MeshKit(2043 + i).Paint(Birch).Column(0, 0, 0, 1.6f, 0.13f, 5).Sway(0.05f);
        // Six skirts rise in steps of 0.68 from 1.1 to 4.5, widest at the third and narrow at the
        // top. The first begins below the end of the trunk at 1.6, so no bare gap shows.
        foreach (var (tier, radius) in ((float[])[0.7f, 0.95f, 1, 0.92f, 0.75f, 0.5f]).Index())
            Trees.Skirt(kit.Paint(i == 1 ? Rgb(0x9CB080) : Rgb(0x6C9078), 0.1f), new(0, 1.1f + tier * 0.68f, 0), radius, 1.2f, 6, 0.82f, 0.16f);
        return kit.Tone(new(0.62f, 0.68f, 0.74f), new(1.15f));
    }, tall: true, shade: 1.2f));

    private static readonly Model[] clippedHedges = Stock.Variants(3, i => new(() =>
    {
        var kit = new MeshKit(2045 + i).Rough(0.04f).Paint(box, 0.07f);
        // The boxes are 0.84 wide but 0.72 apart, so they overlap by 0.12 and read as one hedge,
        // 2.28 long. Solid is set by hand to nearly that size and has to be changed with it.
        kit.Repeat(3, 0.72f, (x, _) => kit.Cuboid(x, 0, 0, 0.84f, 0.95f, 0.9f, 0.1f));
        for (int leaf = 0; leaf < 14; leaf++) // since he last clipped them
        {
            // Leaves go along the hedge from -0.95 to 0.91, by turns on the front and the back. At
            // 0.43 their middles are just inside the face at 0.45, so they poke out without coming
            // loose.
            var at = new Vector3(leaf / 14f * 2 - 0.95f, kit.Dice(0.16f, 0.92f), leaf % 2 == 0 ? 0.43f : -0.43f);
            kit.Paint(box * kit.Dice(1.1f, 1.4f), 0.05f).Blob(at, new(0.3f, 0.22f, 0.16f), 0.2f, 0);
        }
        // Variant 3 alone bears a ball. It is 0.8 across with its middle at 1.25, so its foot at
        // 0.85 sinks into the top at 0.95.
        return (i == 3 ? kit.Paint(box * 1.15f).Blob(new(0, 1.25f, 0), new(0.8f), 0.05f, 0) : kit).Tone(new(0.95f), new(1.14f)).Stand();
    }) { Solid = new(2.2f, 0.95f, 0.9f) });

    private static readonly Flora flora = Flora.Meadow with
    {
        Trees = poplars, Hedge = Stock.LongGrass, High = [], Middle = [], Low = [Stock.LongGrass, [Stock.Flowers[0]], Stock.Ferns],
        Litter = Stock.Papers,
    };

    /// <summary>Where the dish points, the groundsman has chalked an eye. The stripes are his mower's.</summary>
    private static readonly Model lawnEye = new(() =>
    {
        var kit = new MeshKit(2049).Paint(white * 0.92f);
        // Each lid is twelve rods from one point to the next, so i stops at 5 and the last rod
        // ends at 6.
        foreach (float side in (float[])[-1, 1])
            for (int i = -6; i < 6; i++) kit.Rod(Lid(i, side), Lid(i + 1, side), 0.09f, 3);
        // The discs are 0.03, 0.04 and 0.05 high, and each is smaller than the one below, so every
        // ring stays visible.
        return kit.Column(0, 0, 0, 0.03f, 1.5f, 18).Paint(Teal).Column(0, 0, 0, 0.04f, 1.3f, 18)
            .Paint(Charcoal).Column(0, 0, 0, 0.05f, 0.6f, 12).Stand();

        // A parabola that is zero at -6 and 6, where the two lids meet. At i = 3 it gives x = 1.95
        // and 1.8 * 0.75 = 1.35 to the side. The f in 36f is needed: whole division would flatten
        // the curve.
        static Vector3 Lid(int i, float side) => new(i * 0.65f, 0.02f, side * 1.8f * (1 - i * i / 36f));
    });

    private static readonly Model stripes = new(() =>
    {
        var kit = new MeshKit(2039).Paint(Rgb(0x6C9070), 0.02f);
        // Seven stripes 1.3 wide stand 2.6 apart, so the grass between is as wide as they are. The
        // outer ones are shorter, to round off the lawn: 21 long in the middle, 11.64 at 7.8
        // aside. Each is laid as six equal pieces, and the spacing and the length of a piece have
        // to use the same sum.
        return kit.OnGround(() => kit.Repeat(7, 2.6f, (x, _) => kit.Repeat(6, (21 - MathF.Abs(x) * 1.2f) / 6, (y, _) =>
            kit.Mark(new(y, x, 0), (21 - MathF.Abs(x) * 1.2f) / 6, 1.3f))), 0.008f);
    });

    private static readonly Model monitors = Stock.Low(() =>
    {
        var kit = new MeshKit(2038);
        for (int i = 0; i < 9; i++)
        {
            // The remainder gives the column and whole division the row. Screen 4 comes out at x =
            // 0 and y = 0.82, the very middle, and is the red one. The bottom row's cases start at
            // the floor and are taller, to carry the rest.
            float x = i % 3 * 0.62f - 0.62f, y = 0.3f + i / 3 * 0.52f;
            kit.Paint(Iron).Cuboid(x, i < 3 ? 0 : y, 0, 0.6f, i < 3 ? 0.8f : 0.5f, 0.5f)
                .Shine(i == 4 ? Red : Mint * kit.Dice(0.5f, 0.9f), 0.5f).Mark(new(x, y + 0.25f, 0.26f), 0.48f, 0.38f);
        }
        return kit;
    }, 1.9f, 1.9f, 0.5f);

    private static readonly Model raincoats = new(() => Traces.Pegs(white, white), shade: 1), smile = Lettering.Board("ACT/NATURAL", white, Teal),
        onStrike = Lettering.Board("STILL ON/STRIKE", Red, Paper), quiet = Lettering.Stencil("QUIET", 0.5f, Teal);

    private static readonly Model[] standHere = [.. "1234".Select(digit => Lettering.Stencil($"{digit}", 0.7f, Teal))];

    /// <summary>As far as he dares to mow, and then the whitewashed stones.</summary>
    private static readonly Model plot = new(() =>
    {
        // Half is six stripes of 0.95 divided by two, so the plot is square and the stones run
        // along its edge. A change of stripe or of their number needs a new half.
        const float stripe = 0.95f, half = 2.85f;
        var kit = new MeshKit(2037);
        kit.OnGround(() => kit.Repeat(6, stripe, (x, i) => kit.Paint(i % 2 == 0 ? Rgb(0x5C8468) : Rgb(0x84A87C), 0.02f)
            .Mark(new(x, 0, 0), stripe, 2 * half)), 0.03f);
        return kit.Paint(white, 0.06f).Around(4, _ => kit.Repeat(11, 2 * half / 11, (x, _) =>
            kit.Blob(new(x + kit.Dice(-0.05f, 0.05f), 0.06f, half + kit.Dice(0, 0.08f)), new(kit.Dice(0.36f, 0.5f), 0.26f, 0.34f), 0.05f)));
    }), keepOff = Lettering.Board("KEEP OFF/THE GRASS", white, box);

    private static readonly Model mower = Stock.Low(() => new MeshKit(2036).Paint(Red).Cuboid(0, 0.2f, 0, 0.7f, 0.28f, 0.6f, 0.05f)
        .Paint(Charcoal).Rod(new(-0.42f, 0.22f, 0.1f), new(0.42f, 0.22f, 0.1f), 0.22f, 9).Paint(Steel)
        .Rod(new(-0.3f, 0.4f, -0.25f), new(-0.3f, 1.05f, -1.1f), 0.025f)
        .Rod(new(0.3f, 0.4f, -0.25f), new(0.3f, 1.05f, -1.1f), 0.025f)
        .Rod(new(-0.3f, 1.05f, -1.1f), new(0.3f, 1.05f, -1.1f), 0.04f), 0.8f, 0.6f, 0.8f);

    /// <summary>To put up the sign he had to cross it. He reported himself.</summary>
    private static readonly Model tracks = new(() =>
    {
        var kit = new MeshKit(2035).Paint(Rgb(0x48604C), 0);
        // Prints fall by turns 0.13 to either side, half a unit apart. They are laid at 0.05,
        // above the plot's 0.03, or its stripes would cover them.
        return kit.OnGround(() => kit.Repeat(6, 0.5f, (y, i) => kit.Mark(new(i % 2 == 0 ? 0.13f : -0.13f, y, 0), 0.13f, 0.3f)), 0.05f);
    });

    private static void Furnish(Site site)
    {
        // Plot, tracks and the cover of the store share the turn of 135. The plot's place is
        // written again in Take below, so move both.
        site.Mark(plot, 21.4f, -27, 135);
        site.Put(keepOff, 20.1f, -25.7f, 150); // behind the lid of the hatch
        site.Mark(tracks, 22.4f, -28.2f, 135);
        site.Put(mower, 24.6f, -27.2f, 315);
        site.Take(21.4f, -27, 3.4f);

        site.Mark(stripes, 0, 0, 90);
        site.Mark(lawnEye, 2, -1.6f, 135);
        foreach (var (x, z, turn) in new[] { (-7f, -3f, 150f), (-6.4f, 5, 140), (5.6f, -6.6f, 190) }) site.Put(Stock.Telescope, x, z, turn);
        // The index starts at 0, so the cameras are numbered 1 to 8. They wake one after another,
        // 1.5 seconds apart, from 3 to 13.5.
        foreach (var (number, (x, z, turn)) in new[] { (2.4f, -21.4f, 200f), (-2.4f, -34, 130), (12, -22.4f, 200), (-12, -21, 160), (25, 12, 120),
            (-31, 14, 130), (-4, 18, 150), (17, 2.4f, 210) }.Index())
            site.Camera(number + 1, new(x, z), turn, wakesAfter: 3 + number * 1.5f);
        // The index also picks the stencil, so there may be no more places than the four digits of
        // standHere.
        foreach (var (index, z) in ((float[])[-27, -21, -18, -15]).Index()) site.Mark(standHere[index], 0, z);
        site.Put(smile, -3.6f, -27, 140);
        site.Put(Stock.Bench, 6, 17.6f);
        site.Put(Stock.Bicycle, -14.6f, 18.4f, 60);

        site.Put(onStrike, -25.4f, -15.6f, 160);
        site.Put(Stock.Bedrolls[2], -29.6f, -20.6f, 100);
        site.Put(Stock.Pots, -24.6f, -26);
        site.Lay(Stock.Cable, 2, new(-28, -1.4f), new(-21, 3.4f), new(-13, 4.4f), new(-3, 3.6f));
        site.Put(Stock.DownedTools, 22, -5.6f, 120);
    }

    /// <summary>
    /// Things put through the house are placed in its own measure; those put through the site, near
    /// the end, in that of the grounds.
    /// </summary>
    private static void Furnish(Site site, House house)
    {
        var store = site.Hatch(Hatch.X, Hatch.Y, "Groundsman's store", turn: 135, tier: 3);
        store.Treasures((WeaponUnique_TinLanceTier3, 1), (Heal_StrongArmTier3, 1), (Food_CannedMeat, 2));
        house.Put(Stock.Books[0], 3.6f, -0.1f);
        house.Put(Stock.Ladder, 4.1f, -0.2f).LocalScale = new(0.6f);
        house.Put(Stock.Chair, 0.9f, 1.8f, 270);
        // The store is made first because this handler needs it. Solving the plan reveals the
        // hatch and then tells the player where to look.
        house.Put(Stock.Table, 3.2f, 2.1f).HasTorn(TornPlan, "Torn plan", lift: 0.82f).Solved += () =>
        {
            store.Reveal();
            Status.Instance?.AddQuestMessage("OldStation/UnderTheGrass");
        };
        house.Put(raincoats, 4.8f, 2.5f, 90);
        house.Put(Stock.TicketPost, 7, 4.9f);
        house.Put(Stock.Display, 7, -0.35f).LocalPosition += Vector3.UnitY * 0.2f;
        house.Put(monitors, 8, -0.25f);
        house.Put(monitors, 12, -0.25f);
        // The columns 9 and 11 give turns of -20 and 40, so the two chairs stand askew and not
        // alike.
        foreach (float column in (float[])[9, 11]) house.Put(Stock.Chair, column, 0.4f, column * 30 - 290);
        house.Put(Stock.Horn, 12.1f, 1.9f, 230);
        house.Put(Stock.Counter, 1.4f, 2.75f);
        house.Put(Stock.Stove, 2.4f, 2.8f);
        house.Put(Stock.Pots, 0.6f, 3.4f);
        house.Put(Stock.Pallets, 9, 5.1f);
        house.Put(Stock.Telescope, 8.6f, 2.9f, 140);
        house.Put(Stock.CableDrum, 10.4f, 5, 80);
        site.Mark(quiet, -1, 23.4f);
        site.Mark(Stock.Rug, 7, 27.6f, lift: 0.06f);
        site.Lay(Stock.Cable, 2, new(3.4f, 30.4f), new(10.6f, 30.2f), new(10.4f, 28.6f));
        // Turning each sheet by 50 times its x gives every one another angle without a third
        // number. The lift keeps them above the floor.
        foreach (var (x, z) in new[] { (-11f, 29.6f), (-7, 29), (-10, 27), (4, 27), (-2, 29), (5, 23) }) site.Mark(Stock.Papers[1], x, z, x * 50,
            lift: 0.06f);
    }
}
