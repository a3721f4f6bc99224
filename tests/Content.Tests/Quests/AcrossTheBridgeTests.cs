/*
 * Plays the quests beyond the bridge in a running game and checks what the hero would see, hear or
 * hold. A test opens a Playthrough, often at a given quest step through Visit or
 * WestScriptTests.Begin, and usually sends the enemies home so that no stray fight interferes.
 * LetPass then runs the clock and gets opening talk out of the way before the hero is placed and
 * something is used. Results are awaited with Until or read from the journal. Where a test sets a
 * node's state itself, that replaces playing the step.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>How the quests just across the bridge begin, and what the story's run doesn't wait for.</summary>
public class AcrossTheBridgeTests
{
    /// <summary>
    /// Being built with nameof, this is a compile-time constant, which the InlineData attributes
    /// need, and it follows the enum member if that is renamed.
    /// </summary>
    private const string Tollside = nameof(SceneName.Second_Isle_Behind_the_bridge);

    /// <summary>
    /// Each row gives a quest, its scene and the object that bears the talk. The quest must become
    /// active from that talk, so a renamed scene object breaks its row here.
    /// </summary>
    [Theory]
    [InlineData("Side_LastMinutes", Tollside, "Dying smuggler")]
    [InlineData("Side_RipleysCrew_1", Tollside, "Jack at his fire")]
    [InlineData(InterruptedSupper.QuestId, Tollside, "Jack's second letter")]
    [InlineData("Side_LastWish", nameof(SceneName.AbandonedMinersVillage), "Man of number seven")]
    public void Whoever_wants_something_says_so_when_he_is_spoken_to(string quest, string scene, string who)
    {
        using var game = Visit(quest, scene);
        game.SendEnemiesHome();
        LetPass(game, seconds: 20); // until he has seen what the place is about
        var talk = World.FindObject(who)!.GetInChildren<InteractionObject>()!;
        // The hero stands beside the speaker, about 1.3 away (1.2 across, 0.6 back), because being
        // on the very same spot would leave no direction between them.
        game.PutHero(talk.Position + new Vector3(1.2f, 0, -0.6f));
        game.Use(talk, () => QuestUtilities.IsQuestActive(quest));
    }

    [Fact]
    public void Jack_lays_four_plates_and_begins_anew()
    {
        using var game = Visit("Side_RipleysCrew_1", Tollside);
        game.SendEnemiesHome();
        // The plates are gathered once, hidden ones included, so the array stays the same while
        // the loop reads IsActive anew at each count.
        var plates = World.Find<Supper>()!.Object.Children.Where(child => child.Name == "Plate").ToArray();
        foreach (int laid in (int[])[0, 4, 0])
        {
            // Polls in steps of two seconds, 30 at the most, so a stage gets up to a minute. If
            // the count already fits, no time passes. The assertion after it reports the count
            // when the time has run out.
            for (int i = 0; i < 30 && plates.Count(plate => plate.IsActive) != laid; i++) LetPass(game, seconds: 2);
            Assert.Equal(laid, plates.Count(plate => plate.IsActive));
        }
    }

    /// <summary>
    /// The same BodyContent is read before and after the quest is marked as done, so the test holds
    /// only if Text is worked out at each reading and not fixed when the note is first fetched.
    /// </summary>
    [Fact]
    public void Whoever_has_met_Owen_knows_his_hand()
    {
        using var game = new Playthrough(Tollside);
        var thought = (BodyContent)QuestBook.Find("BadSignal")!.Lines("Note")[1];
        Assert.DoesNotContain("Owen", thought.Text);
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(HelpForOwen.QuestId))!.SetState(QuestState.Successful);
        Assert.Contains("Owen", thought.Text);
    }

    /// <summary>
    /// Both tasks are judged from the same scene and differ in quest and step alone, so the two
    /// answers show that the island comes from the task and not from where the hero is.
    /// </summary>
    [Fact]
    public void Only_tasks_of_this_island_are_near_enough_to_hurry_for()
    {
        using var game = new Playthrough(Tollside);
        Assert.True(QuestUtilities.IsOnTheOtherIsland(TestQuests.StartAt("Side_1_SomeoneElse", "Splint")));
        Assert.False(QuestUtilities.IsOnTheOtherIsland(TestQuests.StartAt("BadSignal", "MiningVillage")));
    }

    [Fact]
    public void A_map_without_signal_names_the_task_that_mends_it_and_what_is_next_in_it()
    {
        using var game = new Playthrough(nameof(SceneName.AbandonedMinersVillage));
        var map = World.Find<BigMapController>()!;
        // The map is shown twice because the hint is expected to be worked out on showing: first
        // with no task running, which gives an empty text, then with the quest at RepairRadar.
        map.BigMapShow();
        Assert.Equal("", map.whatItTakes.Text);
        TestQuests.StartAt("BadSignal", "RepairRadar");
        map.BigMapShow();
        Assert.Equal("The task \u201CBad Signal\u201D brings one. Mend the dish crank, so that the dish looks down.", map.whatItTakes.Text);
    }

    /// <summary>
    /// Nothing is used or pressed here: standing two away from the letter has to start the quest
    /// within three seconds.
    /// </summary>
    [Fact]
    public void The_ambush_begins_with_a_look_at_it()
    {
        using var game = Visit("Side_SomethingGoneWrong", Tollside);
        game.PutHero(World.FindObject("Letter of the ambush")!.Position + new Vector3(0, 0, 2));
        game.Until(() => QuestUtilities.IsQuestActive("Side_SomethingGoneWrong"), seconds: 3);
    }

    [Fact]
    public void Without_the_radar_nobody_at_Tollside_asks_for_anything()
    {
        // The story runs as in Visit but without its prepare step, so no earlier quest has been
        // written as done. That difference is what keeps the three people away.
        using var game = new Playthrough(Tollside, story: true);
        game.Wait(1);
        Assert.All((string[])["Dying smuggler", "Jack at his fire", "Ambusher"], name => Assert.Null(World.FindObject(name)));
    }

    /// <summary>
    /// Visit writes the progress before StrayedOut, so that quest starts by itself within the eight
    /// seconds, while NamelessAndSecure has to stay out of the journal's active quests until its
    /// turn.
    /// </summary>
    [Fact]
    public void Once_the_radar_works_the_lost_are_found_one_after_the_other()
    {
        using var game = Visit(StrayedOut.QuestId, Tollside);
        game.SendEnemiesHome();
        LetPass(game, seconds: 8);
        Assert.True(QuestUtilities.IsQuestActive(StrayedOut.QuestId));
        Assert.False(QuestUtilities.IsQuestActive(NamelessAndSecure.QuestId));
    }

    [Fact]
    public void What_he_reads_with_an_enemy_at_his_throat_is_said_when_that_one_is_gone()
    {
        using var game = WestScriptTests.Begin(HelpForOwen.QuestId, "Drone", Tollside, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 8);
        var hero = PlayerMainCharacterController.Instance!;
        var drone = World.FindObject(HelpForOwen.QuestId + "/Drone")!.GetInChildren<InteractionObject>()!;
        game.PutHero(drone.Position + new Vector3(0, 0, 1));
        // The walker is placed from the hero's own position, so the hero has to be at the drone
        // first. The wait for IsPressed after it matters too: used earlier, the drone might speak
        // at once and the test would prove nothing.
        Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), hero.Position.X, hero.Position.Z + 4, 180, "Walker");
        game.Until(() => hero.IsPressed, 5);
        // Reading succeeds under pressure, as the node turns True straight away. Just the words
        // are held back, which the check for no window 1.5 seconds later shows.
        game.Use(drone, () => QuestJournal.Instance!.FindQuest(HelpForOwen.QuestId)!.GetNode("Drone")!.State == QuestNodeState.True);
        game.Wait(1.5f);
        Assert.False(QuestWindows.IsAnyVisible);
        game.SendEnemiesHome();
        // Either form counts as being said: a quest window or the line of passing talk.
        game.Until(() => QuestWindows.IsAnyVisible || Status.Instance!.PassingTalk!.line.IsActive, 10);
    }

    [Fact]
    public void No_fallen_enemy_is_seen_round_Owen_while_he_speaks()
    {
        using var game = WestScriptTests.Begin(HelpForOwen.QuestId, "Meet", Tollside, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 8);
        var owen = World.Find<HasTheStage>()!.Object;
        // The walker lies about 3.6 from Owen (3 across, 2 back), near enough to be in view during
        // the talk. It is felled before the hero arrives, so the talk finds a body already there.
        var fallen = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), owen.Position.X + 3, owen.Position.Z - 2, 180, "Walker").Need<EnemyCharacterController>();
        game.Wait(0.2f);
        fallen.TakeDamage(10_000, DamageType.Hit);
        game.Wait(3);
        game.PutHero(owen.Position + new Vector3(-0.8f, 0, -1), owen);
        game.Use(owen.GetInChildren<InteractionObject>()!, static () => QuestWindows.IsTalk);
        game.Wait(1);
        // A Fade of 1 is demanded of every visual part, so one part left visible is enough to
        // fail.
        Assert.All(fallen.dissolveEnemyHelper!.visualMeshs, static part => Assert.Equal(1, part.Fade));
    }

    [Fact]
    public void The_cups_are_swapped_between_two_looks_of_whoever_gives_the_toast()
    {
        using var game = WestScriptTests.Begin(ThirstForEternalLife.QuestId, "Swap", Tollside, out _);
        game.SendEnemiesHome();
        // Both mixtures are in the bag before the tray is reached. The last assertion then proves
        // the swap by the calming one being gone.
        Playthrough.Give(ItemName.Resources_CalmingMixture);
        Playthrough.Give(ItemName.Resources_WakingMixture);
        LetPass(game, seconds: 7);
        var tray = World.FindObject(ThirstForEternalLife.QuestId + "/Cup")!.GetInChildren<InteractionObject>()!;
        game.PutHero(tray.Position + new Vector3(-0.8f, 0, -0.8f), tray.Object);
        // First the tray has to become unusable, with the prompt giving the reason. A press in
        // that state must not start the interaction, and the next look away must open it again.
        game.Until(() => !tray.CanInteract, 12);
        game.Until(static () => Status.Instance!.UsePrompt!.Text == "He would see it", 1);
        game.Press(GameKeys.Interact);
        Assert.False(tray.isInteracting);
        // The pattern covers three things at once: a prompt exists, it reads "Swap cups", and it
        // is no longer held back. With no prompt the match is simply false and the polling goes
        // on.
        game.Until(static () => Status.Instance!.UsePrompt is { Text: "Swap cups", IsHeldBack: false }, 5);
        game.Wait(1); // until he can have read it
        game.Press(GameKeys.Interact);
        // Start and end are awaited separately. Waiting for the end alone would succeed at once,
        // before the swap had begun.
        game.Until(() => tray.isInteracting, 1);
        game.Until(() => !tray.isInteracting, 5);
        Assert.Null(InventoryManager.FindItemInventory(ItemName.Resources_CalmingMixture));
    }

    [Fact]
    public void The_assistant_gives_back_what_he_was_lent_when_he_says_goodbye()
    {
        using var game = WestScriptTests.Begin(ThirstForEternalLife.QuestId, "LeadOut", Tollside, out _);
        game.SendEnemiesHome();
        var assistant = World.Find<FollowerCharacterController>()!;
        assistant.EquipWeaponItem((uint)ItemName.Weapons_BoneAx);
        // Setting the node takes the place of walking the assistant out. The axe is given to him
        // before that, since the goodbye is what hands it back.
        QuestJournal.Instance!.FindQuest(ThirstForEternalLife.QuestId)!.GetNode("LeadOut")!.SetState(QuestNodeState.True);
        game.Until(static () => InventoryManager.Find((uint)ItemName.Weapons_BoneAx) != null, 3);
        Assert.Null(assistant.inventoryWeapon);
        // Exactly one axe may be in the hero's inventory, so a weapon that is both returned and
        // copied would fail here.
        Assert.Single(InventoryManager.FindAll((uint)ItemName.Weapons_BoneAx));
    }

    [Fact]
    public void Whoever_leads_the_assistant_straight_onto_the_bridge_has_led_him_to_it()
    {
        using var game = WestScriptTests.Begin(ThirstForEternalLife.QuestId, "LeadOut", Tollside, out _);
        game.SendEnemiesHome();
        var exit = World.FindObject("Exit to " + TheToll.Id)!;
        game.PutHero(exit.Position + new Vector3(4, 0, 0)); // the assistant is still far behind
        // Leaving through the exit has to complete LeadOut by itself, as no node is set here and
        // the assistant is never brought along.
        game.Leave(exit.Name, $"{TheToll.Id}");
        game.Until(static () => new JournalQuest(ThirstForEternalLife.QuestId).Past("LeadOut").Holds, 10);
    }

    [Fact]
    public void Nobody_notices_the_hero_in_the_drones_light()
    {
        using var game = WestScriptTests.Begin(HelpForOwen.QuestId, "Follow", Tollside, out _);
        game.SendEnemiesHome();
        var hero = PlayerMainCharacterController.Instance!;
        // X and Z come from the drone and the height is set to zero, which puts the hero on the
        // ground beneath it.
        game.PutHero(World.FindObject("Guiding drone")!.Position with { Y = 0 });
        game.Wait(0.5f);
        var crawler = Bestiary.Place(Bestiary.Key(Breed.Crawler, Tier.T1), hero.Position.X + 2, hero.Position.Z, 270, "Crawler").Need<EnemyMovementController>();
        LetPass(game, seconds: 4);
        Assert.False(crawler.isHunting);
        // The counter-check: away from the light, a hit must set the same crawler hunting within
        // three seconds. Without it, a crawler that could not hunt at all would pass the first
        // half.
        game.PutHero(new(20, 0, 10));
        crawler.characterController.TakeDamage(1, DamageType.Hit);
        game.Until(() => crawler.isHunting, 3);
    }

    [Fact]
    public void A_drone_that_he_tries_too_early_names_what_comes_first()
    {
        using var game = WestScriptTests.Begin(SparePartsForOwen.QuestId, "Wanted", Tollside, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 4);
        // The object is looked up by a name that ends in ", locked", so it is the closed form of
        // the second wreck that answers, and it has to name the step that comes first.
        var early = World.FindObject(SparePartsForOwen.QuestId + "/Wreck2, locked")!.GetInChildren<InteractionObject>()!;
        game.PutHero(early.Position + new Vector3(0, 0, 1.2f));
        game.Use(early, static () => IsSaid("Shut, and none of my business yet. Read the notice by the bird hide."));
    }

    [Fact]
    public void Those_who_come_late_to_the_service_are_heard()
    {
        using var game = WestScriptTests.Begin(ThirstForEternalLife.QuestId, "Untie", Tollside, out _);
        game.SendEnemiesHome();
        // The cry is expected as a result of Untie being done, so the node is set first and the
        // line is then given 14 seconds to appear.
        QuestJournal.Instance!.FindQuest(ThirstForEternalLife.QuestId)!.GetNode("Untie")!.SetState(QuestNodeState.True);
        game.Until(static () => IsSaid(Translations.Format("Quest/Main_ThirstForEternalLife/Latecomers/Cry")), 14);
    }

    /// <summary>
    /// True while the message line is on screen with exactly these words. A missing text object or
    /// a hidden one gives false instead of throwing, so this can be polled before anything has been
    /// said.
    /// </summary>
    private static bool IsSaid(string words) => Status.Instance!.QuestMessageText is { Object.IsActive: true, News.Text: var line } && line == words;

    [Fact]
    public void Footprints_lead_where_one_can_walk()
    {
        using var game = WestScriptTests.Begin(ThirstForEternalLife.QuestId, "SecondHide", Tollside, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 4);
        var prints = World.FindObject(ThirstForEternalLife.QuestId + "/Trail")!.Children.Select(print => print.Position).ToArray();
        Assert.InRange(prints.Length, 20, 80);
        // Zipping the prints with themselves shifted by one gives each neighbouring pair, so 20
        // prints make 19 stretches. Each stretch has to be clear for walking, and the failing pair
        // is named in the message.
        Assert.All(prints.Zip(prints.Skip(1)), step => Assert.True(NavQuery.IsClear(step.First, step.Second, out _), $"{step}"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_miner_of_number_three_only_meets_who_stays_at_his_table(bool stays)
    {
        using var game = WestScriptTests.Begin(BadSignal.QuestId, "CheckMiningVillage", nameof(SceneName.AbandonedMinersVillage), out _);
        game.SendEnemiesHome();
        game.PutHero(new(-12.6f, 0, -5));
        // The choice to stay or go is made once the quest is at LeaveTable. Moving the hero
        // earlier would mean he never sat there, which is a different case.
        game.Until(() => BadSignalIsAt("LeaveTable"), seconds: 3);
        if (!stays) game.PutHero(World.FindObject("Washing green")!.Position);
        LetPass(game, seconds: 34);
        // The newcomer is recognised by his QuestName, the quest's id followed by "Homecoming". He
        // must exist when the hero stayed and must be missing when he went.
        Assert.Equal(stays, World.FindAll<EnemyCharacterController>().Exists(enemy => enemy.QuestName == BadSignal.QuestId + "Homecoming"));
    }

    [Fact]
    public void The_view_is_with_the_dish_when_it_turns_to_the_ground()
    {
        using var game = WestScriptTests.Begin(BadSignal.QuestId, "RepairRadar", Tollside, out _);
        game.SendEnemiesHome();
        game.PutHero(new(22, 0, 20));
        var dish = World.FindObject("Dish")!;
        // LetPass rounds up to whole steps of two seconds, so a call with 1 lets two pass and the
        // 30 rounds last up to a minute. The loop ends as soon as the camera is free to meet the
        // dish.
        for (int second = 0; second < 30 && !CameraController.Instance!.CanMeet(dish.Position); second++) LetPass(game, seconds: 1); // the place is shown first
        var before = dish.Rotation;
        QuestBook.Find(BadSignal.QuestId)!.Running!.GetNode("RepairRadar")!.SetState(QuestNodeState.True);
        game.Until(() => CameraController.Instance!.IsWitnessing, 1);
        Assert.False(QuestWindows.IsAnyVisible); // the words about it come later
        var seen = dish.Rotation;
        game.Until(() => !CameraController.Instance!.IsWitnessing, 6);
        // The absolute value is taken because a quaternion and its negative are the same rotation.
        // The dot product is the cosine of half the angle, so at most 0.95 means the dish turned
        // by at least about 36 degrees.
        Assert.InRange(MathF.Abs(Quaternion.Dot(before, dish.Rotation)), 0, 0.95f);
        // At most 0.999 means at least about 5 degrees more since the camera took over, so the
        // turn was not finished before it could be seen.
        Assert.InRange(MathF.Abs(Quaternion.Dot(seen, dish.Rotation)), 0, 0.999f); // it was still turning
    }

    /// <summary>
    /// Three places along the row, from x = -8 to 9 at the same z, each have to move the quest on
    /// from CheckPlateau within three seconds.
    /// </summary>
    [Theory, InlineData(-8), InlineData(3), InlineData(9)]
    public void The_hero_may_stand_anywhere_before_the_row_of_observers(float x)
    {
        using var game = WestScriptTests.Begin(BadSignal.QuestId, "CheckPlateau", Tollside, out _);
        game.SendEnemiesHome();
        game.PutHero(new(x, 0, 4.9f));
        game.Until(() => !BadSignalIsAt("CheckPlateau"), 3);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_one_in_the_grass_counts_also_if_he_was_laid_to_rest_too_early(bool isEarly)
    {
        using var game = WestScriptTests.Begin(BadSignal.QuestId, "CheckPlateau", Tollside, out _);
        var crawler = World.FindAll<LocationSavingObject>().Find(one => one.UniqueName == Content.Places.Tollside.InTheTuft)!.Object.Need<EnemyCharacterController>();
        // The crawler in the tuft is spared, since both cases need it: one fells it before the
        // hero comes near, the other once the quest has claimed it.
        game.SendEnemiesHome(but: crawler);
        if (isEarly) crawler.TakeDamage(9999, DamageType.Hit);
        game.PutHero(new(0.5f, 0, 4));
        if (!isEarly)
        {
            // Both halves are needed: the quest has reached Grass, and the crawler bears the
            // quest's name. Felling it sooner would turn this into the early case.
            game.Until(() => BadSignalIsAt("Grass") && crawler.QuestName == BadSignal.QuestId);
            Assert.Single(World.FindAll<EnemyCharacterController>(), static enemy => !enemy.IsDead);
            crawler.TakeDamage(9999, DamageType.Hit);
        }
        LetPass(game, seconds: 6);
        Assert.Equal(QuestNodeState.True, QuestBook.Find(BadSignal.QuestId)!.Running!.GetNode("Grass")!.State);
    }

    [Fact]
    public void The_labelled_container_is_opened_where_it_is_seen()
    {
        using var game = WestScriptTests.Begin(JawOfVengeance.QuestId, "Open", nameof(SceneName.Abandoned_Crocodile_Nursery), out _);
        // The search takes in inactive objects, as the container may not be showing yet at this
        // step.
        var container = World.FindObject("Labelled container", inactiveToo: true)!;
        Assert.InRange(Vector3.Distance(container.Position, container.GetInChildren<Prop>()!.Position), 0, 0.5f);
        Assert.InRange(Vector3.Distance(container.Position, World.FindObject("MartydromContainer")!.Position), 0, 4);
    }

    /// <summary>
    /// Each row ties a step of the round to its scene and to the piece of uniform that lies there.
    /// A step that moves to another scene has to be changed here too.
    /// </summary>
    [Theory]
    [InlineData("CheckPlateau", Tollside, ItemName.Clothes_MilitaryHelmet)]
    [InlineData("CheckMiningVillage", nameof(SceneName.AbandonedMinersVillage), ItemName.Clothes_MilitaryBodyArmor)]
    [InlineData("CheckMine", nameof(SceneName.Abandoned_mine), ItemName.Clothes_MilitaryBoots)]
    [InlineData("CheckCave", nameof(SceneName.Nameless_cave), ItemName.Clothes_MilitaryPants)]
    public void Each_place_of_the_round_has_a_part_of_the_uniform(string node, string scene, ItemName part)
    {
        using var game = WestScriptTests.Begin(BadSignal.QuestId, node, scene, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 20); // until he has seen what the place is about
        var found = World.FindAll<ContainerObject>().Find(thing => thing.QuestName == BadSignal.QuestId)!;
        game.PutHero(found.Position + new Vector3(-1.2f, 0, -0.6f));
        game.Use(found, () => InventoryManager.instance!.box!.Shown != null);
        // Slots of a box can be empty, hence the null check on each item before its ID is
        // compared.
        Assert.Contains(InventoryManager.instance!.box!.Shown!.items, item => item?.ID == (uint)part);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_takes_two_motors_home_finds_the_third_in_its_drone_and_nobody_stands_again(bool isAnew)
    {
        using var game = WestScriptTests.Begin(SparePartsForOwen.QuestId, "Wanted", Tollside, out _);
        game.SendEnemiesHome();
        QuestJournal.Instance!.FindQuest(SparePartsForOwen.QuestId)!.GetNode("Wanted")!.SetState(QuestNodeState.True);
        LetPass(game, seconds: 20);
        foreach (string drone in (string[])["Wreck", "Wreck2"]) Empty(drone);
        // Taking the motors is noticed by the quest with some delay. Restarting before both steps
        // are over would save a state in which they still wait.
        game.Until(static () => !IsAt("Motor1") && !IsAt("Motor2"), 5);
        game.Restart();
        var place = (StaticMapLocationConfiguration)Atlas.Entry(SceneName.Second_Isle_Behind_the_bridge);
        // Dates the place back by 60 more than it is kept for, so it has expired when the hero
        // returns and isNew must be true. In the other case the date is left alone and the place
        // must come back as it was.
        if (isAnew) place.UpdateDate = GameManager.CurrentDate - place.keptFor - 60;

        game.Travel(SceneName.Home);
        game.Restart();
        game.Travel(SceneName.Second_Isle_Behind_the_bridge);
        game.Wait(2);
        Assert.Equal(isAnew, LocationManager.Instance!.isNew);
        if (!isAnew) Assert.InRange(QuestFoes.Standing, 0, 1); // beside the third drone
        Assert.True(Drone("Wreck2").IsSpent);
        Assert.True(IsAt("Motor3"));
        Assert.Contains(Drone("Wreck3").boxTrigger!.items, static item => item?.ID == (uint)ItemName.Resources_ElectricMotor);

        // Looks the drone up anew at each call, so it also works after a restart or a journey,
        // when a reference kept from before might be stale. Single throws if the name is missing
        // or given twice.
        static ContainerObject Drone(string name) =>
            QuestBook.Find(SparePartsForOwen.QuestId)!.Things.OfType<QuestBox>().Single(box => box.Name == name).Object!.GetInChildren<ContainerObject>()!;

        static bool IsAt(string node) => new JournalQuest(SparePartsForOwen.QuestId).At(node).Holds;

        // Opens the drone, takes everything and waits until the box is closed again, so that the
        // next drone does not start while this one is still shown.
        void Empty(string drone)
        {
            var box = InventoryManager.instance!.box!;
            game.PutHero(Drone(drone).Position + new Vector3(-1.2f, 0, -0.6f));
            Drone(drone).ApplyInteraction();
            game.Until(() => box.Shown != null, 4);
            box.TakeAll();
            game.Until(() => box.Shown == null, 4);
        }
    }

    [Fact]
    public void Owens_drone_takes_the_motor_also_from_beside_the_hero()
    {
        using var game = WestScriptTests.Begin(SparePartsForOwen.QuestId, "Rotor1", Tollside, out _);
        game.SendEnemiesHome();
        LetPass(game, seconds: 20); // until he has seen what the place is about
        // The motor is put in by hand and the inventory saved before the stump is used, since the
        // drone can fetch only what the hero already has.
        HoldfastUtility.AddItem($"{(int)ItemName.Resources_ElectricMotor}", 1);
        GameManager.Instance!.SaveInventory();
        var stump = World.FindObject(SparePartsForOwen.QuestId + "/Stump1")!.GetInChildren<InteractionObject>()!;
        game.PutHero(stump.Position + new Vector3(1.2f, 0, -0.6f));
        game.Use(stump, () => IsAt("Fetch1"));
        // Until the drone exists the null-conditional chain yields null, which differs from the
        // state's name, so the polling goes on instead of throwing.
        game.Until(() => World.FindObject("Owen's drone")?.Get<Animator>()!.StateName == "RepairedDroneFly", seconds: 4);
        game.Until(() => IsAt("Hint1"), seconds: 5);

        static bool IsAt(string node) => new JournalQuest(SparePartsForOwen.QuestId).At(node).Holds;
    }

    /// <summary>
    /// Builds a new JournalQuest at each call, so a poll sees the journal as it is at that moment.
    /// </summary>
    private static bool BadSignalIsAt(string node) => new JournalQuest(BadSignal.QuestId).At(node).Holds;

    /// <summary>All that comes before the quest is done.</summary>
    private static Playthrough Visit(string quest, string scene) =>
        new(scene, story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find(quest)!));

    /// <summary>Talk stops the time, so he hears out whoever speaks up meanwhile.</summary>
    private static void LetPass(Playthrough game, float seconds)
    {
        var player = new Newcomer(game, isCareful: true);
        // Time goes in whole steps of two seconds and is rounded up: 7 gives four steps, thus 8
        // seconds, and 1 gives 2. Zero or less lets nothing pass.
        for (; seconds > 0; seconds -= 2)
        {
            game.Wait(2);
            player.Settle();
        }
    }
}
