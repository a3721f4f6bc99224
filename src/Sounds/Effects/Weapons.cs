/*
 * Mixes the sounds of fighting: swings, blows, hits, shots, reloading and an explosion. One table
 * holds single sounds, the other holds loops, and both pair a name and a number with a function
 * from Dice to Wave. Guns differ mainly in the weight and valley they give to Shot, which Burst
 * also calls to string rounds together. Explosion follows the plan of Shot with fixed, longer
 * times. Layers draw from one Dice in the order written, so a new draw shifts those behind it.
 */
namespace Tavrel.Sounds.Effects;

/// <summary>Fights are short, clumsy and heard from afar: dry up close, with the whole valley answering a shot.</summary>
static class Weapons
{
    /// <summary>
    /// Brackets decide what After moves: in reload-pistol the click and the thud at 0.36 share a
    /// pair, and without it only the thud would be late. Near with its usual 6% keeps the steps in
    /// order, the second between 0.338 and 0.382 s, the last between 0.639 and 0.721 s. The hits
    /// spread wider, so that blows in quick succession differ: Near(98, 0.2f) gives 78 to 118 Hz,
    /// and a factor such as Between(0, 0.6f) lets a layer all but vanish in some takes.
    /// </summary>
    public static readonly Page Page = new(Group.Effects, takes: 4)
    {
        { "swing-light", -28, d => Whoosh(d.Near(0.2f), 1500, d) },
        { "swing-heavy", -26, d => Whoosh(d.Near(0.32f), 620, d) + Whoosh(0.25f, 1300, d).After(0.04f) * 0.2f },

        // Into the ground, or whatever else stands where somebody stood a moment ago.
        { "blow-grass", -26, d => Thud(d.Near(92), 0.11f, d) * 0.8f + Brush(0.14f, 2600, 0.15f, d) * 0.4f
            + Debris(0.3f, 24, d, () => Thud(d.Between(160, 340), 0.03f, d)).After(0.08f) * 0.2f },
        { "blow-sand", -26, d => Thud(d.Near(84), 0.1f, d) * 0.7f
            + Noise.Crackle(0.3f, Line((0, 9000), (0.3f, 900)), d).Band(1900, 0.7f).Shape(Hit(0.3f, 0.01f)).Level(0.8f) },
        { "blow-stone", -25, d => Body.Stone(d.Near(620), d, 0.05f).Struck(0.0004f, d) + Thud(104, 0.06f, d) * 0.4f
            + Debris(0.35f, 24, d, () => Body.Stone(d.Between(1100, 2700), d, 0.02f).Struck(0.0004f, d)).After(0.05f) * 0.2f },
        { "blow-wood", -25, d => Body.Plank(d.Near(190), d, 0.15f).Struck(0.0007f, d) + Thud(96, 0.07f, d) * 0.4f
            + Debris(0.25f, 20, d, () => Body.Wood(d.Between(900, 1700), d, 0.04f).Struck(0.0006f, d)).After(0.05f) * 0.15f },
        { "blow-metal", -25, d => Body.Sheet(d.Near(230), d, 0.3f).Struck(0.0006f, d) + Thud(96, 0.06f, d) * 0.4f
            + Click(d.Near(1900), d, 0.06f).After(0.02f) * 0.2f },
        { "blow-water", -26, d => Thud(d.Near(88), 0.09f, d) * 0.5f
            + Noise.White(0.34f, d).Band(Glide((0, 900), (0.06f, 2600), (0.34f, 1000)), 0.7f).Shape(Hit(0.32f, 0.012f)).Level(0.9f)
            + Noise.Strew(0.4f, Line((0, 40), (0.1f, 160), (0.4f, 10)), d, _ => Tone.Bubble(d.Between(600, 2600)) * d.Between(0.05f, 0.35f)) },

        { "hit-punch", -23, d => Thud(d.Near(98, 0.2f), 0.09f, d) * 0.5f + Body.Flesh(d.Near(230, 0.2f), d, 0.06f).Struck(0.0008f, d) * 0.8f
            + Noise.Pink(0.035f, d).Band(d.Near(1600, 0.3f), 0.6f).Shape(Hit(0.035f)).Level(d.Between(0.6f, 1))
            + Brush(0.09f, 1100, 0.2f, d) * d.Between(0.1f, 0.5f) + Body.Wood(d.Between(480, 950), d, 0.03f).Struck(0.0006f, d) * d.Between(0, 0.6f) },

        { "hit-blade", -24, d => Body.Flesh(190, d, 0.06f).Struck(0.0008f, d) * 0.6f
            + Noise.White(0.08f, d).Band(Glide((0, 5200), (0.07f, 1600)), 1).Shape(Hit(0.08f)).Level(0.9f)
            + Squelch(0.14f, d).After(0.015f) * 0.3f + Body.Bar(d.Near(2600), d, 0.2f).Struck(0.0002f, d) * 0.1f },

        { "hit-club", -22, d => Body.Wood(d.Near(390, 0.2f), d, 0.08f).Struck(0.0005f, d) + Thud(d.Near(84, 0.2f), 0.11f, d) * 0.3f
            + Body.Flesh(d.Near(180, 0.2f), d, 0.08f).Struck(0.0012f, d) * 0.4f
            + Noise.Pink(0.03f, d).Band(d.Near(1500, 0.3f), 0.6f).Shape(Hit(0.03f)).Level(d.Between(0.5f, 0.9f))
            + Body.Wood(d.Between(600, 1300), d, 0.05f).Struck(0.0005f, d).After(d.Between(0.015f, 0.05f)) * d.Between(0, 0.5f) },

        { "hit-stab", -24, d => Body.Flesh(240, d, 0.05f).Struck(0.0005f, d) * 0.7f + Squelch(0.12f, d).After(0.01f) * 0.5f
            + Noise.White(0.04f, d).Band(Glide((0, 6500), (0.04f, 2800)), 1.4f).Shape(Hit(0.04f)).Level(0.7f) },

        { "hit-hammer", -20, d => Thud(58, 0.2f, d) * 0.9f + Body.Flesh(130, d, 0.11f).Struck(0.0018f, d) * 0.7f
            + Squelch(0.18f, d).After(0.02f) * 0.25f
            + Body.Bar(d.Near(540), d, 0.16f).Struck(0.0004f, d) * 0.25f + Noise.Pink(0.05f, d).Band(1200, 0.6f).Shape(Hit(0.05f)).Level(0.7f) },

        // Under the weapon's own sound, as somebody falls.
        { "blow-fells", -19, d => Thud(48, 0.3f, d) + Thud(d.Near(92), 0.1f, d) * 0.6f + Body.Flesh(d.Near(110), d, 0.14f).Struck(0.002f, d) * 0.6f
            + Body.Wood(d.Near(760), d, 0.05f).Struck(0.0004f, d) * 0.5f + Noise.Pink(0.07f, d).Band(900, 0.6f).Shape(Hit(0.07f)).Level(0.7f) },

        { "bow-shot", -26, d => Pluck.String(d.Near(105), 0.24f, 2600, 0.4f, 1, d).Level(0.8f) + Body.Wood(240, d, 0.07f).Struck(0.001f, d) * 0.7f
            + Whoosh(0.28f, 2400, d).After(0.01f) * 0.35f },

        { "pistol", -17, d => Shot(weight: 0.75f, valley: 1.1f, d) + Action(d).After(0.045f) * 0.07f },
        { "revolver", -16, d => Shot(weight: 1.0f, valley: 1.3f, d) + Click(2100, d).After(0.3f) * 0.06f },
        { "carbine", -18, d => Shot(weight: 0.85f, valley: 0.7f, d) + Action(d).After(0.03f) * 0.1f },
        { "automatic-tail", -22, d => Shot(weight: 0.6f, valley: 1.2f, d) },
        { "rifle", -14, d => Shot(weight: 1.05f, valley: 1.9f, d) + Action(d).After(0.06f) * 0.05f },
        { "shotgun", -13, d => Shot(weight: 1.6f, valley: 1.6f, d) },

        { "reload-pistol", -29, d => Click(1900, d) * 0.6f + Brush(0.12f, 2500, 0.5f, d).After(0.05f) * 0.12f
            + (Click(1250, d, 0.07f) + Thud(210, 0.04f, d) * 0.6f).After(d.Near(0.36f)) + Action(d).After(d.Near(0.68f)) * 0.9f },

        { "bow-bends", -28, d => Creak(d.Near(0.34f), 60, 170, Body.Wood(390, d, 0.08f), d) * 0.5f
            + (Click(1350, d, 0.05f) * 0.6f + Body.Wood(520, d, 0.05f).Struck(0.0006f, d)).After(d.Near(0.38f)) },

        // Before a shot, and when the next one is ready.
        { "lock-cocks", -27, d => Click(1700, d) * 0.5f + (Click(1150, d, 0.07f) + Thud(200, 0.035f, d) * 0.5f).After(d.Near(0.11f, 0.1f)) },
        { "lock-shuts", -28, d => Brush(0.09f, 3000, 0.6f, d) * 0.15f + (Click(980, d, 0.08f) + Thud(180, 0.045f, d) * 0.7f).After(0.08f) },

        { "spit", -27, d => Squelch(0.12f, d) * 0.6f + Whoosh(0.25f, 1900, d).After(0.05f) * 0.5f
            + (Squelch(0.26f, d) + Thud(110, 0.06f, d) * 0.5f).After(0.3f) },
        { "explosion", -10, Explosion },
        { "revive", -24, d => Tone.Saw(2.6f, Glide((0, 260), (0.6f, 170), (1.4f, 170), (2.6f, 290))).Band(900, 0.6f)
            .Shape(Line((0, 0), (0.5f, 1), (1.4f, 1), (2.6f, 0))).Level(0.25f)
            + (Thud(70, 0.16f, d) + Noise.White(0.2f, d).Band(4200, 0.8f).Shape(Hit(0.2f)).Level(0.5f)).After(0.68f) },
    };

    /// <summary>
    /// These stand apart because loops is set for a whole page. The recipes close their own loops:
    /// both make three seconds of sound and hand back Loop(2), which leaves a second of material
    /// beyond the loop's length.
    /// </summary>
    public static readonly Page Running = new(Group.Effects, loops: true)
    {
        { "automatic", -20, Burst },
        { "blowtorch", -29, d => (Noise.Pink(3, d).Band(1900, 0.6f).Level(0.6f) + Noise.Pink(3, d).Low(260).Level(0.4f)).Loop(2) },
    };

    /// <summary>Nine rounds a second.</summary>
    static Wave Burst(Dice d)
    {
        // Room for 27 rounds at nine a second, one second more than the loop keeps.
        var burst = Wave.Silence(3);
        // A fresh Shot for each round draws new noise, and its volume varies by 12%, so the burst
        // doesn't sound like one sample repeated. A whole Shot rings on for about a second while
        // the next round comes after 0.111 s; cut to 0.3 s, no more than three sound at once, and
        // the farthest hill drops out entirely. The f in 9f matters: whole-number division would
        // put the first nine rounds all at 0.
        for (int round = 0; round < 27; round++) burst.Add(Shot(weight: 0.6f, valley: 0.3f, d).Cut(0.3f).Fade(0, 0.1f), round / 9f, d.Near(1, 0.12f));
        // Two seconds hold exactly 18 rounds, so round 18 falls at 2.0 s, just where round 0 has
        // to come again. Another length or rate must also give a whole number of rounds, or the
        // beat stumbles at the seam.
        return burst.Loop(2, tone: true);
    }

    /// <param name="weight">Amount of powder.</param>
    /// <param name="valley">Seconds in which hills and walls answer.</param>
    static Wave Shot(float weight, float valley, Dice d)
    {
        // Pressure jumps up and swings below zero within a few milliseconds. The rest is air and landscape:
        // no tone anywhere, or it becomes a drum.
        var blast = Wave.Silence(0.03f).Map((_, t) => (1 - t / (0.0011f * weight)) * MathF.Exp(-t / (0.0011f * weight)));
        // More powder makes the crack darker and longer. At weight 1.6 the filter has sunk to 3250
        // Hz after 0.02 s, at 0.6 only to about 8670 Hz. Weight is a divisor here and below, so it
        // must be above 0.
        var crack = Noise.White(0.16f, d).Low(Glide((0, 14000), (0.02f, 5200 / weight), (0.16f, 900))).Shape(Hit(0.13f * weight, 0.0002f)).Level(1);
        // The body of the shot moves the same way: weight 1.6 gives a thud of about 39 Hz over
        // 0.144 s, weight 0.6 one of about 103 Hz over 0.054 s.
        var chest = Noise.Pink(0.3f, d).Low(190 / weight, 1.2f).Shape(Hit(0.2f * weight, 0.002f)).Level(0.8f)
            + Thud(62 / weight, 0.09f * weight, d) * 0.5f;
        // Drive works on the sum of the three near layers, so they are pressed together as one
        // bang. Air and hills are added afterwards and stay out of it.
        var near = (blast + crack + chest).Drive(2.6f);
        // Valley is the length of this layer, the end of its filter's path and its decay, so it
        // must be above 0 as well.
        var air = Noise.Pink(valley, d).Low(Glide((0, 3200), (valley, 350))).Shape(Hit(valley, 0.015f) * Drift(6, 0.6f, d)).Level(0.16f);
        // Each call draws new noise and shifts its delay by up to 20%. The three delays used below
        // then cover 0.12 to 0.18, 0.27 to 0.41 and 0.50 to 0.74 s, which never overlap, so the
        // nearer hill answers first.
        Wave Hill(float after, float hertz) => Noise.Pink(0.5f, d).Low(hertz).Shape(Hit(0.45f, 0.03f)).Level(1).After(d.Near(after, 0.2f));
        // Farther hills are duller and quieter. Their times are fixed and don't follow valley, so
        // even a short valley such as the carbine's 0.7 keeps all three answers.
        return near + air + Hill(0.15f, 1600) * 0.1f + Hill(0.34f, 900) * 0.07f + Hill(0.62f, 600) * 0.045f;
    }

    /// <summary>A slide or bolt: back, and home.</summary>
    static Wave Action(Dice d) => Click(1500, d, 0.05f) * 0.7f + Brush(0.07f, 3200, 0.5f, d) * 0.15f
        + (Click(1050, d, 0.08f) + Thud(190, 0.04f, d) * 0.5f).After(d.Near(0.085f));

    /// <summary>
    /// Heavier than any Shot because its parts last longer, not because of a weight: the numbers
    /// are written out, and the fire and rumble go on for seconds.
    /// </summary>
    static Wave Explosion(Dice d)
    {
        // The pressure starts at 1, crosses zero at 6 ms and is lowest at 12 ms, at about -0.14.
        // In Shot the crossing comes at 1.1 ms times the weight, so 1.8 ms for the shotgun.
        var blast = Wave.Silence(0.08f).Map((_, t) => (1 - t / 0.006f) * MathF.Exp(-t / 0.006f));
        // The sine sinks all the way, through about 73 Hz at 0.05 s and 48 Hz at 0.1 s, so it
        // presses without settling on a note.
        var chest = Tone.Sine(0.8f, Glide((0, 110), (0.1f, 48), (0.8f, 30))).Shape(Hit(0.7f, 0.002f)) * 0.5f
            + Noise.Brown(0.9f, d).Low(120, 1.2f).Shape(Hit(0.9f, 0.003f)).Level(0.9f);
        var fire = Noise.White(1.4f, d).Low(Glide((0, 9000), (0.08f, 2200), (1.4f, 160))).Shape(Hit(1.2f, 0.001f) * Drift(14, 0.5f, d)).Level(1);
        var rumble = Noise.Brown(2.8f, d).Low(Glide((0, 700), (2.8f, 90))).Shape(Hit(2.8f, 0.05f) * Drift(5, 0.5f, d)).Level(0.45f);
        // The function runs anew for a piece of debris, so stone or wood is decided piece by
        // piece, about seven to three.
        var rain = Debris(1.7f, 55, d, () => d.Chance(0.7f)
            ? Body.Stone(d.Between(500, 1900), d, 0.03f).Struck(0.0007f, d) : Body.Wood(d.Between(250, 800), d, 0.07f).Struck(0.001f, d));
        // Rumble and falling debris join after Drive, which keeps the quiet tail apart from the
        // pressed blast. The debris waits 0.45 s, as things thrown up need time to come down.
        return (blast + chest + fire).Drive(3.2f) + rumble + rain.After(0.45f) * 0.1f;
    }
}
