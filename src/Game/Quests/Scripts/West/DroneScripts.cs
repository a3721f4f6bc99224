/*
 * Brings the drone's objects into the scene and fits them to the counter "State", read once at the
 * start into questState. InitQuestObjects makes the copy, and later messages reach its parts
 * through View, which is null and lets them pass without effect when there is no copy. The radar
 * points report the hero over the quest bus by their object names.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The Observer's drone in Old Station. The counter "State" tells how far the hero has come with it.</summary>
public sealed class AndNeverthelessItExistsController : QuestScript
{
    public const string Id = nameof(QuestID.AndNeverthelessItExists), Objects = "QuestObject/AndNeverthelessItExists_objects";

    public SceneObject? questObjects { get; private set; }
    public int questState { get; private set; }

    protected override Listening Listens => Listening.FromStart;

    private AndNeverthelessItExistsView? View => questObjects.OrNone()?.Get<AndNeverthelessItExistsView>();

    public void InitQuestObjects(Quest quest, int state)
    {
        if (quest.State != QuestState.Active) return;
        questObjects = Catalogue.Template(Objects)?.Copy(Object);
        if (View is not { } view) return;

        if (state == 0 && quest.GetNode("ObserverSpawn") is { State: QuestNodeState.Active } meeting)
        {
            // The node is active already, so it is put out first to make the second call a real
            // change of state.
            meeting.SetState(QuestNodeState.Inactive);
            meeting.SetState(QuestNodeState.Active);
        }
        // In states 2 and 3 all the points go. In state 1 only those already scanned go: index 0
        // is hidden if "RadarScan 1" is True. In states 0 and 4 they stay as the template has
        // them.
        foreach (var (index, point) in view.RadarPoints.Index())
            if (state is 2 or 3 || state == 1 && quest.GetNode($"RadarScan {index + 1}")?.State == QuestNodeState.True) point?.SetActive(false);
        if (state is 2 or 3) AllowRepair(state == 2);
        if (state == 4) view.BrokenDrone?.SetActive(true);
        if (state <= 1 && LocationManager.Instance is { isNew: true }) AddScrewdriver();
    }

    public void AddScrewdriver() => After(1, () => HiddenItem.Put(ItemName.Trash_Screwdriver));

    protected override void Describe()
    {
        var drone = Journal(Id);
        AtStart.If(drone.Absent).Do(QuestBadSignalController.OffMiniMap).Stop();
        // The assignment is an argument, so questState is set before InitQuestObjects runs, even
        // if that returns early. Copy can be taken as present because the row above stops when the
        // quest is absent.
        AtStart.Do(() => InitQuestObjects(drone.Copy!, questState = drone.Copy!.GetCounter("State")?.Value ?? 0));
        // The test is a lambda because questState isn't known yet while Describe runs.
        AtStart.If(drone.Active).If(() => questState <= 1).Do(QuestBadSignalController.OffMiniMap);
        AtStart.If(drone.At("Screwdriver")).Wait(1).Do(() => HiddenItem.PutIfGone(ItemName.Trash_Screwdriver));

        On("DroneFounded").Do(() => AllowRepair(true));
        On("EnableRadar").Do(QuestBadSignalController.OnMiniMap);
        On("DroneRepaired").Do(() => View?.Drone.OrNone()?.Get<Animator>()?.Play("RepairedDroneFly 1"));
        // Only for a location that isn't new: in a new one InitQuestObjects puts the screwdriver
        // there itself while the state is 0 or 1.
        On(Id, "Screwdriver").If(() => LocationManager.Instance is { isNew: false }).Do(AddScrewdriver);
        On("MaterialsFound").Do(() => View?.BrokenDrone.OrNone()?.SetActive(true));
    }

    private void AllowRepair(bool isAllowed) => View?.Drone.OrNone()?.Get<InteractionObject>()?.CanInteract = isAllowed;
}

/// <summary>Stands on the set of objects that the drone's quest brings.</summary>
public sealed class AndNeverthelessItExistsView : Component
{
    public SceneObject? RadarPoint_1, RadarPoint_2, RadarPoint_3, RadarPoint_4, Drone, BrokenDrone;

    /// <summary>
    /// The order is the numbering of the "RadarScan" nodes, so it can't be changed by itself.
    /// </summary>
    public SceneObject?[] RadarPoints => [RadarPoint_1, RadarPoint_2, RadarPoint_3, RadarPoint_4];
}

/// <summary>Reports the hero when he walks in.</summary>
public sealed class AndNeverthelessItExists_RadarPoint : HeroTrigger
{
    public bool DontHide;

    protected override void HeroEntered()
    {
        // The object's name is part of the message, so renaming a point in the scene changes what
        // is reported.
        QuestBus.Send(this, "Reached:" + Object.Name);
        if (!DontHide) Object.SetActive(false);
    }
}
