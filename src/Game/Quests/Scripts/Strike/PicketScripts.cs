namespace Tavrel.Game.Quests;

/// <summary>The forgotten picket. Whoever leaves them on the way has to fetch them again.</summary>
public sealed class NewHopeQuestHelper : StageScript
{
    public SceneObject? Rebels;

    protected override string EscapeMessage => "Main_adv_NewHope:StopFollowMainCharacter";

    protected override void Describe()
    {
        AtStart.If(Staged.Absent).DestroySelf().Stop();
        AtStart.If(Staged.Successful).DestroySelf();
        StartingAt("Location", "FoundRebels").Show(Rebels);
        StartingAt("TakeOut Rebels").SetNode(QuestID, "LocationFirstAgain", QuestNodeState.Active);
        StartingAt("MineTakeOut").SetNode(QuestID, "LocationSecondAgain", QuestNodeState.Active);
    }
}
