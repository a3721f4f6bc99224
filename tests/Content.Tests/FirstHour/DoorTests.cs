/*
 * Clicks on things and places on the other side of the house's walls and checks that the hero gets
 * there or is sent to the right spot. The tests put him on one side, mostly show that no open path
 * exists, then aim the pointer by projecting a point of the world onto the screen and press the
 * mouse.
 */
namespace Tavrel.Content.Tests.FirstHour;

/// <summary>What the player points at behind a shut door of the house.</summary>
public class DoorTests : WithATask
{
    [Fact]
    public void A_click_leads_through_a_shut_door_of_the_house()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 8.2f));
        game.Wait(1);
        var crate = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(-10, 0, 2));
        game.Wait(1);
        NavPath way = new();
        NavQuery.Find(Hero.Position, crate.Position + Vector3.UnitZ, way);
        // Makes sure that the door is really shut to the path search; otherwise the click would
        // prove nothing about doors.
        Assert.NotEqual(NavPathStatus.Complete, way.Status);
        Controls.MovePointer(Camera.Main!.ToScreen(crate.Position + Vector3.UnitY * 0.4f));
        game.Press(Key.MouseLeft);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 10);
    }

    [Fact]
    public void A_click_on_the_ground_outside_leads_out_of_the_house()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 8.2f));
        game.Wait(4);
        // The point keeps the hero's own height, that of the floor, although the lawn lies lower.
        // The distance below therefore leaves height out.
        Vector3 outside = new(-10, Hero.Position.Y, 1.4f);
        Assert.False(NavQuery.Find(Hero.Position, outside, new()));
        Controls.MovePointer(Camera.Main!.ToScreen(outside));
        game.Press(Key.MouseLeft);
        game.Until(() => ((Hero.Position - outside) with { Y = 0 }).Length() < 0.6f, 12);
    }

    [Fact]
    public void Whoever_points_from_the_garden_at_furniture_means_the_floor_beside_it()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-8, 0, 1.4f));
        game.Wait(2);
        Vector3 sent = default;
        Hero.OnSent += place => sent = place;
        foreach (var place in (Vector3[])[new(-8, 1.1f, 4), new(-10, 1.1f, 6), new(-6, 1.1f, 8)])
        {
            // Takes the piece nearest to the place that is more than 0.3 high, so rugs and other
            // flat things don't count, and points at four fifths of its height.
            var piece = World.FindAll<Prop>().FindAll(static prop => prop.Model is { Mesh.High.Y: > 0.3f }).MinBy(prop => Vector3.Distance(prop.Position, place))!;
            Controls.MovePointer(Camera.Main!.ToScreen(piece.Position + 0.8f * piece.Model!.Mesh.High.Y * Vector3.UnitY));
            game.Step();
            Hero.WalkToPointer();
            // The floor of the house is at about 1.1 and the garden at 0, so this tells the floor
            // beside the piece from the ground behind it.
            Assert.InRange(sent.Y, 1, 1.2f);
        }
    }

    [Fact]
    public void A_click_on_an_enemy_leads_out_of_the_house_to_him()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 7));
        game.Wait(1);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(-9, 0, 1.4f)).Need<EnemyCharacterController>();
        game.Wait(0.5f);
        Assert.False(enemy.isPathToPlayerAvailable);
        Controls.MovePointer(Camera.Main!.ToScreen(enemy.Position + Vector3.UnitY));
        game.Press(Key.MouseLeft);
        // Lost health proves that he came out and struck, not merely that he set off.
        game.Until(() => enemy.Health < enemy.StartHealth, 10);
    }
}
