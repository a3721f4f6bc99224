namespace Tavrel.Content.Screens;

/// <summary>A badge on the pin of a place in which, or below which, a quest's step is to be done. That of the story is the larger and lit.</summary>
internal sealed class MapTaskSign : Component, IQuestListener
{
    public BaseMapLocationConfiguration Place = null!;
    public SceneObject Badge = null!;

    /// <summary>The story goes on there.</summary>
    public bool IsOfStory { get; private set; }

    public static void AddTo(LocationMarker marker, BaseMapLocationConfiguration place)
    {
        var badge = marker.Put<CustomGraphic>("Task", drawn => drawn.TakesPointer = false);
        marker.Object.Add<MapTaskSign>(sign =>
        {
            sign.Place = place;
            sign.Badge = badge.Area.Place(Side.Center, -30, 22, 48, 48).Object;
            badge.Draw = (painter, box) =>
            {
                if (sign.IsOfStory) painter.MapPin(box.MidX, box.MidY, 17, "star", Palette.Amber, Palette.Ink, false);
                else painter.MapPin(box.MidX, box.MidY, 13, "star", Palette.Webbing, Palette.AmberLit, false);
            };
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

    private static bool HasStep(SceneName scene, bool ofStory) =>
        QuestJournal.Instance?.ActiveQuests.Any(quest => (IsStory(quest) || !ofStory) && LeadsTo(quest, scene)) == true
        || HoldsStory(scene) || scene == StoryAhead.Place || scene == SceneName.Home && MiniQuestsController.Instance is { SendsHome: true } || Atlas.Below(scene).Any(below => HasStep(below.Scene, ofStory));

    private static bool LeadsTo(Quest quest, SceneName scene) => QuestUtilities.HasStepIn(quest, GameManager.Scenes.GetValueOrDefault(scene, ""))
        || quest.Nodes.Exists(node => node is { State: QuestNodeState.Active, Objective: Objective objective } && objective.NextPlace == scene);

    /// <summary>Somebody or something there begins the next main quest.</summary>
    private static bool HoldsStory(SceneName scene) => QuestBook.Stories.Any(story =>
        story.IsOnOffer && story.Giver!.Spot.Scene == scene && IsStory(story.Definition));

    private static bool IsStory(Quest quest) => quest.Labels.Contains("Main");

    private void Refresh()
    {
        IsOfStory = HasStep(Place.sceneToLoad, ofStory: true);
        Badge.SetActive(IsOfStory || HasStep(Place.sceneToLoad, ofStory: false));
        Badge.Need<CustomGraphic>().Redraw();
    }
}
