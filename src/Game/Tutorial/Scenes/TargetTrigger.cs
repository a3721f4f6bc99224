using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Tutorial;

/// <summary>A container that sparkles while the hero is away from it, until it has been emptied once.</summary>
public sealed class TargetTrigger : Component, IPlayerRangeCallbacks
{
    /// <summary>A stored flag without which it is dark and shut. Empty for none.</summary>
    public string checkPPKey = "";

    /// <summary>Metres. The container can't be used from further away.</summary>
    public float range = 1;

    public bool IsLootEmpty
    {
        get => PlayerPrefsX.GetBool(Object.Name + "Empty");
        set => PlayerPrefsX.SetBool(Object.Name + "Empty", value);
    }

    public bool IsInteractable
    {
        get => Object.Need<ContainerObject>().CanInteract;
        set => Object.Need<ContainerObject>().CanInteract = value;
    }

    public bool PPKeyState
    {
        get => PlayerPrefsX.GetBool(checkPPKey);
        set => PlayerPrefsX.SetBool(checkPPKey, value);
    }

    private BoxTrigger Box => Object.Need<BoxTrigger>();

    public void HintOnTheLoot(bool state) => Object.GetInChildren<ParticleEmitter>()?.Enabled = state;

    /// <summary>Opens the target, now and after a restart.</summary>
    public void Unlock()
    {
        PPKeyState = IsInteractable = true;
        HintOnTheLoot(true);
    }

    public void PlayerIsInRange()
    {
        HintOnTheLoot(false);
        if (!IsLootEmpty && IsInteractable) LevelStartingTutorial.Instance?.PointAtUseKey();
    }

    public void PlayerIsOutRange()
    {
        HintOnTheLoot(!IsLootEmpty && (checkPPKey.Length == 0 || PPKeyState));
        if (LevelStartingTutorial.Instance != null) LevelStartingTutorial.AllCanvasArrowOff();
    }

    protected override void Started()
    {
        HintOnTheLoot(false);
        if (IsLootEmpty) Enabled = false;
        else StartRoutine(TutorialSceneCase());
    }

    protected override void SwitchedOff() => Box.OnEmpty -= OnEmptyLoot;

    private IEnumerator<Wait> TutorialSceneCase()
    {
        yield return Wait.Frame;
        Box.OnEmpty += OnEmptyLoot;
        Object.GetInChildren<TriggerRangeHandler>()?.UseRange = range;
        if (checkPPKey.Length > 0) HintOnTheLoot(IsInteractable = PPKeyState);
        else HintOnTheLoot(Object.Name != "Weapon");
    }

    private void OnEmptyLoot()
    {
        IsLootEmpty = true;
        HintOnTheLoot(false);
        Log.Detail($"===>  Loot {Object.Name} is empty");
        LevelStartingTutorial.Instance?.OnEmpptyLootEvent(Object.Name);
    }
}
