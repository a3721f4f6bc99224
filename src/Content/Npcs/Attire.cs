/*
 * Builds the clothes as meshes laid over a body's trunk. A garment method takes the kit to add to,
 * the outfit with its figure, and the look's colours, and calls shared pieces such as Buttoned,
 * Skirt, Neckline and Front, or helpers in other classes. Heights are fixed numbers, while depths,
 * and many widths, are asked of the figure, so that cloth follows thin and stout bodies. The kit
 * remembers its bone and paint from one call to the next: pieces that name neither inherit them,
 * so the order of calls matters. Small differences in lift decide which layer lies on top.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>What the cast wears below the neck, by the word in the column "clothes". The look has the cloth first and the trim second.</summary>
internal static class Attire
{
    /// <summary>The heights at which a chest changes its slope.</summary>
    private static readonly float[] bends = [1.02f, 1.1f, 1.18f, 1.34f];

    /// <summary>
    /// A collar with a tie over it: a strip that narrows upwards, a triangle as its tip, and a box
    /// as its knot.
    /// </summary>
    public static void Shirt(MeshKit kit, Outfit o, Look l)
    {
        const float End = 1.13f, Knot = 1.395f;
        // Comes first because it leaves the kit on the chest bone; the tie below sets only its
        // paint.
        Lapels(kit, o, l.First * 1.12f, depth: 0.08f);
        Front(kit.Paint(l.Trim, 0), o, End, Knot, 0.044f, 0.018f, lift: 0.014f);
        // The same lift as the strip, so that the tip joins it without a step. The tip keeps this
        // depth down to its point, 0.05 lower.
        float low = Depth(o, End) + 0.014f;
        kit.Face(new(-0.044f, End, low), new(0, End - 0.05f, low), new(0.044f, End, low))
            .Box(new(0, Knot, Depth(o, Knot) + 0.03f), new(0.045f, 0.05f, 0.035f), 0, 1.35f);
    }

    /// <summary>Open at the neck, and buttoned below.</summary>
    public static void Workshirt(MeshKit kit, Outfit o, Look l)
    {
        // Here the skin above ends and the strip of buttons below begins; both use it, so they
        // meet at any value.
        const float Open = 1.27f;
        // Skin painted over the cloth, not a hole in it: nearly a point at the bottom, 0.124 wide
        // at the top.
        Front(Chest(kit, o.Skin * 0.96f), o, Open, 1.43f, 0.002f, 0.062f, lift: 0.01f);
        Front(kit.Paint(l.First * 0.8f, 0), o, 1.04f, Open, 0.02f, 0.02f, lift: 0.008f);
        kit.Paint(l.Trim, 0);
        foreach (float y in (ReadOnlySpan<float>)[1.08f, 1.15f, 1.22f]) kit.Box(new(0, y, Depth(o, y) + 0.012f), new(0.018f, 0.018f, 0.012f));
        // Last, since it changes the paint that the buttons need.
        Lapels(kit, o, l.First * 1.12f, depth: 0.11f);
    }

    public static void Roll(MeshKit kit, Outfit o, Look l)
    {
        Chest(kit, l.First * 0.85f).Loft(8, new(1.42f, 0.24f, 0.23f), new(1.47f, 0.235f, 0.225f), new(1.5f, 0.19f, 0.19f));
        // Two bands round the trunk, 0.035 high, just proud of the body. The bone is still the
        // chest from the line before.
        foreach (float y in (ReadOnlySpan<float>)[1.2f, 1.28f]) People.Shell(kit.Paint(l.Trim, 0), o, y, y + 0.035f, 0.006f);
    }

    public static void Scarf(MeshKit kit, Outfit o, Look l)
    {
        Chest(kit, l.Trim).Loft(8, new(1.385f, 0.4f, 0.31f, 0.2f), new(1.45f, 0.34f, 0.28f), new(1.495f, 0.21f, 0.21f));
        // The frame set by At holds only within the using, so the tilt of this end doesn't carry
        // over to the one at the back.
        using (kit.At(new(0.07f, 1.28f, Depth(o, 1.28f) + 0.02f), new(0, 0, 8))) kit.Box(default, new(0.09f, 0.26f, 0.03f), 0, 0.8f);
        // The depth of the front with its sign turned serves for the back.
        using (kit.At(new(-0.08f, 1.27f, -Depth(o, 1.28f) - 0.025f), new(10, 0, -10))) kit.Box(default, new(0.11f, 0.32f, 0.03f), 0, 0.7f);
    }

    public static void Jacket(MeshKit kit, Outfit o, Look l)
    {
        // The part below the waist goes with the hips, the rest with the chest. They overlap from
        // 1.01 to 1.03, and this one stands out further (0.028 against 0.016), so it lies over the
        // other's edge.
        People.Shell(kit.On(Bone.Hips).Paint(l.First, 0.03f), o, 0.88f, 1.03f, 0.028f);
        Buttoned(kit, o, l, low: 1.01f);
        Buttons(kit, o, l.First * 0.45f, 1.045f);
        float aside = People.TrunkAt(o.Figure, 0.95f).Width * 0.29f;
        // Back to the hips, because Buttons has left the kit on the chest.
        kit.On(Bone.Hips).Both(() => Flap(kit, l.First, new(aside, 0.955f, People.Front(o.Figure, aside, 0.955f) + 0.032f), 0.1f));
    }

    /// <summary>
    /// The upper part that Jacket and Coat share, down to the height given. The trim becomes the
    /// shirt in the neckline. It leaves the kit on the chest bone.
    /// </summary>
    private static void Buttoned(MeshKit kit, Outfit o, Look l, float low)
    {
        People.Shell(Chest(kit, l.First), o, low, 1.44f, 0.016f);
        Neckline(kit, o, l.Trim, l.First * 0.78f, low: 1.13f);
        Buttons(kit, o, l.First * 0.45f, 1.11f);
        float breast = 0.105f * o.Figure.Shoulders;
        kit.On(Bone.Chest).Paint(l.First * 0.66f, 0).Box(new(-breast, 1.24f, People.Front(o.Figure, breast, 1.24f) + 0.02f), new(0.07f, 0.016f, 0.014f));
    }

    /// <summary>Open below its last button, or from afar it would be a dress.</summary>
    public static void Coat(MeshKit kit, Outfit o, Look l)
    {
        // The upper part reaches 0.01 below this, so that it overlaps the skirt. The button at
        // 1.11 stays just above the opening.
        const float Waist = 1.09f;
        // The shirt is drawn in the trim, so a changed copy of the look makes it slate, and the
        // real trim is left for the cuffs.
        Buttoned(kit, o, l with { Trim = Slate }, low: Waist - 0.01f);
        Skirt(kit, o, l.First, top: Waist, hem: 0.62f, isOpen: true);
        kit.Both(() => kit.On(Bone.ElbowR).Paint(l.Trim).Loft(8, Cuff(o, 0.96f), Cuff(o, 0.8f)));
    }

    public static void Uniform(MeshKit kit, Outfit o, Look l)
    {
        const float Neck = 1.26f;
        People.Shell(Chest(kit, l.First), o, 1.01f, 1.44f, 0.016f);
        // No paint is set here: it takes the cloth from the line before.
        People.Shell(kit.On(Bone.Hips), o, 0.88f, 1.03f, 0.028f);
        // The belt spans 0.985 to 1.045 and so hides the seam between the two shells. Its lift of
        // 0.036 clears both of them.
        People.Shell(kit.Paint(Charcoal), o, 0.985f, 1.045f, 0.036f);
        Neckline(kit, o, Linen, l.First * 0.82f, Neck);
        // The highest button sits 0.02 below the point of the neckline; whoever moves Neck has to
        // move it too.
        Buttons(kit, o, l.Trim, 1.24f, 1.165f, 1.09f);
        kit.Both(() =>
        {
            float x = 0.105f * o.Figure.Shoulders, front = People.Front(o.Figure, x, 1.21f) + 0.014f;
            using (People.OnShoulder(kit.Paint(l.Trim), o.Figure)) kit.Box(default, new(0.13f, 0.03f, 0.09f), 0.008f);
            kit.Paint(l.First * 0.9f, 0).Box(new(x, 1.2f, front), new(0.095f, 0.1f, 0.03f))
                .Paint(l.First * 0.72f, 0).Box(new(x, 1.243f, front + 0.003f), new(0.105f, 0.034f, 0.036f));
        });
    }

    public static void Robe(MeshKit kit, Outfit o, Look l)
    {
        People.Shell(Chest(kit, l.First), o, 1.01f, 1.44f, 0.022f);
        // A second layer round the shoulders, in the paint and on the bone of the shell above.
        kit.Loft(8, new(1.27f, 0.62f, 0.38f, 0.2f), new(1.42f, 0.56f, 0.32f, 0.2f), new(1.49f, 0.22f, 0.21f));
        Skirt(kit, o, l.First, top: 1.04f, hem: 0.26f);
        // Has to follow Skirt, which hands over what was added since its own start to be hung on
        // the hips. The belt covers the skirt's upper edge at 1.04.
        People.Shell(kit.Paint(l.Trim), o, 1, 1.045f, 0.036f);
    }

    public static void Apron(MeshKit kit, Outfit o, Look l)
    {
        Aprons.Add(kit, o, l.Trim, pocket: l.Trim * 0.8f);
        kit.On(Bone.Chest).Paint(l.Trim * 0.82f, 0).Both(() =>
        {
            float x = Aprons.HalfTop(o) * 0.9f;
            // The strap starts 0.02 below the upper edge of the apron, so no gap shows. It follows
            // the chest up to the collar, but its end at the neck is the same for all figures.
            Vector3 hem = Over(x, Aprons.Top - 0.02f), breast = Over(x, 1.375f), collar = Over(x * 0.94f, 1.425f), neck = new(0.09f, 1.478f, 0);
            kit.Tube(hem, breast, 0.018f, 0.018f, 4).Tube(breast, collar, 0.018f, 0.018f, 4).Tube(collar, neck, 0.018f, 0.018f, 4);
        });

        Vector3 Over(float x, float y) => new(x, y, People.Front(o.Figure, x, y) + 0.014f);
    }

    public static void Vest(MeshKit kit, Outfit o, Look l) => Clothes.LifeVest(kit, o, l.First);

    /// <summary>A T-shirt, with a neckband.</summary>
    public static void Plain(MeshKit kit, Outfit o, Look l) => Chest(kit, l.Trim).Loft(8, new(1.42f, 0.25f, 0.23f), new(1.45f, 0.2f, 0.2f));

    /// <summary>A padded jacket for work: flat seams, a dark yoke, and a zip in the colour of the collar.</summary>
    public static void Quilted(MeshKit kit, Outfit o, Look l)
    {
        // Lift is for the zip: above the seams (0.03), the yoke (0.028) and the panel (0.024), or
        // it would vanish under them.
        const float Yoke = 1.3f, Lift = 0.036f;
        People.Shell(kit.On(Bone.Hips).Paint(l.First, 0.02f), o, 0.88f, 1.03f, 0.03f);
        People.Shell(Chest(kit, l.First), o, 1.01f, Yoke, 0.024f);
        foreach (float y in (ReadOnlySpan<float>)[1.06f, 1.14f, 1.22f]) People.Shell(kit.Paint(l.First * 0.74f, 0), o, y, y + 0.008f, 0.03f);
        // Starts 0.01 below the panel's end, to overlap it.
        People.Shell(kit.Paint(l.First * 0.78f, 0.02f), o, Yoke - 0.01f, 1.43f, 0.028f);
        Front(kit.Paint(l.Trim, 0), o, 1.03f, 1.42f, 0.012f, 0.012f, Lift);
        kit.Both(() =>
        {
            float x = 0.1f * o.Figure.Shoulders;
            kit.Paint(l.First * 0.6f, 0).Box(new(x, 1.1f, People.Front(o.Figure, x, 1.1f) + 0.03f), new(0.085f, 0.014f, 0.016f));
        });
        kit.Paint(l.Trim).Loft(8, new(1.42f, 0.29f, 0.26f), new(1.49f, 0.21f, 0.21f));
    }

    /// <summary>From the middle of the body to its front, at that height.</summary>
    public static float Depth(Outfit o, float y)
    {
        // Holds for the middle of the body only; where something sits aside, People.Front is asked
        // with its x. With Z 0.02 and Depth 0.2 it gives 0.02 + 0.1 * 0.955 = 0.1155. AtRest
        // places hands by it as well, so a change here moves them too.
        var ring = People.TrunkAt(o.Figure, y);
        return ring.Z + ring.Depth / 2 * 0.955f;
    }

    /// <summary>Of a pocket, with its shadow.</summary>
    private static void Flap(MeshKit kit, Vector3 cloth, Vector3 middle, float wide) =>
        kit.Paint(cloth * 0.62f, 0).Box(middle - new Vector3(0, 0.03f, 0.004f), new(wide * 0.94f, 0.014f, 0.02f)).Paint(cloth * 0.88f, 0).Box(middle, new(wide, 0.045f, 0.024f), 0.004f);

    /// <summary>
    /// Callers count on the bone staying set after this, not just on the returned kit.
    /// </summary>
    private static MeshKit Chest(MeshKit kit, Vector3 colour) => kit.On(Bone.Chest).Paint(colour, 0.03f);

    private static Ring Cuff(Outfit o, float y) => new(y, 0.135f * o.Figure.Forearms, 0.14f * o.Figure.Forearms, 0, 0.281f + People.ArmShift(o.Figure));

    /// <summary>Cloth that falls from that height to the hem, straight down from a belly.</summary>
    /// <param name="isOpen">In front, from there on.</param>
    private static void Skirt(MeshKit kit, Outfit o, Vector3 colour, float top, float hem, bool isOpen = false)
    {
        const int Sides = 12;
        const float Hips = 0.9f, Close = 0.044f, Loose = 0.06f, Gap = 0.6f;
        float apart = o.Figure.Stance;
        Ring waist = People.TrunkAt(o.Figure, top), hips = People.TrunkAt(o.Figure, Hips);
        // Wider than both waist and hips, so a belly doesn't poke through. With a stance of 1, a
        // waist of 0.4 and hips of 0.36, it is the larger of 0.45 and 0.46.
        float wide = MathF.Max(0.45f * apart, MathF.Max(waist.Width, hips.Width) + Loose);
        float deep = MathF.Max(0.33f * apart, MathF.Max(waist.Depth, hips.Depth) + Loose);
        // Whatever the kit holds from this index on is the skirt; the steps below work on that
        // range, so nothing else may be added in between.
        int first = kit.Corners.Count;
        Chest(kit, colour).Loft(Sides, Hanging(hem, 1.06f, 1.3f), Hanging((hem + Hips) / 2, 1.03f, 1.16f),
            new(Hips, wide, deep, 0.35f, 0, waist.Z * 0.7f), waist with { Width = waist.Width + Close, Depth = waist.Depth + Close });
        // Before the skirt is hung on the hips, so that the lining, which is appended here, is
        // treated like the outside.
        if (isOpen) Open();
        People.HangOnHips(kit, first);
        People.Drape(kit, first);

        // What hangs on the legs is set apart with them.
        Ring Hanging(float y, float wider, float deeper) => new(y, wide * wider / apart, deep * deeper / apart, 0.35f, 0, waist.Z * 0.5f / apart);

        // Cuts the front open in three passes: remove triangles, draw the edges together towards
        // the waist, then add an inside.
        void Open()
        {
            // Three corners make a triangle. Going backwards, a removal shifts only those already
            // looked at.
            for (int i = kit.Corners.Count - 3; i >= first; i -= 3)
            {
                Vector3 a = kit.Corners[i].Place, b = kit.Corners[i + 1].Place, c = kit.Corners[i + 2].Place;
                // A triangle that is level all over closes the top or bottom of the loft. One in
                // front with corners on both sides of the middle is where the opening goes; one
                // that merely touches the middle stays.
                bool isEnd = a.Y == b.Y && b.Y == c.Y, isFront = a.Z > 0 && Vector3.Min(a, Vector3.Min(b, c)).X < 0 && Vector3.Max(a, Vector3.Max(b, c)).X > 0;
                if (isEnd || isFront) kit.Corners.RemoveRange(i, 3);
            }
            // Taken after the removals and kept, because the last loop adds to the list it reads:
            // with Count as its limit it would line the lining and never end.
            int end = kit.Corners.Count;
            for (int i = first; i < end; i++)
            {
                var corner = kit.Corners[i];
                // The edges meet at the top and part towards the hem. For a coat from 1.09 to
                // 0.62, x is multiplied by 0 at the top, by 0.6 * 0.19 / 0.47 = 0.24 at 0.9, and
                // by 0.6 at the hem.
                if (corner.Place.Z > 0 && MathF.Abs(corner.Place.X) < wide * 0.27f) corner.Place.X *= Gap * (top - corner.Place.Y) / (top - hem);
                kit.Corners[i] = corner;
            }
            // The same triangles with corners in reverse order and normals turned, so that they
            // face inwards.
            for (int i = first; i < end; i += 3) // the lining
                for (int k = 2; k >= 0; k--) kit.Corners.Add(kit.Corners[i + k] with { Normal = -kit.Corners[i + k].Normal, Colour = colour * 0.6f });
        }
    }

    /// <summary>A strip down the chest: a tie, or what shows under a jacket.</summary>
    private static void Front(MeshKit kit, Outfit o, float low, float high, float halfLow, float halfHigh, float lift)
    {
        // Extra rows where the chest bends, or a straight strip would cut through it. From 1.13 to
        // 1.395 the rows are 1.13, 1.18, 1.34 and 1.395. The strict comparison avoids a face
        // without height when an end falls on a bend.
        float[] rows = [low, .. bends.Where(y => y > low && y < high), high];
        for (int i = 1; i < rows.Length; i++) kit.Face(At(rows[i - 1], -1), At(rows[i - 1], 1), At(rows[i], 1), At(rows[i], -1));

        // Both sides get the depth of the middle, which suits narrow strips; Bib is for wide ones.
        Vector3 At(float y, int side) => new(side * float.Lerp(halfLow, halfHigh, (y - low) / (high - low)), y, Depth(o, y) + lift);
    }

    /// <summary>A panel that follows the chest, from one height to another.</summary>
    private static void Bib(MeshKit kit, Outfit o, float low, float high, float halfLow, float halfHigh, float lift)
    {
        const int Rows = 4, Columns = 6;
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
                kit.Face(At(row, column), At(row, column + 1), At(row + 1, column + 1), At(row + 1, column));

        Vector3 At(int row, int column)
        {
            // Columns 0, 3 and 6 give -1, 0 and 1 times the half width of that row.
            float y = float.Lerp(low, high, (float)row / Rows), x = float.Lerp(halfLow, halfHigh, (float)row / Rows) * (2f * column / Columns - 1);
            return new(x, y, People.Front(o.Figure, x, y) + lift);
        }
    }

    /// <summary>Where a jacket is open, down to its first button: a shirt with its collar, between two lapels.</summary>
    private static void Neckline(MeshKit kit, Outfit o, Vector3 shirt, Vector3 lapel, float low)
    {
        // The shirt (0.02) lies above the jacket's shell (0.016), and the lapels (0.034) above the
        // shirt.
        const float High = 1.43f, Notch = 1.345f, Open = 0.085f, Broad = 0.062f, Cloth = 0.02f, Turned = 0.034f;
        Chest(kit, lapel).Loft(8, new(1.415f, 0.3f, 0.24f, 0.1f, 0, -0.03f), new(1.475f, 0.235f, 0.19f, 0, 0, -0.035f))
            .Paint(shirt * 1.06f, 0).Loft(8, new(1.4f, 0.235f, 0.245f), new(1.48f, 0.185f, 0.185f));
        Bib(kit.Paint(shirt, 0), o, low, High, 0.004f, Open, Cloth);
        kit.Both(() =>
        {
            float middle = (low + Notch) / 2;
            // Three pieces upwards: one that broadens from almost nothing, one up to the notch,
            // and a narrower one after a gap of 0.008, which makes the notch visible.
            Turn(low - 0.012f, middle, 0.006f, Broad * 0.8f);
            Turn(middle, Notch, Broad * 0.8f, Broad);
            Turn(Notch + 0.008f, High - 0.01f, Broad * 0.72f, Broad * 0.45f);
        });

        void Turn(float from, float to, float broadFrom, float broadTo)
        {
            // The inner edge runs along the opening, the outer one stands off by the breadth. The
            // offset under it takes the rim back to a lift of 0.014, just beneath the shell, so
            // the lapel looks thick and shows no gap.
            Vector3 a = Over(Edge(from), from, Turned), b = Over(Edge(from) + broadFrom, from, Turned),
                c = Over(Edge(to) + broadTo, to, Turned), d = Over(Edge(to), to, Turned), under = new(0.006f, 0, -0.02f);
            kit.Paint(lapel, 0).Face(a, b, c, d).Paint(lapel * 0.7f, 0).Face(b, b + under, c + under, c);
        }

        // Half the opening at that height: with low at 1.13, 1.28 gives 0.15 / 0.3 * 0.085 =
        // 0.0425. The lowest lapel begins below low, where this would be negative and cross the
        // middle, hence the zero.
        float Edge(float y) => MathF.Max(0, (y - low) / (High - low)) * Open;
        Vector3 Over(float x, float y, float lift) => new(x, y, People.Front(o.Figure, x, y) + lift);
    }

    /// <summary>
    /// Leaves the kit on the chest bone and in the buttons' colour, so whoever adds more has to set
    /// both anew.
    /// </summary>
    private static void Buttons(MeshKit kit, Outfit o, Vector3 colour, params ReadOnlySpan<float> heights)
    {
        kit.On(Bone.Chest).Paint(colour, 0);
        foreach (float y in heights) kit.Box(new(0, y, Depth(o, y) + 0.026f), new(0.024f, 0.024f, 0.014f));
    }

    /// <summary>
    /// The depth is how far the points of the collar hang below 1.41: 0.08 puts them at 1.33.
    /// Leaves the kit on the chest bone, which Shirt relies on.
    /// </summary>
    private static void Lapels(MeshKit kit, Outfit o, Vector3 colour, float depth)
    {
        Chest(kit, colour).Loft(8, new(1.425f, 0.26f, 0.23f, 0, 0, -0.01f), new(1.49f, 0.2f, 0.185f, 0, 0, -0.015f));
        kit.Both(() => kit.Blade(new(0.03f, 1.44f, Depth(o, 1.44f) + 0.035f), new(0.125f, 1.41f, Depth(o, 1.41f) + 0.024f),
            new(0.05f, 1.41f - depth, Depth(o, 1.41f - depth) + 0.032f)));
    }
}
