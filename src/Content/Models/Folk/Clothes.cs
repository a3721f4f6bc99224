/*
 * Adds clothing and carried things to a figure, as coloured geometry put into a MeshKit. A method
 * picks a bone and a paint and then emits shapes; both stay in force on the kit for later calls,
 * so the order of statements decides what a shape hangs on and how it looks. Cloth that must fit
 * any build takes its measures from People, by way of the outfit's figure, while stiff things use
 * fixed coordinates. Heights are in Y, the front is towards positive Z, and the right side has
 * positive X. Some methods also change corners that are already in the kit, and these depend on
 * what was built before them.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What people wear below the neck. Layers around the trunk are shells, so that they fit every figure.</summary>
public static class Clothes
{
    // ---- The living ----

    public static void Dungarees(MeshKit kit, Outfit o)
    {
        People.Shell(kit.On(Bone.Chest).Paint(o.Trousers * 1.08f), o, 1.0f, 1.14f, 0.006f);
        kit.Box(new(0, 1.20f, 0.128f), new(0.21f, 0.20f, 0.04f), 0.01f, 0.92f);
        kit.Paint(o.Trousers * 0.75f).Mark(new(0, 1.21f, 0.151f), 0.12f, 0.09f);
        // Strap leaves the kit painted like the trousers, so the brass has to be set after it and
        // inside the lambda, for both sides.
        kit.Both(() => Strap(kit, o.Trousers * 1.08f).Paint(Brass, 0).Mark(new(0.085f, 1.285f, 0.166f), 0.035f, 0.035f));
    }

    /// <summary>
    /// The box runs from 1.015 to 1.285 and so takes over where the tube of the strap begins, at
    /// 1.28.
    /// </summary>
    public static void Braces(MeshKit kit, Outfit o) =>
        kit.On(Bone.Chest).Both(() => Strap(kit, Leather).Paint(Leather).Box(new(0.09f, 1.15f, 0.132f), new(0.036f, 0.27f, 0.022f)));

    /// <summary>From the front of the chest over the right shoulder.</summary>
    private static MeshKit Strap(MeshKit kit, Vector3 colour) =>
        kit.Paint(colour).Tube(new(0.09f, 1.28f, 0.14f), new(0.115f, 1.43f, 0.04f), 0.022f, 0.022f, 4);

    public static void Pack(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(Leather * 1.15f)
            .Loft(8, new(1.00f, 0.30f, 0.15f, 0.7f, 0, -0.20f), new(1.06f, 0.35f, 0.21f, 0.7f, 0, -0.22f), new(1.27f, 0.33f, 0.20f, 0.7f, 0, -0.215f),
            new(1.34f, 0.27f, 0.13f, 0.7f, 0, -0.20f));
        // This pocket reaches from z -0.365 to -0.305, and the back of the pack lies near -0.32
        // there, so it is sunk in a little and leaves no gap.
        kit.Paint(Leather * 0.8f).Box(new(0, 1.12f, -0.335f), new(0.21f, 0.15f, 0.06f), 0.012f);
        kit.Paint(Teal).Tube(new(-0.20f, 1.385f, -0.22f), new(0.20f, 1.385f, -0.22f), 0.075f, 0.075f, 7);
        // The straps share the axis of the roll and are 0.007 thicker, which is all that makes
        // them show.
        kit.Both(() => kit.Paint(Leather * 0.6f).Tube(new(0.10f, 1.385f, -0.22f), new(0.125f, 1.385f, -0.22f), 0.082f, 0.082f, 7));
    }

    public static void LifeVest(MeshKit kit, Outfit o) => LifeVest(kit, o, Orange);

    public static void LifeVest(MeshKit kit, Outfit o, Vector3 colour)
    {
        const float Raised = 0.006f;
        // From 0.028 for a flat belly to 0.058 for a paunch of 1.
        float padding = 0.028f + 0.03f * o.Figure.Paunch; // it bends less than a belly
        // Taken before the foam is added, so that HangOnHips starts at the vest and leaves earlier
        // corners alone.
        int from = kit.Corners.Count;
        kit.On(Bone.Chest).Paint(colour, 0.03f)
            .Loft(8, Hem(1.02f), Around(1.05f), Around(1.1f), Around(1.16f), Around(1.22f), Around(1.29f), Around(1.36f), Around(1.43f));
        People.HangOnHips(kit, from);
        kit.Paint(Paper, 0);
        // The lift puts the bands 0.006 outside the foam on all sides; without it they would lie
        // in the same surface.
        foreach (float y in (ReadOnlySpan<float>)[1.12f, 1.25f]) kit.Loft(8, Around(y, Raised), Around(y + 0.035f, Raised));
        kit.Paint(Charcoal, 0);
        // Six pieces, from 1.06 to 1.42. They are short so that the strip follows the curve of the
        // foam, whose top is at 1.43.
        for (float y = 1.06f; y < 1.4f; y += 0.06f) kit.Face(At(-1, y), At(1, y), At(1, y + 0.06f), At(-1, y + 0.06f));

        // Above the ribs it leaves the shoulders free. Foam bends in a curve, and not where the trunk does.
        Ring Around(float y, float lift = 0)
        {
            const float Bend = 0.05f, Armpit = 1.18f, Top = 1.4f, Collar = 1.44f;
            // Three samples of the trunk, 0.05 apart, are averaged below to smooth its bends. The
            // upper one is held at the collar: for y = 1.43 it is read at 1.44 and not at 1.48.
            Ring low = People.TrunkAt(o.Figure, y - Bend), here = People.TrunkAt(o.Figure, y), high = People.TrunkAt(o.Figure, MathF.Min(y + Bend, Collar));
            // Above is 0 up to the armpit and 1 from 1.4 on. At 1.29 it is 0.5, and free is 0.85,
            // so the foam has lost 15 percent of its width there.
            float above = Math.Clamp((y - Armpit) / (Top - Armpit), 0, 1), free = 1 - 0.3f * above, wide = (low.Width + here.Width + high.Width) / 3;
            // The height stays that of the middle sample. The lift is added after the narrowing,
            // so that bands keep their full distance at the shoulders too.
            return here with
            {
                Width = (wide + padding) * free + lift * 2, Depth = (low.Depth + here.Depth + high.Depth) / 3 + (padding + lift) * 2,
                Z = (low.Z + here.Z + high.Z) / 3, Square = 0.45f + 0.35f * above, // its edge there is steep
            };
        }

        // Drawn in, so that it lies close under a belly.
        Ring Hem(float y) => People.TrunkAt(o.Figure, y) is var ring ? ring with { Width = ring.Width + 0.02f, Depth = ring.Depth + 0.02f } : default;

        // Half the depth before the ring's middle is its front. The strip lies 0.009 before the
        // foam and thus 0.003 before the bands that it crosses. The pattern merely names the ring,
        // and always matches.
        Vector3 At(int side, float y) => Around(y) is var ring ? new(side * 0.011f, y, ring.Z + ring.Depth / 2 + Raised + 0.003f) : default;
    }

    public static void Coat(MeshKit kit, Outfit o)
    {
        People.Shell(kit.On(Bone.Chest).Paint(o.Shirt), o, 1.02f, 1.44f, 0.022f);
        // The skirt ends at 1.05 and the shell begins at 1.02; the overlap keeps the waist closed.
        People.Skirt(kit, o, new(0.68f, 0.48f, 0.38f, 0.4f), new(0.81f, 0.46f, 0.35f, 0.4f), new(0.90f, 0.41f, 0.31f, 0.4f), new(1.05f, 0.37f, 0.27f, 0.3f));
        People.Skirt(kit.Paint(Charcoal), o, new(1.00f, 0.39f, 0.29f, 0.3f), new(1.06f, 0.385f, 0.285f, 0.3f));
        // The buckle needs the greater of two depths. Up to a trunk front of 0.115 the fixed 0.143
        // counts, and a larger belly pushes the buckle out with it.
        kit.Paint(Brass, 0).Mark(new(0, 1.03f, MathF.Max(0.143f, People.Front(o.Figure, 0, 1.03f) + 0.028f)), 0.06f, 0.05f);
        // Three buttons, at 1.13, 1.22 and 1.31, and 0.006 before the cloth, which stands off by
        // 0.022. The bone is named again, whatever the skirts have left set.
        for (float y = 1.13f; y < 1.32f; y += 0.09f) kit.On(Bone.Chest).Mark(new(0.03f, y, People.Front(o.Figure, 0.03f, y) + 0.028f), 0.028f, 0.028f);
    }

    public static void Armband(MeshKit kit, Outfit o) => kit.Paint(Mustard, 0).Both(() => People.Band(kit, o.Figure, 1.17f, 1.27f, 0.012f));

    // ---- The late shift ----

    /// <summary>Where a chest is deepest.</summary>
    private const float Ribs = 1.34f;

    public static void Waistcoat(MeshKit kit, Outfit o)
    {
        People.Shell(kit.On(Bone.Chest).Paint(Bruise, 0.05f), o, 1.01f, 1.43f, 0.014f);
        // The shirt shows in a triangle from 1.14 up to the ribs and a piece from there to the
        // collar. One flat piece would cut through the chest where it is deepest. At 0.02 it lies
        // before the waistcoat's 0.014.
        kit.Paint(o.Shirt, 0).Face(OnChest(o, 0, 1.14f, 0.02f), OnChest(o, 0.07f, Ribs, 0.02f), OnChest(o, -0.07f, Ribs, 0.02f))
            .Face(OnChest(o, -0.07f, Ribs, 0.02f), OnChest(o, 0.07f, Ribs, 0.02f), OnChest(o, 0.085f, 1.43f, 0.02f), OnChest(o, -0.085f, 1.43f, 0.02f));
    }

    public static void Tie(MeshKit kit, Outfit o)
    {
        const float Broad = 0.045f, Narrow = 0.022f, End = 1.17f;
        // From below: the tip at 1.125, the broadest place at 1.17, and then narrowing to the
        // ribs, where the faces break so as to pass over the chest.
        kit.On(Bone.Chest).Paint(Red, 0).Box(Over(0, 1.385f), new(0.055f, 0.05f, 0.03f)).Face(Over(0, End - 0.045f), Over(Broad, End), Over(-Broad, End))
            .Face(Over(-Broad, End), Over(Broad, End), Over(Narrow, Ribs), Over(-Narrow, Ribs))
            .Face(Over(-Narrow, Ribs), Over(Narrow, Ribs), Over(Narrow, 1.39f), Over(-Narrow, 1.39f));

        // More than the 0.02 of the shirt front in a waistcoat, so a tie shows over both.
        Vector3 Over(float x, float y) => OnChest(o, x, y, 0.032f);
    }

    /// <summary>On a flat piece of cloth that hangs down the middle of the chest, so far above it.</summary>
    private static Vector3 OnChest(Outfit o, float x, float y, float above) => new(x, y, People.Front(o.Figure, 0, y) + above);

    /// <summary>On the left hand, full: from above it is the whole office.</summary>
    public static void InTray(MeshKit kit, Outfit o)
    {
        // Held until the method ends, so the boxes below are measured from the tray's middle. The
        // arm shift moves the tray along with the hand of a figure whose arms stand further out.
        using var hand = kit.On(Bone.HandL).At(new(-0.25f - People.ArmShift(o.Figure), 0.64f, 0.075f));
        // The paper begins at 0.01, inside the tray, and ends at 0.07; the red slip reaches 0.075
        // and so shows on top.
        kit.Paint(Leather * 0.8f, 0).Box(default, new(0.3f, 0.38f, 0.035f)).Paint(Paper * 1.05f, 0).Box(new(0, 0, 0.04f), new(0.24f, 0.32f, 0.06f))
            .Paint(Red, 0).Box(new(0.05f, -0.08f, 0.072f), new(0.09f, 0.06f, 0.006f));
    }

    /// <summary>On the back, to be handed out on Monday.</summary>
    public static void Parcel(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(Leather, 0).Both(() =>
        {
            // The strap bends at 1.34, the height of the ribs, since a straight line from the
            // waist to the shoulder would run through the chest.
            Vector3 low = Over(1.1f), chest = Over(1.34f), shoulder = new(0.125f, 1.445f, 0.03f);
            kit.Tube(low, chest, 0.028f, 0.028f, 4).Tube(chest, shoulder, 0.028f, 0.028f, 4).Tube(shoulder, new(0.125f, 1.4f, -0.17f), 0.028f, 0.028f, 4);
        });
        // Comes after the straps, which are measured on the body; from here on the parcel's own
        // middle is the origin, tilted by six degrees.
        using var back = kit.On(Bone.Chest).At(new(0, 1.3f, -0.265f), new(-6, 0, 0));
        // Both ribbons are boxes around the whole parcel, larger than it by 0.0075 on the sides
        // where they show.
        kit.Paint(Sacking * 1.15f, 0.03f).Box(default, new(0.44f, 0.36f, 0.26f), 0.01f).Paint(Red, 0).Box(default, new(0.05f, 0.375f, 0.275f))
            .Box(default, new(0.455f, 0.375f, 0.045f)).Paint(Paper, 0).Box(new(0.13f, 0.182f, 0.07f), new(0.12f, 0.012f, 0.08f));

        Vector3 Over(float y) => new(0.125f, y, People.Front(o.Figure, 0.125f, y) + 0.016f);
    }

    /// <summary>The tie of someone who is late: over the shoulder, in the wind.</summary>
    public static void FlyingTie(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(Red, 0).Box(new(0, 1.385f, 0.125f), new(0.06f, 0.055f, 0.04f));
        Vector3 wide = new(0.045f, 0, 0), a = new(0.07f, 1.44f, 0.08f), b = new(0.16f, 1.58f, -0.12f), c = new(0.28f, 1.60f, -0.42f);
        // The same two faces follow a second time with their corners in reverse order, which gives
        // the thin cloth a side towards either direction.
        kit.Face(a - wide, a + wide, b + wide, b - wide).Face(b - wide, b + wide, c).Face(a - wide, b - wide, b + wide, a + wide)
            .Face(b - wide, c, b + wide);
    }

    /// <summary>Open at the back, as everywhere.</summary>
    public static void Gown(MeshKit kit, Outfit o)
    {
        People.Skirt(kit.Paint(o.Shirt, 0.04f), o, new(0.50f, 0.50f, 0.42f, 0.3f), new(0.80f, 0.43f, 0.34f, 0.3f), new(1.05f, 0.37f, 0.27f, 0.3f));
        People.Shell(kit.On(Bone.Chest), o, 1.0f, 1.42f, 0.016f);
        // The marks lie at 0.158 and 0.160, the smaller red one in front, or the paper would hide
        // it.
        kit.Paint(Paper, 0).Mark(new(0.08f, 1.27f, 0.158f), 0.13f, 0.085f).Paint(Red, 0).Mark(new(0.08f, 1.27f, 0.160f), 0.08f, 0.04f);
    }

    /// <summary>Round the neck, and round one leg from the foot to the knee.</summary>
    public static void Casts(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(Paper, 0.02f).Lathe(9, (1.41f, 0.15f), (1.43f, 0.175f), (1.5f, 0.16f), (1.52f, 0.12f));
        kit.On(Bone.KneeR).Loft(7, new(0.1f, 0.2f, 0.22f, 0, 0.12f), new(0.3f, 0.235f, 0.25f, 0, 0.117f, -0.01f), new(0.45f, 0.2f, 0.21f, 0, 0.115f));
        // Ends at 0.12, while the cast on the leg begins at 0.1. The two hang on different bones,
        // and the overlap covers the joint between them.
        kit.On(Bone.FootR).Loft(7, new(0.01f, 0.2f, 0.24f, 0.3f, 0.122f, 0.02f), new(0.12f, 0.19f, 0.22f, 0.2f, 0.12f));
    }

    /// <summary>From the bed, over the shoulders.</summary>
    public static void Blanket(MeshKit kit, Outfit o)
    {
        Cape(kit, Rgb(0x8A4A3C));
        People.Shell(kit.On(Bone.Chest).Paint(Rgb(0x8A4A3C), 0.03f), o, 1.3f, 1.45f, 0.04f);
        // Recolours sleeves that exist already, so the arms must be in the kit by now. Below 1.25
        // they keep their colour.
        kit.Recolour(corner => corner.Bone is Bone.ArmL or Bone.ArmR && corner.Place.Y > 1.25f ? Rgb(0x8A4A3C) : corner.Colour);
    }

    /// <summary>Open in front, over whatever else is worn.</summary>
    public static void Cardigan(MeshKit kit, Outfit o)
    {
        var wool = Rgb(0xC88A2E);
        int from = kit.Corners.Count;
        People.Shell(kit.On(Bone.Chest).Paint(wool, 0.05f), o, 0.98f, 1.43f, 0.034f);
        // Three corners in a row make a triangle. One goes if all its corners are in front and
        // less than 0.1 from the middle; with a single corner at 0.12 it stays. Going backwards, a
        // removal moves only triangles that have been looked at.
        for (int i = kit.Corners.Count - 3; i >= from; i -= 3)
            if (Enumerable.Range(i, 3).All(corner => kit.Corners[corner].Place.Z > 0 && MathF.Abs(kit.Corners[corner].Place.X) < 0.1f)) kit.Corners.RemoveRange(i, 3);
        // Reaches the arms that are in the kit by now, so they have to be built before the
        // cardigan.
        kit.Recolour(corner => corner.Bone is Bone.ArmL or Bone.ArmR ? wool : corner.Colour);
    }

    public static void Stripes(MeshKit kit, Outfit o)
    {
        kit.Paint(Paper, 0);
        // Stripes 0.055 high with gaps of 0.065: 0.93 to 0.985, then 1.05, 1.17 and 1.29. The
        // lowest goes with the hips, below the waist.
        for (int i = 0; i < 4; i++) People.Shell(kit.On(i == 0 ? Bone.Hips : Bone.Chest), o, 0.93f + i * 0.12f, 0.985f + i * 0.12f, 0.006f);
    }

    /// <summary>Dark bands across a flannel shirt.</summary>
    public static void Checks(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(o.Shirt * 0.6f, 0);
        for (int i = 0; i < 3; i++) People.Shell(kit, o, 1.09f + i * 0.11f, 1.14f + i * 0.11f, 0.008f);
        // These lie at a height between the first two bands of the trunk, 1.09 to 1.14 and 1.20 to
        // 1.25.
        kit.Both(() => People.Band(kit, o.Figure, 1.14f, 1.19f, 0.02f));
    }

    /// <summary>A ring with the head of a duck.</summary>
    public static void RubberRing(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Hips).Paint(Mustard * 1.1f, 0.02f).Lathe(10, (0.90f, 0.24f), (0.95f, 0.335f), (1.03f, 0.335f), (1.08f, 0.24f));
        kit.Tube(new(0, 1.00f, 0.30f), new(0, 1.18f, 0.42f), 0.06f, 0.05f, 6).Blob(new(0, 1.23f, 0.45f), new(0.18f, 0.17f, 0.19f), 0, 0);
        // The beak starts at z 0.52, inside the head, which ends at 0.545.
        kit.Paint(Orange, 0).Box(new(0, 1.215f, 0.56f), new(0.085f, 0.035f, 0.08f))
            .Both(() => kit.Paint(Charcoal, 0).Box(new(0.068f, 1.262f, 0.49f), new(0.025f, 0.032f, 0.03f)));
    }

    public static void Apron(MeshKit kit, Outfit o) => Aprons.Add(kit, o, Paper, pocket: Red * 0.9f);

    /// <summary>Weed over the shoulders and a throat that glows before it spits.</summary>
    public static void Slime(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Neck).Shine(Paints.Slime, 0.55f).Blob(new(0, 1.43f, 0.10f), new(0.25f, 0.18f, 0.20f), 0.1f, 0);
        using (People.OnHead(kit))
            kit.Shine(Paints.Slime, 0.55f).Box(new(-0.025f, 1.525f, 0.178f), new(0.022f, 0.085f, 0.014f), 0, 1.5f)
                .Box(new(0.03f, 1.505f, 0.172f), new(0.018f, 0.12f, 0.014f), 0, 1.5f);
        // The drips were built on the head; the weed has to go with the chest again.
        kit.On(Bone.Chest);
        for (int i = 0; i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 9);
            // Roots stand on an oval around the neck, one for each 40 degrees. Side runs along
            // that oval, so a blade is 0.1 broad at its root and faces outwards; its tip hangs
            // further out, at a height that is diced.
            Vector3 root = new(c * 0.16f, 1.45f, s * 0.11f), side = new Vector3(-s, 0, c) * 0.05f,
                tip = new(c * 0.29f, kit.Dice(0.95f, 1.2f), s * 0.22f);
            kit.Paint(o.Hair, 0.2f).Blade(root + side, root - side, tip);
        }
    }

    /// <summary>A leather strap across the chest, with a hook for other people's luggage.</summary>
    public static void Strap(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(Leather * 0.8f).Tube(new(0.30f, 1.42f, 0.12f), new(-0.24f, 1.06f, 0.20f), 0.035f, 0.035f, 4)
            .Tube(new(0.30f, 1.42f, 0.12f), new(0.20f, 1.34f, -0.18f), 0.035f, 0.035f, 4);
        kit.Paint(Steel).Tube(new(0.02f, 1.24f, 0.19f), new(0.02f, 1.10f, 0.25f), 0.02f, 0.015f, 4);
    }

    /// <summary>Over the shoulders and down the back, in folds. Below the waist it goes with the hips: it hangs down also from a bowed back.</summary>
    /// <param name="flare">Against an ordinary one, how far its hem stands off.</param>
    public static void Cape(MeshKit kit, Vector3 cloth, float flare = 1)
    {
        const int Folds = 8, HalfAround = 64;
        const float Waist = 1.1f;
        // Height, half the width, how far behind the back, and how deep the folds are there.
        (float Y, float Wide, float Behind, float Fold)[] rows = [(1.44f, 0.28f, 0.16f, 0), (1.24f, 0.31f, 0.2f, 0.012f), (1, 0.34f, 0.23f, 0.028f), (0.78f, 0.37f, 0.28f, 0.04f)];
        // Remembers where the cape begins, so that the loop at the end gives no other corner to
        // the hips.
        int first = kit.Corners.Count;
        kit.On(Bone.Chest).Paint(cloth).Loft(8, new(1.37f, 0.57f, 0.3f, 0.3f, 0, -0.03f), new(1.44f, 0.54f, 0.28f, 0.3f, 0, -0.03f), new(1.5f, 0.22f, 0.2f));
        // Starts at 1, because a strip joins a row to the one above it: four rows make three
        // strips.
        for (int row = 1; row < rows.Length; row++)
            for (int fold = 0; fold < Folds; fold++)
            {
                Vector3 a = At(row - 1, fold), b = At(row - 1, fold + 1), c = At(row, fold + 1), d = At(row, fold);
                // The second face has the corners reversed and is the lining, darker than the
                // outside.
                kit.Paint(cloth, 0.02f).Face(a, b, c, d).Paint(cloth * 0.7f, 0).Face(d, c, b, a);
            }
        // Changes the corners of the rows at 1 and 0.78, while those at 1.24 stay with the chest.
        // The strip between them stretches when the back bows.
        for (int i = first; i < kit.Corners.Count; i++) if (kit.Corners[i].Place.Y < Waist) kit.Corners[i] = kit.Corners[i] with { Bone = Bone.Hips };

        Vector3 At(int row, int fold)
        {
            var (y, wide, behind, deep) = rows[row];
            // Fold 0 is at -64 degrees, fold 4 in the middle of the back and fold 8 at 64 degrees.
            var (sine, cosine) = MathF.SinCos((fold * 2f / Folds - 1) * HalfAround * Euler.Degree);
            // Even folds stand out and odd ones in. The flare grows from nothing in the top row:
            // with 1.3 the rows are spread by 1, 1.1, 1.2 and 1.3.
            float out_ = fold % 2 == 0 ? deep : -deep, spread = 1 + (flare - 1) * row / (rows.Length - 1);
            // The hem hangs 0.05 lower in the middle of the back, but only about 0.02 lower at its
            // edges.
            return new(sine * (wide * spread + out_), y - (row == rows.Length - 1 ? 0.05f * cosine : 0), -cosine * (behind * spread + out_));
        }
    }

    /// <summary>A strap from one shoulder to the other hip, in front and behind, over whatever is worn.</summary>
    public static void Sling(MeshKit kit, Figure figure, Vector3 colour)
    {
        // Above must exceed the lift of what is worn below it, such as the 0.034 of a cardigan.
        const float Wide = 0.023f, Above = 0.038f;
        var hip = People.TrunkAt(figure, 1.01f);
        // Once behind and once in front. Both runs share their first and last points, so they
        // close to a loop at shoulder and hip.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.On(Bone.Chest).Paint(colour, 0).Bow(4, (new(0.14f, 1.475f, 0), Wide), On(0.1f, 1.39f, side), On(0.04f, 1.28f, side),
                On(-0.03f, 1.17f, side), On(-0.1f, 1.07f, side), (new(-hip.Width / 2 - Above, 1.01f, hip.Z), Wide));

        (Vector3, float) On(float x, float y, int side)
        {
            // Mirrors the front about the trunk's middle. With a middle of -0.01 and a front of
            // 0.12, the strap lies at 0.158 in front and at -0.178 behind.
            float middle = People.TrunkAt(figure, y).Z;
            return (new(x, y, middle + side * (People.Front(figure, x, y) - middle + Above)), Wide);
        }
    }
}
