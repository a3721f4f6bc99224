namespace Tavrel.Content.Npcs;

/// <summary>
/// Keeps people and the hero out of each other. Whoever appears where he stands does so beside him, and whoever is led by a script steps aside
/// for him. Before somebody at his post it is the hero who makes room.
/// </summary>
internal sealed class LeavesRoom : Component
{
    private const float ElbowRoom = 0.85f, OneStorey = 0.8f, Farthest = 1.1f, Pace = 1.2f;

    /// <summary>From the camera, whoever stands a step behind another is hidden unless he is so far to his side. The hero sees to it as he stops.</summary>
    private const float AStepBehind = 1.1f, ToTheSide = 0.6f, SecondsToSettle = 0.5f, Settling = 2;

    private NavObstacle? body;
    private NavAgent? legs;

    /// <summary>A film shows him where it wants him. One that sends him past the hero lets him step aside all the same.</summary>
    public bool AlsoInFilms { get; set; }

    /// <summary>Where he was left, and how far from where his script wants him.</summary>
    private Vector3 left, stepped;

    protected override void SwitchedOn()
    {
        if (PlayerMainCharacterController.IsArriving || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        if (Vector3.Distance(hero.Position, Position) < TalkStance.TooNear) Object.Position = TalkStance.PlaceBefore(hero.Position, Position);
    }

    protected override void Started() => (body, legs) = (Object.Get<NavObstacle>(), Object.Get<NavAgent>());

    protected override void LateFrame()
    {
        if (legs is { Enabled: true } || CutScene.IsPlaying && !AlsoInFilms || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        if (body is { Enabled: true })
        {
            if (hero.movementController is { State: BaseMovementController.CharacterState.Idle, IsSteered: false } feet
                && GameTime.Now - feet.StoppedAt < SecondsToSettle && !PlayerMainCharacterController.HasHunters && !QuestWindows.IsTalk) StandBeside(hero);
            return;
        }
        if (Vector3.DistanceSquared(Position, left) > 1e-6f) stepped = default;
        float missing = Missing(hero.Position, Position);
        if (missing != 0)
        {
            var way = Object.Right * missing;
            if ((stepped + way).Length() < Farthest && NavQuery.IsClear(Position, Position + way, out var beside)) StepTo(beside);
        }
        else if (stepped != default)
        {
            var back = Position - stepped * MathF.Min(1, Pace * GameTime.Delta / stepped.Length());
            if (Missing(hero.Position, back) == 0) StepTo(back);
        }
        left = Position;
    }

    private void StandBeside(PlayerMainCharacterController hero)
    {
        if (Camera.Main is not { Object.Right: var right }) return;
        var apart = hero.Position - Position;
        float aside = Vector3.Dot(apart, right), missing = ToTheSide - MathF.Abs(aside);
        if (missing <= 0 || MathF.Abs(apart.Y) > OneStorey || (apart with { Y = 0 } - right * aside).Length() > AStepBehind) return;
        if (aside < 0) right = -right;
        if (NavQuery.IsClear(hero.Position, hero.Position + right * missing, out _, hero.navAgent.Areas, keepsClear: true))
            hero.navAgent.Move(right * MathF.Min(missing, Settling * GameTime.Delta));
    }

    private void StepTo(Vector3 place)
    {
        stepped += place - Position;
        Object.Position = place;
    }

    /// <summary>How far to his right he would have to stand, or to his left if it is negative.</summary>
    private float Missing(Vector3 hero, Vector3 place)
    {
        var apart = place - hero;
        float ahead = Vector3.Dot(apart, Object.Forward), aside = Vector3.Dot(apart, Object.Right);
        if (MathF.Abs(ahead) >= ElbowRoom || MathF.Abs(apart.Y) > OneStorey) return 0;
        float missing = MathF.Sqrt(ElbowRoom * ElbowRoom - ahead * ahead) - MathF.Abs(aside);
        if (missing <= 0) return 0;
        return aside < 0 ? -missing : missing;
    }
}
