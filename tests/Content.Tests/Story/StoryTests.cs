/*
 * Plays quests from start to finish in a fresh Playthrough, one test case for each pair of quest
 * and way. Runs chooses the pairs from what StoryReport was asked for, and Is_finished hands them
 * to PlayOne or to WholeStory. PlayOne equips the player, hooks the disturbance for the chosen way
 * into StepBegins, then alternates Begin and Play until the quest has succeeded. The hooks must be
 * set before that loop, since they act while Play is going on.
 */
namespace Tavrel.Content.Tests.Story;

/// <summary>
/// Every quest is played to its end with keys and clicks: straight, with a restart after each step and a death on the way, and, if it can be
/// given up, after he has done that halfway and taken it again.
/// </summary>
public class StoryTests
{
    /// <summary>
    /// These names also end up in the report, where StoryReport makes them part of the file name.
    /// </summary>
    private const string Straight = "straight", Interrupted = "interrupted", TakenAgain = "taken again";

    public static TheoryData<string, string> Runs
    {
        get
        {
            // The whole story is a single case, and its empty quest id isn't used.
            if (StoryReport.Asked == StoryReport.Whole) return new() { { "", StoryReport.Whole } };
            var runs = new TheoryData<string, string>();
            foreach (string id in StoryReport.Asked is { } asked ? [asked] : QuestsThatSucceed)
            {
                runs.Add(id, Straight);
                runs.Add(id, Interrupted);
            }
            // A quest asked for by name gets this third way only if it can be given up.
            foreach (string id in QuestsToGiveUp.Where(id => StoryReport.Asked is null || StoryReport.Asked == id)) runs.Add(id, TakenAgain);
            if (StoryReport.Asked != null) return runs;

            // The small ones are many and alike, so they take turns.
            foreach (var (index, small) in QuestTable.All.Index()) runs.Add(small.Id, index % 2 == 0 ? Straight : Interrupted);
            return runs;
        }
    }

    /// <summary>
    /// A quest that ends by being deleted never shows the successful state that PlayOne waits for,
    /// so it is left out here.
    /// </summary>
    private static IEnumerable<string> QuestsThatSucceed =>
        ContentTypes.Instances<QuestStory>().Where(story => story is not RaiderTask && !story.Written().IsEndedByDeletion).Select(story => story.Id);

    private static IEnumerable<string> QuestsToGiveUp =>
        ContentTypes.Instances<QuestStory>().Where(story => story.Written().Definition.IsAbandonable).Select(story => story.Id);

    [Theory, MemberData(nameof(Runs))]
    public void Is_finished(string quest, string way)
    {
        if (way == StoryReport.Whole) WholeStory.Play();
        else PlayOne(quest, way);
    }

    private static void PlayOne(string id, string way)
    {
        QuestStory Story() => QuestBook.Find(id) ?? throw new ArgumentException($"There is no quest {id}.");
        bool isKept = StoryReport.Keep != null;
        using var game = new Playthrough(id switch { "Tutorial_Hospital" => "HospitalTutorial", "Tutorial_Plane" => "Tutorial", _ => "Home" },
            story: true, onDisk: isKept,
            prepare: () => Outfitter.WriteProgress(Story()), furnish: () =>
        {
            QuestSchedule.Current = new();
            Story().Enlist(QuestSchedule.Current);
        });
        var story = Story();
        // The interrupted run prefers the last choice, so the two ways needn't take the same path
        // through a quest.
        var player = new Newcomer(game, isCareful: true) { PrefersLast = way == Interrupted, Hand = Outfitter.Hand, Woken = Outfitter.Equip };
        Outfitter.Equip();
        if (way == Straight)
        {
            // The progress is kept before the quest begins, so that a later run can start from the
            // same point.
            StoryReport.KeepBeginning(game, story);
            game.Stepped = new Transcript(id).Look;
        }
        else if (way == TakenAgain) GiveUp(game, player, story);
        else Interrupt(game, player, story);

        // WithDiary sits inside Record, so the diary is added to the error first. Record prints
        // only the first line of the message, which leaves the diary to the test's own output.
        StoryReport.Record(id, way, game, () => WithDiary(player, () =>
        {
            if (story is RaidersBargain)
            {
                player.Bargain(shares: way == Straight);
                return;
            }

            // A quest that ends when the hero moves on, or that has failed, is begun again as the game offers it.
            for (int begun = 0; story.Running?.State != QuestState.Successful; begun++)
            {
                // For a quest that is deleted at its end, being gone after it was begun is the
                // success.
                if (begun > 0 && story.IsEndedByDeletion && story.Running == null) return;
                bool comesAgain = story.Start is QuestStart.FreshPlace or QuestStart.Event
                    || story.Running?.State is QuestState.Failed or QuestState.Abandoned;
                // The first beginning is free; a second and a third need a quest that comes again.
                // After three the test fails instead of looping on.
                Assert.True(begun == 0 || begun < 3 && comesAgain, $"it has ended as {story.Running?.State.ToString() ?? "deleted"}");
                Begin(player, story);
                player.Play(story);
            }
        }));
    }

    private static void Interrupt(Playthrough game, Newcomer player, QuestStory story)
    {
        // With 4 objectives deathAfter is 2, so he dies as the third step begins, and only once,
        // because the counter goes on rising.
        int steps = 0, deathAfter = story.Definition.Nodes.Count(node => node.Objective != null) / 2;
        player.StepBegins = () =>
        {
            game.Restart();
            player.Settle();
            // The step is counted even on the map, so a death that falls due there is left out,
            // not put off.
            if (steps++ != deathAfter || game.Here == "MapScene") return;
            PlayerMainCharacterController.Instance!.Die();
            player.Settle();
        };
    }

    /// <summary>A day later it can be had again, also from the notice board.</summary>
    private static void GiveUp(Playthrough game, Newcomer player, QuestStory story)
    {
        // Half of the objectives, rounded down: with 5 he gives up as the third step begins, with
        // 1 as the first does.
        int steps = 0, last = story.Definition.Nodes.Count(node => node.Objective != null) / 2;
        player.StepBegins = () =>
        {
            if (steps++ != last) return;
            // The abandoned state lets the loop in PlayOne begin the quest again. One second more
            // than a day passes, so the full day is over before the restart.
            story.Running!.SetState(QuestState.Abandoned);
            player.Settle();
            game.Date.Pass(GameManager.SECONDS_IN_DAY + 1);
            game.Restart();
        };
    }

    /// <summary>What starts at home or with a giver has to start as in the game. For the rest, the run stands in for chance and scripts.</summary>
    private static void Begin(Newcomer player, QuestStory story)
    {
        var quests = MiniQuestsController.Instance!;
        // The order matters: the branches for single quests come before the general ones for
        // events and first days, which would otherwise catch them.
        if (story.Start == QuestStart.Giver) player.Accept(story);
        else if (story.Start == QuestStart.Board) player.TakeNotice();
        else if (story is TonysQuest) player.TravelTo(nameof(SceneName.ColdBeach));
        else if (story is JillWantsOne) player.VisitErrandBoard();
        else if (story is JillsSale) player.WaitOnTheMap();
        else if (story is JohnnysBoat or FerryLoads) player.HailTheFerry();
        else if (story.Start == QuestStart.Event || story is StolenGoodsEvent) quests.SpawnLocationEvent(story.Id);
        else if (story.Start is QuestStart.FirstDays or QuestStart.Story) player.TravelTo("Home");
        else
        {
            // The journey goes to the first place that the quest's nodes name, or to the easy
            // jungle if none does. The journey may already have started the quest, so it is
            // launched only if it isn't active.
            if (story.Start == QuestStart.FreshPlace)
                player.TravelTo(story.Definition.Nodes.Select(node => node.Place).OfType<string>().FirstOrDefault(nameof(SceneName.LevelJungleEasy)));
            if (story.Running?.State != QuestState.Active) new LaunchQuestQuestAction(story.Id).Execute();
        }
        // A quest may succeed as soon as it starts, so that state counts as well.
        Assert.True(story.Running?.State is QuestState.Active or QuestState.Successful, "it doesn't start");
    }

    private static void WithDiary(Newcomer player, Action play)
    {
        try
        {
            play();
        }
        catch (Exception error)
        {
            // The message stays in front of the diary, and the first error is kept inside with its
            // stack trace.
            throw new InvalidOperationException($"{error.Message}\n{player.Diary}", error);
        }
    }
}
