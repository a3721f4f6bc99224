using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>
/// Somebody from the Institute offers two keys on Crooked Ridge, and is gone once they are looked for. They and their container are in the Yawn.
/// </summary>
public sealed class ContainerOfDoomQuestHelper : QuestScript
{
    public const string MESSAGE = "ContainerOfDoom", PARAMETR_FOUND_KEYS = "FoundTheKeys", PARAMETR_CONTAINER_USED = "ContainerWasUsed";

    private const string FirstKey = "FoundKey1", SecondKey = "FoundKey2";

    public string quest = "";
    public SceneObject? scientist_MrBuller, laborant1, laborant2, droneContainer;
    public UseInteractionObject? container;

    /// <summary>Opens the container when its flag "x" is set.</summary>
    public Animator? animator;

    protected override Listening Listens => Listening.FromCreation;

    public void StartFlyingDrone() => animator.OrNone()?.SetBool("x", true);

    /// <summary>Tells a hero at the locked container that it needs keys.</summary>
    public void OnNeedKeysShowMessage()
    {
        if (Journal(quest).At("ToFindTheKeys").Holds)
            InventoryManager.langDatabase.collectionFull.Show("", "", Translations.Format("Quest_Popup/Side/ContainerOfDoom/06_in"));
    }

    protected override void Describe()
    {
        var keys = Journal(quest);
        QuestTest isInCave = In(SceneName.CaveEntrance2), isOnRidge = In(SceneName.LevelRocksMedium);
        AtStart.If(keys.Successful | !(isInCave | isOnRidge) | isInCave & !keys.Active).DestroySelf().Stop();

        AtStart.If(isOnRidge).Destroy(laborant1, laborant2, droneContainer).If(!keys.Active).Show(scientist_MrBuller).Stop();
        AtStart.Destroy(scientist_MrBuller);
        AtStart.If(keys.Past(FirstKey)).Destroy(laborant1);
        AtStart.If(keys.Past(SecondKey)).Destroy(laborant2);
        AtStart.Do(() => Unlock((keys.Past(FirstKey) & keys.Past(SecondKey)).Holds));

        On(MESSAGE, PARAMETR_FOUND_KEYS).Do(() => Unlock(true));
        On(MESSAGE, PARAMETR_CONTAINER_USED).Do(StartFlyingDrone).SetNode(quest, "Success", QuestNodeState.True);
    }

    private static QuestTest In(SceneName scene) => new(() => GameManager.GetActiveSceneName() == scene);

    private void Unlock(bool isOpen) => container.OrNone()?.CanInteract = isOpen;
}
