/*
 * Checks the rules of the bosses one by one, without playing whole fights: damage is dealt by
 * calling TakeDamage, and time is moved by the game's date. The tollman, the dancer and the
 * marshal are tested for what hurts them, what they send out and what remains of them after a
 * restart. Two further tests cover the gap in the bridge and the stocktaking quest that follows
 * the tollman. Tollman and Marshal are looked up at each use, since a restart replaces the
 * objects.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.West;

public sealed class BossTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static IslandKadavrBossController Tollman => World.Find<IslandKadavrBossController>()!;
    private static TurretBossCharacterController Marshal => TurretBossCharacterController.Instance!;

    [Fact]
    public void The_tollman_is_hurt_only_in_a_cloud_calls_one_wave_a_blow_and_recovers_while_the_hero_is_away()
    {
        using var game = new Playthrough($"{TheToll.Id}");
        game.SendEnemiesHome(but: Tollman);
        // Listening starts before the first blow, so that a message sent too early would show up
        // in the list.
        var calls = game.Overhear("BossHP");
        // Outside a cloud a blow of 300 takes just 1.
        Assert.Equal(1, Tollman.TakeDamage(300, DamageType.Hit));

        Give(Resources_DevilsBrew);
        game.PutHero(Tollman.Position - Vector3.UnitZ * 5);
        game.Use(Tollman.Object.GetInChildren<ThrowInteractionObject>()!, () => Tollman.vulnerability);
        // The 61 are the 1 from the blow above and 60 that came with the thrown brew.
        Assert.Equal(Tollman.StartHealth - 61, Tollman.Health);
        Assert.Equal(500, Tollman.TakeDamage(500, DamageType.Hit));
        // The blow of 500 is a big one, yet it may call a single wave, so the list holds exactly
        // one message.
        Assert.Equal(["BossHP:FirstWave"], calls);
        Assert.Equal(0, Count(Resources_DevilsBrew));
        // Far from the tollman, so that the hero is out of the fight while the cloud wears off.
        game.PutHero(new(-28, 0, -28));
        game.Until(() => !Tollman.vulnerability, 5.5f);

        int left = Tollman.Health;
        game.Date.Pass(TimeSpan.FromHours(1));
        game.Restart();
        // An hour away gives back three tenths of the full health. With a full health of 1000 that
        // would be 300, and anything from 299 to 302 passes, which allows for rounding and a
        // little time after the start.
        Assert.InRange(Tollman.Health - left, Tollman.StartHealth * 0.3 - 1, Tollman.StartHealth * 0.3 + 2);
    }

    [Fact]
    public void Nobody_walks_over_the_gap_in_the_bridge()
    {
        using var game = new Playthrough($"{TheToll.Id}");
        game.SendEnemiesHome();
        game.PutHero(new(1, 0, 22));
        // W stays down while D is held for three seconds, so the hero pushes forward and sideways
        // along the gap. He starts at 22 and must be stopped between 24 and 26.
        Controls.Press(Key.W);
        game.Do("hold D 3");
        Assert.InRange(Hero.Position.Z, 24, 26);
    }

    [Fact]
    public void Stocktaking_pays_a_hero_who_has_some_brew_left_and_lapses_for_one_who_never_brewed()
    {
        using var game = new Playthrough(story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find(TheTollQuest.QuestId)!));
        var player = new Newcomer(game, isCareful: true) { Hand = Outfitter.Hand };
        Outfitter.Equip();
        Give(Resources_DevilsBrew, 10);
        new LaunchQuestQuestAction(TheTollQuest.QuestId).Execute();
        game.Restart();
        player.Linger(8, () => false);
        player.Play(QuestBook.Find(Stocktaking.QuestId)!);
        // Ten were given, so the quest has added four.
        Assert.Equal(14, Count(Resources_DevilsBrew));
        Assert.True(QuestUtilities.IsQuestActive(TopOfTheFoodChain.QuestId));

        new LaunchQuestQuestAction(Stocktaking.QuestId).Execute();
        // With the tollman's quest and the alchemy quest gone and the level back at 1, the journal
        // describes a hero who never brewed, and stocktaking must vanish after the restart.
        QuestJournal.Instance!.DeleteQuest(TheTollQuest.QuestId);
        QuestJournal.Instance.DeleteQuest("Main_adv_Island_Alchemy_5");
        GameManager.Instance!.SaveLVL(1);
        game.Restart("Home");
        player.Linger(8, () => false);
        Assert.Null(QuestJournal.Instance!.FindQuest(Stocktaking.QuestId));
    }

    [Fact]
    public void The_dancer_comes_in_his_season_falls_to_the_sword_alone_and_pays_once()
    {
        using var game = new Playthrough(nameof(SceneName.ColdBeach));
        Assert.Null(World.Find<HalloweenDancerCharacterController>());
        game.Date.Pass(new DateTime(2026, 10, 25) - new DateTime(2026, 3, 3));
        game.Restart();
        var dancer = World.Find<HalloweenDancerCharacterController>()!;
        game.SendEnemiesHome(but: dancer);
        var stand = dancer.Position;
        game.PutHero(stand - Vector3.UnitZ * 2);
        // Losing health proves that the dancer strikes; the next check proves that he did it
        // without leaving his place.
        game.Until(() => GameManager.Instance!.HP < 90, 8);
        Assert.InRange(Vector3.Distance(stand, dancer.Position), 0, 0.3f);

        // No ceremonial sword is worn yet, so a blow of 500 counts as 1.
        Assert.Equal(1, dancer.TakeDamage(500, DamageType.Hit));
        Wear(Weapons_CeremonialSword);
        // Each blow asks for just 1, so it is the sword that has to bring him down within 52 of
        // them.
        for (int blows = 0; blows < 52; blows++) dancer.TakeDamage(1, DamageType.Hit);
        // Summed over all mails, so a second payment would show up whether it came as another mail
        // or as a larger count.
        Assert.Equal(2, StoreSaver.Current.GetMails().Where(mail => mail.idItem == 71).Sum(mail => mail.count));
        game.Restart();
        Assert.Null(World.Find<HalloweenDancerCharacterController>());
    }

    [Fact]
    public void The_marshal_wakes_when_armed_hits_only_who_stays_on_its_mark_resumes_and_stays_destroyed()
    {
        using var game = new Playthrough($"{TheTower.Id}");
        game.SendEnemiesHome();
        Visit();
        // The first visit comes before the arming message: going near the marshal must not wake it
        // on its own.
        Assert.DoesNotContain(Marshal, LocationSettings.Instance!.EnemyBaseControllers);
        QuestBus.Send(null, TurretBossEncounter.ArmedKey);
        Visit();
        game.Until(() => LocationSettings.Instance.EnemyBaseControllers.Contains(Marshal), 15);
        game.Until(() => PlayerMainCharacterController.HasHunters, 0.1f);

        // A mark on the ground announces the shot. The hero's health is noted only now, then he
        // leaves the mark and must come through unhurt.
        game.Until(() => World.Find<AttackPointSettings>() != null, 20);
        float health = GameManager.Instance!.HP;
        game.PutHero(new(-23, 0, -35));
        game.Wait(0.95f);
        Assert.True(GameManager.Instance.HP >= health);
        game.Wait(5);
        game.PutHero(new(12, 0, 14));
        // The counterpart: standing still at one spot, he must lose more than 10 within 30
        // seconds.
        game.Until(() => GameManager.Instance.HP < health - 10, 30);

        game.Restart();
        Assert.Contains(Marshal, LocationSettings.Instance.EnemyBaseControllers);
        // Nobody has hurt the marshal yet, so it resumes awake and with full health.
        Assert.Equal(Marshal.StartHealth, Marshal.Health);
        Marshal.TakeDamage(900, DamageType.Hit);
        Assert.Equal(3, Marshal.stage);
        // Set up between the two blows, so the list shows that the second one, and not the first,
        // sends the message of its end.
        var told = game.Overhear("KilledBoss");
        Marshal.TakeDamage(900, DamageType.Hit);
        Assert.Equal(["KilledBoss:TurretBoss"], told);
        game.Restart();
        Assert.True(Marshal.IsDead);
        Assert.True(Marshal.Loot!.IsActive);

        // Goes to one spot and on to another, with a short wait at each so that the scene has time
        // to notice the hero.
        void Visit()
        {
            game.PutHero(new(0, 0, 14));
            game.Wait(0.2f);
            game.PutHero(new(17, 0, 17));
            game.Wait(0.2f);
        }
    }
}
