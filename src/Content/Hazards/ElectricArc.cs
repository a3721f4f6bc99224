namespace Tavrel.Content.Hazards;

/// <summary>What is seen of current: a bolt from one place to another, and its light on all around. It hurts nobody.</summary>
internal sealed class ElectricArc : Component
{
    /// <summary>A bolt reaches half its speed to both sides, so its speed is its length.</summary>
    private static readonly ParticleStyle bolt = new(new(0.42f, 0.82f, 1.25f), new(0.3f, 0.6f, 1.2f), 0.062f, 0.045f, 0.2f)
        { Shape = ParticleShape.Bolt, Spread = 0, Streak = 0.5f, Glows = true };

    private MuzzleLight light = null!;

    public static ElectricArc On(SceneObject thing) => new SceneObject("ElectricArc", thing).Add<ElectricArc>();

    public void Leap(Vector3 from, Vector3 to)
    {
        var way = to - from;
        ParticleQueue.Emit(bolt, from + way * (0.5f - bolt.Life / 2), 1, way);
        Position = Vector3.Lerp(from, to, 0.5f) + Vector3.UnitY * 0.4f;
        light.Flash();
    }

    /// <summary>Bolts follow each other closely, so that little of it is enough: fighters beside them must keep their own colours.</summary>
    protected override void Created() => light = Object.Add<MuzzleLight>(static flash =>
    {
        flash.Colour = new(0.5f, 1.7f, 3.4f);
        flash.Strength = 0.22f;
        flash.Reach = 3;
    });
}

/// <summary>The bare end of a cable in water: bolts run from it to the rim, a few at once, and then it rests.</summary>
internal sealed class LiveCable : Component
{
    public float Radius;

    private ElectricArc arc = null!;
    private float untilNext;

    protected override void Created() => arc = ElectricArc.On(Object);

    protected override void Frame()
    {
        if ((untilNext -= GameTime.Delta) > 0) return;
        untilNext = Random.Shared.NextSingle() is var rest && rest < 0.25f ? 0.4f + 2 * rest : 0.07f;
        var rim = Vector3.Transform(Vector3.UnitZ, Euler.Of(Random.Shared.NextSingle() * 360)) * (Radius * (0.6f + 0.4f * Random.Shared.NextSingle()));
        arc.Leap(Position + Vector3.UnitY * 0.2f, Position + rim + Vector3.UnitY * 0.1f);
    }
}

/// <summary>Throws bolts all round for as long as it is switched on, and for no longer than a moment.</summary>
internal sealed class Discharges : Component
{
    private const int Bolts = 9;
    private const float Seconds = 0.35f, BetweenBolts = 0.09f;

    public float Radius;

    private ElectricArc arc = null!;
    private float age, untilNext;

    protected override void Created() => arc = ElectricArc.On(Object);

    protected override void SwitchedOn()
    {
        age = untilNext = 0;
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Object.Parent!.Position) < Radius) Shocked.Touch(hero.Object);
    }

    protected override void Frame()
    {
        if ((age += GameTime.Delta) > Seconds || (untilNext -= GameTime.Delta) > 0) return;
        untilNext = BetweenBolts;
        float turn = Random.Shared.NextSingle() * 360;
        for (int i = 0; i < Bolts; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn + i * 360f / Bolts)) * (Radius * (i % 2 == 0 ? 1 : 0.7f));
            arc.Leap(Position, Position + way - Vector3.UnitY * 0.55f);
        }
    }
}
