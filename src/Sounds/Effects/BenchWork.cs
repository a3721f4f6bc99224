/*
 * Makes the looping sounds of machines and workplaces, as a Page that Book collects by reflection.
 * Continuous noises go through Steady, which cuts a loop from a longer take. Separate knocks and
 * drips go through Beats, which spreads them over the loop's length.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Work that goes on while nobody looks.</summary>
static class BenchWork
{
    public static readonly Page Page = new(Group.Effects, loops: true)
    {
        { "grindstone", -33, d => Steady(3, t => (Body.Stone(1250, d).Ring(Noise.Rub(t, 140, 0.2f, d)).Level(0.5f)
            + Noise.Pink(t, d).Band(3600, 0.9f).Level(0.35f)).Shape(Sway(1, 0.5f))) },
        { "millstones", -35, d => Steady(4, t => (Noise.Brown(t, d).Low(260).Level(0.7f)
            + Body.Stone(420, d).Ring(Noise.Rub(t, 30, 0.5f, d)).Level(0.4f)).Shape(Sway(0.5f, 0.35f))) },
        { "furnace", -33, d => Steady(6, t => Noise.Brown(t, d).Low(420).Shape(Drift(0.8f, 0.4f, d)).Level(0.8f)
            + Noise.Pink(t, d).Band(900, 0.6f).Level(0.18f) + Noise.Crackle(t, 14, d).Band(2600, 0.6f).Level(0.3f)) },
        { "bubbling", -36, d => Steady(6, t => Noise.Strew(t, 14, d, _ => Tone.Bubble(d.Between(180, 620)) * d.Between(0.2f, 0.7f))
            + Noise.Pink(t, d).Band(4200, 0.8f).Level(0.03f)) },
        { "dripping", -40, d => Beats(6, 7, 0.2f, d, () => Tone.Bubble(d.Between(700, 1300))) },
        { "rack-creak", -42, d => Beats(8, 3, 0.6f, d, () => Creak(d.Near(0.6f), 45, 80, Body.Wood(d.Between(300, 440), d, 0.08f), d)) },
        { "sewing", -35, d => Beats(2, 16, 0.004f, d, () => Click(d.Near(2100), d, 0.025f) * 0.6f + Thud(170, 0.03f, d) * 0.5f) },
        { "tinkering", -34, d => Beats(6, 8, 0.22f, d, () => Body.Bar(d.Between(1500, 2600), d, 0.2f).Struck(0.0003f, d) * 0.6f
            + Thud(140, 0.04f, d) * 0.4f) },
    };

    /// <summary>
    /// The layers are made one second longer than the loop, so Loop has spare sound to work with:
    /// the grindstone makes 4 seconds for a loop of 3. A recipe must use the length it is handed,
    /// not the loop's.
    /// </summary>
    static Wave Steady(float seconds, Func<float, Wave> make) => make(seconds + 1).Loop(seconds);

    /// <param name="slack">Seconds by which each may come late.</param>
    static Wave Beats(float seconds, int count, float slack, Dice d, Func<Wave> beat)
    {
        var stage = new Stage(seconds);
        // Seven drips in 6 seconds have slots of 0.857: the first starts at 0.21 to 0.41, the last
        // at 5.36 to 5.56. Slack below three quarters of a slot keeps the last start inside the
        // loop.
        for (int i = 0; i < count; i++) stage.Add(beat(), (i + 0.25f) * seconds / count + d.Between(0, slack), 0, d.Between(0.6f, 1));
        return stage.Left;
    }
}
