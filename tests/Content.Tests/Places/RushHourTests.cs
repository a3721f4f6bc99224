/*
 * Tests how the crowd of commuters in the town reacts to the hero, to fights, to explosions and to
 * the clock. The tests steer the hero through the shared playthrough, then compare the crowd's
 * total with the number outside, or sample positions once a second. Most send the enemies home
 * first, so that hunters and losses come from the test itself. Where something must last, the town
 * is restarted and asked again.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>Port Lull at five to nine, and at nine.</summary>
public sealed class RushHourTests : IDisposable
{
    private const string Town = nameof(SceneName.Second_Isle_Ghost_town);

    /// <summary>
    /// xUnit makes a new instance for each test, so each gets its own playthrough. The level and
    /// the first-sight flag are handed in here because the town is already open when a test body
    /// runs.
    /// </summary>
    private readonly Playthrough game = new(Town, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 30);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(PortLull.Id), true);
    });

    /// <summary>
    /// Looked up at each use, so after a restart it gives the crowd of the reopened town.
    /// </summary>
    private static Commuters Commuters => World.Find<Commuters>()!;
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_walks_low_and_with_the_stream_is_one_of_them_and_who_runs_gets_company()
    {
        game.SendEnemiesHome();
        int all = Commuters.Total;
        Assert.InRange(all, 70, 130);
        game.PutHero(new(25, 0, -1.4f));
        // Sneaking is a toggle: this press holds for the whole walk with the stream, and the next
        // one ends it before the way back.
        game.Press(GameKeys.Sneak);
        game.WalkTo(new(-10, 0, -1.4f));
        Assert.Equal(all, Commuters.Total);
        Assert.Equal(0, Hero.HuntingEnemiesCount);

        game.Press(GameKeys.Sneak);
        game.WalkTo(new(25, 0, -1.4f));
        Assert.Equal(2, Hero.HuntingEnemiesCount);
        // Whoever takes up the hunt leaves the crowd and becomes an enemy, so the sum stays the
        // same: 100 commuters become 98 and two enemies.
        Assert.Equal(all, Commuters.Total + World.FindAll<EnemyCharacterController>().Count);
    }

    [Fact]
    public void A_blow_does_them_no_harm_and_the_hero_says_so()
    {
        game.SendEnemiesHome();
        int all = Commuters.Total;
        game.PutHero(new(20, 0, -1.4f));
        // The attack is held until the message line is both active and shows the translated text.
        game.Hold(GameKeys.Attack, () => Status.Instance!.QuestMessageText is { IsActive: true } line
            && line.News.Text == Translations.Format("Commuters/NoUse"));
        Assert.Equal(all, Commuters.Total);
    }

    [Fact]
    public void A_fight_has_the_street_to_itself_and_is_forgotten_soon()
    {
        game.SendEnemiesHome();
        game.PutHero(new(20, 0, -1.4f));
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Clerk))!.Copy(new Vector3(22, 0, -1.4f)).Need<EnemyCharacterController>();
        // Set by hand, since nobody has struck the foe.
        foe.movementController!.HasTakenDamage = true;
        for (int second = 0; second < 20; second++)
        {
            game.Wait(1);
            // Health is put back each second so that the hero lasts through the twenty seconds of
            // the fight.
            GameManager.Instance!.SaveHP(100);
            // Seconds 0 to 7 give the street time to clear; from then on at most two may be within
            // four metres.
            if (second > 7) Assert.InRange(Near(4), 0, 2);
        }
        foe.Die();
        game.Until(() => Commuters.Outside == Commuters.Total, 30);

        // Children whose creature is switched off are left out, so only those who are up and about
        // count.
        int Near(float metres) => Commuters.Object.Children.Count(one => one.Need<Creature>().Enabled && Vector3.Distance(one.Position, Hero.Position) < metres);
    }

    [Fact]
    public void Where_their_ways_cross_they_walk_round_each_other()
    {
        int close = 0, pairs = 0;
        for (int second = 0; second < 40; second++)
        {
            game.Wait(1);
            var places = Commuters.Object.Children.Select(one => one.Position).ToList();
            for (int i = 0; i < places.Count; i++)
                for (int k = 0; k < i; k++)
                {
                    float distance = Vector3.Distance(places[i], places[k]);
                    if (distance < 1.5f) pairs++;
                    // A pair under 0.5 is also under 1.5, so it counts in both numbers.
                    if (distance < 0.5f) close++;
                }
        }
        // At most one near meeting in twenty may be a collision. The division drops the remainder:
        // 59 pairs allow 2, and fewer than 20 allow none.
        Assert.InRange(close, 0, pairs / 20);
    }

    [Fact]
    public void They_never_pile_up_at_a_corner()
    {
        const float Beside = 3;
        int most = 0;
        for (int second = 0; second < 150; second++)
        {
            game.Wait(1);
            // The first minute is not judged, which leaves 90 samples.
            if (second < 60) continue;
            var places = Commuters.Object.Children.Select(static one => one.Position).ToList();
            // Each place counts itself at distance 0, so the lowest result is 1, and a limit of 10
            // means nine neighbours.
            most = Math.Max(most, places.Max(place => places.Count(other => Vector3.Distance(place, other) < Beside)));
        }
        Assert.InRange(most, 1, 10);
    }

    [Fact]
    public void At_nine_all_go_in_until_the_hand_slips_back_and_the_tram_moves_on_by_a_stop()
    {
        List<float> stops = [];
        for (int nine = 1; nine <= 3; nine++)
        {
            game.SendEnemiesHome();
            var clock = World.Find<RushHour>()!;
            // The stop is noted before the clock is used, so each round shows what the round
            // before did to the tram. The third move shows only in the check after the loop.
            stops.Add(World.Find<Tram>()!.Stop);
            game.PutHero(clock.Position + new Vector3(0, 0, -2.2f));
            game.Use(clock.Object.Need<SimpleInteractionObject>(), until: () => Commuters.IsOffTheStreets);
            game.Wait(45);
            Assert.Equal(0, Commuters.Outside);
            // With the 45 seconds before, the streets must still be empty after 205 seconds.
            game.Wait(160);
            Assert.Equal(0, Commuters.Outside);
            game.Until(() => Commuters.Outside == Commuters.Total, 60);
            // Only the first round ends in a restart, so the tram is seen to move on both across a
            // restart and within one visit.
            if (nine == 1) game.Restart(Town); // the town forgets the hour, and the tram doesn't
        }
        Assert.Equal([Tram.FirstStop, Tram.BridesStop, Tram.GroomsStop], stops);
        Assert.Equal(Tram.Depot, World.Find<Tram>()!.Stop);
    }

    [Fact]
    public void Where_a_cook_bursts_the_street_is_empty_for_a_minute()
    {
        game.SendEnemiesHome();
        game.PutHero(new(25, 0, -5));
        var cook = Catalogue.Template(Bestiary.Key(Breed.Cook, Tier.T4))!.Copy(new Vector3(18, 0, -1)).Need<EnemyCharacterController>();
        game.Step();
        cook.TakeDamage(9999, DamageType.Hit);
        game.Wait(20);
        // Only part of the crowd flees indoors, so the bound is on those missing from the street
        // and not on the whole total.
        Assert.InRange(Commuters.Total - Commuters.Outside, 5, 40);
        game.Until(() => Commuters.Outside == Commuters.Total, 90);
    }

    [Fact]
    public void A_car_that_goes_up_opens_the_yard_behind_it_for_good()
    {
        game.SendEnemiesHome();
        Vector3 street = new(-12, 0, -4), yard = new(-12, 0, -9);
        Assert.False(NavQuery.Find(street, yard, new()));
        game.Use(World.FindObject("Parked car 1")!.Need<CarBlastObject>(), until: () => NavQuery.Find(street, yard, new()));
        game.Restart(Town);
        Assert.True(NavQuery.Find(street, yard, new()));
    }

    [Fact]
    public void Whoever_sits_down_at_the_closed_position_gets_a_letter_from_each_and_none_twice()
    {
        game.SendEnemiesHome();
        Serve(until: 4);
        // The hero has already got up; the extra seconds would show a letter that still came in.
        game.Wait(8);
        Assert.Equal(4u, Stamps);
        game.Restart(Town);
        game.SendEnemiesHome();
        // Stamps outlast the restart, so this waits for seven more on top of the four.
        Serve(until: 11);
        game.Wait(10);
        Assert.Equal(11u, Stamps);
    }

    [Fact]
    public void Nobody_is_served_by_somebody_who_has_got_up_since_his_bag_was_full()
    {
        game.SendEnemiesHome();
        // Adds crutches until one is refused, which leaves no room for a letter.
        while (InventoryManager.AddItem(ItemName.Weapons_Crutch)) { }
        var office = World.Find<HeadPostOffice>()!;
        var seat = office.Object.Need<SitObject>();
        game.PutHero(seat.Position + new Vector3(0, 0, 0.2f));
        game.Use(seat, () => office.IsOpen);
        // The office closes while the hero is still seated; the key then gets him up, and that
        // must not open it again.
        game.Until(() => !office.IsOpen, 10);
        game.Press(GameKeys.Interact);
        game.Until(() => !seat.IsTaken);
        Assert.False(office.IsOpen);
    }

    private static uint Stamps => QuestUtilities.GetItemCount((int)ItemName.Resources_Stamps, false);

    private void Serve(uint until)
    {
        var seat = World.Find<HeadPostOffice>()!.Object.Need<SitObject>();
        game.PutHero(seat.Position + new Vector3(0, 0, 0.2f));
        game.Use(seat, () => seat.Object.Need<HeadPostOffice>().IsOpen);
        // Waits for the exact number, so two stamps arriving at once could jump past it and run
        // into the time limit.
        game.Until(() => Stamps == until, 60);
        game.Press(GameKeys.Interact);
        game.Until(() => !seat.Object.Need<HeadPostOffice>().IsOpen);
    }
}
