/*
 * Makes footsteps for six kinds of ground, each a function from Dice to Wave on one Page. A recipe
 * starts with the heel at zero and adds a second, weaker touch some 0.06 to 0.08 s later, or
 * bubbles in the case of water. Delays and weights are drawn from the dice, so that a walk does
 * not sound like one step repeated.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>A step is a heel, a roll of the sole and a toe. The ground decides which of them is heard.</summary>
static class Steps
{
    /// <summary>
    /// The creak of "step-wood" comes in about three steps of ten; otherwise a hundredth of a
    /// second of silence takes its place, because the sum needs a Wave there either way. In
    /// "step-water" the bubbles are densest at 0.1 s, after the splash, and number about 25 in all.
    /// </summary>
    public static readonly Page Page = new(Group.Steps, takes: 5)
    {
        { "step-grass", -36, d => Thud(88, 0.07f, d) * 0.3f
            + Brush(d.Near(0.16f, 0.2f), 2300, d.Between(0.15f, 0.35f), d) * d.Between(0.45f, 0.7f)
            + Brush(0.09f, 4300, 0.4f, d).After(d.Near(0.07f, 0.25f)) * d.Between(0.2f, 0.5f)
            + Noise.Crackle(0.15f, d.Between(120, 420), d).Band(3600, 1.2f).Level(0.5f) },

        { "step-sand", -35, d => Thud(76, 0.07f, d) * 0.25f
            + Noise.Crackle(0.2f, Line((0, 9000), (0.2f, 2000)), d).Band(d.Near(1700, 0.2f), 0.7f)
                .Shape(Swell(0.2f, d.Between(0.12f, 0.3f))).Level(0.8f)
            + Brush(d.Near(0.12f, 0.2f), 1100, 0.3f, d).After(d.Near(0.06f, 0.25f)) * d.Between(0.3f, 0.6f) },

        { "step-wood", -33, d => Body.Plank(138, d, 0.15f).Struck(0.0016f, d)
            + Body.Plank(205, d, 0.09f).Struck(0.0012f, d).After(d.Near(0.075f, 0.2f)) * d.Between(0.2f, 0.45f)
            + Brush(0.06f, 2100, 0.2f, d) * 0.14f
            + (d.Chance(0.3f) ? Creak(0.22f, 60, 110, Body.Plank(420, d), d).After(0.05f) * 0.1f : Wave.Silence(0.01f)) },

        { "step-stone", -33, d => Body.Stone(480, d, 0.04f).Struck(0.0006f, d)
            + Thud(100, 0.05f, d) * 0.3f
            + Body.Stone(700, d, 0.028f).Struck(0.0005f, d).After(d.Near(0.07f, 0.2f)) * d.Between(0.2f, 0.45f)
            + Noise.Crackle(0.13f, 900, d).High(2500).Shape(Swell(0.13f, 0.4f)).Level(0.28f) },

        { "step-metal", -32, d => Body.Sheet(196, d, 0.36f).Struck(0.0008f, d)
            + Thud(92, 0.06f, d) * 0.3f
            + Body.Sheet(262, d, 0.18f).Struck(0.0007f, d).After(d.Near(0.08f, 0.2f)) * d.Between(0.2f, 0.4f) },

        { "step-water", -33, d => Thud(80, 0.07f, d) * 0.25f
            + Noise.White(0.28f, d).Band(Glide((0, 700), (0.06f, d.Near(2400, 0.2f)), (0.28f, 900)), 0.7f)
                .Shape(Hit(d.Near(0.26f, 0.2f), 0.018f)).Level(0.8f)
            + Noise.Strew(0.3f, Line((0, 20), (0.1f, 150), (0.3f, 10)), d, _ => Tone.Bubble(d.Between(600, 2600)) * d.Between(0.05f, 0.35f)) },
    };
}
