/*
 * Plays out a whole fight frame by frame, records how the camera's distance changes, and checks
 * that it moves at most twice. The test places the foes, lets a Fencer act until all are dead,
 * then steps on through a calm spell. Each frame's change goes into a list of runs by direction,
 * and the assertions read that list.
 */
namespace Tavrel.Content.Tests.Fight;

/// <summary>The picture of a fight rests: the player comes to know how far a step goes in it.</summary>
public sealed class OneDistanceTests : InTheRing
{
    /// <summary>
    /// The first two are seconds of game time: a cap on the loop, and the calm that must pass after
    /// the last death. Hair is a tolerance on the distance.
    /// </summary>
    private const float LongestFight = 60, Afterwards = 14, Hair = 0.01f;

    /// <summary>They come one after the other, from all sides.</summary>
    [Theory]
    [InlineData(Breed.Walker), InlineData(Breed.Guard), InlineData(Breed.Bruiser, Breed.Runner), InlineData(Breed.Guard, Breed.Walker)]
    [InlineData(Breed.Guard, Breed.Guard, Breed.Runner), InlineData(Breed.Wolf, Breed.Wolf, Breed.Wolf, Breed.Walker)]
    [InlineData(Breed.Walker, Breed.Runner, Breed.Bruiser, Breed.Rat, Breed.Guard)]
    public void In_a_fight_the_view_comes_nearer_once_and_goes_back_once_and_never_quickly(params Breed[] breeds)
    {
        Wear(ItemName.Weapons_Machete);
        game.Wait(4);
        float own = Distance;
        var foes = breeds.Select((breed, i) =>
        {
            // Foe i stands at 137 * i degrees and 8 + 2 * i away, so the third (i = 2) is at 274
            // degrees and 12 off.
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(137 * i)) * (8 + 2 * i);
            return Enemy(way.Z, breed, way.X);
        }).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        var fencer = new Fencer(game, foes);

        float before = Distance, untilCalm = Afterwards;
        List<(float Way, float Seconds)> changes = [];
        for (float passed = 0; passed < LongestFight && untilCalm > 0; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            if (Array.Exists(foes, static foe => !foe.IsDead)) fencer.Decide();
            else
            {
                Controls.ReleaseAll();
                untilCalm -= Playthrough.Frame;
            }
            game.Step();
            float way = Distance - before;
            before = Distance;
            if (way == 0) continue;
            // A positive product means the same direction, which lengthens the last run. Changes
            // of 0.2, 0.1 and -0.3 become two runs, 0.3 over two frames and -0.3 over one.
            if (changes is [.., var last] && last.Way * way > 0) changes[^1] = (last.Way + way, last.Seconds + Playthrough.Frame);
            else changes.Add((way, Playthrough.Frame));
        }
        Assert.InRange(Distance, own - Hair, own + Hair);
        Assert.InRange(changes.Count, 0, 2);
        Assert.All(changes, static change => Assert.InRange(change.Seconds, 1, 5));
    }

    private static float Distance => CameraController.Instance!.Present.Distance;
}
