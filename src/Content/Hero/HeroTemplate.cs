namespace Tavrel.Content.Hero;

/// <summary>The hero with all that he is made of, and the camera that follows him.</summary>
internal static class HeroTemplate
{
    private const string Look = "Models/Hero";
    private const float Radius = 0.3f, Height = 1.8f;

    public static void Register()
    {
        foreach (var type in Enum.GetValues<MainCharacterBodyType>()) Catalogue.Add($"Bodies/{type}", () => Body(type));
        Vehicles.Register();
        PerkTable.Register();
        SkillsScreen.Register();
    }

    /// <summary>He comes with the first scene of a run, whichever that is, and stays.</summary>
    public static void Place()
    {
        if (PlayerMainCharacterController.Instance != null) return;
        var root = new SceneObject("Hero") { Tag = "Player" };
        root.Add<Creature>(creature => (creature.Key, creature.IsKeptInView) = (Look, true));
        root.Add<Animator>(animator => animator.Controller = HeroStates.Machine);
        root.Add<Collider>(collider =>
            (collider.Form, collider.Centre, collider.IsVolume) = (Form.Capsule(Radius, Height), new(0, Height / 2, 0), true));
        root.Add<NavAgent>(agent => (agent.Radius, agent.Acceleration, agent.Avoidance) = (Radius, 40, Avoidance.Low));
        root.Add<SoundSource>();

        // A second hero ends with his legs' creation, before the others of his parts have taken anything over.
        root.Add<PlayerMovementController>(legs => (legs.MovingSpeed, legs.SneakingSpeed) = (4, 1.7f));
        var hero = root.Add<PlayerMainCharacterController>();
        root.Add<Player>();
        root.Add<InventoryPlayer>();
        root.Add<KeyboardControl>();
        root.Add<Surround>();
        root.Add<Footfalls>();
        root.Add<PlayerAudioController>(sounds =>
        {
            sounds.soundFistAttack = Sound("hit-punch");
            sounds.soundSwingAttack = Sound("swing-light");
            sounds.soundTakeDamage = Sound("hero-hurt");
            sounds.soundCockingWeapon = Sound("reload-pistol");
        });
        Lights(hero);
        Vehicles.Give(hero);
        WorkTools.Give(hero);
        Fighter.Give(hero);
        root.Add<Presence>();

        new SceneObject("HPManager").Add<Tavrel.Inventory.HPManager>();
        new SceneObject("Perks").Add<Perks>().Object.Add<PerksInit>();
    }

    /// <summary>Halfway between above and aside: faces can be seen, and so can whoever is near enough to notice him.</summary>
    public static void PlaceCamera()
    {
        var rig = new SceneObject("Camera");
        rig.Add<Camera>();
        rig.Add<CameraController>(camera =>
        {
            (camera.offset, camera.Rotation, camera.FOV) = (new(10.5f, 15, -10.5f), new(45, 315, 0), 30);
            (camera.offsetY_zoomOut, camera.rotationX_zoomOut) = (camera.offset.Y, camera.Rotation.X);
            (camera.offsetY_zoomIn, camera.dialogueOffset) = (9.5f, new(-4, -8.6f, 4));
        });
    }

    public static DataClipSound Sound(string name) => new(Audio.Clip(name));

    private static void Lights(PlayerMainCharacterController hero)
    {
        hero.HeroSpotlight = new SceneObject("GGSpotlight", hero.Object) { LocalPosition = new(0, 2.6f, 0.6f) }
            .Add<Lamp>(lamp => (lamp.Light, lamp.Reach, lamp.Enabled) = (new(0.42f, 0.33f, 0.2f), 6.5f, false));

        // Not in his hand, which has other work and would swing it about.
        hero.flashlight = new SceneObject("Flashlight", hero.Object) { LocalPosition = new(0, 1.55f, 0.25f), LocalAngles = new(17, 0, 0) }
            .Add<Beam>(beam => (beam.Light, beam.IsInHand, beam.Enabled) = (new(2.6f, 2.3f, 1.7f), false, false));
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
            (body.FootstepL, body.FootstepR) = (Foot("FootstepL", -1), Foot("FootstepR", 1));
        });
        return root;

        SceneObject On(string name, Bone bone, Vector3 place, Quaternion turned) =>
            new SceneObject(name, root).Add<Mount>(mount => (mount.Bone, mount.Place, mount.Turned) = (bone, place, turned)).Object;

        Emitter Foot(string name, int side) => new SceneObject(name, root) { LocalPosition = new(side * 0.12f, 0, 0.25f) }
            .Add<Emitter>(prints => (prints.Kind, prints.PlaysAtOnce) = (Puff.Footprint, false));
    }
}
