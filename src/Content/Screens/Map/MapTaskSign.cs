namespace Tavrel.Content.Screens;

/// <summary>A badge on the pin of a place in which, or below which, a quest's step is to be done.</summary>
internal sealed class MapTaskSign : Component, IQuestListener
{
    public BaseMapLocationConfiguration Place = null!;
    public SceneObject Badge = null!;

    public static void AddTo(LocationMarker marker, BaseMapLocationConfiguration place)
    {
        var badge = marker.Put<CustomGraphic>("Task", drawn =>
        {
            drawn.TakesPointer = false;
            drawn.Draw = static (painter, box) => painter.MapPin(box.MidX, box.MidY, 16, "star", Palette.Amber, Palette.Ink, false);
        });
        marker.Object.Add<MapTaskSign>(sign =>
        {
            sign.Place = place;
            sign.Badge = badge.Area.Place(Side.Center, -30, 22, 48, 48).Object;
        });
    }

    public void Heard(QuestMessage message) => Refresh();

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, QuestMessages.StateChanged);
        QuestBus.Listen(this, QuestMessages.Deleted);
        Refresh();
    }

    protected override void Started() => Refresh();

    protected override void SwitchedOff() => QuestBus.Leave(this);

    private static bool HasStep(SceneName scene) => QuestUtilities.HasStepIn(GameManager.Scenes.GetValueOrDefault(scene, ""))
        || IsNextPlace(scene) || HoldsStory(scene) || Atlas.Below(scene).Any(below => HasStep(below.Scene));

    /// <summary>Somebody or something there begins the next main quest.</summary>
    private static bool HoldsStory(SceneName scene) => QuestBook.Stories.Any(story =>
        story.IsOnOffer && story.Giver!.Spot.Scene == scene && story.Definition.Labels.Contains("Main"));

    private static bool IsNextPlace(SceneName scene) => QuestJournal.Instance?.ActiveQuests.SelectMany(quest => quest.Nodes)
        .Any(node => node is { State: QuestNodeState.Active, Objective: Objective objective } && objective.NextPlace == scene) == true;

    private void Refresh() => Badge.SetActive(HasStep(Place.sceneToLoad));
}
