namespace Tavrel.Content.Enemies;

/// <summary>Puts an enemy or an animal together.</summary>
internal static class EnemyTemplate
{
    private const float Lunge = 0.3f, RoundHisFeet = 0.75f;

    /// <summary>The marks of hard blows are larger, up to this many times.</summary>
    private const float LargestSign = 0.85f;

    private static readonly Pose Reeling = new()
        {
            Hips = (-9, 0, 10), Chest = (-32, 8, 18), Neck = -10, Head = (-24, 0, 18), ArmL = (-10, 56), ElbowL = 30, ArmR = (10, 34),
            LegL = (34, 6), KneeL = 26, LegR = (-26, 8), KneeR = 22, FootR = 20,
        },
        Sagging = new() { Hips = (6, 6), Chest = (14, 12), Head = (8, -18), LegL = 20, KneeL = 28, LegR = 12, KneeR = 14 },
        Flinching = new()
        {
            Ahead = -0.14f, Hips = (-16, 16), Chest = (-6, 0, 32), Neck = (-40, 0, 44), Head = (-8, 0, 26), Tail = 50,
        },
        Drooping = new() { Hips = (0, 6), Neck = 14, Head = 6, Tail = -24 },
        Biding = new()
        {
            Ahead = -0.06f, Hips = 4, Chest = 2, Head = -4, LegL = (34, 6), KneeL = 44, FootL = 16, LegR = (14, 8), KneeR = 40, FootR = 28,
            ArmL = (8, 10), ElbowL = 24, ArmR = (8, 10), ElbowR = 24,
        };

    public static SceneObject Build(Species species)
    {
        if (Bosses.Build(species) is { } boss) return boss;
        if (species.Nature.Blows.Length == 0) return Harmless(species);
        if (species.Breed is not (Breed.Overtimer or Breed.FastOvertimer)) return Build(species, species.Key);
        var overtimer = Build<EnemyMovementController, BossCharacterController>(species, species.Key);
        overtimer.Need<EnemyMovementController>().RenderVisuals = null; // the view turns to him while the hero is still far away
        return overtimer;
    }

    /// <summary>An ordinary fighter, remembered by another key than his species.</summary>
    public static SceneObject Build(Species species, string savedAs) => species.Nature.IsRanged
        ? Build<EnemyMovementControllerShooting, EnemyCharacterControllerShooting>(species, savedAs)
        : Build<EnemyMovementController, EnemyCharacterController>(species, savedAs);

    /// <summary>A species with other controllers than its own.</summary>
    /// <param name="savedAs">The template's key; none for one that its place doesn't remember.</param>
    public static SceneObject Build<TLegs, TCharacter>(Species species, string? savedAs)
        where TLegs : EnemyMovementController, new() where TCharacter : EnemyCharacterController, new()
    {
        var enemy = Fighter<TLegs, TCharacter>(species, savedAs);
        var nature = species.Nature;
        if (nature.Throws is { } missile) GiveMissile(enemy, missile);
        else if (enemy is EnemyCharacterControllerShooting gunman) GiveGuns(gunman, species);
        else if (nature.Outfit is { Dead: true } && species.Breed != Breed.NightGuest) // she is looked at when she lies
            enemy.Object.Add<DismemberEnemyController>(limbs => limbs.parts = Limbs());
        enemy.Object.Add<PressesPlants>();
        enemy.Object.Add<LooksRound>(one => (one.IsUpright, one.Keenness) = (species.IsUpright, species.Factor("alert")));
        nature.Extra?.Invoke(enemy, species);
        return enemy.Object;
    }

    /// <summary>The body, numbers and signs of a species, without its weapons and specialities.</summary>
    public static TCharacter Fighter<TLegs, TCharacter>(Species species, string? savedAs)
        where TLegs : EnemyMovementController, new() where TCharacter : EnemyCharacterController, new()
    {
        var root = Body(species, savedAs);
        var legs = root.Add<TLegs>();
        legs.MovingSpeed = species.Speed;
        legs.MovingSpeedMultiplayer = Chance.Range(0.92f, 1.08f);
        legs.TurnSpeed = species["girth"] > 0.5f ? 5 : 9;
        legs.SearchRange = species["notices"];
        legs.CloseAttackRange = species["reach"];
        legs.Lunge = Lunge;
        legs.AttacksCount = species.Nature.Blows.Length;
        legs.StrikesTwice = species.StrikesTwice;
        legs.RenderVisuals = root.Need<Creature>();

        var enemy = root.Add<TCharacter>();
        Describe(enemy, species);
        enemy.EnemyTier = species.Match;
        enemy.HitDamage = species.Grown("damage");
        enemy.Armor = species.Armour;
        enemy.Experience = species.Grown("experience");
        enemy.HitAttackSpeed = species.Factor("haste");
        enemy.IdlesCount = species.Nature.Idles.Length;
        enemy.DetectedIconPoint = new("DetectedIconPoint", root) { LocalPosition = new(0, Top(species) + 0.2f, 0) };
        root.Add<EnemySigns>(signs =>
        {
            signs.alarm = Signs.Hidden(root, "Alarm", Signs.Alarm, Top(species) + 0.3f).Object;
            signs.blow = new(Signs.Growing(root, "Threat", Signs.Slice, Signs.FrontOfASlice),
                Signs.Hidden(root, "Limit", Signs.Edge, Signs.OverGrass + 0.02f).Object);
            Signs.Hidden(signs.blow.Limit!, "Area", Signs.Slice, 0).Object.SetActive(true);
            signs.raised = Signs.Hidden(root, "Raised", Signs.Raised, Top(species) + 0.45f, MathF.Min(0.5f + species["damage"] / 80, LargestSign)).Object;
            signs.twice = Signs.Hidden(signs.raised, "And another", Signs.Raised, 0).Object;
            signs.twice.LocalPosition = new(0.27f, 0.06f, 0);
            signs.twice.LocalScale = new(0.7f);
            signs.open = new(Signs.Hidden(root, "Open", Signs.Open, Signs.OverGrass).Object,
                Signs.Hidden(root, "End of the turn", Signs.EndOfATurn, Signs.OverGrass).Object)
                { Size = new(species["girth"] + RoundHisFeet), AtFirst = Signs.ClosesInTo };
            signs.heals = Signs.Hidden(root, "Heals", Signs.Aid, Top(species) + 0.55f).Object;
            signs.wonders = Signs.Hidden(root, "Wonders", Signs.Wonders, Top(species) + 0.3f).Object;
            signs.unaware = Signs.Hidden(root, "Unaware", Signs.Unaware, Top(species) + 0.25f, 1.5f).Object;
            signs.sight = Signs.WhatHeSees(root);
            signs.nextSight = Signs.WhatHeWillSee(root);
        });
        ShowReach(root, species["reach"], species.Nature.IsRanged);
        return enemy;
    }

    /// <summary>Fits the sign of a coming attack to the ground on which it hits: a slice for a blow, a lane for a shot.</summary>
    public static void ShowReach(SceneObject root, float reach, bool isRanged)
    {
        var mark = root.Need<EnemySigns>().blow!;
        Prop filling = mark.Grows.Need<Prop>(), area = mark.Limit!.Children[0].Need<Prop>();
        filling.Model = isRanged ? Signs.Lane : Signs.Slice;
        filling.Fade = isRanged ? 0 : Signs.Filling;
        mark.Grows.Children[0].SetActive(!isRanged);
        area.Model = isRanged ? Signs.Way : Signs.Slice;
        area.Fade = isRanged ? Signs.PaleLane : Signs.Pale;
        mark.Limit.Need<Prop>().Model = isRanged ? Signs.Verge : Signs.Edge;
        mark.Size = new(isRanged ? 1 : reach + Lunge, 1, reach + Lunge);
    }

    /// <summary>An object that follows the right hand of this body.</summary>
    public static SceneObject Hand(SceneObject parent, CreatureModel body)
    {
        Matrix4x4.Decompose(body.Grip, out var scale, out var turn, out var grip);
        var hand = new SceneObject("WeaponMount", parent) { LocalScale = scale };
        hand.Add<BoneAttachment>(mount => { mount.Place = grip; mount.Turned = turn; });
        return hand;
    }

    public static SoundClip? Sound(string name) => name == "" ? null : Audio.Clip(name) ?? throw new ArgumentException($"There is no sound {name}.");

    private static SceneObject Harmless(Species species)
    {
        var root = Body(species, species.Key);
        root.Add<FaunaMovementController>(legs => legs.TurnSpeed = 10);
        Describe(root.Add<FaunaCharacterController>(), species);
        return root;
    }

    private static SceneObject Body(Species species, string? savedAs)
    {
        var root = new SceneObject(species.Name) { Tag = BaseCharacterController.HostileTag };
        var nature = species.Nature;
        bool isHarmless = nature.Blows.Length == 0;
        float girth = species["girth"], height = MathF.Max(Top(species), 2 * girth), length = nature.Beast?.Length ?? 0;
        var body = root.Add<Creature>(creature => { creature.Model = species.NextLook(); creature.Tool = nature.Outfit?.Tool; });
        var animator = root.Add<Animator>(animator => animator.Controller = species.Machine);
        animator.SetFloat(EnemyStates.Tempo, Chance.Range(0.8f, 1.2f));
        animator.Play($"Idle{Chance.Range(0, nature.Idles.Length) + 1}");

        root.Add<Collider>(shape =>
        {
            shape.Form = ColliderShape.Capsule(girth, height);
            shape.Centre = new(0, height / 2, 0);
            shape.IsVolume = true;
        });
        root.Add<NavAgent>(agent =>
        {
            agent.Radius = girth;
            agent.Length = length;
            agent.Speed = species.Speed;
            agent.Acceleration = 20;
            agent.JumpsItself = isHarmless;
        });
        root.Add<NavObstacle>(obstacle => { obstacle.Radius = girth; obstacle.Length = length; obstacle.Enabled = false; });
        root.Add<RagdollDie>();
        if (nature.Beast != null)
        {
            var limbs = root.Add<RagdollLoader>();
            limbs.bodyWithForce = [Bone.Head]; // pushed at the trunk, it would sit down
            limbs.isOnFours = true;
        }
        root.Add<DissolveEnemyHelper>(dissolve =>
        {
            dissolve.visualMeshs = [body];
            dissolve.dissolveParticles = Signs.Ashes;
            dissolve.timeToDissolve = 2.5f;
        });
        root.Add<BodyLanguage>(shown =>
        {
            shown.reeling = species.IsUpright ? Reeling : Flinching;
            shown.hurt = species.IsUpright ? Sagging : Drooping;
            shown.hunting = nature.Hunting;
            if (species.IsUpright) shown.waiting = Biding;
            shown.isOnFours = !species.IsUpright;
            shown.knockBack = species["knockBack"];
            shown.sheds = species.Breed == Breed.Robot ? ParticleStyle.Spark : ParticleStyle.Blood;
        });
        root.Add<EnemyAudioController>(audio => GiveVoice(audio, nature));
        if (!isHarmless) root.Add<MissedBlow>();
        root.Add<FallenBody>(fallen => fallen.Girth = girth);
        if (species.Breed == Breed.Concierge || Bestiary.IsBoss(species.Breed)) root.Add<LastMoment>();
        root.Add<ResourceController>();
        if (savedAs != null) root.Add<LocationSavingObject>(saving => saving.namePrefab = savedAs);
        root.Mark(isHarmless ? MarkerKind.Animal : MarkerKind.Enemy);
        return root;
    }

    public static void GiveMissile(EnemyCharacterController enemy, Missile missile) => enemy.Object.Add<Spittle>(spit =>
    {
        spit.drops = missile.Flying;
        spit.splash = missile.Splash;
        spit.puddle = missile.Landed;
        (spit.body, spit.pool) = (missile.Body, missile.Pool);
        spit.sound = Sound(missile.Sound);
        spit.flightSeconds = Blows.SpitFlight / enemy.HitAttackSpeed;
    });

    private static void GiveGuns(EnemyCharacterControllerShooting gunman, Species species)
    {
        var hand = Hand(gunman.Object, gunman.Object.Need<Creature>().Model!);
        gunman.WeaponVariants = Array.ConvertAll(species.Nature.Guns[(int)species.Tier - 1],
            gun => Catalogue.Template(Armoury.Key(gun))!.Copy(hand, held => held.SetActive(false)));
        gunman.Object.Add<Gunfire>();
    }

    private static void Describe(CreatureCharacterController character, Species species)
    {
        character.LocalizationNameKey = species.Name;
        if (species.Breed == Breed.Guard) character.SpeaksAs = TypeCharacter.AGRFighter;
        character.StartHealth = species.Health;
        character.Classifications = species.Classes;
        character.ShowingClassificationsCount = 1;
        string remains = species switch { { Breed: Breed.Robot } => "Chassis", { Nature.Beast: not null } => "Carcass", _ => "Pockets" };
        character.LootContainer = Containers.Corpse(character.Object, species.Name, (int)species.Tier, remains);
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

    private static void GiveVoice(EnemyAudioController audio, Nature nature)
    {
        var voice = nature.Voice;
        audio.mutterSound = Data(voice.Mutter, 0.14f);
        audio.HeroSpottedSound = Data(voice.Notice);
        audio.threatSound = Data(voice.Threat, nature.Guns.Length > 0 ? 0.2f : 1);
        audio.takeDamageSound = Data(voice.Hurt, 1.5f);
        audio.dieSound = Data(voice.Death);
        audio.atackSound = Data(nature.Impact is "" ? "hit-punch" : nature.Impact);
        audio.atackSpecialSound = Data(nature.Impact);
        audio.JumpLandSound = Data("");
        audio.atackSpecialSound.addedClips = audio.JumpLandSound.addedClips = [Sound("body-falls")!];
        audio.missAttackClip = audio.missSpecialAttackClip = Sound("swing-heavy");

        static DataSound Data(string name, float chance = 1) => new() { clip = Sound(name), SoundChance = chance };
    }

    private static float Top(Species species)
    {
        if (species.Breed == Breed.Crawler) return species.Model.Size * 0.8f;
        float overHead = species.IsUpright ? 0.55f : species.Nature.Beast!.Withers + 0.16f;
        return species.Model.Size * (species.Model.Skeleton.Joints[(int)Bone.Head].Y + overHead);
    }
}
