/*
 * Films the bar's guests walking out by the door and puts them back in their seats. Film picks
 * those present, makes a Walker for each, and lets the scene's clock drive them through Go until
 * second 7; then ComeBack restores what the Walker noted when it was made. At second 9 the film
 * sends IsOver. Film must therefore be called while the guests are still where they belong.
 */
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>All who are in the bar get up at once, go to the door side by side, and out. A while later each is back in his place.</summary>
internal static class NobodyFirst
{
    public const string IsOver = "AllHaveGoneRound";

    private const float Seconds = 9, GetUp = 0.6f, AtTheDoor = 4.8f, Outside = 6.6f, Back = 7;

    /// <summary>So many go through the door in a row.</summary>
    private const int Abreast = 2;
    private const float Apart = 1, Behind = 1.1f;

    private static readonly TypeCharacter[] guests = [HarrySteelRat, DrunkJoe, JeanBrightside, Smuggler, SullenJim, SmugglerGotShot, CaptiveSmuggler];

    private static readonly Vector3 door = new(0, 0, -6), gangway = new(0, 0, -13);

    public static SceneObject Film()
    {
        var film = new CutSceneBuilder(new SceneObject("Nobody first").Off(), Seconds).Look(0, new(-1, 0, -2), Outside, distance: 1.1f);
        Walker[] walkers = [.. World.FindAll<Demeanour>().Where(static one => Array.Exists(guests, one.IsKnownAs)).Select(static (one, place) => new Walker(one, place))];
        film.Scene.Moves += time =>
        {
            // Stops at Back, or the next frame would fetch the guests out of their seats again.
            if (time < Back) foreach (var walker in walkers) walker.Go(time);
        };
        // Seats them too if the film is released before second 7; isBack makes a second call do
        // nothing.
        film.Scene.Released += SitDown;
        film.Later(Back, SitDown).Cue(Seconds, () => QuestBus.Send(film.Root, IsOver)).Root.SetActive(true);
        return film.Root;

        void SitDown()
        {
            foreach (var walker in walkers) walker.ComeBack();
        }
    }

    /// <summary>One of them, on his way round what stands about.</summary>
    private sealed class Walker
    {
        private readonly Demeanour who;
        private readonly Bearing bearing;
        private readonly Vector3 seat;
        private readonly float yaw;
        private readonly List<Vector3> way = [];
        private readonly float length;
        private readonly Vector3 aside;
        private bool isBack;

        public Walker(Demeanour who, int place)
        {
            (this.who, bearing, seat, yaw) = (who, who.Bearing, who.Position, who.Object.Yaw);
            // Whole-number division gives the row: place 3 has 3 % 2 = 1 and 3 / 2 = 1, hence
            // (0.5, 0, 1.1), to one side in the second row.
            aside = new((place % Abreast - 0.5f) * Apart, 0, place / Abreast * Behind);
            var found = new NavPath();
            way.Add(seat);
            // Without a path the way is a straight line from seat to door, so it has at least two
            // points.
            if (NavQuery.Find(seat, door + aside, found)) way.AddRange(found.Corners.Select(static corner => corner.Position));
            way.Add(door + aside);
            for (int i = 1; i < way.Count; i++) length += Vector3.Distance(way[i - 1], way[i]);
        }

        public void Go(float time)
        {
            if (time < GetUp || who == null) return;
            who.Bearing = Bearing.Standing;
            var before = who.Position;
            // Each covers his own length in the same 4.2 seconds, so all reach the door together:
            // at 2.7 he is half way, (2.7 - 0.6) / 4.2.
            who.Position = time < AtTheDoor ? Along(length * (time - GetUp) / (AtTheDoor - GetUp))
                : Vector3.Lerp(door + aside, gangway + aside, (time - AtTheDoor) / (Back - AtTheDoor));
            // Hardly any movement gives no direction to face, so he keeps the old one.
            if (Vector3.Distance(before, who.Position) > 0.001f) who.Object.Yaw = Euler.Yaw(who.Position - before);
        }

        public void ComeBack()
        {
            if (isBack || who == null) return;
            isBack = true;
            who.Object.SetActive(false);
            (who.Bearing, who.Position, who.Object.Yaw) = (bearing, seat, yaw);
            who.Object.SetActive(true);
        }

        private Vector3 Along(float metres)
        {
            for (int i = 1; i < way.Count; i++)
            {
                float part = Vector3.Distance(way[i - 1], way[i]);
                // Two equal points make a part of 0, which must not divide. With parts of 2 and 3,
                // 4 metres leave 2 for the second, so he is two thirds along it.
                if (metres <= part) return Vector3.Lerp(way[i - 1], way[i], part > 0 ? metres / part : 1);
                metres -= part;
            }
            return way[^1];
        }
    }
}
