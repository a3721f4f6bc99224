using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Two of the late shift, four on strike and the hero go down in one cage.</summary>
internal sealed partial class StillOnStrike
{
    /// <summary>Seconds of the film until the late shift's next two step in, until the first of the picket does, and between him and the next.</summary>
    private const float TheirTurn = 4.4f, FirstIn = 5, OneByOne = 0.55f;

    /// <summary>Seconds of the film until the cage leaves, and until it is dark.</summary>
    private const float GoesDown = TheirTurn + StaffCage.Leaves, SecondsDown = TheirTurn + StaffCage.IsDown;

    private const float AtTheGate = 9, Behind = 3;

    /// <summary>Metres a second of them all, at least. So there is a step between each and the one before.</summary>
    private const float Pace = 2;
    private const SceneName Pit = SceneName.Abandoned_mine;

    /// <summary>
    /// Where they stand in the cage, before the two who are in it: whoever comes first stands farthest in, so that nobody walks through another. The hero is the last.
    /// </summary>
    private static readonly Vector2[] places = [new(0, -0.12f), new(-0.7f, 0.2f), new(0.7f, 0.2f), new(-0.36f, 0.66f), new(0.36f, 0.66f)];

    /// <summary>The picket and the hero go down with the next two, unless somebody is upon him, and their way goes on in the pit.</summary>
    private static SceneObject Turnstile(Vector3 place, Func<SceneObject?> leader, string[] words)
    {
        var gate = new SceneObject("Turnstile") { LocalPosition = place };
        gate.Add<Boarding>(boarding =>
        {
            boarding.Leader = leader;
            boarding.Film = new CutSceneBuilder(new SceneObject("Way down", gate).Off(), SecondsDown)
                .Look(0, Places.ShiftEnd.AtTheCage + Vector3.UnitZ * 0.4f, 1.4f, distance: 0.8f).About(World.FindObject(Places.ShiftEnd.Headframe))
                .LookFor(GoesDown, static () => Places.ShiftEnd.Cage - Vector3.UnitY * StaffCage.Deep / 2, StaffCage.IsDown - StaffCage.Leaves, distance: 0.6f)
                .Caption(0.5f, words[0]).Caption(3.8f, words[1]).Caption(GoesDown, words[2]).FadeOut(0.9f).Scene;
            boarding.Film.Moves += boarding.Walk;
            boarding.Film.Ended += () =>
            {
                QuestBus.Send(gate, InTheCage);
                LocationExit.LeaveBy(gate, GameManager.Scenes[Pit], Atlas.Pin(Pit)!.Key);
            };
        });
        return gate;
    }

    private sealed class Boarding : Component
    {
        private readonly List<(SceneObject Who, Vector3[] Way, float Length)> line = [];

        private bool isWaiting;

        public Func<SceneObject?> Leader = null!;
        public CutScene Film = null!;

        /// <summary>From where each has stood into the cage, and down with it. All are equally quick, and whoever is near waits for his turn.</summary>
        public void Walk(float time)
        {
            var hero = PlayerMainCharacterController.Instance!;
            hero.navAgent.Enabled = false; // it would keep him on the ground
            float pace = Pace;
            foreach (var (index, (_, _, length)) in line.Index()) pace = MathF.Max(pace, length / IsIn(index));
            foreach (var (index, (who, way, length)) in line.Index())
            {
                float left = (IsIn(index) - time) * pace;
                if (who == hero.Object) hero.animator.SetBool("Moving", left > 0 && left < length);
                if (left >= length) continue;
                var (place, turn) = StaffCage.On(way, length - MathF.Max(left, 0));
                who.Position = left > 0 ? place : place - Vector3.UnitY * StaffCage.Depth;
                who.Yaw = time < IsIn(index) + 0.3f ? turn : Places.ShiftEnd.CageTurn;
            }
        }

        private static float IsIn(int index) => FirstIn + index * OneByOne;

        protected override void Frame()
        {
            if (line.Count > 0 || CutScene.IsPlaying || QuestAlertUI.IsWindowOpen || Leader() is not { } picket
                || PlayerMainCharacterController.Instance is not { IsDead: false, IsPressed: false, IsLooting: false } hero
                || Vector3.Distance(hero.Position, Position) > AtTheGate || Vector3.Distance(picket.Position, Position) > AtTheGate + Behind) return;
            if (!isWaiting) Status.Instance?.AddQuestMessage("LateShift/Wait");
            isWaiting = true;
            if (MathF.Abs(StaffCage.SecondsBetween - TheirTurn - StaffCage.SinceBoarding) > 0.1f) return;
            var behind = World.FindObject(Procession.Name)?.Children.ToArray() ?? [];
            var people = others.Prepend(RebelNewHope).Select((who, index) =>
            {
                var stood = index == 0 ? picket : behind.ElementAtOrDefault(index - 1) ?? picket;
                var person = Npc.Person(who, stood.Position, stood.Yaw, Bearing.Standing).Into(Film.Object);
                person.Need<NavObstacle>().Enabled = false;
                person.Need<LeavesRoom>().AlsoInFilms = true; // the hero may stand in their way
                return person;
            });
            foreach (var person in people.ToArray().OrderBy(person => Vector3.Distance(person.Position, Position))) FallIn(person);
            FallIn(hero.Object);
            picket.Need<Creature>().Enabled = false; // they are seen on their way now
            World.FindObject(Procession.Name)?.SetActive(false);
            Film.Object.SetActive(true);
            Film.Released += () =>
            {
                hero.navAgent.Enabled = true;
                hero.animator.SetBool("Moving", false);
            };
        }

        private void FallIn(SceneObject who)
        {
            var inside = Vector3.Transform(new(places[line.Count].X, 0, places[line.Count].Y), Euler.Of(Places.ShiftEnd.CageTurn));
            Vector3[] way = [who.Position, Position, Places.ShiftEnd.AtTheCage, Places.ShiftEnd.Cage + inside];
            line.Add((who, way, way.Zip(way.Skip(1), Vector3.Distance).Sum()));
        }
    }
}
