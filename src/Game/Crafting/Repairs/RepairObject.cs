/*
 * Links a broken object to the RepairTrigger beside it and saves how far its repair has come. The
 * first use draws a repair set, and each use then goes on to the object's TriggerBase. RepairUI
 * calls Repaired after payment, which ends interaction and saves; Load puts the same state back.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>A broken thing in a place. What its repair takes is drawn at the first use, and stays the same from then on.</summary>
public sealed class RepairObject : ResourceInteractionObject
{
    public bool IsOptionSelected;

    /// <summary>The sets that it draws from; all of them when there are none.</summary>
    public RepairOptions[] SpecificRepairOptions = [];

    public RepairObject()
    {
        interactionType = InteractionType.Interacting;
        InteractionTypeIcon = InteractionTypeIcons.Wrench_Craft;
        ObjectVerb = "Verb/Repair";
        IgnoreAuto = true;
    }

    public bool isRepaired { get; private set; }
    private RepairTrigger repairTrigger => Object.Need<RepairTrigger>();

    protected override void Used()
    {
        if (!IsOptionSelected)
        {
            repairTrigger.repairOptions = RandomOptionSelect();
            IsOptionSelected = true;
            // Saved before the window opens, so that coming back later can't draw a different set.
            Save();
        }
        Object.Need<TriggerBase>().Use();
    }

    public RepairOptions RandomOptionSelect() =>
        Chance.Of(SpecificRepairOptions.Length > 0 ? SpecificRepairOptions : Enum.GetValues<RepairOptions>());

    public override void Repaired()
    {
        DoActionsOnApplyInteraction();
        CanInteract = false;
        isRepaired = true;
        Save();
    }

    public override void Load(string? dataJson)
    {
        base.Load(dataJson);
        // With nothing saved the object stays undrawn, and its first use picks the set.
        if (string.IsNullOrEmpty(dataJson)) return;
        var record = JsonHelper.ReadRecord<Repair_DataSO>(dataJson);
        isRepaired = record.isRepaired;
        IsOptionSelected = record.isOptionSelected;
        repairTrigger.repairOptions = (RepairOptions)record.repairOptionsID;
        // CanInteract is what Repaired switches off, so a repaired thing must have it switched off
        // again here.
        if (isRepaired) CanInteract = false;
    }

    /// <summary>
    /// The set is stored as its number, so Set2 is written as 11002 and cast back in Load;
    /// renumbering the enum would change what saved objects need.
    /// </summary>
    public override string CreateSaveState() => JsonHelper.WriteRecord(Describe(
        new Repair_DataSO { isRepaired = isRepaired, repairOptionsID = (uint)repairTrigger.repairOptions, isOptionSelected = IsOptionSelected }));
}
