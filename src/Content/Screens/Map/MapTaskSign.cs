using System.Text.RegularExpressions;

namespace Tavrel.Content.Screens;

/// <summary>Something to be done in a place of the map, or below it.</summary>
/// <param name="Icon">That of its card on the HUD.</param>
/// <param name="Quest">The id of one that has begun.</param>
internal readonly partial record struct MapTask(string Icon, string Title, string Words, string? Quest = null)
{
    public bool IsOfStory => Icon == QuestUtilities.MainIcon;
    public bool IsFollowed => Quest != null && Quest == Guide.Followed;

    /// <summary>The story comes first.</summary>
    public static List<MapTask> In(SceneName scene)
    {
        List<MapTask> tasks = [];
        Add(scene, tasks);
        return [.. tasks.OrderByDescending(task => task.IsOfStory)];
    }

    private static void Add(SceneName scene, List<MapTask> tasks)
    {
        bool isAhead = scene == SceneName.Home && MiniQuestsController.Instance is { SendsHome: true } || scene == StoryAhead.Place;
        if (isAhead && StoryAhead.Announced is var (title, where)) tasks.Add(OfStory(title, where));
        var next = StoryAhead.Next;
        foreach (var story in QuestBook.Stories)
            if (story != next && story.IsOnOffer && story.Giver!.Spot.Scene == scene && QuestUtilities.IsOfStory(story.Definition))
                tasks.Add(OfStory(story.Definition.Title, story.Definition.Title));
        foreach (var quest in QuestJournal.Instance?.ActiveQuests ?? [])
            if (quest.Nodes.Find(node => LeadsTo(node, scene)) is { } step) tasks.Add(new(QuestUtilities.IconOf(quest), quest.Title, WordsOf(quest, step), quest.Id));
        foreach (var below in Atlas.Below(scene)) Add(below.Scene, tasks);
    }

    private static MapTask OfStory(string title, string words) => new(QuestUtilities.MainIcon, title, words);

    private static bool LeadsTo(QuestNode node, SceneName scene) => node.State == QuestNodeState.Active
        && (node.Place == GameManager.Scenes.GetValueOrDefault(scene, "") || node.Objective is Objective objective && objective.NextPlace == scene);

    /// <summary>In a sentence, without counts. What it asks for line by line follows behind it.</summary>
    private static string WordsOf(Quest quest, QuestNode step)
    {
        var tasks = TrackQuestHUDController.GetTasks(quest);
        string[] lines = (tasks.Find(task => task.Node == step) ?? tasks.LastOrDefault())?.Text.Split('\n') ?? [quest.Title];
        if (!lines[0].EndsWith(':') || lines.Length == 1) return lines[0];
        return $"{lines[0]} {string.Join(", ", lines.Skip(1).Select(static line => Translations.InSentence(Count().Replace(line, ""))).Where(static thing => thing.Length > 0))}.";
    }

    /// <summary>How many of a thing he has, and what is said behind that.</summary>
    [GeneratedRegex(@"\s*\d+/\d+.*")]
    private static partial Regex Count();
}

/// <summary>
/// A badge on the pin of a place in which, or below which, a quest's step is to be done. That of the story is the larger and lit, and has its name.
/// The one that the player follows has its name and the arrow. Others are named while their place is chosen. Where the hero is, that is written instead.
/// </summary>
internal sealed class MapTaskSign : Component, IQuestListener
{
    public BaseMapLocationConfiguration Place = null!;
    public SceneObject Badge = null!, Caption = null!;

    private MapTask task;
    private LocationMarker marker = null!;

    private MapTask? led;
    private string? followed;
    private bool wasChosen, wasHere;

    /// <summary>The story goes on there.</summary>
    public bool IsOfStory => task.IsOfStory;

    /// <summary>There lies what the player follows.</summary>
    public bool IsFollowed => led != null;

    public static void AddTo(LocationMarker marker, BaseMapLocationConfiguration place)
    {
        var badge = marker.Put<CustomGraphic>("Task", drawn => drawn.TakesPointer = false);
        marker.Object.Add<MapTaskSign>(sign =>
        {
            sign.Place = place;
            sign.Badge = badge.Area.Place(Side.Center, -30, 22, 48, 48).Object;
            sign.Caption = MapScene.Tag(marker, "TaskName", () => (sign.led ?? sign.task).Title, Palette.AmberLit, line: place.HoldsRemains ? 1 : 0);
            sign.marker = marker;
            badge.Draw = (painter, box) =>
            {
                if (sign.IsOfStory) painter.MapPin(box.MidX, box.MidY, 17, QuestUtilities.MainIcon, Palette.Amber, Palette.Ink, false);
                else painter.MapPin(box.MidX, box.MidY, 13, sign.task.Icon, Palette.Webbing, Palette.Bone, false);
                if (sign.IsFollowed) painter.MapArrow(box.Left - 4, box.MidY, 22, 90, Palette.Energy);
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

    private bool IsHeroHere => marker.location is StaticLocation { CurrentLocationMarker: { IsActiveSelf: true } };

    protected override void LateFrame()
    {
        if (followed != Guide.Followed || marker.button.IsSelected != wasChosen || IsHeroHere != wasHere) Refresh();
    }

    private void Refresh()
    {
        followed = Guide.Followed;
        (wasChosen, wasHere) = (marker.button.IsSelected, IsHeroHere);
        var tasks = MapTask.In(Place.sceneToLoad);
        task = tasks.FirstOrDefault();
        int index = tasks.FindIndex(static task => task.IsFollowed);
        led = index < 0 ? null : tasks[index];
        Badge.SetActive(task.Icon != null);
        Caption.SetActive(!wasHere && (IsOfStory || IsFollowed || wasChosen && Badge.IsActiveSelf));
        Badge.Need<CustomGraphic>().Redraw();
        Caption.Need<CustomGraphic>().Redraw();
    }
}
