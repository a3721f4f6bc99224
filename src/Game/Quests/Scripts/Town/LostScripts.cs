using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>In Port Lull lies one of the couriers, and Billy waits for the others.</summary>
public sealed class LostGhostTownController : StageScript
{
    public SceneObject? FirstBody, Billy;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationFirst", "Clock", "FirstBody", "FirstPage", "SecondPage", "ThirdPage").Show(FirstBody);
        StartingAt("SecondNpc", "SecondLocation").Show(Billy);
        On(QuestMessage).Show(Billy);
    }
}

/// <summary>The other couriers in the General, found one after the other. Billy comes along.</summary>
public sealed class LostHospitalRebelController : StageScript
{
    public string SecondQuestMessage = "", ThirdQuestMessage = "";
    public SceneObject? Billy, ThirdNPC, FourthNPC, FifthNPC;

    public void DeactivateNPC() => FifthNPC.OrNone()?.SetActive(false);

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("SecondLocation", "FindFourthNpc").Show(Billy, FourthNPC);
        StartingAt("FindThirdNpc", "BringFirstAid").Show(Billy, ThirdNPC);
        StartingAt("FindFifthNpc", "KillAgrs").Show(Billy, FifthNPC);
        StartingAt("Hobbs", "KillRebel", "LastPart").Show(Billy);
        On(QuestMessage).Show(FifthNPC);
        On(SecondQuestMessage).Show(ThirdNPC);
        On(ThirdQuestMessage).Do(DeactivateNPC);
    }
}

/// <summary>The courier in the ward. Once he has his bandage he can be spoken to, for what it is worth.</summary>
public sealed class LostRebelController : QuestScript
{
    public const string MESSAGE_LOST_QUESTS = "LostQuests", PARAMETR_SPEAK_WITH_FIRSTREBEL = "SpeakWithFirstRebel";

    private const string Mumble = "Quest_Popup/MainQuests/Lost/WoundedRebelMessage";

    public string quest_1 = "", QuestMessage = "";

    protected override void Describe()
    {
        On(QuestMessage).Do(() =>
        {
            Object.Get<NPC_BarObject>()?.Enabled = false;
            Object.Get<NPC_InteractionObject>()?.CanInteract = true;
        });
        On(MESSAGE_LOST_QUESTS, PARAMETR_SPEAK_WITH_FIRSTREBEL).If(Journal(quest_1).At("FindFifthNpc")).Say(Mumble);
    }
}
