/*
 * Takes the hero through an interview behind a door that shuts twice: a code opens it the first
 * time, and the second time he has to last out a timer and a fight. Write lists the steps, while
 * Office builds the door, the keypad and the board of terms. Cues and steps send Shut and Open,
 * and the helper is given both messages along with the door.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>An interview in the Director's office, with a lock on the outside and a contract of one minute.</summary>
internal sealed class TheInstituteIsHiring() : NoticeStory("Side_InstituteOffersJob")
{
    private const string Shut = "InterviewDoorShuts", Open = "InterviewDoorOpens", Clock = "InterviewClock", Lock = "Interview lock", Code = "1012";
    /// <summary>
    /// The pause lasts 7 * 8 = 56 seconds. Office sends the messages at 1 + index * 8 seconds, the
    /// first at 1 and the last at 49, so all fall within it. The helper is given seven separate
    /// message fields, so Announcements can't be changed alone.
    /// </summary>
    private const int Announcements = 7, SecondsBetween = 8;

    private static readonly Vector2 door = new(-12, 8);

    /// <summary>
    /// The figures, read from the last entry to the first, make up Code, so board and code must be
    /// changed together.
    /// </summary>
    private static readonly Model terms = Lettering.Board("STAFF 12/HOLIDAYS 0/WINDOWS 1", Paints.Teal, Paints.Ivory, 0.2f);

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Beige2, level: 19, after: "Main_LarsonAndOtherProblems_new");
        const SceneName Laboratory = SceneName.Cargo_Ship_Inside;
        // Each step below carries this cue, so it is there for the outer scene whichever of them
        // is current.
        var hatch = Cue(SceneName.Cargo_Ship, "ShowLabEnter");

        Go("Descend", Laboratory).With(hatch);
        var assistant = Person(Assistant, At(-10, 6.2f, turn: 150));
        Talk("Interview", assistant).With(hatch);
        // Office ties the keypad to the OpenDoor step, so it may be inactive when it is looked up
        // by name.
        var pad = Machine("Lock", At(door.X - 1.8f, door.Y - 0.8f), _ => World.FindObject(Lock, inactiveToo: true));
        Step("OpenDoor", new Objective.EnterCode(pad, Code), On($"{NpcPasswordPopupContoller.Confirmed}:{Id}"))
            .With(hatch, assistant, pad, Cue(Laboratory, Shut)).ThenSends(Open);
        Search("FindContainer", Box("Contracts", Containers.SupplyCrate, At(-9.4f, 13.6f, turn: 200), Resources_TimeCard)).With(hatch);

        Go("ReachDoorAgain", At(door.X, door.Y + 1.6f), radius: 2).With(hatch);
        Together(
            () => Pause("Timer", Announcements * SecondsBetween).With(hatch, Cue(Laboratory, Shut), Cue(Laboratory, Clock)),
            () => Defend("Applicants", At(-16, 10), (Trade.Clerk, 2), (Trade.Patient, 1)).With(hatch));
        Talk("LarsonOpenedDoor", Person(Larson, At(door.X, door.Y - 1.4f, turn: 0))).With(hatch).Sends(Open);

        Reward(experience: 700, gold: 5, Clothes_InstituteGoggles, (Food_CoffeeFlask, 2));
        In(Laboratory);
        Script<InstituteOffersJobQuestHelper>(Office);
    }

    private void Office(InstituteOffersJobQuestHelper script, StageSet set)
    {
        script.QuestID = Id;
        script.QuestMessage = Shut;
        script.SecondQuestMessage = Open;
        script.QuestSpawnPosition = set.Site.Point("Applicants wait here", new(-13, 11));
        script.Doors = set.Root.Barrier(ShipLaboratory.Bulkhead, door, 0, new(2, 2, 0.3f)).Off();
        script.Password = set.Group("Terms of employment", (terms, door.X - 3.6f, door.Y - 0.6f, 165));
        string[] clock = [.. Enumerable.Range(1, Announcements).Select(number => Clock + number)];
        (script.FirstTimerMessage, script.SecondTimerMessage, script.ThirdTimerMessage, script.FourthTimerMessage) =
            (clock[0], clock[1], clock[2], clock[3]);
        (script.FifthTimerMessage, script.SixthTimerMessage, script.SeventhTimerMessage) = (clock[4], clock[5], clock[6]);

        var pad = new SceneObject(Lock, set.Root) { LocalPosition = new(door.X - 1.5f, 0, door.Y - 0.3f), LocalRotation = Euler.Of(180) };
        pad.Part("Keys", Keypads.Keys);
        // The pad needs the quest's id because the OpenDoor step waits for Confirmed followed by
        // that id.
        pad.Add<PasswordDoorObject>(code => (code.questID, code.password, code.hint) = (Id, Code, "CodePad/Hint_Terms"));
        pad.Reusable("Verb/Unlock", Term("Lock/Name"));

        // A contract that is given up doesn't keep anybody in.
        var quest = new JournalQuest(Id);
        Cues.Put(set.Root, cues =>
        {
            cues.While(quest.At("OpenDoor"), pad);
            cues.Always(row => row.If(!quest.Active).Hide(script.Doors));
            foreach (var (index, message) in clock.Index()) cues.On(Clock).Wait(1 + index * SecondsBetween).Send(message);
        });
    }
}
