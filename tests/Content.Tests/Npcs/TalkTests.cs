/*
 * Plays conversations through and checks who answers, where people stand, what the camera shows
 * and which messages are sent. The constructor subscribes to the four talk messages, and what
 * arrives gathers in Heard, which tests compare by count, order or text. A talk is started with
 * Use on a person or by showing an alert directly, and is read to its end by ReadOn or HearOut.
 * Positions and views settle over game time, so a wait comes before most measurements. Later tests
 * cover quest people who run, patrol, die and are found again after a restart.
 */
using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.Npcs;

public sealed class TalkTests : OnStage
{
    /// <summary>
    /// The messages in the order in which a talk sends them. The list serves both as subscription
    /// and as expectation, so the spelling has to match what the game sends.
    /// </summary>
    private static readonly string[] talk = ["StartInteraction", "PostStartInteraction", "StopInteraction", "InteractionHasBeenStoped"];

    /// <summary>
    /// xUnit makes a new instance for each case, so the subscription is in place before a test body
    /// runs.
    /// </summary>
    public TalkTests() => Listen(talk);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_who_is_spoken_to_answers_and_he_is_free_again_whether_or_not_anything_is_said(bool isAnswered)
    {
        Use(Person("Adventurer"));
        // Two of the four messages open the talk; the other two come when it ends.
        game.Until(() => Heard.Count == 2, 1);
        Assert.False(Person("Adventurer").CanInteract);
        if (isAnswered)
        {
            QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
            game.Wait(4);
            // An open window has to hold the talk: after 4 s the closing messages still haven't
            // come.
            Assert.Equal(2, Heard.Count);
            ReadOn();
        }
        game.Until(() => Person("Adventurer").CanInteract, 4);
        // She is found by her object's name, Adventurer, but the messages call her Jill. Each has
        // the form message:quest:Jill.
        Assert.Equal(talk.Select(message => $"{message}:{QuestID}:Jill"), Heard);
    }

    [Fact]
    public void Whoever_is_attacked_on_his_way_to_somebody_is_held_up_until_he_presses_again()
    {
        var attention = QuestAlertUI.Instance!.Attention;
        Use(Person("Adventurer"));
        Assert.False(attention.IsHeldUp);
        Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), Hero.Position.X + 3, Hero.Position.Z, 270, "Walker");
        game.Until(() => Hero.IsPressed, 5);
        // Gives the attention one more step to notice that the hero is pressed.
        game.Step();
        Assert.True(attention.IsHeldUp);
        game.Press(GameKeys.Interact);
        Assert.False(attention.IsHeldUp);
    }

    /// <summary>
    /// He is seated facing 30 degrees, so the hero stands at 85 or at -25 degrees, off to one side
    /// of where his body points.
    /// </summary>
    [Theory]
    [InlineData(55)]
    [InlineData(-55)]
    public void Whoever_sits_looks_the_hero_in_the_face(float aside)
    {
        var sitting = Npc.Person(TypeCharacter.Rick, new(20, 0, -16), turn: 30, Bearing.Seated);
        game.PutHero(sitting.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(30 + aside)) * 1.6f);
        game.Wait(2);
        var body = sitting.Need<Creature>();
        // The direction of his face: a point one unit in front of the head joint in the resting
        // skeleton, carried along by the posed head, minus the joint itself.
        var nose = body.Point(Bone.Head, body.Model!.Skeleton.Joints[(int)Bone.Head] + Vector3.UnitZ) - body.Joint(Bone.Head);
        Assert.InRange(Euler.Between(Euler.Yaw(nose), Euler.Yaw(Hero.Position - sitting.Position)), -20, 20);
        // Keeps the face roughly level. For a vector of length 1 the limits are about 17 degrees
        // down and 30 degrees up.
        Assert.InRange(nose.Y, -0.3f, 0.5f);
    }

    [Fact]
    public void Whoever_has_the_word_speaks_with_his_hands_and_the_other_listens()
    {
        game.PutHero(Person("Adventurer").Position - 1.3f * Vector3.UnitZ);
        QuestAlertUI.Instance!.ExpectAnswer();
        // Two pages, the first spoken by her and the second by him, so that the roles change with
        // a single Next.
        QuestAlertUI.Instance.ShowAlert("", [new BodyContent("<Adventurer>The ferry is late."), new BodyContent("<Hero>It sank.")]);
        game.Until(() => QuestWindows.IsAnyVisible, 4);
        game.Wait(1); // he steps beside her
        var (hers, his) = Moved();
        Assert.InRange(hers, 0.25f, 3);
        Assert.InRange(his, 0, 0.15f);
        QuestAlertUI.Instance.Next();
        // Gives the first speaker's hands time to come to rest before the second measurement.
        game.Wait(0.6f);
        (hers, his) = Moved();
        Assert.InRange(his, 0.25f, 3);
        Assert.InRange(hers, 0, 0.15f);

        (float Hers, float His) Moved()
        {
            float hers = 0, his = 0;
            Vector3 herHand = HandOf(Person("Adventurer").Object), hisHand = HandOf(Hero.Object);
            // Watches for 2 s and keeps the greatest distance from the starting pose, since a
            // gesture may be back where it began at the end.
            for (int i = 0; i < 20; i++)
            {
                game.Wait(0.1f);
                hers = MathF.Max(hers, Vector3.Distance(HandOf(Person("Adventurer").Object), herHand));
                his = MathF.Max(his, Vector3.Distance(HandOf(Hero.Object), hisHand));
            }
            return (hers, his);
        }
        // Adds up both hand joints, so a movement of either hand counts. A step of the whole body
        // would count twice, which is why people must have taken their places first.
        static Vector3 HandOf(SceneObject person) => person.Need<Creature>().Joint(Bone.HandR) + person.Need<Creature>().Joint(Bone.HandL);
    }

    [Fact]
    public void The_view_waits_a_moment_for_one_thing_more_unless_the_hero_walks_on()
    {
        game.PutHero(Person("Adventurer").Position - 2 * Vector3.UnitZ);
        game.Wait(3);
        // Standing still comes first, because walking on takes him away from where he was placed.
        foreach (bool walksOn in (bool[])[false, true])
        {
            Say(3);
            // HearOut doesn't wait for a window to open, so it has to be there by now.
            game.Wait(4);
            HearOut();
            float near = Camera.Main!.FieldOfView;
            if (walksOn) game.Do("hold S 0.5");
            else game.Wait(0.5f);
            // Half a second after the last page the view may have changed only if he walked; 3 s
            // later it has to have drawn back in both cases.
            Assert.Equal(walksOn, MathF.Abs(Camera.Main.FieldOfView - near) > 0.1f);
            game.Wait(3);
            Assert.NotEqual(near, Camera.Main.FieldOfView);
        }
    }

    /// <summary>
    /// Adventurer stands in the scene and brings the view closer. Rick isn't beside the hero, so
    /// his line counts as a call and the lens keeps its width.
    /// </summary>
    [Theory]
    [InlineData("Adventurer", true)]
    [InlineData("Rick", false)]
    public void Whoever_is_there_and_speaks_is_seen_from_near_by_and_a_call_leaves_the_view_as_it_is(string speaker, bool isNear)
    {
        game.PutHero(Person("Adventurer").Position - 1.4f * Vector3.UnitZ);
        game.Wait(6);
        float away = Camera.Main!.FieldOfView;
        QuestAlertUI.Instance!.ShowAlert($"<{speaker}>The ferry is late.");
        game.Until(() => QuestWindows.IsAnyVisible, 4);
        game.Wait(2);
        Assert.Equal(isNear, Camera.Main.FieldOfView < away - 5);
    }

    private static void Say(int pages) =>
        QuestAlertUI.Instance!.ShowAlert("", [.. Enumerable.Range(1, pages).Select(page => new BodyContent("SmallTalk/Adventurer_" + page))]);

    /// <summary>
    /// The condition itself presses the key each time it is asked, until no window is left. With no
    /// window open it returns at once.
    /// </summary>
    private void HearOut() => game.Until(() =>
    {
        if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        return !QuestWindows.IsAnyVisible;
    }, 5);

    /// <summary>
    /// One start is too far off and one too near; both have to end within the same range.
    /// </summary>
    [Theory]
    [InlineData(2.4f)]
    [InlineData(0.4f)]
    public void Whoever_talks_stands_at_arms_length_and_not_in_a_bystander(float apart)
    {
        var jill = Person("Adventurer");
        // About 1.33 m from Jill and on the hero's side, which is just where he would otherwise
        // stand to talk.
        var bystander = Npc.Person(TypeCharacter.Juja, jill.Position + new Vector3(0.3f, 0, -1.3f), turn: 0, Bearing.Standing);
        game.PutHero(jill.Position - apart * Vector3.UnitZ);
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Until(() => QuestWindows.IsAnyVisible, 4);
        game.Wait(1);
        Assert.InRange(Vector3.Distance(Hero.Position, jill.Position), TalkStance.TooNear - 0.01f, 1.7f);
        Assert.InRange(Vector3.Distance(Hero.Position, bystander.Position), 0.8f, 3);
    }

    [Fact]
    public void The_hero_stands_still_while_somebody_talks_to_him()
    {
        game.PutHero(Person("Adventurer").Position - 1.5f * Vector3.UnitZ);
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Until(() => QuestWindows.IsTalk, 4);
        game.Wait(0.5f);
        // Reports the end of the idle clip twelve times over 3.6 s; none of the reports may set
        // off another motion during the talk.
        for (int i = 0; i < 12; i++)
        {
            Hero.IdleCompleted();
            game.Wait(0.3f);
            Assert.Equal("Idle", Hero.animator.StateName);
        }
    }

    [Fact]
    public void Whoever_is_spoken_to_from_behind_shows_his_face_to_the_player()
    {
        var jill = Person("Adventurer");
        // He stands on her far side as the camera sees it, so if she simply faced him she would
        // turn her back to the player.
        game.PutHero(jill.Position + 1.4f * Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y)));
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Until(() => QuestWindows.IsAnyVisible, 4);
        game.Wait(2);
        // Height is taken out so that only the direction on the ground counts. A product of at
        // least 0.3 allows her to be turned up to about 72 degrees away.
        var toThePlayer = Vector3.Normalize((Camera.Main!.Position - jill.Position) with { Y = 0 });
        Assert.InRange(Vector3.Dot(jill.Object.Forward, toThePlayer), 0.3f, 1);
        Assert.Equal("Idle", Hero.animator.StateName);
    }

    [Fact]
    public void Whoever_is_spoken_to_from_the_players_side_isnt_hidden_by_the_hero()
    {
        var jill = Person("Adventurer");
        var view = Euler.Of(CameraController.Instance!.Rotation.Y);
        // Here he stands between camera and speaker, exactly in line with her.
        game.PutHero(jill.Position - 1.4f * Vector3.Transform(Vector3.UnitZ, view));
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Until(() => QuestWindows.IsAnyVisible, 4);
        game.Wait(2);
        // Measures how far apart they are across the picture, along the view's right-hand axis. It
        // was 0 at the start, so he must have stepped aside.
        Assert.InRange(MathF.Abs(Vector3.Dot(Hero.Position - jill.Position, Vector3.Transform(Vector3.UnitX, view))), 0.8f, 1.6f);
        Assert.Equal("Idle", Hero.animator.StateName);
    }

    [Fact]
    public void A_film_leaves_the_hero_beside_people_and_not_within_them()
    {
        var sleeper = Npc.Person(TypeCharacter.Juja, new(20, 0, -16), turn: 0, Bearing.Lying);
        // With the obstacle off, it can't be what pushes him out; the film has to place him beside
        // the sleeper.
        sleeper.Need<NavObstacle>().Enabled = false;
        var middle = sleeper.Need<Creature>().Joint(Bone.Hips) with { Y = 0 };
        game.PutHero(middle);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 2).Root.SetActive(true);
        game.Wait(0.3f);
        Assert.InRange(Vector3.Distance(Hero.Position, middle), 0.75f, 3);
    }

    [Fact]
    public void After_a_film_of_somewhere_else_the_hero_is_seen_as_soon_as_he_hears_the_keys()
    {
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 2).Look(0, Hero.Position + 30 * Vector3.UnitX).Root.SetActive(true);
        game.Until(() => CutScene.IsPlaying, 1);
        game.Until(() => !CutScene.IsPlaying, 3);
        // One step is all the camera gets: a slow glide back over the 30 m would leave him outside
        // the middle of the picture.
        game.Step();
        var seen = Camera.Main!.ToView(Hero.Position + Vector3.UnitY);
        Assert.InRange(seen.X, 0.4f, 0.6f);
        Assert.InRange(seen.Y, 0.3f, 0.7f);
    }

    /// <summary>
    /// The first shape is tall and thin like a lamp, the second low and wide like a stool.
    /// </summary>
    [Theory]
    [InlineData(1.6f, 0.1f), InlineData(0.5f, 0.4f)]
    public void Nobody_talks_with_a_lamp_or_a_stool_in_his_legs(float height, float width)
    {
        var thing = new SceneObject("Thing") { Position = Person("Adventurer").Position + new Vector3(0, 0, -1.6f) };
        // The box is centred at half its height, so it stands on the ground: 1.6 m tall means a
        // centre at 0.8 m.
        thing.Add<Prop>(prop => prop.Model = new(() => new MeshKit().Box(new(0, height / 2, 0), new(width, height, width))) { Solid = new(width, height, width) });
        game.PutHero(thing.Position);
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Wait(2);
        Assert.InRange(Vector3.Distance(Hero.Position, thing.Position), 0.25f, 1.5f);
    }

    [Fact]
    public void A_click_on_somebody_across_the_place_leads_to_him()
    {
        var jill = Person("Adventurer");
        game.PutHero(jill.Position - new Vector3(0, 0, 14));
        // The camera has to have caught up with him, or the point on the screen worked out next
        // would be out of date.
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(jill.Position + Vector3.UnitY));
        game.Press(Key.MouseLeft);
        // The first message heard shows that he has arrived and the talk has begun.
        game.Until(() => Heard.Count > 0, 10);
    }

    [Fact]
    public void Whoever_has_spoken_of_a_task_adds_no_small_talk()
    {
        Use(Person("Juja"));
        // These lines are shown within the talk that Use has started, so they count as what she
        // had to say. After them no further window may open.
        QuestHelper.ShowAllert("SmallTalk/Adventurer_1");
        game.Until(() => QuestWindows.IsAnyVisible, 2);
        ReadOn();
        game.Wait(3);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void A_phone_box_answers_each_time_and_hangs_up_after_the_last_word()
    {
        var box = new SceneObject("Box") { Position = new(20, 0, -16) };
        box.Answers("Toll", TypeCharacter.Brannoc, lines: 3);
        for (int call = 0; call < 2; call++)
        {
            Use(box.Need<InteractionObject>());
            // While no call is open the lookup gives null and the comparison is false, so the wait
            // simply goes on.
            game.Until(() => World.Find<TypewriterEffectRegular>()?.messageNPC.Text == "Lull Light. Wind at the bridge: yes.", 5);
            // Five presses for three lines: those left over must neither reopen the call nor hold
            // the hero.
            for (int press = 0; press < 5; press++) game.Press(Key.Space);
            Assert.Null(World.Find<TypewriterEffectRegular>());
            Assert.True(Hero.TakesOrders);
            game.Wait(0.5f); // a tap too many doesn't ring again
        }
    }

    [Fact]
    public void A_line_gives_its_quests_one_after_the_other_with_small_talk_in_between()
    {
        foreach (string id in (string[])["First", "Second"]) TestQuests.Define(id);
        // The second quest has a delay of 600, which leaves a gap between the two for small talk.
        NPC_QuestController.questDatabases.Add(new("Songs", new("First"), new("Second", 600, 600)));
        Person("Juja").Object.Need<NPC_QuestObject>().questLineName = "Songs";

        Use(Person("Juja"));
        game.Until(() => Heard.Contains("PostStartInteraction:First:Juja"), 2);
        Assert.False(CameraController.Instance!.isFollowTarget);
        // Ends the first quest; the next message then asks the line for its following one, which
        // still has to wait.
        Send("First");
        Send("LaunchQuestEssance:Songs");
        game.Until(() => Person("Juja").CanInteract && CameraController.Instance.isFollowTarget, 5);

        game.Wait(0.3f); // until her name can be read again
        foreach (var other in World.FindAll<InteractionObject>().Where(other => other != Person("Juja"))) other.CanInteract = false; // all news comes first
        Use(Person("Juja"));
        ReadOn();
        // The talk just read was small talk: the delay hasn't passed, so the second quest isn't in
        // the journal.
        Assert.Null(TestQuests.Journal.FindQuest("Second"));
        game.Until(() => CameraController.Instance.isFollowTarget, 2);
        // One more than the delay of 600, so the next talk has to bring the second quest.
        game.Date.Pass(601);
        Use(Person("Juja"));
        game.Until(() => Heard.Contains("StartInteraction:Second:Juja"), 2);
    }

    [Fact]
    public void The_camera_comes_near_although_the_game_stands_still_and_looks_over_walls()
    {
        var camera = CameraController.Instance!;
        float pitch = camera.TalkLens!.Value.Pitch;
        // At a hundredth of the normal speed a camera that moved by game time would hardly get
        // anywhere in the wait below.
        GameTime.Scale = 0.01f;
        camera.SetDialogueMode(Hero.Position, 0.5f);
        game.Wait(1);
        Assert.Equal(pitch, camera.Object.Angles.X, 1f);

        // A wall 2.5 m high, turned square to the view and close to the hero, to stand in the
        // camera's way.
        var before = new SceneObject("Wall") { Position = Hero.Position + new Vector3(1, 0, -1), Rotation = Euler.Of(camera.Rotation.Y) };
        before.Block(new(6, 2.5f, 0.3f), new(0, 1.25f, 0));
        game.Wait(0.1f);
        camera.SetDialogueMode(Hero.Position, 0.5f);
        game.Wait(1);
        // More than 10 degrees steeper than the usual talk view, so it looks down over the wall.
        Assert.True(camera.Object.Angles.X > pitch + 10);
    }

    [Fact]
    public void The_camera_steps_aside_where_the_hero_would_hide_who_speaks()
    {
        var camera = CameraController.Instance!;
        // Straight behind the hero as the camera sees it. Without a step aside the two would be 0
        // m apart across the picture.
        var behind = Hero.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(camera.Rotation.Y)) * 1.8f;
        camera.SetDialogueMode(behind, 0.5f);
        game.Wait(1);
        Assert.InRange(MathF.Abs(Vector3.Dot(behind - Hero.Position, Vector3.Transform(Vector3.UnitX, camera.Object.Rotation))), 0.7f, 1.8f);
    }

    [Fact]
    public void Both_heads_are_in_the_free_part_of_the_picture_from_wherever_he_is_spoken_to()
    {
        var rig = CameraController.Instance!;
        var eye = rig.mainCamera!;
        foreach (float away in (float[])[1.3f, 4, 9, 15.5f])
            for (int turn = 0; turn < 360; turn += 45)
            {
                // The division is between whole numbers: 0 below 180 degrees and 1 from there on.
                // Half of the speakers thus stand 1 m higher than the hero.
                var speaker = Hero.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * away + Vector3.UnitY * (turn / 180);
                var lens = rig.TalkLensFor(Hero.Position, speaker)!.Value;
                // The lens is put on the camera by hand, so the calculation is tested without
                // waiting for a movement.
                eye.Object.Position = Hero.Position + lens.Offset(rig.Rotation.Y);
                eye.Object.Rotation = lens.Direction(rig.Rotation.Y);
                eye.FieldOfView = lens.FieldOfView;
                foreach (var person in (Vector3[])[Hero.Position, speaker])
                {
                    var head = eye.ToView(person + Vector3.UnitY * 2);
                    Assert.True(head is { X: > 0.33f and < 0.76f, Y: > 0.35f and < 0.96f }, $"{away} m off at {turn} degrees it is at {head}.");
                }
            }
    }

    [Fact]
    public void Whoever_has_come_too_near_steps_back_and_faces_who_speaks()
    {
        var juja = Person("Juja").Object;
        game.PutHero(juja.Position + new Vector3(0.7f, 0, 0));
        QuestAlertUI.Instance!.ShowAlert("<Juja>Three.");
        game.Until(() => QuestWindows.IsAnyVisible, 2);
        game.Wait(1);
        var way = (juja.Position - Hero.Position) with { Y = 0 };
        Assert.InRange(way.Length(), TalkStance.TooNear - 0.01f, 1.7f);
        // Up to 46 degrees off is allowed, as he doesn't have to face her squarely.
        Assert.InRange(MathF.Abs(Euler.Between(Hero.Object.Yaw, Euler.Yaw(way))), 0, 46); // his chest opens to the player
    }

    [Fact]
    public void Whoever_a_script_leads_past_the_hero_goes_round_him()
    {
        game.PutHero(new(-24, 0, -26));
        var walker = Npc.Person(TypeCharacter.Lisa, Hero.Position - new Vector3(0, 0, 2), 0);
        // Without the obstacle, nothing but the rule under test keeps the two apart.
        walker.Need<NavObstacle>().Enabled = false;
        float nearest = 2;
        // Leads her in steps of 0.1 m every 0.05 s, about 2 m/s, on a line straight through the
        // hero. The distance is read after the wait, when she has been able to give way.
        for (float way = -1.9f; way < 2; way += 0.1f)
        {
            walker.Position = Hero.Position + new Vector3(0, 0, way);
            game.Wait(0.05f);
            nearest = MathF.Min(nearest, Vector3.Distance(walker.Position, Hero.Position));
        }
        // The lower limit keeps her out of him; the upper one shows that she really came close and
        // didn't make a wide detour.
        Assert.InRange(nearest, 0.8f, 0.9f);
    }

    /// <summary>
    /// Juja stands beside the hero; Brannoc has no body in the scene, so his voice has to come by
    /// radio.
    /// </summary>
    [Theory]
    [InlineData("Juja", false)]
    [InlineData("Brannoc", true)]
    public void Whoever_is_not_in_the_place_is_heard_on_the_radio(string who, bool isByRadio)
    {
        game.PutHero(Person("Juja").Position + new Vector3(1.5f, 0, 0));
        QuestAlertUI.Instance!.ShowAlert($"<{who}>Three.");
        game.Until(() => QuestWindows.IsAnyVisible, 2);
        Assert.Equal(isByRadio, QuestAlertUI.Instance.IsByRadio);
    }

    [Fact]
    public void One_of_the_guards_is_heard_where_he_stands()
    {
        var guard = Bestiary.Place(Bestiary.Key(Breed.Guard, Tier.T4), Hero.Position.X + 2, Hero.Position.Z, 0, "Test guard");
        // With no search range he doesn't notice the hero, and no fight disturbs the talk.
        guard.Need<EnemyMovementController>().SearchRange = 0;
        game.Step();
        // The line names a kind of fighter and not the object, which is called Test guard: the
        // speaker has to be found by what he is.
        QuestAlertUI.Instance!.ShowAlert("<AGRFighter>Members only.");
        game.Until(() => QuestWindows.IsAnyVisible, 2);
        Assert.False(QuestAlertUI.Instance.IsByRadio);
    }

    [Fact]
    public void Somebody_of_a_quest_is_only_there_while_it_is_active_and_stays_blocked_after_a_talk()
    {
        SceneObject[] people =
        [
            Npc.Person(TypeCharacter.Tolik, new(10, 0, -12)).TalksDuring("Tolik", QuestID),
            Npc.Person(TypeCharacter.Jack, new(14, 0, -12)).TalksDuring("Jack", "Over"),
            Npc.Person(TypeCharacter.Billy, new(18, 0, -12)).Walks("Billy", "Over"),
        ];
        game.Wait(0.2f);
        // The quest Over isn't active, so the two who belong to it are destroyed and compare equal
        // to null.
        Assert.Equal([true, false, false], people.Select(person => person != null));

        Use(Person("Tolik"));
        // The block arrives while the talk is still on. Its end would normally set him free, as
        // the first test shows, but must not lift the block.
        Send("NPC_BLOCK_INTERACTION:Tolik");
        Send("NPC_UNBLOCK_INTERACTION:Jack");
        game.Until(() => Heard.Count == 4, 5);
        Assert.False(Person("Tolik").CanInteract);
    }

    [Fact]
    public void A_quest_npc_runs_reports_once_is_remembered_lies_down_patrols_and_dies()
    {
        Listen("MOVEMENT_REACH_POINT");
        Send("MOVEMENT_RUN_TO_POINT:Johnny:Far point");
        // Addressed to somebody else, so Johnny has to run on.
        Send("MOVEMENT_STOP:Jill");
        game.Until(() => Body.StateName == "Run", 1);
        game.Wait(5);
        // The 5 s leave room for a second report; the list must still hold exactly one.
        Assert.Equal(["MOVEMENT_REACH_POINT:Johnny:Far point"], Heard);
        Send("SAVE_NPC_DATA:Johnny");
        game.Restart();
        // He is found near the far point, at a depth of about -14, and not where he first stood.
        Assert.InRange(Person("Johnny").Position.Z, -14.6f, -13.4f);

        Send("LYING:Johnny:1");
        game.Until(() => Body.StateName == "LieDown", 1);
        Send("LYING:Johnny:0");
        Quest_NpcController.SetPatrolPointsExecuteAction("", "Johnny", true, ["Target"]);
        game.Until(() => Person("Johnny").Position.X > 0, 60);
        Send("DIE_NPC:Johnny:2");
        game.Wait(2.5f);
        Assert.Equal("Die", Body.StateName);
        Assert.False(Person("Johnny").CanInteract);
    }

    [Fact]
    public void A_quest_character_joins_at_a_touch_fights_and_is_found_dead_with_her_things()
    {
        var marina = World.Find<QuestCharacterController>()!;
        // A single thing is put in her box, to be found again among her loot at the end.
        marina.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);
        game.PutHero(marina.Position + Vector3.UnitX);
        game.WalkTo(new(-14, 0, -20));
        game.Until(() => Vector3.Distance(marina.Position, Hero.Position) < 2.5f, 4);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Rat))!.Copy(Hero.Position + Vector3.UnitX).Need<EnemyCharacterController>();
        game.Until(() => foe.IsDead, 15);

        marina.Die();
        game.Restart();
        // She has to be looked up again after the restart, inactive objects included, since the
        // old reference belongs to the scene before it.
        marina = World.Find<QuestCharacterController>(inactiveToo: true)!;
        Assert.True(marina.IsDead);
        Assert.True(marina.LootContainer!.IsActive);
        Assert.True(marina.Position.Z < -15);
        Assert.Single(marina.GetLootItems());
    }

    [Fact]
    public void The_hero_says_what_fits_and_nothing_twice()
    {
        // Picks until nothing is left. The loop ends because a line that was given isn't offered
        // again; the Distinct count confirms it.
        List<string> said = [];
        while (HeroRemarks.Pick(HeroRemarks.Kill, "Giant rat", "Rat", "Animal") is { } line) said.Add(line);
        Assert.True(said.Count > 2);
        Assert.Equal(said.Count, said.Distinct().Count());
        Assert.True(said.TrueForAll(line => line.Contains("_Rat_")));
        Assert.NotNull(HeroRemarks.OfBox(isEmpty: false, "Crate"));
        Assert.Null(HeroRemarks.OfBox(isEmpty: true, "Crate"));
    }

    private static Animator Body => Person("Johnny").Object.Need<Animator>();

    /// <summary>
    /// Looks the person up afresh on each call, so it also works after a restart. It expects
    /// somebody of that name to be in the scene.
    /// </summary>
    private static NPC_InteractionObject Person(string name) => World.FindObject(name)!.Need<NPC_InteractionObject>();

    /// <summary>
    /// Waits for a window and presses on until it closes. A talk still open after nine rounds fails
    /// the test instead of looping on.
    /// </summary>
    private void ReadOn()
    {
        game.Until(() => QuestWindows.IsAnyVisible, 3);
        for (int presses = 0; QuestWindows.IsAnyVisible; presses++)
        {
            Assert.True(presses < 9);
            game.Wait(0.5f);
            // The window may have closed during the wait, and a press would then start something
            // new with whoever stands near.
            if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
            game.Wait(0.7f);
        }
    }
}
