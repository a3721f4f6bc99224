using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>For whoever begins at the plane: out of seat 14C, past the first of the late shift, and down the slide.</summary>
internal sealed class PleaseRemainSeated() : GuidedStory("Tutorial_Plane")
{
    /// <summary>Short enough for whoever is new to come up behind him, or to make up his mind.</summary>
    private const float EarshotOfTheSleeper = 2;

    /// <summary>The dead aboard have only just got up: whoever is new has time to read what to do about them.</summary>
    private const float PaceOfTheDrowsy = 0.15f;
    private const int BlowOfTheDrowsy = 5;

    protected override void Write()
    {
        StartsByScript("Main");

        In(SceneName.Tutorial);
        Talk("Adair", Resident(ThePlane.Adair));
        Take("Paddle", ThePlane.Raft, Weapons_Paddle);
        LayToRest("Sleeper", ThePlane.Sleeper);
        Take("Medicine", ThePlane.Medicine, Heal_FirstAidKit);
        UseUp("Patch", Heal_FirstAidKit, "Patch", orElse: Heal_Bandages);
        Step("Forward", new Objective.Reach(At(4.6f, 0)), Seen("secondCutScene"));
        LayToRest("Riser", ThePlane.Riser);
        Or(Talk("Rick", Resident(ThePlane.Rick)), () => PlayerPrefsX.GetBool(ThePlane.CaseKey));
        Take("Case", ThePlane.Case, Weapons_SmugglingPistol, Clothes_ReinforcedTshirt);
        Or(Wear("Shirt", Clothes_ReinforcedTshirt), IsSlideDown);
        Or(Step("Pistol", new Objective.Apply(Weapons_SmugglingPistol), new TestQuestCondition(static _ => // or another that he has found
            Array.Exists(InventoryManager.GetAllCurrentEquippableItemsInventory(), static worn => WeaponStats.Unmodified(worn).IsRanged))), IsSlideDown);
        Step("Hold", new Objective.Wait(), Seen("marinerFightScene"));
        Or(Talk("Wounded", Resident(ThePlane.WoundedRick)), IsSlideDown);
        Step("Slide", new Objective.Wait(), Seen("thirdCutScene"));
        LayToRest("Relief", ThePlane.Relief);
        Go("Leave", At(34, -1)).Until("ExitFromLocation");

        Reward(experience: 100);
        Furnish(SceneName.Tutorial, site =>
        {
            if (QuestBook.HasGivers) Stage(site);
        });
    }

    /// <summary>What he has left undone before that is passed.</summary>
    private static bool IsSlideDown() => PlayerPrefsX.GetBool("thirdCutScene");

    /// <summary>Those of the scene, whenever that was: he may be ahead of the step.</summary>
    private void LayToRest(string node, params string[] passengers) => Step(node, new Objective.Hunt(null), new TestQuestCondition(_ =>
        HasArrived(new(SceneName.Tutorial)) && Array.TrueForAll(passengers, name =>
            World.FindObject(name, inactiveToo: true)?.Get<EnemyCharacterController>() is null or { IsDead: true })));

    /// <summary>She has asked him something, and needn't be spoken to again.</summary>
    private static bool IsBeside(SceneObject adair)
    {
        const float AFewSteps = 4;
        return adair.Need<NPC_InteractionObject>().CanInteract
            && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, adair.Position) < AFewSteps;
    }

    private static TestQuestCondition Seen(string scene) => new(_ => PlayerPrefsX.GetBool(scene) && !CutScene.IsPlaying);

    private static SceneObject Speaker(SceneObject person, string name, string part, Action<TutorialNPC_OnApplayInteraction>? setup = null)
    {
        person.Name = name;
        person.Add<NPC_InteractionObject>(talk => talk.NameTerm = "NPCs/" + person.Part().NameKey);
        person.Add<TutorialNPC_OnApplayInteraction>(talk =>
        {
            talk.nameNPC = part;
            setup?.Invoke(talk);
        });
        return person;
    }

    private static SceneObject Passenger(string name, Trade trade, float x, float z, float turn)
    {
        var passenger = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1, trade), x, z, turn, name);
        passenger.Name = name;
        var late = passenger.Need<EnemyCharacterController>();
        late.LocalizationNameKey = $"Drowsy{trade}"; // whoever meets him again elsewhere isn't taken in by the name
        late.HitAttackSpeed = PaceOfTheDrowsy;
        late.HitDamage = BlowOfTheDrowsy;
        return passenger;
    }

    private void Stage(Site site)
    {
        var quest = new JournalQuest(Id);
        var scripts = new SceneObject(Id);
        scripts.Add<StartingClothes>(clothes =>
        {
            clothes.flagWear = true;
            clothes.idCloths = [Clothes_TShirt, Clothes_Sneakers];
        });
        scripts.Add<CannotFall>();
        var cabin = scripts.Add<ActivateManager>();
        TargetTrigger[] boxes = [.. site.Ground.Scene.Roots.SelectMany(root => root.GetAllInChildren<TargetTrigger>())];
        TargetTrigger weapon = Named(ThePlane.Case), medicine = Named(ThePlane.Medicine);

        var adair = Speaker(site.Person(TypeCharacter.Stewardess, -3.4f, 0.7f, 250), ThePlane.Adair, "Stewardess");
        var rick = Speaker(site.Person(TypeCharacter.Rick, 9.6f, -0.9f, 270), ThePlane.Rick, "Rick", talk => talk.weapon = weapon);
        var wounded = Speaker(site.Person(TypeCharacter.Rick, 10, 1, 200, Bearing.Hurt), ThePlane.WoundedRick, "RickWounded").Off();
        var slide = site.Put(Aircraft.Slide, 16.3f, 0, 90, lift: -0.35f).Off(); // from the edge of the floor
        slide.LocalRotation = Euler.Of(new Vector3(-11, 90, 0));
        var atTheSlide = site.Person(TypeCharacter.Stewardess, 13, 2, 230);
        Speaker(atTheSlide, ThePlane.AdairAtTheSlide, "Stewardess2", talk => talk.goAwayScene = PlaneScenes.Farewell(atTheSlide, slide)).Off();
        var seated = site.Put(Catalogue.Find<CreatureModel>("Models/Clerk")!, 7.3f, -1.75f, 90, Postures.Sunk).Object;
        seated.SetActive(!PlayerPrefsX.GetBool("secondCutScene"));
        var panels = TornPanels(site);

        var sleeper = Passenger(ThePlane.Sleeper, Trade.Clerk, 1.2f, 0.2f, 90).Off();
        sleeper.Need<EnemyMovementController>().SearchRange = EarshotOfTheSleeper;
        cabin.persons =
        [
            Passenger(ThePlane.Riser, Trade.Clerk, 7.4f, 0.2f, 270).Off(), Passenger(ThePlane.Relief[0], Trade.Miner, 21.8f, -0.6f, 270).Off(),
            Passenger(ThePlane.Relief[1], Trade.Storeman, 25, 1.4f, 270).Off(), Passenger(ThePlane.Relief[2], Trade.Miner, 28, -1.4f, 270).Off(),
            wounded, atTheSlide,
        ];

        bool isOnBoard = !PlayerPrefsX.GetBool("firstCutScene");
        PlaneScenes.Crash().Object.Add<TimelineDestroyer>(script => script.QuestID = Id);
        var riser = PlaneScenes.Riser(cabin, seated);
        riser.Position = new(8, 0, 0);
        riser.Object.WithVolume(10, 8); // all the way to the panels, for whoever has gone ahead
        riser.Object.SetActive(false); // one at a time, and not before his head is bandaged
        var battle = PlaneScenes.Battle(cabin, rick, panels);
        var leaving = PlaneScenes.Slide(cabin, slide, panels, adair);

        PutLessons(scripts, boxes, battle, leaving);
        WayOut(site);

        // The lessons open the cabinet and begin the scenes; so does the quest, for whoever wants no lessons or comes back in between.
        Cues.Put(scripts, cues =>
        {
            cues.AtStart.If(quest.Absent).Add(Id);
            cues.AtStart.If(() => isOnBoard).Do(() => World.Find<EnvironmentController>()?.Object.Add<TimelineSoundActivator>());
            cues.AtStart.If(IsSlideDown).Show(slide);
            cues.Always(row => row.If(quest.Active).If(() => !IsSlideDown()).Show(panels));
            cues.On("ExitFromLocation").If(quest.Active).Do(() => Running!.SetState(QuestState.Successful)); // he ran past the last of them
            cues.On(MiniQuestsController.TrainingNeedMessage).If(() => IsBeside(adair)).Do(adair.Need<NPC_InteractionObject>().ApplyInteraction);
            cues.AtStart.Usable(rick, false);
            cues.Always(row => row.If(quest.At("Rick")).Usable(rick)); // or the key would lead past all that comes before him
            cues.Always(row => row.If(quest.Past("Paddle")).Show(sleeper));
            cues.Always(row => row.If(quest.Past("Patch")).Show(riser.Object));
            cues.Always(row => row.If(quest.Past("Sleeper")).If(() => !medicine.IsLootEmpty && !medicine.PPKeyState).Do(medicine.Unlock));
        });
        scripts.Add<Prompter>(prompter => prompter.Scenes =
            [(quest.At("Hold"), battle.PPKey, battle.StartTimeLine), (quest.At("Slide"), leaving.PPKey, () => leaving.Object.SetActive(true))]);

        TargetTrigger Named(string box) => Array.Find(boxes, target => target.Object.Name == box)!;
    }

    /// <summary>The panels bar the way to the slide until it is let down.</summary>
    private static SceneObject TornPanels(Site site)
    {
        var panels = site.Spot("Torn panels", new(13.2f, 0), 0, room: 0).Off();
        panels.Add<NavGate>(gate => gate.Size = new(0.6f, 3, 7.4f));
        for (int i = -1; i <= 1; i++)
        {
            var panel = panels.Part("Panel", Aircraft.Partition);
            panel.LocalPosition = new(i * 0.16f, 0, i * 2.3f);
            panel.LocalRotation = Euler.Of(86 + i * 5);
        }
        return panels;
    }

    private static void PutLessons(SceneObject scripts, TargetTrigger[] boxes, TimelineActivator battle, TimelineActivator leaving)
    {
        new SceneObject("Lessons").Add<LevelStartingTutorial>(script =>
        {
            script.Inventory = TutorialScreen.BagLessons(scripts);
            script.targets = boxes;
            script.battleActivatorCutScene = battle;
            script.leavingLocationCutScene = leaving.Object;
            script.toShowSneakHint = true;
        });
        new SceneObject(nameof(QuestionNeedsTraining)).Add<QuestionNeedsTraining>(ask => ask.Question = "Tutorial/SafetyDemonstration");
    }

    /// <summary>What happens to the hero on his way out: where the nose was, at the foot of the slide, and at the edge of the wood.</summary>
    private static void WayOut(Site site)
    {
        var foot = site.Spot("Foot of the slide", new(18.6f, 0.6f), 0, room: 0).Volume(3.4f);
        foot.Add<PlayerPositionOnStart>();
        foot.Add<TutorialSaveAnalytics>();
        Cues.Put(site.Spot("Where the nose was", new(10.4f, 0), 0, room: 0).Volume(2), cues =>
            cues.OnHeroEnter.Do(() => LevelStartingTutorial.Instance?.AttackHintarea()).DestroySelf());
        site.Spot("Edge of the wood", new(31.4f, -1), 0, room: 0).Volume(3).Add<ExitFromTutorial>();
    }

    /// <summary>Begins a scene that should have begun by now.</summary>
    private sealed class Prompter : Component
    {
        private const float Patience = 4;

        private float waited;

        public (QuestTest IsDue, string Key, Action Play)[] Scenes = [];

        protected override void Frame()
        {
            bool isBusy = CutScene.IsPlaying || QuestWindows.IsAnyVisible || Controls.IsInWindow
                || QuestAlertUI.Instance is { alertMessagesList.Count: > 0 };
            var due = isBusy ? default : Array.Find(Scenes, static scene => scene.IsDue.Holds && !PlayerPrefsX.GetBool(scene.Key));
            waited = due.Play == null ? 0 : waited + GameTime.Delta;
            if (waited < Patience) return;
            waited = 0;
            due.Play!();
        }
    }
}
