using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>A dying man who wants his phone. When he has heard it he dies, and leaves a key.</summary>
public sealed class LastWishQuestHelper : StageScript
{
    public const string MESSAGE_LASTWISH_QUESTS = "LastWishQuests", PARAMETR_SPEAK_WITH_LASTWISH = "SpeakWithLastWish",
        PARAMETR_RETURN_TO_LASTWISH = "ReturnToLastWish", NotYet = "Quest_Popup/Side/Last_Wish/message";

    public string quest_0 = "";

    /// <summary>What he is to be brought.</summary>
    public ItemName wanted;

    public SceneObject? NPC, Loot, Letter;

    private QuestScriptRow Talk => On(MESSAGE_LASTWISH_QUESTS, PARAMETR_SPEAK_WITH_LASTWISH);

    protected override void Describe()
    {
        var wish = Journal(quest_0);
        AtStart.If(!wish.Successful & !wish.At("Letter", "Kettle")).Show(NPC);
        AtStart.If(wish.At("Letter")).Show(Loot, Letter);

        Talk.Fix(quest_0);
        Talk.If(wish.Absent).Add(quest_0).Stop();
        Talk.If(wish.At("Spawn CHest", "Take phone")).Refuse(NotYet).Stop();
        Talk.If(wish.At("Bring phone")).If(() => QuestItems.Has([wanted])).Send($"{MESSAGE_LASTWISH_QUESTS}:{PARAMETR_RETURN_TO_LASTWISH}:1")
            .Do(() => Mute(NPC));

        LastMoments(On(QuestMessage), NPC).Show(Loot, Letter);
    }
}

/// <summary>Smugglers who wait for a courier, and the courier, who lies wounded in another house. The volume is where his way ends.</summary>
public sealed class CourierJobController : StageScript
{
    public const string GotUp = "SmugglerCourierJob:GotUp", Escaped = "SmugglerCourierJob:Escaped";

    public SceneObject? Smugglers, SmugglerWounded;

    protected override string EscapeMessage => Escaped;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("Location", "FindFirstSmugglers").Show(Smugglers);
        StartingAt("FindSecondHouse", "FindSecondScmugglers", "Heal", "GetUp").Show(SmugglerWounded);
        On(QuestMessage).Play("dying_stand_to_idle", SmugglerWounded).Wait(1.5f).Send(GotUp);
    }
}
