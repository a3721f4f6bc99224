/*
 * Plays attacks that begin from a crouch and checks the damage, who notices, and when the hero
 * stands up or goes low again. The sneak key is pressed before an enemy is placed, so he is low
 * when they first have a chance to see him. The game is then driven with Press, Hold, Wait and
 * Until, where a number given to Until is a limit in seconds. Results are read from Blows,
 * Hero.IsSneaking and the isHunting flag of the enemies.
 */
namespace Tavrel.Content.Tests.Fight;

public sealed class SneakAttackTests : InTheRing
{
    [Theory]
    [InlineData(0, false, 15)]
    [InlineData(20, false, 18)]
    [InlineData(20, true, 6)]
    public void Sneaking_up_pays_only_on_one_who_suspects_nothing(int perk, bool isAlert, int damage)
    {
        // The perk counts in percent and only towards the surprise: 15 * 1.2 = 18, while an alert
        // victim takes the plain 6 in spite of a perk of 20.
        Set(Stats.meleePerk_StealthDamageIncrease, perk);
        game.Press(GameKeys.Sneak);
        Enemy(3).movementController!.HasTakenDamage = isAlert;
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        // The second blow is back to 6, since the first one has used up the surprise.
        Assert.Equal([damage, 6], Blows);
        Assert.False(Hero.IsSneaking);
    }

    [Fact]
    public void Nobody_looks_round_at_whoever_takes_the_last_steps_to_him()
    {
        game.Press(GameKeys.Sneak);
        var victim = Enemy(3.5f);
        bool hasHeard = false;
        game.Hold(GameKeys.Attack, () =>
        {
            // The noise is made once, in the gap between his arrival and the blow; the assertion
            // on hasHeard proves that this moment did come.
            if (!hasHeard && Hero.IsUpon(victim))
            {
                LooksRound.AtABlow(Hero.Position);
                hasHeard = true;
            }
            return Blows.Count > 0;
        });
        Assert.True(hasHeard);
        Assert.Equal([15], Blows);
    }

    [Fact]
    public void A_blow_from_behind_gives_the_hero_away_to_whoever_is_near()
    {
        game.Press(GameKeys.Sneak);
        EnemyCharacterController struck = Enemy(1.4f), beside = Enemy(3, aside: 1), far = Enemy(14);
        game.Wait(1);
        // Nobody hunts before the blow, so the hunt that follows must come from it.
        Assert.False(beside.movementController!.isHunting);
        game.Press(GameKeys.Attack);
        game.Until(() => beside.movementController.isHunting, 3);
        Assert.True(struck.Health < struck.StartHealth);
        Assert.False(far.movementController!.isHunting);
    }

    [Fact]
    public void The_button_is_lit_for_as_long_as_he_is_low()
    {
        var button = Status.Instance!.SneakButton!;
        game.Press(GameKeys.Sneak);
        Assert.True(button.IsSelected);
        Enemy(5).Object.Yaw = 180;
        game.Until(static () => FightWatch.IsHunted, 2);
        Assert.Contains("Saw you", FloatingTextController.Instance!.Shown.Select(static text => text.damageText.Text));
        Assert.True(Hero.IsSneaking);
        Assert.True(button.IsSelected);
        game.Wait(0.6f);
        game.Press(GameKeys.Sneak);
        Assert.False(Hero.IsSneaking);
        Assert.False(button.IsSelected);
    }

    [Fact]
    public void Once_he_is_seen_he_creeps_on_until_the_key_which_he_is_told_gets_him_up()
    {
        game.Press(GameKeys.Sneak);
        Enemy(5).Object.Yaw = 180;
        game.Until(static () => FightWatch.IsHunted, 2);
        Controls.Press(Key.S);
        game.Wait(0.2f);
        Assert.True(Hero.IsSneaking);
        Assert.Equal("They have seen you. C gets you up.", Status.Instance!.QuestMessageText!.News.Text);
        game.Press(GameKeys.Sneak);
        Assert.False(Hero.IsSneaking);
    }

    [Fact]
    public void A_blow_at_a_hunter_gets_him_up_and_the_key_pressed_just_then_leaves_him_up()
    {
        game.Press(GameKeys.Sneak);
        Enemy(5).Object.Yaw = 180;
        game.Until(static () => FightWatch.IsHunted, 2);
        game.Wait(0.6f);
        Assert.True(Hero.IsSneaking);
        game.Hold(GameKeys.Attack, () => !Hero.IsSneaking);
        Assert.Single(Blows);
        // The key switches the stance, so without a guard this press would send him low again
        // right after the blow had raised him.
        game.Press(GameKeys.Sneak);
        Assert.False(Hero.IsSneaking);
    }

    [Fact]
    public void Whoever_has_come_low_and_laid_one_to_rest_unseen_goes_on_low()
    {
        game.Press(GameKeys.Sneak);
        var (victim, next) = (Enemy(3), Enemy(14));
        // With one point of health left the first blow kills. He stands at that moment and has to
        // go low again by himself within 1.5 s.
        victim.Health = 1;
        game.Hold(GameKeys.Attack, () => victim.IsDead);
        Assert.False(Hero.IsSneaking);
        game.Until(() => Hero.IsSneaking, 1.5f);
        Assert.False(next.movementController!.isHunting);
    }
}
