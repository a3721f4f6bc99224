/*
 * Builds and furnishes two rooms on opposite sides of the corridor: the theatre in the west and
 * maternity in the east. The models are static fields drawn by lambdas, and Theatre and Maternity
 * place them when Build calls them. Maternity also takes its cots and kittens from arrays declared
 * elsewhere in the class and pairs them by index. Both rooms light themselves with colours other
 * than neon, so HangTubes adds no tubes for them.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>It is a theatre, and somebody has taken that at its word. Opposite, cats are born.</summary>
internal sealed partial class PortLullGeneral
{
    /// <summary>Twelve metres of red velvet for the wall, open in the middle.</summary>
    private static readonly Model proscenium = new(() =>
    {
        var velvet = Rgb(0xA03438);
        var kit = new MeshKit(2352).Paint(velvet * 0.9f, 0.03f).Cuboid(0, 2, 0.2f, 11.4f, 0.36f, 0.1f);
        // Twelve pennants at 0.95 make up the 11.4 of the pelmet above, and a width of 0.94 leaves
        // a narrow gap between them.
        kit.Repeat(12, 0.95f, (x, _) => kit.Paint(velvet, 0.06f).Blade(new(x - 0.47f, 2.02f, 0.27f), new(x + 0.47f, 2.02f, 0.27f),
            new(x, 1.66f, 0.27f))
            .Paint(Brass).Blob(new(x, 1.65f, 0.27f), new(0.1f), 0, 0));
        return kit.Both(() =>
        {
            // Folds run inwards from x = 5.55 to 4.35. Every second one is darker and set back
            // from 0.3 to 0.22, which makes the flat boxes read as pleats.
            for (int fold = 0; fold < 7; fold++)
                kit.Paint(velvet * (fold % 2 == 0 ? 1 : 0.78f), 0.03f)
                    .Cuboid(5.55f - fold * 0.2f, 0.06f, fold % 2 == 0 ? 0.3f : 0.22f, 0.2f, 2, 0.12f);
            kit.Paint(Brass).Cuboid(4.95f, 0.95f, 0.32f, 1.45f, 0.1f, 0.14f);
        });
    });

    /// <summary>Seven lamps behind tin shells.</summary>
    private static readonly Model footlights = new(() =>
    {
        var kit = new MeshKit(2353).Paint(PlankDark).Cuboid(0, 0.05f, 0, 6.6f, 0.06f, 0.3f);
        return kit.Repeat(7, 0.95f, (x, _) => kit.Paint(Brass).Cuboid(x, 0.1f, -0.1f, 0.4f, 0.24f, 0.05f, 0.02f).Shine(LampLight)
            .Blob(new(x, 0.2f, 0.02f), new(0.2f), 0, 0));
    });

    /// <summary>
    /// The pairs given to Lathe are height, then radius: a foot 0.24 wide narrows to a pole of
    /// 0.03. The red band has a radius of 0.37, just beyond the shade's 0.36, so that it shows
    /// around the rim.
    /// </summary>
    private static readonly Model standardLamp = Stock.Low(() => new MeshKit(2354).Paint(Brass)
        .Lathe(8, (0, 0.24f), (0.06f, 0.2f), (0.09f, 0.03f), (1.4f, 0.03f))
        .Shine(LampLight, 0.8f).Lathe(9, (1.3f, 0.36f), (1.75f, 0.2f), (1.76f, 0.02f)).Paint(Red)
        .Column(0, 1.27f, 0, 0.05f, 0.37f, 9), 0.4f, 1.7f, 0.4f);

    /// <summary>Washed, hung up, and looked at.</summary>
    private static readonly Model fishLine = new(() =>
    {
        Vector3[] scales = [Teal, Orange, Rgb(0x7CA8C0), Pink, Mustard];
        var kit = new MeshKit(2355).Paint(Linen).Rod(new(-5.6f, 2, 0.2f), new(5.6f, 2, 0.2f), 0.015f);
        return kit.Repeat(13, 0.85f, (x, i) =>
        {
            // The remainder is taken before the product, so lines end at 1.62, 1.52 or 1.42.
            // Lengths repeat after 3 and colours after 5, so no two of the 13 fish match in both.
            float low = 1.62f - i % 3 * 0.1f;
            kit.Paint(Linen).Rod(new(x, 2, 0.2f), new(x, low, 0.2f), 0.01f).Paint(scales[i % 5], 0.04f)
                .Blob(new(x, low - 0.12f, 0.2f), new(0.2f, 0.34f, 0.08f), 0, 1)
                .Blade(new(x - 0.12f, low - 0.4f, 0.2f), new(x + 0.12f, low - 0.4f, 0.2f), new(x, low - 0.2f, 0.2f));
        });
    });

    /// <summary>A ball of wool, as far as it has got.</summary>
    private static readonly Model wool = new(() =>
    {
        var kit = new MeshKit(2356).Paint(Red, 0.05f).Blob(new(0, 0.2f, 0), new(0.3f), 0.03f, 1);
        Vector3 last = new(0, 0.08f, 0);
        for (int i = 1; i < 16; i++)
        {
            // The sway grows over the first metre, so the thread leaves the ball almost straight:
            // the last factor is 0.2 at i = 1 and stays at 1 from i = 5.
            var next = new Vector3(i * 0.2f, 0.08f, MathF.Sin(i * 0.9f) * 0.35f * MathF.Min(1, i * 0.2f));
            kit.Rod(last, next, 0.018f, 3);
            last = next;
        }
        return kit;
    });

    /// <summary>One for each, by size.</summary>
    private static readonly Model saucers = new(() =>
    {
        var kit = new MeshKit(2357);
        return kit.Repeat(5, 0.42f, (x, i) =>
        {
            // At moves the origin to this saucer and the using puts it back, so offsets don't add
            // up from one to the next. Milk stays 0.02 inside the rim: index 3 has radii 0.14 and
            // 0.16.
            using (kit.At(new(x, 0.06f, 0))) kit.Paint(Teal).Lathe(9, (0, 0.08f), (0.05f, 0.1f + i * 0.02f)).Paint(Ivory, 0)
                .Column(0, 0.04f, 0, 0.012f, 0.08f + i * 0.02f, 9);
        });
    });

    private static void Theatre(Site site)
    {
        // The velvet is modelled on the positive z side, so half a turn makes it face south from
        // the wall into the room. The fish line in Maternity is turned for the same reason.
        site.Decorate(proscenium, new(-20, 16), 180);
        site.Decorate(footlights, new(-19.4f, 8.7f), 0);
        site.Lamp(-19.4f, 0.7f, 9.4f, warm * 0.45f, 5);
        site.Put(Stock.Trolley, -20, 11, 90);
        site.Put(Stock.Drip, -21.4f, 12);
        foreach (float x in (float[])[-20, -16.6f]) site.Put(Stock.Seats[0], x, 7, 0);
        site.Put(Stock.LabBench, -24, 15.2f);
        site.Put(HospitalSquare.Doctor, -24, 14.1f, 0, Idles.Stir); // he has been washing his hands
        site.Put(Stock.LabBench, -17, 15.2f);
        site.Put(Stock.Floodlight, -18, 13, 210);
        site.Lamp(-20, 2.2f, 11, new(2.6f, 3.2f, 3), 7);
        site.Container(Containers.MedicineCabinet, -25.4f, 9, "Theatre cabinet", 90, tier: 4);
        site.Glade("EmployeeHospital", new(-23, 8), 1);
    }

    /// <summary>The one warm room: a cat and four kittens, each with a chart.</summary>
    private static void Maternity(Site site)
    {
        // The limit has to stay within the length of cots and kittens, which both follow furs.
        for (int cot = 0; cot < 4; cot++)
        {
            var bed = site.Put(cots[cot], 18 + cot * 2.4f, 14.8f);
            // Chart names count from 1 while the arrays count from 0, so cot 0 reads KittenChart1.
            bed.WithRemarks("Verb/Read", $"KittenChart{cot + 1}");
            // The kitten is a part of its cot and is placed relative to it. The height is the top
            // of the mattress, 0.6 + 0.16 = 0.76, and has to follow any change to the cot.
            bed.Part("Kitten", kittens[cot]).Add<Grows>().Object.LocalPosition = new(0, 0.76f, 0);
        }
        site.Decorate(fishLine, new(22, 16), 180);
        site.Put(Stock.Armchair, 24.8f, 11.8f, 230);
        site.Put(standardLamp, 23.4f, 12.7f);
        site.Decorate(wool, new(24, 10.6f), 145);
        site.Decorate(saucers, new(20.4f, 12.6f), 180);
        var rug = site.Put(Stock.Rug, 22, 11, scale: 1.5f);
        // The cat is the first kitten's model enlarged, so a change to that mesh or its fur
        // changes her as well. Her position is relative to the rug.
        var mother = rug.Part("Cat", kittens[0]);
        (mother.LocalPosition, mother.LocalScale) = (new(0.2f, 0.04f, 0), new(1.3f));
        site.Lamp(23, 2, 12, warm, 9);
        HiddenPlans.Case(site, SceneName.Hospital, 27, 13.4f, 250);
        site.Glade("BlasterBlueprint_Hospital", new(26, 12), 0.8f);
        site.Glade("Maternity", new(20, 9), 1);
    }
}
