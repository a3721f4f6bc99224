/*
 * Builds the meshes of the boat, her rigging and the carved figurehead from bare coordinates. Hull
 * skins a list of frames from stern to bow, and Rigging spans a sail over a grid of computed
 * corners; both draw their thin surfaces through TwoSided. Hull and rigging are separate models
 * which the Boat method puts down with an offset between them, so the ends of the stays hold for
 * that offset alone.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class JillsBoat
{
    private static readonly Model hull = new(Hull), rigging = new(Rigging, tall: true);

    /// <summary>The boat lies along X with her bow in the east, and her deck at height 0.</summary>
    private static MeshKit Hull()
    {
        // Each frame gives a place along X, half the width of the hull there and the height of the
        // rail. Neighbours are paired, so seven frames make six sections, and a new frame needs no
        // other change unless it touches the gap.
        var kit = new MeshKit(41);
        (float X, float Half, float Rail)[] frames =
            [(-8, 1.7f, 0.95f), (-6, 2.3f, 0.7f), (-1, 2.5f, 0.55f), (1, 2.5f, 0.55f), (5, 2.2f, 0.7f), (7.4f, 1.2f, 1), (9, 0.05f, 1.4f)];
        foreach (var (aft, fore) in frames.Zip(frames.Skip(1)))
        {
            foreach (float side in (float[])[-1, 1])
            {
                // The way on board: on the south side the section from x = -1 to 1 has no rail,
                // and its planking stops at deck height, 0.03. The test compares with the frame's
                // own -1, so if that frame moves, the gap closes.
                bool isGap = side < 0 && aft.X == -1;
                Strake(aft, fore, side, Charcoal, -1, -0.12f);
                Strake(aft, fore, side, Teal * 0.85f, -0.12f, isGap ? 0.03f : null);
                if (!isGap)
                    kit.Paint(Mustard).Tube(new(aft.X, aft.Rail, side * aft.Half), new(fore.X, fore.Rail, side * fore.Half), 0.09f, 0.09f, 4);
            }
            // Ten planks share the width of each frame, so they taper with the hull: 0.5 wide
            // where Half is 2.5, and 0.01 at the bow.
            for (int plank = -5; plank < 5; plank++)
                TwoSided(kit.Paint(plank % 2 == 0 ? Plank : Plank * 0.88f), new(aft.X, 0.03f, aft.Half * plank / 5),
                    new(fore.X, 0.03f, fore.Half * plank / 5), new(fore.X, 0.03f, fore.Half * (plank + 1) / 5),
                    new(aft.X, 0.03f, aft.Half * (plank + 1) / 5));
        }
        // The stern board closes the first frame: 3.4 wide is twice its Half of 1.7, and with its
        // middle at height 0 a height of 1.9 reaches its rail at 0.95.
        kit.Paint(Teal * 0.85f).Box(new(-8, 0, 0), new(0.14f, 1.9f, 3.4f));
        kit.Paint(Linen).Box(new(-6.7f, 0.95f, 0), new(2, 1.9f, 2.6f), 0.05f).Paint(Red * 0.8f).Box(new(-6.7f, 1.98f, 0), new(2.4f, 0.16f, 3), 0.05f);
        // The cabin's walls end at z = -1.3 and x = -5.7. The panes have their middles 0.01
        // further out, or they would vanish in the wall.
        kit.Shine(LampLight, 0.7f).Box(new(-6.7f, 1.3f, -1.31f), new(1.2f, 0.5f, 0.04f)).Box(new(-5.69f, 1.3f, 0.6f), new(0.04f, 0.5f, 0.7f));
        kit.Paint(PlankDark).Box(new(-5.68f, 0.8f, -0.55f), new(0.05f, 1.55f, 0.75f)).Tube(new(8, 1.1f, 0), new(11, 1.8f, 0), 0.11f, 0.06f);
        kit.Paint(Iron).Tube(new(-7.2f, 2, 0.7f), new(-7.2f, 2.8f, 0.7f), 0.11f, 0.11f);
        foreach (float x in (float[])[-4.4f, -2.4f, 2.6f, 4.2f])
            kit.Paint(x < 0 ? Orange : Linen).Blob(new(x, 0.1f, -2.6f), new(0.4f, 0.6f, 0.4f), 0);
        return kit;

        // With high left null the upper edge follows the rail of each frame and so rises towards
        // bow and stern; a number gives a level edge.
        void Strake(
            (float X, float Half, float Rail) aft, (float X, float Half, float Rail) fore, float side, Vector3 paint, float low, float? high) =>
            TwoSided(kit.Paint(paint), new(aft.X, low, side * aft.Half), new(fore.X, low, side * fore.Half),
                new(fore.X, high ?? fore.Rail, side * fore.Half), new(aft.X, high ?? aft.Rail, side * aft.Half));
    }

    /// <summary>The mast, and a red sail with more patches than sail.</summary>
    private static MeshKit Rigging()
    {
        const int Across = 6, Up = 5;
        var kit = new MeshKit(42);
        kit.Paint(PlankDark).Tube(default, new(0, 7, 0), 0.17f, 0.09f).Tube(Corner(0, 0), Corner(Across, 0), 0.07f, 0.07f)
            .Tube(Corner(0, Up), Corner(Across, Up), 0.06f, 0.06f);
        // The stays end on the hull once Boat has moved the rigging by (-0.6, 1.6): the first
        // comes down at (10.8, 1.8, 0), beside the tip of the bowsprit at (11, 1.8, 0), and the
        // second at the stern.
        kit.Paint(Sacking).Tube(new(0, 6.9f, 0), new(11.4f, 1.8f, -1.6f), 0.025f, 0.025f, 3)
            .Tube(new(0, 6.9f, 0), new(-7.3f, 1, -0.2f), 0.025f, 0.025f, 3);
        Vector3[] patches = [Mustard, Linen, Pink, Red * 0.7f];
        // The remainder picks 4 of the 30 cells as patches: (3, 0), (2, 2), (5, 3) and (1, 4) as
        // column and row. The first gets the dark red, since 3 + 0 is index 3.
        for (int column = 0; column < Across; column++)
        for (int row = 0; row < Up; row++)
            TwoSided(kit.Paint((column * 3 + row * 5) % 7 == 2 ? patches[(column + row) % patches.Length] : Red, 0.07f),
                Corner(column, row), Corner(column + 1, row), Corner(column + 1, row + 1), Corner(column, row + 1));
        return kit;

        // The sail narrows from 6.4 at the foot to 4.15 at the head, and its head climbs from 5.8
        // to 6.7. The first sine is zero at foot and head, so those edges stay straight and lie
        // along their spars, while the cloth between bellies out by up to 0.6. The parameters are
        // floats, or column / Across would be cut to a whole number.
        static Vector3 Corner(float column, float row) => new((column / Across - 0.45f) * (6.4f - row * 0.45f), 2.2f + row * (0.72f + column * 0.03f),
            -0.2f - 0.6f * MathF.Sin(row / Up * MathF.PI) * MathF.Sin((column + 0.5f) / (Across + 1) * MathF.PI));
    }

    /// <summary>
    /// Draws the face a second time with its corners in reverse, so that it can be seen from behind
    /// as well.
    /// </summary>
    private static void TwoSided(MeshKit kit, Vector3 a, Vector3 b, Vector3 c, Vector3 d) => kit.Face(a, b, c, d).Face(d, c, b, a);

    /// <summary>A carved witch who holds a lantern out to the path.</summary>
    private static readonly Model figurehead = Stock.Tall(() =>
    {
        var kit = new MeshKit(2390).Paint(PlankDark, 0.04f).Cuboid(0, 0, 0, 1, 0.34f, 1, 0.06f)
            .Paint(Teal, 0.04f).Lathe(9, (0.34f, 0.36f), (0.7f, 0.56f), (1.5f, 0.34f), (1.95f, 0.42f), (2.2f, 0.16f))
            .Paint(Mustard).Lathe(9, (1.42f, 0.38f), (1.58f, 0.38f))
            .Paint(Plank * 1.2f, 0.02f).Lathe(8, (2.16f, 0.15f), (2.36f, 0.28f), (2.66f, 0.27f), (2.76f, 0.1f))
            .Rod(new(0, 2.48f, 0.2f), new(0, 2.4f, 0.5f), 0.06f, 4);
        kit.Paint(Red, 0.03f).Lathe(10, (2.62f, 0.7f), (2.7f, 0.68f), (2.74f, 0.34f), (3.2f, 0.2f), (3.7f, 0.02f))
            .Paint(Brass).Lathe(10, (2.76f, 0.36f), (2.88f, 0.33f));
        // The arm ends at x = -1.15, where the rod hangs down to 1.8. The lantern starts at 1.46
        // and is 0.34 high, so its top meets the rod.
        return kit.Paint(Teal * 0.85f).Rod(new(-0.3f, 1.9f, 0.05f), new(-1.15f, 2.15f, 0.15f), 0.12f, 5)
            .Paint(Steel).Rod(new(-1.15f, 2.1f, 0.15f), new(-1.15f, 1.8f, 0.15f), 0.025f)
            .Shine(LampLight, 0.8f).Cuboid(-1.15f, 1.46f, 0.15f, 0.26f, 0.34f, 0.26f, 0.04f);
    }, 0.9f, 3, 0.9f);
}
