using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace RaiderEventSystem;

/// <summary>Stands on the raider of the camp.</summary>
public sealed class RaiderQuestGiver_OnApplyInteraction : EventOnApplyInteraction
{
    public override void OnApply() => RaiderEventManager.Instance?.Raiders_SpeakWith();
}

/// <summary>The table on which the share is laid. It is of use from the robbery until the deal is settled.</summary>
public sealed class RaiderShareTrigger() : ServiceObject(InteractionTypeIcons.Hand_PickUp)
{
    private static bool IsDue => RaiderEventManager.Instance?.savedData is { wasEnteringOnRobberyLocation: true, wasDealWithRaidersFinished: false };

    protected override float UseRange => MaximumInteractionDistance;

    protected override void Serve()
    {
        if (IsDue) ItemWindows.Get<RaiderShareLootUI>()?.window.Show();
    }

    protected override void Frame() => CanInteract = IsDue;
}

/// <summary>Shows the ally's camp, by the name of its object, and only while the event has one.</summary>
public sealed class RaiderCampSwitcher : Component
{
    public SceneObject[] camps = [];

    internal static bool CampStands =>
        RaiderEventManager.Instance?.RaidCamp_GetStatus() is LocationStatus.needDestroyAfterAWhile or LocationStatus.needDestroy;

    protected override void Started()
    {
        foreach (var camp in camps) camp.SetActive(CampStands && camp.Name == RaiderEventManager.Instance!.GetAllyFaction().ToString());
    }
}

/// <summary>Hides what stands on the camping ground while raiders camp there.</summary>
public sealed class LarsonCampSwitcher : Component
{
    protected override void Started() => Object.SetActive(!RaiderCampSwitcher.CampStands);
}
