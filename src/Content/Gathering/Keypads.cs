using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Gathering;

/// <summary>
/// Number keys on a post, for any number of locks in a place:
/// <c>site.Keypad(new(4, 2), 180, "716", "CodeLock/Note_Slipper").Hides(gate).Opens(door)</c>.
/// All is as before on the next visit, so leave nobody on the wrong side. Somewhere the code has to be written.
/// </summary>
internal static class Keypads
{
    private static readonly Vector3 lampAt = new(0, 1.66f, 0.02f);

    /// <summary>As it looks, without its lamp.</summary>
    public static readonly Model Keys = new(() =>
    {
        var kit = new MeshKit(2350).Paint(Iron).Cuboid(0, 0, 0, 0.12f, 1, 0.12f).Paint(Steel).Cuboid(0, 1, 0, 0.5f, 0.6f, 0.14f, 0.03f);
        return kit.Repeat(3, 0.14f, (x, _) => kit.Repeat(3, 0.14f, (y, _) => kit.Shine(Mint, 0.5f).Cuboid(x, 1.2f + y, 0.08f, 0.09f, 0.09f, 0.03f)));
    }, loose: true);

    private static readonly Model shut = Bulb(Red * 1.3f), open = Bulb(Slime * 1.2f);

    /// <param name="note">The term of what is taped to it: where to find the code.</param>
    public static KeypadObject Keypad(this Site site, Vector2 at, float turn, string code, string note = "CodeLock/Note")
    {
        site.Take(at.X, at.Y, 0.6f);
        return site.Ground.Keypad(new Vector3(at.X, site.Land.Height(at.X, at.Y), at.Y), turn, code, note);
    }

    /// <inheritdoc cref="Keypad(Site,Vector2,float,string,string)"/>
    /// <param name="place">In its parent, such as the set of a quest.</param>
    public static KeypadObject Keypad(this SceneObject parent, Vector3 place, float turn, string code, string note = "CodeLock/Note")
    {
        var post = new SceneObject("Keypad", parent) { LocalPosition = place, LocalRotation = Euler.Of(turn) };
        post.Add<Prop>(prop => prop.Model = Keys);
        post.Block(new(0.4f, 1.6f, 0.2f), new(0, 0.8f, 0));
        post.Add<ResourceController>();
        var keypad = post.Add<KeypadObject>(keys =>
        {
            keys.password = code;
            keys.note = note;
            keys.interactionType = InteractionType.None;
            keys.IgnoreAuto = true;
            keys.MaximumInteractionDistance = 1.3f;
            keys.ObjectVerb = "Verb/Use";
            keys.ObjectName = "Thing/Keypad";
        });
        return keypad.Hides(Lamp(shut, new(2.4f, 0.3f, 0.2f))).Shows(Lamp(open, new(0.5f, 2.4f, 0.6f)));

        SceneObject Lamp(Model bulb, Vector3 light)
        {
            var lamp = new SceneObject("Lamp", post) { LocalPosition = lampAt };
            lamp.Add<Prop>(prop => prop.Model = bulb);
            lamp.Add<PointLight>(glow => { glow.Light = light; glow.Reach = 2.6f; });
            return lamp;
        }
    }

    /// <summary>Shown once the code is right.</summary>
    public static KeypadObject Shows(this KeypadObject keypad, params SceneObject[] things)
    {
        foreach (var thing in things) thing.SetActive(false);
        keypad.objectsOn.AddRange(things);
        return keypad;
    }

    /// <summary>There until the code is right.</summary>
    public static KeypadObject Hides(this KeypadObject keypad, params SceneObject[] things)
    {
        keypad.objectsOff.AddRange(things);
        return keypad;
    }

    /// <summary>The door obeys nothing but the code.</summary>
    public static KeypadObject Opens(this KeypadObject keypad, DoorObject door)
    {
        door.CanInteract = false;
        var current = new SceneObject("Current", keypad.Object);
        current.Add<DoorMotor>(motor => motor.Door = door);
        return keypad.Shows(current);
    }

    /// <summary>Sends a quest message once the code is right, such as the one that opens a <see cref="Shutters.Bunker"/>.</summary>
    public static KeypadObject Sends(this KeypadObject keypad, string message) =>
        keypad.Shows(new SceneObject("Call", keypad.Object).Add<Call>(call => call.Message = message).Object);

    private static Model Bulb(Vector3 colour) =>
        new(() => new MeshKit(2351).Shine(colour, 1).Blob(default, new(0.13f, 0.11f, 0.13f), 0), loose: true);

    private sealed class DoorMotor : Component
    {
        public DoorObject Door = null!;

        protected override void SwitchedOn() => Door.OpenDoor();
    }

    private sealed class Call : Component
    {
        public string Message = "";

        protected override void SwitchedOn() => QuestBus.Send(this, Message);
    }
}
