/*
 * Plays the flooded village with a hero of level 24 and checks what its people, counter, plank and
 * crocodile do while the story moves on. Tests push the story by setting quest nodes by hand or by
 * moving the clock, then let game time run and look at the world. HearThemOut clears the talk that
 * opens by itself and would otherwise stand in the way, which is why most tests call it first.
 * NorthernRope and Guest search the world at each use, so they follow objects that come and go.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>The strikers on their roofs, who go about their day and hear of the hero's.</summary>
public sealed class LowLullTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each test, so no test sees the quests or saved settings of
    /// another game through this field.
    /// </summary>
    private readonly Playthrough game = new(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_quest_begins_by_itself_and_a_neighbour_tells_each_deed_once()
    {
        Assert.True(QuestUtilities.IsQuestActive(AnyOtherBusiness.QuestId));
        QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!.SetState(QuestState.Successful);
        game.Restart();
        // He talks to her twice about the same finished quest. One entry must be stored
        // afterwards; a second telling that was recorded again would make the array longer and
        // fail the comparison.
        for (int talks = 0; talks < 2; talks++)
        {
            game.Use(World.FindObject("Dora")!.Need<NPC_InteractionObject>(), () => QuestWindows.IsAnyVisible);
            HearThemOut();
            game.Wait(3.5f); // sooner, the next press would begin nothing
        }
        Assert.Equal(["Neighbour/Dora/" + AnyOtherBusiness.QuestId], PlayerPrefsX.GetStringArray("ToldInLowLull"));
    }

    /// <summary>He stands where the card of the task hangs.</summary>
    [Fact]
    public void Who_waves_the_hero_in_is_seen_beside_the_words_about_him()
    {
        game.Until(() => QuestWindows.IsTalk, 10);
        game.Wait(3);
        var rid = World.FindAll<ISpeaker>().Find(person => person.IsKnownAs(TypeCharacter.RebelRid))!;
        Assert.False(FightsOnScreen.IsUnder([QuestAlertUI.Instance!.view.card.panel.Area], rid.Position, default, Camera.Main!, away: 0));
        // The view runs from 0 at the left edge to 1 at the right, so he has to stand right of the
        // middle and the hero left of it, both clear of the edges.
        Assert.InRange(Camera.Main!.ToView(rid.Position).X, 0.5f, 0.75f);
        Assert.InRange(Camera.Main.ToView(PlayerMainCharacterController.Instance!.Position).X, 0.3f, 0.5f);
    }

    [Fact]
    public void Only_whoever_walks_straight_at_the_hatch_goes_down_to_the_cellar()
    {
        HearThemOut();
        var hatch = World.Find<LocationTransition>()!.Position;
        foreach (float side in (float[])[-1, 1])
        {
            // He starts 2.6 to one side of the hatch and walks to 2.6 on the other, 1.6 in front
            // of it. The first round goes from -2.6 to 2.6, the second back again, so both
            // directions are tried.
            game.PutHero(hatch + new Vector3(side * 2.6f, 0, -1.6f));
            game.WalkTo(hatch + new Vector3(-side * 2.6f, 0, -1.6f));
            Assert.False(LocationLoader.Instance!.IsWorked, "he fell in on his way past");
        }
        game.Leave(World.Find<LocationTransition>()!.Name, nameof(SceneName.Old_Ross_Cave));
    }

    [Fact]
    public void Tamsins_counter_opens_when_the_story_is_done_with_her_and_hands_out_nothing_unasked()
    {
        var counter = World.FindObject(WindowsUITrigger.Medic)!.Need<WindowsUITrigger>();
        var quest = QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!;
        HearThemOut();
        // Setting the node stands for the hero's deed and brings on the next talk, which has to be
        // heard before the counter is tried.
        quest.GetNode("Password")!.SetState(QuestNodeState.True);
        HearThemOut();
        game.PutHero(counter.Position + Vector3.UnitZ);
        game.Wait(3);
        // With "Password" done and "Pulse" still open, three seconds beside the counter must not
        // open it.
        Assert.False(counter.CanInteract);
        quest.GetNode("Pulse")!.SetState(QuestNodeState.True);
        HearThemOut();
        game.Until(() => counter.CanInteract, 2);
        game.Wait(5);
        // Five seconds at the open counter pass without a request, since nobody has rung.
        Assert.False(counter.HasRequest);
    }

    [Fact]
    public void Whoever_rings_at_Tamsins_counter_before_she_has_asked_for_anything_is_asked_at_once()
    {
        var quest = QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!;
        // Each talk is heard before the step after it is set, and one more follows the loop, so
        // three talks are over before he goes to the counter.
        foreach (string step in (string[])["Password", "Pulse"])
        {
            HearThemOut();
            quest.GetNode(step)!.SetState(QuestNodeState.True);
        }
        HearThemOut();
        var counter = World.FindObject(WindowsUITrigger.Medic)!;
        game.PutHero(counter.Position + Vector3.UnitZ, counter);
        game.Wait(0.6f);
        // This shows that nearness alone has not made her ask, so the words awaited below come
        // from ringing.
        Assert.False(AlchimistQuestController.Instance!.IsAsking(TypeCharacter.Medic));
        counter.Need<WindowsUITrigger>().ApplyInteraction();
        game.Until(() => QuestAlertUI.Instance is { Speaker: TypeCharacter.Medic }, 0.5f);
    }

    [Fact]
    public void Who_carries_the_soup_waits_while_the_hero_stands_by_him()
    {
        var man = World.FindAll<CharacterCommandReceiver>()[0];
        HearThemOut();
        // Waiting until he is half a second into his walk makes sure that he is stopped in motion
        // and was not standing anyway.
        game.Until(() => man.prevType == AICommand.AnimationNames.Walk && man.director!.Time > 0.5f);
        game.PutHero(man.Position + Vector3.UnitX);
        game.Wait(0.5f);
        Assert.True(man.director!.IsPaused);
        Assert.Equal("Idle", man.Object.Need<Animator>().StateName);
        var stood = man.Position;
        game.Wait(2);
        // The positions are compared exactly, so even a slow slide during the two seconds would
        // fail.
        Assert.Equal(stood, man.Position);

        game.PutHero(new(23, 0, -2));
        game.Wait(3);
        Assert.NotEqual(stood, man.Position);
        Assert.Equal("Walk", man.Object.Need<Animator>().StateName);
    }

    [Fact]
    public void In_the_evening_a_crocodile_comes_for_supper_and_gets_no_further_than_the_guns()
    {
        HearThemOut();
        game.PutHero(new(4, 0, 3));
        GameManager.Instance!.CurrentTimeOfDay = 0.8f;
        game.Until(() => Guest != null, 5);
        game.Until(() => Guest!.IsDead, 60);
        // It has to die between -28 and -14 on Z, which is short of the kitchen at 2.
        Assert.InRange(Guest!.Position.Z, -28, -14);
    }

    [Fact]
    public void Without_the_long_plank_it_eats_what_lies_on_the_gate_roof()
    {
        HearThemOut();
        var rope = NorthernRope;
        Vector3 gate = new(0, 0, -29), kitchen = new(0, 0, 2);
        // The way must exist at first, or its absence later would prove nothing about the plank.
        Assert.True(NavQuery.Find(gate, kitchen, new()));
        game.PutHero(rope.Position + new Vector3(0, 0, 0.8f), rope.Object);
        // A press may come to nothing, so he tries once a second, up to 40 times, and stops as
        // soon as the way is broken. One press too many could lay the plank out again.
        for (int tries = 0; tries < 40 && NavQuery.Find(gate, kitchen, new()); tries++) // somebody may be carrying soup over it
        {
            game.Press(GameKeys.Interact);
            game.Wait(1);
        }
        Assert.False(NavQuery.Find(gate, kitchen, new()));

        GameManager.Instance!.CurrentTimeOfDay = 0.8f;
        game.Until(() => World.FindObject("Sacks of supper") == null, 60);
        Assert.False(Guest!.IsDead);
        // The hero still stands at the rope, so one more press lays the plank back and the way is
        // whole again.
        game.Press(GameKeys.Interact);
        game.Wait(2);
        Assert.True(NavQuery.Find(gate, kitchen, new()));
    }

    [Fact]
    public void Nobody_pulls_the_long_plank_in_on_his_way_past_nor_out_again_with_the_same_taps()
    {
        HearThemOut();
        var rope = NorthernRope;
        var hero = PlayerMainCharacterController.Instance!;
        game.PutHero(new(0, 0, -0.5f));
        game.Wait(0.5f);
        // In the middle of the passage the rope must not be his target, or a press meant for
        // something else would pull the plank.
        Assert.NotEqual(rope.Object, hero.interactionTarget);
        game.PutHero(rope.Position + new Vector3(0, 0, 0.8f), rope.Object);
        game.Until(() => hero.interactionTarget == rope.Object, 1);
        game.Press(GameKeys.Interact);
        game.Wait(2);
        // This second press comes two seconds after the first and must not undo it: the way is
        // still broken at the end.
        game.Press(GameKeys.Interact);
        game.Wait(1);
        Assert.False(NavQuery.Find(new(0, 0, -29), new(0, 0, 2), new()));
    }

    [Fact]
    public void From_the_church_a_boat_leads_out()
    {
        HearThemOut();
        game.PutHero(World.FindObject("Return")!.Position);
        // There are several exits, so the one nearest to "Return" is taken for the boat.
        game.Leave(World.FindAll<LocationExit>().MinBy(exit => Vector3.Distance(exit.Position, World.FindObject("Return")!.Position))!.Name, "MapScene");
    }

    /// <summary>
    /// Waits for a talk to open and then presses on every half second until no window is left. Call
    /// it just where a talk is due, since it first waits for one.
    /// </summary>
    private void HearThemOut()
    {
        game.Until(() => QuestWindows.IsAnyVisible);
        for (; QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);
    }

    /// <summary>
    /// Several objects are called "Rope"; the one with the greatest Z is meant.
    /// </summary>
    private static SimpleInteractionObject NorthernRope => World.FindAll<SimpleInteractionObject>().Where(one => one.Name == "Rope")
        .MaxBy(one => one.Position.Z)!;

    /// <summary>
    /// Null until a crocodile is in the world, so tests wait for it before they read its state.
    /// </summary>
    private static EnemyCharacterController? Guest =>
        World.FindAll<EnemyCharacterController>().Find(one => one.LocalizationNameKey == nameof(Breed.Crocodile));
}
