/*
 * Checks what approaches Home on the chart and what becomes of it: the shift of zombies, the
 * raiders and the robbed neighbour. Open loads the chart anew, Date.Pass moves the date on, and
 * SecondsLeft or the stored status shows the effect. Where the shift has come, Restart("Home")
 * goes there to look for its enemies in Wave.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Who is seen on the chart on his way to Home.</summary>
public sealed class RoundThreatTests : IDisposable
{
    private const string Chart = nameof(SceneName.MapTest2D);

    private readonly Playthrough game = new(prepare: () => PlayerPrefsX.SetBool("isHomeLocationFirstExit", false));

    /// <summary>
    /// These three are searched for at each use, because every restart loads the scene anew. Wave
    /// is asked for in Home, the other two on the chart.
    /// </summary>
    private static ZombieWaveControl Wave => World.Find<ZombieWaveControl>()!;
    private static ZombiesHordeComming Shift => World.Find<ZombiesHordeComming>()!;
    private static RaidersComming Raiders => World.Find<RaidersComming>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_shift_is_seen_a_day_before_it_crosses_the_home_once()
    {
        Open();
        Assert.InRange(Shift.SecondsLeft, 86390, 86400);
        game.Date.Pass(86000);
        Open();
        // 86400 - 86000 leaves 400 seconds, less up to 20 that pass in play.
        Assert.InRange(Shift.SecondsLeft, 380, 400);

        game.Restart("Home");
        Assert.Empty(Wave.spawnedEnemies);
        game.Until(() => Wave.spawnedEnemies.Count > 0, 400);
        game.Restart("Home"); // in the middle of it
        // Two seconds are far too short for a new countdown, so the enemies can come only from the
        // shift that was under way before the restart.
        game.Until(() => Wave.spawnedEnemies.Count > 0, 2);
        // Ends the shift; the next restart must then find an empty home, and the chart a whole new
        // day.
        Wave.destroyAllZombiesBool = true;
        game.Wait(1);
        game.Restart("Home");
        game.Wait(1);
        Assert.Empty(Wave.spawnedEnemies);
        Open();
        Assert.InRange(Shift.SecondsLeft, 86390, 86400);
    }

    [Fact]
    public void A_shift_that_he_sees_arrive_waits_for_him_and_one_that_came_while_he_was_away_has_passed()
    {
        Open();
        // Leaves some ten seconds of the day, so the shift arrives while the chart is open and he
        // sees it.
        game.Date.Pass(86390);
        game.Until(() => Shift.AtHome.IsActive);
        Open();
        Assert.True(Shift.AtHome.IsActive);
        game.Restart("Home");
        game.Until(() => Wave.spawnedEnemies.Count > 0, 2);
        Wave.destroyAllZombiesBool = true;
        game.Wait(1);

        Open();
        // More than the 86400 seconds of a day, and with no wait before the chart is opened anew,
        // so this arrival is not watched. It counts as passed, and the next day begins whole.
        game.Date.Pass(90000);
        Open();
        Assert.False(Shift.AtHome.IsActive);
        Assert.True(PlayerPrefsX.GetBool(ZombieWaveControl.PassedKey));
        Assert.InRange(Shift.SecondsLeft, 86390, 86400);
    }

    [Fact]
    public void Refused_raiders_walk_to_Home_for_three_hours_unless_they_are_paid()
    {
        QuestOld.RaiderStatus = RaiderStatus.Refused;
        Open();
        game.Date.Pass(7200);
        Open();
        // Three hours are 10800 seconds; 7200 have passed, so 3600 remain.
        Assert.InRange(Raiders.SecondsLeft, 3590, 3600);
        game.Date.Pass(3600);
        game.Until(() => QuestOld.RaiderStatus == RaiderStatus.Attacked);

        QuestOld.RaiderStatus = RaiderStatus.Refused;
        // Just below the price of 10: the click must change nothing. With exactly 10 it succeeds
        // further down and leaves 0.
        GameManager.Instance!.SaveGold(9.9f);
        Open();
        Assert.InRange(Raiders.SecondsLeft, 10790, 10800);
        game.Click("Pay");
        game.Wait(1);
        Assert.Equal(RaiderStatus.Refused, QuestOld.RaiderStatus);
        game.Press(Key.Escape);
        GameManager.Instance.SaveGold(10);
        game.Wait(1);
        game.Click("Pay");
        Assert.Equal(RaiderStatus.Attacked, QuestOld.RaiderStatus);
        Assert.Equal(0, GameManager.Instance.gold);
    }

    [Fact]
    public void A_deal_has_its_whole_day_also_when_the_chart_shows_no_camp()
    {
        QuestOld.RaiderStatus = RaiderStatus.DealAccepted;
        RaiderVisit.BeginDay();
        // 86000 seconds are still within the day of 86400; the 500 added below make 86500 and end
        // it.
        game.Date.Pass(86000);
        Open();
        Assert.Equal(RaiderStatus.DealAccepted, QuestOld.RaiderStatus);
        game.Date.Pass(500);
        Open();
        Assert.Equal(RaiderStatus.Refused, QuestOld.RaiderStatus);
    }

    [Fact]
    public void A_robbed_neighbour_says_so_once()
    {
        PlayerPrefsExtend.SetString("NairborLast", "Zagkra");
        PlayerPrefsExtend.SetInt("isPlayerBeganRaidingZagkra", 1);
        Open();
        Assert.InRange(PlayerPrefsExtend.GetInt(ThreatOfAttack.HoursKey), 1, 24);
        // Answers the popup; opening the chart again must not bring it back.
        game.Click("Let");
        Open();
        Assert.Null(World.Find<ThreatPopup>());
    }

    /// <summary>
    /// Goes through a whole restart, so what a test sees afterwards comes from the stored progress
    /// and the date.
    /// </summary>
    private void Open()
    {
        game.Restart(Chart);
        game.Wait(2); // until the sheet is open
    }
}
