/*
 * Makes the sounds of handling things: taking, dropping, equipping, breaking, crafting and
 * building, along with coins, paper and glass. Most entries lay a brush of cloth over a struck
 * body, and things that shatter add Debris. Paper is also called by the door, puzzle and interface
 * recipes, so a change to it is heard there too.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Worn kit: canvas, buckles, wood and tin.</summary>
static class GearAndPaper
{
    /// <summary>
    /// Debris thins out evenly to nothing, so it yields about half of rate times length: 24 * 0.45
    /// / 2, some five pieces, for "item-breaks", and 90 * 0.6 / 2 = 27 for "glass-breaks". The
    /// piece function runs once per piece, which is why the wood or click choice is made inside it.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 4)
    {
        { "item-take", -30, d => Brush(d.Near(0.12f), 2300, 0.3f, d) * 0.55f
            + Body.Wood(d.Near(520), d, 0.05f).Struck(0.001f, d).After(0.045f) * 0.6f },
        { "item-take-metal", -30, d => Brush(0.11f, 2300, 0.3f, d) * 0.5f
            + Body.Bar(d.Near(1450), d, 0.16f).Struck(0.0005f, d).After(0.05f) * 0.45f },
        { "item-drop", -29, d => Thud(105, 0.08f, d) + Body.Wood(290, d, 0.06f).Struck(0.002f, d) * 0.5f + Brush(0.1f, 1100, 0.2f, d) * 0.35f },
        { "item-equip", -30, d => Brush(0.16f, 1700, 0.4f, d) * 0.7f + Click(1700, d, 0.04f).After(0.13f) * 0.4f
            + Thud(170, 0.04f, d).After(0.13f) * 0.4f },
        { "item-breaks", -24, d => Body.Wood(430, d, 0.08f).Struck(0.0004f, d) + Noise.White(0.03f, d).Band(2600, 0.5f).Shape(Hit(0.03f)).Level(0.7f)
            + Debris(0.45f, 24, d, () => d.Chance(0.6f)
                ? Body.Wood(d.Between(500, 1100), d, 0.05f).Struck(0.0007f, d) : Click(d.Between(1600, 2600), d, 0.08f)).After(0.1f) * 0.4f },
        { "item-crafted", -26, Crafted },
        { "build-placed", -25, d => Thud(72, 0.15f, d) * 0.5f + Body.Plank(210, d).Struck(0.001f, d) * 0.9f
            + Body.Wood(460, d, 0.08f).Struck(0.0007f, d).After(0.11f) * 0.6f + Brush(0.2f, 1300, 0.2f, d) * 0.25f },
        { "coins", -29, d => Debris(0.3f, 45, d, () => Body.Bar(d.Between(3100, 4600), d, 0.2f).Struck(0.0002f, d)) },
        { "paper", -32, d => Paper(d.Near(0.3f), d) },
        { "glass-breaks", -23, d => Body.Glass(1400, d, 0.2f).Struck(0.0002f, d) + Noise.White(0.05f, d).High(3500).Shape(Hit(0.05f)).Level(0.7f)
            + Debris(0.6f, 90, d, () => Body.Glass(d.Between(2300, 6000), d, 0.18f).Struck(0.0002f, d)) * 0.5f },
    };

    /// <summary>
    /// Crackle gives the creases and Brush the sliding sheet. The last Level(1) is applied to their
    /// sum, so callers set the loudness with a factor of their own.
    /// </summary>
    public static Wave Paper(float seconds, Dice d) =>
        (Noise.Crackle(seconds, 2600, d).Band(3300, 0.5f).Shape(Swell(seconds, 0.3f) * Drift(12, 0.8f, d)).Level(0.7f)
            + Brush(seconds, 3800, 0.35f, d) * 0.4f).Level(1);

    /// <summary>Three taps, and the thing is there.</summary>
    static Wave Crafted(Dice d)
    {
        // Shares the dice of Crafted, so each tap is struck a little differently.
        Wave Tap(float hertz) => Body.Wood(hertz, d, 0.07f).Struck(0.0009f, d) + Thud(130, 0.05f, d) * 0.4f;
        // The taps rise in pitch and in weight (0.7, 0.8, 1) at 0, about 0.12 and about 0.26 s;
        // the music box note follows at 0.3, close behind the last one.
        return Tap(330) * 0.7f + Tap(350).After(d.Near(0.12f, 0.05f)) * 0.8f + Tap(390).After(d.Near(0.26f, 0.05f))
            + Band.MusicBox(1174.66f, 1, 0.6f, d).After(0.3f) * 0.3f;
    }
}
