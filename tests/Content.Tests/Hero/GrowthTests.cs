/*
 * Plays short stretches of the game and checks perk ranks, the points and gold they move, and
 * health or energy that flows in over time. Each test starts a Playthrough before it touches the
 * managers, sets values through State or through stored preferences, acts, lets game time pass and
 * compares. Some tests restart the game midway, which is why State and Doses read Instance at each
 * use and hold no object from before the restart.
 */
namespace Tavrel.Content.Tests.Hero;

/// <summary>Perks, and what comes back over time.</summary>
public sealed class GrowthTests
{
    private static GameManager State => GameManager.Instance!;
    private static HPManager Doses => HPManager.Instance!;

    /// <summary>
    /// Single throws when no perk or more than one bears the key, so a renamed key fails here. A
    /// rank of -1 means not learnt, and the first point spent makes it 0.
    /// </summary>
    private static PerkData Perk(string name) => Perks.Instance!.All.Single(perk => perk.nameKey == name);

    /// <summary>
    /// Gives one unspent point for each level above the first, so level 5 starts with 4. The caller
    /// has to dispose of the game that it gets.
    /// </summary>
    private static Playthrough AtLevel(int level, float gold = 0)
    {
        var game = new Playthrough();
        State.SaveLVL(level);
        State.skill_points = level - 1;
        State.SaveGold(gold);
        return game;
    }

    [Fact]
    public void Ranks_are_bought_and_sold_in_the_window()
    {
        using var game = AtLevel(5, gold: 10);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.Skills);
        Assert.False(game.Sees("Inventory")); // they take its place
        game.Click("Perk_4");
        game.Do("double Learn");
        Assert.Equal(0, Perk("SoundConstitution").rank);
        Assert.Equal(3, State.skill_points);

        game.Click("ThickSkin");
        game.Press(Key.R);
        // Two presses take one point only: 3 - 1 leaves 2. It goes to SoundConstitution, whose
        // rank 1 lifts the most health from 120 to 125, while ThickSkin stays unlearnt.
        game.Press(Key.R);
        Assert.Equal(1, Perk("SoundConstitution").rank);
        Assert.Equal(-1, Perk("ThickSkin").rank);
        Assert.Equal(2, State.skill_points);
        Assert.Equal(125, State.GetMaxHP());

        // Giving a rank back returns its point (2 to 3), takes the whole 10 gold and lowers the
        // most health to 120 again.
        game.Press(Key.X);
        game.Click("Confirm");
        Assert.Equal(0, Perk("SoundConstitution").rank);
        Assert.Equal(3, State.skill_points);
        Assert.Equal(0f, State.gold);
        Assert.Equal(120, State.GetMaxHP());

        game.Wait(0.3f);
        game.Press(GameKeys.Skills);
        game.Wait(0.3f);
        Assert.True(PerksWindow.Instance == null);
        Assert.True(PlayerMainCharacterController.Instance!.TakesOrders);
    }

    [Fact]
    public void Traders_ask_less_of_whom_they_know()
    {
        using var game = AtLevel(5);
        var kit = ItemManager.database[ItemName.Resources_WeaponRepairKit];
        // Read before the perk is learnt, because CapCoins on the same kit answers with the
        // lowered price afterwards.
        int price = kit.CapCoins;
        game.Press(GameKeys.Skills);
        game.Click("KnownOnTheRound");
        game.Do("double Learn");
        // The first rank takes 8 percent off, in whole coins rounded down: a price of 55 would
        // become 5060 / 100 = 50.
        Assert.Equal(price * 92 / 100, kit.CapCoins);
    }

    /// <summary>
    /// 107 lies above the 100 that he has without perks and below the 125 that they give, so it
    /// would be cut if health were limited before the perks are back.
    /// </summary>
    [Theory]
    [InlineData(40)]
    [InlineData(107)]
    public void Perks_and_the_health_under_them_outlast_the_game(int health)
    {
        using var game = AtLevel(6);
        // Level 6 gives 5 points and four are spent here, which leaves the 1 checked below. Naming
        // SoundConstitution twice brings it to rank 1.
        foreach (string name in new[] { "SoundConstitution", "SoundConstitution", "GoodMemory", "PostmansLegs" })
            Assert.True(Perks.Instance!.Improve(Perk(name)));
        State.SaveHP(health);
        game.Restart();

        Assert.Equal(health, (int)State.HP);
        Assert.Equal(125, State.GetMaxHP());
        Assert.Equal(1, State.skill_points);
        Assert.Equal(4 * 1.12f, PlayerMovementController.Instance!.navAgentVelocity, 0.001f);
        State.AddExperience(100);
        // 100 points of experience count for 11 to 12 percent more with GoodMemory.
        Assert.InRange(State.Experience, 111, 112);
    }

    [Fact]
    public void A_damaged_record_gives_its_points_back()
    {
        using var game = AtLevel(4);
        Perks.Instance!.Improve(Perk("FeetUp"));
        // Written after Improve, so that the broken text replaces the record of that perk and the
        // restart has to read it. The point spent on FeetUp comes back: 3 - 1 + 1 = 3.
        PlayerPrefsExtend.SetString(Perks.keySavingPP, "<Perks_Saved");
        game.Restart();
        game.ExpectError("_Damaged");
        Assert.Equal(-1, Perk("FeetUp").rank);
        Assert.Equal(3, State.skill_points);
    }

    [Fact]
    public void A_dose_of_health_is_given_once_even_over_a_restart()
    {
        using var game = new Playthrough();
        State.SaveHP(20);
        Doses.StartHealthRegenerator(24, 50, 10);
        // A second start under the same id adds nothing. One dose gives 50 / 10 = 5 a second,
        // hence 20 + 3 * 5 = 35 after three seconds; two would have made it 50.
        Doses.StartHealthRegenerator(24, 50, 10);
        game.Wait(3.1f);
        Assert.Equal(35, State.HP);

        // Time that passes outside the game gives no health, but the rest of the dose is kept: the
        // 35 still owed arrive within the next 9 seconds and end at 20 + 50 = 70.
        game.Date.Pass(600);
        game.Restart();
        Assert.Equal(35, State.HP);
        game.Wait(9);
        Assert.Equal(70, State.HP);
        Assert.False(Doses.EnableHealthRegenerator(24));
    }

    [Fact]
    public void Medicine_gives_all_the_health_that_its_card_names_though_not_in_whole_points_a_second()
    {
        using var game = new Playthrough();
        var hero = ItemManager.database.Hero;
        // Doses under 98 keep 1 + health below 100, so the limit on health can't hide a missing
        // point. Distinct spares the test from waiting for equal doses twice.
        var doses = ItemManager.database.items.Select(item => (Health: Of(item, hero.statHealthRegenerator), Seconds: Of(item, hero.statHealthRegeneratorDuration)))
            .Where(dose => dose.Health is > 0 and < 98).Distinct().ToList();
        // Makes sure that the items include a dose that doesn't divide evenly over its seconds,
        // since even ones would pass without any care for fractions.
        Assert.Contains(doses, dose => dose.Health % dose.Seconds != 0);
        foreach (var (health, seconds) in doses)
        {
            State.SaveHP(1);
            Doses.StartHealthRegenerator(24, health, seconds);
            game.Until(() => !Doses.EnableHealthRegenerator(24), seconds + 1);
            Assert.Equal(1 + MathF.Round(health), State.HP);
        }

        // An item without the stat counts as 0, and the filter on Health then drops it.
        static float Of(InventoryItemBase item, StatDefinition? named) => item.stats.FirstOrDefault(stat => stat.stat == named)?.floatValue ?? 0;
    }

    [Fact]
    public void A_stimulator_heals_over_time_and_a_second_one_is_refused_meanwhile()
    {
        using var game = new Playthrough();
        const uint id = (uint)ItemName.Heal_Biostimulator;
        State.SaveHP(10);
        for (int i = 0; i < 2; i++) InventoryManager.AddItem(ItemName.Heal_Biostimulator);
        for (int i = 0; i < 2; i++) InventoryManager.FindItemInventory(id)!.Use();
        game.Wait(31);
        // One stimulator gives 15 + 60 in all. That the second was refused shows in the count
        // below: it is still in the bag.
        Assert.Equal(10f + 15 + 60, State.HP);
        Assert.Equal(1u, InventoryManager.GetItemCount(id));
    }

    /// <summary>
    /// 150 seconds give 15 of the 30, so the dose goes on; 400 seconds would give more than 30, so
    /// it stops there and is over. A start that lies in the future gives nothing and ends the dose.
    /// </summary>
    [Theory]
    [InlineData(150, 15, true)]
    [InlineData(400, 30, false)]
    [InlineData(-500, 0, false)]
    public void Energy_comes_back_while_the_game_is_closed(int secondsAgo, float given, bool goesOn)
    {
        using var game = new Playthrough(prepare: () =>
        {
            PlayerPrefsExtend.SetFloat("CurrentEnergy", 10);
            // The first entry can't be read as a dose and mustn't keep the second from being
            // loaded. Both are stored before the game starts, because the absence is reckoned at
            // the start.
            PlayerPrefsExtend.SetString("EnergyRegenerators", $"ID=x&=;ID=27&energy=30&increment=3&dat={GameManager.CurrentDate - secondsAgo}");
        });
        Assert.Equal(10 + given, State.Energy, 0.3f);
        Assert.Equal(goesOn, Doses.EnableEnergyRegenerator(27));
    }

    [Theory]
    [InlineData("Home", 56)]
    [InlineData("Clean_scene", 50)]
    public void Rest_heals_at_home_alone(string scene, int health)
    {
        using var game = new Playthrough(scene);
        // Perks has to be filled before Perk looks one up, or Single would throw.
        game.Until(() => Perks.Instance!.perks.Count > 0);
        State.skill_points = 1;
        State.SaveHP(50);
        Perks.Instance!.Improve(Perk("FeetUp"));
        game.Wait(31);
        Assert.Equal(health, State.HP);
    }
}
