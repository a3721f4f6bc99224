/*
 * Builds the meshes of the desks out of simple shapes, by level. Armour, Blades, Guns and
 * Dismantling start from Desk, which makes the table, the board at its back, the studs and the
 * drawers, and then add the goods of their trade. Assembly starts from the bare table instead.
 * Desk does not call Occlude but leaves it to these methods, which do so after their last shape.
 * Benches asks for levels from 2 on.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Crafting;

/// <summary>The desks. What lies on one tells its trade; its metal and the studs on its front tell its level.</summary>
internal static class DeskModels
{
    /// <summary>
    /// The armour on the stand is leather at level 2 and the metal of the level above that; the
    /// helmet beside it is metal at each level.
    /// </summary>
    public static MeshKit Armour(int level)
    {
        var kit = Desk(level, Olive);
        using (kit.At(new(.4f, .89f, 0)))
            kit.Paint(PlankDark).Lathe(6, (0, .16f), (.04f, .03f), (.2f, .03f))
                .Paint(level == 2 ? Leather : Metal(level))
                .Loft(8, new(.16f, .34f, .24f), new(.4f, .42f, .28f), new(.6f, .54f, .26f), new(.68f, .16f, .14f));
        kit.Paint(Leather * 1.3f).Box(new(-.25f, .9f, .15f), new(.55f, .02f, .42f)).Paint(Metal(level))
            .Blob(new(-.55f, .97f, -.1f), new(.3f, .28f, .32f), 0);
        return kit.Occlude(.6f, .35f);
    }

    public static MeshKit Blades(int level)
    {
        var kit = Desk(level, Red * .8f);
        // Hangs one blade more than the level: three at level 2, from -.4 to .08, and six at level
        // 5, up to .8. Every second blade is .06 shorter, as its point ends at -.3, not at -.36.
        for (int i = 0; i <= level; i++)
            using (kit.At(new(i * .24f - .4f, 1.42f, -.37f)))
                kit.Paint(Steel).Slab(.02f, new(-.04f, .1f), new(.04f, .1f), new(.04f, -.25f), new(0, -.36f + i % 2 * .06f), new(-.04f, -.25f))
                    .Paint(Brass).Box(new(0, .11f, 0), new(.15f, .03f, .04f)).Paint(Leather).Box(new(0, .2f, 0), new(.04f, .16f, .04f));
        kit.Paint(Iron).Box(new(.2f, .95f, .1f), new(.2f, .12f, .16f)).Box(new(.2f, 1.06f, .1f), new(.44f, .1f, .2f), .02f)
            .Tube(new(.4f, 1.07f, .1f), new(.62f, 1.09f, .1f), .05f, .01f, 5);
        return kit.Paint(Heartwood).Tube(new(-.6f, .91f, .3f), new(-.25f, .91f, .15f), .02f, .02f, 4).Occlude(.6f, .35f);
    }

    public static MeshKit Guns(int level)
    {
        var kit = Desk(level, Navy);
        // Two guns hang on the board, one above the other, and the third lies over the metal block
        // on the table.
        foreach (var place in (Vector3[])[new(.1f, 1.5f, -.36f), new(.1f, 1.22f, -.36f), new(0, 1.08f, .15f)])
            using (kit.At(place))
                kit.Paint(Pitch).Tube(default, new(.55f, 0, 0), .025f, .02f, 5).Box(new(-.05f, -.02f, 0), new(.3f, .09f, .05f))
                    .Paint(Heartwood).Box(new(-.34f, -.05f, 0), new(.3f, .12f, .05f), .01f);
        kit.Paint(Metal(level)).Box(new(0, .96f, .15f), new(.16f, .16f, .2f), .02f);
        for (int i = 0; i < 5; i++) kit.Paint(Brass).Tube(new(.45f + i * .06f, .89f, .3f), new(.45f + i * .06f, 1, .3f), .02f, .012f, 5);
        return kit.Occlude(.6f, .35f);
    }

    public static MeshKit Dismantling(int level)
    {
        var kit = Desk(level, Mustard * .85f);
        Vector3[] trays = [Red, Teal, Navy, Olive];
        // The trays stand .3 apart, from -.3 to .6. With each goes a lump of scrap, dropped by
        // Dice somewhere on the left of the table top.
        foreach (var (i, paint) in trays.Index())
            kit.Paint(paint).Box(new(i * .3f - .3f, 1.25f, -.3f), new(.25f, .16f, .2f), .02f)
                .Paint(Steel, .2f).Blob(new(kit.Dice(-.6f, -.1f), .92f, kit.Dice(0, .35f)), new(.12f, .06f, .12f), .3f, 0);
        kit.Paint(PlankDark).Box(new(.35f, 1.05f, .1f), new(.5f, .32f, .26f), .04f).Paint(Linen).Mark(new(.27f, 1.05f, .235f), .24f, .2f)
            .Paint(Copper).Tube(new(.5f, 1.2f, .1f), new(.68f, 1.45f, .15f), .012f, .012f, 3);
        return kit.Occlude(.6f, .35f);
    }

    /// <summary>
    /// Has neither board, studs nor drawers, so the level changes nothing here but the number given
    /// to Table.
    /// </summary>
    public static MeshKit Assembly(int level)
    {
        var kit = WorkshopModels.Table(340 + level, Slate, Iron, 1.8f);
        kit.Paint(Mustard).Both(() => kit.Box(new(.8f, 1.35f, -.3f), new(.09f, .95f, .09f))).Box(new(0, 1.83f, -.3f), new(1.75f, .1f, .12f), .02f)
            .Paint(Iron).Box(new(.2f, 1.72f, -.12f), new(.2f, .16f, .46f), .02f).Tube(new(.2f, 1.7f, .05f), new(.2f, 1.25f, .05f), .03f, .03f, 5)
            .Paint(Brass).Tube(new(.2f, .9f, .05f), new(.2f, .97f, .05f), .26f, .26f, 10).Paint(Navy * 1.4f)
            .Box(new(-.45f, .9f, .08f), new(.6f, .012f, .5f));
        // Three lines on the blue sheet, each .1 shorter than the one before: .42, .32 and .22.
        for (int i = 0; i < 3; i++) kit.Paint(Paper).Box(new(-.45f, .91f, i * .14f - .06f), new(.42f - i * .1f, .006f, .02f));
        return kit.Occlude(.6f, .35f);
    }

    /// <summary>Hangs over a bench whose results wait.</summary>
    public static MeshKit Arrow() => new MeshKit(349).Shine(Flame, .8f).Lathe(4, (0, .01f), (.24f, .2f), (.25f, .08f), (.48f, .08f));

    /// <summary>
    /// Anything but 2, 3 and 4 gives titanium, so level 5 needs no case of its own.
    /// </summary>
    private static Vector3 Metal(int level) => level switch { 2 => Iron, 3 => Copper, 4 => Steel, _ => Titanium };

    private static MeshKit Desk(int level, Vector3 board)
    {
        var top = level switch { 2 => Plank, 3 => PlankDark, 4 => Iron, _ => Pitch };
        // At level 2 the frame is of wood; from level 3 on it is of the level's metal.
        var kit = WorkshopModels.Table(340 + level, top, level == 2 ? PlankDark : Metal(level));
        kit.Paint(board).Box(new(0, 1.3f, -.42f), new(1.7f, .82f, .05f), .01f).Paint(Metal(level)).Box(new(0, .75f, .42f), new(1.7f, .12f, .04f));
        // One stud for each level, .16 apart and centred: level 2 puts them at -.08 and .08, level
        // 5 from -.32 to .32.
        for (int i = 0; i < level; i++) kit.Paint(Brass * 1.2f).Box(new((i - (level - 1) / 2f) * .16f, .75f, .445f), new(.07f, .09f, .02f));
        // Level 2 has no drawers. Each level above adds one from left to right, at -.48, 0 and
        // .48, so level 5 fills the space below the top.
        for (int i = 3; i <= level; i++) kit.Paint(board * .9f).Box(new((i - 4) * .48f, .45f, .02f), new(.44f, .42f, .66f), .02f);
        return kit.Paint(Iron).Tube(new(-.75f, 1.7f, -.4f), new(-.6f, 1.78f, -.05f), .015f, .015f, 4)
            .Paint(Teal).Tube(new(-.6f, 1.8f, -.05f), new(-.57f, 1.64f, 0), .03f, .12f, 7);
    }
}
