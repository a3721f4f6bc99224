/*
 * Builds the shapes of the benches for wood, stone, cloth, medicine, hides and metal, and of the
 * generator. Carpentry, Sewing and Medical begin with Table and set their tools on its top, while
 * the others begin with an empty kit. The loose parts are Models of their own: Saw, Grindstone and
 * Wheel come from Disc with different measures, Hide from StretchedHide. Public methods return a
 * new kit that the caller may go on building, as these three do with that of Table.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Crafting;

/// <summary>The benches that turn what is gathered into materials.</summary>
internal static class WorkshopModels
{
    /// <summary>
    /// The teeth make the difference between a saw blade and a plain wheel; with 0 Disc adds none.
    /// </summary>
    public static readonly Model Saw = new(() => Disc(.3f, .015f, Steel, teeth: 14), loose: true),
        Grindstone = new(() => Disc(.3f, .14f, Sand * .9f, teeth: 0), loose: true),
        Wheel = new(() => Disc(.27f, .05f, Red * .8f, teeth: 0), loose: true),
        Hide = new(StretchedHide, loose: true);

    /// <summary>A top at the height of the hip, on four legs with a shelf between them.</summary>
    public static MeshKit Table(int seed, Vector3 top, Vector3 legs, float width = 1.7f)
    {
        var kit = new MeshKit(seed);
        // Three boards of .29 side by side, with their upper face at .89. What stands on the table
        // counts from there, so another height here means moving the tools of three benches.
        for (int i = -1; i <= 1; i++) kit.Paint(top, .07f).Box(new(0, .84f, i * .29f), new(width, .1f, .29f), .012f);
        // The legs stand .1 in from the ends, at .75 for the usual width of 1.7.
        float x = width / 2 - .1f;
        kit.Paint(legs).Both(() => kit.Box(new(x, .4f, .33f), new(.11f, .8f, .11f)).Box(new(x, .4f, -.33f), new(.11f, .8f, .11f)));
        return kit.Paint(legs * .9f).Box(new(0, .22f, 0), new(width - .2f, .05f, .7f));
    }

    public static MeshKit Carpentry()
    {
        var kit = Table(321, Plank, PlankDark);
        kit.Paint(Iron).Box(new(.1f, .895f, 0), new(.75f, .015f, .14f)).Paint(Red).Box(new(0, .94f, -.3f), new(1.6f, .1f, .05f), .01f)
            .Paint(Bark).Tube(new(-.92f, 1, 0), new(-.24f, 1, 0), .12f, .11f, 7);
        // Two layers of two boards: i / 2 is the layer, i % 2 the place in it. The lowest face is
        // at .255, just over the shelf, whose top is at .245. Dice shifts a board lengthwise so
        // that the pile looks untidy.
        for (int i = 0; i < 4; i++)
            kit.Paint(Heartwood, .1f).Box(new(kit.Dice(-.1f, .1f), .28f + i / 2 * .06f, i % 2 * .26f - .1f), new(1.3f, .05f, .22f));
        return kit.Paint(Heartwood * 1.1f).Blob(new(.5f, 0, .6f), new(.6f, .2f, .45f), .2f, 0).Occlude(.6f, .35f);
    }

    public static MeshKit Stonework()
    {
        var kit = new MeshKit(322).Paint(Stone, .08f).Box(new(0, .68f, 0), new(1.75f, .2f, .9f), .04f);
        kit.Paint(StoneDark).Both(() => kit.Box(new(.58f, .3f, 0), new(.42f, .6f, .75f), .03f));
        kit.Paint(Iron).Box(new(-.45f, .86f, 0), new(.22f, .18f, .18f)).Box(new(-.45f, 1, 0), new(.46f, .12f, .22f), .02f)
            .Tube(new(-.66f, 1.01f, 0), new(-.88f, 1.03f, 0), .055f, .01f, 5);
        foreach (float z in (float[])[-.14f, .14f]) kit.Paint(PlankDark).Box(new(.5f, .95f, z), new(.1f, .36f, .06f));
        // A pile of three blocks, .14 high in steps of .15; the middle one is shifted by .1.
        for (int i = 0; i < 3; i++) kit.Paint(Sand, .1f).Box(new(i % 2 * .1f - .05f, .08f + i * .15f, .3f), new(.4f, .14f, .22f), .015f);
        return kit.Occlude(.6f, .35f);
    }

    public static MeshKit Sewing()
    {
        var kit = Table(323, Heartwood, Pitch, 1.5f);
        // The foot of the machine rests on the table top at .89. The cloth is two pieces, one flat
        // on the top and one hanging at z = .45, just clear of the table's front edge at .435.
        kit.Paint(Pitch).Box(new(.15f, .91f, 0), new(.62f, .04f, .28f), .01f).Box(new(.36f, 1.07f, 0), new(.13f, .3f, .15f), .02f)
            .Tube(new(.42f, 1.22f, 0), new(-.12f, 1.22f, 0), .075f, .065f, 6).Box(new(-.1f, 1.14f, 0), new(.1f, .2f, .12f), .02f)
            .Paint(Brass).Box(new(.15f, 1.22f, .07f), new(.26f, .035f, .02f)).Paint(Red).Tube(new(.3f, 1.28f, 0), new(.3f, 1.39f, 0), .035f, .035f, 6)
            .Paint(Teal).Box(new(-.3f, .9f, .2f), new(.45f, .02f, .5f)).Box(new(-.3f, .72f, .45f), new(.45f, .38f, .02f));
        kit.Paint(Mustard).Tube(new(-.55f, .97f, -.38f), new(-.55f, .97f, .05f), .08f, .08f, 7);
        return kit.Paint(Linen).Tube(new(-.5f, .34f, .1f), new(.3f, .34f, .1f), .1f, .1f, 7).Occlude(.6f, .35f);
    }

    public static MeshKit Medical()
    {
        var kit = Table(324, Mint, Steel);
        // The front of the cabinet is at z = -.15. The two bars of the cross lie .005 and .006
        // before it, since surfaces in one plane would flicker.
        kit.Paint(Linen).Box(new(-.5f, 1.2f, -.28f), new(.6f, .62f, .26f), .02f).Box(new(0, .38f, 0), new(.6f, .26f, .4f), .02f)
            .Paint(Leaf).Mark(new(-.5f, 1.22f, -.145f), .3f, .09f).Mark(new(-.5f, 1.22f, -.144f), .09f, .3f)
            .Paint(Iron).Tube(new(.68f, .89f, -.1f), new(.68f, 1.5f, -.1f), .015f, .015f, 4)
            .Tube(new(.68f, 1.4f, -.1f), new(.45f, 1.4f, 0), .012f, .012f, 4);
        using (kit.At(new(.45f, 1.1f, 0)))
            kit.Paint(Slime).Lathe(7, (0, .06f), (.09f, .14f), (.2f, .05f)).Paint(Glass).Lathe(6, (.2f, .04f), (.36f, .04f));
        Vector3[] liquids = [Berry, Paints.Sky, Mustard, Violet];
        // The bottles stand .17 apart and by turns nearer and farther. A colour more in the list
        // is a bottle more, to the right.
        foreach (var (i, paint) in liquids.Index())
            using (kit.At(new(i * .17f - .45f, .89f, .15f + i % 2 * .12f))) kit.Paint(paint).Lathe(6, (0, .055f), (.14f, .055f), (.22f, .02f));
        return kit.Occlude(.6f, .35f);
    }

    public static MeshKit SkinDryer()
    {
        var kit = new MeshKit(325).Paint(Weathered);
        // The front poles lean back by .25 for each metre of height, from z = .3 at the ground to
        // -.15 at 1.8. The crossbars, the cords and StretchedHide follow this slope by numbers of
        // their own, so they must change with it.
        kit.Both(() => kit.Tube(new(.75f, 0, .3f), new(.75f, 1.8f, -.15f), .05f, .04f, 5)
            .Tube(new(.75f, 0, -.7f), new(.75f, 1.5f, -.08f), .04f, .035f, 5));
        kit.Tube(new(-.9f, 1.65f, -.11f), new(.9f, 1.65f, -.11f), .04f, .04f, 5).Tube(new(-.9f, .3f, .23f), new(.9f, .3f, .23f), .04f, .04f, 5);
        for (int i = 0; i < 4; i++)
        {
            // The same slope as that of the front poles, so that a cord starts on its pole: at y =
            // .5 z is .175.
            float y = .5f + i * .32f, z = .3f - y * .25f;
            kit.Paint(Linen).Both(() => kit.Tube(new(.75f, y, z), new(.42f, y, z), .012f, .012f, 3));
        }
        return kit.Paint(Ivory).Tube(new(.2f, .04f, .6f), new(.6f, .04f, .7f), .04f, .03f, 5).Occlude(.5f, .3f);
    }

    public static MeshKit Furnace()
    {
        var kit = new MeshKit(326);
        // Seven rings of clay, .23 high in steps of .24. The radius shrinks with the square of i,
        // slowly at the foot and fast at the top: the first ring begins at .76, the last ends at
        // .211 and a height of 1.67, where the dark opening sits.
        for (int i = 0; i < 7; i++)
            kit.Paint(Sand * .88f, .12f).Lathe(9, (i * .24f, .76f - i * i * .013f), (i * .24f + .23f, .75f - (i + 1) * (i + 1) * .011f));
        // The brick mouth ends at z = .78; the dark mark lies at .785 and the embers at .79, so
        // that each layer shows before the last.
        kit.Paint(Pitch).Lathe(8, (1.66f, .17f), (1.69f, .17f)).Paint(Brick).Box(new(0, .36f, .66f), new(.66f, .72f, .24f), .08f)
            .Paint(Pitch).Mark(new(0, .32f, .785f), .4f, .42f).Shine(Ember, .35f).Mark(new(0, .17f, .79f), .34f, .1f);
        for (int i = 0; i < 3; i++) kit.Paint(Steel).Box(new(.68f, .05f + i / 2 * .09f, .62f + i % 2 * .15f), new(.32f, .09f, .12f), .02f);
        return kit.Occlude(.6f, .4f);
    }

    public static MeshKit BlastFurnace()
    {
        var kit = new MeshKit(327).Paint(Brick, .1f).Box(new(0, .3f, 0), new(1.7f, .6f, 1.4f), .04f);
        // The shaft stands .15 left of the middle of its base, which leaves room for the copper
        // cylinder on the right.
        using (kit.At(new(-.15f, 0, 0)))
        {
            kit.Paint(Iron).Lathe(10, (.6f, .55f), (1.2f, .64f), (1.9f, .38f), (2.35f, .26f), (2.42f, .32f)).Paint(Pitch)
                .Lathe(8, (2.42f, .24f), (2.43f, .24f));
            // The bands are wider than the shaft at their height, .66 against .64 at its bulge, or
            // they would be hidden in it.
            kit.Paint(Rust).Lathe(10, (1.14f, .66f), (1.26f, .66f)).Lathe(10, (1.84f, .43f), (1.93f, .41f));
            kit.Paint(Pitch).Mark(new(0, .3f, .705f), .56f, .36f).Shine(Ember, .4f).Mark(new(0, .2f, .71f), .48f, .1f);
        }
        // The pipe is placed in the frame of the bench, not of the shaft. It ends .25 from the
        // shaft's axis, where the radius is about .42, so its end is hidden inside.
        kit.Paint(Copper).Tube(new(.65f, .6f, -.3f), new(.65f, 1.7f, -.3f), .16f, .16f, 8)
            .Tube(new(.65f, 1.6f, -.3f), new(.1f, 1.8f, 0), .07f, .07f, 6);
        return kit.Paint(Paper).Tube(new(.65f, 1.2f, -.16f), new(.65f, 1.2f, -.1f), .1f, .1f, 8).Occlude(.6f, .4f);
    }

    /// <summary>A cylinder more for each tier.</summary>
    public static MeshKit Generator(int tier)
    {
        var kit = new MeshKit(328).Paint(Pitch);
        kit.Both(() => kit.Box(new(.55f, .07f, 0), new(.14f, .14f, 1.1f)));
        // A tier other than 1 or 2 gets the last colour. The body grows by .12 a tier, from 1.32
        // to 1.56 for the third, which makes room for the cylinders.
        kit.Paint(tier switch { 1 => Olive, 2 => Mustard, _ => Navy })
            .Box(new(0, .5f, 0), new(1.2f + tier * .12f, .72f, .84f), .07f)
            .Paint(Red).Tube(new(-.55f, 1.03f, -.2f), new(.1f, 1.03f, -.2f), .18f, .18f, 8)
            .Paint(Rust).Tube(new(.45f, .8f, -.28f), new(.45f, 1.25f + tier * .15f, -.28f), .06f, .06f, 6);
        // Four fins make a cylinder: i / 4 is the cylinder, .36 after the one before, and i % 4
        // the height of the fin. Tier 3 has them at x = -.42, -.06 and .3.
        for (int i = 0; i < 4 * tier; i++) kit.Paint(Steel).Box(new(i / 4 * .36f - .42f, .9f + i % 4 * .06f, .2f), new(.28f, .035f, .28f));
        for (int i = 0; i < 4; i++) kit.Paint(Pitch).Mark(new(-.3f, .32f + i * .1f, .425f), .5f, .04f);
        return kit.Occlude(.6f, .35f);
    }

    /// <summary>About the Z axis, with a mark by which its turning is seen.</summary>
    private static MeshKit Disc(float radius, float thickness, Vector3 paint, int teeth)
    {
        var kit = new MeshKit(329).Paint(paint).Tube(new(0, 0, -thickness / 2), new(0, 0, thickness / 2), radius, radius, 14);
        // A tooth rises .05 beyond the rim over one end of its base, which makes it slant. Its
        // base starts .02 inside, so that no gap shows. With 0 teeth the loop doesn't run, so
        // nothing is divided by 0.
        for (int i = 0; i < teeth; i++)
            using (kit.At(default, new(0, 0, i * 360f / teeth)))
                kit.Blade(new(-.05f, radius - .02f, 0), new(.05f, radius - .02f, 0), new(.05f, radius + .05f, 0));
        // The two bars are .02 thicker than the disc and so stand out by .01 on both faces. At 1.7
        // times the radius they end short of the rim.
        return kit.Paint(paint * .55f).Box(default, new(radius * 1.7f, .05f, thickness + .02f))
            .Box(default, new(.05f, radius * 1.7f, thickness + .02f));
    }

    private static MeshKit StretchedHide()
    {
        var kit = new MeshKit(330);
        // The tilt of 14 degrees is the slope of .25 of SkinDryer's poles, and z = .06 is where
        // they are at a height of .98. The outline is given as one round of corners.
        using (kit.At(new(0, .98f, .06f), new(-14, 0, 0)))
            kit.Paint(Leather * 1.35f).Slab(.03f, new(-.48f, .55f), new(0, .6f), new(.48f, .55f), new(.52f, 0), new(.48f, -.55f), new(0, -.62f),
                new(-.48f, -.55f), new(-.52f, 0));
        return kit;
    }
}
