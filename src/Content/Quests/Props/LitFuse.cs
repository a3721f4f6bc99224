namespace Tavrel.Content.Quests;

/// <summary>Lies in the ring of a blast and shows that it is on its way: sparks and smoke at the charges, and ground that fills up to the ring.</summary>
internal sealed class LitFuse : Component
{
    private const float SecondsApart = 0.04f;
    private const int PuffsApart = 4;

    private static readonly ParticleStyle sparks = ParticleStyle.Spark with { SizeFrom = 0.07f, Life = 0.5f, Rise = 1.6f, Spread = 1.3f, Fall = 5 },
        smoke = ParticleStyle.Smoke with { SizeFrom = 0.1f, SizeTo = 0.34f, Life = 1.4f };

    /// <summary>Where a charge is lit, seen from its middle.</summary>
    private static readonly Vector3 clock = new(0, 0.36f, 0);

    private SceneObject filling = null!;
    private float untilSparks;
    private int bursts;

    public SceneObject[] Charges = [];

    protected override void Created()
    {
        filling = Signs.Filled(Object, "Filling");
        filling.LocalPosition = default;
        filling.SetActive(true);
    }

    protected override void SwitchedOn() => Fill();

    protected override void Frame()
    {
        Fill();
        if ((untilSparks -= GameTime.Delta) > 0) return;
        untilSparks = SecondsApart;
        bursts++;
        foreach (var charge in Charges)
        {
            ParticleQueue.Emit(sparks, charge.ToWorld(clock), 2);
            if (bursts % PuffsApart == 0) ParticleQueue.Emit(smoke, charge.ToWorld(clock));
        }
    }

    private void Fill() => filling.LocalScale = new(MathF.Max(0.01f, Object.Need<BlastArea>().Burnt));
}
