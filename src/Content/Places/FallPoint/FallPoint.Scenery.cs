/*
 * Models for the crash site's wood, customs queue and baggage carousel, and the code that sets
 * them out. Furnish is the way in: Build calls it once the wreck stands, and it runs Baggage and
 * Customs before it scatters the rest. Both keep their sets visible through KeepInView, which has
 * to happen before Build plants the forest. The static fields are initialised from top to bottom,
 * so a field that reads another, as Trees reads snapped and clothes, must stay below it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What the cases held, all over a wood whose tops the wings took off.</summary>
internal sealed partial class FallPoint
{
    private static readonly Model[] snapped = Stock.Variants(2, i => new(() =>
    {
        // Stump, splinters and fallen top all take their height from here: 0.9 for the first
        // variant, 1.5 for the second.
        float high = 0.9f + i * 0.6f;
        var kit = new MeshKit(333 + i).Paint(Bark, 0.1f).Lathe(6, (0, 0.36f), (0.3f, 0.24f), (high, 0.21f));
        kit.Around(5, _ => kit.Paint(Heartwood, 0.1f).Tube(new(0, high, 0.11f), new(0, high + kit.Dice(0.2f, 0.7f), 0.16f), 0.1f, 0, 3));
        return kit.Add(Woodland.Fir(i, 3.6f, 4), new(0, high, 0.2f), new(96 + i * 9, 0, 0));
    }, tall: true, shade: 1.2f) { Solid = new(0.6f, 1.5f, 2.8f), SolidAt = new(0, 0, 1.15f) });

    /// <summary>
    /// Teal and Mustard become trousers, the other three shirts. Customs and Furnish pick by index,
    /// 1 to 3 and modulo 5, so a shorter list would break them.
    /// </summary>
    private static readonly Model[] clothes = [.. ((Vector3[])[Red, Teal, Linen, Pink, Mustard])
        .Select((colour, i) => new Model(() => i is 1 or 4 ? Trousers(colour) : Shirt(colour)))];

    /// <summary>On its back, as it fell out of a case: one sleeve over the chest.</summary>
    private static MeshKit Shirt(Vector3 colour)
    {
        var kit = new MeshKit(336).Rough(0.015f).Paint(colour, 0.07f);
        // The torso is lofted upright and laid on its back by the quarter turn. The sleeves come
        // after the scope closes, so their points are in ground coordinates.
        using (kit.At(new(0, 0.03f, 0), new(90, 0, 0)))
            kit.Loft(6, new(-0.40f, 0.56f, 0.10f), new(-0.2f, 0.46f, 0.2f, X: 0.03f), new(-0.04f, 0.46f, 0.1f), new(0.16f, 0.54f, 0.2f),
                new(0.3f, 0.2f, 0.12f));
        // One sleeve lies straight out. The other is two tubes that share the elbow at x -0.42;
        // its forearm climbs to 0.14 to clear the chest.
        kit.Tube(new(0.16f, 0.05f, 0.17f), new(0.5f, 0.04f, -0.02f), 0.1f, 0.08f, 5)
            .Tube(new(-0.16f, 0.05f, 0.17f), new(-0.42f, 0.06f, -0.06f), 0.1f, 0.08f, 5)
            .Paint(colour * 1.08f).Tube(new(-0.42f, 0.07f, -0.06f), new(-0.06f, 0.14f, -0.16f), 0.08f, 0.07f, 5)
            .Paint(colour * 0.7f).Tube(new(0.48f, 0.04f, -0.01f), new(0.55f, 0.04f, -0.05f), 0.085f, 0.085f, 5)
            .Tube(new(-0.08f, 0.135f, -0.155f), new(0, 0.14f, -0.18f), 0.075f, 0.075f, 5);
        foreach (int side in (int[])[-1, 1])
            kit.Paint(Vector3.Lerp(colour, Paper, 0.55f)).Tube(new(side * 0.02f, 0.13f, 0.12f), new(side * 0.1f, 0.1f, 0.32f), 0.03f, 0.045f, 4);
        return kit.Stand().Occlude(0.6f, 0.2f);
    }

    private static MeshKit Trousers(Vector3 colour)
    {
        var kit = new MeshKit(337).Rough(0.015f).Paint(colour, 0.07f);
        // As with the shirt, only the lofted part is laid down by a turn; the legs are drawn flat,
        // one straight and one bent at x -0.26.
        using (kit.At(new(0, 0.04f, 0), new(90, 0, 0))) kit.Loft(6, new(0.06f, 0.46f, 0.12f), new(0.2f, 0.4f, 0.2f), new(0.36f, 0.36f, 0.14f));
        return kit.Tube(new(0.1f, 0.05f, 0.12f), new(0.17f, 0.06f, -0.54f), 0.12f, 0.09f, 5)
            .Tube(new(-0.1f, 0.05f, 0.12f), new(-0.26f, 0.07f, -0.22f), 0.12f, 0.1f, 5).Paint(colour * 1.08f)
            .Tube(new(-0.26f, 0.08f, -0.22f), new(0.02f, 0.14f, -0.46f), 0.1f, 0.085f, 5)
            .Paint(colour * 0.62f).Cuboid(0, 0.05f, 0.36f, 0.36f, 0.08f, 0.05f).Stand().Occlude(0.6f, 0.2f);
    }

    /// <summary>
    /// Build hands this both to Forest and to Dress. Firs and long grass are listed twice, which
    /// doubles their share wherever entries are drawn evenly.
    /// </summary>
    internal static readonly Flora Trees = Flora.Meadow with
    {
        Trees = [.. Stock.Firs, .. Stock.Firs, .. Stock.Spruces, Stock.Birches[0]], Hedge = Stock.Thickets, High = snapped,
        Low = [Stock.LongGrass, Stock.Bracken, Stock.Foxgloves, Stock.LongGrass], Litter = [.. clothes, .. Stock.Papers, .. Stock.Twigs],
        Patches = [GroundCover.Litter],
    };

    private static readonly Model wheels = Stock.Low(() => new MeshKit(338).Paint(Tyre).Rod(new(-0.6f, 0.55f, 0), new(-0.2f, 0.55f, 0), 0.55f, 10)
        .Rod(new(0.2f, 0.55f, 0), new(0.6f, 0.55f, 0), 0.55f, 10).Paint(Steel).Rod(new(-0.64f, 0.55f, 0), new(0.64f, 0.55f, 0), 0.22f, 8)
        .Rod(new(0, 0.55f, 0), new(0, 1.5f, -1.1f), 0.12f, 6), 1.3f, 1, 1.2f);

    private static readonly Model raft = Stock.Low(() =>
    {
        var kit = new MeshKit(339).Paint(Mustard * 0.8f).Column(0, 0, 0, 0.08f, 1.2f, 8);
        // An octagon 1.2 from its centre has sides of about 0.99. The tubes are 1.12 long, so
        // neighbours overlap and leave no gaps at the corners.
        return kit.Around(8, _ => kit.Paint(Orange).Rod(new(-0.56f, 0.25f, 1.2f), new(0.56f, 0.25f, 1.2f), 0.26f, 6));
    }, 2.4f, 0.5f, 2.4f);

    private static readonly Model help = Lettering.Stencil("HELP", 1.3f, Paper * 0.9f), exit = Lettering.Board("EXIT", Rgb(0x3C9058), Paper);

    private static readonly Vector3 declared = Rgb(0xB84438), undeclared = Rgb(0x3C9058);

    /// <summary>Five metres of it, along Z, to the edge of the wood.</summary>
    private static readonly Model[] carpets = [.. ((Vector3[])[declared, undeclared]).Select(colour => new Model(() =>
    {
        var kit = new MeshKit(340);
        return kit.OnGround(() =>
        {
            // The coloured strip is 0.2 smaller each way, which leaves a pale border of 0.1. Strip
            // and arrows sit 0.008 apart in height, so that the layers do not flicker through each
            // other.
            kit.Paint(Paper * 0.9f).Mark(default, 1.5f, 5.3f).Paint(colour, 0.02f).Mark(new(0, 0, 0.008f), 1.3f, 5.1f).Paint(Paper);
            for (float y = -1.5f; y < 2; y += 1.5f) kit.Face(new(-0.3f, y + 0.2f, 0.016f), new(0, y - 0.3f, 0.016f), new(0.3f, y + 0.2f, 0.016f));
        }, 0.07f);
    }))];

    private static readonly Model toDeclare = Lettering.Board("GOODS TO/DECLARE", declared, Paper),
        nothing = Lettering.Board("NOTHING TO/DECLARE", undeclared, Paper);

    /// <summary>Whoever walked away from the crash still chose a queue.</summary>
    private static void Customs(Site site)
    {
        site.Put(toDeclare, 20.2f, -1.6f, 140);
        site.Put(nothing, 22.6f, 0.8f, 140);
        site.Mark(carpets[0], 22.2f, -3.8f, 135);
        site.Mark(carpets[1], 24.6f, -1.4f, 135);
        site.Reserve(new(22.2f, -3.8f), 1.6f);
        site.Reserve(new(24.6f, -1.4f), 1.6f);
        site.Put(Stock.Table, 22.4f, -1.6f, 135);
        site.Lantern(22.4f, -1.6f, lift: 0.8f, reach: 6);
        site.Put(Stock.Stool, 21.4f, -0.8f);
        KeepInView(site, new(22.2f, -3.8f));
        KeepInView(site, new(24.6f, -1.4f));
        for (int i = 0; i < 3; i++) site.Mark(clothes[i + 1], 24.8f + i * 0.9f, -6 - i * 0.4f, i * 70);
    }

    private static readonly Model carousel = Stock.Low(() => new MeshKit(342).Paint(Steel)
        .Lathe(16, (0, 1.6f), (0.4f, 1.6f), (0.5f, 1.75f), (0.55f, 1.75f), (0.55f, 0.7f))
        .Paint(Navy).Lathe(10, (0.5f, 0.7f), (1.5f, 0.5f), (1.55f, 0.02f)).Paint(Mustard).Column(0, 1.5f, 0, 0.12f, 0.12f, 6), 3.2f, 0.6f, 3.2f),
        cases = new(() =>
        {
            var kit = new MeshKit(343);
            Vector3[] colours = [Red, Teal, Leather, Mustard, Navy, Pink, Leather];
            return kit.Around(7, i =>
            {
                // At 1.2 from the centre the carousel's slope, which falls from 0.7 to 0.5 between
                // 0.5 and 1.5, is 0.56 high: the bags rest on it.
                using (kit.At(new(0, 0.56f, 1.2f), new(0, kit.Dice(-25, 25), 0)))
                    kit.Paint(colours[i]).Cuboid(0, 0, 0, 0.62f, i % 2 == 0 ? 0.26f : 0.5f, i % 2 == 0 ? 0.46f : 0.24f, 0.04f)
                        .Paint(Charcoal).Cuboid(0, i % 2 == 0 ? 0.26f : 0.5f, 0, 0.2f, 0.05f, 0.05f);
            });
        }), reclaim = Lettering.Board("BAGGAGE/RECLAIM", Navy, Mustard);

    /// <summary>Everything has arrived, which had not happened before.</summary>
    private static void Baggage(Site site)
    {
        site.Searched(site.Put(carousel, -22.2f, -13.4f), "UnclaimedBags", "Belongings");
        site.Bar(Region.Circle(-23.4f, -11.8f, 1.6f)); // no way leads round it
        // The bags are a model of their own, so they can turn while the carousel stands still.
        site.Decorate(cases, new(-22.2f, -13.4f), 0).Object.Add<RotateObj>(spin => spin.RotationSpeed = 9);
        site.Put(reclaim, -19.6f, -9.8f, 140).WithRemarks("Verb/Read", "Baggage");
        site.Lamp(-21, 2.4f, -15, new(3.6f, 2.8f, 1.6f), 7);
        KeepInView(site, new(-22.2f, -13.4f));
    }

    /// <summary>Nothing tall grows between it and the viewer, who looks from the south-east.</summary>
    private static void KeepInView(Site site, Vector2 at)
    {
        // Steps of 2.6, 4.4 and 6.2 along the unit diagonal reserve three circles. They are 1.8
        // apart with a radius of 1.9, so they overlap into one clear strip.
        for (float before = 2.6f; before < 6.5f; before += 1.8f) site.Reserve(at + new Vector2(0.707f, -0.707f) * before, 1.9f);
    }

    private static void Furnish(Site site)
    {
        Baggage(site);
        Customs(site);
        site.Mark(Aircraft.TornFloor, -2.4f, 4.3f);
        site.Take(-5, 4, 3.6f);
        site.Take(1, 4, 3.6f);
        site.Put(exit, 4.6f, 8.6f, 170);
        site.Put(wheels, -14.6f, -15.4f, 50);
        site.Put(raft, 12.4f, -3);
        site.Mark(help, 2.6f, -3.6f, 135);
        foreach (float along in (float[])[-1.6f, 0, 1.6f]) site.Take(2.6f + along, -3.6f + along, 1.5f);
        site.Mark(Stock.Scorch, 8.4f, 18.4f, 0, 3.4f);
        site.Paint(GroundCover.Earth, Region.Way(2, new(-4, -17), new(2, -14), new(8, -12)).Ragged(0.6f));
        foreach (var (i, (x, z)) in new[] { (-32f, -3.6f), (-32, 8), (-25, 12), (-18, 12.4f), (-6, 12), (-2.6f, -14.6f), (-7, -4.4f) }.Index())
            site.Put(snapped[i % 2], x, z, 40 + i * 9);
        // The sine scatters the clothes up to 3.4 either side of z 1, alike on each visit. Numbers
        // 6 to 11, at x -9.6 to 4.9, move down by 5 to miss the cabin's seat rows.
        for (int i = 0; i < 16; i++) site.Mark(clothes[i % 5], -27 + i * 2.9f, 1 + MathF.Sin(i * 2.3f) * 3.4f - (i is > 5 and < 12 ? 5 : 0), i * 77);
    }
}
