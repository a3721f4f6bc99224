using static Tavrel.Content.Hazards.HazardParts;

namespace Tavrel.Content.Gathering;

/// <summary>Doors that sink into the floor by themselves, and what works them.</summary>
internal static class Shutters
{
    private const float Height = 2;

    public static readonly Model Steel = SteelLeaf(1.1f), BlastDoor = SteelLeaf(3.2f, "KEEP SHUT");

    public static readonly Model Palisade = new(() =>
    {
        var kit = new MeshKit(2121);
        return kit.Repeat(13, 0.34f, (x, _) => kit.Paint(Paints.Weathered, 0.1f).Tube(new(x, 0, 0), new(x, Height, 0), 0.12f, 0.04f, 5));
    }, tall: true, loose: true);

    private static readonly Model plate = new(() => new MeshKit(2122).Paint(Paints.Brass).Lathe(8, (0, 0.5f), (0.12f, 0.42f)), loose: true);

    private static readonly Model halfLeaf = SteelLeaf(Joinery.LeafWidth / 2 + 0.1f);

    private static readonly StateMachine byOpenDoor = Sinking("OpenDoor", Height), byDoorOpen = Sinking("DoorOpen", Height),
        pressed = Sinking("BtnPressed", 0.09f);

    /// <summary>A shutter that is only seen: whoever is near enough to pass has opened it.</summary>
    public static T Automatic<T>(SceneObject doorway, Action<T>? setup = null) where T : AutomaticDoor, new() =>
        Shutter(doorway, Steel, byOpenDoor).WithVolume(2, 4).Add(setup);

    /// <summary>Gates that open when the hero first comes near, and at which he is revived from then on.</summary>
    /// <param name="gates">In the order of the way, each with the way it faces.</param>
    public static void Checkpoints(this Site site, string placeName, Model leaf, params (Vector2 At, float Turn)[] gates)
    {
        var controller = new SceneObject("Checkpoints", site.Ground).Add<CheckpointController>(all => all.LocationName = placeName);
        foreach (var (at, turn) in gates)
        {
            var spot = site.Point("Checkpoint", at, turn).WithVolume(5, 5);
            spot.SetParent(controller.Object);
            controller.Checkpoints.Add(spot.Add<Checkpoint>(checkpoint =>
            {
                checkpoint.CheckpointID = controller.Checkpoints.Count + 1;
                checkpoint.Doors = [Shutter(spot, leaf, byOpenDoor)];
                checkpoint.SpawnPoint = spot;
            }));
        }
    }

    /// <summary>A gate across a passage, and a plate in the floor somewhere else that opens it.</summary>
    public static void TrapDoor(this Site site, Vector2 at, float turn, Vector2 plateAt)
    {
        var door = Solid(Shutter(site.Point("Trap door", at, turn), Palisade, byDoorOpen), width: 4.4f);
        var spot = site.Point("Floor plate", plateAt).WithRoundVolume(0.5f);
        spot.Add<TrapsDoorController>(button => { button.door = door; button.btnObj = Shutter(spot, plate, pressed, "switch"); });
    }

    /// <summary>A shutter that bars the way until a script sets "OpenDoor" on its animator.</summary>
    public static SceneObject Locked(SceneObject frame, float width) => Solid(Shutter(frame, SteelLeaf(width), byOpenDoor), width);

    /// <summary>A shutter that sinks at a quest message, such as that of a <see cref="Fixtures.Lever"/>, and is open on all later visits.</summary>
    /// <param name="uniqueName">The place remembers it under this.</param>
    /// <param name="leaf">In place of steel.</param>
    public static OpenDoorScript StaysOpen(SceneObject frame, float width, string uniqueName, string message, Model? leaf = null)
    {
        var door = Solid(Shutter(frame, leaf ?? SteelLeaf(width), byDoorOpen), width);
        var saving = door.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        var script = door.Add<OpenDoorScript>(script => script.iSO = saving);
        door.Upon(message, script.DoorOpen);
        return script;
    }

    /// <summary>
    /// Two leaves of a bunker, which slide apart at a quest message. The room behind them is dark until then. On the next visit they are shut,
    /// so the message has to come again: from a <see cref="Keypads"/> or a lever that comes back.
    /// </summary>
    /// <param name="waiting">They come to when he gets near.</param>
    public static BunkerDoor Bunker(this Site site, SceneObject frame, string message, HiddenRoom? room = null, params SceneObject[] waiting)
    {
        const float Half = Joinery.LeafWidth / 2 + 0.1f;
        var root = new SceneObject("Bunker door", frame);
        var solid = Solid(root, 2 * Half).Need<Collider>();
        SceneObject[] leaves = [.. new[] { -1, 1 }.Select(side => new SceneObject("Leaf", root) { LocalPosition = new(side * Half / 2, 0, 0) })];
        foreach (var leaf in leaves) leaf.Add<Prop>(prop => prop.Model = halfLeaf);
        HazardParts.Sounds(root, "gate-open");
        root.Add<ClipPlayer>(player =>
        {
            player.PlaysOnStart = false;
            player.Add(Move(1.4f, (_, t) =>
            {
                for (int i = 0; i < 2; i++) leaves[i].LocalPosition = new((i * 2 - 1) * (Half / 2 + t * t * (Half - 0.1f)), 0, 0);
                solid.Enabled = t < 0.6f;
            }), "Open");
        });
        var door = root.Add<BunkerDoor>(door =>
        {
            door.MeshObstracle = root.Need<NavGate>();
            door.hiddenRoomObjects = [room?.Object];
        });
        root.Upon(message, () =>
        {
            if (!door.isOpen) root.Need<SoundSource>().Play();
            door.OpenDoor();
        });
        foreach (var enemy in waiting) enemy.SetActive(false);
        if (waiting.Length > 0) new SceneObject("Threshold", frame).WithVolume(3, 3).Add<BunkerEnemyTrigger>(near => near.enemies = waiting);
        site.Take(frame.Position.X, frame.Position.Z, 2);
        return door;
    }

    private static SceneObject Solid(SceneObject door, float width)
    {
        door.Add<Collider>(solid => { solid.Size = new(width, Height, 0.3f); solid.Centre = Vector3.UnitY; });
        door.Add<NavGate>();
        return door;
    }

    /// <summary>Ribbed, with a striped rail at the top, and what is painted on both sides of it.</summary>
    private static Model SteelLeaf(float width, string words = "") => new(() =>
    {
        const float Stripe = 0.2f;
        var kit = new MeshKit(2120).Paint(Paints.Iron).Cuboid(0, 0, 0, width, Height, 0.1f);
        int stripes = (int)(width / Stripe);
        kit.Repeat(stripes, width / stripes, (x, i) => kit.Paint(i % 2 == 0 ? Paints.Mustard : Paints.Charcoal).Cuboid(x, Height - 0.25f, 0, width / stripes, 0.2f, 0.13f));
        foreach (float y in (ReadOnlySpan<float>)[0.1f, 0.5f, 1.4f]) kit.Paint(Paints.Iron * 0.8f).Cuboid(0, y, 0, width, 0.09f, 0.15f);
        return words == "" ? kit : kit.Around(2, _ => kit.Paint(Paints.Paper).Letters(words, new(0, 1, 0.06f), 0.42f));
    }, tall: true, loose: true);

    private static SceneObject Shutter(SceneObject frame, Model leaf, StateMachine states, string sound = "gate-open")
    {
        var door = new SceneObject("Shutter", frame);
        door.Shows(leaf);
        HazardParts.Sounds(door, sound);
        door.Add<Animator>(animator => animator.Controller = states);
        return door;
    }

    private static StateMachine Sinking(string flag, float depth) => new()
    {
        States =
        [
            new("Shut", null), new("Opening", Move(0.35f, (door, t) => Sink(door, t * depth))),
            new("Closing", Move(0.35f, (door, t) => Sink(door, (1 - t) * depth))),
        ],
        Transitions = [new("Shut", "Opening", flag, 0), new("Opening", "Closing", "!" + flag, 0), new("Closing", "Opening", flag, 0)],
    };

    private static void Sink(SceneObject door, float depth)
    {
        door.Children[0].LocalPosition = new(0, -depth, 0);
        if (door.Get<NavGate>() is { } gate) gate.Enabled = door.Need<Collider>().Enabled = depth < Height / 2;
    }
}
