namespace Tavrel.Content.Tutorial;

/// <summary>Where the arrow leads. Without a target it leads out of the place, or rests while the task keeps the hero here.</summary>
internal readonly record struct Course(string? Task, Vector3? Target, bool IsHere = false)
{
    /// <summary>The share of one way at which another is worth turning round for.</summary>
    public const float ClearlyNearer = 0.75f;

    /// <summary>What it leads to, if that belongs to no task.</summary>
    public string? Thing { get; init; }

    /// <summary>The scene in which the task goes on, if the way leads out to it.</summary>
    public string? Beyond { get; init; }

    /// <summary>The task asks for something that any spot will do for.</summary>
    public bool IsAnywhere { get; init; }

    public bool LeadsOut => Target == null && !IsHere;

    /// <summary>The step that has its goal there.</summary>
    public Objective? Step
    {
        get
        {
            if (Target is not { } target) return null;
            foreach (var goal in QuestStage.Goals) if (goal.Quest.Id == Task && goal.Target() == target) return goal.Step;
            return null;
        }
    }

    /// <summary>To its nearest goal here, or else out of the place if it goes on elsewhere; none while it can't go on.</summary>
    public static Course? To(string? task)
    {
        if (task == null || QuestJournal.Instance?.FindQuest(task) is not { State: QuestState.Active } quest) return null;
        foreach (bool isOneOfMany in (ReadOnlySpan<bool>)[false, true])
        {
            Vector3? nearest = null;
            foreach (var goal in QuestStage.Goals)
                if (goal.Quest == quest && goal.IsOneOfMany == isOneOfMany && goal.Step is { HasToWait: false, IsBeingMade: false } && goal.Target() is { } target
                    && (nearest is not { } other || Targets.Walk(target) < Targets.Walk(other))) nearest = target;
            if (nearest != null) return new(task, nearest);
        }
        foreach (var node in quest.Nodes)
            if (IsOpen(node) && (PlaceOf(node) ?? NextPlaceOf(node)) is { } place && place != Scenes.Active.Name) return new(task, null) { Beyond = place };
        return null;
    }

    /// <summary>The task goes on here, and the arrow has nowhere to lead to; none while it can't go on.</summary>
    public static Course? AtRest(string? task)
    {
        if (task == null || QuestJournal.Instance?.FindQuest(task) is not { State: QuestState.Active } quest) return null;
        var open = quest.Nodes.FindAll(static node => IsOpen(node) && node.Objective is Objective { IsBeingMade: false });
        return open.Count == 0 ? null : new(task, null, IsHere: true)
        {
            IsAnywhere = open.TrueForAll(static node => node.Place == null || node.Objective is Objective.Craft or Objective.Build or Objective.Apply),
        };
    }

    /// <summary>Out of the place to where the story goes on.</summary>
    public static Course? OfStory()
    {
        foreach (var quest in QuestJournal.Instance!.Quests)
            if (quest.State == QuestState.Active && QuestUtilities.IsOfStory(quest) && To(quest.Id) is { } course) return course;
        if (MiniQuestsController.Instance is { SendsHome: true }) return new(Guide.NextChapter, null) { Beyond = nameof(SceneName.Home) };
        return StoryAhead.Way is { } way ? new(Guide.NextChapter, way.Position) : null;
    }

    /// <summary>
    /// What runs out comes first, then what can be done in this place, then what lies behind one of its doors. The one that the arrow leads to
    /// stays until another is clearly nearer. Trees to fell and the like are for the story, and for whoever asks the way.
    /// </summary>
    /// <param name="onlyHere">Not behind a door.</param>
    public static Course? ToNearest(Func<Quest, bool> counts, bool onlyHere = false)
    {
        Course? best = null;
        var least = (Turn: int.MaxValue, Away: float.MaxValue);
        foreach (var goal in QuestStage.Goals)
        {
            if (!counts(goal.Quest) || goal.Quest.State != QuestState.Active || goal.Step is { HasToWait: true } or { IsBeingMade: true } || onlyHere && !goal.IsHere) continue;
            if (goal.IsOneOfMany && !QuestUtilities.IsOfStory(goal.Quest) || goal.Target() is not { } target) continue;
            int turn = goal.IsHere ? 1 : 2;
            if (MiniQuestsController.Instance?.GetTimeLeft(goal.Quest.Id) > 0) turn = 0;
            float away = Targets.Walk(target);
            if (goal.Quest.Id == Guide.Led) away *= ClearlyNearer;
            if ((turn, away).CompareTo(least) < 0) (best, least) = (new(goal.Quest.Id, target), (turn, away));
        }
        return best;
    }

    /// <summary>Whoever has left at home what a step asks for is led there first.</summary>
    public static string? PlaceOf(QuestNode node) => node.Objective is Objective { IsLeftAtHome: true } ? nameof(SceneName.Home) : node.Place;

    public static string? NextPlaceOf(QuestNode node) => (node.Objective as Objective)?.NextPlace is { } next ? GameManager.Scenes[next] : null;

    private static bool IsOpen(QuestNode node) =>
        node is { State: QuestNodeState.Active, Objective: Objective { IsLeftAtHome: true } or not Objective { HasToWait: true } };
}
