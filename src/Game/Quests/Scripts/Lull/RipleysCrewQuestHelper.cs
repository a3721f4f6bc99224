using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// Captain Ripley's crew: Jack lays the table further and further east, and hands out one errand after the other. Pierre answers them.
/// Each place has only its own of these objects.
/// </summary>
public sealed class RipleysCrewQuestHelper : QuestScript
{
    public const string MESSAGE_TEAM_OF_RIPLEY = "RipleysCrew", PARAMETR_SPEAK_WITH_JACK = "SpeakWithJack", PARAMETR_RETURN_TO_JACK = "ReturnToJack",
        PARAMETR_FIND_PIERRE = "FindPierre", PARAMETR_SPEAK_WITH_PIERRE = "SpeakWithPierre";

    private const string Find = "Find the Friend", FindPierre = "Find Pierre", Return = "Return to NPC";

    /// <summary>The opening quest of the line.</summary>
    public string questInterruptedSupper = "";

    /// <summary>The quests of the crew, in their order.</summary>
    public string quest_1 = "", quest_2 = "", quest_3 = "";

    public SceneObject? letterWithJackPosition, jackCamp_RocksMedium, jackInFarCaves, letterWithJackPosition_SecondIsle, captainBody;
    public SceneObject? jack, exclamationNote, pierre, exclamationNotePierre;

    /// <summary>The note that comes with the third quest.</summary>
    public int noteIndex = 8;

    private JournalQuest Supper => Journal(questInterruptedSupper);
    private JournalQuest Captain => Journal(quest_1);
    private JournalQuest Navigator => Journal(quest_2);
    private JournalQuest Log => Journal(quest_3);

    private QuestScriptRow Jack => On(MESSAGE_TEAM_OF_RIPLEY, PARAMETR_SPEAK_WITH_JACK).If(() => jack != null);
    private QuestScriptRow Pierre => On(MESSAGE_TEAM_OF_RIPLEY, PARAMETR_SPEAK_WITH_PIERRE).If(() => exclamationNotePierre != null);

    protected override void Describe()
    {
        AtStart.If(Supper.Absent).Show(letterWithJackPosition, jackCamp_RocksMedium, letterWithJackPosition_SecondIsle);
        AtStart.If(Supper.Active).Show(jackInFarCaves);
        AtStart.If(Captain.At(Find)).Show(captainBody);
        AtStart.Wait(0).Do(SetActiveJack_SecondIsle).Do(SetActivePierre_FloodedVillage);

        TalkToJack();
        Pierre.If(Navigator.At(FindPierre)).Send(Says(PARAMETR_FIND_PIERRE, 2)).Do(SetActivePierre_FloodedVillage).Stop();
        Pierre.If(Log.At(FindPierre)).Send(Says(PARAMETR_FIND_PIERRE, 3)).Do(SetActivePierre_FloodedVillage).Stop();
    }

    private static string Says(string parameter, int value) => $"{MESSAGE_TEAM_OF_RIPLEY}:{parameter}:{value}";

    private void TalkToJack()
    {
        Jack.If(Captain.Absent).Add(quest_1).Show(captainBody).Do(SetActiveJack_SecondIsle).Stop();
        Jack.If(Captain.At(Return)).Send(Says(PARAMETR_RETURN_TO_JACK, 1)).Do(SetActiveJack_SecondIsle).Stop();
        Jack.If(Captain.Successful & Navigator.Absent).Add(quest_2).Do(SetActiveJack_SecondIsle).Stop();
        Jack.If(Navigator.At(Return)).Send(Says(PARAMETR_RETURN_TO_JACK, 2)).Do(SetActiveJack_SecondIsle).Stop();
        Jack.If(Navigator.Successful & Log.Absent).Add(quest_3).Do(() => Status.Instance?.OnNote(noteIndex)).Do(SetActiveJack_SecondIsle).Stop();
    }

    /// <summary>Shows Jack at Tollside once the radar has found him, with a mark over him while he has something to give or to take.</summary>
    private void SetActiveJack_SecondIsle()
    {
        if (jack == null || !Supper.Successful.Holds || !PlayerPrefsExtend.HasKey(GroundLocationMarkerBehaviour.RadarKey)
            || MiniQuestsController.Instance?.IsActiveEventOnLocation(SceneName.Second_Isle_Behind_the_bridge) == true) return;
        jack.SetActive(true);
        bool hasErrand = (Captain.Absent | Captain.At(Return)).Holds
            || (Captain.Successful & (Navigator.Absent | Navigator.At(Return))).Holds
            || (Navigator.Successful & Log.Absent).Holds;
        exclamationNote.OrNone()?.SetActive(hasErrand);
    }

    private void SetActivePierre_FloodedVillage()
    {
        if (exclamationNotePierre == null) return;
        var errand = Log.Present.Holds ? Log : Navigator;
        if (errand.Present.Holds) pierre.OrNone()?.SetActive((errand.Active | errand.Successful).Holds);
        exclamationNotePierre.SetActive(errand.At(FindPierre).Holds);
    }
}

/// <summary>Jack's supper on the Ridge has been found, and he runs from his visitor to lay the table elsewhere.</summary>
public sealed class InterruptedSupperQuestHelper : QuestScript
{
    public const string Key = "InterruptedSupper";

    public string QuestMessage = "", quest = "";
    public SceneObject? Letter;

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Active | Journal(quest).Successful).Hide(Letter);
        On(QuestMessage).SetFlag(Key);
    }
}

public sealed class SupperMessageActivated : QuestScript
{
    public const string RunsOff = "MOVEMENT_RUN_TO_POINT:Jack:JackExitPoint";

    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Wait(1).Send(RunsOff);
}
