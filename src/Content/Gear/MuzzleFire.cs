namespace Tavrel.Content.Gear;

/// <summary>The fire at a muzzle. It hangs on the barrel, so that it stays at its end however the gun jumps or its owner turns.</summary>
internal sealed class MuzzleFire : Component
{
    /// <summary>It waits until somebody has seen it, but no longer than the second.</summary>
    private const float Seconds = 0.1f, AtMost = 0.4f;

    /// <summary>How brightly it glows: more of it would bleach all of its colours to one yellow.</summary>
    private const float Glow = 0.5f;

    /// <summary>A long tongue and short ones round it, white where they leave the barrel and red at their ends.</summary>
    private static readonly Model fire = new(() =>
    {
        const int Spikes = 5;
        var kit = new MeshKit().Shine(Paints.Ember, Glow);
        (float At, float Radius)[] tongue = [(0, 0.03f), (0.1f, 0.075f), (0.24f, 0.08f), (0.42f, 0.05f), (0.72f, 0)];
        for (int i = 1; i < tongue.Length; i++)
            kit.Tube(new(0, 0, tongue[i - 1].At), new(0, 0, tongue[i].At), tongue[i - 1].Radius, tongue[i].Radius, 6);
        for (int i = 0; i < Spikes; i++)
        {
            var (up, aside) = MathF.SinCos(i * MathF.Tau / Spikes);
            float length = i % 2 == 0 ? 0.3f : 0.2f;
            kit.Tube(new(0, 0, 0.04f), new(aside * length * 0.6f, up * length * 0.6f, 0.08f + length), 0.04f, 0, 4);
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
        shown = new("Fire", Object) { Layer = PhysicsQuery.HiddenLayer };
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

    private static Vector3 Heat(float away) => away < 0.2f
        ? Vector3.Lerp(Vector3.One, Paints.Flame, away / 0.2f) : Vector3.Lerp(Paints.Flame, Paints.Ember * 0.9f, MathF.Min((away - 0.2f) * 4, 1));
}
