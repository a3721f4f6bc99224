namespace Tavrel.Content.Npcs;

/// <summary>Splinters and dust fly at each stroke of somebody who works on stone.</summary>
internal sealed class ThrowsChips : Component
{
    /// <summary>Where his tool lands.</summary>
    private static readonly Vector3 ahead = new(0, 0.75f, 0.85f);

    private ParticleEmitter chips = null!, dust = null!;

    public Vector3 Stone { get; set; } = Paints.Stone;

    protected override void Created()
    {
        chips = Burst("Chips", ParticleStyle.Splinter with { From = Stone, To = Stone * 0.8f }, 7);
        dust = Burst("Dust", ParticleStyle.Dust with { From = Stone, To = Stone, SizeTo = 0.2f }, 3);
    }

    /// <summary>The clip says so.</summary>
    public void Strikes()
    {
        chips.Play();
        dust.Play();
    }

    private ParticleEmitter Burst(string name, ParticleStyle kind, int count)
    {
        var burst = Signs.Burst(Object, name, kind, count, 0);
        burst.Object.LocalPosition = ahead;
        return burst;
    }
}
