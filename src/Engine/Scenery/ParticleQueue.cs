namespace Tavrel.Engine.Scenery;

/// <summary>What flies through the air. Whoever draws the world takes it from here; without a window it comes to nothing.</summary>
public sealed class ParticleQueue : WorldSystem
{
    private const int Most = 512;

    private readonly List<Burst> bursts = [];

    public readonly record struct Burst(ParticleStyle Kind, Vector3 Place, int Count, Vector3 Push);

    public IReadOnlyList<Burst> Bursts => bursts;

    /// <summary>For what is drawn anew in each picture, where it is by then. On a slow machine several frames pass between two pictures.</summary>
    public event Action? Painting;

    /// <param name="push">Speed that all of them get, besides their own.</param>
    public static void Emit(ParticleStyle kind, Vector3 place, int count = 1, Vector3 push = default)
    {
        var air = World.System<ParticleQueue>();
        if (count > 0 && air.bursts.Count < Most) air.bursts.Add(new(kind, place, count, push));
    }

    /// <summary>Outwards along the ground, all round: what a weight throws up that comes down there.</summary>
    public static void EmitRing(ParticleStyle kind, Vector3 middle, float radius, int count, float speed)
    {
        for (int i = 0; i < count; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of((i + Random.Shared.NextSingle()) * 360 / count));
            Emit(kind, middle + way * radius, 1, way * (speed * (0.6f + 0.6f * Random.Shared.NextSingle())));
        }
    }

    /// <summary>Has all that a new picture needs in the queue.</summary>
    public void Fill() => Painting?.Invoke();

    /// <summary>Empties the queue, once the renderer has taken its particles.</summary>
    public void Taken() => bursts.Clear();
}
