namespace Tavrel.Content.Tests.Story;

/// <summary>
/// What a player is told and where he is led, in its order: his tasks as the HUD shows them, where their marks stand, the prompts of what he uses
/// and whatever is said. Read it to see whether these agree.
/// </summary>
internal sealed class Transcript(string name)
{
    /// <summary>Frames from one look to the next, and looks until the marks have followed a new task.</summary>
    private const int BetweenLooks = 6, UntilMarked = 4;

    private const float OfTheMark = 1.5f;

    private readonly Dictionary<string, string> tasks = [];
    private readonly HashSet<string> used = [];
    private readonly List<string> news = [];
    private string place = "", prompt = "", line = "", notice = "";
    private int frames, looksSinceNews;
    private bool isMarkDue;

    public void Look()
    {
        if (StoryReport.Keep == null) return;
        ListenIn();
        WatchHands();
        if (frames++ % BetweenLooks == 0) ReadTasks();
    }

    private static string Words(string text) => text.Trim().Replace("\n", " / ");

    private void ListenIn()
    {
        var view = World.FindAll<ConversationView>().Find(view => view.IsOpen);
        if (view != null && Tell(ref line, view.messageText.Text)) Write($"    {view.nameText.Text} ({view.roleText.Text}): {Words(line)}");
        if (Status.Instance?.QuestMessageText is { IsActive: true } shown && Tell(ref notice, shown.News.Text)) Write($"    ({Words(notice)})");
        if (Status.Instance?.PassingTalk is { line.IsActive: true } talk && Tell(ref line, talk.line.News.Text)) Write($"    {talk.line.Heading}: {Words(line)}");
    }

    private void WatchHands()
    {
        bool isUsing = Controls.IsHeld(GameKeys.Interact) && !Controls.IsInWindow;
        if (isUsing && prompt.Length > 0 && used.Add(prompt)) Write($"  > {prompt}");
        prompt = isUsing ? "" : Status.Instance?.UsePrompt?.Text ?? "";
    }

    private void ReadTasks()
    {
        if (LocationLoader.Instance is not { IsWorked: false, IsShown: false }) return;
        if (Tell(ref place, Scenes.Active.Name)) Write($"== {place}");
        if (isMarkDue) TellMarks();
        foreach (var quest in QuestJournal.Instance?.ActiveQuests ?? [])
        {
            // The card itself is folded away in a fight.
            string task = $"{quest.Title}: {Words($"{TrackQuestHUDController.GetDescription(quest)}\n{TrackQuestPanel.OthersOf(quest)}")} [{TrackQuestPanel.PlaceOf(quest)}]";
            if (tasks.GetValueOrDefault(quest.Id) == task) continue;
            tasks[quest.Id] = task;
            if (news.Exists(one => one.StartsWith(quest.Title))) TellNews();
            news.Add(task);
            looksSinceNews = 0;
        }
        if (news.Count > 0 && looksSinceNews++ == UntilMarked) TellNews();
    }

    private void TellNews()
    {
        foreach (string task in news) Write("* " + task);
        news.Clear();
        used.Clear();
        isMarkDue = true;
        TellMarks();
    }

    /// <summary>In a place that has just been entered they come a little later.</summary>
    private void TellMarks()
    {
        string marks = string.Join("; ", Marks());
        if (marks.Length == 0) return;
        Write("  marked: " + marks);
        isMarkDue = false;
    }

    private static IEnumerable<string> Marks()
    {
        if (!PlayerMainCharacterController.IsInPlace) return [];
        var arrow = World.Find<PointerHandler>()?.goal;
        return World.FindAll<MapMarker>().Where(mark => mark.Name == "Quest mark" && mark.Object.GetAllInChildren<Prop>().Any(sign => sign.IsActive))
            .Select(mark => At(mark.Position)).Concat(arrow == null ? [] : [$"the arrow leads to {At(arrow.Position)}"]);
    }

    private static string At(Vector3 place)
    {
        var thing = LocationSettings.Instance!.Interactables.Where(thing => Vector3.Distance(thing.Position, place) < OfTheMark)
            .MinBy(thing => Vector3.Distance(thing.Position, place));
        return $"{thing?.Prompt ?? "a spot"}, {Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position):0} m";
    }

    private static bool Tell(ref string last, string now)
    {
        if (now == last) return false;
        last = now;
        return now.Length > 0;
    }

    private void Write(string text) => StoryReport.Tell(name, text);
}
