/*
 * Throws the hero against the edge of the walkable ground in eight directions, 0 to 217 degrees in
 * steps of 31, and checks where his body lies.
 */
namespace Tavrel.Content.Tests.Fight;

public sealed class ThrownTests
{
    /// <summary>He may lie with a hand against a wall, but in no hedge, rock or car.</summary>
    [Fact]
    public void Wherever_a_blow_throws_him_he_comes_down_where_one_can_walk()
    {
        using var game = new Playthrough("Abandoned_Crocodile_Nursery");
        game.Wait(1);
        var hero = PlayerMainCharacterController.Instance!;
        var body = hero.Object.Need<Creature>();
        var start = hero.Position;
        for (int turn = 0; turn < 220; turn += 31)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn));
            NavQuery.IsClear(start, start + way * 40, out var edge, NavQuery.Walkable);
            // One metre short of the edge, so that the throw would carry him over it.
            game.PutHero(edge - way);
            GameManager.Instance!.SaveHP(100);
            hero.ApplyForce(way, 300);
            Assert.True(hero.forcedOut, $"{turn}");
            game.Wait(0.95f);
            foreach (var bone in (Bone[])[Bone.Head, Bone.Hips, Bone.KneeL, Bone.KneeR, Bone.FootL, Bone.FootR])
            {
                NavQuery.Nearest(body.Joint(bone), 6, out var ground);
                // Heights are left out: a raised knee is fine as long as there is walkable ground
                // within 0.4 m beneath or beside it.
                Assert.True(Vector3.Distance(body.Joint(bone) with { Y = 0 }, ground with { Y = 0 }) < 0.4f, $"{turn}: {bone}");
            }
            game.Until(() => !hero.forcedOut, 3);
        }
    }
}
