/*
 * Checks that a held direction key moves the hero that way, whatever he was doing before. The long
 * test plays random keys and clicks, looks for a direction with open ground through FindOpenWay,
 * and lets Leads hold the key and measure the path. Rounds in which no way is open or something
 * rightly keeps him from walking aren't judged, and a minimum of judged rounds keeps the test
 * meaningful. The short test walks him past hedges from fixed spots.
 */
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Tests.Hero;

public sealed class SteeringTests
{
    private const int Rounds = 70;

    /// <summary>
    /// "press E" stands here twice, so it is drawn twice as often as any other deed.
    /// </summary>
    private static readonly string[] deeds =
        ["press E", "press E", "hold E 0.7", "press F", "press Space", "hold Space 0.8", "press R", "press Q", "press Tab", "hold W 0.4", "hold D 0.4"];

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    /// <summary>A window, a talk or a film has the keys, or he lies or is on his way out.</summary>
    private static bool IsKeptFromWalking => !Hero.ListensToKeys || Hero.IsDead || !Hero.CanBeAsked || Hero.HasHisHandsFull;

    [Theory]
    [InlineData("LevelJungleEasy", 1)]
    [InlineData("LevelRocksMedium", 2)]
    [InlineData("Home", 3)]
    public void Whatever_he_was_doing_a_held_key_leads_him_that_way(string scene, int seed)
    {
        using var game = new Playthrough(scene, seed);
        var random = new Random(seed);
        int tried = 0;
        var open = Hero.Position;
        for (int round = 0; round < Rounds; round++)
        {
            // An earlier round may have killed him or led him to another place, while the open
            // spot and the scene belong to this one.
            if (game.Here != scene || Hero.IsDead) game.Restart(scene);
            GameManager.Instance!.SaveHP(100);
            // Every tenth round puts an enemy near him, if there is ground to stand on, so that he
            // also has to walk out of fights.
            if (round % 10 == 0 && NavQuery.Nearest(Hero.Position + new Vector3(4, 0, 2), 2, out var beside))
                Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(beside, Quaternion.Identity);
            var done = new List<string>();
            for (int i = 0; i < 3; i++)
            {
                // One deed in three is a click somewhere in the picture. The list is kept for the
                // message, since it tells how a failure came about.
                done.Add(random.Next(3) == 0 ? $"click {random.Next(200, 1080)} {random.Next(100, 600)}" : deeds[random.Next(deeds.Length)]);
                game.Do(done[^1]);
                game.Wait(random.NextSingle() / 2);
            }
            if (game.Here != scene) continue; // one of those keys may have led him out
            if (FindOpenWay() is not var (key, way))
            {
                game.PutHero(open); // his clicks have led him into a corner
                continue;
            }
            // Kept only where a way was open, so that PutHero above brings him back to a spot from
            // which he can walk.
            open = Hero.Position;
            if (Leads(game, key, way) is not { } leads) continue;
            tried++;
            Assert.True(leads, $"After {string.Join(", ", done)} in round {round}, {key} didn't lead him {way}: he is {Hero.movementController.State}.");
        }
        // At least 70 / 3 = 23 rounds must have been judged.
        Assert.InRange(tried, Rounds / 3, Rounds);
    }

    [Theory]
    [InlineData("LevelJungleEasy", -35, 2, 2, Key.A)]
    [InlineData("Adventurer", -1, -8, 3, Key.S, Key.A)]
    public void From_a_clearing_to_the_road_beside_it_no_hedge_catches_him(string scene, float x, float z, float seconds, params Key[] keys)
    {
        using var game = new Playthrough(scene);
        game.PutHero(new(x, 0, z));
        foreach (var key in keys) Controls.Press(key);
        game.Wait(seconds);
        var before = Hero.Position;
        game.Wait(0.5f);
        Controls.ReleaseAll();
        // At his usual 4 metres a second, half a second makes 2. Less than 1 means that a hedge
        // has caught him.
        Assert.InRange(Vector3.Distance(Hero.Position, before), 1, 3);
    }

    /// <summary>A key that leads him over nothing but open ground.</summary>
    private static (Key Key, Vector3 Way)? FindOpenWay()
    {
        const float Aside = 0.8f, Ahead = 6;
        // The keys go clockwise, so the index times 90 is the turn from the view: W 0, D 90, S
        // 180, A 270.
        foreach (var (side, key) in new[] { Key.W, Key.D, Key.S, Key.A }.Index())
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(Camera.Main!.Object.Yaw + side * 90));
            // A quarter turn on the ground: a way of (0, 0, 1) gives (0.8, 0, 0). Three lanes of 6
            // metres, to the left, in the middle and to the right, must be clear, as must the
            // sidestep to each.
            var right = new Vector3(way.Z, 0, -way.X) * Aside;
            if (new[] { -right, default, right }.All(aside => IsClear(Hero.Position, aside) && IsClear(Hero.Position + aside, way * Ahead))) return (key, way);
        }
        return null;

        static bool IsClear(Vector3 from, Vector3 way) => NavQuery.IsClear(from, from + way, out _, Hero.navAgent.Areas, keepsClear: true);
    }

    /// <returns>Null if something keeps him from walking.</returns>
    private static bool? Leads(Playthrough game, Key key, Vector3 way)
    {
        const float LongestSwing = 1, Least = 1.5f, Within45Degrees = 0.7f;
        bool isKept = false;
        Controls.Press(key);
        // Gives him up to a second to finish a swing. Measuring starts when he moves, or when that
        // second is over.
        for (float passed = 0; passed < LongestSwing && Hero.movementController.State != CharacterState.Moving; passed += Playthrough.Frame) game.Step();
        var from = Hero.Position;
        for (float passed = 0; passed < 1; passed += Playthrough.Frame)
        {
            game.Step();
            // One frame in which he is kept is enough to leave the round unjudged.
            isKept |= IsKeptFromWalking;
        }
        Controls.Release(key);
        var gone = Hero.Position - from;
        // 0.7 is about the cosine of 45 degrees. Having gone 4 metres, he needs more than 2.8 of
        // them along the way: 30 degrees off gives 3.46 and passes, 60 degrees off gives 2 and
        // fails. The 1.5 metres rule out standing still.
        return isKept ? null : Vector3.Dot(gone, way) > MathF.Max(Least, Within45Degrees * gone.Length());
    }
}
