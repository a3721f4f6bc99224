/*
 * Runs the queue in the post office, from the building of the hall to the last letter. Furnish
 * builds the hall, hangs this component on the chair behind the counter and fills the queue;
 * Started then takes out those whom the stored count says were served. OnApply starts or stops
 * Serve, which deals with the one in front, while Frame lets the others move up. Each Customer
 * walks and poses himself, and goes home in a routine of his own.
 */
namespace Tavrel.Content.Places;

/// <summary>
/// Eleven people queue before a position that is closed. Whoever sits down behind it opens it: one after the other hands in a letter, with the
/// postage, and goes home. Nobody comes twice.
/// </summary>
internal sealed class HeadPostOffice : EventOnApplyInteraction
{
    /// <summary>How many have been served. Stored.</summary>
    private const string Key = "PortLullLettersTaken";

    /// <summary>
    /// Walking speed per second, the gap between two people, and how long the one in front stands
    /// at the counter before he is served.
    /// </summary>
    private const float Pace = 1.5f, Apart = 0.95f, SecondsAtCounter = 2.2f;

    private static readonly Vector2 counter = new(18, 11.8f);

    /// <summary>From the counter south, and along the front wall.</summary>
    private static readonly Vector2[] line = [counter, new(18, 7.4f), new(12.6f, 7.4f)], wayHome = [new(16.6f, 11.6f), new(16.6f, 9), new(10.4f, 9)];

    /// <summary>
    /// The index is the place in the line, 0 being next. Removing the first therefore gives all the
    /// others a new goal.
    /// </summary>
    private readonly List<Customer> queue = [];
    private SceneObject sign = null!;
    private Routine? serving;

    /// <summary>Somebody sits at the position.</summary>
    public bool IsOpen => serving is { IsRunning: true };

    public static void Furnish(Site site)
    {
        var hall = new House(site, Masonry.Parlour, 11, 16,
            "+-+w+-+w+-+w+-+",
            "|. . . . . . .|",
            "+             +",
            "|. . . . . . .|",
            "+             +",
            "d. . . . . . .|",
            "+             +",
            "d. . . . . . .|",
            "+             +",
            "|. . . . . . .|",
            "+-+w+-+d+-+w+-+");
        site.Walkable(hall.Floor);
        hall.Roof(Roofs.Felt with { Words = "MAIL", Things = Rooftops.AirMail });
        foreach (float column in (float[])[1, 3, 5]) hall.Put(Stock.PostCounter, column, 0.9f);
        hall.Put(Stock.MailSacks, 0.1f, 0, 150);
        hall.Put(Stock.FilingCabinets, 6.1f, -0.25f);
        hall.Put(Stock.Bench, 6.2f, 3, 270);
        hall.Put(Stock.Letterbox, 0, 4);
        site.LeftLuggage(25.9f, 11, turn: 90); // at the side entrance, as under Low Lull
        foreach (float x in (float[])[14, 22]) site.Lamp(x, 2, 10.6f, new(3.4f, 2.6f, 1.4f), 8);

        var chair = site.Seat(18, 14.9f);
        chair.ObjectName = "Thing/ClosedPosition";
        chair.Object.Add<HeadPostOffice>(office =>
        {
            office.sign = hall.Put(positionClosed, 3, 1.3f);
            // All eleven are made here, whatever the stored count; Started hides the ones who have
            // been.
            for (int place = 0; place < 11; place++) office.queue.Add(new(site, place));
        });
        site.Glade("Head Post Office", new(22, 8), 1.2f);
        site.Glade("AgataGhostTown", new(21.7f, 14.6f), 0.8f);
    }

    /// <summary>The hero sits down at the counter, or gets up.</summary>
    public override void OnApply()
    {
        // Stopped first in either case, so that two runs of Serve never take from the same queue.
        serving?.Stop();
        if (Object.Need<SitObject>().IsTaken) serving = StartRoutine(Serve());
        // Must follow the lines above, since IsOpen reads the routine they have just changed.
        sign.SetActive(!IsOpen);
    }

    private static readonly Model positionClosed = Stock.Low(() => new MeshKit(2312).Paint(Paints.PlankDark).Cuboid(0, 0, 0, 1.9f, 1.1f, 0.1f)
        .Paint(Paints.Paper).Mark(new(0, 1, 0.06f), 1.8f, 0.5f).Paint(Paints.Red).Letters("CLOSED", new(0, 1, 0.08f), 0.24f), 1.9f, 1, 0.2f);

    protected override void Started()
    {
        // With 3 stored, the first three are hidden and the fourth becomes place 0. Serve adds one
        // for each person it removes, which keeps the count within the length of the queue.
        // StandAt then sets the rest in place without a walk.
        int served = PlayerPrefsExtend.GetInt(Key);
        for (int i = 0; i < served; i++) queue[i].Object.SetActive(false);
        queue.RemoveRange(0, served);
        foreach (var (place, one) in queue.Index()) one.StandAt(place);
    }

    protected override void Frame()
    {
        foreach (var (place, one) in queue.Index()) one.MoveUpTo(place);
    }

    private IEnumerator<Wait> Serve()
    {
        while (queue.Count > 0)
        {
            // After each letter the next has 0.95 to walk, about 0.6 seconds, before he counts as
            // being at the counter.
            yield return Wait.Until(() => queue[0].IsAtCounter);
            yield return Wait.Seconds(SecondsAtCounter);
            // The stamps come before the count: with a full inventory nothing is stored, he stays
            // in front, and sitting down again begins with him.
            if (!InventoryManager.AddItem(ItemName.Resources_Stamps))
            {
                Status.Instance?.AddQuestMessage("Inventory/IsFull_Inventories");
                yield break;
            }
            // Runs from 1 to 11 and also picks the text, as in PortLull/Letter_1. It is stored
            // before he walks off, so he is not back in line if the scene is built anew meanwhile.
            int number = PlayerPrefsExtend.GetInt(Key) + 1;
            PlayerPrefsExtend.SetInt(Key, number);
            SoundSource.PlayAt(Audio.Clip("quest-step"), Position);
            Status.Instance?.AddQuestMessage($"PortLull/Letter_{number}");
            var served = queue[0];
            // He has to leave the list before he walks, or Frame would go on calling MoveUpTo and
            // reset his isWalking.
            queue.RemoveAt(0);
            StartRoutine(served.GoHome());
        }
    }

    /// <summary>One of the eleven.</summary>
    private sealed class Customer : IPoser
    {
        private static readonly string[] trades = [nameof(Cast.Clerk), nameof(Cast.Storeman), nameof(Cast.Patient), nameof(Cast.Miner)];

        private readonly ClipPlayer standing;
        /// <summary>
        /// back is the distance to the counter along the line, and can end a little below zero;
        /// walked only grows, and drives the gait.
        /// </summary>
        private float back, walked;
        private bool isWalking;

        public Customer(Site site, int place)
        {
            // Steps through the trades by threes, so neighbours differ: clerk, miner, patient,
            // storeman, then clerk again.
            var body = site.Queues(trades[place * 3 % trades.Length], place, counter.X, counter.Y, 0);
            standing = body.Object.Need<ClipPlayer>();
            body.PosedBy = this;
            Object = body.Object;
            StandAt(place);
        }

        public SceneObject Object { get; }
        public bool IsAtCounter => back <= 0;

        public void StandAt(int place) => Stand(back = place * Apart);

        public void MoveUpTo(int place)
        {
            // The last step may carry him slightly past his place; the next frame then finds him
            // no longer behind it, and he stands.
            isWalking = back > place * Apart;
            if (isWalking) Stand(back -= Step());
        }

        public IEnumerator<Wait> GoHome()
        {
            isWalking = true;
            // A corner counts as reached within 0.2, since whole steps seldom end right on it; at
            // 60 frames a second a step is 0.025.
            foreach (var goal in wayHome)
                while (Vector2.Distance(goal, new(Object.Position.X, Object.Position.Z)) > 0.2f)
                {
                    var way = new Vector3(goal.X, 0, goal.Y) - Object.Position;
                    Object.Position += Vector3.Normalize(way) * Step();
                    Object.Yaw = Euler.Yaw(way);
                    yield return Wait.Frame;
                }
            Object.SetActive(false);
        }

        public void Fill(Pose pose)
        {
            // Distance over pace gives the seconds walked, so the gait halts when he does and goes
            // on from there.
            if (isWalking) Gaits.Walk.Sample(walked / Pace, pose);
            else standing.Fill(pose);
        }

        /// <summary>
        /// Moves the gait on as well as returning the distance, so call it once for each step
        /// taken.
        /// </summary>
        private float Step()
        {
            walked += Pace * GameTime.Delta;
            return Pace * GameTime.Delta;
        }

        /// <summary>Puts somebody into the queue at that distance from the counter, facing whoever is before him.</summary>
        private void Stand(float distance)
        {
            // The first leg is 4.4 long. Place 4, at 3.8, is still on it; place 5, at 4.75, stands
            // 0.35 round the corner; place 10, at 9.5, uses 5.1 of the 5.4 along the wall.
            float first = Vector2.Distance(line[0], line[1]);
            bool isRoundTheCorner = distance > first;
            var (from, to) = isRoundTheCorner ? (line[1], line[2]) : (line[0], line[1]);
            var at = from + Vector2.Normalize(to - from) * (isRoundTheCorner ? distance - first : MathF.Max(distance, 0));
            Object.Position = new(at.X, 0, at.Y);
            Object.Yaw = Euler.Yaw(new(from.X - to.X, 0, from.Y - to.Y));
        }
    }
}
