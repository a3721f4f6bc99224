/*
 * Plays through the older tasks: the raider's round from radio call to paid share, clearing a
 * place, the lapse of an unpaid deal, the adventurer's errands and the radio dial. Tests reach the
 * game partly as a player would, through Tune, Talk and Press, and partly by setting QuestOld's
 * static status directly to skip the earlier stages. That status and the task list are shared by
 * the tasks, the raider and the radio, so the order of the stages matters. Tasks are picked by
 * their index in taskList, so reordering that list breaks these tests.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Raids;

public sealed class OlderTaskTests : IDisposable
{
    private readonly Playthrough game = new();

    private static QuestOld Tasks => QuestOld.Instance!;
    private static GameManager State => GameManager.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_raider_is_called_on_the_radio_gives_tasks_takes_a_share_and_calls_again_a_day_after()
    {
        Tune(RadioWave.Raider);
        Press("Radio(Clone)/Accept", "RaiderDialog(Clone)/OK", "Radio(Clone)/Close");
        game.Wait(1);
        Talk();
        Press("RaiderDialog(Clone)/OK");
        // Sorted by group, so the order in which the tasks were drawn does not matter: one red,
        // one yellow and three green, five in all.
        Assert.Equal([QuestGroup.Red, QuestGroup.Yellow, QuestGroup.Green, QuestGroup.Green, QuestGroup.Green],
            Tasks.Listed.Select(task => task.group).Order());
        Assert.Equal("5", Status.Instance!.QuestButton!.Object.Need<ActiveQuestsCounter>().textCounter!.Text);

        game.Restart();
        State.SaveGold(1000);
        Tasks.AgreeQuest(Tasks.taskList[35]);
        Tasks.AgreeQuest(Tasks.taskList[25]);
        Give(Resources_AnimalBones, 3);
        for (int kills = 0; kills < 3; kills++) Tasks.RaiderQuestKillFinish("Headcrab");
        // Task 35 is kept to be handed in below. The others are copied into an array first, so
        // skipping them cannot disturb the enumeration.
        foreach (var task in Tasks.Listed.Where(task => task.Index != 35).ToArray()) Tasks.RaiderQuestSkip(task, false);
        Talk();
        World.Find<QuestList>()!.Complete(Tasks.taskList[35]);
        Press("RaiderDialog(Clone)/Agree");

        Give(Weapons_AK74);
        Talk();
        game.Do("double Inventory/Slot 1");
        // Slot 1 is emptied into the demand by the double click, so the share is paid with the
        // rifle, which is then gone from the bag.
        Press("RaiderDemand/Share");
        Assert.Equal(RaiderStatus.Shared, QuestOld.RaiderStatus);
        Assert.True(State.Reputation > 0);
        Assert.Equal(0, Count(Weapons_AK74));
        Assert.Equal(0, Tasks.NumberQuests);

        game.Restart();
        Assert.Null(World.Find<RaiderObject>());
        // One minute more than a day, so the time limit is surely over.
        game.Date.Pass(GameManager.SECONDS_IN_DAY + 60);
        // A radio has to be in the scene for the new call. Once it has run for a moment, the
        // status is back to None and the round can begin again.
        new SceneObject("Radio").Add<RadioTrigger>();
        game.Wait(0.2f);
        Assert.Equal(RaiderStatus.None, QuestOld.RaiderStatus);
    }

    [Fact]
    public void A_place_is_cleared_with_the_last_kill_in_it_be_that_a_goat_and_however_soon_he_leaves()
    {
        game.Visit("LevelJungleEasy");
        // The status is set by hand, so the task can be agreed without first calling the raider.
        QuestOld.RaiderStatus = RaiderStatus.TasksGiven;
        Tasks.AgreeQuest(Tasks.taskList.First(task => task is { type: QuestType.Kill_All, location.IsHere: true }));
        // The enemies are removed without dying, which leaves the goat's death as the last kill.
        foreach (var enemy in World.FindAll<EnemyCharacterController>()) enemy.Object.Destroy();
        Catalogue.Template(Bestiary.Key(Breed.Goat))!.Copy(default(Vector3)).Need<FaunaCharacterController>().Die();
        // Checked straight after Die with no step of the game between, so the place must count as
        // cleared within that call, even if the hero leaves at once.
        Assert.Equal(RaiderStatus.TasksDone, QuestOld.RaiderStatus);
    }

    [Fact]
    public void A_deal_that_is_not_paid_within_a_day_lapses()
    {
        QuestOld.RaiderStatus = RaiderStatus.DealAccepted;
        RaiderVisit.BeginDay();
        // A minute short of the day the raider still waits. The 120 seconds added below bring it
        // to a minute past, when the deal is refused and he is gone.
        game.Date.Pass(GameManager.SECONDS_IN_DAY - 60);
        game.Restart();
        Assert.NotNull(World.Find<RaiderObject>());
        game.Date.Pass(120);
        game.Restart();
        Assert.Equal(RaiderStatus.Refused, QuestOld.RaiderStatus);
        Assert.Null(World.Find<RaiderObject>());
    }

    [Fact]
    public void The_radio_closes_when_he_walks_away()
    {
        Tune(RadioWave.BunkerPassword);
        game.PutHero(game.HeroObject.Position - 5 * Vector3.UnitZ);
        game.Until(() => World.Find<RadioUI>() == null, 2);
    }

    [Fact]
    public void An_errand_hides_its_item_once_expires_and_is_paid_on_the_boat()
    {
        Tune(RadioWave.Adventure);
        Press("Radio(Clone)/Accept", "ErrandOffer(Clone)/Agree");
        game.Date.Pass(8 * GameManager.SECONDS_IN_DAY);
        game.Visit("Home");
        Assert.Empty(Tasks.Listed);

        Tasks.AgreeQuest(Tasks.taskList[10]);
        // Visited twice on purpose: the second visit must not hide another item, so exactly one
        // box holds it.
        game.Visit("LevelJungleEasy");
        game.Visit("LevelJungleEasy");
        Assert.Single(World.FindAll<BoxTrigger>(), box => box.ExistItem((int)Resources_RustyButt));

        Give(Resources_RustyButt);
        game.Visit("Adventurer");
        game.Listen();
        game.Press(GameKeys.Journal);
        Press("Errands", "Task 10/Complete");
        Assert.Equal(QuestStatus.Success, Tasks.taskList[10].status);
        // Finishing task 10 opens task 11, the next in the chain.
        Assert.Equal(QuestStatus.In, Tasks.taskList[11].status);
        Assert.Equal(QuestOld.Prize, State.Cap);
        Assert.Equal(0, Count(Resources_RustyButt));
    }

    /// <summary>
    /// A brace left in the text means an unfilled placeholder. An underscore catches a term shown
    /// as its bare key, as Quest_Popup/TaskConclusion would be.
    /// </summary>
    [Fact]
    public void Every_task_has_its_words() => Assert.All(Tasks.taskList, task =>
        Assert.DoesNotMatch(@"[{_]", task.Fill(task.message) + task.Fill(task.IsRaiders ? task.messageShort : "Quest_Popup/TaskConclusion")));

    /// <summary>
    /// The blueprints of the categories are searched together, and a category without a crafting
    /// page simply adds none.
    /// </summary>
    [Fact]
    public void What_the_raider_wants_made_has_a_blueprint() => Assert.All(Tasks.taskList.Where(task => task.type == QuestType.Craft), task =>
        Assert.Contains(Enum.GetValues<BlueprintCategory>().SelectMany(page => ItemManager.database.Crafting(page)?.blueprints ?? []),
            plan => plan.resultItems.Any(result => result.item.ID == task.Item!.ID)));

    [Fact]
    public void The_stations_lie_on_the_dial_and_the_word_lasts_a_day()
    {
        // Both ends of a band belong to the station: 40 and 55 give the trader, while 39.9 and
        // 55.1 give nothing.
        Assert.Equal([null, RadioWave.Trader, RadioWave.Trader, null, RadioWave.Raider, null],
            ((float[])[39.9f, 40, 55, 55.1f, 295, 320]).Select(RadioUI.StationAt));
        string word = RadioMessage.GenereteKeyword();
        // Five seconds are left of the day, which leaves room for the waiting in Tune.
        game.Date.Pass(GameManager.SECONDS_IN_DAY - 5);
        Tune(RadioWave.BunkerPassword);
        Assert.Contains(word, World.Find<RadioUI>()!.messages.Single().message);
    }

    /// <summary>
    /// Puts down a new home radio, opens it and clicks the button named after the wave. The half
    /// second lets the window appear before the click.
    /// </summary>
    private void Tune(RadioWave wave)
    {
        Catalogue.Template(BuildingAssistant.TemplateKey(Furniture_HomeRadio))!.Copy(new Vector3(-30, 0, 20)).Need<RadioTrigger>().ApplyInteraction();
        game.Wait(0.5f);
        game.Click($"Radio(Clone)/{wave}");
        game.Step();
    }

    /// <summary>
    /// Stands the hero 1.2 units from the raider, near enough to interact, and waits for the
    /// dialogue. The raider must already be in the scene.
    /// </summary>
    private void Talk()
    {
        var raider = World.Find<RaiderObject>()!;
        game.PutHero(raider.Position + Vector3.UnitX * 1.2f);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Wait(1);
    }

    /// <summary>
    /// Waits before each click so the window opened by the one before is ready, and once more after
    /// the last so the caller sees its result.
    /// </summary>
    private void Press(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            game.Wait(0.6f);
            game.Click(button);
        }
        game.Wait(0.6f);
    }
}
