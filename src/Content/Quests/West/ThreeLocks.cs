/*
 * Declares a quest that runs through three scenes, the cave being visited twice, and stages each
 * of them. Write lists the steps in order, while Quarry, Cave, GuardPost and Desk fill in the
 * scripts that it names. Steps and scripts are tied by strings: messages, residents' names and
 * step names. The arrays cages and locks and the captives in Cave are read with one shared index
 * from 0 to 2, so an entry added to one needs its partner in the others.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A guard is dug out and tells of three cages. Corporal Diego has the keys, and a form for everything else.</summary>
internal sealed class ThreeLocks() : QuestStory("Main_adv_HuntTheHunters_3_new")
{
    private const string Trapped = "Guard under the rocks", DugOut = "Guard, dug out", Teacher = "Teacher's cage";
    private const string FreeTeacher = "Teacher's open cage";
    private const string Freed = "GuardDugOut", HasKey = "FirstKeyFound", AllRun = "CaptivesMayRun", Run = "RunningForCaptives";
    private const string Car = "Diego's car", NoteReleased = "WilmasNoteReleased";
    private const float Turn = 150;

    /// <summary>
    /// Cages and padlocks are both placed from these points, so moving a cage here takes its lock
    /// along.
    /// </summary>
    private static readonly Vector2[] cages = [new(-6, 3.6f), new(-1.8f, 3.4f), new(-5, -5.6f)];
    /// <summary>
    /// Step names in the order of the cages. With "Done" added each is also a message, such as
    /// OpenFirstCageDone, which Unlock sends and Cave gives to the cage's controller.
    /// </summary>
    private static readonly string[] locks = ["OpenFirstCage", "OpenSecondCage", "OpenThirdCage"];

    protected override void Write()
    {
        StartsInStory(order: 330, level: 12, after: "Main_adv_RadioSetUp", chapter: "03");

        Go("LocationFirst", SceneName.LevelRocksEasy);
        // Made ahead of its step because two steps share it: the approach has it present through
        // With, and FreeAgr then clears that same heap.
        var rocks = Prop("Rocks", QuestProps.Rockfall, At(-22.4f, 22.6f, Turn), "Verb/Clear", seconds: 4);
        rocks.Vanishes = true;
        Go("SpawnROcks", At(-21, 20), radius: 7).With(rocks);
        Talk("FindAgr", Resident(Trapped));
        Use("FreeAgr", rocks).ThenSends(Freed);
        Bring("HealAgr", Resident(DugOut), Heal_FirstAidKit).From(Box("FirstAid", Containers.MedicineCabinet, At(-10, 20), Heal_FirstAidKit));
        Script<HuntTheHuntersThirdQuestHelper>(Quarry);

        Go("LocationSecond", SceneName.CaveEntrance2);
        Go("FindCamp", At("CageHall"), radius: 6);
        Talk("FindCages", Resident(Teacher));
        Search("FindFirstKey", Box("Turnkey", Containers.Sacks, At(-21, -17), Resources_CageKey)).ThenSends(HasKey);
        Unlock(0, Resources_CageKey);
        Script<HuntTheHuntersThirdQuestHelper>(Cave);

        Go("LocationThird", SceneName.LevelRocksMedium);
        // One person serves the whole scene: he is spoken to twice and is kept present through
        // With while the car and the guards are dealt with.
        var diego = Person(CorporalAGR, At(-26, 8.6f, turn: 150), name: "Diego");
        Talk("FindDiego", diego);
        // The step ends on a message that carries this quest's Id, so the same event sent for
        // another quest does not match.
        Use("CarExploded", Resident(Car)).Until($"CarExploded:{Id}").With(diego);
        Kill("KillAgrs", At(-30, 2), (Breed.Guard, 2)).With(diego);
        Talk("GetTwoKeys", diego).ThenSends(NoteReleased);
        Script<HideObjectWithInactiveQuestNode>(GuardPost);
        Script<LetterSpawner>(Desk);

        // The second branch below has no Go of its own, yet its padlocks and stash stand in the
        // cave, so the scene is named before the branches begin.
        In(SceneName.CaveEntrance2);
        Together(
            () =>
            {
                Go("LocationSecondAgain", SceneName.CaveEntrance2);
                Go("ReachCampAgain", At("CageHall"), radius: 8);
            },
            () =>
            {
                // Either of the two locks may come first, and the stash follows the pair. All of
                // this runs beside the walk back to the camp.
                Together(() => Unlock(1), () => Unlock(2));
                Search("FindStash", Box("Stash", Containers.WeaponCase, At(3, 23), Weapons_FireAxe, (Food_CannedMeat, 2)));
            });
        Talk("FreeCaptives", Resident(FreeTeacher)).ThenSends(AllRun);

        Reward(experience: 1200, gold: 5, (Resources_Credit, 300));
    }

    /// <summary>
    /// Joins the controller's message prefix and a parameter with a colon. Figures and cages send
    /// their talk in this form, so it is built only here.
    /// </summary>
    private static string Says(string parameter) => $"{AGRHuntTheHuntersThirdController.MESSAGE_HUNTERSTHIRD_QUESTS}:{parameter}";

    /// <summary>
    /// The open counterpart of Shut in Cave, at the same place and turn. Its prisoner is told to
    /// run off on the Run message. A cage without a child called Prisoner would fail here on null.
    /// </summary>
    private static SceneObject OpenCage(StageSet set, string name, int index, TypeCharacter who, string parameter)
    {
        var cage = set.Cage(name, cages[index], Turn, who, isOpen: true, Says(parameter));
        cage.Child("Prisoner")!.RunsOff(Run, new(15.4f, -26));
        return cage;
    }

    /// <summary>
    /// For index 0 this makes the prop Lock1, the step OpenFirstCage and the message
    /// OpenFirstCageDone. Only the first lock is given a key item; for the other two key is an
    /// empty array.
    /// </summary>
    private void Unlock(int index, params ItemSet[] key)
    {
        // Uses the same Turn with which the cages are built; with another angle the padlock would
        // hang away from the door.
        var door = StageSet.DoorOf(cages[index], Turn);
        var padlock = Prop($"Lock{index + 1}", QuestProps.Padlock, At(door.X, door.Y, Turn), "Verb/Unlock", seconds: 2);
        padlock.Vanishes = true;
        Bring(locks[index], padlock, key).ThenSends(locks[index] + "Done");
    }

    private void Quarry(HuntTheHuntersThirdQuestHelper script, StageSet set)
    {
        script.QuestMessage = Freed;
        script.FirstAGR = set.Figure(Trapped, CaptiveAGR, new(-23.4f, 24.2f), 150, Bearing.Lying);
        script.SecondAGR = set.Figure(DugOut, CaptiveAGR, new(-23.4f, 24.2f), 150, Bearing.Hurt, Says("SpeakWithAgr"));
        set.Script<AGRHuntTheHuntersThirdController>((talk, _) => talk.quest_1 = Id);
    }

    private void GuardPost(HideObjectWithInactiveQuestNode script, StageSet set)
    {
        var quest = new JournalQuest(Id);
        var car = set.Site.CarToMine(new(-23.4f, 1.6f), 20, Id, Car);
        script.QuestID = Id;
        // These are the names that Write gives to the steps of the third scene. Rename a step
        // there and it must be renamed here.
        script.nodesArray = ["LocationThird", "FindDiego", "CarExploded", "KillAgrs", "GetTwoKeys"];
        script._object = car.Object.Off();
        // Worked out again from the journal instead of being set once by a message, so the car can
        // be used only when FindDiego is past, whenever the scene was built.
        Cues.Put(set.Root, cues => cues.Always(row => row.Do(() => car.Enabled = quest.Past("FindDiego").Holds)));
    }

    /// <summary>The corporal has kept a note of the aunt's, and leaves it out once he has been overwhelmed.</summary>
    private void Desk(LetterSpawner script, StageSet set)
    {
        script.QuestMessage = NoteReleased;
        script.letter = set.Site.Note(28, -22.6f, 8.4f).Off();
        // The GetTwoKeys step sends this message as it ends. The row sends it from the journal's
        // state as well, so a scene built after that moment still gets it.
        Cues.Put(set.Root, cues => cues.Always(row => row.If(new JournalQuest(Id).Past("GetTwoKeys")).Send(NoteReleased)));
    }

    private void Cave(HuntTheHuntersThirdQuestHelper script, StageSet set)
    {
        script.SecondMessage = HasKey;
        script.FourthMessage = AllRun;
        set.Root.Remarks("ReplacingActivated", "Quest_Popup/MainQuests/HuntTheHuntersThird/opened");
        script.DeadBodies = set.Bodies(AGRFighter, new(3, -2), new(-19.6f, -16));
        script.NPC = set.Group("Feeding table", (Stock.Stool, 1.4f, 0.6f, 200), (QuestProps.DispatchCase, 2.4f, 1, 140));
        set.Script<AGRHuntTheHuntersThirdController>((talk, _) => talk.quest_1 = Id);

        (TypeCharacter Who, string Parameter)[] captives =
            [(CaptiveNPCSecond, "SpeakWithFirstNpc"), (CaptiveNPC, "SpeakWithSecondNpc"), (CaptiveSmuggler, "SpeakWithThirdNpc")];
        // Builds a closed cage with the captive and message of the given index. The caller chooses
        // the set it goes into, because the cage is needed both in the scene at large and under a
        // controller.
        SceneObject Shut(StageSet into, string name, int index) =>
            into.Cage(name, cages[index], Turn, captives[index].Who, sends: Says(captives[index].Parameter));

        script.FirstNpcFirstCage = Shut(set, Teacher, 0);
        script.SecondNpcFirstCage = Shut(set, "Dentist's cage", 1);
        script.ThirdNpcFirstCage = Shut(set, "Smuggler's cage", 2);
        // The teacher also gets an open cage under a name of its own, since the last talk of the
        // quest looks for FreeTeacher and not for Teacher.
        script.FirstNpcFirstCageFirstThird = OpenCage(set, FreeTeacher, 0, CaptiveNPCSecond, captives[0].Parameter);
        // Each cage gets a controller that knows its lock's step and done message, with a shut and
        // an open version of the same captive in the same place.
        foreach (var (index, (who, parameter)) in captives.Index())
            set.Script<CageQuestController>((cage, own) =>
            {
                cage.QuestID = Id;
                cage.Node = locks[index];
                cage.QuestMessage = locks[index] + "Done";
                cage.SecondCage = Shut(own, "Cage with its key at hand", index);
                cage.ThirdCage = OpenCage(own, "Opened cage", index, who, parameter);
                // Only the first captive's cages are also held by the scene script, which is given
                // the very objects made here and not a second pair.
                if (index > 0) return;
                script.FirstNpcSecondCage = cage.SecondCage;
                script.FirstNpcFirstCageThird = cage.ThirdCage;
            });
    }
}
