/*
 * Checks what eating, drinking, stimulants and areas do to the hero's stats, with the perks he has
 * learned. A new Survivor carries each test: it gives him items, teaches him perks, lets time pass
 * and restarts the game, and Dispose ends it. Items are mostly found by their stats in the
 * database, and expected values are worked out from those stats, so that the tests hold when the
 * tables change.
 */
namespace Tavrel.Game.Tests.Items;

public sealed class EatingTests : IDisposable
{
    private readonly Survivor hero = new();
    /// <summary>
    /// Fields are set in the order they are written, so the Survivor is made before the database is
    /// read; keep this one below it.
    /// </summary>
    private readonly HeroStatDefinitions stats = ItemManager.database.Hero;

    public void Dispose() => hero.Dispose();

    [Fact]
    public void Tins_feed_those_better_who_know_about_food()
    {
        hero.Game.SaveHunger(0);
        hero.Learn(stats.survivalPerk_CannedFoodEfficiencyIncrease, 50);
        hero.Learn(stats.survivalPerk_HungerRecovery, 75);
        var tin = hero.Give(ItemName.Food_CannedMeat, 2);
        float hunger = tin.stats.First(stat => stat.stat == stats.statHunger).floatValue;
        Assert.Equal(1, tin.Use());
        // The perk of 50 raises the tin's value by half, and the one of 75 adds three quarters of
        // the plain value, 2.25 times the hunger in all.
        Assert.Equal(hunger * 1.5f + hunger * 0.75f, hero.Game.hunger, 0.01f);
        // The perks must not write into the item, or the next tin would start from a raised value.
        Assert.Equal(hunger, tin.stats.First(stat => stat.stat == stats.statHunger).floatValue);
        Assert.Equal(1u, tin.currentStackSize);
        Assert.Equal(1u, InventoryManager.GetItemCount(ItemName.Trash_EmptyTinCan));
    }

    /// <summary>
    /// Full means 100: at 99.5 the hero still drinks, and the whole bottle is used.
    /// </summary>
    [Theory]
    [InlineData(ItemName.Food_WaterBottle, 50, 100, false)]
    [InlineData(ItemName.Food_WaterBottle, 50, 99.5f, true)]
    [InlineData(ItemName.Food_Beer, 100, 90, true)] // feeds and waters: one of the two is enough
    [InlineData(ItemName.Food_Beer, 100, 100, false)]
    public void Nobody_eats_when_he_is_full(ItemName what, float hunger, float water, bool isEaten)
    {
        hero.Game.SaveHunger(hunger);
        hero.Game.SaveWater(water);
        var food = hero.Give(what, 2);
        // Use answers with the number used up, or with Refused, which leaves the stack as it was.
        Assert.Equal(isEaten ? 1 : InventoryItemBase.Refused, food.Use());
        Assert.Equal(isEaten ? 1u : 2u, food.currentStackSize);
    }

    [Fact]
    public void A_stimulant_works_on_after_a_restart_until_its_time_is_over()
    {
        var speed = stats.statSpeedAccelerator;
        var tonic = ItemManager.database.items.First(item => item.HasStat(speed) && item is ConsumableInventoryItem);
        float strength = tonic.stats.First(own => own.stat == speed).floatValue;
        int seconds = (int)tonic.stats.First(own => own.stat == stats.statSpeedAcceleratorDuration).floatValue;
        var held = hero.Give((ItemName)tonic.ID, 2);
        Assert.Equal(1, held.Use());
        Assert.Equal(strength, hero[speed]);
        // The same dose is refused while the first still works, and none is lost.
        Assert.Equal(InventoryItemBase.Refused, held.Use());
        Assert.Equal(1u, held.currentStackSize);

        // The time away counts too: with 60 seconds, 30 pass here and 31 below, which is just past
        // the end.
        hero.Restart(secondsAway: seconds / 2);
        Assert.Equal(strength, hero[speed]);
        hero.Pass(seconds / 2 + 1);
        Assert.Equal(0, hero[speed]);
        Assert.Equal(0, hero.Game.speedAccelerator);
        // No icon is shown as -1, since 0 could be a real one.
        Assert.Equal(-1, hero.Game.speedAcceleratorIcon);

        hero.Give((ItemName)tonic.ID).Use();
        Assert.Equal(strength, hero[speed]);
        // The time ran out while the game was closed, so the restart has to clear the stimulant
        // and its stored date.
        hero.Restart(secondsAway: seconds + 1);
        Assert.Equal(0, hero[speed]);
        Assert.Equal(0, hero.Game.speedAcceleratorDate);
    }

    [Fact]
    public void A_stronger_dose_takes_the_place_of_a_weaker_one_and_keeps_its_time()
    {
        var doses =
            ItemManager.database.items.Where(item => item is ConsumableInventoryItem && item.HasStat(stats.statMeleeWeaponDamageAmplification))
            .OrderBy(Strength).ToArray();
        var weak = hero.Give((ItemName)doses[0].ID);
        var strong = hero.Give((ItemName)doses[^1].ID);
        // Makes sure that the database has two different strengths, or the test would show
        // nothing.
        Assert.True(Strength(strong) > Strength(weak));
        weak.Use();
        hero.Pass(2);
        float left = Left();
        Assert.Equal(1, strong.Use());
        Assert.Equal(Strength(strong), hero[stats.statMeleeWeaponDamageAmplification]);
        // No time passes between the two readings, so a difference could only come from the second
        // dose.
        Assert.Equal(left, Left());

        float Strength(InventoryItemBase item) => item.stats.First(own => own.stat == stats.statMeleeWeaponDamageAmplification).floatValue;
        float Left() => HeroStats.Instance!.Boosters[(int)BoosterKind.MeleeDamage].totalTime;
    }

    [Fact]
    public void Hunger_thirst_and_radiation_hurt()
    {
        hero.Stats.Get(stats.statRadiation)!.ChangeCurrentValueRaw(2.5f);
        // The hurt is a whole number, so 2.5 gives 2, while the radiation itself keeps its
        // fraction.
        Assert.Equal(2, hero.Damage);
        Assert.Equal(2.5f, hero.Game.radiation);
        hero.Game.SaveWater(0);
        // More than the hero can have is taken away, so hunger stops at 0. With water at 0 as well
        // the damage grows from 2 to 4, and the change of water below adds nothing more.
        hero.Stats.Get(stats.statHunger)!.ChangeCurrentValueRaw(-101);
        Assert.Equal(4, hero.Damage);
        Assert.Equal(0, hero.Game.hunger);
        hero.Stats.Get(stats.statWater)!.ChangeCurrentValueRaw(-1);
        Assert.Equal(4, hero.Damage);
    }

    [Fact]
    public void Thirst_comes_more_slowly_to_those_who_have_learned_to_bear_it()
    {
        var thirst = new SceneObject("Thirst", hero.Hero).Add<AreaStatAffector>(area =>
        {
            area.stat = stats.statWater;
            area.changeOnEnter = false;
            area.changeOnExit = false;
            area.onStayChangeInterval = 10;
            area.onStayChangeAmount = -1;
        });
        // The area has to start before the perks are learned, so that it takes 10 as its base.
        World.Advance(0.1f);
        hero.Learn(stats.survivalPerk_HungerFrequencyReduction, 20);
        Assert.Equal(12, thirst.onStayChangeInterval, 0.001f);
        hero.Learn(stats.survivalPerk_HungerFrequencyReduction, 30);
        hero.Learn(stats.survivalPerk_HungerReduction, 10);
        hero.Learn(stats.survivalPerk_HomeHungerReduction, 50);
        // The new level of 30 replaces the 20 and is counted from the base, not from 12: 10 * (1 +
        // 0.3 + 0.1) = 14. The perk for the home adds nothing here.
        Assert.Equal(14, thirst.onStayChangeInterval, 0.001f);
    }

    [Fact]
    public void An_area_changes_those_who_are_in_it()
    {
        hero.Game.SaveWater(50);
        var mist = new SceneObject("Mist") { Position = new(5, 0, 0) };
        mist.Add<Collider>(space => { space.IsVolume = true; space.Form = ColliderShape.Sphere(2); });
        mist.Add<AreaStatAffector>(area => area.stat = stats.statWater);
        // The hero is 5 away from a sphere of radius 2, so this first wait must change nothing.
        hero.Pass(0.5f);
        hero.Hero.Position = new(5, 0, 0);
        hero.Pass(0.5f);
        // Entering brings 10 at once, and staying brings 4 more in the next two seconds.
        Assert.Equal(60, hero.Game.water);
        hero.Pass(2);
        Assert.Equal(64, hero.Game.water);
        hero.Hero.Position = default;
        hero.Pass(3);
        // Three seconds after leaving only 2 have been added, so the area no longer works on him.
        Assert.Equal(66, hero.Game.water);
    }
}
