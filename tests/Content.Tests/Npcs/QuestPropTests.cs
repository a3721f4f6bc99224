/*
 * Plays the props that quests put into a scene: cages, graves, fires, explosives, a body to burn,
 * trigger volumes and givers of errands. Most tests register for messages with Listen, let the
 * hero use a prop, wait out its job in game time, and compare Heard with the exact list, so a
 * message too many fails as well as a missing one. Others look at health, the inventory or the
 * saved preferences, some of them after a restart.
 */
namespace Tavrel.Content.Tests.Npcs;

public sealed class QuestPropTests : OnStage
{
    private static float Health => GameManager.Instance!.HP;

    [Fact]
    public void A_cage_needs_its_key_takes_one_when_the_job_is_done_and_lets_the_hero_in()
    {
        Listen("QuestCageOpened");
        var cage = World.Find<CageObject>()!;
        Use(cage, away: 0.3f);
        // The rope serves as the key here: without one the job doesn't start.
        Assert.False(cage.isInteracting);
        Give(ItemName.Resources_Rope, 2);
        game.Wait(0.5f);
        Use(cage, away: 0.3f);
        game.Wait(1);
        Assert.True(cage.isInteracting);
        // Steering away breaks off the job before its end. Both ropes must still be there and the
        // cage usable again, since the price is due only on completion.
        game.Do("hold S 0.3");
        game.Wait(3);
        Assert.Equal(2, Count(ItemName.Resources_Rope));
        Assert.True(cage.CanInteract);

        Use(cage, away: 0.3f);
        game.Wait(4);
        Assert.Equal([$"QuestCageOpened:{QuestID}:Cage"], Heard);
        Assert.Equal(1, Count(ItemName.Resources_Rope));
        // Getting within 0.8 m of the cage's middle shows that the way in is open.
        game.WalkTo(cage.Position, near: 0.8f);
    }

    [Fact]
    public void Jobs_fires_and_letters_tell_their_quests()
    {
        Listen("StartQuestObjectIteraction", "FinishedQuestObjectIteraction", "QuestCageOpened", "BoneireLit", "TrailFound");
        var grave = World.Find<BurialPlaceInteractionObject>()!;
        Use(grave);
        Assert.True(grave.dust!.IsActive);
        // The dust shows only while the digging lasts; once it ends the tombstone stands and the
        // grave can't be used again.
        game.Wait(4.3f);
        Assert.True(grave.tombstone!.IsActive);
        Assert.False(grave.dust.IsActive);
        Assert.False(grave.CanInteract);
        Use(World.Find<CageIneractionObject>()!, away: 0.3f);
        game.Wait(4);
        var fire = World.Find<FireObject>()!;
        Assert.False(fire.fireLight!.Enabled);
        Use(fire);
        game.Wait(2.3f);
        Assert.True(fire.fireLight.Enabled);
        Use(World.Find<QuestFootprintStepsObject>()!);
        game.Wait(2);
        Assert.Equal(
            [
                "StartQuestObjectIteraction:Q:Grave", "FinishedQuestObjectIteraction:Q:Grave", "StartQuestObjectIteraction:Q:Forced cage",
                "FinishedQuestObjectIteraction:Q:Forced cage", "QuestCageOpened:Q:Forced cage", "BoneireLit:Q", "TrailFound",
            ],
            Heard.Select(message => message.Replace(QuestID, "Q")));

        var letter = World.Find<LetterObject>()!;
        Use(letter);
        // The variable is never assigned again, so this turns true only because a destroyed object
        // compares equal to null.
        game.Until(() => letter == null, 3);
        Assert.True(PlayerPrefsX.GetBool("NoteStatus_2"));
    }

    /// <summary>
    /// Each row names a prop, the one message expected of it, and whether it can be used again
    /// after a restart.
    /// </summary>
    [Theory]
    [InlineData("Pickup", "PickupExploded:Pickup", false)]
    [InlineData("Roadblock", "RoadBlockExploded", false)]
    [InlineData("Rockfall", "KarstCaveRock:Exploded", true)]
    [InlineData("Car", "CarExploded:" + QuestID + ":Car", true)]
    [InlineData("Car bomb", "CarBlast", false)]
    public void An_explosive_goes_off_once_and_hurts_who_stays(string name, string message, bool isBackNextTime)
    {
        Assert.False(World.Find<CarExplodeObject>()!.CanInteract, "Nobody has armed it.");
        // The props take the armed flag from the saved preferences, so it is written for all of
        // them and the game restarted before one is used.
        foreach (var armed in World.FindAll<ArmedExplosiveObject>()) PlayerPrefsExtend.SetInt(armed.ppKey, 1);
        game.Restart();
        Listen(message.Split(':')[0]);
        var charge = World.FindObject(name)!.Need<InteractionObject>();
        float before = Health;
        Use(charge, away: 2.4f);
        game.Wait(3.5f);
        // A second go at the charge, 3.5 s after the first. One message and a single loss of 20 to
        // 31 health show that it doesn't explode twice.
        charge.ApplyInteraction();
        game.Wait(10);
        Assert.Equal([message], Heard);
        Assert.InRange(before - Health, 20, 31);

        game.Restart();
        // A prop that is missing after the restart counts as one that can't be used.
        Assert.Equal(isBackNextTime, World.FindObject(name)?.Need<InteractionObject>().CanInteract ?? false);
    }

    [Fact]
    public void A_blown_rockfall_opens_the_way_and_spares_who_has_stepped_back()
    {
        var rock = World.Find<KarstCaveExplodeObject>()!;
        // The rockfall blocks the line from Z 15 to Z 21; the same line must be clear after the
        // blast.
        Assert.False(NavQuery.IsClear(new(0, 0, 15), new(0, 0, 21), out _));
        float before = Health;
        Use(rock, away: 2);
        game.WalkTo(new(0, 0, 13));
        game.Wait(5);
        Assert.True(NavQuery.IsClear(new(0, 0, 15), new(0, 0, 21), out _));
        game.WalkTo(rock.Position);
        // At least as much as before, not equal, because health may rise in the meantime.
        Assert.True(Health >= before);
    }

    [Fact]
    public void Whoever_falls_in_a_blast_is_hurled_away_from_it()
    {
        var bomb = World.FindObject("Car bomb")!;
        Vector3 middle = bomb.Position, stands = middle + new Vector3(2.6f, 0, 0);
        var guard = Catalogue.Template(Bestiary.Key(Breed.Guard))!.Copy(stands).Need<EnemyCharacterController>();
        // With so short a search range the guard doesn't notice the hero and stays 2.6 m from the
        // bomb.
        guard.movementController!.SearchRange = 0.1f;
        // The hero stands on the guard's far side from the bomb, so an ordinary fall would go
        // towards the bomb. Only the blast can carry the body out past 4.5 m.
        game.PutHero(middle + new Vector3(9, 0, 0)); // whoever falls otherwise falls away from him
        Listen("CarBlast");
        bomb.Need<CarBlastObject>().ApplyInteraction();
        game.Until(() => Heard.Count > 0, 8);
        guard.TakeDamage(9999, DamageType.None);
        game.Wait(2);
        Assert.True(Vector3.Distance(middle, guard.Object.Need<RagdollDie>().Middle) > 4.5f);
    }

    [Theory, InlineData("S", 0.3f), InlineData("W", 1.2f)]
    public void Whoever_is_told_to_run_while_he_lights_the_fuse_runs_out_of_the_ring(string key, float seconds)
    {
        float before = Health;
        Use(World.Find<KarstCaveExplodeObject>()!, away: 2);
        // He is still busy with the fuse when the key goes down, so the order to run has to be
        // kept or break into the job.
        Assert.True(PlayerMainCharacterController.Instance!.IsOccupied);
        game.Do($"hold {key} {seconds}");
        game.Wait(6);
        Assert.True(Health >= before);
    }

    [Fact]
    public void Whoever_is_steered_away_from_a_lit_fuse_stops_when_the_keys_are_let_go()
    {
        var hero = PlayerMainCharacterController.Instance!;
        Use(World.Find<KarstCaveExplodeObject>()!, away: 2);
        game.Do("hold S 2");
        // Leaves him 0.3 s to come to a stop; after that he may drift no more than 5 cm in half a
        // second.
        game.Wait(0.3f);
        var stands = hero.Position;
        game.Wait(0.5f);
        Assert.InRange(Vector3.Distance(stands, hero.Position), 0, 0.05f);
    }

    [Fact]
    public void A_body_burns_only_for_a_hero_with_a_canister_and_only_once()
    {
        Listen("Body");
        var body = World.Find<BurnBodyObject>()!;
        ComeBy(body);
        Assert.False(body.CanInteract);
        Give(ItemName.Resources_GasCanister);
        // Coming by again is what lets the body notice the canister; the first visit, without one,
        // left it unusable.
        ComeBy(body);
        Use(body);
        game.Wait(5);
        ComeBy(body);
        Assert.Equal(["Body:Burnt"], Heard);
        Assert.False(body.CanInteract);
        game.Restart();
        // Burning is remembered beyond the restart, so the body can't be burnt a second time
        // later.
        Assert.False(World.Find<BurnBodyObject>()!.IsUntouched);
    }

    [Fact]
    public void The_mark_over_a_body_is_gone_once_it_is_explained_until_he_brings_a_canister()
    {
        var body = World.Find<BurnBodyObject>()!;
        var mark = body.look.marker!;
        Assert.True(mark.IsActiveSelf);
        ComeBy(body);
        Assert.False(mark.IsActiveSelf);
        game.Wait(0.5f);
        var at = PlayerMainCharacterController.Instance!.Position;
        double end = GameTime.Now + 0.8f;
        game.Hold(GameKeys.Interact, () => GameTime.Now > end, 2); // it is for the body, and leads him nowhere else
        Assert.Equal(at, PlayerMainCharacterController.Instance.Position);
        Give(ItemName.Resources_GasCanister);
        // Here he doesn't step away and back: getting the canister alone must bring the mark back
        // within a second.
        game.Until(() => mark.IsActiveSelf, 1);
    }

    [Fact]
    public void Volumes_act_at_every_entry_and_warn_only_of_what_is_missing()
    {
        Listen("Entered");
        var volume = new SceneObject("Volume") { Position = new(20, 0, -20) }.Volume(1);
        volume.Add<SendMessageOnTrigger>(trigger => trigger.messages = ["Entered:1", "Entered:2"]);
        volume.Add<TriggerNeedPickAxe>();
        volume.Add<TriggerWithFullInventory>();
        int warnings = 0;
        InventoryNoticeMessage.Shown += _ => warnings++;

        game.PutHero(volume.Position);
        // The first entry warned of the missing tool. With the axe worn the second one must not,
        // and as the bag isn't full the third trigger stays silent, which leaves one warning in
        // all.
        Wear(ItemName.Weapons_BoneAx);
        // Takes him out of the volume, as only a new entry sets off the triggers again.
        game.PutHero(default);
        game.PutHero(volume.Position);
        Assert.Equal(["Entered:1", "Entered:2", "Entered:1", "Entered:2"], Heard);
        Assert.Equal(1, warnings);
    }

    [Fact]
    public void The_prison_guard_takes_his_twenty_and_a_refusal_is_not_reported()
    {
        Listen("NpcDealComplete", "DealRejected");
        var guard = new SceneObject("Guard").Add<PrisonSecurityWndControllerBehaviour>(window => window.questID = "Ice");
        // One more than the price, so that 1 left over shows that he took 20 and only once, though
        // he was asked twice.
        Give(ItemName.Food_Pineapple, 21);
        foreach (string answer in (string[])["Not now", "Hand over"])
        {
            guard.ShowSecurityWnd();
            game.Click(answer);
            game.Wait(0.6f);
        }
        Assert.Equal(["NpcDealComplete:Ice:2"], Heard);
        Assert.Equal(1, Count(ItemName.Food_Pineapple));
    }

    /// <summary>
    /// A row holds the saved time of the next round, the errands given so far, whether one is
    /// running, the window expected and the count afterwards. With 6 given, a time in the past
    /// opens a task and sets the count back to 0, while one in the future refuses. With 2 given,
    /// the time doesn't matter: only a running errand stands in the way.
    /// </summary>
    [Theory]
    [InlineData("", 6, false, "task", 6)]
    [InlineData("01/01/2020 00:00:00", 6, false, "task", 0)]
    [InlineData("01/01/2099 00:00:00", 6, false, "Trader/Alert/NoQuestions", 6)]
    [InlineData("01/01/2099 00:00:00", 2, true, "Trader/Alert/CompleteCurrQuest", 2)]
    [InlineData("01/01/2099 00:00:00", 2, false, "task", 2)]
    public void The_errand_board_gives_six_and_then_waits(string next, int given, bool isRunning, string answer, int givenAfter)
    {
        PlayerPrefsExtend.SetString("AdveturerQuestNext", next);
        PlayerPrefsExtend.SetInt("AdveturerQuestLimit", given);
        World.Find<AdventurerGiverController>()?.Destroy();
        game.Step();
        var errands = new SceneObject("Jill").Add<Errands>(errands => errands.IsRunning = isRunning);
        new SceneObject("Board").Add<QuestObject>().ApplyInteraction();
        Assert.Equal(answer, errands.Answer);
        Assert.Equal(givenAfter, PlayerPrefsExtend.GetInt("AdveturerQuestLimit"));
    }

    [Fact]
    public void A_thrown_bottle_leaves_a_cloud_for_seven_seconds()
    {
        Give(ItemName.Resources_DevilsBrew, 2);
        Use(World.Find<ThrowInteractionObject>()!, away: 4);
        game.Until(() => World.FindTagged(QuestFixtures.ToxicCloudTag) != null, 3);
        // Counted from when the cloud is first seen, with 0.2 s to spare over its seven seconds.
        game.Wait(7.2f);
        Assert.Null(World.FindTagged(QuestFixtures.ToxicCloudTag));
        Assert.Equal(1, Count(ItemName.Resources_DevilsBrew));
    }

    /// <summary>
    /// Moves the hero away first and then to 1.5 m south of the body, so that each call counts as a
    /// fresh arrival even if he was already there.
    /// </summary>
    private void ComeBy(BurnBodyObject body)
    {
        game.PutHero(default);
        game.PutHero(body.Position - 1.5f * Vector3.UnitZ);
    }

    /// <summary>
    /// Opens no window but records which one was asked for, so a test can read the board's decision
    /// from Answer.
    /// </summary>
    private sealed class Errands : Component, IAdventurerQuests
    {
        public bool IsRunning;
        public string Answer = "";

        public int GetCurrentItemID() => -1;
        public bool QuestExist() => IsRunning;
        public void OpenTaskWnd() => Answer = "task";
        public void OpenDialogWnd(string term) => Answer = term;
    }
}
