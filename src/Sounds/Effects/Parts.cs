namespace Tavrel.Sounds.Effects;

/// <summary>Small sounds from which several recipes are built.</summary>
static class Parts
{
    /// <summary>Weight meeting the ground: felt more than heard.</summary>
    public static Wave Thud(float hertz, float decay, Dice d) =>
        Tone.Sine(decay, Glide((0, d.Near(hertz) * 2.2f), (decay * 0.25f, hertz))).Shape(Hit(decay, 0.002f));

    /// <summary>Noise around one frequency that swells and goes: cloth, grass, air, sand.</summary>
    public static Wave Brush(float seconds, float hertz, float peak, Dice d) =>
        Noise.Pink(seconds, d).Band(d.Near(hertz, 0.12f), 0.9f).Shape(Swell(seconds, peak)).Level(1);

    /// <summary>A thing cuts through the air.</summary>
    public static Wave Whoosh(float seconds, float hertz, Dice d) =>
        Noise.Pink(seconds, d).Band(Glide((0, hertz * 0.45f), (seconds * 0.55f, d.Near(hertz)), (seconds, hertz * 0.4f)), 1.8f)
            .Shape(Swell(seconds, 0.55f)).Level(1);

    /// <summary>Two small metal parts meet.</summary>
    public static Wave Click(float hertz, Dice d, float decay = 0.05f) => Body.Bar(hertz, d, decay).Struck(0.0003f, d);

    /// <summary>Pieces that fall, bounce and come to rest.</summary>
    public static Wave Debris(float seconds, float perSecond, Dice d, Func<Wave> piece) =>
        Noise.Strew(seconds, Line((0, perSecond), (seconds, 0)), d, t => piece() * d.Between(0.1f, 1) * (1 - t / seconds));

    /// <summary>A hinge, a plank or a rope under load.</summary>
    public static Wave Creak(float seconds, float from, float to, Body body, Dice d) =>
        body.Ring(Noise.Rub(seconds, Glide((0, from), (seconds * 0.6f, to), (seconds, from * 0.8f)) * Drift(5, 0.5f, d), 0.12f, d))
            .Shape(Swell(seconds, 0.4f) * Drift(7, 0.6f, d)).Level(1);

    /// <summary>Something wet gives way.</summary>
    public static Wave Squelch(float seconds, Dice d) =>
        (Noise.Pink(seconds, d).Band(Glide((0, 700), (seconds * 0.4f, 1900), (seconds, 500)), 2.5f)
            .Shape(Hit(seconds, 0.008f) * Drift(40, 0.8f, d)).Level(0.8f)
            + Noise.Strew(seconds, 60, d, _ => Tone.Bubble(d.Between(300, 1100)) * d.Between(0.1f, 0.4f))).Level(1);
}
