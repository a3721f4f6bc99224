namespace Tavrel.Content.Tests.Story;

/// <summary>
/// The long run. He is handed nothing: he plays what has begun, takes what is offered, and makes trips when he lacks the level for more.
/// When he stumbles, the report says so and he tries again. The game is never restarted, so whatever is stuck in it stays stuck.
/// </summary>
internal sealed class WholeStory
{
    private const int TripsALevel = 8, TriesAQuest = 3, MinutesAQuest = 120;
    private const float SecondsToNextQuest = 6;

    private readonly Playthrough game;
    private readonly Ledger ledger;
    private readonly Newcomer player;
    private readonly HashSet<string> givenUp = [], outfitted = [];

    private WholeStory(Playthrough game, Ledger ledger)
    {
        this.game = game;
        this.ledger = ledger;
        player = new(game, isCareful: true) { Ledger = ledger, Hurries = StoryReport.Hurries };
        player.Woken = player.FetchRemains;
        player.Diary.Clock = () => (float)ledger.Now;
        game.Did = player.Did;
        var last = game.Date.GetUtcNow();
        var transcript = new Transcript(StoryReport.Whole);
        game.Stepped = () =>
        {
            transcript.Look();
            var now = game.Date.GetUtcNow();
            ledger.Pass((now - last).TotalMinutes);
            last = now;
            if (ledger.Now - ledger.Open.Began > MinutesAQuest) throw new TimeoutException($"not done in {MinutesAQuest} minutes");
        };
    }

    /// <summary>The first quest of the story that is still to come, or the one by which it is earned.</summary>
    private static QuestStory? Ahead
    {
        get
        {
            var next = QuestBook.Stories.FirstOrDefault(story =>
                IsOfStory(story) && !IsDone(story) && story.Level < QuestStory.NeverByLevel && IsToCome(story));
            return next?.After is { } after && !IsDone(QuestBook.Find(after)) ? QuestBook.Find(after) : next;
        }
    }

    /// <summary>What has begun or is on offer. What is not of the story he plays once.</summary>
    private QuestStory? Next => QuestBook.Stories
        .Where(story => story is { IsEndedByDeletion: false, Running: { State: QuestState.Active } quest }
            && quest.Nodes.Exists(node => node is { State: QuestNodeState.Active, Objective: Objective }) || story.IsOnOffer && IsWithinReach(story))
        .Where(story => !IsPassedOver(story) && !givenUp.Contains(story.Id)
            && (IsOfStory(story) || !ledger.Entries.Exists(entry => entry.Quest == story.Id)))
        .OrderBy(Urgency).FirstOrDefault();

    public static void Play()
    {
        string? from = StoryReport.From;
        using var game = new Playthrough(from == null ? GameContent.FirstScene : "Home", StoryReport.Seed, story: true, onDisk: true);
        var ledger = from == null ? new() : Ledger.Read(from);
        bool isAcross = StoryPace.HasCrossed(ledger);
        if (from != null) game.LoadProgress(from, TimeSpan.FromMinutes(ledger.Now + 1));
        var run = new WholeStory(game, ledger);
        try
        {
            if (from == null) run.player.Begin();
            run.PlayOn();
        }
        finally
        {
            run.Report();
        }
        if (StoryReport.Until == null || TheOtherHalf.IsMended) run.Judge(isAcross);
    }

    private static bool IsOfStory(QuestStory story) => story.Definition.Labels.Contains("Main");

    /// <summary>He doesn't sail to a shore on which he would be alone with his boat.</summary>
    private static bool IsWithinReach(QuestStory story) =>
        TheOtherHalf.IsMended || story.Giver!.Spot.Scene is not { } scene || Atlas.IslandOf(scene) == Islands.First;

    private static bool IsDone(QuestStory? story) => story?.Running?.State == QuestState.Successful;

    private static bool IsToCome(QuestStory story) => story.Start switch
    {
        QuestStart.FirstDays => QuestSchedule.Current.StartingNewHome.Exists(option =>
            option.quest == story.Definition && option.version == QuestStory.TutorialVersion),
        QuestStart.Story or QuestStart.Giver => story.After == null || IsDone(QuestBook.Find(story.After)),
        QuestStart.Script => story.Chapter.Length > 0 && TheOtherHalf.IsMended, // the strikers hand these out
        _ => false,
    };

    /// <summary>What ends by itself when he moves on, what needs a plan from a raid, which he doesn't make, Tony's line and Jill's sales.</summary>
    private static bool IsPassedOver(QuestStory story) =>
        story.Start == QuestStart.FreshPlace || story.IsEndedByDeletion || story is Operation or TonysQuest or JillsSale;

    /// <summary>The lowest comes first.</summary>
    private static int Urgency(QuestStory story) => story switch
    {
        { Start: QuestStart.Event } => 0,
        FourWheels => 1,
        { Start: QuestStart.CraftList } => story.Level <= GameManager.Instance!.LVL ? 2 : 5,
        _ => IsOfStory(story) ? 3 : 4,
    };

    private static void Line(string id, string outcome, string rest) => StoryReport.Line(id, StoryReport.Whole, outcome, rest);

    private void PlayOn()
    {
        (string? Quest, int Level) awaited = default;
        for (int trips = 0, failures = 0; ;)
        {
            if (StoryReport.Until is { } last && QuestBook.Find(last)!.Running?.State == QuestState.Successful)
            {
                if (player.TravelTo("Home")) KeepAs("latest");
                return;
            }
            QuestStory? next = null;
            try
            {
                player.Settle();
                if (Next == null && player.IsAmongStrikers && player.IsFresh && Ahead is { } upcoming && IsHandedOut(upcoming)) Ask(upcoming);
                if (Next == null && player.TravelTo("Home")) player.Rest(SecondsToNextQuest);
                if ((next = Next) != null) Play(next);
                else if (Ahead is not { } ahead) return;
                else
                {
                    if (awaited != (awaited = (ahead.Id, GameManager.Instance!.LVL))) trips = 0;
                    next = ahead;
                    Assert.True(trips++ < (awaited.Level < ahead.Level ? TripsALevel : 2), $"it doesn't start, at level {awaited.Level}");
                    player.Prepare();
                    if (IsHandedOut(ahead)) Ask(ahead);
                    else player.Train();
                }
                failures = 0;
            }
            catch (Exception error)
            {
                string why = error.Message.Split('\n')[0];
                player.Diary.Note($"FAILED {next}: {error}");
                bool isLate = error is TimeoutException;
                if (isLate || ++failures == TriesAQuest)
                {
                    Line(next?.Id ?? "between quests", "stuck", $"{why}, at hour {ledger.Now / 60:0.0} and level {GameManager.Instance?.LVL}");
                    if (isLate || next == null || IsOfStory(next)) throw;
                    givenUp.Add(next.Id);
                    failures = 0;
                }
                else Line(next?.Id ?? "between quests", "stumbled", $"{why}, at hour {ledger.Now / 60:0.0}");
                ledger.Open.Stumbles++;
                player.GatherHimself();
            }
        }
    }

    private static bool IsHandedOut(QuestStory story) => story.Start == QuestStart.Script && story.Level <= GameManager.Instance!.LVL;

    private void Ask(QuestStory story) => player.CallOnStrikers(() => story.Running != null);

    private void Play(QuestStory story)
    {
        bool isUnderWay = story.Start is QuestStart.FirstDays || game.Here != "Home" && player.IsFresh;
        bool isAtHome = game.Here == "Home";
        if (isAtHome) Keep(story);
        if (!isUnderWay)
        {
            player.Prepare();
            if (!isAtHome && game.Here == "Home") Keep(story);
            if (Next is FourWheels && story is not FourWheels) return;
            if (LeavesATripFree(story) && outfitted.Add(story.Id)) player.Outfit();
            if (Next is { Start: QuestStart.Event } && story.Start != QuestStart.Event) return; // it has come up meanwhile, and its clock runs
            if (story.Start != QuestStart.CraftList) player.GetFit();
        }
        player.ReadQuest(story);
        player.Diary.Note($"BEGINS {story.Id}: {player.Condition}");
        if (story.IsOnOffer) player.Accept(story);
        player.Play(story);
        if (story.Running is { State: not QuestState.Successful } && IsOfStory(story)) return;
        if (story.Start != QuestStart.FirstDays && (Next == null || !IsOfStory(story))) player.LookAround();
        var entry = ledger.Close(story, IsOfStory(story));
        Line(story.Id, story.Running?.State is null or QuestState.Successful ? "finished" : "failed", Ledger.Tell(entry));
    }

    /// <summary>After the first days he allows each quest of the story one trip. It goes on gear, unless materials or herbs may need it.</summary>
    private bool LeavesATripFree(QuestStory story) => !player.Hurries && IsOfStory(story) && story.Chapter.Length > 0
        && ledger.Open.Trips.Count == 0 && player.IsFit && !player.MayLackFor(story);

    /// <summary>Leaves the progress before the latest quest, and before the first of each chapter.</summary>
    private void Keep(QuestStory story)
    {
        if (StoryReport.Keep is not { } folder) return;
        bool opensChapter = story.Chapter.Length > 0 && !ledger.Entries.Exists(entry => entry.Chapter == story.Chapter);
        KeepAs("latest");
        if (opensChapter) KeepAs("chapter-" + story.Chapter);
        File.WriteAllText(Path.Combine(folder, "diary.txt"), player.Diary + "\n");
    }

    private void KeepAs(string name)
    {
        if (StoryReport.Keep is not { } folder) return;
        game.CopyProgress(Path.Combine(folder, name));
        ledger.Write(Path.Combine(folder, name));
    }

    private void Report()
    {
        if (StoryReport.Keep is { } folder) File.WriteAllText(Path.Combine(folder, "diary.txt"), player.Diary + "\n");
        if (ledger.Entries.Count == 0) return;
        foreach (var chapter in ledger.Entries.GroupBy(entry => entry.Chapter)) Line("Chapter " + chapter.Key, "", Ledger.Tell([.. chapter]));
        Line("In all", "", Ledger.Tell(ledger.Entries));
        Line("Levels, by the minute", "", string.Join(' ', ledger.Levels.Select(reached => $"{reached.Key}:{reached.Value:0}")));
    }

    /// <param name="isAcross">He has begun beyond the bridge: how he got there is judged by then.</param>
    private void Judge(bool isAcross)
    {
        var aims = StoryPace.Judge(ledger, StoryReport.Hurries, isAcross).ToArray();
        foreach (var (aim, found, isMet) in aims) Line(aim, isMet ? "met" : "MISSED", found);
        Assert.True(aims.All(aim => aim.IsMet), string.Join('\n', aims.Where(aim => !aim.IsMet).Select(aim => $"{aim.Aim}: {aim.Found}")));
    }
}
