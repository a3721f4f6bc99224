/*
 * Holds the living particles and moves them on by one picture per Update. That first ages, moves
 * and removes the old ones, then adds rain and the bursts waiting in ParticleQueue, all through
 * Emit, which stops at the limit. The list is unordered, since a removal puts the last particle
 * into the gap.
 */
namespace Tavrel.Desktop.Scenery;

internal struct Particle
{
    public ParticleStyle Kind;
    public Vector3 Place, Speed;
    public float Age, Size, Depth, Form;
}

/// <summary>All that flies, falls, settles and ends.</summary>
internal sealed class ParticleLife
{
    public const int Limit = 2048;

    private const float LongestPicture = 0.1f;

    private readonly Random random = new(1);
    private double lastUpdate;

    public List<Particle> Alive { get; } = new(Limit);

    /// <summary>What is new comes last, so that each picture shows it, however late that is and however short its life.</summary>
    public void Update(float seconds, Vector3 focus, float rain)
    {
        // Never less than the game's own step. A long pause, or the first call, counts as 0.1
        // seconds at most unless that step is longer.
        float real = MathF.Max(seconds, (float)Math.Min(GameTime.RealNow - lastUpdate, LongestPicture));
        lastUpdate = GameTime.RealNow;
        // Runs backwards because a removal moves the last particle here, and that one has already
        // had its turn.
        for (int i = Alive.Count - 1; i >= 0; i--)
        {
            var p = Alive[i];
            // Flashes go by real time, so they still end while game time is slowed or stands
            // still.
            float own = p.Kind.IsFlash ? real : seconds;
            p.Age += own;
            if (p.Age > p.Kind.Life)
            {
                Alive[i] = Alive[^1];
                Alive.RemoveAt(Alive.Count - 1);
                continue;
            }
            if (p.Kind.Flat == 0)
            {
                // The exponential makes two half steps slow a particle as much as one whole step.
                if (p.Kind.Drag > 0) p.Speed *= MathF.Exp(-p.Kind.Drag * own);
                p.Speed.Y -= p.Kind.Fall * own;
                p.Place += p.Speed * own;
                if (p.Place.Y < 0.02f && p.Kind.Fall > 0)
                {
                    p.Place.Y = 0.02f;
                    p.Speed = default;
                    // An age equal to the life is not yet over it, so the drop is kept for this
                    // picture and goes with the next step.
                    if (p.Kind.Shape == ParticleShape.Drop) p.Age = p.Kind.Life; // it bursts
                }
            }
            Alive[i] = p;
        }
        if (rain > 0) Shower(focus, seconds, rain);
        var air = World.System<ParticleQueue>();
        air.Fill();
        for (int i = 0; i < air.Bursts.Count; i++)
        {
            var burst = air.Bursts[i];
            if (Vector3.Distance(burst.Place, focus) < 30) Emit(burst.Kind, burst.Place, burst.Count, burst.Push);
        }
        air.Taken();
    }

    private void Emit(ParticleStyle kind, Vector3 place, int count, Vector3 push = default)
    {
        for (int i = 0; i < count && Alive.Count < Limit; i++)
        {
            var spread = new Vector3(Dice(), Dice() * 0.5f, Dice()) * kind.Spread;
            if (kind.Flat > 0) spread.Y = 0;
            else if (kind.Shape == ParticleShape.Puff) spread.Y = MathF.Abs(spread.Y); // dust doesn't sink into what it is raised from
            Alive.Add(new Particle
            {
                Kind = kind, Size = SizeOf(kind), Place = place + spread * 0.25f,
                Speed = push + spread + Vector3.UnitY * kind.Rise * (1 + Dice() * 0.3f),
                Age = random.NextSingle() * 0.1f * MathF.Min(1, kind.Life), Form = random.NextSingle(),
            });
        }
    }

    /// <summary>Of what splashes, most is small and a little is large.</summary>
    private float SizeOf(ParticleStyle kind)
    {
        // The power pushes sizes down: a middling 0.5 gives about 0.56, while the range runs from
        // 0.4 to 1.3.
        if (kind.Shape == ParticleShape.Drop) return 0.4f + 0.9f * MathF.Pow(random.NextSingle(), 2.5f);
        return kind.Flat > 0 ? 1 : 1 + Dice() * 0.35f;
    }

    private float Dice() => random.NextSingle() * 2 - 1;

    private void Shower(Vector3 focus, float seconds, float strength)
    {
        // The fraction left over is a chance. At a strength of 0.125 and 1/60 second, 2.5 drops
        // are due: two are certain and a third comes half of the time.
        for (float drops = 1200 * strength * seconds; drops > random.NextSingle(); drops--)
        {
            Emit(ParticleStyle.Rain, focus + new Vector3(Dice() * 14, 7, Dice() * 14), 1, new(1.5f, 0, 0.6f));
            Emit(ParticleStyle.RainRing, focus with { Y = 0.03f } + new Vector3(Dice() * 14, 0, Dice() * 14), 1);
        }
    }
}
