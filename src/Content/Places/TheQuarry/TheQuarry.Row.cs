/*
 * Runs the row of step cutters: who stands where, who has gone home, and what happens when the
 * hero sends one off. Cutters puts out eleven people, each with a hidden coat on the same spot,
 * and enters both in Sum. GoesHome reacts to the hero, tells Sum, and raises the alarm if a guard
 * sees it. Sum keeps the numbers of the gone in the location's saved data, and Restore uses them
 * to put coats in place of cutters when the place is loaded again.
 */
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Places;

/// <summary>
/// Twelve cut the steps, and a guard counts them. Number seven is a coat on a shovel, and has been for a year: the sum comes out. So each of the
/// others can go too, if he leaves his coat, and if nobody looks.
/// </summary>
internal sealed partial class TheQuarry
{
    private const int Places = 12, Coat = 7;

    /// <summary>
    /// One for each place, read at number - 1. The seventh entry is never used, as the coat stands
    /// there, but it keeps the later ones in line.
    /// </summary>
    private static readonly TypeCharacter[] cutters =
        [LostRebel, CaptiveNPC, SecondLostRebel, CaptiveNPCSecond, BuriedAliveThird, BuriedAliveFirst, LostRebel, BuriedAliveSecond, SurvivorMissfortune,
            LostRebel, CaptiveNPCSecond, SecondLostRebel];

    /// <summary>
    /// Place 1 is at x -13, place 7 at 0.8 and place 12 at 12.3.
    /// </summary>
    private static Vector2 PlaceOf(int number) => new(-13 + (number - 1) * 2.3f, -3.9f);

    private static void Cutters(Site site)
    {
        var row = site.Ground.Add<Sum>();
        for (int number = 1; number <= Places; number++)
        {
            if (number == Coat) continue;
            var at = PlaceOf(number);
            // One string does two jobs: GoesHome sends it as a message, and RunsOff is given it as
            // the cue to leave. Both must get the same one.
            string goes = $"RowNumber{number}Goes";
            var left = site.Put(coat, at.X, at.Y, 0);
            left.SetActive(false);
            var cutter = site.Person(cutters[number - 1], at.X, at.Y, 0, Bearing.Digging).RunsOff(goes, new(0, -33));
            cutter.Name = $"Number {number}";
            cutter.Add<ThrowsChips>(stroke => stroke.Stone = chalk);
            cutter.Reusable("Verb/SendHome", "Thing/StepCutter", seconds: 2);
            cutter.Add<GoesHome>(home => (home.Number, home.Message, home.Row) = (number, goes, row));
            row.Places[number] = (cutter, left);
        }

        // While he is counted, nobody looks for him.
        site.Spot("Place in the row", PlaceOf(Coat) - new Vector2(0, 1.1f), 0, room: 0).Volume(radius: 0.8f).Add<TakenForAnother>();
    }

    private static void Sight(Site site) => FirstSight.Show(site, SceneName.Stone_Quarry, seconds: 11, film => film
        .Look(0, new(0, 2.6f, 28), seconds: 2, distance: 1.75f).Caption(1.6f, "TheQuarry/Sight_1")
        .Look(5, new(0, 0, -4), seconds: 1.6f).Cue(5.6f, () => Acting.Sound("pick-stone")).Caption(5.6f, "TheQuarry/Sight_2"));

    /// <summary>The count of the coats, which always comes out right: who has gone home is counted by his coat.</summary>
    internal sealed class Sum : Component
    {
        private const string Key = "CoatsInTheRow";
        private const float SecondsBetweenCounts = 180, Heard = 24;

        public Dictionary<int, (SceneObject Cutter, SceneObject Coat)> Places { get; } = [];

        /// <summary>
        /// Reads the saved text anew each time it is walked through, so it is current straight
        /// after a write. "3 5" gives 3 and 5, and missing data gives none.
        /// </summary>
        public IEnumerable<int> Gone => (LocationManager.GetAdditionalData(Key) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(int.Parse);

        /// <summary>
        /// Call it once for each cutter, since a repeated number would be counted twice, and never
        /// for 7, which has no entry in Places. The number is saved before the count, so the
        /// eleventh to leave already brings the message that all are present.
        /// </summary>
        public void Leaves(int number)
        {
            LocationManager.SetAdditionalData(Key, string.Join(' ', Gone.Append(number)));
            Places[number].Coat.SetActive(true);
            Status.Instance?.AddQuestMessage(Gone.Count() == Places.Count ? "TheQuarry/AllPresent" : "TheQuarry/CoatLeft");
        }

        protected override void Started()
        {
            StartRoutine(Restore());
            Every(SecondsBetweenCounts, () =>
            {
                var row = new Vector3(0, 0, -4);
                // The cheap tests come first: the world is searched for guards only when the hero
                // is within 24 of the row.
                if (Traveller.Hero is not { } hero || Vector3.Distance(hero.Position, row) > Heard || Guards.Count == 0) return;
                Status.Instance?.AddQuestMessage("TheQuarry/Count");
            });
        }

        private IEnumerator<Wait> Restore()
        {
            // Gone is not read until the location manager has finished setting up.
            yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true });
            foreach (int number in Gone)
            {
                Places[number].Cutter.SetActive(false);
                Places[number].Coat.SetActive(true);
            }
        }
    }

    /// <summary>
    /// Searches the world at each call, so guards who have died since drop out. They are told by
    /// their name key, which must equal the breed's own text.
    /// </summary>
    private static List<EnemyCharacterController> Guards =>
        World.FindAll<EnemyCharacterController>().FindAll(guard => !guard.IsDead && guard.LocalizationNameKey == $"{Breed.Guard}");

    private sealed class GoesHome : EventOnApplyInteraction
    {
        private const float Sees = 11;
        private const int Experience = 80;

        public int Number;
        public string Message = "";
        public Sum Row = null!;

        public override void OnApply()
        {
            // Switched off first, so that the same cutter cannot be sent home twice.
            Object.Need<SimpleInteractionObject>().CanInteract = false;
            QuestBus.Send(this, Message);
            Row.Leaves(Number);
            GameManager.Instance?.AddExperience(Experience);
            // The experience is given either way. One guard who sees it is enough to set all
            // living guards on the hero, however far off they are.
            var guards = Guards;
            if (!guards.Exists(SeesIt)) return;
            Acting.Sound("whistle");
            foreach (var guard in guards) guard.movementController?.HeroSpotted();
        }

        /// <summary>
        /// Seen means nearer than 11 and in the half circle before the guard: at 8 straight ahead
        /// he sees it, at 8 behind him or exactly to his side he does not. Walls are not
        /// considered.
        /// </summary>
        private bool SeesIt(EnemyCharacterController guard) => Vector3.Distance(guard.Position, Position) < Sees
            && Vector3.Dot(guard.Object.Forward, Euler.Direction(guard.Position, Position)) > 0;
    }
}
