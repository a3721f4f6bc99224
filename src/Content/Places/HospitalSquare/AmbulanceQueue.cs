namespace Tavrel.Content.Places;

/// <summary>
/// Fourteen ambulances, in order of arrival. Who lets off one handbrake has them all roll on by a length, a wall at walking pace. The ramp is
/// steeper than it looks, and after a while they roll back. Once a place has been freed at the top, they stay.
/// </summary>
internal sealed class AmbulanceQueue : Component
{
    private const float Pace = 1.1f, SecondsOnTheRamp = 25, Scale = 0.92f;

    private static readonly Vector3 size = new(1.9f, 2, 4.4f);

    private readonly List<(Vector2 At, float Turn)> places = [];
    private readonly List<SceneObject> standing = [], rolling = [];

    private SimpleInteractionObject brake = null!;

    /// <summary>By how many places they have moved up.</summary>
    public int MovedBy { get; private set; }

    /// <param name="ways">Each piece of the queue, from its tail on. Between two of them one can cross.</param>
    /// <param name="ramp">The place before the first one.</param>
    /// <param name="fit">Adds to the ambulance of that number what it has alone.</param>
    public static AmbulanceQueue Park(Site site, Model ambulance, Vector2[][] ways, (Vector2 At, float Turn) ramp, Action<SceneObject, int> fit) =>
        site.Point("Queue", default).Add<AmbulanceQueue>(queue =>
        {
            queue.places.AddRange(ways.SelectMany(way => Arrangements.Pieces(4.1f, way)).Select(piece => (piece.At, piece.Turn + 90)));
            queue.places.Add(ramp);
            queue.MovedBy = QuestUtilities.IsQuestSuccessful(Lost.QuestId) ? 1 : 0;
            foreach (var (number, (at, turn)) in queue.places.Index())
            {
                site.Take(at.X, at.Y, 2.4f);
                var one = queue.Object.Barrier(ambulance, at, turn, size);
                one.Name = $"Ambulance {number + 1}";
                one.LocalScale = new(Scale);
                queue.standing.Add(one);
                fit(one, number + 1);
                if (number == queue.places.Count - 1) continue;
                var moving = new SceneObject("Rolling ambulance", queue.Object) { LocalScale = new(Scale) }.Off();
                moving.Shows(ambulance);
                moving.Block(size, new(0, size.Y / 2, 0));
                queue.rolling.Add(moving);
            }
        });

    /// <summary>What lets it roll.</summary>
    public void Handbrake(Site site, Vector2 at)
    {
        var lever = site.Point("Handbrake", at);
        lever.ToTry("Verb/LetOff", "Handbrake");
        brake = lever.Need<SimpleInteractionObject>();
        lever.Add<Letting>(hand => hand.Queue = this);
    }

    public void Roll()
    {
        if (brake.CanInteract) StartRoutine(ThereAndBack());
    }

    protected override void Started() => Stand();

    private IEnumerator<Wait> ThereAndBack()
    {
        brake.CanInteract = false;
        SoundSource.PlayAt(Audio.Clip("lever"), brake.Position);
        Status.Instance?.AddQuestMessage("HospitalSquare/RollsOn");
        foreach (int by in (int[])[1 - MovedBy, MovedBy])
        {
            for (float gone = 0; gone < 1; gone += GameTime.Delta * Pace / size.Z)
            {
                Move(MovedBy, by, gone);
                yield return Wait.Frame;
            }
            MovedBy = by;
            Stand();
            MakeWay();
            yield return Wait.Seconds(SecondsOnTheRamp);
        }
        Status.Instance?.AddQuestMessage("HospitalSquare/RollsBack");
        brake.CanInteract = true;
    }

    private void Move(int from, int to, float share)
    {
        foreach (var one in standing) one.SetActive(false);
        foreach (var (number, one) in rolling.Index())
        {
            var ((at, turn), (next, nextTurn)) = (places[number + from], places[number + to]);
            one.SetActive(true);
            one.LocalPosition = new(float.Lerp(at.X, next.X, share), 0, float.Lerp(at.Y, next.Y, share));
            one.LocalRotation = Euler.Of(turn + MathF.IEEERemainder(nextTurn - turn, 360) * share);
        }
    }

    private void Stand()
    {
        foreach (var one in rolling) one.SetActive(false);
        foreach (var (place, one) in standing.Index()) one.SetActive(place >= MovedBy && place < MovedBy + rolling.Count);
    }

    /// <summary>Nobody is left inside one.</summary>
    private static void MakeWay()
    {
        if (PlayerMainCharacterController.Instance is { } hero && NavQuery.Nearest(hero.Position, 4, out var free)
            && Vector3.Distance(free, hero.Position) > 0.3f) Traveller.Place(free);
    }

    private sealed class Letting : EventOnApplyInteraction
    {
        public AmbulanceQueue Queue = null!;

        public override void OnApply() => Queue.Roll();
    }
}
