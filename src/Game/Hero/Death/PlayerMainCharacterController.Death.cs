/*
 * Takes the hero through death and back. Die_Cor stores the death at once, as if he were to wake
 * elsewhere, and only then shows the popup. Reanimate puts back the location, transport and
 * counter that the death changed, from the fields and backup keys filled on the way down, and
 * ReanimateCompleted makes him able to act again. Ressurect is the other way out and restores none
 * of that. Collapse is shared with the capture, and ComeToLife ends all three.
 */
using GlobalMap;
using SaveToCloud;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Game.Raids;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>The hero's death, and how he comes back to life.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float DeathPush = 200, EffectSeconds = 3;
    private const int UsualPriority = 50;

    /// <summary>
    /// What the death overwrites in the stored state, remembered so that Reanimate can put it back.
    /// </summary>
    private string locationToDeath = "", currentTransportName = "";
    private LocationName locationForDie;
    private Transport currentTransport;

    public event Action? OnReanimate, OnReanimateCompleted;

    public override void Die() => StartRoutine(Die_Cor());

    public void Reanimate()
    {
        if (!IsDead || GameManager.Instance is not { } game) return;
        // Otherwise the routine that lays him down could still move him and play its animation
        // after he has risen.
        lying?.Stop();
        PlayerPrefsExtend.DeleteKey("NeedClearPrisonLocationSave");
        // Collapse has stored that he has no transport. None here means that he had none to give
        // back.
        if (currentTransport != Transport.None) game.SaveTravelTransport(currentTransport, currentTransportName);
        game.MakeHeroWhole();
        GameManager.DoRestartHeroAfterDeath = false;
        LocationManager.Instance?.DeleteHerosCorpse();
        PlayerPrefsExtend.SetString("CurrentLocation", locationToDeath);
        PlayerPrefsExtend.SetString("LocName", PlayerPrefsExtend.GetString("LocNameForeDie", "Home"));
        // ChooseWhereToWake may have deleted the number. If there was none before the death
        // either, -1 is stored now.
        if (PlayerPrefsX.GetBool("PrisonEventActive"))
            PlayerPrefsExtend.SetInt("BuildingNumberPrison", PlayerPrefsExtend.GetInt("BuildingNumberPrisonBackup", -1));
        GameManager.SetCurrentLocationName(locationForDie);
        // Takes back the one that Die_Cor added.
        OffersCondition.ChargeUnshackled--;
        if (OffersCondition.ChargeUseFirstReanimator < 0) OffersCondition.ChargeUseFirstReanimator = 1;
        // UseReanimator takes one off before it calls this, so 0 means that he has just used his
        // last.
        if (game.reanimator == 0) OffersCondition.ChargeUseLastReanimator++;
        OffersCondition.ChargeUnbreakable++;
        // Die_Cor deleted the stored inventory, so it is written again before the cloud save.
        game.SaveInventory();
        CloudSaveController.SaveGame(true);

        if (LocationSettings.Instance?.ReanimatePosition == null) FollowBody(); // or he has been put where it is safe
        Status.Instance?.HideDeathPopup();
        Rise();
        animator.SetTrigger("Reanimate");
        ShowWeapon(false);
        ReanimationGO.OrNone()?.SetActive(true);
        After(EffectSeconds, DisableReanimationEffect);
        NoiseController.Instance?.ActivateHuntEnemies();
        OnReanimate?.Invoke();
        QuestBus.Send(this, "Hero:Reanimate");
    }

    public void ReanimateCompleted()
    {
        // Reanimate leaves movementController.IsDead as it is; it is cleared only here.
        ComeToLife();
        OnReanimateCompleted?.Invoke();
    }

    public void DisableReanimationEffect() => ReanimationGO.OrNone()?.SetActive(false);

    /// <summary>The caller has healed him and taken his things, and loads the place where he wakes.</summary>
    public void Ressurect()
    {
        // Both are stopped first, so that neither the routine nor the ragdoll still holds him when
        // ComeToLife sets the animator.
        lying?.Stop();
        ragdollDie?.DisableRagdoll();
        ComeToLife();
        QuestBus.Send(this, "Hero:Ressurect");
    }

    public void DeselectAllObjects()
    {
        if (LocationSettings.Instance is not { } place) return;
        // Things that are gone have to leave the list first, because the loop reads each one's
        // Object.
        place.Interactables.RemoveAll(thing => thing == null);
        foreach (var thing in place.Interactables) thing.Object.Get<ResourceController>()?.Marked(false);
    }

    /// <summary>All that is stored changes within one frame, so that a game that ends in between never has his things twice, or nowhere.</summary>
    private IEnumerator<Wait> Die_Cor()
    {
        PlayerPrefsExtend.SetInt("DieCounts", PlayerPrefsExtend.GetInt("DieCounts") + 1);
        OffersCondition.ChargeUnshackled++;
        // Die can be called while he still has health, and he has to be at zero whatever killed
        // him.
        if (Health > 0) Health = 0;
        Collapse();
        ForgetWay();
        navAgent.Priority = 0;
        // Must come before the next line, which reports the locationToDeath that is set here.
        ChooseWhereToWake();
        GameAnaliticsManager.Instance?.location1 = locationToDeath;
        // The corpse is made while the inventory still exists; the deletion follows. Both must
        // stay above the first yield, together with the save.
        LocationManager.Instance?.CreateHeroCorpse();
        GameManager.Instance?.DeleteInventory();
        GameManager.DoRestartHeroAfterDeath = true;
        PlayerPrefsExtend.Save();
        yield return Wait.Frame;

        Status.Instance?.ShowDeathPopup();
        yield return Wait.RealSeconds(0.35f);
        CloudSaveController.SaveGame(false);
        if (GameManager.Instance is { } game)
            PendrixSDK.Instance?.TrackEvent("Death", ("deathLocation", locationToDeath), ("tier", (int)game.Tier), ("tierName", game.Tier));
        OnDeathEvent();
        QuestBus.Send(this, "Hero:Die");
    }

    /// <summary>
    /// What a death and a capture have in common. It stores nothing about where he wakes, which
    /// each caller does for itself.
    /// </summary>
    private void Collapse()
    {
        DeselectAllObjects();
        Status.Instance?.ShowEnemyTargetStat(null);
        Status.Instance?.EnemyPanel?.ShowReach(null, 1);
        DropEverything();
        movementController.IsDead = true;
        if (GameManager.Instance is { } game)
        {
            // Read before the line below clears them, or Reanimate would have nothing to restore.
            currentTransport = game.travelTransport;
            currentTransportName = game.travelTransportName;
            game.SaveTravelTransport(Transport.None, "");
        }
        GameManager.HideInventoryWindows();
        ItemWindows.Existing<CraftingWindowStandard>()?.progressContainer.CancelActiveCraftAndClearQueue(); // it would use up what lies in his boxes
        if (QuestAlertUI.Instance is not { IsVisible: true }) InterfaceSystem.Current.Focus.CloseAll(); // a talk is heard to its end
        ShowWeapon(false); // it would stand upright in a dead hand
        FallDead();
    }

    /// <summary>
    /// The first that applies wins: the blocked scene, the prison, the place of a quest's
    /// restriction, and then home. With no blocked scene, no prison event and no restriction, the
    /// result is "Home". The old values are read before they are overwritten, since Reanimate needs
    /// them.
    /// </summary>
    private void ChooseWhereToWake()
    {
        locationToDeath = PlayerPrefsExtend.GetString("CurrentLocation");
        string next = PlayerPrefsExtend.GetString("BlockedSceneName");
        if (PlayerPrefsX.GetBool("PrisonEventActive"))
        {
            // Backed up even if a blocked scene decides where he wakes, as Reanimate restores it
            // whenever the prison event is on.
            PlayerPrefsExtend.SetInt("BuildingNumberPrisonBackup", PlayerPrefsExtend.GetInt("BuildingNumberPrison", -1));
            // A blocked scene takes precedence over the prison, whose number and save then stay
            // untouched.
            if (next == "")
            {
                next = "Prison";
                PlayerPrefsExtend.DeleteKey("BuildingNumberPrison");
                PlayerPrefsExtend.SetInt("NeedClearPrisonLocationSave", 1);
            }
        }
        // Where a quest holds him, the map must let him in again.
        if (next == "") next = $"{GlobalMapHandle.Instance.Restriction?.LocationKey ?? LocationNameKey.Home}";
        PlayerPrefsExtend.SetString("CurrentLocation", next);
        PlayerPrefsExtend.SetString("LocNameForeDie", PlayerPrefsExtend.GetString("LocName", "Home"));
        PlayerPrefsExtend.SetString("LocName", "");
        // Has to be read before the next line replaces it with home.
        locationForDie = GameManager.GetCurrentLocationName(false);
        GameManager.SetCurrentLocationName(LocationName.Home);
    }

    private void ComeToLife()
    {
        movementController.IsDead = false;
        // Die_Cor lowered it to 0 for as long as he lies dead.
        navAgent.Priority = UsualPriority;
        ShowWeapon(true);
        animator.SetTrigger("InstantSwitchTrigger");
    }
}
