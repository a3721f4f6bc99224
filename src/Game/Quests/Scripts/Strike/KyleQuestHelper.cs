using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Kyle under his beam, and Rid, who waits for him. One asks for word to be sent, the other for him to be fetched.</summary>
public sealed class KyleQuestHelper : QuestScript
{
    public const string MESSAGE_KYLE_QUESTS = "KyleQuests", PARAMETR_SPEAK_WITH_KYLE = "SpeakWithKyle", PARAMETR_SPEAK_WITH_RID = "SpeakWithRid",
        PARAMETR_RETURN_TO_RID = "ReturnToRid", Escaped = "KyleEscaped";

    private const string CloudTag = "DevilsBrewToxicCloud", Answer = $"{MESSAGE_KYLE_QUESTS}:{PARAMETR_RETURN_TO_RID}";

    /// <summary>The quest by whose steps he has moved.</summary>
    public string QuestID = "";

    /// <summary>The quest without which he isn't there.</summary>
    public string QuestID_1 = "";

    /// <summary>The id of what Kyle asks.</summary>
    public string quest_0 = "";

    /// <summary>The id of what Rid asks then.</summary>
    public string quest_1 = "";

    /// <summary>Terms: what Rid says when there is nothing to tell.</summary>
    public string[] messages = [];

    public SceneObject? KayleGameObject, KayleAbandonedMine, MovedKayleAbandonedMine;

    protected override void Describe()
    {
        var (word, rescue, moved) = (Journal(quest_0), Journal(quest_1), Journal(QuestID));
        AtStart.If(Journal(QuestID_1).Absent).Stop();
        AtStart.Show(KayleGameObject);
        AtStart.If(moved.At("Save Kayle", "Location Kayle", "SpeakWithKayle")).Hide(KayleAbandonedMine).Show(MovedKayleAbandonedMine);
        AtStart.If(moved.Past("Save Kayle") | moved.Successful).Hide(KayleAbandonedMine, MovedKayleAbandonedMine);

        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_KYLE).If(word.Absent | word.Failed).Give(quest_0).Stop();
        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_KYLE).If(word.Active | word.Successful)
            .Say("Quest_Popup/MainQuests/OffensiveReconnaissance/message");

        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_RID).If(word.Absent).Do(ShowBalloonMessage).Stop();
        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_RID).If(word.At("Return To Rid")).Send(Answer + ":1").Stop();
        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_RID).If(word.Successful & (rescue.Absent | rescue.Failed)).Give(quest_1).Stop();
        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_RID).If(rescue.At("Return To Rid")).Send(Answer + ":2").Stop();
        On(MESSAGE_KYLE_QUESTS, PARAMETR_SPEAK_WITH_RID).If(rescue.At("Location Kayle", "Save Kayle") | rescue.Successful).Do(ShowBalloonMessage);
    }

    protected override void VolumeEntered(Collider other)
    {
        base.VolumeEntered(other);
        if (other.Object.Tag == CloudTag) QuestBus.Send(this, Escaped);
    }

    private void ShowBalloonMessage()
    {
        if (messages.Length > 0) Status.Instance?.AddQuestMessage(Chance.Of(messages));
    }
}
