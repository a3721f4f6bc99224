/*
 * Mixes the sounds of tool work from layers: struck bodies, thuds, filtered noise and debris,
 * added into one Wave. The table pairs a name and a number with a function from Dice to Wave; the
 * falling tree has its own method. The Dice hands out its numbers in the order in which the layers
 * are written, so adding or moving a layer changes the ones after it too.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Work: the tool speaks first, then the thing that it meets.</summary>
static class ToolStrokes
{
    /// <summary>
    /// Struck ends in Level(1), so the factor behind a struck layer sets its share. Plain pitches
    /// vary as well, because Body draws up to 3% either way: Wood(225, d) lands between about 218
    /// and 232 Hz.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 4)
    {
        { "axe-wood", -23, d => Body.Wood(225, d, 0.13f).Struck(0.0005f, d)
            + Thud(98, 0.08f, d) * 0.4f
            + Body.Bar(1650, d, 0.08f).Struck(0.0003f, d) * 0.15f
            + Noise.White(0.045f, d).Band(d.Near(1900, 0.15f), 0.5f).Shape(Hit(0.045f)).Level(0.75f)
            + Debris(0.35f, 26, d, () => Body.Wood(d.Between(900, 1700), d, 0.04f).Struck(0.0006f, d)).After(0.06f) * 0.16f },

        { "pick-stone", -23, d => Body.Stone(760, d, 0.05f).Struck(0.0003f, d)
            + Body.Bar(d.Near(2250, 0.04f), d, 0.35f).Struck(0.0002f, d) * 0.25f
            + Thud(110, 0.06f, d) * 0.35f
            + Noise.White(0.02f, d).High(3000).Shape(Hit(0.02f)).Level(0.5f)
            + Debris(0.45f, 40, d, () => Body.Stone(d.Between(1100, 2900), d, 0.022f).Struck(0.0004f, d)).After(0.07f) * 0.22f },

        { "hammer-nail", -24, d => Body.Plank(250, d, 0.11f).Struck(0.0005f, d)
            + Body.Bar(d.Near(2900), d, 0.12f).Struck(0.0002f, d) * 0.4f
            + Thud(115, 0.05f, d) * 0.3f },

        { "anvil", -25, d => Body.Bar(d.Near(1180, 0.02f), d, 0.5f).Struck(0.0003f, d) + Body.Bar(2640, d, 0.3f).Struck(0.0002f, d) * 0.35f
            + Thud(130, 0.07f, d) * 0.5f + Body.Bar(1180, d, 0.2f).Struck(0.0003f, d).After(d.Near(0.16f)) * 0.25f },

        { "dig", -27, d => Noise.Crackle(0.34f, Line((0, 9000), (0.1f, 5000), (0.34f, 600)), d)
            .Band(Glide((0, 2600), (0.3f, 1100)), 0.7f).Shape(Hit(0.34f, 0.02f)).Level(0.8f)
            + Body.Sheet(820, d, 0.16f).Struck(0.001f, d) * 0.18f + Thud(85, 0.12f, d) * 0.6f
            + Debris(0.4f, 30, d, () => Thud(d.Between(150, 320), 0.03f, d)).After(0.28f) * 0.2f },

        { "rock-breaks", -20, d => Thud(62, 0.22f, d) * 0.5f + Body.Stone(380, d, 0.09f).Struck(0.001f, d) * 0.7f
            + Noise.White(0.05f, d).Band(1900, 0.5f).Shape(Hit(0.05f)).Level(0.8f)
            + Noise.Brown(0.45f, d).Low(500).Shape(Hit(0.45f, 0.01f)).Level(0.5f)
            + Debris(0.8f, 55, d, () => Body.Stone(d.Between(450, 1900), d, 0.035f).Struck(0.0005f, d)).After(0.04f) * 0.5f },

        { "leaves", -30, d => Brush(d.Near(0.26f), 3400, 0.35f, d) * 0.7f + Noise.Crackle(0.24f, 500, d).Band(4200, 1).Level(0.4f)
            + Body.Wood(d.Near(1250), d, 0.025f).Struck(0.0004f, d).After(0.19f) * 0.5f },

        { "rummage", -32, d => Brush(d.Near(0.22f), 1400, 0.4f, d) * 0.5f
            + Debris(0.3f, 22, d, () => Body.Wood(d.Between(320, 950), d, 0.05f).Struck(0.001f, d)) * 0.5f },

        { "tree-fall", -18, TreeFall },
    };

    static Wave TreeFall(Dice d)
    {
        // It complains, lets go, sweeps through the air and lies down. Branches take a moment longer.
        float ground = d.Near(1.3f, 0.02f);
        // One body both creaks and hits the ground, so the two moments share the tones drawn here.
        // Ring keeps its state in locals, so the first use leaves no trace in the second.
        var trunk = Body.Plank(150, d, 0.25f);
        var complaint = Creak(0.95f, 22, 75, trunk, d) * 0.35f;
        // Glide climbs by equal ratios: halfway to the peak, at 0.35, the curve stands at 21, not
        // at 31.5 as a straight line would.
        var fibres = Noise.Strew(1, Glide((0, 8), (0.7f, 55), (1, 12)), d, t =>
            Body.Wood(d.Between(350, 1300), d, 0.07f).Struck(0.0005f, d) * d.Between(0.05f, 0.35f));
        // Curves look up their points in order of time, so ground has to stay between 0.85 and
        // 1.85 to fit among the fixed ones. It is drawn between 1.274 and 1.326.
        var leaves = Noise.Pink(2.2f, d).Band(Glide((0, 900), (0.85f, 1500), (ground, 3800), (2.2f, 1600)), 0.6f)
            .Shape(Line((0, 0), (0.45f, 0), (ground - 0.05f, 0.7f), (ground + 0.05f, 1), (ground + 0.35f, 0.35f), (2.2f, 0)) * Drift(9, 0.4f, d))
            .Level(0.5f);
        var fall = Thud(44, 0.55f, d) + trunk.Struck(0.006f, d) * 0.6f + Noise.Brown(0.5f, d).Low(240).Shape(Hit(0.45f, 0.004f)).Level(0.6f)
            + Debris(0.8f, 34, d, () => Body.Wood(d.Between(300, 900), d, 0.06f).Struck(0.001f, d)).After(0.05f) * 0.25f;
        // The impact is built from its own zero and moved here by the same ground that shapes the
        // leaves, so their rush peaks just after the trunk lands.
        return (complaint + fibres + leaves + fall.After(ground)).In(0.8f, 0.12f, 2500);
    }
}
