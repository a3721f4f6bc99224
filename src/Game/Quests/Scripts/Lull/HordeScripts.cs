namespace Tavrel.Game.Quests;

/// <summary>Whoever comes home while the great siege is being prepared has all of its errands, also one that he has lost.</summary>
public sealed class BigHordeSubQuestsActivator : QuestScript
{
    public const string QuestId = "Main_BigHorde";

    private const float SecondsUntilGiven = 1;

    /// <summary>The ids of the errands.</summary>
    public string firstQuestt = "", secondQuest = "", thirdQuest = "";

    protected override void Describe() =>
        AtStart.If(Journal(QuestId).Active).Wait(SecondsUntilGiven).Add(firstQuestt).Add(secondQuest).Add(thirdQuest);
}

/// <summary>Jill at her stall, and Jill with her oilskins on, once she has been won over.</summary>
public sealed class HordeFourthQuestHelper : StageScript
{
    public SceneObject? FirstAdventurer, SecondAdventurer;

    protected override void Describe()
    {
        AtStart.If(Staged.Absent).DestroySelf().Stop();
        AtStart.If(Staged.Successful).DestroySelf();
        StartingAt("LocationSecond", "GiveItems").Show(FirstAdventurer).Hide(SecondAdventurer);
        On(QuestMessage).Hide(FirstAdventurer).Show(SecondAdventurer);
    }
}
