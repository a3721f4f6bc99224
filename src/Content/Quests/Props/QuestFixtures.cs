/*
 * Puts things that the hero can use into a site: cages, graves, bonfires, letters, trails and
 * targets for a throw. The public methods mostly begin with Spot, which finds the height of the
 * ground and reserves room, hang models on it with Part, and end with Usable, which adds the
 * interaction and lets the caller set its fields. Cages go through Caged and Bars, which also
 * build the walls and the door. Register adds the toxic cloud to the catalogue under the key that
 * ThrowTarget hands to its interaction.
 */
namespace Tavrel.Content.Quests;

/// <summary>Things that a quest has the hero use, one line each. They remember nothing: a scene script decides whether they are there.</summary>
[ContentModule]
internal static class QuestFixtures
{
    /// <summary>The template of the cloud that a thrown bottle of Devil's Brew leaves, and the tag of that cloud.</summary>
    public const string ToxicCloud = "Effects/DevilsBrewToxicCloud", ToxicCloudTag = "DevilsBrewToxicCloud";

    /// <summary>Degrees.</summary>
    public const float OpenCageDoor = -115;

    /// <summary>
    /// What Usable gives unless the setup says otherwise: a throw has 6, a cage 1.2.
    /// </summary>
    private const float Reach = 1.8f;

    /// <summary>
    /// Shared by the cages, so it holds no state of a single one: the move is given its cage each
    /// time. "Door" must stay the name that Bars gives to that part.
    /// </summary>
    private static readonly StateMachine cageDoor = new()
    {
        States =
        [
            new("Shut", null),
            new("Door_Open", new()
            {
                Name = "open", Seconds = 0.9f, Events = [(0.9f, nameof(CageObject.DoorHasBeenOpened))],
                Moves = (cage, t) => cage.Child("Door")!.LocalAngles = new(0, OpenCageDoor * t * (2 - t), 0),
            }),
        ],
        Transitions = [new("Shut", "Door_Open", "open", 0)],
        Triggers = ["open"],
    };

    /// <summary>
    /// Only the recipe is stored here; the cloud itself is built when the catalogue runs it.
    /// </summary>
    public static void Register() => Catalogue.Add(ToxicCloud, () =>
    {
        var cloud = new SceneObject("Toxic cloud") { Tag = ToxicCloudTag };
        cloud.Volume(radius: 2.5f);
        cloud.Emit(ParticleStyle.Poison with { SizeFrom = 0.2f, SizeTo = 0.6f, Spread = 1, Glows = true }, rate: 12,
            extent: new(1.4f, 0.2f, 1.4f));
        // Heard as soon as the cloud appears, and once, since it doesn't loop.
        cloud.Sounds("glass-breaks");
        return cloud;
    });

    /// <summary>The cage is unlocked with a key, which is used up. Put its prisoner at the same spot.</summary>
    /// <param name="name">The value of its message.</param>
    public static CageObject Cage(this Site site, Vector2 at, float turn, string questID, string name, ItemName key) =>
        site.Caged<CageObject>(at, turn, name, "Verb/Unlock", (cage, obstacle) =>
        {
            cage.questID = questID;
            cage.requiredInstrument = ItemManager.database[key];
            // The wall in the doorway, not the door that is seen: the animation turns only the
            // model, so the interaction needs this to open the way.
            cage.doorObstacle = obstacle;
        });

    /// <param name="tool">The hero must carry one, and keeps it.</param>
    public static CageIneractionObject ForcedCage(this Site site, Vector2 at, float turn, string questID, string name, ItemName? tool = null) =>
        site.Caged<CageIneractionObject>(at, turn, name, "Verb/Force", (cage, obstacle) =>
        {
            cage.QuestName = questID;
            // Null when no tool is named, and then the job asks for none.
            cage.requiredInstrument = tool is { } item ? ItemManager.database[item] : null;
            cage.doorObstacle = obstacle;
        });

    /// <summary>Makes anything a timed job of a quest.</summary>
    public static T Job<T>(this SceneObject thing, string questID, string name, string verb, string nameTerm, float seconds, ItemName? tool = null)
        where T : QuestInteractionObject, new() => thing.Usable<T>(verb, nameTerm, job =>
        {
            // The quest and the name together say which job was done, so the name must be the one
            // that the quest's step expects.
            job.QuestName = questID;
            job.ObjectName = name;
            job.InteractionTime = seconds;
            job.requiredInstrument = tool is { } item ? ItemManager.database[item] : null;
        });

    public static BurialPlaceInteractionObject Burial(this Site site, Vector2 at, float turn, string questID, string name, ItemName? tool = null)
    {
        // The spot carries the name of the job too, so one string serves for both the object and
        // the message.
        var spot = site.Spot(name, at, turn, room: 1.5f);
        var grave = spot.Job<BurialPlaceInteractionObject>(questID, name, "Verb/Dig", "Thing/Grave", seconds: 4, tool);
        grave.garbage = spot.Part("Heap", PropModels.Heap);
        // Built now but switched off, like the dust below. The interaction holds both and has only
        // to switch them.
        grave.tombstone = spot.Part("Grave", PropModels.Grave).Off();
        grave.dust = new SceneObject("Dust", spot).Off();
        grave.dust.Emit(ParticleStyle.Dust, rate: 22, extent: new(0.4f, 0.2f, 0.6f));
        // The sound starts when the object is switched on and loops, so the digging is heard for
        // as long as the dust is active.
        grave.dust.Sounds("dig", loops: true);
        grave.exclamaitonNote = spot.Marked(1.6f);
        return grave;
    }

    public static FireObject Bonfire(this Site site, Vector2 at, string questID, Model? logs = null, float turn = 0)
    {
        var spot = site.Spot("Bonfire", at, turn, room: 1.2f);
        spot.Part("Logs", logs ?? PropModels.Pyre).Block(new(0.9f, 0.8f, 0.9f), new(0, 0.4f, 0));
        // Placed in the world and not under the spot, hence the height of the spot plus 0.2. The
        // second coordinate of a Vector2 is Z in the world.
        var flames = site.Fire(at.X, spot.Position.Y + 0.2f, at.Y);
        var mark = spot.Marked(1.2f);
        // Flames and mark are made before this, because the setup runs at once and stores them.
        // Light and sound are looked up in the flames, so whatever Fire builds must have them.
        return spot.Usable<FireObject>("Verb/Light", "Thing/Bonfire", fire =>
        {
            fire.questID = questID;
            fire.fireParticles = flames;
            fire.fireLight = flames.GetInChildren<PointLight>();
            fire.fireAudio = flames.Get<SoundSource>();
            fire.exclamationNote = mark;
        });
    }

    /// <param name="startsQuest">The id of a quest that begins with it.</param>
    public static LetterObject Letter(this Site site, Vector2 at, int noteID, string startsQuest = "")
    {
        var spot = site.Spot($"Letter {noteID}", at, 20, room: 0.8f);
        spot.Part("Envelope", PropModels.Letter);
        spot.Mark(MarkerKind.Pickup);
        // Without a quest it is a plain letter; with one, the derived kind that also knows which
        // quest to begin. Both are returned as LetterObject.
        LetterObject letter = startsQuest.Length == 0 ? spot.Usable<LetterObject>("Verb/Read", "Thing/LooseLetter", _ => { })
            : spot.Usable<LetterObjectWithQuest>("Verb/Read", "Thing/LooseLetter", letter => letter.firstQuestt = startsQuest);
        // Set here and not in the setups, so that it holds for both kinds.
        letter.noteID = noteID;
        return letter;
    }

    /// <summary>A footprint at the first point. When he looks at it, the message is sent and the trail appears along the others.</summary>
    public static QuestFootprintStepsObject TrailToFollow(this Site site, string message, params Vector2[] way)
    {
        // The way needs at least one point, or this index throws.
        var first = site.Spot("First footprint", way[0], 0, room: 1);
        first.Part("Print", QuestMarks.Footprint);
        first.Marked(0.8f);
        // Stands on the same point as the print but reserves nothing, as it only carries the feet
        // along the way.
        var walker = site.Spot("Walker", way[0], 0, room: 0);
        // Each point takes its own height from the land, so that the prints follow slopes. Between
        // two points only these heights are known: a hill needs a point on it.
        walker.Add<PathMover>(mover => mover.Points = [.. way.Select(point => new Vector3(point.X, site.Land.Height(point.X, point.Y), point.Y))]);
        var trail = walker.Add<FootStepMark>(steps =>
        {
            // The message belongs to the trail and not to the print that is looked at; the print
            // only refers to the trail.
            steps.messageStr = message;
            steps.leftFoot = Foot(-1);
            steps.rightFoot = Foot(1);
        });
        return first.Usable<QuestFootprintStepsObject>("Verb/Follow", "Thing/Footprints", look =>
        {
            look.interactionType = InteractionType.Interacting;
            look.IgnoreAuto = true;
            look.footStepMark = trail;
        });

        // A foot is a child of the walker, 0.14 to its side, and so moves and turns with it.
        ParticleEmitter Foot(int side) => new SceneObject("Foot", walker) { LocalPosition = new(side * 0.14f, 0, 0) }.Add<ParticleEmitter>(prints =>
        {
            prints.Kind = ParticleStyle.Footprint with { SizeFrom = 0.1f, SizeTo = 0.1f, Life = 90 };
            // Nothing is printed until the trail starts the emitter.
            prints.PlaysOnStart = false;
        });
    }

    /// <summary>A spot at which a hero who carries Devil's Brew throws it.</summary>
    public static ThrowInteractionObject ThrowTarget(this SceneObject thing, string nameTerm) =>
        thing.Usable<ThrowInteractionObject>("Verb/ThrowAt", nameTerm, target =>
        {
            // The key in the catalogue, not an object: Register must have added it before a bottle
            // is thrown.
            target.ToxicCloudGO = ToxicCloud;
            // Replaces the 1.8 that Usable has just set.
            target.MaximumInteractionDistance = 6;
            target.IgnoreAuto = true;
            target.Instruments = [new(RequiredInstrument.DevilsBrew)];
        });

    /// <summary>A volume that acts whenever the hero walks in.</summary>
    public static T OnEntering<T>(this Site site, Vector2 at, float radius, Action<T>? setup = null) where T : HeroTrigger, new() =>
        site.Spot(typeof(T).Name, at, 0, room: 0).Volume(radius).Add(setup);

    // ---- What they and the explosives are made of ----

    internal static SceneObject Spot(this Site site, string name, Vector2 at, float turn, float room)
    {
        // Zero leaves the ground free for others, as for triggers and the walker, which have no
        // body.
        if (room > 0) site.Reserve(at, room);
        return new(name) { LocalPosition = new(at.X, site.Land.Height(at.X, at.Y), at.Y), LocalRotation = Euler.Of(turn) };
    }

    internal static T Usable<T>(this SceneObject thing, string verb, string nameTerm, Action<T> setup) where T : InteractionObject, new()
    {
        // Added only if missing, so that a thing can be given more than one use.
        thing.GetOrAdd<ResourceController>();
        return thing.Add<T>(use =>
        {
            // These defaults come before the setup, which can therefore replace them. Run it
            // first, and the longer reach of a throw would be lost.
            use.ObjectVerb = verb;
            use.NameTerm = nameTerm;
            use.MaximumInteractionDistance = Reach;
            setup(use);
        });
    }

    /// <summary>Whoever means to can use it again and again. What comes of it is up to its reactions.</summary>
    internal static SimpleInteractionObject Reusable(
        this SceneObject thing, string verb, string nameTerm, float seconds = 0, float reach = Reach) =>
        thing.Usable<SimpleInteractionObject>(verb, nameTerm, use =>
        {
            // With no seconds there is nothing to wait for, so the use is over at once and needs
            // no pose of working.
            use.interactionType = seconds > 0 ? InteractionType.Interacting : InteractionType.None;
            use.InteractionTime = seconds;
            use.MaximumInteractionDistance = reach;
            use.singleUse = false;
            use.IgnoreAuto = true;
        });

    /// <summary>
    /// Gives back the new child and not the thing, so that the caller can move it, block it or
    /// switch it off.
    /// </summary>
    internal static SceneObject Part(this SceneObject thing, string name, Model model) =>
        new SceneObject(name, thing).Add<Prop>(prop => prop.Model = model).Object;

    internal static SceneObject Off(this SceneObject thing)
    {
        thing.SetActive(false);
        return thing;
    }

    /// <summary>
    /// The note is returned so that an interaction can keep it and take it away when its work is
    /// done.
    /// </summary>
    internal static SceneObject Marked(this SceneObject thing, float height)
    {
        var note = thing.Note(height);
        note.SetActive(true);
        return note;
    }

    internal static SceneObject Volume(this SceneObject thing, float radius)
    {
        thing.Add<Collider>(volume =>
        {
            volume.Form = ColliderShape.Sphere(radius);
            // Something to be inside of, not an obstacle.
            volume.IsVolume = true;
        });
        return thing;
    }

    internal static void Emit(this SceneObject thing, ParticleStyle kind, float rate, Vector3 extent) => thing.Add<ParticleEmitter>(emitter =>
    {
        emitter.Kind = kind;
        emitter.Rate = rate;
        emitter.SpawnExtent = extent;
    });

    /// <summary>Heard when it is switched on.</summary>
    internal static void Sounds(this SceneObject thing, string sound, bool loops = false) => thing.Add<SoundSource>(source =>
    {
        source.Clip = Audio.Clip(sound);
        source.Loop = loops;
        source.PlaysOnStart = true;
    });

    /// <summary>A cage without a lock, and the wall in its doorway. Its animator knows "Door_Open".</summary>
    internal static (SceneObject Cage, SceneObject Door) Bars(this Site site, Vector2 at, float turn, string name)
    {
        const float Half = PropModels.CageHalf;
        // The room is wider than the cage itself, which reaches 1.08 from its middle to each side.
        var cage = site.Spot(name, at, turn, room: 2.4f);
        site.Reserve(StageSet.DoorOf(at, turn), 0);
        cage.Part("Bars", PropModels.Cage);
        // The model begins at its hinge and extends 1.2 toward +X, so from -0.6 it fills the
        // doorway up to 0.6.
        cage.Part("Door", PropModels.CageDoor).LocalPosition = new(-PropModels.DoorWidth / 2, 0, Half);
        // The back and the sides stay for good. The front wall is made last and returned, because
        // it alone has to go when the cage is opened.
        for (int side = 1; side < 4; side++) Wall(side * 90);
        cage.Add<Animator>(animator => animator.Controller = cageDoor);
        return (cage, Wall(0));

        SceneObject Wall(float yaw)
        {
            var wall = new SceneObject("Wall", cage) { LocalRotation = Euler.Of(yaw) };
            // Each wall is moved 1.08 outward in its own direction and then turned by the yaw, the
            // same way the model makes its four sides.
            wall.Block(new(2 * Half, 2, 0.1f), new(0, 1, Half));
            return wall;
        }
    }

    private static T Caged<T>(this Site site, Vector2 at, float turn, string name, string verb, Action<T, SceneObject> setup)
        where T : TimedInteractionObject, new()
    {
        var (cage, obstacle) = site.Bars(at, turn, name);
        // Half a unit before the doorway, 1.58 from the middle of the cage, so that the hero is
        // led to the front and not to a side or the back.
        var front = new SceneObject("Lock", cage) { LocalPosition = new(0, 0, PropModels.CageHalf + 0.5f) };
        return cage.Usable<T>(verb, "Thing/Cage", use =>
        {
            use.ObjectName = name;
            use.ObjectPoint = front;
            use.InteractionTime = 2.5f;
            // Shorter than the usual reach, since it goes with the point before the door.
            use.MaximumInteractionDistance = 1.2f;
            // Last, so that a kind of cage can replace what is set above.
            setup(use, obstacle);
        });
    }
}
