/*
 * Describes how the factions and part of the late shift look, as Outfit values whose Wear lists
 * garments: functions that add their shapes to a MeshKit, often in the colours or build of the
 * outfit they are given. The garments stand below the outfits and work in the measures of a
 * standing body, with the crown of the head near 1.9. A kit keeps its bone and paint until they
 * are set again, so the order of calls within a garment matters. Static fields are filled from top
 * to bottom, so whatever an outfit takes from this class by value, such as a colour, a tool or the
 * outfit it builds on, has to stand above it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>The factions and the rarer of the late shift. Each has one large shape or colour that shows from above.</summary>
internal static class Uniforms
{
    /// <summary>
    /// These stand first because the outfits below copy them while the class is being set up;
    /// further down they would still be zero, which is black.
    /// </summary>
    private static readonly Vector3 Ochre = Rgb(0xC9962F), Brick = Rgb(0xA4432E), Tarpaulin = Rgb(0x3F6B4A),
        Rainproof = Rgb(0x17969A), Roadwork = Rgb(0xEE6A22);

    // ---- The living ----

    public static readonly Outfit Striker = new()
    {
        Face = new(Mood: Mood.Grim) { Head = HeadShape.Heavy, Nose = Nose.Broad, IsUnderHat = true },
        Figure = new(Shoulders: 1.15f), Shirt = Rgb(0x59606B), Trousers = Charcoal * 1.3f, Boots = Weathered, Beard = true, Habit = Postures.Braced,
        Wear = [Quilting, RedHelmet], Tool = Tools.Pickaxe,
    };
    public static readonly Outfit Assistant = new()
    {
        Face = new(Mood: Mood.Worried) { Head = HeadShape.Pointed, Nose = Nose.Long },
        Figure = new(Shoulders: 0.92f, Belly: 0.9f), Shirt = Paper * 1.05f, Trousers = Mint, Boots = Paper, Hair = Autumn,
        Wear = [Clothes.Coat, Gloves, Goggles],
    };
    /// <summary>
    /// The sheet is painted in the shirt's colour, so ochre here and brick on the next are what
    /// tells the two apart.
    /// </summary>
    public static readonly Outfit Cultist = new() { Face = new(Mood: Mood.Tired) { Head = HeadShape.Long, Nose = Nose.Button, IsUnderHat = true },
        Shirt = Ochre, Trousers = Ochre, Boots = null, Wear = [Sheet, Hat(Millinery.Cone, Roadwork)], Tool = Tools.Club };
    public static readonly Outfit Probationer = new() { Face = new(Mood: Mood.Worried) { Head = HeadShape.Round, Nose = Nose.Button, IsUnderHat = true },
        Figure = new(Shoulders: 0.88f, Height: 0.95f), Shirt = Brick, Trousers = Brick, Boots = null, Wear = [Sheet, Sash, Candle] };
    public static readonly Outfit Observer = new()
    {
        Shirt = Paper * 1.05f, Trousers = Rainproof, Boots = Rainproof, Wear = [Clothes.Coat, Hat(Millinery.Souwester, Rainproof), Visor],
    };
    /// <summary>
    /// The hood follows the shirt, but the cloak takes Tarpaulin directly: a new shirt colour here
    /// has to be changed there too.
    /// </summary>
    public static readonly Outfit Marauder = new()
    {
        Face = new(Mood: Mood.Grim) { Head = HeadShape.Pointed, Nose = Nose.Hooked, IsUnderHat = true },
        Shirt = Tarpaulin, Trousers = Charcoal, Boots = Charcoal, Beard = true, Wear = [Cloak, Hood],
    };
    /// <summary>
    /// Within the initialiser, the Skin on the right is the general paint, not this outfit's own,
    /// which is mixed from it with 35 per cent of Humus.
    /// </summary>
    public static readonly Outfit Wildman = new()
    {
        Face = new(Mood: Mood.Worried) { Head = HeadShape.Square, Nose = Nose.Broad },
        Skin = Vector3.Lerp(Skin, Humus, 0.35f), Shirt = LeafDark, Trousers = LeafDark, Boots = null, Sleeves = 0, Legs = 1, Beard = true,
        Wear = [Leaves, NeatTie], Habit = Postures.Heavy,
    };

    // ---- The late shift ----

    public static readonly Model Handbell = new(() => new MeshKit().Paint(PlankDark).Lathe(5, (-0.08f, 0.025f), (0.12f, 0.02f))
        .Paint(Brass * 1.15f).Lathe(8, (0.12f, 0.05f), (0.22f, 0.09f), (0.32f, 0.15f)), loose: true);

    /// <summary>A lantern that hangs from the hand, along the grip's +Z.</summary>
    public static readonly Model Lantern = new(() => new MeshKit().Paint(Iron).Tube(default, new(0, 0, 0.16f), 0.012f, 0.09f)
        .Tube(new(0, 0, 0.36f), new(0, 0, 0.4f), 0.1f, 0.1f).Shine(LampLight).Tube(new(0, 0, 0.16f), new(0, 0, 0.36f), 0.085f, 0.085f), loose: true);

    /// <summary>
    /// The common base: everything of the clerk but his garments. What an outfit below doesn't name
    /// comes from him, so a change to the clerk shows in them too.
    /// </summary>
    private static readonly Outfit late = Cast.Clerk with { Wear = [] };

    /// <summary>
    /// The hips tip him forward by 88 degrees, and chest, neck and head bend back by 28 + 22 + 28 =
    /// 78, so that he looks ahead and not at the floor. Left and right leg differ, as in the middle
    /// of a crawl. Since his figure is not the usual one, Variants keeps his long limbs.
    /// </summary>
    public static readonly Outfit Crawler = late with
    {
        Shirt = Rgb(0xB9A88A), Trousers = Denim, Sleeves = 1, Figure = new(Limbs: 1.15f), Wear = [Clothes.Braces],
        Habit = new()
        {
            Hips = 88, Chest = -28, Neck = -22, Head = -28, ArmL = (88, 14), ElbowL = 56, ArmR = (88, 14), ElbowR = 56,
            LegL = (0, 58), KneeL = (4, -88), FootL = (-60, 0, 30), LegR = (0, 20), KneeR = (4, -46), FootR = (-60, 0, 40),
        },
    };
    public static readonly Outfit Preacher = late with
    {
        Figure = new(Shoulders: 0.95f, Height: 1.1f), Shirt = Charcoal * 0.8f, Trousers = Charcoal * 0.8f, Wear = [Clothes.Coat, Collar, WideHat],
        Tool = Handbell, Habit = Postures.Upright,
    };
    /// <summary>
    /// At a height of 1.3 he is above the limit of 1.2 in Variants, which therefore gives him no
    /// other builds.
    /// </summary>
    public static readonly Outfit Overtimer = late with
    {
        Face = new() { Head = HeadShape.Square },
        Figure = new(Shoulders: 1.3f, Limbs: 1.2f, Height: 1.3f), Shirt = Orange, Trousers = Navy, Wear = [Reflectors, Hats.Helmet],
        Tool = Tools.Club, Habit = Postures.Heavy,
    };
    /// <summary>
    /// Figure and Wear are replaced whole, not merged: the long limbs and the helmet of the other
    /// are gone, while head and trousers stay. At 1.25 he too is above the limit in Variants.
    /// </summary>
    public static readonly Outfit FastOvertimer = Overtimer with
    {
        Figure = new(Shoulders: 1.05f, Belly: 0.85f, Height: 1.25f), Shirt = Rgb(0xC9E03A), Wear = [Reflectors, Clothes.FlyingTie],
        Tool = Tools.Briefcase, Habit = Postures.Late,
    };
    /// <summary>
    /// Being seen close also means that Variants makes no others of her.
    /// </summary>
    public static readonly Outfit NightGuest = late with
    {
        Face = new() { Head = HeadShape.Round, HasLipstick = true }, Hair = Rgb(0xB5683C),
        Shirt = Rgb(0xC4577A), Trousers = Paints.Sky, Boots = Pink, Wear = [DressingGown, Curlers, Nightcap], Tool = Lantern,
        IsSeenClose = true,
    };

    // ---- Garments ----

    private static void Quilting(MeshKit kit, Outfit o)
    {
        // Four rings, 0.09 high and 0.105 apart, leave gaps of 0.015 that read as seams; the last
        // ends at 1.415. Every other one is lighter.
        for (int i = 0; i < 4; i++) People.Shell(kit.On(Bone.Chest).Paint(o.Shirt * (i % 2 == 0 ? 1.15f : 1)), o, 1.01f + i * 0.105f,
            1.1f + i * 0.105f, 0.035f);
    }

    private static void RedHelmet(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Red * 1.1f).Lathe(10, (1.755f, 0.235f), (1.785f, 0.2f), (1.88f, 0.175f), (1.96f, 0.09f))
            .Box(new(0, 1.94f, 0), new(0.05f, 0.07f, 0.3f), 0.015f);
    }

    /// <summary>
    /// Adds no shape but repaints the corners that hang on the hands; the others get their own
    /// colour back.
    /// </summary>
    private static void Gloves(MeshKit kit, Outfit o) =>
        kit.Recolour(corner => corner.Bone is Bone.HandL or Bone.HandR ? Mustard * 1.15f : corner.Colour);

    private static void Goggles(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Both(() => kit.Paint(Mint).Tube(new(0.07f, 1.8f, 0.14f), new(0.07f, 1.82f, 0.21f), 0.055f, 0.055f));
    }

    /// <summary>With the time card round the neck.</summary>
    private static void Sheet(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Hips).Paint(o.Shirt, 0.07f).Loft(8, new(0.36f, 0.62f, 0.54f), new(1.05f, 0.4f, 0.3f));
        // The skirt hangs on the hips and would not follow a bent shin, so these pieces hang on
        // the knees.
        kit.Both(() => kit.On(Bone.KneeR).Loft(6, new(0.1f, 0.25f, 0.27f, 0, 0.12f), new(0.5f, 0.2f, 0.2f, 0, 0.12f))); // for when he kneels
        // Starts at 1, below the skirt's upper edge at 1.05, so that no gap opens at the waist.
        // The paint is still that of the skirt.
        People.Shell(kit.On(Bone.Chest), o, 1, 1.44f, 0.025f);
        // The card is 0.015 thick around 0.175, so its front is at 0.1825; the mark at 0.185 lies
        // just before it.
        kit.Paint(Paper, 0).Box(new(0, 1.22f, 0.175f), new(0.13f, 0.2f, 0.015f)).Paint(Red, 0).Mark(new(0, 1.28f, 0.185f), 0.1f, 0.03f);
    }

    /// <summary>The same as people of their kind wear who can be talked to.</summary>
    private static Garment Hat(GearPart shape, Vector3 colour) => (kit, _) =>
    {
        using var head = People.OnHead(kit);
        shape(kit, new(1, colour, colour, colour, []));
    };

    /// <summary>
    /// Stands off by 0.05, twice as far as the sheet, and so lies over it.
    /// </summary>
    private static void Sash(MeshKit kit, Outfit o) => People.Shell(kit.On(Bone.Chest).Paint(Paper, 0), o, 1.02f, 1.12f, 0.05f);

    /// <summary>In a saucer on his head: by night, the flame is seen first.</summary>
    private static void Candle(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // From below: the saucer, the candle that starts just under its rim, and a flame that
        // swells and ends in a point at 2.34.
        kit.Paint(Brass).Lathe(10, (1.9f, 0.1f), (1.93f, 0.2f), (1.95f, 0.2f)).Paint(Ivory).Lathe(7, (1.94f, 0.07f), (2.16f, 0.06f))
            .Shine(LampLight).Lathe(6, (2.17f, 0.02f), (2.22f, 0.05f), (2.34f, 0));
    }

    private static void Hood(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // Between 1.72 and 1.77 the front edge jumps from 0.12 to 0.21, which makes a brim over
        // the brow while the face stays open below.
        kit.Paint(o.Shirt).Loft(8, new(1.45f, 0.36f, 0.26f, 0.3f, 0, -0.08f), new(1.72f, 0.39f, 0.34f, 0.3f, 0, -0.05f),
            new(1.77f, 0.39f, 0.42f, 0.3f), new(1.88f, 0.33f, 0.36f, 0.3f, 0, -0.02f), new(1.96f, 0.14f, 0.14f, 0, 0, -0.06f));
    }

    private static void Visor(MeshKit kit, Outfit o) => Trinkets.Visor(kit, o, new(1, default, default, default, []));

    /// <summary>Wide at the hem: from above a triangle.</summary>
    private static void Cloak(MeshKit kit, Outfit o)
    {
        Clothes.Cape(kit, Tarpaulin * 1.15f, flare: 1.45f);
        kit.Both(() => kit.Paint(Brass, 0).Blob(new(0.15f, 1.42f, 0.13f), new(0.07f), 0, 0));
    }

    private static void Leaves(MeshKit kit, Outfit o)
    {
        for (int i = 0; i < 26; i++)
        {
            // Turning by 2.4 radians, about 137 degrees, spreads the leaves around him without
            // rows. The first six sit on the head, the others at a random height on the body.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            bool isOnHead = i < 6;
            float out_ = isOnHead ? 0.15f : 0.25f, y = isOnHead ? 1.96f : kit.Dice(0.85f, 1.5f);
            // Keeps the front of the chest free, where the tie hangs; so fewer than 26 leaves may
            // come out.
            if (!isOnHead && sine > 0.7f && y > 1.05f) continue;
            // The bone goes by height, so that a leaf moves with the part of the body it covers.
            kit.On(y switch { > 1.9f => Bone.Head, > 1.02f => Bone.Chest, _ => Bone.Hips })
                .Paint((i % 3) switch { 0 => LeafLight, 1 => Leaf, _ => LeafDark }, 0.1f)
                .Blob(new(cosine * out_, y, sine * out_ * 0.8f - 0.04f), new(kit.Dice(0.24f, 0.36f)), 0.3f, 0);
        }
    }

    /// <summary>
    /// The knot reaches down to 1.35 and the tie up to 1.36, so they join without a gap.
    /// </summary>
    private static void NeatTie(MeshKit kit, Outfit o) =>
        kit.On(Bone.Chest).Paint(Red * 1.15f, 0).Box(new(0, 1.38f, 0.17f), new(0.07f, 0.06f, 0.04f))
            .Box(new(0, 1.2f, 0.18f), new(0.1f, 0.32f, 0.02f), 0, 0.5f);

    private static void Collar(MeshKit kit, Outfit o) => kit.On(Bone.Chest).Paint(Paper * 1.1f, 0).Lathe(10, (1.41f, 0.27f), (1.48f, 0.12f))
        .Box(new(0, 1.33f, 0.17f), new(0.11f, 0.17f, 0.02f));

    private static void WideHat(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // The pale band narrows from 0.2 to 0.18 and so stays outside the crown, which is at most
        // 0.175 wide from the middle.
        kit.Paint(Charcoal * 0.8f).Lathe(12, (1.78f, 0.34f), (1.8f, 0.34f)).Lathe(8, (1.79f, 0.175f), (1.96f, 0.16f))
            .Paint(Paper, 0).Lathe(8, (1.8f, 0.2f), (1.85f, 0.18f));
    }

    private static void Reflectors(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Shine(Neon, 0.7f);
        foreach (float y in (float[])[1.08f, 1.22f]) People.Shell(kit, o, y, y + 0.05f, 0.012f);
        // Scaled with the shoulders, or they would sink into a broad wearer: at 1.3 they sit at
        // 0.221 instead of 0.17.
        kit.Both(() => kit.Box(new(0.17f * o.Figure.Shoulders, 1.39f, 0), new(0.07f, 0.14f, 0.3f * o.Figure.Shoulders)));
    }

    /// <summary>Down to the calves, with a broad collar and a cord.</summary>
    private static void DressingGown(MeshKit kit, Outfit o)
    {
        People.Shell(kit.On(Bone.Chest).Paint(o.Shirt), o, 1.02f, 1.44f, 0.022f);
        People.Skirt(kit, o, new(0.3f, 0.54f, 0.44f, 0.4f), new(0.62f, 0.49f, 0.39f, 0.4f), new(0.90f, 0.41f, 0.32f, 0.4f), new(1.05f, 0.37f, 0.27f, 0.3f));
        // Slightly wider than the skirt at the same height, so that the cord shows. Its paint also
        // serves the collar below.
        kit.Paint(Paper).Loft(8, new(1.01f, 0.39f, 0.29f, 0.3f), new(1.05f, 0.385f, 0.285f, 0.3f));
        kit.On(Bone.Chest).Both(() => kit.Tube(new(0.012f, 1.08f, 0.165f), new(0.07f, 1.3f, 0.16f), 0.03f, 0.034f, 5)
            .Tube(new(0.07f, 1.3f, 0.16f), new(0.1f, 1.44f, 0.07f), 0.034f, 0.034f, 5));
    }

    /// <summary>And the hair that is wound round them, beside the face.</summary>
    private static void Curlers(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Both(() =>
        {
            for (int i = 0; i < 3; i++)
            {
                // Each is 0.085 lower and 0.035 further back than the last. With a radius of 0.043
                // the rolls just touch.
                float y = 1.73f - i * 0.085f, z = 0.075f - i * 0.035f;
                kit.Paint(o.Hair).Tube(new(0.165f, y, z - 0.07f), new(0.165f, y, z + 0.05f), 0.043f, 0.043f, 6);
                // Begins 0.005 inside the roll of hair and sticks out by 0.016, so only its end is
                // seen.
                kit.Paint(Pink).Tube(new(0.165f, y, z + 0.045f), new(0.165f, y, z + 0.066f), 0.03f, 0.03f, 6);
            }
        });
    }

    private static void Nightcap(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Paints.Sky).Lathe(8, (1.82f, 0.178f), (1.9f, 0.14f), (1.95f, 0.01f));
        // The cap bends at (0.06, 2.02, -0.1), where both tubes have a radius of 0.09, and then
        // hangs down behind to the bobble just past its tip.
        kit.Paint(Paper).Lathe(8, (1.75f, 0.185f), (1.84f, 0.18f)).Paint(Paints.Sky).Tube(new(0, 1.82f, 0), new(0.06f, 2.02f, -0.1f), 0.17f, 0.09f, 7)
            .Tube(new(0.06f, 2.02f, -0.1f), new(0.2f, 1.88f, -0.3f), 0.09f, 0.02f).Paint(Paper).Blob(new(0.21f, 1.86f, -0.32f), new(0.11f), 0.1f, 0);
    }
}
