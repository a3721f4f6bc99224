namespace Tavrel.Content.Gathering;

/// <summary>
/// Hangs doors into doorways: <c>Doors.Plain(house.Doorways[0], "Front door")</c>. Any object will do as a doorway; the door stands along
/// its X. A door keeps no record: on the next visit it is shut, unless whatever opened it sets its IsOpen.
/// </summary>
internal static class Doors
{
    private const string BrokenBoards = "Doors/BrokenBoards";
    private const float OpenAngle = 165, Reach = 1.1f;

    private static readonly Model frame = new(Joinery.Frame, tall: true), wooden = new(() => Joinery.Leaf(Paints.Teal), tall: true),
        locked = new(() => Joinery.SteelLeaf(Paints.Red * 1.3f), tall: true), unlocked = new(() => Joinery.SteelLeaf(Paints.Slime), tall: true),
        splinters = new(Joinery.BrokenBoards), grilleFrame = new(Joinery.GrilleFrame, tall: true),
        bars = new(Joinery.Grille, tall: true, loose: true),
        lid = new(Lid, loose: true);
    private static readonly Model[] boards = [.. new[] { 5, 4, 2 }.Select(count => new Model(() => Joinery.Boards(count), tall: true))];

    public static void Register() => Catalogue.Add(BrokenBoards, () => Debris.Of(splinters, ParticleStyle.Chip));

    /// <param name="width">Of the opening: 1.35 in a clinic.</param>
    public static DoorObject Plain(SceneObject doorway, string name, float width = Joinery.LeafWidth) =>
        Hang<DoorObject>(doorway, name, width, "door-open", door => door.CloseDoorMaterial = door.OpenDoorMaterial = wooden);

    /// <summary>A door that opens for that key or card, and keeps it. So it stays open.</summary>
    public static DoorObject Locked(SceneObject doorway, string name, ItemName key, float width = Joinery.LeafWidth)
    {
        var door = Hang<CardAccessObject>(doorway, name, width, "gate-open", door =>
        {
            door.accessKey = ItemManager.database[key];
            door.CloseDoorMaterial = locked;
            door.OpenDoorMaterial = unlocked;
            door.SoundLocked = Audio.Clip("door-locked");
            door.SoundUnlocked = Audio.Clip("lock-open");
        });
        var record = door.Object.Add<OpensAtMessage>(opener => opener.Message = name + " unlocked");
        door.Moved += record.Changed;
        return door;
    }

    /// <summary>A spring pulls it shut as soon as he has gone through or away.</summary>
    public static DoorObject Sprung(SceneObject doorway, string name)
    {
        var door = Hang<DoorObjectUnableToFixAfterPassing>(doorway, name, Joinery.LeafWidth, "door-open",
            door => door.CloseDoorMaterial = door.OpenDoorMaterial = wooden);
        door.Object.Add<Collider>(near => { near.IsVolume = true; near.Size = new(2.6f, 2, 2.6f); near.Centre = Vector3.UnitY; });
        return door;
    }

    /// <summary>A door that can't be opened until its lamp has seen the hero and turned green.</summary>
    public static DoorObject Watched(SceneObject doorway, string name)
    {
        var door = Hang<DoorObject>(doorway, name, Joinery.LeafWidth, "gate-open",
            door => { door.CloseDoorMaterial = locked; door.OpenDoorMaterial = unlocked; });
        var lamp = new SceneObject("Lamp", door.Object) { LocalPosition = new(0, 2, 0) }
            .Add<PointLight>(light => { light.Light = new(3, 0.3f, 0.2f); light.Reach = 4; });
        var near = new SceneObject("Sensor", door.Object);
        near.Add<Collider>(volume => { volume.IsVolume = true; volume.Size = new(2.6f, 2, 4); volume.Centre = Vector3.UnitY; });
        near.Add<OpenDoorTrigger>(sensor => sensor.lightLamp = lamp);
        return door;
    }

    /// <summary>A door with number keys in place of a handle. A place has at most one.</summary>
    /// <param name="hint">The term of what is written on it, from which the player works out the code.</param>
    public static DoorObject Coded(SceneObject doorway, string name, string code, string hint)
    {
        var door = Hang<DoorObject>(doorway, name, Joinery.LeafWidth, "gate-open",
            door => { door.CloseDoorMaterial = locked; door.OpenDoorMaterial = unlocked; });
        var keys = new SceneObject("Keys", door.Object);
        keys.Add<ResourceController>(mark => mark.outlined = door.Object);
        keys.Add<PasswordDoorObject>(pad => { pad.questID = name; pad.password = code; pad.hint = hint; });
        keys.Add<SimpleInteractionObject>(use =>
        {
            use.interactionType = InteractionType.None;
            use.singleUse = false;
            use.MaximumInteractionDistance = Reach;
            use.ObjectVerb = "Verb/Unlock";
            use.ObjectName = door.ObjectName;
        });
        door.Moved += () => keys.SetActive(!door.IsOpen);
        return OpenedBy(door, PasswordDoorObject.Opened);
    }

    /// <summary>A door whose lock has to be picked.</summary>
    public static DoorObject Picked(SceneObject doorway, string name)
    {
        var door = Hang<DoorObject>(doorway, name, Joinery.LeafWidth, "gate-open",
            door => { door.CloseDoorMaterial = locked; door.OpenDoorMaterial = unlocked; });
        var keyhole = new SceneObject("Keyhole", door.Object);
        keyhole.Add<ResourceController>(mark => mark.outlined = door.Object);
        var picking = keyhole.Add<LockpickObject>(use =>
        {
            use.interactionType = InteractionType.None;
            use.IgnoreAuto = true;
            use.MaximumInteractionDistance = Reach;
            use.ObjectVerb = "Verb/PickLock";
            use.ObjectName = door.ObjectName;
            use.message = name + " picked";
        });
        door.Moved += () => keyhole.SetActive(!door.IsOpen);
        return OpenedBy(door, picking.message);
    }

    /// <summary>Nothing is seen of the room behind it until it opens.</summary>
    /// <param name="size">Of the room, east and north.</param>
    public static void Hides(this DoorObject door, Site site, Vector2 middle, Vector2 size)
    {
        var room = Cover(site, middle, size).Add<HiddenRoom>();
        door.Moved += () =>
        {
            if (door.IsOpen) room.OrNone()?.OpenRoom();
        };
    }

    /// <summary>A roof over a room.</summary>
    public static SceneObject Cover(Site site, Vector2 middle, Vector2 size)
    {
        var cover = site.Point("Roof", middle);
        cover.LocalScale = new(size.X, 1, size.Y);
        cover.Shows(lid);
        return cover;
    }

    /// <summary>Iron bars across a passage, which go up at a quest message, such as that of a <see cref="Fixtures.Lever"/>.</summary>
    public static DoorObject Grille(SceneObject passage, string name, string message)
    {
        new SceneObject("Frame", passage).Add<Prop>(prop => prop.Model = grilleFrame);
        return OpenedBy(Lifted(passage, name, bars, Joinery.GrilleWidth), message);
    }

    /// <summary>A door that goes up when the hero uses it, and comes down when it is shut.</summary>
    /// <param name="leaf">Two metres high.</param>
    public static DoorObject Lifted(SceneObject passage, string name, Model leaf, float width)
    {
        const float Up = 1.9f;
        var root = Barrier(passage, name, width);
        var hung = new SceneObject("Leaf", root);
        hung.Add<Prop>(prop => prop.Model = leaf);
        root.Add<ClipPlayer>(player =>
        {
            player.PlaysOnStart = false;
            player.Add(new() { Name = "Open", Seconds = 1.2f, Moves = (_, t) => hung.LocalPosition = new(0, Up * t * (2 - t), 0) }, "Open");
            player.Add(new() { Name = "Close", Seconds = 0.4f, Moves = (_, t) => hung.LocalPosition = new(0, Up * (1 - t * t), 0) }, "Close12");
        });
        return Fit<DoorObject>(root, "gate-open", _ => { });
    }

    /// <summary>Nailed shut. Any axe or pickaxe gets through. It yields nothing, so that a full bag keeps nobody out.</summary>
    public static MiningObject Boarded(SceneObject doorway, string name, float width = Joinery.LeafWidth)
    {
        var root = Framed(doorway, name, width);
        Cracking.Give(root, boards);
        root.Child("Look")!.LocalScale = new(width / Joinery.LeafWidth, 1, 1);
        new SceneObject("Tool check", root).Volume(radius: 1.9f).Add<TriggerNeedInstruments>();
        return root.Add<MiningObject>(barricade =>
        {
            barricade.interactionType = InteractionType.WreckingWalls;
            barricade.ObjectName = "Thing/Boards";
            barricade.MaximumInteractionDistance = 1.3f;
            barricade.HitCount = 16;
            barricade.Exp = 3;
            barricade.Instruments = WorkTools.For(1, "Rock", "Wall", "Tree");
            barricade.ObjectReplace = BrokenBoards;
            barricade.ParticleObject = ParticleStyle.Chip;
            barricade.SoundHit = Audio.Clip("axe-wood");
            barricade.SoundDestruct = Audio.Clip("door-breaks");
        });
    }

    /// <summary>Walls and a felt roof, a metre square; it is stretched over its room.</summary>
    private static MeshKit Lid()
    {
        const float height = 1.7f;
        var kit = new MeshKit(2123).Paint(Paints.Rgb(0x8E928C), 0.02f).Box(new(0, height / 2, 0), new(1, height, 1))
            .Paint(Paints.Rgb(0x4A5560), 0.02f).Box(new(0, height, 0), new(1.02f, 0.12f, 1.02f));
        for (int seam = -2; seam <= 2; seam++) kit.Paint(Paints.Rgb(0x3C464F), 0).Box(new(seam * 0.2f, height + 0.07f, 0), new(0.012f, 0.04f, 1.02f));
        return kit;
    }

    private static T Hang<T>(SceneObject doorway, string name, float width, string sound, Action<T> setup) where T : DoorObject, new()
    {
        var root = Framed(doorway, name, width);
        var leaf = new SceneObject("Leaf", root) { LocalPosition = new(-width / 2, 0, 0), LocalScale = new(width / Joinery.LeafWidth, 1, 1) };
        root.Add<ClipPlayer>(player => Swings(player, leaf));
        return Fit<T>(root, sound, door =>
        {
            door.DoorRenderer = leaf.Add<Prop>();
            setup(door);
        });
    }

    /// <summary>Makes a door of a barrier.</summary>
    private static T Fit<T>(SceneObject root, string sound, Action<T> setup) where T : DoorObject, new()
    {
        var solid = root.Need<Collider>();
        root.Add<SoundSource>(source => { source.Clip = Audio.Clip(sound); source.SpatialBlend = 1; });
        var door = root.Add<T>(door =>
        {
            door.uniqueName = root.Name;
            door.MaximumInteractionDistance = Reach;
            door.MeshObstracle = root.Need<NavGate>();
            setup(door);
        });
        door.Moved += () => solid.Enabled = !door.IsOpen;
        return door;
    }

    private static DoorObject OpenedBy(DoorObject door, string message)
    {
        door.CanInteract = false;
        door.Object.Add<OpensAtMessage>(opener => opener.Message = message);
        return door;
    }

    private static SceneObject Framed(SceneObject doorway, string name, float width)
    {
        new SceneObject("Frame", doorway) { LocalScale = new(width / Joinery.LeafWidth, 1, 1) }.Add<Prop>(prop => prop.Model = frame);
        return Barrier(doorway, name, width);
    }

    /// <summary>Blocks the way and the view.</summary>
    private static SceneObject Barrier(SceneObject doorway, string name, float width)
    {
        var root = new SceneObject(name, doorway) { Tag = "Resource" };
        root.Add<Collider>(collider => { collider.Size = new(width + 0.3f, 2, 0.15f); collider.Centre = Vector3.UnitY; });
        root.Add<NavGate>();
        root.Add<LocationSavingObject>(saving => saving.UniqueName = name);
        root.Add<ResourceController>();
        root.Mark(MarkerKind.Door);
        return root;
    }

    /// <summary>The leaf opens away from the hero, a little too far, and comes back to rest.</summary>
    private static void Swings(ClipPlayer player, SceneObject leaf)
    {
        float side = 0;
        var shut = new Clip { Name = "Close", Seconds = 0.3f, Moves = Shut };
        player.PlaysOnStart = false;
        player.Add(new() { Name = "Open", Seconds = 0.6f, Moves = Open }, "Open");
        player.Add(shut, "Close");
        player.Add(shut, "Close12");

        void Open(SceneObject door, float t)
        {
            if (side == 0) side = World.FindTagged("Player") is { } hero && door.ToLocal(hero.Position).Z > 0 ? 1 : -1;
            leaf.LocalRotation = Euler.Of(side * OpenAngle * (1 + 2 * MathF.Pow(t - 1, 3) + MathF.Pow(t - 1, 2)));
        }

        void Shut(SceneObject door, float t)
        {
            leaf.LocalRotation = Euler.Of(side * OpenAngle * (1 - t * t));
            if (t >= 1) side = 0;
        }
    }
}
