namespace Tavrel.Game.Quests;

/// <summary>On the keeper of lost property: while his things are still out, he says where.</summary>
public sealed class LostAndFoundController : QuestScript
{
    public const string MESSAGE_LOSTANDFOUND = "LostAndFound", PARAMETR_SPEAK_WITH_LOSTANDFOUND = "SpeakWithLostAndFound";

    public string quest_0 = "";

    protected override void Describe() => On(MESSAGE_LOSTANDFOUND, PARAMETR_SPEAK_WITH_LOSTANDFOUND)
        .If(Journal(quest_0).At("SecondLocation", "SpawnMobs", "FindItems")).Say("Quest_Popup/Side/LostAndFound/message");
}
