/*
 * Changes health, radiation, hunger, water, energy and gold by way of State or of the hero's
 * stats, and checks the outcome and the events raised. Both ways lead to the same values: a change
 * made through StatOf shows in State.HP and is announced by HeroValueChange. Tests about loading
 * write the stored preferences in prepare, before the game reads them; the others change values
 * while it runs.
 */
namespace Tavrel.Content.Tests.Hero;

/// <summary>The hero's values lie in the game state, which needs no window to change them and tells of each change once.</summary>
public sealed class HeroValueTests
{
    private static GameManager State => GameManager.Instance!;
    private static HeroStatDefinitions Known => ItemManager.database.Hero;

    private static Stat StatOf(StatDefinition? definition) => ItemUser.Stats!.Get(definition)!;

    [Fact]
    public void He_rises_on_the_map_too_and_the_next_place_tells_of_it()
    {
        using var game = new Playthrough("MapScene");
        State.SaveHP(40);
        // The first rise costs 500, so 600 leave 100 towards the next. Rising also fills health,
        // from 40 to 100.
        State.AddExperience(600);
        Assert.Equal(2, State.LVL);
        Assert.Equal(100, State.Experience);
        Assert.Equal(100, State.HP);

        State.LoadScene("Home");
        game.Arrive("Home");
        Assert.True(Status.Instance!.buttonPerksNewLevel!.IsActive);
        Assert.Equal(2, State.LVL);
    }

    [Fact]
    public void Radiation_takes_no_health_anew_at_each_start()
    {
        // Radiation that is gained in play costs health, 3 for 3 in Each_change_is_told_once. The
        // 9 loaded here were paid for before, so 110 must stay 110.
        using var game = new Playthrough(prepare: static () =>
        {
            PlayerPrefsExtend.SetFloat("HP", 110);
            PlayerPrefsExtend.SetFloat("Radiation", 9);
        });
        game.Wait(1);
        Assert.Equal(110, State.HP);
    }

    [Fact]
    public void Medicine_leaves_radiation_its_share_of_the_most_health()
    {
        using var game = new Playthrough();
        StatOf(Known.statHP).SetMaxValueRaw(135, andIncreaseCurrentValue: false);
        State.SaveRadiation(9);
        State.SaveHP(115);
        Playthrough.Give(ItemName.Heal_Bandages).Use();
        game.Wait(5);
        // 135 less 9 percent is 122.85, which the upper bound just lets through. Without
        // radiation's share the bandage could lift him beyond it.
        Assert.InRange(State.HP, 122, 122.86f);
    }

    [Fact]
    public void Each_change_is_told_once()
    {
        using var game = new Playthrough();
        var told = new List<HeroValue>();
        // Listens only once the game runs, so nothing told while it loads is counted.
        State.HeroValueChange += (kind, _, _) => told.Add(kind);

        AssertTold([HeroValue.HP], () => PlayerMainCharacterController.Instance!.TakeDamage(10, DamageType.Hit));
        AssertTold([HeroValue.HP], () => StatOf(Known.statHP).ChangeCurrentValueRaw(5));
        AssertTold([HeroValue.Hunger], () => StatOf(Known.statHunger).ChangeCurrentValueRaw(-30));
        // Taking 101 from water empties it, and the 1 that is lacking comes out of health, so two
        // values are told, water first.
        AssertTold([HeroValue.Water, HeroValue.HP], () => StatOf(Known.statWater).ChangeCurrentValueRaw(-101));
        AssertTold([HeroValue.Radiation, HeroValue.HP], () => StatOf(Known.statRadiation).ChangeCurrentValueRaw(3));
        AssertTold([HeroValue.Energy], () => State.Energy -= 10);
        AssertTold([HeroValue.Gold], () => State.SpendGold(1));
        // The blow, the healing, the lacking water and the radiation in turn, which makes 91.
        // Hunger, energy and gold leave health alone.
        Assert.Equal(100 - 10 + 5 - 1 - 3, State.HP);

        void AssertTold(HeroValue[] expected, Action change)
        {
            told.Clear();
            change();
            // Compares the whole sequence, so a value told twice, left out or told in another
            // order fails.
            Assert.Equal(expected, told);
        }
    }

    [Fact]
    public void Whoever_is_as_well_as_radiation_allows_gets_no_worse_by_drinking()
    {
        using var game = new Playthrough();
        StatOf(Known.endurancePerk_MaximumHitpointsIncrease).SetCurrentValueRaw(35);
        State.SaveRadiation(3);
        State.SaveHP(State.GetMaxHP());
        game.Step();
        int rested = (int)State.HP;
        Playthrough.Give(ItemName.Food_OrangeJuice).Use();
        game.Step();
        // 135 - 3 = 132. This is more than 135 less 3 percent, 130.95, so a drink that cut health
        // down to that share would show as a loss.
        Assert.Equal(132, rested);
        Assert.Equal(rested, (int)State.HP);
    }

    [Fact]
    public void The_bar_knows_when_his_health_can_rise_higher()
    {
        using var game = new Playthrough();
        StatOf(Known.endurancePerk_MaximumHitpointsIncrease).SetCurrentValueRaw(20);
        Assert.Equal(120, Status.Instance!.HeroHP!.HPGlobe.Max);
    }
}
