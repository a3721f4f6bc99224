/*
 * Builds the meshes of five beasts in code, one static class to each. A class keeps one skeleton
 * from BeastParts.Frame; Model hands it over with Build as a function, and Build reads the same
 * skeleton to place the legs, so a changed joint moves both. In Build a single MeshKit passes
 * through a chain of calls, and the bone and paint set last stay in force for the shapes that
 * follow, so the order of calls matters. Shapes inside Both are written for the right side alone.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A hippo like a van: a slate barrel with a pink mouth that is never quite shut.</summary>
public static class Hippo
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.95f, new(0.44f, 0.66f), new(0.44f, 0.42f, 0.66f), new(0, 1, 0.8f), new(0, 1.05f, 1.05f), -1.2f, 0.42f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        // Heights where the colour ramps of the Recolour step begin, meet and end: flesh up to
        // Belly, plain hide at Flank, dark from Back upwards.
        const float Belly = 0.4f, Flank = 1.05f, Back = 1.6f;
        Vector3 hide = Rgb(0x857B90), back = Rgb(0x51495F), flesh = Rgb(0xD08C86), muzzle = Rgb(0x5B4E62), nail = Rgb(0xC9BBA4);
        var kit = new MeshKit(51).Paint(hide, 0.02f)
            .Trunk(Bone.Hips, 1, new(-1.3f, 0.6f, 0.6f), new(-1.12f, 1.08f, 0.98f, 0.2f), new(-0.75f, 1.42f, 1.24f, 0.2f), new(-0.3f, 1.54f, 1.34f, 0.2f),
                new(0.1f, 1.45f, 1.25f, 0.2f))
            .Trunk(Bone.Chest, 1, new(-0.05f, 1.38f, 1.18f, 0.2f), new(0.3f, 1.41f, 1.23f, 0.2f), new(0.55f, 1.36f, 1.2f, 0.2f), new(0.95f, 0.95f, 0.9f));
        // Each fold is three rings, narrow, full and narrow again, so that it bulges: the first
        // goes from 1.278 wide at 0.43 through 1.42 at 0.52 to 1.25 at 0.59.
        foreach (var (ahead, width) in (ReadOnlySpan<(float, float)>)[(0.52f, 1.42f), (0.72f, 1.26f), (0.89f, 1.1f)]) // the folds of its neck
            kit.Trunk(Bone.Chest, 1, Fold(ahead - 0.09f, width * 0.9f), Fold(ahead, width), Fold(ahead + 0.07f, width * 0.88f));
        // Dividing by hide leaves just how far a corner strays from the base paint, and that then
        // tints the new colour; hide must therefore have no zero channel. Height picks the colour:
        // 0.725 is halfway from flesh to hide, 1.325 halfway from hide to the dark back, and both
        // ramps give plain hide at Flank, so no seam shows there. The muzzle and legs come later
        // and keep their own paint.
        kit.Trunk(Bone.Head, 1.15f, new(0.85f, 0.85f, 0.75f, 0.4f), new(1.25f, 0.85f, 0.66f, 0.5f), new(1.5f, 0.68f, 0.44f, 0.5f)).Smooth(0, 0.8f)
            .Recolour(corner => corner.Colour / hide * (corner.Place.Y > Flank
                ? Vector3.Lerp(hide, back, Math.Clamp((corner.Place.Y - Flank) / (Back - Flank), 0, 1))
                : Vector3.Lerp(flesh, hide, Math.Clamp((corner.Place.Y - Belly) / (Flank - Belly), 0, 1))));
        kit.Paint(muzzle, 0.02f).Trunk(Bone.Head, 1.15f, new(1.46f, 0.7f, 0.45f, 0.5f), new(1.85f, 0.94f, 0.52f, 0.6f), new(2.04f, 0.7f, 0.34f, 0.5f));
        // The count marks where the legs begin, so that the second Smooth starts at them and
        // leaves the body as it is.
        int legs = kit.Corners.Count;
        kit.Paint(hide * 0.85f, 0.02f).Legs(bones, 0.32f, 0.23f, 0.25f, 8).Smooth(legs, 0.8f);
        kit.On(Bone.Tail).Tube(new(0, 1.1f, -1.22f), new(0, 0.75f, -1.42f), 0.08f, 0.03f, 5);
        // The lower jaw is laid out in its own frame, tilted by 14 to hang open. The frame ends
        // with the using block, and later positions are in body space again.
        using (kit.On(Bone.Head).At(new(0, 0.82f, 1), new(14, 0, 0)))
        {
            kit.Paint(muzzle * 1.1f).Box(new(0, -0.04f, 0.45f), new(0.8f, 0.24f, 0.95f), 0.06f);
            kit.Paint(flesh, 0).Box(new(0, 0.08f, 0.48f), new(0.64f, 0.03f, 0.8f));
            kit.Both(() => kit.Paint(Ivory, 0).Tube(new(0.38f, 0.04f, 0.84f), new(0.52f, 0.55f, 0.95f), 0.07f, 0.015f, 5));
        }
        kit.Both(() =>
        {
            kit.On(Bone.Head).Paint(flesh).Blob(new(0.34f, 1.58f, 0.98f), new(0.16f, 0.24f, 0.1f), 0, 0)
                .Paint(muzzle * 0.4f, 0).Blob(new(0.2f, 1.42f, 1.86f), new(0.17f, 0.09f, 0.19f), 0, 0)
                .Paint(hide).Blob(new(0.28f, 1.46f, 1.25f), new(0.26f), 0, 0)
                .Paint(Vector3.Lerp(muzzle, Paper, 0.5f), 0).Blob(new(0.31f, 1.385f, 1.7f), new(0.07f, 0.035f, 0.17f), 0, 0); // wet
            // Joints is indexed by bone number, so leg + 1 is the joint after the elbow or knee,
            // which leans on the order of Bone. The toes stand at -0.13, 0 and 0.13 across, the
            // middle one 0.05 further forward.
            foreach (var leg in (ReadOnlySpan<Bone>)[Bone.ElbowR, Bone.KneeR])
                for (int toe = -1; toe <= 1; toe++)
                    kit.On(leg).Paint(nail, 0).Blob(bones.Joints[(int)leg + 1] + new Vector3(toe * 0.13f, 0.03f, 0.25f - Math.Abs(toe) * 0.05f),
                        new(0.12f, 0.15f, 0.1f), 0, 0);
        });
        return kit.VioletEyes(new(0.33f, 1.5f, 1.33f), 0.14f).Finish();

        static Ring Fold(float ahead, float width) => new(ahead, width, width * 0.92f, 0.2f);
    }
}

/// <summary>A beetle the size of a doormat, yellow and black.</summary>
public static class Beetle
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.26f, new(0.42f, 0.3f), new(0.33f, 0.34f, 0.2f), new(0, 0.26f, 0.18f), new(0, 0.26f, 0.3f), -0.4f, 0.12f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var kit = new MeshKit(52).Paint(Charcoal).Legs(bones, 0.03f, 0.025f, 0.01f, 4);
        // Neighbouring bands share a ring, so the stripes meet without a gap. Four bands use rings
        // 0 to 4, and Band has just five widths, so a fifth band would run past the array.
        for (int i = 0; i < 4; i++)
            kit.Paint(i % 2 == 0 ? Mustard * 1.1f : Charcoal).Trunk(Bone.Hips, 0.29f, Band(i), Band(i + 1));
        kit.Paint(Rust).On(Bone.Chest).Blob(new(0, 0.29f, 0.13f), new(0.36f, 0.27f, 0.27f), 0)
            .Paint(Charcoal).On(Bone.Head).Blob(new(0, 0.26f, 0.33f), new(0.25f, 0.18f, 0.2f), 0, 0);
        // Jaw and leg are each two tubes, the second starting where the first ends and just as
        // thick. These middle legs hang on the chest bone and have no joints of their own.
        kit.Both(() => kit.On(Bone.Head).Paint(Ivory).Tube(new(0.07f, 0.24f, 0.38f), new(0.16f, 0.25f, 0.52f), 0.03f, 0.025f, 4)
            .Tube(new(0.16f, 0.25f, 0.52f), new(0.04f, 0.25f, 0.66f), 0.025f, 0, 4)
            .On(Bone.Chest).Paint(Charcoal).Tube(new(0.14f, 0.24f, 0), new(0.36f, 0.32f, 0), 0.03f, 0.025f, 4)
            .Tube(new(0.36f, 0.32f, 0), new(0.48f, 0.02f, 0), 0.025f, 0.01f, 4));
        return kit.VioletEyes(new(0.09f, 0.32f, 0.38f), 0.08f).Finish();

        static Ring Band(int i)
        {
            // Widths run from front to back; ring 2, for one, lies at -0.24 and is 0.5 wide and
            // 0.33 high.
            float width = ((float[])[0.36f, 0.5f, 0.5f, 0.38f, 0.1f])[i];
            return new(0.04f - i * 0.14f, width, width * 0.66f);
        }
    }
}

/// <summary>A wading insect on legs as long as a man, with a beak to match.</summary>
public static class Stilt
{
    private static readonly Skeleton bones =
        BeastParts.Frame(1.45f, new(0.42f, 0.7f), new(0.34f, 0.85f, 0.62f), new(0, 1.48f, 0.3f), new(0, 1.7f, 0.62f), -0.5f, 0.1f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        // The two trunks hang on different bones and overlap from -0.3 to -0.25, so the waist has
        // no gap.
        var kit = new MeshKit(53).Paint(Red * 0.9f).Legs(bones, 0.055f, 0.045f, 0.015f, 4)
            .Paint(Teal, 0.08f).Trunk(Bone.Chest, 1.45f, new(-0.3f, 0.26f, 0.24f), new(0, 0.4f, 0.36f), new(0.36f, 0.18f, 0.18f))
            .Paint(Mint, 0.08f).Trunk(Bone.Hips, 1.45f, new(-1.15f, 0.04f, 0.04f), new(-0.65f, 0.36f, 0.32f), new(-0.25f, 0.2f, 0.2f));
        kit.On(Bone.Neck).Paint(Teal).Tube(new(0, 1.47f, 0.28f), new(0, 1.72f, 0.64f), 0.08f, 0.06f, 5)
            .On(Bone.Head).Blob(new(0, 1.74f, 0.68f), new(0.24f, 0.22f, 0.3f), 0, 0)
            .Paint(Ivory).Tube(new(0, 1.72f, 0.78f), new(0, 1.3f, 1.75f), 0.055f, 0, 4);
        // The wing is a blade given by three corners, and it hangs on the chest, so it moves just
        // as the chest does.
        kit.Both(() => kit.On(Bone.Chest).Paint(Glass * 1.2f, 0.03f)
            .Blade(new(0.05f, 1.64f, 0.1f), new(0.3f, 1.72f, -0.85f), new(0.62f, 1.68f, -0.6f)));
        return kit.VioletEyes(new(0.11f, 1.8f, 0.73f), 0.15f).Finish();
    }
}

/// <summary>A crab that lodges in a hard hat.</summary>
public static class Crab
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.24f, new(0.52f, 0.24f), new(0.42f, 0.3f, 0.17f), new(0, 0.24f, 0.16f), new(0, 0.24f, 0.26f), -0.3f, 0.2f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var kit = new MeshKit(54).Paint(Brick * 1.15f).Legs(bones, 0.045f, 0.04f, 0.012f, 4);
        kit.On(Bone.Chest).Blob(new(0, 0.22f, 0.02f), new(0.55f, 0.22f, 0.55f), 0, 0);
        // Lathe takes pairs of height and radius. The brim is the step from 0.36 in to 0.29 within
        // 0.01 of height; the dome then narrows to 0.12. No bone is named here, so the hat stays
        // on the chest.
        using (kit.At(new(0, 0.3f, -0.05f), new(-10, 0, 0)))
            kit.Paint(Mustard * 1.1f).Lathe(10, (0, 0.37f), (0.04f, 0.36f), (0.05f, 0.29f), (0.2f, 0.26f), (0.32f, 0.12f))
                .Box(new(0, 0.28f, 0), new(0.08f, 0.12f, 0.42f), 0.02f).Paint(Iron).Tube(new(0, 0.15f, 0.22f), new(0, 0.15f, 0.33f), 0.07f, 0.08f);
        kit.Both(() => kit.On(Bone.Head).Paint(Brick * 1.15f).Tube(new(0.16f, 0.2f, 0.18f), new(0.32f, 0.2f, 0.42f), 0.045f, 0.05f, 4)
            .Tube(new(0.07f, 0.24f, 0.26f), new(0.09f, 0.36f, 0.42f), 0.018f, 0.018f, 4)
            .Paint(Red).Blob(new(0.29f, 0.22f, 0.52f), new(0.2f, 0.17f, 0.28f), 0, 0)
            .Paint(Ivory).Tube(new(0.32f, 0.22f, 0.6f), new(0.24f, 0.22f, 0.78f), 0.05f, 0, 4)
            .Tube(new(0.24f, 0.22f, 0.58f), new(0.15f, 0.22f, 0.7f), 0.04f, 0, 4));
        // The eyes sit just past the ends of the stalks at (0.09, 0.36, 0.42), so the two must be
        // moved together.
        return kit.VioletEyes(new(0.09f, 0.38f, 0.43f), 0.08f).Finish();
    }
}

/// <summary>A drain with a face: a length of pipe under its cover, on legs of whatever was stuck in it.</summary>
public static class Drain
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.3f, new(0.4f, 0.32f), new(0.32f, 0.2f, 0.26f), new(0, 0.45f, 0.02f), new(0, 0.62f, 0.04f), -0.35f, 0.18f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var kit = new MeshKit(55).Paint(Moss * 0.8f, 0.12f).Legs(bones, 0.12f, 0.09f, 0.12f);
        kit.On(Bone.Chest).Blob(new(0, 0.28f, 0), new(0.78f, 0.42f, 0.78f), 0.2f)
            .On(Bone.Tail).Paint(Paper).Blade(new(-0.08f, 0.34f, -0.3f), new(0.08f, 0.34f, -0.3f), new(0.1f, 0.05f, -1));
        // The iron cover starts at 0.92, where the pipe ends, and is 0.05 wider in radius, which
        // gives it a lip. The slime reaches 0.47, just beyond the end of the spout at 0.46, so
        // that it shows in the opening.
        kit.On(Bone.Head).Paint(Paper * 0.92f).Lathe(10, (0.4f, 0.26f), (0.78f, 0.27f), (0.8f, 0.35f), (0.92f, 0.35f))
            .Paint(Iron).Lathe(10, (0.92f, 0.4f), (0.98f, 0.39f))
            .Paint(Rust).Tube(new(0, 0.56f, 0.2f), new(0, 0.58f, 0.46f), 0.11f, 0.15f, 8)
            .Shine(Slime, 0.5f).Tube(new(0, 0.58f, 0.45f), new(0, 0.58f, 0.47f), 0.11f, 0.11f, 8);
        // The bars shorten from 0.56 in the middle to 0.34 at the sides, to stay within the round
        // cover. Each is centred on the cover's top at 0.98, so half its thickness stands out.
        for (int i = -2; i <= 2; i++) kit.Shine(Slime * 0.7f, 0.3f).Box(new(i * 0.12f, 0.98f, 0), new(0.05f, 0.015f, 0.56f - Math.Abs(i) * 0.11f));
        return kit.VioletEyes(new(0.14f, 0.83f, 0.32f), 0.13f).Finish();
    }
}
