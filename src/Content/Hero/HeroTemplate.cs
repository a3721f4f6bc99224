namespace Tavrel.Content.Hero;

/// <summary>The hero with all that he is made of, and the camera that follows him.</summary>
[ContentModule]
internal static class HeroTemplate
{
    private const string Look = "Models/Hero";
    public const float Radius = 0.3f;

    private const float Height = 1.8f;

    /// <summary>He has his full pace, and faces where he goes, in the very frame, led or steered. How his body follows is <see cref="Momentum"/>'s.</summary>
    private const float AtOnce = 1000;

    public static void Register()
    {
        foreach (var type in Enum.GetValues<MainCharacterBodyType>()) Catalogue.Add($"Bodies/{type}", () => Body(type));
        Vehicles.Register();
        PerkTable.Register();
        SkillsScreen.Register();
    }

    /// <summary>Puts the hero into the first scene of a run, whichever that is. He outlives it.</summary>
    public static void Place()
    {
        if (PlayerMainCharacterController.Instance != null) return;
        var root = new SceneObject("Hero") { Tag = "Player" };
        root.Add<Creature>(creature => { creature.Key = Look; creature.IsKeptInView = true; });
        root.Add<Animator>(animator => animator.Controller = HeroStates.Machine);
        root.Add<Collider>(collider =>
        {
            collider.Form = ColliderShape.Capsule(Radius, Height);
            collider.Centre = new(0, Height / 2, 0);
            collider.IsVolume = true;
        });
        root.Add<NavAgent>(static agent =>
        {
            agent.Radius = Radius;
            agent.Acceleration = AtOnce;
            agent.Avoidance = Avoidance.Low;
            agent.Areas = ~(NavQuery.Harmful | NavQuery.Watched);
        });
        root.Add<SoundSource>(source => source.SpatialBlend = 1); // caves answer him

        // A second hero ends with his legs' creation, before the others of his parts have taken anything over.
        root.Add<PlayerMovementController>(legs => { legs.MovingSpeed = 4; legs.SneakingSpeed = 1.7f; legs.TurnSpeed = AtOnce; });
        var hero = root.Add<PlayerMainCharacterController>();
        root.Add<Player>();
        root.Add<InventoryPlayer>();
        root.Add<QuestJournal>();
        root.Add<KeyboardControl>();
        root.Add<LeavesWindows>();
        root.Add<SurroundSlots>();
        root.Add<SoundsByTouch>();
        root.Add<PlayerAudioController>(sounds =>
        {
            sounds.soundFistAttack = Sound("hit-punch");
            sounds.soundSwingAttack = Sound("swing-light");
            sounds.soundTakeDamage = Sound("hero-hurt");
        });
        Lights(hero);
        Vehicles.Give(hero);
        WorkTools.Give(hero);
        Fighter.Give(hero);
        root.Add<TalkStance>();
        root.Add<ClearsTheStage>();
        root.Add<Presence>();
        root.Add<CarriesRick>();
        root.Add<LongWork>();
        root.Add<Conversing>();
        root.Add<TurnsHisHead>();
        root.Add<GoalMark>();
        root.Add<MarksHisPlace>();
        root.Add<Momentum>();
        root.Add<FallsHeavily>();

        new SceneObject("HPManager").Add<Tavrel.Inventory.HPManager>();
        new SceneObject("Perks").Add<Perks>().Object.Add<PerksInit>();
    }

    /// <summary>Halfway between above and aside: faces can be seen, and so can whoever is near enough to notice him.</summary>
    public static void PlaceCamera()
    {
        var rig = new SceneObject("Camera");
        rig.Add<Camera>();
        rig.Add<CameraOperator>(); // it says where to look before the camera goes there
        rig.Add<CameraController>(camera =>
        {
            camera.offset = new(10.5f, 15, -10.5f);
            camera.Rotation = new(45, 315, 0);
            camera.FOV = 30;
            camera.offsetY_zoomOut = camera.offset.Y;
            camera.rotationX_zoomOut = camera.Rotation.X;
            camera.offsetY_zoomIn = 9.5f;
            camera.dialogueOffset = new(-4, -8.6f, 4);
            camera.TalkLens = new(27, 25, 16, Height: -0.3f); // above the panel with the words
        });
    }

    public static DataClipSound Sound(string name) => new(Audio.Clip(name));

    private static void Lights(PlayerMainCharacterController hero)
    {
        hero.HeroSpotlight = new SceneObject("GGSpotlight", hero.Object) { LocalPosition = new(0, 2.6f, 0.6f) }
            .Add<PointLight>(lamp => { lamp.Light = new(0.42f, 0.33f, 0.2f); lamp.Reach = 5.2f; lamp.Enabled = false; });

        // Not in his hand, which has other work and would swing it about.
        hero.flashlight = new SceneObject("Flashlight", hero.Object) { LocalPosition = new(0.1f, 1.2f, 0.2f) }
            .Add<SpotLight>(beam => { beam.Light = new(2.3f, 2.0f, 1.45f); beam.IsInHand = false; beam.Enabled = false; });
    }

    /// <summary>The places that follow his bones.</summary>
    private static SceneObject Body(MainCharacterBodyType type)
    {
        var root = new SceneObject(type.ToString());
        var shape = Catalogue.Find<CreatureModel>(Look)!;
        Matrix4x4.Decompose(shape.Grip, out var scale, out var turn, out var grip);
        root.Add<PlayerCharacterBodyController>(body =>
        {
            body.BodyType = type;
            body.WeaponMountSlotPosition = On("WeaponMount", Bone.HandR, grip, turn);
            body.WeaponMountSlotPosition.LocalScale = scale;
            body.BuildingBlueprintPosition = WorkTools.Plan(root);
            body.ReanimationEffectObject = ReviveDrone.Above(root);
            body.FootstepL = Foot("FootstepL", -1);
            body.FootstepR = Foot("FootstepR", 1);
        });
        return root;

        SceneObject On(string name, Bone bone, Vector3 place, Quaternion turned) =>
            new SceneObject(name, root).Add<BoneAttachment>(mount => { mount.Bone = bone; mount.Place = place; mount.Turned = turned; }).Object;

        ParticleEmitter Foot(string name, int side) => new SceneObject(name, root) { LocalPosition = new(side * 0.12f, 0, 0.25f) }
            .Add<ParticleEmitter>(prints => { prints.Kind = ParticleStyle.Footprint; prints.PlaysOnStart = false; });
    }
}
