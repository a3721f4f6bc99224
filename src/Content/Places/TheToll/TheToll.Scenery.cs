/*
 * Makes and places the scenery around the toll: the water under the bridge, the gantry, signs,
 * luggage, litter and drifting tickets. The static models come first, and Scenery puts them on the
 * Site together with stock props. Sea builds both the strait used here and the wider one that is
 * public, from the same steps with another width and slant. Scenery reads the height of the land
 * to set the water level, so the land has to be shaped before it is called.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What is only looked at: the strait, the gantry, three years of waiting, and the wind.</summary>
internal sealed partial class TheToll
{
    /// <summary>Of the Rift, here and on Tollside.</summary>
    public const float SeaLevel = -4.2f;

    private static readonly ParticleStyle tickets = new(Paper, Mustard, 0.07f, 0.06f, 5) { Soft = 0.02f, Spread = 0.7f, Streak = 0.02f },
        spray = new(Paper, Paper, 0.25f, 1.1f, 2.2f) { Alpha = 0.3f, Soft = 0.7f, Rise = 1.4f, Fall = 1, Spread = 0.6f };

    private static readonly Model strait = Sea(28, slant: 1);

    /// <summary>As it is seen from Tollside: in one piece, since each thing stands in one light and one haze.</summary>
    public static readonly Model WideStrait = Sea(56, slant: -1);

    /// <param name="slant">1, or -1 where it is turned by a right angle: its waves lie across the picture.</param>
    private static Model Sea(int width, int slant) => new(() =>
    {
        const float Bank = 2;
        var kit = new MeshKit(2065).Shine(Rgb(0x24485C), 0.35f).Cuboid(0, -0.1f, 0, 90, 0.1f, width);
        // Half the width less the bank: 12 for a width of 28, and 26 for 56. The loops below
        // scatter within it, so nothing has its centre in the outer 2 metres.
        float half = width / 2f - Bank;
        // up stays at a right angle to across for a slant of 1 as for -1, since -0.06 + 0.06 *
        // slant * slant is 0. Another slant would skew the glints.
        Vector3 across = Vector3.Normalize(new(1, 0, slant)), up = new(-0.06f, 0, 0.06f * slant);
        // The swell lies 2 metres further in. Light and dark patches differ in thickness by 0.01,
        // so their tops don't share a plane where they cross.
        for (int i = 0; i < width; i++)
            using (kit.At(new(kit.Dice(-40, 40), 0, kit.Dice(2 - half, half - 2)), new(0, -45 * slant, 0)))
                kit.Shine(i % 2 == 0 ? Rgb(0x2E5A6E) : Rgb(0x1D3D50), 0.35f)
                    .Blob(default, new(kit.Dice(4, 9), 0.02f + i % 2 * 0.01f, kit.Dice(1.2f, 2.8f)), 0.3f);
        for (int i = 0; i < width * 22; i++)
        {
            Vector3 at = new(kit.Dice(-40, 40), 0.03f, kit.Dice(-half, half)), along = across * kit.Dice(0.15f, 0.7f);
            // Two triangles back to back make a thin diamond. The second names its ends in
            // reverse, so that both face the same way.
            kit.Shine(i % 3 == 0 ? Rgb(0xB8D0D8) : Rgb(0x4A7C90), 0.4f).Blade(at - along, at + along, at + up).Blade(at + along, at - along, at - up);
        }
        for (int i = 0; i < width * 4 / 5; i++)
        {
            // The sign is -1 for an even i and 1 for an odd one, so rocks fall on both sides in
            // turn, and their centres stay at least 5 from the middle, where the road crosses.
            Vector3 at = new(kit.Dice(5, 34) * (i % 2 * 2 - 1), 0, kit.Dice(1 - half, half - 1));
            float size = kit.Dice(0.9f, 2.4f);
            // Dark water, foam and rock are laid around one point, each narrower than the last.
            // The foam is 0.1 thick against 0.08, so it shows above the water.
            kit.Shine(Rgb(0x3C6C80), 0.4f).Blob(at, new(size * 1.7f, 0.08f, size * 1.5f), 0.3f).Shine(Rgb(0xC8DCE0), 0.4f)
                .Blob(at, new(size * 1.3f, 0.1f, size * 1.2f), 0.3f).Paint(Rgb(0x586070)).Blob(at, new(size, size * kit.Dice(1, 2), size), 0.3f, 0);
        }
        return kit;
    });

    private static readonly Model gantry = new(() =>
    {
        var kit = new MeshKit(2066).Paint(Navy).Cuboid(0, 3.6f, 0, 7.6f, 1.5f, 0.24f);
        kit.Repeat(2, 7.6f, (x, _) => kit.Paint(Iron).Cuboid(x, 0, 0, 0.3f, 5.2f, 0.3f).Shine(Red * 1.4f).Blob(new(x, 5.45f, 0), new(0.55f), 0));
        // Twelve stripes of 0.62 make 7.44, a little more than the 7.3 between the posts, so they
        // run into them without a gap. Their top meets the beam's underside at 3.6.
        kit.Repeat(12, 0.62f, (x, i) => kit.Paint(i % 2 == 0 ? Red : Paper).Cuboid(x, 3.36f, 0, 0.62f, 0.24f, 0.3f));
        // The letters stand 0.02 before the beam, on the +Z side alone. Scenery turns the gantry
        // by 180, so they are read from -Z.
        return kit.Shine(LampLight).Letters("TOLL", new(0, 4.35f, 0.14f), 1.1f);
    }, tall: true);

    private static readonly Model farSign = Lettering.Board("GREAT LULL/STRAIGHT ON", Navy, Paper);

    private static readonly Model stop = Lettering.Stencil("STOP", 1.5f, Paper * 0.85f), pay = Lettering.Stencil("PAY", 1.5f, Paper * 0.85f);

    /// <summary>An arrow on the road, which points to +Z.</summary>
    public static readonly Model PaintedArrow = new(() => new MeshKit(2070).Paint(Mustard, 0).Cuboid(0, 0, -0.7f, 0.5f, 0.035f, 1.6f)
        .Blade(new(-0.8f, 0.035f, 0), new(0.8f, 0.035f, 0), new(0, 0.035f, 1.2f)));

    /// <summary>A post, and the rope to the next one, 1.5 metres on.</summary>
    private static readonly Model stanchion = new(() => new MeshKit(2071).Paint(Brass).Column(0, 0, 0, 0.06f, 0.2f).Column(0, 0, 0, 0.95f, 0.04f)
        .Blob(new(0, 1, 0), new(0.15f), 0, 0).Paint(Red).Rod(new(0, 0.9f, 0), new(0, 0.65f, 0.75f), 0.035f)
        .Rod(new(0, 0.65f, 0.75f), new(0, 0.9f, 1.5f), 0.035f));

    private static readonly Model luggage = new(() =>
    {
        var kit = new MeshKit(2072);
        // The cast gives the list a type, which a bare collection expression lacks. The three
        // cases shrink upwards, from 0.85 to 0.71 and 0.57 wide, and the strap is slightly higher
        // and deeper than its case, so it shows.
        foreach (var (i, colour) in ((Vector3[])[Leather, Teal, Olive]).Index())
            using (kit.At(new(0, i * 0.26f, 0), new(0, kit.Dice(-30, 30), 0)))
                kit.Paint(colour).Cuboid(0, 0, 0, 0.85f - i * 0.14f, 0.26f, 0.55f - i * 0.07f, 0.04f)
                    .Paint(Charcoal).Cuboid(0, 0, 0, 0.08f, 0.27f, 0.57f - i * 0.07f);
        return kit;
    });

    private static readonly Model litter = new(() =>
    {
        var kit = new MeshKit(2073);
        for (int i = 0; i < 70; i++)
        {
            // The power crowds the tickets inwards: a draw of 0.5 gives 2.3, not 3.5. With the 1.6
            // added below, a clear circle is left in the middle and the furthest ticket lies at
            // 8.6.
            float far = MathF.Pow(kit.Dice(0, 1), 1.6f) * 7;
            var at = Vector3.Transform(Vector3.UnitZ * (1.6f + far), Euler.Of(kit.Dice(95, 190)));
            using (kit.At(at, new(0, kit.Dice(0, 180), 0))) kit.Paint(i % 3 == 0 ? Mustard : Paper).Cuboid(0, 0, 0, 0.11f, 0.035f, 0.22f);
        }
        return kit;
    });

    /// <summary>The Tollman has had 31 years to word them.</summary>
    private static readonly Model[] reminders = [.. ((string[])["HAVE YOUR/FARE READY", "THE EXACT/FARE", "NO NOTES", "NO BUTTONS", "NO EXCUSES"])
        .Select(words => Lettering.Board(words, Navy, Paper))];

    private static void Scenery(Site site)
    {
        // The index pairs a place with a board, so a sixth place without a sixth board would run
        // past the end of reminders. The boards follow one another from west to east.
        foreach (var (index, (x, z)) in new[] { (-29.4f, -25.2f), (-25.4f, -24.2f), (-12, -20.4f), (-9.4f, -18.6f), (-7.6f, -15.6f) }.Index())
            site.Put(reminders[index], x, z, 150);
        // Decorate measures its lift from the ground, so the height of the land is taken off to
        // bring the water to SeaLevel. Over ground at -6 the lift would be 1.8.
        site.Decorate(strait, new(0, 30), 0, lift: SeaLevel - site.Land.Height(0, 30)).CastsShadow = false;
        // Takes SeaLevel as it is, with no height of the land taken off.
        site.Ground.Emits(spray, 14, new(0, SeaLevel, 30), always: true, push: new(1.5f, 0, 0), extent: new(30, 0, 20));
        site.Ground.Emits(tickets, 7, new(-8, 1, 4), always: true, push: new(5, 0.1f, -1.5f), extent: new(12, 1.6f, 26));
        site.Hum("surf", 0, -2, 30, far: 22);

        Span(site, gantry, 16.4f, 180);
        site.Mark(litter, -5, 12.6f, turn: 0);
        site.Mark(pay, 0, 9.8f);
        site.Mark(stop, 0, -8.6f);
        // The step of 1.5 is the length of the rope in the stanchion model, which ends where the
        // next post stands. Change both or the ropes miss their posts.
        for (int i = 0; i < 8; i++) site.Decorate(stanchion, new(-8.3f, -3.8f + i * 1.5f), 0);
        // The turn is derived from X, so that the piles don't all face one way: -10.8 gives -432,
        // which is -72, and -10.2 gives -48.
        foreach (var (x, z) in new[] { (-10.8f, 6.6f), (-10.7f, 3.4f), (-10.2f, -4.6f), (10.6f, 1.6f), (-20.6f, -17.4f) })
            site.Decorate(luggage, new(x, z), x * 40);
        site.Put(Stock.Deckchair, -11.6f, 5, 80);
        site.Put(Stock.Washing, -13, 8, 20);
        site.Put(Stock.TicketPost, -6.6f, -8.6f, 150);
        site.Put(Stock.Flag, 6.6f, 14.6f);

        // The traffic has waited as long.
        site.Put(Stock.Jeep, 11.4f, -2.6f, 350);
        site.Put(Stock.Barrow, 3.4f, -15.4f, 35);
        site.Put(Stock.TrafficCone, 4.6f, -10);
        site.Put(Stock.TrafficCone, 6.4f, -9.2f);
    }
}
