/*
 * Carries out a capture in two stages. A quest message arms it through Heard, which stores the
 * destination and resets what belongs to it. Capture then disarms it, lets the hero fall through
 * the same Collapse as a death, and starts a routine that loads the destination and gets him up.
 * No corpse is made and no death is counted, since Die_Cor isn't involved.
 */
using GlobalMap;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Hero;

/// <summary>A quest can decide that the next blow knocks the hero out, and that he wakes in prison or at home.</summary>
public sealed partial class PlayerMainCharacterController : IQuestListener
{
    private const string Kidnapping = "OptionalCaptiveActivated", HospitalAmbush = "HospitalTutorialSpawnAgrs";
    private const float SecondsKnockedOut = 3;

    private bool heroCaptureEnabled;
    private SceneName captureTransferToScene;

    public void Heard(QuestMessage message)
    {
        if (message.Name == Kidnapping)
        {
            ArmCapture(SceneName.Prison);
            PlayerPrefsX.SetBool("PrisonEventActive", true);
            // The prison's saved state and its loot are dropped, so nothing from an earlier stay
            // is left in them.
            LocationSaver.ClearSave(SceneName.Prison);
            ExternalLootSaverByKey.ClearSave(PrisonLocationBehaviour.LootKey);
            PlayerPrefsExtend.SetInt("NeedClearPrisonLocationSave", 1);
        }
        else if (message.Name == HospitalAmbush)
        {
            ArmCapture(SceneName.Home);
            PlayerPrefsX.SetBool("FlagTutorial", false);
            PlayerPrefsX.SetBool("flagClothesStart", false);
        }
    }

    private void ArmCapture(SceneName scene)
    {
        heroCaptureEnabled = true;
        captureTransferToScene = scene;
        // The destination is stored as the current location on arming, before any blow has fallen.
        PlayerPrefsExtend.SetString("CurrentLocation", scene.ToString());
    }

    private void Capture()
    {
        heroCaptureEnabled = false;
        // This must come before the scene changes, while the companions can still be found in this
        // one.
        if (captureTransferToScene == SceneName.Prison) LeaveCompanions();
        Collapse();
        StartRoutine(WaitAndLoadCaptureLocation(SecondsKnockedOut));
    }

    /// <summary>Leaves the hero's companions where he was knocked out. They are there again when he comes back.</summary>
    private static void LeaveCompanions()
    {
        foreach (var companion in World.FindAll<FollowerCharacterController>())
            if (companion.IsFollowingMainCharacter) companion.StopFollowMainCharacter();
    }

    private IEnumerator<Wait> WaitAndLoadCaptureLocation(float time)
    {
        yield return Wait.RealSeconds(time);
        // Only the way home costs him his bag and what he wears. On the way to prison nothing is
        // removed here.
        if (captureTransferToScene == SceneName.Home)
        {
            InventoryManager.RemoveAllItemsInventory();
            InventoryManager.RemoveAllCurrentEquippableItems();
        }
        OpenMap.ForgetWayBack();
        GameManager.Instance?.LoadScene(captureTransferToScene.ToString());
        // He gets up half a second after the load was asked for, so he isn't seen rising where he
        // fell.
        yield return Wait.RealSeconds(0.5f);
        ragdollDie?.DisableRagdoll();
        ComeToLife();
    }
}
