using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Raids;

/// <param name="InstrumentDurabilityLoss">The wear of one blow; it may be a fraction.</param>
public sealed record InstrumentDataFloat(RequiredInstrument Instrument, float InstrumentDamage, float InstrumentDurabilityLoss);

/// <summary>Breaks after so many blows with any of its tools, and makes noise when it does. Blows are not remembered.</summary>
public abstract class RaidBreakableObject : RaidEmptyObject
{
    private const int ParticlesOfABlow = 10;

    public InstrumentDataFloat[] InstrumentsFloat = [];
    public int HitCount = 5, Noise;
    public ParticleStyle? ParticleObject;
    public SoundClip? SoundHit, SoundDestruct;

    public bool IsBroken { get; private set; }

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 0;
        if (IsBroken) return;
        if (Array.Find(InstrumentsFloat, row => row.Instrument == instrument) is { } tool)
            instrumentDurabilityLoss = AxeDamageDistributorBehaviour.Instance.SaveDamageAndReturnInt(instrument, tool.InstrumentDurabilityLoss);
        if (ParticleObject is { } chips) ParticleQueue.Emit(chips, Position + Vector3.UnitY, ParticlesOfABlow, Vector3.UnitY);
        SoundSource.PlayAt(SoundHit, Position);
        Struck();
        if (--HitCount >= 1) return;
        NoiseController.Instance?.IncreasedNoiseLevel(Noise);
        SoundSource.PlayAt(SoundDestruct, Position);
        Object.Get<BuildingController>()?.PlayDesoroyingAnim();
        MarkBroken();
        GiveWay();
    }

    /// <summary>Breaks the object as if that had happened while the hero was away. Its ruin stays.</summary>
    public virtual void Wreck()
    {
        if (IsBroken) return;
        MarkBroken();
        Save();
    }

    protected virtual void Struck() { }

    /// <summary>After the last blow.</summary>
    protected abstract void GiveWay();

    protected virtual void MarkBroken()
    {
        IsBroken = true;
        CanInteract = false;
        Object.Get<ResourceController>()?.SetOff();
    }

    protected override void Created() =>
        Instruments = Array.ConvertAll(InstrumentsFloat, row =>
            new InstrumentData(row.Instrument, (int)row.InstrumentDamage, (int)row.InstrumentDurabilityLoss));

    protected override void Started()
    {
        if (IsBroken) Object.Get<BuildingController>()?.ShowDestroyedModel();
        Register();
        base.Started();
    }
}
