namespace Tavrel.Content.Screens;

/// <summary>What a fight leaves of the tasks: the step that counts, or for a moment what he has just done, small, and almost without a plate.</summary>
internal sealed class TaskInAFight : Component
{
    public const string Line = "StepInAFight";

    private const float PlateOpacity = .34f, SecondsBetweenLooks = 0.3f, Padding = 12;
    private const int MostLines = 2;

    private SceneObject plate = null!, cards = null!;
    private Label words = null!;
    private float untilLook;

    /// <param name="cards">The player may have folded them himself: then he doesn't want this either.</param>
    public static Area Put(SceneObject hud, SceneObject cards)
    {
        var plate = hud.Put<Surface>(Line, plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = PlateOpacity; plate.TakesPointer = false; });
        plate.Object.Stack(0, new(Padding, 5, Padding, 6));
        var words = plate.Text("Words", TextStyle.Caption with { Size = 16 }, Palette.Bone, wraps: true);
        words.IsOnWorld = true;
        words.MaxLines = MostLines;
        plate.Area.FitsHeight = true;
        hud.Add<TaskInAFight>(line => (line.plate, line.words, line.cards) = (plate.Object, words, cards));
        plate.Object.SetActive(false);
        return plate.Area;
    }

    protected override void LateFrame()
    {
        bool isWanted = FightWatch.IsOn && cards.IsActiveSelf;
        if (!isWanted) untilLook = 0;
        else if ((untilLook -= GameTime.RealDelta) <= 0)
        {
            untilLook = SecondsBetweenLooks;
            string? done = TrackQuestHUDController.Instance?.JustDone;
            words.Text = done ?? Step();
            words.Color = done != null ? Palette.Good : Palette.Bone;
            plate.Area().Width = MathF.Min(QuestTracker.Width, words.PreferredWidth + 2 * Padding);
        }
        plate.SetActive(isWanted && words.Text.Length > 0);
    }

    /// <summary>
    /// The step of the task that has brought whom the hero fights, or else of the one that has the arrow's sign, also right beside its goal, or else of the
    /// story. A list that follows has no room. Nobody is told what to do next before he has heard why.
    /// </summary>
    private static string Step()
    {
        if (QuestJournal.Instance is not { } journal) return "";
        if (StepFoughtFor(journal) is { } words) return words;
        var task = Guide.Followed is { } followed ? journal.FindQuest(followed) : null;
        if (task is not { State: QuestState.Active }) task = journal.StoryTask;
        if (task == null || TrackQuestHUDController.GetNextTask(task) == null) return "";
        if (QuestAlertUI.Instance?.IsAboutToTellOf(task.Id) == true) return "";
        return TrackQuestHUDController.GetDescription(task).Split('\n')[0].TrimEnd(':');
    }

    private static string? StepFoughtFor(QuestJournal journal)
    {
        foreach (var quest in journal.Quests)
        {
            if (quest.State != QuestState.Active) continue;
            foreach (var node in quest.Nodes)
                if (node is { State: QuestNodeState.Active, Objective: Objective.Defeat { Foes: var foes } } && foes.Living.Any(IsFought))
                    return TrackQuestHUDController.GetTasks(quest).FindLast(text => text.Node == node)?.Text.Split('\n')[0];
        }
        return null;
    }

    private static bool IsFought(EnemyCharacterController enemy) => enemy.MovementController is { IsOnHunt: true };
}
