/*
 * Drives quests through the message bus and compares the states of their nodes, written in a row
 * in the order in which the nodes were added. Define registers a quest of four nodes, Go, First,
 * Second and Success, and Start adds it to the list and makes it active. The storage tests send
 * the list through ToRecord and Restore, or feed Restore a record written by hand, and then call
 * Resume to let the quests go on. The actions of a quest write to the list called done, which
 * shows how often they ran.
 */
namespace Tavrel.Engine.Tests.Quests;

public class QuestTests
{
    private readonly QuestListContainer list;
    private readonly List<string> done = [];

    public QuestTests()
    {
        World.Begin(seed: 1);
        // The register is static and outlives a test, so it is emptied first. Define relies on the
        // one database added here.
        QuestDatabase.Registered.Clear();
        QuestDatabase.Registered.Add(new());
        list = new SceneObject("List").Add<QuestListContainer>();
    }

    [Fact]
    public void One_message_ends_one_step_and_counts_only_while_its_step_is_active()
    {
        var quest = Start(Define("Q"));
        // Go is still the active step, so this "Dead" must not count for First.
        QuestBus.Send(null, "Dead");
        QuestBus.Send(null, "Go");
        Assert.Equal("True Active Inactive Inactive", States(quest));
        Assert.Equal(0, quest.GetCounter("First")!.Value);
        QuestBus.Send(null, "Dead");
        QuestBus.Send(null, "Dead");
        Assert.Equal("True True Active Inactive", States(quest));
        // The message that ended First must not also count for Second, though both counters listen
        // for "Dead".
        Assert.Equal(0, quest.GetCounter("Second")!.Value);
        // Five is more than the two that are asked for, and overshooting ends the step as well.
        QuestBus.Send(null, "Increment Quest Counter:Second:5");
        Assert.Equal(QuestState.Successful, quest.State);
        // Setting the same state again must not pay twice.
        quest.SetState(QuestState.Successful);
        Assert.Equal(["Q begun", "Q paid"], done);
    }

    [Fact]
    public void A_restored_quest_goes_on_without_running_its_actions_again()
    {
        var quest = Start(Define("Q"));
        QuestBus.Send(null, "Go");
        QuestBus.Send(null, "Dead");
        // Records are divided by line breaks, so a break or a quote inside a tag has to survive
        // the round trip.
        quest.SetTag("{who}", "a \"b\"\nc");
        Assert.Empty(list.Restore(list.ToRecord()));
        list.Resume();
        QuestBus.Send(null, "Dead");

        // The old object stays at 1: Restore put a new quest in its place, and that one heard the
        // second "Dead".
        Assert.Equal(1, quest.GetCounter("First")!.Value);
        Assert.Equal("True True Active Inactive", States(list.FindQuest("Q")!));
        Assert.Equal("a \"b\"\nc 2/2", list.FindQuest("Q")!.FillTags("{who} {count:First}/{max:First}"));
        Assert.Equal(["Q begun"], done);
    }

    [Fact]
    public void A_record_written_between_two_steps_goes_on_from_the_last_one()
    {
        Define("Q");
        // Go is stored as done, but no node is stored as active, as if the writing had come
        // between the two. Resume has to activate First itself.
        list.Restore("""{"id":"Q","state":1,"nodes":{"Go":2},"counters":{},"tags":{}}""");
        list.Resume();
        Assert.Equal("True Active Inactive Inactive", States(list.FindQuest("Q")!));
    }

    /// <summary>It asked for five then, and asks for two now.</summary>
    [Theory]
    [InlineData(0, "True Active Inactive Inactive")]
    [InlineData(2, "True True Active Inactive")]
    [InlineData(4, "True True Active Inactive")]
    public void A_step_that_has_less_to_count_than_when_it_was_stored_can_still_end(int counted, string states)
    {
        Define("Q");
        // The pair holds the count and the number asked for at that time. With 0 of 5 the step
        // stays active, while 2 and 4 both reach today's two and end it on Resume.
        list.Restore($$$"""{"id":"Q","state":1,"nodes":{"Go":2,"First":1},"counters":{"First":[{{{counted}}},5]},"tags":{}}""");
        list.Resume();
        Assert.Equal(states, States(list.FindQuest("Q")!));
        QuestBus.Send(null, "Dead");
        QuestBus.Send(null, "Dead");
        Assert.Equal(QuestNodeState.True, list.FindQuest("Q")!.GetNode("First")!.State);
    }

    [Theory]
    [InlineData("""{"id":"Q","state":1,"nod""", "Q")]
    [InlineData("""{"id":"Q","state":9,"nodes":{},"counters":{},"tags":{}}""", "Q")]
    [InlineData("""{"id":"Q","state":1,"nodes":{"Renamed":1},"counters":{},"tags":{}}""", "Q")]
    [InlineData("""{"id":"Q","state":1,"nodes":{},"counters":{"First":[]},"tags":{}}""", "Q")]
    [InlineData("""{"id":"Gone","state":1,"nodes":{},"counters":{},"tags":{}}""", null)]
    [InlineData("[1]", null)]
    public void An_unreadable_line_costs_only_its_own_quest(string line, string? named)
    {
        Define("Q");
        Start(Define("Other"));
        // ToRecord runs before Restore, so "Other" stands in the line after the bad one and must
        // still be read. The trouble names its quest where the id can be found, even in a line
        // that breaks off, and has no definition for an unknown id or for a line that is no
        // object.
        Assert.Equal(named, Assert.Single(list.Restore(line + "\n" + list.ToRecord())).Definition?.Id);
        Assert.Equal("Other", Assert.Single(list.Quests).Id);
    }

    [Fact]
    public void A_deleted_quest_hears_nothing_and_is_refused_also_after_loading()
    {
        var quest = Start(Define("Q"));
        list.DeleteQuest("Q");
        QuestBus.Send(null, "Go");
        // The deleted object keeps the states it had, so "Go" did not reach it.
        Assert.Equal("Active Inactive Inactive Inactive", States(quest));
        list.Restore(list.ToRecord());
        // The record carries the deletion along, which is why AddQuest answers null for the same
        // definition.
        Assert.Null(list.AddQuest(quest.Source));
    }

    [Fact]
    public void A_quest_that_was_put_back_to_waiting_goes_on_in_each_of_its_lines_but_not_in_a_refused_one()
    {
        var definition = new Quest("Q");
        // Start has no conditions, so it ends at once and opens three lines together.
        definition.Nodes.Add(new("Start") { Next = { "Open", "Chosen", "Refused" } });
        foreach (string id in (string[])["Open", "Chosen", "Refused", "After"])
            definition.Nodes.Add(new(id) { Conditions = { new MessageQuestCondition(id) } });
        // When Chosen ends, Refused is closed. After the restart Open and After must be active
        // again, but Refused must stay inactive although Start, which leads to it, is done.
        definition.GetNode("Chosen")!.Excludes.Add("Refused");
        definition.GetNode("Chosen")!.Next.Add("After");
        var quest = Start(definition);
        QuestBus.Send(null, "Chosen");
        quest.SetState(QuestState.WaitingToStart);
        quest.SetState(QuestState.Active);
        Assert.Equal("True Active True Inactive Active", States(quest));
    }

    private static string States(Quest quest) => string.Join(' ', quest.Nodes.Select(node => node.State));

    private Quest Start(Quest definition)
    {
        var quest = list.AddQuest(definition)!;
        quest.SetState(QuestState.Active);
        return quest;
    }

    /// <summary>A message, then two counts of the same message.</summary>
    private Quest Define(string id)
    {
        var quest = new Quest(id);
        quest.Nodes.Add(new("Go") { Conditions = { new MessageQuestCondition("Go") }, Next = { "First" } });
        foreach (var (step, next) in ((string, string)[])[("First", "Second"), ("Second", "Success")])
        {
            // WhileNode ties each counter to the step of the same name, so one message can serve
            // both steps in turn.
            quest.Counters.Add(new(step, 2) { Messages = [new("Dead")], WhileNode = step });
            quest.Nodes.Add(new(step) { Conditions = { new CounterQuestCondition(step) }, Next = { next } });
        }
        quest.Nodes.Add(new("Success", QuestNodeKind.Success));
        // This runs when Go becomes active, which is when the quest starts. A quest that is
        // restored must not run it again.
        quest.Nodes[0][QuestNodeState.Active].Actions.Add(new CallQuestAction(running => done.Add($"{running} begun")));
        quest[QuestState.Successful].Actions.Add(new CallQuestAction(running => done.Add($"{running} paid")));
        QuestDatabase.Registered[0].Add(quest);
        return quest;
    }
}
