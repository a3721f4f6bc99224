/*
 * Keeps one bench broken until its repair is stored under uniqueName, and picks the window that a
 * use opens. Created reads the stored flag; Used then shows the RepairTrigger while the bench is
 * broken and hands over to the CraftingLayout afterwards. Repaired switches between the two and
 * stores 1.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>A bench that is found broken. Once it is repaired it opens its crafting window, also on later visits.</summary>
public sealed class AdditionalBench : InteractionObject
{
    public string uniqueName = "";

    public bool IsBroken { get; private set; }
    public override string GetInteractionIcon => GameManager.InteractionIcons[InteractionTypeIcons.Wrench_Craft];
    protected internal override string Verb => IsBroken ? "Verb/Repair" : base.Verb;
    private string RepairedKey => uniqueName + "_Repaired";

    protected override void Used()
    {
        if (IsBroken) Object.Get<RepairTrigger>()?.Show();
        else Object.Get<CraftingLayout>()?.OnTriggerUsed(PlayerManager.instance?.currentPlayer);
    }

    public override void Repaired()
    {
        IsBroken = false;
        PlayerPrefsExtend.SetInt(RepairedKey, 1);
    }

    protected override void Created()
    {
        Object.Tag = "Resource";
        interactionType = InteractionType.Interacting;
        // A bench without a RepairTrigger counts as whole, whatever is stored.
        IsBroken = Object.Get<RepairTrigger>() != null && PlayerPrefsExtend.GetInt(RepairedKey) == 0;
    }
}
