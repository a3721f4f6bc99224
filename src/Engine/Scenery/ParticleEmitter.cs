namespace Tavrel.Engine.Scenery;

/// <summary>A source of particles: a fire, a leak, the dust behind a car. It plays from the start unless told not to.</summary>
public sealed class ParticleEmitter : Component
{
    private float owed;
    private double end = double.NegativeInfinity;

    public ParticleStyle Kind { get; set; } = ParticleStyle.Smoke;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>How many particles come at once whenever it begins to play.</summary>
    public int Burst { get; set; }

    /// <summary>Speed at which those fly apart, all round, so that the middle is open at once.</summary>
    public float Outwards { get; set; }

    public float Seconds { get; set; } = 1;
    public bool Loops { get; set; } = true;
    public bool PlaysOnStart { get; set; } = true;

    /// <summary>Speed that all of them get, in the space of its object.</summary>
    public Vector3 Push { get; set; }

    /// <summary>Particles come from anywhere in a box of this size.</summary>
    public Vector3 SpawnExtent { get; set; }

    /// <summary>Switched off, it goes on playing without giving anything.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Whether it emits, or its last particles are still in the air.</summary>
    public bool IsPlaying => IsEmitting || GameTime.Now < end + Kind.Life;
    public bool IsEmitting { get; private set; }

    /// <summary>Begins to emit, with all emitters below it.</summary>
    public void Play() => Each(static one => one.StartEmitting());

    /// <summary>What is in the air stays there until its time has come.</summary>
    public void Stop() => Each(static one => one.StopEmitting());

    public void Emit(int count) => Emit(count, Position);

    /// <param name="yaw">For marks on the ground: the way they point.</param>
    public void Emit(int count, Vector3 place, float yaw = 0) =>
        ParticleQueue.Emit(Kind, place, count, Kind.Flat > 0
            ? Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)) : Vector3.Transform(Push, Object.Rotation));

    protected internal override void SwitchedOn()
    {
        if (PlaysOnStart) StartEmitting();
    }

    protected internal override void SwitchedOff() => IsEmitting = false;

    protected internal override void LateFrame()
    {
        if (!IsEmitting) return;
        if (!Loops && GameTime.Now >= end)
        {
            IsEmitting = false;
            return;
        }
        if (!Emits) return;
        for (owed += Rate * (Loops ? GameTime.SceneryDelta : GameTime.Delta); owed >= 1; owed--)
            Emit(1, SpawnExtent == default ? Position : Object.ToWorld(new(SpawnExtent.X * Side(), SpawnExtent.Y * Side(), SpawnExtent.Z * Side())));
        static float Side() => Random.Shared.NextSingle() - 0.5f;
    }

    private void StartEmitting()
    {
        IsEmitting = true;
        owed = 0;
        end = GameTime.Now + Seconds;
        if (Outwards > 0) ParticleQueue.EmitRing(Kind, Position, Kind.SizeFrom, Burst, Outwards);
        else if (Burst > 0) Emit(Burst);
    }

    private void StopEmitting()
    {
        if (IsEmitting)
        {
            IsEmitting = false;
            end = GameTime.Now;
        }
    }

    private void Each(Action<ParticleEmitter> act)
    {
        foreach (var one in Object.GetAllInChildren<ParticleEmitter>()) act(one);
    }
}
