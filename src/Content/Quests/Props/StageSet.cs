namespace Tavrel.Content.Quests;

/// <summary>Builds the objects that a scene script switches. They stand below the script's object, and are off until it shows them.</summary>
internal sealed class StageSet(Site site, SceneObject root)
{
    /// <summary>Metres from a cage's middle to where one stands at its door.</summary>
    private const float CageFront = 1.7f;

    public Site Site => site;
    public SceneObject Root => root;

    /// <summary>The spot before the door of a cage.</summary>
    public static Vector2 DoorOf(Vector2 cage, float turn) => Ahead(cage, turn, CageFront);

    /// <summary>Somebody to talk to; a quest names him as a resident.</summary>
    /// <param name="sends">The message of each talk, for a script to answer. Without one he makes small talk when no quest has a word.</param>
    public SceneObject Figure(string name, TypeCharacter who, Vector2 at, float turn = 135, Bearing? bearing = null, string? sends = null) =>
        Mute(name, who, at, turn, bearing).Listens(sends);

    /// <summary>Somebody who can't be talked to.</summary>
    public SceneObject Mute(string name, TypeCharacter who, Vector2 at, float turn = 135, Bearing? bearing = null)
    {
        site.Reserve(at, 1.4f);
        var person = site.Person(who, at.X, at.Y, turn, bearing);
        person.Name = name;
        return Below(person);
    }

    /// <summary>Somebody who follows the hero from the moment he is shown.</summary>
    /// <param name="damage">Of his blows, if he fights.</param>
    public SceneObject Companion(string name, TypeCharacter who, Vector2 at, int damage = 0)
    {
        var person = Mute(name, who, at, bearing: Bearing.Standing);

        // A volume doesn't notice those who stand below its own object.
        person.SetParent(null, keepPlace: true);
        person.Accompanies(name, damage);
        person.Add<StartFollowOld>();
        return person;
    }

    /// <summary>They lie across the view: along it, a body seems to stand.</summary>
    public SceneObject Bodies(TypeCharacter who, params Vector2[] spots)
    {
        var bodies = Group("Bodies");
        foreach (var (index, at) in spots.Index()) Mute("Body", who, at, 40 + index * 170, Bearing.Dead).Into(bodies);
        return bodies;
    }

    public SceneObject Group(string name, params (Model Model, float X, float Z, float Turn)[] things)
    {
        var group = Below(new SceneObject(name));
        foreach (var (model, x, z, turn) in things)
        {
            site.Reserve(new(x, z), 1.6f);
            group.Stand(model, new(x, site.Land.Height(x, z), z), turn);
        }
        return group;
    }

    /// <summary>A letter that can be read again and again. What it says is up to the script.</summary>
    public SceneObject Letter(string name, Vector2 at)
    {
        var letter = site.Spot(name, at, 160, room: 1);
        letter.Part("Look", PropModels.Letter);
        letter.Mark(MarkerKind.Pickup);
        return Below(letter.Reusable("Verb/Read", "Thing/LooseLetter").Object);
    }

    /// <summary>A cage with its prisoner, who stands at the door. An open one has let him out, and may be empty.</summary>
    public SceneObject Cage(string name, Vector2 at, float turn, TypeCharacter? who = null, bool isOpen = false, string? sends = null)
    {
        var (cage, door) = site.Bars(at, turn, name);
        door.SetActive(!isOpen);
        if (isOpen) cage.Child("Door")!.LocalAngles = new(0, QuestFixtures.OpenCageDoor, 0);
        if (who is not { } prisoner) return Below(cage);
        if (isOpen) Figure("Prisoner", prisoner, Ahead(at, turn, CageFront + 0.6f), turn, Bearing.Standing, sends).Into(cage);
        else Prisoner("Prisoner", prisoner, at, turn, sends).Into(cage);
        return Below(cage);
    }

    /// <summary>Somebody in the cage at that spot. He is talked to from outside, beside its lock.</summary>
    public SceneObject Prisoner(
        string name, TypeCharacter who, Vector2 cage, float turn, string? sends = null, Bearing bearing = Bearing.Crossed)
    {
        var person = Figure(name, who, Ahead(cage, turn, 0.5f), turn, bearing, sends);
        var talk = person.Need<NPC_InteractionObject>();
        talk.ObjectPoint = site.Point("Before the bars", Ahead(DoorOf(cage, turn), turn - 90, 0.8f));

        return person;
    }

    /// <summary>A volume that sends the message whenever the hero walks in.</summary>
    public SceneObject Trigger(string name, Vector2 at, float radius, string message) =>
        Below(site.Spot(name, at, 0, room: 0).Volume(radius).Add<SendMessageOnTrigger>(trigger => trigger.messages = [message]).Object);

    /// <summary>Gives the script's own object its volume.</summary>
    public void Zone(Vector2 at, float radius) => root.Volume(radius).Need<Collider>().Centre = new(at.X, 0, at.Y);

    /// <summary>Gives the script's own object a volume with straight sides.</summary>
    public void Zone(Vector2 from, Vector2 to)
    {
        var middle = (from + to) / 2;
        root.Add<Collider>(volume =>
        {
            volume.Size = new(to.X - from.X, 2, to.Y - from.Y);
            volume.Centre = new(middle.X, 1, middle.Y);
            volume.IsVolume = true;
        });
    }

    /// <summary>Another script of the same quest, which goes when this one does.</summary>
    public void Script<T>(Action<T, StageSet> setup) where T : Component, new()
    {
        var set = new StageSet(site, new SceneObject(typeof(T).Name, root));
        set.Root.Add<T>(script => setup(script, set));
    }

    private static Vector2 Ahead(Vector2 from, float turn, float metres) =>
        from + metres * new Vector2(MathF.Sin(float.DegreesToRadians(turn)), MathF.Cos(float.DegreesToRadians(turn)));

    private SceneObject Below(SceneObject thing)
    {
        thing.SetParent(root, keepPlace: true);
        return thing.Off();
    }
}
