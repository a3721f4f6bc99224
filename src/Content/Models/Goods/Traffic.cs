/*
 * Builds the meshes of wrecked vehicles. The motor vehicles begin with Chassis, which gives the
 * lower body up to y = 1, the bumpers and the wheels; the caller stacks its upper parts on that
 * height and ends with Aged, which adds rust and shading to the whole. Details on the flanks are
 * described at positive X and doubled by Both. The bicycle and the lit panes do without Chassis
 * and Aged.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Vehicles that will not move again. They face +Z.</summary>
public static class Traffic
{
    private static readonly Vector3 pane = Rgb(0x33434C);

    public static MeshKit Van(Vector3 paint, Vector3 stripe, bool hasCross = false)
    {
        var kit = Chassis(800, paint, 1.9f, 4.4f).Paint(paint).Cuboid(0, 1, -0.45f, 1.86f, 1.05f, 3.5f, 0.14f);
        // The cabin's front is at z = 1.3, so the windscreen lies 0.01 before it; in the same
        // plane the two would flicker.
        kit.Paint(pane).Mark(new(0, 1.5f, 1.31f), 1.55f, 0.6f).Both(() => kit.Paint(pane).Cuboid(0.93f, 1.25f, 0.8f, 0.03f, 0.55f, 0.75f)
            .Paint(stripe).Cuboid(0.95f, 0.8f, 0, 0.03f, 0.2f, 4.2f));
        // Roof rack and ambulance gear both start at the roof's height of 2.05 and take the same
        // room, so a van gets one or the other.
        if (hasCross) Ambulance(kit, stripe);
        else kit.Paint(Iron).Repeat(4, 0.7f, (z, _) => kit.Cuboid(0, 2.05f, z - 0.5f, 1.6f, 0.08f, 0.06f)).Paint(Leather)
            .Cuboid(0.2f, 2.13f, -0.8f, 0.8f, 0.3f, 1, 0.05f);
        return Aged(kit);
    }

    /// <summary>What a van has so that people make way: lights and a cross on the roof, crosses and frosted panes on its sides.</summary>
    private static void Ambulance(MeshKit kit, Vector3 red)
    {
        // The bars of the cross differ in height by 0.001, as those on the sides do by a little in
        // X, so that their faces do not coincide where they cross.
        kit.Paint(red).Cuboid(0, 2.05f, -0.85f, 1, 0.02f, 0.32f).Cuboid(0, 2.05f, -0.85f, 0.32f, 0.021f, 1)
            .Paint(Charcoal).Cuboid(0, 2.04f, 0.62f, 1.5f, 0.07f, 0.34f).Paint(Linen).Cuboid(0, 2.1f, 0.62f, 0.36f, 0.12f, 0.26f)
            .Paint(Steel).Cuboid(0, 2.04f, -1.82f, 0.6f, 0.1f, 0.36f, 0.03f)
            .Paint(Charcoal).Repeat(4, 0.14f, (x, _) => kit.Cuboid(x, 1.005f, 1.72f, 0.05f, 0.012f, 0.5f))
            .Paint(Iron).Cuboid(0, 0.85f, -2.22f, 0.03f, 1.1f, 0.03f);
        kit.Both(() => kit.Shine(Paints.Sky, 0.5f).Cuboid(0.46f, 2.1f, 0.62f, 0.5f, 0.15f, 0.28f, 0.04f)
            .Paint(Steel).Cuboid(0.8f, 2.03f, -0.75f, 0.04f, 0.05f, 2.2f)
            .Paint(Glass * 0.9f).Cuboid(0.925f, 1.42f, -1.55f, 0.03f, 0.36f, 0.8f)
            .Paint(red).Cuboid(0.93f, 1.48f, -0.45f, 0.03f, 0.14f, 0.46f).Cuboid(0.932f, 1.32f, -0.45f, 0.03f, 0.46f, 0.14f)
            .Paint(Iron).Cuboid(0.94f, 1.08f, 0.28f, 0.02f, 0.85f, 0.025f).Cuboid(0.94f, 1.08f, -1.02f, 0.02f, 0.85f, 0.025f)
            .Cuboid(0.96f, 1.16f, 0.12f, 0.03f, 0.04f, 0.16f)
            .Paint(Charcoal).Cuboid(1.06f, 1.25f, 1.28f, 0.2f, 0.24f, 0.08f)
            .Paint(Glass * 0.9f).Cuboid(0.42f, 1.4f, -2.2f, 0.5f, 0.36f, 0.03f)
            .Paint(Mustard).Cuboid(0.95f, 0.68f, 0, 0.03f, 0.07f, 4.2f));
    }

    public static MeshKit Lorry()
    {
        var kit = Chassis(801, Mustard, 2.1f, 5.6f).Paint(Mustard).Cuboid(0, 1, 1.3f, 2, 1.05f, 1.4f, 0.15f);
        kit.Paint(pane).Mark(new(0, 1.55f, 2.01f), 1.65f, 0.55f).Paint(PlankDark).Cuboid(0, 1, -1.15f, 2.1f, 0.08f, 3.3f)
            .Cuboid(0, 1, -2.78f, 2.1f, 0.5f, 0.07f);
        kit.Both(() => kit.Paint(pane).Cuboid(1, 1.3f, 1.35f, 0.03f, 0.52f, 0.9f).Paint(Plank, 0.1f).Cuboid(1.03f, 1.08f, -1.15f, 0.07f, 0.22f, 3.3f)
            .Cuboid(1.03f, 1.36f, -1.15f, 0.07f, 0.22f, 3.3f));
        // The load stands at 1.08, on top of a bed that starts at 1 and is 0.08 thick. It is added
        // before Aged and so is aged along with the lorry.
        return Aged(kit.Add(Things.Crate(), new(-0.4f, 1.08f, -0.2f)).Add(Things.Barrel(Teal), new(0.4f, 1.08f, -1.6f)));
    }

    public static MeshKit Jeep()
    {
        var kit = Chassis(802, Olive, 1.7f, 3.4f).Paint(Charcoal).Cuboid(0, 1, -0.6f, 1.45f, 0.02f, 1.9f);
        kit.Paint(Glass * 0.8f).Cuboid(0, 1.05f, 0.5f, 1.45f, 0.5f, 0.03f).Paint(Olive).Cuboid(0, 1.53f, 0.5f, 1.6f, 0.07f, 0.08f);
        kit.Both(() => kit.Paint(Olive).Column(0.76f, 1, 0.5f, 0.55f, 0.04f).Paint(Leather).Cuboid(0.38f, 1, -0.45f, 0.55f, 0.45f, 0.16f, 0.05f));
        return Aged(kit.Paint(Tyre).Rod(new(0, 0.9f, -1.7f), new(0, 0.9f, -1.95f), 0.38f, 9));
    }

    public static MeshKit Bus(Vector3 paint, int decks = 1)
    {
        var kit = Chassis(803, paint, 2.3f, 8);
        for (int deck = 0; deck < decks; deck++)
        {
            float y = 1 + deck * 1.4f;
            // The pane block is longer than the body by 0.04 but narrower, so it shows only at the
            // front and rear as a window. The side windows below are wider than the body instead,
            // by 0.02 on each flank.
            kit.Paint(paint).Cuboid(0, y, 0, 2.3f, 1.4f, 7.9f).Paint(pane).Cuboid(0, y + 0.4f, 0, 2, 0.8f, 7.94f);
            kit.Repeat(6, 1.25f, (z, _) => kit.Paint(pane, 0.2f).Cuboid(0, y + 0.45f, z, 2.34f, 0.7f, 1.05f));
        }
        // The roof goes on the last deck: at 2.4 for one, at 3.8 for two.
        kit.Paint(Linen).Cuboid(0, 1 + decks * 1.4f, 0, 2.3f, 0.22f, 7.9f, 0.18f);
        return Aged(kit.Repeat(3, 2.2f, (z, _) => kit.Paint(Steel).Cuboid(0, 1.22f + decks * 1.4f, z, 0.7f, 0.08f, 0.7f)));
    }

    /// <summary>Only the side windows of such a bus, most of them lit. They lie over its own.</summary>
    public static MeshKit LitPanes(int decks)
    {
        var kit = new MeshKit().Shine(LitPane);
        // Decks, count and pitch must match those of Bus, or the light would miss its windows.
        // Windows 1 and 4 stay dark on the lowest deck, 0 and 3 on the next. The width of 2.37
        // puts the light just outside the bus's own panes at 2.34.
        for (int deck = 0; deck < decks; deck++)
            kit.Repeat(6, 1.25f, (z, i) => { if ((i + deck) % 3 != 1) kit.Cuboid(0, 1.5f + deck * 1.4f, z, 2.37f, 0.6f, 0.95f); });
        return kit;
    }

    public static MeshKit Bicycle()
    {
        var kit = new MeshKit(804);
        using (kit.At(default, new(0, 0, 14)))
        {
            // The wheel is built lying flat, with its axle along Y, and turned upright by 90
            // degrees. Fourteen short rods make the tyre, and every second one brings a spoke, so
            // there are seven.
            foreach (float z in (ReadOnlySpan<float>)[-0.55f, 0.55f])
                using (kit.At(new(0, 0.35f, z), new(0, 0, 90)))
                    kit.Around(14, side =>
                    {
                        kit.Paint(Tyre).Rod(new(-0.078f, 0, 0.32f), new(0.078f, 0, 0.32f), 0.03f, 4);
                        if (side % 2 == 0) kit.Paint(Steel).Rod(default, new(0, 0, 0.31f), 0.007f, 3);
                    }).Paint(Steel).Rod(new(0, -0.05f, 0), new(0, 0.05f, 0), 0.035f, 6);
            // The frame's joints are named once because several rods meet in them. The other ends
            // of the two forks are the wheel centres, 0.35 up and 0.55 from the middle.
            Vector3 crank = new(0, 0.3f, -0.05f), seat = new(0, 0.85f, -0.25f), head = new(0, 0.95f, 0.4f);
            kit.Paint(Red).Rod(crank, seat, 0.025f).Rod(crank, head, 0.025f).Rod(seat, head, 0.025f).Rod(seat, new(0, 0.35f, -0.55f), 0.02f)
                .Rod(head, new(0, 0.35f, 0.55f), 0.025f).Paint(Steel).Cuboid(0, 1, 0.38f, 0.5f, 0.035f, 0.035f).Paint(Leather)
                .Box(seat, new(0.15f, 0.1f, 0.26f));
        }
        return kit;
    }

    private static MeshKit Chassis(int seed, Vector3 paint, float width, float length)
    {
        var kit = new MeshKit(seed);
        // Seven blocks end to end make up the length, each painted anew. They reach from 0.35 to
        // 1, the height on which the callers build.
        kit.Repeat(7, length / 7, (z, _) => kit.Paint(paint, 0.03f).Cuboid(0, 0.35f, z, width, 0.65f, length / 7));
        kit.Paint(Steel * 0.8f).Cuboid(0, 0.32f, 0, width - 0.05f, 0.14f, length + 0.25f).Paint(Charcoal)
            .Mark(new(0, 0.72f, length / 2 + 0.01f), 0.8f, 0.3f);
        // Two axles 0.6 of the length apart, doubled by Both, make four wheels: for a van 4.4 long
        // at z = -1.32 and 1.32. The hub stands 0.02 out from the tyre, or it would be hidden in
        // it.
        return kit.Both(() => kit.Paint(Linen).Cuboid(width / 2 - 0.25f, 0.62f, length / 2, 0.26f, 0.22f, 0.06f).Repeat(2, length * 0.6f, (z, _) =>
            kit.Paint(Tyre).Rod(new(width / 2 - 0.25f, 0.34f, z), new(width / 2 + 0.06f, 0.34f, z), 0.4f, 9)
                .Paint(Rust).Rod(new(width / 2, 0.34f, z), new(width / 2 + 0.08f, 0.34f, z), 0.18f, 6)));
    }

    /// <summary>
    /// Rust comes only between 0.5 and 1.02, the upper part of the chassis, and there only where
    /// the noise passes 0.6. The noise is sampled more slowly along Z than in height, which draws
    /// the patches out lengthwise. Whatever should rust or be shaded must be in the kit before this
    /// call.
    /// </summary>
    private static MeshKit Aged(MeshKit kit) =>
        kit.Stain(Rust, 0.55f, (p, _) => p.Y is > 0.5f and < 1.02f && GroundNoise.Sample(p.X * 0.3f + p.Y, p.Z * 0.23f) > 0.6f).Occlude(0.6f, 0.4f);
}
