/*
 * Tests the rules of the Abandoned_mine scene: when its people notice the hero, who is at work at
 * which stage of a quest, and what a cart, a canteen and a ladder do. Each test starts in the mine
 * with its own Playthrough, prepared with a level and with the first-sight flag set. The quest
 * tests launch a quest or set one of its nodes directly, and then let time pass or restart the
 * scene so that the mine takes up the new state.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>What one may do on the beat of the stamp, and where the fourth cart goes.</summary>
public sealed class NumberFourTests : IDisposable
{
    private readonly Playthrough game = new(nameof(SceneName.Abandoned_mine), prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 26);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Abandoned_mine), true);
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nobody_notices_a_hero_who_only_comes_near_while_the_stamp_has_fallen()
    {
        game.SendEnemiesHome();
        var man = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Miner))!.Copy(new Vector3(2, 0, 19)).Need<EnemyCharacterController>();
        var hush = World.Find<Hush>()!;
        // Waiting for noise first and then for quiet catches the start of a quiet spell; a spell
        // already under way could end within the 1.4 seconds checked below.
        game.Until(() => !hush.IsQuiet, seconds: 9);
        game.Until(() => hush.IsQuiet, seconds: 9);
        game.PutHero(new(2, 0, 16));
        game.Wait(1.4f);
        Assert.False(man.movementController!.isHunting);
        // Nobody has been moved since, and the two are still set 3 units apart, so noticing him
        // now shows that it was the hush and not the distance that held the man back.
        game.Until(() => man.movementController.isHunting, seconds: 3);
    }

    [Fact]
    public void Whoever_is_sent_there_by_the_story_finds_people_at_work_though_he_has_cleared_the_pit_once()
    {
        game.SendEnemiesHome();
        game.Restart(nameof(SceneName.Home));
        new LaunchQuestQuestAction(StillOnStrike.QuestId).Execute();
        // The node is set while the hero is at home, so the mine is loaded with the quest already
        // at this step.
        QuestJournal.Instance!.FindQuest(StillOnStrike.QuestId)!.Nodes.First(static step => step.Id == "TakeOut Rebels").SetState(QuestNodeState.True);
        game.Restart(nameof(SceneName.Abandoned_mine));
        game.Wait(2);
        Assert.InRange(World.FindAll<EnemyCharacterController>().Count, 10, 40);
    }

    [Fact]
    public void Without_its_wedge_a_cart_opens_the_painted_wall_for_good()
    {
        Vector3 seam = new(26, 0, 14), goodSeam = new(39, 0, 23.6f);
        game.SendEnemiesHome();
        // There must be no way before the cart has run; otherwise the search below would succeed
        // at once and prove nothing.
        Assert.False(NavQuery.Find(seam, goodSeam, new()));
        var wedge = World.FindObject("Wedge")!;
        game.PutHero(wedge.Position + new Vector3(0.4f, 0, -1));
        game.Use(wedge.Need<SimpleInteractionObject>(), () => !wedge.IsActive);
        game.PutHero(new(26, 0, 11));
        game.Until(() => NavQuery.Find(seam, goodSeam, new()), seconds: 200);
        game.Restart(nameof(SceneName.Abandoned_mine));
        game.Wait(1);
        // No cart is waited for after the restart: one second is enough only if the opened wall
        // has been saved.
        Assert.True(NavQuery.Find(seam, goodSeam, new()));
    }

    [Fact]
    public void The_canteen_rings_at_noon_once_it_has_served_lunch()
    {
        Assert.Equal(0, MessagesAtNoon());
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(LunchBreak.QuestId))!.SetState(QuestState.Successful);
        game.Restart();
        Assert.Equal(1, MessagesAtNoon());
    }

    [Fact]
    public void The_late_shift_takes_over_an_emptied_pit_once_the_picket_has_dropped_out_of_it()
    {
        game.Wait(3);
        game.SendEnemiesHome();
        new LaunchQuestQuestAction(StillOnStrike.QuestId).Execute();
        QuestJournal.Instance!.FindQuest(StillOnStrike.QuestId)!.Nodes.First(step => step.Id == "MineTakeOut").SetState(QuestNodeState.True);
        game.Restart();
        // The pit was emptied and the quest step set before the restart, so the five counted here
        // have come in since.
        game.Until(() => LocationSettings.Instance!.EnemyBaseControllers.Count == 5, seconds: 6);
        Assert.DoesNotContain(World.FindAll<EnemyMovementController>(), one => one.isHunting);
    }

    [Fact]
    public void The_picket_s_ladder_leads_whoever_has_seen_them_go_up_to_Low_Lull()
    {
        game.SendEnemiesHome();
        var ladder = World.FindObject("Picket's ladder")!;
        game.Wait(1);
        // The ladder has to refuse him first, so that the later success is owed to the quest step.
        Assert.False(ladder.Need<SimpleInteractionObject>().CanInteract);
        new LaunchQuestQuestAction(StillOnStrike.QuestId).Execute();
        QuestJournal.Instance!.FindQuest(StillOnStrike.QuestId)!.Nodes.First(static step => step.Id == StillOnStrike.Ladder).SetState(QuestNodeState.True);
        game.Wait(1);
        // The quest may open windows one after another, so the key is pressed again every half
        // second until none is left.
        for (; QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);
        game.Until(() => ladder.Need<SimpleInteractionObject>().CanInteract, seconds: 3);
        game.PutHero(ladder.Position + new Vector3(0.6f, 0, -0.6f));
        game.Use(ladder.Need<SimpleInteractionObject>(), static () => Scenes.Active.Name == nameof(SceneName.Flooded_Village));
    }

    /// <summary>
    /// Sets the clock just before the middle of the day (0.498), lets 1.5 seconds pass so that
    /// earlier messages are already counted, then jumps to 0.501. The difference of the two counts
    /// is what noon itself has added.
    /// </summary>
    private int MessagesAtNoon()
    {
        game.SendEnemiesHome();
        GameManager.Instance!.CurrentTimeOfDay = 0.498f;
        game.Wait(1.5f);
        int before = Status.Instance!.QuestMessagesAdded;
        GameManager.Instance.CurrentTimeOfDay = 0.501f;
        game.Wait(1.5f);
        return Status.Instance.QuestMessagesAdded - before;
    }
}
