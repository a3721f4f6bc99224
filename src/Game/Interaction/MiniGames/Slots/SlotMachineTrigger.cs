using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Inventory;

/// <summary>Opens the machine's window. It pays what a machine owes whose spin was cut short by the end of the game.</summary>
public sealed class SlotMachineTrigger : Component
{
    public void ShowWindow() => OfferController.Open(SlotMachineUI.Template);

    protected override void Started() => SlotMachine.Settle();
}

/// <summary>The machine itself.</summary>
public sealed class SlotMachineInteractionObject : InteractionObject
{
    public SlotMachineTrigger tableTrigger = null!;

    public SlotMachineInteractionObject() => InteractionTypeIcon = InteractionTypeIcons.Wrench_Craft;

    protected override void Used() => tableTrigger.ShowWindow();
}
