/*
 * Runs quest and shift scenes in a Playthrough and checks who offers a task, who is present and
 * who notices the hero. The quest tests bring the journal to a chosen point by finishing quests or
 * setting nodes by hand, then set off a talk, an interaction or a restart and read the result. The
 * tests about the late shift and about followers begin with AtShiftEnd, which sends the enemies
 * home, so that a hunt comes from those a test copies in. What must happen is mostly polled with
 * Until, and what must not happen is checked after a fixed wait.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Who of the strikers asks for what, and when.</summary>
public class StrikeTests
{
    [Fact]
    public void Ross_waits_for_the_vote_and_then_asks_one_thing_after_another()
    {
        using var game = new Playthrough(nameof(SceneName.Old_Ross_Cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        // The expected order is read from the helper in the scene, so the test follows that list
        // when it changes.
        string[] agenda = World.Find<RossQuestHelper>()!.quests;
        SpeakWithRoss();
        Assert.Empty(QuestJournal.Instance!.ActiveQuests);

        Finish(AnyOtherBusiness.QuestId);
        foreach (string quest in agenda)
        {
            // The second talk must not start the next quest while the first is active. For a list
            // A, B the loop sees A, A again, A once more after it failed, and B only when A is
            // finished.
            SpeakWithRoss();
            SpeakWithRoss();
            Assert.Equal([quest], QuestJournal.Instance.ActiveQuests.Select(active => active.Id));
            // A failed quest keeps its turn: the next talk has to bring the same one back, not
            // move on.
            QuestJournal.Instance.FindQuest(quest)!.SetState(QuestState.Failed);
            SpeakWithRoss();
            Assert.Equal([quest], QuestJournal.Instance.ActiveQuests.Select(active => active.Id));
            Finish(quest);
        }
        SpeakWithRoss();
        Assert.Empty(QuestJournal.Instance.ActiveQuests);

        static void SpeakWithRoss() => QuestBus.Send(QuestJournal.Instance!, "RossQuests:SpeakWithRoss");
    }

    [Fact]
    public void Whoever_belongs_to_two_steps_of_a_task_speaks_only_for_the_one_in_hand()
    {
        using var game = new Playthrough(nameof(SceneName.Old_Ross_Cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        Finish(AnyOtherBusiness.QuestId);
        var quest = Journal.StartQuest(QuestBook.Find("Event_CampInTrouble2")!.Definition)!;
        // Setting the earlier steps in order leaves "Motion" as the one in hand, the first of the
        // two steps that Ross belongs to.
        foreach (var earlier in quest.Nodes.TakeWhile(step => step.Id != "Motion").ToArray()) earlier.SetState(QuestNodeState.True);
        game.Wait(1);
        for (; QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);
        var ross = World.FindObject(nameof(TypeCharacter.OldRoss))!.Need<NPC_InteractionObject>();
        ross.ApplyInteraction();
        game.Until(() => quest.GetNode("Motion")!.State == QuestNodeState.True);
        // These two steps lie between his two talks and are skipped, so that "Minutes" becomes
        // active.
        foreach (string step in (string[])["Leak", "Rats"]) quest.GetNode(step)!.SetState(QuestNodeState.True);
        game.Until(() => quest.GetNode("Minutes")!.State == QuestNodeState.Active);
        game.Wait(0.5f);
        // Every window has to be closed first, because the wait after the next interaction ends at
        // any visible window and would otherwise take an old one for his answer.
        for (; QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);

        ross.ApplyInteraction();
        game.Until(() => QuestWindows.IsAnyVisible);
        // This phrase would show that he still speaks for the step already done.
        Assert.DoesNotContain("feet on the chair", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Fact]
    public void Between_two_main_quests_the_hero_is_sent_to_whoever_has_the_next()
    {
        using var game = new Playthrough("MapScene", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30), story: true);
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        // The list is copied first, since ending a quest can change the one being walked.
        foreach (var quest in QuestJournal.Instance!.ActiveQuests.ToArray()) quest.SetState(QuestState.Successful);
        // Finishing the story quests with an order below 700 leaves the vote as the next one
        // ahead.
        foreach (var story in QuestBook.Stories.Where(story => story.Start == QuestStart.Story && story.Order < 700).ToArray()) Finish(story.Id);
        Assert.Equal(AnyOtherBusiness.QuestId, StoryAhead.Next?.Id);
        Assert.Equal(SceneName.Flooded_Village, StoryAhead.Place);
        // The later quest is still locked, and the reason given must name the one that has to come
        // first.
        Assert.Contains("Any Other Business", StoryAhead.WhyLocked(StillOnStrike.QuestId));

        Finish(AnyOtherBusiness.QuestId);
        Assert.Equal(StillOnStrike.QuestId, StoryAhead.Next?.Id);
        Assert.Contains("Old Ross", StoryAhead.Where(StoryAhead.Next!));
    }

    [Fact]
    public void In_her_own_place_whoever_has_the_next_main_quest_is_marked_and_led_to()
    {
        using var game = new Playthrough(GameManager.Scenes[SceneName.Flooded_Village], prepare: () => PlayerPrefsExtend.SetFloat("LVL", 34), story: true);
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        foreach (var quest in QuestJournal.Instance!.ActiveQuests.ToArray()) quest.SetState(QuestState.Successful);
        // Quests that begin in a certain place count here as well as those started by the story,
        // since one left open could come up as next in place of the one whose giver is here.
        foreach (var story in QuestBook.Stories.Where(story => (story.Start == QuestStart.Story || story.BeginsIn != null) && story.Order < 800).ToArray())
            Finish(story.Id);
        game.Restart();
        // The giver can be null at first, so the pattern guards the look at the mark. The mark and
        // the course are then compared with the same person's position.
        game.Until(() => StoryAhead.Giver is { } giver && QuestMarks.AreOver(giver.Position), 10);
        Assert.Equal(StoryAhead.Giver!.Position, Course.OfStory()?.Target);
    }

    [Fact]
    public void Kyle_is_there_once_the_strikers_are_known_and_moves_when_the_props_come()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_mine), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        Assert.Null(World.FindObject(UnderIt.Kyle));
        Finish(AnyOtherBusiness.QuestId);
        // The restart loads the mine again with the vote finished, which is what brings Kyle in.
        game.Restart();
        Assert.NotNull(World.FindObject(UnderIt.Kyle));
        QuestBus.Send(QuestJournal.Instance!, "KyleQuests:SpeakWithKyle");
        Assert.True(QuestUtilities.IsQuestActive(UnderIt.QuestId));

        Finish(UnderIt.QuestId);
        // With the next quest running, a second restart has to replace him with the one who waits
        // elsewhere.
        new LaunchQuestQuestAction(KyleAndRid.QuestId).Execute();
        game.Restart();
        Assert.Null(World.FindObject(UnderIt.Kyle));
        Assert.NotNull(World.FindObject(KyleAndRid.Waiting));
    }

    [Fact]
    public void Who_is_away_during_a_call_for_help_is_back_at_its_end()
    {
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        new LaunchQuestQuestAction(LowLullUnderFire.QuestId).Execute();
        game.Restart();
        Assert.Null(World.FindObject(nameof(TypeCharacter.Dora)));
        Finish(LowLullUnderFire.QuestId);
        // There is no restart here: Dora must come back into the running scene as soon as the
        // quest ends.
        game.Wait(0.1f);
        Assert.NotNull(World.FindObject(nameof(TypeCharacter.Dora)));
    }

    [Fact]
    public void Who_sits_through_an_item_gets_up_an_hour_later()
    {
        using var game = new Playthrough(nameof(SceneName.Old_Ross_Cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        var chair = World.Find<MeetingChair>()!;
        float before = GameManager.Instance!.CurrentTimeOfDay;
        game.Use(chair.Object.Need<InteractionObject>(), () => QuestWindows.IsAnyVisible);
        // Time of day is a fraction of a day, and adding 1 before the remainder keeps the
        // difference right across midnight. From 0.98 to 0.0217 gives 0.0417, times 24 is one
        // hour; the tolerance is twelve minutes.
        Assert.Equal(1, (GameManager.Instance.CurrentTimeOfDay - before + 1) % 1 * 24, tolerance: 0.2f);
    }

    [Fact]
    public void Who_has_come_to_report_does_so_from_the_chair()
    {
        using var game = new Playthrough(nameof(SceneName.Old_Ross_Cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        new LaunchQuestQuestAction(AnyOtherBusiness.QuestId).Execute();
        var player = new Newcomer(game, isCareful: true);
        player.Settle();
        var quest = QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!;
        // With these steps done, "Apologies" is left to be completed, and using the chair alone
        // must do it.
        foreach (string step in (string[])["Password", "Pulse", "Rota", "Chart", "StandStill", "Charted", "Cellar"])
            quest.GetNode(step)!.SetState(QuestNodeState.True);
        player.Settle();
        World.Find<MeetingChair>()!.Object.Need<InteractionObject>().ApplyInteraction();
        game.Until(() => quest.GetNode("Apologies")!.State == QuestNodeState.True, 5);
    }

    [Fact]
    public void The_Observer_who_may_not_ask_has_a_word_for_whoever_comes_without_an_errand()
    {
        using var game = new Playthrough(
            GameManager.Scenes[SceneName.Second_Isle_Behind_the_bridge], prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        game.SendEnemiesHome();
        var speaker = World.FindObject("Observer who may not ask")!;
        game.PutHero(speaker.Position - new Vector3(0, 0, 1.4f));
        // The test starts no quest beforehand, so the window has to open without an errand.
        game.Use(speaker.Need<NPC_InteractionObject>(), () => QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void Nobody_notices_who_walks_with_the_late_shift_until_it_has_gone()
    {
        using var game = AtShiftEnd();
        var man = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Miner))!.Copy(new Vector3(1, 0, 10)).Need<EnemyCharacterController>();
        // The hero does not count as one of them here, so only the presence of the column can keep
        // him unnoticed, three units from the man.
        var column = Procession.LateColumn(isOneOfThem: static () => false, onNotice: static () => { });
        game.Step();
        game.PutHero(new(1, 0, 7));
        game.Wait(1.4f);
        Assert.False(man.movementController!.isHunting);
        // Once the column is gone the same man must start to hunt, which proves that he was able
        // to notice the hero before.
        column.Destroy();
        game.Until(() => man.movementController.isHunting, seconds: 3);
    }

    [Fact]
    public void Whoever_runs_past_the_late_shift_is_noticed_until_he_stands_still()
    {
        using var game = AtShiftEnd();
        bool isNoticed = false;
        Procession.LateColumn(isOneOfThem: static () => true, onNotice: () => isNoticed = true);
        game.PutHero(new(2.4f, 0, -14));
        game.Wait(1);
        Assert.False(isNoticed);
        game.WalkTo(new(2.4f, 0, 16));
        Assert.True(isNoticed);
        // The flag is cleared only after two seconds of standing still, because a late notice
        // would set it again. The last second must then stay quiet.
        game.Wait(2);
        isNoticed = false;
        game.Wait(1);
        Assert.False(isNoticed);
    }

    [Fact]
    public void A_sign_says_how_well_the_hero_passes_for_one_of_the_late_shift()
    {
        using var game = AtShiftEnd();
        Procession.LateColumn(isOneOfThem: static () => true, onNotice: static () => { });
        game.PutHero(new(2.4f, 0, -14));
        game.Wait(1);
        // The expected text comes from the translations, so the test does not depend on the
        // wording.
        string inStep = Translations.Format("LateShift/InStep");
        var sign = World.Find<CoverSign>()!;
        Assert.Equal(inStep, sign.Text);
        game.WalkTo(new(2.4f, 0, 16));
        Assert.NotEqual(inStep, sign.Text);
        game.Until(() => sign.Text == inStep, seconds: 6);
    }

    [Fact]
    public void Whoever_runs_on_past_the_late_shift_is_hunted_in_the_end()
    {
        using var game = AtShiftEnd();
        Procession.LateColumn(isOneOfThem: static () => true, onNotice: static () => { });
        game.PutHero(new(2.4f, 0, -14));
        var man = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Miner))!.Copy(new Vector3(7, 0, -8)).Need<EnemyCharacterController>();
        // Each run of ten units passes the man. The first must go unpunished, and by the third he
        // must be hunting; the way back is left out once he does.
        for (int i = 0; i < 3; i++)
        {
            game.WalkTo(new(2.4f, 0, -4));
            if (i == 0) Assert.False(man.movementController!.isHunting);
            if (!man.movementController!.isHunting) game.WalkTo(new(2.4f, 0, -14));
        }
        Assert.True(man.movementController!.isHunting);
    }

    [Fact]
    public void Those_who_walk_behind_a_companion_keep_out_of_a_fight_and_fall_in_after_it()
    {
        using var game = AtShiftEnd();
        game.PutHero(new(0, 0, -14));
        // The leader is given as a function, so the line can ask for the hero's current object.
        var line = Procession.Behind(() => game.HeroObject, [TypeCharacter.LostRebel, TypeCharacter.RebelNewHope]);
        game.Wait(0.5f);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(new Vector3(0, 0, -11)).Need<EnemyCharacterController>();
        game.Until(() => foe.movementController!.isHunting, seconds: 4);
        game.Wait(3);
        foreach (var person in line.Children)
        {
            // At least 3 keeps them out of the fight, and at most 12 keeps them from getting lost,
            // measured from both the foe and the hero.
            Assert.InRange(Vector3.Distance(person.Position, foe.Position), 3, 12);
            Assert.InRange(Vector3.Distance(person.Position, game.HeroObject.Position), 3, 12);
        }
        foe.Position = new(0, 0, 14); // still on his way, but nobody waits for that
        game.Until(() => line.Children.All(person => Vector3.Distance(person.Position, game.HeroObject.Position) < 3.2f), seconds: 4);
        // The foe still hunts, so they have fallen in because he is far away and not because the
        // hunt ended.
        Assert.True(foe.movementController!.isHunting);
    }

    [Fact]
    public void A_picket_waits_until_a_fight_is_over_and_is_nobodys_target()
    {
        using var game = AtShiftEnd();
        game.PutHero(new(0, 0, -14));
        var picket = Catalogue.Template(Followers.Key(TypeCharacter.RebelNewHope))!.Copy(new Vector3(0, 0, -12)).Need<FollowerCharacterController>();
        Procession.Behind(() => picket.Object, [TypeCharacter.LostRebel]);
        game.Step();
        picket.StartFollowMainCharacter();
        int health = picket.Health;
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(new Vector3(0, 0, -10)).Need<EnemyCharacterController>();
        game.Until(() => foe.movementController!.isHunting, seconds: 4);
        game.Wait(3);
        // The picket stands two units from the foe and the hero four, yet the hero must be the
        // target although he is farther off.
        Assert.Equal(PlayerMainCharacterController.Instance, foe.movementController!.characterToHunt);
        Assert.InRange(Vector3.Distance(picket.Position, foe.Position), 3, 12);
        Assert.Equal(health, picket.Health);
        foe.TakeDamage(9999, DamageType.Hit);
        // Only the foe's death ends the fight, after which the picket has to close up to the hero.
        game.Until(() => Vector3.Distance(picket.Position, game.HeroObject.Position) < 2.5f, seconds: 5);
    }

    [Fact]
    public void Hours_pass_only_when_nobody_hunts_the_hero()
    {
        // A quarter of a day, 0.25 times 24, is six o'clock.
        const float Six = 0.25f;
        using var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(game.HeroObject.Position + 7 * Vector3.UnitX).Need<EnemyCharacterController>();
        game.Wait(0.1f);
        // One point of damage is enough to provoke the hunt without killing the foe.
        foe.TakeDamage(1, DamageType.Hit);
        game.Until(() => foe.movementController!.isHunting, seconds: 2);

        var film = new CutSceneBuilder(new SceneObject("Hours").Off(), seconds: 3).AfterTheFight().LaterAt(1, Six).Scene;
        film.Object.SetActive(true);
        game.Wait(1);
        // The film is switched on but must hold back while the hunt lasts; it may start only after
        // the kill below.
        Assert.False(CutScene.IsPlaying);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => CutScene.IsPlaying, seconds: 4);
        game.Until(() => !CutScene.IsPlaying, seconds: 4);
        // The clock may run on a little after the jump, so up to 0.01 of a day, about 14 minutes,
        // is allowed.
        Assert.InRange(GameManager.Instance!.CurrentTimeOfDay, Six, Six + 0.01f);
    }

    [Fact]
    public void Whoever_has_walked_with_the_late_shift_passes_for_one_of_them_until_he_strikes()
    {
        using var game = AtShiftEnd();
        bool isOnTheWay = true;
        // The column asks this function again as it goes, so changing the variable later takes the
        // hero out of the shift.
        Procession.LateColumn(isOneOfThem: () => isOnTheWay, onNotice: static () => { });
        Vector3 aside = new(26, 0, 8);
        var struck = Worker(aside);
        var other = Worker(aside - new Vector3(2, 0, 2.6f));
        var column = World.Find<StaffCage>()!;
        game.Wait(0.2f);
        game.PutHero(aside - new Vector3(2, 0, 0));
        game.Wait(1);
        isOnTheWay = false;
        game.Wait(2);
        // Two seconds after leaving the shift he stands two units from the worker and must still
        // pass for one of them.
        Assert.False(struck.movementController!.isHunting);
        var lodger = Catalogue.Template(Bestiary.Key(Breed.Headcrab, Tier.T1))!.Copy(aside - Vector3.UnitX * 3).Need<EnemyCharacterController>();
        game.Step();
        // The hit counts as the hero's own, yet striking an animal must not end his cover.
        lodger.TakeDamage(1, DamageType.Hit, isPlayerHit: true);
        game.Wait(3);
        Assert.False(column.IsOver, "an animal is none of theirs");
        struck.TakeDamage(1, DamageType.Hit, isPlayerHit: true);
        // The worker who was not struck has to turn on the hero too, and then the column must lose
        // its last active creature.
        game.Until(() => other.movementController!.isHunting, seconds: 4);
        game.Until(() => column.Object.GetInChildren<Creature>(activeOnly: true) == null, seconds: 20);

        static EnemyCharacterController Worker(Vector3 at) =>
            Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Miner))!.Copy(at).Need<EnemyCharacterController>();
    }

    [Fact]
    public void The_pyre_is_lit_only_when_the_missing_Observer_has_been_found()
    {
        using var game = new Playthrough(nameof(SceneName.AbandonedMinersVillage));
        new LaunchQuestQuestAction(WhoObservesTheObservers.QuestId).Execute();
        var quest = QuestJournal.Instance!.FindQuest(WhoObservesTheObservers.QuestId)!;
        foreach (var node in quest.Nodes.TakeWhile(static node => node.Id != "Find Body")) node.SetState(QuestNodeState.True);
        game.Restart();
        game.Until(() => World.Find<FireObject>() != null, 5);
        Assert.False(World.Find<FireObject>()!.CanInteract);
        // The quest is looked up again after the restart, so that the node set next belongs to the
        // journal now in use.
        quest = QuestJournal.Instance!.FindQuest(WhoObservesTheObservers.QuestId)!;
        quest.GetNode("Find Body")!.SetState(QuestNodeState.True);
        game.Until(() => World.Find<FireObject>()!.CanInteract, 5);
    }

    /// <summary>The hero has been there before, and nobody else is about.</summary>
    private static Playthrough AtShiftEnd()
    {
        // The flag has to be stored in prepare, before the scene starts, for the place to count as
        // seen. The caller owns the returned game and disposes of it.
        var game = new Playthrough(nameof(SceneName.AbandonedMinersVillage),
            prepare: static () => PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.AbandonedMinersVillage), true));
        game.SendEnemiesHome();
        return game;
    }
}
