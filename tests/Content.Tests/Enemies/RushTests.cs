namespace Tavrel.Content.Tests.Enemies;

/// <summary>The run of a night guest down her lane.</summary>
public class RushTests : OnTheLawn
{
    private const float Third = 0.33f;

    private readonly EnemyCharacterController guest;

    public RushTests() => guest = Put(Breed.NightGuest, 0, 3, yaw: 180);

    private RushAttack Rush => guest.Object.Need<RushAttack>();
    private bool HasAimed => Rush.isPerforming && guest.animator is { StateName: "Rear", Progress: > 0.5f };

    [Fact]
    public void Whoever_steps_back_is_overtaken_and_loses_a_third_of_his_health()
    {
        float before = UntilItHasAimed();
        game.PutHero(guest.Position + guest.Object.Forward * 4);
        game.Until(() => !Rush.isPerforming);
        Assert.InRange(before - HeroHealth, Third * Hero.StartHealth - 1, 0.5f * Hero.StartHealth);
    }

    [Theory, InlineData(Breed.Bruiser), InlineData(Breed.Overtimer), InlineData(Breed.Cook), InlineData(Breed.Walker), InlineData(Breed.Crocodile)]
    public void Whom_the_hero_shoots_from_afar_overtakes_him_as_he_walks_back_in_turn(Breed breed)
    {
        const float Shoots = 0.8f, Walks = 0.5f;
        guest.Object.Destroy();
        var foe = Put(breed, 0, -6, yaw: 0, Tier.T4);
        foe.Health = foe.StartHealth = 10_000;
        game.Step();
        foe.TakeDamage(1, DamageType.Shoot);
        foe.Object.Need<SlamAttack>().Announce = static () => false;
        bool isHit = false;
        Hero.OnWounded += (_, _) => isHit = true;
        for (double began = GameTime.Now; !isHit; game.Step())
        {
            Assert.InRange(GameTime.Now - began, 0, 14);
            if ((GameTime.Now - began) % (Shoots + Walks) < Shoots) game.Halt();
            else game.Steer(Hero.Position + Vector3.UnitZ);
        }
    }

    [Theory, InlineData(1.3f), InlineData(2.5f), InlineData(5)]
    public void Whoever_walks_out_of_the_lane_and_stops_right_beside_it_is_not_hit(float away)
    {
        Rush.Announce = static () => false;
        Rush.SkillCooldownTimer = Rush.SkillCooldown + 1;
        game.PutHero(guest.Position - Vector3.UnitZ * away);
        game.Until(() => guest.animator.StateName == "Rear");
        game.Wait(0.25f);
        float before = HeroHealth;
        var right = guest.Object.Right;
        game.Until(() =>
        {
            game.Steer(Hero.Position + right * 2);
            return Vector3.Dot(Hero.Position - guest.Position, guest.Object.Right) > RushAttack.HalfWidth;
        }, 1);
        game.Halt();
        game.Until(() => guest.animator.StateName == "Tumble", 2);
        Assert.Equal(before, HeroHealth);
    }

    [Fact]
    public void It_falls_with_its_back_to_whoever_steps_aside_and_he_reaches_it_in_time_for_two_blows()
    {
        float before = UntilItHasAimed();
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == "Tumble");
        Assert.Equal(before, HeroHealth);
        Assert.True(Vector3.Dot(guest.Object.Forward, Hero.Position - guest.Position) < 0);

        int blows = 0;
        Hero.OnDamageDealtTotal += (_, _, _, _) =>
        {
            blows++;
            var frame = World.Find<TargetBrackets>()!.Area;
            Vector2 middle = WorldSign.Seen(guest.Object.Need<Creature>().Joint(Bone.Chest), frame), away = Vector2.Abs(middle - frame.AnchoredPosition);
            Assert.True(away.X < frame.SizeDelta.X / 2 && away.Y < frame.SizeDelta.Y / 2, "the corners stand beside the body");
        };
        game.Hold(GameKeys.Attack, () => guest.animator.StateName != "Tumble", 6);
        Assert.InRange(blows, 2, 5);
    }

    [Fact]
    public void Who_runs_there_and_back_falls_only_after_the_second_run()
    {
        Rush.Trick = RunTrick.RunsBack;
        float before = UntilItHasAimed();
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == RushAttack.Turns, 2);
        game.Until(() => HasAimed, 2);
        Assert.True(Rush.Marks(Hero.Position), "the second lane doesn't lead to him");
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == "Tumble", 2);
        Assert.Equal(before, HeroHealth);
    }

    [Fact]
    public void Who_keeps_his_feet_strikes_whoever_has_stepped_aside_before_he_is_open()
    {
        guest.Object.Destroy();
        var docker = Put(Breed.Bruiser, 0, 3, yaw: 180, Tier.T3);
        docker.Object.Need<RushAttack>().Announce = static () => false;
        docker.movementController!.StrikesTwice = 0;
        game.Until(() => docker.animator is { StateName: "Rear", Progress: > 0.7f });
        game.PutHero(Hero.Position + docker.Object.Right * 1.2f);
        game.Until(() =>
        {
            Assert.NotEqual("Open", docker.animator.StateTag);
            return docker.animator.StateTag == "WindUp";
        }, 2);
        Assert.True(docker.movementController.Reaches(Hero));
        game.Until(() => docker.movementController.HasAimed, 2);
        game.PutHero(Hero.Position + docker.Object.Right * 2);
        game.Until(() => docker.animator.StateTag == "Open", 3);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void Whoever_is_led_across_the_lane_waits_beside_it_until_the_run_is_over()
    {
        float before = UntilItHasAimed();
        game.PutHero(new(1.7f, 0, 0));
        Assert.True(Hero.movementController.MoveTo(new(-3, 0, 0), 0.1f));
        game.Until(() => Hero.movementController.WaitsBeforeDanger, 0.5f);
        game.Until(() => Hero.Position.X < -2.8f, 4);
        Assert.Equal(before, HeroHealth);
    }

    [Fact]
    public void What_it_runs_against_ends_its_run_and_it_falls_before_that()
    {
        const float Wall = -3;
        new SceneObject("Counter") { Position = new(0, 0, Wall) }.Block(new(4, 1, 0.4f), new(0, 0.5f, 0));
        NavQuery.Refresh();
        UntilItHasAimed();
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == "Tumble");
        game.Wait(0.5f);
        Assert.InRange(guest.Position.Z - Wall, 1.3f, 2.2f);
    }

    [Fact]
    public void Who_has_something_solid_before_him_walks_round_it_and_runs_only_then()
    {
        guest.Object.Destroy();
        new SceneObject("Locker") { Position = new(0, 0, 2) }.Block(new(0.8f, 2, 0.6f), new(0, 1, 0));
        NavQuery.Refresh();
        var runner = Put(Breed.Runner, 0, 3.2f, yaw: 180, Tier.T3);
        var run = runner.Object.Need<RushAttack>();
        Assert.False(run.isPerforming);
        game.Until(() => run.isPerforming, 6);
        Assert.True(NavQuery.IsClear(runner.Position, Hero.Position, out _));
    }

    [Fact]
    public void It_falls_clear_of_what_stands_beside_its_lane()
    {
        const float Face = 0.45f;
        new SceneObject("Bales") { Position = new(Face + 0.5f, 0, -3) }.Block(new(1, 1, 6), new(0, 0.5f, 0));
        NavQuery.Refresh();
        UntilItHasAimed();
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == "Tumble");
        game.Wait(0.5f);
        Assert.InRange(Face - guest.Position.X, 0.7f, 1.2f);
    }

    [Fact]
    public void It_reaches_over_a_campfire_that_has_stopped_it()
    {
        new SceneObject("Campfire") { Position = new(0, 0, 1.9f) }.Block(new(0.5f, 0.4f, 0.5f), new(0, 0.2f, 0));
        NavQuery.Refresh();
        Rush.Announce = static () => false;
        Rush.SkillCooldownTimer = Rush.SkillCooldown + 1;
        game.PutHero(new(0, 0, 1.2f));
        game.Until(() => Rush.isPerforming, 3);
        float before = HeroHealth;
        game.Until(() => !Rush.isPerforming);
        Assert.InRange(before - HeroHealth, Third * Hero.StartHealth - 1, 0.5f * Hero.StartHealth);
    }

    [Theory, InlineData(false, 2.4f, 3.5f), InlineData(true, 0.8f, 2.2f)]
    public void It_waits_for_a_hero_who_cannot_step_aside_unless_he_strikes_meanwhile(bool strikes, float least, float most)
    {
        Beds();
        game.Until(() => guest.animator.StateName == "Rear", 3);
        double began = GameTime.Now;
        game.Wait(0.5f);
        if (strikes) Strike(guest, 1);
        game.Until(() => guest.animator.StateName != "Rear");
        Assert.InRange(GameTime.Now - began, least, most);
    }

    [Fact]
    public void Whoever_stands_between_two_beds_has_time_to_walk_out_of_the_lane_at_its_end()
    {
        Beds();
        game.Until(() => guest.animator.StateName == "Rear", 3);
        game.Wait(0.35f);
        float before = HeroHealth;
        game.Until(() =>
        {
            game.Steer(-3 * Vector3.UnitZ);
            return Hero.Position.Z < guest.Position.Z - Rush.Length - 0.1f;
        }, 3);
        game.Halt();
        game.Until(() => guest.animator.StateName == "Tumble", 3);
        Assert.Equal(before, HeroHealth);
    }

    [Fact]
    public void The_first_one_is_explained_as_it_begins_and_leaves_time_to_step_aside()
    {
        game.Until(() => Rush.isPerforming);
        game.Until(() => Status.Instance!.QuestMessageText!.IsActive, 0.5f);
        double told = GameTime.Now;
        float before = HeroHealth;
        game.Until(() => guest.animator.StateName == "Rear");
        game.Wait(0.4f); // he sees it
        game.PutHero(Hero.Position + guest.Object.Right * 1.5f);
        game.Until(() => guest.animator.StateName == "Tumble");
        Assert.Equal(before, HeroHealth);
        Assert.InRange(GameTime.Now - told, 2, 5);
        Assert.Equal(1, guest.animator.Speed);
    }

    [Fact]
    public void A_run_that_is_called_off_in_its_first_instant_never_begins()
    {
        Rush.SkillCooldownTimer = Rush.SkillCooldown + 1;
        game.Until(Rush.CanPerformAttack, 3);
        guest.movementController!.SpecialAttack();
        Assert.True(Rush.isPerforming);
        guest.movementController.CallOff();
        game.Until(() => guest.animator.StateName == "Rush" || guest.animator.StateTag == "Idle", 3);
        Assert.NotEqual("Rush", guest.animator.StateName);
    }

    /// <summary>The hero stands between two of them, and she is about to run.</summary>
    private void Beds()
    {
        foreach (float x in (float[])[-1.1f, 1.1f]) new SceneObject("Bed") { Position = new(x, 0, 0) }.Block(new(1, 1, 4), new(0, 0.5f, 0));
        NavQuery.Refresh();
        Rush.Announce = static () => false;
        Rush.SkillCooldownTimer = Rush.SkillCooldown + 1;
        game.PutHero(Vector3.UnitZ);
    }

    /// <summary>He doesn't die of her other blows.</summary>
    private float UntilItHasAimed()
    {
        game.Until(() =>
        {
            GameManager.Instance!.SaveHP(100);
            return HasAimed;
        });
        return HeroHealth;
    }
}
