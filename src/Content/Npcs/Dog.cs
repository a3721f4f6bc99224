/*
 * Assembles the dog as a scene object with a body, an animator, an obstacle, sounds and a friend's
 * marker. Its clips and state machine are static, so each object from Build shares them and has
 * only its components to itself. Other code drives the animation through the machine's triggers
 * and its Moving condition.
 */
namespace Tavrel.Content.Npcs;

/// <summary>Postman, Marina's dog.</summary>
internal static class Dog
{
    private static readonly CreatureModel model = Mongrel.Model;

    private static readonly Clip stand = new()
    {
        Name = "stand", Seconds = 1.2f, Loops = true, Motion = (t, pose) => pose[Bone.Head] = 2 * MathF.Sin(t * MathF.Tau * 3), // he pants
    };

    /// <summary>
    /// The head draws back until 0.22 s and is furthest ahead at 0.35 s, just when "Hit" is raised.
    /// Move that key and that event together, or the bite lands before or after it is seen.
    /// </summary>
    private static readonly Clip bite = new()
    {
        Name = "bite", Seconds = 0.8f, Events = [(0.35f, "Hit"), (0.8f, "AttackCompleted")],
        Keys = [(0, new()), (0.22f, new() { Neck = -14, Ahead = -0.12f }), (0.35f, new() { Neck = 26, Head = -16, Ahead = 0.5f, Lift = 0.1f }),
            (0.8f, new())],
    };

    /// <summary>
    /// Attack1Trigger to Attack4Trigger: all four lead to the same Bite.
    /// </summary>
    private static readonly string[] attacks = [.. Enumerable.Range(1, 4).Select(i => $"Attack{i}Trigger")];

    /// <summary>
    /// Shake is the stand clip with an event at 0.4 s that reports the reanimation as completed.
    /// Bite and Shake lead back to Stand only, so a dog that is moving by then trots again by way
    /// of Stand.
    /// </summary>
    private static readonly StateMachine machine = new()
    {
        States = [new("Stand", stand), new("Trot", Gaits.Trot) { Speed = 1.8f }, new("Bite", bite), new("Shake", stand.With((0.4f, "ReanimateCompleted")))],
        Transitions =
        [
            new("*", "Shake", "Reanimate", 0), new("Shake", "Stand"), .. attacks.Select(trigger => new Transition("*", "Bite", trigger, 0.06f)),
            new("Bite", "Stand"), new("Stand", "Trot", "Moving"), new("Trot", "Stand", "!Moving"),
        ],
        Triggers = ["Reanimate", .. attacks],
    };

    public static SceneObject Build()
    {
        var dog = new SceneObject("Postman");
        dog.Add<Creature>(body => body.Model = model);
        dog.Add<Animator>(animator => animator.Controller = machine);
        dog.Add<NavObstacle>(obstacle => obstacle.Radius = Npc.Radius); // no longer than that, or it would bar doors
        dog.Add<MindsItsNose>();
        dog.Add<WagsItsTail>();
        dog.Add<EnemyAudioController>(audio =>
        {
            audio.atackSound = new() { clip = Audio.Clip("dog-bark"), SoundChance = 1 };
            audio.takeDamageSound = new() { clip = Audio.Clip("dog-whine"), SoundChance = 1 };
        });
        dog.Mark(MarkerKind.Friend);
        return dog;
    }
}
