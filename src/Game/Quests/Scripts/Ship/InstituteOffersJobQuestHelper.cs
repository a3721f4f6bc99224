/*
 * Brings door, password and hero into line with the quest's step two seconds after start, and from
 * then on answers messages. ActivateDoors does the first part and calls PlayerChangePosition for
 * the steps behind the door; the rows in Describe shut or open the door, show the password and
 * speak the announcements.
 */
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A job interview behind a door that shuts itself. Whoever comes back to it is put behind that door again.</summary>
public sealed class InstituteOffersJobQuestHelper : QuestScript
{
    private const float FloorWithin = 2;

    public string QuestID = "";
    public SceneObject? Doors, Password, QuestSpawnPosition;

    /// <summary>Shuts the door.</summary>
    public string QuestMessage = "";

    /// <summary>Opens the door.</summary>
    public string SecondQuestMessage = "";

    /// <summary>The announcements before the end, in their order.</summary>
    public string FirstTimerMessage = "";

    public string SecondTimerMessage = "", ThirdTimerMessage = "", FourthTimerMessage = "", FifthTimerMessage = "", SixthTimerMessage = "";
    public string SeventhTimerMessage = "";

    public void ActivateDoors()
    {
        var quest = Journal(QuestID);
        // Holds reads the journal at this moment, so the step counts as it is after the wait, not
        // as it was at start.
        if (quest.Absent.Holds) return;
        if (quest.Successful.Holds) Object.Destroy();
        if (quest.At("OpenDoor").Holds) Password.OrNone()?.SetActive(true);
        if (quest.At("FindContainer").Holds) Doors.OrNone()?.SetActive(false);
        if (quest.At("ReachDoorAgain", "Timer", "LarsonOpenedDoor").Holds) PlayerChangePosition();
    }

    public void PlayerChangePosition()
    {
        if (QuestSpawnPosition == null || LocationManager.Instance is { setHeroPosition: true }) return;
        var place = QuestSpawnPosition.Position;
        // Uses walkable floor found within 2 of the spawn point, or the point itself if there is
        // none.
        Traveller.Place(NavQuery.Nearest(place, FloorWithin, out var floor, NavQuery.Walkable) ? floor : place, QuestSpawnPosition);
    }

    protected override void Describe()
    {
        AtStart.Wait(2).Do(ActivateDoors);
        On(QuestMessages.StateChanged).If(Journal(QuestID).At("OpenDoor")).Show(Password);
        On(QuestMessage).Show(Doors);
        On(SecondQuestMessage).Hide(Doors);
        string[] announcements =
        [
            FirstTimerMessage, SecondTimerMessage, ThirdTimerMessage, FourthTimerMessage, FifthTimerMessage, SixthTimerMessage, SeventhTimerMessage,
        ];
        // The place in the array picks the text: ThirdTimerMessage has index 2 and says bubble_03,
        // so reordering the array would change the lines.
        foreach (var (index, message) in announcements.Index()) On(message).Say($"Quest_Popup/Side/InstituteOffersJob/bubble_0{index + 1}");
    }
}
