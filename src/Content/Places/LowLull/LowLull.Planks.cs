/*
 * Lays the planks between the roofs and makes the first one movable. Roped gives it a RopedPlank,
 * a closed-off NavGate and a rope post at either end; a pull on either rope goes through Pull to
 * the same Toggle. Toggle starts Slide, which flips IsIn, switches the gate, hides or shows the
 * pieces one by one and rests before the ropes work again. Frame meanwhile holds back those who
 * walk by timeline.
 */
namespace Tavrel.Content.Places;

internal sealed partial class LowLull
{
    /// <summary>
    /// Order counts: Planks puts ropes on the entry at index 0.
    /// </summary>
    private static readonly (Vector2 From, Vector2 To)[] planks =
    [
        (new(0, -26.4f), new(0, -1)), (new(-11, 1), new(-14.6f, -1)), (new(11, 1), new(18.6f, -0.4f)), (new(6, 7), new(6, 20)),
        (new(10.6f, 21), new(17, 17)), (new(-22, 0), new(-25, 14.6f)), (new(20.4f, 1.4f), new(19.8f, 11.6f)),
    ];

    /// <summary>Where both lie on each other, the boards of the roof are the upper ones.</summary>
    private const float BelowTheRoofs = 0.065f;

    /// <summary>The first, which leads in from the gate, is on a rope that can be pulled from both roofs.</summary>
    private static void Planks(Site site)
    {
        foreach (var (index, (from, to)) in planks.Index())
        {
            var pieces = site.Bridge(from, to);
            foreach (var piece in pieces) piece.LocalPosition -= new Vector3(0, BelowTheRoofs, 0);
            if (index == 0) Roped(site, from, to, pieces);
        }
    }

    private static void Roped(Site site, Vector2 from, Vector2 to, SceneObject[] pieces)
    {
        var middle = (from + to) / 2;
        var ahead = Vector2.Normalize(to - from);
        var gap = new SceneObject("Long plank", site.Ground)
            { LocalPosition = new(middle.X, 0, middle.Y), LocalRotation = Euler.Of(Euler.Yaw(new(ahead.X, 0, ahead.Y))) };
        var plank = gap.Add<RopedPlank>(plank => (plank.From, plank.To, plank.Pieces) = (from, to, pieces));
        // Disabled at first, since the plank lies out. It is 2 shorter than the plank, so 1 stays
        // free at each end: 23.4 of 25.4 for the first.
        gap.Add<NavGate>(gate => (gate.Size, gate.Enabled) = (new(2.2f, 4, Vector2.Distance(from, to) - 2), false));
        // At right angles to the plank, and taken off at one end but added at the other, so the
        // posts stand on opposite sides. For the first plank they come to (-2.2, -26.9) and (2.2,
        // -0.5).
        var aside = new Vector2(ahead.Y, -ahead.X) * 2.2f; // out of reach for whoever comes over
        plank.Ropes = [Rope(site, from - ahead * 0.5f - aside, plank), Rope(site, to + ahead * 0.5f + aside, plank)];
    }

    private static SimpleInteractionObject Rope(Site site, Vector2 at, RopedPlank plank)
    {
        var post = site.Spot("Rope", at, 0, room: 0.5f);
        post.Part("Post", Stock.Bollard).LocalScale = new(0.7f);
        post.Add<Pull>().Plank = plank;
        var rope = post.Reusable("Verb/PullIn", "Thing/Plank", reach: 1);
        rope.IsByTheWay = true;
        return rope;
    }

    private sealed class Pull : EventOnApplyInteraction
    {
        public RopedPlank Plank = null!;

        public override void OnApply() => Plank.Toggle();
    }

    /// <summary>While it is in, nobody gets over, whether on feet or on claws. Those who carry soup wait for it.</summary>
    private sealed class RopedPlank : Component
    {
        private const float SecondsAPiece = 0.06f, Near = 1.3f;

        /// <summary>Within this time a second press doesn't undo the first.</summary>
        private const float SecondsOfRest = 2.5f;

        /// <summary>
        /// True from the start of Slide until its rest is over, so two slides never run at once.
        /// </summary>
        private bool isMoving;

        public Vector2 From, To;
        public SceneObject[] Pieces = [];
        public SimpleInteractionObject[] Ropes = [];

        public bool IsIn { get; private set; }

        public void Toggle()
        {
            if (isMoving) return;
            // Only pulling in needs a look at who stands there; pushing out takes the boards from
            // under nobody.
            if (!IsIn && IsAnybodyOnIt()) Status.Instance?.AddQuestMessage("LowLull/SomebodyIsOnIt");
            else StartRoutine(Slide());
        }

        protected override void Frame()
        {
            if (!IsIn) return;
            // Asked anew each frame, so that whoever arrives while the plank is in is stopped as
            // well.
            foreach (var walker in World.FindAll<CharacterCommandReceiver>())
                if (DistanceOf(walker.Position) < Near) walker.director?.Pause();
        }

        private IEnumerator<Wait> Slide()
        {
            isMoving = true;
            // Flipped before the first piece changes: gate, verbs and Frame go by the new state
            // from here on.
            IsIn = !IsIn;
            SoundSource.PlayAt(Audio.Clip("rope"), Position);
            Object.Need<NavGate>().Enabled = IsIn;
            foreach (var rope in Ropes)
            {
                (rope.ObjectVerb, rope.IsByTheWay) = (IsIn ? "Verb/PushOut" : "Verb/PullIn", !IsIn);
                // Out of use until the rest is over, when Register brings them back with the new
                // verb.
                rope.UnRegister();
            }
            if (IsIn) Status.Instance?.AddQuestMessage("LowLull/NobodyGetsOver");
            foreach (var piece in Pieces)
            {
                piece.SetActive(!IsIn);
                yield return Wait.Seconds(SecondsAPiece);
            }
            // Walkers go on only when the last piece is back. Frame no longer pauses them by then,
            // as IsIn is already false.
            if (!IsIn)
                foreach (var walker in World.FindAll<CharacterCommandReceiver>())
                    if (DistanceOf(walker.Position) < Near) walker.director?.Resume();
            yield return Wait.Seconds(SecondsOfRest);
            foreach (var rope in Ropes) rope.Register();
            isMoving = false;
        }

        /// <summary>
        /// Without a LocationSettings the two lists count as empty, and only the walkers are looked
        /// at.
        /// </summary>
        private bool IsAnybodyOnIt() => (LocationSettings.Instance?.EnemyBaseControllers ?? []).Exists(one => DistanceOf(one.Position) < 1)
            || (LocationSettings.Instance?.AlliesBaseControllers ?? []).Exists(one => DistanceOf(one.Position) < 1)
            || World.FindAll<CharacterCommandReceiver>().Exists(walker => DistanceOf(walker.Position) < 1);

        private float DistanceOf(Vector3 place)
        {
            // Distance on the ground to the nearest point of the plank, height left out. The clamp
            // keeps that point between the ends: on the first plank, z = -30 is measured from
            // From. From and To must differ, or this divides by zero.
            Vector2 way = To - From, at = new Vector2(place.X, place.Z) - From;
            return Vector2.Distance(at, way * Math.Clamp(Vector2.Dot(at, way) / way.LengthSquared(), 0, 1));
        }
    }
}
