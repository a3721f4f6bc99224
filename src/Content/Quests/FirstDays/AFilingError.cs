/*
 * Runs the opening tutorial in the hospital, from waking up to leaving with Rick's help. Write
 * lists the steps, and the messages they send drive everything else. Stage furnishes the scene
 * with trigger spots, the jammed door, Rick and the cues that answer those messages, while
 * PutLessons hands the same message names to the tutorial scripts. The parts meet only through
 * these strings, so a name changed in one place must be changed in all of them.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The hero wakes in the morgue, and is led to clothes, bandages, a blade, Rick and the door.</summary>
internal sealed class AFilingError() : GuidedStory("Tutorial_Hospital")
{
    /// <summary>
    /// Rick is the name under which the MeetRick step looks him up and he answers; Door names the
    /// point that his run is sent to.
    /// </summary>
    private const string Rick = "Rick in the hall", Door = "Rick's way out";

    protected override void Write()
    {
        StartsByScript("Main");

        In(SceneName.HospitalTutorial);
        Take("Dress", "Porter's locker", Clothes_HospitalGown);
        Kill("FirstFight", At(-6, -4.6f), Breed.Rat).Sends("FirstPointerArrow");
        Take("BandagesBox", "Ward cabinet", Heal_Bandages).Sends("BandagesChest");
        UseUp("BandagesUsed", Heal_Bandages, "Heal", orElse: Heal_FirstAidKit).ThenSends("UseTutorialBandages");
        Take("MacheteBox", "Fire chest", Weapons_Machete).ThenSends("MacheteBoxLooted");
        Defend("KillKadavr", At(6, -4.4f), Trade.Patient).ThenSends("KadavrDisabled");
        Talk("MeetRick", Resident(Rick)).ThenSends("MetRick");
        Go("ShouldFindExit", At(6, 3.4f)).Until("ExitFromLocation").Sends("PathToExitHospital");

        Reward(experience: 100);
        Furnish(SceneName.HospitalTutorial, site =>
        {
            // Without givers in the quest book none of the staging below is built, neither
            // triggers nor lessons nor Rick.
            if (QuestBook.HasGivers) Stage(site);
        });
    }

    private void Stage(Site site)
    {
        var quest = new JournalQuest(Id);
        var scripts = new SceneObject(Id);
        scripts.Add<StartingClothes>(clothes =>
        {
            clothes.flagWear = true;
            clothes.idCloths = [Clothes_HospitalSlippers];
        });
        scripts.Add<CannotFall>();
        PutLessons(site, scripts);

        // Each spot speaks only in its own part of the quest, so walking past the machete before
        // that step is due does not set off its lesson.
        Once(new(-4, -1), quest.Active, "ExitFromMorgue");
        Once(new(-9, -2.4f), quest.At("BandagesBox"), "InTheWard");
        Once(new(-6.6f, -2.2f), quest.At("MacheteBox"), "MacheteShouldBeFound");
        Once(new(4.6f, -1), quest.At("MeetRick"), "WaitingRoom");

        var jam = JammedDoor(site);
        var rick = RickAtTheDoor(site);
        var question = new SceneObject(nameof(QuestionNeedsTraining)).Add<QuestionNeedsTraining>();
        Cues.Put(scripts, cues =>
        {
            // The trolley bars the way out until Rick has been met, so the hero can't skip the
            // steps before that.
            cues.While(quest.Active & !quest.Past("MeetRick"), jam);
            // Rick is shown on the same condition as the trolley, but has to outlast it: the run
            // below starts at ShouldFindExit, when MeetRick is past, and needs him still active.
            // Only that run hides him.
            cues.Always(row => row.If(quest.Active & !quest.Past("MeetRick")).Show(rick));
            // The step is tested after the 4.5 seconds, not before, so the message stays unsent if
            // the quest has moved on meanwhile.
            cues.On("MacheteBoxLooted").Wait(4.5f).If(quest.At("KillKadavr")).Send("FirstKadavr");
            // Talking to Rick before the fight is over only brings up the alert that he is busy.
            cues.On("RickInTheHall").If(!quest.Past("KillKadavr")).Alert("Quest_Popup/Main/NewHospitalTutorial/busy");
            cues.On("MetRick").Wait(0.05f).Do(question.AskNeedsTraining);
            cues.On("RickStartRunning").Usable(rick, false);
            // Closing one message is not enough: the alert must be out of sight and its list
            // empty. Rick then gets 1.4 seconds to run before he vanishes. Once he is hidden, the
            // IsActive test keeps later closed messages from sending him off again.
            cues.On(QuestAlertUI.HIDE_ALLERT_MESSAGE).If(quest.At("ShouldFindExit")) // when all is said, so that he is seen going
                .If(() => rick.IsActive && QuestAlertUI.Instance is { IsVisible: false, alertMessagesList.Count: 0 })
                .Send($"{NpcEvents.MOVEMENT_RUN_TO_POINT}:Rick:{Door}").Wait(1.4f).Hide(rick);
        });

        // The test comes before DestroySelf, so a hero who enters too early leaves the spot in
        // place for later, and one who enters in time uses it up.
        void Once(Vector2 at, QuestTest test, string message) =>
            Cues.Put(site.Spot(message, at, 0, room: 0).Volume(1.6f), cues => cues.OnHeroEnter.If(test).Send(message).DestroySelf());
    }

    private void PutLessons(Site site, SceneObject scripts)
    {
        scripts.Add<NewHospitalTutorialController>(script =>
        {
            // These names pair with the messages in Write and Stage: BandagesChest, for one, comes
            // from the BandagesBox step, and InTheWard from a trigger spot.
            script.QuestID = Id;
            script.QuestMessage = "FirstPointerArrow";
            script.SecondQuestMessage = "BandagesChest";
            script.BandagesMessage = "UseTutorialBandages";
            script.MacheteShouldBeFoundMessage = "MacheteShouldBeFound";
            script.MacheteBoxMessage = "MacheteBoxLooted";
            script.KadavrMessage = "FirstKadavr";
            script.DisabledKadavrMessage = "KadavrDisabled";
            script.ExitMessage = "ExitFromMorgue";
            script.RightWay = "InTheWard";
            script.SecondFloor = "WaitingRoom";
            script.MetRickMessage = "MetRick";
            script.ExitFromSecondRoom = "RickStartRunning";
            script.ToNodeExitMessage = "PathToExitHospital";
            script.ExitLocationMessage = "ExitFromLocation";
            script.NodeExit = site.Put(Stock.FloorArrow, 6, 2, 0).Off();
            script.PointLight = site.Lamp(-6.6f, 1.8f, -2.8f, new(2.2f, 0.7f, 0.4f), 3.4f).Object.Off();
            script.PlayerNewSpawnPositionFirst = script.PlayerNewSpawnPosition = site.Point("Waking", new(-6.6f, 4.4f));
            script.PlayerNewSpawnLookAt = site.Point("Waking view", new(-2.4f, 5));
            script.WakingUpTimeline = WakingUp.Build();
        });
        new SceneObject("Bag tutorial").Add<HospitalTutorialManager>(script =>
        {
            script.QuestID = Id;
            script.QuestMessage = "FirstKadavr";
            script.SecondQuestMessage = "PathToExitHospital";
            script.tutorialInventoryHints = TutorialScreen.InventoryHints();
        });
        site.Spot("At the locker", new(-2.4f, 5.6f), 0, room: 0).Volume(1.6f)
            .Add<InteractionHospital>(script => script.InteractionHint = TutorialScreen.Hint(scripts, "Interact", "Interact"));
    }

    /// <summary>Rick is shifting the trolley that is jammed in it.</summary>
    private static SceneObject JammedDoor(Site site)
    {
        // Starts switched off; the cue in Stage turns it on while it is needed. The gate is what
        // blocks walkers, and the trolley is what the hero sees.
        var jam = site.Spot("Jammed door", new(6, 2.1f), 0, room: 0).Off();
        jam.Part("Trolley", Stock.Trolley).LocalRotation = Euler.Of(82);
        jam.Add<NavGate>(gate => gate.Size = new(2.6f, 3, 0.9f));
        return jam;
    }

    private static SceneObject RickAtTheDoor(Site site)
    {
        var rick = site.Person(TypeCharacter.Rick, 7.5f, 1, 200).Answering(Rick, "Rick", "RickInTheHall").Walks("Rick").Off();
        rick.Need<NavObstacle>().Radius = 0.45f; // his arms are crossed
        rick.Need<Quest_NpcController>().Enabled = false;
        rick.Need<NavAgent>().Avoidance = Avoidance.None; // or the hero could bar his run
        rick.Add<RickActivator>();
        // The run message ends in this point's name, and its middle part, Rick, is the name given
        // to Walks above. If either differs, the run finds no walker or no goal.
        site.Point(Door, new(6, 3.8f));
        return rick;
    }
}
