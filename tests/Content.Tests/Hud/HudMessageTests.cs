/*
 * Checks how the HUD queues, merges, places and drops what it tells: the hero's states, messages
 * and remarks, the feed of finds, the numbers floating over bodies, and the hints. The tests put
 * words in through Hud, FloatingTextController or WorldSpaceNotifications, let game time run, and
 * read the text or its box back. Timing is the substance here: a message may wait for the bag, a
 * fight or a film, and the waits are chosen to fall on one side or the other of such a limit.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class HudMessageTests : AtTheHud
{
    [Fact]
    public void A_need_is_told_once_and_a_message_cuts_in()
    {
        State.SaveHunger(20);
        State.SaveHunger(19);
        State.SaveWater(5);
        // Water is back at 50 before its complaint was told, so that line leaves the queue. The
        // second fall in hunger, from 20 to 19, adds none.
        State.SaveWater(50);
        Assert.Equal([StateHeroEnum.Hungry], Hud.StateHeroList.Select(line => line.state));
        game.Wait(0.2f);
        Assert.Equal(Translations.Find("EventShowMessage/Message_Hungry"), Said(Hud.StateHeroText));

        Hud.AddQuestMessage("Never read");
        Hud.AddQuestMessage("Hud/Close");
        // Of the three the second is told: it replaces the first unread, its key is translated to
        // Close, and the empty one changes nothing.
        Hud.AddQuestMessage("");
        game.Wait(0.2f);
        Assert.Null(Said(Hud.StateHeroText));
        Assert.Equal("Close", Said(Hud.QuestMessageText));
    }

    [Fact]
    public void Messages_wait_for_the_bag_and_quips_come_once_a_minute()
    {
        game.Click("BagBtn");
        Hud.AddZombyMessage("First");
        game.Wait(0.5f);
        Assert.Null(Said(Hud.QuestMessageText));
        game.Press(GameKeys.Bag);
        foreach (var (quip, heard) in new[] { ("Too soon", "First"), ("Third", "Third") })
        {
            // About 31 seconds after First was added the next quip is refused, and First still
            // stands. The second turn comes at about 61.7 seconds, past the minute, so Third is
            // told.
            game.Date.Pass(30.5f);
            Hud.AddZombyMessage(quip);
            game.Wait(0.2f);
            Assert.Equal(heard, Said(Hud.QuestMessageText));
        }
    }

    /// <summary>Wherever in the lower half of the picture the thing lies.</summary>
    [Fact]
    public void Somebody_who_calls_covers_no_label()
    {
        Hud.PassingTalk!.Show(SpokenLine.Read("<Rick>You're early. We see candidates at eight. Have you brought a photograph?"), "", static () => { });
        game.Until(static () => Hud.PassingTalk!.line.IsNoticed, 4);
        var thing = new SceneObject("Herbs");
        var screen = Hud.UsePrompt!.Object.Parent!.Area();
        for (float down = 0; down < 8; down += 0.5f)
            for (float aside = -4; aside <= 4; aside++)
            {
                // Forward without its height runs along the ground, and subtracting it brings the
                // thing nearer the camera and so lower in the picture. The loops try 16 by 9
                // places.
                thing.Position = Hero.Position + Camera.Main!.Object.Right * aside - Vector3.Normalize(Camera.Main.Object.Forward with { Y = 0 }) * down;
                Hud.UsePrompt.Show(thing, "Pick herbs: they would notice", refuses: true);
                Assert.False(Hud.UsePrompt.Area.BoxIn(screen).IntersectsWith(Hud.PassingTalk!.line.Area.BoxIn(screen)), $"{aside}, {down}");
            }
    }

    [Fact]
    public void A_long_word_is_told_in_full()
    {
        const string Word = "Immunostimulant";
        Hud.AddItemInfo(Word, 1);
        var feed = Hud.ItemFeed!;
        game.Until(() => feed.Pool.Any(static line => line.IsActive), 2);
        // The word is measured without the gap after +1, so the line must be at least as wide as
        // its bare letters, and no wider than 400.
        Assert.InRange(feed.Pool.First(static line => line.IsActive).Area.Width, Painter.Measure("+1" + Word, TextStyle.Strong), 400);
    }

    [Fact]
    public void What_the_hero_says_in_passing_waits_for_the_end_of_a_fight()
    {
        var enemy = Make(Bestiary.Key(Breed.Walker), new(5, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => FightWatch.IsOn, 2);
        // The remark is held back, not lost: a second into the fight nothing is said, and after
        // the enemy's death it has 6 seconds to come.
        Hud.AddRemark("His time card is blank.");
        game.Wait(1);
        Assert.Null(Said(Hud.QuestMessageText));
        enemy.TakeDamage(9999, DamageType.Hit);
        game.Until(() => Said(Hud.QuestMessageText) != null, 6);
    }

    [Fact]
    public void One_number_tells_what_medicine_has_brought()
    {
        State.SaveHP(50);
        // Lets any number from this first change fade, so that Single meets the later one alone.
        game.Wait(1.2f);
        // Changes within the block are summed until it is disposed: +40 and -2 make the one +38.
        using (Hero.CountAsOne("Radiation"))
        {
            State.SaveHP(90);
            State.SaveHP(88);
        }
        Assert.Equal("+38", Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    [Fact]
    public void What_hurts_from_within_is_named_beside_its_number()
    {
        Hero.Suffer(2, "Hunger");
        Assert.Equal(["−2", "hunger"], FloatingTextController.Instance!.Shown.Select(static text => text.damageText.Text));
    }

    [Fact]
    public void What_heals_is_green_over_an_enemy_too()
    {
        // The colour follows from the plus sign in the text, not from whom it floats over.
        FloatingTextController.CreateFloatingText("+38", new SceneObject("Gunman"));
        Assert.Equal(FloatingTextMy.colorAdd, Assert.Single(FloatingTextController.Instance!.Shown).damageText.Color);
    }

    [Fact]
    public void What_is_handed_over_before_its_find_was_told_is_told_after_it()
    {
        var bandages = Give(ItemName.Heal_Bandages, 2);
        Hud.AddItemInfo("Log", 1);
        Hud.AddItemInfo(bandages, 2);
        // The find of the bandages is still queued at this point. The loss has to queue behind it,
        // or the feed would tell of bandages given away before they were found.
        QuestItems.Take(new(ItemName.Heal_Bandages, 2));
        game.Wait(1.8f);
        // Lines are read newest first. The escape ends after 2212, the minus sign, so the 2 behind
        // it is the count.
        Assert.Equal(["\u22122 Bandages", "+2 Bandages", "+1 Log"], Hud.ItemFeed!.Lines);
    }

    [Fact]
    public void Another_find_of_the_same_thing_is_told_in_its_turn_and_place_with_how_many_he_has()
    {
        Find(ItemName.Resources_Rope);
        Find(ItemName.Resources_CompanyMedal);
        Find(ItemName.Resources_Rope);
        game.Wait(1.6f);
        // The second rope makes no third line: it goes into the rope's own, which then says 2 in
        // all. The medal is the first of its kind and has no sum.
        Assert.Equal(["+1 Company medal", "+1 Rope"], Hud.ItemFeed!.Lines);
        Assert.Equal(["", "2 in all"], Sums());
        game.Until(() => !Hud.ItemFeed.Lines.Any(), 6);
        Find(ItemName.Resources_Rope);
        game.Wait(0.2f);
        Assert.Equal(["3 in all"], Sums());

        // Give runs first, as an argument, so the bag already holds the thing when it is told.
        void Find(ItemName thing) => Hud.AddItemInfo(Give(thing, 1), 1);

        // The pool keeps idle lines too, hence the filter. Order makes the result independent of
        // the pool's own order.
        string[] Sums() => [.. Hud.ItemFeed!.Pool.Where(static line => line.IsActive).Select(static line => line.News.Sum).Order()];
    }

    [Fact]
    public void Every_find_is_told_in_its_turn_but_numbers_beyond_thirty_are_dropped()
    {
        for (uint i = 1; i <= 12; i++) Hud.AddItemInfo("Log " + i, i);
        for (int i = 0; i < 5; i++) Hud.AddMessage("Full");
        game.Wait(0.7f);
        Assert.Equal(["+2 Log 2", "+1 Log 1"], Hud.ItemFeed!.Lines);
        game.Until(() => Hud.ItemFeed.Lines.First() == "Full", 8);
        // Five equal messages make one line: a second later the line below Full is still Log 12.
        game.Wait(1);
        Assert.Equal(["Full", "+12 Log 12", "+11 Log 11"], Hud.ItemFeed.Lines.Take(3));

        for (int i = 0; i < 31; i++)
        {
            // A grid six units apart with six to a row keeps them from crowding each other; for i
            // = 7 it gives 6, 0, 6.
            var farApart = new Vector3(i % 6 * 6, 0, i / 6 * 6);
            FloatingTextController.CreateFloatingText(i == 0 ? "+5" : "-3", new SceneObject("Struck") { Position = game.HeroObject.Position + farApart });
        }
        var numbers = FloatingTextController.Instance!.Shown;
        // Of 31 one is dropped, and not the oldest: the +5 was made first and is still there.
        Assert.Equal(30, numbers.Count());
        Assert.Equal(1, numbers.Count(number => number.damageText.Color == FloatingTextMy.colorAdd));
        game.Wait(1.2f);
        Assert.Empty(numbers);
    }

    [Fact]
    public void The_numbers_of_one_blow_stand_apart()
    {
        for (int i = 0; i < 5; i++) FloatingTextController.CreateFloatingText("-48", new SceneObject("Struck") { Position = game.HeroObject.Position });
        Area[] numbers = [.. FloatingTextController.Instance!.Shown.Select(static number => number.damageText.Area)];
        Assert.Equal(5, numbers.Length);
        for (int i = 0; i < numbers.Length; i++)
            for (int j = 0; j < i; j++)
            {
                var apart = Vector2.Abs(numbers[i].AnchoredPosition - numbers[j].AnchoredPosition);
                // Equal texts are equally wide, so two that stand more than one width apart can't
                // touch sideways. Otherwise more than 28 units of height must lie between them.
                Assert.True(apart.X > numbers[i].Width || apart.Y > 28, $"{i} lies over {j}: {apart}");
            }
    }

    [Fact]
    public void A_hint_goes_by_itself_only_the_first_time()
    {
        Hud.EnableSneakHint();
        game.Wait(30.5f);
        Assert.False(Hud.SneakTutorial!.IsActive);
        Assert.True(PlayerPrefsX.GetBool("Hint_Sneak"));
        // The first showing stored Hint_Sneak when it ran out, so this second one outlasts the
        // same 30.5 seconds.
        Hud.EnableSneakHint();
        game.Wait(30.5f);
        Assert.True(Hud.SneakTutorial.IsActive);
    }

    [Fact]
    public void No_message_lies_over_another_or_over_a_hint()
    {
        // Kept to check at the end that the message returns to this very height once the hints are
        // gone.
        float own = Hud.QuestMessageText!.Area.AnchoredPosition.Y;
        Hud.EnableSneakHint();
        Hud.EnableAttackHint();
        Hud.EnableJoysticHint();
        Hud.QuestMessageText.Show("He is digging, with his back to me. The blast didn't bother him, and neither did the dust, the noise or the hour.", 9);
        Hud.StateHeroText!.Show("I could eat the menu, and then whoever wrote it.", 9);
        game.Wait(0.2f);

        Area[] shown = [Hud.SneakTutorial!.Area(), Hud.AttackTutorial!.Area(), Hud.JoysticTutorial!.Area(), Hud.QuestMessageText.Area, Hud.StateHeroText.Area];
        var screen = Hud.QuestMessageText.Object.Parent!.Area();
        for (int i = 0; i < shown.Length; i++)
            for (int j = 0; j < i; j++)
                Assert.False(shown[i].BoxIn(screen).IntersectsWith(shown[j].BoxIn(screen)), $"{shown[i].Object.Name} over {shown[j].Object.Name}");

        Hud.SneakTutorial!.SetActive(false);
        Hud.AttackTutorial!.SetActive(false);
        Hud.JoysticTutorial!.SetActive(false);
        game.Wait(0.2f);
        Assert.Equal(own, Hud.QuestMessageText.Area.AnchoredPosition.Y);
    }

    [Fact]
    public void No_words_are_left_over_a_film_and_what_was_read_before_it_doesnt_come_back()
    {
        Hud.QuestMessageText!.Show("No hurry now.", 4);
        WorldSpaceNotifications.ShowNotification("Nothing on this one", PlayerMainCharacterController.Instance!.Position, NotificationType.Text, 3);
        game.Wait(1.2f);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 1).Root.SetActive(true);
        game.Until(() => CutScene.IsPlaying, 1);
        game.Step();
        Assert.Equal(0, WorldSpaceNotifications.Instance!.Object.Need<ElementGroup>().Opacity);
        Assert.Null(Said(Hud.QuestMessageText));
        game.Until(() => !CutScene.IsPlaying, 3);
        // A message that was merely hidden by the film would come back in this frame.
        game.Step();
        Assert.Null(Said(Hud.QuestMessageText));
    }

    [Fact]
    public void What_the_hero_says_of_a_moment_is_not_said_after_a_long_film()
    {
        Hud.AddRemark("Ouch.", holds: 2);
        game.Wait(0.5f);
        Assert.Equal("Ouch.", Said(Hud.QuestMessageText));
        // Half a second of the remark's two is used up, and three seconds of film outlast the
        // rest.
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).Root.SetActive(true);
        game.Until(() => CutScene.IsPlaying, 1);
        game.Until(() => !CutScene.IsPlaying, 5);
        game.Step();
        Assert.Null(Said(Hud.QuestMessageText));
    }

    [Fact]
    public void Words_over_a_body_make_way_for_what_the_hero_says()
    {
        Hud.QuestMessageText!.Show("I'll tell them you came in.", 9);
        game.Wait(0.2f);
        var said = Hud.QuestMessageText.Area;
        var line = said.BoxIn(said.Object.Parent!.Area());
        var hero = PlayerMainCharacterController.Instance!.Position;
        var towardsTheCamera = Vector3.Normalize((Camera.Main!.Position - hero) with { Y = 0 });
        // Steps from the hero towards the camera, 0.05 at a time, to the first point drawn below
        // the middle of the message, where the words would meet it if nothing moved them. ToView
        // gives shares of the picture, which Room.Y turns into the units of line.
        var below = Enumerable.Range(0, 200).Select(step => hero + towardsTheCamera * (step * 0.05f))
            .First(point => Camera.Main.ToView(point).Y * said.Canvas!.Room.Y < line.MidY);
        WorldSpaceNotifications.ShowNotification("Nothing on this one", below, NotificationType.Text, 3);
        var words = WorldSpaceNotifications.Instance!.notificationsPoolList.Single(static text => text.Object.IsActive).TextField.Area;
        var screen = words.Object.Parent!.Area();
        Assert.True(MessageRoom.Instance!.IsFree(words.BoxIn(screen), screen));
        // line.Bottom is counted from the edge and AnchoredPosition from the middle, hence the
        // half height taken off: with a height of 720 and a Bottom of 150 the words must lie
        // between -210 and 0.
        Assert.InRange(words.AnchoredPosition.Y, -screen.Height / 2 + line.Bottom, 0);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_came_up_before_a_film_comes_after_it_unless_it_was_being_read(bool isYetToCome)
    {
        if (isYetToCome) game.Click("BagBtn"); // it waits for that
        Hud.AddQuestMessage("A sign.");
        game.Wait(0.4f);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 1).Root.SetActive(true);
        game.Until(static () => CutScene.IsPlaying, 1);
        game.Until(static () => !CutScene.IsPlaying, 3);
        game.Wait(0.5f);
        // Behind the open bag the sign was still waiting, so it is told after the film. Without
        // the bag it was already being read and is dropped.
        Assert.Equal(isYetToCome, Hud.QuestMessageText!.Object.IsActive);
    }
}
