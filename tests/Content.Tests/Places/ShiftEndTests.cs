/*
 * Follows two crews through the day: the eight men of the cottages and the back shift of four. The
 * tests set the hour, wait for the crews to move, and compare who is present, seated or barefoot.
 * An hour set just short of a change lets the men walk, while a jump across one must put them in
 * their places at once. A restart keeps the hour, and that is used to see the village as a
 * newcomer finds it.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>The hours of the two crews, and what a plate is worth.</summary>
public sealed class ShiftEndTests : IDisposable
{
    private const int Men = 8;

    private readonly Playthrough game = new(nameof(SceneName.AbandonedMinersVillage), prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 26);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.AbandonedMinersVillage), true);
    });

    private static Crew Family => CrewOf("Men of the nine cottages");
    private static Crew BackShift => CrewOf("Back shift");

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_crews_change_over_at_two_and_at_six()
    {
        game.PutHero(new(0, 0, -36));
        game.Wait(1);
        Assert.Equal(0, Family.Present);
        Assert.Equal(4, BackShift.Present);
        // Just before two, so the clock itself passes the hour and the men have to walk to their
        // tables.
        SetHour(13.99f);
        game.Until(() => Family.Present == Men && BackShift.Present == 0, seconds: 60);
        game.Until(() => AtTable == Men, seconds: 60);

        game.Restart(nameof(SceneName.AbandonedMinersVillage));
        // After the restart one second is enough, as the men are placed at their tables and don't
        // walk there.
        game.Wait(1);
        Assert.Equal(Men, Family.Present);
        Assert.Equal(Men, AtTable);
        SetHour(5.99f);
        game.Until(() => Family.Present == 0, seconds: 90);
        Assert.Equal(4, BackShift.Present);
    }

    [Fact]
    public void The_back_shifts_beds_leave_a_way_down_to_the_road()
    {
        var way = new NavPath();
        Assert.True(NavQuery.Find(new(21.6f, 0, 18.8f), new(25, 0, 9.6f), way));
        // The straight line is about 9.8 metres, so the beds may cost a detour of some two metres
        // at most.
        Assert.InRange(way.Length, 9, 12);
    }

    [Fact]
    public void Hours_that_pass_unseen_leave_nobody_on_his_way()
    {
        SetHour(13);
        game.Until(() => BackShift.Present == 4, seconds: 5);
        game.Wait(1);
        // Jumps from the back shift's hours into the family's; 0.2 seconds leave no time for
        // walking.
        SetHour(4.8f);
        game.Wait(0.2f);
        Assert.Equal(0, BackShift.Present);
        Assert.Equal(Men, Family.Present);
        Assert.Equal(Men, AtTable);
    }

    [Fact]
    public void A_plate_seats_whoever_hunts_the_hero_until_he_is_struck()
    {
        SetHour(15);
        game.Restart(nameof(SceneName.AbandonedMinersVillage));
        game.Wait(1);
        // Picks the man nearest to this place; the hero is put about two and a half metres from
        // it.
        var man = LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>()
            .MinBy(one => Vector3.Distance(one.Position, new(-14, 0, -4.9f)))!;
        game.SendEnemiesHome(but: man);
        Playthrough.Wear(ItemName.Clothes_ThoracicTireArmor);
        Playthrough.Wear(ItemName.Clothes_FootballHelmet);
        var table = World.FindObject("Place at table 2")!;
        game.PutHero(new(-11.6f, 0, -4));
        game.Until(() => man.movementController!.isHunting, seconds: 6);

        game.Use(table.Need<SimpleInteractionObject>(), () => !man.movementController!.isHunting);
        game.Wait(5);
        // Still calm five seconds later, so the plate did more than break off the hunt for a
        // moment.
        Assert.False(man.movementController!.isHunting);
        Assert.NotEqual(man.Object, PlayerMainCharacterController.Instance!.enemyTarget);
        man.TakeDamage(1, DamageType.Hit);
        game.Until(() => man.movementController.isHunting && man.Object == PlayerMainCharacterController.Instance!.enemyTarget, seconds: 3);
    }

    [Fact]
    public void After_the_end_of_the_story_they_sit_without_their_boots()
    {
        SetHour(15);
        game.Restart();
        game.Wait(2);
        // The same hour before the quest is done, to show that the bare feet come from the end of
        // the story.
        Assert.Equal(0, Barefoot);
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(DangerousDelicacies.QuestId))!.SetState(QuestState.Successful);
        game.Restart();
        game.Wait(2);
        Assert.Equal(Men, Barefoot);
        SetHour(5.99f);
        game.Until(() => Family.Present == 0, seconds: 90);
        Assert.Equal(0, Barefoot);
    }

    /// <summary>
    /// Asks for each man by his index, 0 to 7.
    /// </summary>
    private static int Barefoot => Enumerable.Range(0, Men).Count(Family.IsAtEase);

    /// <summary>How many sit at theirs.</summary>
    private static int AtTable => Family.Spots.Count(spot => LocationSettings.Instance!.EnemyBaseControllers
        .Exists(one => Vector3.Distance(one.Position, new(spot.At.X, 0, spot.At.Y)) < 0.5f));

    private static Crew CrewOf(string name) => World.FindObject(name)!.Need<Crew>();

    /// <summary>
    /// The game keeps the time as a fraction of the day, so six o'clock is 0.25.
    /// </summary>
    private static void SetHour(float hour) => GameManager.Instance!.CurrentTimeOfDay = hour / 24;
}
