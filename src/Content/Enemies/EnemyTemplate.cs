namespace Tavrel.Content.Enemies;

/// <summary>Puts an enemy or an animal together.</summary>
internal static class EnemyTemplate
{
    private const float Lunge = 0.55f, OverGrass = 0.09f, SlamRadius = 2.8f, HeroRadius = 0.3f;

    /// <summary>A beast that only sank onto its belly would look as if it lay in wait.</summary>
    private static readonly Vector3 OntoItsSide = new(190, 70, 0);

    private static readonly Pose Reeling = new()
        { Hips = -8, Chest = (-34, 8, 18), Neck = -10, Head = (-20, 0, 16), ArmL = (-16, 30), ArmR = (10, 30), KneeL = 14 },
        Sagging = new() { Hips = (6, 6), Chest = (14, 12), Head = (8, -18), LegL = 20, KneeL = 28, LegR = 12, KneeR = 14 },
        Flinching = new() { Hips = (-10, 12), Chest = (0, 0, 22), Neck = (-20, 0, 20), Tail = 30 },
        Drooping = new() { Hips = (0, 6), Neck = 14, Head = 6, Tail = -24 };

    public static SceneObject Build(Species species) => species.Breed switch
    {
        Breed.Goat => Animal(species),
        Breed.Spitter => Build<EnemyMovementControllerShooting, EnemyCharacterControllerShooting>(species, species.Key),
        _ => Build<EnemyMovementController, EnemyCharacterController>(species, species.Key),
    };

    /// <summary>A species with other controllers than its own.</summary>
    /// <param name="savedAs">The template's key; none for one that its place doesn't remember.</param>
    public static SceneObject Build<TLegs, TCharacter>(Species species, string? savedAs)
        where TLegs : EnemyMovementController, new() where TCharacter : EnemyCharacterController, new()
    {
        var root = Body(species, savedAs);
        Enemy(root.Add<TLegs>(), root.Add<TCharacter>(), species);
        return WithBodyLanguage(root, species);
    }

    private static SceneObject WithBodyLanguage(SceneObject root, Species species)
    {
        bool isUpright = species.Nature.Outfit != null;
        root.Add<BodyLanguage>(shown =>
        {
            shown.reeling = isUpright ? Reeling : Flinching;
            shown.hurt = isUpright ? Sagging : Drooping;
            shown.hunting = species.Nature.Hunting;
            shown.knockBack = species["knockBack"];
        });
        return root;
    }

    private static SceneObject Body(Species species, string? savedAs)
    {
        var root = new SceneObject(species.Name) { Tag = BaseCharacterController.HostileTag };
        float girth = species["girth"], height = MathF.Max(Top(species), 2 * girth);
        var body = root.Add<Creature>(creature => { creature.Model = species.Model; creature.Tool = species.Nature.Outfit?.Tool; });
        var animator = root.Add<Animator>(animator => animator.Controller = species.Machine);
        animator.SetFloat(EnemyStates.Tempo, Chance.Range(0.8f, 1.2f));
        animator.Play($"Idle{Chance.Range(0, species.Nature.Idles.Length) + 1}");

        root.Add<Collider>(shape =>
        {
            shape.Form = ColliderShape.Capsule(girth, height);
            shape.Centre = new(0, height / 2, 0);
            shape.IsVolume = true;
        });
        root.Add<NavAgent>(agent =>
        {
            agent.Radius = girth;
            agent.Speed = species["speed"];
            agent.Acceleration = 20;
            agent.JumpsItself = species.Breed == Breed.Goat;
        });
        root.Add<NavObstacle>(obstacle => { obstacle.Radius = girth; obstacle.Enabled = false; });
        var fall = root.Add<RagdollDie>();
        if (species.Nature.Outfit == null)
        {
            fall.keelOver = OntoItsSide;
            root.Add<RagdollLoader>().bodyWithForce = [Bone.Hips, Bone.Chest];
        }
        root.Add<DissolveEnemyHelper>(dissolve =>
        {
            dissolve.visualMeshs = [body];
            dissolve.dissolveParticles = Signs.Ashes;
            dissolve.timeToDissolve = 2.5f;
        });
        root.Add<EnemyAudioController>(audio => GiveVoice(audio, species.Nature));
        root.Add<ResourceController>();
        if (savedAs != null) root.Add<LocationSavingObject>(saving => saving.namePrefab = savedAs);
        root.Mark(species.Breed == Breed.Goat ? MarkerKind.Animal : MarkerKind.Enemy);
        return root;
    }

    private static SceneObject Animal(Species species)
    {
        var root = Body(species, species.Key);
        root.Add<FaunaMovementController>(legs => legs.TurnSpeed = 10);
        Describe(root.Add<FaunaCharacterController>(), species);
        return WithBodyLanguage(root, species);
    }

    private static void Enemy(EnemyMovementController legs, EnemyCharacterController enemy, Species species)
    {
        var root = enemy.Object;
        bool spits = species.Breed == Breed.Spitter;
        legs.MovingSpeed = species["speed"];
        legs.MovingSpeedMultiplayer = Chance.Range(0.92f, 1.08f);
        legs.TurnSpeed = species["girth"] > 0.5f ? 5 : 9;
        legs.SearchRange = species["notices"];
        legs.CloseAttackRange = species["reach"];
        legs.Lunge = Lunge;
        legs.AttacksCount = species.Nature.Blows.Length;
        legs.RenderVisuals = root.Need<Creature>();

        Describe(enemy, species);
        enemy.EnemyTier = species.Match;
        enemy.HitDamage = species.Grown("damage");
        enemy.Armor = species.Armour;
        enemy.Experience = species.Grown("experience");
        enemy.HitAttackSpeed = species.Factor("haste");
        enemy.IdlesCount = species.Nature.Idles.Length;

        root.Add<EnemySigns>(signs =>
        {
            signs.alarm = Signs.Hidden(root, "Alarm", Signs.Alarm, Top(species) + 0.3f).Object;
            signs.threat = Signs.Hidden(root, "Threat", spits ? Signs.Lane : Signs.Arc, OverGrass).Object;
            signs.threatSize = new(spits ? 1 : species["reach"] + Lunge, 1, species["reach"] + Lunge);
        });
        if (species.Nature.Outfit != null && !spits) root.Add<DismemberEnemyController>(limbs => limbs.parts = Limbs());
        AddSpeciality(enemy, legs, species);
    }

    private static void AddSpeciality(EnemyCharacterController enemy, EnemyMovementController legs, Species species)
    {
        var root = enemy.Object;
        switch (species.Breed)
        {
            case Breed.Walker:
                root.Add<EnemyVisualDecorations>(season => season.VisualsSetup = [NewYear(root)]);
                break;
            case Breed.Cook:
                root.Add<AreaExplosionController>(cloud =>
                {
                    cloud.ExplosionRadius = 1.9f;
                    cloud.areaSphere = Around(root, "Reach of the cloud", cloud.ExplosionRadius, "Player", BaseCharacterController.HostileTag);
                    cloud.ExplosionDamage = enemy.HitDamage;
                    cloud.ExplosionParticles = Signs.Burst(root, "Cloud", Signs.Fumes, 30, 1);
                });
                break;
            case Breed.Spitter:
                root.Add<Spittle>(spit =>
                {
                    spit.drops = Signs.Spit;
                    spit.puddle = Signs.Puddle;
                    spit.sound = Sound("spit");
                    spit.flightSeconds = Blows.SpitFlight / enemy.HitAttackSpeed;
                });
                break;
            case Breed.Bruiser:
                legs.SpecialAttacksList.Add(root.Add<SlamAttack>(slam =>
                {
                    slam.SlamDamage = enemy.HitDamage * 3 / 2;
                    slam.SkillCooldown = 7;
                    slam.area = Around(root, "Reach of the slam", SlamRadius - HeroRadius, "Player");
                    slam.AreaVisualizer = Signs.Hidden(root, "Ring", Signs.Ring, OverGrass, SlamRadius);
                    slam.SlamEffect = Signs.Burst(root, "Quake", Signs.Quake, 40, 0.1f);
                }));
                break;
        }
    }

    private static CharacterVolume Around(SceneObject root, string name, float radius, params string[] tags)
    {
        var area = new SceneObject(name, root) { LocalPosition = new(0, 0.9f, 0) };
        area.Add<Collider>(shape => { shape.Form = ColliderShape.Sphere(radius); shape.IsVolume = true; });
        return area.Add<CharacterVolume>(volume => volume.tags = tags);
    }

    private static void Describe(CreatureCharacterController character, Species species)
    {
        character.LocalizationNameKey = species.Name;
        character.StartHealth = species.Grown("health");
        character.Classifications = species.Classes;
        character.ShowingClassificationsCount = 1;
        character.LootContainer = Containers.Corpse(character.Object, $"{species.Breed}", (int)species.Tier, isBeast: species.Nature.Outfit == null);
    }

    /// <summary>The arm that holds the tool stays on until the end, so that he can go on striking.</summary>
    private static List<PartOfEnemy> Limbs() =>
    [
        new() { name = "Forearm", limb = Bone.ElbowL, activeOnPercentHP = 62, forcePushOnRagdoll = new(-90, 150, -70),
            torquePushOnRagdoll = new(-30, 0, 20) },
        new() { name = "Arm", limb = Bone.ArmL, activeOnPercentHP = 28, forcePushOnRagdoll = new(-110, 130, -50),
            torquePushOnRagdoll = new(-20, 10, 30) },
        new() { name = "Working arm", limb = Bone.ElbowR, activeOnPercentHP = -15, forcePushOnRagdoll = new(100, 140, -60),
            torquePushOnRagdoll = new(-25, 0, -25) },
        new() { name = "Head", limb = Bone.Head, isHead = true },
    ];

    private static EnemyVisualDecorations.VisualsSettings NewYear(SceneObject root)
    {
        var hat = Signs.Hidden(root, "Party hat", Signs.PartyHat, 0, layer: 0).Object;
        hat.Add<BoneAttachment>(mount =>
        {
            mount.Bone = Bone.Head;
            mount.Place = new(0.08f, 1.93f, 0);
            mount.Turned = Euler.Of(new Vector3(0, 0, -20));
        });
        return new()
        {
            VisualGO = hat, MaterialVariants = [Paints.Teal, Paints.Violet, Paints.Mustard], EffectResourcePath = Signs.Confetti,
            ChanceToActivate = 0.8f, StartsFrom = new(12, 28), DurationInDays = 10,
        };
    }

    private static void GiveVoice(EnemyAudioController audio, Nature nature)
    {
        var voice = nature.Voice;
        audio.mutterSound = Data(voice.Mutter, 0.14f);
        audio.HeroSpottedSound = Data(voice.Notice);
        audio.threatSound = Data(voice.Threat, 0.6f);
        audio.takeDamageSound = Data(voice.Hurt, 1.5f);
        audio.dieSound = Data(voice.Death);
        audio.atackSound = Data(nature.Impact);
        audio.atackSpecialSound = Data(nature.Impact);
        audio.JumpLandSound = Data("");
        audio.atackSpecialSound.addedClips = audio.JumpLandSound.addedClips = [Sound("body-falls")!];
        audio.missAttackClip = audio.missSpecialAttackClip = Sound("swing-heavy");

        static DataSound Data(string name, float chance = 1) => new() { clip = Sound(name), SoundChance = chance };
    }

    private static SoundClip? Sound(string name) =>
        name == "" ? null : Audio.Clip(name) ?? throw new ArgumentException($"There is no sound {name}.");

    private static float Top(Species species) =>
        (species.Model.Skeleton.Joints[(int)Bone.Head].Y + (species.Nature.Outfit != null ? 0.55f : 0.3f)) * species.Model.Size;
}
