/*
 * Runs iterators step by step, each step yielding a Wait that says when to go on.
 * RoutineList.Start runs the first step at once and lists the routine if it is still running. Run
 * then passes each moment of the frame to Look, which calls Advance when the current wait is over.
 * Stopping only clears IsRunning; the list drops stopped routines at the end of the frame.
 */
namespace Tavrel.Engine.Objects;

/// <summary>Work that spreads over time. It can be stopped, and resumed where it stood.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> steps;
    private Wait wait;
    /// <summary>
    /// Set when the wait begins and not moved by Stop or Resume, so time spent stopped counts
    /// towards the wait.
    /// </summary>
    private double due;
    private long waitsSince;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        this.steps = steps;
    }

    internal Component Owner { get; }
    internal bool IsListed { get; set; }
    /// <summary>
    /// Asks for the object's state and not for the component's own Enabled, so a disabled component
    /// can still run routines.
    /// </summary>
    internal bool CanRun => Owner.Object.IsActive && !Owner.IsDestroyed;

    public bool IsRunning { get; private set; }
    public bool IsDone { get; private set; }

    public void Stop()
    {
        IsRunning = false;
        // A nested routine is stopped along with the one that waits for it, and Resume wakes both.
        if (wait is { Kind: WaitKind.Routine, What: Routine inner }) inner.Stop();
    }

    public void Resume()
    {
        // A routine that Start refused can begin here later: its wait is still the default, Frame.
        if (IsDone || IsRunning || !CanRun) return;
        IsRunning = true;
        if (wait is { Kind: WaitKind.Routine, What: Routine inner }) inner.Resume();
        World.Routines.List(this);
    }

    internal void Begin()
    {
        IsRunning = true;
        Advance();
    }

    /// <summary>Goes on if what it waits for has come.</summary>
    internal void Look(WaitKind moment)
    {
        // Timed waits, conditions and nested routines are checked only at the Frame moment.
        // EndOfFrame and PhysicsStep go on when their own moment is passed in. A Frame wait set in
        // frame 10 is not over at 10 > 10, but is in frame 11, so a routine can't advance twice in
        // one frame.
        bool isTime = moment switch
        {
            WaitKind.Frame => wait.Kind switch
            {
                WaitKind.Frame => GameTime.Frames > waitsSince,
                WaitKind.Seconds => GameTime.Now >= due,
                WaitKind.RealSeconds => GameTime.RealNow >= due,
                WaitKind.Until => Ask(),
                WaitKind.Routine => !((Routine)wait.What!).IsRunning,
                _ => false,
            },
            _ => wait.Kind == moment,
        };
        if (isTime) Advance();
    }

    private bool Ask()
    {
        try
        {
            return ((Func<bool>)wait.What!)();
        }
        catch (Exception error)
        {
            // A condition that throws ends the routine; the false below keeps Look from advancing
            // it.
            End(error);
            return false;
        }
    }

    private void Advance()
    {
        try
        {
            if (!steps.MoveNext())
            {
                IsRunning = false;
                IsDone = true;
                return;
            }
        }
        catch (Exception error)
        {
            End(error);
            return;
        }
        wait = steps.Current;
        waitsSince = GameTime.Frames;
        due = wait.Kind == WaitKind.RealSeconds ? GameTime.RealNow + wait.Time : GameTime.Now + wait.Time;
        // Nested steps become a routine of the same owner, whose first step runs right here. The
        // outer one goes on once that routine no longer runs, whether it finished, failed or was
        // stopped.
        if (wait is { Kind: WaitKind.Routine, What: IEnumerator<Wait> inner }) wait = Wait.For(World.Routines.Start(Owner, inner));
    }

    private void End(Exception error)
    {
        IsRunning = false;
        IsDone = true;
        Log.Error(error, $"{Owner}, a routine");
    }
}

/// <summary>All routines that are under way.</summary>
internal sealed class RoutineList
{
    private readonly List<Routine> routines = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!routine.CanRun)
        {
            Log.Warn($"{owner} is switched off and can't start a routine.");
            return routine;
        }
        routine.Begin();
        if (!routine.CanRun) routine.Stop(); // its own first step has ended its object
        if (routine.IsRunning) List(routine);
        return routine;
    }

    public void List(Routine routine)
    {
        if (routine.IsListed) return;
        routine.IsListed = true;
        routines.Add(routine);
    }

    public void Run(WaitKind moment)
    {
        // Routines started during this walk wait for the next one.
        int last = routines.Count;
        for (int i = 0; i < last; i++)
            if (routines[i].IsRunning) routines[i].Look(moment);
        // Removal waits for this moment, so indices hold during the other walks. Until then a
        // stopped routine stays listed, and Resume doesn't add it twice.
        if (moment != WaitKind.EndOfFrame) return;
        int kept = 0;
        // Closes the gaps in order: of A, a stopped B, and C, the first two places get A and C and
        // the last is cut off.
        for (int i = 0; i < routines.Count; i++)
            if (routines[i].IsRunning) routines[kept++] = routines[i];
            else routines[i].IsListed = false;
        routines.RemoveRange(kept, routines.Count - kept);
    }

    public void End(SceneObject owner)
    {
        // Only stops them, since this may be called from a step while Run is walking the list.
        for (int i = 0; i < routines.Count; i++)
            if (ReferenceEquals(routines[i].Owner.Object, owner)) routines[i].Stop();
    }

    public void End(Component owner)
    {
        for (int i = 0; i < routines.Count; i++)
            if (ReferenceEquals(routines[i].Owner, owner)) routines[i].Stop();
    }

    public void Clear() => routines.Clear();
}
