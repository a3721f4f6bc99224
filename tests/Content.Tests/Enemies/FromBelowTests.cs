namespace Tavrel.Content.Tests.Enemies;

/// <summary>The Concierge, who goes under and comes up at the hero's feet.</summary>
public class FromBelowTests : OnTheLawn
{
    private readonly EnemyCharacterController concierge;

    public FromBelowTests() => concierge = Put(Breed.Concierge, 0, 3, yaw: 180);

    private FromBelowAttack Dive => concierge.Object.Need<FromBelowAttack>();
    private bool IsBelow => concierge.Object.Tag != BaseCharacterController.HostileTag;

    [Fact]
    public void Nobody_can_aim_at_it_until_it_is_up_again()
    {
        game.Until(() => IsBelow);
        game.Wait(0.1f);
        Assert.Null(Hero.enemyTarget);
        game.Until(() => !Dive.isPerforming);
        game.Wait(0.1f);
        Assert.Equal(concierge.Object, Hero.enemyTarget);
    }

    [Fact]
    public void A_blow_at_it_meanwhile_says_where_it_is()
    {
        game.Until(() => IsBelow);
        game.Wait(0.1f);
        game.Press(GameKeys.Attack);
        game.Until(() => FloatingTextController.Instance!.Shown.Any(text => text.Owner == concierge.Object && text.damageText.Text == "Under the ground"), 1.5f);
    }

    [Fact]
    public void Meanwhile_a_held_key_sends_the_hero_after_nobody_who_is_calm()
    {
        var calm = Put(Breed.Crocodile, -6, 0, yaw: -90);
        game.Until(() => IsBelow);
        game.Wait(0.1f);
        Assert.Equal(calm.Object, Hero.enemyTarget);
        var stood = Hero.Position;
        double pressed = GameTime.Now;
        game.Hold(GameKeys.Attack, () => GameTime.Now > pressed + 0.8f, 2);
        Assert.InRange(Vector3.Distance(stood, Hero.Position), 0, 0.1f); // nor is he shoved about by what swims under his feet
    }

    [Fact]
    public void Its_ring_spreads_only_where_it_lies_still()
    {
        var ring = Dive.AreaVisualizer!.Object;
        game.Until(() => IsBelow);
        Assert.True(ring.IsActive);
        Assert.InRange(ring.LocalScale.X, 0.1f, Dive.Reach / 2);
        game.Until(() => ring.LocalScale.X >= Dive.Reach);
        Assert.InRange(Dive.AreaVisualizer.Fade, 0, 0.01f);
        var place = ring.Position;
        game.Until(() => !ring.IsActive);
        Assert.InRange(Vector3.Distance(place, ring.Position), 0, 0.2f);
    }

    [Fact]
    public void Whoever_shoots_it_from_afar_has_it_rush_at_him_and_dive_only_there()
    {
        game.PutHero(new(0, 0, -4));
        game.Wait(0.3f);
        Dive.SkillCooldownTimer = 0;
        concierge.TakeDamage(concierge.StartHealth / 3, DamageType.Shoot);
        game.Until(() => Dive.isPerforming, 1.6f);
        Assert.InRange(Vector3.Distance(concierge.Position, Hero.Position), 0, concierge.movementController!.CloseAttackRange);
        Assert.InRange(concierge.movementController.MovingSpeedMultiplayer, 0.9f, 1.1f); // the rush is over
        game.Until(() => Dive.AreaVisualizer!.Object.LocalScale.X >= Dive.Reach, 3);
        Assert.InRange(Vector3.Distance(concierge.Position, Hero.Position), 0, Dive.Reach);
    }

    [Fact]
    public void Whoever_hurts_it_has_it_dive_although_others_strike_at_him()
    {
        game.Step();
        concierge.TakeDamage(concierge.StartHealth / 3, DamageType.Shoot);
        game.Until(() =>
        {
            Dive.HoldBack(1);
            return Dive.isPerforming;
        }, 1.6f);
    }

    [Fact]
    public void Between_two_dives_it_bites_however_fast_it_is_shot()
    {
        game.Until(() => Dive.isPerforming);
        game.Until(() => !Dive.isPerforming);
        concierge.TakeDamage(concierge.StartHealth / 3, DamageType.Shoot);
        bool hasBitten = false;
        game.Until(() => (hasBitten |= concierge.animator.StateTag == "Strike") || Dive.isPerforming, 5);
        Assert.True(hasBitten);
        game.Until(() => Dive.isPerforming, 3);
    }

    [Fact]
    public void A_shot_that_hurts_makes_it_go_under_more_often_for_good()
    {
        game.Step();
        float rest = Dive.Rest;
        concierge.TakeDamage(80, DamageType.Hit);
        Assert.Equal(rest, Dive.Rest);
        for (int shot = 0; shot < 2; shot++)
        {
            concierge.Health = concierge.StartHealth;
            concierge.TakeDamage(80, DamageType.Shoot);
        }
        Assert.InRange(Dive.Rest, rest * 0.3f, rest * 0.5f);
    }

    [Theory, InlineData(1, 1), InlineData(0.4f, 2)]
    public void With_less_than_half_of_its_health_it_comes_up_twice_before_it_rests(float health, int times)
    {
        game.Step();
        concierge.Health = (int)(concierge.StartHealth * health);
        game.Until(() => IsBelow);
        List<string> states = [];
        game.Until(() =>
        {
            if (concierge.animator.Progress > 0.6f) game.PutHero(concierge.Position + new Vector3(0, 0, -4));
            string state = concierge.animator.StateName;
            if (states.LastOrDefault() != state) states.Add(state);
            return concierge.animator.StateTag == "Open";
        }, 10);
        Assert.Equal(times, states.Count(static state => state == "Rear"));
    }

    [Fact]
    public void It_follows_the_hero_and_misses_him_once_he_has_stepped_aside()
    {
        game.Until(() => IsBelow);
        game.PutHero(new(2, 0, -1));
        game.Until(() => concierge.animator.Progress > 0.6f);
        Assert.InRange(Vector3.Distance(concierge.Position, Hero.Position), 0, 1.7f); // as near as two bodies come

        float health = HeroHealth;
        game.PutHero(new(2, 0, -6));
        game.Until(() => !IsBelow);
        game.Wait(0.5f);
        Assert.Equal(health, HeroHealth);
    }
}
