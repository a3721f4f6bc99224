/*
 * Sets the hero on raised boards with a walker below him, waits up to ten seconds for it to wind
 * up, and checks that the mark of its blow lies higher than his feet.
 */
namespace Tavrel.Content.Tests.Fight;

/// <summary>Marked ground, where the hero stands higher than whoever strikes.</summary>
public sealed class MarkOnAFloorTests
{
    [Fact]
    public void Boards_under_the_hero_never_hide_where_a_blow_will_land()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(0, 0.55f, 4)); // on the front stairs
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(new(0, 0, 2.8f), Euler.Of(0)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 10);
        game.Step();
        float mark = foe.Object.Need<EnemySigns>().blow!.Limit!.Position.Y, floor = PlayerMainCharacterController.Instance!.Position.Y;
        // The first half keeps the test honest: he has to stand over 0.3 higher than the walker.
        Assert.True(floor > foe.Position.Y + 0.3f && mark > floor, $"the mark lies at {mark:0.00}, he stands at {floor:0.00}, it at {foe.Position.Y:0.00}");
    }
}
