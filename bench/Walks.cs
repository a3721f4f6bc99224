/*
 * Measures how smoothly the hero walks under held keys. For each scene it removes foes and exits,
 * looks for random starting points that can be reached from where he entered, and walks from each
 * of them in eight directions for up to three seconds. During a walk it compares each step with
 * the steering, the facing and the step before; where he is stuck, Leads asks the navigation
 * whether a short way round existed. Keys, world and the path buffer are shared, so walks run one
 * at a time and release their keys at the end.
 */
namespace Tavrel.Bench;

/// <summary>
/// Walks from open ground with held keys in eight directions, as a player does, and tells how often the hero is stopped by what is small, and how often he
/// turns sharply.
/// </summary>
internal static class Walks
{
    /// <summary>
    /// Times are in seconds. A hero who stays within Stopped of where he is now throughout Window
    /// counts as stopped; the first SecondsToSetOut of a walk aren't measured; steps no longer than
    /// Moves are too short to have a meaningful direction.
    /// </summary>
    private const float Frame = 1 / 30f, Seconds = 3, Window = 1.5f, Stopped = 0.5f, SecondsToSetOut = 0.4f, Moves = 0.04f;

    /// <summary>Whoever stands before what is half as wide as this, and his own half, has a free way so far aside.</summary>
    private const float HalfSmall = 0.75f, Girth = 0.4f;

    /// <summary>Whoever would get on by a way of this length doesn't expect to be stopped.</summary>
    private const float FarthestRound = 9;

    /// <summary>
    /// Neighbouring entries lie an eighth of a turn apart; two keys in an entry are held together
    /// for a diagonal.
    /// </summary>
    private static readonly Key[][] ways =
        [[Key.W], [Key.W, Key.D], [Key.D], [Key.D, Key.S], [Key.S], [Key.S, Key.A], [Key.A], [Key.A, Key.W]];

    /// <summary>
    /// Overwritten by each NavQuery.Find here, so its length has to be read right after the search
    /// that filled it, as Leads does.
    /// </summary>
    private static readonly NavPath path = new();

    public static void Print(IEnumerable<string> scenes, int starts)
    {
        foreach (string scene in scenes) Print(scene, starts);
    }

    private static void Print(string scene, int starts)
    {
        PlaceSheets.Enter(scene);
        // Foes would hurt or block him, and the exits and transitions switched off below could
        // take him out of the scene in the middle of a walk.
        foreach (var other in World.FindAll<BaseCharacterController>())
            if (other.Object.Tag == BaseCharacterController.HostileTag) other.Object.SetActive(false);
        foreach (var exit in World.FindAll<LocationExit>()) exit.Object.SetActive(false);
        foreach (var way in World.FindAll<LocationTransition>()) way.Object.SetActive(false);
        var hero = PlayerMainCharacterController.Instance!;
        var home = hero.Position;
        // A fixed seed, renewed for each scene, so that a scene gets the same points whichever
        // scenes ran before it.
        var chance = new Random(7);
        // Without a terrain the points lie between -30 and 30 on both axes.
        float half = (World.Find<Terrain>()?.Size ?? 60) / 2f;
        int tries = 0, steps = 0, stepsAside = 0, frames = 0, slow = 0, still = 0;
        float gone = 0;
        List<string> small = [], large = [], sharp = [];
        for (int start = 0; start < starts; start++)
        {
            Vector3 place = default;
            for (int i = 0; i < 2000; i++)
            {
                var point = new Vector3((chance.NextSingle() * 2 - 1) * half, home.Y, (chance.NextSingle() * 2 - 1) * half);
                // A point will do if walkable ground lies within 0.3 of it and a way leads there
                // from where the hero entered.
                if (NavQuery.Nearest(point, 0.3f, out place) && NavQuery.Find(home, place, path)) break;
            }
            foreach (var keys in ways)
            {
                Free(hero);
                // A direction that can't be started is skipped before it is counted, so tries
                // holds only walks that really began.
                if (!hero.ListensToKeys || !hero.navAgent.Warp(place)) continue;
                var game = GameManager.Instance!;
                // Health, food and water are filled up before each walk, so that losses don't add
                // up over the many walks of a scene.
                game.SaveHP(game.GetMaxHP(), true);
                game.SaveHunger(100);
                game.SaveWater(100);
                tries++;
                foreach (var key in keys) Controls.Press(key);
                // Begins with the starting point, so trail[frame] is where he stands after that
                // frame.
                List<Vector3> trail = [hero.Position];
                Vector3 wanted = default;
                string? stop = null;
                bool isSmall = false, isSharp = false;
                for (int frame = 1; frame * Frame < Seconds; frame++)
                {
                    World.Advance(Frame);
                    trail.Add(hero.Position);
                    if (!hero.TakesOrders) break;
                    wanted = hero.movementController.Steering;
                    // Must come before the normalizing, since a zero vector has no direction and
                    // would give NaN.
                    if (wanted == default) break;
                    wanted = Vector3.Normalize(wanted);
                    Vector3 step = trail[^1] - trail[^2], last = trail.Count > 2 ? trail[^2] - trail[^3] : default;
                    if (frame * Frame < SecondsToSetOut) continue;
                    gone += Vector3.Dot(step, wanted);
                    frames++;
                    // Share of full speed: at a speed of 3 a full step is 0.1, so a step of 0.05
                    // gives 0.5 and counts as slow, and one below 0.01 as standing.
                    float pace = step.Length() / (hero.navAgent.Speed * Frame);
                    if (pace < 0.1f) still++;
                    else if (pace < 0.9f) slow++;
                    if (step.Length() > Moves && last.Length() > Moves)
                    {
                        steps++;
                        // The dot product falls below half the length when the angle to his facing
                        // is more than 60 degrees; the next test does the same for two steps in a
                        // row.
                        if (Vector3.Dot(step, hero.Object.Forward) < 0.5f * step.Length()) stepsAside++;
                        isSharp |= Vector3.Dot(step, last) < 0.5f * step.Length() * last.Length();
                    }
                    int past = (int)(Window / Frame);
                    // Goes on only if all the latest points of the window lie within Stopped of
                    // the present one. The first stop ends the search for this walk, so a walk is
                    // listed at most once.
                    if (stop != null || trail.Count <= past || trail.FindIndex(trail.Count - past, place => Vector3.Distance(place, trail[^1]) >= Stopped) >= 0) continue;
                    isSmall = Leads(hero.Position, wanted, HalfSmall + Girth, 2, 4);
                    // If neither the narrow nor the wide search finds a way, as before a long
                    // wall, nothing is noted and the next frame asks again.
                    if (isSmall || Leads(hero.Position, wanted, 3, 3, FarthestRound)) stop = $"{place.X:0.0},{place.Z:0.0} {string.Concat(keys)} to {hero.Position.X:0.0},{hero.Position.Z:0.0}";
                }
                Controls.ReleaseAll();
                if (stop != null) (isSmall ? small : large).Add(stop);
                if (isSharp) sharp.Add($"{place.X:0.0},{place.Z:0.0} {string.Concat(keys)}");
            }
        }
        Console.WriteLine($"{scene,-34}{tries,6} walks, stopped {small.Count} times by what is small, {large.Count} by what he could get round; "
            + $"{sharp.Count} with sharp turns, {100f * stepsAside / steps:0.0} % of the steps sideways, {gone / tries:0.00} m ahead, "
            + $"slowed down {100f * slow / frames:0.0} % of the time, standing {100f * still / frames:0.0} %; {frames * Frame / tries:0.0} s each");
        if (small.Count > 0) Console.WriteLine("      small: " + Some(small));
        if (large.Count > 0) Console.WriteLine("      large: " + Some(large));
        if (sharp.Count > 0) Console.WriteLine("      sharp turns from: " + Some(sharp));
    }

    /// <summary>
    /// Takes every n-th entry so that at most 16 are printed: 40 entries give n = 3 and 14 of them,
    /// 15 entries are all shown.
    /// </summary>
    private static string Some(List<string> all) => string.Join("  ", all.Where((_, number) => number % (all.Count / 16 + 1) == 0));

    /// <summary>Through whatever somebody has to say, and out of what that may have opened.</summary>
    internal static void Free(PlayerMainCharacterController hero)
    {
        // Runs at least once and stops when he listens to keys, or after 200 steps of 0.1 seconds.
        for (int frame = 0; frame < 200 && (frame == 0 || !hero.ListensToKeys); frame++)
        {
            // Releasing first makes each press below a new one and not a key held on. E comes at
            // steps 0, 8, 16 and so on, Escape at 10, 30, 50.
            Controls.ReleaseAll();
            if (!hero.TakesOrders && frame % 8 == 0) Controls.Press(Key.E);
            if (Controls.IsInWindow && frame % 20 == 10) Controls.Press(Key.Escape); // elsewhere that would open the menu
            World.Advance(0.1f);
        }
        Controls.ReleaseAll();
    }

    /// <summary>Whether a short way leads on that way beside where he stands.</summary>
    private static bool Leads(Vector3 from, Vector3 ahead, float farthestAside, float farthestAhead, float longest)
    {
        // A quarter turn in the plane: ahead (0, 0, 1) gives (1, 0, 0). The direction has to be
        // level and of length 1, as it also measures the distances below.
        Vector3 right = new(ahead.Z, 0, -ahead.X);
        for (float beyond = 0.75f; beyond <= farthestAhead; beyond += 0.25f)
            for (float aside = 0; aside <= farthestAside; aside += 0.2f)
                for (int side = -1; side <= 1; side += 2)
                {
                    var place = from + ahead * beyond + right * (side * aside);
                    // The spot must be walkable, leave a further unit ahead clear, and be reached
                    // from where he stands by a path no longer than allowed, so a gap behind a
                    // long detour doesn't count.
                    if (NavQuery.Nearest(place, 0.1f, out var found) && NavQuery.IsClear(found, found + ahead, out _)
                        && NavQuery.Find(from, found, path) && path.Length <= longest) return true;
                }
        return false;
    }
}
