namespace Tavrel.Game.Quests;

/// <summary>Agata in Bunker Nine. Whoever leaves her on the way has to go down again.</summary>
public sealed class SkeletonsInTheClosetQuestHelper : StageScript
{
    public SceneObject? agataFirst, cars;

    protected override string EscapeMessage => "Agata:Escaped";

    protected override void Describe()
    {
        AtStart.If(Staged.Absent).DestroySelf().Stop();
        AtStart.If(!Staged.Active).DestroySelf();
        StartingAt("Location Bunker", "Find Agata Bunker", "Heal Agata").Show(agataFirst, cars);
        StartingAt("Save Agata").SetNode(QuestID, "BunkerAgain", QuestNodeState.Active);
        StartingAt("Location", "Find Agata Town").Show(cars);
    }
}
