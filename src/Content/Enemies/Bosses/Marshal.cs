/*
 * Builds the Marshal, a turret boss that rises out of a hatch, and the strikes it calls down.
 * MarshalOnPad places a still pad and, at the same spot, a root with the sunken turret, then hands
 * the boss controller its animators, paddles, reactors and loot. Register files the strike
 * template under the key that the boss is given as StrikeArea. Movement is done by code in the
 * clips of two state machines, one for the pad and one for the turret. These clips find their
 * parts by name or by order among the children, so the building and the animation have to be
 * changed together.
 */
using static Tavrel.Content.Hazards.HazardParts;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>The Marshal: a white turret with two orange paddles. It marks the ground, and then fires.</summary>
[ContentModule]
internal static class Marshal
{
    private const string Strike = "Effects/MarshalStrike";
    /// <summary>
    /// Sunk comes to -4.59, as the turret is enlarged by Size. OverPad is the height of the marks,
    /// which has to stay above the pad and the lowered lid.
    /// </summary>
    private const float Size = 1.35f, Sunk = -3.4f * Size, WakesWithin = 11, OverPad = 0.14f;

    /// <summary>With the painted circle in which its gun is used.</summary>
    private static readonly Model pad = new(() =>
    {
        var kit = new MeshKit(2110).Paint(Rgb(0x989C9C)).Lathe(16, (0, 3.2f), (0.08f, 3.1f))
            .Paint(Charcoal * 0.4f).Column(0, 0.08f, 0, 0.01f, 1.4f, 16);
        // The ring lies at the gun's range and moves with that constant. The number of plates is
        // fixed, so a longer range would open gaps between them.
        kit.Around(40, _ => kit.Paint(Orange * 0.8f).Cuboid(0, 0, TurretBossCharacterController.GunRange, 0.9f, 0.03f, 0.22f));
        return kit.Around(16, i => kit.Paint(i % 2 == 0 ? Orange : Paper).Cuboid(0, 0.08f, 2.85f, 1.05f, 0.01f, 0.3f));
    });

    /// <summary>
    /// With a radius of 1.45 it covers the dark opening of 1.4 in the pad.
    /// </summary>
    private static readonly Model hatch = new(() => new MeshKit(2111).Paint(Steel).Column(0, 0.09f, 0, 0.08f, 1.45f, 16)
        .Paint(Orange).Cuboid(0, 0.17f, 0, 2, 0.01f, 0.25f).Cuboid(0, 0.17f, 0, 0.25f, 0.012f, 2), loose: true);

    private static readonly Model body = new(() => new MeshKit(2112).Paint(Iron).Lathe(10, (0, 1), (0.5f, 0.9f), (0.9f, 0.5f))
        .Paint(Paper).Box(new(0, 1.7f, 0), new(1.5f, 1.6f, 1.4f), 0.2f, 0.8f).Blob(new(0, 2.55f, 0), new(1, 0.8f, 1), 0)
        .Paint(Orange).Cuboid(0, 1.2f, 0, 1.52f, 0.22f, 1.42f).Paint(Charcoal).Rod(new(0, 1.7f, 0.5f), new(0, 1.7f, 1.5f), 0.13f, 8)
        .Shine(Red * 1.3f).Box(new(0, 2.6f, 0.42f), new(0.6f, 0.16f, 0.16f)), loose: true);

    /// <summary>
    /// Modelled upwards from its lower end, which is the joint: a turn of the arm swings the disc
    /// around the turret's shoulder.
    /// </summary>
    private static readonly Model paddle = new(() => new MeshKit(2113).Paint(Steel).Column(0, 0, 0, 1.1f, 0.1f)
        .Shine(Orange, 0.6f).Rod(new(0, 1.5f, -0.14f), new(0, 1.5f, 0.14f), 0.5f, 12), loose: true);

    private static readonly Model reactor = new(() => new MeshKit(2114).Paint(Iron).Lathe(8, (0, 0.5f), (0.3f, 0.45f))
        .Shine(Rgb(0x40E0E8)).Column(0, 0.3f, 0, 0.7f, 0.32f, 8).Paint(Paper).Lathe(8, (1, 0.45f), (1.2f, 0.3f)), loose: true);

    /// <summary>
    /// Two wide and fourteen long at full size. Shape repeats the length for the volume that hurts
    /// and for the spread of the particles.
    /// </summary>
    private static readonly Model line = new(() =>
    {
        var kit = new MeshKit(2115).Shine(Rgb(0xF2402A), 0.5f).Cuboid(-1, 0, 0, 0.2f, 0.01f, 14).Cuboid(1, 0, 0, 0.2f, 0.01f, 14);
        return kit.Repeat(10, 1.5f, (z, _) => kit.Cuboid(0, 0, z, 2, 0.01f, 0.2f));
    }, loose: true);

    private static readonly ParticleStyle
        blast = ParticleStyle.Fire with { SizeFrom = 0.4f, SizeTo = 0.08f, Soft = 0.6f, Rise = 3, Spread = 3.4f, Life = 0.5f },
        soot = ParticleStyle.Smoke with { From = Charcoal, SizeFrom = 0.3f, SizeTo = 0.7f, Spread = 1, Life = 1.3f },
        scorch = ParticleStyle.Stain with { From = Charcoal * 0.6f, To = Charcoal, SizeFrom = 0.7f, SizeTo = 0.8f, Alpha = 0.3f, Life = 10,
            Soaks = false };

    /// <summary>
    /// The ruined states can be entered from any state, even from Shut, which is why Ruin opens the
    /// hatch by itself.
    /// </summary>
    private static readonly StateMachine padStates = new()
    {
        States =
        [
            new("Shut", null), new("Open", Move(2.5f, (root, t) => OpenHatch(root, t))),
            new("Left", Move(0.4f, (root, t) => Ruin(root, t, "Left"))), new("Both", Move(0.4f, (root, t) => Ruin(root, t, "Left", "Right"))),
        ],
        Transitions = [new("*", "Both", "DestroyedBoth", 0), new("*", "Left", "DestroyedLeft", 0), new("Shut", "Open", "Open", 0)],
        Triggers = ["Open", "DestroyedLeft", "DestroyedBoth"],
    };

    /// <summary>Each attack has a signal of its own, as a marshal's would.</summary>
    private static readonly (string Trigger, Clip Signal)[] signals =
    [
        ("1Shoot", Signal(1, t => (10, 150), (0.1f, "RocketLaunchL"))),
        ("2Shoot", Signal(2, t => t < 0.4f ? (10, 150) : (150, 10), (0.1f, "RocketLaunchL"), (0.8f, "RocketLaunchR"))),
        ("4Shoot", Signal(2.6f, t => (45 + 40 * MathF.Sin(t * 25), 45 + 40 * MathF.Sin(t * 25)), (0.1f, "MassiveLaunch"), (1.3f, "MassiveLaunch"))),
        ("LineAttack", Signal(1, t => (90, 90), (0.1f, "DoubleShoot"))), ("GunShoot", Signal(1.2f, t => (-35, -35), (1, "Shoot"))),
    ];

    /// <summary>
    /// Waiting is the hub: a signal starts from there and returns there when its clip is over,
    /// while Dead cuts in from anywhere. States, transitions and triggers for the attacks all come
    /// from the signals, so a new attack needs just one more row there. Rising slows towards the
    /// top: halfway through its time, a quarter of the depth is left, about 1.15.
    /// </summary>
    private static readonly StateMachine turretStates = new()
    {
        States =
        [
            new("Sunk", null), new("Rising", Move(3, (turret, t) => turret.LocalPosition = new(0, Sunk * (1 - t) * (1 - t), 0))),
            new("Waiting", new()
            {
                Name = "waiting", Seconds = 2.4f, Loops = true,
                Moves = (turret, t) =>
                {
                    // While it aims, both paddles stand almost upright; otherwise they hang and
                    // sway between 118 and 142 degrees. The sine makes one full turn per loop, so
                    // the end joins the start.
                    float angle = turret.Parent!.Need<MarshalSigns>().IsAiming ? 8 : 130 + 12 * MathF.Sin(t * MathF.Tau);
                    Hold(turret, angle, angle);
                },
            }),
            new("Dead", Move(1, Slump)), .. signals.Select(one => new ClipState(one.Trigger, one.Signal)),
        ],
        Transitions =
        [
            new("*", "Dead", "Dead", 0), new("Sunk", "Rising", "Open", 0), new("Rising", "Waiting"),
            .. signals.SelectMany(one => (Transition[])[new("Waiting", one.Trigger, one.Trigger, 0), new(one.Trigger, "Waiting")]),
        ],
        Triggers = ["Open", "Dead", .. signals.Select(one => one.Trigger)],
    };

    public static void Register() => Catalogue.Add(Strike, () =>
    {
        var root = new SceneObject("Strike");
        // Three circles, which hurt less the smaller they are, and then the line, for which the
        // radius is 0.
        root.Add<AttackPointSettings>().shootAreaSettings =
            [Shape(root, 2.1f, 34, 0.85f), Shape(root, 1.8f, 24, 1.1f), Shape(root, 1.5f, 16, 1), Shape(root, 0, 34, 0.85f)];
        return root;
    });

    /// <summary>Once a quest has armed it, it wakes for whoever comes near.</summary>
    /// <param name="loot">A container that appears when it is destroyed.</param>
    public static TurretBossCharacterController MarshalOnPad(this Site site, Vector2 at, SceneObject loot)
    {
        site.Take(at.X, at.Y, 4);
        var ground = site.Point("Marshal's pad", at, 135);
        ground.Shows(pad);
        ground.Shows(hatch).Name = "Hatch";

        // Pad and turret are separate objects at one point, so the hatch and the reactors keep
        // still when the turret turns or sinks.
        var root = site.Point("Marshal", at, 135);
        root.Tag = BaseCharacterController.HostileTag;
        root.Add<NavObstacle>(obstacle => obstacle.Radius = 1.4f);
        root.Add<ResourceController>();
        root.Add<StationaryMovementController>();
        HazardParts.Sounds(root, "shotgun").Far = 40;
        // The turret alone is sunk. Its root stays at ground level, and the cut scene takes its
        // aim from there.
        var turret = root.Shows(body);
        turret.LocalPosition = new(0, Sunk, 0);
        turret.LocalScale = new(Size);
        loot.SetActive(false);
        var boss = root.Add<TurretBossCharacterController>(boss =>
        {
            boss.StartHealth = 1020;
            // The stages change at two thirds and one third of the starting health, so the three
            // numbers belong together.
            boss.SecondStageHealthTreshold = 680;
            boss.ThirdStageHealthTreshold = 340;
            boss.Armor = 15;
            boss.NoShootAttackWeight = 1;
            boss.GunShootAttackWeight = 2;
            boss.OneShootAttackWeight = 15;
            boss.AfterShootMultiplayer = 0.7f;
            boss.StrikeArea = Strike;
            boss.Loot = loot;
            boss.TurretPadAnimator = ground.Add<Animator>(animator => animator.Controller = padStates);
            boss.TurretAnimator = turret.Add<Animator>(animator => animator.Controller = turretStates);
            // The left paddle has to be made first, and before any other child of the turret: Hold
            // and Slump take Children[0] as the left and Children[1] as the right.
            boss.LeftRocket = Paddle(turret, -0.85f);
            boss.RightRocket = Paddle(turret, 0.85f);
            // Ruin looks the reactors up by these names, which also stand in the pad's states.
            boss.LeftReactorDead = Reactor(ground, "Left", -2.4f);
            boss.RightReactorDead = Reactor(ground, "Right", 2.4f);
            boss.DeathParticles = Signs.Burst(root, "Blast", blast, 80, 1.6f);
            boss.RocketShootSound = Audio.Clip("shotgun");
            boss.GunShootSound = Audio.Clip("rifle");
        });
        turret.Add<TurretBossEventTransfer>().TurretBoss = boss;
        root.Add<BossQuestHelper>(helper => helper.bossName = boss.LocalizationNameKey);
        // The Waiting clip looks for this on the turret's parent at every step, so it has to be on
        // the root.
        root.Add<MarshalSigns>();
        site.OnEntering<TurretBossEncounter>(at, WakesWithin, encounter =>
        {
            encounter.Boss = boss;
            encounter.scene = Waking(root.Position);
        });
        return boss;
    }

    /// <summary>
    /// The opening and the rise are timed by the encounter's constants, but the first and the last
    /// caption by numbers of their own. If the constants move, check that the last one still falls
    /// between the rise and the end of the scene.
    /// </summary>
    private static CutScene Waking(Vector3 pad) => new CutSceneBuilder(new SceneObject("The Marshal wakes").Off(), TurretBossEncounter.SceneEnds)
        .Look(0, pad + Vector3.UnitY * 1.6f, TurretBossEncounter.PadOpens, distance: 0.8f).Caption(0.5f, "Marshal/Waking1")
        .Caption(TurretBossEncounter.TurretRises, "Marshal/Waking2").Caption(8.4f, "Marshal/Waking3").Scene;

    /// <param name="radius">0 for the line.</param>
    /// <param name="warning">Seconds. A single strike is taken away one second after it was marked, so it has to land before that.</param>
    private static ShootAreaSettings Shape(SceneObject root, float radius, int damage, float warning)
    {
        var shape = new SceneObject("Shape", root);
        // The shape and the explosion inside it both start switched off, so that the mark can be
        // shown first and the bursts, which play on start, wait for the explosion.
        shape.SetActive(false);
        var effect = new SceneObject("Explosion", shape);
        effect.SetActive(false);
        // What hurts is smaller than what is painted, so whoever stands on the edge of a mark is
        // spared: a circle of 2.1 hurts within 1.8, and the line is 1.5 wide inside a mark of 2.
        _ = radius > 0 ? effect.WithRoundVolume(radius - 0.3f) : effect.WithVolume(1.5f, 14);
        effect.Add<AttackDamage>(strike => { strike.Damage = damage; strike.ExplosiveDelay = 0.05f; });
        foreach (var (kind, count, height) in new[] { (blast, 36, 0.3f), (soot, 8, 0.5f), (scorch, 3, 0.03f) })
        {
            // The line gets four times the particles, 144 flames instead of 36, because they are
            // spread along its whole length.
            var burst = Signs.Burst(effect, "Burst", kind, radius > 0 ? count : 4 * count, height);
            burst.SpawnExtent = new(1, 0, radius > 0 ? 1 : 14);
            burst.PlaysOnStart = true;
        }
        if (radius > 0) new SceneObject("Fireball", effect) { LocalScale = new(0.6f) }.Add<Fireball>();
        return shape.Add<ShootAreaSettings>(area =>
        {
            // The ring is scaled to the radius, whereas the line is already modelled at full size
            // and keeps a scale of 1.
            area.Area = Signs.Hidden(shape, "Mark", radius > 0 ? Signs.Ring : line, OverPad, radius > 0 ? radius : 1).Object;
            area.Effect = effect;
            area.sound = Audio.Clip("explosion");
            area.ExplosiveDelay = warning;
        });
    }

    private static ParticleEmitter Paddle(SceneObject turret, float x)
    {
        var arm = turret.Shows(paddle);
        arm.LocalPosition = new(x, 2, 0);
        // Both start hanging outwards: the left one, at a negative x, gets 165 degrees and the
        // right one -165. These are the same signs that Hold uses.
        arm.LocalAngles = new(0, 0, -165 * MathF.Sign(x));
        return Signs.Burst(arm, "Launch", ParticleStyle.Fire with { Rise = 9 }, 24, 1.6f);
    }

    private static ParticleEmitter Reactor(SceneObject ground, string name, float x)
    {
        var cell = ground.Shows(reactor);
        cell.Name = name;
        cell.LocalPosition = new(x, 0, 0);
        return cell.Emits(ParticleStyle.Smoke, 6, Vector3.UnitY);
    }

    /// <summary>The lid unscrews and goes down, so that it hides no mark.</summary>
    private static void OpenHatch(SceneObject ground, float part)
    {
        // The top of the lid sinks from about 0.18 to 0.06, which is below the marks at 0.14.
        // Squaring the part lets it turn first and drop later.
        var lid = ground.Child("Hatch")!;
        lid.LocalAngles = new(0, 270 * part, 0);
        lid.LocalPosition = new(0, -0.12f * part * part, 0);
    }

    private static void Ruin(SceneObject ground, float part, params string[] cells)
    {
        OpenHatch(ground, 1);
        // A cell is never raised again. When Both follows Left, its clip starts over at part 0,
        // and the minimum keeps the left reactor at 0.3 while the right one goes down from 1 to
        // 0.3.
        foreach (var cell in cells.Select(name => ground.Child(name)!)) cell.LocalScale = new(1, MathF.Min(cell.LocalScale.Y, 1 - 0.7f * part), 1);
    }

    /// <param name="paddles">Degrees from straight up, outwards, at each moment from 0 to 1.</param>
    private static Clip Signal(float seconds, Func<float, (float Left, float Right)> paddles, params ClipEvent[] events) =>
        Move(seconds, (turret, t) => Hold(turret, paddles(t).Left, paddles(t).Right), events);

    /// <summary>The turret turns to the hero, and its paddles go to these angles.</summary>
    private static void Hold(SceneObject turret, float left, float right)
    {
        // A share of the remaining way per frame, 0.2 at 60 frames a second, so a new signal
        // blends in from wherever the paddles are. The limit of 1 keeps a long frame from carrying
        // them past their goal.
        float ease = MathF.Min(1, GameTime.Delta * 12);
        // The body follows at a third of the paddles' pace, which lets a quick hero get out of its
        // line. Without a hero the paddles still move.
        if (Traveller.Hero is { } hero) turret.Yaw += Euler.Between(turret.Yaw, Euler.Yaw(hero.Position - turret.Position)) * ease / 3;
        Turn(turret.Children[0], left);
        // Negated, so that a positive angle means outwards on both sides and a negative one, as in
        // GunShoot, crosses the paddles inwards.
        Turn(turret.Children[1], -right);

        void Turn(SceneObject arm, float to) => arm.LocalRotation = Quaternion.Slerp(arm.LocalRotation, Euler.Of(new Vector3(0, 0, to)), ease);
    }

    /// <summary>
    /// Every value is worked out from part alone, counted from the fully risen turret. At the end
    /// it has sunk by 0.6, leans over, and keeps 0.3 of its brightness, with the paddles hanging
    /// unevenly.
    /// </summary>
    private static void Slump(SceneObject turret, float part)
    {
        turret.LocalPosition = new(0, -0.6f * part, 0);
        turret.LocalAngles = new(22 * part, 0, 10 * part);
        turret.Need<Prop>().Paint = new(1 - 0.7f * part);
        turret.Children[0].LocalAngles = new(0, 0, 165);
        turret.Children[1].LocalAngles = new(0, 0, -120);
    }
}
