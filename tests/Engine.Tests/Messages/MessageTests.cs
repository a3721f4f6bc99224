/*
 * Checks two buses: QuestBus, whose messages have a name, a parameter and values, and TypedBus,
 * whose listeners are matched by name and by the types of their arguments. What is heard goes into
 * one list, which shows the order of delivery as well as what was left out.
 */
namespace Tavrel.Engine.Tests.Messages;

public sealed class MessageTests
{
    private readonly List<string> heard = [];

    /// <summary>
    /// The test runner makes a new instance for each test, so each begins with a new world and an
    /// empty list.
    /// </summary>
    public MessageTests() => World.Begin();

    [Fact]
    public void Quest_messages_reach_whoever_listens_to_that_parameter_or_to_any()
    {
        var listener = new Listener(message => heard.Add($"{message} from {message.Sender}, {message.Value?.GetType().Name}"));
        QuestBus.Listen(listener, "Craft");
        // This and the line above both match "Craft:Axe:2", yet the listener hears it once.
        QuestBus.Listen(listener, "Craft", "Axe");
        QuestBus.Listen(listener, "Light a fire", "Home");
        QuestBus.Send("bench", "Craft:Axe:2");
        // An empty parameter reaches only who listens to any. The text "two" stays a String, while
        // the "2" above arrived as an Int32.
        QuestBus.Send(null, "Craft", "", "two", 3);
        // Names are compared by case, so nobody hears this. Nor does the next message arrive, as
        // it lacks the parameter "Home".
        QuestBus.Send(null, "craft:Axe");
        QuestBus.Send(null, "Light a fire");
        QuestBus.Send(null, "Light a fire:Home");
        Assert.Equal(["Craft:Axe:2 from bench, Int32", "Craft::two:3 from , String", "Light a fire:Home from , "], heard);

        // One call ends all three subscriptions.
        QuestBus.Leave(listener);
        QuestBus.Send(null, "Craft:Axe");
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void Answers_are_heard_before_the_next_listener_and_the_end_is_told_once()
    {
        var second = new Listener(message => heard.Add("second " + message.Name));
        QuestBus.Listen(new Listener(_ => QuestBus.Send(null, "Answer")), "Question");
        QuestBus.Listen(second, "Question");
        QuestBus.Listen(second, "Answer");
        // Takes second out while Farewell is being delivered; second is next in line and must no
        // longer hear it.
        QuestBus.Listen(new Listener(_ => QuestBus.Leave(second)), "Farewell");
        QuestBus.Listen(second, "Farewell");
        // Answers a message with itself, which must not go round for ever.
        QuestBus.Listen(new Listener(_ => QuestBus.Send(null, "Echo")), "Echo");
        QuestBus.Delivered += () => heard.Add("end");

        QuestBus.Send(null, "Question");
        QuestBus.Send(null, "Farewell");
        QuestBus.Send(null, "Echo");
        // Answer comes before Question because it is sent from within the first listener. Each
        // outer Send ends once, whatever was sent inside it, which makes three ends.
        Assert.Equal(["second Answer", "second Question", "end", "end", "end"], heard);
    }

    [Fact]
    public void Typed_messages_need_the_same_types_and_never_reach_the_dead()
    {
        var ear = new SceneObject("Ear").Add<Ear>();
        TypedBus.Listen<string, bool>("NOTE", ear.Hear);
        // Throws on its own account; the listener after it must still be called.
        TypedBus.Listen("NOTE", () => throw new InvalidOperationException("only mine"));
        TypedBus.Listen("NOTE", () => heard.Add("plain"));
        TypedBus.Send("NOTE", "Tony", true);
        // A single bool fits neither the listener for a string and a bool nor those without
        // arguments.
        TypedBus.Send("NOTE", true);
        TypedBus.Send("NOTE");
        Assert.Equal(["plain"], heard);
        Assert.Equal(1, ear.Count);

        ear.Object.Destroy();
        // The listener was never removed by hand: destroying its object is enough to silence it.
        TypedBus.Send("NOTE", "Tony", true);
        Assert.Equal(1, ear.Count);
    }

    private sealed class Listener(Action<QuestMessage> hear) : IQuestListener
    {
        public void Heard(QuestMessage message) => hear(message);
    }

    private sealed class Ear : Component
    {
        public int Count { get; private set; }

        public void Hear(string name, bool isShown) => Count++;
    }
}
