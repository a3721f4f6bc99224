/*
 * Places the surveyors, their Observer and a thirsty guard by the node the quest has reached when
 * the scene starts, and gives Schultz his lines. The node lists in HuntersFourthController are
 * shared by all three scripts, so a change to one list moves people and changes what is said
 * together.
 */
namespace Tavrel.Game.Quests;

/// <summary>Where the two surveyors and their Observer stand.</summary>
public sealed class HuntersFourthController : StageScript
{
    internal static readonly string[] SeekingStolz = ["LocationSecond", "FindStolz", "BreakWalls"];
    internal static readonly string[] AskingObserver = ["LocationThird", "FindObserver"];
    /// <summary>
    /// Must stay above SeekingPapers, which copies it: static fields are set in the order they are
    /// written, and a list still null would make the spread throw. Its seven nodes and the four
    /// added there make eleven.
    /// </summary>
    internal static readonly string[] UntilWater =
        ["LocationFourth", "TriggerWaves", "FirstWave", "SecondWave", "ThirdWave", "FindFirstAgr", "BringWater"];
    internal static readonly string[] SeekingPapers = [.. UntilWater, "GetFirstItems", "FindSecondAgr", "KillSecondAgr", "GetSecondItems"];

    public SceneObject? FirstSchultzRocksMedium, SecondSchultzRocksMedium, StolzRocksEasy, StolzRocksMedium, SecondStolzRocksMedium, Observer;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationFirst", "FindShults").Show(FirstSchultzRocksMedium);
        StartingAt(SeekingStolz).Show(FirstSchultzRocksMedium, StolzRocksEasy);
        StartingAt(AskingObserver).Show(FirstSchultzRocksMedium, StolzRocksMedium, Observer);
        StartingAt(SeekingPapers).Show(FirstSchultzRocksMedium, StolzRocksMedium);
        StartingAt("LocationFirstAgain", "BringDetails").Show(SecondSchultzRocksMedium, SecondStolzRocksMedium);
    }
}

/// <summary>The guard who asks for water.</summary>
public sealed class AgrHungersFourthController : StageScript
{
    public SceneObject? AGR;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt(HuntersFourthController.UntilWater).Show(AGR);
        // He can't be talked to from the moment the message comes, though the death clip starts
        // only three seconds later.
        On(QuestMessage).Do(() => Mute(Object)).Wait(3).Play(LastBreath);
    }
}

/// <summary>Stands beside Schultz: what he says between steps.</summary>
public sealed class ScientistHuntersController : QuestScript
{
    public const string MESSAGE_HUNTERSFOURTH_QUESTS = "HuntersFourth", PARAMETR_SPEAK_WITH_SCHULTZ = "SpeakWithSchultz";

    private const string Lines = "Quest_Popup/MainQuests/HuntTheHuntersFourthNew/";

    public string quest_1 = "", QuestMessage = "";

    private QuestScriptRow Schultz => On(MESSAGE_HUNTERSFOURTH_QUESTS, PARAMETR_SPEAK_WITH_SCHULTZ);

    protected override void Describe()
    {
        // Silences him through his own object, as he has no stage to manage and is not a
        // StageScript himself.
        On(QuestMessage).Do(() => StageScript.Mute(Object));
        // The two node lists have no node in common; Stop makes sure that one talk brings one line
        // even if both rows should apply.
        Schultz.If(Journal(quest_1).At(HuntersFourthController.SeekingStolz)).Say(Lines + "firstMessage").Stop();
        Schultz.If(Journal(quest_1).At([.. HuntersFourthController.AskingObserver, .. HuntersFourthController.SeekingPapers]))
            .Say(Lines + "secondMessage");
    }
}
