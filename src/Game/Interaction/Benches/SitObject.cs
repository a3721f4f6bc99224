using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Interaction;

/// <summary>A seat. The hero uses it once to sit down and once to get up; in between, the radiation leaves him.</summary>
public sealed class SitObject : InteractionObject
{
    /// <summary>One number for all seats, so that two never add up.</summary>
    private const uint Regenerator = 471;

    public float RadiationRecoveryPerSecond = -1;

    /// <summary>The hero sits on it.</summary>
    public bool IsTaken { get; private set; }

    public SitObject()
    {
        interactionType = InteractionType.Sit;
        IgnoreAuto = true;
    }

    protected override void Used()
    {
        Recover(!IsTaken);
        DoActionsOnApplyInteraction();
    }

    protected override void SwitchedOff()
    {
        if (IsTaken) Recover(false);
        base.SwitchedOff();
    }

    private void Recover(bool isSeated)
    {
        IsTaken = isSeated;
        if (isSeated) HPManager.Instance?.StartRadiationRegenerator(Regenerator, RadiationRecoveryPerSecond);
        else HPManager.Instance?.StopRadiationRegenerator(Regenerator);
    }
}
