/*
 * Runs two revenge clocks of one hour each, kept in savedData, and carries out what follows when
 * they end. A theft takes two steps: Raiders_StealBy or Survivor_StealItems only sets a saved
 * flag, and the matching TryShowStolenItems method carries it out and shows it once the home is
 * loaded. The status methods tell which step is next. Showing a theft or paying the survivor calls
 * TryToFinishCurrentRaidEvent, which may replace savedData, so whatever is needed from the record
 * must be read before.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Raids;

namespace RaiderEventSystem;

/// <summary>The two revenges: the ally's for a refused share, the survivor's for the robbery. A theft is noted when due, and done at home.</summary>
public sealed partial class RaiderEventManager
{
    /// <summary>
    /// Means something only once timeStartRaidersRevenge is set. With a start of 1000, 600 seconds
    /// are left at 4000, and at 4600 the result is 0, which counts as due.
    /// </summary>
    public long Raiders_GetTimeToRevenge() => savedData.timeStartRaidersRevenge + TIME_TO_RAID_REVENGE - timeNow;

    public StealStatus Raiders_GetStealStatus()
    {
        if (!savedData.needStartRaidersRevenge || savedData.timeStartRaidersRevenge == 0) return StealStatus.dontNeedToSteal;
        if (savedData.wasThereRaidersSteal) return StealStatus.wasASteal;
        if (Raiders_GetTimeToRevenge() < 1) return StealStatus.needToSteal;
        return StealStatus.needToStealAfterAWhile;
    }

    public bool Raiders_NeedAttackAtHomeAfterAWhile() =>
        savedData.timeStartRaidersRevenge != 0 && !savedData.wasThereRaidersAttack && Raiders_GetTimeToRevenge() > 0;

    public void Raiders_AttackAtHome()
    {
        DebugLog("Атакован рейдерами рейдерами");
        // Saved before the attackers appear, so a reload during the fight finds IsAttackAhead
        // false and starts no second attack.
        savedData.wasThereRaidersAttack = true;
        Save();
        Status.Instance?.HideBuildingMode(); // there he would see neither them nor his health
        LocationManager.Instance?.GenerateDynamicObjects(RaiderFactionHelper.GetSettingsForHomeAttack(savedData.allyFaction));
        World.Find<AlarmBellObject>()?.Ring();
        Say("Attack");
    }

    public void Raiders_StealBy()
    {
        DebugLog("ограблен рейдерами");
        savedData.wasThereRaidersSteal = true;
        Save();
    }

    public bool Raiders_TryShowStolenItems()
    {
        // IsAtHome comes last because it logs an error away from home; so it is asked only when a
        // theft is waiting to be shown.
        if (!savedData.wasThereRaidersSteal || savedData.wereShownItemsStolenByRaiders || !IsAtHome()) return false;
        savedData.wereShownItemsStolenByRaiders = true;
        // Reads the faction before the next call, which may put an empty record in place of this
        // one.
        StealAndShowItemsBy(savedData.allyFaction, "Raiders/Advice/Ally");
        TryToFinishCurrentRaidEvent();
        return true;
    }

    public bool Survivor_NeedStartRevenge() =>
        savedData is { timeStartSurvivorRevenge: 0, wasEnteringOnRobberyLocation: true, wasPayedToSurvivor: false };

    public void Survivor_StartRevenge()
    {
        // The hour starts before the demand is opened, so it runs even if no popup comes up. The
        // result of Survivor_PayTo decides whether the popup closes.
        savedData.timeStartSurvivorRevenge = timeNow;
        RaiderNoticePopup.Open(RaiderNoticePopup.Survivor, savedData.enemyFaction, RaiderFactionHelper.GetFactionNameKey(savedData.enemyFaction),
            RaiderFactionHelper.GetNotificationKey(savedData.allyFaction))?.Asks(Survivor_PayTo);
        Save();
    }

    /// <summary>
    /// With no GameManager the comparison with null is false.
    /// </summary>
    public bool Survivor_EnoughGoldForPayTo() => GameManager.Instance?.gold >= PRICE_FOR_SURVIVOUR;

    /// <returns>False when he lacks the gold; he is shown then how to get it.</returns>
    public bool Survivor_PayTo()
    {
        if (!Survivor_EnoughGoldForPayTo())
        {
            Store.OfferCoins("Map");
            return false;
        }
        DebugLog("Откупился от выжившего");
        savedData.timeStartSurvivorRevenge = 0;
        savedData.wasPayedToSurvivor = true;
        savedData.wasThereSurvivorSteal = false; // the hour may have run out while his demand was open
        TryToFinishCurrentRaidEvent();
        GameManager.Instance!.SpendGold(PRICE_FOR_SURVIVOUR);
        return true;
    }

    public StealStatus Survivor_GetStealStatus()
    {
        if (savedData.wasThereSurvivorSteal) return StealStatus.wasASteal;
        if (savedData.timeStartSurvivorRevenge == 0 || savedData.wasPayedToSurvivor) return StealStatus.dontNeedToSteal;
        // A start of 1000 gives needToStealAfterAWhile up to 4599 and needToSteal from 4600 on.
        if (timeNow >= savedData.timeStartSurvivorRevenge + TIME_TO_SURVIVOR_REVENGE) return StealStatus.needToSteal;
        return StealStatus.needToStealAfterAWhile;
    }

    public void Survivor_StealItems()
    {
        DebugLog("ограблен Выжившим");
        savedData.wasThereSurvivorSteal = true;
        Save();
    }

    public bool Survivor_TryShowStolenItems()
    {
        if (!savedData.wasThereSurvivorSteal || savedData.wereShownItemsStolenBySurvivor || !IsAtHome()) return false;
        DebugLog("Показаны предметы, которые украил выживший");
        savedData.wereShownItemsStolenBySurvivor = true;
        StealAndShowItemsBy(savedData.enemyFaction, "Raiders/Advice/Survivor");
        TryToFinishCurrentRaidEvent();
        return true;
    }

    private static bool IsAtHome()
    {
        if (BuildingAssistant.Instance == null) Log.Error("BuildingAssistant.Instance is null");
        return BuildingAssistant.Instance != null;
    }

    /// <param name="advice">The term that says what would have prevented it.</param>
    private static void StealAndShowItemsBy(RaidFactions faction, string advice)
    {
        string header = RaiderFactionHelper.GetWereAttackedByKey(faction);
        // With the jammer on, RunRaiderAttack isn't called and nothing is taken, yet the callers
        // have already marked the theft as shown, so it doesn't come again.
        if (EventsReturnStolenController.isJammerActive)
            RaiderNoticePopup.Open(RaiderNoticePopup.Jammer, faction, header, RaiderFactionHelper.GetJammerProtectionKey(faction));
        else
            RaiderStealItemsPopup.Open(header, DropItemsHelper.DropFrom(BuildingAssistant.Instance!.RunRaiderAttack(), DropItemsScheme.raiders),
                advice);
    }

    private void WatchForAttack()
    {
        DebugLog("Запущен таймер, скоро придут нас атаковать рейдеры");
        Watch(SceneName.Home, waits: () => IsAttackAhead() && Raiders_GetTimeToRevenge() > 0, isDue: IsAttackAhead, Raiders_AttackAtHome);

        // Read anew from savedData at each call, so a watch that is still running sees a flag that
        // has changed since.
        bool IsAttackAhead() => savedData.needStartRaidersRevenge && !savedData.wasThereRaidersAttack;
    }
}
