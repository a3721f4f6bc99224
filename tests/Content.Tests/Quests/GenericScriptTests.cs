/*
 * Tries out the scripts that places share, each on bare objects built in an empty clearing and
 * with quests defined on the spot. A test sets the quest's state first, then adds the script,
 * since the scripts read that state when they begin, and lets the game run for a step or some
 * seconds. The rest covers the talk and text displays, which are driven by the same running game.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public sealed class GenericScriptTests : IDisposable
{
    /// <summary>
    /// Made anew for each test, as xUnit creates the class each time, and disposed of with it.
    /// </summary>
    private readonly Playthrough game = Gathering.Clearing.With();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(null, "letter")]
    [InlineData(QuestState.Active, "props helper event")]
    [InlineData(QuestState.Failed, "helper")]
    [InlineData(QuestState.Successful, "monument")]
    public void At_the_start_objects_follow_the_state_of_their_quest(QuestState? state, string shown)
    {
        // Null means that the quest was never started, which is different from any state it can
        // reach.
        if (state is { } reached) Journal.StartQuest(Define("Q"))!.SetState(reached);
        // The first three begin hidden and can appear only if a script shows them. The helper and
        // the event begin visible, so there it is the hiding that is tested.
        SceneObject[] things = [Hidden("letter"), Hidden("props"), Hidden("monument"), new("helper"), new("event")];
        new SceneObject("Script").Add<LetterController>(script => { script.firstQuestt = "Q"; script.Letter = things[0]; });
        new SceneObject("Script").Add<SimpleQuestCheck>(script => { script.FirstQuestID = "Q"; script.questObject = things[2]; });
        things[3].Add<SimpleQuestHelper>(script => { script.quest = "Q"; script.questObjects = things[1]; });
        things[4].Add<EventObject>(script => script.questID = "Q");
        game.Step();
        // Names the visible things in the order of the array, leaving out those that are gone. For
        // an active quest the letter and the monument are missing, which gives "props helper
        // event".
        Assert.Equal(shown, string.Join(' ', things.Where(thing => thing != null && thing.IsActiveSelf).Select(thing => thing.Name)));
    }

    [Fact]
    public void A_side_line_goes_on_by_one_quest_a_visit_and_keeps_its_cave()
    {
        // A is done, so B is next. C must not follow in the same visit, although the script has
        // more than five seconds for it.
        Journal.StartQuest(Define("A"))!.SetState(QuestState.Successful);
        Define("B");
        Define("C");
        new SceneObject("Script").Add<StartSideQuests>(script => { script.quest_0 = "A"; script.quest_1 = "B"; script.quest_2 = "C"; });
        game.Wait(5.2f);
        if (!Atlas.Knows("Nameless_cave")) game.ExpectError("Nameless_cave");
        Assert.Equal("B", Active);
        // The cave's date lies ahead of the present one by 172800 at most. The margin of 2 allows
        // for the time between writing it and reading it here.
        Assert.InRange(PlayerPrefsExtend.GetDate("LocationUpdateTime_Nameless_cave") - GameManager.CurrentDate, 172798, 172800);
    }

    [Fact]
    public void Jill_introduces_herself_once_and_greets_once_a_visit()
    {
        var alerts = QuestAlertUI.Instance!;
        // Each round puts up a new deck with the same two messages. In the second the introduction
        // is already remembered, so the greeting is expected.
        foreach (string expected in (string[])["First", "Hello"])
        {
            var deck = new SceneObject("Deck");
            deck.Add<Collider>(volume => { volume.Size = new(3); volume.IsVolume = true; });
            deck.Add<TraderAlertsController>(jill => { jill.firstMessage = "First"; jill.greetingMessageArray = ["Hello"]; });
            game.Until(() => alerts.IsVisible, 2);
            Assert.Equal(expected, alerts.view.messageText.Text);
            game.Wait(1);
            game.Press(Key.Space);
            // Takes the hero out of the volume, which has a size of 3, and back again. Entering it
            // a second time in one visit must stay silent.
            game.PutHero(new(9, 0, 0));
            game.Wait(0.2f);
            game.PutHero(default);
            game.Wait(1);
            Assert.False(alerts.IsVisible);
        }
    }

    [Fact]
    public void A_decorator_that_was_disabled_stays_so_in_its_quest()
    {
        var quest = Journal.StartQuest(Define("Q"))!;
        // Makes a new decorator under the same id each time. Whether it is active can therefore
        // come only from what the quest has kept, not from the object.
        NpcStateDecorator Place()
        {
            var decorator = new SceneObject("Pose").Add<NpcStateDecorator>();
            decorator.SetQuestReference(quest, "Pose", "Nobody", NpcEvents.SET_LYING);
            return decorator;
        }

        Assert.True(Place().isActive);
        QuestBus.Send(this, "SET_DECORATOR_DISABLED:Pose");
        Assert.False(Place().isActive);
        // The second message undoes the first: the next decorator under this id is active again.
        QuestBus.Send(this, "SET_DECORATOR_DESTROYED:Pose");
        Assert.True(Place().isActive);
    }

    [Fact]
    public void The_typewriter_keeps_the_size_of_its_line_and_ends_after_the_last()
    {
        var canvas = new SceneObject("Talk").Add<Canvas>();
        var writer = canvas.Object.Add<TypewriterEffectRegular>(writer =>
        {
            writer.multiStrings = [new(TypeCharacter.Rick, "Three\ndoors"), new(TypeCharacter.Hero, "Yes")];
            writer.pointer = 2;
            writer.messageHero = canvas.Put<Label>("Hero");
            writer.messageNPC = canvas.Put<Label>("Other");
            writer.nameHero = writer.nameNPC = canvas.Put<Label>("Name");
            writer.imageHero = writer.imageNPC = new("Image");
        });
        // Two letters are typed, the mark takes the place of the third, and blanks stand for the
        // rest: "Three" becomes "Th_" and two blanks, "doors" five blanks. The line break stays,
        // so the text keeps its size while it grows.
        game.Until(() => writer.messageNPC.Text == "Th_  \n     ", 1);
        // In the middle of a line this completes it. Only the next call, with the line complete,
        // goes on to the following one.
        writer.SkipOrNext();
        game.Until(() => writer.messageNPC.Text == "Three\ndoors", 0.3f);
        writer.SkipOrNext();
        game.Until(() => writer.messageHero.Text == "Yes", 1);
        Assert.False(writer.messageNPC.IsActive);
        // The last line is complete, so there is nothing to go on to and the writer switches
        // itself off.
        writer.SkipOrNext();
        Assert.False(writer.IsActive);
    }

    [Fact]
    public void A_text_in_the_world_fades_for_its_time_and_is_used_again()
    {
        var pool = WorldSpaceNotifications.Instance!.notificationsPoolList;
        WorldSpaceNotifications.ShowNotification("Miss", Vector3.UnitY, NotificationType.Text, 2);
        WorldSpaceNotifications.ShowNotification("-5", Vector3.UnitY, NotificationType.Damage);
        game.Wait(1.05f);
        // About half of the 2 seconds has passed: 255 × (1 − 1.05 / 2) is about 121, in the middle
        // of the range.
        Assert.InRange(pool[0].TextField.Color.Alpha, 110, 130);
        WorldSpaceNotifications.ShowNotification("-7", Vector3.UnitY, NotificationType.Damage);
        // "-5" has run its time by now, so "-7" takes over its entry. "Miss" is still fading and
        // keeps its own, and the list doesn't grow.
        Assert.Equal(["Miss", "-7"], pool.Select(text => text.TextField.Text));
    }

    private static SceneObject Hidden(string name)
    {
        var thing = new SceneObject(name);
        thing.SetActive(false);
        return thing;
    }
}
