/*
 * Plays the fort from the hero's side: guns, guards, the quest arrow, a disguise and things that
 * make noise. xUnit makes a new instance for each test, so each has its own game at level 26,
 * which Dispose ends. Most tests first send the enemies home and then place the guards they need
 * with Put, so that nobody else disturbs the result. Distances follow from the coordinates on the
 * ground, x and z. Until gives an event a time limit, while Wait followed by a check shows that
 * something has not happened.
 */
using Tavrel.Content.Tests.Raids;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Places;

/// <summary>The three ways through the fort, and what makes each of them hard.</summary>
public sealed class FortTidyTests : IDisposable
{
    private const string Fort = nameof(SceneName.GRA_Outposts);

    /// <summary>
    /// The values are set in prepare because the place is to find them when it loads, the mark of a
    /// first sight among them.
    /// </summary>
    private readonly Playthrough game = new(Fort, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 26);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.GRA_Outposts), true);
    });

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static float Health => GameManager.Instance!.HP;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Compares two ways in by the health they cost. The short cut at x -12 to -17 must cost
    /// nothing at all, as the equality allows no single hit. The road at x 0 must cost from 20 to
    /// 70, so the guns are felt but leave a limit to the harm.
    /// </summary>
    [Fact]
    public void The_guns_cover_the_road_and_not_the_short_cut()
    {
        game.SendEnemiesHome();
        float before = Health;
        game.WalkTo(new(-12, 0, -42), near: 1.2f);
        game.WalkTo(new(-17, 0, -30));
        Assert.Equal(before, Health);
        game.PutHero(new(0, 0, -41));
        game.WalkTo(new(0, 0, -25));
        Assert.InRange(before - Health, 20, 70);
    }

    [Fact]
    public void The_arrow_leads_round_the_guns_as_long_as_they_fire()
    {
        NavPath way = new();
        Vector3 road = new(-1, 0, -43), yard = new(20, 0, 0);
        // The starts lie on the road at growing nearness to the guns, as the way round must not be
        // dropped once he is close. The turning point has to lie at x -20 to -9, on the side of
        // the short cut.
        foreach (var before in (Vector3[])[road, new(-1.2f, 0, -39.8f), new(0, 0, -38.6f)])
        {
            PointerHandler.FindWay(before, yard, way);
            Assert.InRange(WayRound.Find(before, way)!.Value.X, -20, -9);
        }
        // With each gun broken there is nothing to go round, so the same road gives no turning
        // point.
        foreach (var gun in World.FindAll<TurretController>()) gun.isBroken = true;
        PointerHandler.FindWay(road, yard, way);
        Assert.Null(WayRound.Find(road, way));
    }

    /// <summary>On the way from Jane's cell to the gap in the fence, and from there into the fort.</summary>
    [Fact]
    public void The_arrow_points_at_no_wall_and_not_back_to_where_he_has_come_past_the_guns()
    {
        game.SendEnemiesHome();
        var pointer = new SceneObject("Pointer").Add<PointerHandler>(made => made.sprite = new("Arrow"));
        pointer.ToSwitchPointer(new SceneObject("Gap") { Position = new(-16.4f, 0, -37) });
        // He stands in the doorway first and then beside it at x 19, so the arrow has to point
        // towards -X, through the door at x 17. The three starts differ by a step, because the
        // result may not hang on where exactly he stood.
        foreach (var doorway in (Vector3[])[new(17.2f, 0, 12.8f), new(17, 0, 12), new(17.2f, 0, 11.4f)])
        {
            game.PutHero(doorway);
            game.Wait(1);
            Expect(new(19, 0, 12.6f), -Vector3.UnitX); // he has slid along the wall beside it
        }
        pointer.ToSwitchPointer(new SceneObject("Stone") { Position = new(6.5f, 0, -15.7f) });
        // The places lead from the gap at z -37 inwards; the arrow must point on into the fort and
        // not back to the gap.
        foreach (var inside in (Vector3[])[new(-16.4f, 0, -36), new(-14, 0, -33), new(-11, 0, -30)]) Expect(inside, Vector3.Normalize(new(1, 0, 1)));

        void Expect(Vector3 from, Vector3 ahead)
        {
            game.PutHero(from);
            game.Wait(1);
            // For directions of length 1, a product above 0.4 allows about 66 degrees to either
            // side, so it tells a wrong way from a slight turn.
            Assert.True(Vector3.Dot(pointer.Object.Forward, ahead) > 0.4f, $"from {from}: {pointer.Object.Forward}");
        }
    }

    /// <summary>
    /// Nearness counts from the hero and not from the guard who calls. From the hero at 0, 0 the
    /// guards stand 12, 14, 14 and 20 away. The last is only 8 from the caller and the two who come
    /// are about 18.4 from him, yet the last is left out.
    /// </summary>
    [Fact]
    public void A_guard_from_whom_he_runs_calls_the_nearest_two_and_is_no_quicker_himself()
    {
        game.SendEnemiesHome();
        game.PutHero(new(0, 0, 0));
        EnemyCharacterController[] guards = [Put(0, 12), Put(14, 0), Put(-14, 0), Put(0, 20)];
        // Read before he spots the hero, so that the check below can show that calling others has
        // not changed his own pace.
        float pace = guards[0].movementController!.MovingSpeedMultiplayer;
        foreach (var guard in guards) guard.HitDamage = 0;
        guards[0].movementController!.HeroSpotted();
        game.Until(() => guards[1].movementController!.isHunting, 2);
        Assert.Equal([true, true, true, false], guards.Select(static guard => guard.movementController!.isHunting));
        Assert.Equal(pace, guards[0].movementController!.MovingSpeedMultiplayer);
        Assert.InRange(guards[1].movementController!.MovingSpeedMultiplayer, 1.5f, 2);
    }

    [Fact]
    public void Jane_greets_him_at_her_cell_once_nobody_hunts_him()
    {
        game.SendEnemiesHome();
        var quest = QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(JaneInFortTidy.QuestId))!;
        // The steps before this one are set to done so that it becomes the active one. ToArray
        // fixes the list before any state is changed.
        foreach (var earlier in quest.Nodes.TakeWhile(static step => step.Id != "JaneReached").ToArray()) earlier.SetState(QuestNodeState.True);
        game.Listen();
        var reached = quest.GetNode("JaneReached")!;
        game.PutHero(new(10, 0, 10));
        var guard = Put(12, 12);
        guard.HitDamage = 0;
        game.Until(static () => PlayerMainCharacterController.HasHunters, 5);
        // He is at the cell now but still hunted, so the step has to stay active; only the guard's
        // death may complete it.
        game.PutHero(new(21, 0, 19.6f));
        game.Wait(0.5f);
        Assert.True(PlayerMainCharacterController.HasHunters);
        Assert.Equal(QuestNodeState.Active, reached.State);
        guard.TakeDamage(10000, DamageType.None);
        game.Until(() => reached.State == QuestNodeState.True, 3);
        game.Until(static () => QuestAlertUI.Instance is { IsVisible: true }, 8);
        Assert.InRange(Vector3.Distance(game.HeroObject.Position, new(21, 0, 22)), 0, 5);
    }

    [Fact]
    public void Who_is_off_duty_takes_cover_from_a_fight_and_gets_up_after_it()
    {
        game.SendEnemiesHome();
        var man = World.FindObject("Guard on mark 1")!.Need<Creature>();
        game.PutHero(new(-6, 0, -1));
        game.Wait(0.5f);
        // The height of the head stands for the posture: 0.4 lower counts as cover, and within 0.1
        // of this height as standing again.
        float upright = man.Joint(Bone.Head).Y;
        // The guard appears 3 away from the hero, near enough to start the fight that the man
        // hides from.
        var guard = Put(-6, 2);
        game.Until(() => man.Joint(Bone.Head).Y < upright - 0.4f, 6);
        guard.TakeDamage(10000, DamageType.None);
        game.Until(() => man.Joint(Bone.Head).Y > upright - 0.1f, 8);
    }

    /// <summary>
    /// Follows the lure through its whole round. The stone is pulled out, the guard comes within
    /// 1.6 of it, the hero passes while he is busy, then the stone goes back and the guard returns
    /// to about z -9, where he was put.
    /// </summary>
    [Fact]
    public void A_stone_out_of_its_row_turns_a_guards_back_for_a_while()
    {
        game.SendEnemiesHome();
        var guard = Put(-2, -9);
        var stone = World.FindObject("Stone by the yard")!;
        game.PutHero(stone.Position + new Vector3(0.6f, 0, -0.6f), stone);
        game.Use(stone.Need<SimpleInteractionObject>(), () => stone.Need<Lure>().IsOut);
        game.PutHero(new(2, 0, -30));
        game.Until(() => Vector3.Distance(guard.Position, stone.Position) < 1.6f, 15);
        game.Wait(1);

        // Sneaking belongs to the check, as the guard at the stone must not notice who comes up to
        // z -20.6.
        Hero.Sneak();
        game.WalkTo(new(2, 0, -20.6f));
        Assert.False(guard.movementController!.isHunting);
        game.PutHero(new(2, 0, -32));
        game.Until(() => !stone.Need<Lure>().IsOut, 25);
        game.Until(() => guard.Position.Z > -10, 15);
    }

    [Fact]
    public void In_the_right_shirt_nobody_sees_him_until_he_strikes_somebody()
    {
        game.SendEnemiesHome(but: World.Find<EnemyTurretController>());
        // The listeners are not told here, so the disguise has to come from putting on the shirt
        // with the quest already active. The next test takes the opposite order.
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(MasterOfDisguise.QuestId))!.SetState(QuestState.Active, informListeners: false);
        Playthrough.Wear(Clothes_TShirt);
        var guard = Put(0, -20);
        game.Wait(2.5f);
        float before = Health;
        // One place lies before the guns on the road and the other before the gun on the pier,
        // which was kept when the enemies were sent home.
        foreach (var gun in (Vector3[])[new(0, 0, -33), new(41, 0, 4)])
        {
            game.PutHero(gun);
            game.Wait(2);
        }
        // Only 1.4 from the guard, so being overlooked can't be put down to distance.
        game.PutHero(new(0, 0, -21.4f), guard.Object);
        game.Wait(2);
        Assert.Equal(before, Health);
        Assert.False(guard.movementController!.isHunting);

        game.Hold(GameKeys.Attack, () => guard.movementController.isHunting);
        Assert.True(guard.movementController.SearchRange > 4);
        // The same place that was harmless in disguise has to cost health now that he has struck
        // somebody.
        game.PutHero(new(0, 0, -33));
        game.Until(() => Health < before, 4);
        Assert.Contains(World.Find<TurretController>(), LocationSettings.Instance!.EnemyBaseControllers);
    }

    [Fact]
    public void Who_wears_such_a_shirt_already_is_taken_in_when_he_learns_what_it_is_good_for()
    {
        game.SendEnemiesHome();
        var disguise = World.Find<GraChangeClothesController>()!;
        Playthrough.Wear(Clothes_ReinforcedTshirt);
        // The shirt alone must not disguise him. The wait is as long as the limit given to the
        // disguise below, so it would have shown by now.
        game.Wait(3);
        Assert.False(disguise.IsDisguised);
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(MasterOfDisguise.QuestId))!.SetState(QuestState.Active);
        game.Listen();
        game.Until(() => disguise.IsDisguised, 3);
    }

    [Fact]
    public void The_fuel_takes_along_who_stands_by_it_and_others_come_to_look()
    {
        game.SendEnemiesHome();
        EnemyCharacterController near = Put(25, -25), far = Put(11, -12);
        // With so short a range neither guard notices the hero himself, so what the far one does
        // later is an answer to the blast. He starts about 17 from the place he has to reach.
        foreach (var guard in (EnemyCharacterController[])[near, far]) guard.movementController!.SearchRange = 0.1f;
        var jeep = World.FindObject("Jeep by the fuel")!;
        // The fuel blocks this line now. The same line is asked again at the end, where it must be
        // clear after the restart.
        Assert.False(NavQuery.IsClear(new(24, 0, -25), new(24, 0, -19), out _));
        game.PutHero(jeep.Position + new Vector3(-2, 0, 0), jeep);
        game.Use(jeep.Need<CarBlastObject>(), () => !jeep.Need<CarBlastObject>().CanInteract);
        // He has to get away before the blast, which is meant for the guard near the fuel.
        game.PutHero(new(0, 0, -26));
        game.Until(() => near.IsDead, 8);
        game.Until(() => Vector3.Distance(far.Position, new(24, 0, -23)) < 3, 20);
        game.Restart();
        Assert.Null(World.FindObject("Jeep by the fuel"));
        Assert.True(NavQuery.IsClear(new(24, 0, -25), new(24, 0, -19), out _), "The fuel is gone too.");
    }

    [Fact]
    public void The_gun_on_the_pier_guards_a_weapon_case()
    {
        var gun = World.Find<EnemyTurretController>()!;
        game.SendEnemiesHome(but: gun);
        Assert.Contains(World.FindAll<BoxTrigger>(), box => Vector3.Distance(box.Position, new(48.8f, 0, 4)) < 1);
        float before = Health;
        game.PutHero(new(40, 0, 4));
        game.Until(() => Health < before, 3);
        game.WalkTo(gun.Position, near: 1.6f);
        game.Hold(GameKeys.Attack, () => gun.Health < gun.StartHealth, 6);
        // The blow above has shown that the hero can harm the gun; the rest of its health is taken
        // at once to save time.
        gun.TakeDamage(9999, DamageType.None);
        // This spot is 1.2 from the case, so arriving shows that the way to it is free.
        game.WalkTo(new(47.6f, 0, 4));
    }

    [Fact]
    public void Whoever_stands_in_the_searchlight_has_company()
    {
        game.SendEnemiesHome();
        var guard = Put(0, 8);
        game.PutHero(new(7, 0, -16));
        // Standing on this spot does no harm at first; only the later hour set below makes the
        // light matter.
        game.Wait(12);
        Assert.False(guard.movementController!.isHunting);
        GameManager.Instance!.CurrentTimeOfDay = 0.95f;
        // The warning has to come before the hunt: when the line appears the guard is still calm,
        // and he starts only afterwards.
        game.Until(static () => Status.Instance!.QuestMessageText is { IsActive: true } line && line.News.Text == Translations.Format("Hazards/Searchlight"), 30);
        Assert.False(guard.movementController.isHunting);
        game.Until(() => guard.movementController.isHunting, 30);
    }

    [Fact]
    public void Two_guards_shoot_together_and_load_together()
    {
        game.SendEnemiesHome();
        EnemyCharacterController[] pair = [Put(-2, -16), Put(2, -15)];
        game.PutHero(new(0, 0, -22));
        game.Step();
        foreach (var guard in pair) guard.HitDamage = 10; // he outlives both shots
        List<double>[] shots = [[], []];
        int[] dealt = [0, 0];
        // A shot is seen only by the damage a guard has dealt in total, so a rise since the last
        // step counts as one shot at that moment. The hero's health is filled up each time so that
        // he lasts for the whole count.
        game.Stepped = () =>
        {
            GameManager.Instance!.SaveHP(100);
            for (int i = 0; i < 2; i++)
            {
                if (pair[i].TotalDealtDamage > dealt[i]) shots[i].Add(GameTime.Now);
                dealt[i] = pair[i].TotalDealtDamage;
            }
        };
        game.Wait(25);
        game.Stepped = null;
        Assert.True(shots[0].Count >= 3, $"{shots[0].Count} shots");
        int together = shots[0].Count(shot => shots[1].Exists(other => Math.Abs(other - shot) < 0.5));
        // Shots less than 0.5 apart count as fired together. One of the first guard's may stand
        // alone, so with five shots at least four need a partner.
        Assert.True(together >= shots[0].Count - 1, $"{string.Join(" ", shots[0])} and {string.Join(" ", shots[1])}");
    }

    /// <summary>
    /// Copies the template of a guard of tier T4 to the ground at this place, turned by 180. Call
    /// it after SendEnemiesHome, or he is among those sent away.
    /// </summary>
    private static EnemyCharacterController Put(float x, float z) =>
        Catalogue.Template(Bestiary.Key(Breed.Guard, Tier.T4))!.Copy(new Vector3(x, 0, z), Euler.Of(180)).Need<EnemyCharacterController>();
}
