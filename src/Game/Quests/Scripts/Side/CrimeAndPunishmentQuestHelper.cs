namespace Tavrel.Game.Quests;

/// <summary>Shows where one of the two walked on alone.</summary>
public sealed class CrimeAndPunishmentQuestHelper : QuestScript
{
    public string QuestMessage = "";
    public SceneObject? SecondTraces;

    protected override void Describe() => On(QuestMessage).Say("Quest_Popup/Side/CrimeAndPunishment/message").Show(SecondTraces);
}
