/*
 * Builds the sounds of doors, lids, locks and levers as recipes on one Page, each entry giving a
 * name, a number and a function from Dice to Wave. The table hands over functions, not finished
 * waves, so a recipe's dice are thrown when its function is called. A recipe adds layers with +,
 * shifts them with After and weighs them with *, which binds tighter than + and so touches one
 * layer or one bracket. Latch, Rattle and Knock hold the strokes that belong to doors alone, while
 * the simpler noises come from Parts and the paper from GearAndPaper.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>The best sound in the game is a door that closes.</summary>
static class DoorsAndLids
{
    /// <summary>
    /// Times count from the start of the sound, so a layer that ends a movement must start where
    /// the movement stops. In "door-bolt" the rub lasts 0.16 s and the bracket with the stop begins
    /// at 0.16; lengthen one and the other has to follow. Creak moves from its first rate to its
    /// second by 60% of its length, then to 0.8 of the first: "door-close" goes 90, 50, 72,
    /// "door-open" about 38, 92, 30.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 3)
    {
        { "door-open", -29, d => Latch(d) + Creak(d.Near(0.75f), 38, 92, Body.Plank(330, d, 0.12f), d).After(0.1f) * 0.42f
            + Brush(0.5f, 500, 0.5f, d).After(0.1f) * 0.1f },
        { "door-close", -25, d => (Body.Plank(165, d, 0.16f).Struck(0.0012f, d) + Thud(88, 0.11f, d) * 0.4f).After(0.2f)
            + Latch(d).After(0.23f) * 0.5f + Creak(0.2f, 90, 50, Body.Plank(330, d, 0.1f), d) * 0.15f },
        { "door-bolt", -28, d => Noise.Rub(0.16f, Glide((0, 240), (0.16f, 420)), 0.15f, d).Band(1500, 0.8f).Shape(Swell(0.16f, 0.7f)).Level(0.35f)
            + (Click(880, d, 0.09f) + Thud(150, 0.06f, d) * 0.7f + Body.Plank(190, d, 0.1f).Struck(0.001f, d) * 0.4f).After(0.16f) },
        { "door-locked", -29, d => Rattle(d) + Rattle(d).After(d.Near(0.15f)) * 0.8f },
        { "door-knock", -27, d => Knock(d) + Knock(d).After(d.Near(0.19f)) * 0.85f + Knock(d).After(d.Near(0.4f)) * 0.95f },
        { "door-breaks", -18, d => Body.Plank(110, d, 0.25f).Struck(0.002f, d) + Thud(58, 0.2f, d)
            + Noise.White(0.08f, d).Band(1500, 0.5f).Shape(Hit(0.08f)).Level(0.6f)
            + Debris(0.9f, 45, d, () => Body.Wood(d.Between(260, 1100), d, 0.09f).Struck(0.0007f, d)).After(0.02f) * 0.45f },
        { "gate-open", -26, d => Click(900, d, 0.1f) + Creak(d.Near(0.9f), 70, 190, Body.Sheet(640, d, 0.25f), d).After(0.08f) * 0.4f },
        { "chest-open", -29, d => Click(1250, d, 0.05f) * 0.6f + Creak(0.42f, 60, 120, Body.Wood(410, d, 0.08f), d).After(0.07f) * 0.4f
            + Thud(130, 0.07f, d).After(0.46f) * 0.4f },
        { "chest-close", -27, d => Body.Wood(210, d, 0.13f).Struck(0.0009f, d) + Thud(92, 0.1f, d) * 0.3f
            + Body.Wood(560, d, 0.05f).Struck(0.0006f, d) * 0.4f + Click(1250, d, 0.05f).After(0.05f) * 0.35f },
        { "drawer", -30, d => Brush(0.34f, 900, 0.6f, d) * 0.5f + Noise.Rub(0.32f, 95, 0.2f, d).Band(700, 0.8f).Shape(Swell(0.32f, 0.6f)).Level(0.2f)
            + Body.Wood(260, d, 0.09f).Struck(0.002f, d).After(0.32f) * 0.6f },
        { "locker", -26, d => Click(1500, d, 0.06f) + Body.Sheet(290, d, 0.5f).Struck(0.0012f, d).After(0.07f) * 0.7f
            + Creak(0.3f, 160, 260, Body.Sheet(900, d, 0.15f), d).After(0.12f) * 0.15f },
        { "lock-open", -30, d => Debris(0.16f, 45, d, () => Click(d.Between(2600, 4200), d, 0.03f)) * 0.4f
            + (Click(1150, d, 0.07f) + Thud(240, 0.04f, d) * 0.6f).After(0.24f) + Click(850, d, 0.09f).After(0.31f) * 0.7f },
        { "letterbox", -28, d => Creak(0.12f, 180, 320, Body.Sheet(1150, d, 0.08f), d) * 0.25f
            + Body.Sheet(610, d, 0.22f).Struck(0.0006f, d).After(0.13f) + GearAndPaper.Paper(0.14f, d).After(0.2f) * 0.25f
            + Thud(140, 0.05f, d).After(0.3f) * 0.4f },
        { "switch", -31, d => Body.Wood(900, d, 0.03f).Struck(0.0003f, d) + Click(2400, d, 0.02f) * 0.4f + Thud(210, 0.03f, d) * 0.3f },
        { "revolving-door", -25, d => Whoosh(1.7f, 480, d) * 0.6f + Creak(1.4f, 46, 150, Body.Sheet(480, d, 0.3f), d) * 0.3f
            + Body.Bar(d.Near(1180, 0.01f), d, 0.9f).Struck(0.0004f, d).After(0.25f) * 0.35f },
        { "rope", -29, d => Creak(1.5f, 26, 64, Body.Wood(240, d, 0.08f), d) * 0.5f + Brush(1.6f, 700, 0.6f, d) * 0.35f },
        { "lever", -26, d => Creak(0.2f, 90, 160, Body.Sheet(520, d, 0.12f), d) * 0.3f
            + (Body.Sheet(330, d, 0.3f).Struck(0.001f, d) + Thud(105, 0.08f, d)).After(0.2f) },
    };

    /// <summary>
    /// Two clicks with a small thud under the first. The thud starts near 230 * 2.2 = 506 Hz and
    /// reaches 230 within a quarter of its 0.03 s.
    /// </summary>
    static Wave Latch(Dice d) => Click(1350, d, 0.05f) * 0.6f + Thud(230, 0.03f, d) * 0.4f + Click(1050, d, 0.06f).After(d.Near(0.06f)) * 0.5f;
    /// <summary>
    /// One tug at a locked door. "door-locked" calls it twice instead of delaying one wave, so the
    /// gap between the two clicks is drawn anew for the second tug.
    /// </summary>
    static Wave Rattle(Dice d) =>
        Body.Plank(135, d, 0.12f).Struck(0.003f, d) * 0.7f + Click(1250, d, 0.05f) * 0.5f + Click(1500, d, 0.04f).After(d.Near(0.035f)) * 0.4f;
    /// <summary>
    /// One knuckle on the plank. The pitch is drawn around 205 at each call, so the three blows of
    /// "door-knock" differ.
    /// </summary>
    static Wave Knock(Dice d) => Body.Plank(d.Near(205, 0.03f), d, 0.1f).Struck(0.0007f, d) + Thud(125, 0.04f, d) * 0.25f;
}
