namespace Tavrel.Content.Tutorial;

/// <summary>The arrow beside the hero. On the map of the place, where it leads has a sign too, unless its task has put one there.</summary>
internal sealed class GuideArrow
{
    private PointerHandler? pointer;
    private SceneObject? goal;
    private MapMarker? onMap;
    private LocationExit? wayOut;
    private (string? Task, string? Thing) shown;

    public void Hide()
    {
        HideSign();
        pointer.OrNone()?.ToSwitchPointer(null);
    }

    public void LeadTo(Vector3 target, string? task)
    {
        if (pointer == null) pointer = MakePointer();
        if (task == null || task == Guide.NextChapter && StoryAhead.Giver == null) MarkOnMap(target, task);
        else HideSign();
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
        if (pointer.pathToExit is [var exit, ..]) MarkOnMap(exit.Position, task);
        else HideSign();
    }

    private static PointerHandler MakePointer() => new SceneObject("Pointer").Add<PointerHandler>(made =>
    {
        made.sprite = PointerArrow.Build(made.Object);
        if (Atlas.WayOut() is { } way)
            made.pathToExit = [WayPointsController.MakePoint("Way out", way.Position)];
        made.Object.Add<WayPointsController>(ways => ways.pointer = made);
    });

    private void HideSign()
    {
        if (onMap.OrNone() is { isActive: true } sign) sign.hide();
    }

    /// <summary>The way out to a task has the task's icon, and the name of where it leads. What belongs to no task has its own name.</summary>
    private void MarkOnMap(Vector3 place, string? task)
    {
        if (onMap == null) onMap = new SceneObject("Arrow's goal").Mark(MarkerKind.Quest, shown: false);
        onMap.Object.Position = place;
        if (onMap.isActive && shown == (task, Guide.Thing)) return;
        shown = (task, Guide.Thing);
        onMap.IsAlwaysNamed = onMap.IsFollowed = true;
        var quest = QuestJournal.Instance!.FindQuest(task ?? "");
        onMap.markerSprite = quest == null ? QuestUtilities.MainIcon : QuestUtilities.IconOf(quest);
        onMap.Caption = WayTo(quest, Passage.Of(place)?.LeadsTo);
        if (task == null) (onMap.markerSprite, onMap.Caption) = (QuestUtilities.SideIcon, Guide.Thing);
        onMap.show();
    }

    /// <param name="way">The term of where the way itself leads, which may be only the road.</param>
    private static string? WayTo(Quest? quest, string? way)
    {
        string? name = quest != null ? TrackQuestPanel.PlaceOf(quest) : QuestUtilities.GetPlaceName(GameManager.Scenes[StoryAhead.Place ?? SceneName.Home]);
        if (name == null) return null;
        string own = string.IsNullOrEmpty(way) ? name : Translations.Format(way);
        return Translations.Fill(Translations.Format(own == name ? "Landmark/WayTo" : "Landmark/WayBy"), ("way", own), ("place", name));
    }
}
