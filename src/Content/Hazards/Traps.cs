using static Tavrel.Content.Hazards.HazardParts;

namespace Tavrel.Content.Hazards;

/// <summary>
/// Each trap in one call. Most hurt enemies too, and a third more, so it pays to lead them in. What clothes keep off grows from tier to tier as
/// enemies' blows do: it costs the hero 10 to 15 health wherever he meets it.
/// </summary>
internal static class Traps
{
    private const float JawsClose = 0.35f;

    /// <summary>How fast the air slows a jet, and how it goes down to the ground first.</summary>
    private const float Slows = 2.2f, Dips = -3.5f;

    /// <summary>
    /// From the inside out: what burns white at the nozzle, the tongues, which slow down and curl upwards, the glow around them, and what licks
    /// along the ground under them.
    /// </summary>
    private static readonly ParticleStyle
        core = new(Paints.Paper * 1.7f, Paints.LampLight * 1.4f, 0.13f, 0.2f, 0.2f)
            { Soft = 0.8f, Alpha = 0.95f, Rise = 0.1f, Spread = 0.15f, Streak = 0.02f, Glows = true },
        tongues = ParticleStyle.Fire with { SizeFrom = 0.16f, SizeTo = 0.4f, Life = 0.55f, Rise = 0, Fall = -9, Drag = Slows, Spread = 0.9f },
        blaze = new(Paints.Flame * 1.2f, Paints.Ember, 0.18f, 0.6f, 0.55f)
            { Soft = 1, Alpha = 0.3f, Fall = -6, Drag = Slows, Spread = 0.45f, Glows = true },
        licks = ParticleStyle.Fire with { SizeFrom = 0.2f, SizeTo = 0.08f, Life = 0.4f, Rise = 1.5f, Spread = 0.35f },
        onTheGround = new(Paints.Flame, Paints.Ember, 0.5f, 0.8f, 0.3f) { Flat = 1, Soft = 1, Alpha = 0.3f, Spread = 0, Glows = true },
        soot = ParticleStyle.Stain with
            { From = Paints.Charcoal, To = Paints.Charcoal, Film = Paints.Charcoal * 0.5f, SizeFrom = 0.25f, SizeTo = 0.36f, Alpha = 0.3f, Life = 6 },
        fumes = ParticleStyle.Smoke with { SizeFrom = 0.12f, SizeTo = 0.34f, Life = 1.5f, Spread = 0.35f },
        glare = new(Paints.Red * 2, Paints.Red * 1.5f, 0.17f, 0.17f, 0.2f) { Soft = 1, Alpha = 0.3f, Spread = 0, Glows = true },
        onTheFloor = new(Paints.Red * 1.4f, Paints.Red, 0.45f, 0.45f, 0.2f) { Flat = 1, Soft = 1, Alpha = 0.22f, Spread = 0, Glows = true },
        dart = new(Paints.Linen, Paints.Linen, 0.035f, 0.035f, 0.3f) { Spread = 0.1f, Streak = 0.03f };

    private static readonly StateMachine spikes = new()
    {
        States = [new("Down", Move(0.3f, (trap, t) => Raise(trap, 1 - t))), new("Up", Move(0.12f, Raise))],
        Transitions = [new("Down", "Up", "Active", 0), new("Up", "Down", "!Active", 0)],
    };

    private static readonly StateMachine jaws = new()
    {
        States = [new("Open", null), new("Shut", Move(JawsClose + 0.05f, (trap, t) =>
        {
            trap.Children[0].LocalAngles = new(0, 0, 82 * MathF.Pow(t, 8));
            trap.Children[1].LocalAngles = new(0, 180, 82 * MathF.Pow(t, 8));
        }))],
        Transitions = [new("Open", "Shut", "Active", 0)],
    };

    private static readonly Action<SceneObject> beams = TrapStroke.With("beam-burns", burns: true);

    /// <summary>A plate of two metres whose spikes come and go.</summary>
    public static SpikeTrapController Spikes(this Site site, Vector2 at, int damage = 14, float up = 1.2f, float down = 2)
    {
        var trap = site.Hazard("Spikes", at);
        site.Hurts(trap.Shows(HazardModels.Spikes).WithVolume(1.5f, 1.5f).KeepsHeroClear(), damage, every: 0.7f).Strikes = TrapStroke.With("hit-stab");
        trap.Shows(HazardModels.Plate);
        trap.Sounds("spikes");
        trap.Add<Animator>(animator => animator.Controller = spikes);
        return trap.Timed<SpikeTrapController>(up, down);
    }

    /// <summary>Flames along a lane from a post, in bursts.</summary>
    public static FireTrapController FireJet(this Site site, Vector2 at, float turn, float length = 4, float on = 2, float off = 2.5f)
    {
        var trap = site.Launcher("Fire jet", at, turn, length);
        var heat = site.Hurts(trap, damage: 12, every: 0.6f);
        heat.RepitingDamage = false;
        heat.Strikes = TrapStroke.With("beam-burns") + Scorched.Touch;
        trap.Sounds("flame-jet", loops: true);
        var fire = trap.Timed<Bunker_FireTrapController>(on, off);
        float speed = length * Slows / (1 - MathF.Exp(-Slows * blaze.Life));
        var breath = new Vector3(0.1f, 0.1f, 0.5f); // those of one frame would fly as one lump
        var nozzle = fire.ParticlesContainer = trap.Emits(blaze, 80, new(0, 1.05f, 0.5f), push: new(0, Dips, speed), extent: breath).Object;
        nozzle.Emits(tongues, 64, default, push: new(0, Dips, speed), extent: breath);
        nozzle.Emits(core, 70, default, push: new(0, 0, length * 0.25f / core.Life), extent: breath);
        nozzle.Emits(ParticleStyle.Spark with { Fall = 4 }, 22, default, push: new(0, 0.5f, length * 1.3f));
        var under = new Vector3(0, 0.1f - nozzle.LocalPosition.Y, length * 0.68f);
        nozzle.Emits(licks, 26, under, push: new(0, 0, 0.8f), extent: new(0.4f, 0, length * 0.5f));
        nozzle.Emits(onTheGround, 14, under, extent: new(0.3f, 0, length * 0.7f));
        trap.Emits(soot, 2.5f, new(0, 0.02f, length * 0.6f), always: true, extent: new(0.4f, 0, length * 0.6f));
        nozzle.Emits(fumes, 9, new(0, 0.3f, length * 0.85f), push: new(0, 0, 0.6f));
        fire.FireLight = new SceneObject("Light", trap) { LocalPosition = new(0, 1.3f, length / 2) };
        fire.FireLight.Add<PointLight>(lamp => { lamp.Light = new(7, 3, 0.9f); lamp.Flicker = 0.3f; lamp.ByDay = 0.7f; });
        fire.FireLight.Add<Leaps>().Length = length;
        return fire;
    }

    /// <summary>Darts at the height of the chest, in bursts. A hero who sneaks in passes under them.</summary>
    public static DartTrapController Darts(this Site site, Vector2 at, float turn, float length = 5, float on = 3, float off = 1.2f)
    {
        var trap = site.Launcher("Darts", at, turn, length);
        trap.Tag = TrapBase.SneakPastTag;
        var points = site.Hurts(trap, damage: 10, every: 0.6f);
        (points.RepitingDamage, points.Strikes) = (false, TrapStroke.With("hit-stab"));
        var darts = trap.Timed<DartTrapController>(on, off);
        darts.ParticlesContainer = trap.Emits(dart, 14, new(0, 1.3f, 0.4f), push: new(0, 0, length / dart.Life), extent: new(0.5f, 0, 0)).Object;
        return darts;
    }

    /// <summary>A beam that comes and goes. Armour is no help.</summary>
    public static TimeLizerController TimedLaser(this Site site, Vector2 at, float turn, float length = 4, int damage = 20, float on = 2,
        float off = 1.6f)
    {
        var trap = site.Hazard("Timed laser", at, turn);
        Post(trap);
        var beam = new SceneObject("Beam", trap).WithVolume(0.15f, length, length / 2);
        beam.Shows(HazardModels.Beam, new(1, 1, length));
        beam.Sounds("live-wire", always: true);
        beam.Emits(glare, 24 * length, new(0, 0.95f, length / 2), always: true, extent: new(0, 0, length));
        beam.Emits(onTheFloor, 10 * length, new(0, 0.02f, length / 2), always: true, extent: new(0, 0, length));
        var light = site.Hurts(beam, damage, every: 0.6f);
        (light.PDamage, light.PDamageType, light.Strikes) = (damage, DamageType.None, beams);
        var timer = trap.Timed<TimeLizerController>(on, off);
        timer.Lazer = beam;
        return timer;
    }

    /// <summary>
    /// Beams across a doorway, for the hero alone, and deadly. He may pass while they rest; they flicker before they come back.
    /// </summary>
    /// <param name="off">Seconds for which they rest; 0 for beams that never do.</param>
    public static LazerHandler LaserGate(this Site site, Vector2 at, float turn, float width = 2, float on = 3, float off = 3)
    {
        var gate = site.Beams("Laser gate", at, turn, width, off, (off, nameof(LazerHandler.ShowLazarBeams)));
        gate.Shows(HazardModels.Doorstep, new(1, 1, width));
        return gate.Add<LazerHandler>(laser =>
        {
            laser.showTimeLazer = on;
            laser.hideTimeLazer = off;
            laser.IsWork = off > 0;
            laser.Strikes = beams;
            laser.sound = gate.Sounds("live-wire", always: true);
        });
    }

    /// <summary>Beams from wall to wall, for the hero alone. Whoever fights behind them may hold them, or move them.</summary>
    public static LazerController LaserFence(this Site site, Vector2 at, float turn, float width)
    {
        var fence = site.Beams("Laser fence", at, turn, width, off: 3);
        foreach (float side in (float[])[-0.5f, 0.5f]) fence.Shows(HazardModels.Launcher).LocalPosition = new(0, 0, side * width);
        fence.Sounds("live-wire", always: true).Far = 16;
        return fence.Add<LazerController>(laser => laser.Strikes = beams);
    }

    private static SceneObject Beams(this Site site, string name, Vector2 at, float turn, float width, float off, params ClipEvent[] events)
    {
        const float Warning = 0.7f, WarnedWithin = 4.2f;
        var gate = site.Hazard(name, at, turn).WithVolume(0.2f, width);
        var beams = new SceneObject("Beams", gate) { LocalPosition = new(0, 0, -width / 2) };
        for (int i = -1; i < 3; i++) beams.Shows(HazardModels.Beam, new(1, 1, width)).LocalPosition = new(0, i * 0.4f - 0.2f, 0);
        new SceneObject("Before the beams", gate).WithVolume(WarnedWithin * 2, width).Add<LazerWarning>();
        gate.Add<Animator>(animator => animator.Controller = new()
        {
            States =
            [
                new(LazerBarrier.ShownState, Move(0.1f, (own, _) => own.Children[0].SetActive(true), (0.05f, nameof(LazerBarrier.SetLazerShown)))),
                new(LazerBarrier.HiddenState, Move(off, (own, t) => own.Children[0].SetActive((1 - t) * off < Warning && t * off % 0.2f < 0.07f),
                    [
                        (0.01f, nameof(LazerBarrier.SetLazerHidden)),
                        (MathF.Max(0.02f, off - Warning), nameof(LazerBarrier.SetLazerComing)),
                        .. events,
                    ])),
            ],
        });
        return gate;
    }

    /// <summary>Jaws that snap once, and throw the hero down. One who runs straight over is out in time.</summary>
    public static OneAndTimeTrapDamage Jaws(this Site site, Vector2 at)
    {
        var trap = site.Hazard("Jaws", at).WithRoundVolume(0.5f).KeepsHeroClear();
        trap.Shows(HazardModels.Jaw).LocalPosition = new(0, 0.08f, 0);
        var other = trap.Shows(HazardModels.Jaw);
        other.LocalPosition = new(0, 0.08f, 0);
        other.LocalAngles = new(0, 180, 0);
        trap.Add<Animator>(animator => animator.Controller = jaws);
        trap.Sounds("trap-snaps");
        var snap = site.Arm(trap.Add<OneAndTimeTrapDamage>(), damage: 22);
        snap.PSec = snap.ESec = JawsClose;
        snap.Marker = trap.Shows(HazardModels.Trigger);
        snap.Strikes = TrapStroke.With("hit-blade") + (static body =>
        {
            if (body.Get<PlayerMainCharacterController>() != null) Status.Instance?.AddRemark("Hazards/Jaws");
        });
        return snap;
    }

    /// <summary>A blade that runs to and fro on rails between these points.</summary>
    /// <param name="seconds">From one point to the next.</param>
    public static RotatingTrapController Saw(this Site site, Vector2[] track, int damage = 12, float seconds = 2.5f)
    {
        var rails = site.Point("Rails", default).Add<TrapMovePoints>().Object;
        List<TrapMovePoint> points = [];
        foreach (var (i, spot) in track.Index())
        {
            var point = new SceneObject("Point", rails) { LocalPosition = new(spot.X, 0, spot.Y) };
            points.Add(new(point, [.. new[] { i - 1, i + 1 }.Where(next => next >= 0 && next < track.Length)]));
            if (i == 0) continue;
            point.Yaw = Euler.Yaw(points[i - 1].Point.Position - point.Position);
            point.Shows(HazardModels.Rail, new(1, 1, Vector2.Distance(spot, track[i - 1])));
        }
        var trap = site.Hazard("Saw", track[0]).WithRoundVolume(0.7f);
        trap.Shows(HazardModels.Saw).Add<Blade>();
        trap.Sounds("drill", always: true).Volume = 0.4f;
        site.Hurts(trap, damage, every: 0.5f).Strikes = TrapStroke.With("hit-blade");
        return trap.Add<RotatingTrapController>(saw => { saw.MovePoints = points; saw.speed = seconds; });
    }

    /// <summary>Two metres of stakes that hurt enemies alone, each time they walk in.</summary>
    public static StakesDamage Stakes(this Site site, Vector2 at, float turn = 0, int damage = 18)
    {
        var stakes = site.Hazard("Stakes", at, turn).WithVolume(2, 0.7f).KeepsHeroClear();
        stakes.Shows(HazardModels.Stakes);
        return stakes.Add<StakesDamage>(them => them.Damage = damage);
    }

    private static SceneObject Launcher(this Site site, string name, Vector2 at, float turn, float length)
    {
        var trap = site.Hazard(name, at, turn).WithVolume(0.8f, length, length / 2 + 0.3f).KeepsHeroClear();
        Post(trap);
        trap.Shows(HazardModels.Lane, new(1.2f, 1, length + 0.3f));
        return trap;
    }

    private static void Post(SceneObject trap) => trap.Shows(HazardModels.Launcher).Block(new(0.7f, 1.2f, 0.45f), new(0, 0.6f, 0));

    private static TrapDamage Hurts(this Site site, SceneObject volume, int damage, float every) =>
        site.Arm(volume.Add<TrapDamage>(trap => trap.PDamageDelay = trap.EDamageDelay = every), damage);

    private static T Arm<T>(this Site site, T trap, int damage) where T : TrapBase
    {
        var enemies = Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0, site.Island);
        trap.DamagePlayer = trap.DamageEnemy = true;
        trap.PDamage = (int)(damage * Bestiary.SpeciesOf(Breed.Walker, enemies).Factor("damage"));
        trap.EDamage = trap.PDamage * 4 / 3;
        return trap;
    }

    private static T Timed<T>(this SceneObject trap, float on, float off) where T : TimedTrapController, new() =>
        trap.Add<T>(timer => { timer.tTrapEnabled = on; timer.tTrapDisabled = off; });

    /// <summary>The spikes hurt for as long as they are switched on.</summary>
    private static void Raise(SceneObject trap, float share)
    {
        trap.Children[0].SetActive(share > 0.3f);
        trap.Children[0].LocalPosition = new(0, 0.7f * (share - 1), 0);
    }

    /// <summary>A light that runs to and fro in the fire that gives it.</summary>
    private sealed class Leaps : Component
    {
        public float Length;

        protected override void Frame()
        {
            float along = 0.55f + 0.13f * MathF.Sin(GameTime.InScene * 13) + 0.09f * MathF.Sin(GameTime.InScene * 29);
            Object.LocalPosition = Object.LocalPosition with { Z = Length * along };
        }
    }

    private sealed class Blade : Component
    {
        protected override void Frame() => Object.Yaw += 700 * GameTime.Delta;
    }
}
