/*
 * Plays through the bunker: its shut doors, first film, laser beams, moving archive cabinets,
 * locked rooms and gun turrets. Each test starts the scene anew, and those that need quiet send
 * the enemies home before they place the hero. Navigation queries tell whether a way is open,
 * before and after the step that should change it. The coordinates are those of the scene, so
 * moving a wall, row or gun there means changing them here.
 */
using Tavrel.Content.Tests.Gathering;

namespace Tavrel.Content.Tests.Places;

public sealed class BunkerNineTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    /// <summary>Two of the three ways in are shut, each by a door that says so.</summary>
    [Fact]
    public void Each_shut_door_holds_and_can_be_read()
    {
        // Marks the place as seen already, so that its film doesn't get in the way.
        using var game = new Playthrough(nameof(SceneName.Military_bunker), prepare: () => PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Military_bunker), true));
        game.SendEnemiesHome();
        var hero = PlayerMainCharacterController.Instance!;
        var doors = World.FindAll<SimpleInteractionObject>().FindAll(static thing => thing.ObjectName == "Thing/ShutMouth");
        Assert.Equal(2, doors.Count);
        foreach (var door in doors)
        {
            // The hero stands 1.2 before the door and the point asked about lies 2 behind it, so
            // the line between them has to be cut by the door. It must also become his interaction
            // target without a key pressed.
            game.PutHero(door.Position - Vector3.UnitZ * 1.2f);
            Assert.False(NavQuery.IsClear(hero.Position, door.Position + Vector3.UnitZ * 2, out _, hero.navAgent.Areas));
            game.Until(() => hero.interactionTarget == door.Object, 3, $"{door.Position} reach {hero.interactionTarget?.Name}");
        }
    }

    [Fact]
    public void Nobody_speaks_before_the_place_has_been_shown()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        // The alert is asked for before the film has begun. Whichever shows first ends the wait,
        // and that must be the film; the words follow when it is over.
        QuestAlertUI.Instance!.ShowAlert("There's a cable.");
        game.Until(() => CutScene.IsPlaying || QuestWindows.IsAnyVisible, 5);
        Assert.True(CutScene.IsPlaying);
        game.Until(() => QuestWindows.IsAnyVisible, 20);
        Assert.False(CutScene.IsPlaying);
    }

    [Fact]
    public void A_film_waits_until_the_map_is_closed()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.Until(() => LocationLoader.Instance is not { IsShown: true }, 5);
        World.Find<BigMapController>()!.BigMapShow();
        // Longer than the film would need to start with the map closed. Once Escape closes the
        // map, it has to begin.
        game.Wait(5);
        Assert.False(CutScene.IsPlaying);
        Assert.True(World.Find<BigMapController>()!.fullMap.IsActive);

        game.Press(Key.Escape);
        game.Until(() => CutScene.IsPlaying, 3);
    }

    [Fact]
    public void A_key_held_in_the_dark_before_a_film_does_not_skip_it()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.Until(() => CutScene.IsPlaying, 5);
        // The scene's own film must be over, or the checks below would see that one.
        game.Until(() => !CutScene.IsPlaying, 20);
        // Built switched off, so that its time starts with SetActive. The picture begins to appear
        // after 2 seconds: the key held at 1.2 falls in the dark and is ignored, while the one
        // after 2.5 more comes when there is something to see and ends the film.
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 9).FadeIn(2, after: 2).Root.SetActive(true);
        game.Wait(1.2f);
        game.HoldToSkip(Key.E);
        Assert.True(CutScene.IsPlaying);
        game.Wait(2.5f);
        game.HoldToSkip(Key.E);
        Assert.False(CutScene.IsPlaying);
    }

    [Fact]
    public void The_beams_behind_the_herbs_wake_when_the_hero_comes_and_strike_only_while_shown()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        game.PutHero(new(-17, 0, 2));
        // At x = -17 the beams are still asleep and can't be found; six further on they must wake
        // within a second.
        Assert.Null(World.Find<LazerHandler>());
        game.PutHero(new(-23, 0, 2));
        game.Until(() => World.Find<LazerHandler>() != null, 1);

        var laser = World.Find<LazerHandler>()!;
        laser.LazerReset();
        laser.LazerShow();
        game.Wait(7);
        Assert.True(laser.isShown);
        laser.LazerReset();
        // Waits for the beams to go out, so that the hero can be put among them unhurt. His health
        // must stay at 100 for a second, and he may die only when they are shown again.
        game.Until(() => !laser.isShown, 7);
        game.PutHero(laser.Position);
        game.Wait(1);
        Assert.Equal(100, GameManager.Instance!.HP);
        game.Until(() => Hero.IsDead, 4);
        Assert.True(laser.isShown);
    }

    /// <summary>
    /// Row 3 is turned twice. The first time a clerk stands in the aisle, is hurt but lives, and
    /// the aisle is open again afterwards; the second time he is dead and it closes for good.
    /// </summary>
    [Fact]
    public void A_wheel_closes_its_aisle_on_whoever_is_in_it_and_all_six_show_the_cabinet_that_does_not_exist()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        game.PutHero(new(0, 0, 7));
        SceneObject Row(int number) => World.FindObject($"Cabinets {number}")!;
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Clerk))!.Copy(new(2, 0, -8.4f), Quaternion.Identity)
            .Need<EnemyCharacterController>();
        game.Wait(0.2f);
        // Measured before anything moves, so the difference below covers both turns and yet comes
        // to a single shift of about 2.2.
        float behind = Row(4).Position.Z;
        Assert.True(IsOpen(-8.5f));

        Turn(3);
        Assert.InRange(clerk.Health, 1, clerk.StartHealth / 2);
        Assert.True(IsOpen(-8.5f)); // whoever lives through it can be fought
        clerk.TakeDamage(9999, DamageType.Hit);
        Turn(3);
        Assert.InRange(behind - Row(4).Position.Z, 2.1f, 2.3f);
        Assert.False(IsOpen(-8.5f));
        Assert.False(IsOpen(-9.6f));

        // With row 3 closed above, these five make up the six. The cabinet must then show, and
        // still be there after a restart.
        foreach (int number in (int[])[1, 2, 4, 5, 6]) Turn(number);
        Assert.True(World.Find<BunkerNine.Archive>()!.CabinetC.IsActive);
        game.Restart();
        game.Wait(1);
        Assert.True(World.Find<BunkerNine.Archive>()!.CabinetC.IsActive);

        // Works the wheel directly, without walking there. The rows must be at rest before the
        // ground is asked about, so each turn is waited out.
        void Turn(int number)
        {
            Row(number).GetInChildren<SimpleInteractionObject>()!.ApplyInteraction(default, out _);
            game.Until(() => !World.Find<BunkerNine.Archive>()!.IsMoving, 20);
            game.Wait(0.3f);
        }
    }

    /// <summary>
    /// Three depths in the path of the rows. The clerk can neither walk nor do harm, so where he
    /// ends up is the work of the rows alone.
    /// </summary>
    [Theory, InlineData(-5.7f), InlineData(-5.1f), InlineData(-4.5f)]
    public void Whoever_a_row_runs_into_while_another_aisle_closes_stands_in_the_open_afterwards(float z)
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        game.PutHero(new(11, 0, -5));
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Clerk))!.Copy(new(7, 0, z), Quaternion.Identity)
            .Need<EnemyCharacterController>();
        clerk.movementController!.MovingSpeed = 0;
        clerk.movementController.isHunting = true;
        clerk.HitDamage = 0;
        game.Wait(0.2f);
        World.FindObject("Cabinets 3")!.GetInChildren<SimpleInteractionObject>()!.ApplyInteraction(default, out _);
        game.Until(() => !World.Find<BunkerNine.Archive>()!.IsMoving, 20);
        game.Wait(0.5f);
        // He must stand within 0.15 of walkable ground, and the hero must be able to pick him as a
        // target, or he would be stuck out of reach.
        Assert.True(NavQuery.Nearest(clerk.Position, 0.15f, out _), $"at {clerk.Position}");
        game.Until(() => Hero.enemyTargetCharacterController == clerk, 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_word_on_the_radio_leads_to_the_claims_store(bool byKeyboard)
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        // The word is generated, so it is asked for here and not written into the test.
        string word = RadioMessage.GetGeneretedKeyword()!;
        var strongbox = BoxTriggerCache.Instance.FindByUniqueName("Clerks' strongbox")!.Object;
        game.Use(strongbox.Need<ContainerObject>(), () => game.Sees("Digit 1"));
        // By mouse, three letters share a digit: C is 2, and 2 / 3 + 1 gives Digit 1; Z is 25, and
        // 25 / 3 + 1 gives Digit 9.
        if (byKeyboard) game.Do("type " + word);
        else
            foreach (char letter in word.ToUpperInvariant()) game.Click($"Digit {Math.Min((letter - 'A') / 3, 8) + 1}");
        game.Press(Key.Enter);
        game.Until(() => game.Sees("Box/Slot 1"), 3);
        game.Do("double Box/Slot 1");
        Assert.Equal(1, Playthrough.Count(ItemName.Resources_BunkerKeyCard));
        game.Press(Key.Escape);

        var inStore = new Vector3(25, 0, 8);
        // The store has to be closed beforehand, or walking there at the end would prove nothing.
        Assert.False(Clearing.LeadsTo(inStore));
        game.Use(World.FindObject("Claims store")!.Need<InteractionObject>(), () => game.Sees("CardAccess/Open"));
        // Relies on the card lying in the first slot of the inventory.
        game.Do("double Inventory/Slot 1");
        game.Click("CardAccess/Open");
        game.Rest();
        game.WalkTo(inStore);
    }

    [Fact]
    public void The_torn_policy_leads_to_the_herbs()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        var amongHerbs = new Vector3(-25, 0, 2);
        // Unreachable before the code is entered, so the way that opens within five seconds is the
        // keypad's doing.
        Assert.False(Clearing.LeadsTo(amongHerbs));
        game.Use(World.Find<KeypadObject>()!, () => World.Find<CodeLock>() != null);
        game.Do("type 2306");
        game.Press(Key.Enter);
        game.Until(() => Clearing.LeadsTo(amongHerbs), 5);
    }

    [Fact]
    public void A_gun_guards_the_corner_of_each_hall_and_lets_pass_whoever_keeps_out_of_it()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        var guns = World.FindAll<EnemyTurretController>();
        Assert.Equal(2, guns.Count);
        game.SendEnemiesHome(but: guns[0]);
        // The halls mirror each other, so the sign of the gun's X picks its hall: with a gun at
        // negative X, 24 becomes -24. The test thus holds for whichever gun is found first.
        float side = MathF.Sign(guns[0].Position.X);
        // The spots out of its reach come first, as they need full health to show that no shot
        // hit.
        foreach (var way in (Vector3[])[new(24 * side, 0, -22.4f), new(15 * side, 0, -18)])
        {
            game.PutHero(way);
            game.Wait(3);
            Assert.Equal(100, GameManager.Instance!.HP);
        }
        game.PutHero(new(22.6f * side, 0, -18));
        game.Until(() => GameManager.Instance!.HP < 100, 6);
    }

    /// <summary>One can stand there, in the middle of the stacks.</summary>
    private static bool IsOpen(float z) => NavQuery.Nearest(new(0, 0, z), 0.1f, out _);
}
