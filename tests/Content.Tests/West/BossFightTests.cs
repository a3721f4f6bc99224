/*
 * Lets a simulated player, Newcomer, fight four bosses: the tollman, the marshal, the dancer and
 * the volunteer. Several tests run the same fight twice, once heeding the warnings and once with
 * IgnoresWarnings set, and expect a win in the first case and a fall in the second. After a fall
 * they look for the hero's remains, and some let him try again through WinsWithoutFalling. At,
 * AtTheToll and AtTheVolunteers set the stage: they put the quest at its step or open the door,
 * and load the scene with the gear in place.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.West;

/// <summary>Each boss is fought with keys, by a hero without skills in gear that the benches gave him a tier ago.</summary>
public sealed class BossFightTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void The_tollman_falls_to_whoever_steps_back_from_the_pole_and_calls_each_of_his_queue_once()
    {
        // The seed is fixed for each fight, so that its course stays the same from run to run and
        // a failure can be repeated.
        using var game = AtTheToll(seed: 3);
        var newcomer = new Newcomer(game, isCareful: true);
        newcomer.FightTheTollman();
        // The message carries the boss's remaining health and the player's condition, the two
        // numbers that tell how close a lost fight was.
        Assert.True(TollmanObjective.Boss == null, $"{TollmanObjective.Boss?.Health} left, {newcomer.Condition}");
        newcomer.Linger(10, static () => false); // whoever was called last may outlive the Tollman
        Assert.DoesNotContain(World.FindAll<EnemyCharacterController>(), enemy => !enemy.IsDead);
        Assert.InRange(Count(Resources_DevilsBrew), 4, 10);
    }

    [Fact]
    public void Who_falls_to_the_tollman_finds_his_things_at_the_bus_stop_and_wins_the_second_try()
    {
        using var game = AtTheToll(seed: 4);
        // Careful in general, but deaf to the boss's warnings, which is what makes him fall here.
        var rash = new Newcomer(game, isCareful: true) { IgnoresWarnings = true };
        rash.FightTheTollman();
        Assert.True(Hero.IsDead);
        rash.Settle();
        Assert.True(Atlas.Entry(SceneName.LevelRocksMedium).HoldsRemains, "the map doesn't mark the place behind which his things lie");

        game.Restart($"{TheToll.Id}");
        game.Wait(1);
        game.Restart();
        // After the fall no enemy may stand within 15 units of the remains, or the hero would have
        // to fight before he has his things back.
        Assert.All(World.FindAll<EnemyCharacterController>(), foe => Assert.True(Vector3.Distance(foe.Position, Remains(game).Position) > 15));
        WinsWithoutFalling(game, TheTollQuest.QuestId);
    }

    [Fact]
    public void Whoever_the_tollman_calls_begins_where_he_stood_in_the_queue()
    {
        using var game = AtTheToll(seed: 1);
        game.PutHero(new(-6, 0, 2));
        game.Wait(1);
        // The spread copies the positions at once. Read later, they could be those of figures that
        // have moved or gone since the call.
        Vector3[] stood = [.. World.FindObject("Queue FirstWave")!.Children.Select(figure => figure.Position)];
        // The message that the tollman sends when a blow costs him enough is sent by hand, so the
        // queue answers without a fight.
        QuestBus.Send(null, "BossHP", "FirstWave");
        List<EnemyCharacterController> called = [];
        // The condition also stores what it found, so the checks below use the very enemies that
        // ended the wait.
        game.Until(() => (called = World.FindAll<EnemyCharacterController>().FindAll(foe => foe.QuestName == "TollQueue1Called")).Count > 0, 3);
        // The first one called must stand within half a unit of some place in the queue: he steps
        // out of it rather than arriving from elsewhere, which is also why he has no ComesIn.
        Assert.InRange(stood.Min(place => Vector3.Distance(place, called[0].Position)), 0, 0.5f);
        Assert.Null(called[0].Object.Get<ComesIn>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_marshal_falls_to_whoever_runs_when_it_aims_at_the_first_try_or_the_second(bool heeds)
    {
        using var game = At(BothMessages.QuestId, "Marshal", TheTower.Id, seed: 1);
        game.SendEnemiesHome();
        // Both messages have to go out before the fight: one arms the marshal, the other belongs
        // to the gate.
        QuestBus.Send(null, TurretBossEncounter.ArmedKey);
        QuestBus.Send(null, "TowerServiceGate");
        game.Wait(2);
        var player = new Newcomer(game, isCareful: true) { IgnoresWarnings = !heeds };
        player.FightTheMarshal();
        Assert.Equal(heeds, TurretBossCharacterController.IsWrecked);
        Assert.Equal(!heeds, Hero.IsDead);
        // A won fight ends here. What follows is the second try, which only a fallen hero needs.
        if (heeds) return;

        player.Settle();
        game.Restart($"{TheTower.Id}");
        game.Wait(1);
        Assert.InRange(Vector3.Distance(Remains(game).Position, Hero.Position), 0, 10);
        WinsWithoutFalling(game, BothMessages.QuestId);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_dancer_falls_to_whoever_leaves_the_ring(bool heeds)
    {
        using var game = new Playthrough(nameof(SceneName.ColdBeach));
        // Moves the calendar on by 236 days, into the season in which the dancer appears. The
        // restart after it is needed for the scene to place him.
        game.Date.Pass(new DateTime(2026, 10, 25) - new DateTime(2026, 3, 3));
        game.Restart();
        var dancer = World.Find<HalloweenDancerCharacterController>()!;
        game.SendEnemiesHome(but: dancer);
        foreach (var piece in (ItemName[])[Clothes_Cowboyhat, Clothes_ReinforcedTshirt, Clothes_ReinforcedJeans, Clothes_BootsReinforced])
            Wear(piece);
        Give(Heal_Bandages, 3);
        var player = new Newcomer(game, isCareful: true) { IgnoresWarnings = !heeds };
        // The sword comes first, because other blows take only 1 health from the dancer.
        player.GatherUp("Dancer's sword");
        player.FightTheDancer();
        Assert.Equal(heeds, dancer.IsDead);
        Assert.Equal(!heeds, Hero.IsDead);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_volunteer_falls_to_whoever_leaves_his_way_and_only_a_won_fight_is_over(bool heeds)
    {
        using var game = new Playthrough("Home", seed: 3, story: true, prepare: () =>
        {
            PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Military_bunker), true);
            Outfitter.WriteProgress(QuestBook.Find(SkeletonsInTheCloset.QuestId)!);
        });
        Outfitter.Equip();
        GameManager.Instance!.SaveReanimator(0);
        Visit();
        game.SendEnemiesHome();
        var player = new Newcomer(game, isCareful: true) { IgnoresWarnings = !heeds };
        player.FightTheVolunteer();
        game.Wait(0.2f); // his fall is slow
        Assert.Equal(heeds, Mutant_Bunker01_Fight.bossDead);
        Assert.Equal(!heeds, Hero.IsDead);

        // Only a fallen hero has to settle before the bunker is visited a second time.
        if (!heeds) player.Settle();
        Visit();
        player.Linger(3, () => false);
        Assert.Equal(heeds, World.FindObject("Volunteer's door")!.Need<DoorObject>().IsOpen);
        // Inactive ones count too. After a win the volunteer is still in the scene behind an open
        // door; after a defeat the door is shut and he isn't there at all until it is opened.
        Assert.Equal(heeds ? 1 : 0, World.FindAll<VolunteerController>(inactiveToo: true).Count);
        if (!heeds) Assert.InRange(Vector3.Distance(Remains(game).Position, Hero.Position), 0, 12);

        void Visit()
        {
            game.Restart(nameof(SceneName.Military_bunker));
            game.PutHero(new(12, 0, 20));
        }
    }

    [Fact]
    public void Who_quits_in_the_volunteers_room_is_back_before_its_door()
    {
        using var game = AtTheVolunteers(out _);
        // Well inside the room, whereas AtTheVolunteers left the hero at 22, in front of the door.
        // After the restart he must be back below 24.
        game.PutHero(new(18, 0, 30));
        game.Wait(1);
        game.Restart();
        game.Wait(3);
        Assert.True(Hero.Position.Z < 24, $"he stands at {Hero.Position}");
        Assert.Null(World.Find<VolunteerController>());
    }

    [Fact]
    public void A_letter_from_home_seats_the_volunteer_once_and_he_turns_at_the_eleventh_step()
    {
        using var game = AtTheVolunteers(out var door);
        var boss = World.Find<VolunteerController>()!;
        game.PutHero(new(14, 0, 27));
        // The door has to shut behind the hero before the letter is read, so that the fight is on
        // when he uses it.
        game.Until(() => !door.IsOpen, 2);
        var letter = game.Nearest<InteractionObject>(thing => thing.ObjectVerb == "Verb/ReadAloud");
        // Stands the hero 1.2 units from the letter on the side towards 30: a letter at 31 puts
        // him at 29.8, one at 28 puts him at 29.2.
        game.PutHero(letter.Position + new Vector3(0, 0, letter.Position.Z > 30 ? -1.2f : 1.2f));
        game.Use(letter, () => boss.IsOpen); // with the key, though he is hunted
        Assert.False(letter.CanInteract);
        int whole = boss.Health;
        boss.TakeDamage(100, DamageType.Hit);
        // While the volunteer sits and listens, a blow of 100 must cost him the full 100.
        Assert.Equal(100, whole - boss.Health);
        game.Until(() => !boss.IsOpen, VolunteerController.SecondsOfListening + 1);

        game.Until(() => boss.animator.StateName == "Run", 12);
        var from = boss.Position;
        game.Until(() => boss.animator.StateName == "Turn", 3);
        // Measured from where the run began. The lower bound shows that he really ran, the upper
        // one is eleven steps' length with 0.8 to spare for the time between polls.
        Assert.InRange(Vector3.Distance(from, boss.Position), 1, ElevenSteps.Steps * ElevenSteps.StepLength + 0.8f);
    }

    /// <summary>Behind the beams, the hero couldn't strike him while he lies open.</summary>
    [Fact]
    public void The_volunteer_marks_time_at_the_beams()
    {
        using var game = AtTheVolunteers(out _);
        foreach (var garment in (ItemName[])[Clothes_MilitaryBodyArmor, Clothes_MilitaryPants]) Wear(garment); // or he falls too soon
        var boss = World.Find<VolunteerController>()!;
        float beams = World.FindObject("Beams stop")!.Position.X;
        // One and a half units past the beams, so that a charge at the hero would tempt the
        // volunteer across their line.
        game.PutHero(new(beams + 1.5f, 0, 32));
        game.Until(() => boss.animator.StateName == "Run", 20);
        game.Until(() => boss.animator.StateName == "Turn", 3);
        Assert.True(boss.Position.X > beams, $"he stands at {boss.Position.X}, the beams at {beams}");
    }

    /// <summary>The hero has just opened his door.</summary>
    private static Playthrough AtTheVolunteers(out DoorObject door)
    {
        var game = InTheBunker();
        game.SendEnemiesHome();
        game.PutHero(new(12, 0, 22));
        // The second variable is there for the lambda below, as C# doesn't let a lambda capture an
        // out parameter.
        var opened = door = World.FindObject("Volunteer's door")!.Need<DoorObject>();
        game.Use(opened, () => opened.IsOpen);
        return game;
    }

    private static Playthrough InTheBunker() => new(nameof(SceneName.Military_bunker),
        prepare: () => PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Military_bunker), true));

    /// <summary>
    /// Found by its verb, so it works for whichever boss the hero fell to; it takes the nearest
    /// such object.
    /// </summary>
    private static InteractionObject Remains(Playthrough game) => game.Nearest<InteractionObject>(thing => thing.ObjectVerb == "Verb/Recover");

    private static void WinsWithoutFalling(Playthrough game, string quest)
    {
        var wiser = new Newcomer(game, isCareful: true);
        wiser.Play(QuestBook.Find(quest)!);
        // Finishing the quest isn't enough: the diary must show no death on the way.
        Assert.Equal(0, wiser.Diary["deaths"]);
    }

    private static Playthrough AtTheToll(int seed)
    {
        var game = At(TheTollQuest.QuestId, "KillBoss", TheToll.Id, seed);
        // Given after At has restarted into the place, so the brew goes to the hero who is about
        // to fight.
        Give(Resources_DevilsBrew, 14);
        return game;
    }

    private static Playthrough At(string id, string step, SceneName place, int seed)
    {
        var game = Outfitter.Begin(id, step, seed);
        Dress();
        GameManager.Instance!.SaveReanimator(0);
        // The restart comes last, so the scene loads with the clothes, bandages and quest step
        // already stored.
        game.Restart($"{place}");
        return game;
    }

    private static void Dress()
    {
        foreach (var piece in (ItemName[])[Weapons_HomemadeSword, Clothes_FootballHelmet, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants,
            Clothes_TirereinforcedBoots]) Wear(piece);
        Give(Weapons_Bat);
        Give(Heal_Bandages, 6);
    }
}
