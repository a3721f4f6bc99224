namespace Tavrel.Content.Npcs;

/// <summary>Postman: a wolf's build in small, ginger, with a red neckerchief.</summary>
internal static class Dog
{
    private static readonly CreatureModel model = new(Wolf.Model.Skeleton, () =>
    {
        var kit = Wolf.Build().Recolour(corner =>
            corner.Glow > 0 ? Paints.Charcoal * 0.4f : corner.Colour * new Vector3(1.3f, 1.02f, 0.66f) + new Vector3(0.34f, 0.2f, 0.08f));
        using (kit.On(Bone.Neck).At(new(0, 0.8f, 0.38f), new(52, 0, 0))) kit.Paint(Paints.Red)
            .Loft(8, new(0.06f, 0.54f, 0.54f), new(0.26f, 0.4f, 0.4f));
        return kit;
    }) { Size = 0.85f };

    private static readonly Clip wag = new()
    {
        Name = "wag", Seconds = 0.5f, Loops = true, Motion = (t, pose) => pose[Bone.Tail] = (50, 0, 34 * MathF.Sin(t * MathF.Tau)),
    };

    private static readonly Clip bite = new()
    {
        Name = "bite", Seconds = 0.8f, Events = [(0.35f, "Hit"), (0.8f, "AttackCompleted")],
        Keys = [(0, new()), (0.22f, new() { Neck = -14, Ahead = -0.12f }), (0.35f, new() { Neck = 26, Head = -16, Ahead = 0.5f, Lift = 0.1f }),
            (0.8f, new())],
    };

    private static readonly string[] attacks = [.. Enumerable.Range(1, 4).Select(i => $"Attack{i}Trigger")];

    private static readonly StateMachine machine = new()
    {
        States = [new("Wag", wag), new("Trot", Gaits.Trot) { Speed = 1.8f }, new("Bite", bite), new("Shake", wag.With((0.4f, "ReanimateCompleted")))],
        Transitions =
        [
            new("*", "Shake", "Reanimate", 0), new("Shake", "Wag"), .. attacks.Select(trigger => new Transition("*", "Bite", trigger, 0.06f)),
            new("Bite", "Wag"), new("Wag", "Trot", "Moving"), new("Trot", "Wag", "!Moving"),
        ],
        Triggers = ["Reanimate", .. attacks],
    };

    /// <summary>The dog, which stands and wags.</summary>
    public static SceneObject Build()
    {
        var dog = new SceneObject("Postman");
        dog.Add<Creature>(body => body.Model = model);
        dog.Add<Animator>(animator => animator.Controller = machine);
        dog.Add<NavObstacle>(obstacle => obstacle.Radius = Npc.Radius); // no longer than that, or it would bar doors
        dog.Add<MindsItsNose>();
        dog.Add<EnemyAudioController>(audio =>
        {
            audio.atackSound = new() { clip = Audio.Clip("dog-bark"), SoundChance = 1 };
            audio.takeDamageSound = new() { clip = Audio.Clip("dog-whine"), SoundChance = 1 };
        });
        dog.Mark(MarkerKind.Friend);
        return dog;
    }
}
