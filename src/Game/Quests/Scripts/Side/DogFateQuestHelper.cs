using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>Marina at her camp, while the AGR decides about her dog and while he is walked home. The volume is where his way ends.</summary>
public sealed class DogFateQuestHelper : StageScript
{
    public const string MESSAGE_MARINA_QUESTS = "MarinaQuests", PARAMETR_SPEAK_WITH_MARINA = "SpeakWithMarina",
        PARAMETR_RETURN_TO_MARINA = "ReturnToMarina";

    /// <summary>The quest of the decision.</summary>
    public string quest_0 = "";

    /// <summary>The quest of the way home.</summary>
    public string quest_1 = "";

    /// <summary>Once this quest is done, she no longer waits at her first place.</summary>
    public string quest = "";

    /// <summary>During the escape of this quest she is at her second place.</summary>
    public string QuestID_01 = "";

    /// <summary>What she is to be brought.</summary>
    public ItemName wanted;

    public SceneObject? FirstMarina, SecondMarina, QuestChecker;

    protected override string EscapeMessage => "Marina:Escaped";

    private QuestScriptRow Marina => On(MESSAGE_MARINA_QUESTS, PARAMETR_SPEAK_WITH_MARINA);

    protected override void Describe()
    {
        AtStart.If(Journal(quest_1).Active | Journal(quest).Active).Show(QuestChecker);
        AtStart.If(Journal(quest).Successful).Hide(FirstMarina);
        AtStart.If(Journal(QuestID_01).At("Escape")).Hide(FirstMarina).Show(SecondMarina);

        var decision = Journal(quest_0);
        Marina.Fix(quest_0, quest_1);
        Marina.If(decision.Absent).Add(quest_0).Stop();
        Marina.If(decision.At("Location", "Hearing", "EnemySpawn", "Get item")).Refuse("Quest_Popup/Side/Dog'sFate/message").Stop();
        Marina.If(decision.At("Bring Item")).If(() => QuestItems.Has([wanted]))
            .Send($"{MESSAGE_MARINA_QUESTS}:{PARAMETR_RETURN_TO_MARINA}:1").Hide(FirstMarina).Show(SecondMarina, QuestChecker).Add(quest_1).Stop();
        Marina.If(Journal(quest_1).Active).Say("Quest_Popup/Side/Dog'sFate/address");
    }
}
