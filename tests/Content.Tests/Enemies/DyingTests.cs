namespace Tavrel.Content.Tests.Enemies;

public sealed class DyingTests : OnTheLawn, IQuestListener
{
    private readonly List<string> heard = [];

    void IQuestListener.Heard(QuestMessage message) => heard.Add(message.ToString());

    [Fact]
    public void Armour_takes_its_share_within_limits()
    {
        var walker = Put(Breed.Walker, 0, 15);
        game.Step();
        walker.SetHealth(100_000);
        foreach (var (armour, kind, dealt, taken) in new[]
        {
            (50, DamageType.Hit, 5, 3), (50, DamageType.Hit, 7, 3), (120, DamageType.Shoot, 100, 5), (-10, DamageType.Hit, 10, 10),
            (95, DamageType.Hit, 1, 1), (95, DamageType.None, 10, 10), (0, DamageType.Hit, 20_000, 9999),
        })
        {
            walker.Armor = armour;
            Assert.Equal(taken, walker.TakeDamage(dealt, kind));
        }
    }

    [Theory]
    [InlineData("", "EnemyDead:Runner:Home EnemyDead_Runner:Home EnemyDead:Home EnemyDeadForQuest:Runner:")]
    [InlineData("Hunt", "QuestEnemyDead:Runner:Home QuestEnemyDead:Hunt_Runner EnemyDeadForQuest:Runner:Hunt")]
    public void Nobody_dies_twice_and_the_quests_hear_of_it_once(string quest, string messages)
    {
        foreach (string name in (string[])["EnemyDead", "EnemyDead_Runner", "QuestEnemyDead", "EnemyDeadForQuest", "EnemyDeadClassification"])
            QuestBus.Listen(this, name);
        var runner = Put(Breed.Runner, 0, 15);
        runner.QuestEnemy = quest != "";
        runner.QuestName = quest;
        int deaths = 0;
        runner.OnDeath += _ => deaths++;
        game.Step();
        Strike(runner, 1000);
        Assert.Equal(0, Strike(runner, 1000));
        runner.Die();
        game.Wait(1.2f);
        Assert.Equal(1, deaths);
        Assert.Equal(runner.Experience, (int)GameManager.Instance!.Experience);
        Assert.Equal([.. messages.Split(' '), "EnemyDeadClassification:Runner:Home", "EnemyDeadClassification:Kadavr:Home"], heard);
    }

    [Fact]
    public void A_kill_counts_for_whoever_leaves_right_after_it()
    {
        QuestBus.Listen(this, "EnemyDead_Runner");
        var runner = Put(Breed.Runner, 0, 15);
        game.Step();
        Strike(runner, 1000);
        GoAwayAndComeBack();
        Assert.Equal(["EnemyDead_Runner:Home"], heard);
    }

    [Fact]
    public void A_killed_beast_is_not_left_standing()
    {
        EnemyCharacterController[] beasts =
        [
            .. from row in ((Breed Breed, float Z)[])[(Breed.Rat, 6), (Breed.Wolf, 10), (Breed.Crocodile, 15), (Breed.Behemoth, 21)]
               from way in Enumerable.Range(0, 6) select Put(row.Breed, 4 + 4 * way, row.Z, yaw: way * 60),
        ];
        foreach (var beast in beasts) FillPockets(beast);
        game.Step();
        foreach (var beast in beasts) Strike(beast, 1000);
        game.Wait(6);
        float[] upright = [.. beasts.Select(beast =>
            Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, beast.Object.Need<Creature>().Skeleton[(int)Bone.Hips])).Y)];
        Assert.True(upright.All(share => share < 0.7f), string.Join(" ", upright.Select(share => $"{share:0.0}")));
    }

    /// <summary>One hind leg on each side would hold them up.</summary>
    [Theory, InlineData(Breed.Wolf), InlineData(Breed.Goat)]
    public void No_beast_lies_with_its_rump_in_the_air(Breed breed)
    {
        LootCharacterController[] herd = [.. Enumerable.Range(0, 30).Select(i => Put<LootCharacterController>(breed, i % 6 * 5 - 12, 5 + i / 6 * 5, yaw: i * 47))];
        foreach (var beast in herd) FillPockets(beast);
        game.Step();
        float stands = herd[0].Object.Need<Creature>().Joint(Bone.Hips).Y;
        foreach (var beast in herd) Strike(beast, 1000);
        game.Wait(7);
        float[] heights = [.. herd.Select(beast => beast.Object.Need<Creature>().Joint(Bone.Hips).Y / stands)];
        Assert.True(heights.Count(static height => height > 0.5f) <= 1, string.Join(" ", heights.Select(static height => $"{height:0.00}")));
    }

    [Theory, InlineData(Breed.Bruiser, Tier.T4), InlineData(Breed.Walker, Tier.T1)]
    public void Nobody_is_left_sitting_or_with_his_legs_in_the_air(Breed breed, Tier tier)
    {
        EnemyCharacterController[] crowd = [.. Enumerable.Range(0, 24).Select(i => Put(breed, i % 6 * 5 - 12, 5 + i / 6 * 5, i * 47, tier))];
        foreach (var one in crowd) FillPockets(one);
        game.Step();
        foreach (var one in crowd) one.animator.Play(Chance.Of(["Idle1", "WindUp1", "Miss1", "Stumble"]));
        game.Wait(0.4f);
        foreach (var one in crowd) Strike(one, 9999);
        game.Wait(5.5f);
        Assert.InRange(crowd.Count(IsFolded), 0, 3);

        static bool IsFolded(EnemyCharacterController one)
        {
            var body = one.Object.Need<Creature>();
            var hips = body.Joint(Bone.Hips);
            var trunk = Euler.Direction(hips, body.Joint(Bone.Neck));
            return trunk.Y > 0.7f || Array.TrueForAll([Bone.KneeL, Bone.KneeR], knee => Vector3.Dot(trunk, Euler.Direction(hips, body.Joint(knee))) > -0.3f);
        }
    }

    /// <summary>The hero's blows drive them into it. Walls may be faded out, and then they would lean against nothing.</summary>
    [Fact]
    public void Hardly_anybody_ends_half_upright_against_a_wall()
    {
        const int Each = 14;
        EnemyCharacterController[] row = [.. Enumerable.Range(0, 3 * Each).Select(i =>
            Put(Breed.Guard, i % Each * 1.7f - 11, i / Each * 5 + 14.6f, i * 70))];
        for (int i = 0; i < 3; i++) new SceneObject("Wall") { Position = new(0, 0, i * 5 + 15) }.Block(new(26, 2.3f, 0.2f), new(0, 1.15f, 0));
        foreach (var one in row) FillPockets(one);
        game.Step();
        foreach (var one in row) Strike(one, 9999);
        game.Wait(6);
        int upright = row.Count(static one => one.Object.Need<Creature>() is var body && Euler.Direction(body.Joint(Bone.Hips), body.Joint(Bone.Neck)).Y > 0.5f);
        Assert.InRange(upright, 0, 1);
    }

    [Fact]
    public void The_dead_let_go_of_what_they_held_and_it_is_soon_gone()
    {
        foreach (var (breed, x) in ((Breed, float)[])[(Breed.Walker, 0), (Breed.Marauder, 6)])
        {
            var enemy = Put(breed, x, 15);
            FillPockets(enemy);
            game.Step();
            Strike(enemy, 9999);
            game.Wait(3);
            var dropped = Assert.Single(enemy.Object.Children, thing => thing.Name == "Dropped");
            Assert.Null(enemy.Object.Need<Creature>().Tool);
            Assert.InRange(dropped.Position.Y, 0, 0.4f);
            Assert.InRange(Vector3.Distance(dropped.Position, enemy.ragdollDie!.Middle), 0, 3);
            game.Until(() => dropped == null, 4);
            Assert.False(enemy == null);
        }
    }

    [Fact]
    public void Two_cooks_side_by_side_burst_once_each()
    {
        EnemyCharacterController[] cooks = [Put(Breed.Cook, 0, 15), Put(Breed.Cook, 1.2f, 15)];
        game.Step();
        cooks[1].SetHealth(1);
        Strike(cooks[0], 1000);
        Assert.True(cooks[1].IsDead);
        Assert.Equal(2 * cooks[0].Experience, (int)GameManager.Instance!.Experience);
    }

    [Theory, InlineData(ItemName.Weapons_Hatchet, true), InlineData(ItemName.Weapons_Cudgel, false)]
    public void Blades_take_limbs_which_lie_about_until_the_searched_body_is_gone(ItemName weapon, bool cuts)
    {
        Wear(weapon);
        var walker = Put(Breed.Walker, 0, 2);
        FillPockets(walker);
        game.Hold(GameKeys.Attack, () => walker.IsDead);
        game.Wait(7);
        Assert.Equal(cuts, walker.Object.Need<Creature>().HasLost(Bone.HandL));
        Assert.Equal(cuts, GameManager.GetParentOfTag("PartsOfEnemy")!.Children.Any(piece => piece.Position.Y is > 0 and < 0.3f));

        game.Press(GameKeys.Interact);
        game.Until(() => InventoryManager.instance!.box!.Shown != null);
        InventoryManager.instance!.box!.TakeAll();
        game.Until(() => walker == null, 8);
        Assert.Empty(GameManager.GetParentOfTag("PartsOfEnemy")!.Children);
        Assert.True(InventoryManager.GetItemCount(ItemName.Resources_Rope) > 0);
    }

    [Fact]
    public void A_place_remembers_the_dead_the_hurt_and_the_unharmed()
    {
        Wear(ItemName.Weapons_Hatchet);
        var dead = Put(Breed.Wolf, 0, 25);
        var hurt = Put(Breed.Cook, -10, 25);
        var whole = Put(Breed.Rat, 10, 25, tier: Tier.T2);
        var emptied = Put(Breed.Runner, 14, 25);
        var clerk = Named("Clerk")!;
        whole.movementController!.SearchRange = 2;
        game.Step();
        FillPockets(dead);
        emptied.boxTrigger!.FillItems([]);
        foreach (var (victim, damage) in new[] { (dead, 1000), (hurt, 50), (emptied, 1000), (clerk, 20) }) Strike(victim, damage);
        float hurtHealth = hurt.Health, clerkHealth = clerk.Health;
        var (deadLoot, wholeLoot) = (Loot(dead), Loot(whole));
        int experience = GameManager.Instance!.Experience;

        for (int visit = 0; visit < 2; visit++)
        {
            GoAwayAndComeBack();
            dead = Named("Wolf")!;
            hurt = Named("Cook")!;
            whole = Named("Rat")!;
            clerk = Named("Clerk")!;
            Assert.Equal(hurtHealth, hurt.Health);
            Assert.Equal(clerkHealth, clerk.Health);
            Assert.Equal(deadLoot, Loot(dead));
            Assert.Equal(wholeLoot, Loot(whole));
            Assert.Equal(experience, GameManager.Instance!.Experience);
            Assert.True(dead.IsDead);
            Assert.True(dead.LootContainer!.IsActive);
            Assert.True(dead.ragdollDie!.Middle.Y < 0.5f);
            Assert.Equal(0, Strike(dead, 5));
            Assert.True(hurt.Object.Need<Creature>().HasLost(Bone.HandL));
            Assert.True(clerk.Object.Need<Creature>().HasLost(Bone.HandL));
            Assert.Equal(whole.StartHealth, whole.Health);
            Assert.Equal(Tier.T1, whole.EnemyTier);
            Assert.Equal(2, whole.movementController!.SearchRange);
            Assert.Equal(3, LocationSettings.Instance!.EnemyBaseControllers.Count);
            Assert.Null(Named("Runner"));
        }

        // One who belongs to the scene is built again each time, and must still stay away once he is gone.
        clerk.boxTrigger!.FillItems([]);
        Strike(clerk, 1000);
        dead.boxTrigger!.FillItems([]);
        dead.Save();
        game.Until(() => dead == null, 15); // nobody has searched it
        GoAwayAndComeBack();
        Assert.Null(Named("Clerk"));
        Assert.Null(Named("Wolf"));
    }

    [Theory, InlineData(0), InlineData(1.5f)]
    public void Those_who_fall_in_one_place_lie_beside_each_other(float between)
    {
        const int Heaps = 7, InEach = 6;
        var heaps = Enumerable.Range(0, Heaps).Select(static _ => new List<Creature>()).ToArray();
        foreach (int x in Enumerable.Range(0, Heaps))
            new SceneObject("Crate") { Position = new(x * 9 - 29, 0, 9.5f) }.Block(new(1.6f, 1.2f, 1.6f), new(0, 0.6f, 0));
        for (int i = 0; i < InEach; i++)
        {
            foreach (var (x, heap) in heaps.Index())
            {
                var one = Put(Breed.Walker, x * 9 - 27 + MathF.Sin(i * 2.1f + x) * 0.9f, 8 + MathF.Cos(i * 3.7f + x) * 0.9f, 180 + i * 20);
                FillPockets(one);
                game.Step();
                one.TakeDamage(9999, DamageType.Shoot, isPlayerHit: true);
                heap.Add(one.Object.Need<Creature>());
            }
            game.Wait(between);
        }
        game.Wait(7);
        Assert.InRange(heaps.Sum(static heap => heap.Index().Sum(one => heap.Take(one.Index).Count(other => LiesIn(one.Item, other)))), 0, 4);

        static bool LiesIn(Creature one, Creature other) =>
            Along(one).Any(here => Along(other).Any(there => ((here - there) with { Y = 0 }).Length() < 0.2f));

        static IEnumerable<Vector3> Along(Creature body)
        {
            foreach (var (from, to) in ((Bone, Bone)[])[(Bone.Head, Bone.Hips), (Bone.Hips, Bone.FootL), (Bone.Hips, Bone.FootR)])
                for (int part = 0; part <= 8; part++) yield return Vector3.Lerp(body.Joint(from), body.Joint(to), part / 8f);
        }
    }

    /// <summary>From above, a body that lies along the view seems to stand.</summary>
    [Fact]
    public void Whoever_falls_lies_across_the_view()
    {
        var away = Camera.Main!.Object.Forward with { Y = 0 };
        foreach (float distance in (float[])[2, -2, 4, -4])
        {
            var at = Vector3.Normalize(away) * distance;
            var clerk = Put(Breed.Walker, at.X, at.Z, Euler.Yaw(-at));
            game.Step();
            Strike(clerk, 9999);
            game.Until(() => !clerk.ragdollDie!.IsFalling, 14);
            var body = clerk.Object.Need<Creature>();
            var lies = (body.Joint(Bone.Head) - (body.Joint(Bone.KneeL) + body.Joint(Bone.KneeR)) / 2) with { Y = 0 };
            float across = MathF.Abs(Vector3.Dot(Vector3.Normalize(lies), Camera.Main.Object.Right));
            Assert.True(across > 0.5f, $"{distance} m away: {across}");
        }
    }

    [Fact]
    public void No_flower_stands_through_a_body()
    {
        var clerk = Put(Breed.Walker, 0, 3, 180);
        List<SceneObject> flowers = [];
        for (float x = -4; x <= 4; x += 0.5f)
            for (float z = -1; z <= 7; z += 0.5f) flowers.Add(new("Flower") { Position = new(x, 0, z), Tag = RagdollDie.Undergrowth });
        game.Step();
        Strike(clerk, 9999);
        game.Until(() => !clerk.ragdollDie!.IsFalling, 14);
        var body = clerk.Object.Need<Creature>();
        Assert.DoesNotContain(flowers, flower => flower.IsActive && body.GapTo(flower.Position) < 0.5f);
        Assert.Contains(flowers, static flower => flower.IsActive);
    }

    [Fact]
    public void Those_found_dead_are_pushed_away_from_the_hero_but_dont_lie_alike()
    {
        EnemyCharacterController[] row = [.. Enumerable.Range(0, 8).Select(i => Put(Breed.Walker, i * 3 - 10, 12))];
        game.Step();
        foreach (var one in row) one.ActivateHowLootContainer();
        game.Wait(0.3f);
        foreach (var one in row) Assert.True(Vector3.Dot(one.ragdollDie!.Middle - one.Position, one.Position - Hero.Position) > 0);
        game.Wait(6);
        Vector3[] lie = [.. row.Select(static one => one.Object.Need<Creature>()).Select(static body => Euler.Direction(body.Joint(Bone.Hips), body.Joint(Bone.Neck)))];
        Assert.Contains(lie, one => Vector3.Dot(one, lie[0]) < 0.5f);
    }

    [Fact]
    public void The_legs_of_the_fallen_give_way_little_by_little()
    {
        var clerk = Put(Breed.Walker, 0, 2, 180);
        game.Step();
        float standing = clerk.Object.Need<Creature>().Joint(Bone.Hips).Y;
        Strike(clerk, 9999);
        game.Wait(0.33f);
        Assert.InRange(clerk.ragdollDie!.Middle.Y, standing * 0.55f, standing);
        game.Wait(1);
        Assert.InRange(clerk.ragdollDie.Middle.Y, 0, standing * 0.45f);
    }

    [Fact]
    public void One_who_falls_in_the_middle_of_a_blow_threatens_nobody_any_more()
    {
        var docker = Put(Breed.Bruiser, 0, 2);
        docker.HitDamage = 1; // the hero lives to see its slam
        game.Until(() => docker.Object.Child("Shock")!.IsActive, 20);
        Strike(docker, 9999);
        game.Wait(0.5f);
        foreach (string sign in (string[])["Shock", "Ring", "Raised", "Threat"]) Assert.False(docker.Object.Child(sign)!.IsActive, sign);
    }

    [Fact]
    public void Every_breed_of_every_tier_goes_on_striking_and_then_lies_where_it_can_be_searched()
    {
        List<string> upright = [];
        foreach (var (breed, tier, _) in Bestiary.All.Where(one => one.Trade == default && Bestiary.HasTiers(one.Breed)))
        {
            game.PutHero(new(0, 0, -17.5f));
            var enemy = Put(breed, 0, -19.3f, tier: tier);
            enemy.movementController!.HasTakenDamage = true; // the last one's slam may still throw the hero out of its sight
            FillPockets(enemy);
            enemy.HitDamage = 1;
            enemy.Object.Get<SlamAttack>()?.SlamDamage = 1;
            enemy.Object.Get<AreaExplosionController>()?.ExplosionDamage = 1;
            game.Until(() =>
            {
                Hero.iPlayer.stats.Get(ItemManager.database.Hero.statHP)!.SetCurrentValueRaw(100); // he outlives a boss's slams
                return enemy.TotalDealtDamage >= 4;
            }, 60, $"four blows of the {breed}"); // a gunman looks for a better place in between
            GameManager.Instance!.SaveHP(100, true);
            Strike(enemy, 9999);
            game.Until(() => !enemy.ragdollDie!.IsFalling, 14);
            if (enemy.ragdollDie!.Middle.Y is not (> 0 and < 1.1f)) upright.Add($"{breed} of {tier}");
            Assert.True(enemy.LootContainer!.IsActive, $"the {breed} can't be searched");
            Assert.True(NavQuery.IsClear(Hero.Position, enemy.LootContainer.Position, out _), $"nobody gets at the {breed}");
            Assert.InRange(Vector3.Distance(enemy.LootContainer.Position, enemy.ragdollDie.Middle), 0, 2); // some hang over the wall
            enemy.Object.Destroy();
        }
        Assert.True(upright.Count < 2, $"left standing: {string.Join(", ", upright)}"); // the wall may hold up one of so many
    }

    [Fact]
    public void One_of_a_raid_heals_and_only_falls_to_the_hero()
    {
        var raider = new SceneObject("Raider").Add<Animator>().Object.Add<BaseMovementController>().Object.Add<EnemySpecialCharacterController>();
        game.Step();
        raider.TakeDamage(15, DamageType.Hit);
        raider.StartPeriodicityHealing();
        game.Wait(10.5f);
        Assert.Equal(100, raider.Health);
        raider.TakeDamage(103, DamageType.Hit);
        Assert.Equal(-3, raider.Health);
        Assert.False(raider.IsDead);
        Strike(raider, 1);
        Assert.True(raider.IsDead);
    }

    [Theory, InlineData(12, 20, "2026-01-05", true), InlineData(12, 20, "2026-01-15", false), InlineData(2, 29, "2027-03-01", true)]
    public void A_season_may_cross_the_new_year_or_begin_on_a_leap_day(int month, int day, string today, bool isInSeason) => Assert.Equal(isInSeason,
        new EnemyVisualDecorations.VisualsSettings { VisualGO = new("Hat"), StartsFrom = new(month, day),
            DurationInDays = 20 }.IsInSeason(DateTime.Parse(today)));

    private static EnemyCharacterController? Named(string key) =>
        World.FindAll<EnemyCharacterController>(inactiveToo: true).SingleOrDefault(enemy => enemy.LocalizationNameKey == key);

    private static string Loot(LootCharacterController character) => JsonHelper.WriteRecord(character.GetLootItems());
}
