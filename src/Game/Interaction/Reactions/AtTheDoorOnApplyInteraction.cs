using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>Lets the animator beside it open a hatch. Where that is a quest's repair, it is finished.</summary>
public sealed class AtTheDoorOnApplyInteraction : EventOnApplyInteraction
{
    public override void OnApply()
    {
        Object.Get<Animator>()?.SetBool("OpenDoor", true);
        Object.GetInParent<CargoShipRepairQuestHelper>()?.Finish();
    }
}
