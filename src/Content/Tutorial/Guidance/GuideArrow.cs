namespace Tavrel.Content.Tutorial;

/// <summary>The arrow beside the hero, and the sign of the way out on the map of the place.</summary>
internal sealed class GuideArrow
{
    private PointerHandler? pointer;
    private SceneObject? goal;
    private MapMarker? wayOnMap;
    private LocationExit? wayOut;
    private string? taskOnMap;

    public void Hide()
    {
        HideWay();
        pointer.OrNone()?.ToSwitchPointer(null);
    }

    public void LeadTo(Vector3 target, string? task)
    {
        if (pointer == null) pointer = MakePointer();
        if (task == Guide.NextChapter && StoryAhead.Giver == null) MarkWay(target, task);
        else HideWay();
        if (goal == null) goal = new SceneObject("Pointer's goal");
        goal.Position = target;
        if (pointer.goal != goal) pointer.ToSwitchPointer(goal);
    }

    /// <param name="place">The scene in which the task goes on.</param>
    public void LeadOut(string? task, string? place)
    {
        if (pointer == null) pointer = MakePointer();
        if (Atlas.WayOut(place, wayOut.OrNone()) is { } way && pointer.pathToExit is [var end, ..])
        {
            wayOut = way;
            end.Position = way.Position;
        }
        if (pointer.goal == null || pointer.goal == goal) pointer.Object.Need<WayPointsController>().ShowPointerToTarget(pointer.pathToExit);
        if (pointer.pathToExit is [var exit, ..]) MarkWay(exit.Position, task);
        else HideWay();
    }

    private static PointerHandler MakePointer() => new SceneObject("Pointer").Add<PointerHandler>(made =>
    {
        made.sprite = PointerArrow.Build(made.Object);
        if (Atlas.WayOut() is { } way)
            made.pathToExit = [WayPointsController.MakePoint("Way out", way.Position)];
        made.Object.Add<WayPointsController>(ways => ways.pointer = made);
    });

    private void HideWay()
    {
        if (wayOnMap.OrNone() is { isActive: true } shown) shown.hide();
    }

    /// <summary>On the map of the place, the way out to a task has its sign, and the name of where it leads.</summary>
    private void MarkWay(Vector3 place, string? task)
    {
        if (wayOnMap == null) wayOnMap = new SceneObject("Way to the task").Mark(MarkerKind.Quest, shown: false);
        wayOnMap.Object.Position = place;
        if (wayOnMap.isActive && task == taskOnMap) return;
        taskOnMap = task;
        wayOnMap.IsAlwaysNamed = wayOnMap.IsFollowed = true;
        var quest = QuestJournal.Instance!.FindQuest(task ?? "");
        wayOnMap.markerSprite = quest == null ? QuestUtilities.MainIcon : QuestUtilities.IconOf(quest);
        string? name = quest != null ? TrackQuestPanel.PlaceOf(quest) : QuestUtilities.GetPlaceName(GameManager.Scenes[StoryAhead.Place ?? SceneName.Home]);
        wayOnMap.Caption = name == null ? null : Translations.Fill(Translations.Format("Landmark/WayTo"), ("place", name));
        wayOnMap.show();
    }
}
