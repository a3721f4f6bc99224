using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>The tools that work on it.</summary>
public abstract partial class InteractionObject
{
    /// <param name="InstrumentDamage">The hit points that one blow takes from the thing.</param>
    /// <param name="InstrumentDurabilityLoss">The wear that the tool takes from one blow.</param>
    public sealed record InstrumentData(RequiredInstrument Instrument, int InstrumentDamage = 1, int InstrumentDurabilityLoss = 1);

    private InstrumentData[] instruments = [];

    /// <summary>The hero takes the first of them that he has.</summary>
    public InstrumentData[] Instruments
    {
        get => instruments;
        set
        {
            instruments = value;
            GetRequiredInstruments = Array.ConvertAll(value, data => data.Instrument);
        }
    }

    public RequiredInstrument[] GetRequiredInstruments { get; private set; } = [RequiredInstrument.None];

    public bool RequiresTool => GetRequiredInstruments is [not RequiredInstrument.None, ..];

    /// <summary>What a blow with that tool does; none for a tool that isn't listed.</summary>
    protected InstrumentData? DataOf(RequiredInstrument instrument) => Array.Find(instruments, data => data.Instrument == instrument);
}
