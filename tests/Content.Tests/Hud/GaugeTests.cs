/*
 * Plays through the game's state and keys and reads back what the HUD's gauges show: level and
 * experience, health, hunger, the red edge of the picture and the rows of running boosters. A test
 * sets State or uses an item, lets game time pass with Step, Wait or Until, and then asserts on
 * Hud, Camera.Main or BoosterMenu. The waits matter, since signs, rows and the red edge are
 * checked after frames have run.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class GaugeTests : AtTheHud
{
    /// <summary>
    /// AddExperience raises the level by one at most per call and keeps the rest. From level 1,
    /// 1200 less the 500 needed leaves 700 at level 2, although 600 would do for the next. A level
    /// gained also refills health from 40 to 100.
    /// </summary>
    [Fact]
    public void Experience_brings_one_level_at_a_time()
    {
        (int Level, int Gained, int Reached, int Left, int Points)[] cases =
            [(0, 400, 1, 0, 0), (1, 499, 1, 499, 0), (1, 500, 2, 0, 1), (10, 1400, 11, 0, 1), (11, 1590, 11, 1590, 0), (11, 1591, 12, 1, 1),
                (12, 1806, 13, 0, 1), (1, 1200, 2, 700, 1)];
        foreach (var (level, gained, reached, left, points) in cases)
        {
            // Clears what the previous row left over; its 499 would otherwise count towards the
            // 500 of the next.
            State.SaveExperience(0);
            State.SaveLVL(level);
            State.SaveHP(40);
            State.skill_points = 0;
            State.AddExperience(gained);
            Assert.Equal(reached, State.LVL);
            Assert.Equal(left, State.Experience);
            Assert.Equal(points, State.skill_points);
            Assert.Equal(reached > level ? 100 : 40, (int)State.HP);
        }

        // Carries on from the last row: 700 + 1 is over the 600 of level 2, so level 3 starts with
        // 101 of its 700.
        State.AddExperience(1);
        Assert.Equal("3", Hud.LVLText!.Text);
        Assert.Equal("101 / 700", Hud.ExperienceText!.Text);
        game.Click("NewLevel");
        Assert.False(Hud.buttonPerksNewLevel!.IsActive);
    }

    [Fact]
    public void A_new_level_is_celebrated_once_the_bag_is_closed()
    {
        int times = 0;
        Hud.LevelSign!.Begun += () => times++;
        game.Press(GameKeys.Bag);
        // 500 is what level 1 asks for, so the level is gained here, behind the open bag.
        State.SaveExperience(500);
        game.Wait(1);
        Assert.Equal(0, times);

        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.Equal(1, times);
        game.Wait(8);
        Assert.False(Hud.LevelSign.IsActive);
    }

    [Fact]
    public void Whoever_opens_his_skills_isnt_told_of_his_new_level_afterwards()
    {
        var sign = Hud.LevelSign!;
        State.SaveExperience(500);
        game.Until(() => sign.IsRead, 2);
        // Opening the skills while the sign can be read uses it up, so closing them must not bring
        // it back.
        game.Press(GameKeys.Skills);
        game.Wait(1);
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void A_new_level_makes_way_for_a_fight_and_comes_again_after_it()
    {
        var hero = PlayerMainCharacterController.Instance!;
        var sign = Hud.LevelSign!;
        State.SaveExperience(500);
        game.Until(() => sign.IsRead, 2);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        // Marks the foe as struck, which sets him on the hero without a blow from the test.
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => hero.IsPressed, 2);
        game.Wait(0.5f);
        Assert.False(sign.IsRead);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => sign.IsRead, 2);
    }

    [Fact]
    public void They_follow_the_hero_and_the_edge_reddens_while_he_is_hurt()
    {
        State.SaveRadiation(20);
        // Radiation takes its share off the top: 100 less 20 leaves room for 80, so 500 is cut to
        // that. Hunger of 40.9 is cut as well, not rounded, to 40%.
        State.SaveHP(500);
        State.SaveHunger(40.9f);
        Give(ItemName.Heal_Bandages);
        game.Step();
        var globe = Hud.HeroHP!.HPGlobe;
        Assert.Equal(80, globe.Value);
        Assert.Equal(20, globe.Spoiled);
        Assert.Equal(100, globe.Max);
        Assert.Equal("40%", Hud.PercentHeroHungry!.Percent.Text);
        Assert.Equal("1/10", Hud.BagCounter!.Text);
        Assert.True(Camera.Main!.Alarm > 0);

        // The rows sit on both sides of the limits: the pulse quickens at 65 and again at 30. A
        // loss reddens the edge briefly, so 0.8 seconds later it is clear at 31 and still red at
        // 30.
        foreach (var (health, pulse, isRed) in new[] { (66, 1, false), (65, 1.75f, false), (31, 1.75f, false), (30, 2.25f, true) })
        {
            State.SaveHP(health);
            game.Wait(0.8f);
            Assert.Equal(pulse, Hud.HeroHP.pulseSpeedMultiplayer);
            Assert.Equal(isRed, Camera.Main.Alarm > 0);
        }
    }

    [Fact]
    public void What_hurts_from_within_looks_different_from_a_blow_and_is_named()
    {
        PlayerMainCharacterController.Instance!.Suffer(5, "Radiation");
        game.Step();
        Assert.True(Camera.Main!.Alarm > 0);
        Assert.True(Camera.Main.IsAlarmSickly);
        Assert.Contains(Hud.ItemFeed!.Pool, line => line.News.Text.StartsWith("Radiation", StringComparison.Ordinal));
        PlayerMainCharacterController.Instance.TakeDamage(5, DamageType.None);
        game.Step();
        Assert.False(Camera.Main.IsAlarmSickly);
    }

    [Fact]
    public void Healing_has_a_row_for_as_long_as_a_dose_works()
    {
        var row = BoosterMenu.Instance!.tinctures[(int)BoosterKind.HealthRegenerator];
        State.SaveHP(10);
        Give(ItemName.Heal_Biostimulator).Use();
        // After 10.5 seconds 20 are shown as left, so a dose works for about 30, and the menu
        // hides once no row is left.
        game.Wait(10.5f);
        Assert.True(row.IsActive);
        Assert.Equal("+ 40%", row.parameter);
        Assert.Equal("20 sec", row.timer);
        game.Until(() => !BoosterMenu.Instance.menu.IsActive, 21);
    }

    [Fact]
    public void A_booster_has_its_row_from_the_sip_to_its_end_also_after_a_restart()
    {
        // Looks the row up at each call, so after Restart it is that of the menu then in place.
        static TinctureItem Row() => BoosterMenu.Instance!.tinctures[(int)BoosterKind.MeleeDamage];
        Assert.False(BoosterMenu.Instance!.menu.IsActive);
        Give(ItemName.Heal_Buffout).Use();
        game.Wait(1);
        Assert.True(Row().IsActive);
        Assert.Equal("+ 15%", Row().parameter);
        Assert.Equal("3 min", Row().timer);
        game.Press(GameKeys.Boosters);
        Assert.True(Row().IsOpen);

        // With the second already waited, about 173 of 180 seconds are gone. Some seven are left,
        // told in seconds instead of minutes, and the row ends within the 8 allowed.
        game.Date.Pass(172);
        game.Restart();
        Assert.True(Row().IsActive);
        Assert.EndsWith(" sec", Row().timer);
        game.Until(() => !BoosterMenu.Instance!.menu.IsActive, 8);

        // 190 minutes are told in whole hours: 190 / 60 gives 3, and the rest is cut off.
        State.ExperienceTime = TrustedClock.Now.AddMinutes(190);
        BoosterMenu.Instance!.CheckXpBooster();
        Assert.True(BoosterMenu.Instance.xpBooster.IsActive);
        Assert.Equal("3 h", BoosterMenu.Instance.xpBooster.timer);
    }
}
