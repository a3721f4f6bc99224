namespace Tavrel.Content.Gear;

/// <summary>The fire at a muzzle. It hangs on the barrel, so that it stays at its end however the gun jumps or its owner turns.</summary>
internal sealed class MuzzleFire : Component
{
    /// <summary>It waits until somebody has seen it, but no longer than the second.</summary>
    private const float Seconds = 0.08f, AtMost = 0.4f;

    /// <summary>Pointed to the front and all round, and palest where it leaves the barrel.</summary>
    private static readonly Model fire = new(() =>
    {
        const int Spikes = 5;
        var kit = new MeshKit().Shine(Paints.Ember).Tube(default, new(0, 0, 0.14f), 0.035f, 0.1f).Tube(new(0, 0, 0.14f), new(0, 0, 0.62f), 0.1f, 0);
        for (int i = 0; i < Spikes; i++)
        {
            var (up, aside) = MathF.SinCos(i * MathF.Tau / Spikes);
            float length = i % 2 == 0 ? 0.27f : 0.19f;
            kit.Tube(new(0, 0, 0.08f), new(aside * length, up * length, 0.1f + length * 0.7f), 0.045f, 0, 4);
        }
        return kit.Recolour(static corner => Heat((corner.Place - new Vector3(0, 0, 0.08f)).Length()));
    }, loose: true);

    private SceneObject shown = null!;
    private float age, untilNext;
    private int seen;

    /// <summary>1 for a carbine.</summary>
    public float Size = 1;

    /// <summary>It comes by itself so many times a second; with 0, only when it is told to.</summary>
    public float Rate;

    private static int Pictures => World.System<ParticleQueue>().Pictures;

    public void Flash()
    {
        (age, seen) = (0, Pictures);
        shown.LocalAngles = new(0, 0, Random.Shared.NextSingle() * 360);
        shown.LocalScale = new(Size);
        shown.SetActive(true);
    }

    protected override void Created()
    {
        shown = new("Fire", Object);
        shown.Add<Prop>(static prop => { prop.Model = fire; prop.CastsShadow = false; });
        shown.SetActive(false);
    }

    protected override void SwitchedOn() => untilNext = 0;

    protected override void Frame()
    {
        if (shown.IsActive && (age += GameTime.Delta) > (Pictures > seen ? Seconds : AtMost)) shown.SetActive(false);
        if (Rate <= 0 || (untilNext -= GameTime.Delta) > 0) return;
        untilNext = 1 / Rate;
        Flash();
    }

    private static Vector3 Heat(float away) => away < 0.12f
        ? Vector3.Lerp(Paints.LampLight, Paints.Flame, away / 0.12f) : Vector3.Lerp(Paints.Flame, Paints.Ember, MathF.Min((away - 0.12f) * 3, 1));
}
