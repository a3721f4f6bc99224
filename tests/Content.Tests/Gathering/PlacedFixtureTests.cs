/*
 * Plays scenes that hold a fixture of their own: a lever with its grille, a code door, a buried
 * suitcase and a self-closing door. The tests send the enemies home, work the fixture as the hero
 * would, and check through LeadsTo or the object's own state what has opened. Where the change
 * must last, Restart follows and the objects are looked up anew.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Gathering;

/// <summary>Levers, locks and springs, where they stand in the game.</summary>
public sealed class PlacedFixtureTests
{
    [Fact]
    public void The_lever_in_the_Pantry_lifts_the_grille_before_the_rat_catchers_chest_for_good()
    {
        using var game = new Playthrough("Small_Cave_1_T1");
        game.SendEnemiesHome();
        var nest = Loot.Looter.Box("RatCatcher").Position + new Vector3(1, 0, 0);
        Assert.False(LeadsTo(nest));

        var lever = World.Find<UseInteractionObject>()!;
        game.Use(lever, () => !lever.CanInteract);
        // Use returns once the lever can no longer be used, which is before the grille has cleared
        // the way, so this check must precede the wait.
        Assert.False(LeadsTo(nest));
        game.Until(() => LeadsTo(nest), 1.2f);

        game.Restart();
        Assert.True(LeadsTo(nest));
        Assert.False(World.Find<UseInteractionObject>()!.CanInteract);
    }

    [Fact]
    public void The_changing_hut_opens_to_its_code_and_nothing_in_it_is_reached_through_the_wall()
    {
        using var game = new Playthrough("LevelRocksEasy");
        game.SendEnemiesHome();
        var crate = World.FindAll<ContainerObject>().MinBy(box => Vector3.Distance(box.Position, new(0.4f, 0, -22.8f)))!;
        var keys = World.Find<PasswordDoorObject>()!.Object.Need<InteractionObject>();
        var heard = game.Overhear("PasswordDoorWasOpened");

        game.Use(keys, () => game.Sees("Confirm"));
        foreach (string code in (string[])["126", "621"])
        {
            // On the second round this proves that 126 left the way shut, so the single message
            // overheard belongs to 621.
            Assert.False(LeadsTo(crate.Position - Vector3.UnitZ));
            game.Do("type " + code);
            game.Press(Key.Enter);
            game.Wait(1);
        }
        Assert.Single(heard);

        game.Restart();
        Assert.Null(World.Find<PasswordDoorObject>());
        game.PutHero(new(0.4f, 0, -21.4f));
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => Loot.Looter.Window.Shown != null, 12);
        // He was put at -21.4, outside this range, so he has to have walked in towards the crate
        // near -22.8 instead of opening it through the wall.
        Assert.InRange(TheHero.Position.Z, -26, -22);
    }

    [Fact]
    public void What_is_buried_suits_the_hero_and_stays_dug_up()
    {
        using var game = new Playthrough("LevelJungleEasy", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 7));
        game.SendEnemiesHome();
        static ContainerObject Suitcase() => Loot.Looter.Box("Passenger's suitcase").Object.Need<ContainerObject>();
        // Level 7, set in prepare, selects table 2; the comparison is by reference, not by
        // content.
        Assert.Same(LootTables.Of(Containers.Suitcase, 2), Suitcase().Object.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings);

        game.Restart();
        Assert.False(Suitcase().CanInteract);
        game.PutHero(Suitcase().Position - Vector3.UnitZ);
        game.Finish(World.Find<BuriedCache>()!.Object.Need<InteractionObject>());

        game.Restart();
        Assert.True(Suitcase().CanInteract);
        Assert.True(World.Find<BuriedCache>() == null);
    }

    [Fact]
    public void The_shed_door_falls_shut_behind_him_and_lets_him_out_again()
    {
        using var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        var door = World.Find<DoorObjectUnableToFixAfterPassing>()!;
        // Side 1 takes him from z - 1 to z + 2.2 of the door and side -1 the opposite way, so both
        // directions are tried.
        foreach (float side in (float[])[1, -1])
        {
            game.PutHero(door.Position - Vector3.UnitZ * side, door.Object); // a box stands behind him
            game.Finish(door);
            game.WalkTo(door.Position + Vector3.UnitZ * side * 2.2f, near: 0.2f);
            game.Wait(0.4f);
            Assert.False(door.IsOpen);
            Assert.False(LeadsTo(door.Position - Vector3.UnitZ * side));
        }
    }
}
