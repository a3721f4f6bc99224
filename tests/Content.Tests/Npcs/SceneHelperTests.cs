/*
 * Puts small scene components to work in a running game and checks what they do to the hero, to
 * people and to other objects. A test places an object or finds one in the scene, adds the
 * component, and acts through a message, a use or a move of the hero. Game time then has to pass
 * through Wait, Until, Step or a walk before the effect can be read. Where a test ends on an Until
 * or a walk, reaching that end is itself the check. Counters, at the bottom, takes the place of
 * the real shop windows for one test.
 */
using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.Npcs;

/// <summary>The small components that single scenes are wired with.</summary>
public sealed class SceneHelperTests : OnStage
{
    /// <summary>
    /// A spot about 28 m from the origin (20 along both axes), used as the centre from which
    /// offsets are measured. Putting the hero at the default position therefore takes him well out
    /// of a volume that stands here.
    /// </summary>
    private static readonly Vector3 aside = new(20, 0, -20);

    /// <summary>
    /// Both components sit on her from the start, and the message text is what tells the second one
    /// to act.
    /// </summary>
    [Fact]
    public void A_quest_character_follows_from_the_start_until_a_message_ends_it_for_good()
    {
        var marina = World.Find<QuestCharacterController>()!.Object;
        marina.Add<StartFollowOld>();
        marina.Add<StopFollowController>(stop => stop.QuestMessage = "Stay");
        game.Until(() => Vector3.Distance(marina.Position, Hero.Position) < 6, 8);
        game.WalkTo(new(20, 0, -20));
        // A straight leg of 34 m, long enough for her to fall behind and catch up before the
        // distance is measured.
        game.WalkTo(new(-14, 0, -20));
        Assert.InRange(Vector3.Distance(marina.Position, Hero.Position), 0, 3.6f); // she runs faster than he does while she is behind

        Send("Stay");
        game.Wait(0.5f);
        var left = marina.Position;
        // Being placed this close is what makes her join in the quest character test of TalkTests,
        // so the stop has to outlast a new touch as well.
        game.PutHero(left + Vector3.UnitX);
        game.WalkTo(new(20, 0, -20));
        Assert.InRange(Vector3.Distance(marina.Position, left), 0, 0.5f);
    }

    [Fact]
    public void Nobody_stands_in_whoever_waits_to_run_through_everybody()
    {
        var waiting = Npc.Person(TypeCharacter.Rick, aside).Walks("Runner");
        waiting.Need<NavAgent>().Avoidance = Avoidance.None;
        // He starts 2 m away and steers straight at the waiting man for a second. Less than 0.5 m
        // at the end would mean that he stands inside him.
        game.PutHero(aside - 2 * Vector3.UnitZ);
        game.Steer(aside);
        game.Wait(1);
        Assert.InRange(Vector3.Distance(Hero.Position, waiting.Position), 0.5f, 2.5f);
        game.Halt();

        // The chained assignment keeps the spot itself, so a later push can be measured against
        // it. The hero stands at x = 22 and the goal is at x = 25; once the runner is beyond x =
        // 24 he has passed him.
        var start = Hero.Position = aside + 2 * Vector3.UnitX;
        waiting.Need<NpcMovementController>().RunToPoint(new("Beyond him") { LocalPosition = start + 3 * Vector3.UnitX });
        game.Until(() => waiting.Position.X > start.X + 2, 4);
        Assert.InRange(Vector3.Distance(Hero.Position, start), 0, 0.1f);
    }

    [Fact]
    public void A_film_shows_the_hero_whole_or_not_at_all()
    {
        // Share of the picture at the top and at the bottom that doesn't count as visible: a point
        // is seen between 0.11 and 0.89 of the height.
        const float Bar = 0.11f;
        // Six distances, 1 to 6 m, times eight directions make 48 short films.
        for (float away = 1; away < 7; away++)
            for (int yaw = 0; yaw < 360; yaw += 45)
            {
                game.PutHero(aside + Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)) * away);
                // The object stays off while the film is built, and switching it on starts it. The
                // view is there after 0.1 s and the film lasts 1 s, so the look at 0.5 s falls
                // inside it.
                var film = new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 1).Look(0, aside, seconds: 0.1f, distance: 0.4f);
                film.Root.SetActive(true);
                game.Wait(0.5f);
                int seen = 0;
                // Points near his feet, at his middle and near the top of his head. A count of 1
                // or 2 means that the edge of the picture cuts through him.
                foreach (float height in (float[])[0.05f, 1, 1.9f])
                    if (Camera.Main!.ToView(Hero.Position + height * Vector3.UnitY) is { X: > 0 and < 1, Y: > Bar and < 1 - Bar }) seen++;
                Assert.True(seen is 0 or 3, $"{seen} parts of him are seen from {away} m at {yaw} degrees");
                // The film has to be over before the next round moves the hero and starts another.
                film.Scene.Skip();
                game.Step();
            }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_film_that_nothing_keeps_time_with_begins_after_the_fight_if_the_hero_has_won_it(bool falls)
    {
        game.PutHero(aside);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(aside + 3 * Vector3.UnitZ).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        // The film must be started while a fight is on, or there would be nothing for it to wait
        // for.
        game.Until(() => Hero.HuntingEnemiesCount > 0, 4);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).AfterTheFight().Root.SetActive(true);
        game.Wait(1);
        Assert.False(CutScene.IsPlaying);

        // The enemy dies in both cases, so the fight ends either way and the hero's own fall is
        // the one difference. The 2 s that follow are shorter than the film's 3 s, so it is still
        // running if it has begun.
        if (falls) Hero.TakeDamage(9999, DamageType.None);
        enemy.TakeDamage(9999, DamageType.Hit);
        game.Wait(2);
        Assert.Equal(!falls, CutScene.IsPlaying);
    }

    [Fact]
    public void A_follower_of_the_scene_follows_from_the_start_and_wears_what_a_clip_gives_him()
    {
        var rick = Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(10, 0, -10)).Need<FollowerCharacterController>();
        rick.Object.Add<StartFollowCharacter>();
        game.Until(() => Vector3.Distance(rick.Position, Hero.Position) < 2.5f, 8);

        // The model is compared by reference: the shirt has to give him another model object.
        var plain = rick.Object.Need<Creature>().Model;
        rick.EquipItemEvent((int)ItemName.Clothes_TShirt);
        Assert.NotSame(plain, rick.Object.Need<Creature>().Model);
    }

    [Fact]
    public void The_hippo_runs_over_the_hero_and_leaves_at_the_exit()
    {
        var exit = new SceneObject("Way out") { Position = aside, Tag = "Exit" }.Volume(1);
        var hippo = new SceneObject("Hippo") { Position = aside - 14 * Vector3.UnitX }.Volume(1);
        hippo.Add<NavAgent>(agent => agent.Speed = 5);
        // Hippo, hero and exit stand in line at x = 6, 13 and 20, so the way out leads over him.
        // At speed 5 the 14 m take about 2.8 s.
        game.PutHero(aside - 7 * Vector3.UnitX);
        float before = GameManager.Instance!.HP;
        // Added last, when the hero is in place and his health has been read, so that the run
        // can't begin too early.
        hippo.Add<QuestHippoController>(run =>
        {
            run.destinations = [exit];
            run.hippoDamage = 15;
        });
        game.Until(() => !hippo.IsActive, 8);
        // One hit costs about 15; a second one would bring the loss to 30.
        Assert.InRange(before - GameManager.Instance.HP, 14, 16);
    }

    [Fact]
    public void A_letter_begins_its_quest_once()
    {
        TestQuests.Define("Written");
        // Two different letters name the same quest, so the second one meets a quest that has
        // already begun.
        foreach (int note in (int[])[2, 3])
        {
            var letter = new SceneObject("Letter").Add<LetterObjectWithQuest>(letter =>
            {
                letter.noteID = note;
                letter.firstQuestt = "Written";
            });
            letter.ApplyInteraction();
            game.Until(() => QuestWindows.IsAnyVisible, 3);
            game.Press(Key.Escape);
            // The variable isn't assigned again, so the comparison turns true when the letter has
            // been destroyed: it must be gone as well as closed.
            game.Until(() => letter == null && !QuestWindows.IsAnyVisible, 3);
        }
        Assert.Equal($"{QuestID} Written", TestQuests.Active);
    }

    [Fact]
    public void Volumes_switch_things_as_the_hero_enters_and_leaves()
    {
        SceneObject shown = new("Shown"), sentry = new("Sentry");
        shown.SetActive(false);
        var volume = new SceneObject("Volume") { Position = aside }.Volume(1);
        volume.Add<SetActiveObjectOnTrigger>(trigger =>
        {
            trigger.active = true;
            // The empty entry checks that a gap in the list doesn't keep the object after it from
            // being switched.
            trigger.objects = [null, shown];
        });
        volume.Add<SurvivorDestroyer>(destroyer => destroyer.NPC = sentry);

        game.PutHero(aside);
        Assert.True(shown.IsActive);
        Assert.True(sentry.IsActive);
        // Leaving is what switches the sentry off; on entering he had to stay. No wait stands in
        // between, so PutHero itself must let the volume react.
        game.PutHero(default);
        Assert.False(sentry.IsActive);
    }

    [Fact]
    public void A_thing_that_needs_a_tool_warns_only_a_hero_without_it()
    {
        var target = World.Find<ThrowInteractionObject>()!.Object;
        new SceneObject("Warning", target).Volume(1).Add<TriggerNeedInstruments>();
        int warnings = 0;
        InventoryNoticeMessage.Shown += _ => warnings++;

        game.PutHero(target.Position);
        // He gets the tool after his first visit. The second visit has to stay silent, which
        // leaves the count at 1.
        Give(ItemName.Resources_DevilsBrew);
        game.PutHero(default);
        game.PutHero(target.Position);
        Assert.Equal(1, warnings);
    }

    [Fact]
    public void The_placeholder_popup_holds_the_hero_only_until_it_is_answered()
    {
        Send(NpcEvents.MESSAGE_ShowNpcPasswordPopup);
        game.Wait(0.6f);
        World.Find<NpcTestPopupContoller>()!.OnConfirm();
        game.Wait(0.6f);
        Assert.Null(World.Find<NpcTestPopupContoller>());
        // The walk is the check that he can move again after the answer.
        game.WalkTo(new(0, 0, -4));
    }

    [Theory]
    [InlineData(WindowsUITrigger.Alchemist, "")]
    [InlineData(WindowsUITrigger.Medic, "Medic")]
    [InlineData(WindowsUITrigger.Smith, "Smith")]
    [InlineData("Somebody", "")]
    public void A_counter_opens_the_window_of_its_name_once_its_keeper_asks_for_supplies(string name, string window)
    {
        // The real windows would answer in place of the double. They are sought as components and
        // then filtered, since a class may carry either interface; the step lets their removal
        // take effect.
        foreach (var real in World.FindAll<Component>(inactiveToo: true).Where(one => one is ISupplyQuests or ISmithWindow)) real.Destroy();
        game.Step();
        var windows = new SceneObject("Windows").Add<Counters>();
        new SceneObject(name).Add<WindowsUITrigger>().ApplyInteraction();
        Assert.Equal(window, windows.Shown);
    }

    [Fact]
    public void The_assistant_opens_his_repair_window()
    {
        var assistant = new SceneObject("Assistant") { Position = aside };
        // The window may not exist yet when the wait begins, and the pattern below counts that as
        // not visible.
        var repair = assistant.NeedsRepair(RepairOptions.Set1, "wrench");
        Use(assistant.Add<QuestObjectAssistantRecklessExperiments3>());
        game.Until(() => repair.window is { isVisible: true }, 3);
    }

    [Fact]
    public void A_raid_finds_its_spare_walls_by_name_and_its_guard_only_talks()
    {
        var wall = new SceneObject("Wall").Add<DisableAnothersWallObject>();
        new SceneObject("Pool").Add<NeighborObjectPool>(pool => pool.PoolObjects = [wall.Object]);
        // The pool goes by the object's name, so this is the same wall that was put in, and its
        // own component hides it.
        NeighborObjectPool.Instance!.Find("Wall")!.Need<DisableAnothersWallObject>().ShowDestroyedModel();
        Assert.False(wall.Object.IsActive);
        Assert.Null(NeighborObjectPool.Instance.Find("Door"));

        Use(new SceneObject("Guard") { Position = aside }.Add<TalkRaiderObject>());
        game.Until(() => Status.Instance!.QuestMessageText!.Object.IsActive, 3);
    }

    /// <summary>
    /// Doubles as both kinds of window and notes in Shown what was opened last.
    /// </summary>
    private sealed class Counters : Component, ISupplyQuests, ISmithWindow
    {
        public string Shown = "";

        /// <summary>
        /// Asking for the medic alone is what lets the Medic case open its window and keeps the
        /// Alchemist case shut.
        /// </summary>
        public bool IsAsking(TypeCharacter character) => character == TypeCharacter.Medic;
        public void ShowWindow(TypeCharacter character) => Shown = $"{character}";
        public void Alerts(TypeCharacter character) { }
        public void Show() => Shown = "Smith";
    }
}
