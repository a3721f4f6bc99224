namespace Tavrel.Game.Round;

/// <summary>On what moves over the chart with a <see cref="Spot"/>: the damp keeps out of its way.</summary>
public sealed class DryTrail : Component
{
    /// <summary>Units of the sheet from one update to the next.</summary>
    private const float Step = 12;

    private Vector3 told;

    protected override void SwitchedOn() => Tell();
    protected override void SwitchedOff() => TypedBus.Send(FogEvents.UpdateFogSpots);

    protected override void LateFrame()
    {
        if (Vector3.Distance(Position, told) >= Step) Tell();
    }

    private void Tell()
    {
        told = Position;
        TypedBus.Send(FogEvents.UpdateFogSpots);
    }
}
