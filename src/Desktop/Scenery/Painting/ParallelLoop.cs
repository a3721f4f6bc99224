namespace Tavrel.Desktop.Scenery;

/// <summary>A parallel for-loop that allocates nothing.</summary>
internal sealed class ParallelLoop
{
    private readonly Worker[] workers;
    private Action<int> work = _ => { };

    /// <summary>Pieces that no worker has taken yet.</summary>
    private int waiting;

    /// <summary>Pieces that are not done yet.</summary>
    private int unfinished;

    public ParallelLoop()
    {
        workers = new Worker[Math.Max(Math.Min(Environment.ProcessorCount, 8) - 1, 0)];
        for (int i = 0; i < workers.Length; i++) workers[i] = new(this);
    }

    /// <summary>Begins the work on other cores.</summary>
    /// <param name="work">Given the number of a piece. Keep the delegate, don't make one each time.</param>
    public void Start(int count, Action<int> work)
    {
        const int piecesAWorker = 12;
        this.work = work;
        unfinished = count;
        Volatile.Write(ref waiting, count);
        for (int i = 0; i < Math.Min(workers.Length, count / piecesAWorker); i++) ThreadPool.UnsafeQueueUserWorkItem(workers[i], preferLocal: false);
    }

    /// <summary>Does what is left. This waits for the pieces only, never for a worker that a busy machine has not started yet.</summary>
    public void Finish()
    {
        Drain();
        var wait = new SpinWait();
        while (Volatile.Read(ref unfinished) > 0) wait.SpinOnce(sleep1Threshold: 30);
    }

    private void Drain()
    {
        while (Interlocked.Decrement(ref waiting) is >= 0 and var piece)
            try
            {
                work(piece);
            }
            finally
            {
                Interlocked.Decrement(ref unfinished);
            }
    }

    private sealed class Worker(ParallelLoop loop) : IThreadPoolWorkItem
    {
        public void Execute() => loop.Drain();
    }
}
