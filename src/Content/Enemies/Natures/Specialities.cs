namespace Tavrel.Content.Enemies;

/// <summary>What only some breeds have.</summary>
internal static class Specialities
{
    private const float SlamRadius = 2.8f, MudRadius = 2.3f, ButtRadius = 2.3f, SweepRadius = 3, CloudReach = 1.3f, HeroRadius = 0.3f;

    /// <summary>So much further a burst reaches among colleagues: they keep apart, and whoever stands next to him would be just outside.</summary>
    private const float ToTheNext = 0.8f;

    /// <summary>
    /// What the blow that is announced best costs in the first tier. In what the hero wears when he meets it, that is a quarter to a third of
    /// his health.
    /// </summary>
    private const float AtARun = 24;

    /// <summary>Puffs a second, all down the lane.</summary>
    private const float DustOfARun = 60;

    public static readonly ParticleStyle Mud = Signs.Quake with { From = Paints.Earth, To = Paints.Earth * 0.7f, Rise = 1.4f };

    /// <summary>Where somebody goes under the ground.</summary>
    private static readonly ParticleStyle
        clods = new(Paints.Earth, Paints.Earth * 0.6f, 0.17f, 0.1f, 0.75f) { Shape = ParticleShape.Lump, Rise = 4, Spread = 2.4f, Fall = 11 },
        dugUp = Mud with { SizeFrom = 0.2f, SizeTo = 0.6f, Life = 0.8f, Spread = 3 },
        hole = ParticleStyle.Stain with
            { From = Paints.Earth * 0.35f, To = Paints.Earth * 0.6f, Film = Paints.BarkDark, SizeFrom = 0.34f, SizeTo = 0.38f, Life = 5, Spread = 0.7f, Soaks = false };

    private static readonly Model sack = new(() => Strapped(new MeshKit().Paint(Paints.Paper).Blob(default, new(0.42f, 0.46f, 0.32f), 0.15f, 0)), loose: true),
        pan = new(() => new MeshKit().Paint(Paints.Paper).Tube(new(0.06f, 0.02f, -0.1f), new(0.06f, 0.02f, -0.17f), 0.13f, 0.15f, 8), loose: true),
        crate = new(() => Strapped(new MeshKit().Paint(Paints.Paper).Box(default, new(0.4f, 0.44f, 0.26f), 0.03f).Paint(Paints.Paper * 0.7f)
            .Box(new(0, 0.14f, 0), new(0.42f, 0.07f, 0.28f), 0).Box(new(0, -0.14f, 0), new(0.42f, 0.07f, 0.28f), 0)), loose: true);

    /// <summary>With straps that run over his shoulders.</summary>
    private static MeshKit Strapped(MeshKit load) => load.Paint(Paints.Paper * 0.35f).Both(() => load
        .Tube(new(0.12f, 0.1f, 0.08f), new(0.125f, 0.17f, 0.27f), 0.024f, 0.024f, 4)
        .Tube(new(0.125f, 0.17f, 0.27f), new(0.1f, -0.04f, 0.44f), 0.024f, 0.024f, 4));

    /// <summary>
    /// The enemy bursts at its death: finish it from a step away, or among its colleagues. The cloud reaches less far from its skin than any weapon, so
    /// whoever strikes at arm's length stays out of it, and whoever lets it come right up to him takes half a step back first.
    /// </summary>
    public static void Cloud(EnemyCharacterController enemy, Species species)
    {
        float reach = species["girth"] + CloudReach - HeroRadius;
        enemy.Object.Add<Bursting>(burst => burst.Radius = reach);
        var burst = Signs.Hidden(enemy.Object, "Burst", Signs.Disc, Signs.OverGrass);
        burst.Fade = Signs.Pale;
        enemy.Object.Need<EnemySigns>().burst = new(burst.Object, Signs.Hidden(enemy.Object, "Reach of the burst", Signs.Border, Signs.OverGrass + 0.02f).Object)
            { Size = new(reach + HeroRadius, 1, reach + HeroRadius) };
        Explodes("Player", reach).ExplosionParticles =
            Signs.Burst(enemy.Object, "Scorch", Signs.Scorch with { SizeFrom = reach * 0.45f, SizeTo = reach * 0.5f, Life = 12, Spread = reach * 0.5f }, 3, 0);
        Explodes(BaseCharacterController.HostileTag, reach + ToTheNext);

        AreaExplosionController Explodes(string tag, float radius) => enemy.Object.Add<AreaExplosionController>(cloud =>
        {
            cloud.ExplosionRadius = radius;
            cloud.areaSphere = Around(enemy.Object, $"Reach of the cloud ({tag})", radius, tag);
            cloud.ExplosionDamage = enemy.HitDamage;
        });
    }

    public static void Slam(EnemyCharacterController enemy, Species species) => Slam(enemy, Signs.Quake, cooldown: 7);

    /// <summary>Whoever has stepped out of his line and come up to him stands in this: the answer to it is a step back.</summary>
    public static void Butt(EnemyCharacterController enemy, Species species) => Slam<SlamAttack>(enemy, Signs.Quake, 6, ButtRadius, static butt =>
    {
        butt.SlamDamage = butt.SlamDamage * 2 / 3;
        butt.SlamMaxDistance = ButtRadius;
        butt.SkillCooldownTimer = butt.SkillCooldown;
        butt.Announce = FightLessons.TellOfARing;
    });

    /// <summary>He strikes all that is before him, and farther off than a step back leads. Behind him nobody is hit.</summary>
    /// <param name="force">What it costs, beside the runs of others.</param>
    public static Action<EnemyCharacterController, Species> Sweep(float force) => (enemy, species) => Slam<SlamAttack>(enemy, Signs.Quake, 3.2f, SweepRadius, sweep =>
    {
        sweep.SlamDamage = Cost(force, species);
        sweep.SlamMaxDistance = ButtRadius;
        sweep.SkillCooldownTimer = sweep.SkillCooldown;
        sweep.Announce = FightLessons.TellOfASweep;
    }, isOnlyAhead: true);

    /// <summary>It jumps onto the hero. A step towards it leads out from under it as well as one to the side.</summary>
    /// <param name="force">What it costs, beside the runs of others.</param>
    /// <param name="every">The seconds from one jump to the next.</param>
    public static Action<EnemyCharacterController, Species> Leap(float radius, float force, float every) => (enemy, species) =>
    {
        var spot = new SceneObject("Spot", enemy.Object);
        Slam<LeapAttack>(enemy, Signs.Quake, every, radius, leap =>
        {
            leap.Spot = spot;
            leap.SlamDamage = Cost(force, species);
            leap.SkillCooldownTimer = leap.SkillCooldown; // it begins with it
            leap.Announce = FightLessons.TellOfALeap;
        }, on: spot);
    };

    /// <summary>On his way to the hero, and whenever he steps back.</summary>
    public static Action<EnemyCharacterController, Species> Throws(Missile missile) => (enemy, _) =>
    {
        EnemyTemplate.GiveMissile(enemy, missile);
        Add<ThrowAttack>(enemy, thrown =>
        {
            thrown.SlamDamage = enemy.HitDamage;
            thrown.SkillCooldownTimer = thrown.SkillCooldown;
            thrown.Announce = FightLessons.TellOfAThrow;
        });
        ShowLane(enemy, ThrowAttack.HalfWidth, ThrowAttack.Length);
    };

    public static void Discharge(EnemyCharacterController enemy, Species species) => Slam<SlamAttack>(enemy, Signs.Arcs, 3.5f, SlamRadius, slam =>
    {
        slam.BreaksGround = null; // it is only lit
        slam.SlamEffectObject = new("Discharge", enemy.Object) { LocalPosition = new(0, 0.7f, 0) };
        slam.SlamEffectObject.SetActive(false);
        slam.SlamEffectObject.Add<Discharges>(bolts => bolts.Radius = SlamRadius);
    });

    /// <summary>
    /// He holds a live lead, and puts it to the floor under whoever comes up to him. Whoever is out of the ring by then finds him open; whoever stays back
    /// has his pistol to step out of.
    /// </summary>
    public static Nature WithALead(Nature gunman) => gunman with
    {
        Special = new(Blows.Slam, 1.2f, 2.6f, LeavesOpen: true),
        Extra = static (enemy, species) =>
        {
            Discharge(enemy, species);
            var ring = enemy.Object.Need<SlamAttack>();
            ring.SlamMaxDistance = SlamRadius;
            ring.SlamDamage = ring.SlamDamage * 8 / 5;
            enemy.Classifications = [];
            if (enemy is EnemyCharacterControllerShooting shot) shot.HealChanse = 0; // he has nobody to hide behind
        },
    };

    /// <summary>The enemy wakes all around it: take it first, and from behind.</summary>
    /// <param name="heals">The share of their health that those who already fight get back.</param>
    public static Action<EnemyCharacterController, Species> Call(string sound, float heals = 0) => (enemy, _) => Add<CallAttack>(enemy, call =>
    {
        call.Heals = heals;
        if (enemy is EnemyCharacterControllerShooting healer) healer.HealChanse = 0; // whoever silences the bell would take that for its work
        call.Comfort = Signs.Comfort;
        call.Announce = FightLessons.TellOfAHealer;
        call.SkillCooldownTimer = call.SkillCooldown = 9;
        call.sound = EnemyTemplate.Sound(sound);
        call.CallEffect = Signs.Burst(enemy.Object, "Call", Signs.Peal, 18, 1.8f);
    });

    public static void Lantern(EnemyCharacterController enemy, Species species) =>
        new SceneObject("Lantern", enemy.Object) { LocalPosition = new(0.35f, 1.1f, 0.6f) }.Add<PointLight>(lamp => lamp.Flicker = 0.2f);

    /// <summary>Stepping back is no answer to it.</summary>
    public static Action<EnemyCharacterController, Species> Rush(Run run) => (enemy, species) => Add<RushAttack>(enemy, rush =>
    {
        rush.SlamDamage = Cost(run.Force, species);
        rush.SkillCooldown = run.Every;
        if (run.BeginsIt) rush.SkillCooldownTimer = run.Every;
        rush.IsAnswer = run.IsAnswer;
        rush.Trick = run.Trick;
        rush.Announce = () => FightLessons.TellOfARun(enemy, run.Trick);
        rush.Scrapes = EnemyTemplate.Sound("stone-slides");
        rush.area = Around(enemy.Object, "Reach of the run", RushAttack.HalfWidth - HeroRadius, "Player");
        rush.SlamEffect = Signs.Burst(enemy.Object, "Dust", Signs.Quake, 14, 0.1f);
        (rush.SlamEffect.Rate, rush.SlamEffect.Seconds) = (DustOfARun, RushAttack.Shortest / RushAttack.Pace);
        ShowLane(enemy, RushAttack.HalfWidth, RushAttack.Shortest);
    });

    /// <summary>The ground down which somebody is about to run.</summary>
    public static void ShowLane(EnemyCharacterController enemy, float halfWidth, float length)
    {
        var way = Signs.Hidden(enemy.Object, "Lane", Signs.Way, Signs.OverGrass);
        way.Fade = Signs.PaleLane;
        Signs.Hidden(way.Object, "Verge", Signs.Verge, 0.02f).Object.SetActive(true);
        enemy.Object.Need<EnemySigns>().slam = new(Signs.Hidden(enemy.Object, "Rush", Signs.Lane, Signs.OverGrass + 0.02f).Object, way.Object)
            { Size = new(halfWidth / EnemyMovementController.HalfOfALane, 1, length) };
    }

    /// <summary>The long trail that gives a crawler away.</summary>
    public static void Trail(EnemyCharacterController enemy, Species species) => enemy.Object.Add<SlimeTrail>();

    /// <summary>Somebody else's goods on his back.</summary>
    public static void Luggage(EnemyCharacterController enemy, Species species) => enemy.Object.Add<RandomEnemyMaterial>(luggage => luggage.Sets =
    [
        new(new RandomEnemyMaterial.MaterialData([OnBack(enemy, sack)], [OnBack(enemy, pan)], [Paints.Sacking, Paints.Linen, Paints.Khaki])),
        new(new RandomEnemyMaterial.MaterialData([OnBack(enemy, crate)], [], [Paints.Plank, Paints.Teal, Paints.Olive])),
    ]);

    /// <summary>Around New Year.</summary>
    public static void PartyHat(EnemyCharacterController enemy, Species species)
    {
        var hat = Signs.Hidden(enemy.Object, "Party hat", Signs.PartyHat, 0, layer: 0).Object;
        hat.Add<BoneAttachment>(mount =>
        {
            mount.Bone = Bone.Head;
            mount.Place = new(0.08f, 1.93f, 0);
            mount.Turned = Euler.Of(new Vector3(0, 0, -20));
        });
        enemy.Object.Add<EnemyVisualDecorations>().VisualsSetup.Add(new()
        {
            VisualGO = hat, MaterialVariants = [Paints.Teal, Paints.Violet, Paints.Mustard], EffectResourcePath = Signs.Confetti,
            ChanceToActivate = 0.8f, StartsFrom = new(12, 28), DurationInDays = 10,
        });
    }

    /// <summary>What stands still, it finds. It begins with this, and comes back to it.</summary>
    public static void FromBelow(EnemyCharacterController enemy, Species species)
    {
        Slam<FromBelowAttack>(enemy, Mud, 6, MudRadius, dive =>
        {
            dive.Reach = MudRadius;
            dive.SlamDamage = enemy.HitDamage; // no more than a bite, since it dives so often
            dive.SkillCooldownTimer = dive.SkillCooldown - 1;
            dive.sound = EnemyTemplate.Sound("step-water");
            dive.Digs = Signs.Burst(enemy.Object, "Dug up", clods, 26, 0.2f);
            Signs.Burst(dive.Digs.Object, "Dust", dugUp, 16, 0);
            Signs.Burst(dive.Digs.Object, "Hole", hole, 7, -0.2f);
        });
        enemy.Object.Add<Surfaces>();
    }

    public static void Slam(EnemyCharacterController enemy, ParticleStyle effect, float cooldown, float radius = SlamRadius) =>
        Slam<SlamAttack>(enemy, effect, cooldown, radius, static _ => { });

    private static int Cost(float force, Species species) => (int)(AtARun * force * species.Factor("damage"));

    /// <param name="on">The child whose place it strikes; its own if none is named.</param>
    private static void Slam<T>(EnemyCharacterController enemy, ParticleStyle effect, float cooldown, float radius, Action<T> more,
        bool isOnlyAhead = false, SceneObject? on = null) where T : SlamAttack, new() =>
        Add<T>(enemy, slam =>
        {
            var ground = on ?? enemy.Object;
            slam.IsOnlyAhead = isOnlyAhead;
            slam.SlamDamage = enemy.HitDamage * 3 / 2;
            slam.SkillCooldown = cooldown;
            slam.area = Around(ground, "Reach of the slam", radius - HeroRadius - SlamAttack.Edge, "Player");
            slam.AreaVisualizer = Signs.Hidden(ground, "Ring", isOnlyAhead ? Signs.HalfRing : Signs.Ring, Signs.OverGrass + 0.02f, radius);
            enemy.Object.Need<EnemySigns>().slam =
                new(Signs.Filled(ground, "Shock", isOnlyAhead)) { Size = new(radius, 1, radius), From = slam is FromBelowAttack ? FromBelowAttack.SwimsTo : 0 };
            slam.SlamEffect = Signs.Burst(enemy.Object, "Quake", effect, 40, 0.1f);
            slam.BreaksGround = () => BrokenGround.Show(ground, radius, isOnlyAhead);
            more(slam);
        });

    private static void Add<T>(EnemyCharacterController enemy, Action<T> setup) where T : SpecialAttackController, new() =>
        enemy.Object.Need<EnemyMovementController>().SpecialAttacksList.Add(enemy.Object.Add(setup));

    private static CharacterVolume Around(SceneObject middle, string name, float radius, params string[] tags)
    {
        var area = new SceneObject(name, middle) { LocalPosition = new(0, 0.9f, 0) };
        area.Add<Collider>(shape => { shape.Form = ColliderShape.Sphere(radius); shape.IsVolume = true; });
        return area.Add<CharacterVolume>(volume => volume.tags = tags);
    }

    private static Prop OnBack(EnemyCharacterController enemy, Model model)
    {
        var load = Signs.Hidden(enemy.Object, "Luggage", model, 0, layer: 0);
        load.Object.Add<BoneAttachment>(mount => { mount.Bone = Bone.Chest; mount.Place = new(0, 1.3f, -0.27f); });
        return load;
    }

    private sealed class SlimeTrail : Component
    {
        private static readonly ParticleStyle smear = ParticleStyle.Stain with
            { Alpha = 0.4f, SizeFrom = 0.16f, SizeTo = 0.2f, Life = 9, Spread = 0 };

        // Event of its gait.
        private void Dragged() => ParticleQueue.Emit(smear, Position - Object.Forward * 0.4f);
    }
}
