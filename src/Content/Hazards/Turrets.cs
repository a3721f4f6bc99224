/*
 * Builds three kinds of gun on a mount and files their bullet, flash and explosion in the
 * catalogue. Turret, DefenceTurret and Sentry each set up a root with its components; the first
 * two let Mount fill in their GunController, while Sentry arms a WeaponController itself. Head
 * gives all three the same tree of parts, and the clips find those parts again by name, so names
 * and clips have to agree. Register supplies the templates that are looked up by key, and Reach
 * and Warn show the range of Turret and Sentry to the player.
 */
using static Tavrel.Content.Hazards.HazardParts;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>Guns on mounts. What is painted round one of them on the ground is as far as it shoots.</summary>
[ContentModule]
internal static class Turrets
{
    private const string Bullet = "Effects/TurretBullet", Flash = "Effects/TurretFlash", Bang = "Effects/TurretBang";
    /// <summary>
    /// Head gives the barrels these names and the falling clip looks them up by them.
    /// </summary>
    private const string Left = "Left barrel", Right = "Right barrel";
    /// <summary>
    /// Axle is the top of the mount's profile, the height at which the head sits and the rest
    /// height in the kick, so one change moves them together.
    /// </summary>
    private const float Axle = 0.95f, Scans = 38, SecondsOfScanning = 7;

    /// <summary>
    /// Measured from the head: midway between the barrels at x -0.16 and 0.16, and just short of
    /// their tips, which reach 0.4 + 0.9 = 1.3.
    /// </summary>
    private static readonly Vector3 muzzle = new(0, 0.2f, 1.25f);

    private static readonly Model mount = new(() => new MeshKit(2600).Paint(Iron)
        .Lathe(8, (0, 0.62f), (0.12f, 0.6f), (0.3f, 0.24f), (Axle, 0.2f)).Paint(Mustard).Column(0, 0.86f, 0, 0.08f, 0.34f, 8), loose: true);

    /// <summary>A shield, and a box that somebody has to fill.</summary>
    private static readonly Model head = new(() =>
    {
        var kit = new MeshKit(2601).Paint(Slate).Cuboid(0, 0, 0, 0.7f, 0.42f, 0.8f, 0.06f).Paint(Iron).Cuboid(0, -0.05f, 0.42f, 1.1f, 0.62f, 0.07f);
        return kit.Paint(Mustard).Cuboid(0.48f, 0, -0.1f, 0.24f, 0.32f, 0.46f).Shine(Red, 0.8f).Cuboid(0, 0.42f, 0.2f, 0.12f, 0.08f, 0.12f);
    }, loose: true);

    /// <summary>From the shield on. Two of them, each of which can be bent.</summary>
    private static readonly Model barrel = new(() => new MeshKit(2604).Paint(Charcoal).Rod(default, new(0, 0, 0.85f), 0.06f, 7)
        .Rod(new(0, 0, 0.75f), new(0, 0, 0.9f), 0.085f, 7), loose: true);

    private static readonly Model tracer = new(() => new MeshKit(2602).Shine(Flame).Rod(new(0, 0, -0.3f), new(0, 0, 0.3f), 0.035f, 5), loose: true);

    private static readonly Model dash = new(() => new MeshKit(2603).Shine(Vector3.One, 0.1f).Cuboid(0, 0.05f, 0, 0.8f, 0.01f, 0.13f), loose: true);

    /// <summary>
    /// Each "with" makes a changed copy, so the shared Spark, Splinter and Smoke styles stay as
    /// they are for everybody else.
    /// </summary>
    private static readonly ParticleStyle streak = new(LampLight * 1.3f, Flame, 0.04f, 0.025f, 0.17f) { Soft = 0.4f, Spread = 0.3f, Streak = 0.04f, Glows = true },
        sparks = ParticleStyle.Spark with { Life = 0.8f, Rise = 3, Fall = 7, Spread = 4 },
        scrap = ParticleStyle.Splinter with { From = Slate, To = Charcoal, SizeFrom = 0.1f, SizeTo = 0.08f, Life = 1.2f, Rise = 4, Spread = 3 },
        soot = ParticleStyle.Smoke with { From = Charcoal, To = StoneDark, SizeFrom = 0.25f, SizeTo = 0.75f, Life = 1.8f, Rise = 1.3f, Spread = 0.9f },
        smoulder = ParticleStyle.Smoke with { From = Charcoal, To = Stone, SizeFrom = 0.12f, SizeTo = 0.5f };

    /// <summary>
    /// Played on death, this tips the head and bends each barrel its own way. The scan beside it
    /// follows a sine: 38 to one side after a quarter of its 7 seconds, 38 to the other after three
    /// quarters, and 0 at both ends, so the loop closes without a jerk.
    /// </summary>
    private static readonly Clip falls = Move(0.5f, (root, part) =>
    {
        var top = root.Child("Head")!;
        // Y is kept, so a head that was turned towards something falls while still facing that
        // way.
        top.LocalAngles = top.LocalAngles with { X = 24 * part, Z = 14 * part };
        top.Child(Left)!.LocalAngles = new Vector3(26, -22, 0) * part;
        top.Child(Right)!.LocalAngles = new Vector3(-30, 34, 0) * part;
    }), scans = new()
    {
        Name = "scan", Seconds = SecondsOfScanning, Loops = true,
        Moves = (root, part) => root.Child("Head")!.LocalAngles = new(0, Scans * MathF.Sin(part * MathF.Tau), 0),
    };

    /// <summary>The barrels kick, and it rocks on its mount.</summary>
    private static readonly Clip kicks = new()
    {
        Name = "fire", Seconds = 0.3f, Loops = true, Moves = (root, part) =>
        {
            var top = root.Child("Head")!;
            // Falls off as a square: 1 at the start, 0.25 halfway, 0 at the end. The head jumps
            // back at once and returns ever more slowly.
            float kick = (1 - part) * (1 - part);
            // Reckoned afresh from the rest position, so kicks don't add up over the loops. The
            // push goes against the head's own forward direction, by 0.14 at most, wherever it is
            // aimed.
            top.LocalPosition = new Vector3(0, Axle, 0) - Vector3.Transform(Vector3.UnitZ, top.LocalRotation) * (0.14f * kick);
        },
    };

    /// <summary>
    /// Static fields are set in the order in which they are written, so these must stay below the
    /// clips: above them they would take in null. In the firing machine Attack is a flag that holds
    /// the state until it is cleared, while Dead is a trigger and works from any state.
    /// </summary>
    private static readonly StateMachine still = States(null), watchful = States(scans), firing = new()
    {
        States = [new("Idle", null), new("Attack", kicks), new("Dead", falls)],
        Transitions = [new("Idle", "Attack", "Attack", 0), new("Attack", "Idle", "!Attack", 0), new("*", "Dead", "Dead", 0)],
        Triggers = ["Dead"],
    };

    public static void Register()
    {
        Catalogue.Add(Bullet, () =>
        {
            // Shows hands back the child that carries the model, so Parent leads up again to the
            // bullet itself, which gets the component.
            var bullet = new SceneObject("Bullet").Shows(tracer).Parent!;
            bullet.Add<ShotAtTheHero>();
            return bullet;
        });
        Catalogue.Add(Flash, () =>
        {
            // Without a parent it stands alone as a template, and so it has to play by itself on
            // start.
            var flash = MuzzleFlash(null);
            flash.PlaysOnStart = true;
            flash.Object.Add<PointLight>(light => { light.Light = new(7.5f, 4.6f, 1.9f); light.Reach = 5; });
            return flash.Object;
        });
        Catalogue.Add(Bang, () =>
        {
            var bang = new SceneObject("Bang");
            foreach (var (kind, count) in new[] { (sparks, 34), (scrap, 12), (soot, 9) })
                Signs.Burst(bang, "Burst", kind, count, Axle).PlaysOnStart = true;
            new SceneObject("Fireball", bang) { LocalScale = new(0.5f) }.Add<Fireball>();
            return bang;
        });
    }

    /// <summary>A turret that shoots at the hero from any side. Stay behind something, outside its line, or break it.</summary>
    /// <param name="uniqueName">Under which its place remembers it.</param>
    public static TurretController Turret(this Site site, Vector2 at, float turn, string uniqueName, int health = 240, int damage = 6,
        float range = 8)
    {
        var root = site.Target(uniqueName, at, 0.6f);
        root.Yaw = turn;
        root.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        root.Add<Animator>(animator => animator.Controller = still);
        root.Mark(MarkerKind.Enemy);
        // The ring is painted for the range given here and doesn't follow later changes, whereas
        // Warn below gets a delegate and reads the distance anew.
        site.Reach(at, range);
        return root.Add<TurretController>(gun =>
        {
            Mount(gun);
            gun.StartHealth = health;
            gun.TurretDamage = damage;
            gun.TargetingDistance = range;
            gun.TurretBullet = Catalogue.Template(Bullet)!;
            Warn(root, () => gun.TargetingDistance);
        });
    }

    /// <summary>A turret that shoots at whoever is hostile and straight ahead, and never at the hero.</summary>
    /// <param name="lift">Of its mount, on a roof or a chimney.</param>
    public static TurretDefenseController DefenceTurret(this Site site, Vector2 at, float turn, int range, float lift = 0, int damage = 6)
    {
        var root = site.Point("Defence turret", at, turn);
        // Raises the root, and with it the mount, the head and the muzzle.
        root.LocalPosition += Vector3.UnitY * lift;
        root.Tag = "Turret";
        root.Add<StationaryMovementController>();
        // Kept because the gun needs this same animator to switch between idling and firing.
        var fires = root.Add<Animator>(animator => animator.Controller = firing);
        return root.Add<TurretDefenseController>(gun =>
        {
            Mount(gun);
            gun.StateAnimator = fires;
            gun.AnimatedTurret = root;
            gun.TurretDamage = damage;
            gun.TargetingDistance = range;
        });
    }

    /// <summary>An enemy like any other, but for its feet. It looks to and fro, and a wall stops its shots.</summary>
    public static EnemyTurretController Sentry(this Site site, Vector2 at, float turn, string uniqueName, float range = 7)
    {
        // With no game manager the tier counts as T0. The species found here supplies health,
        // armour, experience, damage and loot below.
        var species = Bestiary.SpeciesOf(Breed.Robot, Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0, site.Island));
        var root = site.Hazard(uniqueName, at, turn);
        root.Tag = BaseCharacterController.HostileTag;
        root.Add<NavObstacle>(obstacle => obstacle.Radius = 0.6f);
        root.Add<ResourceController>();
        root.Add<TurretMovementController>();
        root.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        root.Add<Animator>(animator => animator.Controller = watchful);
        root.Mark(MarkerKind.Enemy);
        site.Reach(at, range);
        // There is no GunController here for Mount to fill in, so the parts are built directly,
        // before the muzzle is looked up for the flash.
        var top = Head(root);
        var barrels = root.Sounds("rifle");
        root.Add<WeaponController>(weapon =>
        {
            weapon.audioSource = barrels;
            weapon.typeWeaponAudio = TypeWeaponAudio.onceShoot;
            weapon.onceShoot_Clip = barrels.Clip;
            // Hangs at the muzzle and turns with the head. Unlike the catalogue's flash it isn't
            // set to play on start.
            weapon.shootEffectParticle = MuzzleFlash(top.Child("Muzzle"));
        });
        var sentry = root.Add<EnemyTurretController>(sentry =>
        {
            sentry.LocalizationNameKey = "GunTurret";
            sentry.StartHealth = species.Health;
            sentry.Armor = species.Armour;
            sentry.Experience = species.Grown("experience");
            sentry.EnemyTier = species.Match;
            // Two thirds of the species' damage: 12 becomes 8.
            sentry.HitDamage = species.Grown("damage") * 2 / 3;
            sentry.HitAttackSpeed = 0.625f;
            sentry.ShootRange = range;
            sentry.TurretHead = top;
            sentry.TurretDeadBurst = Catalogue.Template(Bang);
            sentry.deathAnimator = watchful;
            sentry.LootContainer = Containers.Corpse(root, $"{species.Breed}", (int)species.Tier, "Chassis");
        });
        // Comes after the callback above, which sets the loot container and the tier.
        sentry.RollLoot();
        Warn(root, () => sentry.ShootRange);
        return sentry;
    }

    /// <summary>Its first shot comes as soon as somebody is in its range, so the mark of a coming attack is over it a step before that.</summary>
    private static void Warn(SceneObject gun, Func<float> range)
    {
        const float OverIt = 2.55f;
        var mark = Signs.Hidden(gun, "Raised", Signs.Raised, OverIt).Object;
        gun.Add<GunWarning>(warning => (warning.Mark, warning.Range) = (mark, range));
    }

    /// <summary>Painted by people who like to know where they are safe.</summary>
    private static void Reach(this Site site, Vector2 middle, float range) => site.Later(() =>
    {
        // Runs when the site gets to its deferred work, so room and open ground are judged as they
        // are then, not as they were when the gun was placed.
        foreach (var at in site.Along(Region.Circle(middle.X, middle.Y, range), 1.5f))
        {
            if (!site.HasRoom(at.X, at.Y, 0) || !site.Open.Contains(at.X, at.Y)) continue;
            // The yaw points outward from the middle, which lays the dash's long side, 0.8 along
            // x, along the circle. Mustard times itself is a darker mustard: a channel of 0.5
            // comes to 0.25.
            var line = site.Decorate(dash, at, Euler.Yaw(new(at.X - middle.X, 0, at.Y - middle.Y)));
            (line.Paint, line.CastsShadow) = (Mustard * Mustard, false);
        }
    });

    private static void Mount(GunController gun)
    {
        var root = gun.Object;
        gun.LocalizationNameKey = "GunTurret";
        // Has to come before the next line, since Head is what makes the muzzle.
        gun.TurretHead = Head(root);
        gun.ShootEffectPosition = gun.TurretHead.Child("Muzzle")!;
        gun.TurretShootEffect = Catalogue.Template(Flash);
        gun.TurretAudioSource = root.Sounds("rifle");
        gun.TurretAudioSource.Far = 30;
        gun.TurretShootSound = gun.TurretAudioSource.Clip;
        gun.TurretDeadSound = EnemyTemplate.Sound("item-breaks");
        gun.TurretDeadBurst = Catalogue.Template(Bang);
        // Made in advance and emitting without end, which is why it is switched off at the end of
        // this method.
        gun.TurretDeadParticles = root.Emits(smoulder, 6, new(0, 1.1f, 0), always: true).Object;
        // A child of the smoke, so it is hidden and shown with it. The smoke sits 1.1 up, and -1.1
        // brings the mark back down to the foot of the mount.
        new SceneObject("Scorch", gun.TurretDeadParticles) { LocalPosition = new(0, -1.1f, 0), LocalScale = new(2.2f, 1, 2.2f) }
            .Add<Prop>(mark => { mark.Model = Stock.Scorch; mark.CastsShadow = false; });
        gun.TurretDeadParticles.SetActive(false);
    }

    /// <summary>Fire at the muzzle, and what flies from it.</summary>
    private static ParticleEmitter MuzzleFlash(SceneObject? muzzle)
    {
        var flash = Signs.Burst(muzzle, "Flash", streak, 2, 0);
        flash.Push = new(0, 0, 40);
        flash.Object.Add<MuzzleFire>(static fire => fire.Size = 2.4f);
        return flash;
    }

    /// <summary>
    /// Call it once for each root, as it adds a new set of parts every time. The mount hangs on the
    /// root and stays put, while barrels and muzzle hang on the head and turn with it.
    /// </summary>
    private static SceneObject Head(SceneObject root)
    {
        root.Shows(mount);
        var top = root.Shows(head);
        (top.Name, top.LocalPosition) = ("Head", new(0, Axle, 0));
        foreach (var (name, side) in new[] { (Left, -0.16f), (Right, 0.16f) })
        {
            var one = top.Shows(barrel);
            (one.Name, one.LocalPosition) = (name, new(side, 0.2f, 0.4f));
        }
        _ = new SceneObject("Muzzle", top) { LocalPosition = muzzle };
        return top;
    }

    /// <summary>
    /// Without a clip at rest nothing here moves the head until Dead plays.
    /// </summary>
    private static StateMachine States(Clip? atRest) => new()
    {
        States = [new("Idle", atRest), new("Dead", falls)], Transitions = [new("*", "Dead", "Dead", 0)], Triggers = ["Dead"],
    };
}
