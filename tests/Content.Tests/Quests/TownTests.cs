/*
 * Plays the quests around Agata, Rick and the General, along with the places they lead to, such as
 * the tower, the hospital and the port. A test begins in one of three ways: Outfitter.Begin opens
 * a quest at a step and a restart then enters the scene, AmongCameras does both for the hospital,
 * and Visit enters a scene with no quest at all. SendEnemiesHome usually follows, so that chance
 * fights don't disturb what is measured. Objects and quest steps are looked up after the last
 * restart, as they belong to the game then running.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Agata's three quests, and whom they lead to.</summary>
public class TownTests
{
    /// <param name="aside">Metres to his left, on which the hero comes up from behind.</param>
    [Theory]
    [InlineData(1.8f, SentryCharacterController.Unheard)]
    [InlineData(-1.8f, SentryCharacterController.Beaten)]
    public void Rick_is_deaf_on_his_left(float aside, string way)
    {
        using var game = new Playthrough(GameManager.Scenes[TheTower.Id], prepare: () => PlayerPrefsExtend.SetFloat("LVL", 32));
        new LaunchQuestQuestAction(ThePromise.QuestId).Execute();
        var quest = QuestJournal.Instance!.FindQuest(ThePromise.QuestId)!;
        // Marks the steps before the meeting as done one by one, with listeners told, so that the
        // quest itself moves on to where Rick appears.
        foreach (string node in (string[])["Start", "Location", "Runway"]) quest.GetNode(node)!.SetState(QuestNodeState.True);
        game.Until(() => World.Find<SentryCharacterController>() != null);
        var rick = World.Find<SentryCharacterController>()!;
        game.Until(static () => !CutScene.IsPlaying && PlayerMainCharacterController.Instance!.IsSneaking);
        game.Wait(2);
        new Newcomer(game, isCareful: true).Settle();

        // Puts the hero a metre behind Rick and to one side. If Rick faces along +Z, the cross
        // product is (-1, 0, 0), so 1.8 gives X -1.8 on his left, and -1.8 gives X 1.8 on his
        // right.
        game.PutHero(rick.Position - rick.Object.Forward + Vector3.Cross(rick.Object.Forward, Vector3.UnitY) * aside);
        game.Wait(1);
        bool isHeard = way == SentryCharacterController.Beaten;
        Assert.Equal(isHeard, rick.movementController!.isHunting);
        if (isHeard) Assert.InRange(rick.TakeDamage(100, DamageType.Hit, isPlayerHit: true), 1, 50); // he turns it aside
        // A Rick who has heard him must be beaten in full, while for the unheard hero a single
        // point of damage is enough to bring on the scene.
        rick.TakeDamage(isHeard ? 9000 : 1, DamageType.Hit, isPlayerHit: true);
        game.Until(() => CutScene.IsPlaying);
        // The quest keeps in this tag how Rick was overcome, and it must match the side from which
        // the hero came.
        Assert.Equal(way, quest.GetTag("Way"));
        game.Until(() => quest.GetNode("Cap")!.State == QuestNodeState.Active);
        game.Until(static () => !CutScene.IsPlaying && PlayerMainCharacterController.Instance!.ListensToKeys);
        game.Wait(0.5f);
        // The sneaking that the quest imposed must be over once he has the keys again.
        Assert.False(PlayerMainCharacterController.Instance!.IsSneaking);
    }

    [Fact]
    public void From_the_sandbags_the_hero_watches_Rick_and_isnt_seen()
    {
        using var game = Outfitter.Begin(ThePromise.QuestId, "Runway");
        game.Restart(GameManager.Scenes[TheTower.Id]);
        game.SendEnemiesHome();
        game.PutHero(new(21, 0, -5));
        game.Until(static () => CutScene.IsPlaying, 5);
        game.Until(static () => !CutScene.IsPlaying, 12);
        game.Wait(20); // he has come by again
        Assert.True(PlayerMainCharacterController.Instance!.IsSneaking);
        var rick = World.Find<SentryMovementController>()!;
        Assert.False(rick.isHunting);

        rick.HeroSpotted(); // whoever was heard gets back there, and can try again
        game.Wait(1);
        Assert.False(rick.isHunting);
    }

    [Fact]
    public void Rick_is_wrapped_with_a_full_bag_too()
    {
        using var game = Outfitter.Begin(ThePromise.QuestId, "Canvas");
        game.Restart(GameManager.Scenes[TheTower.Id]);
        game.SendEnemiesHome();
        var canvas = World.FindObject(ThePromise.QuestId + "/Canvas")!;
        while (InventoryManager.CanAddItem(ItemManager.database[ItemName.Weapons_Crutch])) Outfitter.Hand(ItemName.Weapons_Crutch);
        game.PutHero(canvas.Position - new Vector3(1, 0, 0), facing: canvas);
        var step = QuestJournal.Instance!.FindQuest(ThePromise.QuestId)!.GetNode("Canvas")!;
        // The bag has been filled with crutches until not one more would fit, and the step must
        // come to its end all the same.
        game.Use(canvas.Need<InteractionObject>(), () => step.State == QuestNodeState.True);
    }

    [Fact]
    public void Rick_is_on_his_shoulder_from_the_runway_to_the_grave()
    {
        using var game = Outfitter.Begin(ThePromise.QuestId, "Canvas");
        game.Restart(GameManager.Scenes[TheTower.Id]);
        game.SendEnemiesHome();
        Use("Canvas");
        Assert.Null(Carried());
        // Rick is taken up only after the talk that follows the canvas, so the condition presses
        // on while it waits for him to appear.
        game.Until(() =>
        {
            if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
            return Carried() != null;
        }, 9);
        // The change of scene is the point here: he must still be on the shoulder at home, and
        // leave it only with the burial.
        game.Restart(nameof(SceneName.Home));
        Assert.NotNull(Carried());
        Use("Bury");
        game.Wait(0.1f);
        Assert.Null(Carried());

        static SceneObject? Carried() => World.FindObject("Rick on his shoulder");

        // Steps and things share their names, as in "Canvas", except that the step "Bury" is done
        // at the thing called "Grave".
        void Use(string step)
        {
            var node = QuestJournal.Instance!.FindQuest(ThePromise.QuestId)!.GetNode(step)!;
            var thing = World.FindObject($"{ThePromise.QuestId}/{(step == "Bury" ? "Grave" : step)}")!;
            game.PutHero(thing.Position - new Vector3(1, 0, 0), facing: thing);
            game.Use(thing.Need<InteractionObject>(), () => node.State == QuestNodeState.True);
        }
    }

    [Fact]
    public void Nobody_bargains_with_him_over_an_open_grave()
    {
        using var game = Outfitter.Begin(ThePromise.QuestId, "Bury");
        RaiderEventManager.Instance!.StartRaiderEvent();
        // The raiders' event is already running, yet for fifty seconds no answer may be offered
        // while the grave is open.
        game.Wait(50);
        Assert.False(game.Sees("Answer 1"));
        QuestJournal.Instance!.FindQuest(ThePromise.QuestId)!.SetState(QuestState.Successful);
        game.Until(() =>
        {
            // Presses through other talk but stops as soon as the answers are in sight, so that
            // the key doesn't choose one before the click.
            if (QuestWindows.IsAnyVisible && !game.Sees("Answer 1")) game.Press(GameKeys.Interact);
            return game.Sees("Answer 1");
        }, 200);
        game.Wait(1);
        game.Click("Answer 1");
        game.Until(() => !RaiderEventManager.Instance.IsRunning, 2);
    }

    [Fact]
    public void Agata_comes_to_Low_Lull_and_asks_one_thing_after_another()
    {
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 32));
        Assert.Null(World.FindObject(KeepYourEyesOpen.Agata));
        var script = World.Find<AgataFloodedVillageController>()!;
        Finish(AnyOtherBusiness.QuestId);
        Finish(script.QuestID);
        // Both quests are over, but she is looked for only after the scene has been entered again.
        game.Restart();
        Assert.NotNull(World.FindObject(KeepYourEyesOpen.Agata));
        // The first talk is held by hand and must start the first quest; the later ones are only
        // sent as messages by Speak.
        game.Use(World.FindObject(KeepYourEyesOpen.Agata)!.Need<InteractionObject>(), () => QuestUtilities.IsQuestActive(script.quests[0]));
        foreach (string quest in script.quests)
        {
            Speak();
            // Spoken to a second time while the quest runs, she must not start the next. In the
            // first round the quest is already active before either call, and in later rounds the
            // first call starts it.
            Speak();
            Assert.Equal([quest], QuestJournal.Instance!.ActiveQuests.Select(active => active.Id));
            Finish(quest);
        }
        // After the last quest has been finished, another talk must start nothing.
        Speak();
        Assert.Empty(QuestJournal.Instance!.ActiveQuests);

        static void Speak() => QuestBus.Send(QuestJournal.Instance!, "AgataFloodedQuests:SpeakWithAgataFlooded");
    }

    [Theory]
    [InlineData("Main_SalvationOfJaneLarson", "Everybody", SceneName.GRA_Outposts, "Jane's cell")]
    [InlineData("Main_KeepYourEyesOpen", "Control room", SceneName.Hospital, "New cameras")]
    [InlineData("Main_Lost", "FirstPage", SceneName.Second_Isle_Ghost_town, "Courier in the street")]
    [InlineData("Side_RescueFromGhostTown", "Ghost", SceneName.Second_Isle_Ghost_town, "Smugglers")]
    public void Who_comes_back_in_the_middle_of_a_quest_finds_what_he_has_left(string quest, string step, SceneName place, string thing)
    {
        using var game = Outfitter.Begin(quest, step);
        game.Restart($"{place}");
        // Inactive things are searched too, so a thing that exists but is hidden fails on IsActive
        // and not on a missing object.
        Assert.True(World.FindObject(thing, inactiveToo: true)!.IsActive);
    }

    /// <summary>In Port Lull General, at a step of "Keep Your Eyes Open", with nobody after him.</summary>
    private static Playthrough AmongCameras(string at, out QuestNode step)
    {
        var game = Outfitter.Begin(KeepYourEyesOpen.QuestId, at);
        // Marks the hospital as seen before, ahead of the restart that enters it.
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Hospital), true);
        game.Restart($"{SceneName.Hospital}");
        game.SendEnemiesHome();
        // Fetched after the restart, so that the caller watches the step of the quest now running.
        step = QuestBook.Find(KeepYourEyesOpen.QuestId)!.Running!.GetNode(at)!;
        return game;
    }

    [Fact]
    public void The_use_key_leads_up_to_the_Observer()
    {
        using var game = AmongCameras("Observer", out var step);
        var observer = World.FindObject("Shy Observer")!;
        // He stands 5.5 metres off, so the key has to walk him up to the Observer before the talk
        // can count.
        game.PutHero(observer.Position + new Vector3(0, 0, 5.5f));
        game.Until(() => Status.Instance!.UsePrompt!.Text.StartsWith("Talk to"), 3);
        game.Wait(4); // he has just arrived
        game.Press(GameKeys.Interact);
        game.Until(() => step.State == QuestNodeState.True, 4);
    }

    [Fact]
    public void The_use_key_leads_behind_a_camera_and_not_through_its_light()
    {
        using var game = AmongCameras("CamerasLift", out var step);
        var light = World.FindObject("Camera 5")!.GetInChildren<WatchedGround>()!;
        // Just outside the light, 0.6 beyond its edge: with a radius of 3 he would stand 3.6 from
        // its middle along -Z.
        game.PutHero(light.Position + new Vector3(0, 0, -light.Radius - 0.6f));
        game.Until(() => Status.Instance!.UsePrompt!.Text.StartsWith("Put a hat"), 3);
        game.Wait(4);
        // Checked at every step of the game and not just at the end, so a path that merely cuts
        // the edge of the light fails too. A light that is gone can't hold anybody.
        game.Stepped = () => Assert.False(light != null && light.Holds(PlayerMainCharacterController.Instance!.Position));
        game.Press(GameKeys.Interact);
        game.Until(() => step.State == QuestNodeState.True, 9);
    }

    [Fact]
    public void Whoever_a_camera_has_seen_has_not_passed_it_and_tries_again_from_where_he_began()
    {
        using var game = AmongCameras("FirstEnter", out var step);
        // The size of this light tells whether the camera is looking: Looks takes a scale above 2
        // as yes.
        var light = World.FindObject("Camera 1")!.Children.Single(part => part.Name == "Its view");
        Vector3 edge = new(0, 0, -14.6f), beyond = new(0, 0, -6.4f);
        bool Looks() => light.LocalScale.X > 2;

        game.PutHero(edge);
        // Sets off just as the camera begins to look, so that he is sure to be seen on the way.
        game.Until(Looks, seconds: 9);
        game.WalkTo(beyond);
        game.Wait(3);
        game.SendEnemiesHome(); // also the nurse, who has read of it
        game.Wait(9);
        Assert.False(Looks());
        // He did reach the far side, but having been seen he must not have finished the step.
        Assert.Equal(QuestNodeState.Active, step.State);

        game.WalkTo(edge);
        // Waits for the camera to look and then to stop, so that he sets off at the start of a
        // dark spell and not near its end.
        game.Until(Looks, seconds: 15);
        game.Until(() => !Looks(), seconds: 9);
        // The crawler hunts him during the second attempt, which must count nevertheless, since
        // only being seen by a camera spoils it.
        Bestiary.Place(Bestiary.Key(Breed.Crawler, Tier.T4), -6, -20, 0, "Crawler").Need<EnemyMovementController>().HeroSpotted(); // no camera
        game.WalkTo(beyond);
        game.Wait(2);
        Assert.Equal(QuestNodeState.True, step.State);
    }

    [Fact]
    public void The_lift_of_the_General_goes_down_when_somebody_asks_it_to_and_up_again()
    {
        using var game = Visit(SceneName.Hospital);
        foreach (var (button, isBelow) in new[] { ("LiftDown", true), ("LiftUp", false) })
        {
            var pressed = World.FindObject(button)!;
            game.SendEnemiesHome();
            game.PutHero(pressed.Position - new Vector3(0.6f, 0, 1));
            // The comparison with 30 is made first and its result is then matched with isBelow: X
            // above 30 is the lower floor.
            game.Use(pressed.Need<InteractionObject>(), () => game.HeroObject.Position.X > 30 == isBelow);
            game.Wait(6);
            // Looked at again after six seconds, so that a lift that carries him straight back
            // would fail.
            Assert.Equal(isBelow, game.HeroObject.Position.X > 30);
        }
    }

    [Fact]
    public void A_docker_who_strikes_before_a_locked_door_goes_through_it()
    {
        using var game = Visit(SceneName.Hospital);
        game.SendEnemiesHome();
        var door = World.FindObject("Dispensary")!.Need<DoorObject>();
        game.PutHero(door.Position + new Vector3(1.2f, 0, 0));
        // Docker and hero are on the same side of the door, 3 and 1.2 metres from it, so a blow at
        // the hero falls towards the door behind him.
        Bestiary.Place(Bestiary.Key(Breed.Bruiser, Tier.T4), door.Position.X + 3, door.Position.Z, 270, "Test docker");
        game.Until(() => door.IsOpen, seconds: 15);
    }

    [Fact]
    public void What_a_low_hero_is_shown_of_a_view_ends_at_a_shut_door()
    {
        using var game = Visit(SceneName.Hospital);
        game.SendEnemiesHome();
        var door = World.FindObject("Dispensary")!.Need<DoorObject>();
        // Here the door lies between them, the hero 1.2 metres before it and the docker 2 metres
        // behind it.
        game.PutHero(door.Position - new Vector3(1.2f, 0, 0));
        PlayerMainCharacterController.Instance!.Sneak();
        var docker = Bestiary.Place(Bestiary.Key(Breed.Bruiser, Tier.T4), door.Position.X + 2, door.Position.Z, 270, "Test docker");
        game.Wait(2);
        var view = docker.Child("Sight")!;
        Assert.True(view.IsActive);
        // The middle ray of the fan, scaled, is how far the view reaches straight ahead. With the
        // door 2 metres away it must end by 2.4, and so not run on to the hero at 3.2.
        Assert.InRange(view.Need<Prop>().Fan![GroundInView.Rays / 2] * view.Scale.Z, 0.5f, 2.4f);
    }

    [Fact]
    public void One_handbrake_moves_fourteen_ambulances_and_nobody_is_left_inside_one()
    {
        using var game = Visit(HospitalSquare.Id);
        game.SendEnemiesHome();
        var queue = World.Find<AmbulanceQueue>()!;
        // Kept before the queue rolls, as this is the spot that the last ambulance leaves and
        // comes back to.
        var tail = World.FindObject("Ambulance 1")!.Position;
        queue.Roll();
        game.Until(() => queue.MovedBy == 1);
        game.PutHero(tail);
        // MovedBy goes back to 0 when the ambulances have returned, and by then the hero must have
        // been put out of the way.
        game.Until(() => queue.MovedBy == 0, seconds: 60);
        game.Wait(0.2f);
        Assert.True(Vector3.Distance(game.HeroObject.Position, tail) > 0.8f);
    }

    [Fact]
    public void A_drone_of_the_General_brings_back_whoever_lies_still_on_the_square_once()
    {
        using var game = Visit(HospitalSquare.Id);
        game.SendEnemiesHome();
        var hero = PlayerMainCharacterController.Instance!;
        hero.Die();
        // Help must not come within fifteen seconds, but has to come within the next fifteen.
        game.Wait(15);
        Assert.True(hero.IsDead);
        game.Until(() => !hero.IsDead, seconds: 15);
        Assert.Single(World.FindAll<Prop>(), prop => prop.Object.Name.StartsWith("ReviveDrone"));

        hero.Die();
        // Forty seconds are longer than the thirty in which the first rescue had to come, so he
        // stays dead because no second one follows.
        game.Wait(40);
        Assert.True(hero.IsDead);
    }

    [Fact]
    public void Each_yard_of_Port_Lull_has_its_own_way_to_the_quay()
    {
        using var game = Visit(PortLull.Id);
        game.SendEnemiesHome();
        // Sorted by name, so that the indices below mean the same yards at each run.
        var ways = World.FindAll<ShortCut_TaunCity>().OrderBy(way => way.Name).ToList();
        game.PutHero(ways[1].Position + new Vector3(2.4f, 0, 2));
        game.Until(() => ways[1].IsOpen);
        Assert.False(ways[0].IsOpen);
        game.Wait(1);
        // The two probes run over the same stretch of Z in different yards: at X 17.6 the way has
        // been opened, and at X -8.4 it must still be barred.
        Assert.True(NavQuery.IsClear(new(17.6f, 0, -11), new(17.6f, 0, -14.4f), out _));
        Assert.False(NavQuery.IsClear(new(-8.4f, 0, -11), new(-8.4f, 0, -14.4f), out _));
    }

    /// <summary>He has been there before, and is a match for everybody.</summary>
    private static Playthrough Visit(SceneName scene) => new(GameManager.Scenes[scene], prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 60);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(scene), true);
    });
}
