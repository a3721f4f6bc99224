namespace Tavrel.Game.Quests;

/// <summary>Somebody lies in the cave until he is helped up, and is led out of it.</summary>
public sealed class RedIsForDangerCaveEntranceQuestHelper : StageScript
{
    public SceneObject? FirstNPC;

    protected override string EscapeMessage => "Survival:Escaped";

    protected override void Describe()
    {
        StartingAt("Move to the location", "Spawn Survivor", "Save survivor", "Speak").Show(FirstNPC);
        On(QuestMessage).Play("StandUp").Wait(2).Hide(FirstNPC).Send("Survival:Activated");
    }
}
