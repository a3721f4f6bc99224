using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Stands beside the spawner of a place's mini-boss, and sets its timer anew while the quest is active.</summary>
public sealed class NewBossTimerActivator : QuestScript
{
    public string QuestID = "";
    public float newTimerFloat;
    public ResourceLocationMiniBossSpawner? newBossTimer;

    public void ActivateTimer() => newBossTimer.OrNone()?.ResetBossSpawnTimer(newTimerFloat);

    protected override void Describe() =>
        AtStart.If(Journal(QuestID).Active).Do(() => Object.Get<ResourceLocationMiniBossSpawner>()?.ResetBossSpawnTimer(newTimerFloat));
}

/// <summary>A point from which a bad signal is traced, there while its node is active. Until that is true, the map has no plan.</summary>
public sealed class QuestBadSignalController : QuestScript
{
    public string questsId = "", nodeId = "", messageParam = "";
    public int messageValue;

    private string Signal => $"{questsId}:{messageParam}:{messageValue}";

    public static void OffMiniMap() => GroundLocationMarkerBehaviour.Instance?.DoNotShowInThisSession();

    public static void OnMiniMap() => GroundLocationMarkerBehaviour.Instance?.Init();

    /// <summary>As if the hero had walked in, for a point that asks for more than that.</summary>
    public void TriggerPoint()
    {
        QuestBus.Send(this, Signal);
        Object.SetActive(false);
    }

    protected override void Describe()
    {
        var quest = Journal(questsId);
        AtStart.If(quest.Active & !quest.Past(nodeId)).Do(OffMiniMap);
        AtStart.If(!(quest.Active & quest.At(nodeId))).Hide(Object);
        OnHeroEnter.Send(Signal).Hide(Object);
    }
}

/// <summary>At home: ends the quest of a quad bike that is already built, and tells the quests of a mended bridge.</summary>
public sealed class ATVQuestController : QuestScript
{
    public const string CompletedKey = "IsTrasportCompleted_ATV";

    public string FirstQuestID = "";

    protected override void Describe()
    {
        var quest = Journal(FirstQuestID);
        AtStart.If(quest.Active).If(() => PlayerPrefsX.GetBool(CompletedKey)).Do(() => quest.Copy!.SetState(QuestState.Successful));
        AtCreation.Wait(7).If(() => PlayerPrefsExtend.GetInt("Bridge1Repaired") == 1).Send("QuestBridge:Repaired");
    }
}
