using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>
/// The pump room of the Field Laboratory, while it is flooded. How far the hero has come with it is stored until it is tight again.
/// </summary>
public sealed class ToTheBottomHelper : LaboratoryScript
{
    public const string Quest = "Event_ToTheBottom", StepKey = "Event_ToTheBottom_State";

    private const string Message = "ToTheBottom";
    private const int Flooded = 1, Open = 2, Pumped = 3;

    /// <summary>The parameter of the message at which the room is found flooded.</summary>
    public string EnableDoorMessage = "ShowDoor";

    /// <summary>The parameter of the message at which its pump starts.</summary>
    public string StartPump = "StartPump";

    /// <summary>The key of the stored step.</summary>
    public string SaveName = StepKey;

    public int KeyCard = (int)ItemName.Resources_KeyCard;

    /// <summary>What the door has on it while the quest runs.</summary>
    public SceneObject? KeyCardDoor;

    /// <summary>What it has on it at other times.</summary>
    public SceneObject? StandartDoor;
    public SceneObject? PumpConsole, Water, Crack;
    public Animator? KeyCardDoor_animator;

    private int Step
    {
        get => PlayerPrefsExtend.GetInt(SaveName);
        set => PlayerPrefsExtend.SetInt(SaveName, value);
    }

    public void AddKeyCard() => PutIntoLocker(KeyCard);

    protected override void Describe()
    {
        // A step that an earlier run of the event has left behind means nothing. During the quest it also holds for a ship that has sailed meanwhile.
        AtStart.If(!Journal(Quest).Active).Do(() => Step = 0).Stop();
        Flood(AtStart.If(() => Step >= Flooded));
        OpenDoor(AtStart.If(() => Step >= Open));
        Drain(AtStart.If(() => Step == Pumped));

        On(Message, "AddKeyCard").Do(AddKeyCard);
        Flood(On(Message, EnableDoorMessage).If(() => Step < Flooded)).Do(() => Step = Flooded);
        OpenDoor(On(NpcEvents.MESSAGE_NpcDealComplete, Quest)).Do(() => Step = Open);
        Drain(On(Message, StartPump)).Do(() => Step = Pumped);
    }

    private QuestScriptRow Flood(QuestScriptRow row) => row.Hide(StandartDoor).Show(KeyCardDoor, PumpConsole, Water, Crack).Usable(Crack, false);

    private QuestScriptRow OpenDoor(QuestScriptRow row) => row.Do(() => KeyCardDoor_animator.OrNone()?.SetBool("OpenDoor", true));

    private QuestScriptRow Drain(QuestScriptRow row) => row.Hide(Water).Show(Crack).Usable(Crack);
}
