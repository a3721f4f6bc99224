/*
 * Builds the shapes of the fire, dryers, net, press, mill, still, garden bed and water collector
 * out of tubes, boxes, blobs and turned profiles. A public method returns a new MeshKit with the
 * standing part of a bench, while the public fields hold loose parts and plants as Models that are
 * handed a builder. A builder seeds its kit, sets a paint that holds for the shapes after it, and
 * adds the shapes; the standing parts end with Occlude. Numbers by which two parts meet are
 * repeated by hand, so a change to one has to be carried over to the other.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Crafting;

/// <summary>The benches that feed the hero. Each fits into a cell of two metres and faces +Z.</summary>
internal static class KitchenModels
{
    /// <summary>
    /// Has to stay above Ripe: static fields are set in the order of the text, and Ripen takes the
    /// colour by value, so further down the bamboo would get a zero vector.
    /// </summary>
    private static readonly Vector3 cane = Rgb(0xC2B45E);

    /// <summary>
    /// Meat has five pieces to match the five strings of MeatDryer; Sprout passes no fruit and so
    /// gets leaves alone.
    /// </summary>
    public static readonly Model Meat = new(() => Hung(5, Rgb(0x9E3B2E), 1.28f), loose: true), Catch = new(() => Hung(4, Tin, 1.05f), loose: true),
        Screw = new(PressScrew, loose: true), Sails = new(MillSails, loose: true), Bottles = new(FilledBottles, loose: true),
        Sprout = new(() => Crop(.2f, LeafLight, null), loose: true);

    /// <summary>
    /// The number is the height of the stem in metres, from which Crop also derives where leaves
    /// and fruit sit. The first colour is for the leaves, the second for the fruit.
    /// </summary>
    public static readonly (ItemName Item, Model Model)[] Ripe =
    [
        Ripen(ItemName.Food_Berries, .45f, Leaf, Berry), Ripen(ItemName.Food_Corn, 1, LeafLight, Mustard),
        Ripen(ItemName.Food_SweetPotato, .35f, LeafDark, Copper), Ripen(ItemName.Resources_SweetPotatoFiber, .7f, GrassDry, Sand),
        Ripen(ItemName.Resources_Herbs, .4f, Leaf, Violet), Ripen(ItemName.Resources_Chilli, .5f, LeafDark, Red),
        Ripen(ItemName.Resources_CocoaBeans, .8f, LeafDark, Leather), Ripen(ItemName.Resources_Bamboo, 1.4f, cane, LeafLight),
    ];

    public static MeshKit Bonfire()
    {
        var kit = new MeshKit(301);
        // The pairs given to Lathe are height and radius, here a low disc of ash that narrows from
        // .6 to .52.
        kit.Paint(Ash, .1f).Lathe(10, (0, .6f), (.03f, .52f));
        // Ten stones at 36 degrees close the ring. The even turns also get a log, which makes
        // five, leaning from the ring towards the middle.
        for (int i = 0; i < 10; i++)
            using (kit.At(default, new(0, i * 36, 0)))
            {
                kit.Paint(Sand * .85f, .12f).Blob(new(0, .08f, .6f), new(.34f, .26f, .26f), .2f, 0);
                if (i % 2 == 0) kit.Paint(BarkDark, .15f).Tube(new(0, .05f, .42f), new(0, .3f, .03f), .06f, .05f, 5);
            }
        // The poles stand at 60, 180 and 300 degrees. Their tops lie .1 beyond the axis, so they
        // cross at a height of about 1.39, just above where the iron that holds the pot begins.
        for (int i = 0; i < 3; i++)
            using (kit.At(default, new(0, i * 120 + 60, 0))) kit.Paint(cane).Tube(new(0, 0, .85f), new(0, 1.55f, -.1f), .04f, .03f, 5);
        kit.Paint(Iron).Tube(new(0, 1.35f, 0), new(0, .85f, 0), .012f, .012f, 3).Paint(Pitch).Lathe(8, (.55f, .13f), (.65f, .23f), (.85f, .2f));
        return kit.Occlude(.5f, .3f);
    }

    public static MeshKit MeatDryer()
    {
        var kit = new MeshKit(302).Paint(cane);
        kit.Both(() => kit.Tube(new(.8f, 0, .5f), new(.8f, 1.7f, -.08f), .04f, .035f, 5)
            .Tube(new(.8f, 0, -.5f), new(.8f, 1.7f, .08f), .04f, .035f, 5));
        kit.Tube(new(-.95f, 1.5f, 0), new(.95f, 1.5f, 0), .035f, .035f, 5).Tube(new(-.85f, .45f, .35f), new(.85f, .45f, .35f), .03f, .03f, 5);
        // The strings hang at x = -.56, -.28, 0, .28 and .56, the same steps that Hung uses.
        // Change both or the meat leaves its strings.
        for (int i = 0; i < 5; i++) kit.Paint(Linen).Tube(new(i * .28f - .56f, 1.5f, 0), new(i * .28f - .56f, 1.25f, 0), .012f, .012f, 3);
        return kit.Paint(Sacking).Lathe(8, (0, .22f), (.22f, .28f)).Paint(Linen).Lathe(8, (.22f, .24f), (.28f, .05f)).Occlude(.5f, .3f);
    }

    /// <summary>A trough of sea water, into which the net hangs from two poles. It stands on any ground.</summary>
    public static MeshKit Net()
    {
        // Surface is the height of the water, Side and End are half the width and half the length
        // of the trough. Boards, bands, cords and floats are placed by them.
        const float Surface = .28f, Side = .27f, End = .76f;
        var kit = new MeshKit(303).Paint(Water * .86f).Box(new(0, Surface / 2, 0), new(2 * End, Surface, 2 * Side))
            .Paint(Water * .62f).Box(new(.1f, Surface, 0), new(1, .006f, .3f));
        kit.Paint(Plank, .06f);
        for (int board = 0; board < 2; board++)
            foreach (int side in (int[])[1, -1])
            {
                // Boards .17 high at .1 and .28 leave a gap of .01 and reach up to .365, so the
                // rim stands .085 above the water.
                float height = .1f + board * .18f;
                // The long boards are .06 longer than the trough so that they end flush with the
                // outer faces of the short ones, at .79.
                kit.Box(new(0, height, side * Side), new(2 * End + .06f, .17f, .06f), .015f).Box(new(side * End, height, 0), new(.06f, .17f, 2 * Side), .015f);
            }
        kit.Paint(Iron).Both(() => kit.Box(new(.46f, .19f, 0), new(.06f, .38f, 2 * Side + .1f), .01f));
        kit.Paint(cane).Both(() => kit.Tube(new(.72f, 0, -.1f), new(.68f, 1.5f, -.1f), .045f, .035f, 5));
        kit.Tube(new(-.82f, 1.4f, -.1f), new(.82f, 1.4f, -.1f), .03f, .03f, 5);
        for (int i = 0; i < 6; i++)
        {
            // Six meshes of .21 run from -.63 to .63. In each, two cords cross from the rail down
            // to the water, and one level cord is added at a height that grows by .16, from .44 to
            // 1.24.
            float x = i * .21f - .63f;
            kit.Paint(Teal * .8f).Tube(new(x, 1.4f, -.1f), new(x + .21f, Surface, 0), .016f, .016f, 3)
                .Tube(new(x + .21f, 1.4f, -.1f), new(x, Surface, 0), .016f, .016f, 3)
                .Tube(new(-.63f, .44f + i * .16f, -.03f), new(.63f, .44f + i * .16f, -.03f), .012f, .012f, 3)
                .Paint(Orange).Blob(new(x + .1f, Surface + .03f, .03f), new(.13f), 0, 0);
        }
        return kit.Paint(Orange).Blob(new(.3f, Surface + .02f, .16f), new(.2f, .05f, .08f), 0, 0).Blob(new(.43f, Surface + .06f, .16f), new(.05f, .12f, .04f), 0, 0)
            .Occlude(.5f, .3f);
    }

    public static MeshKit Juicer()
    {
        var kit = new MeshKit(304).Paint(PlankDark);
        kit.Box(new(0, .3f, 0), new(1.2f, .1f, .9f), .02f).Box(new(0, 1.32f, 0), new(1.2f, .14f, .2f), .02f);
        kit.Both(() => kit.Box(new(.52f, .66f, 0), new(.14f, 1.32f, .16f), .02f).Box(new(.52f, .07f, 0), new(.16f, .14f, .9f)));
        // The barrel stands on the bed, whose top is at .35. The hoops are a little wider than the
        // barrel at their height, or they would vanish in it.
        kit.Paint(Plank).Lathe(10, (.35f, .33f), (.92f, .35f)).Paint(Iron).Lathe(10, (.45f, .35f), (.5f, .35f)).Lathe(10, (.78f, .36f), (.83f, .36f))
            .Paint(Steel).Tube(new(0, .38f, .3f), new(0, .33f, .62f), .04f, .04f, 5);
        // The pail reaches from z = .52 to .84, so the spout, which ends at .62 and a height of
        // .33, opens above it.
        using (kit.At(new(0, 0, .68f))) kit.Paint(Tin).Lathe(8, (0, .13f), (.24f, .16f)).Paint(Orange).Lathe(8, (.24f, .14f), (.25f, .14f));
        for (int i = 0; i < 3; i++) kit.Paint(Orange).Blob(new(-.4f + i * .07f, .42f, .3f + i % 2 * .1f), new(.14f), 0, 0);
        return kit.Occlude(.6f, .35f);
    }

    public static MeshKit Mill()
    {
        var kit = new MeshKit(305);
        // At the height of the axle the roof has a radius of about .54, so of the axle, which ends
        // at z = .66, some .12 is left outside.
        kit.Paint(Sand * .9f, .1f).Lathe(8, (0, .78f), (.55f, .72f)).Paint(Plaster).Lathe(8, (.55f, .68f), (1.9f, .48f))
            .Paint(Red * .9f).Lathe(8, (1.85f, .6f), (2.2f, .46f), (2.6f, .03f))
            .Paint(PlankDark).Box(new(0, .45f, .68f), new(.42f, .9f, .12f), .02f).Tube(new(0, 2, .3f), new(0, 2, .66f), .06f, .06f, 6);
        return kit.Paint(Linen).Blob(new(.62f, .2f, .66f), new(.36f, .46f, .34f), .1f, 0).Occlude(.6f, .4f);
    }

    public static MeshKit Distiller()
    {
        var kit = new MeshKit(306);
        using (kit.At(new(-.35f, 0, 0)))
            kit.Paint(Brick, .1f).Lathe(8, (0, .52f), (.45f, .5f)).Paint(Pitch).Box(new(0, .2f, .44f), new(.3f, .26f, .12f))
                .Paint(Copper).Lathe(10, (.45f, .36f), (.7f, .48f), (1, .38f), (1.15f, .14f), (1.3f, .2f), (1.5f, .05f));
        // Drawn outside the two frames, so it repeats their offsets: it leaves the still at x =
        // -.35 just under its tip and ends at x = .55, a hand's breadth of nothing above the last
        // copper ring, which reaches 1.24.
        kit.Tube(new(-.35f, 1.46f, 0), new(.55f, 1.25f, 0), .045f, .035f, 6);
        using (kit.At(new(.55f, 0, 0)))
        {
            kit.Paint(PlankDark).Lathe(9, (0, .26f), (.35f, .31f), (.7f, .27f));
            for (int i = 0; i < 5; i++) kit.Paint(Copper).Lathe(8, (.74f + i * .11f, .14f), (.77f + i * .11f, .19f), (.8f + i * .11f, .14f));
        }
        using (kit.At(new(.55f, 0, .52f))) kit.Paint(Glass).Lathe(7, (0, .13f), (.22f, .15f), (.32f, .04f), (.4f, .04f));
        return kit.Occlude(.6f, .35f);
    }

    /// <summary>Edged with logs, planks or bricks.</summary>
    public static MeshKit Bed(int tier)
    {
        var kit = new MeshKit(307).Paint(Humus, .1f).Box(new(0, .11f, 0), new(1.6f, .22f, 1.6f));
        for (int i = -1; i <= 1; i++) kit.Paint(Humus * .8f).Tube(new(-.72f, .2f, i * .5f), new(.72f, .2f, i * .5f), .09f, .09f, 5);
        // One side is drawn and turned by quarters. With a tier other than 1, 2 or 3 the soil
        // stays without an edge.
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                if (tier == 1) kit.Paint(Bark, .1f).Tube(new(-.88f, .13f, .82f), new(.88f, .13f, .82f), .12f, .11f, 6);
                // A side brings one corner post; the four turns make the four corners.
                if (tier == 2) kit.Paint(Plank).Box(new(0, .16f, .84f), new(1.7f, .32f, .07f), .01f)
                    .Paint(PlankDark).Box(new(.84f, .24f, .84f), new(.13f, .48f, .13f), .02f);
                // Two courses of four bricks: i % 4 is the place in the course and i / 4, a whole
                // division, the course. Brick 0 lies at x = -.7, brick 4 above it at -.6, so that
                // the joints are offset.
                for (int i = 0; tier == 3 && i < 8; i++)
                    kit.Paint(Brick, .14f).Box(new(i % 4 * .42f - .7f + i / 4 * .1f, .1f + i / 4 * .2f, .84f), new(.4f, .19f, .17f), .015f);
            }
        return kit.Occlude(.5f, .3f);
    }

    /// <summary>A cloth over a barrel; the better ones have more of both.</summary>
    public static MeshKit Collector(int tier)
    {
        var kit = new MeshKit(308);
        // Tier 1 gives a half width of .67 and a height of 1.5, tier 3 gives .91 and 1.8. The
        // posts stand at .6 and so lean outwards.
        float span = .55f + tier * .12f, top = 1.35f + tier * .15f;
        var (post, cloth) = tier switch { 1 => (cane, Linen), 2 => (PlankDark, Paints.Sky), _ => (Iron, Copper) };
        // The four triangles of cloth meet in the middle at a height of 1, lower than their edges,
        // which makes a funnel over the barrel. Every other one is darker by 12 percent.
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
                kit.Paint(post).Tube(new(.6f, 0, .6f), new(span, top + .08f, span), .04f, .035f, 5)
                    .Paint(cloth * (1 - side % 2 * .12f))
                    .Blade(new(-span, top, span), new(span, top, span), new(0, 1, 0));
        // The third tier has two barrels at x = -.33 and .33. There tier % 3 is 0, which keeps the
        // widest radius at .32, so they stand side by side without cutting into each other.
        for (int i = 0; i < (tier == 3 ? 2 : 1); i++)
            using (kit.At(new(tier == 3 ? i * .66f - .33f : 0, 0, 0)))
                kit.Paint(tier == 1 ? Plank : Teal).Lathe(10, (0, .28f), (.4f, .32f + tier % 3 * .03f), (.8f, .29f))
                    .Paint(Water).Lathe(10, (.8f, .25f), (.81f, .25f)).Paint(Brass).Tube(new(0, .38f, .3f), new(0, .35f, .52f), .03f, .03f, 5);
        return kit.Occlude(.5f, .3f);
    }

    /// <summary>
    /// The middle of a piece lies .25 below top: for the meat at 1.03, with strings that end at
    /// 1.25. Its length is drawn between .45 and .6.
    /// </summary>
    private static MeshKit Hung(int count, Vector3 paint, float top)
    {
        var kit = new MeshKit(309).Sway(.03f);
        for (int i = 0; i < count; i++)
            kit.Paint(paint, .15f).Blob(new(i * .28f - .56f, top - .25f, .04f), new(.18f, kit.Dice(.45f, .6f), .08f), .15f, 0);
        return kit;
    }

    /// <summary>
    /// The origin is where the handles cross; the spindle reaches .65 down from it.
    /// </summary>
    private static MeshKit PressScrew() => new MeshKit(310).Paint(Iron).Tube(new(0, -.65f, 0), new(0, .06f, 0), .05f, .05f, 6)
        .Paint(Heartwood).Tube(new(-.45f, 0, 0), new(.45f, 0, 0), .035f, .035f, 5).Tube(new(0, 0, -.45f), new(0, 0, .45f), .035f, .035f, 5);

    private static MeshKit MillSails()
    {
        var kit = new MeshKit(311);
        // The arms stand at 30, 120, 210 and 300 degrees about the Z axis, with the hub at the
        // origin. The cloth lies to one side of its arm.
        for (int i = 0; i < 4; i++)
            using (kit.At(default, new(0, 0, i * 90 + 30)))
                kit.Paint(PlankDark).Box(new(0, .48f, .05f), new(.06f, .98f, .05f)).Paint(Linen).Box(new(.16f, .6f, .05f), new(.28f, .7f, .02f));
        return kit;
    }

    private static MeshKit FilledBottles()
    {
        var kit = new MeshKit(312).Paint(Paints.Sky * 1.3f);
        for (int i = 0; i < 3; i++)
            using (kit.At(new(i * .2f - .2f, 0, .6f + i % 2 * .1f))) kit.Lathe(6, (0, .07f), (.2f, .07f), (.27f, .025f), (.33f, .025f));
        return kit;
    }

    /// <summary>
    /// The builder captures height and colours, so the entries of Ripe differ in these alone.
    /// </summary>
    private static (ItemName, Model) Ripen(ItemName item, float height, Vector3 leaf, Vector3 fruit) =>
        (item, new(() => Crop(height, leaf, fruit), loose: true));

    /// <summary>
    /// Without a fruit colour the plant is bare of fruit. The height stretches the stem and the
    /// places of the leaves, but not the size of the fruit.
    /// </summary>
    private static MeshKit Crop(float height, Vector3 leaf, Vector3? fruit)
    {
        var kit = new MeshKit(313).Sway(.03f).Paint(leaf).Tube(default, new(0, height, 0), .025f, .015f, 4);
        // Leaves sit from .15 to .8 of the height and turn by 137 degrees, to 0, 137, 274, 51, 188
        // and 325, so none is right above another. The odd ones bear the three fruits.
        for (int i = 0; i < 6; i++)
            using (kit.At(new(0, height * (.15f + i * .13f), 0), new(0, i * 137, 0)))
            {
                kit.Paint(leaf, .12f).Blade(new(-.07f, 0, .03f), new(.07f, 0, .03f), new(0, .14f, .14f + height * .2f));
                if (fruit is { } paint && i % 2 == 1) kit.Paint(paint).Blob(new(0, .03f, .1f), new(.12f, .16f, .12f), 0, 0);
            }
        return kit;
    }
}
