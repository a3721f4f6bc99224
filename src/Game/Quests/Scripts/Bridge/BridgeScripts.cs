using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Starts the two quests that follow the fight at the bridge, each some seconds after its message.</summary>
public sealed class TheOtherSideQuestHelper : QuestScript
{
    public string QuestMessage = "", secondQuestMessage = "", ThirdQuestMessage = "", quest = "", secondQuest = "";

    protected override void Describe()
    {
        On(QuestMessage).Wait(13).Add(quest).Fix(quest);
        On(secondQuestMessage).Wait(6).Add(secondQuest).Fix(secondQuest);
        On(ThirdQuestMessage).Wait(1).Send("ActivateDiaryAndCrossing");
    }
}

/// <summary>A helper whose object is only there while the quest is under way.</summary>
public sealed class CrossingQuestHelper : QuestScript
{
    public string quest = "";

    protected override void Describe() => AtStart.If(Journal(quest).Absent | Journal(quest).Successful).DestroySelf();
}

/// <summary>Deletes a quest at a message, so that it can be given again.</summary>
public sealed class TopOfEvolutionQuestHelper : QuestScript
{
    public string QuestMessage = "", firstOptionalQuest = "";

    protected override void Describe() => On(QuestMessage).Delete(firstOptionalQuest);
}

/// <summary>The bridge can be worked on once its gap has been measured.</summary>
public sealed class BridgeRepairController : QuestScript
{
    public const string Site = "Bridge1Repair";

    public string QuestMessage = "";

    public static void ActivateBridge()
    {
        if (World.FindObject(Site) is not { } site || site.Get<CraftObject>() is not { } work) return;
        work.CanInteract = true;
        work.SpriteMarker?.SetActive(true);
        site.Get<ObjectSaverLoader>()?.Save(anyway: false);
    }

    protected override void Describe()
    {
        AtStart.If(Journal("Main_adv_Crossing").Successful).Wait(0.5f).Do(ActivateBridge);
        On(QuestMessage).Do(ActivateBridge);
    }
}

/// <summary>Once the bridge stands, three quests are dropped from the journal and one is closed.</summary>
public sealed class SergeanQuestHelper : QuestScript
{
    public string thirdQuest = "", fourthQuest = "", sixthQuest = "", seventhQuest = "";

    protected override void Describe() => AtStart.Wait(5.5f).If(() => PlayerPrefsExtend.GetInt("Bridge1Repaired") == 1)
        .Delete(thirdQuest).Delete(fourthQuest).Delete(seventhQuest).Do(() =>
        {
            if (QuestJournal.Instance?.FindQuest(sixthQuest) is { State: not QuestState.Successful } quest) quest.SetState(QuestState.Successful);
        });
}

/// <summary>If the hero comes back to the bridge before the second quest has begun, the third one is there.</summary>
public sealed class BridgeSideQuestHelper : QuestScript
{
    public string firstQuestt = "", secondQuest = "", thirdQuest = "";

    protected override void Describe() =>
        AtStart.Wait(4).If(Journal(firstQuestt).Present & Journal(secondQuest).Absent).Add(thirdQuest);
}
