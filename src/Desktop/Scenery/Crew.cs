namespace Tavrel.Desktop.Scenery;

/// <summary>Does many small pieces of work on all cores, without leaving garbage behind.</summary>
internal sealed class Crew
{
    private readonly Worker[] workers;
    private Action<int> work = _ => { };
    private int next, count, busy;

    public Crew()
    {
        workers = new Worker[Math.Max(Math.Min(Environment.ProcessorCount, 8) - 1, 0)];
        for (int i = 0; i < workers.Length; i++) workers[i] = new(this);
    }

    /// <param name="work">Given the number of a piece. Keep the delegate, don't make one each time.</param>
    public void Do(int count, Action<int> work)
    {
        this.work = work;
        this.count = count;
        next = -1;
        int helpers = Math.Min(workers.Length, count - 1);
        Volatile.Write(ref busy, helpers);
        for (int i = 0; i < helpers; i++) ThreadPool.UnsafeQueueUserWorkItem(workers[i], preferLocal: false);
        Help();
        var wait = new SpinWait();
        while (Volatile.Read(ref busy) > 0) wait.SpinOnce(sleep1Threshold: -1);
    }

    private void Help()
    {
        while (Interlocked.Increment(ref next) is var piece && piece < count) work(piece);
    }

    private sealed class Worker(Crew crew) : IThreadPoolWorkItem
    {
        public void Execute()
        {
            try
            {
                crew.Help();
            }
            finally
            {
                Interlocked.Decrement(ref crew.busy);
            }
        }
    }
}
