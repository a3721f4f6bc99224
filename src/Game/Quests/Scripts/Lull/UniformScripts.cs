using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Tells that the hero has come to the end of the cable.</summary>
public sealed class AriadnesThreadHelper : HeroTrigger
{
    public const string InRange = "AriadnesThread_InRange";

    protected override void HeroEntered() => QuestBus.Send(this, InRange);
}

/// <summary>Four people of the Institute, of whom one does the talking, and the container that they have lost.</summary>
public sealed class JawOfVengeanceQuestHelper : QuestScript
{
    public const string MESSAGE = "SetActive", PARAMETR_Scientists = "Scientists", PARAMETR_Container = "Container";

    public string baseQuest = "";

    /// <summary>The last one is the speaker.</summary>
    public SceneObject?[] scientist = [];
    public SceneObject? labeled_container;

    protected override void Describe()
    {
        var quest = Journal(baseQuest);
        AtStart.If(quest.Past("Location")).Show(scientist[3]);
        AtStart.If(quest.Past("FindContainer")).Show(scientist[..3]);
        AtStart.If(quest.Past("Amplifier3")).Show(labeled_container);
        AtStart.If(quest.Successful).Hide([.. scientist, labeled_container]);
        On(MESSAGE, PARAMETR_Scientists).Show(scientist[..3]);
        On(MESSAGE, PARAMETR_Container).Show(labeled_container);
    }
}

/// <summary>The man who waits for his friend, and the friend.</summary>
public sealed class SalvationOfTheLostQuestHelper : StageScript
{
    private const string Speak = "SpeakWithSalvationLost";

    public string quest_0 = "";
    public SceneObject? NPC, Body;

    protected override string EscapeMessage => "SalvationLost:Escaped";

    protected override void Describe()
    {
        AtCreation.If(Staged.Successful).DestroySelf().Stop();
        AtCreation.If(Staged.At("Heal")).Show(NPC);
        AtCreation.If(Staged.At("FindBody", "SpawnAgr", "KillKadavres", "Bury")).Show(NPC, Body);
        AtCreation.If(Staged.At("ReturnToNpc", "NpcEscaped", "SpawnStash", "FindStache", "LootStash")).Hide(NPC).Show(Body);
        On(QuestMessage).Usable(NPC);
        On("SalvationLostQuests", Speak).If(Journal(quest_0).At("SpawnAgr", "FindBody", "KillKadavres", "Bury"))
            .Say("Quest_Popup/Side/SalvationOfTheLost/message");
    }
}
