/*
 * Checks how the hero leaves a place: by the use key, by being sent a long way with GoAllTheWayTo,
 * and by stopping short when he should not leave. Several tests give him two seconds to settle,
 * send him to the farthest exit and then put a clerk near his way to see whether he stops, goes on
 * or says something. They follow the state of his movement controller, or wait for the loader to
 * show that a change of place has worked.
 */
namespace Tavrel.Content.Tests.Hero;

/// <summary>One press or click is enough to leave.</summary>
public sealed class WaysOutTests
{
    /// <summary>
    /// Looked up anew on each use, which also lets the static lambdas below ask for him without
    /// capturing anything.
    /// </summary>
    private static PlayerMainCharacterController TheHero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void From_beside_a_hatch_the_use_key_leads_in_as_its_sign_says()
    {
        using var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        // With nothing else to use, the key can only be for the way.
        LocationSettings.Instance!.Interactables.Clear();
        var hatch = World.FindObject("Way down to The Pantry")!;
        // Tries 36 points on a circle of 2.6 units round the hatch, 10 degrees apart, and takes
        // the first where he can stand. First throws if there is none.
        var beside = Enumerable.Range(0, 36).Select(turn => hatch.Position + Vector3.Transform(Vector3.UnitZ * 2.6f, Euler.Of(10 * turn)))
            .First(static place => NavQuery.Nearest(place, 0.2f, out _, keepsClear: true));
        game.PutHero(beside);
        game.Until(static () => TheHero.IsKeyForAWay, 5);
        game.Press(GameKeys.Interact);
        game.Until(static () => LocationLoader.Instance is { IsWorked: true }, 10);
    }

    [Fact]
    public void Whoever_is_struck_down_beside_a_way_out_comes_to_lie_before_it()
    {
        using var game = new Playthrough();
        var road = World.Find<LocationExit>()!;
        List<Collider> volumes = [];
        NavQuery.Nearest(road.Position, 2, out var edge);
        // From the exit towards the hero. The loop below goes this way in steps of 0.1 until the
        // spot is clear of the passage by half a unit.
        var inwards = Euler.Direction(edge, TheHero.Position);
        while (Passage.IsAt(edge, 0.5f, volumes)) edge += 0.1f * inwards;
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(edge, default).Need<EnemyCharacterController>();
        // Keeps him at the edge, and one point of health lets the first blow kill him there.
        clerk.movementController!.Enabled = false;
        clerk.Health = 1;
        // The clerk is now between the hero and the exit, so the blow drives him towards the
        // passage.
        game.PutHero(edge + 1.2f * inwards);
        game.Hold(GameKeys.Attack, () => clerk.IsDead);
        game.Wait(4);
        // Asks for the hips of the body, because it can fall away from where the character stood.
        Assert.False(Passage.IsAt(clerk.Object.GetInChildren<Creature>()!.Joint(Bone.Hips), 0.1f, volumes));
    }

    [Fact]
    public void What_marks_a_way_out_sends_him_there_from_the_other_end_of_the_place()
    {
        using var game = new Playthrough();
        game.Wait(2);
        // The farthest exit, so that the way crosses the place.
        TheHero.GoAllTheWayTo(World.FindAll<LocationExit>().MaxBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!.Position);
        game.Until(static () => LocationLoader.Instance is { IsWorked: true }, 30);
    }

    [Fact]
    public void Whoever_hasnt_asked_to_leave_stops_before_the_way_out()
    {
        using var game = new Playthrough();
        game.Wait(2);
        var exit = World.FindAll<LocationExit>().MinBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!;
        TheHero.GoAllTheWayTo(exit.Before(TheHero.Position)!.Value);
        // He is idle before he sets out, so waiting for Idle alone would be over at once. The
        // start has to be seen first.
        game.Until(static () => TheHero.movementController.State == BaseMovementController.CharacterState.Moving, 1);
        game.Until(static () => TheHero.movementController.State == BaseMovementController.CharacterState.Idle, 20);
        game.Wait(1);
        // Negative parts mean inside along that axis and are set to zero; what is left is the
        // distance to the box. Parts of (-1, -2, 3) give 3.
        Assert.InRange(Vector3.Max(exit.Object.Need<Collider>().Outside(TheHero.Position), default).Length(), 0.5f, 5);
        // From where he has stopped there is no spot before the exit left to send him to.
        Assert.Null(exit.Before(TheHero.Position));
    }

    [Fact]
    public void Nobody_is_sent_into_somebody_who_stands_at_the_mark()
    {
        using var game = new Playthrough();
        game.Wait(2);
        var mark = TheHero.Position + new Vector3(0, 0, -5);
        Npc.Person(TypeCharacter.Juja, mark, 0, Bearing.Kneeling);
        TheHero.GoAllTheWayTo(mark);
        game.Until(static () => TheHero.movementController.State == BaseMovementController.CharacterState.Moving, 1);
        game.Until(static () => TheHero.movementController.State == BaseMovementController.CharacterState.Idle, 5);
        // He may not end on the mark, where the person kneels, but must still come within 2 units
        // of it.
        Assert.InRange(Vector3.Distance(mark, TheHero.Position), 0.8f, 2);
    }

    [Fact]
    public void On_a_long_way_he_stops_for_whoever_notices_him_and_never_goes_on_while_he_is_hunted()
    {
        using var game = new Playthrough();
        game.Wait(2);
        var road = World.FindAll<LocationExit>().MaxBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!.Position;
        var start = TheHero.Position;
        TheHero.GoAllTheWayTo(road);
        game.Wait(1);
        Assert.Equal(BaseMovementController.CharacterState.Moving, TheHero.movementController.State);
        // Put where the hero set out a second ago, and so behind him. Hunting is switched on by
        // hand, without waiting for him to be noticed.
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(start, default).Need<EnemyCharacterController>();
        clerk.movementController!.isHunting = true;
        game.Until(static () => FightWatch.IsHunted, 2);
        game.Wait(0.3f);
        Assert.Equal(BaseMovementController.CharacterState.Idle, TheHero.movementController.State);
        // Looks at each frame for 4 seconds, since a short start between two waits would otherwise
        // go unseen.
        for (float passed = 0; passed < 4; passed += Playthrough.Frame)
        {
            game.Step();
            Assert.NotEqual(BaseMovementController.CharacterState.Moving, TheHero.movementController.State);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Sent_a_long_way_while_he_walks_low_he_gets_up_unless_somebody_is_near(bool isSomebodyNear)
    {
        using var game = new Playthrough();
        game.Wait(2);
        // 11 units behind his back: near enough that he should stay low, although nobody is
        // hunting him.
        if (isSomebodyNear) Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(TheHero.Position - 11 * TheHero.Object.Forward, default);
        game.Press(GameKeys.Sneak);
        game.Until(static () => TheHero.IsSneaking, 1);
        TheHero.GoAllTheWayTo(World.FindAll<LocationExit>().MaxBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!.Position);
        game.Wait(0.5f);
        Assert.Equal(BaseMovementController.CharacterState.Moving, TheHero.movementController.State);
        Assert.Equal(isSomebodyNear, TheHero.IsSneaking);
    }

    [Fact]
    public void On_a_long_way_he_stops_before_somebody_who_would_notice_him_until_he_is_sent_on()
    {
        using var game = new Playthrough();
        game.Wait(2);
        var road = World.FindAll<LocationExit>().MaxBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!.Position;
        TheHero.GoAllTheWayTo(road);
        game.Wait(0.5f);
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!
            .Copy(TheHero.Position + 13 * Euler.Direction(TheHero.Position, TheHero.navAgent.NextTurn(3)!.Value), default).Need<EnemyCharacterController>();
        game.Until(static () => TheHero.movementController.State == BaseMovementController.CharacterState.Idle, 4);
        Assert.False(clerk.movementController!.isHunting);
        // He has to stop at least one unit outside the range in which the clerk searches, and must
        // have come no farther from him than 13.
        Assert.InRange(Vector3.Distance(clerk.Position, TheHero.Position), clerk.movementController.SearchRange + 1, 13);
        game.Wait(2.5f);
        Assert.Equal(BaseMovementController.CharacterState.Idle, TheHero.movementController.State);
        // The same order a second time is the player's decision, and it has to overrule the stop.
        TheHero.GoAllTheWayTo(road);
        game.Wait(0.5f);
        Assert.Equal(BaseMovementController.CharacterState.Moving, TheHero.movementController.State);
    }

    [Fact]
    public void After_a_fight_he_stays_where_the_player_has_left_him()
    {
        using var game = new Playthrough();
        var clerk = SetOutWithAClerkBehind(game);
        clerk.Health = 1;
        clerk.movementController!.isHunting = true;
        game.Until(static () => FightWatch.IsHunted, 2);
        game.Hold(GameKeys.Attack, () => clerk.IsDead);
        // Lets the last blow end before his place is taken. A walk that took itself up again would
        // show in the 6 seconds after it.
        game.Wait(1);
        var place = TheHero.Position;
        game.Wait(6);
        Assert.InRange(Vector3.Distance(place, TheHero.Position), 0, 0.1f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_is_attacked_on_the_way_says_that_he_has_left_it(bool isThrownDown)
    {
        using var game = new Playthrough();
        var clerk = SetOutWithAClerkBehind(game);
        // Thrown down before the hunt begins, he must still give the message.
        if (isThrownDown) TheHero.ApplyForce(TheHero.Object.Forward, 100);
        clerk.movementController!.isHunting = true;
        game.Until(static () => Says("Fight/Hunted"), 2);

        // The line must be showing as well as have the right text, so a text left over on a hidden
        // line doesn't count.
        static bool Says(string term) => Status.Instance!.QuestMessageText is { IsActive: true } line && line.News.Text == Translations.Format(term);
    }

    [Fact]
    public void Whoever_goes_back_in_from_the_map_comes_by_the_road_that_he_took()
    {
        using var game = new Playthrough("LevelJungleEasy");
        // Kept as positions, because they are compared after the place has been left and entered
        // again.
        var roads = World.FindAll<LocationExit>().FindAll(static way => way.ExitName.Length > 0).ConvertAll(static way => way.Position);
        Assert.Equal(2, roads.Count);
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(LocationNameKey.Forest);
        foreach (var road in roads)
        {
            game.SendEnemiesHome();
            // Standing on the road is enough to bring him to the map; he then goes in again, and
            // the nearest road must be the one he took.
            game.PutHero(road);
            game.Arrive("MapScene");
            game.GoIn(Atlas.Entry(SceneName.LevelJungleEasy).name, "LevelJungleEasy", static () => { });
            Assert.Equal(road, roads.MinBy(static other => Vector3.Distance(other, TheHero.Position)));
        }
    }

    [Fact]
    public void From_anywhere_at_home_the_way_out_is_nearly_straight()
    {
        using var game = new Playthrough();
        // One path object serves for all the searches; its length is read before the next one
        // fills it.
        var way = new NavPath();
        Assert.True(NavQuery.Nearest(World.Find<LocationExit>()!.Position, 1, out var exit));
        // A grid of 4 units. Points off the walkable ground or without a way to the exit are
        // passed over, and the rest may need at most 8 units more than the straight line.
        for (int x = -40; x < 4; x += 4) // who is farther west has walked past it
            for (int z = -20; z < 60; z += 4)
                if (NavQuery.Nearest(new(x, 0, z), 0.5f, out var from) && NavQuery.Find(exit, from, way))
                    Assert.True(way.Length < Vector3.Distance(exit, from) + 8, $"from {from:0}: {way.Length:0} m");
    }

    /// <summary>
    /// Sends the hero off to the farthest exit and returns a clerk 4 units behind him. The clerk
    /// isn't set hunting here: the caller does that, after any other preparation.
    /// </summary>
    private static EnemyCharacterController SetOutWithAClerkBehind(Playthrough game)
    {
        game.Wait(2);
        TheHero.GoAllTheWayTo(World.FindAll<LocationExit>().MaxBy(static exit => Vector3.Distance(exit.Position, TheHero.Position))!.Position);
        game.Wait(1);
        return Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(TheHero.Position - 4 * TheHero.Object.Forward, default)
            .Need<EnemyCharacterController>();
    }
}
