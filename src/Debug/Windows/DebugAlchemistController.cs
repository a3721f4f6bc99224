/*
 * Offers the test calls of the alchemist's and medic's quest controller as a list of buttons, with
 * hardly any logic of its own: an entry either names a controller method or passes it the
 * character meant.
 */
namespace Tavrel.Debug;

/// <summary>Starts, ends and hurries the quests of the alchemist and the medic.</summary>
public sealed class DebugAlchemistController : DebugListWindow
{
    public override string Title => "Alchemist and medic";

    /// <summary>
    /// The list is empty without a controller. Otherwise the entries hold on to the instance found
    /// here, and go on calling it until they are made again; the door and the removal of enemies
    /// use static methods instead.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() => AlchimistQuestController.Instance is not { } quests ? [] :
    [
        Destructive("Forget all", quests.ClearData),
        new("Run the start check", quests.TimeToStartQuests),
        new("Start the search", quests.ForciblyStart_SearchQuest),
        new("Start the alchemist's request", () => quests.ForciblyStart_SupplyQUest(TypeCharacter.Alchemist)),
        new("Start the medic's request", () => quests.ForciblyStart_SupplyQUest(TypeCharacter.Medic)),
        new("Put the request in the bag", quests.SetQuestItemsInTheBag),
        new("Leave the alchemist 15 seconds", () => quests.Set_15secunds_Left(TypeCharacter.Alchemist)),
        new("Leave the medic 15 seconds", () => quests.Set_15secunds_Left(TypeCharacter.Medic)),
        new("Two hours later", quests.Rewind_2_Hour_Forward),
        new("Six days later", quests.Rewind_6_Day_Forward),
        new("Shut the lab's door", AlchimistQuestController.Set_DoorTrigger_On),
        new("Mark the bridge as mended", quests.SetCanRunAlchemist),
        new("Remove all enemies", AlchimistQuestController.Sweptenemy),
    ];
}
