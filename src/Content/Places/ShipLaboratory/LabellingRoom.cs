using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What still runs in the middle wing: an endurance trial, and the lamp at the door that says whether somebody is in.</summary>
internal static class LabellingRoom
{
    private static readonly Model treadmill = Stock.Low(() =>
        {
            var kit = new MeshKit(2340).Paint(Steel).Cuboid(0, 0, 0, 0.9f, 0.14f, 1.9f, 0.03f)
                .Paint(Charcoal).Cuboid(0, 0.14f, -0.1f, 0.66f, 0.03f, 1.6f);
            kit.Both(() => kit.Paint(Mustard).Rod(new(0.42f, 0.1f, 0.8f), new(0.42f, 1.05f, 0.7f), 0.035f)
                .Rod(new(0.42f, 1.05f, 0.7f), new(0.42f, 0.95f, 0), 0.035f));
            return kit.Paint(Teal).Cuboid(0, 1, 0.72f, 0.9f, 0.24f, 0.1f, 0.02f);
        }, 0.9f, 1.1f, 1.9f),
        inUse = new(() => new MeshKit(2341).Paint(Steel).Column(0, 0, -0.06f, 1.9f, 0.05f, 5)
            .Paint(Charcoal).Cuboid(0, 1.4f, 0, 1.4f, 0.44f, 0.08f, 0.02f)
            .Paint(Paper, 0).Letters("IN USE", new(0, 1.62f, 0.05f), 0.24f), shade: 0.4f),
        bulb = new(() => new MeshKit(2342).Shine(Red * 1.3f, 1).Blob(default, new(0.26f, 0.22f, 0.2f), 0), loose: true);

    private static readonly StateMachine trial = new()
    {
        States = [new("Stand", Postures.Idle), new("Walk", Gaits.Walk) { Speed = 0.7f }],
        Transitions = [new("Stand", "Walk", "move & !explosion", 0.4f), new("Walk", "Stand", "!move", 0.4f)],
    };

    /// <summary>The volunteer has been at it since the evacuation, two seconds on and two seconds off.</summary>
    public static void Trial(Site site, float x, float z, float turn)
    {
        site.Put(treadmill, x, z, turn);
        var volunteer = new SceneObject("Volunteer", site.Ground) { LocalPosition = new(x, 0.17f, z), LocalRotation = Euler.Of(turn) };
        volunteer.Add<Creature>(creature => creature.Model = Catalogue.Find<CreatureModel>("Models/Patient")!);
        var animator = volunteer.Add<Animator>(animator => animator.Controller = trial);
        volunteer.Add<JackController>(turns => turns.animator = animator);
    }

    /// <param name="room">Its middle.</param>
    /// <param name="door">Where the sign hangs, for those who come from the south.</param>
    public static void Sign(Site site, Vector2 room, Vector2 size, Vector3 door)
    {
        var sign = new SceneObject("In use", site.Ground) { LocalPosition = door, LocalRotation = Euler.Of(180) };
        sign.Stand(inUse, default, 0);
        var lamp = new SceneObject("Lamp", sign) { LocalPosition = new(0, 1.98f, -0.06f) };
        lamp.Add<Prop>(prop => prop.Model = bulb);
        lamp.Add<PointLight>(light => { light.Light = new(4, 0.5f, 0.35f); light.Reach = 4; });
        site.Point("Labelling room", room).WithVolume(size.X, size.Y).Add<SpawnPointController>()
            .Object.Add<Occupied>(occupied => occupied.Lamp = lamp);
    }

    /// <summary>Lights a lamp while an enemy is in the volume on its object.</summary>
    private sealed class Occupied : Component
    {
        public SceneObject Lamp = null!;

        protected override void Frame() => Lamp.SetActive(!Object.Need<SpawnPointController>().AreaFree);
    }
}
