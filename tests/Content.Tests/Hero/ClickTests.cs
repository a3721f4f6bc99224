/*
 * Checks that a mouse click acts on what is drawn under the pointer: it uses things, searches
 * bodies, strikes enemies or leads the hero over the ground. Most tests place him, let the game
 * run for a while, send one click through ClickOn and wait for the result within a limit. Two
 * tests press and release the button themselves, because holding it behaves differently from a
 * click. Where something must not happen, they wait a fixed time and assert afterwards.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>What a click is for is what the player sees under the pointer.</summary>
public sealed class ClickTests : AmongThings
{
    [Theory, InlineData("fire"), InlineData("bell"), InlineData("lever"), InlineData("left")]
    public void A_click_from_any_side_uses_a_thing_however_often_he_has_used_it(string kind)
    {
        using var game = Among($"{kind} 0 4");
        var thing = LocationSettings.Instance!.Interactables.Single();
        for (int side = 0; side < 4; side++)
        {
            // He is put 8 away on each of four sides in turn. With the thing at z = 4, side 0 puts
            // him at z = 12 and side 2 at z = -4.
            game.PutHero(thing.Position + 8 * Vector3.Transform(Vector3.UnitZ, Euler.Of(90 * side)));
            game.Wait(2);
            // Clearing this keeps the use from the round before from passing for a new one, since
            // the same thing is expected on each side.
            TheHero.interactionObject = null;
            ClickOn(game, thing.Position + Vector3.UnitY * 0.3f);
            game.Until(() => TheHero is { IsMovingToInteract: false, interactionObject: { } used } && used == thing, 6, $"{kind}, side {side}");
            game.Wait(2);
            if (InventoryManager.instance!.box!.Shown != null) game.Press(Key.Escape);
        }
    }

    [Fact]
    public void A_click_on_the_end_of_a_wreck_searches_it()
    {
        using var game = new Playthrough("LevelRocksMedium");
        game.SendEnemiesHome();
        var wreck = LocationSettings.Instance!.Interactables.First(thing => thing.Prompt == "Search wreck");
        var car = wreck.GetResourceController!.Picture.GetAllInChildren<Prop>(activeOnly: true).MaxBy(part => part.Model!.Mesh.Radius)!;
        game.PutHero(wreck.Position + new Vector3(3, 0, -3));
        game.Wait(2);
        var mesh = car.Model!.Mesh;
        // The point is found in the mesh's own space and then turned into a place in the world, so
        // it fits however the wreck lies. An end is half the length from the middle, so 0.35 goes
        // 70% of the way there: for a length of 4, that is 1.4 out of 2.
        ClickOn(game, car.Object.ToWorld(mesh.Middle + Vector3.UnitZ * (mesh.High.Z - mesh.Low.Z) * 0.35f));
        game.Until(() => InventoryManager.instance!.box!.Shown == wreck.Object.Get<BoxTrigger>(), 12);
    }

    [Fact]
    public void A_click_on_branches_across_the_yard_takes_them()
    {
        using var game = Gathering.Clearing.With();
        var branches = Catalogue.Make(Tavrel.Content.Gathering.Gatherables.Sticks)!;
        branches.Position = new(13, 0, 1);
        game.Wait(2);
        ClickOn(game, branches.Position);
        // The variable is not assigned again, so this turns true only through the type's own ==,
        // which has to treat a taken object as null.
        game.Until(() => branches == null, 10);
    }

    [Fact]
    public void A_click_on_a_crate_across_the_yard_opens_it()
    {
        SceneObject crate = null!;
        // The crate is assigned inside the callback, so it can be used only after With has run it.
        using var game = Gathering.Clearing.With(site => crate = Containers.Make(Containers.SupplyCrate, 1).Fix(site.Ground, new(13, 0, 1), 180, "Far crate"));
        game.Wait(2);
        ClickOn(game, crate.Position + Vector3.UnitY * 0.5f);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 10);
    }

    [Fact]
    public void A_click_right_beside_a_button_is_for_that_and_not_for_the_lift_behind_it_that_he_has_looked_at()
    {
        using var game = new Playthrough(nameof(SceneName.Hospital));
        game.SendEnemiesHome();
        var button = World.FindObject("LiftDown")!;
        game.Wait(1);
        game.Until(static () => !CutScene.IsPlaying && !QuestWindows.IsAnyVisible, 15);
        game.PutHero(button.Position + new Vector3(-1.9f, 0, -0.8f), button);
        game.Wait(2);
        // The lower limit of 0.1 leaves out the button itself, so that just its neighbours have
        // been used before the click. The button then has to win although it was not touched.
        foreach (var thing in LocationSettings.Instance!.Interactables.FindAll(thing => Vector3.Distance(thing.Position, button.Position) is > 0.1f and < 2.5f))
            thing.ApplyInteraction();
        game.Wait(0.5f);
        ClickOn(game, button.Position + new Vector3(0.15f, 0.6f, 0));
        game.Until(() => PlayerMainCharacterController.Instance!.interactionObject?.Object == button, 2);
    }

    [Fact]
    public void Emptied_scenery_opens_only_at_a_click_beside_it()
    {
        using var game = Gathering.Clearing.With(static site => site.Container(Containers.SupplyCrate, 0, 1.2f, "Wreck").Holding());
        var wreck = World.Find<ContainerObject>()!;
        wreck.IsScenery = true;
        game.Wait(0.5f);
        wreck.MarkSearched();
        game.Until(static () => Gathering.Clearing.Prompted == "", 2);
        ClickOn(game, wreck.Position + Vector3.UnitY * 0.5f);
        game.Until(() => InventoryManager.instance!.box!.Shown == wreck.boxTrigger, 4);
        game.Press(Key.Escape);

        game.PutHero(new(0, 0, -7));
        game.Wait(2);
        ClickOn(game, wreck.Position + Vector3.UnitY * 0.5f);
        game.Until(() => Vector3.Distance(game.HeroObject.Position, wreck.Position) < 2.5f, 5);
        // He has come within 2.5 by now, and this gives the box time to open if the click from
        // afar were still to count. Beside the wreck, the same click did open it.
        game.Wait(2);
        Assert.Null(InventoryManager.instance!.box!.Shown);
    }

    [Theory]
    [InlineData(Bone.Head), InlineData(Bone.KneeL), InlineData(Bone.FootR), InlineData(Bone.HandL)]
    public void A_click_on_any_part_of_a_body_searches_it(Bone part)
    {
        using var game = Gathering.Clearing.With();
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(3, 0, 1)).Need<EnemyCharacterController>();
        foe.RollLoot();
        game.Step();
        foe.TakeDamage(9999, DamageType.Hit);
        // The fall moves the joints, so the body has to come to rest before the place of the
        // clicked part is read.
        game.Wait(5);
        ClickOn(game, foe.Object.GetInChildren<Creature>()!.Joint(part));
        game.Until(() => InventoryManager.instance!.box!.Shown == foe.boxTrigger, 5);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_body_behind_a_sight_takes_the_click_only_where_that_is_seen_through(bool isSeenThrough)
    {
        using var game = Gathering.Clearing.With(static site => site.Put(Stock.VendingMachine, 4, -1).WithRemarks("Verb/LookInto", "DrinksTrolley"));
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(3, 0, 0)).Need<EnemyCharacterController>();
        foe.RollLoot();
        game.Step();
        foe.TakeDamage(9999, DamageType.Hit);
        game.Wait(5);
        var machine = World.FindAll<Prop>().First(static prop => prop.Model == Stock.VendingMachine);
        var body = foe.Object.GetInChildren<Creature>()!.Joint(Bone.Chest);
        // The machine is moved onto the line from the chest to the camera, 2.5 from the body, and
        // lowered by 1.7 so that its upper part covers the click. This has to follow the fall, as
        // it depends on where the chest ends up.
        machine.Object.Position = body + Vector3.Normalize(Camera.Main!.Position - body) * 2.5f - Vector3.UnitY * 1.7f;
        machine.IsSeenThrough = isSeenThrough;
        ClickOn(game, body);
        // The wait is fixed because one of the two cases expects that nothing opens; waiting for
        // the box would only suit the other.
        game.Wait(4);
        Assert.Equal(isSeenThrough, InventoryManager.instance!.box!.Shown == foe.boxTrigger);
    }

    [Fact]
    public void A_click_on_somebody_calm_strikes_him_also_from_beyond_the_range_of_a_key()
    {
        using var game = Gathering.Clearing.With();
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(12, 0, 1)).Need<EnemyCharacterController>();
        // So short a range keeps the foe calm at 12 away. The check for no enemyTarget then proves
        // that the click alone picks it.
        foe.movementController!.SearchRange = 0.1f;
        game.Wait(2);
        Assert.Null(PlayerMainCharacterController.Instance!.enemyTarget);
        ClickOn(game, foe.Position + Vector3.UnitY);
        game.Until(() => foe.Health < foe.StartHealth, 8);
    }

    [Fact]
    public void A_click_on_a_platform_leads_up_to_it()
    {
        using var game = new Playthrough();
        Assert.True(NavQuery.Nearest(new(0, 1.1f, 6), 2, out var boards));
        game.PutHero(new(-3, 0, 0));
        game.Wait(2);
        ClickOn(game, boards);
        game.Until(() => game.HeroObject.Position.Y > 1, 8);
    }

    [Fact]
    public void Whoever_stands_on_the_stairs_keeps_him_from_nothing()
    {
        using var game = new Playthrough();
        Assert.True(NavQuery.Nearest(new(0, 1.1f, 6), 2, out var boards));
        var start = new Vector3(-3, 0, 0);
        for (int go = 0; go < 2; go++)
        {
            game.PutHero(start);
            game.Wait(2);
            ClickOn(game, boards);
            game.Until(() => game.HeroObject.Position.Y > 0.5f, 8);
            // In the first round an obstacle is left where he stands on the stairs, above 0.5. In
            // the second he starts again from the ground and has to get past that spot to a height
            // above 1.
            if (go == 0) new SceneObject("Sleeper") { Position = game.HeroObject.Position }.Add<NavObstacle>(static body => body.Radius = 0.5f);
        }
        game.Until(() => game.HeroObject.Position.Y > 1, 2);
    }

    [Fact]
    public void A_click_leads_round_a_fence_and_a_held_button_along_it()
    {
        using var game = Gathering.Clearing.With(static site => site.Fence(new(-7, 2), new(19, 2)));
        var behind = new Vector3(3, 0, 5);
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(behind));
        game.Step();
        Controls.Press(Key.MouseLeft);
        // The fence runs along z = 2 and the pointer is on a place behind it. For 30 checks, 0.1
        // apart, he must stay on the near side; that x ends at 2 or more shows he slid along
        // instead of stopping.
        for (int i = 0; i < 30; i++)
        {
            game.Wait(0.1f);
            Assert.InRange(game.HeroObject.Position.Z, -1, 2);
        }
        Assert.InRange(game.HeroObject.Position.X, 2, 19);
        Controls.Release(Key.MouseLeft);
        game.Wait(0.3f);
        Assert.Equal(BaseMovementController.CharacterState.Idle, PlayerMainCharacterController.Instance!.movementController.State);

        game.PutHero(default);
        game.Wait(2);
        ClickOn(game, behind);
        game.Until(() => Vector3.Distance(game.HeroObject.Position, behind) < 0.5f, 10);
    }

    [Fact]
    public void A_click_on_furniture_at_a_wall_leads_to_the_floor_before_it()
    {
        using var game = new Playthrough("Abandoned_observer_station");
        game.SendEnemiesHome();
        var machine = World.FindAll<Prop>().First(static prop => prop.Model == Stock.VendingMachine).Object;
        LocationSettings.Instance!.Interactables.RemoveAll(thing => Vector3.Distance(thing.Position, machine.Position) < 3); // it has been emptied
        game.PutHero(machine.Position + new Vector3(2.5f, 0, -0.5f));
        game.Wait(2);
        ClickOn(game, machine.Position + Vector3.UnitY * 1.9f);
        // He starts about 2.5 from the machine. Staying within 3 at each check rules out a detour
        // round the wall, and ending within 1.6 shows that he did come closer.
        for (int i = 0; i < 20; i++)
        {
            game.Wait(0.1f);
            Assert.InRange(Vector3.Distance(game.HeroObject.Position, machine.Position), 0, 3);
        }
        Assert.InRange(Vector3.Distance(game.HeroObject.Position, machine.Position), 0, 1.6f);
    }

    /// <summary>
    /// The puddle at (3, 3) lies on the straight line to (5.5, 5.5), so arriving with exactly the
    /// same health means that he went round it.
    /// </summary>
    [Fact]
    public void A_click_beyond_a_live_puddle_leads_round_it()
    {
        using var game = Gathering.Clearing.With(static site => site.LivePuddle(new(3, 3)));
        float health = GameManager.Instance!.HP;
        game.Wait(2);
        ClickOn(game, new(5.5f, 0, 5.5f));
        game.Until(() => Vector3.Distance(game.HeroObject.Position, new(5.5f, 0, 5.5f)) < 0.5f, 8);
        Assert.Equal(health, GameManager.Instance.HP);
    }

    [Theory, InlineData(0), InlineData(0.9f), InlineData(1.2f)]
    public void A_button_held_at_a_gun_across_the_room_shoots_it_from_afar(float beside)
    {
        using var game = Gathering.Clearing.With(static site => site.Sentry(new(10, 0), 270, "Gun", 4.4f));
        Playthrough.Wear(ItemName.Weapons_HuntingRifle);
        game.Wait(2);
        var gun = World.Find<EnemyTurretController>()!;
        Controls.MovePointer(Camera.Main!.ToScreen(gun.Position + Vector3.UnitY + Vector3.Normalize(Camera.Main.Object.Right) * beside));
        game.Step();
        Controls.Press(Key.MouseLeft);
        game.Until(() =>
        {
            // This is checked each time the condition is evaluated: he may not come closer than
            // the gun can shoot, so he has to destroy it from outside its range.
            Assert.InRange(Vector3.Distance(game.HeroObject.Position, gun.Position), gun.ShootRange, 11);
            return gun.IsDead;
        }, 12);
        Controls.Release(Key.MouseLeft);
    }

    /// <summary>
    /// Projects the place with the camera as it stands at the call, so it must be in the picture by
    /// then. The step between moving and pressing lets the game take in the new pointer position
    /// first.
    /// </summary>
    private static void ClickOn(Playthrough game, Vector3 place)
    {
        Controls.MovePointer(Camera.Main!.ToScreen(place));
        game.Step();
        game.Press(Key.MouseLeft);
    }
}
