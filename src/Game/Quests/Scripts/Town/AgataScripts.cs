namespace Tavrel.Game.Quests;

/// <summary>Agata has come to Low Lull, and hands out her quests there, one after the other. A failed one she hands out again.</summary>
public sealed class AgataFloodedVillageController : AgendaScript
{
    public const string MESSAGE_AGATAFLOODED_QUESTS = "AgataFloodedQuests", PARAMETR_SPEAK_WITH_AGATAFLOODED = "SpeakWithAgataFlooded";

    private const string Reminder = "Quest_Popup/MainQuests/WhoObservesTheObservers/message", NothingLeft = "Quest_Popup/AgataHasNothing";

    /// <summary>The quest after which Agata lives here.</summary>
    public string QuestID = "";
    public SceneObject? AgataFloodedVillage;

    private QuestScriptRow Speak => On(MESSAGE_AGATAFLOODED_QUESTS, PARAMETR_SPEAK_WITH_AGATAFLOODED);

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).Successful).Show(AgataFloodedVillage);
        base.Describe();
        foreach (string id in quests)
        {
            var quest = Journal(id);
            Speak.If(quest.Absent | quest.Failed).Give(id).Stop();
            Speak.If(quest.Active & !quest.HasStepHere).Say(Reminder).Stop();
            Speak.If(quest.Active).Stop();
        }
        Speak.Say(NothingLeft);
    }
}

/// <summary>An Observer who runs when he sees the hero, and then thinks better of it.</summary>
public sealed class ObserverQuestHelper : StageScript
{
    public const string Runs = "ObserverRun", ComesBack = "ObserverDialogue";

    public SceneObject? Observer;

    protected override void Describe()
    {
        AtStart.If(Staged.Present).Do(() => Observer.OrNone()?.SetActive(Staged.At("Observer").Holds));
        On(QuestMessage).Wait(1).Send(Runs);
        On(QuestMessage).Wait(5).Send(ComesBack);
    }
}

/// <summary>The General has two sets of cameras. The second wakes when the hero has got past the first.</summary>
public sealed class KeepYourEyesOpenCameraSwitcher : StageScript
{
    public SceneObject? FirstCameras, SecondCameras;

    protected override void Describe()
    {
        StartingAt("Location", "Spawn Mobs", "FirstEnter", "SecondEnter", "Destination").Show(FirstCameras).Hide(SecondCameras);
        StartingAt("Cameras", "CamerasWest", "CamerasLift", "Observer", "Good morning", "Control room").Hide(FirstCameras).Show(SecondCameras);
        On(QuestMessage).Hide(FirstCameras).Show(SecondCameras);
    }
}

/// <summary>What goes through the hero's head when one of the seven cameras has reported him: two of the first set, five of the second.</summary>
public sealed class KeepYourEyesOpenQuestHelper : QuestScript
{
    private const string First = "Quest_Popup/MainQuests/KeepYourEyesOpen/bubble", Second = First + "_second";

    public string QuestMessage = "", SecondQuestMessage = "", ThirdQuestMessage = "", FourthQuestMessage = "", FifthQuestMessage = "",
        SixthQuestMessage = "", SeventhQuestMessage = "";

    protected override void Describe()
    {
        foreach (string message in (string[])[QuestMessage, SecondQuestMessage]) On(message).Say(First);
        foreach (string message in (string[])[ThirdQuestMessage, FourthQuestMessage, FifthQuestMessage, SixthQuestMessage, SeventhQuestMessage])
            On(message).Say(Second);
    }
}
