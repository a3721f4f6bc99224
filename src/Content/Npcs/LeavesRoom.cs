namespace Tavrel.Content.Npcs;

/// <summary>
/// Whoever turns up where the hero stands does so beside him. Whoever is led by a script is no part of the crowd, which keeps all others out of each
/// other: he steps aside for the hero, and back again.
/// </summary>
internal sealed class LeavesRoom : Component
{
    private const float ElbowRoom = 0.85f, OneStorey = 0.8f, Farthest = 1.1f, Pace = 1.2f;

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
        if (body is { Enabled: true } || legs is { Enabled: true } || CutScene.IsPlaying && !AlsoInFilms
            || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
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
