using Kestrin.Holdfast;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Shows an object once a quest is done.</summary>
public sealed class SimpleQuestCheck : QuestScript
{
    public string FirstQuestID = "";
    public SceneObject? questObject;

    protected override void Describe() => AtStart.If(Journal(FirstQuestID).Successful).Show(questObject);
}

/// <summary>Shows objects while a quest is active.</summary>
public sealed class SimpleQuestHelper : QuestScript
{
    public string quest = "";
    public SceneObject? questObjects;

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Absent | Journal(quest).Successful).DestroySelf();
        AtStart.If(Journal(quest).Active).Show(questObjects);
    }
}

/// <summary>Shows the letter that starts a quest.</summary>
public sealed class LetterController : QuestScript
{
    public string firstQuestt = "";
    public SceneObject? Letter;

    protected override void Describe()
    {
        AtStart.If(Journal(firstQuestt).Absent).Show(Letter);
        AtStart.If(Journal(firstQuestt).Successful).Hide(Letter);
    }
}

/// <summary>An object that exists only while the quest is active. What the place remembers of it goes with the quest.</summary>
public class EventObject : QuestScript
{
    public const string MESSAGE_ClearObjectSave = "MESSAGE_ClearObjectSave";

    public string questID = "";

    protected override void Describe()
    {
        AtStart.If(!Journal(questID).Active).Do(Forget).DestroySelf();
        On(MESSAGE_ClearObjectSave, questID).Do(Forget);
    }

    private void Forget() => Object.Get<LocationSavingObject>()?.RemoveSavedState();
}

/// <summary>Takes the container on its object out of the place for good, at either message.</summary>
public abstract class ContainerDestroyer : QuestScript
{
    public string QuestMessage = "", SecondQuestMessage = "";

    protected override void Describe()
    {
        foreach (string message in (string[])[QuestMessage, SecondQuestMessage])
            On(message).Do(() => Object.Get<ISaveable>()?.Remove()).DestroySelf();
    }
}

public sealed class SealedChestDestroyer : ContainerDestroyer;

public sealed class BagQuestDestroyer : ContainerDestroyer;

public sealed class TestTimelineActivator : QuestScript
{
    public SceneObject? timeline;

    protected override void Describe() => OnHeroEnter.Show(timeline);
}

/// <summary>A camera that wakes after a while, and reports the hero when he walks into its view.</summary>
public sealed class QuestCameraController : QuestScript
{
    public string cameraName = "";
    public float cameraActivationTime;
    public SceneObject? camera, PointLight;

    public void ActivateCamera() => camera.OrNone()?.SetActive(true);

    protected override void Describe()
    {
        AtStart.Wait(cameraActivationTime).Do(ActivateCamera);
        OnHeroEnter.Send("Triggered:" + cameraName).Show(PointLight);
    }
}

/// <summary>The turret is away while any of the quests is active.</summary>
public sealed class QuestTurretController : QuestScript
{
    public SceneObject? Turret;
    public string[] quests = [];

    protected override void Describe()
    {
        foreach (string quest in quests) AtStart.Wait(0).If(Journal(quest).Active).Hide(Turret);
    }
}

/// <summary>Reminds a hero without a radio that the quest of the radio needs one.</summary>
public sealed class QuestRadioMessage : QuestScript
{
    public string firstMessage = "";

    protected override void Describe() => AtStart.If(Journal(nameof(QuestID.Main_adv_RadioSetUp)).Active).Wait(1)
        .If(() => InventoryManager.FindItemInventory(ItemName.Resources_Radio) == null).Alert(firstMessage);
}
